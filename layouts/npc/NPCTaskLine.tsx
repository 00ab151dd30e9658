/** Something to say to somebody, with the sign of its task before it. */
export default (
  <cell size={[230, 30]}>
    <image var="__select" skin="stripe" size={[230, 30]} mark />
    <image var="__mark" skin="maptop/img_dt_tan.png" x={4} y={5} size={[16, 20]} />
    <text var="__txt" fontSize={18} color="#ffd9a0" x={26} y={4} width={200} overflow="shrink" />
  </cell>
);
