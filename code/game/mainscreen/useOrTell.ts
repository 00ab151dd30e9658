import { StringTable } from '#game/data/StringTable';
import { Logics } from '#game/Logics';
import { isMissing } from '#game/seam';

/** Uses a part of the game, or tells the player that it is not there yet. */
export function useOrTell<Logic extends object>(logic: Logic, use: (logic: Logic) => void): void {
  if (isMissing(logic)) Logics.messageLogic.showSystemTips(StringTable.OPENDIALOG_WHEN_FUNCTION_UNDEVELOPED);
  else use(logic);
}
