import { Common } from '#game/Common';
import { StringTable } from '#game/data/StringTable';
import { Logics } from '#game/Logics';
import { ModuleEvent } from '#game/ModuleEvent';

/** What the enter button of a feature behind a door says: from elsewhere it leads to the mountain sea first. */
export const enterLabel = (): string => StringTable.ENTER_MAP[Logics.commonLogic.isNeedShanhaiDupJump ? 0 : 1];

/** A press on that button: the first one from elsewhere only takes the player to whoever keeps the door. */
export function travelsFirst(keeper: number): boolean {
  const { commonLogic } = Logics;
  if (!commonLogic.isNeedShanhaiDupJump) return false;
  commonLogic.isNeedShanhaiDupJump = false;
  Common.evtMgr.dispatch(ModuleEvent.shanhaigodchange, keeper);
  return true;
}
