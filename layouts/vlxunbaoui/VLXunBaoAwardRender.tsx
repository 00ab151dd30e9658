/** What the week's hunts bring once there are enough of them. */
export default (
  <cell size={[290, 64]} inline binding="vlxunbao.VLXunBaoAwardsRender">
    <image skin="row" size={[290, 64]} />
    <digits var="__fontTimes" skin="vlxunbao/img_ggsz_cs.png" sheet="0123456789次" glyph={[26, 32]} spaceX={-8} value="1200次" x={14} y={16} />
    <item var="__item1" x={128} />
    <image var="__imgHasGet" skin="claimed" x={198} y={12} size={[84, 40]} />
    <image var="__imgCanGet" skin="claim" x={200} y={14} size={[82, 36]} />
  </cell>
);
