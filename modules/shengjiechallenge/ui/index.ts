export { ShengJieChallengeBossRender, ShengJieLineView } from './ShengJieLineView';
export { ShengJieChallengeDialog } from './ShengJieChallengeDialog';
export { ShengJieChallengeFailView, ShengJieChallengeSuccessView } from './results';
export { ShengJieChallengeTracePanel } from './ShengJieChallengeTracePanel';
