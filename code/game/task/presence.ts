import type { Dialog } from '#engine/Dialog';
import { frames } from '#engine/frames';
import { popupManager } from '#engine/PopupManager';
import type { Sprite } from '#engine/Sprite';
import { stage } from '#engine/Stage';
import { TextInput } from '#engine/TextInput';
import { Logics } from '#game/Logics';

/** Who has pressed nothing for so long leaves it to the role what he does. */
export const AWAY_MS = 30_000;
/** Who has pressed nothing for so long neither reads what he has open nor writes on, and is no longer at what he has chosen. */
export const LONG_AWAY_MS = 180_000;

/** The player has pressed nothing for a while. */
export function isAway(ms = AWAY_MS): boolean { return frames.time - stage.pressedAtMs >= ms; }

/** So long the player still counts as writing. He may think for a while about what he has begun. */
export function typingMs(): number {
  const { focused } = TextInput;
  return focused ? Math.max(0, stage.pressedAtMs + (focused.isBegun ? LONG_AWAY_MS : AWAY_MS) - frames.time) : 0;
}

export const isTyping = (): boolean => typingMs() > 0;

/** The player writes somewhere in there, and is not done. */
export const writesIn = (view: Sprite): boolean => isTyping() && !TextInput.focused!.isEntered && view.contains(TextInput.focused);

/** The player is in a window, or looks through a collection of icons, a phone's drawer or its chat. */
export const isLooking = (): boolean => popupManager.mask.parent !== null || Logics.mainScreenLogic.isCollectionOpen;

/** Windows that have opened by themselves, for as long as the player has pressed nothing since. */
export const untouched = new Set<Dialog>();

/** Nothing but such windows lies over the map. */
const isOnlyOffered = (): boolean =>
  untouched.size > 0 && !Logics.mainScreenLogic.isCollectionOpen && popupManager.dialogs.every((dialog) => !dialog.isModal || untouched.has(dialog));

/** Whether the player has the map before him: what is told there waits while he looks at something else, but for no window that he has not asked for. */
export const isStorySeen = (): boolean => !isLooking() || isOnlyOffered() || isAway(LONG_AWAY_MS);

/** So long the role does not leave by himself what the player looks at: what a boss has left behind, or the map that he has open. */
export function staysMs(): number {
  const { mapLogic } = Logics;
  return (mapLogic.smallMap || mapLogic.isFightBossMap()) && !isStorySeen() ? stage.pressedAtMs + LONG_AWAY_MS - frames.time : 0;
}
