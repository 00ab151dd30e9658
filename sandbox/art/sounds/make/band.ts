// Who plays in music, and where each of them sits.
import { pad } from './instruments/air';
import { type Breath, flute } from './instruments/flute';
import { bell, bronze, drum, stone, wood } from './instruments/struck';
import { zither } from './instruments/zither';
import type { Samples } from './samples';

interface Seat {
  /**
   * Takes a frequency, not a keyboard tone. All players get the same arguments, and those that
   * need fewer ignore the rest: bell or drum takes no seconds and rings for its own time.
   */
  play(hz: number, force: number, seconds: number, touch: Breath & { seed: number }): Samples;
  volume: number;
  /** From -1, left, to 1, right. */
  place: number;
  /** The share that goes to the hall. */
  hall: number;
}

export type Part = 'zither' | 'flute' | 'pad' | 'bell' | 'stone' | 'bronze' | 'drum' | 'wood';

/**
 * A missing grace leaves the zither's `from` at its default, the note's own pitch, so nothing
 * slides. An untied flute note stops at 0.97 of its length, which leaves a gap before the next; a
 * tied one fills it.
 */
export const band: Readonly<Record<Part, Seat>> = {
  zither: { play: (hz, force, seconds, { grace, seed }) => zither(hz, force, seconds, { from: grace, seed }), volume: 0.6, place: -0.22, hall: 0.4 },
  flute: { play: (hz, force, seconds, touch) => flute(hz, force, seconds * (touch.tied ? 1 : 0.97), touch), volume: 0.46, place: 0.2, hall: 0.55 },
  pad: { play: pad, volume: 0.62, place: 0, hall: 0.5 },
  bell: { play: bell, volume: 0.5, place: 0.45, hall: 0.8 },
  stone: { play: stone, volume: 0.5, place: 0.45, hall: 0.8 },
  bronze: { play: bronze, volume: 0.55, place: 0.05, hall: 0.5 },
  drum: { play: drum, volume: 0.6, place: 0, hall: 0.22 },
  wood: { play: wood, volume: 0.5, place: 0.35, hall: 0.35 },
};
