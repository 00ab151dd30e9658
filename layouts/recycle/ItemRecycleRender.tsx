/** An item that can be ticked. */
export default (
  <cell size={[64, 64]} inline binding="code/game/modules/recycle/ItemRecycleRender">
    <item var="__icon" size={[64, 64]} />
    <image var="__imgSelectBg" skin="tickBox" x={41} y={2} size={[21, 21]} />
    <image var="__imgSelect" skin="tick" x={41} y={2} size={[21, 21]} />
  </cell>
);
