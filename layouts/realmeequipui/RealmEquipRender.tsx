/** A slot for a spirit beast's gear, locked until its realm is reached. */
export default (
  <cell size={[64, 64]} inline binding="realmequip.RealmEquipRender">
    <item var="__icon" />
    <image var="__lock" skin="lockedSlot" size={[64, 64]} />
    <image var="__warning" skin="dot" x={46} y={-6} />
  </cell>
);
