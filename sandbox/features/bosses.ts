import { BossAct, bossRefresh } from '#game/net/BossRecords';
import { Commands } from '#game/net/Commands';
import type { Feature } from '../server/Feature';
import type { MapRoom } from '../server/MapRoom';
import { Monster } from '../server/Monster';
import type { Player } from '../server/Player';
import { longDate } from '../server/roleOf';

const bossSort = 3;

/** Whoever is on a map learns when its bosses fall and return. */
export const feature: Feature = {
  entered: (player, room) => tell(room, [player]),
  killed(killer, victim) {
    const { room } = victim;
    if (!room || !(victim instanceof Monster) || victim.table.sort !== bossSort) return;
    const { id, name } = killer.master;
    tell(room, room.players.values(), { killerId: id, killerName: name });
    // A moment later it stands there.
    room.world.after(victim.returnsAtMs - room.world.nowMs + 200, () => tell(room, room.players.values()));
  },
};

function tell(room: MapRoom, players: Iterable<Player>, killer = { killerId: 0, killerName: '' }): void {
  const bosses = room.monsters.filter(({ table, facts }) => table.sort === bossSort && facts.respawnMs !== undefined);
  if (!bosses.length) return;
  const times = bosses.map(({ table, returnsAtMs }) => ({ monsterId: table.id, refreshTime: returnsAtMs && longDate(returnsAtMs), ...killer }));
  for (const player of players) player.send(Commands.MSG_FIGHTBOSS, bossRefresh, times, BossAct.monsterInfo);
}
