import type { Object3D } from 'three';

/** What moves by itself: figures and effects. */
export interface Moving extends Object3D {
  advance(elapsedMs: number): void;
}

export const live = new Set<Moving>();

/** Moves those that are in a scene and not hidden. */
export function animate(elapsedMs: number): void {
  for (const one of live) if (isShown(one)) one.advance(elapsedMs);
}

/** Whether a node hangs in a scene, or in that scene, with nothing above it switched off. */
export function isShown(node: Object3D, scene: Object3D | null = null): boolean {
  for (let at: Object3D | null = node; at; at = at.parent) {
    if (!at.visible) return false;
    if ((at as { isScene?: boolean }).isScene) return scene === null || scene === at;
  }
  return false;
}
