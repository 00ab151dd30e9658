import { Button } from '#engine/Button';
import { Events } from '#engine/Events';
import { pointer } from '#engine/pointer';
import type { Sprite } from '#engine/Sprite';
import { Common } from '#game/Common';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { Logics } from '#game/Logics';
import { DialogUtils } from '#game/module/DialogUtils';
import { oneOf, type deeds, type Random } from './plays';

/* Whatever can be claimed, bought or raised in a window is tried out by pressing it. */

const functions = Object.values(GameFunNumber) as number[];

function pressable(node: Sprite, found: Sprite[] = []): Sprite[] {
  if (!node.visible || node.alpha === 0) return found;
  if (node instanceof Button || node.hasListener(Events.click)) found.push(node);
  for (const child of node.children) pressable(child as Sprite, found);
  return found;
}

export const windowDeeds: typeof deeds = {
  'open a window'(random) {
    const open = functions.filter((id) => Logics.distributeLogic.isFunctionOpen(id));
    if (open.length) DialogUtils.openDialogBySystmeId(oneOf(open, random), null, false);
  },
  /** Whatever calls him. */
  'follow a red dot'(random) {
    const waiting = [...Logics.dotLogic['waiting']].filter((id) => Logics.distributeLogic.isFunctionOpen(id));
    if (!waiting.length) return;
    DialogUtils.openDialogBySystmeId(oneOf(waiting, random), null, false);
    for (let presses = 1 + random(6); presses > 0; presses--) click(random);
  },
  press(random) { click(random); },
  /** Impatient hands. */
  'press twice'(random) { click(random, 2); },
};

function click(random: Random, times = 1): void {
  const window = Common.dlgMgr['shown'].at(-1);
  const found = window ? pressable(window) : [];
  if (!found.length) return;
  const node = oneOf(found, random);
  const { x, y } = node.localToGlobal({ x: node.width / 2, y: node.height / 2 });
  for (; times > 0; times--) {
    pointer.down(x, y);
    pointer.up(x, y);
  }
}
