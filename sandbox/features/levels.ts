import type { Feature } from '../server/Feature';
import { type Levels, levelsOf, setLevels, tellLevels } from '../server/levels';
import type { Player } from '../server/Player';
import { mostStars } from '../tables/reincarnat';

const highestGm = 10;

const cheat = (about: string, level: keyof Levels, most: (player: Player) => number) => ({
  about,
  run(player: Player, [value]: number[]) {
    if (Number.isInteger(value) && value >= 0 && value <= most(player)) setLevels(player, { [level]: value });
    else player.tip(`Cần một số từ 0 đến ${most(player)}`);
  },
});

/** Realm, rebirth and GM level: kept and told here for all features that ask for them. */
export const feature: Feature = {
  login: tellLevels,
  publishes: {
    level: ({ level }) => level,
    realmlevel: ({ saved }) => levelsOf(saved).realm,
    reincarnationLevel: ({ saved }) => levelsOf(saved).rebirth,
    gmlev: ({ saved }) => levelsOf(saved).gm,
  },
  cheats: {
    realmlevel: cheat('cấp cảnh giới', 'realm', ({ world }) => Math.max(...Object.keys(world.rows('upmoxiulev')).map(Number))),
    rebirth: cheat('số sao chuyển sinh, mười sao một chuyển', 'rebirth', () => mostStars),
    gm: cheat('cấp đặc quyền GM', 'gm', () => highestGm),
  },
};
