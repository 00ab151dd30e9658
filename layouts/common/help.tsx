import { PersonRow } from '#layout/parts';

/** Somebody of the guild who needs help: where, and who is there already. */
export const CommonHelpRender = (
  <PersonRow size={[536, 92]} head="__imgHead" name="__txtName" button="__btn">
    <text var="__txtMap" kind="note" x={88} y={48} width={192} overflow="shrink" />
    <text var="__txtCount" kind="note" x={286} y={48} width={132} overflow="shrink" />
  </PersonRow>
);
