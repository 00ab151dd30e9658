export { BountyBossView } from './BountyBossView';
export { BountyTaskDialog } from './BountyTaskDialog';
