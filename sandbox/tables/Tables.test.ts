/*
 * Holds the loaded tables against the client's code and against each other. Many of the tests
 * gather the offending rows as readable lines and expect none, so that a failure names the rows to
 * mend. Where rows are filtered first, a lower bound on their number keeps a test from passing
 * because it found nothing to look at.
 */
import { existsSync, readdirSync, readFileSync } from 'node:fs';
import { fileURLToPath, pathToFileURL } from 'node:url';
import { expect, test, vi } from 'vitest';
import { EnumGame } from '#game/actors/EnumGame';
import { checkTables } from '#game/data/table';
import { Game } from '#game/Game';
import { AssetJson, type Tables as ClientTables } from '#game/main/AssetJson';
import { FUNNAME } from '#game/mainscreen/DistributeStringTable';
import { isHunt } from '#game/module/sources';
import { costs } from '#game/shop/costs';
import { byColumns } from '../byColumns';
import { models } from '../figures';
import { loadFolder } from '../loadFolder';
import { pictures } from '../pictures';
import type { Feature } from '../server/Feature';
import { openFunctions } from '../server/functions';
import { loadTables } from '#tests/play/loadTables';
import { lettersAfter } from './letterWords';
import type { SkillRow } from './magiceffecttype';

/** The client's files that say which columns they read. */
function* readers(folder: string): Generator<string> {
  // Goes down into subfolders and yields the files that call table('...'), leaving out tests.
  for (const entry of readdirSync(folder, { withFileTypes: true })) {
    const path = `${folder}/${entry.name}`;
    if (entry.isDirectory()) yield* readers(path);
    else if (/(?<!\.test)\.ts$/.test(entry.name) && /\btable\('/.test(readFileSync(path, 'utf8'))) yield path;
  }
}

// Errors are caught before the tables load, because loading reports a row that two features share
// through console.error. Importing the readers comes before checkTables, so that their table(...)
// calls have run by then. Warnings count only from the check itself.
test('every table has the columns that the game reads, and no two features have a row of one number', async () => {
  const root = fileURLToPath(new URL('../..', import.meta.url));
  for (const folder of ['code/game', 'modules'].filter((name) => existsSync(root + name))) for (const path of readers(root + folder)) await import(/* @vite-ignore */ pathToFileURL(path).href);
  const error = vi.spyOn(console, 'error').mockImplementation(() => {});
  const tables = await loadTables();
  // The game gets a copy, so nothing it does to its rows reaches the loaded tables.
  Object.assign(Game, { jsons: structuredClone({ ...tables.all('res'), ...tables.all('modules') }) });
  const warn = vi.spyOn(console, 'warn').mockImplementation(() => {});
  checkTables();
  expect([...error.mock.calls, ...warn.mock.calls].map(([text]) => text)).toEqual([]);
});

// Takes the way of the real data: turned into columns, written as JSON, read by AssetJson, and
// then equal to the rows at the start.
test('tables arrive as they were sent', async () => {
  const tables = (await loadTables()).all('res');
  const arrived = new AssetJson();
  for (const [name, table] of Object.entries(byColumns(tables))) arrived.setJson(name, JSON.stringify(table));
  for (const [name, rows] of Object.entries(tables)) expect((arrived as ClientTables)[name], name).toEqual(rows);
});

/** What their rows name is given, sold or shown, not paid. */
const given = new Set([
  'athleticshoppingmall', 'equiplink', 'exchangeshop', 'expflashbuy', 'findresources', 'gangcorralreward', 'legendlordboss', 'monsterfall', 'primitivepointstore', 'primitivepool', 'primitiveweekawarditem',
  'rewardmissionitem', 'roadtodeityprize', 'sevendaygift', 'shoppingmall', 'skinevents', 'task', 'xunbaopool',
]);

test('whatever something costs says where it can be had', async () => {
  const tables = await loadTables();
  const items = tables.get<{ name: string }>('itemtype')!;
  const ways = tables.get<{ linktype?: string }>('itemresource')!;
  const known = tables.get('consumerguideresource')!;
  // Tables in `given` are skipped, as their items are not a price.
  const paid = Object.entries({ ...tables.all('res'), ...tables.all('modules') }).flatMap(([table, rows]) => (given.has(table) ? [] : Object.values(rows).flatMap((row) => costs(row).map(({ item }) => ({ table, item })))));
  // One known way among those parted by "|" is enough. Items that itemtype lacks are passed over
  // here.
  const lost = paid.filter(({ item }) => items[item] && !ways[item]?.linktype?.split('|').some((way) => known[way]));
  expect(paid.length).toBeGreaterThan(1000);
  expect([...new Set(lost.map(({ table, item }) => `${table}: ${item} ${items[item].name}`))]).toEqual([]);
});

test('who lacks levels is not sent to beasts that bring him hardly any experience', async () => {
  const tables = await loadTables();
  const ways = tables.get<{ id: number; txt: string; jointype: string }>('consumerguideresource')!;
  const beasts = tables.get<{ level: number }>('monstertype')!;
  const demands = Object.values(tables.get<{ type: number; param1: number; realmjump?: string }>('conditionalunlocking')!).filter(({ type, realmjump }) => type === 1 && realmjump);
  // A demand with several ways gives one entry for each of them, all with the level that is asked.
  const sent = demands.flatMap(({ param1, realmjump }) => realmjump!.split('|').map((id) => ({ to: param1, way: ways[id] })));
  expect(sent.length).toBeGreaterThan(50);
  // Who needs level 100 may be sent to beasts of level 50, but one of level 49 is reported. Ways
  // that are no hunt are not judged.
  expect(sent.filter(({ to, way }) => isHunt(way) && beasts[way.jointype].level < to / 2).map(({ to, way }) => `${to}: ${way.txt}`)).toEqual([]);
});

test('what the mall is said to have stands on a shelf of its own, or is sold to who lacks it', async () => {
  const tables = await loadTables();
  const items = { ...tables.get<{ name: string }>('itemtype'), ...tables.get<{ name: string }>('virtualitem') };
  // A row counts on shelves 1 to 4, or when its id is 7, the item and 0 put together: item 123
  // would need row 71230.
  const sold = new Set(Object.values(tables.get<{ id: number; itemtype: number; type: number }>('shoppingmall')!).flatMap(({ id, itemtype, type }) => (type <= 4 || id === Number(`7${itemtype}0`) ? itemtype : [])));
  const said = Object.entries(tables.get<{ linktype?: string }>('itemresource')!).flatMap(([id, { linktype }]) => (items[id] && linktype?.split('|').includes('1') ? Number(id) : []));
  expect(said.length).toBeGreaterThan(100);
  expect(said.filter((id) => !sold.has(id)).map((id) => `${id} ${items[id].name}`)).toEqual([]);
});

test('a skill that the player raises can be raised as far as there are levels', async () => {
  const rows = Object.values((await loadTables()).get<SkillRow>('magiceffecttype')!).filter(({ generality, type }) => generality && type);
  const tops: Record<number, number> = {};
  // Finds the highest level that each type has a row for; a row without a level counts as 1.
  for (const { type, level = 1 } of rows) tops[type!] = Math.max(tops[type!] ?? 1, level);
  expect(Object.values(tops).filter((top) => top > 1).length).toBeGreaterThan(20);
  // With rows up to level 5, a row whose maxlev is 3 is reported. A missing maxlev counts as 1,
  // and rows with 0 are left out.
  expect(rows.filter(({ type, maxlev = 1 }) => maxlev > 0 && maxlev < tops[type!]).map(({ id, name }) => `${id} ${name}`)).toEqual([]);
});

test('who casts a skill stands again afterwards', async () => {
  const actions = Object.values((await loadTables()).all('res').magiceffecttype as Record<number, { action?: string }>).map(({ action }) => action);
  // A looping action would not end by itself, so no skill may name one.
  expect(actions.filter((action) => action && EnumGame.isLoopAction(action))).toEqual([]);
});

test('whatever is promised, asked for or sent by letter exists', async () => {
  const tables = await loadTables();
  const things = { ...tables.get('itemtype'), ...tables.get('virtualitem') };
  // Fits columns such as item, itemid, item2, prizeitem1 or needitemtype.
  const isThing = /^(prize|need)?item(type|id)?\d*$/i;
  // "item*amount" in words, or the number of a thing in a column of its own. Some ask for levels there, which are smaller.
  const lowest = 100_000;
  // From "4*10000|980000715*5" this takes 4 and 980000715; the amounts after the star are left.
  // The look behind keeps a match from starting within a number or after a point or colon. Small
  // numbers such as 4 drop out later through `lowest`.
  const named = (column: string, value: unknown): number[] => (typeof value === 'string' ? [...value.matchAll(/(?<![\d.:])(\d+)\*\d/g)].map(([, item]) => Number(item)) : typeof value === 'number' && value > 0 && isThing.test(column) ? [value] : []);
  // In letters an array stands for a thing sent, with its number first; other tables go through
  // `named`.
  const promised = Object.entries({ ...tables.all('res'), ...tables.all('modules'), letter: lettersAfter }).flatMap(([table, rows]) => Object.entries(rows).flatMap(([id, row]) => (
    Object.entries(row as object).flatMap(([column, value]: [string, unknown]) => (table === 'letter' && Array.isArray(value) ? [value[0] as number] : named(column, value)).map((item) => ({ item, from: `${table} ${id} ${column}` })))
  )));
  expect(promised.length).toBeGreaterThan(5000);
  expect(promised.filter(({ item }) => item >= lowest && !things[item]).map(({ item, from }) => `${from}: ${item}`)).toEqual([]);
});

test('whoever is called after a beast looks like it', async () => {
  // Dragons are found anywhere in a name, the others only at its start. The last pattern fits no
  // figure at all, so a monster of those names is reported once its model has a type.
  const kinds: [name: RegExp, figure: RegExp][] = [
    [/\b(Rồng|Long)(?!\p{L})/u, /dragon|serpent/], [/^(Hổ|Bạch Hổ) /u, /tiger/], [/^(Sói|Lang) /u, /wolf/], [/^(Cáo|Hồ) /u, /fox|vixen/], [/^(Rùa|Quy) /u, /turtle|tortoise/],
    [/^(Trâu|Ngưu) /u, /buffalo|ox$/], [/^(Phượng|Chim|Bằng|Hạc|Cú|Quạ) /u, /bird|roc$/], [/^(Rắn|Mãng) /u, /snake|serpent/], [/^Lân /u, /qilin/], [/^(Vượn|Khỉ) /u, /ape$/], [/^Bọ Cạp /u, /scorpion/],
    [/^Côn /u, /kun/], [/^Thỏ /u, /rabbit/], [/^Gà /u, /chick/], [/^Gấu /u, /panda/], [/^(Cóc|Mã|Ngựa|Mèo|Chó|Heo|Dơi|Nhện) /u, /^$/],
  ];
  const monsters = Object.values((await loadTables()).get<{ name: string; rid: number }>('monstertype')!);
  // A name that fits several kinds is checked against each of them.
  const named = monsters.flatMap(({ name, rid }) => kinds.flatMap(([word, figure]) => (word.test(name) ? { name, figure, type: models[rid]?.type ?? '' } : [])));
  expect(named.length).toBeGreaterThan(200);
  expect(named.filter(({ figure, type }) => !figure.test(type)).map(({ name, type }) => `${name}: ${type}`)).toEqual([]);
});

test('a picture of what has just opened says the name that its icon has', async () => {
  const tables = await loadTables();
  const features = await loadFolder<{ feature: Feature }>(fileURLToPath(new URL('../features', import.meta.url)));
  // This has to come before `distribute` is read, since the test relies on the functions that it
  // opens there.
  openFunctions(tables, [...features.values()].map(({ feature }) => feature));
  const functions = tables.get<{ name: string; openparam: number }>('distribute')!;
  const opening = Object.entries(FUNNAME).filter(([id]) => functions[id].openparam > 1);
  expect(opening.length).toBeGreaterThan(5);
  // Both lists follow the order of `opening`, so a difference shows which picture is wrong.
  expect(opening.map(([, picture]) => pictures[picture].text)).toEqual(opening.map(([id]) => functions[id].name));
});
