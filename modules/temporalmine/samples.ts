import { assign } from '#engine/assign';
import { Game } from '#game/Game';
import { temporalMineLogic } from './TemporalMineLogic';
import { sample, type ScreenStates } from '#game/ui/screenSamples';

export const samples = {
  TemporalMineRender: sample(() => ({ info: undefined })),
  TemporalMineQualityRender: sample(() => 3),
  TemporalMineLootRender: sample(() => ({ playerID: 7, playerName: 'Mộc Thanh Y', quality: 4, times: 1, playerFightpower: 12_000 })),
  TemporalMineLogRender: sample(() => ({ time: Date.UTC(2026, 2, 1), kind: 3, playerName: 'Mộc Thanh Y', quality: 4, amount: 50_000 })),
};

/** How else they may stand. */
export const states: ScreenStates = {
  TemporalMineLootDialog: {
    'he and another one were robbed': () => {
      const robbed = { playerName: 'Mộc Thanh Y', quality: 4, looterName: 'Lan', looterFightpower: 1000 };
      assign(temporalMineLogic, { helpInfos: [{ ...robbed, id: 31, playerID: Game.player.id }, { ...robbed, id: 32, playerID: 7 }] });
    },
  },
};
