/** One line in the upper middle: what has just happened, or why something cannot. It rises inside this height. */
export const SystemTipsField = (
  <view size={[720, 290]} mouseThrough>
    <group var="container" size={[720, 290]} mouseEnabled={false}>
      <image var="bg" skin="tipPlain" y={206} size={[720, 66]} />
      <text var="textTips" x={40} y={216} width={640} fontSize={18} align="center" wordWrap stroke={2} strokeColor="#0b0e14" />
      <text var="textTime" kind="note" y={243} size={[720, 20]} align="center" />
    </group>
  </view>
);

/** A line under the screen's upper edge. */
export const UserInfoField = (
  <view size={[640, 42]} mouseThrough>
    <image var="__bg" skin="plateCenter" size={[640, 42]} />
    <text var="__textTips" y={6} size={[640, 30]} fontSize={16} align="center" valign="middle" />
  </view>
);

/** How far a hunt is. */
export const HuntCountView = (
  <view size={[320, 36]}>
    <image skin="plateCenter" size={[320, 36]} />
    <text var="__text" kind="value" fontSize={16} size={[320, 36]} align="center" valign="middle" overflow="shrink" stroke={2} strokeColor="#0b0e14" />
  </view>
);

/** News that run through under the upper edge. */
export const MarqueeText = (
  <view size={[720, 38]} mouseThrough>
    <image var="__bg" skin="marquee/STA_MarqueeBg.png" size={[720, 38]} />
    <group var="__mask" x={40} y={4} size={[640, 30]}>
      <text var="__textTips" size={[640, 30]} fontSize={16} valign="middle" overflow="visible" />
    </group>
  </view>
);

/** The combat power has changed: the new figure, and what brought it. */
export const PowerUpdateView = (
  <view size={[520, 120]} mouseThrough>
    <image var="__ground" skin="plateCenter" y={8} size={[520, 90]} />
    <text text="Lực chiến" kind="heading" x={16} y={28} width={90} />
    <digits var="__power" look="power" x={110} y={18} size={[270, 44]} align="center" />
    <image var="__up" skin="up" x={386} y={22} size={[30, 34]} />
    <text var="__difference" kind="good" x={420} y={28} width={96} bold stroke={2} strokeColor="#0b0e14" />
    <text var="__parts" y={74} width={520} align="center" stroke={2} strokeColor="#0b0e14" />
  </view>
);

/** So many have fallen in a row. */
export const MutipleKillView = (
  <view size={[240, 50]} mouseThrough>
    <group var="__box" x={120} y={25} size={[240, 50]} anchorX={0.5} anchorY={0.5}>
      <text text="Liên Trảm" kind="heading" fontSize={22} y={8} size={[126, 50]} align="right" valign="middle" stroke={2} strokeColor="#0b0e14" />
      <digits var="__count" look="critical" value="20" x={132} size={[108, 50]} />
    </group>
  </view>
);
