/*
 * Makes the boss rows of the continents and of the tower with one helper, family, which takes the
 * grounds, the lands as layersOf shapes them, a time and a callback for the remaining fields. Each
 * callback looks its land up again by level, so levels must be distinct within each list.
 */
import { STAMINA_DEW } from '#game/boss/continents';
import type { MapFacts } from '../art/maps/makeMap';
import { godContinents, towerLayers } from '../continents';
import { growingPieces } from '../gearLines';
import { type BossRow, family } from './configboss';
import { drops } from './configboss.dreams';
import { rows as privileges } from './revelationprivilege';
import type { Rows } from './Tables';

const MINUTES_10 = 600;
/** A fight in the tower costs so much more on each layer. */
const STAMINA = 10;
const RANKS = 6;
const tokens = Object.values(privileges).map(({ needitem }) => needitem);
const revelation = growingPieces.filter(({ name }) => name === 'isShenQiEquip');

/**
 * Each land becomes one map entry: the map id first, then the ids of its bosses.
 */
const layersOf = (lands: typeof godContinents) => lands.map(({ place: name, level, map, bosses }) => ({ name, level, maps: [[map, ...bosses.map(({ id }) => id)] as const] }));

/** Who lives on the continents of the gods and in their tower, and what they leave: tokens of privileges and dew there, revelation gear here. */
export const rows = (grounds: MapFacts[]): Rows<BossRow> => ({
  ...family(grounds, layersOf(godContinents), MINUTES_10, (id, { level }) => {
    const land = godContinents.findIndex((one) => one.level === level);
    const [unlockid1, unlockid2] = godContinents[land].gates;
    // Land 0 gives token 0 to even ids and token 1 to odd ones, land 1 gives 1 and 2; the
    // remainder wraps past the last token.
    const token = tokens[(land + (id % 2)) % tokens.length];
    return { conditiontype: 0, conditionparam: 0, unlockid1, unlockid2: land ? unlockid2 : 0, bomb: 0, items: `${token}*1,${STAMINA_DEW}*2,${drops(id, level)}` };
  }),
  ...family(grounds, layersOf(towerLayers), MINUTES_10, (id, { level }) => {
    const layer = towerLayers.findIndex((one) => one.level === level);
    const [unlockid1, unlockid2] = towerLayers[layer].gates;
    // Three ranks to a layer: layer 0 takes ranks 1 to 3, and layers from the sixth on share 16 to
    // 18.
    const pieces = revelation.filter(({ rank }) => Math.ceil(rank / 3) === Math.min(RANKS, layer + 1));
    // An id ending in 3 picks entries 21 and 26, wrapped by the number of pieces; with no pieces
    // this would throw.
    const [one, other] = [0, 5].map((n) => pieces[(7 * (id % 10) + n) % pieces.length].type);
    return { conditiontype: 0, conditionparam: 0, unlockid1, unlockid2: layer ? unlockid2 : 0, param1: STAMINA * (layer + 1), bomb: id % 10 > 1 ? 2 : 0, items: `${one}*1,${other}*1,${drops(id, level)}` };
  }),
});
