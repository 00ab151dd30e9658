import { itemTypes } from '#game/items/itemTables';
import { PlayerAttrib } from '#game/player/PlayerAttrib';
import { days } from '#modules/promotetarget/days';
import { subjects } from '../competition';
import { memoryOf, type SavedPlayer } from '../players/PlayerFile';
import { activities } from './activities';
import { type HeldItem, isWorn } from './Bag';
import { levelsOf } from './levels';
import { isRival } from './rivals';
import { powerOf } from './strengthOf';
import type { World } from './World';

const [ORANGE, HIGH_RANK] = [4, 10];
const worn = (counts: (type: number) => boolean) => (player: SavedPlayer): number => (
  memoryOf(player, 'bag', () => ({ items: [] as HeldItem[] })).items.filter((item) => isWorn(item) && counts(item.type)).length
);

/** How far a player is in the subjects that count from no day's beginning, by the theme. */
const scores: Readonly<Record<number, ((player: SavedPlayer, world: World) => number) | undefined>> = {
  1: ({ attributes }) => attributes[PlayerAttrib.ATTRIB_LEV],
  2: powerOf,
  3: (player) => levelsOf(player).realm,
  // Nobody made up is reborn by himself.
  7: (player, world) => levelsOf(player).rebirth || (isRival(player) ? madeUp(player, world, days[6].ranking, subjects[6].goals[4]) : 0),
  8: worn((type) => (itemTypes.row(type)?.color ?? 0) >= ORANGE),
  10: worn((type) => (itemTypes.row(type)?.rank ?? 0) >= HIGH_RANK),
  13: powerOf,
};

/** How far a player is in a theme; he may be away. */
export const scoreIn = (player: SavedPlayer, world: World, theme: number): number => (
  scores[theme]?.(player, world) ?? countedIn(player, world, days[theme - 1].ranking, subjects[theme - 1].goals[4])
);

/** What somebody has counted up in a ranking; the best of those whom nobody plays come to about `top`. */
export const countedIn = (player: SavedPlayer, world: World, activity: number, top: number): number => (
  isRival(player) ? madeUp(player, world, activity, top) : activities.doneBy(player, world, activity)?.myvalue ?? 0
);

const topLevel = 189;

/** What a made-up player has done by now in a race: the strong do more, each at a pace of his own. */
function madeUp({ id, attributes }: SavedPlayer, world: World, activity: number, top: number): number {
  const { from, to } = activities.window(world, activity) ?? { from: Infinity, to: Infinity };
  if (world.nowMs < from) return 0;
  const share = Math.min(1, (world.nowMs - from) / (to - from));
  const pace = 0.4 + ((id * 37 + activity * 11) % 60) / 60;
  return Math.floor(top * share * pace * Math.min(1, attributes[PlayerAttrib.ATTRIB_LEV] / topLevel));
}
