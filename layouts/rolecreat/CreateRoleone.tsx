/** The one page on which a new player chooses a figure and a name. Its middle is free for the figure. */
export default (
  <scene size={[1920, 1080]}>
    <image var="bg" skin="unpack/img_cj4_bg.jpg" size={[1920, 1080]} />
    <group var="stagePlace" x={560} y={24} width={800} height={860} />
    <group var="titlePlace" x={120} y={130} width={620} height={150}>
      <label width={620} height={70} fontSize={54} bold color="#f8e7b6" stroke={3} strokeColor="#2a1a08" text="Bước Vào Tiên Lộ" />
      <label y={84} width={620} height={36} fontSize={24} color="#fff4de" stroke={2} text="Chọn dung mạo, đặt đạo hiệu, rồi lên đường." />
    </group>
    <group var="selectPlace" x={120} y={360} width={330} height={300} />
    <group var="namePlace" x={690} y={880} width={550} height={180} />
  </scene>
);
