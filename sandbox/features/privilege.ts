/*
 * Raises a player's GM level one step at a time and hands out what goes with it. An activation
 * request finds the row after the saved level, takes tokens or KNB from the bag, stores the new
 * level, gives the row's awards and answers with the level. The tokens to pay with come from
 * bosses and from recharging, whose remainder is kept in the player's memory. Once raised, the
 * level also earns its owner silver for monsters killed.
 */
import { GameFunNumber } from '#game/data/GameFunNumber';
import { ItemResource } from '#game/items/ItemResource';
import { GM_PACKS } from '#modules/gmuplev/contents';
import { CELLS, type GmLevel } from '#game/player/gmLevels';
import { PrivilegeAction } from '#modules/privilege/PrivilegeProxy';
import { activities } from '../server/activities';
import { chance } from '../server/chance';
import type { Feature } from '../server/Feature';
import { closedReason } from '../server/functions';
import { levelsOf, setLevels } from '../server/levels';
import { Monster } from '../server/Monster';
import { Player } from '../server/Player';
import { packIsFull } from '../server/refusals';
import type { World } from '../server/World';
import { silverPerKill } from '../tables/gmprivilege';
import { gmToken } from '../tables/itemtype.privilege';
import { rows as vipRows } from '../tables/vipprize';

/** A token comes with so many KNB for money. */
const knbPerToken = 500;
const highest = 10;
const stamps = { dqgm: 'Đã Kích Hoạt', syjgm: 'Hãy kích hoạt cấp trước' };

/** Sold as packs, they cost no KNB. */
const areInPacks = (world: World): boolean => activities.runs(world, GM_PACKS);

/** GM levels: raised one by one, for tokens or KNB. */
export const feature: Feature = {
  functions: { GMPRIVILEGE: { name: 'Đặc Quyền', place: 'activities', level: 20, icon: ['queen-crown', 'violet'] } },
  icons: { [`item/${gmToken}`]: ['queen-crown', 'gold'] },
  pictures: {
    ...Object.fromEntries(
      Array.from({ length: highest }, (_, i) => [
        [`gmprivilege/img_gmtq_title10${i + 1}.png`, { w: 280, h: 40, text: `Đặc Quyền GM ${i + 1}` }],
        [`gmprivilege/img_gmtq_title20${i + 1}.png`, { w: 240, h: 40, text: `Quà GM ${i + 1}` }],
      ]).flat(),
    ),
    ...Object.fromEntries(
      Object.keys(vipRows).flatMap((level) => [
        [`gmprivilege/img_viptq_title10${level}.png`, { w: 280, h: 40, text: `Đặc Quyền VIP ${level}` }],
        [`gmprivilege/img_viptq_title20${level}.png`, { w: 240, h: 40, text: `Quà VIP ${level}` }],
        [`vipsuccessdlg/vip${level}.png`, { w: 240, h: 64, text: `VIP ${level}` }],
        [`vipsuccessdlg/type${level}.png`, { w: 380, h: 40, text: `Đặc quyền VIP ${level} đã có hiệu lực` }],
      ]),
    ),
    ...Object.fromEntries(Object.entries(stamps).map(([name, text]) => [`gmprivilege/img_ggmz_${name}.png`, { w: 280, h: 90, text }])),
  },

  actions: {
    [PrivilegeAction.query]: (player) => player.answer(PrivilegeAction.query, [Number(areInPacks(player.world))]),
    [PrivilegeAction.activate]: (player, [mode]) => {
      // The request names no level: it is the saved one plus one, so at level 3 row 4 is looked up
      // and nothing can be skipped. Past the last level there is no row, and the next check
      // refuses.
      const level = levelsOf(player.saved).gm + 1;
      const row = player.world.rows<GmLevel>('gmprivilege')[level];
      // Mode 1 pays with tokens, any other mode with KNB. The KNB way needs a price in the row and
      // is shut while the packs run. This check is what lets originalprice be used as present in
      // the payment below.
      if (!row || (mode !== 1 && (!row.originalprice || areInPacks(player.world)))) return player.tip('Không thể kích hoạt cấp này');
      const { open, used } = player.bag.cells();
      // Room is checked before paying, because the awards are laid into the bag only after the
      // price is gone.
      if (open - used < CELLS) return player.tip(packIsFull);
      // If the bag can't pay, this ends here with the level and the awards untouched.
      if (!player.bag.pay([mode === 1 ? { item: row.needitem, num: row.needitemnum } : { item: ItemResource.SPECIAL_EMONEY, num: row.originalprice! }])) return;
      setLevels(player, { gm: level });
      // The awards are text such as "101*2,205*1", which becomes the pairs [101, 2] and [205, 1].
      player.bag.award(...row.awards.split(',').map((pair) => pair.split('*').map(Number) as [number, number]));
      player.answer(PrivilegeAction.activate, [level]);
    },
  },

  killed(killer, victim) {
    if (!(killer instanceof Player) || !(victim instanceof Monster)) return;
    const { gm } = levelsOf(killer.saved);
    if (gm) killer.bag.earn(ItemResource.SPECIAL_EMONEY2, silverPerKill(gm));
  },

  fell(_monster, lay, isBoss) {
    if (isBoss && chance(0.3)) lay(gmToken);
  },

  recharged(player, amount) {
    // What is recharged while the function is closed to the player is not added up for later.
    if (closedReason(player, GameFunNumber.GMPRIVILEGE)) return;
    const mine = player.memory('privilege', () => ({ towardsToken: 0 }));
    mine.towardsToken += amount;
    const tokens = Math.floor(mine.towardsToken / knbPerToken);
    // The rest waits for the next recharge: 300 kept and 900 new make 1200, which gives 2 tokens
    // and leaves 200. The tokens must be counted before this line cuts the sum down.
    mine.towardsToken %= knbPerToken;
    if (tokens) player.bag.award([gmToken, tokens]);
  },
};
