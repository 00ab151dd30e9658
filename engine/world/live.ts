import type { Object3D } from 'three';
import type { ModelInstance } from './ModelInstance';

/** Every figure that can move by itself. */
export const live = new Set<ModelInstance>();

/** Moves the figures that are in a scene and not hidden. */
export function animate(elapsedMs: number): void {
  for (const figure of live) {
    if (!isShown(figure)) continue;
    figure.animator!.update(elapsedMs);
    if (figure.material?.flows) figure.material.advance(elapsedMs);
  }
}

/** Whether a node hangs in a scene with nothing above it switched off. */
export function isShown(node: Object3D): boolean {
  for (let at: Object3D | null = node; at; at = at.parent) {
    if (!at.visible) return false;
    if ((at as { isScene?: boolean }).isScene) return true;
  }
  return false;
}
