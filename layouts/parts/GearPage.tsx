import type { Markup } from '../../tools/layouts/elements';
import { EquipPage } from './EquipPage';
import type { Role, Whole } from './roles';
import type { Scenic } from './Scene';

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
    slots={slots} skills={skills} power="__fontFight" sheet="__sheet" attrs="__labAtk __labDef __labLife"
    buttons={buttons} dots={Object.fromEntries(Object.keys(buttons).map((name) => [name, wayDot(name)]))} {...rest}
  >
    <text var="__txtMore" x={639} y={144} size={[333, 330]} wordWrap />
    {select ? <image var="__selectBox" skin="chosenSlot" size={[76, 76]} /> : null}
    {pages ? <list var="__pages" x={18} y={513} size={[570, 50]} cell={[112, 44]} shows="common.PageTabRender" columns={5} gap={2} scroll="hidden" /> : null}
    {pages ? <clip var="__newPage" skin="arrow" clipY={3} x={80} y={492} size={[36, 36]} rotation={90} anchorX={0.5} anchorY={0.5} visible={false} /> : null}
    {children}
  </EquipPage>
);
