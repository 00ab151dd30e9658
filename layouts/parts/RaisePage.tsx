import type { Role, Whole } from './roles';
import type { Scenic } from './Scene';
import { UpPanel } from './UpPanel';

interface RaiseRoles extends Scenic {
  slots: Role;
  /** Below each place. */
  texts: Role;
  runLabel?: string;
  /** Levels in groups of ten: a star for each. */
  stars?: boolean;
  /** A second button that goes on to the end of such a group. */
  group?: boolean;
  /** So many of the line's skills. */
  skills?: number;
  /** Its places come page by page: a tab for each, below them. */
  pages?: boolean;
}

/**
 * The page that raises the places of a line, or the pieces in them, step by step. Its members are those that `raisePage`
 * (`#game/ui/gear/raisePage`) fills; `children` stand beside them.
 */
export const RaisePage = ({ slots, texts, stars, group, skills = 0, pages, children, ...rest }: RaiseRoles & Whole) => (
  <UpPanel
    slots={slots} texts={texts} select="__selectBox" chosen="__itemNeed1" result="__item" costs="__imgItem1..3"
    values="__labAtk __labDef __labLife" gains="__labAtkUp __labDefUp __labLifeUp" arrows="__imgUp1..3" lines="__line1..3"
    run="__btnRun"
    dot="__imgWarn2"
    back="__btnExit"
    info="__boxInfo"
    top="__imgTipTop"
    none="__imgNone"
    {...(group && { members: { __btnRun: { x: 770 } } })}
    {...rest}
  >
    <text var="__txtNow" kind="note" x={607} y={112} width={157} align="center" />
    <text var="__txtNext" kind="note" x={773} y={112} width={157} align="center" />
    <text var="__txtDesc" kind="note" x={568} y={286} width={400} align="center" wordWrap />
    {stars ? <row gap={2} x={548} width={440} justify="center" y={138}><clip var="__star1..10" skin="star" /></row> : null}
    {group ? <button var="__btnGroup" label="Tăng Sao Nhanh" size={[180, 48]} x={572} bottom={24} /> : null}
    {pages ? <list var="__pages" x={24} y={462} size={[500, 50]} cell={[112, 44]} shows="common.PageTabRender" columns={4} gap={6} scroll="hidden" /> : null}
    {Array.from({ length: skills }, (_, i) => <skill var={`__skill${i + 1}`} x={450} y={490 - 76 * (skills - 1 - i)} />)}
    {children}
  </UpPanel>
);
