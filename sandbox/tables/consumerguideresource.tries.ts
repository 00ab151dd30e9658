/*
 * Defines seven ways, some opening a function directly and others adding a number after a bar. Ids
 * and rows are both derived from the order of `ways`.
 */
import { GameFunNumber as Fun } from '#game/data/GameFunNumber';
import { numbers } from '#game/data/numbers';
import type { sources } from '#game/module/sources';
import type { RowFor, Rows } from './Tables';

const first = numbers.additions.other + 80;
const ways = [
  ['Thần Điện', Fun.YUANSHENBOSS], ['Phong Thần Lộ', Fun.DAHUANGTOWER], ['Chiến Lệnh Sơn Hải', Fun.SHANHAIZHANLING], ['Quà Vườn Mỗi Ngày', `${Fun.TREEPLANTDAY}|305`], ['Săn Bản Đồ', `${Fun.MAYDAYACT}|657`],
  ['Chìa Khóa', `${Fun.MAYDAYACT}|172`], ['Treo Thưởng', Fun.BOUNTYBOSS],
] as const;
/**
 * Reordering `ways` without these names would send references to the wrong target; a new way
 * belongs at the end of both.
 */
export const [toTemples, toRoad, toSeasonPass, toGarden, toMaps, toKeys, toBounties] = ways.map((_, i) => first + i);

/** Ways to what opens and raises things in features and events. */
export const rows: Rows<RowFor<typeof sources>> = Object.fromEntries(ways.map(([txt, jointype], i) => [first + i, { id: first + i, txt, jointype: String(jointype), title: '', openday: '0' }]));
