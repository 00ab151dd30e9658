import { Commands } from '#game/net/Commands';
import { magicEffect } from '#game/net/MagicRecords';
import type { Feature } from '../server/Feature';
import type { Fighter } from '../server/Fighter';
import { heroBlow, heroStatus } from '../server/fighting';
import { Player } from '../server/Player';
import { knows, teach, unteach } from './fight';

const guarded = 779;
/** What rouses each companion who fights for his owner, by the status that brings him. */
const rousing = [[guarded, 4040], [heroStatus, heroBlow]] as const;

/** Skill of each, and what shows it beside the player. */
const companions: readonly { skill: number; show(player: Player, isThere: boolean): void }[] = [
  { skill: 5000, show: (player, isThere) => void (player.looks.fabaoInfo = isThere ? 101 : 0) },
  { skill: 2900, show: (player, isThere) => void (player.looks.keruntype = isThere ? 3 : 0) },
  { skill: 5901, show: (player, isThere) => void (player.looks.bloodSuckingBeat = isThere ? 1 : 0) },
  { skill: 4039, show: (player, isThere) => player.setStatus(guarded, isThere ? { value: 1 } : undefined) },
];

/** The guardian whom a player has earned walks beside him from now on. */
export function guard(player: Player, level: number): void {
  teach(player, 4039, level);
  player.setStatus(guarded, { value: 1 });
}

/** Whom each guardian was last sent against. */
const foes = new WeakMap<Player, Fighter>();

/** Those who fight beside a player: earned, or lent by a cheat. */
export const feature: Feature = {
  login(player) {
    if (knows(player, 4039)) player.setStatus(guarded, { value: 1 });
  },

  struck(attacker, victim) {
    if (!(attacker instanceof Player) || foes.get(attacker) === victim) return;
    const { id, column, row } = attacker;
    for (const [status, type] of rousing) {
      if (!attacker.hasStatus(status)) continue;
      foes.set(attacker, victim);
      attacker.room?.show(
        attacker,
        Commands.MSG_MAGICEFFECT,
        magicEffect,
        magicEffect.make({ type, level: 1, roleId: id, targetId: victim.id, nodeX: column, nodeY: row, flags: 1 }),
      );
    }
  },

  cheats: {
    companion: {
      about: 'đồng hành: 1 pháp bảo, 2 dị thú, 3 huyết thú, 4 hộ vệ sinh tiếu; không có số: tất cả, 0: về hết',
      run(player, wanted) {
        companions.forEach(({ skill, show }, i) => {
          const isThere = !wanted.length || wanted.includes(i + 1);
          show(player, isThere);
          if (isThere) teach(player, skill, 1);
          else unteach(player, skill);
        });
        player.showLooks();
      },
    },
  },
};
