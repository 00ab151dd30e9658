/*
 * Raises a player star by star, paid for with cultivation and sometimes a currency, and sells
 * pellets that help him on. Progress is one number of stars in the player's levels; the rebirth
 * and the pellet tier are derived from it, as are the skill and the strength. Cultivation itself
 * is kept by the server's cultivation code, which is called here to spend and report it. Pellets
 * from the bag either earn cultivation or add stars outright.
 */
import { ItemConst as C } from '#game/items/ItemConst';
import { ItemResource } from '#game/items/ItemResource';
import { ActionId } from '#game/net/ActionId';
import { rebirthGains, rebirths, STARS_OF_A_REBIRTH as STARS } from '#game/player/rebirths';
import { GiftAnswer, pelletsOf, RebirthAction } from '#modules/reincarnation/pellets';
import { chance } from '../server/chance';
import { cultivate, cultivatedToday, cultivationOf, tellCultivatedToday, tellCultivation } from '../server/cultivation';
import type { Feature } from '../server/Feature';
import { levelsOf, setLevels } from '../server/levels';
import type { Player } from '../server/Player';
import { rows as pellets } from '../tables/itemtype.reincarnation';
import { tiers } from '../tables/reincarnatpellettype';
import { hasCard } from './account';

/**
 * The level named rebirth holds stars, not whole rebirths: 23 there means 2 rebirths and 3 stars.
 */
const starOf = (player: Player): number => levelsOf(player.saved).rebirth;
const rebirthOf = (player: Player): number => Math.floor(starOf(player) / STARS);
/**
 * Beyond the last tier players stay in it, so the tier is a valid index at any rebirth.
 */
const tierOf = (player: Player): number => Math.min(tiers - 1, rebirthOf(player));
/**
 * Returns the day's own list, not a copy, so adding to an entry in buy is remembered.
 */
const bought = (player: Player): number[] => player.daily('rebirthpellets', () => ({ bought: [0, 0, 0] })).bought;
const tellPellets = (player: Player): void => player.answer(ActionId.sendReinGiftQuery, [GiftAnswer.pellets, tierOf(player), ...bought(player)]);

const allLit = 'Đã thắp hết sao trời';

function light(player: Player): void {
  const next = rebirths.row(starOf(player) + 1);
  if (!next) return player.tip(allLit);
  const { xw = 0, diamondnum = 0 } = next;
  // Cultivation is checked before the payment: a player short of it must not lose the currency.
  // Star and cultivation change only after both hold.
  if (cultivationOf(player) < xw) return player.tip('Chưa đủ Tu Vi');
  if (diamondnum && !player.bag.pay([{ item: ItemResource.SPECIAL_EMONEY2, num: diamondnum }])) return;
  setLevels(player, { rebirth: next.id });
  cultivate(player, -xw);
  player.answer(RebirthAction.light, [next.id]);
}

function buy(player: Player, place: number): void {
  // Places count from 1. One that does not exist, or a pellet without a price, is ignored without
  // a message.
  const pellet = pelletsOf(tierOf(player))[place - 1];
  if (!pellet?.price) return;
  // A pellet without a limit in its row counts as limit 0 and cannot be bought.
  if (bought(player)[place - 1] >= (pellet.limit ?? 0)) return player.tip('Hôm nay đã mua hết lượt');
  if (pellet.card !== undefined && !hasCard(player, pellet.card)) return player.tip('Thẻ của bạn chưa mua được đan này');
  // Room in the bag is asked for before paying, so nobody pays for a pellet he cannot take. The
  // count goes up only once payment has succeeded.
  const refusal = player.bag.full(pellet.item);
  if (refusal) return player.tip(refusal);
  if (!player.bag.pay(pellet.price)) return;
  bought(player)[place - 1] += 1;
  player.bag.give(pellet.item);
}

/**
 * Pellets whose param1 is the cultivation that one of them brings; the others get no use here.
 */
const ofCultivation = Object.values(pellets).filter(({ param1 = 0 }) => Number(param1) > 0);

/** Rebirths: cultivation lights stars, and ten of them are one. */
export const feature: Feature = {
  icons: { 'skill/5350': ['yin-yang', 'violet'] },
  pictures: {
    'unpack/img_zs_rwjy1.png': { w: 400, h: 400, emblem: 'sea-dragon', tone: 'blue' },
    'unpack/img_zs_rwjy2.png': { w: 400, h: 400, emblem: 'paper-crane', tone: 'jade' },
    'unpack/img_zs_rwjy3.png': { w: 400, h: 400, emblem: 'sea-turtle', tone: 'violet' },
    'reincarnation/img_zs_xian.png': { w: 40, h: 4, piece: 'sky-line' },
    'reincarnation/img_zs_xing1.png': { w: 36, h: 36, piece: 'sky-star', mark: 0 },
    'reincarnation/img_zs_xing2.png': { w: 64, h: 64, piece: 'sky-star', mark: 1 },
    ...Object.fromEntries([4, 6, 8, 11, 14].map((aim) => [`reincarnation/img_js_gmzs${aim}.png`, { w: 130, h: 26, text: `Đích: ${aim} Chuyển` }])),
  },

  publishes: { todayXiuwei: cultivatedToday },
  actions: {
    [RebirthAction.state]: tellCultivation,
    [RebirthAction.light]: light,
    [RebirthAction.buy]: (player, [place]) => buy(player, place),
    [ActionId.sendReinGiftQuery]: tellPellets,
    [ActionId.toQueryTodayXiuWei]: tellCultivatedToday,
  },

  unusable: {
    ...Object.fromEntries(
      ofCultivation.map(({ id, attrnum = 0 }) => [id, (player: Player) => (rebirthOf(player) < Number(attrnum) ? `Cần ${attrnum} Chuyển` : undefined)]),
    ),
    // The star reached by the whole amount must exist. With 2 stars left, using 3 at once is
    // refused rather than cut to 2.
    [C.ZHUANSHENGUPPELLET]: (player, amount) => (rebirths.row(starOf(player) + amount) ? undefined : allLit),
  },
  uses: {
    ...Object.fromEntries(
      ofCultivation.map(({ id, param1 }) => [id, (player: Player, amount: number) => player.bag.earn(ItemResource.XIUWEI, amount * Number(param1))]),
    ),
    // Adds stars without asking for cultivation or currency; the check in unusable keeps the sum
    // within the table.
    [C.ZHUANSHENGUPPELLET]: (player, amount) => {
      setLevels(player, { rebirth: starOf(player) + amount });
      tellCultivation(player);
    },
  },
  // No star yet, or a star without a skill, gives 0, which the filter takes out.
  skills: (player) => [rebirths.row(starOf(player))?.skillid ?? 0].filter(Boolean),
  strengthens: (player) => rebirthGains(levelsOf(player).rebirth),
  spoilsOf: 'REINCARNATION',
  fell(_monster, lay, isBoss) {
    if (isBoss) lay(C.REINCARNATION_START, 2);
    if (isBoss && chance(0.02)) lay(C.ZHUANSHENGUPPELLET);
  },
  cheats: { cultivation: { about: 'số Tu Vi', run: (player, [points = 100_000]) => player.bag.give(ItemResource.XIUWEI, points) } },
};
