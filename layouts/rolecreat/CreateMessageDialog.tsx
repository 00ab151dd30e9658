/** Tells why a role was not created; a fresh name follows. */
export default (
  <plain size={[520, 320]}>
    <image skin="creator/img_tc_dk2.png" size={[520, 320]} />
    <image skin="creator/img_tc_btdk.png" center="x" y={-22} size={[440, 76]} />
    <image skin="creator/img_tc_title_ts.png" center="x" y={-8} size={[300, 48]} />
    <label var="text" x={40} y={96} width={440} height={80} kind="text" fontSize={20} align="center" valign="middle" wordWrap />
    <label var="time" x={40} y={190} width={440} height={28} kind="dim" align="center" />
    <button var="cancel" skin="creator/img_ggaj_blue_s.png" x={80} y={236} size={[160, 50]} label="Hủy" />
    <button var="ok" skin="creator/img_ggaj_yellow_s.png" x={280} y={236} size={[160, 50]} label="Đổi tên" />
  </plain>
);
