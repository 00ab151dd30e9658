/*
 * Samples the ticket question with stone 1 and boss 20021.
 */
import { sample } from '#game/ui/screenSamples';

export const samples = { BossRefreshItemDialog: sample(() => [1, 20021]) };
