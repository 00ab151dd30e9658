import { PlayerAttrib } from '#game/player/PlayerAttrib';
import type { Feature } from '../server/Feature';
import { isSinner } from '../server/fighting';
import { Player } from '../server/Player';

/** From the second kill on his name is red; each is forgotten in so many minutes. */
const forKill = 50;
const perMinute = 5;
const minuteMs = 60_000;

/** Others see it by his name. */
function setSins(player: Player, value: number): void {
  player.setAttributes({ [PlayerAttrib.ATTRIB_PK_VALUE]: Math.max(0, value) });
  player.showLooks();
}
const sinsOf = (player: Player): number => player.attribute(PlayerAttrib.ATTRIB_PK_VALUE);

/** Who kills the innocent bears it, and may be attacked by all who hunt sinners. Where teams, events or arenas fight nobody sins. */
export const feature: Feature = {
  killed(killer, victim) {
    if (!(killer instanceof Player) || !(victim instanceof Player) || killer === victim || victim.room?.copy || killer.team !== victim.team || isSinner(victim))
      return;
    setSins(killer, sinsOf(killer) + forKill);
    killer.tip(`Hạ người vô tội: Điểm PK ${sinsOf(killer)}. Ai ở chế độ Thiện Ác cũng đánh được bạn, mỗi phút giảm ${perMinute} điểm.`);
  },

  start(world) {
    const minute = (): void => {
      world.after(minuteMs, minute);
      for (const player of world.players.values()) {
        if (!sinsOf(player)) continue;
        setSins(player, sinsOf(player) - perMinute);
        if (!sinsOf(player)) player.tip('Điểm PK đã hết, bạn không còn mang tội');
      }
    };
    world.after(minuteMs, minute);
  },

  cheats: { sins: { about: 'Điểm PK; từ 100 tên đỏ', run: (player, [value = 100]) => setSins(player, value) } },
};
