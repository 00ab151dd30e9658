import { type monsterfall, stepId } from '#game/dungeon/dungeonTables';
import { lookPellets } from './itemtype.pills';
import { STAGES } from './monstertype.bosses';
import type { RowFor, Rows } from './Tables';

/** What each stage of the four lines brings with one to three stars: pellets of mount, weapon, wings and clothes. */
export const rows: Rows<RowFor<typeof monsterfall>> = Object.fromEntries(lookPellets.common.flatMap((itemtype, i) => Array.from({ length: STAGES }, (_, n) => [1, 2, 3].map((stars) => {
  const setid = 10 * stepId(i + 1, n + 1) + stars;
  const amount = stars * (n + 1);
  return [setid, { setid, itemtype, mindrop: amount, maxdrop: amount, percent: 100 }] as const;
})).flat()));
