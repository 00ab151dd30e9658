export { bountyBoxModule as module } from './BountyBoxModule';
