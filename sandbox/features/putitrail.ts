import { assign } from '#engine/assign';
import { rewardsOf } from '#game/items/rewards';
import { TRAIL, TRAIL_RANKING, TRAIL_SECONDS, trailAwards } from '#modules/putitrail/trail';
import { memoryOf, type SavedPlayer } from '../players/PlayerFile';
import { timesADay } from '../priceList';
import { tellProgress } from '../server/dungeons';
import type { Feature } from '../server/Feature';
import type { MapRoom } from '../server/MapRoom';
import type { Player } from '../server/Player';
import type { World } from '../server/World';
import { towerMaps } from '../tables/map.towers';

interface Trail {
  /** The day of the scores below. */
  day: number;
  tries: number;
  best: number;
  last: number;
}
const trail = (player: SavedPlayer): Trail => memoryOf(player, 'putitrail', () => ({ day: 0, tries: 0, best: 0, last: 0 }));

/** What somebody has done today. */
function today(player: SavedPlayer, world: World): Trail {
  settle(world);
  const mine = trail(player);
  if (mine.day !== world.today) assign(mine, { day: world.today, tries: 0, best: 0, last: 0 });
  return mine;
}

/** The trial under the bodhi tree: the damage of three minutes is the score of the day, and midnight brings prizes by place. */
export const feature: Feature = {
  functions: { PUTITRAIL: { name: 'Thí Luyện Bồ Đề', level: 125, celebrated: true } },

  dungeons: {
    [TRAIL]: {
      seconds: TRAIL_SECONDS,
      lasts: true,
      refusal: (player, _row, sweeps) =>
        sweeps || today(player.saved, player.world).tries >= timesADay.trailTries ? 'Hôm nay đã hết lượt thí luyện' : undefined,
      pays(player) {
        today(player.saved, player.world).tries += 1;
        player.changed();
        return true;
      },
      won(player) {
        const mine = today(player.saved, player.world);
        mine.last = struckBy(player, player.room!);
        mine.best = Math.max(mine.best, mine.last);
        player.changed();
        // It is counted: what he leaves behind is of no day.
        for (const { harm } of player.room!.monsters) harm.clear();
        return [];
      },
      progress({ saved, world }) {
        const { tries, best, last } = today(saved, world);
        return { values: [0, tries, best, last] };
      },
    },
  },

  /** Who leaves before the end, or has lost the line, has struck all the same. */
  left(player, room) {
    if (room.id !== towerMaps.bodhi) return;
    const score = struckBy(player, room);
    const mine = today(player.saved, player.world);
    if (score <= mine.best) return;
    mine.best = score;
    player.changed();
  },

  ranks: { [TRAIL_RANKING]: (player, world) => scoreOf(player, world.today) },

  login: ({ world }) => settle(world),
  midnight: settle,

  cheats: {
    trailscore: {
      about: 'sát thương cao nhất hôm nay dưới cội Bồ Đề; lượt trở lại đầy',
      run(player, [best = 1_000_000]) {
        assign(today(player.saved, player.world), { tries: 0, best });
        player.changed();
        tellProgress(player, TRAIL);
      },
    },
  },
};

const struckBy = ({ id }: Player, { monsters }: MapRoom): number => monsters.reduce((sum, { harm }) => sum + (harm.get(id) ?? 0), 0);

/** The first who asks on a new day finds the last one's prizes paid: before anybody's score begins anew, and also when the server was off at midnight. */
function settle(world: World): void {
  const kept = world.memory('putitrail', () => ({ day: world.today }));
  const last = kept.day;
  if (last === world.today) return;
  kept.day = world.today;
  world.changed();
  const ranked = world.file.all().map((who) => ({ who, score: scoreOf(who, last) })).filter(({ score }) => score > 0).sort((a, b) => b.score - a.score);
  ranked.forEach(({ who }, i) => {
    const prize = trailAwards.rows().find(({ rank1, rank2 }) => rank1 <= i + 1 && i + 1 <= rank2);
    if (prize) world.mail(who, rewardsOf(prize.award), `Thí Luyện Bồ Đề: hạng ${i + 1}`);
  });
}

function scoreOf({ features }: SavedPlayer, day: number): number {
  const known = features.putitrail as Trail | undefined;
  return known?.day === day ? known.best : 0;
}
