/*
 * Publishes a role with two levels, so that both windows can be drawn for such a player.
 */
import { samplePublished } from '#game/ui/sampleRole';
import type { ScreenStates } from '#game/ui/screenSamples';

const levelTwo = (): void => samplePublished({ gmlev: 2 });

/** How else its screens may stand. */
export const states: ScreenStates = { GMUplevDialog: { 'he has two levels': levelTwo }, GMUplevShowDialog: { 'he has two levels': levelTwo } };
