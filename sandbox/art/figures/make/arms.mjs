// Weapons with a name: its words choose their form, their colours, what they are wrapped in and the beast on their guard. Grip at zero, blade along +y, its flat facing z.
import { add, mix, norm, smooth, sin, cos, PI, abs, tint, dark, qeuler } from './math';
import { Mesh } from './mesh';
import { GOLD, PALE, kit } from './kit';
import { tones } from '../../words';
import { crest, hasCrest } from './crests';
import { crescent, star, wrappings } from './wrapped';

/**
 * The one joint to which the vertices of a weapon are bound, so that it moves as one stiff piece.
 */
const W = 'root';
/** Steel takes the colour of what burns in it. */
const metals = { fire: ['#7a1420', '#ff5a1c', '#ffd860'], sun: ['#a83a1c', '#ff9a2a', '#fff0a8'], thunder: ['#3a2a86', '#9a7af0', '#f6eeff'], shadow: ['#0c0a18', '#2c2450', '#b48aff'], frost: ['#3f86b8', '#a4dcf6', '#ffffff'], moon: ['#5a74b0', '#c2d4f4', '#ffffff'] };

/**
 * The drawing tools share the mesh `m`: each call adds its points to it, and `namedWeapon` hands
 * it out when the form, wrappings and crest are in.
 */
function smithy({ element, tone = 'jade' }) {
  // An element without a row in `metals`, such as star, or no element at all, falls back to steel
  // mixed from the tone's own colours, with a white edge.
  const hue = tones[tone], m = new Mesh([W]), K = kit(m), [root, steel, edge] = metals[element] ?? [tint(hue[2], '#8a98ac', .45), tint(hue[1], '#dfe8f2', .62), '#ffffff'];
  // `o` is spread last, so a caller's sides, line or glow win over the defaults here.
  const rod = (rows, o = {}) => m.tube(rows.map(([y, a, c, c2]) => ({ at: [0, y, 0], r: a, colour: c, next: c2, joint: W })), { sides: 8, up: [0, 0, 1], line: .005, glow: .3, ...o });
  return {
    m, K, hue, root, steel, edge, rod,
    /** Rows [y, left, right, middle]: a ridge, a bright edge on both sides, the colour deep at its root. */
    blade(rows, thick = .016) {
      // Rows must rise from first to last, since `t` is the share of the way between them: in a
      // sword y = .7 gives (.7 - .12) / (1.2 - .12), about .54.
      const [low] = rows[0], high = rows.at(-1)[0];
      for (const s of [1, -1]) m.grid(rows.map(([y, l, r = l, x = 0]) => {
        const t = (y - low) / (high - low), body = tint(root, steel, smooth(-.1, .75, t));
        // Eight columns across one face. Height 0 at both edges lets front and back meet there,
        // and the pairs at .72 and .7 lie so close that edge and body colours part in a sharp
        // line. A row narrower than .01 in all, the tip, is pressed flat.
        return [[-l, 0, edge], [-l * .72, .5, edge], [-l * .7, .5, body], [-.006, 1, dark(body, .72)], [.006, 1, tint(body, edge, .5)], [r * .7, .5, tint(body, edge, .22)], [r * .72, .5, edge], [r, 0, edge]].map(([u, h, c]) => ({ at: [x + u, y, s * thick * h * (l + r > .01 ? 1 : 0)], colour: c, joint: W }));
      }), { glow: .6, flip: s < 0, line: .005 });
    },
    // By default it reaches from y = -.215 to .105, just under a guard at .11. The four middle
    // rows are by turns thinner and thicker, .94 and 1.08 of `thick`, which reads as winding.
    grip(from = -.17, to = .09, thick = .021) {
      rod([[from - .045, .01, GOLD], [from - .03, .03, PALE], [from - .005, .034, hue[2]], [from + .012, .024, GOLD, hue[3]], ...[.2, .4, .6, .8].map((t, i) => [mix(from, to, t), thick * (i % 2 ? 1.08 : .94), tint(hue[3], hue[2], i % 2 ? .55 : .15)]), [to, thick, hue[3], GOLD], [to + .015, thick * 1.3, PALE]]);
    },
    // Hangs down from `y` by `l`; below about .075 the row at `l * .8` would rise above the one at
    // .06 and fold the shape.
    tassel(y, l = .24) { rod([[y, .004, GOLD], [y - .05, .005, GOLD], [y - .06, .018, PALE, hue[1]], [y - l * .8, .028, hue[2]], [y - l, .008, hue[3]]], { sides: 6, line: .003 }); },
    // Points are given for the right half and mirrored by `s`; `d` is a rise above `y`. Both
    // halves start at x = 0, where the stone covers their joint.
    guard(y, points, thick = .02) { for (const s of [1, -1]) m.tube(points.map(([x, d, a], i) => ({ at: [x * s, y + d, 0], r: [a, a * .85], colour: i % 2 ? PALE : GOLD, joint: W })), { sides: 6, up: [0, 0, 1], line: .005, glow: .35 }); K.orb([0, y, 0], thick * 1.5, hue[1], W, { line: .005 }); },
  };
}

/** Each draws its form and answers where its rim is, how large what grows there may be, and where a beast's head has room: [x, y, z, size]. */
const forms = {
  sword(S) {
    const rows = [[.12, .07], [.2, .088], [.34, .072], [.7, .08], [.92, .074], [1.05, .052], [1.2, .001]];
    S.grip(); S.guard(.11, [[0, 0, .036], [.09, .008, .032], [.16, .045, .024], [.185, .11, .004]]); S.blade(rows); S.tassel(-.2);
    return { rim: (t, s) => [s * .07, .17 + t * .85, 0], size: .18, seat: [0, .16, .04, .24] };
  },
  saber(S) {
    // Unequal sides and a shifted middle make the curve: at y = .78 the blade runs from .016 - .06
    // = -.044 to .016 + .178 = .194, and its point ends at x = -.12.
    const rows = [[.12, .065, .065], [.3, .065, .1, .005], [.55, .062, .15, .014], [.78, .06, .178, .016], [.96, .066, .145, -.008], [1.08, .06, .07, -.055], [1.17, .002, .002, -.12]];
    S.grip(-.19, .09, .024); S.guard(.11, [[0, 0, .04], [.1, 0, .036], [.15, .024, .014]]); S.blade(rows, .02); S.K.ring([0, -.27, 0], .042, .01, GOLD, W, { steps: 12 }); S.tassel(-.3, .22);
    // The rim follows the uneven outline: on the right it swells to .17 near t = .6, on the left
    // it stays at -.055 until t = .75 and then leans out to -.095 with the point.
    return { rim: (t, s) => [s > 0 ? .085 + .085 * sin(t * 2.6) : -.055 - .04 * smooth(.75, 1, t), .16 + t * .86, 0], size: .21, seat: [.01, .17, .05, .28] };
  },
  spear(S) {
    S.rod([[-.5, .004, GOLD], [-.42, .034, GOLD, S.hue[3]], [0, .025, S.hue[2]], [.46, .025, S.hue[3], GOLD], [.54, .045, PALE], [.6, .026, GOLD]]);
    S.blade([[.58, .04], [.68, .125], [.78, .108], [.95, .07], [1.1, .046], [1.26, .001]], .026);
    // `k` marks where the new blade's points begin, so only these are pushed aside. The push grows
    // from .06 at y = .54 to .26 at .74 and falls back to .21 at 1, which bends the blade out and
    // then slightly in.
    for (const s of [1, -1]) { const k = S.m.points.length; S.blade([[.54, .018], [.64, .05], [.76, .052], [.9, .03], [1, .001]]); for (let i = k; i < S.m.points.length; i++) { const [x, y, z] = S.m.points[i]; S.m.points[i] = [x + s * (.06 + .2 * smooth(.54, .74, y) - .05 * smooth(.74, 1, y)), y, z]; } }
    S.rod([[.55, .02, S.hue[1]], [.47, .095, S.hue[1]], [.32, .09, S.hue[2]], [.24, .012, S.hue[2]]], { sides: 9 });
    return { rim: (t, s) => [s * (.1 - .05 * t), .66 + t * .46, 0], size: .17, seat: [0, .6, .05, .28] };
  },
  wheel(S) { // a ring of steel, a blade outside and a grip across
    // Polar places round a centre at y = .5: angle 0 points up and grows towards +x.
    const at = (a, q, z) => [q * sin(a), .5 + q * cos(a), z], n = 32;
    // There are n + 1 points so that the last falls on the first and closes the ring. Each fourth
    // outer point is pushed out by .05, which gives eight teeth; n must stay a multiple of 4 or
    // the seam would not meet.
    for (const s of [1, -1]) S.m.grid([[.33, S.steel, 0], [.37, S.steel, 1], [.38, GOLD, 1], [.4, GOLD, 1], [.4, S.root, 1], [.45, S.steel, .8], [.46, S.edge, .7], [.5, S.edge, 0]].map(([q, c, h]) => Array.from({ length: n + 1 }, (_, i) => ({ at: at(i / n * 2 * PI, q > .44 && i % 4 === 0 ? q + .05 : q, s * .016 * h), colour: c, joint: W }))), { flip: s < 0, glow: .6, line: .005 });
    crescent(S.m, [0, .5, 0], .3, W, [S.hue[1], '#ffffff'], 1, -2.5, 2.5);
    S.rod([[.14, .018, GOLD], [.2, .02, GOLD, S.hue[3]], [.28, .022, S.hue[2]], [.36, .02, S.hue[3], GOLD], [.4, .024, PALE]]); star(S.m, [.06, .55, 0], .11, W, [GOLD, '#fffbe0'], 5);
    S.rod([[.02, .004, GOLD], [-.02, .03, PALE, S.hue[1]], [-.14, .03, S.hue[2]], [-.2, .006, S.hue[2]]], { sides: 6 });
    // Runs from angle 2.5, near the bottom, up to .2, just beside the top.
    return { rim: (t, s) => at(s * (2.5 - t * 2.3), .49, 0), size: .13, seat: [0, .16, .02, .2] };
  },
  fan(S) { // of feathers where it is a bird's, else of silk
    const n = 15, A = 1.12, at = (a, q, z) => [q * sin(a), .1 + q * cos(a), z], { hue } = S;
    S.grip(-.12, .08, .022); S.tassel(-.15, .2);
    for (let i = 0; i < n; i++) {
      // Ribs spread evenly from -A to A, the outer ones shorter: .74 in the middle, about .63 at
      // the ends. Neighbours lie .008 before or behind the middle plane, so overlapping blades do
      // not share one.
      const a = (i / (n - 1) * 2 - 1) * A, d = [sin(a), cos(a), 0], side = [cos(a), -sin(a), 0], long = .74 - .1 * abs(a), P = (t, u, z) => add(at(a, .06 + t * long, z), [side[0] * u, side[1] * u, 0]), z = (i % 2 ? .008 : -.008);
      // Two rows at the same height with different colours make a hard border instead of a blend.
      const rows = S.feathered ? [[0, .012, hue[3]], [.3, .04, hue[2]], [.62, .06, hue[1]], [.84, .062, tint(hue[1], PALE, .5)], [.95, .035, GOLD], [1, .003, PALE]] : [[0, .012, hue[3]], [.36, .042, hue[3]], [.37, .042, GOLD], [.4, .044, GOLD], [.4, .044, hue[0]], [.66, .064, tint(hue[0], hue[1], .5)], [.84, .074, hue[1]], [.84, .074, GOLD], [.88, .076, GOLD], [.88, .076, hue[2]], [.95, .08, hue[1]]];
      for (const s of [1, -1]) S.m.grid(rows.map(([t, h, c]) => [-1, 0, 1].map(u => ({ at: P(t - abs(u) * .02, u * h, z + s * (u ? .002 : .008)), colour: dark(c, u ? .86 : 1), joint: W }))), { flip: s < 0, glow: .55, line: .004 });
      // The eye lies at .011, just above the feather's middle at .008, so that it is not hidden in
      // it.
      if (S.feathered) for (const s of [1, -1]) { S.m.fan(Array.from({ length: 8 }, (_, j) => { const b = j / 4 * PI; return P(.8 + .07 * cos(b), .034 * sin(b), z + s * .011); }), hue[3], W, { flip: s > 0, mid: '#54e0ff', glow: 1 }); }
      else S.m.tube([.04, .5, .94].map(t => ({ at: P(t, 0, z), r: .007, colour: d[1] > 0 ? GOLD : PALE, joint: W })), { sides: 4, up: [0, 0, 1], line: 0 });
    }
    S.K.orb([0, .1, .02], .045, hue[1], W, { line: .005 });
    return { rim: (t, s) => at(s * A * (1 - t * .9), .78 - .08 * (1 - t), 0), size: .1, seat: [0, .14, .05, .24] };
  },
  staff(S) {
    S.rod([[-.5, .014, GOLD], [-.45, .042, PALE, S.hue[3]], [0, .029, S.hue[2]], [.4, .032, S.hue[3], GOLD], [.48, .058, PALE], [.55, .036, GOLD]]);
    for (const s of [1, -1]) S.K.curve([[0, .53, 0, .034], [.17 * s, .6, 0, .034], [.26 * s, .8, 0, .032], [.2 * s, 1.02, 0, .026], [.05 * s, 1.18, 0, .004]], W, GOLD, { sides: 6 });
    S.K.orb([0, .82, 0], .135, S.hue[1], W, { sides: 12, rows: 8, line: .007 }); S.K.ring([0, .82, 0], .175, .013, PALE, W, { a: norm([1, .35, 0]), b: [0, 0, 1] });
    // Widest at t = .35, where x is .25, following the two gold arms round the orb.
    return { rim: (t, s) => [s * (.25 - .2 * abs(t - .35)), .58 + t * .52, 0], size: .2, seat: [0, .82, .06, .42] };
  },
  brush(S) {
    S.rod([[-.45, .012, GOLD], [-.4, .056, S.hue[1]], [-.35, .034, GOLD, S.hue[3]], [0, .044, S.hue[2]], [.38, .046, S.hue[3], GOLD], [.45, .074, PALE], [.52, .074, GOLD, '#f8eed6']]);
    S.rod([[.51, .07, '#f8eed6'], [.64, .125, '#fff8e6'], [.78, .108, tint('#f4ead2', S.hue[2], .4)], [.93, .056, tint(S.hue[2], '#14161f', .5)], [1.1, .002, '#14161f']], { sides: 10, glow: .5, paint: (c, x) => dark(c, .82 + .2 * abs(cos(9 * x))) });
    // Unlike the other rims, this one runs along the handle, from y = -.22 to .5, and leaves the
    // hair free.
    return { rim: (t, s) => [s * .045, -.22 + t * .72, 0], size: .18, seat: [0, .47, .06, .24] };
  },
};

/** What suits a beast or an element whose weapon has no word for its form. */
const own = { tiger: 'saber', turtle: 'staff', roc: 'spear', dragon: 'spear', thunder: 'staff', star: 'sword' };
/** Forms that unnamed weapons have, by ours. */
const like = { leaf: 'sword', river: 'sword', broad: 'saber', flame: 'sword', star: 'sword', twin: 'sword', moon: 'wheel', lantern: 'staff' };
const winged = ['phoenix', 'roc', 'crane', 'bird'];

/** `said`: what the name tells (`words.ts`); `type`: the form of a weapon whose name tells none. */
export function namedWeapon(said, type) {
  const S = smithy(said), { element, beast } = said, isBird = winged.includes(beast);
  // Has to be set before the form is drawn, because `fan` reads it to choose feathers or silk.
  S.feathered = isBird;
  // The name's own word goes first, then the beast, then the element, then the given type: a
  // thunder dragon without a word gets a spear, not a staff. `like` translates a type, and one it
  // lacks is taken as a form itself.
  const { rim, size, seat: [x, y, z, wide] } = forms[said.weapon ?? own[beast] ?? own[element] ?? like[type] ?? type ?? 'sword'](S);
  if (element) wrappings[element]({ mesh: S.m, tools: S.K, rim, size, joint: W, hue: S.hue });
  // Five feathers on each side of the seat, each steeper and shorter than the last, from .3 down
  // to .2.
  if (isBird && said.weapon !== 'fan') for (const s of [1, -1]) for (let i = 0; i < 5; i++) S.K.leaf([x + s * .04, y - .02, 0], norm([s, .15 + i * .3, 0]), .3 - i * .025, .035, W, i % 2 ? S.hue[2] : S.hue[1], PALE, { glow: .5, bend: .25 });
  if (hasCrest(beast)) crest(S.m, beast, S.hue, [x, y, z], wide, W, qeuler(0, 0, 0));
  // The stripes lie at .021, just off the ridge of a saber, which is .02 thick on each side.
  if (beast === 'tiger') for (let i = 0; i < 5; i++) for (const s of [1, -1]) S.m.fan([[-.05, .36 + i * .13], [.02, .385 + i * .13], [.07, .4 + i * .13], [.02, .36 + i * .13]].map(([a, b]) => [a, b, s * .021]), '#1c2230', W, { flip: s > 0, glow: 1 });
  return S.m;
}
