/** One VIP level: its number is written in light digits while it is the chosen one. */
const digits = { skin: 'vipdialog/VIP0123456789.png', sheet: 'VIP0123456789', spaceX: -6, x: 46, y: 16 };

export default (
  <cell size={[200, 65]} inline autoDestroyAtClosed>
    <button var="__btn" skin="vipdialog/btn_ggqp1_hlh.png" size={[200, 65]} />
    <image var="__imgLock" skin="lock" x={8} y={16} />
    <digits var="__fontFight" {...digits} value="VIP1" />
    <digits var="__sFontFight" name="selectBox" {...digits} skin="vipdialog/img_xz_VIP0123456789.png" value="VIP1" />
    <image var="__imgWarning" skin="dot" x={178} y={-4} />
  </cell>
);
