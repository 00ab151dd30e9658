/*
 * Ties a player's entering, leaving and killing to the battle that battleOf finds for him, which
 * keeps the members and their sides itself. Outside a battle, entering can still bring a lifeless
 * player back.
 */
import { StatusType } from '#game/status/StatusType';
import { battleOf } from '../server/battles';
import type { Feature } from '../server/Feature';
import { dead } from '../server/Player';

/** Who comes into a battle, falls in it and leaves it. */
export const feature: Feature = {
  entered(player) {
    const battle = battleOf(player);
    if (battle) battle.take(player);
    // His line was lost while he lay there, and the fight is over.
    else if (!player.life && !player.hasStatus(dead)) player.setLife(player.strength.life);
  },

  left(player, room) {
    const battle = battleOf({ room, world: player.world });
    // The battle is sought by the room he left. One who is no member keeps his team, statuses and
    // life.
    if (!battle?.member(player.id)) return;
    player.team = 0;
    // If the world no longer holds this very player object, he counts as lost, not as giving up,
    // and his life stays as it was.
    if (player.world.players.get(player.id) !== player) return battle.lost(player);
    for (const status of [StatusType.quietDeath, StatusType.lives, dead]) player.setStatus(status);
    player.setLife(player.strength.life);
    battle.gaveUp(player);
  },

  killed: (killer, victim) => battleOf(victim)?.fell(victim, killer),

  cheats: {
    beat: {
      about: 'hạ mọi đối thủ trong trận đấu; 1: chính mình ngã',
      run(player, [isSelf]) {
        const battle = battleOf(player);
        const own = battle?.member(player.id);
        const [foe] = battle?.members.filter(({ side }) => side !== own?.side) ?? [];
        // The first foe strikes the blow when he is to fall himself.
        const killer = foe && battle?.fighter(foe);
        if (isSelf && killer) return player.hurt(player.life, killer);
        for (const member of battle?.members ?? []) {
          const fighter = member.side !== own?.side ? battle?.fighter(member) : undefined;
          fighter?.hurt(fighter.life, player);
        }
      },
    },
  },
};
