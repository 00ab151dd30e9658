import type { Sprite } from '#engine/Sprite';
import { Common } from '#game/Common';
import { Logics } from '#game/Logics';
import { functionTable } from '#game/mainscreen/functionTable';

/** The main-screen button that a dialog flies out of: its function's, or that of the function which owns it. */
export function flyTargetOf(dialog: { _flyfunID: number | undefined }): Sprite | null {
  let id = dialog._flyfunID ?? Common.dialogFunction?.(dialog);
  if (!id) return null;
  id = functionTable.row(id)?.owner || id;
  id = Logics.mainScreenLogic?.getRegisterNotifyData(id)?.owner || id;
  return Common.hotSpotManager?.getHotSpotTargetById(`distribute_open${id}`)?.target ?? null;
}
