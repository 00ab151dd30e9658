import { ItemPosition } from '#game/items/ItemPosition';
import type { MapFacts } from '../art/maps/makeMap';
import { groundOf } from '../maps';
import type { BossRow } from './configboss';
import { gearType, rankFor } from './itemtype.gear';
import { rows as monsters } from './monstertype.bosses';
import type { Rows } from './Tables';

interface Layer {
  name: string;
  /** From this level on it is open. */
  level: number;
  maps: readonly (readonly [map: number, ...bosses: number[]])[];
}

const field: readonly Layer[] = [
  { name: 'Chập Chờn', level: 20, maps: [[31_001, 20_011, 20_012], [31_002, 20_013]] },
  { name: 'Trằn Trọc', level: 40, maps: [[31_003, 20_014, 20_015], [31_004, 20_016]] },
  { name: 'Mê Man', level: 60, maps: [[31_005, 20_017, 20_018], [31_006, 20_019]] },
];
/** A boss of the field may be met so many levels before his own. */
const EARLY = 6;
const kerun: readonly Layer[] = [
  { name: 'Lông Vũ', level: 200, maps: [[42_701, 20_021, 20_022]] },
  { name: 'Vảy Bạc', level: 230, maps: [[42_702, 20_023, 20_024]] },
  { name: 'Sừng Lửa', level: 260, maps: [[42_703, 20_025, 20_026]] },
];

/** Where the bosses of the dreams live and what they drop. Those of the field are keyed by monster and map, the others by monster. */
export function rows(grounds: MapFacts[]): Rows<BossRow> {
  const inFamily = (layers: readonly Layer[], seconds: number, isField: boolean): BossRow[] => layers.flatMap(({ name, level, maps }, i) => maps.flatMap(([map, ...bosses], place) => {
    const { camps, spawn } = grounds.find(({ id }) => id === groundOf(map))!;
    const open = camps.filter(({ region }) => region === spawn.region);
    return bosses.map((monster, n): BossRow => {
      const { column, row } = open[(n + 1) % open.length];
      return {
        id: isField ? 100_000 * monster + map : monster, monsterid: monster, refreshmap: map, posx: column, posy: row, number: 100 * (i + 1) + (isField ? place : n) + 1,
        conditiontype: 17, conditionparam: isField ? Math.max(level, monsters[monster].level - EARLY) : level, bubbledesc: name, tag: level, funtag: 0, bomb: i + 1, across: 0, refreshtime: seconds, items: drops(monster),
      };
    });
  }));
  return Object.fromEntries([...inFamily(field, 120, true), ...inFamily(kerun, 300, false)].map((row) => [row.id, row]));
}

/** Three pieces of gear that one wears from his level on, and things. Those who beat him a little earlier keep them until then. */
function drops(monster: number): string {
  const rank = rankFor(monsters[monster].level);
  const first = ItemPosition.ITEMPOSITION_WRISTBANDS;
  const gear = [10, monster % 6, 11].map((place) => `${gearType(first + place, rank)}*1`);
  return [...gear, '970011901*1', '980000715*10', '960000010*5'].join(',');
}
