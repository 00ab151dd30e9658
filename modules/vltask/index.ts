export { module } from './EyeryDayTaskModule';
