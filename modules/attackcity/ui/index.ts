export { AttackCityInfoDialog } from './AttackCityInfoDialog';
export { AttackCityTraceView } from './AttackCityTraceView';
export { AttackCityInfoRender, AttackCityView } from './AttackCityView';
