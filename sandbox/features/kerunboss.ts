import { BossAct, bossNumbers } from '#game/net/BossRecords';
import { Commands } from '#game/net/Commands';
import { killsOf } from '../server/bosses';
import type { Feature } from '../server/Feature';
import type { Player } from '../server/Player';

const sort = 101;
/** Free tries a day, and as many for tickets. */
const tries = 6;
const ticket = 960_000_402;
const noMore = 'Hôm nay đã đổi hết lượt';

const today = (player: Player): { bought: number } => player.daily('kerunboss', () => ({ bought: 0 }));
const triesLeft = (player: Player): number => tries + today(player).bought - (killsOf(player)[sort] ?? 0);

/** Kerun bosses: six tries a day, and more for tickets. */
export const feature: Feature = {
  functions: { KERUNBOSS: { name: 'BOSS Kerun', level: 200 } },
  bosses: { [sort]: { refusal: (player) => (triesLeft(player) > 0 ? undefined : 'Đã hết lượt khiêu chiến hôm nay'), won: tellTries, asked: tellTries } },
  midnight: ({ players }) => players.forEach(tellTries),
  unusable: { [ticket]: (player) => (today(player).bought < tries ? undefined : noMore) },
  uses: {
    [ticket]: (player, amount) => {
      const day = today(player);
      const used = Math.min(amount, tries - day.bought);
      if (used < amount) {
        player.bag.give(ticket, amount - used);
        player.tip(noMore);
      }
      day.bought += used;
      player.changed();
      tellTries(player);
    },
  },
  cheats: {
    tries: { about: 'số lượt BOSS Kerun đã dùng hôm nay', run(player, [used]) { killsOf(player)[sort] = used; tellTries(player); } },
  },
};

function tellTries(player: Player): void {
  player.send(Commands.MSG_FIGHTBOSS, bossNumbers, bossNumbers.make({ sort, value1: killsOf(player)[sort] ?? 0, value2: today(player).bought }), BossAct.demonBossNum);
}
