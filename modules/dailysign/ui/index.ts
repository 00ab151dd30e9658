export { DailySignView } from './DailySignView';
