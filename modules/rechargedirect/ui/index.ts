export { RechargeView as RechargeDirectView } from '#game/ui/recharge/RechargeView';
export { RechargeDirectDialog } from './RechargeDirectDialog';
