/*
 * Runs the region bosses of the mountain sea: who may go in, how many wins a day count, what a win
 * adds and how the wind hurts. Requests to enter or leave are handed to the shared boss code,
 * which finds the rules here under REGION_SORT. The day's tries are the kills counted under that
 * same key, read by the limit, the message and the cheat alike.
 */
import { ItemResource } from '#game/items/ItemResource';
import { rewardsOf } from '#game/items/rewards';
import { RegionAct } from '#game/net/commands/ShanHaiLingJie';
import { Commands } from '#game/net/Commands';
import { int64 } from '#game/net/record';
import { areRegionsOpen, isHarmed, piecesFor, REGION_DYE, REGION_SORT } from '#modules/shanhailingjie/regions';
import { seaRegions } from '../continents';
import { timesADay } from '../priceList';
import { bossesOf, killsOf } from '../server/bosses';
import { chance, oneOf } from '../server/chance';
import type { Feature } from '../server/Feature';
import { guildRefusal } from '../server/guilds';
import { Monster } from '../server/Monster';
import { Player } from '../server/Player';
import { asks, byAct } from '../server/requests';
import type { BossRow } from '../tables/configboss';
import { DYE_WORTH } from '../tables/itemtype.continents';
import { paid } from './godisland';
import { hasPower, SeaPower } from './season';

/**
 * Rolled once a win, and only if piecesFor has found something to give.
 */
const PIECE_CHANCE = 0.5;
/** So much more a blow takes of whoever the region's wind harms. */
const WIND = 0.5;
const maps = new Set(seaRegions.map(({ map }) => map));

/** The shape that a player has taken. */
const shapesOf = (player: Player): readonly number[] =>
  player.world.features.find(({ publishes }) => publishes?.shanHaiEquipMakeOver)?.publishes?.shanHaiEquipMakeOver?.(player) ?? [];

const tell = (player: Player): void => player.send(Commands.MSG_SHANHAILINGJIE, int64, killsOf(player)[REGION_SORT] ?? 0, RegionAct.tries);

/** Five regions of the mountain sea, for members of guilds, ten tries a day. */
export const feature: Feature = {
  functions: { SHANHAILINGJIE: { name: 'Sơn Hải Linh Giới', level: 200 } },
  bossRows: (world) => Object.values(world.rows<BossRow>('eightacrossreverboss')).map(paid),

  bosses: {
    [REGION_SORT]: {
      refusal(player) {
        if (!areRegionsOpen(player.world.hour)) return 'Sơn Hải nghỉ từ 1:00 đến 8:00';
        return guildRefusal(player);
      },
      // Tries are counted as kills, so the limit is reached when the count equals regionFights.
      spent: (player) => ((killsOf(player)[REGION_SORT] ?? 0) >= timesADay.regionFights ? 'Hôm nay đã hết lượt vào Sơn Hải' : undefined),
      won(player, { bomb, items = '', number = 0 }) {
        // With greatSpoils a quarter more drops on average: 10 of an item give floor(2.5 +
        // random), so 2 or 3, and a single one gives 1 in a quarter of cases.
        const spoils = rewardsOf(items);
        // Parts of a whole come now and then.
        const more = bomb && hasPower(player, SeaPower.greatSpoils) ? spoils.map(({ item, num }) => ({ item, num: Math.floor(num / 4 + Math.random()) })) : [];
        if (hasPower(player, SeaPower.gift)) more.push({ item: spoils[0].item, num: 1 });
        // Rounding can leave 0 of an item, which must not be dropped.
        for (const { item, num } of more) if (num) player.room?.drop(player, item, num, player.id);
        // Hundreds of number choose the step, counted from 0: 300 and 399 both give 2. The lookup
        // passes the type worn at a position, or undefined for an empty one.
        const pieces = piecesFor(Math.floor(number / 100) - 1, (position) => player.bag.worn(position)?.type);
        if (pieces.length && chance(PIECE_CHANCE)) player.room?.drop(player, oneOf(pieces), 1, player.id);
      },
    },
  },

  struck(attacker, victim, damage) {
    if (!(attacker instanceof Monster && victim instanceof Player) || !victim.isAlive || !maps.has(attacker.home.id)) return;
    // Comes on top of the blow itself: one of 1000 weakens the victim by a further 500. A victim
    // whom the blow has killed was passed over above.
    if (isHarmed(attacker.home.id, shapesOf(victim))) victim.weaken(WIND * damage);
  },

  commands: {
    [Commands.MSG_SHANHAILINGJIE]: byAct({
      [RegionAct.tries]: tell,
      [RegionAct.enter]: asks(int64, (player, boss) => {
        // Only the first boss of a region is accepted as a goal; another id is dropped without an
        // answer.
        if (seaRegions.some(({ bosses }) => bosses[0].id === boss)) bossesOf(player.world).fly(player, boss);
      }),
      [RegionAct.leave]: (player) => bossesOf(player.world).leave(player),
    }),
  },

  uses: { [REGION_DYE]: (player, amount) => player.bag.award([ItemResource.XIUWEI, DYE_WORTH * amount]) },

  cheats: {
    regions: {
      about: 'số lượt Sơn Hải Linh Giới đã dùng hôm nay',
      run(player, [used = 0]) {
        // Overwrites the day's count, so the default of 0 gives all tries back.
        killsOf(player)[REGION_SORT] = used;
        player.changed();
        tell(player);
      },
    },
  },
};
