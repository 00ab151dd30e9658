import { Items, ResultDialog } from '../parts';

/** On an event map: how long it lasts, who leads, what the next points bring, and the way to what is fought for. What an event has not, is not there. */
export const EventTraceView = (
  <view size={[290, 446]} mouseThrough>
    <image var="__back" skin="plate" size={[290, 446]} />
    <image skin="caption" x={8} y={8} size={[274, 34]} />
    <text var="__labName" kind="heading" x={38} y={13} width={220} overflow="shrink" />
    <text var="__labTime" kind="time" x={16} y={48} width={258} stroke={1} />
    <text var="__labWords" x={16} y={76} width={258} wordWrap leading={4} stroke={1} />
    <group var="__boxRank" x={10} y={124} size={[270, 156]}>
      <list var="__listRank" size={[270, 130]} cell={[270, 24]} shows="eventmap.EventRankRender" columns={1} gap={2} />
      <text var="__labMine" kind="value" x={6} y={134} width={258} overflow="shrink" stroke={1} />
    </group>
    <group var="__boxPrize" x={10} y={288} size={[270, 104]}>
      <text var="__labPrize" kind="note" x={6} y={0} width={258} overflow="shrink" stroke={1} />
      <Items name="__listPrize" columns={2} x={6} y={26} />
      <button var="__btnClaim" look="gold" label="Nhận" dot="__tisp" size={[96, 40]} x={168} y={42} />
    </group>
    <button var="__btnGoal" look="gold" label="Đến nơi" size={[140, 40]} x={75} y={396} />
  </view>
);

export const EventRankRender = (
  <cell size={[270, 24]}>
    <image skin="stripe" size={[270, 24]} />
    <text var="__labRank" kind="value" x={6} y={1} width={22} align="center" stroke={1} />
    <text var="__labName" x={34} y={1} width={140} overflow="shrink" stroke={1} />
    <text var="__labScore" x={178} y={1} width={86} align="right" stroke={1} />
  </cell>
);

/** How an event has ended for the player, and the way out. */
export const EventResultDialog = (
  <ResultDialog size={[560, 400]} words="Kết Thúc" text="__labText" items="__listAward" ok="__btnLeave" okLabel="Rời khỏi" time="__labTime" autoDestroyAtClosed />
);
