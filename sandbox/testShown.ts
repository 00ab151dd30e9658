import { Button } from '#engine/Button';
import { Events } from '#engine/Events';
import { List } from '#engine/List';
import { popupManager } from '#engine/PopupManager';
import type { Sprite } from '#engine/Sprite';
import { pass } from '#engine/testTime';
import type { View } from '#engine/View';
import { DialogBase } from '#game/ui/DialogBase';
import { canPress, closeAllBut, endWaiting, leaves, look, press, quietly, stands, takesPresses } from './testPresses';
import { inShort } from './testRules';
import { wholeOf } from './testSays';

/*
 * What a press changes on its own screen: another page, another thing chosen, a number more. It is made where the pointer would make it, so that what lies
 * over a button shows, too.
 */

type Seen = ReturnType<typeof look>[number];

/** A screen as it stands: its parts, and what each of them says. */
interface Sight {
  all: readonly Seen[];
  said: ReadonlyMap<string, string>;
}

const MOST_PRESSES = 60;
/** Of a list so many cells are pressed. */
const CELLS = 2;
/** Pages are turned so far. */
const MOST_TURNS = 12;
const [MOST_PARTS, MOST_LETTERS] = [3, 90];
/** They lead to the next page. */
const arrow = /(left|right|btn[LR]|turn|next|last|prev|upbtn|downbtn)$/i;
/** Clocks and lights go on by themselves. */
const moving = /(\d+ (ngày|giờ|phút|giây) ?)+|\d+(:\d\d)+|\(\d+\)$|\d+s\b|_0000\d+/g;

function see(view: View): Sight {
  const all = look(view);
  const said = new Map<string, string>();
  for (const { path, node, isMember } of all) {
    const own = isMember ? wholeOf(node, path) : undefined;
    if (own === undefined) continue;
    const facts = node instanceof Button && [!node.mouseEnabled && ' (rests)', node.rotation && ` turned by ${Math.round(node.rotation)}`];
    said.set(path, [own.replaceAll(moving, '#'), ...(facts || [])].filter(Boolean).join(''));
  }
  return { all, said };
}

/** What is said now and was not, and what has gone. */
function difference({ said: before }: Sight, { said: now }: Sight): string {
  const gone = [...before.keys()].filter((path) => !now.has(path));
  const parts = [
    ...[...now].flatMap(([path, text]) => (before.get(path) === text ? [] : `${path} ${text}`.trim())),
    // It has taken its parts along.
    ...gone.filter((path) => !gone.some((other) => path.startsWith(`${other}.`))).map((path) => `no ${path}`),
  ];
  return inShort(parts, MOST_LETTERS, MOST_PARTS);
}

/** What the pointer meets on a screen in the middle of a part. */
function under(node: Sprite, view: View): Sprite | null {
  const { x, y } = view.parent!.globalToLocal(node.localToGlobal({ x: node.width / 2, y: node.height / 2 }));
  return view.hitTest(x, y);
}

/** Presses all that can be pressed on a screen, one after the other. */
export function* shownByPresses(open: () => View): Generator<string> {
  const done = new Set<string>();
  const isLeft = (one: Seen): boolean =>
    !one.isHidden && !done.has(one.path) && !leaves.test(one.path) && !isFar(one.path) && !(one.node instanceof List) && canPress(one);
  let view = open();
  let isNew = true;
  for (let now = see(view); done.size < MOST_PRESSES;) {
    if (!stands(view)) {
      view = open();
      isNew = true;
      now = see(view);
    }
    const next = now.all.find(isLeft);
    if (!next) return;
    const { path, node } = next;
    const hit = under(node, view);
    const isReached = node.contains(hit);
    if (!isReached && !isNew) {
      // What the last press has opened may lie there.
      quietly(() => view.destroy());
      continue;
    }
    done.add(path);
    // Where parts of the main screen stand is decided elsewhere.
    if (!isReached && (hit || view instanceof DialogBase))
      yield `${path} lies under ${(hit && now.all.findLast((one) => one.node.contains(hit))?.path) ?? 'nothing'}`;
    isNew = false;
    const { shown, stays } = turn(view, isReached ? hit! : node, now, arrow.test(path) ? MOST_TURNS : 1);
    if (shown.length > 1) yield `${path} shows ${difference(now, shown[1])}`;
    if (shown.length > 2) yield `${path} shows at last, after ${shown.length - 1} presses, ${difference(shown.at(-2)!, shown.at(-1)!)}`;
    now = stays;
  }
}

/** What stands there before, and after each press that shows something new: pages may go round. Then what stays there. */
function turn(view: View, node: Sprite, now: Sight, most: number): { shown: readonly Sight[]; stays: Sight } {
  const shown = [now];
  let stays = now;
  const known = new Set([[...now.said].join()]);
  while (shown.length <= most && stands(view) && isInSight(node) && takesPresses(node)) {
    const standing: readonly unknown[] = [...popupManager.dialogs];
    endWaiting();
    quietly(() => {
      // Menus go with any press.
      press(node, Events.mouseDown);
      press(node);
      pass(100, 100);
    });
    closeAllBut(standing);
    if (!stands(view)) break;
    stays = see(view);
    const all = [...stays.said].join();
    if (known.has(all)) break;
    known.add(all);
    shown.push(stays);
  }
  return { shown, stays };
}

const isInSight = (node: Sprite | null): boolean => !node || (node.visible && isInSight(node.parent));

const isFar = (path: string): boolean => [...path.matchAll(/\[(\d+)/g)].some(([, place]) => Number(place) >= CELLS);
