import { listOf } from '#engine/counts';
import { Common } from '#game/Common';
import { openShared } from '#game/module/screens';
import { DAY_MS, TimeUtils } from '#game/utils/TimeUtils';

/** What an answer tells of: the client's record of an activity, and what the local server keeps of it for a player. */
export interface Told {
  openTime: number;
  endTime: number;
  openServerTime?: number;
  /** Where the server stands, for those who write. */
  zoneMinutes?: number;
  rewards(): readonly { id: number }[];
}

/**
 * One word of an answer: which of its fields it takes, and what they mean. The client reads by it, the local server writes
 * by it.
 */
export interface Word {
  /** Tells whether anything has changed. `rows` are those that the answer speaks of. */
  read(record: Told, fields: readonly string[], at: number, rows: Rows): boolean;
  write(record: Told): string[];
}

type Rows = readonly { id: number }[];

type Members = Record<string, unknown>;

/** A number. What comes empty changes nothing. */
export const num = (name: string): Word => ({
  read: (record, fields, at) => isGiven(fields[at]) && put(record, name, Number(fields[at]) || 0),
  write: (record) => [String(member(record, name) ?? 0)],
});

/** A number that is 0 where the answer leaves it out. */
export const numOrNone = (name: string): Word => ({ ...num(name), read: (record, fields, at) => put(record, name, Number(fields[at]) || 0) });

/** Money, which is told in hundredths. */
export const money = (name: string): Word => ({
  read: (record, fields, at) => isGiven(fields[at]) && put(record, name, Number(fields[at]) / 100 || 0),
  write: (record) => [String(Math.round(100 * (Number(member(record, name)) || 0)))],
});

/** Several numbers in one field, "-" between them, for a member each. */
export const joined = (...names: string[]): Word => ({
  read: (record, fields, at) => isGiven(fields[at]) && names.map((name, i) => put(record, name, Number(fields[at].split('-')[i]) || 0)).includes(true),
  write: (record) => [names.map((name) => Number(member(record, name)) || 0).join('-')],
});

/** A number that counts only above 0: some answers leave it out that way. */
export const count = (name: string): Word => ({
  read: (record, fields, at) => Number(fields[at]) > 0 && put(record, name, Number(fields[at])),
  write: num(name).write,
});

export const text = (name: string): Word => ({
  read: (record, fields, at) => fields[at] !== undefined && put(record, name, fields[at]),
  write: (record) => [String(member(record, name) ?? '')],
});

/** A moment: YYYYMMDDhhmmss by the server's clock. */
export const moment = (name: string): Word => ({
  read: (record, fields, at) => isGiven(fields[at]) && put(record, name, TimeUtils.millSecondByTimeString(fields[at], 'YYYYMMDDhhmmss')),
  write: (record) => {
    const ms = Number(member(record, name)) || 0;
    return [ms ? new Date(ms + (record.zoneMinutes ?? 0) * 60_000).toISOString().replace(/\D/g, '').slice(0, 14) : '0'];
  },
});

/** All further fields, as they are. */
export const texts = (name: string): Word => ({
  read: (record, fields, at) => put(record, name, fields.slice(at)),
  write: (record) => (member(record, name) as string[] | undefined) ?? [],
});

/** Several numbers in one field, blanks between them. */
export const list = (name: string): Word => ({
  read: (record, fields, at) => isGiven(fields[at]) && put(record, name, numbersOf(fields[at])),
  write: (record) => [((member(record, name) as number[] | undefined) ?? []).join(' ')],
});

/** A number whose bits say yes or no of the reward rows `from` one `to` another; the `lowest` bit mostly of the first of them. */
export const mask = (name = 'hasNum', from = 1, to = Infinity, lowest = from): Word => ({
  read: (_record, fields, at, rows) =>
    isGiven(fields[at]) && eachRow(rows, from, (row, place) => from + place <= to && put(row, name, bitOf(fields[at], place + from - lowest))),
  write(record) {
    const told = record.rewards().slice(from - 1, to);
    return [String(told.reduce((sum, row, place) => sum + (Number(member(row, name)) > 0 ? 1n << BigInt(place + from - lowest) : 0n), 0n))];
  },
});

/** The same of some rows alone, the lowest bit for the first of them. */
export const maskOf = (select: (record: Told) => Rows): Word => ({
  read: (record, fields, at) => isGiven(fields[at]) && select(record).map((row, i) => put(row, 'hasNum', bitOf(fields[at], i))).includes(true),
  write: (record) => [String(select(record).reduce((sum, row, i) => sum + (Number(member(row, 'hasNum')) > 0 ? 1n << BigInt(i) : 0n), 0n))],
});

/** The same of the three rows for a server of this age, whose first day stands so many fields further on. */
export const agedMask = (from: number, openedAfter: number): Word => {
  const word = maskOf((record) => record.rewards().slice(from - 1).slice(3 * ageOf(record) - 3, 3 * ageOf(record)));
  return {
    ...word,
    read(record, fields, at, rows) {
      // Without that day nobody knows which rows are meant.
      if (fields.length <= at + openedAfter) return false;
      put(record, 'openServerTime', Number(fields[at + openedAfter]) || -1);
      return word.read(record, fields, at, rows);
    },
  };
};

/** How often each reward row was taken, blanks between them. */
export const counts = (name = 'hasNum', from = 1, to = Infinity): Word => ({
  read: (_record, fields, at, rows) => {
    if (!isGiven(fields[at])) return false;
    const numbers = numbersOf(fields[at]);
    return eachRow(rows, from, (row, place) => from + place <= to && place < numbers.length && put(row, name, numbers[place]));
  },
  write: (record) => [record.rewards().slice(from - 1, to).map((row) => Number(member(row, name)) || 0).join(' ')],
});

/** All further fields, one for each reward row: "x-count". */
export const pairs = (name = 'hasNum', part = 1): Word => ({
  read: (_record, fields, at, rows) =>
    eachRow(rows, 1, (row, place) => isGiven(fields[at + place]) && put(row, name, Number(fields[at + place].split('-')[part]) || 0)),
  write: (record) => record.rewards().map((row) => `${[...listOf(part, () => 0), Number(member(row, name)) || 0].join('-')}`),
});

/** The same of some rows alone, one field after the other. */
export const pairsOf = (select: (row: { id: number; limitvalue?: number }) => boolean, name = 'hasNum'): Word => ({
  read: (_record, fields, at, rows) =>
    rows
      .filter(select)
      .map((row, i) => isGiven(fields[at + i]) && put(row, name, Number(fields[at + i].split('-')[1]) || 0))
      .includes(true),
  write: (record) => record.rewards().filter(select).map((row) => `0-${Number(member(row, name)) || 0}`),
});

/** One reward row alone: its place among them, from 1, and how often it was taken. */
export const one = (name = 'hasNum'): Word => ({
  read: (_record, fields, at, rows) => {
    const row = rows[Number(fields[at]) - 1];
    return row !== undefined && put(row, name, Number(fields[at + 1]) || 0);
  },
  write: () => ['0', '0'],
});

/** The last two fields: first and last day, as YYMMDD. */
export const window = (): Word => ({
  read: (record, fields) => {
    const [from, to] = fields.slice(-2).map((date) => TimeUtils.millSecondByTimeString(date, 'YYMMDD'));
    if (!from || !to) return false;
    const isNew = !isOn(from, record.openTime) && put(record, 'openTime', from);
    return endsOn(record, to) || isNew;
  },
  write: ({ openTime, endTime, zoneMinutes }) => [openTime, endTime - 1].map((ms) => dayText(ms, zoneMinutes)),
});

/** The last field: the day with which it ends, or so many days later. */
export const until = (days = 1): Word => ({
  read(record, fields) {
    const day = TimeUtils.millSecondByTimeString(fields.at(-1) ?? '0', 'YYMMDD');
    return Boolean(day) && endsOn(record, day + (days - 1) * DAY_MS);
  },
  write: ({ endTime, zoneMinutes }) => [dayText(endTime - 1 - (days - 1) * DAY_MS, zoneMinutes)],
});

/** A number behind which so many further fields stand. */
export const fromEnd = (name: string, behind: number): Word => ({
  read: (record, fields) => fields.length > behind && put(record, name, Number(fields.at(-1 - behind)) || 0),
  write: (record) => [String(member(record, name) ?? 0), ...listOf(behind, () => '0')],
});

/** What a draw has brought, a prize a field: the player sees all of it in a window. `end` tells how many of the fields speak of it. */
export const prizes = (end = (fields: number): number => fields): Word => ({
  read: (_record, fields, at) => {
    const entries = fields.slice(at, end(fields.length));
    if (entries.length) openShared('CommonAwardDialog', entries);
    return false;
  },
  write: (record) => (member(record, 'prizes') as string[] | undefined) ?? [],
});

/** Numbers, a field each, up to the last two. */
export const numbers = (name: string): Word => ({
  read: (record, fields, at) => put(record, name, fields.slice(at, -2).map(Number)),
  write: (record) => ((member(record, name) as number[] | undefined) ?? []).map(String),
});

/** One of several numbers; the others stay. */
export const entry = (name: string, place = 0): Word => ({
  read: (record, fields, at) =>
    isGiven(fields[at]) && put(record, name, Object.assign([...((member(record, name) as number[] | undefined) ?? [])], { [place]: Number(fields[at]) || 0 })),
  write: (record) => [String((member(record, name) as number[] | undefined)?.[place] ?? 0)],
});

/** Counts only while a further field stands behind it. */
export const unlessLast = (word: Word): Word => ({
  ...word,
  read: (record, fields, at, rows) => fields.length > at + 1 && word.read(record, fields, at, rows),
});

/** One field for several members. */
export const shared = (...words: readonly Word[]): Word => ({
  read: (record, fields, at, rows) => words.map((word) => word.read(record, fields, at, rows)).includes(true),
  write: (record) => words[0].write(record),
});

/** A field that nobody needs. */
export const skip: Word = { read: () => false, write: () => ['0'] };

/** The form that most activities answer in. */
export const usual: readonly Word[] = [count('myvalue'), mask(), num('myvalue2'), num('myvalue3')];

type ByKind = Readonly<Record<number, readonly Word[]>> & { readonly else?: readonly Word[] };

/** An answer's words in order, or by the kind that stands in its first field. */
export type AnswerForm = readonly Word[] | ByKind;

const isByKind = (form: AnswerForm): form is ByKind => !Array.isArray(form);

/** Reads an answer into a record; tells whether anything has changed. A kind that nobody knows changes nothing. */
export function readAnswer(form: AnswerForm, record: Told, fields: readonly string[], rows: Rows = record.rewards()): boolean {
  const words = isByKind(form) ? (form[Number(fields[0])] ?? form.else ?? []) : form;
  const first = isByKind(form) ? 1 : 0;
  return words.map((word, i) => word.read(record, fields, first + i, rows)).includes(true);
}

/** The fields of an answer, as the server writes them. */
export function writeAnswer(form: AnswerForm, record: Told, kind = 1): string[] {
  if (!isByKind(form)) return form.flatMap((word) => word.write(record));
  return [String(kind), ...(form[kind] ?? form.else ?? []).flatMap((word) => word.write(record))];
}

export function bitOf(number: string | number, place: number): 0 | 1 {
  // Beyond 32 rows the usual operators begin anew with the first one.
  const whole = /^-?\d+$/.test(String(number)) ? BigInt(number) : 0n;
  // The highest bit of 32 or 64 comes as a sign, which says nothing of further rows.
  const bits = whole < 0n ? BigInt.asUintN(whole < -(1n << 31n) ? 64 : 32, whole) : whole;
  return (bits >> BigInt(place)) & 1n ? 1 : 0;
}

/** YYMMDD, by the server's clock. */
export const dayText = (ms: number, zoneMinutes = Common.timMgr.serverTimeZone): string =>
  new Date(ms + zoneMinutes * 60_000).toISOString().slice(2, 10).replaceAll('-', '');

/** How many days after its server's opening an activity must have begun for the second and the third of three sets of rows. */
const AGES = [61, 181];

/** Which of three sets of rows is for a server of this age: 1, 2 or 3. */
export function ageOf({
  openTime,
  openServerTime = 0,
  zoneMinutes = Common.timMgr.serverTimeZone,
}: {
  openTime: number;
  openServerTime?: number;
  zoneMinutes?: number;
}): number {
  const [year, month, day] = [2000 + Math.floor(openServerTime / 1e4), Math.floor(openServerTime / 100) % 100, openServerTime % 100];
  const days = Math.ceil((openTime - (Date.UTC(year, month - 1, day) - zoneMinutes * 60_000)) / DAY_MS);
  return 1 + AGES.filter((from) => days >= from).length;
}

const isOn = (day: number, ms: number): boolean => day <= ms && ms < day + DAY_MS;

/** It ends with that day, unless the hour is known already. */
const endsOn = (record: Told, day: number): boolean => !isOn(day, record.endTime - 1) && put(record, 'endTime', day + DAY_MS);

const isGiven = (field: string | undefined): field is string => field !== undefined && field !== '';
const numbersOf = (field: string): number[] => field.trim().split(/\s+/).map((part) => Number(part) || 0);
const member = (of: object, name: string): unknown => (of as Members)[name];

function eachRow(rows: Rows, from: number, change: (row: { id: number }, place: number) => boolean): boolean {
  // By place, not by number: where the table leaves a number out, answers do too.
  return rows.slice(from - 1).map(change).includes(true);
}

function put(into: object, name: string, value: unknown): boolean {
  const before = (into as Members)[name];
  if (before === value || (Array.isArray(value) && String(before) === String(value))) return false;
  (into as Members)[name] = value;
  return true;
}
