import type { ScreenStates } from '#game/ui/screenSamples';

/** How its screens may stand besides. */
export const states: ScreenStates = { ProfileHeadView: { 'frames of avatars': () => ({ data: 2 }), 'frames of the chat': () => ({ data: 3 }) } };
