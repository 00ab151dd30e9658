export { onlineAwardsModule as module, proxy } from './OnlineAwardsModule';
