/*
 * Builds the player's corner of the main screen on one plate: portrait and level, three purses,
 * name, life bar, strength, and a row of buffs with small buttons below. Later elements lie over
 * earlier ones, so the level text follows its badge and the life text follows its bar. Both of
 * those texts take their common look from `number`. Several pieces start with `visible` false and
 * need to be shown by whoever drives the view. `__imgrecharge` is one of them, and it shares its
 * corner with `__btnRecharge`. The buff list fits exactly three cells: 3 * 28 + 2 * 5 = 94.
 */
import { Dot } from '#layout/parts';

/**
 * A dark edge for texts that lie over the plate. `number` spreads it in, so a change here reaches
 * the level and life texts as well as the purses and the name. It does not reach `__btnvip`, which
 * writes the same width and colour out as `labelStroke` and `labelStrokeColor`. The spreads stand
 * last in each element, so a property given here would win over one of the same name written
 * before it.
 */
const outline = { stroke: 3, strokeColor: '#0b0e14' };
/** In the middle of what it tells; a long one is written smaller. */
const number = { bold: true, align: 'center', valign: 'middle', overflow: 'shrink', mouseEnabled: false, ...outline } as const;

/** Top left: who the player is, how he fares and what he owns. Coins fly to the first two purses. */
export default (
  <view size={[480, 150]} mouseThrough>
    <image skin="plate" x={62} size={[410, 112]} mouseEnabled={false} />
    <image skin="profle/img_zjm_txk.png" x={4} y={4} size={[118, 118]} mouseEnabled={false} />
    <image var="__imgHead" skin="userInfo/img_zjm_txq_tx2.png" x={20} y={20} size={[86, 86]} />
    <image skin="profle/img_zjm_dj.png" x={84} y={82} size={[40, 40]} mouseEnabled={false} />
    <text var="__txtLevel" x={88} y={82} size={[32, 40]} fontSize={16} {...number} />

    <image var="__imgyuanbao" skin="gold" x={138} y={5} size={[24, 24]} />
    <text var="__yuanbao" x={166} y={5} size={[84, 24]} fontSize={15} valign="middle" {...outline} />
    <image var="__imgzs" skin="silver" x={254} y={5} size={[24, 24]} />
    <text var="__zs" x={282} y={5} size={[84, 24]} fontSize={15} valign="middle" {...outline} />
    <image var="__imgtb" skin="coin" x={366} y={5} size={[24, 24]} />
    <text var="__tb" x={394} y={5} size={[76, 24]} fontSize={15} valign="middle" {...outline} />

    <text var="__txtName" kind="name" x={132} y={31} size={[170, 26]} mouseEnabled={false} {...outline} />
    <button
      var="__btnvip"
      look="plain"
      label="VIP 0"
      labelSize={16}
      labelColors="#f0d596,#fff3cc,#c9a35a"
      labelStroke={3}
      labelStrokeColor="#0b0e14"
      x={306}
      y={31}
      size={[60, 26]}
    />
    <button var="__modechange" label="Hòa Bình" labelSize={14} x={372} y={31} size={[98, 28]} />

    <bar var="__progLife" fill="red" x={132} y={62} size={[236, 16]} mouseEnabled={false} />
    <text var="__txtLife" x={132} y={58} size={[236, 24]} fontSize={15} {...number} />
    <text var="__powerWords" text="Lực chiến" x={132} y={87} size={[80, 22]} fontSize={15} mouseEnabled={false} {...outline} />
    <digits var="__fontFight" value="0" x={206} y={80} size={[240, 50]} scaleX={0.66} scaleY={0.66} mouseEnabled={false} />

    <image var="__imgrecharge" skin="" x={378} y={64} size={[92, 34]} visible={false} />
    <button var="__btnRecharge" look="gold" label="Nạp" labelSize={16} x={384} y={66} size={[84, 34]} />
    <Dot name="__warnRecharge" x={454} y={60} />

    <list var="__list" x={132} y={116} size={[94, 28]} columns={3} rows={1} gap={5} shows="profle.BuffImgRender" cell={[28, 28]} />
    <button var="__btnBuff" skin="profle/btn_zjm_buff.png" emblem="sun-radiations" states={3} x={4} y={118} size={[28, 28]} visible={false} />
    <button var="__btnfuli" skin="profle/btn_zjm_fl.png" emblem="present" states={3} x={36} y={118} size={[28, 28]} visible={false} />
    <button var="__btnvote" skin="profle/btn_zjm_pj.png" emblem="star-medal" states={3} x={68} y={118} size={[28, 28]} visible={false} />
    <text var="__tag18" text="18+" kind="note" x={100} y={122} size={[30, 20]} visible={false} />
  </view>
);

/** A buff that is always listed: grey while it does nothing. */
export const BuffImgRender = (
  <cell size={[28, 28]}>
    <image var="__icon" size={[28, 28]} />
  </cell>
);
