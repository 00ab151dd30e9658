/** One kind of legend pill. */
export default (
  <cell size={[120, 120]} inline binding="legendpill.LegendPillRender">
    <image skin="skillSlot" x={8} y={5} size={[104, 104]} />
    <image var="__imgSelect" skin="chosenSlot" size={[120, 120]} />
    <image var="__imgType" skin="legendpill/icon_1.png" emblem="fire-gem" x={29} y={26} size={[62, 62]} />
    <sprite var="__imgWarn" texture="dot" x={77} y={22} />
  </cell>
);
