import { Attrs } from '../parts';

/** Raises a piece of mount gear: by levels, or by grades. */
export default (
  <dialog size={[520, 470]}>
    <frame title="Yên Cương" />
    <list var="__tabs" x={118} y={50} size={[284, 50]} cell={[140, 50]} columns={2} rows={1} gap={4} shows="common.HubTabRender" />
    <item var="__icon" center="x" y={108} />
    <text var="__txtName" kind="name" y={180} width={520} align="center" />
    <Attrs values="__labAtk __labDef __labLife" gains="__labAtkAdd __labDefAdd __labLifeAdd" arrows="__imgUp1..3" x={90} y={210} width={340} />
    <cost var="__imgRender" x={214} y={322} />
    <text var="__txtCap" kind="note" x={20} y={352} width={480} align="center" wordWrap />
    <button var="__btnRun" label="Nâng Cấp" look="gold" dot="__warn" pale size={[180, 50]} center="x" bottom={20} />
  </dialog>
);
