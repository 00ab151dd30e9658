// Wings with a name: the beast, the element and the material that its words tell. Their back is at zero, they spread along x; `Span` knows where the joints are.
import { add, norm, vmix, smooth, sin, cos, PI, abs, tint, dark } from './math';
import { GOLD, PALE, kit } from './kit';
import { tones } from '../../words';
import { crest, hasCrest } from './crests';
import { crescent, star, tongue } from './wrapped';

/**
 * `arm` multiplies by this size and `weights` divides by it, so the joints keep their share of the
 * span when it changes.
 */
const BIG = .92;
/**
 * Blends a point between the three joints of its wing by its distance from the back; the sign of x
 * picks the chain. The second blend starts at .56, after the first has ended at .44, so the three
 * weights add up to 1. With x = .46, t is .5, u is 1 and v is 0: the middle joint carries the
 * point alone.
 */
const weights = (x) => { const q = x > 0 ? 'l' : 'r', t = abs(x) / BIG, u = smooth(.24, .44, t), v = smooth(.56, .76, t); return { [`${q}_wing1`]: 1 - u, [`${q}_wing2`]: u * (1 - v), [`${q}_wing3`]: v }; };
/** The leading edge of side s. */
const arm = (s, t) => [s * (.04 + .86 * t) * BIG, (.46 * sin(t * PI * .66) - .02 * t) * BIG, -.03 - .09 * t];

/** A flat leaf seen from both sides; angle 0 points out, PI/2 down. rows: [share of the length, half width, colour]. */
function vane(m, s, from, angle, long, rows, z = 0) {
  // `d` runs along the leaf and `n` across it. The weights come from the root alone, so the whole
  // leaf stays stiff and follows the place it grows from, even where it reaches past the next
  // joint.
  const d = [s * cos(angle), -sin(angle), -.05], n = [sin(angle) * s, cos(angle), 0], w = weights(from[0]);
  // Two grids back to back, the rear one darker. The middle column stands out by .008 and the
  // borders by .001, which makes a ridge and keeps the faces apart. Mirroring by `s` reverses the
  // winding, so `flip` needs both signs.
  for (const side of [1, -1]) m.grid(rows.map(([t, h, c]) => [-1, 0, 1].map(u => ({ at: [0, 1, 2].map(i => from[i] + d[i] * long * t + n[i] * u * h + (i === 2 ? z + side * (u ? .001 : .008) : 0)), colour: dark(c, (u ? .84 : 1) * (side > 0 ? 1 : .7)), joint: w }))), { line: 0, glow: .5, flip: side * s > 0 });
}
/** What holds feathers and panels. */
const bone = (m, s, [c0, c1], thick = .036) => m.tube([0, .2, .45, .7, .92].map((t, i) => ({ at: add(arm(s, t), [0, .004, .014]), r: thick - .006 * i, colour: i % 2 ? c1 : c0, joint: weights(arm(s, t)[0]) })), { sides: 6, line: .005, glow: .35 });

const shapes = {
  /** Long feathers below short ones; `tip` is put at the end of each third. */
  feathers(m, K, s, [light, mid, low, deep], { long = 1, tip, ends = deep } = {}) {
    const N = 12;
    // The angle goes from 1.68 at the back, just past straight down, to -.27 at the tip, a little
    // upwards. Odd feathers are .08 longer, and they are the ones that get a `tip`, at .86 of
    // their length. For i = 11 the length is .52 + .4 + .08 = 1, before `long`.
    for (let i = N - 1; i >= 0; i--) { const t = i / (N - 1), g = 1.68 - t * 1.95, l = (.52 + .4 * t + (i % 2 ? .08 : 0)) * long, from = arm(s, .1 + t * .88); vane(m, s, from, g, l, [[0, .02, low], [.3, .062, mid], [.7, .07, tint(mid, low, .5)], [.92, .046, ends], [1, .003, ends]], -.02 - .002 * i); if (tip && i % 2) tip(add(from, [s * cos(g) * l * .86, -sin(g) * l * .86, 0]), g, t); }
    for (let i = 8; i >= 0; i--) { const t = i / 8; vane(m, s, arm(s, .08 + t * .8), 1.55 - t * 1.7, .3 + .13 * t, [[0, .02, mid], [.4, .06, light], [.85, .042, mid], [1, .003, mid]], .001 * (8 - i)); }
    bone(m, s, [GOLD, PALE]);
  },
  butterfly(m, K, s, [light, mid, low, deep]) {
    const lobe = (cx, cy, rx, ry, turn, z) => { // veins fan out from the back
      const n = 18, at = (a, q) => { const x = rx * q * sin(a), y = ry * q * cos(a) * (1 + .06 * cos(5 * a)); return [s * (cx + x * cos(turn) - y * sin(turn)), cy + x * sin(turn) + y * cos(turn), z]; }, from = [.03 * s, .02, z];
      // A fan of rows from the hinge (q = 0) to the rim (q = 1). The rows at .82 and .83 lie so
      // close that the colour changes sharply there. Every third column is darkened into a vein;
      // columns 0 and 18 are the same point and both dark, so the seam doesn't show.
      for (const side of [1, -1]) m.grid([[0, light], [.35, light], [.62, mid], [.82, low], [.83, deep], [1, '#0c1020']].map(([q, c]) => Array.from({ length: n + 1 }, (_, i) => { const p = vmix(from, at(i / n * 2 * PI, 1), q); return { at: [p[0], p[1], p[2] + side * .003 - .04 * q * q], colour: dark(c, (i % 3 ? 1 : .6) * (side > 0 ? 1 : .8)), joint: weights(p[0]) }; })), { flip: side * s < 0, glow: .65, line: side > 0 ? .004 : 0 });
      // White dots sit halfway between two columns. The sheet bows back by .04 * q * q, which at q
      // = .91 is the .033 taken off here; change one and the other must follow.
      for (let i = 0; i < n; i += 2) { const p = vmix(from, at((i + .5) / n * 2 * PI, 1), .91); if (abs(p[0]) > .25) for (const d of [1, -1]) K.disc([p[0], p[1], p[2] - .033], [0, 0, d], .018, .018, '#ffffff', weights(p[0]), .008); }
    };
    lobe(.5, .36, .3, .46, -.85, -.02); lobe(.36, -.34, .22, .34, -2.3, -.05);
    for (const [x, y, r] of [[.6, .38, .085], [.4, -.36, .065]]) for (const d of [1, -1]) { const p = [s * x, y, -.045]; K.disc(p, [0, 0, d], r, r, deep, weights(p[0]), .012); K.disc(p, [0, 0, d], r * .66, r * .66, '#ffe060', weights(p[0]), .016); K.disc(p, [0, 0, d], r * .34, r * .34, '#ffffff', weights(p[0]), .02); }
    K.leaf([.05 * s, -.5, -.04], norm([s * .35, -1, 0]), .3, .04, weights(.05 * s), low, light, { bend: 0 });
  },
  crystal(m, K, s, [light, mid]) {
    for (let i = 0; i < 11; i++) { const t = i / 10, g = 1.6 - t * 2.05, l = .5 + .4 * t + (i % 2 ? .16 : 0), p = arm(s, .06 + t * .86); K.spike(p, norm([s * cos(g), -sin(g), i % 2 ? .1 : -.08]), l, .075 - .016 * (i % 2), weights(p[0]), mid, '#ffffff', { glow: .75 }); }
    for (let i = 0; i < 7; i++) { const t = i / 6, p = arm(s, .05 + t * .8); K.spike(add(p, [0, 0, .02]), norm([s * .4, .8, .2]), .12 + .06 * (i % 2), .03, weights(p[0]), light, '#ffffff', { glow: .8 }); }
    bone(m, s, [mid, '#ffffff'], .03);
  },
  /** Paper over ribs of bamboo, with tails in the wind. */
  kite(m, K, s, [light, mid, low]) {
    const rim = [[.04, -.3], [.3, -.42], [.42, -.22], [.66, -.3], [.78, -.06], [.98, -.02], [.92, .34], [.62, .4], [.3, .26], [.04, .06]].map(([x, y]) => [s * x * BIG, y, -.05 - .06 * x]);
    const hand = [s * .42, .08, -.03];
    // The first rim point is repeated at the end to close the sheet. Pairs such as .55 and .56 put
    // two colours almost in one place, which gives the stripes hard borders.
    for (const d of [1, -1]) m.grid([[0, '#fff8e6'], [.55, '#f6ead0'], [.56, mid], [.72, mid], [.73, '#fff8e6'], [.94, '#f2e0ba'], [.95, low], [1, low]].map(([q, c]) => [...rim, rim[0]].map((p, i) => { const a = vmix(hand, p, q); return { at: [a[0], a[1], a[2] + d * .003], colour: dark(c, (i % 2 ? 1 : .9) * (d > 0 ? 1 : .75)), joint: weights(a[0]) }; })), { flip: d * s > 0, glow: .6, line: d > 0 ? .004 : 0 });
    for (const p of rim) m.tube([hand, vmix(hand, p, .5), p].map(q => ({ at: add(q, [0, 0, .01]), r: .008, colour: '#a8763c', joint: weights(q[0]) })), { sides: 4, line: .003 });
    // The numbers 1, 3 and 5 are places in `rim`, so reordering the outline moves the tails. A
    // whole tail hangs on the weights of its rim point.
    for (const [i, c] of [[1, mid], [3, low], [5, mid]]) K.band([[...rim[i], .03], ...[.15, .32, .5].map((y, j) => [rim[i][0] + s * (j % 2 ? .07 : -.03), rim[i][1] - y, -.1, .032 - j * .006])], weights(rim[i][0]), c, light);
    for (const d of [1, -1]) K.disc(add(hand, [s * .1, .02, 0]), [0, 0, d], .1, .1, '#c8402f', weights(hand[0]), .014);
  },
  /** Letters in flight, each with its seal. */
  letters(m, K, s, [, , low]) {
    for (let row = 2; row >= 0; row--) for (let i = 6; i >= 0; i--) {
      const t = .08 + i * .135, p = add(arm(s, t), [s * row * .03, -.05 - row * .19 * (.7 + .4 * t), -.02 * row + .004 * i]), g = 1.35 - t * .95 + (i % 2 ? .12 : -.1);
      vane(m, s, p, g, .26, [[0, .066, '#fffdf4'], [.5, .068, '#f4e6c4'], [.96, .066, '#fff8e2'], [1, .06, low]]);
      // The seal lies .16 along a letter of .26 and is lifted by .012 to clear the ridge of the
      // leaf. It faces the front only.
      const c = add(p, [s * cos(g) * .16, -sin(g) * .16, .012]); K.disc(c, [0, 0, 1], .02, .02, '#c8402f', weights(c[0]), .004);
    }
    bone(m, s, ['#a8763c', PALE], .026);
  },
  /** Plates of a shell, each over the next, with a snake along the edge. */
  plates(m, K, s, [light, mid, low, deep]) {
    for (let row = 2; row >= 0; row--) for (let i = 5; i >= 0; i--) {
      const t = .08 + i * .165, p = add(arm(s, t), [s * .04 * row, -.12 - row * .2 * (.75 + .3 * t), .03 - .035 * row]), q = .115 + .012 * row, w = weights(p[0]), six = (k, z) => Array.from({ length: 6 }, (_, j) => add(p, [s * q * k * sin(j / 3 * PI), q * 1.15 * k * cos(j / 3 * PI), z]));
      // Rings from the rim of a plate to its middle, where size 0 closes it to a point. The two
      // rings at .9 coincide, so gold meets the deep colour without a blend.
      for (const d of [1, -1]) m.grid([[1, 0, GOLD], [.9, .012, GOLD], [.9, .012, deep], [.55, .03, low], [.5, .032, light], [0, .04, mid]].map(([k, z, c]) => six(k, d * z).map(v => ({ at: v, colour: dark(c, d > 0 ? 1 : .7), joint: w }))), { wrap: true, flip: d * s > 0, glow: .45, line: 0 });
    }
    m.tube(Array.from({ length: 15 }, (_, i) => { const t = i / 14, p = add(arm(s, t), [0, .03 * sin(i * 1.5), .04]); return { at: p, r: .036 * (1.15 - t * .7), colour: i % 2 ? light : low, joint: weights(p[0]) }; }), { sides: 6, line: .005, glow: .4 });
  },
};

/** Words for what wings are made of, before their beast. */
const makes = [[/Điệp/, 'butterfly'], [/Diều/, 'kite'], [/Thư(?!\p{L})/u, 'letters'], [/Băng|Tinh/, 'crystal'], [/Huyền Vũ|Quy/, 'plates']];

/** Wings that are neither of a bat, of swords nor of leaves: those have a form of their own (`things.mjs`). */
export function namedWings(m, said) {
  // The first entry of `makes` that matches wins: a name with both Điệp and Băng gives a
  // butterfly. A name that matches none gets feathers.
  const { name, element, beast, tone = 'jade' } = said, hue = tones[tone], K = kit(m), make = makes.find(([word]) => word.test(name))?.[1] ?? 'feathers', night = element === 'moon' || element === 'shadow';
  const burns = element === 'fire' || element === 'sun' || beast === 'phoenix';
  const own = burns && make === 'feathers' ? { long: 1.12, ends: element === 'sun' ? '#fff0a0' : '#ff9a2a' } : {};
  for (const s of [1, -1]) {
    // Fire goes before night, so a phoenix of the moon has flames at its tips, not stars. With
    // neither, the value is false and `feathers` skips its tips. Only `feathers` reads these
    // options; the other shapes ignore them.
    const tips = burns && ((p, g, t) => tongue(m, p, norm([s * cos(g), -sin(g) + .2, 0]), .2 + .1 * t, .035, weights(p[0]), beast === 'phoenix' && tone !== 'red' ? [hue[2], hue[1], '#fff0a0'] : ['#e0301a', '#ff9a1c', '#fff3a0'], { rise: .3 }))
      || night && ((p, g, t) => star(m, add(p, [0, 0, .02]), .04 + .02 * t, weights(p[0]), ['#ffe9a0', '#ffffff'], 4));
    shapes[make](m, K, s, night ? ['#8a96d8', '#39427e', '#1c2250', '#0c0e24'] : hue, { ...own, tip: tips });
    if (night) crescent(m, [s * .3, .3, .02], .13, weights(s * .3), ['#f4e6b0', '#ffffff'], s);
    if (element === 'cloud' && make === 'feathers') for (const t of [.2, .5, .8]) { const p = add(arm(s, t), [0, .05, .02]); for (const [x, y, r] of [[0, 0, .07], [.07, -.02, .05], [-.07, -.02, .05]]) m.ball(add(p, [x, y, 0]), [r, r * .75, r * .6], u => tint('#a8dcd8', '#ffffff', .5 + .5 * u), weights(p[0]), { sides: 7, rows: 4, line: .004, glow: .6 }); }
  }
  // Covers the middle, between the two wings. It hangs on `root`, so it stays still while the
  // wings beat, and it keeps the colours of the tone even at night.
  if (hasCrest(beast)) crest(m, beast, hue, [0, .05, .02], .2);
  else { m.ball([0, 0, -.02], [.06, .075, .035], GOLD, 'root', { sides: 8, rows: 5 }); K.orb([0, 0, .012], .04, hue[1], 'root', { line: 0 }); }
  return m;
}
