import { Game } from '#game/Game';
import type { ScreenStates } from '#game/ui/screenSamples';
import { firstKillBossModule } from './FirstKillBossModule';
import { firstKillBosses } from './firstKills';

/** How else it may stand. */
export const states: ScreenStates = {
  FirstKillBossView: {
    'he was the first at one boss, somebody else at the next': () => {
      const [own, theirs] = firstKillBosses();
      const killers = [[own, { id: Game.player.id, name: 'Tần Nhược Lan' }], [theirs, { id: 7, name: 'Mộc Thanh Y' }]] as const;
      Reflect.set(firstKillBossModule, 'killers', new Map<number, object>(killers));
      // Beaten, then taken: as the first, for bowing, and for beating the boss.
      Reflect.set(firstKillBossModule, 'flags', [[0b11], [0], [0b10], [0b01]]);
    },
  },
};
