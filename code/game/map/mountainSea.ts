import { Common } from '#game/Common';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { StringTable } from '#game/data/StringTable';
import { Logics } from '#game/Logics';
import { ModuleEvent } from '#game/ModuleEvent';

/** The player has come from elsewhere, and the way to the mountain sea is open to him. */
const isFar = (): boolean => Logics.commonLogic.isNeedShanhaiDupJump && Logics.distributeLogic.isFunctionOpen(GameFunNumber.SHANHAIGOD);

/** What the enter button of a feature behind a door says: from elsewhere it leads to the mountain sea first. */
export const enterLabel = (): string => isFar() ? StringTable.toShanHai : StringTable.enter;

/** A press on that button: the first one from elsewhere only takes the player to whoever keeps the door. */
export function travelsFirst(keeper: number): boolean {
  const isLed = isFar();
  Logics.commonLogic.isNeedShanhaiDupJump = false;
  if (isLed) Common.evtMgr.dispatch(ModuleEvent.shanhaigodchange, keeper);
  return isLed;
}
