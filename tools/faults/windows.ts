import { Button } from '#engine/Button';
import { Events } from '#engine/Events';
import { popupManager } from '#engine/PopupManager';
import { pointer } from '#engine/pointer';
import type { Sprite } from '#engine/Sprite';
import { stage } from '#engine/Stage';
import { Common } from '#game/Common';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { Logics } from '#game/Logics';
import { DialogUtils } from '#game/module/DialogUtils';
import { oneOf, type deeds, type Random } from './plays';

/* Whatever can be claimed, bought or raised in a window is tried out by pressing it. */

const functions = Object.values(GameFunNumber) as number[];

/** As often as he likes, by the escape key. */
export function closeWindows(): void {
  for (let left = Common.dlgMgr['shown'].length; left > 0; left--) Common.dlgMgr['escape']();
}

/** Windows that he cannot get rid of, or the darkness behind one that has gone. */
export function stays(): string[] {
  const windows = Common.dlgMgr['shown'].filter(({ isModal, canEscape }) => isModal && canEscape);
  const isDark = popupManager.mask.parent !== null && !popupManager.dialogs.some(({ isModal }) => isModal);
  return [...windows.map(({ constructor: { name } }) => name), ...(isDark ? ['the darkness behind windows'] : [])];
}

const seen = new Set<number>();

function pressable(node: Sprite, found: Sprite[] = []): Sprite[] {
  if (!node.visible || node.alpha === 0) return found;
  if (node instanceof Button || node.hasListener(Events.click)) found.push(node);
  for (const child of node.children) pressable(child as Sprite, found);
  return found;
}

export const windowDeeds: typeof deeds = {
  /** Mostly one that he has not seen yet. */
  'open a window'(random) {
    const open = functions.filter((id) => Logics.distributeLogic.isFunctionOpen(id));
    const unseen = open.filter((id) => !seen.has(id));
    if (!open.length) return;
    const id = oneOf(unseen.length && random(4) ? unseen : open, random);
    seen.add(id);
    DialogUtils.openDialogBySystmeId(id, null, false);
  },
  /** Whatever calls him. */
  'follow a red dot'(random) {
    const waiting = [...Logics.dotLogic['waiting']].filter((id) => Logics.distributeLogic.isFunctionOpen(id));
    if (!waiting.length) return;
    DialogUtils.openDialogBySystmeId(oneOf(waiting, random), null, false);
    pressSome(random);
  },
  'press this and that': pressSome,
  /** Impatient hands. */
  'press twice'(random) { click(random, 2); },
};

function pressSome(random: Random): void {
  for (let presses = 1 + random(6); presses > 0; presses--) click(random);
}

const pressed = new Set<string>();
/** What looks alike in a window does the same. */
const kindOf = (window: Sprite, node: Sprite): string =>
  [window, node.parent, node].map((one) => one?.constructor.name).join() + String((node as Button).label ?? node.name);

/** In the window before him, or where none is open on the main screen; mostly what he has not pressed yet. */
function click(random: Random, times = 1): void {
  const window = Common.dlgMgr['shown'].at(-1) ?? stage;
  const found = pressable(window);
  const fresh = found.filter((node) => !pressed.has(kindOf(window, node)));
  if (!found.length) return;
  const node = oneOf(fresh.length && random(4) ? fresh : found, random);
  pressed.add(kindOf(window, node));
  const { x, y } = node.localToGlobal({ x: node.width / 2, y: node.height / 2 });
  for (; times > 0; times--) {
    pointer.down(x, y);
    pointer.up(x, y);
  }
}
