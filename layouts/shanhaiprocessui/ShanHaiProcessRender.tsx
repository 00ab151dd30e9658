/** A goal of the season. */
export default (
  <cell size={[252, 118]} inline binding="shanhaiprocess.ShanHaiProcessRender">
    <image skin="panel" size={[252, 118]} />
    <text var="__labdesc1" text="Hạ 30 yêu thú ở Sơn Hải Giới" leading={2} x={16} y={14} width={220} />
    <text var="__labdesc2" text="Hoàn thành nhận Tiến Độ: 75" kind="note" x={16} y={40} width={220} />
    <button var="__btn" look="gold" label="Hoàn thành" dot="__btnwarn" right={14} bottom={12} size={[112, 40]} />
    <image var="__over" skin="done" right={10} bottom={10} size={[118, 44]} />
  </cell>
);
