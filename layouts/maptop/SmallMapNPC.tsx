/** Someone on the map: a jade pin with his name, and signs for tasks to take or to hand in. */
export default (
  <plain size={[120, 46]} inline mouseThrough>
    <label var="__txtName" y={10} height={18} fontSize={14} color="#6bff1b" stroke={2} mouseEnabled />
    <image skin="maptop/img_dt_npc.png" x={53} y={30} size={[14, 14]} mouseEnabled />
    <image var="__imgAccept" skin="maptop/img_dt_tan.png" x={52} y={8} size={[16, 20]} visible={false} />
    <image var="__imgFinish" skin="maptop/img_dt_wen.png" x={52} y={8} size={[16, 20]} visible={false} />
  </plain>
);
