// What names say that a thing burns with or is wrapped in, shaped onto it: flames, ice, bolts, leaves, clouds. All of it rises.
import { add, mul, norm, sin, cos, PI, tint } from './math';

/** A flat tongue that starts along `d` and bends upwards. */
export function tongue(m, at, d, len, wide, w, [root, middle, tip], { line = .004, rise = .5, up = [0, 0, 1], glow = .95 } = {}) {
  // The part along `d` slows down while the lift grows with the square of t, so the tongue leaves
  // its root along `d` and curves up later. At the tip it has gone .75 * len along `d` and `rise`
  // * len upwards. It is widest at t = .3, and .4 as thick as wide.
  m.tube([[0, .55, root], [.3, 1, tint(root, middle, .6)], [.62, .62, middle], [1, .02, tip]].map(([t, k, c]) => ({
    at: add(add(at, mul(d, len * t * (1 - .25 * t))), [0, len * rise * t * t, 0]), r: [wide * k, wide * .4 * k], colour: c, joint: w,
  })), { sides: 4, up, line, glow });
}

/**
 * Wraps a thing that stands upright. `rim(t, s)`: the point at share t of its height on side s (1 or -1); `size`: how large what grows there is.
 * `hue`: the thing's own colours, from light to deep.
 */
export const wrappings = {
  fire(m, K, rim, size, w) {
    for (const s of [1, -1]) for (let i = 0; i < 6; i++) {
      // Side -1 starts .07 higher, so the flames of the two sides don't stand in pairs. Long and
      // short ones alternate, and they shrink with height: at t = .02 the long one is 1.24 * size.
      const t = .02 + i * .165 + (s > 0 ? 0 : .07), long = size * (i % 2 ? .75 : 1.25) * (1 - .35 * t);
      tongue(m, rim(t, s), norm([s * .9, .55, 0]), long, size * .2, w, ['#e0301a', '#ff9a1c', '#fff3a0'], { rise: .75 });
    }
  },
  frost(m, K, rim, size, w) {
    for (const s of [1, -1]) for (let i = 0; i < 6; i++) {
      const t = .03 + i * .15 + (s > 0 ? 0 : .05), long = size * (i % 2 ? .6 : 1.05) * (1 - .3 * t);
      K.spike(add(rim(t, s), [-.01 * s, 0, 0]), norm([s, .75, i % 3 ? 0 : .25]), long, size * .13, w, '#8fd6f6', '#ffffff', { line: .004, glow: .7 });
    }
  },
  thunder(m, K, rim, size, w) {
    for (const s of [1, -1]) for (let i = 0; i < 4; i++) {
      const from = rim(.08 + i * .22 + (s > 0 ? 0 : .1), s), k = size * (i % 2 ? .7 : 1);
      // Each entry is x, y and radius. The steps back in x, from .42 to .34 and from .72 to .66,
      // make the zigzag, and the last radius of .003 closes it to a point.
      const bolt = [[-.05, 0, .1], [.42, .42, .13], [.34, .62, .11], [.72, .95, .1], [.66, 1.1, .07], [1.05, 1.6, .003]];
      m.tube(bolt.map(([x, y, r]) => ({ at: add(from, [s * x * k, y * k, 0]), r: [r * k, r * k * .5], colour: r > .1 ? '#ffc928' : '#fff6b0', joint: w })), { sides: 4, up: [0, 0, 1], line: .004, glow: 1 });
    }
  },
  sun(m, K, rim, size, w) {
    for (const s of [1, -1]) for (let i = 0; i < 7; i++) {
      const t = .04 + i * .13;
      K.spike(rim(t, s), norm([s, .35, 0]), size * (i % 2 ? .45 : .8), size * .1, w, '#ff9a2a', '#fff3b0', { line: .003, glow: .95 });
    }
  },
  moon(m, K, rim, size, w, hue) {
    for (const s of [1, -1]) for (const [t, k] of [[.06, 1.15], [.36, .85], [.64, .6]]) crescent(m, add(rim(t, s), [s * size * .35 * k, 0, 0]), size * .55 * k, w, [hue[1], '#ffffff'], s);
  },
  star(m, K, rim, size, w) {
    for (const s of [1, -1]) for (const [t, k] of [[.08, 1], [.34, .7], [.58, .85], [.82, .55]]) star(m, add(rim(t, s), [s * size * .3, 0, 0]), size * .5 * k, w, ['#ffd34a', '#fffbe0'], 4);
  },
  lotus(m, K, rim, size, w, hue) {
    for (const s of [1, -1]) for (let i = 0; i < 5; i++) K.leaf(rim(.02 + i * .17, s), norm([s, .6, i % 2 ? .3 : -.1]), size * (1.1 - i * .13), size * .26, w, hue[1], '#fff0f6', { glow: .6, bend: .3 });
  },
  leaf(m, K, rim, size, w, hue) {
    // `i % 2` binds before the product, so the upward part alternates between .75 and .25 and the
    // leaves spread by turns.
    for (const s of [1, -1]) for (let i = 0; i < 5; i++) K.leaf(rim(.05 + i * .18 + (s > 0 ? 0 : .08), s), norm([s, .75 - i % 2 * .5, .2]), size * (1.35 - i * .12), size * .3, w, i % 2 ? '#4f9a3a' : '#7cc04a', '#e8ffb0', { glow: .5, bend: -.25 });
  },
  cloud(m, K, rim, size, w, hue) {
    for (const s of [1, -1]) for (const [t, k] of [[.04, 1.1], [.34, .85], [.62, .7]]) {
      // Eight points turn by .8 each, 5.6 radians in all or most of a circle, while the distance
      // shrinks to .3 of the first. That winds the end of the cloud inwards as a spiral.
      const from = rim(t, s), curl = Array.from({ length: 8 }, (_, i) => { const a = -PI / 2 + i * .8, q = size * k * .42 * (1 - i * .1); return [from[0] + s * (size * k * .36 + q * cos(a) * .9), from[1] + size * k * .45 + q * sin(a), from[2], size * k * (.13 - i * .012)]; });
      m.tube([[...from, size * .1 * k], ...curl].map(([x, y, z, r], i) => ({ at: [x, y, z], r: [r, r * .7], colour: tint(hue[1], '#ffffff', .35 + .08 * i), joint: w })), { sides: 4, up: [0, 0, 1], line: .004, glow: .75 });
    }
  },
  shadow(m, K, rim, size, w) {
    for (const s of [1, -1]) for (let i = 0; i < 6; i++) {
      const t = .03 + i * .16 + (s > 0 ? 0 : .06);
      tongue(m, rim(t, s), norm([s, .2, 0]), size * (i % 2 ? .8 : 1.2) * (1 - .3 * t), size * .2, w, ['#140f24', '#4a2f86', '#c79aff'], { rise: .9, glow: .7 });
    }
  },
};

/** A star seen from both sides. */
export function star(m, [x, y, z], r, w, [c, mid], points = 5, thick = .35) {
  for (const s of [1, -1]) m.fan(Array.from({ length: 2 * points }, (_, i) => { const a = i / points * PI, q = i % 2 ? r * (points > 4 ? .45 : .3) : r; return [x + q * sin(a), y + q * cos(a), z]; }), c, w, { flip: s > 0, mid, glow: 1, line: 0 });
  // Lifts the middle of each fan off the plane, one to the front and one to the back. It relies on
  // the loop above having just added these two parts, side 1 first, and on the first index of a
  // fan being its middle; drawing anything in between would move a foreign point.
  for (const s of [1, -1]) { const part = m.parts.at(s > 0 ? -2 : -1); m.points[part.triangles[0]] = [x, y, z + s * r * thick]; }
}

/** A thin moon that opens towards side `s`, seen from both sides. */
export function crescent(m, [x, y, z], r, w, [c, edge], s = 1, from = -2.2, to = 2.2) {
  for (const d of [1, -1]) m.grid([[1, edge], [.93, c], [0, c]].map(([k, col], row) => Array.from({ length: 9 }, (_, i) => {
    // `thin` is 0 at both ends and .42 halfway, so the inner and outer arcs meet in the horns and
    // lie furthest apart in the belly, where the radii are r and .58 * r. Here `k` only chooses
    // the colour: 0 stands for the inner border, which takes `edge`.
    const t = i / 8, a = from + (to - from) * t, thin = .42 * sin(t * PI), q = r * (row === 2 ? 1 - thin : row === 1 ? 1 - thin * .35 : 1);
    return { at: [x - s * q * cos(a), y + q * sin(a), z + (row === 1 ? d * r * .1 : 0)], colour: k ? col : edge, joint: w };
  })), { flip: d * s > 0, glow: .8, line: .004 });
}
