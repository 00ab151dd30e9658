/*
 * Runs a draw game whose counts restart with each seven-day week of the server, while points carry
 * over. The record is reached through week, which first closes an old week by mailing its
 * unclaimed awards. Draws raise both the points and the week's count; the count unlocks awards,
 * the points buy goods, and after a successful act the whole state is told again.
 */
import { assign } from '#engine/assign';
import { bitOf, dayText } from '#game/activity/words';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { rewardsOf } from '#game/items/rewards';
import { ActionId } from '#game/net/ActionId';
import { StringId } from '#game/net/StringId';
import { KEY, LISTS, PRICE, STORE, Told, WeekAct, type weekAwards, type weekGoods, weekPrizes } from '#modules/vlxunbao/week';
import type { Feature } from '../server/Feature';
import type { Player } from '../server/Player';
import { packIsFull } from '../server/refusals';
import { serverZoneMinutes } from '../server/roleOf';
import type { World } from '../server/World';
import { drawFrom, othersDrew, prizesIn, tellWinners } from './draws';

const dayMs = 86_400_000;
const weekDays = 7;
const mostAtOnce = 999;
type Award = ReturnType<typeof weekAwards.rows>[number];

/** The midnight with which this week of the server began. */
const weekBegan = (world: World): number => world.midnightMs - dayMs - ((world.serverDay - 1) % weekDays) * dayMs;

/** Points stay; draws, awards and purchases count for a week. Awards that its draws have brought, and that were not taken, come by mail. */
function week(player: Player) {
  // On server day 10, (10 - 1) % 7 is 2, so the week began three days before midnightMs; on day 8
  // the remainder is 0 and it began one day before.
  const from = weekBegan(player.world);
  const mine = player.memory('vlxunbao', () => ({ points: 0, from: 0, draws: 0, taken: 0, bought: {} as Record<number, number> }));
  if (mine.from === from) return mine;
  // Worked out before assign clears draws and taken, on which it rests. An award qualifies if its
  // num was reached and its bit is unset, and just its first reward is mailed.
  const left = rowsOf<Award>(player.world, 'primitiveweekawarditem')
    .filter(({ id, num }) => num <= mine.draws && !bitOf(mine.taken, id - 1))
    .flatMap(({ item }) => rewardsOf(item ?? '').slice(0, 1));
  // Storing the new from keeps the mail from going out again on the next call.
  assign(mine, { from, draws: 0, taken: 0, bought: {} });
  player.changed();
  player.world.mail(player.saved, left, 'Quà Tầm Bảo Tuần chưa nhận');
  return mine;
}

const rowsOf = <Row extends { id: number }>(world: World, table: string): Row[] => Object.values(world.rows<Row>(table));

function tell(player: Player): void {
  const { draws, taken, points, bought, from } = week(player);
  const days = [from, from + (weekDays - 1) * dayMs].map((ms) => dayText(ms, serverZoneMinutes));
  player.answerText(
    StringId.vlXunBao,
    [
      Told.state,
      draws,
      0,
      taken,
      points,
      rowsOf(player.world, 'primitivepointstore')
        .map(({ id }) => bought[id] ?? 0)
        .join(' '),
      ...days,
    ].join('|'),
  );
}

/** The treasure hunt of the week. */
export const feature: Feature = {
  functions: { VLXUNBAO: { name: 'Tầm Bảo Tuần', place: 'activities', level: 45, icon: ['star-gate', 'blue'], activitytime: 1 } },
  actions: {
    [ActionId.xianZhanXunBao_Msg]: (player, [act]) => void (act === WeekAct.winners && tellWinners(player, LISTS[0], `${LISTS[0]} ${player.id}`)),
    [ActionId.toVLXunBao](player, [act, value, count]) {
      const { world, bag } = player;
      const mine = week(player);
      if (act === WeekAct.winners) othersDrew(world, LISTS[1], prizesIn(world, weekPrizes.name));
      if (act === WeekAct.winners) return value === 1 ? tellWinners(player, LISTS[0], `${LISTS[0]} ${player.id}`) : tellWinners(player, LISTS[1]);
      if (act === WeekAct.draw) {
        // A draw that yields nothing leaves before anything is counted; otherwise each draw adds
        // one to the week's count and one point.
        const won = drawFrom(player, { key: KEY, ...PRICE, store: STORE, lists: LISTS, prizes: prizesIn(world, weekPrizes.name) }, value, 0);
        if (!won) return;
        mine.draws += value;
        mine.points += value;
        world.happens('drew', player, value, GameFunNumber.VLXUNBAO);
        player.answerText(StringId.vlXunBao, [Told.won, 0, ...won.map(({ item, num }) => `${item}-${num}`)].join('|'));
      }
      if (act === WeekAct.award) {
        const row = rowsOf<Award>(world, 'primitiveweekawarditem').find(({ id }) => id === value);
        // Award 3 has the bit 4. Adding it below works like setting it, because an award whose bit
        // is already set was refused.
        const bit = 2 ** (value - 1);
        const refusal = !row || mine.taken & bit ? 'Đã hết lượt nhận' : mine.draws < row.num ? 'Chưa đủ số lần tầm bảo' : undefined;
        if (refusal) return player.tip(refusal);
        const [{ item, num }] = rewardsOf(row!.item ?? '');
        if (!bag.give(item, num)) return player.tip(packIsFull);
        mine.taken += bit;
      }
      if (act === WeekAct.buy) {
        const row = rowsOf<ReturnType<typeof weekGoods.rows>[number]>(world, 'primitivepointstore')[value - 1];
        // A negative count would turn the price into a gain of points, so anything but a whole
        // number from 1 to mostAtOnce is dropped, without a tip.
        if (!row || !Number.isInteger(count) || count < 1 || count > mostAtOnce) return;
        const { id, limit = Infinity, point } = row;
        // Purchases are keyed by the row's id, while value is its place in the list. With a limit
        // of 10 and 8 bought, a count of 3 makes 11 and is refused; a row without a limit gets
        // Infinity.
        if ((mine.bought[id] ?? 0) + count > limit) return player.tip('Đã hết lượt đổi');
        if (mine.points < point * count) return player.tip('Không đủ Điểm Tầm Bảo Tuần');
        const [{ item, num }] = rewardsOf(row.item ?? '');
        // Goods come first and points after, so a full pack leaves both the points and the
        // purchase count as they were.
        if (!bag.give(item, num * count)) return player.tip(packIsFull);
        mine.points -= point * count;
        mine.bought[id] = (mine.bought[id] ?? 0) + count;
      }
      player.changed();
      tell(player);
    },
  },
  // Closes an old week at the change of day, without waiting for the player to open the hunt.
  newDay: (player) => void week(player),
  cheats: {
    week: { about: 'điểm và số lần tầm bảo tuần', run(player, [count = 100]) {
      const mine = week(player);
      mine.points += count;
      mine.draws += count;
      player.changed();
      tell(player);
    } },
  },
};
