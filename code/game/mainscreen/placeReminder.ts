import { Events } from '#engine/Events';
import { popupManager } from '#engine/PopupManager';
import type { Sprite } from '#engine/Sprite';
import { stage } from '#engine/Stage';
import { Common } from '#game/Common';
import { Game } from '#game/Game';
import { isTall } from './screenSpace';

const GAP = 8;
/** What stands at the top of the screen; at its right edge also the player's tasks. */
const TOP = 80;
/** On phones the tasks stand there too. */
const PHONE_TOP = 240;
const BELOW_TASKS = 600;
/** Reminders that show, with the room that each takes above the corner's foot. */
const shown = new Map<Sprite, readonly [from: number, to: number]>();
const known = new WeakSet<Sprite>();

/**
 * Lets a reminder stand at the right edge, above the status bar; on phones larger, where neither role, chat, skills nor drawer stand.
 * It can be pressed behind an open window too. Several stand above each other, and none moves while another comes or goes: it might be just about to be pressed.
 */
export function placeReminder(view: Sprite): void {
  if (!known.has(view)) {
    known.add(view);
    view.on(Events.shown, shown, () => place(view));
    view.on(Events.hidden, shown, () => {
      shown.delete(view);
      popupManager.mask.reaches.delete(view);
      uncover();
    });
  }
  if (view.onStage) place(view);
}

function place(view: Sprite): void {
  if (shown.has(view)) return;
  if (stage.onMobile) view.scale = 1.15;
  const height = view.height * view.scaleY + GAP;
  // Lower screens have no room below the tasks: there they stand above the chat.
  const isHigh = isTall();
  const [anchor, corner] = stage.onMobile ? (['b', { x: -372, y: -152 }] as const) : isHigh ? (['rb', { x: -20, y: -172 }] as const) : (['lb', { x: 112, y: -412 }] as const);
  let foot = 0;
  for (const [from, to] of [...shown.values()].sort((a, b) => a[0] - b[0])) {
    if (from - foot >= height) break;
    foot = Math.max(foot, to);
  }
  // Rather before another than out of reach.
  if (foot + height - corner.y > Game.scaleHeight - (stage.onMobile ? PHONE_TOP : isHigh ? BELOW_TASKS : TOP)) foot = 0;
  popupManager.mask.reaches.add(view);
  shown.set(view, [foot, foot + height]);
  uncover();
  Common.layoutMgr.register(view, { x: corner.x, y: corner.y - foot }, 'abs', anchor, anchor);
}

/** Where there is no room for all, the newest hides the one that it stands before. */
function uncover(): void {
  const views = [...shown];
  views.forEach(([view, [from, to]], i) => void (view.visible = !views.slice(i + 1).some(([, other]) => other[0] < to && other[1] > from)));
}
