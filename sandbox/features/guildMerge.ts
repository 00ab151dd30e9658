/*
 * Lets a leader bring his whole guild into the strongest one, gives members of a merged guild a
 * prize, and handles the event in which members share part of their leader's name. The strongest
 * guild is reckoned anew at each request, so the answers to a query, a merge and a prize may
 * change as powers shift. mergeDay on the guild is set by merge and is what later opens the prize.
 * paysForName and renamed are exported for the code that changes a player's name.
 */
import { activityOf } from '#game/activity/activityTables';
import { rewardsOf } from '#game/items/rewards';
import { Commands } from '#game/net/Commands';
import { SameNameContent } from '#modules/xianmeng/contents';
import { FREE_RENAMES, MergeAct, mergeState, RENAME_CARD, sameNames, SHARED_LETTERS } from '#modules/xianmeng/MergeRecords';
import { FIRST_MERGES } from '#modules/xianmeng/rules';
import { Post } from '#modules/xianmeng/XianmengRecords';
import { XianmengStringTable } from '#modules/xianmeng/XianmengStringTable';
import { activities } from '../server/activities';
import { award } from '../server/dungeons';
import type { Feature } from '../server/Feature';
import {
  beginDay,
  capOf,
  type Guild,
  guildOf,
  guilds,
  leaderOf,
  mark,
  memberOf,
  nameOf,
  note,
  postOf,
  powerOfGuild,
  presentOf,
  sendMembers,
  showGuild,
  showMembers,
} from '../server/guilds';
import type { Player } from '../server/Player';
import { packIsFull } from '../server/refusals';
import { byAct } from '../server/requests';
import { packedDate } from '../server/roleOf';
import type { World } from '../server/World';
import { tellOwn, warRefusal } from './guild';

/**
 * Kept in the player's memory and not by the day, so the prize is given once.
 */
const prize = (player: Player) => player.memory('guildmerge', () => ({ taken: 0 }));
/**
 * Sorts a copy, because sort works in place and would reorder the shared list. Equal guilds keep
 * their order; with no guilds the result is undefined.
 */
const strongest = (world: World): Guild => [...guilds(world).all].sort((a, b) => powerOfGuild(world, b) - powerOfGuild(world, a))[0];
/**
 * Drops all up to the last dot and keeps the first SHARED_LETTERS letters. Without a dot
 * lastIndexOf gives -1, so the cut begins at 0 and the whole name counts.
 */
const start = (name: string): string => name.slice(name.lastIndexOf('.') + 1).slice(0, SHARED_LETTERS);

/** From a server's fourth day on guilds join the strongest one. */
export const feature: Feature = {
  functions: { XIANMENG_MERGE: { name: 'Quà Sáp Nhập', place: 'activities', level: 25, icon: ['three-friends', 'gold'] } },
  commands: {
    [Commands.MSG_GANG]: byAct({
      [MergeAct.query]: tell,

      [MergeAct.merge]: (player, _, world) => {
        const guild = guildOf(world, player.id);
        const best = strongest(world);
        // Having a guild also means that best exists, so the checks below may read it without a
        // test.
        if (!guild || postOf(guild, player.id) !== Post.leader) return player.tip('Chỉ Bang Chủ mới có quyền này');
        const war = warRefusal(world);
        if (war) return player.tip(war);
        if (world.serverDay < FIRST_MERGES) return player.tip('Từ ngày thứ 4 mới có thể sáp nhập');
        if (best === guild) return player.tip('Tiên Minh của bạn đang mạnh nhất');
        if (!best.isAllowMerge) return player.tip('Tiên Minh mạnh nhất chưa cho phép sáp nhập');
        merge(world, guild, best);
      },

      [MergeAct.prize]: (player, _, world) => {
        const guild = guildOf(world, player.id);
        // Belonging to a merged guild is not enough: it must also be the strongest at this moment.
        if (!guild?.mergeDay || guild !== strongest(world) || prize(player).taken) return player.tip('Bạn chưa thể nhận quà này');
        const rewards = rewardsOf(XianmengStringTable.MERGEPRIZE);
        // All rewards must fit together before the prize is marked as taken, so a full pack leaves
        // it open.
        if (!player.bag.fits(...rewards.map(({ item, num }): [number, number] => [item, num]))) return player.tip(packIsFull);
        prize(player).taken = 1;
        player.changed();
        award(player, rewards);
      },

      [MergeAct.sameName]: tellNames,
    }),
  },

  activities: {
    [SameNameContent.members]: {
      refuses: (player, { condition1 }) => (namesOf(player).count >= Number(condition1) ? undefined : XianmengStringTable.tooFewSameNames),
    },
  },
};

/**
 * Counts the free changes already used, not those left.
 */
const renames = (player: Player) => player.memory('guildnames', () => ({ free: 0 }));

function namesOf({ world, id: own }: Player): { count: number; hasIt: boolean; leaderName: string } {
  const guild = guildOf(world, own);
  if (!guild) return { count: 0, hasIt: false, leaderName: '' };
  const leaderName = nameOf(world, leaderOf(guild).id);
  // Both names go through the same cut. The leader matches himself, so a guild has a count of at
  // least 1.
  const hasIt = (id: number): boolean => start(nameOf(world, id)) === start(leaderName);
  return { count: guild.members.filter(({ id }) => hasIt(id)).length, hasIt: hasIt(own), leaderName };
}

function tellNames(player: Player): void {
  if (guildOf(player.world, player.id)) player.send(Commands.MSG_GANG, sameNames, { ...namesOf(player), renamed: renames(player).free }, MergeAct.sameName);
}

/** While the event of names runs, members change theirs a few times for nothing, and then for a card. */
export function paysForName(player: Player, item: number): boolean {
  const { world } = player;
  // Any one running activity of this kind is enough.
  const runs = activities.all(world).some(({ id, contenttype }) => contenttype === SameNameContent.members && activities.runs(world, activityOf(id)));
  if (!runs || !guildOf(world, player.id)) return false;
  // The card is looked at before the free changes, so whoever sends it pays with it even if he has
  // free ones left.
  if (item === RENAME_CARD) return player.bag.take(item);
  // False means that the change is not paid for: he named some other item, or his free changes are
  // used up.
  if (item || renames(player).free >= FREE_RENAMES) return false;
  renames(player).free += 1;
  player.changed();
  return true;
}

/** The whole guild reads his new name. */
export function renamed({ id, world }: Player): void {
  const guild = guildOf(world, id);
  if (!guild) return;
  showMembers(world, guild, memberOf(guild, id)!);
  // A leader's new name calls for the guild's own entry to be sent again too.
  if (leaderOf(guild).id === id) showGuild(world, guild);
}

function tell(player: Player): void {
  const { world } = player;
  const best = strongest(world);
  player.send(
    Commands.MSG_GANG,
    mergeState,
    { highestFight: best?.id ?? 0, mergePrize: prize(player).taken, bestXianmengName: best?.mergeDay ? best.name : '' },
    MergeAct.query,
  );
}

/** All of one guild go over to another, which grows until it holds them. */
function merge(world: World, guild: Guild, into: Guild): void {
  const shared = guilds(world);
  // Copies, so that lowering each post to plain member, the old leader's included, leaves the old
  // guild's own list as it was for the hooks below.
  const newcomers = guild.members.map((member) => ({ ...member, post: Post.member as number }));
  // Taken while they still belong to the old guild; later they could no longer be told from those
  // who were there before.
  const come = presentOf(world, guild);
  for (const one of [guild, into]) beginDay(world, one);
  // The old guild goes from the list before its members are added, so at no point does a member
  // stand in two listed guilds.
  shared.all = shared.all.filter((one) => one !== guild);
  into.members.push(...newcomers);
  // Other features move their own records here, as the corral does with points and pens, and they
  // need both guilds for it.
  world.happens('merged', world, guild, into);
  // Drops the last four digits of the packed date; the result also serves as the sign that this
  // guild has merged.
  into.mergeDay = Math.floor(packedDate(new Date(world.nowMs)) / 1e4);
  // Raises the level one step at a time until all fit, and stops at the last level in the table
  // even if they still don't. Nobody is turned away.
  while (capOf(world, into) < into.members.length && world.rows('ganglev')[into.level + 1]) into.level += 1;
  note(world, into, 2, { name: guild.name, post: Post.member });
  for (const { id } of newcomers) mark(world, id, into);
  for (const player of come) tellOwn(player);
  showGuild(world, into);
  // Newcomers have been served by tellOwn above, so only those who were there before get the
  // longer list.
  for (const player of presentOf(world, into)) if (!come.includes(player)) sendMembers(player, into);
}
