import { Logics } from '#game/Logics';
import { ClientControlActionEnum } from '#game/net/clientTexts';

/** The player's confirm mode, from his settings. */
const Mode = { askWithTick: 1, alwaysAsk: 2, neverAsk: 3 } as const;

/** Names a question: mostly a function id and an offset. Whoever has none says nothing, or -1. */
export type AskKey = number | string | null | undefined;

/**
 * How a question is put that the player can switch off: "tick" with the do-not-ask box, "plain" without it, "agreed" not
 * at all. All questions with a memory go by this. A question without a key is none of them and is always asked.
 */
export function askMode(key: AskKey): 'tick' | 'plain' | 'agreed' {
  if (!isKey(key)) return 'plain';
  const mode = Logics.notifyLogic.getModelType();
  if (mode === Mode.neverAsk) return 'agreed';
  if (mode === Mode.alwaysAsk) return 'plain';
  const { confirmLogic } = Logics;
  return confirmLogic.confirmArr.includes(String(key)) || !confirmLogic.needShowConfirm(Number(key)) ? 'agreed' : 'tick';
}

/** The player ticked "do not ask again": for the day, or until the client is started again. */
export function dontAskAgain(key: AskKey, forRun = false): void {
  if (!isKey(key)) return;
  const { confirmLogic, sysClientControlLogic } = Logics;
  if (forRun) return confirmLogic.save(Number(key));
  confirmLogic.saveConfirmArr(key);
  sysClientControlLogic.save(ClientControlActionEnum.TYPE_SHOWWINDOWS, confirmLogic.buf);
}

/** The memory is one text, keys joined by "-": what is no positive number would come back from it as another key. */
function isKey(key: AskKey): key is number | string {
  return Number(key) > 0;
}
