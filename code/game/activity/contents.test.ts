/*
 * Checks how activities of many content types read a server answer and turn it into rows that are
 * taken, open or refused, with their words, bars, prices and claim requests. Before each case the
 * game is rebuilt and the server clock set to 10:00 on a Monday. Then `make` builds a record from
 * table rows, and answers reach it through `onServerInfo`, as fields that the server would
 * separate with "|". Results are read from the record, its rows and its content, and requests sent
 * to the server from the shared list `asked`. Many expected values rest on the third day of the
 * activity's window, so a change of the clock or the window shifts them.
 */
import { beforeEach, describe, expect, onTestFinished, test, vi } from 'vitest';
import { pass } from '#engine/testTime';
import { Common } from '#game/Common';
import { GameFunNumber as F } from '#game/data/GameFunNumber';
import { asked, openFunctions, testGame } from '#game/data/testGame';
import { Game } from '#game/Game';
import { Item } from '#game/items/Item';
import { ItemEvents } from '#game/items/ItemEvents';
import { Logics } from '#game/Logics';
import { ModuleEvent } from '#game/ModuleEvent';
import { DAY_MS } from '#game/utils/TimeUtils';
import { CsmyContent } from '#modules/csmyact/contents';
import '#modules/weekcelebrate/contents';
import { CommonActivityMainData } from './CommonActivityMainData';
import './contents';
import { WeekContent } from './sponsors';
import { answerForm, answersOf } from './contentTypes';
import { FestivalContent } from './festivals';
import { HourContent } from './hours';
import { PassContent } from './passes';
import { passWords } from './passLevels';
import { RechargeContent } from './recharges';
import { OfferContent } from './offers';
import { ShopContent } from './shops';
import { TargetContent } from './targets';
import { ThemedContent } from './themed';
import { WheelContent } from './wheels';
import { writeAnswer } from './words';

const HOUR_MS = 3_600_000;
/** Midnight of 9 March 2026 on a server seven hours east. */
const midnight = Date.UTC(2026, 2, 8, 17);
/**
 * Takes fractions too: 17.5 is 17:30 and 10.24 is 10:14:24. It sets only the clock, so a record
 * whose state depends on the hour has to be made, answered or rechecked afterwards.
 */
const at = (hour: number): void => void (Common.timMgr.serverTime = midnight + hour * HOUR_MS);

beforeEach(() => {
  // Item 7 is the prize that `make` gives to rows by default, and 990000300 the spade that digging
  // costs. Rows with other items need an entry here if their names are to be found.
  testGame({ virtualitem: { 5: { id: 5 } }, itemtype: { 7: { id: 7, name: 'Chìa khóa' }, 990000300: { id: 990000300, name: 'Xẻng' } } });
  // In minutes: 420 / 60 = 7 hours, which is what makes `midnight` a midnight by the server's
  // clock.
  Common.timMgr.serverTimeZone = 420;
  at(10);
  openFunctions([F.REINCARNATION, F.PRAY, F.JINSHENEQUIPBUY]);
  // These two are replaced by calls that do nothing, so records can be made and answered here
  // without the wider activity logic taking part.
  vi.spyOn(Logics.funnyActLogic, 'updateNotify').mockReturnValue();
  vi.spyOn(Logics.funnyActLogic, 'initData').mockReturnValue();
  // With this answer the number of free places in the pack never decides whether a gift can be
  // had.
  vi.spyOn(Logics.itemLogic, 'checkPackageCount').mockReturnValue(true);
});

/**
 * `main` overrides fields of the activity's own table record, while `rows` describes its gifts.
 */
interface Made {
  type: number;
  id?: number;
  fun?: number;
  main?: object;
  /** How many rows, or what each says. */
  rows: number | readonly object[];
}

/** An activity that runs since the day before yesterday. */
function make({ type, id = 700, fun = F.TREEPLANTDAY, main, rows }: Made): CommonActivityMainData & Record<string, never> {
  // The main record has the id 100 * id and the rows follow it: activity 700 has 70000, then
  // 70001, 70002 and so on. Expected values below use these ids.
  const record = new CommonActivityMainData(id);
  record.fromConfig({ id: 100 * id, fun, actionid: 3188, contenttype: type, ...main } as never);
  // A number stands for that many rows with the conditions 10, 20, 30 and so on, so an answer of
  // 25 reaches the first two. With a list, fields of a row win over the defaults, even a field set
  // to undefined.
  (typeof rows === 'number' ? Array.from({ length: rows }, (_, i) => ({ condition: String(10 * (i + 1)) })) : rows)
    .forEach((row, i) => record.fromConfig({ id: 100 * id + i + 1, fun, num: 1, items: '7*1', ...row } as never));
  // The window opens at midnight of 7 March and closes at midnight of 14 March, so the clock of
  // `beforeEach` stands in its third day.
  record.setWindow({ startTime: midnight - 2 * DAY_MS, endTime: midnight + 5 * DAY_MS });
  return record as never;
}
/**
 * Both helpers give the numbers of rows, which count from 1, and not positions in the list.
 */
const taken = (record: CommonActivityMainData): number[] => record.rewards().filter((row) => row.checkHasGain()).map(({ index }) => index);
const open = (record: CommonActivityMainData): number[] => record.rewards().filter((row) => row.checkCanGain()).map(({ index }) => index);

// Both activities share a content type and get the same rows, and no answer has come. A
// `viewvalue` of 9 hides the second row in 331 and has no effect in 292, so it is the id that
// decides.
test.each([[292, 2], [331, 1]])('of the amounts of a day in activity %i, %i stand in view', (id, shown) => {
  expect(make({ type: RechargeContent.tiers, id, rows: [{}, { viewvalue: '9' }] }).lines()).toHaveLength(shown);
});

// Money arrives in hundredths of what the words show: 250 reads as 2,5K, and with the row of 6
// next in view 6 - 2.5 = 3,5K is missing. The row of 4 is left out there because its `viewvalue`
// keeps it from view. Progress is cut at the target, so 12 spins of 7 read as 7/7. Green marks a
// value that is enough, red one that is not, as with 4 of 9.
test.each<Made & { name: string; answer: string; words: string }>([
  { name: 'how far he is', type: 1, rows: [{ condition: '5', desc: 'Hạ %1/5' }], answer: '3', words: 'Hạ 3/5' },
  {
    name: 'what is missing to the first amount in view',
    type: RechargeContent.tiers,
    id: 331,
    rows: [
      { condition: '4', viewvalue: '9' },
      { condition: '6', coupon: '6', desc: 'Mốc 6K' },
      { condition: '30', desc: 'Mốc 30K' },
    ],
    answer: '0|250|0|1|0',
    words: "Mốc 6K<br/><font color='#fff9c9'>(Cần nạp thêm </font><font color='#6bff1b'>3,5K Xu</font><font color='#fff9c9'>)</font>",
  },
  {
    name: 'money, and whether it is enough',
    type: RechargeContent.monthly,
    rows: [{ condition: '5', desc: "Nạp <font color='%2'>%1K</font>" }],
    answer: '750|0',
    words: "Nạp <font color='#6bff1b'>7,5K</font>",
  },
  {
    name: 'no more spins than are asked for',
    type: WheelContent.gifts,
    rows: [{ condition: '7', desc: 'Quay %1/7' }],
    answer: '12|0',
    words: "Quay <font color='#6bff1b'>7</font>/7",
  },
  {
    name: 'of stars and deeds all in one place',
    type: TargetContent.beastKing,
    rows: [{ condition: '9', conditiontype: 21, desc: 'Hạ %1' }],
    answer: '4',
    words: "Hạ <font color='#ff3d3d'>4</font>/9",
  },
  {
    name: 'the colours of tables',
    type: 1,
    rows: [{ condition: '5', desc: '@{[Quà]-#ff5da5||COLOR}' }],
    answer: '3',
    words: "<span style='color:#ff5da5'>Quà</span>",
  },
])('the words of a row tell $name', ({ answer, words, ...made }) => {
  const record = make(made);
  // The words are filled from what the record holds, so the answer must be read before the line is
  // asked for.
  record.onServerInfo(answer.split('|'));
  expect(record.lines()[0].words).toBe(words);
});

// The same bar of 2.5 out of 6 has to come from a condition of 600 in most of these activities and
// from 6 in activity 331, whose table is in K already. A stage is divided by 100 only where its
// `contentvalue` tells of money: 250 of 600 killed stays 250 of 600.
test.each<Made & { name: string; answer: string; bar: object }>([
  { name: 'the amounts of a day', type: RechargeContent.tiers, id: 292, rows: [{ condition: '600' }], answer: '0|250|0|1|0', bar: { target: 6, value: 2.5 } },
  {
    name: 'those of the overlord, told in K',
    type: RechargeContent.tiers,
    id: 331,
    rows: [{ condition: '6' }],
    answer: '0|250|0|1|0',
    bar: { target: 6, value: 2.5 },
  },
  { name: 'a weekday', type: TargetContent.weekday, id: 404, rows: [{ condition: '600' }], answer: '250|0', bar: { target: 6, value: 2.5 } },
  {
    name: 'a stage of money',
    type: TargetContent.stage,
    main: { contentvalue: 'recharged' },
    rows: [{ condition: '600' }],
    answer: '250|0',
    bar: { target: 6, value: 2.5 },
  },
  {
    name: 'a stage of deeds',
    type: TargetContent.stage,
    main: { contentvalue: 'killed' },
    rows: [{ condition: '600' }],
    answer: '250|0',
    bar: { target: 600, value: 250 },
  },
])('a bar counts money in K Xu, as the words above it do: $name', ({ answer, bar, ...made }) => {
  const record = make(made);
  record.onServerInfo(answer.split('|'));
  expect(record.rewards()[0].line()).toMatchObject(bar);
});

// Masks mark taken rows bit by bit: 7 is binary 111 and takes the first three. For rows grouped by
// age, 5 is binary 101 and takes the first and third of a group of three: rows 4 and 6 at 60 days,
// 7 and 9 at 61. From 6 January to 7 March, when the window opens, are 60 days. Dates are written
// yymmdd, and the last day counts in full: summons until 260309 end at the midnight after it.
// Answers that are too short leave the values at their start.
test.each<Made & { name: string; answer: string; told?: object; taken?: number[]; open?: number[]; count?: number }>([
  { name: 'by the age of the server, 60 days', type: RechargeContent.aged, rows: 12, answer: '0|1000|5|1|0|0|0|260106', taken: [1, 4, 6], open: [] },
  { name: 'one day older', type: RechargeContent.aged, rows: 12, answer: '0|1000|5|1|0|0|0|260105', taken: [1, 7, 9], open: [] },
  { name: 'rows that go with others', type: RechargeContent.paired, rows: 6, answer: '99|0|5|2|2000|0|0|0', told: { myvalue: 0 }, taken: [2, 4, 6], open: [] },
  { name: 'too short an answer of suits', type: RechargeContent.suits, rows: 2, answer: '1|500', told: { myvalue: 0 } },
  { name: 'too short an answer of power', type: TargetContent.power, rows: 1, answer: '500', told: { power: 0 } },
  { name: 'too short an answer of a weekday', type: TargetContent.weekday, rows: 1, answer: '10', told: { myvalue: 0 }, open: [] },
  { name: 'too short an answer of subsidies', type: OfferContent.subsidy, rows: 3, answer: '1|250|2|1|0|0|0', told: { buyNumArr: [] }, open: [] },
  {
    name: 'one without the suit',
    type: RechargeContent.suits,
    rows: 2,
    answer: '1|500|1|7|8|3',
    told: { myvalue: 500, myvalue2: 7, myvalue3: 8, suitType: 0 },
    taken: [1],
  },
  {
    name: 'two amounts for five days',
    type: RechargeContent.fiveDays,
    rows: 5,
    main: { infomodel: '%1 và %2' },
    answer: '0|11|1||0|0',
    told: { rechargemask1: 11 },
    open: [2, 3],
  },
  {
    name: 'gifts of the third and the fourth day',
    type: RechargeContent.fromDay,
    rows: [3, 4].map((day) => ({ condition: '10', conditiontype: 7, condition2: String(day) })),
    answer: '1000|0',
    open: [1],
  },
  { name: 'a cart, by what the server counts', type: RechargeContent.cart, rows: 2, answer: '1|15|0 1', told: { myvalue: 15 }, taken: [2], open: [1] },
  { name: 'the last piece after all others', type: RechargeContent.puzzle, rows: 4, answer: '0|7|0', taken: [1, 2, 3], open: [4] },
  { name: 'the last piece, once', type: RechargeContent.puzzle, rows: 4, answer: '0|7|1', taken: [1, 2, 3, 4], open: [] },
  { name: 'a mask that begins with the second row', type: TargetContent.weekday, id: 404, rows: 3, answer: '15|4', told: { myvalue: 15 }, taken: [1] },
  { name: 'the degree of a spirit', type: TargetContent.stage, id: 414, rows: 3, answer: '1|0', told: { myvalue: 0 }, taken: [1], open: [] },
  { name: 'how active one was', type: TargetContent.stage, id: 418, rows: 3, answer: '1|25|8', told: { myvalue: 25, num: 8 }, open: [2] },
  { name: 'a place', type: TargetContent.race, rows: [{ condition: '1' }], answer: '2|3', told: { myvalue: 3, myvalue2: 0 }, open: [] },
  { name: 'a score, before the recharge', type: TargetContent.race, rows: 1, answer: '1|50|900', told: { myvalue2: 50, rechargeRMB: 9, myvalue3: 0 } },
  { name: 'all three', type: TargetContent.race, rows: 1, answer: '1|50|900|1', told: { myvalue2: 50, rechargeRMB: 9, myvalue3: 900 } },
  { name: 'a score elsewhere', type: TargetContent.race, fun: F.HEFUACT, rows: 1, answer: '1|50|900', told: { myvalue2: 900, rechargeRMB: 0 } },
  {
    name: 'purchases, and prizes for them',
    type: TargetContent.aged,
    rows: [...Array.from({ length: 5 }, () => ({ num: 9, condition: '100' })), ...Array.from({ length: 9 }, () => ({ condition: '3' }))],
    answer: '1|1 0 2|260106',
    told: { myvalue: 3 },
    taken: [6],
    open: [7, 8],
  },
  { name: 'an investment not made yet', type: TargetContent.invest, main: { param1: '680' }, rows: 3, answer: '679|0|0|0|260315', count: 0 },
  { name: 'one that can be made', type: TargetContent.invest, main: { param1: '680' }, rows: 3, answer: '680|0|0|0|260315', count: 1 },
  { name: 'its third day', type: TargetContent.invest, main: { param1: '680' }, rows: 4, answer: '680|1|3|1|260315', open: [2, 3], count: 2 },
  { name: 'one that is over', type: TargetContent.invest, main: { param1: '680' }, rows: 4, answer: '680|1|3|1|260308', open: [] },
  { name: 'targets of a boss pass', type: PassContent.bossPass, rows: 2, answer: '2|3-15|3-5', open: [1], count: 1 },
  { name: 'the same, bought and half taken', type: PassContent.bossKills, rows: 35, answer: '400|1|16|1|0|7', taken: [1], count: 34 },
  {
    name: 'bosses of two kinds in one task',
    type: HourContent.tasks,
    rows: [{ condition: '1' }, { condition: '3' }, { condition: '7' }, { condition: '0' }, { condition: '2' }],
    answer: '1|a-3|b-2|c-4|d-0|e-1|f-1',
    told: { bossKillNumArr: [0, 3, 6, 0, 2] },
    open: [2, 4, 5],
  },
  {
    name: 'plantings without a recipe, and targets of the player alone',
    type: FestivalContent.planting,
    rows: [{ items: 'empty', condition: '10,50', items1: '7*1|7*2', items2: '' }],
    answer: '0|99|4|0|0|0',
    count: 0,
  },
  { name: 'a tree', type: FestivalContent.tree, rows: 11, answer: '1|100|0|1', taken: [9], open: [10] },
  {
    name: 'summons',
    type: FestivalContent.summons,
    rows: 3,
    answer: '1|20|1|4|260301|260309',
    told: { turnTimes: 20, endTime: midnight + DAY_MS },
    taken: [1],
    open: [2],
  },
])('an answer: $name', ({ answer, told = {}, taken: isTaken, open: isOpen, count, ...made }) => {
  const record = make(made);
  record.onServerInfo(answer.split('|'));
  // Only the fields named in `told` are compared, and without any this passes for every record.
  expect(record).toMatchObject(told);
  // An empty list is truthy, so `[]` does check that no row is taken or open, while a case that
  // leaves the list out checks nothing.
  if (isTaken) expect(taken(record)).toEqual(isTaken);
  if (isOpen) expect(open(record)).toEqual(isOpen);
  // Compared with undefined because 0 is a count that cases expect, and a plain truth test would
  // skip it.
  if (count !== undefined) expect(record.canGainCount).toBe(count);
});

// The answers differ in shape but say the same: the first row is taken, the second is not, and the
// value of 12 that both ask for is reached.
test.each([
  ['amounts of a day', RechargeContent.tiers, '0|12|1|1|0'],
  ['amounts of a month', RechargeContent.monthly, '1200|0|1|0'],
  ['red packets', HourContent.packets, '0|1 0'],
  ['chests', HourContent.code, '1|0'], ['groups', OfferContent.group, '12|0 0|1 0'],
  ['days of signing in', CsmyContent.signIn, '2|1|0'], ['tasks of the week', WeekContent.tasks, '0|12|0|0|1'],
])('%s can be taken once each, also where their rows tell no number', (_name, type, answer) => {
  // The red packets need this: with a condition of 12 they are open from 12:00 to 16:00, and the
  // usual 10:00 would be too early.
  at(13);
  // An explicit undefined replaces the default `num` of 1 from `make`, so the rows really tell no
  // number.
  const record = make({ type, rows: [1, 2].map(() => ({ num: undefined, condition: '12' })) });
  record.onServerInfo(answer.split('|'));
  expect([taken(record), open(record)]).toEqual([[1], [2]]);
});

/**
 * Pairs of name and type, the name being what the titles print. A type added to one of these seven
 * objects is run through both sweeps below without further work.
 */
const all = [RechargeContent, PassContent, TargetContent, HourContent, FestivalContent, OfferContent, ShopContent].flatMap((types) => Object.entries(types));

test.each(all)('%s: its page stands with rows that say nothing, and before and after broken answers', (_name, type) => {
  // The rows lack fields, have empty ones, hold text where numbers belong, or allow a number of 0.
  // None of this may make a page throw or show a broken text.
  const record = make({
    type,
    rows: [{}, { condition: '', items: '' }, { condition: 'x', items: 'x', items1: '7', viewvalue: '9' }, { num: 0, condition1: '5' }],
  });
  const { content } = record;
  // Builds what a page would ask for: lines, steps, the count for the dot and the info text.
  // `lines` and `steps` are optional in a content, hence the empty lists in their place.
  const draw = (): void => {
    for (const { parts, words } of [...(content.lines?.(record) ?? []), ...record.rewards().map((row) => row.line())])
      expect([words.length >= 0, parts.every(({ items }) => Array.isArray(items))]).toEqual([true, true]);
    for (const step of content.steps?.(record) ?? []) expect(step.label).not.toContain('undefined');
    // The first comparison also fails for NaN, which is not >= 0. A "%" in the info text would be
    // a placeholder that nothing has filled.
    expect([record.canGainCount >= 0, record.checkAll(), record.getInfoString()]).toEqual([
      true,
      expect.any(Boolean),
      expect.not.stringMatching(/undefined|NaN|%/),
    ]);
  };
  draw();
  // The answers go one after another into the same record, so each meets what the last one left.
  // They run from no field at all over single fields and nine that are no numbers to a 1 followed
  // by twelve empty fields.
  for (const fields of [[], ['1'], ['2'], Array<string>(9).fill('x'), ['1', ...Array<string>(12).fill('')]]) record.onServerInfo(fields);
  draw();
});

// A round trip: an answer is written from the state of one record and read by a second one made
// alike. Writer and reader of a type must therefore agree on the order and the meaning of the
// fields, and a change to one needs the same change in the other.
test.each(all)('%s: the client reads what the local server writes', (_name, type) => {
  const [told, read] = [make({ type, rows: 9 }), make({ type, rows: 9 })];
  told.openServerTime = 260301;
  // Only rows 3 and 4 are marked, so a mask that is shifted by a row, or starts from the wrong
  // end, shows up as a difference.
  for (const row of told.rewards().slice(2, 4)) Object.assign(row, { hasNum: 1, hasNum2: 1 });
  const form = answerForm(type, told);
  // A content can have several kinds of answers, and the rows may be spread over them, so the
  // second record reads them all before it is compared.
  for (const kind of answersOf(told.content)) read.onServerInfo(writeAnswer(form, told, kind));
  const names = ['hasNum', 'hasNum2'] as const;
  // What answers do not tell of the rows stays as it was.
  for (const name of names)
    if (read.rewards().some((row) => row[name])) expect(read.rewards().map((row) => row[name])).toEqual(told.rewards().map((row) => row[name]));
});

test('surplus fields change nothing, nor does too short an answer', () => {
  const planting = make({ type: FestivalContent.planting, rows: [{ items: '7*1|7*5', condition: '3,10|10,50', items1: '7*1|7*2', items2: '7*3|7*4' }] });
  planting.onServerInfo(['0', '12', '4', '1', '0', '0', '9', '9']);
  // Has only two fields, so the 13 in it must not replace the 12 read before.
  planting.onServerInfo(['0', '13']);
  expect(planting).toMatchObject({ serverPlantingCount: 12, myPlantingCount: 4, myPlantingFlag: 1 });
  // With 4 plantings of his own the target of 3 is taken and that of 10 refused. With 12 on the
  // whole server the target of 10 is open and that of 50 refused. The second value of each pair is
  // true where nothing is refused.
  expect(planting.content.lines!(planting).map(({ parts: [{ isGone, refusal }] }) => [isGone, refusal === undefined])).toEqual([
    [true, true],
    [false, false],
    [false, true],
    [false, false],
  ]);
});

describe('by the server\'s clock', () => {
  // A packet stays open for four hours from the one in its condition. The start belongs to them
  // and the end does not: 15.99 is still open, 16 is missed.
  test.each([
    [11, [], 'Chờ đến 12:00'],
    [12, [1], undefined],
    [15.99, [1], undefined],
    [16, [], 'Đã lỡ giờ mở: 12:00 đến 16:00'],
  ] as const)('a red packet at %d', (hour, isOpen, refusal) => {
    at(hour);
    const packets = make({ type: HourContent.packets, rows: [{ condition: '12' }] });
    expect([open(packets), packets.rewards()[0].offer().refusal]).toEqual([isOpen, refusal]);
  });

  // Only one answer comes. Between 17:30 and 20:12 the clock alone raises what is left from 3 to 4
  // and opens the row.
  test('fires are counted from the first day on, and lit at their hours', () => {
    const crackers = make({ type: HourContent.crackers, rows: [{ condition: '' }, { condition: '7' }] });
    crackers.onServerInfo(['5']);
    at(17.5);
    expect([crackers.rewards()[0].offer().left, open(crackers)]).toEqual([3, []]);
    at(20.2);
    expect([crackers.rewards()[0].offer().left, open(crackers)]).toEqual([4, [1]]);
  });

  // 9 March 2026 is a Monday, and of these ids only 404 is shown on it. The level is set high so
  // that it is not what hides the others.
  test.each([[404, 1], [405, 0], [410, 0]])('gift %d of a Monday', (id, isShown) => {
    Game.player.level = 100;
    expect(make({ type: TargetContent.weekday, id, rows: 1 }).content.shown!(make({ type: TargetContent.weekday, id, rows: 1 }))).toBe(Boolean(isShown));
  });

  // Creation times are written yymmddhhmm. Calendar days count, not spans of 24 hours: a role made
  // at 18:00 yesterday is 16 hours old at 10:00 and already in its second day. The role of 2 March
  // has all four gifts although the activity is only in its third day, so the days are the role's
  // own.
  test.each([
    { name: 'made today', created: 2603090930, days: [1] },
    { name: 'made yesterday, later in the day', created: 2603081800, days: [1, 2] },
    { name: 'of the last week', created: 2603021200, days: [1, 2, 3, 4] },
  ])('signing in brings a role $name a gift for each of its days', ({ created, days }) => {
    Object.assign(Game.player, { createDate: created });
    const record = make({ type: HourContent.signIn, rows: 4 });
    // No answer is sent here, so the rows have to be checked again by hand once the creation date
    // is known.
    record.checkRewardCanGain();
    expect(open(record)).toEqual(days);
  });

  test('a gift that buyers share opens by itself with the last of them', () => {
    // Time has to be moved by the test itself, and real timers must come back even if an
    // expectation fails, or later tests would run on the false clock. That is why the reset is
    // registered before anything else happens.
    vi.useFakeTimers({ toFake: ['performance', 'Date'] });
    onTestFinished(() => void vi.useRealTimers());
    const group = make({ type: OfferContent.group, rows: [{ condition: '0', condition2: '41', giftcondition: '0' }] });
    // 10:14:24, shortly before the last buyer counts. The minute that follows leads past that
    // moment, and no answer arrives meanwhile.
    at(10.24);
    group.checkRewardCanGain();
    const before = group.canGainCount;
    pass(60_000, 500);
    expect([before, group.canGainCount]).toEqual([0, 1]);
  });

  // The third day of the window opens the gift of activity 502 and leaves that of 503 closed,
  // without any answer.
  test('a gift of one day alone', () => {
    const third = make({ type: RechargeContent.oneDay, id: 502, rows: 1 });
    const fourth = make({ type: RechargeContent.oneDay, id: 503, rows: 1 });
    expect([open(third), open(fourth)]).toEqual([[1], []]);
  });
});

test('whoever uses fertilizer, be it from the pack, asks how far the tree has grown', () => {
  const tree = make({ type: FestivalContent.tree, rows: 11 });
  // The list is shared and imported, so it is emptied in place. This happens after the tree is
  // made, to leave out whatever its making asked for.
  asked.length = 0;
  for (const type of [990000091, 990000090]) Common.evtMgr.dispatch(ItemEvents.ITEM_USED, type);
  // The whole list is compared: both events together lead to two requests, kind 1 before kind 2,
  // and to no others.
  expect(asked).toEqual([1, 2].map((kind) => ['toQueryCommonActInfo', 3188, tree.id, kind]));
});

// Without `condition1` and `giftcondition` the price is 100 with gift 911 and a label of its own.
// With them it is 68 with gift 12, and `toEqual` would also accept a label that is present but
// undefined.
test('the pass of the way up has its price, where no row says another', () => {
  const priceOf = (main: object) => {
    const pass = make({ type: PassContent.bossKills, fun: F.BOSSFLYUP, rows: 1, main });
    return pass.content.steps!(pass)[0]?.money;
  };
  expect([priceOf({}), priceOf({ condition1: '68', giftcondition: '12' })]).toEqual([{ amount: 100, gift: 911, label: '100Xu' }, { amount: 68, gift: 12 }]);
});

test('a pass that was bought is not over before its own gifts are taken', () => {
  const pass = make({ type: PassContent.bossKills, fun: F.BOSSFLYUP, rows: 1 });
  // Only the mask of the paid gifts and the purchase change from call to call. The value of 99
  // reaches the single row's 10, and its free gift is always marked as taken, so what remains
  // depends on the paid one alone.
  const isOver = (paidGifts: string, isBought: string): boolean => {
    pass.onServerInfo(['99', '1', '0', paidGifts, '0', isBought]);
    return pass.checkAll();
  };
  expect([isOver('0', '0'), isOver('0', '1'), isOver('1', '1')]).toEqual([true, false, true]);
});

// On the third day signing in still offers the first two days, while the day gifts offer the third
// alone. The fourth is closed in both.
test('the gift of a day can still be taken later, but where it is lost with its day', () => {
  const states = [ThemedContent.signIn, ThemedContent.dayGifts].map((type) => make({ type, rows: 4 }).rewards().map((row) => row.checkCanGain()));
  expect(states).toEqual([[true, true, true, false], [false, false, true, false]]);
});

test('all gifts of a pass are asked for also where its own alone wait, and not where none do', () => {
  const takeAll = vi.fn();
  // The level is reached, its free gift taken and the paid one not. While the pass is bought, one
  // gift waits.
  const state = { value: 3, isBought: true, taken: [1, 0] as [number, number] };
  const { all } = passWords({
    levels: () => [{ level: 1, need: 3, gifts: ['7*1', '7*2'] }],
    state: () => state,
    words: '%1',
    price: () => undefined,
    take() {},
    takeAll,
  });
  const told = vi.spyOn(Logics.messageLogic, 'showSystemTips').mockReturnValue(undefined);
  all!({} as never);
  // `state` hands out this same object, so the change is seen at once. Now the paid gift no longer
  // counts as waiting, and a tip has to appear in place of a second request, which leaves each
  // mock with one call.
  state.isBought = false;
  all!({} as never);
  expect([takeAll.mock.calls.length, told.mock.calls.length]).toEqual([1, 1]);
});

test('a board costs more spades with each cell, and its dot follows them', () => {
  const board = make({ type: FestivalContent.board, rows: [{ condition: '10,20', items: '7*1' }] });
  // Asks for the steps anew each time, since price and refusal follow the latest answer.
  const digging = () => board.content.steps!(board)[0];
  // None yet, or too few.
  for (const cells of ['', '7*2-0']) {
    board.onServerInfo(['1', '1', '1000', cells]);
    expect([digging().refusal, board.canGainCount]).toEqual(['Bảng kho báu chưa sẵn sàng', 0]);
  }
  // One cell that was dug and eight closed ones make the full nine. The 1000 is money in
  // hundredths, so it meets the 10 that the table asks for the first board.
  board.onServerInfo(['1', '1', '1000', `7*2-${Array(8).fill(0).join('-')}`]);
  expect([digging().refusal, digging().price, board.canGainCount]).toEqual([undefined, [{ item: 990000300, num: 2 }], 0]);
  // Two spades are just the price of the next cell. The dot was counted when the answer came, with
  // none in the pack, so the rows must be checked again before it can light up.
  Logics.itemLogic.itemPack.put(Object.assign(Item.fromTypeId(990000300), { id: 1, amount: 2 }));
  board.checkRewardCanGain();
  expect(board.canGainCount).toBeGreaterThan(0);
  // What is open without having been dug makes the next one no dearer.
  board.onServerInfo(['1', '1', '1000', `7*2-7${'-0'.repeat(7)}`]);
  expect(digging().price).toEqual([{ item: 990000300, num: 2 }]);
  // The third board asks for more than the table tells.
  board.onServerInfo(['1', '3', '21900', '']);
  // Again in hundredths: 21900 is 219K and falls short of 220K by one, and 22000 meets it exactly.
  expect([digging().refusal, board.canGainCount]).toEqual(['Cần nạp đủ 220K Xu để đào bảng này', 0]);
  board.onServerInfo(['1', '3', '22000', '']);
  expect(digging().refusal).toBeUndefined();
  // Where the table says nothing, no board asks.
  const free = make({ type: FestivalContent.board, rows: [{ condition: '', items: '7*1' }] });
  free.onServerInfo(['1', '3', '0', Array(9).fill(0).join('-')]);
  expect(free.content.steps!(free)[0].refusal).toBeUndefined();
  // After the last one no other board comes.
  board.onServerInfo(['1', '1', '1000', Array(9).fill('7*2').join('-')]);
  expect([digging().refusal, board.canGainCount]).toEqual(['Bảng này đã đào hết', 0]);
});

test('what somebody was the first to reach opens a gift of the celebration', () => {
  const [login, firsts] = [628, 629].map((id) => make({ type: FestivalContent.celebration, id, rows: id === 628 ? 16 : 0 }));
  // Lets the two records find each other by id, since the gifts of 628 depend on what 629 was
  // told. It has to stand before the answers are read.
  vi.spyOn(Logics.funnyActLogic, 'recordOf').mockImplementation((id) => [login, firsts].find((one) => one.id === id));
  login.onServerInfo(['0', '4', '0']);
  // Two of the four places have a name, and these open rows 4 and 5 of the other activity. Row 3
  // is open through the days of signing in.
  firsts.onServerInfo(['3', 'Mộc Thanh', 'Hỏa Vân', '', '']);
  expect([login.signDays, open(login)]).toEqual([3, [3, 4, 5]]);
  firsts.onServerInfo(['1', '0', '1']);
  firsts.onServerInfo(['0', '0', '0']);
  // Position 4 is row 5. Its claim goes to activity 629, where it is the second gift, and not to
  // 628, which shows it.
  login.rewards()[4].claim();
  expect([open(login), asked.at(-1)]).toEqual([[3, 5], ['toGain', 3188, 629, 2, 2]]);
});

// Neither pack has been bought, yet only the one without a price counts as open. The other must be
// paid for and so does not light the dot.
test('among packs for money one without a price is asked for as a present', () => {
  const sale = make({ type: RechargeContent.gifts, rows: [{}, { condition: '10', condition2: '71' }] });
  sale.onServerInfo(['0', '0 0']);
  sale.rewards()[0].claim();
  expect([open(sale), asked.at(-1)]).toEqual([[1], ['toGain', 3188, 700, 1, 3, 1]]);
});

test('gifts for spins tell how many there were', () => {
  const gifts = make({ type: WheelContent.gifts, fun: F.ZPBBB, rows: [{ condition: '3', desc: 'Đã quay %1/3' }, { condition: '7', desc: 'Đã quay %1/7' }] });
  gifts.onServerInfo(['5', '0']);
  // Colour tags are stripped so that only the numbers count. With 5 spins the first row stops at
  // its target of 3 and the second shows 5 of 7.
  expect(gifts.rewards().map((row) => row.line().words.replace(/<.*?>/g, ''))).toEqual(['Đã quay 3/3', 'Đã quay 5/7']);
  gifts.rewards()[0].claim();
  expect([open(gifts), asked.at(-1)]).toEqual([[1], ['toGainCommonActWithId', 3188, 700, 1]]);
});

test('no power was gained before the server has told from where it counts', () => {
  // The power is a getter, so it is the getter that is replaced. Until a starting value is known,
  // the gain must be 0 and not the whole 500, which would open all three rows. With 485 told it is
  // 500 - 485 = 15, enough for the 10 of the first row alone.
  vi.spyOn(Game.player, 'fightPower', 'get').mockReturnValue(500);
  const ascent = make({ type: TargetContent.power, rows: 3 });
  ascent.checkRewardCanGain();
  expect([ascent.upPower, open(ascent)]).toEqual([0, []]);
  ascent.onServerInfo(['485', '0']);
  expect([ascent.upPower, open(ascent)]).toEqual([15, [1]]);
});

test('stars that belong to another activity', () => {
  const king = make({
    type: TargetContent.beastKing,
    rows: [
      { conditiontype: 21, condition: '5' },
      { conditiontype: 22, condition: '5' },
      { conditiontype: 22, condition: '9' },
    ],
  });
  king.onServerInfo(['5', '0']);
  // Rows of kind 22 take their state from this event and not from the activity's own answer. The 9
  // reaches both of them, and the mask of 1 takes the first, which is row 2 here.
  Common.evtMgr.dispatch(ModuleEvent.beastKingTarget, ['555', '0', '9', '1', '0']);
  expect([taken(king), open(king), king.upStarId]).toEqual([[2], [1, 3], [70002, 70003]]);
  // Row 3 is the second of its kind, so its claim must name activity 555 and the number 2, not its
  // own activity and place.
  king.rewards()[2].claim();
  expect(asked.at(-1)).toEqual(['toGain', 3188, 555, 2]);
});
