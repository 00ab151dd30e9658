export { rewardBossModule as module } from './RewardBossModule';
