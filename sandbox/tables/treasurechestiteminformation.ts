/*
 * Builds one row for each worn position, telling which way its piece becomes the next and which
 * function to link to. Growing lines come first, then treasure and spear places, so a position
 * found in both would keep the later, synthesis row.
 */
import { functionId, GameFunNumber } from '#game/data/GameFunNumber';
import { equipLines, type EquipLineName } from '#game/items/equipLines';
import { between } from '#game/items/places';
import type { chestInfo } from '#game/items/weakestWorn';
import { growingLines } from '../gearLines';
import { spearPlaces, treasurePlaces } from './itemtype.treasures';
import type { RowFor, Rows } from './Tables';

const [BY_SYNTHESIS, BY_STEPS] = [1, 2];

/** How the worn piece of a place becomes the next one, and where. */
export const rows: Rows<RowFor<typeof chestInfo>> = Object.fromEntries([
  ...Object.entries(growingLines).flatMap(([name, { fun, isMade }]) => between(equipLines[name as EquipLineName]).map((position) => [position, { id: position, type: isMade ? BY_SYNTHESIS : BY_STEPS, link: String(functionId(fun)) }])),
  ...[...treasurePlaces, ...spearPlaces].map(({ position }) => [position, { id: position, type: BY_SYNTHESIS, link: String(GameFunNumber.EQUIP_SYNTHESIS) }]),
]);
