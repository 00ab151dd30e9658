import { Attrs } from '../parts';

/** Raises a piece of mount gear: by levels, or by grades. */
export const EquipOptDialog = (
  <dialog size={[520, 470]}>
    <frame title="Yên Cương" />
    <list var="__tabs" x={118} y={50} size={[284, 50]} cell={[140, 50]} columns={2} rows={1} gap={4} shows="common.HubTabRender" />
    <item var="__icon" center="x" y={108} />
    <text var="__txtName" kind="name" y={180} width={520} align="center" />
    <Attrs values="__labAtk __labDef __labLife" gains="__labAtkAdd __labDefAdd __labLifeAdd" arrows="__imgUp1..3" x={90} y={210} width={340} />
    <cost var="__imgRender" x={214} y={322} />
    <text var="__txtCap" kind="note" x={20} y={352} width={480} align="center" wordWrap />
    <button var="__btnRun" label="Nâng cấp" look="gold" dot="__warn" size={[180, 50]} center="x" bottom={20} />
  </dialog>
);

/** Ways to gear that is missing. */
export const EquipRelatedDialog = (
  <dialog size={[420, 420]}>
    <frame title="Nơi Nhận" />
    <list var="__list" x={24} y={56} size={[372, 340]} cell={[372, 66]} shows="ride.EquipReatedRender" columns={1} gap={5} scroll />
  </dialog>
);

export const EquipReatedRender = (
  <cell size={[372, 66]}>
    <image skin="row" size={[372, 66]} />
    <image var="__imgLight" name="selectBox" skin="rowChosen" size={[372, 66]} mark />
    <text var="__txtNum" kind="heading" x={16} y={20} width={30} />
    <text var="__txtTitle" kind="good" x={56} y={12} width={300} overflow="shrink" />
    <text var="__txtDes" kind="note" x={56} y={38} width={300} overflow="shrink" />
  </cell>
);
