import type { MapFacts } from '../art/maps/makeMap';
import { spiritDragons, spiritTemples } from '../wilderness';
import { type BossRow, family } from './configboss';
import { drops } from './configboss.dreams';
import type { Rows } from './Tables';

const [MINUTES_10, MINUTES_30] = [600, 1800];
/** Pearls for the dragons lie in the temples. */
const PEARL = 980_005_250;

/** Who lives in the temples of the spirits, and the dragons behind them. */
export const rows = (grounds: MapFacts[]): Rows<BossRow> => Object.assign({},
  ...spiritTemples.map(({ place: name, level, map, bosses }) => family(grounds, [{ name, level, maps: [[map, ...bosses.map(({ id }) => id)]] }], MINUTES_10, (id) => ({
    conditiontype: 0, conditionparam: 0, items: `${PEARL}*2,${drops(id, level)}`,
  }))),
  ...spiritDragons.map(({ id, name, level, map, type, needs, gate }) => family(grounds, [{ name, level, maps: [[map, id]] }], MINUTES_30, () => ({
    conditiontype: 0, conditionparam: 0, unlockid1: gate, param1: 10_000 * type + needs, items: drops(id, level),
  }))),
);
