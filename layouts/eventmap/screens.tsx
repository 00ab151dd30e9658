/*
 * What a player sees of an event: the panel during the fight, the result at its end, and the
 * rules. The panel is a stack of groups at fixed heights, so a whole block can be shown or hidden
 * by one name, but a block that grows runs into the next: the ranking ends at 362 and the prize
 * begins at 368. The tabs are scaled for the same reason, as 304 by 0.88 is about 268 and fits the
 * 270 of the blocks. The ranking's rows come from EventRankRender, named in shows.
 */
import { Items, OVER_SCENE, ResultDialog, Scene } from '../parts';

/** On an event map: how long it lasts, whom all fight, who leads, what the next points bring, and the way to what is fought for. What an event has not, is not there. */
export const EventTraceView = (
  <view size={[290, 534]} mouseThrough>
    <image var="__back" skin="plate" size={[290, 534]} />
    <image skin="caption" x={8} y={8} size={[274, 34]} />
    <text var="__labName" kind="heading" x={38} y={13} width={190} overflow="shrink" />
    <button var="__btnInfo" label="?" size={[44, 44]} right={6} y={3} />
    <text var="__labTime" kind="time" x={16} y={48} width={258} stroke={1} />
    <group var="__boxBoss" x={10} y={74} size={[270, 50]}>
      <image var="__imgHead" x={4} y={1} size={[48, 48]} />
      <text var="__labBoss" kind="name" x={60} y={0} width={204} overflow="shrink" stroke={1} />
      <bar var="__barLife" fill="red" x={58} y={24} size={[208, 24]} />
      <text var="__labLife" kind="value" x={58} y={26} width={208} align="center" stroke={1} />
    </group>
    <text var="__labWords" x={16} y={132} width={258} wordWrap leading={4} stroke={1} />
    <tabs var="__tabRank" labels="Tiên Minh,Đạo Hữu" gap={4} x={10} y={160} size={[304, 46]} scaleX={0.88} scaleY={0.88} />
    <group var="__boxRank" x={10} y={206} size={[270, 156]}>
      <list var="__listRank" size={[270, 130]} cell={[270, 24]} shows="eventmap.EventRankRender" columns={1} gap={2} />
      <text var="__labMine" kind="value" x={6} y={134} width={258} overflow="shrink" stroke={1} />
    </group>
    <group var="__boxPrize" x={10} y={368} size={[270, 104]}>
      <text var="__labPrize" kind="note" x={6} y={0} width={258} overflow="shrink" stroke={1} />
      <Items name="__listPrize" columns={2} x={6} y={26} />
      <button var="__btnClaim" look="gold" label="Nhận" dot="__tisp" size={[100, 52]} x={166} y={36} />
    </group>
    <group var="__boxGoals" x={10} y={474} size={[270, 52]}>
      <button var="__btnGoal" look="gold" label="Đến nơi" size={[125, 52]} x={0} />
      <button var="__btnGoal2" look="gold" label="Đến nơi" size={[125, 52]} x={140} />
    </group>
  </view>
);

/**
 * One line of the ranking: place, name and score. Its 270 by 24 must match the cell of __listRank.
 * Five lines with gaps of 2 make 128 of the list's 130; a sixth would start at 130 and run over
 * the player's own line at 134. The name shrinks when it is long, since the score begins 4 after
 * its end.
 */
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
  <ResultDialog
    mood=""
    size={[560, 400]}
    words="Kết Thúc"
    text="__labText"
    items="__listAward"
    ok="__btnLeave"
    okLabel="Rời khỏi"
    time="__labTime"
    autoDestroyAtClosed
  />
);

/** What counts in an event. */
export const EventRulesView = (
  <view size={[996, 579]}>
    <Scene name="library" size={[996, 579]} />
    <image skin="panel" x={12} y={12} size={[972, 548]} alpha={OVER_SCENE} />
    <text var="__labRules" x={52} y={44} size={[892, 490]} wordWrap fontSize={18} leading={8} />
  </view>
);
