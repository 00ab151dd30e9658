/** One of the first three places of the season. */
export default (
  <cell size={[290, 120]} inline binding="shanhairank.ShanhaiRankRender">
    <image var="__imgbg" skin="panel" size={[290, 120]} />
    <image var="__imgRank" skin="shanhairank/img_ph1.png" x={12} y={8} size={[40, 40]} />
    <text var="__name" as="plainText" text="Trống" kind="value" x={60} y={16} width={130} />
    <text var="__pro" as="plainText" text="Cấp 280" kind="price" fontSize={16} x={194} y={16} width={82} align="right" />
    <list var="__list" items columns={3} rows={1} gap={14} x={60} y={50} scaleX={0.9} scaleY={0.9} />
  </cell>
);
