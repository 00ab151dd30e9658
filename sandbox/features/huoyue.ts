/*
 * Measures how active a player is today and gives chests for it. Kills and KNB spent are counted
 * here, and `doneToday` brings them together with what other features count. Once a client has
 * asked, `watch` sends it each second what has changed and notes the points in the record from
 * `reached`. That record outlasts the day, so chests earned but left closed can go out by mail.
 */
import { assign } from '#engine/assign';
import { ItemResource } from '#game/items/ItemResource';
import { ACTIVENESS, ActivenessAct, ActivenessAnswer, chestRows, chestSteps } from '#modules/huoyue/activities';
import { HuoYueStringTable as T } from '#modules/huoyue/HuoYueStringTable';
import { activenessOf, doneToday } from '../server/activeness';
import type { Feature } from '../server/Feature';
import { Monster } from '../server/Monster';
import { Player } from '../server/Player';
import { packIsFull } from '../server/refusals';
import type { World } from '../server/World';

const everyMs = 1000;
/** KNB that count once. */
const aPurchase = 100;
/**
 * Spending is summed up before it is divided: 60 and then 190 KNB make 250, which counts as 2
 * purchases.
 */
const today = (player: Player) => player.daily('activeness', () => ({ kills: 0, spent: 0 }));
/** What each player's client knows already. */
const told = new WeakMap<Player, Map<number, number>>();

/** How active somebody is today: the features tell what there is to do and how often he did it. */
export const feature: Feature = {
  functions: {
    DAILY: { name: 'Hằng Ngày', place: 'activities', level: 5, icon: ['calendar', 'gold'] },
    // Open with the first goals that count it.
    HUOYUE: { name: 'Hoạt Động', level: 8, icon: ['relic-blade', 'red'] },
  },
  daily: {
    HUOYUE: { name: 'Trừ Yêu', desc: 'Hạ yêu thú ngoài thành', exp: 1, times: 100, linktype: '0', done: (player) => today(player).kills },
    SHOP: { name: 'Mua Sắm', desc: `Tiêu ${aPurchase} KNB`, exp: 20, times: 5, done: (player) => Math.floor(today(player).spent / aPurchase) },
  },
  publishes: { huoyuePoint: activenessOf },

  killed(killer, victim) {
    if (!(killer instanceof Player && victim instanceof Monster)) return;
    today(killer).kills += 1;
    killer.changed();
  },

  spent(player, type, amount) {
    if (type !== ItemResource.SPECIAL_EMONEY) return;
    today(player).spent += amount;
    player.changed();
  },

  start: watch,
  actions: {
    [ACTIVENESS]: (player, [act, chest]) => {
      if (act === ActivenessAct.query) {
        // An empty map makes `tellNews` send every row again, which a client that has just started
        // needs.
        told.set(player, new Map());
        tellNews(player);
      } else if (act === ActivenessAct.take) {
        const refusal = take(player, chest);
        if (refusal) player.tip(refusal);
      } else return;
      // Sent after a refusal as well, so the client's chests match the server's.
      tellChests(player);
    },
  },

  cheats: { active: { about: 'diệt thêm quái vật cho Sôi Nổi hôm nay', run: (player, [kills = 100]) => void (today(player).kills += kills) } },
};

function watch(world: World): void {
  // `tellNews` takes the player's map for granted, so those who have not asked yet must be
  // skipped.
  for (const player of world.players.values()) if (told.has(player)) tellNews(player);
  world.after(everyMs, () => watch(world));
}

/** How far he has come today, and the chests that he has opened. What he had reached and left closed on another day comes by mail. */
function reached(player: Player): { points: number; mask: number } {
  const { serverDay, today: day } = player.world;
  // Keeps the server day with the points, because the steps of the chests depend on the day on
  // which the points were earned.
  const mine = player.memory('activeness', () => ({ day, serverDay, points: 0, mask: 0 }));
  if (mine.day === day) return mine;
  const rows = chestRows.rows();
  const steps = chestSteps(mine.serverDay, rows.length);
  // With steps of 20, 50 and 80, 60 points and mask 1, the first chest was opened and the third
  // not reached, so the second is owed. This has to be read before the record is cleared below.
  const left = rows.flatMap((row, at) => (mine.points >= steps[at] && !(mine.mask & (1 << at)) ? prizesOf(row) : []));
  assign(mine, { day, serverDay, points: 0, mask: 0 });
  player.changed();
  player.world.mail(player.saved, left.map(([item, num]) => ({ item, num })), 'Rương Sôi Nổi chưa mở hôm trước');
  return mine;
}

/**
 * '101-2,102-1' becomes [[101, 2], [102, 1]].
 */
const prizesOf = ({ item }: { item: string }) => item.split(',').map((pair) => pair.split('-').map(Number) as [item: number, num: number]);

const tellChests = (player: Player): void => player.answer(ACTIVENESS, [ActivenessAnswer.chests, reached(player).mask]);

function tellNews(player: Player): void {
  const known = told.get(player)!;
  const all = doneToday(player);
  for (const { id, times } of all) {
    // A row that was never sent is undefined here, so it goes out even at 0 times.
    if (known.get(id) === times) continue;
    known.set(id, times);
    player.answer(ACTIVENESS, [ActivenessAnswer.row, id, times]);
  }
  const points = all.reduce((sum, one) => sum + one.points, 0);
  // Called before today's points are written, so that yesterday's are settled first and not
  // overwritten.
  const day = reached(player);
  if (day.points === points) return;
  day.points = points;
  player.changed();
  player.world.happens('livened', player, points);
}

/** Gives a chest, or tells why not. */
function take(player: Player, chest: number): string | undefined {
  const rows = chestRows.rows();
  const at = rows.findIndex(({ id }) => id === chest);
  // An unknown chest is refused like one out of reach. The points are worked out afresh, as the
  // stored ones may be a second old.
  if (at < 0 || activenessOf(player) < chestSteps(player.world.serverDay, rows.length)[at]) return T.tooLittleActivity;
  const day = reached(player);
  if (day.mask & (1 << at)) return T.taken;
  const prizes = prizesOf(rows[at]);
  // Asked before the chest is marked: with a full bag it stays closed and can be had later.
  if (!player.bag.fits(...prizes)) return packIsFull;
  // The bit is the row's place in the table, not the chest's id, so saved masks depend on the
  // order of the rows.
  day.mask |= 1 << at;
  player.changed();
  player.bag.award(...prizes);
  return undefined;
}
