import { num, table } from '#game/data/table';
import { corralPoints } from '#game/items/itemLookups';

/** Chests, and the points that each asks for. */
export const corralChests = table('gangcorralreward', { id: num, points: num, item: num, num });

/** Beasts of one kind count on by their rank. */
const rankOf = (itemTypeId: number): number => itemTypeId % 1000;

/** The row of a place where beasts are worn. */
export const pointsRow = (position: number) => corralPoints.rows().find(({ pos }) => pos.split('|').includes(String(position)));

/** The rare beast that looks like the little one worn at a place, where the row tells. */
export function figureOf(position: number): number | undefined {
  const { pos = '', figures = '' } = pointsRow(position) ?? {};
  return Number(figures.split('|')[pos.split('|').indexOf(String(position))]) || undefined;
}

/** What a beast that is worn at a place earns in a minute. */
export function pointsOf(itemTypeId: number, position: number): number {
  const { foundation = 0, rankpoint = 0 } = pointsRow(position) ?? {};
  return foundation + rankpoint * rankOf(itemTypeId);
}

const A_PAGE = 5;

/** How far the bar of a page of five chests is filled, from 0 to 1: a fifth for each that is reached, and a part of the next one's. */
export function chestBar(page: number, points: number): number {
  const rows = corralChests.rows().slice(A_PAGE * (page - 1), A_PAGE * page);
  const count = rows.findIndex((row) => points < row.points);
  const reached = count < 0 ? rows.length : count;
  const next = rows.at(Math.min(reached, rows.length - 1));
  if (!next) return 0;
  const before = corralChests.row(next.id - 1)?.points ?? 0;
  return Math.min(1, Math.max(0, 0.2 * Math.min(1, (points - before) / next.points)) + 0.2 * reached);
}
