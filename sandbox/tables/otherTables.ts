import { agreedPrices, dearer, otherProduct } from '../priceList';
import type { Rows } from './Tables';
import { realmName } from './upmoxiulev';

/*
 * The same game as another publisher would fill its tables: other prices, amounts, hours and numbers of steps. What a client or a server has learned
 * by heart shows there. Ids that rows name each other by stay.
 */

type Row = Record<string, unknown>;
type Change = (value: number) => number;

/** What was given for a test suffices mostly. */
const less: Change = (value) => (value > 1 ? value - Math.ceil(value / 10) : value);
const more: Change = (value) => value + Math.ceil(value / 10);

/** What growing, making and buying takes, wherever it is called so. */
const costs = /^(need(item|m|otheritem|expend|exp|equip)?(num|count)\d?|upnum|breaknum|debrisnum|perfectneednum|protectionstonenum|replace(item)?num|scoreneed|point|yb|diamonds|diamondnum|xw|realprice|originalprice)$/;
/** Tables whose rows say what they take as an item and its number. */
const growing = new Set([
  'equippartbless', 'fashionunreal', 'godarmsunreal', 'halounreal', 'luosanlevelattr', 'magicweaponlevel', 'magicweaponstar', 'publicequipuplevel', 'ridinglevelattr',
  'ridingpostleveldata', 'ridingstarattr', 'skinunreallevel', 'skinunrealstar', 'statueupstar', 'swordspiritbase', 'wingunreal',
]);
/** There these columns are what something gives, or how many pieces must be worn. */
const notCosts = new Set(['normalepforgingsuit', 'reelsuit']);

const changes: Readonly<Record<string, Readonly<Record<string, Change | undefined>>>> = {
  aoeeffect: { time: more, num: less },
  battlepass: { exp: more },
  battlepasstask: { every: less, times: more, exp: more },
  cjszmap: { killnum: more },
  configboss: { refreshtime: less },
  duplicate: { times: more },
  equipcollectnum: { itemnum: more },
  equiplink: { price: more, limit: less },
  exchangeshop: { maxbuynum: less },
  exppearlshow: { price: more },
  expjewelryenhance: { addsweeptime: more },
  expjewelryforge: { addsweeppercent: more },
  exptrialshow: { itemnum1: more, itemnum2: more, sweepitemnum: more },
  findresources: { param1: more },
  gangcorralpoints: { foundation: more, rankpoint: less, specialpoint: more },
  gangcorralreward: { points: less, num: more },
  ganglev: { member: less, needexp: less },
  itemtype: { duration: more },
  levupexp: { exp: less },
  lordequippointprize: { prize1: less, prize2: less },
  magiceffecttype: { cooldownsecs: less },
  magicweaponlevel: { needprocess: less },
  map: { autorevive: less, level: less },
  montemarwarorderprize: {},
  packageopen: { neednum: less },
  primitivepointstore: { limit: less },
  rareanimalsstar: { maxprocess: less },
  revelationenchant: { maxprogess: less },
  shanhaiprogress: { needpoint: less },
  shoppingmall: { limitbuy: more },
  skinunreallevel: { maxprocess: less },
};

/** Tables of steps that end earlier there: so many of the last ones are missing. */
const shorter: Readonly<Record<string, number>> = {
  battlepass: 4, exptrialshow: 3, expjewelryforge: 2, ganglev: 2, gangredpacket: 1, gmprivilege: 2, lordequipshow: 1, luosanlevelattr: 5, lysponsor: 1,
  montemargodboss: 2, primitivepointstore: 2, putitreeuplev: 4, roadtodeitytime: 6, snakeyearsupstar: 4, vipprize: 3, weaponstorageuplev: 2, ybrecycling: 2,
};
/** Those that have one step more, and the column of what it asks for: twice as much as the last. */
const longer: Readonly<Record<string, string>> = {
  acrossmpareaday: 'need', activetasksaward: '', gangcorralreward: 'points', primitiveweekawarditem: 'num', xianmengsgin: 'param',
};

/** From which level, realm or day on something is open, wherever it is called so. */
const gates = /^(minlev|needlev|needlevel|needrealm|openlev|openserverday|reqlevel)$/;
/** Where conditions say how much they ask for, by their kind; kinds that features add have it in the second place. */
const asked: Readonly<Record<number, string | undefined>> = {
  1: 'param1', 2: 'param1', 5: 'param1', 6: 'param1', 9: 'param1', 17: 'param2', 21: 'param1', 24: 'param2', 31: 'param1', 33: 'param2', 37: 'param1', 41: 'param1',
  42: 'param1', 45: 'param2',
};
const FIRST_OF_FEATURES = 1000;
/** The kind that names what it asks for. */
const REALM = 6;

/** What has other names there. */
const named = new Set(['itemtype', 'magiceffecttype', 'map', 'monstertype', 'npc', 'npcInMap', 'title']);

const STRANGER = 999_000;
/** Rows of kinds, functions and things that neither client nor server knows: they stand behind the last one, and do no harm. */
const strangers: Readonly<Record<string, Row | undefined>> = {
  activetasks: { linktype: `${STRANGER}-3`, icon: STRANGER, exp: 0 },
  battlepasstask: { counts: 'strange', linktype: STRANGER, exp: 0 },
  conditionalunlocking: { type: 99 },
  dailyactivities: { functionid: STRANGER, distributeid: STRANGER, distribute: STRANGER, time: '00:00:00-23:30:00', weekdays: '', serverdays: '' },
  exchangeshop: { sort: 99, sortc: 99 },
  findresources: { functionid: STRANGER },
  firstkillboss: { bossid: STRANGER },
  guide: { type: 99, priority: 999 },
  operations: { funid: STRANGER, activity: STRANGER },
  openreward: { disid: STRANGER },
  rank: { contentype: 99, funid: STRANGER },
  shoppingmall: { type: 99 },
  title: { type: 99 },
  touxiang: { rid: 'strange' },
};

/** What this game tells of more than anybody has to: there clients do without it. */
export const lacking: Readonly<Record<string, readonly string[]>> = {
  battlepass: ['normalreward', 'seniorreward'],
  bloodsuckingbeast: ['price', 'giftid'],
  dailyactivities: ['uisuffix'],
  exchangeshop: ['displayorder'],
  gangcorralpoints: ['figures'],
  magiceffecttype: ['hurtframe', 'radius'],
  monstertype: ['isLord'],
  realmxiulian: ['openrealm'],
  shoppingmall: ['canbuynum'],
  spiritbeastactivities: ['fullprice', 'rightprice', 'leftitem'],
  timelimitretarget: ['look'],
  touxiang: ['item', 'num'],
};

/** Columns that name what is sold for money, and those that may hold its price. Some hold one of several. */
const products = ['giftid', 'directid', 'buyid', 'itemgiftid3', 'condition1', 'condition2', 'openvalue2'];
const prices = ['price', 'activationprice', 'recharge', 'prize', 'condition', 'openvalue', 'openvalue2'];

/** A row that sells something: under another number, for another price. */
function soldElsewhere(row: Row): Row {
  const product = products.find((column) => {
    if (row[column] === undefined) return false;
    const agreed = agreedPrices.get(Number(row[column]));
    return agreed !== undefined && prices.some((other) => other !== column && Number(row[other]) === agreed);
  });
  const price = product && prices.find((column) => column !== product && Number(row[column]) === agreedPrices.get(Number(row[product])));
  if (!product || !price) return row;
  const like = (value: unknown, other: number): unknown => (typeof value === 'string' ? String(other) : other);
  const [usual, other] = [Number(row[price]), dearer(Number(row[price]))];
  return {
    ...row, [product]: like(row[product], otherProduct(Number(row[product]))), [price]: like(row[price], other),
    ...(row.desc !== undefined && { desc: retold(row.desc, usual, other) }),
  };
}

/** Events of the day begin ten minutes sooner and last as much longer. */
const lasting = (hours: string): string => hours.replace(/(-?)(\d\d):(\d\d):/g, (_, until: string, hour: string, minute: string) => {
  const time = Math.max(0, Math.min(23 * 60 + 59, 60 * Number(hour) + Number(minute) + (until ? 10 : -10)));
  return `${until}${String(Math.floor(time / 60)).padStart(2, '0')}:${String(time % 60).padStart(2, '0')}:`;
});

/** What a text says of a number, it says of the other one. */
const retold = (text: unknown, value: number, other: number): string =>
  String(text).replace(new RegExp(`(?<![\\d.])(${value}|${value.toLocaleString('vi-VN').replaceAll('.', '\\.')})(?![\\d.])`), other.toLocaleString('vi-VN'));

function conditionElsewhere(row: Row): Row {
  const column = asked[Number(row.type)] ?? (Number(row.type) >= FIRST_OF_FEATURES ? 'param2' : undefined);
  if (!column) return { ...row };
  const value = Number(row[column]);
  const desc = row.type === REALM ? String(row.desc).replace(realmName(value), realmName(less(value))) : retold(row.desc, value, less(value));
  return { ...row, [column]: less(value), desc };
}

/** A task that repeats the words of its condition says what that one asks for. */
function taskElsewhere(row: Row, conditions: Rows = {}): Row {
  const condition = conditions[Number(row.condition)] as Row | undefined;
  const isRepeated = condition !== undefined && String(condition.desc).trimEnd() === row.desc;
  return isRepeated ? { ...row, desc: String(conditionElsewhere(condition).desc).trimEnd() } : row;
}

/** Functions open at other levels of the role. */
function functionElsewhere(row: Row): Row {
  if (row.opentype !== 1) return { ...row };
  const level = Number(row.openparam);
  return { ...row, openparam: less(level), error: retold(row.error, level, less(level)) };
}

/** Who stands beside another on a map has his place. */
function placed(all: readonly Row[], x: string, y: string): Row[] {
  const byMap = new Map<unknown, Row[]>();
  for (const row of all) byMap.set(row.mapid, [...(byMap.get(row.mapid) ?? []), row]);
  return all.map((row) => {
    const here = byMap.get(row.mapid)!;
    const other = here[here.indexOf(row) ^ 1] ?? row;
    return { ...row, [x]: other[x], [y]: other[y] };
  });
}

/** What events sell for KNB. */
const forKnb: readonly unknown[] = [2, 181, 182, 183, 189, 190, 2901, 2902];
function knbElsewhere(rows: Rows): Rows {
  const kindOf = (id: string): unknown => (rows[100 * Math.floor(Number(id) / 100)] as Row | undefined)?.contenttype;
  const dear = (value: unknown): unknown => (Number(value) > 0 ? String(more(Number(value))) : value);
  return Object.fromEntries(Object.entries(rows).map(([id, row]) => {
    const { condition, condition2 } = row as Row;
    const isSold = Number(id) % 100 > 0 && forKnb.includes(kindOf(id)) && soldElsewhere(row as Row) === row;
    return [id, isSold ? { ...row, condition: dear(condition), ...(condition2 !== undefined && { condition2: dear(condition2) }) } : row];
  }));
}

const places: Readonly<Record<string, readonly [x: string, y: string] | undefined>> = { npc: ['posx', 'posy'], npcInMap: ['posx', 'posy'], monstersInMap: ['x', 'y'] };

function placesElsewhere(name: string, rows: Rows): Rows {
  const columns = places[name];
  if (!columns) return rows;
  // People and monsters stand in lists by their map, or in rows that name it.
  if (name !== 'npc') return Object.fromEntries(Object.entries(rows).map(([map, all]) => [map, placed(all as Row[], ...columns).map((row) => elsewhere(name, row))]));
  const ids = Object.keys(rows);
  return Object.fromEntries(placed(ids.map((id) => rows[id] as Row), ...columns).map((row, i) => [ids[i], row]));
}

export function asOthersHaveThem(tables: Record<string, Rows>): Record<string, Rows> {
  return Object.fromEntries(Object.entries(tables).map(([name, rows]) => {
    const told = name === 'sevendaylateron' ? knbElsewhere(rows) : placesElsewhere(name, rows);
    const ids = Object.keys(told).sort((a, b) => Number(a) - Number(b));
    const kept = ids.slice(0, ids.length - (shorter[name] ?? 0));
    const changed = Object.fromEntries(kept.map((id) => [id, Array.isArray(told[id]) ? told[id] : elsewhere(name, soldElsewhere(taskElsewhere(told[id] as Row, tables.conditionalunlocking)))]));
    if (name in longer) {
      const id = Number(ids.at(-1)) + 1;
      const last = told[id - 1] as Row;
      changed[id] = { ...last, id, ...(longer[name] && { [longer[name]]: 2 * Number(last[longer[name]]) }) };
    }
    const stranger = strangers[name];
    if (stranger && ids.length) {
      const last = ids.at(-1)!;
      changed[Number(last) + STRANGER] = { ...told[last], ...stranger, id: Number(last) + STRANGER };
    }
    // What a platform's shop calls a product.
    if (name === 'vnbuyid') for (const id of kept) changed[otherProduct(Number(id))] = { ...told[id], id: otherProduct(Number(id)) };
    return [name, changed];
  }));
}

type Differs = (value: unknown) => unknown;
const differing = new Map<string, Record<string, Differs | false>>();

/** How a column differs there; most do not. */
function differs(table: string, column: string): Differs | false {
  if (table === 'dailyactivities' && column === 'time') return (value) => lasting(String(value));
  if (column === 'name' && named.has(table)) return (value) => value && `Tân ${String(value)}`;
  const isCost = (costs.test(column) && !notCosts.has(table)) || (growing.has(table) && /^(item)?num\d?$/.test(column));
  const change = changes[table]?.[column] ?? (isCost || (gates.test(column) && !notCosts.has(table)) ? less : undefined);
  return change ? (value) => (typeof value === 'number' && value > 0 ? change(value) : value) : false;
}

function elsewhere(table: string, told: Row): Row {
  const row = table === 'conditionalunlocking' ? conditionElsewhere(told) : table === 'distribute' ? functionElsewhere(told) : { ...told };
  let known = differing.get(table);
  if (!known) differing.set(table, (known = {}));
  for (const column in row) {
    const differ = (known[column] ??= differs(table, column));
    if (differ) row[column] = differ(row[column]);
  }
  return row;
}
