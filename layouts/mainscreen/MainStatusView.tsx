/*
 * Lays out the lower edge of the main screen and the small pieces that stand around it. The bar is
 * 1138 wide: a 114 high plate, with the experience strip filling the 18 beneath it up to 132.
 * Parts are written in drawing order, so the life ring covers the life picture and the realm's
 * ring, icon and lock cover the realm button; those three ignore the mouse so that a press still
 * reaches the button. The skill list finds its cell by the name mainscreen.MainSkillRender, and
 * both give 50 by 50, so a new size must be set in both places.
 */
import { Dot } from '#layout/parts';

/**
 * Shared by the texts that lie on pictures, which would be hard to read without a dark edge.
 * Attributes written after the spread win: the experience text spreads this and then sets stroke
 * to 2, so it keeps the colour but gets the thinner edge. Put before the spread, that 2 would be
 * overwritten by the 3 here.
 */
const outline = { stroke: 3, strokeColor: '#0b0e14' };

/** The lower bar: life, then the screen's own parts on the plate, the realm at their right, experience at the foot. */
export default (
  <view size={[1138, 132]} mouseThrough>
    <image var="__imgExpBg" skin="mainscreen/img_zjm_jytdb.png" y={114} size={[1138, 18]} mouseEnabled />
    <bar var="__progExp" fill="gold" y={117} size={[1138, 13]} />
    <text var="__txtExp" x={369} y={113} size={[400, 20]} fontSize={14} bold align="center" valign="middle" {...outline} stroke={2} />
    <image var="__plate" skin="mainscreen/img_zjm_db.png" size={[1138, 114]} mouseEnabled />
    <image var="__imgLife" skin="mainscreen/img_jnl_xq7.png" x={22} y={-8} size={[108, 108]} />
    <image var="__imgLifeShow" skin="mainscreen/img_jnl_quan.png" x={2} y={-28} size={[148, 148]} />
    <text var="__txtLife" x={16} y={34} size={[120, 24]} fontSize={15} bold align="center" valign="middle" {...outline} />
    <text var="__txtLevel" x={104} y={78} size={[32, 24]} fontSize={17} bold align="center" valign="middle" overflow="shrink" {...outline} />
    <button var="__realmbg" skin="mainscreen/btn_zjm_jj.png" states={3} x={908} y={22} size={[68, 68]} />
    <image var="__realmgross" skin="mainscreen/img_zjm_jjq.png" x={908} y={22} size={[68, 68]} mouseEnabled={false} />
    <image var="__imgrealm" x={918} y={32} size={[48, 48]} mouseEnabled={false} />
    <image var="__imglock" skin="lock" x={950} y={64} size={[24, 24]} mouseEnabled={false} />
    <Dot name="__imgwarning" x={954} y={18} />
    <button var="__btnChat" skin="mainscreen/btn_zjm_lt.png" emblem="chat-bubble" states={3} x={158} y={-38} size={[36, 36]} visible={false} />
    <button var="__upBtn" skin="mainscreen/btn_zjm_ts.png" emblem="up-card" states={3} x={304} y={-56} size={[52, 52]} visible={false} />
  </view>
);

/** The skill keys in two rows. */
export const MainSkillView = (
  <view size={[368, 104]} mouseThrough>
    <list var="__list" size={[368, 104]} columns={7} rows={2} gap={[3, 4]} shows="mainscreen.MainSkillRender" cell={[50, 50]} />
  </view>
);

/** A skill's socket, with its key at the foot. */
export const MainSkillRender = (
  <cell size={[50, 50]}>
    <skill var="__skill" size={[50, 50]} />
    <text var="__lblKey" text="7" y={33} size={[50, 18]} fontSize={14} bold align="center" valign="middle" {...outline} />
  </cell>
);

/** What the player switches often. */
export const MainStatusButtonView = (
  <view size={[205, 32]} mouseThrough>
    <row gap={11}>
      <button var="__btnTarget" skin="mainscreen/btn_zjm_mb.png" emblem="horned-skull" states={3} size={[32, 32]} />
      <button var="__btnAuto" skin="mainscreen/btn_zjm_zd.png" emblem="crossed-swords" states={3} size={[32, 32]} />
      <button var="__btnRide" skin="mainscreen/btn_zjm_qc.png" emblem="horse-head" states={3} size={[32, 32]} />
      <button var="__btnHide" skin="mainscreen/btn_zjm_yc.png" emblem="hood" states={3} size={[32, 32]} />
      <button var="__btnSound" skin="mainscreen/btn_zjm_sy.png" emblem="ringing-bell" states={3} size={[32, 32]} />
    </row>
  </view>
);

/** The pack fills up. */
export const PackageTipsView = (
  <view size={[226, 36]}>
    <image var="__imgBg" skin="tipPlain" size={[226, 36]} />
    <text var="__txt" text="Ba lô sắp đầy, <u>luyện hóa ngay</u>" x={12} size={[178, 36]} fontSize={15} valign="middle" mouseEnabled={false} />
    <button var="__close" look="close" x={194} y={4} size={[28, 28]} />
  </view>
);

/** There is no further level. */
export const MaxLevelTipsView = (
  <view size={[240, 64]}>
    <image skin="tipPlain" size={[240, 64]} />
    <text var="__label1" kind="heading" x={14} y={8} size={[190, 24]} fontSize={16} />
    <text var="__label2" x={14} y={34} size={[212, 22]} fontSize={15} />
    <button var="__close" look="close" x={208} y={4} size={[28, 28]} />
  </view>
);
