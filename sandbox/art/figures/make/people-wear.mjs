// What people wear over their clothes, and tails.
import { mix, vmix, smooth, sin, cos, PI, abs, min, tint, dark, qeuler } from './math';
import { ARM, shoulder } from './people-skeleton';
import { kit, way } from './kit';
import { crest } from './crests.mjs';
import { crescent, tongue } from './wrapped.mjs';
import { GOLD, PALE, INK, table, bodyW, skirtW } from './people-measures.mjs';

/** Of fur, round the neck. */
export function ruff(who) {
  const { m, k } = who;
  for (let i = 0; i < 11; i++) {
    // Tufts alternate between the fur colour and a darker one. They spread a quarter wider
    // sideways than in depth, and a bare figure without `fur` gets the colour of its hair.
    const a = i / 11 * 2 * PI, d = [sin(a), 0, cos(a)], fur = k.fur ?? (k.bare ? k.hairColour : '#b89068'), col = i % 2 ? fur : dark(fur, .72), at = (q, y) => [d[0] * q * 1.25, y, d[2] * q - .012];
    m.tube([{ at: at(.05, 1.43), r: [.03, .018], colour: col, joint: 'chest' }, { at: at(.115, 1.4), r: [.042, .02], colour: col, joint: 'chest' }, { at: at(.165, 1.32 - .03 * (i % 2)), r: .003, colour: tint(col, '#ffffff', .25), joint: 'chest' }], { sides: 5, up: [0, 1, 0], line: .004 });
  }
}

/** A collar of four cloud lobes over the shoulders: the part a camera above sees best. */
export function cape(who) {
  const { m, c, f, g } = who;
  // `side` and `front` are outlines from neck to rim as distance and height. `at` walks their four
  // pieces: t = .5 gives exactly the third point, and the cap at 3 lets t = 1 end on the fifth
  // instead of running past the list.
  const side = [[.05, 1.432], [.11, 1.424], [.17, 1.413], [.215, 1.388], [.245, 1.34]], front = [[.054, 1.43], [.094, 1.396], [.122, 1.34], [.137, 1.285], [.142, 1.235]], n = 32, at = (list, t) => { const i = min(3, Math.floor(t * 4)), u = t * 4 - i; return vmix(list[i], list[i + 1], u); }, thin = f ? .9 : 1;
  m.grid([[0, c.panel], [.35, c.panel], [.62, tint(c.panel, c.accent, .35)], [.62, GOLD], [.68, GOLD], [.68, c.accent], [.9, tint(c.accent, c.panel, .5)], [.9, PALE], [1, GOLD]].map(([t, col]) => Array.from({ length: n }, (_, i) => {
    // The reach is full in front, behind and at both sides, and shrinks to .64 on the diagonals,
    // which cuts the four lobes. `s2` goes from 0 in front and behind to 1 at the sides and blends
    // the two outlines' heights.
    const a = i / n * 2 * PI, lobe = .64 + .36 * abs(cos(2 * a)) ** .7, q = t * lobe, [x, ys] = at(side, q), [z, yf] = at(front, q), s2 = sin(a) ** 2;
    // The weights add up to 1. At the sides, up to half goes to the arm towards the rim, so the
    // lobe gives way when the arm lifts, while the neck edge stays on the chest.
    return { at: [x * sin(a) * thin * g ** .8, mix(yf, ys, s2) + .004, z * cos(a) * g ** .8 - .012 * (1 - t) + .004], colour: col, joint: { chest: 1 - .5 * s2 * smooth(.4, .9, q), [sin(a) > 0 ? 'l_arm' : 'r_arm']: .5 * s2 * smooth(.4, .9, q) } };
  })), { wrap: true, flip: true, line: 0 });
}

export function armour(who) {
  const { m, k, c, f, g, SKIRT, torso, onChest } = who;
  const st = k.steel, lite = tint(st, '#ffffff', .25);
  // A closed ring round the trunk at height `y`, standing `o` outside the body; `col` may be one
  // colour or a function of the point's index.
  const ring = (y, o, col) => Array.from({ length: 14 }, (_, i) => { const a = i / 7 * PI, [rx, rz, cz] = torso(y); return { at: [(rx + o) * sin(a), y, cz + (rz + o) * cos(a)], colour: typeof col === 'function' ? col(i) : col, joint: bodyW(y) }; });
  // Where a height is repeated, the offset changes with the colour: at 1.375 gold stands .018 out
  // and steel .016, so the trim forms a small step. The first ring has offset 0 and closes the
  // plate against the body.
  m.grid([ring(1.4, .0, GOLD), ring(1.392, .016, PALE), ring(1.375, .018, GOLD), ring(1.375, .016, lite), ring(1.28, .02, st), ring(1.2, .018, dark(st, .85)), ring(1.2, .02, GOLD), ring(1.18, .02, GOLD), ring(1.18, .016, c.main), ring(1.09, .014, dark(c.main, .8))], { wrap: true, flip: true });
  // the drum star on the breast
  const star = (r1, r2, n, off, col, mid) => m.fan(Array.from({ length: n * 2 }, (_, i) => { const a = i / n * PI, r = i % 2 ? r2 : r1; return onChest(r * sin(a), 1.285 + r * cos(a), off); }), col, 'chest', { flip: true, glow: .6, mid });
  // Each shape lies further out than the one before, .026, .028, .031, so they do not cut into
  // each other. Equal radii give a disc; only the last, .046 against .016, has eight rays.
  star(.062, .062, 8, .026, '#7d5d2b'); star(.054, .054, 8, .028, GOLD, PALE); star(.046, .016, 8, .031, '#6a4a20', '#8a6a34');
  for (const s of [1, -1]) { // layered shoulder plates
    // `out` is the arm's direction turned a right angle in the x-y plane, so the plates bulge away
    // from the arm on both sides.
    const q = s > 0 ? 'l_arm' : 'r_arm', d = [ARM[0] * s, ARM[1], 0], out = [-ARM[1] * s, ARM[0], 0], S = shoulder(f, s);
    // Each plate runs from t − .1 to t + .185, while the plates start only .13 to .15 apart, so
    // they overlap like scales. The top one narrows to .45 of its radius to close over the
    // shoulder.
    for (const [t, r] of [[.26, .068], [.13, .076], [-.02, .08]]) m.grid([[t - .1, r * (t < 0 ? .45 : .85)], [t - .03, r * (t < 0 ? .85 : .95)], [t + .08, r * 1.06], [t + .16, r * 1.16], [t + .16, r * 1.19], [t + .185, r * 1.2]].map(([u, h], i) => Array.from({ length: 7 }, (_, j) => {
      // From −108° to 108°: the plate wraps the outer side of the arm and leaves the underside
      // open.
      const a = (j / 6 - .5) * PI * 1.2;
      // Chest and arm share each point with weights that add up to 1; from u = .2 on the arm
      // carries it alone.
      return { at: [0, 1, 2].map(x => S[x] + d[x] * u * .48 + out[x] * cos(a) * h + (x === 2 ? sin(a) * h * .95 : 0)), colour: i > 3 ? GOLD : tint(st, lite, cos(a) * (1 - i / 5)), joint: { [q]: smooth(-.15, .2, u), chest: 1 - smooth(-.15, .2, u) } };
    })), { flip: s > 0, line: t < 0 ? .005 : 0 });
  }
  // plates over the thighs
  for (const a0 of [-.95, -.32, .32, .95, 2.2, -2.2]) m.grid([1.0, .93, .84, .74, .725].map((y, i) => [-.27, -.13, .13, .27].map(o => { const [rx, rz] = table(SKIRT, y), a = a0 + o; return { at: [(rx * g + .028) * sin(a), y, (rz * g + .028) * cos(a)], colour: i > 2 || abs(o) > .2 && i < 4 ? GOLD : i % 2 ? st : lite, joint: skirtW(a, y) }; })), { flip: true, line: 0 });
}

/** A cloak from the shoulders to the calves; it swings with the back of the skirt. */
export function cloak(who) {
  const { m, k, g, onChest } = who;
  // Each row is height, half width and half depth. The row at .24 stands twice, so that the gold
  // hem begins at a sharp line.
  const n = 13, rows = [[1.425, .1, .07], [1.37, .2, .1], [1.2, .215, .15], [1.0, .225, .18], [.78, .26, .225], [.5, .3, .28], [.24, .335, .325], [.24, .335, .325], [.2, .34, .33]];
  m.grid(rows.map(([y, x, z], r) => Array.from({ length: n }, (_, i) => {
    // The cloak is centred on the back, at π, and reaches 1.75 to either side, a little past the
    // shoulders. `s2` hands it over from the chest above 1.1 to the skirt joints below .96. When
    // torn, odd columns of the last three rows rise by .1; both rows at .24 move together, so no
    // gap opens.
    const a = PI + (i / (n - 1) - .5) * 3.5 * (1 - .06 * smooth(1.3, .4, y)), fold = i % 2, q = 1 + .07 * (fold - .5) * smooth(1.4, .8, y), s2 = smooth(1.1, .96, y), w = skirtW(a, min(y, .93)), torn = r > 5 && k.torn ? .1 * fold : 0;
    // The product of the two height terms is above 0 only between 1.2 and 1.44, and `r` rules out
    // the collar row, so it lifts just the row at 1.37, by almost .04 at the shoulders.
    return { at: [x * g * q * sin(a), y + torn + .04 * smooth(1.44, 1.36, y) * abs(sin(a)) * (r ? 1 : 0) * smooth(1.2, 1.37, y), z * g * q * cos(a) - .02], colour: r > 6 || i === 0 || i === n - 1 ? GOLD : dark(tint(k.cloak, INK, .45 * smooth(1, .2, y)), fold ? 1.05 : .62), joint: s2 ? Object.fromEntries([...Object.entries(w).map(([j, v]) => [j, v * s2]), ['chest', 1 - s2]]) : 'chest' };
  })), { flip: true, line: .008 });
  for (const s of [1, -1]) m.ball(onChest(.115 * s, 1.375, .03), [.022, .022, .012], GOLD, 'chest', { sides: 6, rows: 4, line: .003 });
}

/** A fairy's scarf: it floats in a bow behind the shoulders, its ends fall beside the skirt. */
export function scarf(who) {
  const { m, k } = who;
  // Ten points climb one side to the middle behind the head; the first nine come back mirrored, so
  // the middle is not doubled. That makes indices 0 to 18, and `i % 18` is 0 at the two ends,
  // which are thinner.
  const P = [[.36, .36, .06], [.33, .5, .02], [.35, .66, .05], [.385, .84, .03], [.34, 1.02, -.06], [.35, 1.2, -.14], [.365, 1.37, -.19], [.32, 1.54, -.23], [.2, 1.67, -.26], [0, 1.72, -.27]], all = [...P, ...P.slice(0, 9).reverse().map(([x, y, z]) => [-x, y, z])];
  // `share` times 18 turns the place along the path back into a point index, so the shading
  // ripples in step with the width.
  m.tube(way(all.map((p, i) => [...p, i % 18 ? .03 + .01 * sin(i * 1.9) : .012]), 2).map(({ at, r, share }) => [...at, r, 18 * share]).map(([x, y, z, r, i]) => ({ at: [x, y, z], r: [r, .006], colour: dark(tint(k.scarf, '#ffffff', .35 * smooth(1, 1.7, y)), .9 + .14 * sin(i * 1.9)), joint: y > 1.1 ? 'chest' : y > .9 ? { hips: .6, chest: .4 } : skirtW(x > 0 ? PI / 2 : -PI / 2, y) })), { sides: 4, up: [0, .3, 1], line: .004, glow: .4 });
}

export function tail(who) {
  const { m, k } = who;
  const col = k.tail;
  for (const [x, q] of [[-.32, 'br'], [0, 'bl'], [.32, 'bl']]) {
    // The fifth number runs from 0 at the root to 1 at the tip. It sets the pale end, from .8 on,
    // and the share of the skirt joint, at most .4, so the tail sways gently with the skirt.
    m.tube([[0, 1.0, -.1, .02, 0], [x * .35, .92, -.24, .05, .3], [x * .9, .95, -.4, .075, .6], [x * 1.3, 1.1, -.5, .07, .8], [x * 1.4, 1.26, -.5, .045, .9], [x * 1.3, 1.36, -.46, .004, 1]].map(([a, y, z, r, t]) => ({ at: [a, y, z], r, colour: t > .75 ? '#fff4de' : col, joint: { hips: 1 - t * .4, [`s_${q}1`]: t * .4 } })), { sides: 8, up: [1, 0, 0] });
  }
}

/** A beast's head on the breast and on both shoulders; a tortoise also lends its shell for the back. */
export function crests(who) {
  const { m, k, f, onChest } = who, { beast, hue } = k.crests;
  crest(m, beast, hue, onChest(0, 1.27, .05), .23, 'chest');
  // The tortoise has no heads on the shoulders; its shell goes on the back below, turned half
  // round.
  if (beast !== 'turtle') for (const s of [1, -1]) {
    const [x, y, z] = shoulder(f, s);
    crest(m, beast, hue, [x + .04 * s, y + .05, z + .02], .19, { chest: .4, [s > 0 ? 'l_arm' : 'r_arm']: .6 }, qeuler(-.2, s * .9, 0));
  }
  if (beast === 'turtle') crest(m, beast, hue, [0, 1.17, -.17], .44, 'chest', qeuler(0, PI, 0));
}

/** What a robe's name speaks of: it grows from the collar, or stands behind the shoulders like a painted screen. */
export function blazon(who) {
  const { m, k, f } = who, { element, hue } = k.blazon, K = kit(m), W = 'chest', back = [0, 1.5, -.2];
  if (element === 'moon') { crescent(m, [back[0], back[1] + .06, back[2]], .3, W, ['#f0e2a8', '#ffffff'], -1, -PI / 2 - 2, -PI / 2 + 2); return; }
  if (element === 'sun') {
    K.ring(back, .25, .014, GOLD, W, { steps: 24 });
    // Twelve rays, long and short in turn, start at .26, just outside the ring of radius .25.
    for (let i = 0; i < 12; i++) { const a = i / 6 * PI, d = [sin(a), cos(a), 0]; K.spike([0, 1, 2].map(q => back[q] + d[q] * .26), d, i % 2 ? .08 : .14, .018, W, '#ff9a2a', '#fff3b0', { line: .003, glow: .9 }); }
    return;
  }
  // Only fire and shadow have flame colours; for any other element this is undefined and the loop
  // goes on to spikes or leaves.
  const grows = { fire: ['#e0301a', '#ff9a1c', '#fff3a0'], shadow: ['#140f24', '#4a2f86', '#c79aff'] }[element];
  for (const s of [1, -1]) for (let i = 0; i < 5; i++) {
    // Five growths fan from −1.24 to 1.24 round each shoulder, leaning outwards and always a
    // little up. Chest and arm carry them half and half.
    const [x, y, z] = shoulder(f, s), a = (i - 2) * .62, at = [x * (.9 + .14 * cos(a)), y + .045, z + .09 * sin(a)], d = [s * cos(a), .35, sin(a)], w = { chest: .5, [s > 0 ? 'l_arm' : 'r_arm']: .5 };
    if (grows) tongue(m, at, d, .15 + .04 * (i % 2), .03, w, grows, { rise: .9 });
    else if (element === 'frost' || element === 'star' || element === 'thunder') K.spike(at, d, .11 + .05 * (i % 2), .022, w, element === 'frost' ? '#9fdcf8' : '#ffd34a', '#ffffff');
    else K.leaf(at, d, .16, .045, w, element === 'leaf' ? '#5fae45' : element === 'cloud' ? '#d8f0f0' : hue[1], '#ffffff', { glow: .5, bend: element === 'leaf' ? -.2 : .25 });
  }
}
