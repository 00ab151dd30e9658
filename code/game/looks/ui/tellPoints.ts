import type { Sprite } from '#engine/Sprite';
import { StringTable } from '#game/data/StringTable';
import { Logics } from '#game/Logics';
import { StringUtils } from '#game/utils/StringUtils';

const { STEPFLOATERCOLOR: COLOURS } = StringTable;
/** What a try at a star or a level may bring, in points. */
const LUCK = [1, 2, 5, 10];
const ABOVE = 30;

/** Tells over something what a try has brought, each luck in a colour of its own. */
export function tellPoints(over: Sprite, points: number, colours: readonly string[] = COLOURS): void {
  const place = LUCK.indexOf(points);
  if (place < 0) return;
  const text =
    place > 0
      ? StringUtils.format(StringTable.stepCritical, colours[place], points, points)
      : `<font color='${colours[0]}'>${StringUtils.format(StringTable.stepGained, points)}</font>`;
  const at = over.localToGlobal({ x: over.width / 2, y: -ABOVE });
  Logics.messageLogic.showMultiLineTips(text, at.x, at.y, 50, 50);
}
