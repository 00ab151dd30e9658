import type { DrawCommand } from './Graphics';
import type { Point, Sprite } from './Sprite';

/**
 * What a node's mask leaves to be seen, as corners in the node's own units. A mask that stands in the tree keeps its
 * place there; one without a parent lies in the masked node's own space.
 */
export function maskOutline(node: Sprite, mask: Sprite): Point[] {
  const command = mask.graphics?.commands.at(-1);
  const corners = command ? shapeOf(command) : rectangle(0, 0, mask.width, mask.height);
  for (const corner of corners) {
    if (!mask.parent) mask.localToParent(corner);
    else if (mask.parent === node) mask.localToParent(corner);
    else node.globalToLocal(mask.localToGlobal(corner));
  }
  return corners;
}

function shapeOf(command: DrawCommand): Point[] {
  switch (command.kind) {
    case 'pie': return pie(command.x, command.y, command.radius, command.start, command.end);
    case 'rect': case 'frame': return rectangle(command.x, command.y, command.width, command.height);
    case 'line': return [];
  }
}

function rectangle(x: number, y: number, width: number, height: number): Point[] {
  return [{ x, y }, { x: x + width, y }, { x: x + width, y: y + height }, { x, y: y + height }];
}

const STEP = 10;

function pie(x: number, y: number, radius: number, start: number, end: number): Point[] {
  const sweep = pieSweep(start, end);
  if (sweep <= 0) return [];
  const corners: Point[] = sweep < 360 ? [{ x, y }] : [];
  const steps = Math.ceil(sweep / STEP);
  for (let i = 0; i <= steps; i++) {
    const angle = ((start + (sweep * i) / steps) * Math.PI) / 180;
    corners.push({ x: x + Math.cos(angle) * radius, y: y + Math.sin(angle) * radius });
  }
  return corners;
}

/** Degrees from start to end, clockwise. A whole turn forward is full; else angles a whole turn apart are the same. */
export function pieSweep(start: number, end: number): number {
  if (end - start >= 360) return 360;
  return (((end - start) % 360) + 360) % 360;
}

/** Whether a point lies within corners. */
export function isWithin(corners: readonly Point[], x: number, y: number): boolean {
  let within = false;
  for (let i = 0, j = corners.length - 1; i < corners.length; j = i++) {
    const a = corners[i];
    const b = corners[j];
    if (a.y > y !== b.y > y && x < ((b.x - a.x) * (y - a.y)) / (b.y - a.y) + a.x) within = !within;
  }
  return within;
}
