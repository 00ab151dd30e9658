/*
 * Serves the bosses that ask for rebirths: who may fight them, when they return, who felled them
 * last and who has hurt them most. The table reincarnationboss gives the rows, and the common boss
 * service does the moving in and out. The last killers lie in the world's memory, written on a
 * kill and read for the list. The strongest is worked out on request from the living boss in the
 * player's room.
 */
import { bossRefresh, RebirthBossAct as Act } from '#game/net/BossRecords';
import { Commands } from '#game/net/Commands';
import { int64, name64 } from '#game/net/record';
import { STARS_OF_A_REBIRTH as STARS } from '#game/player/rebirths';
import { MonsterSort } from '#game/story/MonsterSort';
import { rebirthBossRow } from '#modules/zhuanshengboss/rebirthBosses';
import { bossesOf } from '../server/bosses';
import type { Feature } from '../server/Feature';
import { levelsOf } from '../server/levels';
import { Monster } from '../server/Monster';
import { asks, byAct } from '../server/requests';
import { longDate } from '../server/roleOf';
import type { World } from '../server/World';
import type { RebirthBossRow } from '../tables/reincarnationboss';

const rowsOf = (world: World): RebirthBossRow[] => Object.values(world.rows<RebirthBossRow>('reincarnationboss'));
/** Who felled each of them last. */
const killsOf = (world: World) => world.memory('rebirthbosses', () => ({}) as Record<number, { killerId: number; killerName: string } | undefined>);

/** Bosses for who was reborn. */
export const feature: Feature = {
  functions: { ZHUANSHENGBOSS: { name: 'BOSS Chuyển Sinh', opentype: 3, openparam: 1, error: 'Cần 1 Chuyển mới mở BOSS Chuyển Sinh' } },
  // Place and refresh time are taken out before the conversion and added after it, together with
  // monsterid, so these win over whatever rebirthBossRow returns.
  bossRows: (world) => rowsOf(world).map(({ posx, posy, refreshtime, ...row }) => ({ ...rebirthBossRow(row), monsterid: row.id, posx, posy, refreshtime })),
  bosses: {
    [MonsterSort.rebirthBoss]: {
      // rebirth counts stars, so the condition, given in whole rebirths, is multiplied: a boss
      // with condition 2 needs 2 * STARS. A monster without a row has condition 0 and refuses
      // nobody for lack of rebirths.
      refusal({ saved, world }, { monsterid }) {
        const condition = rowsOf(world).find(({ id }) => id === monsterid)?.condition ?? 0;
        return levelsOf(saved).rebirth >= STARS * condition ? undefined : `Cần ${condition} Chuyển`;
      },
    },
  },

  killed(killer, victim) {
    if (!(victim instanceof Monster && victim.table.sort === MonsterSort.rebirthBoss)) return;
    // Overwrites the killer before. The name is stored beside the id, so the list can show it
    // without finding the player again.
    killsOf(victim.world)[victim.table.id] = { killerId: killer.id, killerName: killer.name };
    victim.world.changed();
  },

  commands: {
    [Commands.MSG_ZHUANSHENGBOSS]: byAct({
      [Act.bosses](player, _body, world) {
        const bosses = bossesOf(world);
        const told = rowsOf(world).map(({ id, map }) => {
          // Takes the first boss on the map, so a map is expected to hold one of these. When no
          // time of return is given, the falsy value goes out undated.
          const returns = bosses.returnsAtMs(bosses.on(map)[0]);
          return { monsterId: id, refreshTime: returns && longDate(returns), ...(killsOf(world)[id] ?? { killerId: 0, killerName: '' }) };
        });
        player.send(Commands.MSG_ZHUANSHENGBOSS, bossRefresh, told, Act.bosses);
      },
      [Act.strongest]: asks(int64, (player, type, world) => {
        // Searches only the room where the player stands. Elsewhere the boss is not found, and an
        // empty name is sent.
        const boss = player.room?.monsters.find(({ table }) => table.id === type);
        // Harm comes as pairs of id and amount. They are copied before sorting, so the boss keeps
        // its own order, and the greatest amount comes first.
        const [id] = [...(boss?.harm ?? [])].sort(([, a], [, b]) => b - a)[0] ?? [];
        player.send(Commands.MSG_ZHUANSHENGBOSS, name64, world.players.get(id ?? 0)?.name ?? '', Act.strongest);
      }),
      [Act.enter]: asks(int64, (player, type, world) => void bossesOf(world).fly(player, type)),
      [Act.leave]: (player, _body, world) => bossesOf(world).leave(player),
    }),
  },
};
