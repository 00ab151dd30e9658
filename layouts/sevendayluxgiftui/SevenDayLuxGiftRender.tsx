/** The gift of one day. */
export default (
  <cell size={[170, 220]} inline binding="sevendayluxgift.SevenDayLuxGiftRender">
    <image skin="panel" size={[170, 220]} />
    <image var="__imgbg" skin="thin" size={[170, 220]} />
    <image var="__imgselect" skin="chosenSlot" size={[170, 220]} />
    <image var="__imgday" skin="sevendayluxgift/img_title_1.png" words="Ngày 1" center="x" y={16} size={[120, 36]} />
    <image skin="lineCenter" x={16} y={58} size={[138, 3]} />
    <image skin="drum" center="x" y={66} size={[140, 140]} alpha={0.2} />
    <item var="__item" center="x" y={90} size={[92, 92]} />
    <image var="__imghasget" skin="claimed" center="x" bottom={10} size={[120, 58]} />
    <image var="__warn" skin="dot" right={4} y={2} />
  </cell>
);
