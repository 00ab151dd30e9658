import type { Mode } from './tables/modes';

/** What is left of a number in rounds of `size`, never below 0. */
export const around = (x: number, size: number): number => ((x % size) + size) % size;

/** The tones of a mode from a home tone on, which is step 0. Tones are numbers of the keyboard, 69 is the A of 440 Hz. */
export class Scale {
  constructor(
    readonly home: number,
    readonly mode: Mode,
  ) {}

  /** In semitones above the home tone, within the octave. */
  inOctave(step: number): number {
    return this.mode.steps[around(step, 5)];
  }

  tone(step: number): number {
    return this.home + this.inOctave(step) + 12 * Math.floor(step / 5);
  }
}

export const pitch = (tone: number): number => 440 * 2 ** ((tone - 69) / 12);
