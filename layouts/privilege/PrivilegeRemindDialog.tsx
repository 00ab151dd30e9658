/** Buy at the usual price, or more cheaply with a card. Screens move the coins along the buttons: from x 128 and 283. */
export default (
  <dialog size={[530, 280]}>
    <frame title="Ưu Đãi Thẻ" />
    <text var="__str1" x={40} y={60} size={[450, 100]} align="center" valign="middle" wordWrap fontSize={18} />
    <button var="__cancelBtn" skin="quietS" label="288 Mua" labelPadding="0,0,0,24" x={116} y={176} size={[144, 48]} />
    <button var="__okBtn" look="gold" skin="goldS" label="188 Mua" labelPadding="0,0,0,24" x={271} y={176} size={[144, 48]} />
    <image var="__yb1" skin="gold" x={128} y={186} size={[28, 28]} />
    <image var="__yb2" skin="gold" x={283} y={186} size={[28, 28]} />
    <label var="__descvalue" kind="note" y={236} width={530} align="center" />
  </dialog>
);
