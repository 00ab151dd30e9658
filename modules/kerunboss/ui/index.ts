export { KRBossBuyItemDialog } from './KRBossBuyItemDialog';
export { KRBossExitDialog } from './KRBossExitDialog';
export { KRBossView } from './KRBossView';
