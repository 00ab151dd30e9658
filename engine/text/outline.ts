import type { Filter } from '../filters';

/** A line around letters, in pixels on each side. */
export interface Outline {
  readonly width: number;
  readonly color: string;
}

/** The outline of a text: its own stroke, else what its glow filters come to. */
export function outline(stroke: number, color: string, filters: readonly Filter[] | null): Outline | null {
  if (stroke > 0) return { width: stroke, color };
  let width = 0;
  let glowing = color;
  for (const filter of filters ?? []) {
    if (filter.kind !== 'glow') continue;
    // Equal glows on top of each other make a firmer line, not a wider one.
    width = Math.max(width, filter.blur);
    glowing = filter.color;
  }
  return width > 0 ? { width, color: glowing } : null;
}
