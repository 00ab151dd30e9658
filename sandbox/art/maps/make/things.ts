// All that stands on a map, and the outlines that it has there.
import { DEEP, type Point, TALL } from './camera';
import { drawPlant, hides, type PlantThing } from './plants';
import type { Picture } from './picture';
import { portray } from './portray';
import { build, isSolid, type SolidThing } from './solids';
import type { Style } from './style';

export type Thing = SolidThing | PlantThing;
/** A thing, with its foot point on the picture. */
export type Piece = Thing & {
  x: number;
  y: number;
  scale?: number;
  /** Lies under all that stands. */
  floor?: true;
};

export function thingOf({ x: _x, y: _y, scale: _scale, floor: _floor, ...thing }: Piece): Thing {
  return thing as Thing;
}

export function paintThing(thing: Thing, style: Style): Picture {
  return isSolid(thing) ? portray(build(thing, style), thing.name === 'bridge' ? 0.2 : 0.5) : drawPlant(thing, style);
}

/** Corners round all of a thing, and round its foot alone, seen from the foot point. */
interface Outline {
  all: readonly Point[];
  foot: readonly Point[];
}
/** Styles differ in colours alone. */
const outlines = new Map<string, Outline>();

export function outlineOf(piece: Piece, style: Style): Outline {
  const thing = thingOf(piece);
  const key = JSON.stringify(thing);
  let outline = outlines.get(key);
  if (!outline) outlines.set(key, (outline = isSolid(thing) ? solidOutline(thing, style) : plantOutline(thing)));
  return outline;
}

function solidOutline(thing: SolidThing, style: Style): Outline {
  const all: Point[] = [];
  const foot: Point[] = [];
  const { points } = build(thing, style);
  for (let i = 0; i < points.length; i += 3) {
    const [x, y, z] = [points[i], points[i + 1], points[i + 2]];
    all.push([x, y * DEEP - z * TALL]);
    if (z < 30) foot.push([x, y * DEEP]);
  }
  return { all: hull(all), foot: hull(foot) };
}

function plantOutline({ name }: PlantThing): Outline {
  const hidden = hides[name];
  if (!hidden) return { all: [], foot: [] };
  const [wide, high] = hidden;
  const r = Math.min(wide, 26);
  const foot: Point[] = [[-r, -r * 0.5], [r, -r * 0.5], [r, r * 0.5], [-r, r * 0.5]];
  if (high < 60) return { all: foot, foot };
  return { foot, all: [[-r, 8], [-wide, -high * 0.45], [-wide * 0.6, -high], [wide * 0.6, -high], [wide, -high * 0.45], [r, 8]] };
}

/** The corners that a string drawn round all points would touch. */
function hull(points: readonly Point[]): Point[] {
  const sorted = points.toSorted((a, b) => a[0] - b[0] || a[1] - b[1]);
  return [...half(sorted), ...half(sorted.reverse())];
}
function half(points: readonly Point[]): Point[] {
  const corners: Point[] = [];
  for (const point of points) {
    while (corners.length > 1 && turnsBack(corners[corners.length - 2], corners[corners.length - 1], point)) corners.pop();
    corners.push(point);
  }
  corners.pop();
  return corners;
}
const turnsBack = (from: Point, a: Point, b: Point): boolean => (a[0] - from[0]) * (b[1] - from[1]) - (a[1] - from[1]) * (b[0] - from[0]) <= 0;
