/*
 * Plays events, messages and number changes to the logics and turns what follows into lines of
 * text. Each of the three exported functions sets up a game with begin, makes something happen
 * inside comesOf or under watchWaits, and drops results that are like ones already known. comesOf
 * compares the plain values a logic keeps before and after, and catches what is raised and asked
 * for meanwhile. Game, Common and Logics are shared by all runs, so newsTold and numbersTold build
 * on what earlier news left behind, while waitsTold logs into a new game after each piece of news
 * that gave a line.
 */
import { vi } from 'vitest';
import { pass } from '#engine/testTime';
import { Sprite } from '#engine/Sprite';
import { Common } from '#game/Common';
import { BaseAttribute } from '#game/data/BaseAttribute';
import { Derived } from '#game/data/Derived';
import { Followed } from '#game/data/Followed';
import { testGame, wear } from '#game/data/testGame';
import { Game } from '#game/Game';
import { Item } from '#game/items/Item';
import { LogicBase } from '#game/LogicBase';
import { Logics } from '#game/Logics';
import { mapTable } from '#game/map/mapTables';
import { ModuleEvent } from '#game/ModuleEvent';
import { PlayerAttrib } from '#game/player/PlayerAttrib';
import { WorldEvent, type WorldEventValues } from '#game/WorldEvent';
import { askedBy, noteAll, reach } from './testHolding';
import { anyRecord, sumOf } from './testRules';
import { followWaits, holdTime, passSecond, type Waiting, watchWaits } from './testWaits';

/*
 * What the game's logics do by themselves: at its events, the login and midnight among them, and when others tell them something.
 */

const declared = import.meta.glob<Record<string, unknown>>(['../code/game/**/*{EName,Event,Events,Notify}.ts', '../core/*Event.ts'], { eager: true });

/** Names that news have in the sources. */
const names = new Map<string, string>();
// Only text ids are entered; where two holders use the same id, the one read last gives the name.
for (const module of Object.values(declared))
  for (const [holder, value] of Object.entries(module))
    if (typeof value === 'object' && value) for (const [name, id] of Object.entries(value)) if (typeof id === 'string') names.set(id, `${holder}.${name}`);

/**
 * MOMENT and TIMERS sort big numbers in imageOf. logInto starts lastId at TIMERS, the lower edge
 * of the range that isTimer accepts.
 */
const [CITY, A_WHILE_MS, MOST_DEPTH, MOST_CHANGES, MOST_ENTRIES, MOMENT, TIMERS] = [1102, 1200, 3, 6, 150, 1e11, 5e14];
/** What each world event is raised with. */
const raisedWith: { readonly [Mask in keyof WorldEventValues]?: WorldEventValues[Mask] } = {
  [WorldEvent.preEnterMap]: [93, CITY, CITY, 20, 30, 4, CITY], [WorldEvent.preChangeMap]: [CITY, CITY, 20, 30, CITY, CITY],
  [WorldEvent.onMapChanged]: [CITY, CITY], [WorldEvent.playerMoving]: [{ x: 20, y: 30 }], [WorldEvent.onStatusChanged]: [93, [1, 2, 20]],
  [WorldEvent.onCrossUserReady]: [true], [WorldEvent.onClientMinisize]: [true],
};

/** A record all of whose numbers are the same. */
const all = (amount: number): object =>
  new Proxy({}, { get: (_none, name) => (typeof name === 'string' && !/^(then|toJSON|length)$/.test(name) ? amount : undefined) });

/** What news may bring. */
const brought = (): readonly (readonly unknown[])[] => [
  [2, 3, 4, 5], [1, 120, 7], [all(1)], [anyRecord(2), 3, 4], ['3-5|20-6', 2],
  [{ param1: 3, param2: 1, param3: 240_601, param4: 1 }], [{ param1: 1, param2: 2, param3: 240_601, param4: 1 }],
];

/** What is worked out again, or belongs to somebody else. */
const others = [LogicBase, Sprite, BaseAttribute, Derived, Followed, Item] as const;
/**
 * Tested against the bare key, and a hit leaves out everything beneath that key too.
 */
const isOwnWay = /Ms$|task|timer|clock|moment|listener|^(run|read|checks|waiting|lastClickMs|settling|seenUntil|_isLoginOk|_isInitLogin)$/i;

const isTimer = (value: number): boolean => value > TIMERS && value < 2 * TIMERS;

/** All plain values that somebody keeps, by their paths. */
function imageOf(owner: object, path = '', depth = MOST_DEPTH, found = new Map<string, string>()): Map<string, string> {
  const entries: Iterable<[unknown, unknown]> =
    owner instanceof Map ? owner : owner instanceof Set ? [...owner].map((one) => [one, true]) : Object.entries(owner);
  const own = [...entries];
  // A big collection is a single entry, its size, so swapping one item for another in it does not
  // show.
  if (own.length > MOST_ENTRIES) return found.set(`${path}length`, String(own.length));
  for (const [key, value] of own) {
    const name = `${path}${String(key)}`;
    // A member that turns undefined is left out, and so comesOf reports it as gone.
    if (isOwnWay.test(String(key)) || typeof value === 'function' || value === undefined) continue;
    if (/undefined|object/.test(name)) continue;
    // 1.7e12 is noted as "then", 5e14 + 3 as "-1", and 200 stays "200". One moment or timer
    // replaced by another of its sort thus makes no change.
    if (typeof value !== 'object' || value === null)
      found.set(name, typeof value !== 'number' || value < MOMENT ? String(value) : isTimer(value) ? '-1' : 'then');
    else if (depth && !others.some((kind) => value instanceof kind) && value !== Game.player) imageOf(value, `${name}.`, depth - 1, found);
  }
  return found;
}

/** What comes of it: what is asked for, said, opened and told to others, and what is another one then. */
function comesOf(logic: object, run: () => void, wait = (): void => pass(A_WHILE_MS, A_WHILE_MS)): string {
  const owners: readonly (readonly [string, object])[] = [
    ['', logic],
    ...(logic === Logics.commonLogic ? [] : [['commonLogic.', Logics.commonLogic['values']] as const]),
  ];
  const before = owners.map(([, owner]) => imageOf(owner));
  const raised = new Set<string>();
  const { dispatch } = Common.evtMgr;
  // A plain function and not an arrow, as dispatch is handed the manager as this. The call still
  // goes through, so listeners act, and what they raise here in turn is caught as well.
  Common.evtMgr.dispatch = function (this: typeof Common.evtMgr, name: string, ...values: unknown[]) {
    raised.add(names.get(name) ?? (/^n?\d+$/.test(name) ? '' : name));
    return dispatch.call(this, name, ...(values as never[]));
  } as typeof dispatch;
  const asks = askedBy(() => {
    try {
      // What happened before a throw still counts, and the wait below still runs.
      run();
    } catch {
      // It needs more than there is here.
    }
    // Stands inside askedBy, so that what a timer asks for later is heard too.
    wait();
  });
  Common.evtMgr.dispatch = dispatch;
  const changes = owners.flatMap(([name, owner], i) => {
    const now = imageOf(owner);
    const changed = [...now].filter(([path, value]) => before[i].get(path) !== value).map(([path, value]) => `${name}${path} = ${value}`);
    return [...changed, ...[...before[i].keys()].filter((path) => !now.has(path)).map((path) => `${name}${path} gone`)];
  });
  // Nine changes give the first six and then "9 in all" with sumOf over all nine, so those cut off
  // still have a part in the line.
  const shown = changes.length > MOST_CHANGES ? [...changes.slice(0, MOST_CHANGES), `${changes.length} in all ${sumOf(changes)}`] : changes;
  // He does not press anything for long.
  const said = asks.split(', ').filter((one) => !/^nothing$|EcoTipsView|^getDialogByName/.test(one)).join(', ');
  // The text is empty when nothing came of it, and the callers rely on that to leave out the line.
  return [said, ...shown, ...[...raised].filter(Boolean).map((name) => `tells ${name}`)].filter(Boolean).join(' · ');
}

/** A game in which he is somebody already. */
function begin(tables: object): void {
  testGame(tables as never);
  noteAll();
  Object.assign(Game.player, { id: 93 });
  Object.assign(Common.timMgr, { serverTimeZone: 420, openServerTime: 2_404_010_000 });
  reach({ level: 200, realm: 8, rebirth: 2 });
  wear(136_400_005);
}

/** Who hears what: each listener by the news. */
function* listenersOf(logic: object): Generator<[name: string, handler: (...values: unknown[]) => unknown]> {
  for (const [name, { items }] of Common.evtMgr['lists'])
    for (const item of items) if (item?.caller === logic && item.listener) yield [name, item.listener as unknown as (...values: unknown[]) => unknown];
}

const ownersOf = (): string[] =>
  Object.entries(Logics as object as Record<string, unknown>)
    .filter(([, logic]) => logic instanceof LogicBase)
    .map(([name]) => name);
const logicOf = (name: string): LogicBase => (Logics as object as Record<string, LogicBase>)[name];
const nameOf = (news: string): string => names.get(news) ?? (/^n?\d+$/.test(news) ? 'something' : news);

/**
 * One game serves all logics here, so the order that ownersOf gives has a part in the result.
 */
export function newsTold(tables: object): string[] {
  begin(tables);
  const lines: string[] = [];
  for (const name of ownersOf()) {
    const logic = logicOf(name);
    for (const [event, mask] of Object.entries(WorldEvent)) {
      // Both sides are bit masks: a logic whose interesting is 6 gets the events 2 and 4, but not
      // 1.
      if (!(logic.interesting & mask)) continue;
      const told = comesOf(logic, () => logic.execute(mask, (raisedWith[mask] ?? []) as never));
      if (told) lines.push(`${name} ${event}: ${told}`);
      if (mask !== WorldEvent.loginOk) continue;
      // The line was lost meanwhile.
      const again = comesOf(logic, () => logic.execute(mask, []));
      if (again && again !== told) lines.push(`${name} ${event} again: ${again}`);
    }
    for (const [news, handler] of listenersOf(logic)) {
      const known = new Set<string>(['']);
      for (const given of brought()) {
        const told = comesOf(logic, () => void handler.apply(logic, [...given]));
        // Without digits "x = 3" and "x = 45" are alike, so answers that differ in numbers alone
        // give one line at most. The empty text is known from the start.
        const like = told.replace(/\d+/g, '');
        // A text is told to whoever reads one.
        if (!known.has(like) && !/3-5\||= [-|]( |$)/.test(told))
          lines.push(`${name} hears ${nameOf(news)}: ${told}`);
        known.add(like);
      }
    }
  }
  return lines;
}

// ---- who waits

const NOON = Date.UTC(2024, 4, 10, 5);
const CREATED = 2_405_101_150;
const FIELD = 1104;

/** A game of its own for a logic, at noon, in which a player has just logged in whose role is new. */
function logInto(tables: object, name: string): LogicBase {
  // Done before begin, so that tasks of the game before are gone while any that begin starts are
  // kept.
  Object.assign(Common.timMgr, { tasks: [], frameTasks: [], lastId: TIMERS });
  begin(tables);
  // Date and the server's time are two clocks, and both have to stand at noon.
  vi.setSystemTime(NOON);
  Common.timMgr.serverTime = NOON;
  Game.player['createDate'] = CREATED;
  const logic = logicOf(name);
  comeTo(FIELD);
  // Each login step has a quietly of its own: if the first one throws, the second still runs.
  quietly(() => logic.execute(WorldEvent.initLogin, []));
  quietly(() => logic.execute(WorldEvent.loginOk, []));
  // Lets short waits of the login itself run out before any news is told.
  pass(A_WHILE_MS, A_WHILE_MS);
  return logic;
}

function quietly(run: () => void): void {
  try {
    run();
  } catch {
    // It needs more than there is here.
  }
}

const comeTo = (map: number): void => void Object.assign(Logics.mapLogic, { _mapId: map, _pMapId: map });

interface News { readonly name: string; tell(logic: LogicBase): void }

/** Maps that differ in how one fights there. */
function mapsToSee(): number[] {
  const kinds = new Map<string, number>();
  for (const { id, hooktype, autofighttime } of mapTable.rows()) {
    // Only the sign of autofighttime counts: 30 and 600 both give 1, a missing one gives 0. The
    // first map of each kind stands for the rest.
    const kind = `${hooktype} ${Math.sign(Number(autofighttime ?? 0))} `;
    if (!kinds.has(kind)) kinds.set(kind, id!);
  }
  return [...kinds.values()];
}

/**
 * Each piece of news takes the logic as an argument and looks up its handlers when it is told,
 * since waitsTold plays the same list to logics of later games.
 */
function newsFor(logic: LogicBase): News[] {
  const found: News[] = [];
  for (const [event, mask] of Object.entries(WorldEvent)) {
    if (!(logic.interesting & mask) || mask === WorldEvent.initLogin) continue;
    if (mask !== WorldEvent.onMapChanged) found.push({ name: event, tell: (to) => to.execute(mask, (raisedWith[mask] ?? []) as never) });
    else for (const map of mapsToSee()) found.push({
      name: `comes to ${map}`,
      tell(to) {
        comeTo(map);
        to.execute(WorldEvent.onMapChanged, [map, map]);
      },
    });
  }
  for (const news of new Set([...listenersOf(logic)].map(([one]) => one)))
    for (const given of brought()) found.push({
      name: `hears ${nameOf(news)}`,
      // The listeners are copied first, as a handler may add or remove some during the walk. If
      // one handler throws, the next still runs.
      tell(to) { for (const [one, handler] of [...listenersOf(to)]) if (one === news) quietly(() => void handler.apply(to, [...given])); },
    });
  return found;
}

/** After which news a logic waits for a time, and what becomes of that. */
export function waitsTold(tables: object): string[] {
  begin(tables);
  return ownersOf().flatMap((name) => {
    const known = new Set<string>();
    let logic = logInto(tables, name);
    return newsFor(logic).flatMap((news) => {
      // Watching starts before the news is told, so that a wait set at once is caught.
      const waits = watchWaits();
      quietly(() => news.tell(logic));
      passSecond();
      const told = waits().join(' · ');
      // With " anew" dropped, a wait that merely starts over is not told a second time for the
      // same news.
      const like = `${news.name} ${told.replaceAll(' anew', '')}`;
      if (!told || known.has(like)) return [];
      known.add(like);
      logic = logInto(tables, name);
      // Needs the new game, because the telling above has already changed the old one. It is
      // spread to its end before the next logInto, as its steps play on this logic.
      const followed = [...followWaits(courseOf(logic, news))];
      logic = logInto(tables, name);
      return [`${name} ${news.name}: ${told}`, ...followed.flatMap(([how, facts]) => (facts.length ? `  ${how}: ${facts.join(' · ')}` : []))];
    });
  });
}

const courseOf = (logic: LogicBase, news: News): Waiting => ({
  after(run) {
    const [waits, from] = [watchWaits(), performance.now()];
    const atNoon = (): void => {
      holdTime(from);
      // Set back for each step, so that a time read from it does not depend on how long the steps
      // before took.
      Common.timMgr.serverTime = NOON;
      run();
    };
    const what = comesOf(logic, atNoon, passSecond);
    return [what, ...waits()].filter(Boolean);
  },
  tell: () => news.tell(logic),
  leaveMap() {
    logic.execute(WorldEvent.preChangeMap, [FIELD, FIELD, 20, 30, CITY, FIELD]);
    comeTo(FIELD);
    logic.execute(WorldEvent.onMapChanged, [FIELD, FIELD]);
  },
  // The order matters: the line closes first, then the two login steps follow as logInto plays
  // them.
  loseLine() { for (const mask of [WorldEvent.onServerClose, WorldEvent.initLogin, WorldEvent.loginOk]) logic.execute(mask, []); },
});

/**
 * Starting from 100000, even the fall of 50 stays far above zero, at 99950.
 */
const [BEFORE, CHANGES] = [100_000, [5, 10, 20, 500, 2000, 30_000, -50]];

/** What comes of each of the role's own numbers that the server changes: by how much it rises or falls, what he reads then, and who is told. */
export function numbersTold(tables: object): string[] {
  begin(tables);
  const { player } = Game;
  Logics.commonLogic.isShowFlyYuanBao = true;
  return Object.entries(PlayerAttrib).flatMap(([name, key]) => {
    if (typeof key !== 'number') return [];
    const known = new Set(['']);
    const tell = (value: number): string => comesOf(Logics.playerLogic, () => {
      // The number is in place before the news of it goes out, so a listener that reads it from
      // the player finds the new one.
      player.updateFromArray([{ key, value }]);
      Common.evtMgr.dispatch(ModuleEvent.player_attribute_change_from_server, player.id, [{ key, value }]);
    });
    tell(BEFORE);
    return CHANGES.flatMap((change) => {
      const told = tell(BEFORE + change);
      // Back to 100000, so that the change of 500 is measured from there and not from the 100020
      // before it.
      tell(BEFORE);
      // If the texts for +5 and +500 differ in numbers alone, only +5 gives a line, as it comes
      // first.
      const like = told.replace(/\d[\d.]*/g, '');
      if (known.has(like)) return [];
      known.add(like);
      return [`${name} ${change > 0 ? '+' : ''}${change}: ${told}`];
    });
  });
}
