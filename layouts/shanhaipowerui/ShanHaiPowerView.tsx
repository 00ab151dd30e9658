import { Attrs, Dot, SceneIn } from '#layout/parts';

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
      <text var={`__eaten${n}`} kind="note" x={LEFT + STEP * i} y={198} width={104} align="center" />,
    ])}
    <text kind="dim" text="Ấn vào linh đan để dùng hết số đang có" x={8} y={244} width={632} align="center" />
    <Attrs values="__labAtk __labDef __labLife" names={['Công Sơn Hải', 'Thủ Sơn Hải', 'HP Sơn Hải']} x={134} y={292} width={380} />
    <text var="__labShares" kind="good" x={148} y={412} size={[360, 60]} wordWrap leading={6} />
    <image skin="panel" x={648} y={8} size={[340, 563]} />
    <list var="__list" x={658} y={20} size={[320, 540]} cell={[320, 98]} shows="shanhaipowerui.ShanHaiPowerRender" columns={1} gap={8} scroll="hidden" />
  </view>
);
