/*
 * Draws five pills in a row over a cliff scene, the stats they give below, and at the right a
 * scrolling list of `ShanHaiPowerRender` cells. The row is built from one array, so a pill, its
 * dot and its eaten count share a number.
 */
import { Attrs, Caption, Dot, OVER_SCENE, SceneIn } from '#layout/parts';

/**
 * These numbers become field names, `__pill1` to `__pill5`, while the index beside them, counted
 * from 0, sets the place.
 */
const PILLS = [1, 2, 3, 4, 5];
/**
 * Column i starts at 40 + 116 * i, so the fifth starts at 504 and its 112 wide text ends at 612,
 * inside the panel's edge at 624.
 */
const [LEFT, STEP] = [40, 116];

export default (
  <view size={[996, 579]}>
    <image skin="panel" x={8} y={8} size={[632, 563]} />
    <SceneIn name="cliff" feet={[324, 438]} room={[11, 11, 626, 557]} />
    <text var="__labPower" kind="heading" text="Lực chiến" x={118} y={37} />
    <digits var="__fontFight" value="" x={214} y={24} size={[220, 50]} />
    <image skin="panel" x={24} y={130} size={[600, 232]} alpha={OVER_SCENE} />
    {PILLS.map((n, i) => [
      <item var={`__pill${n}`} x={LEFT + STEP * i + 8} y={154} size={[88, 88]} />,
      <Dot name={`__warn${n}`} x={LEFT + STEP * i + 80} y={144} />,
      <text var={`__eaten${n}`} kind="note" x={LEFT + STEP * i - 4} y={252} width={112} align="center" wordWrap />,
    ])}
    <text var="__labHow" kind="dim" x={24} y={324} width={600} align="center" />
    <group var="__gains" x={24} y={396} size={[600, 160]}>
      <image skin="panel" size={[600, 160]} alpha={OVER_SCENE} />
      <Caption text="Linh đan cho thêm trong Sơn Hải" x={12} y={8} width={420} />
      <Attrs values="__labAtk __labDef __labLife" x={16} y={48} width={280} />
      <text var="__labShares" kind="good" x={316} y={48} size={[270, 100]} valign="middle" wordWrap leading={6} />
    </group>
    <image skin="panel" x={648} y={8} size={[340, 563]} />
    <Caption text="Chiến Lệnh Sơn Hải ban cho" x={660} y={16} width={316} />
    <list var="__list" x={658} y={58} size={[320, 506]} cell={[320, 98]} shows="shanhaipowerui.ShanHaiPowerRender" columns={1} gap={3} scroll="hidden" />
  </view>
);
