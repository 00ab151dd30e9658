import { samplePublished } from '#game/ui/sampleRole';
import type { ScreenStates } from '#game/ui/screenSamples';

/** How else its screens may stand. */
export const states: ScreenStates = { MiniKerunEquipView: { 'he has eaten pills of all kinds': () => samplePublished({ minikerunEquipPill: [7, 4, 2] }) } };
