import { StringTable } from '#game/data/StringTable';
import { Logics } from '#game/Logics';
import { ActionMenuBase, type MenuAction } from '#game/ui/ActionMenuBase';

/** Whom the player wants to be able to attack. */
export class PkModeMenu extends ActionMenuBase {
  protected override actions(): readonly MenuAction[] {
    return StringTable.PKMODE_NAME.map((name, i) => ({ name, run: () => Logics.profileLogic.changePkMode(i + 1) }));
  }
}
