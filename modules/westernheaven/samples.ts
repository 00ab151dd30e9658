import { assign } from '#engine/assign';
import { Game } from '#game/Game';
import { westernHeavenModule } from './WesternHeavenModule';
import { lootInfo } from './WesternHeavenRecords';
import type { ScreenStates } from '#game/ui/screenSamples';

/** How else they may stand. */
export const states: ScreenStates = {
  WesternHeavenLootDialog: {
    'the strongest go by': () => {
      const playerFightpower = 2 * Game.player.fightPower;
      const all = [7, 8].map((playerID) => lootInfo.make({ playerID, playerName: 'Mai', quality: playerID - 4, playerFightpower }));
      assign(westernHeavenModule, { lootInfos: new Map(all.map((one) => [one.playerID, one])) });
    },
  },
};
