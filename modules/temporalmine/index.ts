export { temporalMineLogic as module } from './TemporalMineLogic';
