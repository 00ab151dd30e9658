/** Somebody speaks: he stands at the left, what he says beside him. */
export default (
  <dialog size={[1000, 262]} autoDestroyAtClosed members={{ __list: { gap: 8 } }}>
    <image var="__back" skin="tipPlain" size={[1000, 262]} />
    <image var="__edge" skin="thin" size={[1000, 262]} />
    <image skin="plate" x={236} y={14} size={[330, 40]} />
    <text var="__txtName" kind="heading" fontSize={22} x={256} y={20} width={420} />
    <text var="__txtDesc" fontSize={19} leading={6} x={256} y={64} width={700} wordWrap />
    <text var="__txtAnswer" kind="note" italic fontSize={17} x={256} y={150} width={700} />
    <list var="__list" items x={256} y={180} size={[330, 68]} gap={8} />
    <text var="__timeCd" kind="time" right={232} bottom={34} width={60} align="right" />
    <button var="__btnCommit" look="gold" right={28} bottom={20} size={[196, 54]} />
  </dialog>
);
