/*
 * Boots a sandbox host and swaps the bag of one player for a ledger: what a handler hands over or
 * gives out lands in the shared maps takes and gives, while nothing runs short. run clears the two
 * maps for a single deed, learn turns the result into an Exchange in found, and askAll feeds learn
 * with guessed request values. Recipes, meltings, recycling and gift choices come straight from
 * the tables. At the end turning drops what cannot lie on a circle, and circle searches the rest
 * for a price below one. The hooks of beforeAll must stand before a deed runs.
 */
import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { afterAll, beforeAll, expect, test, vi } from 'vitest';
import { activityOf } from '#game/activity/activityTables';
import { type Recipe, priceOf, recipes } from '#game/items/recipes';
import { rewardsOf } from '#game/items/rewards';
import { Commands } from '#game/net/Commands';
import { MallAct } from '#game/net/FeatureRecords';
import { XByteArray } from '#game/net/XByteArray';
import { type MeltingRow, meltings, yieldOf } from '#modules/resolveequip/melting';
import { gain } from '#sandbox/features/activities';
import type { Host } from '#sandbox/Host';
import { activities, type ActivityRow, servedBy } from '#sandbox/server/activities';
import type { Entry } from '#sandbox/server/Bag';
import { enter as joinGuild, guilds } from '#sandbox/server/guilds';
import type { Player } from '#sandbox/server/Player';
import { startHost } from '#sandbox/startHost';
import type { ItemRow } from '#sandbox/tables/itemtype';

/*
 * Nothing can be exchanged until it is more than before. A rich player of a high level asks for all that requests, events, things
 * and recipes exchange; then the cheapest way from each thing to itself is looked for.
 */

interface Exchange { name: string; takes: Entry[]; gives: Entry[] }

const data = mkdtempSync(join(tmpdir(), 'circles-'));
const KNB = 5;
/** Of all KNB that are spent so much may come back. */
const REBATE = 0.1;
const RICH = 1e6;
/** No row is called so: the table that is asked for it tells what a number of a request means. */
const NOBODY = 987_654_321;
/** Of each table so many rows are tried. */
const MOST_ROWS = 60;
const MOST_ACTS = 30;
const MOST_STEPS = 2000;
const MOST_ROUNDS = 40;
/** What is a matter of luck is tried so often. */
const TRIES = 40;

let host: Host;
let player: Player;
/**
 * run puts new maps here for each deed. The bag's functions and the spent hook look the variables
 * up when they are called, so they write into the present pair.
 */
let takes = new Map<number, number>();
let gives = new Map<number, number>();
let steps = 0;
let isLuck = false;
const asked = new Set<string>();
const found: Exchange[] = [];

/** A request with these values, however wide its fields are. */
class Said extends XByteArray {
  private place = 0;
  constructor(private readonly values: readonly number[]) { super(); }
  private next(): number { return this.values[this.place++] ?? 0; }
  override get bytesAvailable(): number { return RICH; }
  override readByte(): number { return this.next(); }
  override readUint8(): number { return this.next(); }
  override readInt16(): number { return this.next(); }
  override readUint16(): number { return this.next(); }
  override readInt32(): number { return this.next(); }
  override readUint32(): number { return this.next(); }
  override readInt64(): number { return this.next(); }
  override readUTFBytes(): string { return ''; }
}

/**
 * A bag whose count does not fall would keep a loop such as "while there are some, hand one" going
 * for good. Counting the calls breaks it off: call 2001 throws, run catches it, and what was noted
 * before stays noted.
 */
function step(): void {
  if ((steps += 1) > MOST_STEPS) throw new Error('it would never end');
}

function note(sums: Map<number, number>, type: number, amount: number): boolean {
  step();
  sums.set(type, (sums.get(type) ?? 0) + amount);
  return true;
}

beforeAll(async () => {
  // Many requests mean nothing.
  vi.spyOn(console, 'error').mockReturnValue();
  // Kept before the spy is set: calling Math.random inside the mock would call the mock again.
  const { random } = Math;
  vi.spyOn(Math, 'random').mockImplementation(() => {
    isLuck = true;
    return random();
  });
  host = await startHost({ data, features: [{ spent: (_player, type, amount) => { if (type === KNB) note(gives, KNB, REBATE * amount); } }] });
  const { world } = host;
  world.stop();
  const rows = world.rows.bind(world);
  const watched = new Map<string, object>();
  world.rows = ((table: string) => {
    // Property keys reach a proxy as strings, hence String(NOBODY). Object.keys does not pass
    // through this trap, so listing a table leaves asked as it is.
    const known = watched.get(table) ?? new Proxy(rows(table), { get(all, id) {
      if (id === String(NOBODY)) asked.add(table);
      return Reflect.get(all, id) as unknown;
    } });
    watched.set(table, known);
    return known;
  }) as typeof world.rows;
  player = world.personOf(host.state.players.create('an', 'An', 1));
  world.join(player);
  world.greet(player, true);
  player.rise(1000, 0);
  for (const cheat of ['story 0', 'realmlevel 12', 'rebirth 30', 'vip 4', ...[1, 2, 3].map((kind) => `card ${kind} 30`)]) world.cheat(player, cheat);
  joinGuild(world, guilds(world).all[0], player.id);
  // Own properties hide the bag's methods for this player. Nothing is stored: there is room for
  // whatever comes, and the count stays at RICH however much is handed over.
  Object.assign(player.bag, {
    count() {
      step();
      return RICH;
    },
    fits: () => true, full: () => undefined,
    hand: (type: number, amount = 1) => note(takes, type, amount), give: (type: number, amount = 1) => note(gives, type, amount),
  });
});
afterAll(async () => {
  vi.restoreAllMocks();
  await host.stop();
  rmSync(data, { recursive: true });
});

/**
 * A deed that throws halfway still returns what it had moved until then. Sums of zero, below zero,
 * infinite or NaN fall out, since no price can be reckoned from them.
 */
function run(deed: () => void): Omit<Exchange, 'name'> {
  takes = new Map();
  gives = new Map();
  steps = 0;
  try {
    deed();
  } catch {
    // It wanted something else.
  }
  const real = (sums: Map<number, number>): Entry[] => [...sums].filter(([, amount]) => amount > 0 && amount < Infinity);
  return { takes: real(takes), gives: real(gives) };
}

/** Does something, and remembers what it takes and gives on the average. */
function learn(name: string, deed: () => void): void {
  isLuck = false;
  const first = run(deed);
  if (!first.takes.length || !first.gives.length) return;
  // The first run showed whether luck plays a part; with it, 40 fresh runs are averaged and the
  // first is left out. A prize of 10 that comes in 4 of them counts 4 × 10 / 40 = 1.
  const all = isLuck ? Array.from({ length: TRIES }, () => run(deed)) : [first];
  const average = (side: 'takes' | 'gives'): Entry[] => {
    const sums = new Map<number, number>();
    for (const one of all) for (const [type, amount] of one[side]) sums.set(type, (sums.get(type) ?? 0) + amount / all.length);
    return [...sums];
  };
  found.push({ name, takes: average('takes'), gives: average('gives') });
}

/** Whatever can be asked for under a number: of values that name rows all rows are tried, or some of each table. */
function askAll(name: string, ask: (values: readonly number[]) => void): void {
  const places = [0, 1, 2, 3];
  // NOBODY stands at one place at a time, with 1s and then 2s elsewhere, and the proxies tell
  // which tables were asked for it. The ids of those tables become the values to try at that
  // place.
  const rows = places.map((at) => {
    asked.clear();
    for (const others of [1, 2]) run(() => ask(places.map((i) => (i === at ? NOBODY : others))));
    return [...asked].flatMap((table) => {
      const ids = Object.keys(host.world.rows(table)).map(Number);
      // Takes evenly spread rows: 150 ids give ceil(150 / 60) = 3, so every third is kept, 50 in
      // all.
      return ids.filter((_, i) => i % Math.ceil(ids.length / MOST_ROWS) === 0);
    });
  });
  const named = places.filter((at) => rows[at].length);
  for (const at of named.length ? named : [0, 1]) {
    // The places before the tried one share a kind from 1 to 5, those behind it are 1: with 7
    // tried at place 2 and kind 3 the values are 3,3,7,1. At place 0 nothing stands before, so one
    // kind is enough.
    for (const kind of at ? [1, 2, 3, 4, 5] : [1]) {
      for (const value of named.length ? rows[at] : [1, 2, 3, 4, 5, 6, 7, 8]) {
        const values = places.map((i) => (i === at ? value : i < at ? kind : 1));
        learn(`${name}: ${values}`, () => ask(values));
      }
    }
  }
}

/** The way on which more of a thing comes back than it began with. */
function circle(all: readonly Exchange[], base: number): string | undefined {
  // How much of the base one piece of a type costs at best so far. If 10 of the base bring 2 of X,
  // X costs 5; if one X then brings 6 of the base, one of them costs 5 / 6 = 0.83, below 1, and a
  // circle is found.
  const costs = new Map([[base, 1]]);
  const ways = new Map<number, Exchange>();
  const tell = (one: Exchange, depth = 4): string =>
    `${one.name} ${JSON.stringify([one.takes, one.gives])}${
      depth
        ? one.takes
            .map(([type]) => ways.get(type))
            .map((way) => (way ? ` <- ${tell(way, depth - 1)}` : ''))
            .join('')
        : ''
    }`;
  // A circle among others would make them cheaper for ever.
  for (let isBetter = true, round = 0; isBetter && round < MOST_ROUNDS; round++) {
    isBetter = false;
    for (const one of all) {
      const cost = one.takes.reduce((sum, [type, amount]) => sum + amount * (costs.get(type) ?? Infinity), 0);
      for (const [type, amount] of one.gives) {
        // The factor 0.999 keeps rounding errors of the averages from passing for a gain. Each
        // thing given bears the whole cost, as if the others that come with it were worth nothing.
        if (cost === Infinity || cost / amount >= 0.999 * (costs.get(type) ?? Infinity)) continue;
        if (type === base) return `${base}: ${tell(one)}`;
        costs.set(type, cost / amount);
        ways.set(type, one);
        isBetter = true;
      }
    }
  }
  return undefined;
}

/** What can be both given and got. */
function turning(all: readonly Exchange[]): readonly Exchange[] {
  const [given, taken] = (['gives', 'takes'] as const).map((side) => new Set(all.flatMap((one) => one[side].map(([type]) => type))));
  // Dropping an exchange may leave another without a source or a taker, hence the recursion until
  // a pass drops none.
  const left = all.filter((one) => one.takes.every(([type]) => given.has(type)) && one.gives.some(([type]) => taken.has(type)));
  return left.length < all.length ? turning(left) : left;
}

test('nothing goes round in a circle and grows', () => {
  const { world } = host;
  const rowsOf = <Row extends object>(table: string): Row[] => Object.values(world.rows<Row>(table));
  for (const { actions = {}, commands = {}, uses = {} } of world.features) {
    for (const [action, answer] of Object.entries(actions)) askAll(`action ${action}`, (values) => answer(player, [...values, 0, 0, 0, 0], Number(action)));
    for (const [command, answer] of Object.entries(commands))
      for (let act = 0; Number(command) !== Commands.MSG_MALL && act < MOST_ACTS; act++)
        askAll(`command ${command}, act ${act}`, (values) => answer(player, new Said([act, ...values]), world));
    for (const [type, use] of Object.entries(uses)) learn(`use of ${type}`, () => {
      player.bag.hand(Number(type));
      use(player, 1);
    });
  }
  // The greatest shop has more rows than are tried of others.
  const mall = world.features.flatMap(({ commands }) => commands?.[Commands.MSG_MALL] ?? [])[0];
  for (const id of Object.keys(world.rows('shoppingmall'))) learn(`mall ${id}`, () => mall(player, new Said([MallAct.buy, Number(id), 1]), world));
  // Whatever else they ask for.
  for (const { activities: served = {} } of world.features) for (const content of Object.values(served)) delete content.refuses;
  for (const row of rowsOf<ActivityRow>('sevendaylateron')) {
    // What is lent comes back with a gift, once for each event.
    if (!servedBy(world, activities.main(world, activityOf(row.id))?.contenttype).isLent)
      for (const track of [0, 1, 2]) learn(`event ${row.id}, gift ${track}`, () => void gain(player, row, 1, track));
  }
  // Counted before the tables add theirs. As run swallows errors, a setup in which requests fail
  // would find no circle and look fine; more than 500 learned exchanges rule that out.
  const requests = found.length;
  for (const row of rowsOf<Recipe>(recipes.name)) {
    // Where the first cost may be paid with one of several items, each of them makes an exchange
    // of its own, with the other costs unchanged.
    const [first, ...others] = priceOf(row);
    if (row.itemtype && first)
      for (const item of first.anyOf ?? [first.item])
        found.push({ name: `recipe ${row.id}`, takes: [[item, first.num], ...others.map((cost): Entry => [cost.item, cost.num])], gives: [[row.itemtype, 1]] });
  }
  for (const { id, resolveid = 0 } of rowsOf<ItemRow>('itemtype')) for (const isOpen of [true, false]) {
    const molten = yieldOf(world.rows<MeltingRow>(meltings.name)[resolveid], () => isOpen).map(({ item, num }): Entry => [item, num]);
    if (molten.length) found.push({ name: `melting of ${id}`, takes: [[id, 1]], gives: molten });
  }
  for (const { item, values } of rowsOf<{ item: number; values: number }>('ybrecycling'))
    found.push({ name: `recycling of ${item}`, takes: [[item, 1]], gives: [[KNB, Number(values)]] });
  for (const { id, rewards } of rowsOf<{ id: number; rewards: string }>('optionalgifttable'))
    for (const { item, num } of rewardsOf(rewards)) found.push({ name: `choice from ${id}`, takes: [[id, 1]], gives: [[item, num]] });

  const all = turning(found);
  const circles = [...new Set(all.flatMap((one) => one.takes.map(([type]) => type)))].flatMap((type) => circle(all, type) ?? []);
  expect([circles, requests > 500]).toEqual([[], true]);
}, 300_000);
