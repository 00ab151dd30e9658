// Lines of points over the ground: rivers, ways, rails.
import { DEEP, type Point } from './camera';
import { clamp } from './noise';

export type Line = readonly Point[];

/** The distance of a point to the nearest piece of a line, over the ground. */
export function nearLine(line: Line, x: number, y: number): number {
  let best = 1e12;
  for (let i = 0; i + 1 < line.length; i++) {
    const ax = line[i][0];
    const ay = line[i][1] / DEEP;
    const bx = line[i + 1][0] - ax;
    const by = line[i + 1][1] / DEEP - ay;
    const px = x - ax;
    const py = y / DEEP - ay;
    const t = clamp((px * bx + py * by) / (bx * bx + by * by || 1));
    const dx = px - bx * t;
    const dy = py - by * t;
    const square = dx * dx + dy * dy;
    if (square < best) best = square;
  }
  return Math.sqrt(best);
}

/** A soft curve through points, with so many pieces from one to the next. */
export function curve(points: Line, pieces = 8): Point[] {
  const line: Point[] = [];
  const last = points.length - 1;
  for (let i = 0; i < last; i++) {
    const [a, b, c, d] = [points[Math.max(0, i - 1)], points[i], points[i + 1], points[Math.min(last, i + 2)]];
    for (let k = 0; k < pieces; k++) {
      const t = k / pieces;
      line.push([between(a[0], b[0], c[0], d[0], t), between(a[1], b[1], c[1], d[1], t)]);
    }
  }
  line.push(points[last]);
  return line;
}

/** On the way from b to c, as it comes from a and goes on to d. */
function between(a: number, b: number, c: number, d: number, t: number): number {
  const square = t * t;
  return 0.5 * (2 * b + (c - a) * t + (2 * a - 5 * b + 4 * c - d) * square + (3 * b - a - 3 * c + d) * (square * t));
}

/** A point of a line, and the way it goes there. */
export interface Step {
  x: number;
  y: number;
  right: number;
  down: number;
}

/** Points every `gap` pixels along a line. */
export function along(line: Line, gap: number): Step[] {
  const found: Step[] = [];
  let rest = gap * 0.7;
  for (let i = 0; i + 1 < line.length; i++) {
    const [a, b] = [line[i], line[i + 1]];
    const long = Math.hypot(b[0] - a[0], b[1] - a[1]);
    for (; rest < long; rest += gap) {
      const t = rest / long;
      found.push({ x: a[0] + (b[0] - a[0]) * t, y: a[1] + (b[1] - a[1]) * t, right: (b[0] - a[0]) / long, down: (b[1] - a[1]) / long });
    }
    rest -= long;
  }
  return found;
}

/** Where one line crosses another. */
export interface Crossing {
  x: number;
  y: number;
  /** The way of the first line, in degrees. */
  turn: number;
  /** 1 where they cross at right angles, near 0 where they run side by side. */
  cut: number;
}

export function crossings(a: Line, b: Line): Crossing[] {
  const found: Crossing[] = [];
  for (let i = 0; i + 1 < a.length; i++) {
    for (let j = 0; j + 1 < b.length; j++) {
      const [p, q, r, s] = [a[i], a[i + 1], b[j], b[j + 1]];
      const area = (q[0] - p[0]) * (s[1] - r[1]) - (q[1] - p[1]) * (s[0] - r[0]);
      const t = ((r[0] - p[0]) * (s[1] - r[1]) - (r[1] - p[1]) * (s[0] - r[0])) / area;
      const k = ((r[0] - p[0]) * (q[1] - p[1]) - (r[1] - p[1]) * (q[0] - p[0])) / area;
      if (!(t >= 0 && t < 1 && k >= 0 && k < 1)) continue;
      const [angle, other] = [angleOf(p, q), angleOf(r, s)];
      found.push({ x: p[0] + (q[0] - p[0]) * t, y: p[1] + (q[1] - p[1]) * t, turn: (angle * 180) / Math.PI, cut: Math.abs(Math.sin(angle - other)) });
    }
  }
  return found;
}

const angleOf = (from: Point, to: Point): number => Math.atan2((to[1] - from[1]) / DEEP, to[0] - from[0]);
