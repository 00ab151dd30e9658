import { Game } from '#game/Game';
import { equipLines } from '#game/items/equipLines';
import { type GrowthStep, type GrowthStepName, growthSteps } from '#game/items/growthSteps';
import { ItemPosition as P } from '#game/items/ItemPosition';
import { blessedPlace } from '#game/items/lines/isZodiacEquip';
import type { Cost } from '#game/shop/costs';

/*
 * What rows of tables ask for, in the server's own words: the columns that name things and how many. The client finds them by a rule of its own, so
 * that a wrong price shows. A table without a place here asks for nothing, and is told.
 */
const columns: Readonly<Record<string, string>> = {
  'needitem*neednum':
    'deputybodylev deputybodyupstar expjewelryforge feijianupstar iceandsnowequipuplev inheritedtreasures legendpillstar moonspirit normalepforging primitiveequipuplev putiequipawaken realmequipawaken realmxiulianlevel revelationprivilege shanhaikunhuaxinglev shengxiao titleupstar valdorprivilege',
  'needitem*needmnum': 'bodhiequipopenlight',
  'needitem*needitemnum': 'gmprivilege mountseacardstar revelationenchant swordspiritmagic vlchangeshapespiritroot',
  'needitem*needitemnum needitem2*needitemnum2': 'shanhaikunstar',
  'needitem1*neednum1 needitem2*neednum2':
    'divineringcastuplev divineringpartstar exchange godweapon lordequipuplev putitreeuplev rareanimalsskill scabbardgirdleuplev shanhaicolor therionequipforging touxianupstar weaponstorageuplev yuanshen',
  'needitem1*needcount1 needitem2*needcount2 needitem3*needcount3': 'synthesis',
  'needitemtype*needitemnum': 'goldensnakeblessing',
  'needitemtype1*needitemnum1 needitemtype2*needitemnum2': 'snakeyearsupstar',
  'needitemtype*needitemcount needitemtype1*needitemcount1': 'magiceffecttype',
  'debris*debrisnum': 'rareanimalstype',
  'upitem*upnum': 'rareanimalsstar',
  'item*num': 'equippartbless ridinglevelattr skinunreallevel statueupstar swordspiritbase touxiang',
  'item1*num1': 'fashionunreal godarmsunreal halounreal ridingpostleveldata ridingstarattr skinunrealstar wingunreal',
  'item1*num1 item2*num2 item3*num3': 'publicequipuplevel',
  'itemtype*itemnum': 'luosanlevelattr magicweaponlevel magicweaponstar rareanimalphopen rareanimalshock',
};

const pairsIn = (text: string) => text.split(' ').map((pair) => pair.split('*') as [item: string, amount: string]);
const columnsOf = new Map(Object.entries(columns).flatMap(([pairs, tables]) => tables.split(' ').map((table) => [table, pairsIn(pairs)] as const)));

type Cells = Readonly<Record<string, number | string | undefined>>;

/** In which table each row stands. */
const tables = new WeakMap<object, ReadonlyMap<object, string>>();
function tableOf(row: object): string | undefined {
  const { jsons } = Game as unknown as { jsons: Readonly<Record<string, Readonly<Record<string, object>>>> };
  const known =
    tables.get(jsons) ??
    new Map(Object.entries(jsons).flatMap(([table, rows]) => (columnsOf.has(table) ? Object.values(rows).map((one) => [one, table] as const) : [])));
  tables.set(jsons, known);
  return known.get(row);
}

/** All rows of the tables that are told above. */
export const tablesTold = (): object[] => {
  const { jsons } = Game as unknown as { jsons: Readonly<Record<string, Readonly<Record<string, object>>>> };
  return [...columnsOf.keys()].flatMap((table) => Object.values(jsons[table] ?? {}));
};

/** What a row asks for; nothing where there is no row. `pairs`: where it asks for several things, each in columns of its own. */
export function askedBy(row: object | undefined, pairs?: string): readonly Cost[] {
  if (!row) return [];
  const cells = row as Cells;
  const read = pairs ? pairsIn(pairs) : columnsOf.get(tableOf(row) ?? '');
  if (!read) console.error(`what row ${cells.id} asks for is not told: its table has no place in sandbox/server/tablePrices.ts`);
  return (read ?? []).flatMap(([thing, amount]) => {
    // A thing without a number is asked for once.
    const [item, num] = [Number(cells[thing]), Number(cells[amount] ?? 1)];
    return item > 0 && num > 0 ? [{ item, num }] : [];
  });
}

// ---- The rows that levels of places have

const of1000 = (position: number, level: number): number => 1000 * position + level;
const of100 = (position: number, level: number): number => 100 * position + level;
const after = (first: number) => (_position: number, level: number): number => first + level;

/** By the step of a line: the number of the row that the next level of a place costs, and gives. */
const rowsOfLevels: Partial<Readonly<Record<GrowthStepName, (position: number, level: number) => number>>> = {
  bless: after(1000), bless2: after(2000), saddle: after(10_000),
  moonSpirit1: after(100), moonSpirit2: after(200), moonSpirit3: after(300), moonSpirit4: after(400), moonSpirit5: after(500),
  iceSnowStar: of1000, overlordStar: of1000, valdorLevel: of1000,
  bodyStar: of100, putiLight: of100, saddleGrade: of100,
  holyBeastShape: (position, level) => 100_000 + of100(position, level), holyBeastTotem: (position, level) => 200_000 + of100(position, level),
  weaponStep: (position, level) => 1_000_000 + of1000(position, level), weaponDragon: (position, level) => 2_000_000 + of1000(position, level),
  // Sets of nine places each.
  mountainSeaColour: (position, level) => of100(1 + Math.floor((position - P.ITEMPOSITION_SHANHAI_ONEB) / 9), level),
  // The tiger's blessing, and the dragon's.
  zodiacBlessing: (position, level) => of1000(blessedPlace(1) === position ? 1 : 2, level),
  realmAwakening: (position, level) => (level > 1 ? 0 : position),
};
const names = new Map(Object.entries(growthSteps).map(([name, step]) => [step as GrowthStep, name as GrowthStepName]));

/** What the next level of a place asks for; of a piece that becomes another, its type tells the row. */
export function askedForLevel(step: GrowthStep, position: number, levelOrType: number): readonly Cost[] {
  const number = step.level === 'type' ? levelOrType : rowsOfLevels[names.get(step)!]?.(position, levelOrType);
  if (number === undefined) console.error(`what ${names.get(step)} asks for is not told: it has no place in sandbox/server/tablePrices.ts`);
  const price = askedBy(step.rows.row(number ?? 0));
  // Gear of the investiture names a second thing that it does not take.
  return step.level === 'type' && inInvestiture(position) ? price.slice(0, 1) : price;
}
const inInvestiture = (position: number): boolean => position >= equipLines.isFengShenEquip.first && position <= equipLines.isFengShenEquip.last;
