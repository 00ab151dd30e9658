import { Items, TracePanel } from '../parts';

/** The way out of a map. */
export const DuplicateExitButton = (
  <view size={[128, 50]}>
    <button var="__btn" label="Rời khỏi" size={[128, 50]} />
  </view>
);

/** What is to be done in a dungeon, how much time is left, and what it brings. */
export const DungeonTraceView = (
  <TracePanel size={[280, 298]} titleText="__labName" exit="__btnExit" fold="__btnHide" ground="__ground">
    <group var="__all" size={[280, 298]} mouseThrough>
      <text var="__labTime" kind="time" x={16} y={50} width={248} stroke={1} />
      <text var="__labGoal" x={16} y={78} width={248} wordWrap leading={4} stroke={1} />
      <text var="__labMore" kind="note" x={16} y={132} width={248} stroke={1} />
      <image var="__imgHead" skin="gui/monsterhead/1.png" x={204} y={50} size={[60, 60]} />
      <Items name="__listAward" columns={3} x={20} y={158} />
      <button var="__btnFight" look="gold" label="Khiêu Chiến" size={[150, 52]} center="x" bottom={12} visible={false} />
    </group>
  </TracePanel>
);
