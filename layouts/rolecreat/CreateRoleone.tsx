/** The one page on which a new player chooses a figure and a name. Its middle is free for the figure. */
export default (
  <scene size={[1920, 1080]}>
    <image var="bg" skin="unpack/img_cj4_bg.jpg" size={[1920, 1080]} />
    <group var="stagePlace" x={560} y={40} width={800} height={860} />
    <group x={120} y={150} width={520} height={150}>
      <label width={520} height={64} fontSize={52} bold color="#f8e7b6" stroke={3} strokeColor="#2a1a08" text="Bước Vào Tiên Lộ" />
      <label y={78} width={460} height={60} kind="dim" stroke={2} wordWrap text="Chọn dung mạo, đặt đạo hiệu, rồi lên đường tìm tiên." />
    </group>
    <group var="selectPlace" x={120} y={360} width={330} height={300} />
    <group var="namePlace" x={690} y={880} width={540} height={180} />
  </scene>
);
