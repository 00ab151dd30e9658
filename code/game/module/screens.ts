import type { Sprite } from '#engine/Sprite';
import { Common } from '#game/Common';
import type { ViewClass } from '#game/managers/ViewManager';
import { MessageBoxResult, type MessageBoxData } from '#game/ui/ask/MessageBoxData';

/** The feature that delivers the dialogs which belong to nobody. */
const SHARED = 'common';

/** Opens a dialog that many features share. */
export function openShared(name: string, data?: unknown): void {
  Common.dlgMgr.openByName(SHARED, name, data);
}

/**
 * Asks the player. The handler learns whether he agreed, or nothing when he closed the box or another question took its place.
 * Without a handler it is a notice with one button.
 */
export function askPlayer(text: string, answered?: (yes: boolean | null) => void, more?: Partial<MessageBoxData>): void {
  const { first, second } = MessageBoxResult;
  const handler = answered && ((result: number) => answered(result === first ? true : result === second ? false : null));
  openShared('MessageBoxDialog', { text, handler, ...more });
}

/** Asks the player to confirm; runs `confirmed` when he does, and nothing otherwise. Never silenced. */
export function confirm(text: string, confirmed?: () => void): void {
  askPlayer(text, (yes) => void (yes && confirmed?.()));
}

/** Makes a view of a feature, when its screens have come, for the caller to place. */
export function withView(module: string, name: string, place: (view: Sprite) => void): void {
  Common.moduleMgr.getScreen(module, name, (screen) => screen && place(new screen() as Sprite));
}

/** Shows a lasting view of the main screen. */
export function showView(module: string, name: string, shown?: (view: Sprite) => void): void {
  Common.moduleMgr.getScreen(module, name, (screen) => {
    if (!screen) return;
    const view = Common.viewManager.showView(screen as ViewClass);
    shown?.(view);
  });
}
