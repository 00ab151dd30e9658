import { activityRows } from '#game/activity/activityTables';
import type { Figure } from '#game/looks/Showcase';

/** The activity whose four gifts open the line. */
export const FORESHOW = 468;
export const GIFTS = [1, 2, 3, 4] as const;
/** Who gives them, and stands among the gear afterwards. */
export const revelationGod: Figure = { code: 6, id: 15600 };

/** A gift, and the two conditions of which one must be met. */
export const giftOf = (index: number): { items: string; conditions: number[] } => {
  const { items = '', openvalue, openvalue2 } = activityRows.row(100 * FORESHOW + index) ?? {};
  return { items, conditions: [Number(openvalue), Number(openvalue2)].filter(Boolean) };
};
