/*
 * Lists a single piece of colour 6 at the first of the special positions.
 */
import { ItemPosition as P } from '#game/items/ItemPosition';
import type { ListedLine } from '../gearLines';

export const line: ListedLine = {
  pieces: [{ first: P.ITEMPOSITION_WUKUSPECIAL_START, color: 6, name: 'Vạn Binh Lệnh', word: 'Vũ Khố', about: 'Giơ lên là cả kho vũ khí đứng nghiêm.' }],
};
