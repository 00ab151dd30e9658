import { claim, type Offer, priceNow } from '#game/activity/claim';
import { type ActivityRow, activityOf, activityRows, indexOf } from '#game/activity/activityTables';
import { CommonActivityMainData } from '#game/activity/CommonActivityMainData';
import { type CommonActivityRewardData, isWaiting } from '#game/activity/CommonActivityRewardData';
import { answerForm, type Line, type Part } from '#game/activity/contentTypes';
import { usual } from '#game/activity/words';
import { RenderData } from '#game/data/RenderData';
import { asked } from '#game/data/testGame';
import { costOfDraws, draw, drawsToGo, type Hunt } from '#game/draws/Hunt';
import { Item } from '#game/items/Item';
import { ItemPosition } from '#game/items/ItemPosition';
import { ItemResource } from '#game/items/ItemResource';
import { itemTypes } from '#game/items/itemTables';
import { offerOf } from '#game/items/quickUse';
import type { Reward } from '#game/items/rewards';
import { Logics } from '#game/Logics';
import type { HubPage } from '#game/module/hub';
import type { ModuleBase } from '#game/module/ModuleBase';
import { loseAnswers } from '#game/net/once';
import { type Cost, shortOf } from '#game/shop/costs';
import type { Goods } from '#game/shop/UnrushInfo';
import { bubbleOf } from '#game/ui/cell/bubbleRules';
import type { Shop } from '#game/ui/shop/GoodsView';
import { DAY_MS } from '#game/utils/TimeUtils';
import { pages } from '../tools/faults/families';
import {
  type Amount,
  asksForStores,
  BEGIN,
  type Factor,
  factorOf,
  type Factors,
  inWords,
  isAmount,
  isCountdown,
  playersFor,
  readsOf,
  ROOM,
  short,
  type State,
  track,
  trackAll,
  turnsOf,
  withFullStores,
  withoutItems,
} from './testFactors';
import { say } from './testShared';

/*
 * What each offer of the game says to who has all and to who has nothing, at which amounts that turns, and what a press on it asks of the server.
 */

type Sides = Readonly<Record<string, string>>;
/** Offers that are looked at together. */
interface Unit {
  /** The row that it is, by its number. */
  row?: number;
  ask(): [id: string, sides: Sides][];
  /** What becomes of a press, and what is told of amounts. */
  press(): [id: string, what: string][];
  /** Where a press leads who lacks something. */
  lead?(): [id: string, what: string][];
}

/** Who sells or gives something, and the numbers that he keeps. */
export interface Seller {
  /** That of an activity. */
  id?: number;
  name: string;
  units: readonly Unit[];
  own: Factors;
}

// ---- An offer

const plain = (words: string): string => words.replace(/<[^>]*>/g, '');
/** Where words are green or red, that tells whether it is enough. */
const toned = (words: string): string =>
  plain(
    words.replace(
      /<font[^>]*color\s*=\W*#(\w\w)(\w\w)\w\w[^>]*>(.*?)<\/font>/g,
      (_, red: string, green: string, told: string) => `${told}${red > green ? ' (red)' : ' (green)'}`,
    ),
  );
const things = (all: readonly (Cost | Reward)[]): string => all.map(({ item, num }) => `${item}*${num}`).join(' ');

/** That he can have it, or why not. */
function standing(offer: Partial<Part>): string {
  const { isLocked, isGone, left, refusal, gate, money } = offer;
  if (isGone) return 'gone';
  if (isLocked) return 'locked';
  if (left !== undefined && left <= 0) return 'none left';
  if (refusal !== undefined) return typeof refusal === 'string' ? `“${plain(refusal)}”` : `lacks ${things([refusal])}`;
  const price = priceNow(offer);
  if (!price) return `asks for ${gate!.name}`;
  const missing = shortOf(price);
  if (missing) return `lacks ${things([missing])}`;
  return money ? 'for money' : 'open';
}
const canBeHad = (offer: Partial<Offer>): boolean => offer.send !== undefined && /^(open|for money)$/.test(standing(offer));

/** All that an offer tells, by its sides: each turns by itself. `calls`: what can be had there lights a dot. */
function sidesOf(offer: Partial<Part>, calls = true): Sides {
  const { price = [], origPrice, money, gate, instead, left, cells = 0, loose, batch, label = '', items = [], isChosen } = offer;
  const costs = [
    things(priceNow(offer) ?? []),
    gate && !gate.isMet && price.length ? `(${things(price)} by ${gate.name})` : '',
    origPrice ? `before ${origPrice}` : '',
    money ? `${money.amount} K Xu for ${money.gift}${money.isDirect ? ' direct' : ''}` : '',
    instead ? `or ${things(instead.price)}` : '',
  ];
  return {
    '': `${standing(offer)}${calls && isWaiting(offer as Part) ? ' •' : ''}`,
    costs: costs.filter(Boolean).join(' '),
    left: left === undefined ? '' : String(Math.max(0, left)),
    most: batch ? `${batch.most} of ${batch.item}*${batch.num}` : '',
    cells: loose ? `${cells}, each more ${loose}` : String(cells || ''),
    says: label,
    brings: typeof items === 'string' ? items : things(items),
    chosen: isChosen ? 'yes' : '',
  };
}

const MOST_QUESTIONS = 3;
/** "(60 120)": what a question names, and its own number. One without any is told in words. */
function numbersIn(question: object): string {
  const told = Object.entries(question)
    .filter(([name]) => name !== 'buttons')
    .map(([, one]) => (isAmount(one) || typeof one === 'string' ? plain(String(one)) : ''));
  const numbers = told.join(' ').match(/\d[\d.]*/g) ?? [];
  return numbers.length ? `(${numbers.join(' ')})` : '';
}

const wordsIn = (question: object): string => ` “${Object.values(question).filter((one) => typeof one === 'string').map(plain).join(' · ')}”`;

/** What a press asks for once all questions are agreed to; these stand before it by their windows. `meanwhile` happens before he agrees. */
function asks(press: () => void, tellsRoom = false, meanwhile?: () => void): string {
  const told: string[] = [];
  const follow = (run: () => void, depth: number): void => {
    asked.length = 0;
    run();
    for (const call of asked.splice(0)) {
      if (call[0] === ROOM && !tellsRoom) continue;
      const data = call.find((one): one is Record<string, unknown> => typeof one === 'object' && one !== null) ?? {};
      const answers = Object.entries(data).filter(([name, value]) => /handler$/i.test(name) && typeof value === 'function');
      if (!answers.length || !depth) told.push(call.flat().filter((one) => isAmount(one) || typeof one === 'string').join(' '));
      for (const [i, [name, answer]] of depth ? answers.entries() : []) {
        const window = answers.length > 1 ? `${i ? '' : wordsIn(data)} ${name.replace(/Handler$/, '')}` : numbersIn(data) || wordsIn(data);
        told.push(`${i ? '' : String(call[2]).replace(/Dialog$/, '')}${window}:`.trim());
        meanwhile?.();
        follow(() => (answer as (result: number) => void)(1), depth - 1);
      }
    }
  };
  follow(press, MOST_QUESTIONS);
  return `asks ${told.join(' ') || 'nothing'}`;
}

// ---- Who has offers

/** Of many the first three and the last. */
const some = <T>(all: readonly T[]): [one: T, place: number][] =>
  all.map((one, i): [T, number] => [one, i]).filter(([, i]) => all.length < 13 || i < 3 || i === all.length - 1);

type Told = [id: string, offer: Partial<Part>, calls?: boolean];
const lettered = (id: number, parts: readonly Part[], calls: boolean): Told[] =>
  parts.map((part, i) => [`${id}${parts.length > 1 ? 'abcdefgh'[i] : ''}`, part, calls]);

/** An order bears the name of what is sold. */
const named = ({ money }: Partial<Part>, told: string): string => (money?.label ? told.replace(` ${money.label} `, ' NAME ') : told);

const unit = (offers: () => Told[], press = (offer: Partial<Part>, _place: number): void => claim(offer)): Unit => ({
  ask: () => offers().map(([id, offer, calls]) => [id, sidesOf(offer, calls)]),
  press: () => offers().flatMap(([id, offer], i): [string, string][] => {
    if (!canBeHad(offer)) return [];
    const ask = (): string => named(offer, asks(() => press(offer, i)));
    let told = '';
    const goesByStores = asksForStores(() => { told = ask(); });
    loseAnswers();
    return [[id, told], ...(goesByStores ? [[id, `with a full store ${withFullStores(ask)}`] as [string, string]] : [])];
  }),
  lead: () => offers().flatMap(([id, offer], i) => (offer.leads || offer.gate?.isMet === false ? [[id, asks(() => press(offer, i))]] : [])),
});

function unitsOf(record: CommonActivityMainData): Unit[] {
  const { steps, spin, hunt, lines } = record.content;
  const units = [eventUnit(record)];
  if (steps) units.push(unit(() => steps(record).map((step, i) => [`step ${i + 1}`, step, !step.isQuiet])));
  if (spin) units.push(spinUnit(record, record.content as { spin: typeof spin }));
  if (hunt) units.push(drawUnit(() => hunt(record)));
  if (lines) units.push(linesUnit(() => lines(record)));
  else units.push(...some(record.rewards()).map(([row]) => rowUnit(row)));
  return units;
}

function linesUnit(lines: () => readonly Line[]): Unit {
  const one = unit(() => some(lines()).flatMap(([{ parts, calls }, i]) => lettered(i + 1, parts, calls !== false)));
  return { ...one, press: () => [...one.press(), ...some(lines()).flatMap(([line, i]) => barOf(i + 1, line))] };
}

function rowUnit(row: CommonActivityRewardData): Unit {
  const offers = (): Told[] => {
    const parts = row.checkCanView() ? row.parts() : [];
    return lettered(row.index, parts, row.checkCanGain());
  };
  const press = (_part: Partial<Part>, place: number): void => row.claim(1, row.parts().slice(0, place).filter(({ send }) => send).length);
  const one = unit(offers, press);
  const shows = (): [string, string][] => (row.checkCanView() ? barOf(row.index, row.line(), row.desc || row.name) : []);
  return { ...one, row: row.index, press: () => [...one.press(), ...shows(), ...dearerBy(row.index, row, 'offer', () => row.claim())] };
}

function spinUnit(record: CommonActivityMainData, content: { spin: NonNullable<CommonActivityMainData['content']['spin']> }): Unit {
  const one = unit(() => [['spin', content.spin(record)]]);
  return { ...one, press: () => [...one.press(), ...dearerBy('spin', content, 'spin', () => claim(content.spin(record)))] };
}

const dear = (): Offer => ({ price: [{ item: ItemResource.SPECIAL_EMONEY, num: Infinity }], send() {} });

/** Whether something is bought though it has become dearer while he was asked: by then `owner` offers it for more. */
function dearerBy<Name extends string>(
  id: string | number,
  owner: Record<Name, (...values: never[]) => Offer>,
  name: Name,
  press: () => void,
): [string, string][] {
  const before = Object.getOwnPropertyDescriptor(owner, name);
  let isAsked = false;
  const what = asks(press, false, () => {
    isAsked = true;
    Object.assign(owner, { [name]: dear });
  });
  if (before) Object.defineProperty(owner, name, before);
  else Reflect.deleteProperty(owner, name);
  loseAnswers();
  return isAsked && /\bto[A-Z]|hxkh/.test(what) ? [[String(id), `though it is dearer by then ${what}`]] : [];
}

/** How far he is, and what else stands there; words where they tell more than the table's. */
const barOf = (id: number, { words, value, target, note = '', tab }: Line, known = ''): [string, string][] => {
  const shown = [
    /color|\d/.test(words) && words !== known ? `“${toned(words)}”` : '',
    target === undefined ? '' : `${value}/${target}`,
    toned(note),
    tab === undefined ? '' : `tab ${tab}`,
  ]
    .filter(Boolean)
    .join(' ');
  return shown ? [[String(id), `shows ${shown}`]] : [];
};

const dayOf = (ms: number): string => (ms > 0 ? String(Math.round((10 * (ms - BEGIN)) / DAY_MS) / 10 + 1) : '-');

/** Runs something; lists and records that it has replaced are then again what they were. */
function keeping<T>(record: CommonActivityMainData, run: () => T): T {
  const before = Object.fromEntries(Object.entries(record).filter(([, value]) => typeof value === 'object'));
  const result = run();
  Object.assign(record, before);
  return result;
}

/** What a content is asked for elsewhere here, and what does something. */
const isAsked = /^(row|lines|steps|spin|hunt|shown|more|window|level|info|order|query|read|gained|hears|follows|told|state|money|data)$/;

/** The figures in all else that a content tells: what stands on its wheel, beside its packs, until when it counts. */
const figuresOf = (record: CommonActivityMainData): [string, string][] =>
  Object.entries(record.content).flatMap(([name, one]): [string, string][] => {
    if (typeof one !== 'function' || isAsked.test(name)) return [];
    const ask = (): unknown => (one as (...values: unknown[]) => unknown)(record, 0);
    if (name === 'time') {
      const [momentMs, words] = ask() as [number, string];
      return [['event', `counts to day ${dayOf(momentMs)} ${toned(words)}`]];
    }
    const told = name === 'all' ? keeping(record, () => asks(() => void ask())) : say(ask());
    return told ? [['event', `${name} ${told}`]] : [];
  });

/** Whether an event stands there, what waits in it beside its lines, and what its banner tells. */
function eventUnit(record: CommonActivityMainData): Unit {
  const { shown, more, window, level } = record.content;
  const tell = (): [string, string][] => {
    const bar = level?.(record);
    const words = [record.getInfoString(), bar ? `${bar.words} ${bar.value}/${bar.target}` : ''].filter(Boolean).join('; ');
    return [...(words ? [['banner', toned(words)] as [string, string]] : []), ...figuresOf(record)];
  };
  return {
    ask() {
      const { startTime = 0, endTime = 0 } = window?.(record) ?? {};
      return [['event', {
        '': shown?.(record) === false ? 'hidden' : '',
        waits: more ? String(more(record)) : '',
        stands: endTime === Infinity ? 'always' : endTime ? `day ${dayOf(startTime)} to ${dayOf(endTime)}` : '',
      }]];
    },
    press: tell,
    lead: () => figuresOf(record),
  };
}

/** No two are alike, and each has other bits. */
const FIELDS = ['3', '1205', '6', '11', '202', '5', '13', '17', '19', '23', '29', '31'];

/** What an answer of these fields changes, for each kind of answers. */
function answerUnit(record: CommonActivityMainData, own: Factors): Unit {
  const form = answerForm(record.contenttype, record);
  // The usual one is tested with the words of answers.
  const kinds = form === usual ? [] : Array.isArray(form) ? [''] : Object.keys(form);
  const told = (kind: string): string =>
    keeping(record, () => {
      const amounts = [...own.values()].map((factor) => [factor, factor.get()] as const);
      const members = { ...record } as Record<string, unknown>;
      for (const [factor, amount] of amounts) factor.set(typeof amount === 'number' ? 0 : false);
      record.onServerInfo([...(kind ? [kind] : []), ...FIELDS]);
      const changed = groupsOf(
        [...own.values()].filter((factor) => factor.get()),
        ({ name }) => name.slice(name.startsWith(`${record.id} `) ? `${record.id} `.length : 0).split(', ')[0],
      );
      const words = [...changed].map(([name, all]) => [
        name,
        ...all.map((one) => (one.name.includes(', ') ? `${one.name.slice(name.length + 2)}: ${one.get()}` : String(one.get()))),
      ]);
      for (const [name, value] of Object.entries(record))
        if (Array.isArray(value) && value.length && value !== members[name] && value.every((one) => typeof one !== 'object'))
          words.push([name, ...value.map(String)]);
      for (const [factor, amount] of amounts) factor.set(amount);
      return words.map((one) => one.join(' ')).join('; ');
    });
  return { ask: () => [], press: () => kinds.map((kind): [string, string] => [`answer ${kind}`.trim(), told(kind)]).filter(([, what]) => what) };
}

/** A lucky draw. */
function drawUnit(hunt: () => Hunt): Unit {
  const press = (how: string): [string, string][] => [1, 10].map((count) => [`draw ${count}${how}`, asks(() => draw(hunt(), count), true)]);
  return {
    ask() {
      const one = hunt();
      const { raising, pool = '', period, room } = one;
      return [['draw', {
        '': standing({ price: [costOfDraws(one, 1)], refusal: raising?.comesFirst ? 'raise first' : undefined }),
        costs: things([1, 10].map((count) => costOfDraws(one, count))),
        sure: period ? drawsToGo(one).join(' ') : '',
        pool: String(pool),
        raising: raising ? standing({ refusal: raising.refusal }) : '',
        room: room ? `${room(1)} ${room(10)}` : '',
      }]];
    },
    press: () => [...press(''), ...withoutItems(() => press(' without keys'))],
  };
}

const goodsUnit = ({ goods }: Shop): Unit => ({
  ask: () => some(goods()).map(([one, i]) => {
    const { itemTypeId, num, most = '', limit = '', shelf = '' } = one;
    return [String(i + 1), { ...sidesOf(one), most: String(most), limit, shelf: String(shelf), brings: things([{ item: itemTypeId, num }]) }];
  }),
  press: () => some(goods()).flatMap(([one, i]) => (canBeHad(one) ? [[String(i + 1), asks(() => claim(one, twoOf(one)))]] : [])),
});
const twoOf = ({ left = 2, most = 2 }: Goods): number => Math.min(2, left, most);

const isShop = (data: unknown): data is Shop => typeof (data as Shop | undefined)?.goods === 'function';

/** Shops that stand in a window of pages. */
export const shopSellers = (): Seller[] =>
  (pages() as HubPage[]).flatMap(({ data, name, page }) =>
    isShop(data) ? [{ name: `shop: ${name || String(page)}`, own: new Map(), units: [goodsUnit(data)] }] : [],
  );

/** Names of what hands over offers, and for which number it is asked. */
const offering = /^(?!(after|on|to|set|draw|buy|send|query)[A-Z]).*([oO]ffers?|[gG]oods|[lL]ines?|[mM]all|[pP]acks?|[bB]undle|[sS]ales?)$/;
const isGoods = /^(goods|mall)$/;
const KINDS = [0, 1, 2, 3, 4];

/** All offers in what somebody hands over: goods, lines and others. */
function offersIn(handed: unknown, id = ''): Told[] {
  if (typeof handed !== 'object' || handed === null) return [];
  if (Array.isArray(handed)) return some(handed).flatMap(([one, i]) => offersIn(one, id && handed.length === 1 ? id : `${id}${id && '.'}${i + 1}`));
  const { parts, itemTypeId, num = 1, send } = handed as Partial<Line & Goods>;
  if (parts) return offersIn(parts, id);
  if (!send && !('money' in handed)) return [];
  return [[id || '1', itemTypeId ? Object.assign(Object.create(handed) as Part, { items: [{ item: itemTypeId, num }] }) : (handed as Part)]];
}

function isThere({ ask }: Unit): boolean {
  try {
    return ask().length > 0;
  } catch {
    // It is asked for something else.
    return false;
  }
}

/** What a feature or logic hands over when it is asked. The lines of offers that have a page of their own are told there. */
function handedBy(name: string, owner: object, own: Factors, names: RegExp): Seller[] {
  const found: Seller[] = [];
  for (let proto = Object.getPrototypeOf(owner) as object; proto && proto !== Object.prototype; proto = Object.getPrototypeOf(proto) as object)
    for (const [key, { get, value }] of Object.entries(Object.getOwnPropertyDescriptors(proto))) {
      const ask = get ?? (value as unknown);
      if (!names.test(key) || typeof ask !== 'function' || ask.length > 1) continue;
      for (const kind of ask.length ? KINDS : ['']) {
        const one = unit(() => offersIn(ask.call(owner, kind)));
        if (isThere(one)) found.push({ name: `${name}.${key} ${kind}`.trim(), units: [one], own });
      }
    }
  return found;
}

/** What a feature offers by itself. */
export function featureSellers(feature: string, module: ModuleBase): Seller[] {
  const own: Factors = new Map();
  const { occasions } = module;
  const handed = handedBy(feature, module, own, occasions.length ? isGoods : offering);
  if (occasions.length || handed.length) trackAll(module, own);
  return [...handed, ...occasions.map((occasion) => ({ name: `${feature}: ${occasion.name}`, units: unitsOf(occasion), own }))];
}

/** Whether a thing in the pack calls for him, and is offered as it comes. */
function thingUnit(type: number): Unit {
  const item = Object.assign(Item.fromTypeId(type, 1), { id: type, position: ItemPosition.ITEMPOSITION_NORMALPACK });
  const record = Object.assign(new RenderData(), { showUsePoint: true });
  return { ask: () => [[String(type), { '': bubbleOf(item, record) ? '•' : '', offered: offerOf(item) ? 'yes' : '' }]], press: () => [] };
}

/** Of each kind that goes by something the last thing: it asks for most. */
export function thingSeller(): Seller {
  const kinds = new Map<string, Unit>();
  for (const { id = 0 } of itemTypes.rows()) {
    const one = thingUnit(id);
    const kind = [...readsOf(() => stateOf(one))].join().replaceAll(/\d+/g, '');
    if (kind) kinds.set(kind, one);
  }
  return { name: 'things in the pack', own: new Map(), units: [...kinds.values()] };
}

/** How often a row was taken, and on its paid track; what was killed for it. */
const counted = { hasNum: 'taken', hasNum2: 'taken as paid', killnum: 'kills' };
const isCount = new RegExp(`^(${Object.values(counted).join('|')}), `);

/** All activities that the tables know. */
export function activitySellers(): Seller[] {
  const rows = groupsOf(activityRows.rows(), ({ id }) => activityOf(id));
  const skip = new Set(activityRows.rows().flatMap((row) => Object.keys(row)));
  return [...rows].filter(([, [main]]) => !indexOf(main.id)).map(([id, own]) => sellerOf(recordOf(id, own), skip));
}

function recordOf(id: number, rows: readonly ActivityRow[]): CommonActivityMainData {
  const record = new CommonActivityMainData(id);
  for (const row of rows) record.fromConfig(row);
  return Object.assign(record, { openTime: BEGIN, endTime: BEGIN + 40 * DAY_MS });
}

/** What all activities keep, by their numbers. */
const ofOthers: Factors = new Map();

function sellerOf(record: CommonActivityMainData, skip: Set<string>): Seller {
  const own: Factors = new Map();
  const path = `${record.id} `;
  trackAll(record, own, { path, skip, depth: 1 });
  // Some ask how far another one is.
  for (const [name, factor] of own) ofOthers.set(name, factor);
  Logics.funnyActLogic['byId'].set(record.id, record);
  for (const row of record.rewards()) for (const [key, name] of Object.entries(counted)) track(row, key, `${name}, ${row.index}`, own);
  return { id: record.id, name: record.name || record.tabName, units: [...unitsOf(record), answerUnit(record, own)], own };
}

/** What a unit goes by. A row may ask of itself, of others, and of all of them one after the other. */
function followedBy({ row }: Unit, reads: ReadonlySet<string>, own: Factors): Factor[] {
  const found = [...reads].flatMap((name) => factorOf(name, own) ?? ofOthers.get(name) ?? []);
  return [...found.filter(({ name }) => !isCount.test(name)), ...Object.values(counted).flatMap((count) => {
    const isOfRows = ({ name }: Factor): boolean => name.startsWith(`${count}, `);
    const isOwn = ({ name }: Factor): boolean => name === `${count}, ${row}`;
    const itself = found.filter(isOwn).map((factor) => ({ ...factor, name: count }));
    const others = found.filter((factor) => isOfRows(factor) && !isOwn(factor));
    if (!others.length) return itself;
    const rest = [...own.values()].filter((factor) => isOfRows(factor) && !isOwn(factor));
    const set = (amount: Amount): void => { for (const one of rest) one.set(amount); };
    return [...itself, ...(others.length < 3 ? others : []), { ...rest[0], name: row ? `${count} all others` : count, set }];
  })];
}

// ---- What is told of them

function stateOf({ ask }: Unit): State {
  try {
    return new Map(ask().flatMap(([id, sides]) => Object.entries(sides).map(([side, said]) => [`${id}\n${side}`, said])));
  } catch (error) {
    return new Map([['-\n', `fails: ${String(error)}`]]);
  }
}

type Fact = readonly [id: string, what: string];

function rulesOf({ id: number, units, own }: Seller): string {
  const nameOf = ({ name }: Factor): string => (name.startsWith(`${number} `) ? name.slice(`${number} `.length) : name);
  const players = playersFor(own, isCount);
  const states = players.map((begin) => {
    begin();
    return units.map((one) => {
      let state: State = new Map();
      const reads = readsOf(() => { state = stateOf(one); });
      return { state, reads };
    });
  });
  const facts: Fact[] = units.flatMap((_, i) => standingOf(states.map((all) => all[i].state)));
  // What turns for the first player is not told again for the other.
  const told = new Set<string>();
  for (const [who, begin] of players.entries()) {
    begin();
    for (const [i, one] of units.entries()) {
      if (!who) facts.push(...one.press());
      // What is the same for both is told once.
      else if (who === 1)
        for (const [id, what] of one.lead?.() ?? []) if (!facts.some((fact) => fact[0] === id && fact[1] === what)) facts.push([id, `without it ${what}`]);
      for (const factor of followedBy(one, states[who][i].reads, own)) {
        const turns = told.has(`${i} ${factor.name}`) ? [] : [...turnsOf(() => stateOf(one), factor)];
        for (const [name, all] of turns) {
          const [id, side] = name.split('\n');
          // One less is left each time, until there are none: that is told already.
          if (side !== 'left' || !isCountdown(all)) facts.push([id, `${side} by ${nameOf(factor)}  ${inWords(all)}`.trim()]);
          told.add(`${i} ${factor.name}`);
        }
      }
    }
  }
  // Others find it as it was.
  players[1]();
  return gathered(facts).map((fact) => `  ${fact}`).join('\n');
}

/** "open / lacks 5*20; costs 5*20": what all players see, and where it differs what each of them does; the last only where he sees something else. */
function standingOf(states: readonly State[]): Fact[] {
  const found = new Map<string, string[]>();
  for (const name of new Set(states.flatMap((state) => [...state.keys()]))) {
    const [id, side] = name.split('\n');
    const seen = states.flatMap((state) => (side && !state.has(name) ? [] : [short(state.get(name) ?? 'hidden')]));
    const [rich, poor, other] = seen;
    const told = new Set(seen).size === 1 ? [rich] : other === undefined || other === rich || other === poor ? [rich, poor] : seen;
    const said = told.length === 1 ? rich : told.map((one) => one || '-').join(' / ');
    if (said) found.set(id, [...(found.get(id) ?? []), `${side} ${said}`.trim()]);
  }
  return [...found].map(([id, all]) => [id, all.join('; ')]);
}

function groupsOf<T, Key>(all: readonly T[], keyOf: (one: T) => Key): Map<Key, T[]> {
  const groups = new Map<Key, T[]>();
  for (const one of all) {
    const key = keyOf(one);
    groups.set(key, [...(groups.get(key) ?? []), one]);
  }
  return groups;
}

/** Stands for a number. */
const NUMBER = '\u0001';

/** Texts that are alike but for the numbers in them become one. */
function alike<T>(all: readonly T[], textOf: (one: T) => string, joined: (numbers: readonly string[]) => string): [of: T[], text: string][] {
  return [...groupsOf(all, (one) => textOf(one).replace(/\d+/g, NUMBER))].map(([shape, of]) => {
    const numbers = of.map((one) => textOf(one).match(/\d+/g) ?? []);
    let i = 0;
    return [of, shape.replaceAll(NUMBER, () => {
      const here = numbers.map((own) => own[i]);
      i += 1;
      return new Set(here).size === 1 ? here[0] : joined(here);
    })];
  });
}

/** "1-4", or "1 3 8". */
function listed(numbers: readonly string[]): string {
  const isRow = numbers.length > 2 && numbers.every((one, i) => Number(one) === Number(numbers[0]) + i);
  return isRow ? `${numbers[0]}-${numbers.at(-1)}` : numbers.join(' ');
}

const gathered = (facts: readonly Fact[]): string[] =>
  alike(
    facts,
    ([, what]) => what,
    (numbers) => listed(numbers).replace(/^.* .*$/, '[$&]'),
  ).map(([of, what]) => `${listed([...new Set(of.map(([id]) => id))])}  ${what}`);

/** A paragraph for each seller; those that say the same but for numbers share one, with "|" between these. */
export function offerRules(sellers: readonly Seller[]): string {
  const told = sellers.map((seller) => ({ ...seller, rules: rulesOf(seller) })).filter(({ rules }) => rules);
  return alike(told, ({ rules }) => rules, (numbers) => numbers.join('|'))
    .map(([of, rules]) => `${[...of.flatMap(({ id }) => id ?? []), [...new Set(of.map(({ name }) => name))].join(', ')].join(' ')}\n${rules}\n`)
    .join('\n');
}
