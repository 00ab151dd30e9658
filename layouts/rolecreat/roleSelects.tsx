/** Two round buttons, one above the other: the male figure, then the female one. */
export const CreateRoleSelect1 = (
  <plain size={[140, 300]}>
    <button var="role1" skin="creatorone/img_cj_aj2.png" size={[108, 108]} />
    <label x={128} y={36} width={200} height={34} kind="name" fontSize={24} stroke={3} text="Nam" />
    <button var="role2" skin="creatorone/img_cj_aj3.png" y={140} size={[108, 108]} />
    <label x={128} y={176} width={200} height={34} kind="name" fontSize={24} stroke={3} text="Nữ" />
  </plain>
);

export const CreatRoleSelect = (
  <plain size={[140, 300]}>
    <button var="role1" skin="creator/btn_cj_lz.png" size={[108, 108]} />
    <button var="role2" skin="creator/btn_cj_ty.png" y={140} size={[108, 108]} />
    <image var="frame" skin="creator/img_cj5_dq.png" x={-6} y={-6} size={[120, 120]} />
  </plain>
);
