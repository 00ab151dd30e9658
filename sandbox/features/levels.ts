/*
 * Tells players their realm, rebirth and GM levels and keeps the level of the world's strongest up
 * to date. Login and level-ups both pass through rise, which stores a new top and tells the
 * players in the world; the extra special experience is then worked out against the world's level.
 * The cheats write with setLevels and tell the player afterwards.
 */
import { gmGains } from '#game/player/levels';
import { ItemResource } from '#game/items/ItemResource';
import { catchUpPercent } from '#game/player/worldLevel';
import type { Feature } from '../server/Feature';
import { type Levels, levelsOf, setLevels, strongest, tellLevels, worldLevelOf } from '../server/levels';
import type { Player } from '../server/Player';
import type { World } from '../server/World';
import { mostStars } from '../tables/reincarnat';

const highestGm = 10;

const cheat = (about: string, level: keyof Levels, most: (player: Player) => number) => ({
  about,
  run(player: Player, [value]: number[]) {
    // The limit is a function because the realm's highest level is read from the world's table
    // when the cheat runs. A missing value is no integer and gets the same hint.
    if (!Number.isInteger(value) || value < 0 || value > most(player)) return player.tip(`Cần một số từ 0 đến ${most(player)}`);
    setLevels(player, { [level]: value });
    tellLevels(player);
  },
});

/** Who is the strongest now moves the world's level: everybody learns of it. */
function rise(world: World, level: number): void {
  const top = strongest(world);
  // An equal level ends here too, so nobody is told again when nothing moved. Written as a
  // negation it also stops NaN.
  if (!(level > top.level)) return;
  top.level = level;
  world.changed();
  for (const player of world.players.values()) tellLevels(player);
}

/** Realm, rebirth and GM level: kept and told here for all features that ask for them. */
export const feature: Feature = {
  login(player) {
    rise(player.world, player.level);
    tellLevels(player);
  },
  levelled: (player) => rise(player.world, player.level),
  earnsMore: (player, type) => (type === ItemResource.SPECIAL_EXP ? 100 * catchUpPercent(player.level, worldLevelOf(player.world)) : 0),
  strengthens: (player) => gmGains(levelsOf(player).gm),
  publishes: {
    level: ({ level }) => level,
    realmlevel: ({ saved }) => levelsOf(saved).realm,
    reincarnationLevel: ({ saved }) => levelsOf(saved).rebirth,
    gmlev: ({ saved }) => levelsOf(saved).gm,
  },
  cheats: {
    worldlevel: {
      about: 'cấp thế giới, từ cấp 800 ai thấp hơn nhận thêm EXP',
      run({ world }, [level = 900]) {
        // rise never lowers the top, so it is zeroed first: otherwise a world at 950 could not go
        // back to 900.
        strongest(world).level = 0;
        rise(world, level);
      },
    },
    realmlevel: cheat('cấp cảnh giới', 'realm', ({ world }) => Math.max(...Object.keys(world.rows('upmoxiulev')).map(Number))),
    rebirth: cheat('số sao chuyển sinh, mười sao một chuyển', 'rebirth', () => mostStars),
    gm: cheat('cấp đặc quyền GM', 'gm', () => highestGm),
  },
};
