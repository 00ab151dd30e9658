/** Points at what the newbie guide wants pressed. Its right edge is the arrow's tip. */
export default (
  <plain size={[260, 44]}>
    <group var="__plate" size={[208, 44]}>
      <image var="__bg" skin="tipPlain" size={[208, 44]} />
      <label var="__text" kind="name" size={[208, 44]} align="center" valign="middle" />
    </group>
    <clip var="__arrow" skin="arrow" x={216} size={[44, 44]} clipY={3} index={1} />
  </plain>
);
