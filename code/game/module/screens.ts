import type { Sprite } from '#engine/Sprite';
import { Common } from '#game/Common';
import type { ViewClass } from '#game/managers/ViewManager';

/** The feature that delivers the dialogs which belong to nobody. */
const SHARED = 'common';

/** Opens a dialog that many features share. */
export function openShared(name: string, data?: unknown): void {
  Common.dlgMgr.openByName(SHARED, name, data);
}

/** Asks the player to confirm; runs `confirmed` when he does, and nothing otherwise. Never silenced. */
export function confirm(text: string, confirmed?: () => void): void {
  openShared('MessageBoxDialog', { key: -1, text, buttons: 3, handler: (button: number) => void (button === 1 && confirmed?.()) });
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
