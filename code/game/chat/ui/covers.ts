import type { Sprite } from '#engine/Sprite';
import { Game } from '#game/Game';

/** Whether a chat at the left edge stands over a dialog, which opens in the middle. */
export function covers(chat: Sprite, dialog: Sprite): boolean {
  return chat.width > (Game.scaleWidth - dialog.width) / 2;
}
