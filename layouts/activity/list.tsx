import { RewardCell } from '#layout/parts';

/** The page of activities without one of their own: what can be had, row by row. */
export const ActivityListView = (
  <content size={[990, 446]}>
    <list var="__list" size={[990, 446]} cell={[960, 92]} shows="activity.ActivityRowRender" columns={1} gap={8} scroll />
  </content>
);

export const ActivityRowRender = (
  <RewardCell size={[960, 92]} bg="__bg" text="__labDesc" progress="__progress" items="__listAward" columns={6} get="__btn" dot="__imgwarning" done="__imgHasGain">
    <text var="__labProgress" text="8 / 10" fontSize={14} x={20} y={54} width={239} align="center" stroke={2} strokeColor="#0b0e14" />
  </RewardCell>
);
