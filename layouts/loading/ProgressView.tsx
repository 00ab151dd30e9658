/** Covers later changes of the map. */
export default (
  <plain size={[1920, 1080]}>
    <image var="__veil" skin="veil" width={1920} height={1080} />
    <group var="__box" x={640} y={496} width={640} height={88}>
      <image skin="caption" center="x" width={560} height={40} />
      <label var="__text" y={6} width={640} height={28} kind="name" align="center" />
      <bar var="__bar" y={56} width={640} height={14} fill="gold" />
    </group>
  </plain>
);
