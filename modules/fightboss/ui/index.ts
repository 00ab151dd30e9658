export { BossRefreshItemDialog } from './BossRefreshItemDialog';
export { BossRefreshItemView } from './BossRefreshItemView';
export { FightBossMainDialog } from './FightBossMainDialog';
