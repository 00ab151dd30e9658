import { type BossRow, bossRow, godcontinent, monstertype } from '#game/actors/actorTables';
import { num, type RowOf, table } from '#game/data/table';
import { itemTypes } from '#game/items/itemTables';

export const TEMPLE_SORT = 136;
export const DRAGON_SORT = 138;
/** What a fight with a dragon costs. */
export const DRAGON_ITEM = 980_005_250;
/** Fights that a temple grants until they grow back. */
export const TEMPLE_CHANCES = 6;

/** Temples in the order in which the server's age opens them; types follow one another. */
export const temples = table('genshintemple', {
  id: num, type: num, stage: num, templelev: num, mapid: num, openserverday: num,
  /** How good the dragons' pieces are from this day on. */
  maxequiplev: num,
});
export type Temple = RowOf<typeof temples>;

/** The last row that has opened by a day of the server's life. */
const lastOpen = (day: number): Temple | undefined => temples.rows().findLast(({ openserverday }) => openserverday <= day);
export const typeOn = (day: number): number => lastOpen(day)?.type ?? 0;

/** The temples of the day's type by their level, and the one that opens next. */
export function templesOn(day: number): readonly Temple[] {
  const type = typeOn(day);
  const own = temples.rows().filter((row) => row.type === type);
  const open = own.filter(({ openserverday }) => openserverday <= day);
  // One that opens again, with better pieces, is open all the while.
  const next = own.find(({ openserverday, templelev }) => openserverday > day && !open.some((row) => row.templelev === templelev));
  return [...new Map([...open, ...(next ? [next] : [])].map((row) => [row.templelev, row])).values()];
}

/** The day on which the next type begins; 0 for none. */
export const nextTypeDay = (day: number): number => temples.rows().find((row) => row.openserverday > day && row.type !== typeOn(day))?.openserverday ?? 0;

/** Whoever lives on the temples' maps. */
export function templeBosses(day: number): readonly BossRow[] {
  return templesOn(day).flatMap(({ mapid, templelev }) =>
    monstertype
      .rows()
      .filter((monster) => monster.mapid === mapid)
      .map(({ id }, i) =>
        bossRow({ id, number: 100 * templelev + i + 1, refreshmap: mapid, items: godcontinent.row(id)?.items, across: godcontinent.row(id)?.across }),
      ),
  );
}

/** The dragons of the day's type, each on a map of its own. */
export function dragonsOn(day: number): readonly BossRow[] {
  const type = typeOn(day);
  return godcontinent.rows().filter(({ id, param1 = 0 }) => type > 0 && Math.floor(param1 / 10_000) === type && monstertype.row(id)?.sort === DRAGON_SORT)
    .map((row, i) => ({ ...row, number: 100 * (i + 1), items: [...piecesOn(day, row.id), row.items].join(',') }));
}
export const dragonNeeds = ({ param1 = 0 }: { param1?: number }): number => param1 % 100;

const FIRST_PLACE = 522;
/** The colour of a piece by its level: the last that each colour has. */
const colours = [[9, 2], [19, 3], [29, 4], [59, 5], [89, 6], [119, 7], [149, 8], [160, 9]] as const;

/** The pieces that a dragon of the day's type may drop. */
export const piecesOn = (day: number, id: number): string[] => dragonPieces(id, typeOn(day), lastOpen(day)?.maxequiplev ?? 0);

/** Three pieces of the spirit's gear that a dragon may drop: better with the server's age, and with the dragon's place among the ten. */
export function dragonPieces(id: number, type: number, best: number): string[] {
  const level = Math.max(1, best + (id % 10 || 10) - 6);
  const [, colour = 0] = colours.find(([last]) => level <= last) ?? [];
  return colour
    ? [0, 1, 2]
        .map((i) => 100_000_000 + 100_000 * (FIRST_PLACE + i + 10 * (type - 1)) + 1000 * colour + level)
        .filter((piece) => itemTypes.row(piece))
        .map((piece) => `${piece}*1`)
    : [];
}
