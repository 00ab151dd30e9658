/** A function that has just opened: its icon and name, before the light of `Distribute3DView`. */
export default (
  <cell size={[560, 460]} mouseThrough>
    <image skin="plateCenter" y={262} size={[560, 96]} />
    <button var="__icon" skin="" states={3} x={239} y={150} size={[82, 82]} />
    <text text="Tính năng mới" kind="note" y={270} width={560} align="center" fontSize={16} stroke={2} strokeColor="#0b0e14" />
    <text var="__name" kind="heading" y={292} size={[560, 52]} align="center" valign="middle" fontSize={38} bold stroke={4} strokeColor="#2c1505" />
  </cell>
);
