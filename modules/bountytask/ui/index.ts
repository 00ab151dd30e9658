export { BountyBossView } from './BountyBossView';
