/*
 * Adds up the KNB a player spends while the rebate event runs and mails him a share of it
 * afterwards. `spent` fills the sum, and `settle` closes it when the event it belongs to is no
 * longer the running one. Login, a regular tick and the next spending all lead to `settle`. The
 * lifetime card is handled here too.
 */
import { assign } from '#engine/assign';
import { ItemResource } from '#game/items/ItemResource';
import { lifetimeCard } from '#game/player/privilegeCards';
import { memoryOf, type SavedPlayer } from '../players/PlayerFile';
import { activities } from '../server/activities';
import { comesBack } from '../server/eventRules';
import type { Feature } from '../server/Feature';
import type { Player } from '../server/Player';
import { rebate } from '../tables/sevendaylateron.recharging';
import { extendCard, forGoodDays, refusalForGood } from './account';

const KING = 3;
const everyMs = 5000;

/** KNB spent since the event began that this began with. */
const spentIn = (saved: SavedPlayer) => memoryOf(saved, 'rebate', () => ({ from: 0, spent: 0 }));

/** Once the event has ended, its share comes by mail; who is away finds it when he is back. */
function settle({ world, saved }: Player): void {
  const own = spentIn(saved);
  // The start of an event serves as its name; 0 means that none is running.
  const from = activities.runs(world, rebate) ? activities.window(world, rebate)!.from : 0;
  // Nothing is due if no sum was begun, or if its event still runs.
  if (!own.from || own.from === from) return;
  const amount = comesBack(own.spent);
  // The sum is cleared before the mail goes out, so another call finds nothing left to pay.
  assign(own, { from: 0, spent: 0 });
  world.file.changed(saved);
  if (amount) world.mail(saved, [{ item: ItemResource.SPECIAL_EMONEY, num: amount }], 'Hoàn Tiêu Phí');
}

/** Part of what was spent comes back; and the card for life. */
export const feature: Feature = {
  functions: { XIAOFEIFANLI: { name: 'Siêu Hoàn Trả', place: 'offers', level: 28, icon: ['two-coins', 'gold'] } },
  icons: { [`item/${lifetimeCard}`]: ['queen-crown', 'gold'] },
  uses: { [lifetimeCard]: (player) => extendCard(player, KING, forGoodDays) },
  usedOnce: [lifetimeCard],
  unusable: { [lifetimeCard]: (player, amount) => refusalForGood(player, KING, amount) },

  spent(player, type, amount) {
    if (type !== ItemResource.SPECIAL_EMONEY || !activities.runs(player.world, rebate)) return;
    // A sum left from an earlier event must be paid out first, or the new amount would be added to
    // it.
    settle(player);
    const own = spentIn(player.saved);
    own.from = activities.window(player.world, rebate)!.from;
    own.spent += amount;
    player.changed();
  },
  login: settle,
  tick(world, nowMs) {
    const looked = world.shared('rebates', () => ({ atMs: 0 }));
    // Players are looked through at most once in five seconds; the time of the last look is shared
    // by the whole world.
    if (nowMs < looked.atMs + everyMs) return;
    looked.atMs = nowMs;
    for (const player of world.players.values()) settle(player);
  },
};
