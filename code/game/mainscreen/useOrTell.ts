import { StringTable } from '#game/data/StringTable';
import { Logics } from '#game/Logics';
import { isMissing } from '#game/seam';

/** Uses a part of the game. While it is not there yet, `without` does what goes without it, or the player is told. */
export function useOrTell<Logic extends object>(logic: Logic, use: (logic: Logic) => void, without = tellMissing): void {
  if (isMissing(logic)) without();
  else use(logic);
}

function tellMissing(): void {
  Logics.messageLogic.showSystemTips(StringTable.OPENDIALOG_WHEN_FUNCTION_UNDEVELOPED);
}
