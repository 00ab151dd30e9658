import type { Dialog } from '#engine/Dialog';
import type { Sprite } from '#engine/Sprite';
import { Game } from '#game/Game';
import { isBehind } from '#game/managers/DialogManager';
import { writesIn } from '#game/task/presence';

/** Whether a chat at the left edge stands over a dialog, which opens in the middle, and has to make room. */
export function covers(chat: Sprite, dialog: Dialog): boolean {
  return !isBehind(dialog) && !writesIn(chat) && chat.width > (Game.scaleWidth - dialog.width) / 2;
}
