import { numbers } from '#game/data/numbers';
import type { ConditionRow } from './conditionalunlocking';
import { toRealmShop } from './consumerguideresource.realm';
import type { Rows } from './Tables';

/** From here on the demand stays the same. */
const last = 24;
const ofOwnPower = 2;
const falling = 11;

/** The condition of a realm level that asks for combat power. */
export const demandOf = (level: number): number => numbers.realm.other + Math.min(last, level);
/** Ten times as much with every six levels. */
const powerFor = (level: number): number => Number((1e4 * 10 ** (level / 6)).toPrecision(2));

/** What the realms ask of a player's power. It shrinks, but never below three tenths. */
export const rows: Rows<ConditionRow> = Object.fromEntries(Array.from({ length: last + 1 }, (_, level) => [demandOf(level), {
  id: demandOf(level), type: falling, param1: ofOwnPower, param2: powerFor(level), param3: 0.3 * powerFor(level), desc: 'Lực Chiến đạt ', isfightcon: 0, function: '', realmjump: `${toRealmShop}|18|60|30|81|59|80`,
}]));
