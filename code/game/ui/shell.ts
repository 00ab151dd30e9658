import { EngineViewBase } from '#engine/EngineViewBase';
import type { Picture } from '#engine/Picture';
import type { Sprite } from '#engine/Sprite';
import { Common } from '#game/Common';

// What every shown screen may use through its base.
EngineViewBase.services = {
  get bus() { return Common.evtMgr; },
  get timers() { return Common.timMgr; },
};

/** Keeps icons loaded while somebody shows them; each asking is paired with a giving back. */
export interface IconCache {
  getIconTexture(id: number, type: string): Picture | null;
  clearIconTexture(id: number, type: string): void;
}

export function iconCache(): IconCache | undefined {
  return (Common as unknown as { cacheMgr?: IconCache }).cacheMgr;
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
