import { Caption, EDGED, SceneIn } from '#layout/parts';

/** A ranking: its places, the player's own, and the figure of whoever is chosen. */
export const RankView = (
  <view size={[996, 579]}>
    <image skin="panel" x={12} y={14} size={[300, 551]} />
    <SceneIn name="summit" feet={[162, 340]} room={[15, 17, 294, 545]} />
    <Caption name="__name" x={24} y={22} width={276} />
    <text var="__desc" kind="dim" x={24} y={64} size={[276, 24]} align="center" overflow="shrink" {...EDGED} />
    <group var="__boxBest" x={52} y={130} size={[220, 220]} mark>
      <image skin="mood/prize.png" size={[220, 220]} alpha={0.55} />
      <item var="__best" x={50} y={50} size={[120, 120]} />
    </group>
    <row gap={4} x={20} y={426}>
      <button var="__btnSkin" label="Ngoại Hình" labelSize={14} size={[92, 36]} visible={false} />
      <button var="__btnMiFa" label="Đồng Hành" labelSize={14} size={[92, 36]} visible={false} />
      <button var="__btnMiniKerun" label="Tiểu Thú" labelSize={14} size={[92, 36]} visible={false} />
    </row>
    <text var="__about" kind="dim" fontSize={14} x={24} y={388} size={[276, 38]} align="center" valign="bottom" wordWrap {...EDGED} />
    <button var="__btnWay" look="gold" label="Tăng hạng" x={164} y={500} size={[138, 50]} mark />
    <text var="__time" kind="time" x={24} y={460} size={[276, 36]} align="center" valign="bottom" wordWrap leading={-2} overflow="shrink" />
    <button var="__btnInfo" look="gold" label="Xem hồ sơ" x={82} y={500} size={[160, 50]} />
    <list var="__list" x={324} y={14} size={[660, 500]} cell={[660, 46]} columns={1} rows={10} gap={4} shows="common.RankListRender" />
    <text var="__mine" kind="value" x={336} y={522} size={[330, 50]} valign="middle" wordWrap leading={2} overflow="shrink" />
    <button var="__btnMine" label="Đến đó" x={670} y={528} size={[96, 38]} />
    <pages var="__pages" x={776} y={527} size={[200, 40]} />
  </view>
);

/** A place of a ranking. */
export const RankListRender = (
  <cell size={[660, 46]}>
    <image skin="row" size={[660, 46]} />
    <image var="__imgSelect" skin="rowChosen" size={[660, 46]} mark />
    <text var="__rank" kind="heading" x={10} y={11} width={60} align="center" />
    <image var="__imgRank" skin="common/img_kfdfs_sjpm_xtb1.png" x={22} y={5} size={[36, 36]} />
    <text var="__name" kind="value" x={88} y={3} width={210} overflow="shrink" />
    <text var="__asks" kind="note" x={88} y={26} width={210} overflow="shrink" />
    <image var="__moxiulevel" skin="" x={304} y={9} size={[100, 28]} mark />
    <list var="__prizes" items columns={4} gap={8} x={304} y={4} scaleX={0.6} scaleY={0.6} mark />
    <text var="__score" x={480} y={12} width={166} align="right" overflow="shrink" />
  </cell>
);

/** The same where five fill a page: what a place brings is seen in full size. */
export const RankPlaceRender = (
  <cell size={[660, 96]}>
    <image skin="row" size={[660, 96]} />
    <image var="__imgSelect" skin="rowChosen" size={[660, 96]} mark />
    <text var="__rank" kind="heading" x={12} y={36} width={72} align="center" />
    <image var="__imgRank" skin="common/img_kfdfs_sjpm_xtb1.png" x={20} y={20} size={[56, 56]} />
    <text var="__name" kind="value" x={96} y={22} width={200} overflow="shrink" />
    <text var="__asks" kind="note" x={96} y={50} width={200} overflow="shrink" />
    <image var="__moxiulevel" skin="" x={304} y={34} size={[100, 28]} mark />
    <list var="__prizes" items columns={4} gap={8} x={304} y={14} scaleX={0.9} scaleY={0.9} mark />
    <text var="__score" x={548} y={36} width={98} align="right" overflow="shrink" />
  </cell>
);
