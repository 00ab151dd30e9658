export { BigDropTipView } from './BigDropTipView';
export { WildBossView } from './WildBossView';
