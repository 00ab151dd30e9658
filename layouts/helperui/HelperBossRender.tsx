/** One thing that the assistant does or leaves. */
export default (
  <cell size={[290, 62]}>
    <image skin="row" size={[290, 62]} />
    <image var="__imgSelect" name="selectBox" skin="rowChosen" size={[290, 62]} mark />
    <check var="__check" x={14} center="y" size={[32, 32]} />
    <text var="__labName" kind="value" x={56} y={10} width={224} overflow="shrink" />
    <text var="__labLevel" kind="note" x={56} y={34} width={224} />
  </cell>
);
