import { Caption, EDGED, Items, SceneIn } from '#layout/parts';

/** A box that bounties bring: what it may hold, and one or ten at a time. */
export default (
  <view size={[996, 579]}>
    <image skin="panel" x={12} y={12} size={[972, 555]} />
    <SceneIn name="treasury" feet={[498, 345]} room={[15, 15, 966, 549]} />
    <image skin="mood/prize.png" center="x" y={12} size={[330, 330]} alpha={0.7} />
    <image var="__chest" skin="bountybox/img_box.png" x={378} y={50} size={[240, 240]} />
    <image var="__glint" skin="common/img_glint.png" size={[96, 96]} anchorX={0.5} anchorY={0.5} mark />
    <text var="__labHeld" kind="name" x={298} y={296} width={400} align="center" {...EDGED} />
    <text var="__labBest" kind="dim" x={248} y={328} width={500} align="center" {...EDGED} />
    <Caption text="Có thể nhận" x={358} y={360} width={280} />
    <Items name="__list" columns={4} x={358} y={400} />
    <row gap={30} center="x" y={492}>
      <button var="__btnOne" label="Mở 1 rương" size={[190, 54]} />
      <button var="__btnTen" look="gold" label="Mở 10 rương" dot="__bubble" pale size={[190, 54]} />
    </row>
  </view>
);
