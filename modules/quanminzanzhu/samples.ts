import type { ScreenStates } from '#game/ui/screenSamples';

/** How its screens may stand besides. */
export const states: ScreenStates = { QuanMinZanZhuBubble: { 'he is about to fall': () => ({ type: 3 }) } };
