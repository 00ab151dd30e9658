import { maskOutline } from '../maskOutline';
import type { Sprite } from '../Sprite';

/** The page's clip for a node's clip rectangle and mask. */
export function clipPath(node: Sprite): string {
  const { mask, clipRect } = node;
  if (mask) {
    const corners = maskOutline(node, mask);
    // A mask without a shape hides everything.
    return corners.length < 3 ? 'polygon(0 0,0 0,0 0)' : `polygon(${corners.map(({ x, y }) => `${x.toFixed(1)}px ${y.toFixed(1)}px`).join()})`;
  }
  if (!clipRect) return '';
  // An element has no size of its own: the sides lie beyond its right and lower edge.
  const { x, y, width, height } = clipRect;
  return `polygon(${x}px ${y}px,${x + width}px ${y}px,${x + width}px ${y + height}px,${x}px ${y + height}px)`;
}
