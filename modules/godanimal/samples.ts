/*
 * Puts made-up beasts into the shared collection, so the window can be drawn before and after the
 * first beast evolves.
 */
import type { ScreenStates } from '#game/ui/screenSamples';
import { type Beast, FIRST } from './beasts';
import { godAnimalModule } from './GodAnimalModule';

const { beasts } = godAnimalModule;
const ALL_FIVE = 0b11111;
/**
 * Ids follow from the position: the first entry becomes beast 1, the third beast 3. The whole set
 * of owned beasts is replaced.
 */
const has = (...owned: readonly Omit<Beast, 'id'>[]): void => void Reflect.set(beasts, 'owned', Object.fromEntries(owned.map((one, i) => [FIRST + i, one])));

/** How else its screens may stand. */
export const states: ScreenStates = {
  GodAnimalDialog: {
    'the first knows its five skills, and lacks a star': () => has({ star: beasts.top(FIRST) - 1, degree: 41, skills: ALL_FIVE }),
    'the first has evolved, others have grown': () =>
      has({ star: beasts.top(FIRST), degree: 52, skills: ALL_FIVE + 32 }, { star: 3, degree: 17, skills: 2 }, { star: 1, degree: 6, skills: 0 }),
  },
};
