import type { takecityprize } from '../../modules/attackcity/prizes';
import { ItemPosition } from '#game/items/ItemPosition';
import { chapterNames } from './duplicate';
import { gearType } from './itemtype.gear';
import type { RowFor, Rows } from './Tables';

/** The first win brings a piece of gear; afterwards strengthening stones grow there, and pills from the second chapter on. */
export const rows: Rows<RowFor<typeof takecityprize>> = Object.fromEntries(chapterNames.map((name, i) => [i + 1, {
  id: i + 1, name, firstprize: `${gearType(ItemPosition.ITEMPOSITION_WRISTBANDS + i, 4 + i)}*1,980000715*${5 + i},960000010*2`, takeprize: i < 5 ? `980000715*${i + 1}` : `980000761*${i - 4}`,
}]));
