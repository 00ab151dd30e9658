import type { Feature } from '../server/Feature';
import { passivesOf } from '../server/passives';
import { Player } from '../server/Player';

/** What skills do by themselves, beside the blows that they change. */
export const feature: Feature = {
  start(world) {
    let seconds = 0;
    const second = (): void => {
      seconds += 1;
      for (const player of world.players.values()) {
        if (!player.room || !player.isAlive) continue;
        const { life } = player.strength;
        const share = player.life < life ? passivesOf(player).reduce((sum, { heals = 0, everyS = 1 }) => sum + (seconds % everyS ? 0 : heals), 0) : 0;
        if (share) player.setLife(Math.min(life, player.life + Math.ceil((life * share) / 100)));
      }
      world.after(1000, second);
    };
    world.after(1000, second);
  },

  struck(attacker, victim, damage) {
    if (!(victim instanceof Player) || attacker === victim) return;
    const back = Math.floor((damage * victim.passive('returns')) / 100);
    if (back) attacker.hurt(back, victim);
  },
};
