import type { Feature } from '../server/Feature';
import { passivesOf } from '../server/passives';
import { Player } from '../server/Player';

/** A blow that was sent back does not come back again. */
let isReturned = false;

/** What skills do by themselves, beside the blows that they change. */
export const feature: Feature = {
  start(world) {
    let beforeMs = world.nowMs;
    const second = (): void => {
      const { nowMs } = world;
      const hasCome = (everyMs: number): boolean => Math.floor(nowMs / everyMs) > Math.floor(beforeMs / everyMs);
      for (const player of world.players.values()) {
        if (!player.room || !player.isAlive) continue;
        const share = passivesOf(player).reduce((sum, { heals = 0, everyS = 1 }) => sum + (hasCome(1000 * everyS) ? heals : 0), 0);
        if (!share) continue;
        const { life } = player.strength;
        if (player.life < life) player.setLife(Math.min(life, player.life + Math.ceil((life * share) / 100)));
      }
      beforeMs = nowMs;
      world.after(1000, second);
    };
    world.after(1000, second);
  },

  struck(attacker, victim, damage) {
    if (isReturned || !(victim instanceof Player) || attacker === victim) return;
    const back = Math.floor((damage * victim.passive('returns')) / 100);
    if (!back) return;
    isReturned = true;
    try {
      attacker.hurt(back, victim);
    } finally {
      isReturned = false;
    }
  },
};
