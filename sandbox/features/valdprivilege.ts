/*
 * Keeps a player's privileges in two places and pays out what they bring. Ids named in the mask
 * table are stored as a list, the others are bits in the awakened tags of growth, and privilegesOf
 * joins both into one list of ids. Using a token leads to grant, which writes to the right place;
 * kills read the held ids to find the day's caps and add to the counters of droppedToday.
 */
import { DAY_AWARD, GainKind } from '#game/activity/activityKinds';
import { activityOf } from '#game/activity/activityTables';
import { ItemResource } from '#game/items/ItemResource';
import { rewardsOf } from '#game/items/rewards';
import { ActionId } from '#game/net/ActionId';
import { Commands } from '#game/net/Commands';
import { int32, times } from '#game/net/record';
import { StringId } from '#game/net/StringId';
import { KINDS, packsOf, PrivilegeContent } from '#modules/valdprivilege/contents';
import { awakeningCap, capOf, CULTIVATION, idsOf, knbCap, masks, SILVER } from '#modules/valdprivilege/drops';
import { memoryOf, type SavedPlayer } from '../players/PlayerFile';
import { activities } from '../server/activities';
import { chance, oneOf } from '../server/chance';
import type { Feature } from '../server/Feature';
import { growthOf } from '../server/growth';
import { Monster } from '../server/Monster';
import { Player } from '../server/Player';
import { droppedToday } from '../server/privilegeDrops';
import { packIsFull } from '../server/refusals';
import { onceRefusal } from '../server/usedOnce';
import { tokens } from '../tables/itemtype.valdprivilege';

/** Those that are told by masks; all others are combinations, beside the awakenings of gear. */
const masked = (player: SavedPlayer) => memoryOf(player, 'privileges', () => ({ ids: [] as number[] }));

/** All privileges of a player, who may be away. */
export const privilegesOf = (player: SavedPlayer): number[] => [
  ...masked(player).ids,
  ...Object.entries(growthOf(player).awakened).flatMap(([type, tag]) => idsOf(Number(type), tag)),
];

/** What each fallen monster may leave, up to the day's cap. */
const gains = [
  { sum: 'knb', item: ItemResource.SPECIAL_EMONEY, amount: 2, cap: knbCap },
  { sum: 'silver', item: ItemResource.SPECIAL_EMONEY2, amount: 2000, cap: (held: readonly number[]) => capOf(held, SILVER) },
  { sum: 'cultivation', item: ItemResource.XIUWEI, amount: 200, cap: (held: readonly number[]) => capOf(held, CULTIVATION) },
] as const;

/** Privileges: tokens bring them, and some let monsters drop more. */
export const feature: Feature = {
  functions: {
    VALDPRIVILEGEALL: { name: 'Đặc Quyền Đang Có' },
    VALDORPRIVILEGE: { name: 'Gói Đặc Quyền', place: 'gifts', level: 30, icon: ['queen-crown', 'gold'], activitytime: 1 },
  },
  pictures: Object.fromEntries((['jade', 'gold', 'violet'] as const).map((tone, i) => [`valdprivilege/img_vltq_lbdk${i + 1}.png`, { w: 306, h: 406, tone }])),

  activities: {
    [PrivilegeContent.packs]: {
      refuses(player, { id, items, condition2 }) {
        // The token is what counts; other things lie beside it.
        const held = (things = ''): string | undefined => onceRefusal(player, [rewardsOf(things)[0]?.item ?? 0, 1]);
        const refusal = held(items);
        if (refusal) return refusal;
        // The row of the pack before this one is named by condition2. That pack is demanded only
        // if the row exists, was not taken, and onceRefusal has nothing against its token, so a
        // player who got the token another way is not held back.
        const before = activities.row(player.world, activityOf(id), Number(condition2) || 0);
        return before && !activities.timesTaken(player, before) && !held(before.items) ? 'Hãy mua gói trước đó' : undefined;
      },
    },
  },

  actions: {
    [ActionId.toQueryPrivilege]: tellMasks,
    [ActionId.toQueryDaoDaoTodayDrop]: tellDrops,
    [DAY_AWARD.action]: askedForDayAward,
  },

  usedOnce: tokens.map(({ item }) => item),
  unusable: Object.fromEntries(
    tokens.map(({ id, item }) => [
      item,
      (player: Player, amount: number) => (amount > 1 || privilegesOf(player.saved).includes(id) ? 'Mỗi đặc quyền chỉ cần một lệnh' : undefined),
    ]),
  ),
  uses: Object.fromEntries(tokens.map(({ id, item }) => [item, (player: Player) => grant(player, id)])),

  killed(killer, victim) {
    if (!(killer instanceof Player) || !(victim instanceof Monster)) return;
    const held = privilegesOf(killer.saved);
    if (!held.length) return;
    const day = droppedToday(killer);
    for (const { sum, item, amount, cap } of gains) {
      // The last gain of a day is cut to fit: with a cap of 5000 and 4000 silver already dropped,
      // min(2000, 1000) gives 1000. A full sum gives 0 or less and is skipped.
      const gain = Math.min(amount, cap(held) - day[sum]);
      if (gain <= 0) continue;
      day[sum] += gain;
      killer.bag.earn(item, gain);
    }
    // Places fill in order, one unit for each kill. With sums 3 and 0 and caps 3 and 5 the first
    // is full, findIndex gives 1 and place is 2. When all are full, -1 + 1 is 0 and nothing drops.
    const place = day.awakenings.findIndex((sum, i) => sum < awakeningCap(held, i + 1)) + 1;
    if (place) {
      day.awakenings[place - 1] += 1;
      killer.bag.earn(ItemResource.SPECIAL_EMONEY, 1);
    }
  },

  fell(_monster, lay, isBoss) {
    if (isBoss && chance(0.05)) lay(oneOf(tokens).item);
  },

  cheats: { privilege: { about: 'đặc quyền theo số, như 1011', run(player, ids) {
    for (const id of ids) if (tokens.some((token) => token.id === id)) grant(player, id);
    tellMasks(player);
  } } },
};

/** What who looks in on the days of the packs gets for nothing, once a day. */
const dayAward = [[980_000_715, 5], [ItemResource.SPECIAL_EMONEY2, 50_000]] as const;

function askedForDayAward(player: Player, [activity, row, kind]: readonly number[]): void {
  if (activity !== DAY_AWARD.activity) return;
  const { world, bag } = player;
  const day = player.daily('privilege award', () => ({ taken: 0 }));
  // Other rows and kinds, and a second ask on the same day, skip the award and get the current
  // state, so the same request also serves as a query.
  if (row === DAY_AWARD.row && kind === GainKind.gain && !day.taken) {
    const isOffered = Array.from({ length: KINDS }, (_, i) => packsOf(i + 1)).some((packs) => activities.runs(world, packs));
    if (!isOffered) return player.tip('Hoạt động đã kết thúc');
    if (!bag.fits(...dayAward)) return player.tip(packIsFull);
    // Both refusals return above this, so a full pack or an ended activity does not use up the
    // day's award.
    day.taken = 1;
    player.changed();
    bag.award(...dayAward);
  }
  player.answerText(StringId.actInfo, [DAY_AWARD.action, activity, 0, day.taken].join('|'));
}

function grant(player: Player, id: number): void {
  // Granting twice changes nothing, so the stored list gets no duplicates and nobody is told
  // again.
  if (privilegesOf(player.saved).includes(id)) return;
  if (masks.some(([, , told]) => told === id)) {
    masked(player.saved).ids.push(id);
  } else {
    const { awakened } = growthOf(player.saved);
    // Such an id is the key in awakened times ten plus an index from 1. For 1013 the key is 101
    // and the index 3, so 1 << 2 adds the value 4 to awakened[101] and keeps the bits already
    // there.
    const [type, index] = [Math.floor(id / 10), id % 10];
    awakened[type] = (awakened[type] ?? 0) | (1 << (index - 1));
    player.send(Commands.MSG_VALDTEQUAN, times(3, int32), [type, awakened[type], index], 2);
  }
  player.changed();
  player.world.happens('privileged', player, id);
}

function tellMasks(player: Player): void {
  const { ids } = masked(player.saved);
  // Each held id adds its own power of two: bits 0 and 2 give 1 + 4 = 5. Rows of the other masks
  // add nothing.
  const bits = (mask: number): number => masks.reduce((sum, [own, bit, id]) => (own === mask && ids.includes(id) ? sum + 2 ** bit : sum), 0);
  player.answer(ActionId.toQueryPrivilege, [bits(1), 0, 0, 0, bits(5)]);
}

function tellDrops(player: Player): void {
  const { knb, silver, cultivation } = droppedToday(player);
  player.answer(ActionId.toQueryDaoDaoTodayDrop, [knb, silver, cultivation]);
}
