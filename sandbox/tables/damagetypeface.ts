import type { damagetypeface } from '#game/floats/EffectFont';
import type { RowFor, Rows } from './Tables';

type Step = Omit<RowFor<typeof damagetypeface>, 'id'>;

/**
 * How floating numbers move, by scheme. The first step places them, the others run one after the other. Phones shrink a
 * number anew at each step that names no scale, so all of them do.
 */
const schemes: Record<number, readonly Step[]> = {
  // A hit: pops up beside the victim and drifts aside.
  1: [
    { scaleX: 0.5, scaleY: 0.5, alpha: 0.4, offsetY: -90, fontWidth: 31, picWidth: -14 },
    { typefacemode: 'backOut', scaleX: 0.85, scaleY: 0.85, alpha: 1, offsetX: 30, offsetY: -30, stepTime: 160 },
    { typefacemode: 'quadOut', scaleX: 0.6, scaleY: 0.6, alpha: 0, offsetX: 50, offsetY: -60, stepTime: 420, awaitTime: 260 },
  ],
  // A steady gain, in the middle of the screen: it only rises.
  2: [
    { scaleX: 0.7, scaleY: 0.7, alpha: 0.2, offsetY: 60, fontWidth: 31, picWidth: -6 },
    { typefacemode: 'quadOut', scaleX: 0.7, scaleY: 0.7, alpha: 1, offsetY: -30, stepTime: 200 },
    { typefacemode: 'strongIn', scaleX: 0.7, scaleY: 0.7, alpha: 0, offsetY: -70, stepTime: 700, awaitTime: 300 },
  ],
  // A heavy hit: slams down from large, stands, and goes.
  3: [
    { scaleX: 1.9, scaleY: 1.9, alpha: 0.3, offsetX: -30, offsetY: -150, fontWidth: 41, picWidth: -26 },
    { typefacemode: 'strongIn', scaleX: 0.95, scaleY: 0.95, alpha: 1, offsetX: 60, offsetY: 36, stepTime: 150 },
    { typefacemode: 'backOut', scaleX: 1.1, scaleY: 1.1, offsetX: -4, offsetY: -4, stepTime: 90 },
    { typefacemode: 'quadOut', scaleX: 0.8, scaleY: 0.8, alpha: 0, offsetX: 24, offsetY: -80, stepTime: 450, awaitTime: 420 },
  ],
  // What the role itself suffers or recovers.
  4: [
    { scaleX: 0.6, scaleY: 0.6, alpha: 0.3, offsetX: 20, offsetY: -60, fontWidth: 31, picWidth: -14 },
    { typefacemode: 'backOut', scaleX: 0.9, scaleY: 0.9, alpha: 1, offsetY: -30, stepTime: 180 },
    { typefacemode: 'strongIn', scaleX: 0.9, scaleY: 0.9, alpha: 0, offsetY: -70, stepTime: 600, awaitTime: 250 },
  ],
  // A word alone, centred on the actor.
  5: [
    { scaleX: 0.5, scaleY: 0.5, alpha: 0.3, offsetY: -110, picWidth: -60 },
    { typefacemode: 'backOut', scaleX: 1, scaleY: 1, alpha: 1, offsetY: -16, stepTime: 180 },
    { typefacemode: 'quadOut', scaleX: 1, scaleY: 1, alpha: 0, offsetY: -50, stepTime: 450, awaitTime: 400 },
  ],
  // Money, above all windows.
  6: [
    { scaleX: 0.4, scaleY: 0.4, alpha: 0.3, offsetY: -60, fontWidth: 24, picWidth: 4 },
    { typefacemode: 'backOut', scaleX: 1, scaleY: 1, alpha: 1, offsetY: -20, stepTime: 220 },
    { typefacemode: 'quadOut', scaleX: 1, scaleY: 1, alpha: 0, offsetY: -80, stepTime: 600, awaitTime: 500 },
  ],
};

export const rows: Rows<RowFor<typeof damagetypeface>> = Object.fromEntries(
  Object.entries(schemes).flatMap(([scheme, steps]) => steps.map((step, i) => [100 * Number(scheme) + i + 1, { id: 100 * Number(scheme) + i + 1, ...step }])),
);
