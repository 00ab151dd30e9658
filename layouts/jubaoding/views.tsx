/*
 * Lays out a page with a list of tabs at the left, the chosen cauldron in the middle and its prize
 * at the right, together with the cell that fills the list. The list finds that cell by the string
 * jubaoding.JuBaoDingTabRender, folder and export name, so a new name must be changed in both
 * places. The middle column keeps to the axis x 518: the picture spans 398 to 638, the steam is
 * anchored there by its centre, and the two buttons with their gap run from 298 to 738.
 */
import { EDGED, SceneIn, TabCell } from '#layout/parts';

/** A cauldron and what is in it. */
export const JuBaoDingView = (
  <view size={[996, 579]}>
    <image skin="panel" x={12} y={12} size={[972, 555]} />
    <SceneIn name="forge" feet={[518, 340]} room={[15, 15, 966, 549]} />
    <list var="__tabList" x={30} y={36} size={[196, 330]} cell={[190, 56]} shows="jubaoding.JuBaoDingTabRender" columns={1} gap={10} />
    <image var="__imgBg" skin="jubaoding/img_ding1_3.png" x={398} y={110} size={[240, 240]} />
    <image var="__steam1..3" skin="jubaoding/img_steam.png" x={518} y={120} size={[120, 120]} anchorX={0.5} anchorY={0.5} mark />
    <text var="__labTime" kind="heading" x={268} y={362} width={500} align="center" {...EDGED} />
    <image skin="row" x={760} y={96} size={[200, 190]} />
    <text var="__labName" kind="heading" x={766} y={108} width={188} align="center" overflow="shrink" />
    <item var="__itemPrize" x={828} y={144} />
    <text var="__labAmount" kind="value" x={766} y={228} width={188} align="center" overflow="shrink" />
    <image var="__imgbubble" skin="jubaoding/img_tequan_2.png" x={800} y={304} size={[120, 120]} visible={false} mouseEnabled />
    <text var="__labBubble" kind="value" x={756} y={428} width={208} align="center" overflow="shrink" visible={false} />
    <text var="__labLeftTimes" kind="value" x={268} y={396} width={500} align="center" {...EDGED} />
    <item var="__item" x={486} y={390} visible={false} />
    <row gap={40} x={298} y={466}>
      <button var="__btnAward" look="gold" label="Nhận" dot="__tisp" size={[200, 54]} />
      <button var="__btnAwardAll" label="Nhận hết" dot="__imgAwardAllBubble" size={[200, 54]} />
    </row>
    <text var="__labCardDesc" kind="note" x={198} y={534} width={400} align="right" overflow="shrink" />
    <text var="__goCard" kind="value" text="Xem thẻ>>" x={608} y={532} width={120} mouseEnabled />
  </view>
);

/**
 * Its size must stay equal to the cell size given to __tabList, 190 by 56.
 */
export const JuBaoDingTabRender = <TabCell size={[190, 56]} button="__btn" dot="__tisp" />;
