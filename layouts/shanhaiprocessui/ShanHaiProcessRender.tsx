/** A goal of the season. */
export default (
  <cell size={[252, 106]} inline binding="shanhaiprocess.ShanHaiProcessRender">
    <image skin="panel" size={[252, 106]} />
    <text var="__labdesc1" text="Hạ 30 yêu thú ở Sơn Hải Giới" leading={2} x={16} y={12} width={220} />
    <text var="__labdesc2" text="Hoàn thành nhận Tiến Độ: 75" kind="note" x={16} y={36} width={220} />
    <button var="__btn" look="gold" label="Hoàn thành" dot="__btnwarn" right={14} bottom={8} size={[112, 38]} />
    <image var="__over" skin="done" right={10} bottom={6} size={[118, 44]} />
  </cell>
);
