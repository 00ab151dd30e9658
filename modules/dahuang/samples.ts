/*
 * Gives the task line a made-up prize to draw, and its dialog a second state by overwriting the
 * kill counts in the shared module.
 */
import { sample, type ScreenStates } from '#game/ui/screenSamples';
import { daHuangModule } from './DaHuangModule';

export const samples = {
  DaHuangTaskRender: sample(() => ({ words: "Hạ 3 BOSS Đại Hoang <font color='#6bff1b'>(4/3)</font>", parts: [{ items: [{ item: 960000010, num: 5 }] }] })),
};

/** How else it may stand. */
export const states: ScreenStates = {
  DaHuangTaskDialog: { 'he has taken the first prize': () => void (daHuangModule.kills = { bosses: 5, guards: 12, claimed: 1 }) },
};
