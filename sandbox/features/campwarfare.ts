/*
 * Runs a war of two camps as an event on its own map and pays for kills there. The event itself is
 * kept by the record that runs() looks up, and the handlers here mostly pass a player's request on
 * to it or read its scores. A daily record per player holds his entries, merit, silver and camp.
 * Entering fixes the camp, kills add to merit and silver, and a look that books itself again every
 * three seconds spreads changed scores to those in the room.
 */
import { GameFunNumber } from '#game/data/GameFunNumber';
import { ItemResource } from '#game/items/ItemResource';
import { campAt } from '#game/map/mapKindTable';
import { MapIdConst } from '#game/map/MapIdConst';
import { Commands } from '#game/net/Commands';
import { int64 } from '#game/net/record';
import { CampAct as Act, campBest, campFighter, campState } from '../../modules/campwarfare/CampWarfareRecords';
import { prizesOf } from '../../modules/campwarfare/rules';
import { eventOf, type EventRun } from '../server/events';
import type { Feature } from '../server/Feature';
import { guildOf } from '../server/guilds';
import type { MapRoom } from '../server/MapRoom';
import { Player } from '../server/Player';
import { byAct } from '../server/requests';
import { Rival } from '../server/Rival';
import { longDate } from '../server/roleOf';
import type { World } from '../server/World';

const fun = GameFunNumber.CAMPWARFARE;
const ranking = 43;
/** All fight, the best are named, all fight on. */
const phases = [[2, 0], [3, 15], [4, 15 + 1 / 6]] as const;
const perKill = 10;
/**
 * Paid into the bag for each kill, apart from perKill, which is what a victim is worth in the
 * event's score.
 */
const [meritPerKill, silverPerKill] = [10, 1500];
const rivals = 20;
/** Where the camps meet. */
const meeting = [118, 128, 138].map((column) => ({ column, row: 128 }));
const tellsEveryMs = 3000;
const places = 3;

type Camp = 1 | 2;
const runs = (world: World): EventRun => eventOf(world, fun);
/**
 * A camp of 0 means that he has not come yet, so campOf still works it out from his guild or id.
 */
const today = (player: Player) => player.daily('campwarfare', () => ({ entries: 0, merit: 0, silver: 0, camp: 0 }));
/** Neighbours in the list of players fight each other, but for guildmates. Who has come stays with his camp. */
function campOf(world: World, id: number): Camp {
  // Guildmates share the guild's number and so the camp: guild 12 gives 1 + 0 = 1. Without a guild
  // the id decides, so player 7 gets 1 + 1 = 2. An id that is not among the players, such as a
  // rival's, goes by itself too.
  const player = world.players.get(id);
  const number = (player && guildOf(world, id)?.id) ?? id;
  return ((player && today(player).camp) || 1 + (number % 2)) as Camp;
}
/**
 * Keeps what homeOf has found, so that the whole map is not searched at each arrival. The weak
 * keys let an entry go together with its room.
 */
const homes = new WeakMap<MapRoom, Partial<Record<Camp, { column: number; row: number }>>>();

/** The war of two camps; those whom the server makes up are in both. */
export const feature: Feature = {
  functions: { CAMPWARFARE: { name: 'Trận Chiến Phe', level: 100, place: 'trials', icon: ['crossed-swords', 'red'] } },
  pictures: {
    'common/img_jjzt_t.png': { w: 30, h: 30, emblem: 'moon', tone: 'blue' },
    'common/img_jjzt_ztz.png': { w: 30, h: 30, emblem: 'sun-cloud', tone: 'gold' },
  },
  events: {
    [fun]: {
      map: MapIdConst.CAMPWARFARE_MAP, phases, over: 5, rivals, ranking, prizes: 'shanhaipointawards', told: tell, side: (id, world) => campOf(world, id),
      rivalsAt: () => meeting,
      arrives: (player, room) => homeOf(room, campOf(player.world, player.id)),
      // Only players and rivals count for the score; any other victim is worth 0.
      worth: (_killer, victim) => (victim instanceof Player || victim instanceof Rival ? perKill : 0),
      closes: (event) => { for (const player of event.players) player.send(Commands.MSG_CAMPWARFARE, int64, 0, Act.settlement); },
      ends: (_event, _score, rank) => prizesOf(rank),
    },
  },

  commands: {
    [Commands.MSG_CAMPWARFARE]: byAct({
      [Act.state]: (player) => runs(player.world).asked(player),
      [Act.fighter]: tellFighter,
      [Act.enter]: (player) => runs(player.world).enter(player),
      [Act.leave]: (player) => runs(player.world).leave(player),
      [Act.best]: tellBest,
      [Act.prizes]: (player) => player.send(Commands.MSG_CAMPWARFARE, int64, runs(player.world).scoreOf(player).taken, Act.prizes),
      [Act.claim]: (player) => runs(player.world).claim(player),
      [Act.entries]: (player) => player.send(Commands.MSG_CAMPWARFARE, int64, today(player).entries, Act.entries),
    }),
  },

  start(world) {
    const look = (): void => {
      // The next look is booked before the scores are shown, so it does not hang on how this one
      // goes or on whether a war is on.
      world.after(tellsEveryMs, look);
      showScores(world);
    };
    world.after(tellsEveryMs, look);
  },

  entered(player, room) {
    if (room !== runs(player.world).room) return;
    const day = today(player);
    day.entries += 1;
    // campOf returns a camp that is already stored, so only the first entry in this record
    // chooses. Later entries write the same one back, even if he has changed his guild since.
    day.camp = campOf(player.world, player.id);
    player.changed();
  },

  left(player, room) {
    // The shown value belongs to this map. Emptying it also makes showScores introduce him anew
    // when he returns, since nothing then equals his score.
    if (room.id === MapIdConst.CAMPWARFARE_MAP) player.shown = {};
  },

  killed(killer, victim) {
    // The test for a victim without a room is needed: with no war on, the event's room may be
    // undefined as well, and two undefined rooms would count as the same.
    if (!(killer instanceof Player) || !victim.room || victim.room !== runs(victim.world).room) return;
    const day = today(killer);
    day.merit += meritPerKill;
    day.silver += silverPerKill;
    killer.bag.give(ItemResource.SPECIAL_JUNGONG, meritPerKill);
    killer.bag.give(ItemResource.SPECIAL_EMONEY2, silverPerKill);
    tellFighter(killer);
  },
};

/** A node in the middle of a camp's ground. */
function homeOf(room: MapRoom, camp: Camp): { column: number; row: number } | undefined {
  const known = homes.get(room) ?? {};
  homes.set(room, known);
  // Ground that was not found is stored as undefined, which fails this test, so the map is
  // searched again the next time.
  if (known[camp]) return known[camp];
  const { columns, rows } = room.facts;
  const ground: { column: number; row: number }[] = [];
  for (let row = 0; row < rows; row++)
    for (let column = 0; column < columns; column++) if (campAt(room.id, room.region(column, row)) === camp) ground.push({ column, row });
  // The list runs row by row, and its middle entry is a real node of the camp, which an average of
  // the coordinates need not be. Of 9 nodes it takes index 4; with none, index 0 gives undefined.
  return (known[camp] = ground[Math.floor(ground.length / 2)]);
}

/** Who led when the fighters were last told. */
const toldBest = new WeakMap<MapRoom, string>();

/** Everybody sees flag and size of everybody: they change with the points. */
function showScores(world: World): void {
  const event = runs(world);
  const { room } = event;
  if (!room?.players.size) return;
  // The leaders as one text, such as "7 30,9 20", so that a change of order, of names on the list
  // or of points shows in a single comparison.
  const best = event.ranking.slice(0, places).map(({ id, points }) => `${id} ${points}`).join();
  // A room that was never told has undefined here, which differs even from the empty text of a
  // ranking without entries, so the first look tells everybody.
  if (best !== toldBest.get(room)) for (const player of room.players) tellBest(player);
  toldBest.set(room, best);
  const fighters = [...room.players, ...[...room.roamers].filter((one) => one instanceof Rival)];
  for (const fighter of fighters) {
    // The last digit is the camp and the digits before it are the whole points: 25.5 points in
    // camp 2 give 10 * 25 + 2 = 252.
    const pkValue = 10 * Math.floor(event.scoreOf(fighter).points) + campOf(world, fighter.id);
    // Without this, every fighter would be introduced again to all onlookers at each look, though
    // nothing had changed.
    if (fighter.shown.pkValue === pkValue) continue;
    fighter.shown = { pkValue };
    for (const onlooker of room.onlookers(fighter)) if (onlooker !== fighter) fighter.introduce(onlooker.peer);
  }
}

function tellFighter(player: Player): void {
  const { merit, silver } = today(player);
  player.send(Commands.MSG_CAMPWARFARE, campFighter, { camp: campOf(player.world, player.id), merit, silver }, Act.fighter);
}

function tellBest(player: Player): void {
  // The answer has as many rows as there are places: those that nobody holds yet are filled with
  // id 0, an empty name and score 0.
  const best = runs(player.world).ranking.slice(0, places);
  player.send(
    Commands.MSG_CAMPWARFARE,
    campBest,
    Array.from({ length: places }, (_, i) => ({ id: best[i]?.id ?? 0, name: best[i]?.name ?? '', score: best[i]?.points ?? 0 })),
    Act.best,
  );
}

function tell(player: Player): void {
  // An end time of 0 or undefined is sent as it is; only a real time goes through longDate.
  const { endsAtMs, state } = runs(player.world);
  player.send(Commands.MSG_CAMPWARFARE, campState, { state, endsAt: endsAtMs && longDate(endsAtMs) }, Act.state);
}
