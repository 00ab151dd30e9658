import { Caption, Scene, Stamp } from '#layout/parts';

/** The gifts of a server's first seven days, and all that the chosen one holds. */
export default (
  <view size={[996, 579]}>
    <Scene name="peachGarden" size={[996, 579]} />
    <list var="__list" x={16} y={52} size={[716, 464]} cell={[170, 220]} shows="sevendayluxgiftui.SevenDayLuxGiftRender" columns={4} gap={[10, 14]} />
    <text var="__time" kind="time" x={20} y={18} width={500} />
    <image skin="panel" x={742} y={52} size={[240, 454]} alpha={0.8} />
    <Caption name="__title" text="Quà Ngày 2" x={752} y={66} width={220} />
    <list var="__listAward" items columns={2} rows={3} gap={12} x={778} y={118} scaleX={1.2} scaleY={1.2} />
    <text var="__desc" kind="note" x={758} y={390} size={[208, 50]} align="center" wordWrap />
    <button var="__btn" look="gold" label="Nhận" dot="__bubble" x={772} y={438} size={[180, 52]} />
    <Stamp name="__over" x={802} y={434} />
  </view>
);
