/*
 * Deals each player a daily list of bosses to hunt and opens the reward boxes. A task goes from
 * offered to accepted to done to claimed, or is dropped on the way; kills move it to done and the
 * acts of the client do the rest. The day's record holds the tasks and how many were used up,
 * while the count of opened boxes outlasts the day. After each act the list is mended, dealt anew
 * if nothing in it waits, and sent. Prizes left lying at the end of a day go out by mail.
 */
import { assign } from '#engine/assign';
import { ItemResource } from '#game/items/ItemResource';
import { type Reward, rewardsOf } from '#game/items/rewards';
import { ActionId } from '#game/net/ActionId';
import { StringId } from '#game/net/StringId';
import { BountyBoxConst, BoxAct, guardianPiece, MANY } from '#modules/bountybox/box';
import { ALL_CARD, ALL_STARS, type BountyBossInfo, BountyTaskConst as C, pack, Status, TaskAct, taskPrizes, TASKS } from '#modules/bountytask/tasks';
import { knbPrices } from '../priceList';
import { lastDayOf, type SavedPlayer } from '../players/PlayerFile';
import { bossesOf, winnerOf } from '../server/bosses';
import { anyBelow, anyOrder, oneOf } from '../server/chance';
import type { Feature } from '../server/Feature';
import { FAR_BELOW, Monster } from '../server/Monster';
import { Player } from '../server/Player';
import { packIsFull } from '../server/refusals';
import { powerOn } from '../server/strengthOf';
import type { World } from '../server/World';
import type { BossRow } from '../tables/configboss';
import type { MonsterRow } from '../tables/monstertype';
import { hasCard } from './account';

/** Under which id missed tasks can be had back. */
const MISSED_TASKS = 2;
/** Tasks of a day, and how many more a privilege card brings. */
const DAILY = 20;
const [MORE_CARD, CARD_TASKS] = [2, 5];
const mostStars = 5;
/** Of the bosses whom he can beat, so many of the highest are hunted. */
const suitable = 12;

/**
 * done counts tasks used up, whether completed, dropped or bought; it rises before the prize is
 * taken, so a task waiting for its prize is already in it.
 */
interface Day {
  done: number;
  tasks: BountyBossInfo[];
}
const fresh = (): Day => ({ done: 0, tasks: [] });
const today = (player: Player): Day => player.daily('bounty', fresh);
const boxes = (player: Player): { opened: number } => player.memory('bountybox', () => ({ opened: 0 }));

/** What a box may hold, besides a piece of the zodiac's guardians; each twentieth holds the first. */
const boxPrizes: readonly Reward[] = [
  { item: 980_000_651, num: 3 },
  { item: 960_000_012, num: 2 },
  { item: 980_000_715, num: 20 },
  { item: 960_000_010, num: 5 },
  { item: 980_000_761, num: 5 },
  { item: 950_001_001, num: 1 },
];

/** Bosses with a prize on their heads, and the boxes that these bring. */
export const feature: Feature = {
  functions: { BOUNTYBOSS: { name: 'Treo Thưởng', level: 20, icon: ['scroll-unfurled', 'red'] }, BOUNTYBOX: { name: 'Rương Treo Thưởng', level: 20 } },
  daily: { BOUNTYBOSS: { desc: 'Hoàn thành Treo Thưởng', exp: 20, times: 3, done: (player) => today(player).done } },
  pictures: {
    'bountybox/img_box.png': { w: 240, h: 240, states: 1 },
    // Marks bosses with a prize on their heads.
    'fightboss/img_xs.png': { w: 32, h: 32, emblem: 'scroll-unfurled', tone: 'red' },
  },

  killed(killer, victim) {
    if (!(victim instanceof Monster)) return;
    const owner = winnerOf(victim, killer);
    if (!(owner instanceof Player)) return;
    // The kill counts for the winner of the spoils. Accepting is refused while another task is
    // accepted, so at most one can match.
    const task = today(owner).tasks.find(({ bossType, status }) => status === Status.accepted && bossType === victim.table.id);
    if (!task) return;
    task.killNum += 1;
    if (task.killNum >= task.bossNum) {
      task.status = Status.done;
      // The task is counted now and not when the prize is taken. A player who waits with the prize
      // therefore gains no extra task.
      finish(owner, 1);
    }
    owner.changed();
  },

  actions: {
    // Refused and unknown acts also end in tell, so the client always gets the present list; an
    // act without an entry serves as a plain query.
    [TASKS]: (player, [act, place]) => {
      const refusal = refusals[act]?.(player, place);
      if (refusal) player.tip(refusal);
      tell(player);
    },
    [ActionId.bountyBoxMSG]: (player, [act, count]) => {
      if (act === BoxAct.open) openBoxes(player, count);
      // The answer follows the opening, so the count already includes the new boxes. It goes out
      // also when nothing was opened.
      player.answer(ActionId.bountyBoxMSG, [BoxAct.query, boxes(player).opened, ...boxPrizes.slice(0, 3).map(({ item }) => item)]);
    },
  },
  // Login and midnight both settle the last day, for whichever comes first. A player missed by one
  // is caught by the other.
  login: ({ world, saved }) => settle(world, saved),
  midnight(world) {
    for (const saved of world.file.all()) settle(world, saved);
  },
  missed: { [MISSED_TASKS]: { times: (player) => DAILY - player.yesterday('bounty', () => ({ done: 0 })).done } },
};

/** Whom somebody has felled on an earlier day, and not taken the prize for: it comes by mail. */
function settle(world: World, saved: SavedPlayer): void {
  const last = lastDayOf<Day>(saved, world.today, 'bounty') ?? fresh();
  for (const task of last.tasks.filter(({ status }) => status === Status.done)) {
    // The status is changed before the mail goes out, so the next settling passes this task over
    // and the prize is not mailed twice.
    task.status = Status.claimed;
    world.file.changed(saved);
    world.mail(saved, prizesOf(task.star, 1).map(([item, num]) => ({ item, num })), 'Treo Thưởng');
  }
}

/** Tasks that he may still do: those that are done wait for their prize alone. With a card that ends he may have done more than there are now. */
const left = (player: Player): number => Math.max(0, DAILY + (hasCard(player, MORE_CARD) ? CARD_TASKS : 0) - today(player).done);
const isBusy = (player: Player): boolean => today(player).tasks.some(({ status }) => status === Status.accepted);
/** Their prizes wait. */
const finished = (player: Player): BountyBossInfo[] => today(player).tasks.filter(({ status }) => status === Status.done);
/**
 * Prizes that wait take up room in the list. With 2 waiting, two fewer than the maximum can be
 * dealt, and never more than the day still allows.
 */
const placesFor = (player: Player): number => Math.min(C.MaxTaskCount - finished(player).length, left(player));
const noneLeft = 'Hôm nay đã hết nhiệm vụ treo thưởng';

/** What each act does; or why it does not, as the player reads it. */
const refusals: Readonly<Record<number, ((player: Player, place: number) => string | undefined) | undefined>> = {
  // Places come from 1, so place 1 is the first task; a place outside the list gives no task and
  // is refused as gone.
  [TaskAct.accept](player, place) {
    const task = today(player).tasks[place - 1];
    if (task?.status !== Status.offered) return 'Nhiệm vụ này không còn';
    // The status alone is not enough: the day's tasks may run out while offers still stand in the
    // list.
    if (left(player) <= 0) return noneLeft;
    if (isBusy(player)) return 'Đang có một nhiệm vụ, hãy làm xong trước';
    task.status = Status.accepted;
    return undefined;
  },
  [TaskAct.abort](player, place) {
    const task = today(player).tasks[place - 1];
    if (task?.status !== Status.accepted) return 'Nhiệm vụ này không còn';
    task.status = Status.dropped;
    // Dropping a task costs one of the day's tasks just as completing it does.
    finish(player, 1);
    return undefined;
  },
  [TaskAct.award](player, place) {
    const task = today(player).tasks[place - 1];
    if (task?.status !== Status.done) return 'Chưa hoàn thành nhiệm vụ';
    // The prize is given before the status changes, so with a full pack the task stays done and
    // can be claimed later.
    const refusal = give(player, prizesOf(task.star, 1));
    if (refusal) return refusal;
    task.status = Status.claimed;
    player.changed();
    return undefined;
  },
  [TaskAct.refresh](player) {
    if (left(player) <= 0) return noneLeft;
    if (placesFor(player) <= 0) return 'Hãy nhận thưởng các nhiệm vụ đã xong trước';
    // The item is tried first and KNB only if it is missing. Both refusals above must stand before
    // this line, as nothing is given back.
    if (!player.bag.take(C.RefreshItemTypeID) && !player.bag.take(ItemResource.SPECIAL_EMONEY, knbPrices.bountiesAnew)) return 'Không đủ KNB';
    deal(player);
    return undefined;
  },
  [TaskAct.all](player) {
    const tasks = left(player);
    if (!hasCard(player, ALL_CARD)) return 'Cần Thẻ Chí Tôn';
    if (tasks <= 0) return noneLeft;
    // All remaining tasks are paid at once as if each had the full stars, whatever stars the
    // offered ones show.
    const prizes = prizesOf(ALL_STARS, tasks);
    if (!player.bag.fits(...prizes)) return packIsFull;
    // Items cover as many tasks as they can and KNB covers the rest: 20 tasks with 8 items cost
    // those 8 and 12 times YBCount. A kind that is not needed is left out of the price.
    const tickets = Math.min(tasks, player.bag.count(C.RefreshItemTypeID));
    if (
      !player.bag.pay([
        ...(tickets ? [{ item: C.RefreshItemTypeID, num: tickets }] : []),
        ...(tickets < tasks ? [{ item: ItemResource.SPECIAL_EMONEY, num: (tasks - tickets) * C.YBCount }] : []),
      ])
    )
      return 'Không đủ KNB';
    player.bag.award(...prizes);
    // Offered and accepted tasks vanish, since they are now paid for. Those already done were
    // counted earlier and keep their own prize to be taken.
    today(player).tasks = finished(player);
    finish(player, tasks);
    return undefined;
  },
};

/**
 * Each amount is multiplied, not the list repeated: 3 of an item for 20 tasks is one entry of 60.
 */
function prizesOf(star: number, times: number): [number, number][] {
  const { item1 = '', item2 = '' } = taskPrizes.row(star) ?? {};
  return rewardsOf([item1, item2]).map(({ item, num }) => [item, num * times]);
}

function give(player: Player, prizes: readonly [number, number][]): string | undefined {
  if (!player.bag.fits(...prizes)) return packIsFull;
  player.bag.award(...prizes);
  return undefined;
}

function finish(player: Player, tasks: number): void {
  today(player).done += tasks;
  player.changed();
}

/** Bosses whom he may fight, in any order: the highest of those whom he can beat, or the lowest of all where these are too few. */
function bossesFor(player: Player): number[] {
  const { level, saved, world } = player;
  const bosses = bossesOf(world);
  const monsters = world.rows<MonsterRow>('monstertype');
  // A monster may have several boss rows, so the ids are made unique before they are sorted by
  // level.
  const lowestFirst = (rows: readonly BossRow[]): number[] =>
    [...new Set(rows.map(({ monsterid }) => monsterid))].sort((a, b) => monsters[a].level - monsters[b].level);
  const open = bosses.rows.filter((row) => !bosses.refusal(player, row));
  const beaten = lowestFirst(
    open.filter(({ monsterid, refreshmap = 0 }) => {
      const { fightpower = 0, level: his } = monsters[monsterid];
      // Both must hold: the boss's level below the player's plus FAR_BELOW, and its fight power
      // within what the player has on that map.
      return his < level + FAR_BELOW && fightpower <= powerOn(refreshmap, saved, world);
    }),
  );
  // The order is mixed only after the choice, so callers may simply take from the front. Of 30
  // beatable bosses the highest 12 remain; too few for a full list brings in the lowest open ones,
  // beatable or not.
  return anyOrder(beaten.length < C.MaxTaskCount ? lowestFirst(open).slice(0, C.MaxTaskCount) : beaten.slice(-suitable));
}

/** New tasks beside those that are done, as many as there may still be. */
function deal(player: Player): void {
  const dealt = bossesFor(player).slice(0, placesFor(player));
  // Tasks that are done are carried over, because their prizes would be lost otherwise. Everything
  // else gives way to the new deal.
  today(player).tasks = [
    ...finished(player),
    ...dealt.map((bossType) => ({ bossType, bossNum: 1 + anyBelow(2), killNum: 0, status: Status.offered, star: 1 + anyBelow(mostStars) })),
  ];
  player.changed();
}

const isOpen = ({ status }: BountyBossInfo): boolean => status === Status.offered || status === Status.accepted;

/** Where a boss has gone, another one is hunted in his place. */
function replaceGone(player: Player): void {
  const { tasks } = today(player);
  const bosses = bossesOf(player.world);
  // Only offered and accepted tasks are looked at. A done one keeps its prize even if its boss has
  // left.
  const gone = tasks.filter((task) => isOpen(task) && !bosses.rows.some((row) => row.monsterid === task.bossType && bosses.isHere(row)));
  if (!gone.length) return;
  const others = bossesFor(player).filter((type) => tasks.every(({ bossType }) => bossType !== type));
  // Kills made so far are lost with the old boss, and an accepted task must be accepted again. The
  // number to fell and the stars are not touched. When no other boss is left, the task keeps its
  // old one.
  for (const task of gone) assign(task, { bossType: others.pop() ?? task.bossType, killNum: 0, status: Status.offered });
  player.changed();
}

/** Once none of them is open any more, others take their places. */
function tell(player: Player): void {
  replaceGone(player);
  const waits = (task: BountyBossInfo): boolean => isOpen(task) || task.status === Status.done;
  // A prize that waits holds back the new deal, as does a day with no tasks left. The record is
  // read again below because dealing replaces the list.
  if (!today(player).tasks.some(waits) && left(player) > 0) deal(player);
  const { done, tasks } = today(player);
  player.answer(TASKS, [], [left(player), done, ...tasks.map(pack)].join('|'));
}

function openBoxes(player: Player, count: number): void {
  // The count comes from the client and sets the length of the list below, so it must be whole and
  // between 1 and MANY.
  if (!Number.isInteger(count) || count < 1 || count > MANY) return;
  const box = boxes(player);
  const items = player.world.rows<{ rank?: number }>('itemtype');
  // The piece depends on what is worn: each position reports the rank of its item, 0 for an item
  // without one and nothing for an empty position.
  const guardian = guardianPiece((position) => {
    const worn = player.bag.worn(position);
    return worn && (items[worn.type].rank ?? 0);
  });
  const usual = [...boxPrizes.slice(1), { item: guardian, num: 1 }];
  // The count runs on over all openings, not within one. With a limit of 20 and 18 opened, three
  // more boxes are numbers 19, 20 and 21, and the second of them holds the first prize.
  const won = Array.from({ length: count }, (_, i): Reward => ((box.opened + i + 1) % BountyBoxConst.LimitTimes ? oneOf(usual) : boxPrizes[0]));
  const entries = won.map(({ item, num }): [number, number] => [item, num]);
  // Room is tested before the boxes are taken, and the count rises only after that, so a refused
  // opening neither costs boxes nor moves the limit on.
  if (!player.bag.fits(...entries)) return player.tip(packIsFull);
  if (!player.bag.take(BountyBoxConst.BoxItemTypeID, count)) return player.tip('Không đủ rương');
  box.opened += count;
  player.changed();
  player.bag.award(...entries);
  player.answerText(StringId.bountyBox, ['', '', ...won.map(({ item, num }) => `${item}-${num}`)].join('|'));
}
