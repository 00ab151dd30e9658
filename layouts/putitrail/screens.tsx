/*
 * Lays out the trial page and the card used for a place in its ranking. The left side holds the
 * scene, two lines of text and the button to strike; the right side holds a list that names
 * `PuTiTrailRankRender` as its cell, with the prize button below it.
 */
import { Caption, EDGED, SceneIn } from '../parts';

/** The one under the tree, the player's tries, and who has struck hardest. */
export const PuTiTrailView = (
  <view size={[996, 579]}>
    <SceneIn name="bodhi" feet={[330, 410]} room={[2, 0, 992, 577]} />
    <button var="__btntips" label="?" look="quiet" size={[34, 34]} x={16} y={14} />
    <text var="__labbest" kind="value" x={80} y={440} width={500} align="center" {...EDGED} />
    <text var="__labtimes" x={80} y={468} width={500} align="center" {...EDGED} />
    <button var="__btn" look="gold" label="Khiêu Chiến" dot="__tisp" x={220} y={500} size={[220, 60]} />
    <image skin="panel" x={660} y={12} size={[326, 555]} alpha={0.88} />
    <Caption text="Mạnh tay nhất hôm nay" x={672} y={24} width={302} />
    <list var="__list" x={674} y={70} size={[300, 400]} cell={[298, 124]} shows="putitrail.PuTiTrailRankRender" columns={1} gap={8} />
    <button var="__btnaward" label="Quà xếp hạng" x={723} y={494} size={[200, 52]} />
  </view>
);

/**
 * Its size must agree with the list's `cell`. Three cards and two gaps of 8 take 388 of the list's
 * 400.
 */
export const PuTiTrailRankRender = (
  <cell size={[298, 124]}>
    <image skin="row" size={[298, 124]} />
    <image var="__imgrank" skin="common/img_kfdfs_sjpm_xtb1.png" x={12} y={34} size={[56, 56]} />
    <text var="__labname" kind="value" x={78} y={34} width={136} overflow="shrink" />
    <text var="__labscore" kind="note" x={78} y={62} width={136} />
    <item var="__item" x={220} y={30} />
  </cell>
);
