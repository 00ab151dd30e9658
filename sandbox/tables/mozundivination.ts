import { equipLines } from '#game/items/equipLines';
import { between } from '#game/items/places';
import type { divinationPrizes } from '#modules/mozundivination/prizes';
import { growingType, materialsOf } from '../gearLines';
import type { RowFor, Rows } from './Tables';

const pieces = between(equipLines.isMoZunEquip).map((position) => growingType(position, 'isMoZunEquip', 1));
const [crystal, stone] = materialsOf('isMoZunEquip');
/** The heart, the last piece, is the rarest. */
const prizes: readonly (readonly [item: number, num: number, percent: number])[] = [
  ...pieces.map((item, i) => [item, 1, i < pieces.length - 1 ? 5 : 1] as const), [crystal, 10, 24], [stone, 3, 20],
];

/** What the demon lord's divination brings. The server draws by the same chances that players read. */
export const rows: Rows<RowFor<typeof divinationPrizes>> = Object.fromEntries(prizes.map(([item, num, rate], i) => [i + 1, { id: i + 1, item, num, rate: String(rate) }]));
