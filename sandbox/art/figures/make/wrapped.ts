// What names say that a thing burns with or is wrapped in, shaped onto it: flames, ice, bolts, leaves, clouds. All of it rises.
import type { Element } from '../../words';
import { type Kit, round } from './kit';
import type { Hue } from './look';
import { add, type Colour, cos, mul, norm, PI, sin, tint, type Vector } from './math';
import type { Joint, Mesh } from './mesh';
import { bothSides, type Side } from './sides';

/** Colours from the root of a flame to its tip. */
export type Flame = readonly [root: Colour, middle: Colour, tip: Colour];
/**
 * Also used for the burning tips of wings, so a change here shows there as well as on wrapped
 * things.
 */
export const FIRE: Flame = ['#e0301a', '#ff9a1c', '#fff3a0'];
export const SHADOW: Flame = ['#140f24', '#4a2f86', '#c79aff'];

/** A flat tongue that starts along a direction and bends upwards. */
export function tongue(
  mesh: Mesh,
  at: Vector,
  along: Vector,
  long: number,
  wide: number,
  joint: Joint,
  [root, middle, tip]: Flame,
  { line = 0.004, rise = 0.5, up = [0, 0, 1], glow = 0.95 }: { line?: number; rise?: number; up?: Vector; glow?: number } = {},
): void {
  const rows = [[0, 0.55, root], [0.3, 1, tint(root, middle, 0.6)], [0.62, 0.62, middle], [1, 0.02, tip]] as const;
  // The first part runs along the given direction and fades, the second lifts with t * t. For long
  // = 1 and rise = 0.5 the tip ends 0.75 along and 0.5 up, while at t = 0.3 the lift is only
  // 0.045, so the root still keeps its direction.
  const path = rows.map(([t, size, colour]) => ({
    at: add(add(at, mul(along, long * t * (1 - 0.25 * t))), [0, long * rise * t * t, 0]),
    r: [wide * size, wide * 0.4 * size] as const,
    colour,
    joint,
  }));
  mesh.tube(path, { sides: 4, up, line, glow });
}

/** A thing that stands upright, for those who wrap it. */
export interface Wrapped {
  mesh: Mesh;
  tools: Kit;
  /** The point at a share of its height on a side, 1 or -1. */
  rim(share: number, side: Side): Vector;
  /** How large what grows there is. */
  size: number;
  /**
   * One joint for all that grows on the thing, so the wrapping moves stiffly with it, whatever the
   * height.
   */
  joint: Joint;
  hue: Hue;
}

/**
 * x, y and radius of one bolt, in units of its size. x goes back twice on the way out, which makes
 * the zigzag.
 */
const BOLT = [[-0.05, 0, 0.1], [0.42, 0.42, 0.13], [0.34, 0.62, 0.11], [0.72, 0.95, 0.1], [0.66, 1.1, 0.07], [1.05, 1.6, 0.003]];

/**
 * The record type asks for an entry per `Element`, so a new element doesn't compile until it has a
 * wrapping here. The shares passed to `rim` run from 0.02 to 0.915, both with `fire`, and a thing
 * must answer for that whole range.
 */
export const wrappings: Readonly<Record<Element, (thing: Wrapped) => void>> = {
  fire({ mesh, rim, size, joint }) {
    for (const side of bothSides) {
      for (let i = 0; i < 6; i++) {
        // The shift of 0.07 on side -1 sets the two sides out of step; with equal shares the
        // flames would mirror each other exactly.
        const share = 0.02 + i * 0.165 + (side > 0 ? 0 : 0.07);
        const long = size * (i % 2 ? 0.75 : 1.25) * (1 - 0.35 * share);
        tongue(mesh, rim(share, side), norm([side * 0.9, 0.55, 0]), long, size * 0.2, joint, FIRE, { rise: 0.75 });
      }
    }
  },
  frost({ tools, rim, size, joint }) {
    for (const side of bothSides) {
      for (let i = 0; i < 6; i++) {
        const share = 0.03 + i * 0.15 + (side > 0 ? 0 : 0.05);
        const long = size * (i % 2 ? 0.6 : 1.05) * (1 - 0.3 * share);
        const root = add(rim(share, side), [-0.01 * side, 0, 0]);
        tools.spike(root, norm([side, 0.75, i % 3 ? 0 : 0.25]), long, size * 0.13, joint, '#8fd6f6', '#ffffff', { line: 0.004, glow: 0.7 });
      }
    }
  },
  thunder({ mesh, rim, size, joint }) {
    for (const side of bothSides) {
      for (let i = 0; i < 4; i++) {
        const from = rim(0.08 + i * 0.22 + (side > 0 ? 0 : 0.1), side);
        const large = size * (i % 2 ? 0.7 : 1);
        const path = BOLT.map(([x, y, r]) => ({
          at: add(from, [side * x * large, y * large, 0]),
          r: [r * large, r * large * 0.5] as const,
          colour: r > 0.1 ? '#ffc928' : '#fff6b0',
          joint,
        }));
        mesh.tube(path, { sides: 4, up: [0, 0, 1], line: 0.004, glow: 1 });
      }
    }
  },
  sun({ tools, rim, size, joint }) {
    for (const side of bothSides) {
      for (let i = 0; i < 7; i++) {
        const long = size * (i % 2 ? 0.45 : 0.8);
        tools.spike(rim(0.04 + i * 0.13, side), norm([side, 0.35, 0]), long, size * 0.1, joint, '#ff9a2a', '#fff3b0', { line: 0.003, glow: 0.95 });
      }
    }
  },
  moon({ mesh, rim, size, joint, hue }) {
    for (const side of bothSides) {
      // Share of the height and size of each moon. The way out from the rim grows with the same
      // factor, so smaller moons sit closer to the thing.
      for (const [share, large] of [[0.06, 1.15], [0.36, 0.85], [0.64, 0.6]]) {
        crescent(mesh, add(rim(share, side), [side * size * 0.35 * large, 0, 0]), size * 0.55 * large, joint, [hue[1], '#ffffff'], side);
      }
    }
  },
  star({ mesh, rim, size, joint }) {
    for (const side of bothSides) {
      for (const [share, large] of [[0.08, 1], [0.34, 0.7], [0.58, 0.85], [0.82, 0.55]]) {
        star(mesh, add(rim(share, side), [side * size * 0.3, 0, 0]), size * 0.5 * large, joint, ['#ffd34a', '#fffbe0'], 4);
      }
    }
  },
  lotus({ tools, rim, size, joint, hue }) {
    for (const side of bothSides) {
      for (let i = 0; i < 5; i++) {
        const along = norm([side, 0.6, i % 2 ? 0.3 : -0.1]);
        // Petals shorten as they climb, from 1.1 to 0.58 of the size, but keep their width, so the
        // upper ones look rounder.
        tools.leaf(rim(0.02 + i * 0.17, side), along, size * (1.1 - i * 0.13), size * 0.26, joint, hue[1], '#fff0f6', { glow: 0.6, bend: 0.3 });
      }
    }
  },
  leaf({ tools, rim, size, joint }) {
    for (const side of bothSides) {
      for (let i = 0; i < 5; i++) {
        const root = rim(0.05 + i * 0.18 + (side > 0 ? 0 : 0.08), side);
        const along = norm([side, 0.75 - (i % 2) * 0.5, 0.2]);
        const green = i % 2 ? '#4f9a3a' : '#7cc04a';
        tools.leaf(root, along, size * (1.35 - i * 0.12), size * 0.3, joint, green, '#e8ffb0', { glow: 0.5, bend: -0.25 });
      }
    }
  },
  cloud({ mesh, rim, size, joint, hue }) {
    for (const side of bothSides) {
      for (const [share, large] of [[0.04, 1.1], [0.34, 0.85], [0.62, 0.7]]) {
        const [x, y, z] = rim(share, side);
        const curl = Array.from({ length: 8 }, (_, i) => {
          const angle = -PI / 2 + i * 0.8;
          // The distance falls by a tenth per point, to 0.3 at the last, while the angle makes
          // most of a turn from straight down. Together they roll the end of the cloud up into a
          // spiral.
          const far = size * large * 0.42 * (1 - i * 0.1);
          return [x + side * (size * large * 0.36 + far * cos(angle) * 0.9), y + size * large * 0.45 + far * sin(angle), z, size * large * (0.13 - i * 0.012)];
        });
        // The rim point goes first, so the curl is tied to the thing by a stem. With nine points
        // the white share climbs from 0.35 to 0.99 and stays below 1.
        const path = [[x, y, z, size * 0.1 * large], ...curl].map(([a, b, c, r], i) => ({
          at: [a, b, c] as const,
          r: [r, r * 0.7] as const,
          colour: tint(hue[1], '#ffffff', 0.35 + 0.08 * i),
          joint,
        }));
        mesh.tube(path, { sides: 4, up: [0, 0, 1], line: 0.004, glow: 0.75 });
      }
    }
  },
  shadow({ mesh, rim, size, joint }) {
    for (const side of bothSides) {
      for (let i = 0; i < 6; i++) {
        const share = 0.03 + i * 0.16 + (side > 0 ? 0 : 0.06);
        const long = size * (i % 2 ? 0.8 : 1.2) * (1 - 0.3 * share);
        tongue(mesh, rim(share, side), norm([side, 0.2, 0]), long, size * 0.2, joint, SHADOW, { rise: 0.9, glow: 0.7 });
      }
    }
  },
};

/** A star seen from both sides; its middle stands out. */
export function star(mesh: Mesh, [x, y, z]: Vector, r: number, joint: Joint, [colour, mid]: readonly [Colour, Colour], points = 5, thick = 0.35): void {
  const rim = round(2 * points, (angle, i): Vector => {
    // Odd points are pulled in to make the notches. A star with four points or fewer gets deeper
    // ones, 0.3 instead of 0.45, and so thinner rays.
    const far = i % 2 ? r * (points > 4 ? 0.45 : 0.3) : r;
    return [x + far * sin(angle), y + far * cos(angle), z];
  });
  for (const side of bothSides) {
    const { triangles } = mesh.fan(rim, colour, joint, { flip: side > 0, mid, glow: 1, line: 0 });
    // The fan is made flat, then its middle is moved out by r * thick to this face's side. This
    // needs the first index of the first triangle to be the middle point, because any other would
    // bend the rim instead.
    mesh.points[triangles[0]] = [x, y, z + side * r * thick];
  }
}

/** A thin moon that opens towards a side, seen from both sides. */
export function crescent(
  mesh: Mesh,
  [x, y, z]: Vector,
  r: number,
  joint: Joint,
  [colour, edge]: readonly [Colour, Colour],
  side = 1,
  from = -2.2,
  to = 2.2,
): void {
  for (const face of bothSides) {
    const row = (thinner: number, shade: Colour, off: number): { at: Vector; colour: Colour; joint: Joint }[] =>
      Array.from({ length: 9 }, (_, i) => {
        const t = i / 8;
        const angle = from + (to - from) * t;
        // The sine is 0 at both ends, so the three arcs share their radius in the horns. In the
        // belly, with r = 1, `thinner` 0, 0.35 and 1 give 1, 0.853 and 0.58.
        const far = r * (1 - 0.42 * sin(t * PI) * thinner);
        return { at: [x - side * far * cos(angle), y + far * sin(angle), z + off], colour: shade, joint };
      });
    // The rows go from the outer arc to the inner one. Only the middle row is raised, to the side
    // of its face, so the two grids share their borders and swell between them.
    mesh.grid([row(0, edge, 0), row(0.35, colour, face * r * 0.1), row(1, edge, 0)], { flip: face * side > 0, glow: 0.8, line: 0.004 });
  }
}
