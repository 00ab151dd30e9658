import { Scene } from '../parts';

/** The war of the camps: when it is, the way in, and the sweep of the slaughter field. */
export const CampWarfareView = (
  <view size={[996, 579]} autoDestroyAtClosed>
    <Scene name="warCamp" size={[996, 579]} />
    <image skin="panel" x={24} bottom={24} size={[948, 110]} alpha={0.85} />
    <text var="__labTime" x={52} bottom={68} width={420} fontSize={20} />
    <button var="__btnRule" label="?" size={[40, 40]} x={916} y={20} />
    <button var="__btnSweep" label="Bãi Tỉnh Mộng" dot="__dotSweep" size={[200, 56]} x={516} bottom={50} />
    <button var="__btnEnter" look="gold" label="Tham Chiến" dot="__tisp" pale size={[200, 64]} x={744} bottom={46} />
  </view>
);

/** Over the battle: the phase, its time, and what is announced. */
export const CampWarfareTopTimeView = (
  <view size={[640, 112]} mouseThrough>
    <group var="__boxClock" x={170} y={0} size={[300, 64]}>
      <image skin="plateCenter" size={[300, 64]} />
      <text var="__labPhase" kind="heading" x={0} y={6} width={300} align="center" />
      <text var="__labTime" kind="time" x={0} y={34} width={300} align="center" stroke={1} />
    </group>
    <group var="__boxWords" x={0} y={70} size={[640, 38]}>
      <image skin="plateCenter" size={[640, 38]} />
      <text var="__labWords" kind="name" x={20} y={7} width={600} align="center" overflow="shrink" stroke={1} />
    </group>
  </view>
);
