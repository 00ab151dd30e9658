export { dailySignModule as module, proxy } from './DailySignModule';
