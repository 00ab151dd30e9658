import type { takecityprize } from '../../modules/attackcity/prizes';
import { ItemPosition } from '#game/items/ItemPosition';
import { ItemResource } from '#game/items/ItemResource';
import { chapterFoes, chapterNames } from './duplicate';
import { gearType, places, rankFor } from './itemtype.gear';
import { rows as levels } from './levupexp';
import type { RowFor, Rows } from './Tables';

/** The first chapters lead to the city, those behind them to the sleepers. */
const TO_CITY = 10;
/** So much of a level grows in an hour where somebody has won behind the city. */
const AN_HOUR = 0.002;

function growsAt(i: number): string {
  if (i < TO_CITY) return i < 5 ? `980000715*${i + 1}` : `980000761*${i - 4}`;
  return `${ItemResource.SPECIAL_EXP}*${100 * Math.round((AN_HOUR * (levels[chapterFoes[i].level].exp ?? 0)) / 100)}`;
}

/** The first win brings a piece of gear; afterwards strengthening stones grow there, pills from the second chapter on, and experience behind the city. */
export const rows: Rows<RowFor<typeof takecityprize>> = Object.fromEntries(chapterNames.map((name, i) => [i + 1, {
  id: i + 1,
  name,
  firstprize: `${gearType(ItemPosition.ITEMPOSITION_WRISTBANDS + (i % places.length), i < TO_CITY ? 4 + i : rankFor(chapterFoes[i].level) + 2)}*1,980000715*${5 + i},960000010*2`,
  takeprize: growsAt(i),
}]));
