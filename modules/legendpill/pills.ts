import { gainsOf } from '#game/data/gains';
import { fixedRows, maybeNum, num, table } from '#game/data/table';
import { equipLines, type EquipLineName } from '#game/items/equipLines';
import { type Gear, givenBy } from '#game/items/growthSteps';
import { ItemConst } from '#game/items/ItemConst';
import { itemTypes } from '#game/items/itemTables';
import type { CollectionForm, Owned } from '#game/looks/collection';

/** Stars of the elements, by 100 x element + star. */
export const pillStars = table('legendpillstar', { id: num, needitem: maybeNum, neednum: maybeNum, atk: maybeNum, def: maybeNum, life: maybeNum });

interface Element {
  id: number;
  name: string;
  /** Colour of the name. */
  type: number;
  line: EquipLineName;
  pill: number;
}
const element = (id: number, line: EquipLineName): Element => ({ id, name: equipLines[line].name, type: 6, line, pill: ItemConst.LEGENDPILL_START + id - 1 });

/** The three elements of legend gear, each with its pill. */
export const elements: readonly Element[] = [element(1, 'isIceSnowEquip'), element(2, 'isFireEquip'), element(3, 'isThunderEquip')];

export interface LegendPill extends Owned {
  eaten: number;
}

/** Each pill adds so much of what the element's pieces give, in 1/10000. */
const SHARE = 50;

export const pillsFor = (gear: Gear): CollectionForm<Element, LegendPill> => ({
  rows: fixedRows(elements),
  steps: pillStars,
  isFree: () => true,
  adds(add, id, { star, eaten }) {
    const { line, pill } = elements[id - 1];
    for (const [type, value] of gainsOf(pillStars.row(100 * id + star))) add(type, value);
    for (const [type, value] of gainsOf(itemTypes.row(pill))) add(type, value * eaten);
    if (eaten) for (const [type, value] of gainsOf(givenBy(gear, equipLines[line]))) add(type, Math.floor((value * eaten * SHARE) / 10_000));
  },
});
