/** The question box. Its screen moves the lower parts down as far as the text needs. */
export default (
  <dialog size={[520, 280]}>
    <frame var="__frame" title="Thông Báo" />
    <text var="__str1" x={40} y={66} size={[440, 96]} align="center" valign="middle" wordWrap fontSize={18} leading={6} />
    <list var="__listAward" columns={6} gap={8} items center="x" y={166} visible={false} />
    <check var="__checkTips" label="Hôm nay không hỏi lại" center="x" bottom={84} size={[220, 32]} />
    <button var="__cancelBtn" label="Hủy" x={82} bottom={22} size={[160, 50]} />
    <button var="__okBtn" look="gold" label="Đồng ý" x={278} bottom={22} size={[160, 50]} />
  </dialog>
);
