import { numbers } from '#game/data/numbers';
import type { ConditionRow } from './conditionalunlocking';
import { toRealmShop } from './consumerguideresource.realm';
import type { Rows } from './Tables';

/** From here on the demands stay the same. */
const last = 24;
/** Conditions of this type ask for the role's level. */
export const ofRole = 1;
const ofOwnPower = 2;
const falling = 11;

/** What the first level of each realm asks of a role's own; the two others lie between. */
const roleLevels = [30, 50, 80, 100, 150, 200, 250, 300];
export function roleLevelFor(level: number): number {
  const realm = Math.min(roleLevels.length - 1, Math.floor(level / 3));
  const { [realm]: from, [realm + 1]: to = from } = roleLevels;
  return Math.round(from + ((to - from) * (level % 3)) / 3);
}

/** The condition of a realm level that asks for combat power. */
export const demandOf = (level: number): number => numbers.realm.other + Math.min(last, level);
/** The one of the same realm level that asks for the role's own. */
export const growthOf = (level: number): number => demandOf(last) + 1 + Math.min(last, level);
/** Ten times as much with every six levels. */
const powerFor = (level: number): number => Number((1e4 * 10 ** (level / 6)).toPrecision(2));

/** What the realms ask of a player: of his power, which shrinks, but never below three tenths, and of his level. */
export const rows: Rows<ConditionRow> = Object.fromEntries(Array.from({ length: last + 1 }, (_, level): ConditionRow[] => [
  { id: demandOf(level), type: falling, param1: ofOwnPower, param2: powerFor(level), param3: 0.3 * powerFor(level), desc: 'Lực Chiến đạt ', isfightcon: 0, function: '', realmjump: `${toRealmShop}|18|60|30|81|59|80` },
  { id: growthOf(level), type: ofRole, param1: roleLevelFor(level), param2: 0, param3: 0, desc: `Cấp nhân vật đạt ${roleLevelFor(level)}`, isfightcon: 0, function: '', realmjump: `${toRealmShop}|2|3|10` },
]).flat().map((row) => [row.id, row]));
