/*
 * Lays out the page where ascension points are planned and the row used for one attribute. The
 * list at the left shows a `RealmflyRender` for each attribute, where points are set by slider or
 * by the minus and plus buttons. The right side shows the resulting attributes and two rates,
 * above the buttons that wash points away or confirm them.
 */
import { Caption, Scene } from '#layout/parts';

/**
 * `as const` keeps this a pair of numbers; without it the type would widen to `number[]`.
 */
const size = [996, 579] as const;
/**
 * Both panels share this alpha, so the scene shows through them equally.
 */
const over = 0.8;
/**
 * Left edge of the right panel: 618 + 370 = 988, which leaves 8 of the 996 free. What stands on
 * the panel counts from here, so it moves along.
 */
const RIGHT = 618;
/**
 * Shared by the list and its row, so they can't drift apart. Five rows and four gaps of 10 fill
 * the list's 490.
 */
const CELL = [584, 90] as const;

/** Ascension points: an attribute in each row, and what all of them would give. */
export const RealmFlyView = (
  <view size={size}>
    <Scene name="cloudSea" size={size} />
    <image skin="panel" x={8} y={8} size={[600, 563]} alpha={over} />
    <text var="__condition2" x={24} y={24} width={568} align="center" fontSize={18} />
    <list var="__list" x={16} y={62} size={[584, 490]} cell={CELL} columns={1} gap={10} shows="realm.RealmflyRender" />

    <image skin="panel" x={RIGHT} y={8} size={[370, 563]} alpha={over} />
    <Caption text="Sau khi phân phối" x={RIGHT + 16} y={22} width={290} />
    <button var="__guixutips" label="?" x={RIGHT + 320} y={20} size={[34, 34]} />
    {['attack', 'defense', 'life'].map((name, i) => (
      <area x={RIGHT + 16} y={72 + 52 * i} size={[338, 46]}>
        <image skin="stripe" size={[338, 46]} />
        <text var={`__label_${name}`} kind="value" fontSize={20} x={18} y={11} width={300} />
      </area>
    ))}
    <Caption text="Phi Thăng Nhất Kích" x={RIGHT + 16} y={252} width={290} />
    {[['flyatk', 'Tỷ lệ kích hoạt'], ['flydef', 'Tỷ lệ kháng']].map(([name, about], i) => (
      <area x={RIGHT + 16} y={302 + 52 * i} size={[338, 46]}>
        <image skin="stripe" size={[338, 46]} />
        <text text={about} kind="dim" fontSize={18} x={18} y={12} />
        <text var={name} kind="good" fontSize={20} x={190} y={11} width={130} align="right" />
      </area>
    ))}
    <button var="btnxidian" label="Tẩy Điểm" x={RIGHT + 24} y={500} size={[154, 52]} />
    <button var="__btnok" look="gold" label="Xác Nhận" dot="__bubble" x={RIGHT + 192} y={500} size={[154, 52]} />
  </view>
);

/** One attribute: what was spent on it, and the slider that plans more. */
export const RealmflyRender = (
  <cell size={CELL}>
    <image skin="row" size={CELL} />
    <image var="__type" skin="realmfly/img_sjttt_sx1.png" x={16} y={15} size={[60, 60]} />
    <text var="__attr" kind="heading" x={90} y={18} width={110} />
    <text var="__attrvalue" kind="title" x={90} y={44} width={110} />
    <image skin="bar" x={248} y={14} size={[276, 22]} />
    <bar var="__pro" fill="jade" x={256} y={18} size={[260, 14]} />
    <button var="__btnLess" label="-" x={206} y={44} size={[40, 34]} />
    <slider var="__slider" x={256} y={49} size={[260, 24]} />
    <button var="__btnAdd" label="+" dot="__bubble" x={526} y={44} size={[40, 34]} />
  </cell>
);
