import { BossAct } from '#game/net/BossRecords';
import { bossTickets } from '../server/bossTickets';
import type { Feature } from '../server/Feature';

const { setUsed, ...tries } = bossTickets({ name: 'kerunboss', sort: 101, ticket: 960_000_402, act: BossAct.demonBossNum });

/** Kerun bosses: six tries a day, and more for tickets. */
export const feature: Feature = {
  functions: { KERUNBOSS: { name: 'BOSS Kerun', level: 200 } },
  ...tries,
  cheats: { tries: { about: 'số lượt BOSS Kerun đã dùng hôm nay', run: (player, [used]) => setUsed(player, used) } },
};
