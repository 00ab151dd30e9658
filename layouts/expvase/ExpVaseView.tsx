import { SceneIn } from '#layout/parts';

/** A bottle that kills fill, and what it is worth. */
export default (
  <view size={[996, 579]}>
    <image skin="panel" x={12} y={12} size={[972, 555]} />
    <SceneIn name="temple" feet={[498, 332]} room={[15, 15, 966, 549]} />
    <image var="__imgBottleBg" skin="expvase/img_qf_p1.png" x={388} y={40} size={[220, 300]} />
    <group var="__fill" x={388} y={40} size={[220, 300]} mouseThrough>
      <image skin="expvase/img_qf_p3.png" size={[220, 300]} />
    </group>
    <image var="__wave" skin="expvase/img_qf_p2.png" x={410} y={270} size={[352, 16]} />
    <image var="__imgBottleSkin" skin="expvase/img_qf_p4.png" x={388} y={40} size={[220, 300]} />
    <text var="__exp" kind="name" fontSize={26} x={298} y={352} width={400} align="center" />
    <text var="__desc" x={248} y={388} width={500} align="center" />
    <text kind="dim" text="Đã mở hôm nay" x={298} y={416} width={237} align="right" />
    <text var="__labTimes" kind="dim" x={543} y={416} width={120} />
    <text var="__card" kind="note" x={40} y={446} width={440} align="right" mouseEnabled />
    <text var="__card2lab" kind="note" x={516} y={446} width={440} />
    <row gap={40} center="x" y={480}>
      <button var="__btnAward" look="gold" label="Mở Bình" dot="__bubble" pale size={[200, 56]} />
      <button var="__btn2Award" label="Mở gấp đôi (100 KNB)" dot="__bubble2" size={[260, 56]} />
    </row>
    <button var="__btnTip" label="?" size={[36, 36]} right={30} y={28} />
  </view>
);
