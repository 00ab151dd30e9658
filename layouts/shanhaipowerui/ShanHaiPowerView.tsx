import { Attrs, Caption, Dot, EDGED, OVER_SCENE, SceneIn } from '#layout/parts';

const PILLS = [1, 2, 3, 4, 5];
const [LEFT, STEP] = [40, 116];

export default (
  <view size={[996, 579]}>
    <image skin="panel" x={8} y={8} size={[632, 563]} />
    <SceneIn name="cliff" feet={[324, 438]} room={[11, 11, 626, 557]} />
    <text kind="heading" text="Lực chiến" x={118} y={37} />
    <digits var="__fontFight" value="" x={214} y={24} size={[220, 50]} />
    {PILLS.map((n, i) => [
      <item var={`__pill${n}`} x={LEFT + STEP * i + 20} y={126} />,
      <Dot name={`__warn${n}`} x={LEFT + STEP * i + 74} y={116} />,
      <text var={`__eaten${n}`} kind="note" x={LEFT + STEP * i} y={198} width={104} align="center" {...EDGED} />,
    ])}
    <text text="Ấn vào linh đan để dùng hết số đang có" x={8} y={238} width={632} align="center" {...EDGED} />
    <image skin="panel" x={24} y={396} size={[600, 160]} alpha={OVER_SCENE} />
    <Caption text="Linh đan cho thêm trong Sơn Hải" x={36} y={404} width={420} />
    <Attrs values="__labAtk __labDef __labLife" x={40} y={444} width={280} />
    <text var="__labShares" kind="good" x={340} y={444} size={[270, 100]} valign="middle" wordWrap leading={6} />
    <image skin="panel" x={648} y={8} size={[340, 563]} />
    <list var="__list" x={658} y={20} size={[320, 540]} cell={[320, 98]} shows="shanhaipowerui.ShanHaiPowerRender" columns={1} gap={8} scroll="hidden" />
  </view>
);
