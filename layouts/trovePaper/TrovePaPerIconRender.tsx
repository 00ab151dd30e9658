/** A reward of the treasure map. */
export default (
  <cell size={[72, 72]} inline binding="code/game/modules/trovepaper/TrovePaPerIconRender">
    <item var="__icon" size={[72, 72]} />
    <image var="__imgOver" skin="claimed" x={2} y={20} size={[68, 33]} />
  </cell>
);
