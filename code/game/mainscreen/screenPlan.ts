import { assign } from '#engine/assign';
import { Events } from '#engine/Events';
import { frames } from '#engine/frames';
import { pointer } from '#engine/pointer';
import type { Rectangle, Sprite } from '#engine/Sprite';
import { stage } from '#engine/Stage';
import { Common } from '#game/Common';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { ModuleEvent } from '#game/ModuleEvent';
import { screenRectangle } from '#game/managers/LayoutManager';
import { isAmongFoes } from '#game/map/ownWay';
import { type Part, parts, type Place, type Spot } from './screenParts';
import { covers, type Ground, standingGround } from './screenSpace';

/** So far things stay from one another. */
const GAP = 6;
/** Of what can wait the next one comes so long after the last: between two reminders no other hint flashes up. */
const PAUSE_MS = 1000;
/** So long a press where something has called the player is still meant for it. */
const MEANT_MS = 400;

interface Standing {
  /** Whether it is to be seen at all; without that, whoever is visible is. */
  when?: () => boolean;
  /** Where it may stand, if that depends on something else than the size of the screen. */
  spots?: () => readonly Spot[];
  /** What of the view is to be seen, in its own units, where that is not all of it. */
  area?: () => Rectangle;
  /** It can do with less: from `least` on it is told how much height there is, and takes what it needs. */
  least?: number;
  fit?: (height: number) => void;
}

interface Claim extends Standing {
  view: Sprite;
  part: Part;
  /** There is no place for it now. */
  waits: boolean;
  /** Where it stands, and by which of its spots. */
  at?: Rectangle | undefined;
  spot?: number;
}

const order = Object.keys(parts) as Part[];
/** All that stand on the screen or wait there, the first to choose in front. */
const claims: Claim[] = [];
const known = new WeakMap<Sprite, Claim>();
let isArranging = false;
let calmEndedMs = -Infinity;

/**
 * Gives a view of the main screen its place: for as long as it is shown, on every size of screen, and where nothing else
 * stands. `part` says what it is: that decides where it may stand, and who makes room for whom.
 */
export function standAs(view: Sprite, part: Part, how: Standing = {}): void {
  const claim = known.get(view);
  if (claim) assign(claim, { part }, how);
  else {
    const made: Claim = { view, part, waits: false, ...how };
    known.set(view, made);
    view.on(Events.shown, claims, come, [made]);
    // Some are destroyed before all have heard that they are hidden.
    for (const end of [Events.hidden, Events.destroyed]) view.on(end, claims, leave, [made]);
    view.on(Events.resize, claims, arrangeSoon);
  }
  // Once, whoever asks.
  Common.evtMgr.listen(ModuleEvent.DUSTRIBUTE_ICONPOS, claims, arrangeScreen);
  Common.evtMgr.listen(ModuleEvent.gameResizeChange, claims, arrangeAnew);
  if (view.onStage) come(known.get(view)!);
}

/** Where the first of a kind stands now. */
export const areaOf = (part: Part): Rectangle | undefined => claims.find((claim) => claim.part === part && claim.at)?.at;

/** All that stands on the screen by this plan now, and where. */
export const standing = (): { view: Sprite; at: Rectangle }[] => claims.flatMap(({ view, at }) => (at ? [{ view, at }] : []));

/** Something has changed its size or looks: once for all that change in this frame. */
export function arrangeSoon(): void {
  if (!isArranging) frames.callLater(claims, arrangeScreen);
}

/** The screen has a new size: nobody stays where he was. */
function arrangeAnew(): void {
  for (const claim of claims) claim.at = undefined;
  arrangeScreen();
}

/** Gives everything its place anew. */
export function arrangeScreen(): void {
  if (isArranging) return;
  isArranging = true;
  try {
    const taken = standingGround();
    for (const claim of claims) {
      // What ends with a view may call for room before that has told that it goes.
      const area = claim.view.parent ? settle(claim, taken) : stand(claim, undefined);
      // Attackers and gifts keep their view on the screen when there are none.
      if (area?.width && area.height) taken.push({ ...area, part: claim.part });
    }
    hideNamesBehind(taken);
    const over = claims.flatMap((claim) => (claim.at && rulesOf(claim).clears ? [claim.at] : []));
    // Hints beside them go along.
    if (Logics.mainScreenLogic.giveWay(over)) frames.callLater(claims, arrangeScreen);
  } finally {
    isArranging = false;
  }
}

/** Names of the world would show through, and beside a page. */
function hideNamesBehind(taken: readonly Ground[]): void {
  const overlay = Common.world?.overlay;
  if (!overlay) return;
  const ui = Common.GLOBAL_UI_SCALE;
  if (Common.dlgMgr.isPageSeen) overlay.covered = [{ x: 0, y: 0, width: stage.width, height: stage.height }];
  else overlay.covered = taken.flatMap(({ isRole, isSpare, x, y, width, height }) =>
    isRole || isSpare ? [] : [{ x: x * ui, y: y * ui, width: width * ui, height: height * ui }],
  );
}

/** Answers what a view covers from now on. */
function settle(claim: Claim, taken: readonly Ground[]): Rectangle | undefined {
  const { view, when } = claim;
  if (claim.at && pointer.isPressed(view)) {
    stage.once(Events.mouseUp, claims, arrangeSoon);
    return claim.at;
  }
  const isWanted = when?.() ?? (claim.waits || view.visible);
  stand(claim, isWanted ? findPlace(claim, taken) : undefined);
  if (isWanted || when) {
    // Who has no place comes back as soon as there is one.
    claim.waits = !claim.at;
    view.visible = !claim.waits;
  }
  return claim.at;
}

const rulesOf = ({ part }: Claim): Place => parts[part];

/** Keeps where it stands now. When something that can wait has gone, the others are looked at again after the pause. */
function stand(claim: Claim, at: Rectangle | undefined): Rectangle | undefined {
  const { calm, stays } = rulesOf(claim);
  if (claim.at && !at && (calm || stays)) Logics.mainScreenLogic.haveGone([claim.at], MEANT_MS);
  if (claim.at && !at && calm) {
    calmEndedMs = frames.time;
    Common.timMgr.clear(claims, arrangeScreen);
    Common.timMgr.setTimeout(claims, arrangeScreen, PAUSE_MS);
  }
  return (claim.at = at);
}

function come(claim: Claim): void {
  const old = claims.indexOf(claim);
  if (old >= 0) claims.splice(old, 1);
  const rank = order.indexOf(claim.part);
  const place = claims.findIndex((one) => order.indexOf(one.part) > rank);
  claims.splice(place < 0 ? claims.length : place, 0, claim);
  arrangeScreen();
}

function leave(claim: Claim): void {
  const place = claims.indexOf(claim);
  if (place < 0) return;
  claims.splice(place, 1);
  stand(claim, undefined);
  if (claim.waits) claim.view.visible = true;
  claim.waits = false;
  arrangeSoon();
}

/** Puts a view where it may stand and nobody else does. Answers what it covers there. */
function findPlace(claim: Claim, taken: readonly Ground[]): Rectangle | undefined {
  const { spots, waits, stays, calm, overIcons, clears } = rulesOf(claim);
  if (overIcons && Logics.mainScreenLogic.isCollectionOpen) return undefined;
  if (calm && !isItsTurn(claim)) return undefined;
  const all = (claim.spots ?? spots)();
  const firm = clears ? taken.filter(({ isIcon }) => !isIcon) : taken;
  if (stays && claim.at) {
    const spot = all[claim.spot ?? 0];
    const at = claim.fit ? fitted(claim, claim.at, spot, firm) : claim.at;
    if (at && !firm.some((one) => isInWay(one, at, spot, claim.part))) return claim.fit ? put(claim, at) : at;
  }
  for (const ground of clears ? [taken, firm] : [taken]) {
    for (const [i, spot] of all.entries()) {
      const at = freeAt(claim, spot, ground);
      if (!at) continue;
      claim.spot = i;
      return put(claim, at);
    }
  }
  const isPatient = waits === 'turn' ? claims.some((one) => one !== claim && one.part === claim.part && one.at) : waits;
  if (isPatient) return undefined;
  // The ways back to life lie over all that has no room beside them.
  const isDead = taken.some(({ part }) => part === 'revive');
  if (isDead && claim.at && !taken.some((one) => one.part !== 'revive' && covers(one, claim.at!))) return claim.at;
  return put(claim, beginAt(all[0], sizeOf(claim)));
}

/** Nothing that can wait comes to a player who fights others, has fallen or talks, nor beside another such thing. Reminders keep their own pauses, and say themselves when they leave a talk. */
function isItsTurn(claim: Claim): boolean {
  if (isAmongFoes() || claims.some(({ part, at }) => part === 'revive' && at)) return false;
  const pausedMs = frames.time - calmEndedMs;
  if (claim.part !== 'reminder' && (Logics.npcLogic.isTalking || (!claim.at && pausedMs >= 0 && pausedMs < PAUSE_MS))) return false;
  return !claims.slice(0, claims.indexOf(claim)).some((one) => one.at && rulesOf(one).calm);
}

/** Where it stands, as high as it may be there now. */
function fitted(claim: Claim, { x, y, width, height }: Rectangle, spot: Spot, taken: readonly Ground[]): Rectangle | undefined {
  const least = claim.least ?? 0;
  const foot = y + height;
  const area = { x, y: spot.to === 'up' ? foot - least : y, width, height: least };
  if (taken.some((one) => covers(one, area))) return undefined;
  claim.fit!(roomFrom(area, spot, taken));
  const size = sizeOf(claim);
  return { x, y: spot.to === 'up' ? foot - size.height : y, ...size };
}

function freeAt(claim: Claim, spot: Spot, taken: readonly Ground[]): Rectangle | undefined {
  const { fit, least } = claim;
  let size = sizeOf(claim);
  if (fit && least !== undefined) {
    const area = search(beginAt(spot, { width: size.width, height: least }), spot, taken, claim.part);
    if (!area) return undefined;
    fit(roomFrom(area, spot, taken));
    size = sizeOf(claim);
  }
  return search(beginAt(spot, size), spot, taken, claim.part);
}

/** Nothing lies over another one of its kind, nor over the ways back to life. */
const isInWay = (one: Ground, at: Rectangle, { overAll, overRole }: Spot, part: Part): boolean =>
  covers(one, at) && (one.part === part || one.part === 'revive' || (!overAll && !(overRole && one.isRole)));

/** Moves on past whatever stands in the way, as long as the screen lasts. */
function search(area: Rectangle, spot: Spot, taken: readonly Ground[], part: Part): Rectangle | undefined {
  const { scaleWidth, scaleHeight } = Game;
  const at = { ...area };
  const edge = (side: Spot['to']): number => (spot.to === side ? (spot.keeps ?? 0) : 0);
  for (;;) {
    if (at.x < edge('left') || at.y < edge('up') || at.x + at.width > scaleWidth - edge('right') || at.y + at.height > scaleHeight - edge('down'))
      return undefined;
    const other = taken.find((one) => isInWay(one, at, spot, part));
    if (!other) return at;
    if (spot.to === 'down') at.y = other.y + other.height + GAP;
    else if (spot.to === 'up') at.y = other.y - at.height - GAP;
    else if (spot.to === 'right') at.x = other.x + other.width + GAP;
    else at.x = other.x - at.width - GAP;
  }
}

/** So high it may become there. */
function roomFrom({ x, y, width, height }: Rectangle, { to, keeps = 0 }: Spot, taken: readonly Ground[]): number {
  const column = taken.filter((one) => one.x < x + width && one.x + one.width > x);
  if (to === 'up') return y + height - Math.max(keeps, ...column.filter((one) => one.y < y).map((one) => one.y + one.height + GAP));
  return Math.min(Game.scaleHeight - keeps, ...column.filter((one) => one.y > y).map((one) => one.y - GAP)) - y;
}

function beginAt({ left, right, middle = 0, top, bottom = 0 }: Spot, { width, height }: { width: number; height: number }): Rectangle {
  const { scaleWidth, scaleHeight } = Game;
  const x = left ?? (right === undefined ? (scaleWidth - width) / 2 + middle : scaleWidth - right - width);
  const y = top === 'middle' ? (scaleHeight - height) / 2 : (top ?? scaleHeight - bottom - height);
  return { x, y, width, height };
}

/** What is to be seen of it, in units of the screen. */
function sizeOf({ view, area }: Claim): { width: number; height: number } {
  const { width, height } = area?.() ?? view;
  const scale = scaleOf(view);
  return { width: width * scale, height: height * scale };
}

/** The screen's units that one of the view's takes. Windows of phones are larger than their screen. */
function scaleOf(view: Sprite): number {
  return screenRectangle(view, Common.GLOBAL_UI_SCALE).width / (view.width || 1) || view.scaleX;
}

function put({ view, area }: Claim, at: Rectangle): Rectangle {
  const scale = scaleOf(view);
  const { x, y } = area?.() ?? { x: 0, y: 0 };
  const ui = Common.GLOBAL_UI_SCALE;
  const corner = view.parent!.globalToLocal({ x: (at.x - x * scale) * ui, y: (at.y - y * scale) * ui });
  view.pos(Math.round(corner.x), Math.round(corner.y));
  return at;
}
