/** A slot for gear of mountain and sea. */
export default (
  <cell size={[64, 64]} inline binding="shanhaigodequip.ShanHaiGodEquipRender">
    <image var="__imgbg" skin="shanhaigodequip/img_pzd_y_0.png" size={[64, 64]} />
    <image var="icon" size={[64, 64]} />
    <image var="__imgSelected" name="selectBox" skin="chosenSlot" x={-8} y={-10} size={[94, 98]} scaleX={0.85} scaleY={0.85} />
    <image var="__imageup" skin="up" x={50} y={47} size={[18, 20]} visible={false} />
  </cell>
);
