/*
 * Keeps two balances per player, one for fights and one for events, and sells goods for them.
 * Duels and kills of anyone but monsters add to the first up to a daily limit, while places in
 * events add to the second without one. Balances last in the saved record; the day's winnings and
 * purchases sit in a daily memory. After a change the new balance is told to the player if he is
 * present.
 */
import type { RowOf } from '#game/data/table';
import { EXCHANGE, limitOf, pointGoods, pointsOf } from '#game/items/ExchangeLogic';
import { memoryOf, type SavedPlayer } from '../players/PlayerFile';
import type { Feature } from '../server/Feature';
import { Monster } from '../server/Monster';
import { Player } from '../server/Player';
import { toDuels, toEvents } from '../tables/consumerguideresource.points';

const [fights, events] = [1, 2];
const [perKill, perDuel, mostADay] = [5, 20, 300];
/** What the first places of an event are worth; all others come after them. */
const places = [100, 80, 80, 60, 60, 60, 60, 60, 60, 60];
const taking = 40;

const pointsFor = (player: SavedPlayer): Record<number, number> => memoryOf(player, 'points', () => ({ [fights]: 0, [events]: 0 }));
const today = (player: Player) => player.daily('points', () => ({ won: 0, bought: {} as Record<number, number> }));
const tell = (player: Player, sort: number): void => player.answer(EXCHANGE, [sort, pointsFor(player.saved)[sort], 1]);

/** Points of fights: no more than so many a day. */
function fought(player: Player, points: number): void {
  const day = today(player);
  // With 298 won today, a kill worth 5 brings 2. Once 300 is reached, the call ends without a
  // message.
  const won = Math.min(points, mostADay - day.won);
  if (won <= 0) return;
  day.won += won;
  pointsFor(player.saved)[fights] += won;
  player.changed();
  tell(player, fights);
}

function buy(player: Player, id: number, count: number): void {
  const offer = player.world.rows<RowOf<typeof pointGoods>>(pointGoods.name)[id];
  // The count must be a whole number from 1 up, since a negative one would add points in the
  // subtraction below.
  if (!offer || !Number.isInteger(count) || count < 1) return;
  const { itemnum = 1, itemtype, scoreneed, sort = fights } = offer;
  const most = limitOf(offer);
  const points = pointsFor(player.saved);
  // The limit is measured in exchanges, not in items: 3 bought and 2 more make 5, which a limit of
  // 5 allows. A negative limit means none.
  const bought = (today(player).bought[id] ?? 0) + count;
  const refusal =
    most >= 0 && bought > most ? 'Đã đạt giới hạn đổi' : points[sort] < scoreneed * count ? 'Không đủ điểm' : player.bag.full(itemtype, itemnum * count);
  // The refusals, a full bag among them, come before the first change, so points are not spent on
  // goods that find no room.
  if (refusal) return player.tip(refusal);
  points[sort] -= scoreneed * count;
  today(player).bought[id] = bought;
  player.changed();
  player.bag.give(itemtype, itemnum * count);
  player.answer(EXCHANGE, [id, bought]);
  tell(player, sort);
}

/** Whoever fights others or takes part in events has points for it, and buys things for them. */
export const feature: Feature = {
  functions: { POINTSHOP: { name: 'Đổi Điểm', level: 30 } },
  icons: {
    [`guideicon/${toDuels}`]: ['crossed-swords', 'red'], [`guideicon/${toEvents}`]: ['calendar', 'gold'],
  },

  actions: {
    // Without an id this is a question: it tells each balance, then today's count for each offer
    // already bought.
    [EXCHANGE]: (player, [id, count]) => {
      if (id) return buy(player, id, count);
      for (const sort of Object.keys(pointsOf)) tell(player, Number(sort));
      for (const [offer, bought] of Object.entries(today(player).bought)) player.answer(EXCHANGE, [Number(offer), bought]);
    },
  },

  killed(killer, victim) {
    if (killer instanceof Player && !(victim instanceof Monster)) fought(killer, perKill);
  },

  did(player, what, count) {
    if (what === 'duels') fought(player, perDuel * count);
  },

  placed(world, saved, _fun, place) {
    // Place 1 earns 100, place 10 earns 60, and place 11 falls off the list to 40. The player may
    // be away, so the saved record is changed and marked through the world's file.
    pointsFor(saved)[events] += places[place - 1] ?? taking;
    world.file.changed(saved);
    const player = world.players.get(saved.id);
    if (player) tell(player, events);
  },

  cheats: {
    points: {
      about: 'điểm Tiên Chiến, điểm Sự Kiện',
      run(player, [ofFights = 0, ofEvents = 0]) {
        const points = pointsFor(player.saved);
        points[fights] += ofFights;
        points[events] += ofEvents;
        player.changed();
        for (const sort of [fights, events]) tell(player, sort);
      },
    },
  },
};
