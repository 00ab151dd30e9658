/*
 * Gives each place of the divine weapons two ladders of rows, steps and dragon levels, both
 * beginning at a level 0 that asks for no material. The main attribute grows in a straight line
 * with the level on both.
 */
import { EProperty } from '#game/data/attributes';
import { equipLines, mainAttribute } from '#game/items/equipLines';
import { type divineWeaponSteps, GodWeaponEquipStringTable } from '#game/items/lines/isGodWeaponEquip';
import { between } from '#game/items/places';
import { materialOf, worthOf } from '../gearLines';
import type { RowFor, Rows } from './Tables';

const [steel, shard] = [materialOf('isGodWeaponEquip', 1), materialOf('isGodWeaponEquip', 0)];
/**
 * Highest levels, not counts: with level 0 a place has 81 step rows and 31 dragon rows.
 */
export const [STEPS, DRAGONS] = [80, 30];
/** Every tenth dragon level asks for a star more of all twelve pieces. */
const starFor = (level: number): number => 4 + Math.ceil(level / 10);

/** Growth of the divine weapons' places: 1000000 (steps) or 2000000 (dragon) + 1000 x place + level. */
export const rows: Rows<RowFor<typeof divineWeaponSteps>> = Object.fromEntries(between(equipLines.isGodWeaponEquip).flatMap((position) => {
  const attrtype = mainAttribute(position);
  // EProperty turns the attribute's number back into its name, the key under which the worth is
  // kept; the cast matters to the type checker only.
  const worth = worthOf(position, 1)[EProperty[attrtype] as 'atk'];
  const row = (kind: number, level: number, more: object) => ({ id: 1_000_000 * kind + 1000 * position + level, attrtype, attr: worth * level, ...more });
  // Step 12 asks for 2 steel; dragon level 12 for 24 steel, 12 shards and star 4 + 2 = 6. At step
  // 0 the spread of 0 adds no fields.
  return [
    ...Array.from({ length: STEPS + 1 }, (_, level) => row(1, level, { name: GodWeaponEquipStringTable.STEP_TAG[Math.floor(level / 10)], attr2: 50 * level, ...(level && { needitem1: steel, neednum1: 1 + Math.floor(level / 10) }) })),
    ...Array.from({ length: DRAGONS + 1 }, (_, level) => row(2, level, level === 0 ? {} : { needitem1: steel, neednum1: 2 * level, needitem2: shard, neednum2: level, needstar: starFor(level) })),
  ].map((one) => [one.id, one]);
}));
