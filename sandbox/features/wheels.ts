/*
 * Shows the windows of several wheels and keeps one count of rolls shared by the whole server.
 * Each draw on one of them raises that count, is announced with its number, and is told to all who
 * play, because gifts open for everybody by the common count. The count lives in the world's
 * memory together with the start of the event it belongs to.
 */
import { assign } from '#engine/assign';
import { TargetContent } from '#game/activity/targets';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { activities } from '../server/activities';
import type { Feature } from '../server/Feature';
import type { World } from '../server/World';
import { drawKeys } from '../tables/itemtype.draws';
import { together } from '../tables/sevendaylateron.wheels';
import { celebrate, tellWinners } from './draws';

/** What everybody has rolled since the bowl stands there. */
const rolls = (world: World): { from: number; count: number } => {
  // Without a window the start is taken as 0, so the count still has something to belong to.
  const { from = 0 } = activities.window(world, together) ?? {};
  const all = world.memory('bowl', () => ({ from, count: 0 }));
  // A different start means a new event, so the count begins again at 0. It is changed in place,
  // as the world's memory holds this very object.
  if (all.from !== from) assign(all, { from, count: 0 });
  return all;
};

/** Who has rolled, and the how manieth roll it was. */
const luckyHand = (world: World): number => Number(activities.main(world, together)?.condition1);

/** The windows of wheels; how they turn stands with the draws. */
export const feature: Feature = {
  pictures: Object.fromEntries([
    ...[...'0123456789'].map((digit) => [`powerupdate/number_04_${digit}.png`, { w: 32, h: 52, text: digit }]),
    ...['img_hfkh_sz3', 'img_hfkh_sz4', 'img_wyzzl_sz1', 'img_hfkh_text_bs'].map((disc) => [
      `tianmingyouwo/${disc}.png`,
      { w: 352, h: 352, piece: 'ornament-drum' },
    ]),
    ...[1, 2, 3, 4, 5].map((chest) => [`hongmengbox/img_hmys_text_sgl${chest}.png`, { w: 200, h: 36, text: `Rương Hồng Mông ${chest}` }]),
  ]),
  functions: {
    ZPBBB: { name: 'Vòng Quay Báu', place: 'festivals', level: 102, icon: ['compass', 'gold'], activitytime: 1 },
    MAYDAYACTTURN: { name: 'Vòng Quay', place: 'festivals', level: 32, icon: ['swirl-ring', 'red'], activitytime: 1 },
    HONGMENGBOX: { name: 'Rương Hồng Mông', place: 'offers', level: 75, icon: ['locked-chest', 'violet'], activitytime: 1 },
    OPENBETAACT: { name: 'Tụ Bảo', place: 'festivals', level: 106, icon: ['cauldron', 'gold'], activitytime: 1 },
  },
  drew(player, count, fun) {
    // Other wheels have draws too, but only this one adds to the common count.
    if (fun !== GameFunNumber.OPENBETAACT) return;
    // Counted before the announcement, which needs the new total: after 98 rolls, a draw of 5 is
    // announced with 103.
    rolls(player.world).count += count;
    player.world.changed();
    // The item field holds the number of the last roll here, not an item.
    celebrate(player, [{ item: rolls(player.world).count, num: count }], [0, luckyHand(player.world)]);
    for (const other of player.world.players.values()) activities.tell(other, together);
  },
  activities: {
    // What all have rolled together opens gifts for everybody.
    [TargetContent.world]: {
      asks: { 4: (player) => tellWinners(player, luckyHand(player.world)) },
      // The check looks at what all have rolled, so a player can claim even without a roll of his
      // own.
      refuses: ({ world }, { condition }) => (rolls(world).count >= Number(condition) ? undefined : 'Cả máy chủ chưa đủ lượt'),
      // The player's own count comes from his deeds, the server's from the shared memory.
      tells: (player) => ({ myGnum: Number(activities.counted(player, together).myvalue), serverGnum: rolls(player.world).count }),
    },
  },
  cheats: {
    keys: {
      about: 'số chìa khóa của mọi lượt quay, tầm bảo trong lễ',
      // Gives the amount of every kind of key, 10 of each if none is named.
      run: (player, [count = 10]) => {
        for (const key of Object.values(drawKeys)) player.bag.give(key, count);
      },
    },
  },
};
