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

const robbed = (id: number, playerID: number): void =>
  void assign(temporalMineLogic, { helpInfos: [{ id, playerID, playerName: 'Mộc Thanh Y', quality: 4, looterName: 'Lan', looterFightpower: 1000 }] });

/** How else they may stand. */
export const states: ScreenStates = {
  TemporalMineLootDialog: { 'he was robbed': () => robbed(31, Game.player.id), 'another one was robbed': () => robbed(32, 7) },
};
