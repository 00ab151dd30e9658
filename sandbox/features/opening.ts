/*
 * Sets up the activities that accompany a server's opening: cards, direct-buy packs, and targets
 * for growth and activeness. For each it supplies the rule that refuses a claim, while the shared
 * activities code looks up rows and counts and tells the player. The target stage draws its
 * figures from one function, so the progress a player is shown and the check on his claim agree.
 * One action asks for all three first-stage activities at once, and livening tells activeness
 * again.
 */
import { activityOf, indexOf } from '#game/activity/activityTables';
import { TargetContent } from '#game/activity/targets';
import { ActionId } from '#game/net/ActionId';
import { cardRefusal, StrikeContent } from '#modules/bwstrike/contents';
import { comesAfter, StartContent } from '#modules/opstartactbuydirect/contents';
import { OpStartActBuyDirectStringTable } from '#modules/opstartactbuydirect/OpStartActBuyDirectStringTable';
import { activities } from '../server/activities';
import { activenessOf } from '../server/activeness';
import { isMet } from '../server/conditions';
import type { Feature } from '../server/Feature';
import type { Player } from '../server/Player';

/** The first stage: packs, targets, activeness. */
const [packs, targets, activeness] = [398, 399, 400];
/** The spirit whose growth its targets count. */
const spirit = 531;
/**
 * The degree is found through whichever feature publishes `yuanshenInfo`, so that feature need not
 * be imported here. No such feature, or no entry for this spirit, counts as 0.
 */
const degreeOf = (player: Player): number =>
  player.world.features.find(({ publishes }) => publishes?.yuanshenInfo)?.publishes!.yuanshenInfo!(player)[spirit]?.degree ?? 0;
/**
 * Activeness and the spirit's degree are read afresh from their own sources; other activities use
 * their counted `myvalue`.
 */
const valueOf = (player: Player, activity: number): number =>
  activity === activeness ? activenessOf(player) : activity === targets ? degreeOf(player) : activities.counted(player, activity).myvalue;

/** What goes with a server's first days. */
export const feature: Feature = {
  functions: {
    BWSTRIKE: { name: 'Bí Tịch Tập Kích', place: 'gifts', level: 15, icon: ['secret-book', 'violet'], activitytime: 1 },
    OPSTARTACT: { name: 'Khai Mở Máy Chủ', place: 'festivals', level: 20, icon: ['sun-radiations', 'gold'], activitytime: 1 },
    OPSTARTACT2: { name: 'Khai Mở Máy Chủ II', place: 'festivals', level: 20, icon: ['sun-radiations', 'red'], activitytime: 1 },
  },
  pictures: {
    ...Object.fromEntries(
      (['up-card', 'relic-blade', 'armor-vest', 'cauldron'] as const).map((emblem, i) => [
        `bwstrike/img_bwlx_zz${i + 1}.png`,
        { w: 410, h: 200, emblem, tone: 'gold' as const },
      ]),
    ),
    ...Object.fromEntries(
      (['present', 'swap-bag', 'locked-chest', 'open-treasure-chest', 'spear-feather', 'horse-head'] as const).map((emblem, i) => [
        `opstartactbuydirect/img_pack${i + 1}.png`,
        { w: 180, h: 180, emblem, tone: i < 3 ? ('jade' as const) : ('gold' as const) },
      ]),
    ),
    'opstartactbuydirect/img_bg1.png': { w: 284, h: 540, piece: 'panel-inner' },
    'opstartactbuydirect/img_bg2.png': { w: 284, h: 540, piece: 'frame-thin' },
  },

  actions: { [ActionId.toQueryOpStartAct]: (player) => [packs, targets, activeness].forEach((activity) => activities.tell(player, activity)) },
  livened: (player) => activities.tell(player, activeness),

  activities: {
    [StrikeContent.cards]: { refuses: (player, row) => cardRefusal(row, player.world.serverDay, (id) => isMet(player, id)) },
    [StartContent.packs]: {
      // Pack 3 looks up pack 2 of the same activity. Where `comesAfter` says that the order
      // matters and pack 2 was taken zero times, the purchase is refused. If there is no earlier
      // row, there is nothing to wait for and so no refusal.
      refuses(player, row) {
        const index = indexOf(row.id);
        const before = activities.row(player.world, activityOf(row.id), index - 1);
        return before && comesAfter(Number(row.condition), index) && !activities.timesTaken(player, before)
          ? OpStartActBuyDirectStringTable.buyEarlierFirst
          : undefined;
      },
    },
    [TargetContent.stage]: {
      // Reaching the condition exactly is enough: 50 against a condition of 50 passes.
      refuses: (player, row) => (valueOf(player, activityOf(row.id)) >= Number(row.condition) ? undefined : 'Chưa đạt điều kiện nhận'),
      earned: (player, row, deeds, track) => !track && activities.isReached(player, row, deeds),
      tells: (player, _deeds, activity) => ({ myvalue: valueOf(player, activity), num: 0 }),
    },
  },
};
