export { BigDropTipView } from './BigDropTipView';
export { WildBossTipsView } from './WildBossTipsView';
export { WildBossView } from './WildBossView';
