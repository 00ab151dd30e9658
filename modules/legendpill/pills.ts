/*
 * Describes the three elements of legend gear as growth lines and joins them with the star table,
 * from which the shared growth code builds the pills for a set of gear.
 */
import { maybeNum, num, table } from '#game/data/table';
import { equipLines, type EquipLineName } from '#game/items/equipLines';
import type { Gear } from '#game/items/growthSteps';
import { ItemConst } from '#game/items/ItemConst';
import { lineGrowth, type LinePart, pillWorth } from '#game/items/lineGrowth';

/** Stars of the elements, by 100 x element + star. */
export const pillStars = table('legendpillstar', { id: num, needitem: maybeNum, neednum: maybeNum, atk: maybeNum, def: maybeNum, life: maybeNum });

/**
 * Pill ids follow each other from LEGENDPILL_START in the order of the elements: element 1 has the
 * start itself, element 3 the start plus 2.
 */
const element = (id: number, line: EquipLineName) =>
  ({
    id,
    name: equipLines[line].name,
    type: 6,
    line,
    places: equipLines[line],
    pill: ItemConst.LEGENDPILL_START + id - 1,
    worth: pillWorth.legend,
  }) satisfies LinePart & { line: EquipLineName };

/** The three elements of legend gear, each with its pill. */
export const elements = [element(1, 'isIceSnowEquip'), element(2, 'isFireEquip'), element(3, 'isThunderEquip')];
export const pillsFor = (gear: Gear) => lineGrowth(elements, gear, { steps: pillStars });
