/*
 * Decides which offer packs a player may take and what some of them hold, as rules keyed by
 * content type. A refusal is a text, and undefined lets the request go on. The rules keep no state
 * of their own: they work from the rows already taken, recharges, shards still needed and the
 * server's day. Many of them end in the same order rule, which holds a row back until the one
 * before it is used up.
 */
import { activityOf, indexOf } from '#game/activity/activityTables';
import { beastOf } from '#game/activity/shops';
import { ItemResource } from '#game/items/ItemResource';
import { rewardsOf } from '#game/items/rewards';
import { AFTER_CORES, beastPack, filled, flagsBefore, neededFirst, PackContent, RECHARGED, soldTwoWays } from '#modules/giftpacks/contents';
import { shardOf } from '../rareBeasts';
import { activities, type ActivityRow, type Served } from '../server/activities';
import type { Feature } from '../server/Feature';
import type { Player } from '../server/Player';
import { perUnit } from '../server/purchases';
import type { World } from '../server/World';
import { beastsOnSale } from '../tables/rareanimalphopen';
import { cores, secondBeastFrom, subsidies } from '../tables/sevendaylateron.giftpacks';
import { lacksGate, rechargedSince } from './account';
import { shardsFor } from './kerun';

const notSold = 'Gói này không bán';

/**
 * Bought means that the limit is reached, not that one was taken: with num 3, two purchases are
 * not enough. A row without num has a limit of one.
 */
const isBought = (player: Player, row: ActivityRow): boolean => activities.timesTaken(player, row) >= (row.num ?? 1);

/** Whether something else comes before a row. */
function mustWait(player: Player, row: ActivityRow): boolean {
  const activity = activityOf(row.id);
  // Without a main row the content type falls back to 0. The row found here blocks the present one
  // until it is bought up to its limit.
  const before = neededFirst(activities.main(player.world, activity)?.contenttype ?? 0, activities.rewards(player.world, activity), row);
  return before !== undefined && !isBought(player, before);
}
const inOrder = (player: Player, row: ActivityRow): string | undefined => (mustWait(player, row) ? 'Vui lòng mua gói quà trước đó' : undefined);

const needsNone = 'Dị thú không cần thêm mảnh';
/** Whether a pack holds nothing but shards of beasts that need none. */
const isNeedless = (player: Player, { items = '' }: ActivityRow): boolean =>
  rewardsOf(items).every(({ item }) => beastOf(item) > 0 && !shardsFor(player, beastOf(item)));

/**
 * Rules for rows that can be had either for special currency or by a paid purchase; isPaid tells
 * the two apart.
 */
const twoWays: Served = {
  // The amount is condition2. A row where it is zero or absent has an empty price, which is why an
  // unpaid request for such a row is refused below.
  price: (_player, { condition2 }) => (Number(condition2) ? [[ItemResource.SPECIAL_EMONEY, Number(condition2)]] : []),
  // The order decides which message is shown: not sold, then shards not needed, then an earlier
  // pack missing. The gate is checked for unpaid requests only.
  refuses(player, row, _deeds, _track, _count, isPaid) {
    if (!isPaid && !Number(row.condition2)) return notSold;
    if (isNeedless(player, row)) return needsNone;
    return inOrder(player, row) ?? (isPaid ? undefined : lacksGate(player, row));
  },
};

/** Subsidies that were paid for; the first is a present. */
const subsidiesOf = (player: Player): number =>
  activities.rewards(player.world, subsidies).filter((row) => indexOf(row.id) > 1 && activities.timesTaken(player, row)).length;
/**
 * Every core row has to be bought up to its own limit; one purchase of each is not enough where
 * num is higher.
 */
const hasAllCores = (player: Player): boolean => activities.rewards(player.world, cores).every((row) => isBought(player, row));

/** The rare beast on sale. */
const shardOn = ({ serverDay }: World): number => shardOf(beastsOnSale[Number(serverDay >= secondBeastFrom)]);

/**
 * Checks the recharge first, then whether the beast still needs shards, and the order of rows
 * last. The activity that follows the cores also demands all of those, and still keeps to the
 * order afterwards.
 */
function beastRefusal(player: Player, row: ActivityRow): string | undefined {
  const activity = activityOf(row.id);
  // The assertion relies on the activity having a window, whose start is where counting of
  // recharges begins.
  const { from } = activities.window(player.world, activity)!;
  // The message shows RECHARGED in thousands, while the comparison first brings it to the unit of
  // the recharge sum through perUnit.
  if (rechargedSince(player, from) < RECHARGED * perUnit) return `Nạp đủ ${RECHARGED}K Xu từ lúc mở bán mới mua được`;
  // Only the beast behind the shard matters here, so the pack is built for the first place without
  // further items, and its first entry is read.
  if (!shardsFor(player, beastOf(beastPack(activity, shardOn(player.world), 1, '')[0].item))) return needsNone;
  return activity === AFTER_CORES && !hasAllCores(player) ? 'Hãy mua hết Hạch Dị Thú trước' : inOrder(player, row);
}

/** Gift packs, and sales of some days. */
export const feature: Feature = {
  functions: {
    OPENGIFTPACK: { name: 'Quà Khai Mở', place: 'offers', level: 12, icon: ['present', 'red'], activitytime: 1 },
    LOOPGIFTPACK: { name: 'Quà Luân Phiên', place: 'offers', level: 30, icon: ['present', 'violet'], activitytime: 1 },
    FABAOGIFTPACK: { name: 'Quà Pháp Bảo', place: 'offers', level: 70, icon: ['crystal-ball', 'gold'], activitytime: 1 },
    WUKUGIFTPACK: { name: 'Quà Vũ Khố', place: 'offers', level: 80, icon: ['winged-sword', 'steel'], activitytime: 1 },
    KERUNHEAVENGIFT: { name: 'Quà Thiên Thú', place: 'offers', level: 50, icon: ['fox-head', 'gold'], activitytime: 1 },
    LONGFENGIFT: { name: 'Long Phụng', place: 'offers', level: 40, icon: ['spiked-dragon-head', 'gold'], activitytime: 1 },
    CHAOSHENZHIGOUACT: { name: 'Mua Thẳng', place: 'offers', level: 60, icon: ['coins-pile', 'red'], activitytime: 1 },
    CHAOZHILINGYU: { name: 'Quà Linh Ngọc', place: 'offers', level: 55, icon: ['minerals', 'jade'], activitytime: 1 },
    SPECIALPACKS: { name: 'Quà Đặc Biệt', place: 'offers', level: 25, icon: ['ribbon-medal', 'violet'], activitytime: 1 },
    ZHENBAOFLASHBUY: { name: 'Trân Bảo', place: 'offers', level: 40, icon: ['open-treasure-chest', 'violet'], activitytime: 1 },
    KRIFLASHBUY: { name: 'Dị Thú Chớp Nhoáng', place: 'offers', level: 50, icon: ['wolf-head', 'red'], activitytime: 1 },
    KERUNBUYOUT: { name: 'Mua Đứt Dị Thú', place: 'offers', level: 50, icon: ['fox-head', 'jade'] },
    COREKRACTIVE: { name: 'Hạch Dị Thú', place: 'offers', level: 55, icon: ['tiger-head', 'gold'], activitytime: 1 },
    FABAOSUIPIAN: { name: 'Mảnh Pháp Bảo', place: 'offers', level: 70, icon: ['crystal-ball', 'violet'], activitytime: 1 },
    FABAO_NORMAL_SKILL: { name: 'Kỹ Năng Pháp Bảo', place: 'offers', level: 75, icon: ['spell-book', 'gold'], activitytime: 1 },
    FABAO_SPE_SKILL: { name: 'Tuyệt Kỹ Pháp Bảo', place: 'offers', level: 75, icon: ['spell-book', 'red'], activitytime: 1 },
  },

  activities: {
    [PackContent.treasures]: { gives: ({ world }, { items = '' }) => filled(items, world.serverDay), tells: ({ world }) => ({ endDay: world.serverDay }) },
    [PackContent.subsidies]: { refuses: (player, row, _deeds, _track, _count, isPaid) => (isPaid || indexOf(row.id) === 1 ? inOrder(player, row) : notSold) },
    [PackContent.inOrder]: { refuses: (player, row) => (Number(row.condition) ? inOrder(player, row) : notSold) },
    [PackContent.cards]: { refuses: (_player, { condition }) => (Number(condition) ? undefined : notSold) },
    [PackContent.subsidized]: {
      // Counts rows of the subsidies and not purchases: a row taken twice adds one. The first row
      // is left out because it is a present.
      tells: (player) => ({ myvalue: subsidiesOf(player) }),
      refuses: (player, { condition }) => (subsidiesOf(player) >= Number(condition) ? undefined : 'Chưa đủ lượt Trợ Cấp'),
    },
    [PackContent.rareBeast]: {
      tells(player, _deeds, activity) {
        // Before the day secondBeastFrom this is the first beast on sale, from that day on the
        // second. The change comes with the server's day, without any step by the player.
        const shard = shardOn(player.world);
        const flags = activities.rewards(player.world, activity).map((row) => Number(isBought(player, row)));
        // Zeros fill the places before this activity's own rows. With two such places and three
        // rows, of which the first is bought, the list is 0, 0, 1, 0, 0.
        return { shard, flags: [...Array<number>(flagsBefore(activity, shard)).fill(0), ...flags] };
      },
      // Built from the same shard that the refusal looks at, so what is checked and what is given
      // belong to the same beast.
      gives: ({ world }, { id, items = '' }) => beastPack(activityOf(id), shardOn(world), indexOf(id), items),
      refuses: beastRefusal,
    },
    ...Object.fromEntries(soldTwoWays.map((type) => [type, twoWays])),
  },
  // The hook does not look at what was bought; it sends the dependent page anew whenever the
  // subsidies are running.
  bought(player) {
    // What was bought in one page opens gifts in another.
    if (activities.runs(player.world, subsidies)) activities.tell(player, subsidies + 3);
  },
};
