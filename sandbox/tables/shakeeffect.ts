import type { shakeeffect } from '#game/fight/effectTables';
import type { RowFor, Rows } from './Tables';

/** How the view shakes: a nudge, a heavy blow, the sky falling. */
export const rows: Rows<RowFor<typeof shakeeffect> & { id: number }> = Object.fromEntries(([
  [150, 6, 'y', 0.01], [220, 12, 'xy', 0.02], [600, 14, 'xy', 0.025],
] as const).map(([time, strength, direction, scale], i) => [i + 1, { id: i + 1, time, strength, direction, scalex: scale, scaley: scale, scalez: scale }]));
