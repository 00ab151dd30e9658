/*
 * Runs a server celebration of three activities: login days, recharging and hunting. Their gift
 * rows all stand with the login activity, whose window also sets the time for the three. Recharges
 * and draws go through count, which adds to the player's deeds and writes down the first player to
 * reach each tier. Those names, kept in the world's memory, open a tier's gift, while login gifts
 * hang on a mask of days.
 */
import { assign } from '#engine/assign';
import { FestivalContent } from '#game/activity/festivals';
import { FIRST_NAMES } from '#game/activity/serverCelebration';
import { dayText } from '#game/activity/words';
import { ActionId } from '#game/net/ActionId';
import { activities } from '../server/activities';
import type { Feature } from '../server/Feature';
import type { Player } from '../server/Player';
import { perUnit } from '../server/purchases';
import { serverZoneMinutes } from '../server/roleOf';
import type { World } from '../server/World';
import { gain } from './activities';

const [login, recharging, hunting] = [628, 629, 630];
/** Where the rows of each begin among those of the first, and how many there are. */
const groups = { [login]: [0, 3], [recharging]: [3, 8], [hunting]: [11, 5] } as const;
type Group = keyof typeof groups;

/**
 * Positions in the result count within the group: recharging gets rows 3 to 10 of the login list
 * as tiers 0 to 7.
 */
const rowsOf = (world: World, group: Group) => {
  const [from, count] = groups[group];
  return activities.rewards(world, login).slice(from, from + count);
};

/** Who was the first to reach each tier since the celebration began. */
function firstsOf(world: World, group: Group): string[] {
  const { from = 0 } = activities.window(world, login) ?? {};
  const all = world.memory('celebration', () => ({ from: 0, names: {} as Record<number, string[]> }));
  // A different start means a new celebration, so the old names are dropped. The record is changed
  // in place because the world holds on to it.
  if (all.from !== from) assign(all, { from, names: {} });
  // Returns the stored list itself, so that what count pushes is kept.
  return (all.names[group] ??= []);
}

function count(player: Player, group: Group, amount: number): void {
  const { world } = player;
  if (!activities.runs(world, login)) return;
  const deeds = activities.counted(player, group);
  deeds.myvalue += amount;
  const firsts = firstsOf(world, group);
  const before = firsts.length;
  // Only the first tier without a name can be filled, which keeps each name at the index of its
  // tier. The list grows during the walk, so one large amount can take several tiers: with one
  // name there, passing tiers 1 and 2 adds two. Recharge limits are given in units and multiplied
  // by perUnit to match the amounts.
  rowsOf(world, group).forEach(({ limitvalue = 0 }, tier) => {
    if (tier === firsts.length && deeds.myvalue >= limitvalue * (group === recharging ? perUnit : 1)) firsts.push(player.name);
  });
  // Without a new first there is nothing to tell the others.
  if (firsts.length === before) return;
  world.changed();
  for (const other of world.players.values()) activities.tell(other, group, FIRST_NAMES);
}

/** The days since the celebration began on which a player was there. */
function signMask(player: Player): number {
  const deeds = activities.counted(player, login);
  deeds.signed = (Number(deeds.signed) || 0) | (1 << (activities.day(player.world, login) - 1));
  return Number(deeds.signed);
}

/** Rows of all three stand with the login gifts; claims name their own activity and place. */
function claim(player: Player, activity: number, index: number): void {
  // Claims count from 1. An index outside the group finds no row, and then only the state is told.
  const row = rowsOf(player.world, activity as Group)[index - 1];
  const refusal = row && gain(player, row);
  if (refusal) player.tip(refusal);
  activities.tell(player, activity);
}

/**
 * Bit i stands for row i, so rows 0 and 2 taken give 5.
 */
const takenOf = (player: Player, group: number): number =>
  rowsOf(player.world, group as Group).reduce((mask, row, i) => mask + (activities.timesTaken(player, row) ? 1 << i : 0), 0);

/** The celebration of the server. */
export const feature: Feature = {
  functions: { ZMKH: { name: 'Khai Hội', place: 'festivals', level: 15, icon: ['flying-flag', 'red'], activitytime: 1 } },
  recharged: (player, amount) => count(player, recharging, amount),
  drew: (player, times) => count(player, hunting, times),
  actions: {
    // The pyramid stands as long as the celebration.
    [ActionId.toSendPyramid](player, [act]) {
      const window = activities.window(player.world, login);
      // The window's end is exclusive; one millisecond less gives the last day on which it still
      // runs.
      if (act === 1 && window)
        player.answer(ActionId.toSendPyramid, [1, 0, 0, ...[window.from, window.to - 1].map((ms) => Number(dayText(ms, serverZoneMinutes)))]);
    },
  },
  activities: {
    [FestivalContent.celebration]: {
      acts: { 2: (player, activity, [, index]) => claim(player, activity, index) },
      refuses(player, { id }) {
        // The last two digits of the id count from 1: an id ending in 05 is place 4, which is
        // recharging, tier 1.
        const place = id % 100 - 1;
        // Tried from the highest start down, since a low start would match the later places too.
        const group = [hunting, recharging, login].find((one) => place >= groups[one as Group][0]) as Group;
        const tier = place - groups[group][0];
        // Login needs the player's own presence on that day. For the others a name at the tier is
        // enough, no matter whose it is.
        const isReached = group === login ? Boolean(signMask(player) & (1 << tier)) : firstsOf(player.world, group)[tier];
        return isReached ? undefined : 'Chưa đạt yêu cầu HĐ!';
      },
      tells: (player, _deeds, activity) => ({
        signMask: signMask(player),
        awardMask: takenOf(player, activity),
        firstName: firstsOf(player.world, activity as Group),
      }),
    },
  },
};
