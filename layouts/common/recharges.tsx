import { Scene, Stamp } from '#layout/parts';

/** A page of offers for real money. */
export const RechargeView = (
  <view size={[996, 579]}>
    <Scene name="treasury" size={[996, 579]} />
    <image skin="drum" var="__light" x={1004} y={130} size={[180, 180]} alpha={0.8} />
    <image var="__imgFigure" skin="" x={1004} y={90} size={[180, 440]} />
    <text var="__desc" kind="dim" x={28} y={14} size={[420, 44]} valign="middle" wordWrap />
    <text var="__time" kind="time" x={450} y={26} width={258} align="right" />
    <button var="__btnExtra" label="Đổi" right={20} y={14} size={[150, 44]} />
    <list var="__list" x={18} y={68} size={[960, 500]} cell={[231, 246]} columns={4} rows={2} gap={[12, 8]} shows="common.RechargeRender" />
    <button var="__btnLeft" look="arrow" x={716} y={14} pivotX={44} scaleX={-1} />
    <button var="__btnRight" look="arrow" x={768} y={14} />
  </view>
);

/** One thing for real money: what it brings, and its price on the button. */
export const RechargeRender = (
  <cell size={[231, 246]}>
    <image skin="panel" size={[231, 246]} />
    <image skin="drum" x={44} y={4} size={[143, 143]} alpha={0.25} />
    <image var="__picture" skin="doublerecharge/img_sbcz_yb1.png" x={60} y={14} size={[112, 112]} />
    <row x={10} y={32} gap={8} justify="center" size={[211, 80]}><item var="__item1..2" size={[80, 80]} /></row>
    <text var="__title" kind="price" x={10} y={130} size={[211, 30]} fontSize={22} align="center" overflow="shrink" />
    <text var="__bonus" kind="good" x={8} y={161} size={[215, 24]} align="center" overflow="shrink" />
    <image var="__imgTag" skin="" x={4} y={4} size={[52, 22]} mark />
    <button var="__btn" look="jade" center="x" bottom={12} size={[180, 44]} />
    <Stamp name="__imgDone" kind="done" center="x" bottom={6} />
  </cell>
);
