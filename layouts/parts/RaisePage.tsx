import type { Role, Whole } from './roles';
import { UpPanel } from './UpPanel';

interface RaiseRoles {
  slots: Role;
  /** Below each place. */
  texts: Role;
  runLabel?: string;
}

/**
 * The page that raises the places of a line, or the pieces in them, step by step. Its members are those that `raisePage`
 * (`#game/ui/gear/raisePage`) fills; `children` stand beside them.
 */
export const RaisePage = ({ slots, texts, children, ...rest }: RaiseRoles & Whole) => (
  <UpPanel
    slots={slots} texts={texts} select="__selectBox" chosen="__itemNeed1" result="__item" costs="__imgItem1..3"
    values="__labAtk __labDef __labLife" gains="__labAtkUp __labDefUp __labLifeUp" arrows="__imgUp1..3"
    run="__btnRun" dot="__imgWarn2" back="__btnExit" info="__boxInfo" top="__imgTipTop" none="__imgNone" {...rest}
  >
    <text var="__txtNow" kind="note" x={605} y={112} width={160} align="center" />
    <text var="__txtNext" kind="note" x={771} y={112} width={160} align="center" />
    <text var="__txtDesc" kind="note" x={568} y={286} width={400} align="center" wordWrap />
    {children}
  </UpPanel>
);
