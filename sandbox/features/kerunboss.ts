/*
 * Gives Kerun bosses their count of tries by way of the shared bossTickets.
 */
import { BossAct } from '#game/net/BossRecords';
import { bossTickets } from '../server/bossTickets';
import type { Feature } from '../server/Feature';
import { huntTickets } from '../tables/itemtype.dungeons';

/**
 * setUsed is held back for the cheat, so that spreading tries below does not put it on the
 * feature.
 */
const { setUsed, ...tries } = bossTickets({ name: 'kerunboss', sort: 101, ticket: huntTickets.kerun, act: BossAct.demonBossNum });

/** Kerun bosses: six tries a day, and more for tickets. */
export const feature: Feature = {
  functions: { KERUNBOSS: { name: 'BOSS Kerun', level: 200 } },
  ...tries,
  cheats: { tries: { about: 'số lượt BOSS Kerun đã dùng hôm nay', run: (player, [used]) => setUsed(player, used) } },
};
