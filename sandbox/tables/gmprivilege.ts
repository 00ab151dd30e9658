/*
 * Spreads the few levels listed in opens over ten rows, each showing the silver, what its level
 * newly brings, what lower levels gave before, and the price in tokens.
 */
import type { GmLevel } from '#game/player/gmLevels';
import { gmToken } from './itemtype.privilege';
import type { Rows } from './Tables';

/** What a GM level adds to the silver of each fallen monster. */
export const silverPerKill = (level: number): number => 20 * level;

/** What single levels open besides. */
const opens: Readonly<Record<number, readonly string[]>> = {
  2: ['Treo máy tự nhặt hết đồ rơi', 'Treo máy không giới hạn phạm vi', 'Vào Mộng: càn quét mọi tầng'],
  3: ['Vào Mộng: thêm 1 lượt mỗi ngày'],
  5: ['Vào Mộng: thêm 1 lượt mỗi ngày'],
  6: ['Công, Thủ, HP tăng 1%'],
};

export const rows: Rows<GmLevel> = Object.fromEntries(Array.from({ length: 10 }, (_, i) => {
  const id = i + 1;
  const news = opens[id] ?? [];
  // Levels 3 and 5 open the same line, so without the Set below it would stand twice among the
  // kept ones from level 6 on.
  const kept = Object.entries(opens).flatMap(([level, lines]) => (Number(level) < id ? lines : []));
  const lines = [`Hạ yêu thú: mỗi con thêm ${silverPerKill(id)} Thỏi Bạc`, ...news, ...new Set(kept)].slice(0, 6);
  // Level 2 gets tag 0-1-1-1: new lines are 1, silver and kept ones 0. Level 5 needs 3 * 3 = 9
  // tokens; from level 4 on originalprice is undefined.
  return [id, {
    id, des: lines.join('~'), tag: lines.map((_line, n) => (n > 0 && n <= news.length ? 1 : 0)).join('-'),
    awards: `960000010*${5 * id},980000715*${10 * id},4*${10_000 * id},960000601*${20 * id}`,
    needitem: gmToken, needitemnum: id <= 3 ? id : 3 * (id - 2), originalprice: [500, 1500, 3000][i],
  }];
}));
