export { rewardBossMainModule as module } from './RewardBossMainModule';
