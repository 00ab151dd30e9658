import { CommonPool } from '#core/CommonPool';
import { stage } from '#engine/Stage';
import { readingMs } from '#game/utils/readingMs';
import { PopupSprite } from './PopupSprite';

/** Where a floating text comes from. */
export const PopupKind = { mouse: 1, place: 2, lines: 3 } as const;

/** The floating texts on the screen. Newer ones push the older up. */
export class PopUpTextField {
  private readonly pool = new CommonPool(PopupSprite, 5, 10, 1);
  /** The newest first. */
  private shown: PopupSprite[] = [];

  appendText(text: string, x: number, y: number, stayMs: number, kind: number, delayMs: number, riseHeight: number): void {
    if (!text) return;
    // Most callers give no place: then it is the pointer's.
    const atPointer = kind === PopupKind.mouse && !x && !y;
    if (atPointer && stage.onMobile) {
      // The finger lies over it at first. Told again, it takes its own place.
      delayMs = Math.max(delayMs, readingMs(text));
      for (const same of this.shown.filter(({ innerHTML }) => innerHTML === text)) this.giveBack(same);
    }
    const popup = this.pool.request();
    popup.ended = this.giveBack;
    const at = atPointer ? stage.pointer : { x, y };
    popup.start(at.x, at.y, text, stayMs, delayMs, riseHeight);
    let offset = popup.contextHeight;
    for (const older of this.shown) {
      older.updateY(offset);
      offset += older.contextHeight;
    }
    this.shown.unshift(popup);
  }

  private readonly giveBack = (popup: PopupSprite): void => {
    this.shown = this.shown.filter((one) => one !== popup);
    this.pool.release(popup);
  };
}
