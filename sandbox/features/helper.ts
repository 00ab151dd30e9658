/*
 * Runs the contract for a paid assistant: a level, an end and a rebate that is given once.
 * Purchases and bells go through `extend`, which changes the contract and tells the client. The
 * sand of each day is fetched by the player or handled by `sendSand` on a new day; both use the
 * same share name.
 */
import { ItemResource } from '#game/items/ItemResource';
import { ActionId } from '#game/net/ActionId';
import { AWARD, END_DAY, REBATE } from '#modules/helperlimitback/rebate';
import { hadShare, sendShares, takeShare } from '../server/dailyShares';
import type { Feature } from '../server/Feature';
import type { Player } from '../server/Player';
import { longDate } from '../server/roleOf';
import { gifts } from '../server/yields';
import { bell, sand } from '../tables/itemtype.helper';

/** Each purchase brings a month and a level. */
const product = 906;
const dayMs = 86_400_000;
const monthDays = 30;
const mostLevels = 7;

/**
 * Level 0 means never activated, and `rebateMs` is 0 until the rebate is taken, then the time of
 * it.
 */
const contract = (player: Player) => player.memory('helper', () => ({ level: 0, endsMs: 0, rebateMs: 0 }));
/** What each of his days brings. */
const share = 'helper';
const sandOfDay = { item: sand.item, num: 500 };

/** The paid assistant, which takes players from boss to boss. */
export const feature: Feature = {
  functions: {
    HELPERLIMITBACK: { name: 'Hoàn Trả Trợ Thủ', place: 'offers', level: 20, icon: ['ribbon-medal', 'gold'] },
    HELPER: { name: 'Trợ Thủ', place: 'activities', level: 20, icon: ['ribbon-medal', 'jade'] },
  },
  products: { [product]: { price: 38, gives: ({ ever }) => (ever ? gifts.assistantAgain : gifts.assistant) } },
  unusable: { [bell]: (player) => (contract(player).level ? undefined : 'Chưa kích hoạt Trợ Thủ') },
  uses: {
    [sand.item]: (player, amount) => player.bag.award([ItemResource.SPECIAL_EMONEY2, sand.silver * amount]),
    [bell]: (player, amount) => extend(player, amount, 0),
  },
  // A purchase adds a level by the default of `extend`; a bell passes 0 and adds days alone.
  bought: (player, sold) => { if (sold === product) extend(player, monthDays); },
  newDay: sendSand,

  actions: {
    [ActionId.toQueryHelperInfo]: tell,
    [ActionId.toGetHelperAward]: (player) => {
      if (contract(player).endsMs <= player.world.nowMs || hadShare(player, share)) return;
      // Marked as had before the sand is given, so a second request today stops at the check
      // above.
      takeShare(player, share);
      player.bag.award([sandOfDay.item, sandOfDay.num]);
    },
    [AWARD]: (player) => {
      const mine = contract(player);
      // The first reason that applies is the one he hears. A contract that has run out still
      // qualifies, since only the level is asked for.
      const refusal = !mine.level
        ? 'Chưa kích hoạt Trợ Thủ'
        : mine.rebateMs
          ? 'Đã nhận thưởng này rồi'
          : player.world.serverDay > END_DAY
            ? 'Sự kiện đã kết thúc'
            : player.bag.full(REBATE.item, REBATE.num);
      if (refusal) return player.tip(refusal);
      mine.rebateMs = player.world.nowMs;
      player.changed();
      player.bag.award([REBATE.item, REBATE.num]);
    },
  },

  cheats: {
    helper: {
      about: 'số ngày Trợ Thủ phục vụ (0: hết hạn), số cấp nhận thêm',
      // With 0 days `days && levels` is 0 as well, so ending a contract does not raise its level.
      run: (player, [days = monthDays, levels = 1]) => extend(player, days, days && levels),
    },
  },
};

function sendSand(player: Player): void {
  const { endsMs } = contract(player);
  sendShares(player, 'Quà Trợ Thủ chưa nhận', [{ name: share, until: endsMs && player.world.dayAt(endsMs), rewards: [sandOfDay] }]);
}

function extend(player: Player, days: number, levels = 1): void {
  // Time left is kept: 30 days on top of 5 remaining make 35, while a contract long over starts
  // from now and gets 30. 0 days end it at once. At the highest level a purchase still adds its
  // days.
  const mine = contract(player);
  mine.level = Math.min(mostLevels, mine.level + levels);
  mine.endsMs = days ? Math.max(mine.endsMs, player.world.nowMs) + days * dayMs : player.world.nowMs;
  player.changed();
  tell(player);
}

function tell(player: Player): void {
  const { level, endsMs, rebateMs } = contract(player);
  // Dates that are not set go out as 0.
  player.answer(ActionId.toQueryHelperInfo, [0, level, endsMs && longDate(endsMs), Number(hadShare(player, share)), rebateMs && longDate(rebateMs), 0]);
}
