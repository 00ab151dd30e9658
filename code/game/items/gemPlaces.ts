import { maybeNum, num, table, text } from '#game/data/table';
import { ItemPosition } from './ItemPosition';

/** The number of a place of the body among the twelve, from 1. */
export const equipPositionOr = (position: number): number => position - ItemPosition.ITEMPOSITION_WRISTBANDS + 1;

/** A gem's place: page, piece and slot. Small gems (slots 2 to 6) stand under page 1 whichever page shows them; slot 1 is the page's own. */
export const getGemId = (tab: number, place: number, slot: number): number => 10_000 * tab + 100 * place + slot;

/** Gems: 10000 x kind + level. Those of a page have one row, whose values count once for each of their levels. */
export const gemTypes = table('gemstonetype', {
  id: num,
  name: text,
  atk: maybeNum,
  def: maybeNum,
  life: maybeNum,
  /** Worth in gems of level 1. */
  synthesis: num,
  /** The item that shows it. */
  showid: num,
});
