import { GearPage, RaisePage, SlotColumns } from '#layout/parts';

/** A frame round each piece has the colour of its quality. */
export const MoZunEquipView = (
  <GearPage scene="bloodThrone" slots="__item1..12" buttons={{ __btnXQ: 'Nguyệt Linh', __btnsj: 'Tăng Bậc' }}>
    <image var="__frame1..12" skin="mozunequip/img_mz_k1.png" size={[70, 70]} x={30} y={64} mark />
  </GearPage>
);
export const MoZunEquipAdvanceView = <RaisePage scene="bloodThrone" slots="__item1..12" texts="__lev1..12" runLabel="Tăng" />;

/** The five moon spirits of a piece: level, what it gives and what the next one costs. */
export const MoZunXQView = (
  <view size={[996, 579]}>
    <SlotColumns slots="__item1..12" texts="__lev1..12" />
    <image skin="panel" x={248} y={8} size={[740, 563]} />
    <text var="__txtName" kind="name" x={268} y={22} width={700} align="center" />
    {[1, 2, 3, 4, 5].map((n) => [
      <image skin="row" x={264} y={-26 + 84 * n} size={[708, 78]} />,
      <text var={`__name${n}`} kind="heading" x={284} y={-16 + 84 * n} width={240} />,
      <text var={`__value${n}`} kind="value" x={284} y={14 + 84 * n} width={390} />,
      <cost var={`__cost${n}`} x={686} y={2 + 84 * n} />,
      <button var={`__btn${n}`} label="Tăng" dot={`__dot${n}`} size={[120, 44]} x={840} y={-9 + 84 * n} />,
    ])}
    <text var="__txtAll" kind="note" x={400} y={490} width={436} align="center" wordWrap />
    <button var="__btnExit" label="Quay lại" size={[120, 44]} x={264} y={518} />
  </view>
);
