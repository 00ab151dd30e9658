import { PersonRow } from '#layout/parts';

/** A team for a dungeon: who is in it, who is ready, and off they go. */
export const DungeonTeamDialog = (
  <dialog size={[600, 500]}>
    <frame title="Đội Phó Bản" />
    <text var="__txtStage" kind="heading" x={30} y={54} width={540} align="center" />
    <image skin="panel" x={20} y={90} size={[560, 316]} />
    <list var="__list" x={32} y={102} size={[536, 292]} cell={[536, 92]} shows="duplicate.DungeonTeamRender" columns={1} gap={6} scroll="hidden" />
    <row gap={16} right={24} bottom={24}>
      <button var="__btnLeave" label="Rời đội" size={[160, 50]} />
      <button var="__btnGo" look="gold" label="Xuất phát" size={[200, 50]} />
    </row>
  </dialog>
);

/** A member, or room for one. */
export const DungeonTeamRender = (
  <PersonRow size={[536, 92]} head="__imgHead" name="__txtName" level="__txtLevel" online="__txtState" button="__btn" />
);
