import { GameFunNumber } from '../data/GameFunNumber';
import { Logics } from '../Logics';

/** The player's confirm mode, from his settings. */
const Mode = { askWithTick: 1, alwaysAsk: 2, neverAsk: 3 } as const;

/**
 * How a question is put that the player can switch off: "tick" with the do-not-ask box, "plain" without it, "agreed" not
 * at all. All questions with a memory go by this. A question without a key is none of them and is always asked.
 */
export function askMode(key: number | null | undefined): 'tick' | 'plain' | 'agreed' {
  if (key === null || key === undefined || key === -1 || key === GameFunNumber.NONE) return 'plain';
  const mode = Logics.notifyLogic.getModelType();
  if (mode === Mode.neverAsk) return 'agreed';
  if (mode === Mode.alwaysAsk) return 'plain';
  const { confirmLogic } = Logics;
  return confirmLogic.confirmArr.includes(String(key)) || !confirmLogic.needShowConfirm(key) ? 'agreed' : 'tick';
}
