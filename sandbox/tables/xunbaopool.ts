import type { huntPrizes } from '#game/draws/XunBaoLogic';
import type { RowFor, Rows } from './Tables';

const prizes: readonly [item: number, num: number, percent: number][] = [
  [980000715, 5, 22], [960000601, 4, 16], [950001003, 1, 12], [950001023, 1, 12], [950001043, 1, 12], [980000761, 1, 9], [95001001, 5, 6],
  [95001004, 1, 4], [960000052, 1, 3], [95001005, 1, 2], [95004001, 1, 1], [95002004, 1, 0.6], [970020161, 1, 0.2], [970020460, 1, 0.2],
];

/** What the treasure hunt brings. The server draws by the same chances that players read. */
export const rows: Rows<RowFor<typeof huntPrizes>> = Object.fromEntries(prizes.map(([item, num, rate], i) => [i + 1, { id: i + 1, item, num, rate: String(rate) }]));
