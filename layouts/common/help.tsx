import { PersonRow } from '#layout/parts';

/** Somebody of the guild who needs help: where, and who is there already. */
export const CommonHelpRender = (
  <PersonRow size={[536, 92]} head="__imgHead" name="__txtName" button="__btn">
    <text var="__txtMap" kind="note" x={88} y={48} width={168} overflow="shrink" />
    <text var="__txtCount" kind="note" x={262} y={48} width={156} overflow="shrink" />
  </PersonRow>
);
