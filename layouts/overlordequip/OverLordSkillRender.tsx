/** A skill of the overlord's gear with its level. */
export default (
  <cell size={[65, 90]} inline binding="overlordequip.OverLordSkillRender">
    <skill var="__skill" size={[65, 65]} />
    <label var="__lev" text="Cấp 1" kind="note" y={69} width={65} align="center" />
    <sprite var="__warning" texture="dot" x={44} y={-4} />
  </cell>
);
