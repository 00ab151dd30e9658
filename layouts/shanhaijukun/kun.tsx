/*
 * Lays out the Kun's feeding screen and the page that switches its looks. In the feeding screen
 * the sea scene fills the view and a translucent panel covers its right side, so what the player
 * reads and presses stays apart from the creature. `__imgmax` takes y 440 to 488 over the foot of
 * the costs and the top of the feed button, so it is meant to stand in their place, not beside
 * them.
 */
import { Attrs, LinePage } from '#layout/parts';

/** Feeding the Kun: it floats over its stars; at the right what it has brought, its skill and its next meal. */
export const ShanhaiJukunUpView = (
  <view size={[996, 579]}>
    <image skin="scene/deepSea.jpg" x={2} y={0} size={[992, 577]} />
    <text var="__powerWords" kind="heading" text="Lực chiến" x={118} y={37} />
    <digits var="__clipfight" value="" x={214} y={24} size={[220, 50]} />
    <button var="__btntips" label="?" look="quiet" size={[40, 40]} x={20} y={20} />
    <text var="__cliplv1" kind="heading" x={150} y={440} width={160} align="center" />
    <text var="__cliplv2" kind="heading" x={330} y={440} width={180} align="center" />
    <row gap={12} x={8} width={632} justify="center" y={486}><clip var="__imgStar1..10" skin="star" /></row>
    <image skin="panel" x={648} y={8} size={[340, 563]} alpha={0.8} />
    <Attrs values="__labAtk __labDef __labLife" gains="__labAtkUp __labDefUp __labLifeUp" arrows="__imgUp1..3" x={662} y={28} width={312} />
    <skill var="__skill" x={672} y={156} />
    <text var="__lv" kind="note" x={748} y={156} size={[226, 76]} wordWrap />
    <button var="__btnUnreal" label="Hình Thái" dot="__btnwarn3" size={[160, 48]} x={738} y={262} />
    <cost var="__imgItemBreak1" x={682} y={410} />
    <cost var="__imgItemBreak2" x={832} y={410} />
    <button var="__btnupstar" label="Nuôi Côn" look="gold" dot="__btnwarn2" size={[200, 54]} x={718} y={462} />
    <image var="__imgmax" skin="common/img_tip_top.png" words="Đã đạt cấp cao nhất" x={688} y={440} size={[260, 48]} mark />
  </view>
);
/**
 * The tree gets its own size so that the foot of the column stays free for the exit button at y
 * 510.
 */
export const ShjkTypeView = (
  <LinePage scene="deepSea" members={{ __tree: { size: [234, 478] } }}>
    <button var="__btnExit" label="Quay lại" size={[112, 44]} x={80} y={510} />
  </LinePage>
);
