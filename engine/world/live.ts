import type { Object3D } from 'three';

/** What moves by itself: figures and effects. */
interface Moving extends Object3D {
  /** Time that has passed since it moved last. */
  owedMs: number;
  advance(elapsedMs: number): void;
}

export const live = new Set<Moving>();

/** In a crowd so many, the longest there, move in every frame, all others in every second one. Nobody sees it. */
const SMOOTH = 30;
let isOdd = false;

/** Moves those that are in a scene and not hidden. */
export function animate(elapsedMs: number): void {
  isOdd = !isOdd;
  let count = 0;
  for (const one of live) {
    if (!isShown(one)) {
      one.owedMs = 0;
      continue;
    }
    one.owedMs += elapsedMs;
    count += 1;
    if (count > SMOOTH && (count % 2 === 1) === isOdd) continue;
    const owed = one.owedMs;
    one.owedMs = 0;
    one.advance(owed);
  }
}

/** Whether a node hangs in a scene, or in that scene, with nothing above it switched off. */
export function isShown(node: Object3D, scene: Object3D | null = null): boolean {
  for (let at: Object3D | null = node; at; at = at.parent) {
    if (!at.visible) return false;
    if ((at as { isScene?: boolean }).isScene) return scene === null || scene === at;
  }
  return false;
}
