import type { ValueOf } from '#game/net/record';
import type { bossLife } from '#game/net/BossRecords';
import type { MonsterRow } from '../tables/monstertype';
import { eventOf } from './events';
import type { MapRoom } from './MapRoom';
import type { Monster } from './Monster';
import type { Player } from './Player';
import type { World } from './World';

const tellsEveryMs = 1000;

/** Puts a boss where his row says. */
export function summon(room: MapRoom, type: number, respawnMs?: number): Monster {
  const { posx = 0, posy = 0 } = room.world.rows<MonsterRow>('monstertype')[type];
  return room.addMonster({ type, column: posx, row: posy, respawnMs });
}

/** How much life the first of an event's bosses has left. */
export function lifeIn(room: MapRoom | undefined): ValueOf<typeof bossLife> {
  const boss = room?.monsters.find(({ isAlive }) => isAlive);
  return boss ? { monsterId: boss.table.id, life: boss.life, maxLife: boss.strength.life } : { monsterId: 0, life: 0, maxLife: 0 };
}

/** Once a second those on an event's map hear how much life the first of its bosses has left. */
export function tellLives(world: World, fun: number, tell: (player: Player, life: ValueOf<typeof bossLife>) => void): void {
  let told = '';
  const look = (): void => {
    world.after(tellsEveryMs, look);
    for (const room of eventOf(world, fun).rooms) {
      const life = lifeIn(room);
      const now = `${room.id} ${room.players.size} ${life.monsterId} ${life.life}`;
      if (now === told) continue;
      told = now;
      for (const player of room.players) tell(player, life);
    }
  };
  world.after(tellsEveryMs, look);
}
