import type { Sprite } from '#engine/Sprite';
import { Common } from '#game/Common';
import { Logics } from '#game/Logics';
import { functionTable } from '#game/mainscreen/functionTable';

/** The main-screen button that a dialog flies out of: its function's, or while that lies behind another one's icon, that one. */
export function flyTargetOf(dialog: { _flyfunID: number | undefined }): Sprite | null {
  const own = dialog._flyfunID ?? Common.dialogFunction?.(dialog);
  if (!own) return null;
  const id = functionTable.row(own)?.owner || own;
  const owner = buttonOf(Logics.mainScreenLogic?.getRegisterNotifyData(id)?.owner || id);
  return owner?.onStage ? owner : (buttonOf(own) ?? owner);
}

const buttonOf = (functionId: number): Sprite | null => Common.hotSpotManager?.getHotSpotTargetById(`distribute_open${functionId}`)?.target ?? null;
