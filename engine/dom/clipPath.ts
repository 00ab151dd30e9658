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
  const { x, y, width, height, notch } = clipRect;
  const [right, bottom] = [x + width, y + height];
  if (!notch) return `polygon(${x}px ${y}px,${right}px ${y}px,${right}px ${bottom}px,${x}px ${bottom}px)`;
  // One point on its arc makes a notch round enough.
  const arc = notch * Math.SQRT1_2;
  const corners = [
    [x, y + notch], [x + arc, y + arc], [x + notch, y], [right - notch, y], [right - arc, y + arc], [right, y + notch],
    [right, bottom - notch], [right - arc, bottom - arc], [right - notch, bottom], [x + notch, bottom], [x + arc, bottom - arc], [x, bottom - notch],
  ];
  return `polygon(${corners.map(([left, top]) => `${left.toFixed(1)}px ${top.toFixed(1)}px`).join()})`;
}
