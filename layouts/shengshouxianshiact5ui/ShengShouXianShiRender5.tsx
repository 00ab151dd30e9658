/** A gift for the day's challenges. */
export default (
  <cell size={[146, 135]} inline binding="shengshouxianshiact5.ShengShouXianShiRender5">
    <image skin="panel" size={[146, 135]} />
    <text var="__lblDesc" text="Khiêu chiến 12/30" kind="note" x={4} y={6} width={138} align="center" />
    <list var="__list" items columns={2} gap={10} x={4} y={28} />
    <image var="__imgHasGet" skin="claimed" center="x" bottom={2} size={[104, 50]} />
    <image var="__imgCanGet" skin="claim" center="x" bottom={3} />
  </cell>
);
