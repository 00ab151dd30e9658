import { REGION_DYE } from '#modules/shanhailingjie/regions';
import type { MapFacts } from '../art/maps/makeMap';
import { seaRegions } from '../continents';
import { type BossRow, family } from './configboss';
import { drops } from './configboss.dreams';
import type { Rows } from './Tables';

const MINUTES_10 = 600;
const WIND = 'Gió lạ: không mang hình thú của vùng này, mỗi đòn của BOSS đau thêm một nửa.';

/** The regions of the mountain sea: who lives there and leaves dye. The greatest drop twice as much; gear of the region comes besides. */
export const rows = (grounds: MapFacts[]): Rows<BossRow> => family(grounds, seaRegions.map(({ place: name, level, map, bosses }) => ({ name, level, maps: [[map, ...bosses.map(({ id }) => id)]] })), MINUTES_10, (id, { level }) => {
  const { bosses } = seaRegions.find((one) => one.level === level)!;
  const n = bosses.findIndex((one) => one.id === id);
  return { conditiontype: 0, conditionparam: 0, param1: 1, bubbledesc: n ? '0' : WIND, bomb: n === bosses.length - 1 ? 2 : 0, items: `${REGION_DYE}*1,${drops(id, bosses[n].level)}` };
});
