/*
 * Sells sponsor gifts that unlock daily tag shares, and keeps a beast whose level and kills add to
 * its owner's strength. Purchases decide which gifts a player has, and a tag opens once all the
 * gifts that gate it are bought. The beast grows by using its items in order; kills raise a daily
 * count, which sets the limit, and a lasting total in the saved den. The den also holds the times
 * at which tags were completed.
 */
import { ACTION } from '#game/activity/activityKinds';
import { dayText } from '#game/activity/words';
import { rewardsOf } from '#game/items/rewards';
import { ItemConst } from '#game/items/ItemConst';
import { bloodBeasts } from '#game/looks/bloodBeasts';
import { Commands } from '#game/net/Commands';
import { EquipForgeAction as Act } from '#game/net/commands/EquipForgeAction';
import { forgeAction, forgeRequest } from '#game/net/ItemRecords';
import { StringId } from '#game/net/StringId';
import { cards, gainsOf, gatesOf, gifts, isSold, SPONSORS, TagAction, tags, TOP } from '#modules/quanminzanzhu/sponsoring';
import { memoryOf, type SavedPlayer } from '../players/PlayerFile';
import { hadShare, sendShares, takeShare } from '../server/dailyShares';
import type { Feature } from '../server/Feature';
import { Monster } from '../server/Monster';
import { Player } from '../server/Player';
import { packIsFull } from '../server/refusals';
import { asks } from '../server/requests';
import { longDate, serverZoneMinutes } from '../server/roleOf';
import { purchases } from '../server/purchases';
import { onceRefusal } from '../server/usedOnce';
import { teach } from './fight';

const dayMs = 86_400_000;
/** The last day of the sale, for who has bought everything. */
const lastDay = 30;
/** The beast's blow beside its owner. */
const bite = 5901;
/** How often it can drink in a day. */
const thirst = { monsters: 100, players: 20 };

/**
 * The lasting record: beast level, kills over all days, and a completion time in milliseconds per
 * tag, 0 while there is none. It hangs on the saved player, so strengthens can read it without a
 * Player.
 */
const denOf = (saved: SavedPlayer) => memoryOf(saved, 'blood beast', () => ({ level: 0, monsters: 0, players: 0, tagTimes: [0, 0] }));
const drunkToday = (player: Player) => player.daily('blood beast', () => ({ monsters: 0, players: 0 }));
/**
 * Places count from 1, while the list of gifts counts from 0.
 */
const has = (player: Player, place: number): boolean => purchases(player, gifts()[place - 1]?.giftid ?? 0).ever > 0;

function tellBeast(player: Player): void {
  const { level, monsters, players } = denOf(player.saved);
  const today = drunkToday(player);
  player.send(Commands.MSG_EQUIPFORGE, forgeAction, {
    act: Act.EquipForgeAction_QueryBloodSuckingBeast,
    data0: level,
    data1: today.monsters,
    data2: today.players,
    data3: monsters,
    data4: players,
    data5: 0,
  });
}

function tellGifts(player: Player): void {
  // The opening day is day 1, so the end lies 30 - 1 = 29 days after the opening.
  const end = dayText(player.world.openedMs + (lastDay - 1) * dayMs, serverZoneMinutes);
  // The last field has a 0 or 1 per gift in list order: '1 0 1' when only the second of three is
  // missing.
  player.answerText(StringId.actInfo, [0, SPONSORS, end, gifts().map((_, i) => Number(has(player, i + 1))).join(' ')].join('|'));
}

const tagShare = (tag: number): string => `sponsor ${tag}`;
/**
 * A tag with all its gifts bought gets a share without end; for the others an end of 0 has long
 * passed.
 */
const sendTags = (player: Player): void => sendShares(player, 'Lệnh Bài chưa nhận', tags().map(({ items }, i) => (
  { name: tagShare(i + 1), until: gatesOf(i + 1).every((gift) => has(player, gift)) ? Infinity : 0, rewards: rewardsOf(items) }
)));

/**
 * First a mask of the tags taken, with tag 1 in bit 0, so tags 1 and 3 give 1 + 4 = 5. The
 * completion dates follow, 0 for a tag without one.
 */
const tellTags = (player: Player): void =>
  player.answer(TagAction, [
    tags().reduce((mask, _, i) => mask + (hadShare(player, tagShare(i + 1)) ? 2 ** i : 0), 0),
    ...denOf(player.saved).tagTimes.map((ms) => (ms ? longDate(ms) : 0)),
  ]);

/**
 * The level is written twice: the den is read for strength and kills, the looks are what is shown.
 * Both must be set before showLooks. Nothing is checked here; the order of levels is kept by
 * refusalOf.
 */
function wake(player: Player, level: number): void {
  denOf(player.saved).level = level;
  player.looks.bloodSuckingBeat = level;
  player.changed();
  player.showLooks();
  teach(player, bite, 1);
}

/**
 * Ids follow one another by level: index 0 wakes level 1, index 2 level 3. Uses, refusals and
 * icons are all built from this list.
 */
const beastItems = Array.from({ length: TOP }, (_, i) => ItemConst.BLOODKR_START + i);
/**
 * Levels are gained one at a time. With the beast at 2, item 2 is refused as already reached, item
 * 4 as too early, and item 3 passes.
 */
const refusalOf = (player: Player, level: number): string | undefined => {
  const own = denOf(player.saved).level;
  return level <= own ? 'Kerun Hút HP đã đạt cấp này' : level > own + 1 ? 'Vui lòng kích hoạt Kerun Hút HP cấp trước' : undefined;
};

/** Sponsors, and the beast that drinks for them. */
export const feature: Feature = {
  functions: { QUANMINZANZHU: { name: 'Trợ Lực', place: 'offers', level: 16, icon: ['two-coins', 'red'] } },
  // The light that runs round its icon.
  pictures: Object.fromEntries(Array.from({ length: 12 }, (_, frame) => [`common/qmzz_000${frame}.png`, { w: 136, h: 136, mark: frame }])),
  icons: Object.fromEntries(beastItems.map((id) => [`item/${id}`, ['wolf-head', 'red'] as const])),

  commands: {
    [Commands.MSG_EQUIPFORGE]: asks(forgeRequest, (player, { act }) => {
      if (act === Act.EquipForgeAction_QueryBloodSuckingBeast) tellBeast(player);
    }),
  },
  actions: {
    [ACTION]: (player, [activity]) => void (activity === SPONSORS && tellGifts(player)),
    [TagAction](player, [tag]) {
      // An unknown tag or a share already taken gives nothing, but the current state is still told
      // at the end.
      const row = tags()[tag - 1];
      if (row && !hadShare(player, tagShare(tag))) {
        const entries = rewardsOf(row.items).map(({ item, num }) => [item, num] as const);
        if (gatesOf(tag).some((gift) => !has(player, gift))) return player.tip('Chưa mua đủ quà Trợ Lực');
        if (!player.bag.fits(...entries)) return player.tip(packIsFull);
        // Marked only after both refusals, so a player who lacks gifts or room can ask again.
        takeShare(player, tagShare(tag));
        player.bag.award(...entries);
      }
      tellTags(player);
    },
  },

  // Goods by giftid from three lists; on the same id the later list wins. Sponsor gifts are
  // limited to one purchase ever, while cards and beast items are refused through onceRefusal for
  // the item they would give.
  products: () => ({
    ...Object.fromEntries(gifts().filter(isSold).map(({ giftid, price, items }) => [giftid, { price, ever: 1, gives: () => items }])),
    ...Object.fromEntries(
      cards().map(({ giftid, price, items }) => [
        giftid,
        { price, refuses: (player: Player) => onceRefusal(player, [rewardsOf(items)[0].item, 1]), gives: () => items },
      ]),
    ),
    ...Object.fromEntries(bloodBeasts.rows().map(({ giftid, price, needitem }) => [giftid, {
      price, refuses: (player: Player) => onceRefusal(player, [needitem, 1]), gives: () => `${needitem}*1`,
    }])),
  }),
  bought(player, product) {
    // A product that is not among the gifts is found at -1, which becomes place 0 and ends here.
    const place = gifts().findIndex(({ giftid }) => giftid === product) + 1;
    if (!place) return;
    // Only the last gate of a tag stamps its time: with gates 1, 2 and 3 it is the purchase of
    // gift 3.
    const tag = tags().findIndex((_, i) => gatesOf(i + 1).at(-1) === place);
    if (tag >= 0) denOf(player.saved).tagTimes[tag] = player.world.nowMs;
    player.changed();
    tellGifts(player);
    tellTags(player);
  },

  newDay: sendTags,

  usedOnce: beastItems,
  uses: Object.fromEntries(beastItems.map((id, i) => [id, (player: Player) => wake(player, i + 1)])),
  unusable: Object.fromEntries(
    beastItems.map((id, i) => [id, (player: Player, amount: number) => refusalOf(player, i + 1) ?? (amount > 1 ? 'Mỗi lần dùng một' : undefined)]),
  ),

  killed(killer, victim) {
    if (!(killer instanceof Player) || !denOf(killer.saved).level) return;
    // This name picks the same counter in the limits, the daily record and the den, so the three
    // must use the same keys.
    const what = victim instanceof Monster ? 'monsters' : victim instanceof Player ? 'players' : undefined;
    const today = drunkToday(killer);
    // At the daily limit the lasting total stops too: the 101st monster of a day adds to neither
    // count.
    if (!what || today[what] >= thirst[what]) return;
    today[what]++;
    denOf(killer.saved)[what]++;
    killer.changed();
  },
  strengthens(player) {
    const { level, monsters, players } = denOf(player);
    return gainsOf({ lev: level, allMonsterTimes: monsters, allPlayerTimes: players });
  },

  cheats: { bloodbeast: { about: 'cấp Kerun Hút HP: 1-6', run(player, [level = 1]) {
    // Kept within 1 and TOP, so 0 becomes 1. It goes past refusalOf and can therefore skip levels
    // or go back.
    wake(player, Math.min(TOP, Math.max(1, level)));
    tellBeast(player);
  } } },
};
