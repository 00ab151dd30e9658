/** Covers later changes of the map. */
export default (
  <plain size={[1920, 1080]}>
    <image var="__veil" skin="veil" width={1920} height={1080} />
    <group var="__box" x={680} y={504} width={560} height={72}>
      <label var="__text" width={560} height={28} kind="name" align="center" stroke={2} />
      <image skin="bar" y={40} width={560} height={28} />
      <bar var="__bar" x={16} y={47} width={528} height={14} fill="gold" />
    </group>
  </plain>
);
