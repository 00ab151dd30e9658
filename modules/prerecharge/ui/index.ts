export { PreRechargeDialog } from './PreRechargeDialog';
export { PreRechargeView } from './PreRechargeView';
