/*
 * Runs an event in which guilds fight one boss and, while they do, the guild that leads. Damage to
 * the boss becomes points, and points become silver and ranks. The event from eventOf holds state,
 * room and scores, and nearly everything here reads it through runs. Opening sets who may strike
 * whom and summons the boss; its death ends the event, after which results are sent and prizes
 * given. Falls are counted per player apart from the event and soften later blows.
 */
import { GameFunNumber } from '#game/data/GameFunNumber';
import { ItemResource } from '#game/items/ItemResource';
import { MapIdConst } from '#game/map/MapIdConst';
import { Commands } from '#game/net/Commands';
import { int64 } from '#game/net/record';
import { prizeOfRank } from '../../modules/zhanmengboss/prizes';
import { ZhanMengAct as Act, zhanMengScore, zhanMengSettlement } from '../../modules/zhanmengboss/ZhanMengBossRecords';
import { lifeIn, summon } from '../server/eventBosses';
import { eventOf, type EventRun, rankedGuilds } from '../server/events';
import type { Feature } from '../server/Feature';
import type { Fighter } from '../server/Fighter';
import { guildOf, guildRefusal, guilds } from '../server/guilds';
import { Monster } from '../server/Monster';
import { Player } from '../server/Player';
import { byAct } from '../server/requests';
import type { World } from '../server/World';
import { noteFight } from './guildWarehouse';
import { guildsBoss } from '../tables/monstertype.zhanmengboss';

const fun = GameFunNumber.ZHANMENGBOSS;
/**
 * These are the states of the event, and tell sends them to the client as they are.
 */
const [gathers, fights, over] = [1, 2, 3];
/** So many of a minute's length the guilds wait for each other. */
const gatherMinutes = 2;
const rivalGuilds = 4;
const [playerRanks, guildRanks] = [35, 36];
/** So much damage is a point, and so much silver comes with it. */
const perPoint = 250;
const silverPerPoint = 20;
/** Who has fallen takes so many percent less, up to a limit. */
const [reducedBy, mostReduced] = [10, 50];

const runs = (world: World): EventRun => eventOf(world, fun);
/**
 * 0 stands for no guild, here and in leader, so the two must not be compared before a leader is
 * known.
 */
const guildIn = (world: World, { id }: { id: number }): number => guildOf(world, id)?.id ?? 0;
const leader = (world: World): number => rankedGuilds(runs(world))[0]?.id ?? 0;
/**
 * One shared record under one key: killed adds to it and reduction reads it.
 */
const falls = (player: Player) => player.daily('zhanmengboss', () => ({ count: 0 }));
/**
 * Three falls give 30 percent; seven would give 70 and are held at 50.
 */
const reduction = (player: Player): number => Math.min(mostReduced, reducedBy * falls(player).count);
/**
 * Rounds down after multiplying, so parts of a point still count: 2.5 points give 50 silver, while
 * 0.04 points give 0.8 and so nothing.
 */
const earned = (points: number): number => Math.floor(silverPerPoint * points);

/** The boss for whom all guilds fight: whoever leads may be attacked by the others. */
export const feature: Feature = {
  functions: { ZHANMENGBOSS: { name: 'BOSS Chiến Minh', level: 40, place: 'trials', icon: ['flying-flag', 'violet'] } },
  events: {
    [fun]: {
      map: MapIdConst.ZHANMENGBOSS_MAP,
      phases: [
        [gathers, 0],
        [fights, gatherMinutes],
      ],
      over,
      rivals: 12,
      hunts: true,
      prizes: 'devilbosspointawards',
      told: tell,
      scored: tellScore,
      // Only members of the first four guilds in the list suit. A player without a guild finds no
      // match, as undefined equals none of them.
      suits: ({ id }, world) => guilds(world).all.slice(0, rivalGuilds).some((guild) => guild === guildOf(world, id)),
      side: (id, world) => guildIn(world, { id }),
      rivalsAt: (room) => room.camps.slice(0, 1),
      refusal: guildRefusal,
      alsoRanks: {
        [guildRanks]: { rows: rankedGuilds, own: (player) => guildIn(player.world, player) },
        [playerRanks]: { rows: ({ ranking }) => ranking, own: ({ id }) => id },
      },
      // The rule is set before the boss is summoned. True from spares means that the victim is
      // spared.
      opens: (room) => {
        // Between players only who leads may be fought, or fight.
        room.spares = (attacker, victim) => {
          // With a monster on either side, blows between different kinds are spared until the
          // fight phase begins.
          if (attacker instanceof Monster || victim instanceof Monster) return attacker.kind !== victim.kind && runs(room.world).state !== fights;
          // Read anew for each check, so a change of the lead during the fight counts at once.
          const first = leader(room.world);
          // Without a leader all players are spared; otherwise those without a guild, being 0 as
          // well, would pass for leaders. With guild 7 in the lead, 7 and 9 may strike each other,
          // but 9 and 3 may not.
          return !first || (guildIn(room.world, attacker) !== first && guildIn(room.world, victim) !== first);
        };
        summon(room, guildsBoss);
      },
      // Points stay fractional: 1000 damage to a monster is 4 points, 100 is 0.4. Striking players
      // scores nothing.
      harm: (_attacker, victim, damage) => (victim instanceof Monster ? damage / perPoint : 0),
      closes: (event) => {
        for (const player of event.players) {
          player.send(
            Commands.MSG_ZHANMENGBOSS,
            zhanMengSettlement,
            { rank: event.rankOf(player), earned: earned(event.scoreOf(player).points) },
            Act.settlement,
          );
        }
        // Turns points back into damage, the inverse of harm: 4 points are 1000 again. Rounding
        // removes what the division left behind.
        noteFight(event.world, new Map(event.ranking.map(({ id, points }) => [id, Math.round(perPoint * points)])));
      },
      // The silver uses the same rounding as the settlement message, so the sum told is the sum
      // given. A row of zero silver is left out, while the prize of the rank comes regardless.
      ends: (_event, { points }, rank) => [...(earned(points) ? [{ item: ItemResource.SPECIAL_EMONEY2, num: earned(points) }] : []), ...prizeOfRank(rank)],
    },
  },

  commands: {
    [Commands.MSG_ZHANMENGBOSS]: byAct({
      [Act.state]: (player) => runs(player.world).asked(player),
      [Act.life]: (player) => player.send(Commands.MSG_ZHANMENGBOSS, int64, lifeIn(runs(player.world).room).life, Act.life),
      [Act.enter]: (player) => runs(player.world).enter(player),
      [Act.leave]: (player) => runs(player.world).leave(player),
      [Act.firstGang]: tellLeader,
      // Tells again after the claim, so that the client sees what is now marked as taken.
      [Act.claim]: (player) => {
        runs(player.world).claim(player);
        tell(player);
      },
    }),
  },

  // The reduction holds only in the event's room, though the count of falls outlasts leaving it.
  passive: (player) => (isThere(player) ? { guards: reduction(player) } : {}),

  killed(_killer, victim: Fighter) {
    if (victim instanceof Monster) {
      if (victim.table.id === guildsBoss) runs(victim.world).end();
    } else if (victim instanceof Player && isThere(victim)) {
      // Counted before the message, so that the reduction told already includes this fall.
      falls(victim).count += 1;
      victim.send(Commands.MSG_ZHANMENGBOSS, int64, reduction(victim), Act.hurtReduce);
    }
  },
};

/**
 * The first test matters: with no room for the event and none for the player, two undefined values
 * would count as being there.
 */
const isThere = ({ room, world }: Player): boolean => room !== undefined && room === runs(world).room;

function tellLeader(player: Player): void {
  player.send(Commands.MSG_ZHANMENGBOSS, int64, leader(player.world), Act.firstGang);
}

/**
 * The state goes to whoever asks, the score only to those inside.
 */
function tell(player: Player): void {
  player.send(Commands.MSG_ZHANMENGBOSS, int64, runs(player.world).state, Act.state);
  if (isThere(player)) tellScore(player);
}

function tellScore(player: Player): void {
  const { points, taken } = runs(player.world).scoreOf(player);
  // The score shown is cut to whole points, but the gains below come from the exact ones: 2.5
  // points show as 2 with 50 silver.
  player.send(Commands.MSG_ZHANMENGBOSS, zhanMengScore, { score: Math.floor(points), taken }, Act.score);
  player.send(Commands.MSG_ZHANMENGBOSS, int64, earned(points), Act.gains);
}
