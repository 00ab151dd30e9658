/** What was gained, and how much: pops up over the world and floats away. */
export default (
  <cell size={[200, 48]} mouseThrough>
    <image var="__img" skin="battlechars/img_pz_yd.png" size={[48, 48]} />
    <digits var="__fontNext" skin="battlechars/img_pz_ydsz.png" sheet="0123456789+-xw" glyph={[34, 44]} spaceX={-10} x={52} y={2} />
  </cell>
);
