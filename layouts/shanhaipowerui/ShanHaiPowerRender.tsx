/** A pill of power. */
export default (
  <cell size={[320, 98]} inline binding="shanhaipower.ShanHaiPowerRender">
    <image skin="row" size={[320, 98]} />
    <item var="__item" x={14} y={17} />
    <text var="__labname" text="Sơn Hải Đan" kind="value" x={92} y={8} width={216} />
    <text var="__labdesc" text="Công +1.200 mỗi viên" kind="note" x={92} y={32} size={[216, 38]} wordWrap />
    <text var="__labremind" text="Đã dùng 3/20" kind="note" color="#f0d596" x={92} y={72} size={[216, 20]} wordWrap />
  </cell>
);
