/** Two round buttons, one above the other: the male figure, then the female one. */
export const CreateRoleSelect1 = (
  <plain size={[330, 270]}>
    <button var="role1" skin="creatorone/img_cj_aj2.png" size={[116, 116]} />
    <label var="name1" x={136} y={38} width={190} height={40} fontSize={28} bold color="#fff4de" stroke={3} text="Nam" />
    <button var="role2" skin="creatorone/img_cj_aj3.png" y={144} size={[116, 116]} />
    <label var="name2" x={136} y={182} width={190} height={40} fontSize={28} bold color="#fff4de" stroke={3} text="Nữ" />
  </plain>
);

/**
 * The variant without captions. The frame comes last so that it is drawn over the buttons; it
 * starts at the corner of role1, is 8 larger each way, and role2 lies 140 lower.
 */
export const CreatRoleSelect = (
  <plain size={[140, 300]}>
    <button var="role1" skin="creator/btn_cj_lz.png" size={[108, 108]} />
    <button var="role2" skin="creator/btn_cj_ty.png" y={140} size={[108, 108]} />
    <image var="frame" skin="creator/img_cj5_dq.png" size={[116, 116]} />
  </plain>
);
