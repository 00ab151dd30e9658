import { Game } from '#game/Game';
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
