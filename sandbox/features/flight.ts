/*
 * Raises players on a sword by a metre a second and lets them fight staged events met on the way.
 * Height, stages won and prizes taken sit in one daily record that the timer, the dungeon rules
 * and the commands share. Winning only counts stages; the prize of a finished event is claimed by
 * command, or mailed once its day is over.
 */
import { rewardsOf } from '#game/items/rewards';
import { Commands } from '#game/net/Commands';
import { int64 } from '#game/net/record';
import { dungeonOf, eventAt, FLIGHT_FIGHT, FLIGHT_STAGED, flightEvents as events, prizesBetween, stageAt, stagesOf } from '#modules/flysword/flight';
import { FlightAct, flightHeight, flightInfo, flightReached } from '#modules/flysword/FlySwordRecords';
import { swordOf } from '#modules/flysword/swords';
import { lastDayOf, type SavedPlayer } from '../players/PlayerFile';
import { award, type DungeonRules } from '../server/dungeons';
import { carrierOf } from '../server/dressing';
import type { Feature } from '../server/Feature';
import type { Player } from '../server/Player';
import { packIsFull } from '../server/refusals';
import { asks, byAct } from '../server/requests';
import type { World } from '../server/World';
import { flightEvents, flightTop } from '../swords';
import { enter } from './dungeons';

const metreMs = 1000;
const { MSG_FLYSWORD_FLY } = Commands;

/**
 * One day's flight. Events are numbered from 1, so event n is entry n - 1 of flightEvents.
 */
interface Flight {
  height: number;
  /** Stages won, by event. */
  won: Record<number, number>;
  /**
   * Events whose prize is already given, whether claimed or mailed.
   */
  taken: number[];
}
/**
 * A function and not a constant, so that no two records share the same won and taken.
 */
const fresh = (): Flight => ({ height: 0, won: {}, taken: [] });
const today = (player: Player): Flight => player.daily('flight', fresh);
/**
 * An unknown event lies at an infinite height, which no flight reaches.
 */
const heightOf = (event: number): number => flightEvents[event - 1]?.height ?? Infinity;

const rules: DungeonRules = {
  refusal(player, { difficulty }, sweeps) {
    const { event, stage } = eventAt(difficulty);
    const { height, won } = today(player);
    if (height < heightOf(event)) return 'Chưa bay tới độ cao này';
    // Stages go strictly in order: with 2 won, only stage 3 is open. Sweeps are refused
    // altogether.
    return sweeps || stage !== (won[event] ?? 0) + 1 ? 'Chặng này không còn ai' : undefined;
  },
  won(player, { difficulty }) {
    const { world, saved } = player;
    const { event, stage } = eventAt(difficulty);
    // Midnight may have passed in the fight: it counts for the day on which he flew there.
    const isOfToday = today(player).height >= heightOf(event);
    const flight = isOfToday ? today(player) : lastDayOf<Flight>(saved, world.today, 'flight');
    if (flight) flight.won[event] = stage;
    player.changed();
    // The midnight settling may already have run without this win, so it is repeated; a win that
    // finishes the event is then mailed at once.
    if (!isOfToday) settle(world, saved);
    tell(player);
    return [];
  },
  progress: () => ({}),
};

/** What somebody has won on an earlier day and not taken comes by mail. */
function settle(world: World, saved: SavedPlayer): void {
  const { won, taken } = lastDayOf<Flight>(saved, world.today, 'flight') ?? fresh();
  for (const event of events.rows()) {
    // Events without stages have no prize to settle, and all stages must be won: 2 of 3 sends
    // nothing.
    if (!stagesOf(event) || (won[event.id] ?? 0) < stagesOf(event) || taken.includes(event.id)) continue;
    // Recorded along with the mailing because login, midnight and a late win all come through
    // here; a second pass finds the event taken and skips it.
    taken.push(event.id);
    world.file.changed(saved);
    world.mail(saved, rewardsOf(event.eventreward), event.eventname);
  }
}

/** The flight: a metre for each second on a sword. What lies on the way is given with the next event. */
export const feature: Feature = {
  functions: { FLYSWORDFLY: { name: 'Ngự Kiếm', level: 40 } },
  dungeons: { [FLIGHT_FIGHT]: rules, [FLIGHT_STAGED]: rules },

  commands: {
    [MSG_FLYSWORD_FLY]: byAct({
      [FlightAct.query]: tell,
      [FlightAct.enter]: asks(int64, (player, id) => {
        const event = events.row(id);
        // Leads to the stage after the last one won today, so the client names only the event.
        if (event && stagesOf(event)) enter(player, [dungeonOf(event), stageAt(id, (today(player).won[id] ?? 0) + 1)]);
      }),
      [FlightAct.claim]: asks(int64, (player, id) => {
        const event = events.row(id);
        const { won, taken } = today(player);
        // Looks only at today's record; prizes from an earlier day go through settle.
        if (!event || !stagesOf(event) || (won[id] ?? 0) < stagesOf(event)) return player.tip('Hãy thắng trước đã');
        if (taken.includes(id)) return player.tip('Đã nhận rồi');
        const prize = rewardsOf(event.eventreward);
        if (!player.bag.fits(...prize.map(({ item, num }): [number, number] => [item, num]))) return player.tip(packIsFull);
        taken.push(id);
        award(player, prize);
        player.changed();
        tell(player);
      }),
    }),
  },

  start: (world) => {
    const second = (): void => {
      for (const player of world.players.values()) if (flies(player)) climb(player, 1);
      // Each tick books the next one, so the loop runs on as long as the world's timer does.
      world.after(metreMs, second);
    };
    world.after(metreMs, second);
  },

  login: ({ world, saved }) => settle(world, saved),
  midnight(world) {
    for (const saved of world.file.all()) settle(world, saved);
  },

  cheats: { fly: { about: 'số mét bay thêm', run: (player, [metres = 10]) => climb(player, metres) } },
};

const flies = (player: Player): boolean => player.room?.copy === 0 && swordOf(carrierOf(player)) > 0;

/**
 * Climbs one metre at a time, even when given more at once, so that no event height is jumped
 * over. It stops at flightTop.
 */
function climb(player: Player, metres: number): void {
  const flight = today(player);
  for (let left = metres; left > 0 && flight.height < flightTop; left--) {
    flight.height += 1;
    const event = flightEvents.findIndex(({ height }) => height === flight.height);
    if (event >= 0) {
      const heights = { eventH: flight.height, beforeH: flightEvents[event - 1]?.height ?? 0 };
      // With events at 100 and 250, reaching 250 gives what lies between those two; the first
      // event counts from 0.
      award(player, prizesBetween(heights.beforeH, heights.eventH));
      player.send(MSG_FLYSWORD_FLY, flightReached, heights, FlightAct.reached);
    } else player.send(MSG_FLYSWORD_FLY, flightHeight, flight.height, FlightAct.climbed);
  }
  player.changed();
}

function tell(player: Player): void {
  const { height, won, taken } = today(player);
  player.send(MSG_FLYSWORD_FLY, flightInfo, {
    height, events: flightEvents.map((event, i) => ({ height: event.height, event: i + 1, progress: won[i + 1] ?? 0, isTaken: taken.includes(i + 1) })),
  }, FlightAct.query);
}
