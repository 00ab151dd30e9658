/** Ways to gear that is missing. */
export const EquipRelatedDialog = (
  <dialog size={[420, 420]}>
    <frame title="Tìm Ở Đâu" />
    <list var="__list" x={24} y={56} size={[372, 340]} cell={[360, 66]} shows="ride.EquipReatedRender" columns={1} gap={5} scroll />
  </dialog>
);

/**
 * The list above finds this row through the string 'ride.EquipReatedRender', so the odd spelling
 * has to stay the same in both places. Its 360 by 66 also repeats the list's cell.
 */
export const EquipReatedRender = (
  <cell size={[360, 66]}>
    <image skin="row" size={[360, 66]} />
    <image var="__imgLight" name="selectBox" skin="rowChosen" size={[360, 66]} mark />
    <text var="__txtNum" kind="heading" x={16} y={20} width={30} />
    <text var="__txtTitle" kind="good" x={56} y={12} width={292} overflow="shrink" />
    <text var="__txtDes" kind="note" x={56} y={38} width={292} overflow="shrink" />
  </cell>
);
