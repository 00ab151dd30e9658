/*
 * Runs a boss event on its own map and answers what clients ask about it. The event entry gives
 * the server's event code the map, the boss and the way harm is counted, while the commands mostly
 * pass questions and moves on to the event. A small world record holds the last killer, the kills
 * of the day and the last ranking, so these can still be told between runs. When the boss is
 * killed, that record is brought up to date before the run is ended.
 */
import { assign } from '#engine/assign';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { MapIdConst } from '#game/map/MapIdConst';
import { bossLife, rankRow } from '#game/net/BossRecords';
import { Commands } from '#game/net/Commands';
import { int64, record, uint8 } from '#game/net/record';
import { OPENBOSSINFO as Act, openBossState } from '../../modules/openbao/OpenbaoRecords';
import { prizeOfRank } from '../../modules/openbao/prizes';
import { activities } from '../server/activities';
import { lifeIn, summon } from '../server/eventBosses';
import { eventOf, type Ranked } from '../server/events';
import type { Feature } from '../server/Feature';
import { Monster } from '../server/Monster';
import type { Player } from '../server/Player';
import { byAct } from '../server/requests';
import { longDate } from '../server/roleOf';
import type { World } from '../server/World';
import { openBoss } from '../tables/monstertype.openbao';

const fun = GameFunNumber.OPENBAOBOSS;
const ranking = 25;
const places = 10;
const best = 2;
const rowNews = record({ act: uint8, row: rankRow });

/**
 * One record for the whole world, not one per player. `falls` counts only for the world day in
 * `day`, so read it through `fallsToday`, which treats an older day as zero.
 */
const kept = (world: World) => world.memory('openbao', () => ({ slayer: '', day: 0, falls: 0, last: [] as Ranked[] }));
const runs = (world: World) => eventOf(world, fun);

/** The boss of the first days: he comes some times a day, for whoever wants to fight him. */
export const feature: Feature = {
  functions: { OPENBAOBOSS: { name: 'BOSS Khai Mở', level: 20, place: 'festivals', icon: ['spiked-dragon-head', 'gold'], activitytime: 1 } },
  events: {
    [fun]: {
      map: MapIdConst.OPENBAO_MAP, rivals: 8, hunts: true, ranking, about: openBoss, told: tell,
      rivalsAt: (room) => room.camps.slice(0, 1),
      opens: (room) => void summon(room, openBoss),
      harm: (_attacker, victim, damage) => (victim instanceof Monster ? damage : 0),
      // Plain copies of at most ten rows are stored, because `QUERYRANKLIST` falls back on them
      // once no run is open.
      closes: (event) => { kept(event.world).last = event.ranking.slice(0, places).map(({ id, name, points }) => ({ id, name, points })); },
      ends: (_event, _score, rank) => prizeOfRank(rank),
    },
  },

  commands: {
    [Commands.MSG_OPENBAO]: byAct({
      [Act.QUERY_BOSSSTATES]: (player) => runs(player.world).asked(player),
      [Act.ENTERMAP]: (player) => runs(player.world).enter(player),
      [Act.LEAVEMAP]: (player) => runs(player.world).leave(player),
      [Act.QUERYBOSSHP]: (player) => player.send(Commands.MSG_OPENBAO, bossLife, lifeIn(runs(player.world).room), Act.QUERYBOSSHP),
      [Act.QUERYRANKLIST]: (player) => {
        const { last } = kept(player.world);
        const event = runs(player.world);
        // The live ranking serves while a run is open, else the one kept at the last closing. One
        // message goes out per row, with ranks starting at 1; an empty list sends nothing.
        for (const [i, { id, name, points }] of (event.isOpen ? event.ranking : last).slice(0, places).entries()) {
          player.send(
            Commands.MSG_DAMAGEPULL,
            rowNews,
            { act: best, row: rankRow.make({ playerId: id, name, score: points, rank: i + 1, extra: openBoss }) },
            ranking,
          );
        }
      },
      [Act.QUERYTIMES]: (player) => player.send(Commands.MSG_OPENBAO, int64, fallsToday(player.world), Act.QUERYTIMES),
    }),
  },

  killed(killer, victim) {
    const { world } = victim;
    if (!(victim instanceof Monster) || victim.table.id !== openBoss) return;
    // `fallsToday` is worked out before `assign` writes the new day. With 3 falls kept from
    // yesterday it gives 0, so the first kill today stores 1.
    assign(kept(world), { slayer: killer.name, day: world.today, falls: fallsToday(world) + 1 });
    runs(world).end();
    for (const player of world.players.values()) player.send(Commands.MSG_OPENBAO, uint8, 0, Act.CLEARSTATUS);
  },
};

const fallsToday = (world: World): number => (kept(world).day === world.today ? kept(world).falls : 0);

function tell(player: Player): void {
  const { world } = player;
  // With no next opening, `refreshTime` goes out as 0.
  const next = activities.nextMs(world, fun);
  player.send(
    Commands.MSG_OPENBAO,
    openBossState,
    { type: openBoss, isAlive: Number(runs(world).isOpen), name: kept(world).slayer, status: 0, refreshTime: next ? longDate(next) : 0 },
    Act.QUERY_BOSSSTATES,
  );
}
