import type { Sprite } from '#engine/Sprite';
import { ActionMenuBase, type MenuAction } from './ActionMenuBase';

/** A menu of things that its opener names. */
export class ChoiceMenu extends ActionMenuBase {
  offered: readonly MenuAction[] = [];

  /** Opens below a button. */
  static below(button: Sprite, screen: Sprite, offered: readonly MenuAction[]): void {
    const { x: stageX, y: stageY } = button.localToGlobal({ x: 0, y: button.height });
    Object.assign(new ChoiceMenu(), { offered }).openAt(screen, { stageX, stageY });
  }

  protected actions(): readonly MenuAction[] {
    return this.offered;
  }
}
