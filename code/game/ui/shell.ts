import type { Dialog } from '#engine/Dialog';
import { EngineViewBase } from '#engine/EngineViewBase';
import type { Picture } from '#engine/Picture';
import type { Sprite } from '#engine/Sprite';
import { Common } from '#game/Common';

/** What the screens' bases ask of the shell. Missing managers leave their part out, so that a screen can be shown alone. */
export interface ScreenManagers {
  dlgMgr?: { show(dialog: Dialog): unknown; close(dialog: Dialog): unknown };
  layerMgr?: { center(dialog: Dialog, area: { offsetX: number; offsetY: number; width: number; height: number }): void };
  tipsManager?: { container: Sprite };
  hotSpotManager?: { getHotSpotTargetById(id: string): { target: Sprite } | null | undefined };
  dragDropManager?: { isLockedFun: () => boolean };
  /** Function that a dialog is registered for. */
  dialogFunction?: (dialog: Dialog) => number | undefined;
  cacheMgr?: { getIconTexture(id: number, type: string): Picture | null; clearIconTexture(id: number, type: string): void };
}

/** A small 3D scene that stands among the components of a dialog. */
export interface Scene3DPanel extends Sprite {
  /** The dialog puts the panel above its other components by itself. */
  addToTop: boolean;
  updateViewport(width?: number, height?: number, x?: number, y?: number): void;
  addChild3D(node: object, screenX?: number, screenY?: number): void;
  removeChild3D(node: object): void;
  setPosAndRatate(move: { x: number; y: number; z: number }, target: { x: number; y: number; z: number }): void;
}

export function managers(): ScreenManagers {
  return Common as unknown as ScreenManagers;
}

EngineViewBase.services = {
  get bus() { return Common.evtMgr; },
  get timers() { return Common.timMgr; },
};
