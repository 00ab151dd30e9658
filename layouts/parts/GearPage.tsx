import type { Markup } from '../../tools/layouts/elements';
import { EquipPage } from './EquipPage';
import type { Role, Whole } from './roles';
import { OVER_SCENE, type Scenic } from './Scene';

interface GearRoles extends Scenic {
  slots: Role;
  skills?: Role;
  /** Its places come page by page: a tab for each, below them. */
  pages?: boolean;
  /** One of its places is chosen, and marked. */
  select?: boolean;
  /** Where its figure has its feet. */
  feet?: number;
  /** What lies behind the places. */
  behind?: Markup;
  /** Captions of the ways on, by member; each has a dot. */
  buttons?: Readonly<Record<string, string>>;
}

/** The dot of a way on. */
export const wayDot = (button: string): string => `${button}Dot`;

/**
 * The page of a line of gear: its places round the player's figure, what they give, and the ways to raise them. Its members are those
 * that `gearPage` (`#game/ui/gear/gearPage`) fills; `children` stand beside them.
 */
export const GearPage = ({ slots, skills, pages, select, buttons = {}, children, ...rest }: GearRoles & Whole) => (
  <EquipPage
    slots={slots} skills={skills} power="__fontFight" powerBox="__power" sheet="__sheet" attrs="__labAtk __labDef __labLife" attrsBox="__values"
    buttons={buttons} dots={Object.fromEntries(Object.keys(buttons).map((name) => [name, wayDot(name)]))} {...rest}
  >
    <text var="__txtMore" x={639} y={144} size={[333, 330]} wordWrap />
    <First />
    <Next />
    {select ? <image var="__selectBox" skin="chosenSlot" size={[76, 76]} /> : null}
    {pages ? <list var="__pages" x={18} y={513} size={[570, 50]} cell={[112, 44]} shows="common.PageTabRender" columns={5} gap={2} scroll="hidden" /> : null}
    {pages ? <clip var="__newPage" skin="arrow" clipY={3} x={80} y={492} size={[36, 36]} rotation={90} anchorX={0.5} anchorY={0.5} visible={false} /> : null}
    {children}
  </EquipPage>
);

/** Where nothing is worn yet: the piece to begin with, what it gives, where it comes from, and the way there. */
const First = () => (
  <group var="__first" size={[996, 579]} visible={false} mark>
    <item var="__firstItem" x={745} y={46} size={[88, 88]} />
    <text var="__firstName" kind="name" x={622} y={148} width={334} align="center" />
    <text var="__firstGains" kind="good" x={622} y={182} width={334} align="center" />
    <text var="__firstFrom" kind="dim" x={632} y={216} size={[314, 66]} align="center" wordWrap />
    <button var="__btnFirst" look="gold" label="Đi nhận" size={[200, 54]} x={689} y={292} />
  </group>
);

/** Below what the gear gives: the piece to put on next. */
const Next = () => (
  <group var="__next" x={606} size={[366, 80]} visible={false} mark>
    <image skin="panel" size={[366, 80]} alpha={OVER_SCENE} />
    <item var="__nextItem" x={14} y={11} size={[58, 58]} />
    <text var="__nextName" kind="value" x={86} y={16} width={264} />
    <text var="__nextFrom" kind="note" x={86} y={42} width={264} />
  </group>
);
