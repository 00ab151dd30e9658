/*
 * Runs a boss event in which players and rivals first fight the guards and then the great boss.
 * The event object behind `runs` holds state, room and scores, and the commands mostly pass
 * requests on to it. Opening summons the guards, the fall of the last one brings the great boss,
 * and his death ends the event. Damage is kept as points and turned back into damage for the
 * result.
 */
import { assign } from '#engine/assign';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { MapIdConst } from '#game/map/MapIdConst';
import { bossLife } from '#game/net/BossRecords';
import { Commands } from '#game/net/Commands';
import { CrossServerAct } from '#game/net/CrossServerRecords';
import { restText, type ValueOf } from '#game/net/record';
import { prizeOfRank } from '../../modules/worldboss/prizes';
import { WorldBossAct as Act, worldBossFigures, worldBossResult, worldBossState } from '../../modules/worldboss/WorldBossRecords';
import { eventOf, type EventRun } from '../server/events';
import type { Feature } from '../server/Feature';
import type { MapRoom } from '../server/MapRoom';
import { Monster } from '../server/Monster';
import type { Player } from '../server/Player';
import { byAct } from '../server/requests';
import { Rival } from '../server/Rival';
import { longDate } from '../server/roleOf';
import type { World } from '../server/World';
import { worldBosses } from '../tables/monstertype.worldboss';
import { lifeIn, summon, tellLives } from '../server/eventBosses';

const fun = GameFunNumber.WORLDBOSS;
const [fallen, alive, waits] = [0, 1, 2];
/**
 * The order of the table matters: its last entry is the great boss, those before it are his
 * guards.
 */
const guards = worldBosses.slice(0, -1);
const great = worldBosses.at(-1)!;
/** The whole of a boss is worth so many points. */
const whole = 5000;
const greatLife = 1_500_000;

const runs = (world: World): EventRun => eventOf(world, fun);

/** The world boss, who is fought by the players of all servers: here by those whom the server makes up, too. */
export const feature: Feature = {
  functions: { WORLDBOSS: { name: 'BOSS Thế Giới', level: 40 } },
  events: {
    [fun]: {
      map: MapIdConst.WODLRBOSS_MAP, rivals: 12, hunts: true, ranking: 3, prizes: 'worldbosspointawards', perPoint: greatLife / whole, told: tell,
      // At most as many camps are used as there are bosses.
      rivalsAt: (room) => room.camps.slice(0, worldBosses.length),
      opens: (room) => { for (const type of guards) summon(room, type); },
      // 5000 points stand for 1,500,000 damage, so 300 damage make one point and 30,000 make 100.
      // Harm done to anyone but a monster scores nothing.
      harm: (_attacker, victim, damage) => (victim instanceof Monster ? (whole * damage) / greatLife : 0),
      closes: (event) => {
        for (const player of event.players) {
          const rank = event.rankOf(player);
          // The reverse of `harm`: 100 points are shown as 30,000 damage, with fractions cut off.
          player.send(Commands.MSG_WORLDBOSS, worldBossResult, { damage: Math.floor((event.scoreOf(player).points * greatLife) / whole), rank }, Act.result);
        }
      },
      ends: (_event, _score, rank) => prizeOfRank(great, rank),
    },
  },

  start(world) {
    tellLives(world, fun, tellLife);
  },

  commands: {
    [Commands.MSG_WORLDBOSS]: byAct({
      [Act.state]: (player) => runs(player.world).asked(player),
      [Act.join]: (player) => runs(player.world).enter(player),
      [Act.bosses]: tellBosses,
      [Act.figures]: tell,
      [Act.claim]: (player) => runs(player.world).claim(player),
    }),
    [Commands.MSG_CROSSSERVER]: (player, body) => {
      // The command carries other acts as well; those are ignored here.
      if (body.readByte() === CrossServerAct.backToOwnServer) runs(player.world).leave(player);
    },
  },

  killed(_killer, victim) {
    const event = runs(victim.world);
    const { room } = event;
    // Monsters that belong to another room do not move this event along, even if they are of the
    // same type.
    if (!(victim instanceof Monster) || !room || victim.home !== room) return;
    // This comes before the look at the guards, or the death of the great boss would summon him
    // again.
    if (victim.table.id === great) return event.end();
    // `livesIn` asks for living monsters, so a dead guard still listed in the room does not hold
    // the great boss back.
    if (guards.some((guard) => livesIn(room, guard))) return;
    const { column, row } = summon(room, great).facts;
    // Whoever has fought his guards goes on to him.
    for (const one of room.roamers) if (one instanceof Rival) assign(one.facts, { column, row });
  },
};

const livesIn = (room: MapRoom, type: number): boolean => room.monsters.some((monster) => monster.table.id === type && monster.isAlive);

function tellBosses(player: Player): void {
  const { room } = runs(player.world);
  const isAwake = room !== undefined && guards.every((guard) => !livesIn(room, guard));
  // While one guard lives, or before there is a room, the great boss is shown as waiting. A guard
  // is then either alive or fallen, and without a room fallen.
  const stateOf = (type: number): number => (type === great && !isAwake ? waits : room && livesIn(room, type) ? alive : fallen);
  player.send(Commands.MSG_WORLDBOSS, restText, worldBosses.map((type) => `${type}-${stateOf(type)}`).join('|'), Act.bosses);
}

function tellLife(player: Player, life: ValueOf<typeof bossLife>): void {
  player.send(Commands.MSG_WORLDBOSS, bossLife, life, Act.life);
}

function tell(player: Player): void {
  const event = runs(player.world);
  const { points, taken } = event.scoreOf(player);
  // An end time of 0 is sent as 0, not turned into a date.
  player.send(Commands.MSG_WORLDBOSS, worldBossState, { state: event.state, endsAt: event.endsAtMs && longDate(event.endsAtMs) }, Act.state);
  player.send(Commands.MSG_WORLDBOSS, worldBossFigures, { points: Math.floor(points), taken }, Act.figures);
  // The first test is needed: without it a player with no room would match an event with no room.
  if (player.room && player.room === event.room) tellLife(player, lifeIn(event.room));
}
