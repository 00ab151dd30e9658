/*
 * Lays out opening a box and showing its contents: a question dialog, a result dialog, and the
 * cell its list names by string. The list fits one row of four exactly, as 4 * 160 + 3 * 8 = 664.
 */
import { AskDialog, ResultDialog } from '../parts';

/** Opens a box of the holy land. */
export const JuanzhouOpenDialog = (
  <AskDialog title="Mở Bảo Rương" size={[520, 330]} item="__item" text="__txtHas" okLabel="Mở" cancel="__cancelBtn" autoDestroyAtClosed />
);

/** What was in it, and what further boxes bring. */
export const BoxAwardDialog = (
  <ResultDialog mood="prize" size={[720, 360]} words="Bảo Rương" ok="__okBtn" autoDestroyAtClosed>
    <list var="__list" cell={[160, 190]} shows="uplevboss.BoxAwardRender" columns={4} gap={8} x={28} y={76} size={[664, 190]} />
  </ResultDialog>
);

/**
 * Must stay 160 by 190, the cell size BoxAwardDialog gives its list.
 */
export const BoxAwardRender = (
  <cell size={[160, 190]}>
    <image skin="row" size={[160, 190]} />
    <item var="__item" x={46} y={18} />
    <image var="__lock" skin="lock" x={120} y={14} size={[26, 26]} mark />
    <text var="__txtName" kind="value" x={8} y={98} width={144} align="center" wordWrap />
    <text var="__txtStep" kind="note" x={8} y={146} width={144} align="center" wordWrap />
  </cell>
);
