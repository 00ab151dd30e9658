export { PreRechargeView } from './PreRechargeView';
