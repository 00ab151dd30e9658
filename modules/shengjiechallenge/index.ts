export { shengJieModule as module } from './ShengJieChallengeModule';
