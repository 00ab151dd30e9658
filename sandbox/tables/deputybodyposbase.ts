import type { bodyPlaces } from '#game/items/lines/isJinShenSpecialEquip';
import { equipLines } from '#game/items/equipLines';
import { between, pagesOf } from '#game/items/places';
import type { RowFor, Rows } from './Tables';

/** The step of its body with which each place opens: twins of the player's pieces one after the other, then the body's own. */
const steps = [0, 0, 0, 0, 0, 0, 1, 1, 2, 2, 3, 3, 4, 5, 6, 7];

export const rows: Rows<RowFor<typeof bodyPlaces>> = Object.fromEntries(pagesOf(equipLines.isJinShenSpecialEquip).flatMap((page) => between(page).map((id, i) => [id, { id, openbydylev: steps[i] }])));
