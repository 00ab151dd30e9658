import { assign } from '#engine/assign';
import type { Sprite } from '#engine/Sprite';
import { ActionMenuBase, type MenuAction } from './ActionMenuBase';

/** A menu of things that its opener names. */
export class ChoiceMenu extends ActionMenuBase {
  offered: readonly MenuAction[] = [];
  /** The present choice. */
  chosen = 0;

  /** Opens below a button. */
  static below(button: Sprite, screen: Sprite, offered: readonly MenuAction[], chosen = 0): void {
    const { x: stageX, y: stageY } = button.localToGlobal({ x: 0, y: button.height });
    assign(new ChoiceMenu(), { offered, chosen }).openAt(screen, { stageX, stageY });
  }

  protected actions(): readonly MenuAction[] {
    return this.offered;
  }

  protected override get first(): number {
    return this.chosen;
  }
}
