/** A new name for the role. */
export const ChangeNamDialog = (
  <dialog size={[480, 270]} autoDestroyAtClosed>
    <frame title="Đổi Tên" />
    <input var="__input" x={60} y={84} size={[360, 44]} maxChars={12} align="center" fontSize={18} />
    <text var="__condition2" kind="dim" x={40} y={146} size={[400, 26]} align="center" />
    <button var="__cancelBtn" label="Hủy" x={70} bottom={26} size={[150, 48]} />
    <button var="__okBtn" look="gold" label="Đổi tên" x={260} bottom={26} size={[150, 48]} />
  </dialog>
);

/** Rules of a feature on one page or several. Its screen sizes it by its pages. */
export const CommonRuleDialog = (
  <dialog size={[600, 430]}>
    <frame var="__frame" title="Quy Tắc" />
    <tabs var="__tab" x={24} y={50} labels="" />
    <group var="__imgdi" y={45} size={[600, 385]}>
      <panel var="__panelDes" size={[590, 370]} scroll />
    </group>
  </dialog>
);

/** Something won, with a text. It closes by itself. */
export const CommonRewardsDialog = (
  <dialog size={[540, 300]}>
    <frame title="Phần Thưởng" />
    <text var="__labDesc" x={36} y={62} size={[468, 60]} align="center" valign="middle" wordWrap fontSize={18} />
    <list var="__listAward" columns={7} gap={5} items x={38} y={134} />
    <button var="__btn" look="gold" label="Xác nhận" center="x" bottom={42} size={[160, 48]} />
    <text var="__labTime" kind="note" x={20} bottom={16} width={500} align="center" />
  </dialog>
);
