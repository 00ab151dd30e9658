import { Logics } from '#game/Logics';
import { confirm } from '#game/module/screens';
import { StringUtils } from '#game/utils/StringUtils';
import { PackStringTable } from './PackStringTable';

const EQUIPMENT = 1;

/** Asks whether to turn all gear into materials that is worse than what is worn. */
export function resolveSpareGear(): void {
  const { itemLogic, messageLogic } = Logics;
  const spare = Object.values(itemLogic.itemPack.getItemPack(EQUIPMENT).container).filter((item) => itemLogic.checkCanExtraction(item) && itemLogic.itemEquip.has(item.equipposition));
  if (spare.length) confirm(StringUtils.format(PackStringTable.RESOLVE_SPARE, spare.length), () => itemLogic.toExtraction(spare));
  else messageLogic.showSystemTips(PackStringTable.NOTHING_SPARE);
}
