/*
 * Gathers the boss rows of five families into one table. The local `place` indexes a family's
 * bosses, lets `family` lay out one map per layer, and merges in what that family's callback says
 * differs. The results are spread into one object keyed by boss id, so ids must be unique across
 * families or the later row wins.
 */
import { ItemConst } from '#game/items/ItemConst';
import { landOf, LANDS } from '#modules/uplevboss/lands';
import { BOTTLE, SHOVEL } from '#modules/valdboss/bottles';
import type { MapFacts } from '../art/maps/makeMap';
import { type FamilyLayer, gearGate, grownBosses, holyLands, levelGate, rareLand, realmLand, swordTemple, valdorGate, valdorLand } from '../bossFamilies';
import { materialOf } from '../gearLines';
import { type BossRow, family } from './configboss';
import { drops, heaps } from './configboss.dreams';
import { rows as monsters } from './monstertype.families';
import type { Rows } from './Tables';

const MINUTES_5 = 300;
/** What they advise: combat power. */
const OWN_POWER = 13;
/**
 * Leads from a boss's row number to the id stored as `monsterid`; bosses without an entry use
 * their own number.
 */
const grown = new Map(grownBosses.map(({ id, row }) => [row, id]));

/** Where they stand, what opens their layers, and what they drop. The last boss of a layer drops the best. */
export function rows(grounds: MapFacts[]): Rows<BossRow> {
  const place = (layers: readonly FamilyLayer[], special: (layer: number, id: number, isGreat: boolean) => Partial<BossRow>): Rows<BossRow> => {
    // `n` counts from 0 within the layer, and `isGreat` marks its last boss.
    const known = new Map(layers.flatMap(({ bosses }, layer) => bosses.map((boss, n) => [boss.id, { ...boss, layer, n, isGreat: n === bosses.length - 1 }] as const)));
    return family(grounds, layers.map(({ place: name, level, map, bosses }) => ({ name, level, maps: [[map, ...bosses.map(({ id }) => id)]] })), MINUTES_5, (monster, { level }) => {
      const { number, layer, n, isGreat, level: own } = known.get(monster)!;
      // `special` is spread last so that a family can replace the defaults, such as setting
      // `conditiontype` to 0.
      return { number, bomb: n + 1, monsterid: grown.get(monster) ?? monster, conditiontype: 11, conditionparam: levelGate(level), items: drops(monster, own), ...special(layer, monster, isGreat) };
    });
  };
  return {
    ...place(swordTemple, (layer) => ({ unlockid: layer ? gearGate(layer) : 0 })),
    // Their layers open by rows of their own.
    ...place(realmLand, (layer, id, isGreat) => ({ conditiontype: 0, conditionparam: 0, ...(isGreat && { items: `${ItemConst.REALMMEDECINE}*1,${drops(id, realmLand[layer].level)}` }) })),
    ...place(rareLand, (layer, id, isGreat) => ({ conditiontype: 0, conditionparam: 0, ...(isGreat && { items: `${ItemConst.FABAOPELLET}*1,${drops(id, rareLand[layer].level, 2)}` }) })),
    ...place(valdorLand, (layer, _id, isGreat) => ({
      conditionparam: layer ? valdorGate(layer) : 0, conditiontype: layer ? 11 : 0, unlockid: layer ? levelGate(valdorLand[layer].level) : 0,
      items: `${materialOf('isValdorEquip', 0)}*${3 + 3 * layer},${SHOVEL}*${isGreat ? 4 : 2}${isGreat ? `,${BOTTLE}*1` : ''},980000715*10`,
    })),
    ...place(holyLands, (at, id, isGreat) => {
      const { material, scroll } = LANDS[landOf(holyLands[at].bosses[0].number) - 1];
      // Every six entries start again at layer 1: index 7 gives layer 2.
      const layer = 1 + (at % 6);
      // In layer 3 an ordinary boss gives 24 of the material and the last one 60, plus a scroll
      // and one of the item numbered next after the material.
      return { conditiontype2: OWN_POWER, conditionparam2: monsters[id].fightpower, items: `${material}*${(isGreat ? 20 : 8) * layer}${isGreat ? `,${material + 1}*1,${scroll}*1` : ''},${heaps(monsters[id].fightpower)}` };
    }),
  };
}
