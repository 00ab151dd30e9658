import { ItemPosition } from '#game/items/ItemPosition';
import type { MapFacts } from '../art/maps/makeMap';
import { prizeTimes } from '../neededPower';
import { rebirthBosses } from '../rebirthBosses';
import { type BossRow, family, type Layer } from './configboss';
import { gearType, rankFor } from './itemtype.gear';
import { boss, rows as monsters } from './monstertype.bosses';
import type { Rows } from './Tables';

const field: readonly Layer[] = [
  { name: 'Chập Chờn', level: 20, maps: [[31_001, 20_011, 20_012], [31_002, 20_013]] },
  { name: 'Trằn Trọc', level: 40, maps: [[31_003, 20_014, 20_015], [31_004, 20_016]] },
  { name: 'Mê Man', level: 60, maps: [[31_005, 20_017, 20_018], [31_006, 20_019]] },
  { name: 'Say Giấc', level: 100, maps: [[31_007, 20_081, 20_082], [31_008, 20_083]] },
  { name: 'Ngủ Vùi', level: 160, maps: [[31_009, 20_084, 20_085], [31_010, 20_086]] },
  { name: 'Quên Sáng', level: 250, maps: [[31_011, 20_087, 20_088], [31_012, 20_089]] },
  { name: 'Mộng Trong Mộng', level: 370, maps: [[31_013, 20_090, 20_091]] },
];
/** A boss of the field may be met so many levels before his own. */
const EARLY = 6;
/** How often somebody who has just reached a level was reborn: the game asks whoever is far beyond a boss before it leads him there. */
const rebirthsAt = (level: number): number => rebirthBosses.findLast((one) => one.level <= level)?.condition ?? 0;

/** Where the bosses of the dreams live and what they drop, keyed by monster and map. */
export const rows = (grounds: MapFacts[]): Rows<BossRow> => family(grounds, field, 120, (monster, { level }, { map, onMap }) => ({
  id: 100_000 * monster + map, number: 100 * (field.findIndex((layer) => layer.level === level) + 1) + onMap + 1, conditionparam: Math.max(level, monsters[monster].level - EARLY),
  funtag: rebirthsAt(monsters[monster].level), items: drops(monster),
}));

/** Three pieces of gear that one wears from his level on, and things so many times over. Those who beat him a little earlier keep the gear until then. */
export function drops(monster: number, level = monsters[monster].level, times = 1): string {
  const rank = rankFor(level);
  const first = ItemPosition.ITEMPOSITION_WRISTBANDS;
  const gear = [10, monster % 6, 11].map((place) => `${gearType(first + place, rank)}*1`);
  const { fightpower } = monsters[monster] ?? boss([monster, '', level, 0], 3, 60);
  return [...gear, `970011901*${times}`, heaps(fightpower, times)].join(',');
}

/** Stones and pills, the more the stronger the boss is: whatever it costs to meet him, they are worth it. */
export function heaps(fightpower?: number, times = 1): string {
  const many = (least: number): number => times * Math.round(least * prizeTimes(fightpower));
  return `980000715*${many(10)},960000010*${many(5)}`;
}
