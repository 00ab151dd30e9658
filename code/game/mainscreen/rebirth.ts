import { maybeNum, table } from '#game/data/table';
import { ItemConst as C } from '#game/items/ItemConst';
import { itemTypes } from '#game/items/itemTables';
import { Logics } from '#game/Logics';

/** By rebirth level: the cultivation that it takes. */
const rebirths = table('reincarnat', { xw: maybeNum });
const pills = [[C.REINCARNATION_START, C.REINCARNATION_END], [C.REINCARNATION_HEIGHT_START, C.REINCARNATION_HEIGHT_END]];

/** Whether the pills in the pack are what the next rebirth still lacks. */
export function pillsBringRebirth(): boolean {
  const { commonLogic, itemLogic } = Logics;
  const { realmXiuWie } = commonLogic;
  const need = rebirths.row(commonLogic.getReinLevel() + 1)?.xw;
  if (need === undefined || realmXiuWie >= need) return false;
  let total = realmXiuWie;
  for (const [from, to] of pills) for (let type = from; type <= to; type++) total += itemLogic.checkItemCountInPackage(type) * (itemTypes.row(type)?.param1 ?? 0);
  return total >= need;
}
