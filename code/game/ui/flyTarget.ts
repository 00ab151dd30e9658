import type { Sprite } from '#engine/Sprite';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import type { DialogBase } from './DialogBase';
import { managers } from './shell';

interface Owned { owner?: number }
interface Tables { jsons?: { distribute?: Record<number, Owned | undefined> } }

/** The main-screen button that a dialog flies out of: its function's, or that of the function which owns it. */
export function flyTargetOf(dialog: DialogBase): Sprite | null {
  const { hotSpotManager, dialogFunction } = managers();
  let id = dialog._flyfunID ?? dialogFunction?.(dialog);
  if (!id) return null;
  id = (Game as Tables).jsons?.distribute?.[id]?.owner || id;
  id = Logics.mainScreenLogic?.getRegisterNotifyData(id)?.owner || id;
  return hotSpotManager?.getHotSpotTargetById(`distribute_open${id}`)?.target ?? null;
}
