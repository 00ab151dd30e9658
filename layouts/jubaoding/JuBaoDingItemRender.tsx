/** What a cauldron yields. */
export default (
  <cell size={[179, 30]} inline binding="jubaoding.JuBaoDingItemRender">
    <image var="__icon" skin="gold" x={4} y={3} size={[24, 24]} />
    <digits var="__clipNum" skin="jubaoding/img_ggsz_jbd.png" sheet="0123456789.%+()" glyph={[22, 26]} spaceX={-8} value="1280(+20%)" x={34} y={2} />
  </cell>
);
