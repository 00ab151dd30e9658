/** Tells why a role was not created; a fresh name follows. */
export default (
  <plain size={[620, 380]}>
    <image skin="creator/img_tc_dk2.png" size={[620, 380]} />
    <image skin="creator/img_tc_btdk.png" center="x" y={-26} size={[460, 76]} />
    <image skin="creator/img_tc_title_ts.png" center="x" y={-12} size={[300, 48]} />
    <label var="text" x={40} y={80} width={540} height={110} fontSize={28} color="#fff4de" align="center" valign="middle" wordWrap />
    <label var="time" x={40} y={204} width={540} height={32} kind="dim" fontSize={22} align="center" />
    <button var="cancel" skin="creator/img_ggaj_blue_s.png" x={66} y={264} size={[230, 72]} labelSize={26} label="Hủy" />
    <button
      var="ok"
      skin="creator/img_ggaj_yellow_s.png"
      x={324}
      y={264}
      size={[230, 72]}
      labelSize={26}
      labelColors="#753500,#753500,#753500"
      label="Đổi tên"
    />
  </plain>
);
