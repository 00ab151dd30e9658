/*
 * Builds condition rows for character levels, realms, combat power and rebirths, each kind in its
 * own hundred of ids. The lists go through one shared row maker, which fills in neutral defaults,
 * and are merged into `rows`, keyed by id.
 */
import { GameFunNumber } from '#game/data/GameFunNumber';
import type { conditionRows } from '#game/data/conditions';
import { toRealmShop } from './consumerguideresource.realm';
import type { RowFor, Rows } from './Tables';
import { realmName } from './upmoxiulev';

export type ConditionRow = RowFor<typeof conditionRows>;

/**
 * Ids follow list position, so 10 gets 101 and 300 gets 109; inserting a threshold in the middle
 * renumbers those after it.
 */
const levels = [10, 30, 50, 80, 100, 150, 200, 250, 300].map((level, i) => levelCondition(101 + i, level));
const realms = [1, 2, 3, 4, 5, 6, 7, 8].map((realm, i) => condition(201 + i, 6, `Cảnh Giới đạt ${realmName(realm)}`, realm));
const powers = [1e4, 1e5, 1e6, 1e7, 1e8].map((power, i) => powerCondition(301 + i, power));
/**
 * `function` comes after the spread so that it replaces the empty default.
 */
const rebirths = [1, 2, 3, 5, 8].map((level, i) => ({ ...condition(401 + i, 5, `Đạt ${level} Chuyển`, level), function: String(GameFunNumber.REINCARNATION) }));

export const rows: Rows<ConditionRow> = Object.fromEntries([...levels, ...realms, ...powers, ...rebirths].map((row) => [row.id, row]));

/** So much combat power: what beats somebody, or what a realm is worth. */
export function powerCondition(id: number, power: number): ConditionRow {
  return { ...condition(id, 9, `Lực Chiến đạt ${power.toLocaleString('vi-VN')}`, power), isfightcon: 1, function: String(GameFunNumber.FORGE_BASE) };
}

export function levelCondition(id: number, level: number): ConditionRow {
  // `realmjump` joins way ids with bars, starting with the realm shop's.
  return { ...condition(id, 1, `Cấp nhân vật đạt ${level}`, level), realmjump: `${toRealmShop}|2|3|10` };
}

function condition(id: number, type: number, desc: string, param1: number): ConditionRow {
  return { id, type, param1, param2: 0, param3: 0, desc, isfightcon: 0, function: '' };
}
