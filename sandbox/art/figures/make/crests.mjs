// Heads of beasts as smiths and tailors make them: on guards, breastplates and shoulders. One is about 1 wide and looks along +z.
import { add, norm, clamp, sin, cos, PI, sqrt, tint, dark } from './math';
import { Mesh } from './mesh';
import { GOLD, kit, PALE, way } from './kit';

const W = 'root';
/**
 * Each head gets a new mesh with a single joint. `K` draws into that same `m`, so both can be used
 * in turn on one head.
 */
const start = () => { const m = new Mesh([W]); return { m, K: kit(m) }; };

/** fur, belly, marks and eyes. */
function cat([light, mid, , deep], eye) {
  // `S` lifts a point onto the front of the face by the ellipsoid's equation, then out by `o`:
  // S(0, 0) gives z 0.34 + 0.02 = 0.36. Its 0.5, 0.46 and 0.34 must match the ball below, or marks
  // sink in or float. The floor of 0.05 keeps the root from becoming NaN for points beyond the
  // oval.
  const { m, K } = start(), fur = tint(mid, light, .55), lit = tint(light, '#ffffff', .5), S = (x, y, o = .02) => [x, y, .34 * sqrt(Math.max(.05, 1 - (x / .5) ** 2 - (y / .46) ** 2)) + o];
  m.ball([0, 0, 0], [.5, .46, .34], u => tint(dark(fur, .7), lit, clamp(.55 + .5 * u)), W, { sides: 9, rows: 5, line: .03, glow: .4 });
  for (const s of [1, -1]) {
    m.ball([.36 * s, .4, -.04], [.15, .17, .07], fur, W, { sides: 6, rows: 3, line: .03, glow: .4 }); K.disc([.36 * s, .4, .03], [0, .1, 1], .08, .1, '#d88a90', W, .01);
    m.ball([.12 * s, -.17, .3], [.15, .12, .12], lit, W, { sides: 6, rows: 3, line: 0, glow: .6 });
    K.eye(S(.2 * s, .05), [.4 * s, 0, 1], .052, eye, W); m.fan([S(.06 * s, .06, .045), S(.1 * s, .1, .05), S(.34 * s, .2, .045), S(.36 * s, .13, .04)], deep, W, { flip: s < 0, glow: .7 });
    K.spike([.1 * s, -.26, .36], [0, -1, .1], .16, .035, W, '#fffbe8', '#ffffff', { line: 0 });
    for (const [y, l] of [[-.02, .3], [-.2, .36], [-.34, .3]]) K.leaf([.4 * s, y, -.02], norm([s, -.25 + y, .1]), l, .09, W, fur, '#ffffff', { line: .02, glow: .5, bend: .1 });
    // Mirroring by `s` turns the order of the points round, so the flip changes with the side to
    // keep these marks facing outwards.
    for (const [x, y, a, b] of [[.4, .12, .12, .03], [.42, -.02, .1, .03], [.33, .25, .1, .028]]) m.fan([S((x - a) * s, y), S(x * s, y + b), S((x + .06) * s, y + b * .5), S(x * s, y - b)], deep, W, { flip: s > 0, glow: .8 });
  }
  // The sign of a king on the forehead
  for (const [y, a] of [[.17, .07], [.26, .1], [.35, .07]]) m.fan([S(-a, y + .025), S(a, y + .025), S(a, y - .025), S(-a, y - .025)], deep, W, { flip: true, glow: .8 });
  // The upright stroke runs from y 0.38 to 0.14, just past the outer bars, whose edges lie at
  // 0.375 and 0.145.
  m.fan([S(-.02, .38), S(.02, .38), S(.02, .14), S(-.02, .14)], deep, W, { flip: true, glow: .8 });
  K.disc([0, -.08, .42], [0, .3, 1], .07, .05, '#3a2430', W); K.disc([0, -.3, .34], [0, -.2, 1], .1, .07, '#8c1f2a', W);
  return m;
}

function bird([light, mid, low, deep], eye, comb) {
  const { m, K } = start();
  m.ball([0, 0, 0], [.36, .4, .38], u => tint(low, light, clamp(.5 + .55 * u)), W, { sides: 9, rows: 6, line: .03, glow: .45 });
  // The last two points drop from y -0.08 to -0.26 while z hardly grows, which hooks the beak. Its
  // first half is mixed halfway to `PALE`, the rest is plain.
  m.tube(way([[0, .02, .3, .15], [0, .02, .5, .13], [0, -.08, .68, .08], [0, -.26, .7, .005]], 2).map(q => ({ ...q, colour: tint('#c9782a', PALE, q.share < .5 ? .5 : 0), joint: W })), { sides: 6, line: .025, glow: .4 });
  for (const s of [1, -1]) {
    K.eye([.24 * s, .1, .27], [s, .15, .75], .08, eye, W);
    for (const [y, l] of [[.1, .5], [-.12, .42], [-.3, .34]]) K.leaf([.3 * s, y, -.06], norm([s, .12 + y, -.4]), l, .11, W, mid, light, { line: .02, glow: .5, bend: .2 });
  }
  // `x * 1.6` leans the outer feathers away from the middle, so the five spread like a fan: x 0.25
  // leans by 0.4 for each 1 upwards. The middle one takes `comb`, or `mid` when none is given.
  for (const [x, l, c] of [[0, .75, comb ?? mid], [.13, .6, low], [-.13, .6, low], [.25, .42, deep], [-.25, .42, deep]]) K.leaf([x, .3, 0], norm([x * 1.6, 1, -.35]), l, .1, W, c, PALE, { line: .02, glow: .6, bend: .1 });
  return m;
}

function dragon([light, mid, low, deep], eye) {
  const { m, K } = start();
  m.tube([[-.3, .02, .3, .3], [0, .04, .42, .34], [.3, -.02, .3, .22], [.6, -.04, .25, .17], [.78, .02, .24, .17], [.86, -.02, .1, .08]].map(([z, y, a, b]) => ({ at: [0, y, z], r: [a, b], colour: z > .5 ? tint(mid, light, .4) : mid, joint: W })), { sides: 8, side: [1, 0, 0], line: .03, glow: .35 });
  // The jaw hangs clear of the skull, so the mouth stands open: at z 0.5 its top is at y -0.3,
  // while the skull's underside is near -0.22.
  m.tube([[.1, -.28, .28, .07], [.5, -.36, .2, .06], [.74, -.34, .1, .04]].map(([z, y, a, b]) => ({ at: [0, y, z], r: [a, b], colour: '#a8323e', joint: W })), { sides: 5, side: [1, 0, 0], line: .02, glow: .3 });
  for (const s of [1, -1]) {
    K.eye([.27 * s, .2, .22], [s * .8, .4, .8], .09, eye, W); m.ball([.12 * s, .08, .78], [.08, .07, .08], light, W, { sides: 5, rows: 3, line: 0 });
    K.horn([[.2 * s, .28, .02, .1], [.34 * s, .55, -.12, .08], [.36 * s, .85, -.16, .05], [.28 * s, 1.05, -.1, .002]], W, GOLD, { sides: 5, line: .025 }); K.spike([.16 * s, -.16, .7], [0, -1, .2], .14, .035, W, '#fffbe8', '#ffffff', { line: 0 });
    for (const [y, l] of [[.16, .6], [-.08, .55], [-.28, .42]]) K.leaf([.36 * s, y, -.1], norm([s, .3 + y, -.45]), l, .12, W, deep, light, { line: .02, glow: .55, bend: .25 });
    K.curve([[.2 * s, -.02, .8, .03], [.5 * s, .02, .95, .025], [.72 * s, .2, .85, .016], [.8 * s, .42, .9, .002]], W, PALE, { sides: 4, line: 0 });
  }
  for (const [x, l] of [[0, .4], [.12, .3], [-.12, .3]]) K.leaf([x, .34, -.05], norm([x, .8, -.4]), l, .08, W, low, light, { line: .02, glow: .5 });
  return m;
}

/** A shell of plates, and the snake that lives with the tortoise. */
function shell([light, mid, low, deep], eye) {
  // Angle 0 points up and grows towards +x. The factor 1.05 makes the plates a little taller than
  // wide.
  const { m, K } = start(), P = (a, q, z) => [q * sin(a), q * cos(a) * 1.05, z], six = (cx, cy, q, z, o = 0) => Array.from({ length: 6 }, (_, i) => add([cx, cy, z], P(i / 3 * PI + o, q, 0)));
  m.ball([0, 0, -.06], [.52, .56, .22], u => tint(deep, low, clamp(.5 + u)), W, { sides: 12, rows: 5, line: .03, glow: .3 });
  // The last row puts six points on the centre at z + 0.05, which closes the plate to a low peak.
  // `wrap` joins the sixth corner back to the first.
  const plate = (x, y, q, z) => { const rim = six(x, y, q, z - .035), top = six(x, y, q * .6, z + .03); m.grid([rim.map(p => ({ at: p, colour: GOLD, joint: W })), rim.map(p => ({ at: p, colour: low, joint: W })), top.map(p => ({ at: p, colour: light, joint: W })), top.map(() => ({ at: [x, y, z + .05], colour: mid, joint: W }))], { wrap: true, flip: true, line: 0, glow: .5 }); };
  // The half step puts the outer plates at 30, 90, 150 degrees and so on, against the flat sides
  // of the middle plate, whose corners lie at 0, 60, 120. They sit lower, at 0.11 against 0.2, to
  // follow the dome.
  plate(0, 0, .2, .2); for (let i = 0; i < 6; i++) { const a = (i + .5) / 3 * PI; plate(.35 * sin(a), .37 * cos(a), .165, .11); }
  // Nine points from angle -0.6 to 4.36, short of a full circle, so head and tail do not meet. The
  // body is 0.05 thick at both ends and 0.07 in the middle.
  const coil = Array.from({ length: 9 }, (_, i) => { const a = -.6 + i * .62; return [.62 * sin(a), .66 * cos(a), .02 + .06 * sin(i * 1.4), .05 + .02 * sin(i / 8 * PI)]; });
  m.tube(way(coil, 2).map((q, i) => ({ ...q, colour: i % 2 ? light : mid, joint: W })), { sides: 5, line: .02, glow: .45 });
  // The snake's head sits on the last point of the coil, so changing the number of points or the
  // step moves it too.
  const [x, y, z] = coil.at(-1); m.ball([x, y, z + .06], [.1, .1, .12], mid, W, { sides: 6, rows: 4, line: .02, glow: .4 }); for (const s of [1, -1]) K.disc([x + .05 * s, y + .03, z + .17], [s * .4, .3, 1], .025, .03, eye, W, .01);
  return m;
}

/** Makers by beast; `tones` is the colour of the coat from light to deep. */
const makers = {
  tiger: tones => cat(tones, '#54ddff'), leopard: tones => cat(tones, '#a8e05a'), whiteLion: tones => cat(tones, '#ffd34a'),
  // The third value colours the middle crown feather; the roc gives none and gets its own middle
  // tone.
  roc: tones => bird(tones, '#ffd34a'), phoenix: tones => bird(tones, '#ffe060', '#ffb030'), bird: tones => bird(tones, '#ffe060', '#ff3d2a'), crane: tones => bird(tones, '#222222', '#d8342a'),
  dragon: tones => dragon(tones, '#ffb02a'), kylin: tones => dragon(tones, '#ffe08a'), turtle: tones => shell(tones, '#ff5a2a'),
};
/**
 * Ask this before `crest`, which calls the maker straight away and throws for a beast without one.
 * An undefined beast gives false.
 */
export const hasCrest = beast => beast in makers;

/** Puts a beast's head on a mesh: `size` wide, turned by `turn`. On people it has no ink line, which would double it. */
export function crest(m, beast, tones, at, size, w = 'root', turn) {
  const made = makers[beast](tones);
  // The makers draw at width 1, so lines are scaled with the head: 0.03 at size 0.4 becomes 0.012.
  // `made` is new on each call, so changing its parts leaves other heads alone.
  for (const part of made.parts) part.line = w === 'root' ? part.line * size : 0;
  kit(m).take(made, at, size, w, turn);
}
