import { equipLines, type EquipLineName } from '#game/items/equipLines';
import { PlayerAttrib } from '#game/player/PlayerAttrib';
import { mainCity } from '../maps';
import type { SavedPlayer } from '../players/PlayerFile';
import type { Feature } from '../server/Feature';
import { guilds } from '../server/guilds';
import { equip, isOfHere, isRival, rivalsNear } from '../server/rivals';
import { setLevelsOf } from '../server/levels';
import type { MapRoom } from '../server/MapRoom';
import { powerOf } from '../server/strengthOf';
import type { World } from '../server/World';

const lines = Object.keys(equipLines).filter((line) => line !== 'isPlayerEquip') as EquipLineName[];
/** So many levels bring one more line. */
const levelsPerLine = 60;
const mostLines = 4;
const levelsPerRealm = 12;
const clothes = [400, 401, 402];
const weapons = [200, 201, 202, 203];
const mounts = [100, 101, 102];

/** From this level on they have grown in everything that there is. */
const farAbove = 174;
const rebirthStars = 40;
/** Players can still become stronger than they are. */
const ofEachLine = 0.1;

/** In the city they stand this far from where players arrive: from just beyond the first screen on. */
const nearest = 22;
const apart = 3;
const inCity = 16;

/** Players whom the server makes up: how they have grown, and where they stand while nothing else wants them. */
export const feature: Feature = {
  start(world) {
    for (const [n, rival] of world.file.all().filter(isRival).entries()) {
      dress(rival, world, n);
      if (isOfHere(rival) && rival.attributes[PlayerAttrib.ATTRIB_LEV] >= farAbove) endow(rival, world);
    }
    // Whoever comes into a guild is reckoned anew: all at once, if the first player's login founded them.
    guilds(world);
  },

  opened(room) {
    if (room.id !== mainCity || room.copy) return;
    const rivals = room.world.file.all().filter((one) => isRival(one) && isOfHere(one)).slice(0, inCity);
    for (const [i, rival] of rivals.entries()) room.addRival(rival, { ...spot(room, nearest + apart * i, 2.4 * i), radius: 6, team: 0 });
  },

  cheats: {
    rivals: {
      about: 'số đối thủ cỡ sức mình đến thách đấu ngay tại đây (ngoài thành)',
      run(player, [count = 1]) {
        const { room, world, saved, column, row } = player;
        if (!room || room.id === mainCity) return player.tip('Trong thành cấm đánh nhau');
        for (const rival of rivalsNear(world, powerOf(saved, world), Math.min(count, 20))) room.addRival(rival, { column, row, radius: 5, sight: 12 });
      },
    },
  },
};

/** Once for each: from then on he is like others. */
function dress(rival: SavedPlayer, world: World, n: number): void {
  rival.features.mount ??= { look: mounts[n % mounts.length] };
  if (rival.features.looks) return;
  const level = rival.attributes[PlayerAttrib.ATTRIB_LEV];
  rival.features.looks = { clothesTypeId: clothes[n % clothes.length], godarmsType: weapons[n % weapons.length] };
  setLevelsOf(rival, { realm: Math.floor(level / levelsPerRealm), gm: n % 4 });
  equip(rival, world, 'isPlayerEquip');
  for (let i = 0; i < Math.min(mostLines, Math.floor(level / levelsPerLine)); i++) equip(rival, world, lines[(n + 5 * i) % lines.length]);
}

/** The best of this server: whoever looks them up sees how far one can come. */
function endow(rival: SavedPlayer, world: World): void {
  if (rival.features.endowed) return;
  rival.features.endowed = true;
  const level = rival.attributes[PlayerAttrib.ATTRIB_LEV];
  setLevelsOf(rival, { rebirth: rebirthStars });
  for (const { endows } of world.features) endows?.(rival, level);
  for (const line of lines) equip(rival, world, line, ofEachLine);
}

/** The node nearest to a direction and distance from the entrance that can be reached on foot. */
function spot(room: MapRoom, distance: number, angle: number): { column: number; row: number } {
  const { spawn } = room.facts;
  for (let away = distance; away > 0; away--) {
    const column = Math.round(spawn.column + away * Math.cos(angle));
    const row = Math.round(spawn.row + away * Math.sin(angle));
    if (room.region(column, row) === spawn.region) return { column, row };
  }
  return spawn;
}
