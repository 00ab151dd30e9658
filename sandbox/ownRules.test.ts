/*
 * Writes down what the game's rules answer without a server, and holds it against `ownRules.txt`.
 * The text comes from two games, one after the other: the first has a player halfway up, whose
 * rules are read before and after he is told of everything; the second begins anew from the same
 * tables and gives gear, joins, things, news, waits and numbers. All steps work on the shared
 * `Game`, `Logics` and `Common`, so each changes what later ones find, and their order is part of
 * the result.
 */
import { afterAll, beforeAll, expect, test, vi } from 'vitest';
import { Common } from '#game/Common';
import { BaseAttribute } from '#game/data/BaseAttribute';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { PropertyEnum } from '#game/data/PropertyEnum';
import { published } from '#game/data/published';
import { skills } from '#game/data/skills';
import { testGame, wear } from '#game/data/testGame';
import { Game } from '#game/Game';
import { equipLines } from '#game/items/equipLines';
import { Item } from '#game/items/Item';
import { itemTypes } from '#game/items/itemTables';
import { between } from '#game/items/places';
import { LogicBase } from '#game/LogicBase';
import { Logics } from '#game/Logics';
import { WorldEvent } from '#game/WorldEvent';
import { gearTold } from './testRaising';
import { allScripts } from './testKnown';
import { newsTold, numbersTold, waitsTold } from './testNews';
import { thingsTold } from './testThings';
import { anyRecord, items } from './testRules';
import { logicRules, ownRules } from './testShared';
import { loadTables } from './testTables';

// Both clocks stand still, so that times in the text are the same in each run. Other timers stay
// real, and loading goes on as usual.
beforeAll(() => void vi.useFakeTimers({ toFake: ['Date', 'performance'], now: Date.UTC(2024, 4, 10, 4) }));
afterAll(() => void vi.useRealTimers());

const HEAD = `What the game's own rules say, of which the server takes nothing: what things cost and give, what speaks against them, which of several is meant. Written by
"npx vitest run sandbox/ownRules -u": a line that changes here changes what players read, pay or get. How to read it: docs/rules.txt.
"twos" is a record whose numbers are all 2, "from 10" one whose numbers all differ, from 10 on; "made up" one whose numbers follow each other.
`;

const GEAR = `Gear and looks, piece by piece: from when on a place opens, which piece is better than which, what the next step takes, asks for and brings, for him who has
nothing else ("bare", "at first") and for him who has all else. "[10 500] 2500" are attributes by their types, and their combat power.
`;

const JOINS = `What makes the role stronger, and what does in the mountain-sea alone, by functions; of one that has several parts, their numbers.
`;

/** Whatever joins the attributes of the role, or those that it has in the mountain-sea. */
function joinsTold(): string[] {
  // Parts are gathered under one line for each function and kind of joining; a joining without a
  // part counts as part 0. Parts 10, 2 and 0 of one function end as "0 2 10", since they are
  // sorted as numbers, and the lines are sorted as text, so the order of registration does not
  // show.
  const parts = new Map<string, Set<number>>();
  const names = new Map(Object.entries(GameFunNumber).map(([name, fun]) => [fun as number, name]));
  for (const { joining } of BaseAttribute.joined) {
    const { joins, id, part = 0 } = joining!;
    const line = `${names.get(id) ?? id} ${joins}`;
    parts.set(line, (parts.get(line) ?? new Set()).add(part));
  }
  return [...parts].map(([line, own]) => `${line} ${[...own].sort((a, b) => a - b).join(' ')}`).sort();
}

const THINGS = `Things, one of each kind: what the game does by itself when one comes to a newcomer, offers, and asks the server for when it is used or put away; and what is
different ("later") with who is far, wears the best of all and has all cards; "not with these off" names the switches without which it does not happen by itself.
`;

const NEWS = `What the game's logics do by themselves at the login, at midnight, on another map, and when others tell them something: what they ask the server for, open, keep and tell.
`;

const WAITS = `For which times they wait after such news, each in a game of its own, with a new role on an ordinary field: what becomes of that when they hear the same again, on
another map and when the line is lost, and what comes in the end. "anew" is a time that begins again, "beside another" one of which two run.
`;

const NUMBERS = `What comes of the player's own numbers when the server changes them by so much: what he reads, who is told.
`;

/** Another publisher's skills may add attributes: each another amount, so that it shows which of them count. */
function giveSkillsMore(): void {
  // The amount is taken from the digits before the last three: 12345678 gives 345. Ids that differ
  // in their last three digits alone share it.
  for (const row of skills.rows()) Object.assign(row, { attribtype9: PropertyEnum.PROPERTY_ATK, attribvalue9: Math.floor(row.id / 1000) % 1000 });
}

/** The logics have read what they need, as after every login. */
function logIn(): void {
  for (const logic of Object.values(Logics as object) as unknown[])
    if (logic instanceof LogicBase)
      try {
        // Each logic has a try of its own, so that one that fails does not keep the others from
        // their login.
        logic.execute(WorldEvent.loginOk, []);
      } catch {
        // It needs more than there is here.
      }
}

/** Of everything that lies in stacks he has a little, not of all the same. */
function holdSome(): void {
  const { itemPack } = Logics.itemLogic;
  // Amounts go 1, 2, 3, 1 … by the row's place in the table, and gear is counted though it is left
  // out: row 4 gives two pieces with the id 10000004. A row put in between changes the amounts
  // behind it.
  for (const [i, { id = 0, equipposition }] of itemTypes.rows().entries())
    if (!equipposition) itemPack.put(Object.assign(Item.fromTypeId(id, 1 + (i % 3)), { id: 1e7 + i }));
}

/** Each kind of thing that others tell of him is there a few times, and no two numbers are alike. */
function tellOfHim(): void {
  const { commonLogic, itemLogic, vipCardLogic } = Logics;
  const told = anyRecord(1) as Record<string, number>;
  for (const [name, { start }] of Object.entries(published)) {
    const value: unknown = start();
    // The kind of the start value decides: a number is taken from the made-up record by its name,
    // an empty object gets six records by id, and lists, texts and filled objects stay as they
    // are.
    const own =
      typeof value === 'number'
        ? told[name]
        : value && !Array.isArray(value) && typeof value === 'object' && !Object.keys(value).length
          ? Object.fromEntries([1, 2, 3, 5, 10, 101].map((id) => [id, anyRecord(id)]))
          : undefined;
    if (own) Object.assign(commonLogic, { [name]: own });
  }
  // After the loop, so that these two hold whatever it has written.
  Object.assign(commonLogic, { realmlevel: 3, reincarnationLevel: 20 });
  for (const [, item] of items()) itemLogic.itemPack.put(item as Item);
  const lasting = 980_001_075;
  itemLogic.itemPack.put(Object.assign(Item.fromTypeId(lasting, 1), { id: lasting }));
  for (const position of Object.values(equipLines).flatMap(between)) {
    // The second type of each position, so that there is one before it in the table to compare
    // with. Positions that 4 divides stay bare: 8 is empty, 9 is worn.
    const type = itemTypes.rows().filter(({ equipposition }) => equipposition === position)[1];
    if (type && position % 4) wear(type.id!);
  }
  // One card can be renewed, one cannot yet, and one he has never had.
  [20240517110030, 20240518110030, 0].forEach((end, i) => vipCardLogic.onVipCardInfo(i + 1, end));
}

test('the rules that the client alone has say what stands in their list', async () => {
  const tables = await loadTables();
  const player = testGame({ ...tables.all('res'), ...tables.all('modules') } as (typeof Game)['jsons']);
  Common.timMgr.serverTimeZone = 7 * 60;
  // In the midst of the game: some of what is asked for he has reached, some not yet.
  Object.assign(player, { level: 100, baseemoney: 100 });
  Object.assign(Logics.commonLogic, { realmlevel: 3, reincarnationLevel: 20 });
  holdSome();
  const rules = await ownRules();
  // Not before `ownRules`, which reads a player with little more than levels and stacks;
  // `logicRules` then finds him told of everything and logged in.
  tellOfHim();
  logIn();
  const logics = logicRules();
  // Another game begins: nothing of this one goes on.
  for (const { caller } of Common.timMgr['tasks']) Common.timMgr.clearAll(caller);
  testGame(Game.jsons as never);
  // Only now, since the rules and logics above are finished texts and keep the skills as the
  // tables have them.
  giveSkillsMore();
  const scripts = await allScripts();
  const joins = joinsTold().join('\n');
  // The calls inside run from left to right: who moves a section also changes when it is made.
  await expect(
    `${HEAD}${rules}\n${logics}\n\n${GEAR}\n${gearTold(scripts)}\n\n${JOINS}\n${joins}\n\n${THINGS}\n${thingsTold().join('\n')}\n\n${NEWS}\n${newsTold(Game.jsons).join('\n')}\n\n${WAITS}\n${waitsTold(Game.jsons).join('\n')}\n\n${NUMBERS}\n${numbersTold(Game.jsons).join('\n')}\n`,
  ).toMatchFileSnapshot('ownRules.txt');
}, 240_000);
