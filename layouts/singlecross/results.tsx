/*
 * Lays out the end of a duel and the hall of champions. One dialog serves both outcomes: it has no
 * fixed mood, and its title picture is a field, `__imgTitle`, so the result can be set when it is
 * shown. The hall is a list of `SingleCrossFameRender` rows with a text for when it is empty.
 */
import { ListPanel, ResultDialog } from '../parts';

/** How a duel has ended, and what it has done to the score. */
export const SingleCrossBattleResultDialog = (
  <ResultDialog mood="" size={[560, 420]} picture="__imgTitle" words="Toàn Thắng" time="__labTime" ok="__btnOk" okLabel="Rời khỏi" autoDestroyAtClosed>
    <image skin="drum" center="x" y={70} size={[170, 170]} alpha={0.5} />
    <image var="__imgGrade" skin="arena/img_grade_1.png" center="x" y={92} size={[126, 126]} />
    <text var="__labGrade" kind="heading" fontSize={18} x={40} y={240} width={480} align="center" />
    <text var="__labScore" x={40} y={268} width={480} align="center" />
    <text var="__labNext" kind="note" x={40} y={292} width={480} align="center" />
  </ResultDialog>
);

/** The champions of past seasons. */
export const SingleCrossFameView = (
  <ListPanel scene="arena" cell={[900, 56]} shows="singlecross.SingleCrossFameRender" columns={1} desc="__labLast">
    <text var="__labNone" kind="dim" x={40} y={280} width={916} align="center" mark />
  </ListPanel>
);

/**
 * Its 900 by 56 size repeats the `cell` in `SingleCrossFameView`; change both together.
 */
export const SingleCrossFameRender = (
  <cell size={[900, 56]}>
    <image skin="stripe" size={[900, 56]} />
    <text var="__labSeason" kind="heading" x={40} y={17} width={260} />
    <text var="__labName" kind="name" x={320} y={17} width={320} />
    <text var="__labScore" kind="dim" x={660} y={17} width={200} align="right" />
  </cell>
);
