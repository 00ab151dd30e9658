/*
 * Adds what the pack's pills would bring to `realmXiuWie` and compares the sum with `xw` of the
 * next level's row. Without such a row, or when the need is met without pills, the answer is
 * false.
 */
import { ItemConst as C } from '#game/items/ItemConst';
import { itemTypes } from '#game/items/itemTables';
import { Logics } from '#game/Logics';
import { rebirths } from '#game/player/rebirths';

const pills = [[C.REINCARNATION_START, C.REINCARNATION_END], [C.REINCARNATION_HEIGHT_START, C.REINCARNATION_HEIGHT_END]];

/** Whether the pills in the pack are what the next star still lacks. */
export function pillsBringRebirth(): boolean {
  const { commonLogic, itemLogic } = Logics;
  const { realmXiuWie, reincarnationLevel } = commonLogic;
  const need = rebirths.row(reincarnationLevel + 1)?.xw;
  if (need === undefined || realmXiuWie >= need) return false;
  let total = realmXiuWie;
  // Both ends count; unknown types add 0.
  for (const [from, to] of pills)
    for (let type = from; type <= to; type++) total += itemLogic.checkItemCountInPackage(type) * (itemTypes.row(type)?.param1 ?? 0);
  return total >= need;
}
