/*
 * Opens a room of monsters for one player and closes it three seconds after the last has fallen,
 * or three minutes after it was filled. Rooms in trials are already filled, so entering again adds
 * no monsters or timer.
 */
import { MapIdConst } from '#game/map/MapIdConst';
import type { Feature } from '../server/Feature';
import type { MapRoom } from '../server/MapRoom';

const lastsMs = 180_000;
const packs = 3;
const perPack = 4;
const leaveMs = 3000;
const trials = new WeakSet<MapRoom>();

/** A training ground for one: three packs of monsters near the entrance, and out when they have fallen. */
export const feature: Feature = {
  killed(_killer, { room }) {
    if (room && trials.has(room) && room.monsters.every(({ isAlive }) => !isAlive)) room.after(leaveMs, () => room.world.close(room));
  },

  cheats: {
    trial: {
      about: 'vào Bãi Luyện Công; mã quái vật',
      run(player, [type = 20_003]) {
        const { world } = player;
        const room = world.room(MapIdConst.EXPDUPLICATE, player.id);
        if (!trials.has(room)) {
          trials.add(room);
          const { column, row } = room.facts.spawn;
          // Monsters 0 to 3 get radius 6, 4 to 7 radius 9, and 8 to 11 radius 12.
          for (let i = 0; i < packs * perPack; i++) room.addMonster({ type, column, row, radius: 6 + 3 * Math.floor(i / perPack) });
          room.after(lastsMs, () => world.close(room));
        }
        world.bring(player, room);
      },
    },
  },
};
