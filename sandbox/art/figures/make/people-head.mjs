// Heads of people: faces, hair, beards, hats, horns.
import { add, mul, mix, vmix, clamp, smooth, sin, cos, PI, abs, max, min, rgb, tint, dark } from './math';
import { GOLD, INK, PALE, table } from './people-measures.mjs';

/**
 * Adds the bare head to the mesh m: skin, ears, nose, eyes, mouth and optional marks. It takes the
 * object that measured() returns, and places things through headAt and onFace, where a = 0 is the
 * front, a = PI / 2 is +x, and t runs from -1 at the chin to 1 at the crown. Nothing is returned;
 * the result is in m.
 */
export function head(who) {
  const { m, k, c, f, headAt, onFace } = who;
  const sk = rgb(k.skin), n = 13, blush = tint(sk, '#e2705c', f ? .42 : .12);
  // Skin starts at t = .75 unless the head is bald, because hair() covers the crown. Its highest
  // hairline is .74, so skin and hair just overlap; a hairline above .75 would leave a gap.
  const ts = [...(k.hair === 'bald' ? [1, .95] : []), .75, .4, .05, -.3, -.6, -.82, -.95, -1];
  m.grid(ts.map(t => Array.from({ length: n }, (_, i) => {
    // Angles past PI are folded to negative ones, so one bump at .75 radians and t = -.38 reddens
    // both cheeks. For i = 2 and t = -.3, a is .967 and cheek about .64; for i = 11 it is the
    // same.
    const a = i / n * 2 * PI, cheek = Math.exp(-(((abs(a > PI ? a - 2 * PI : a) - .75) / .4) ** 2) - ((t + .38) / .2) ** 2);
    return { at: headAt(a, t), colour: dark(vmix(sk, blush, cheek), 1 - .1 * smooth(-.6, -1, t)), joint: 'head' };
  })), { wrap: true, flip: true, line: .005, glow: .45 });
  for (const s of [1, -1]) m.ball(add(headAt(s * PI / 2, -.12), [0, 0, -.008]), [.012, .026, .017], dark(sk, .92), 'head', { sides: 5, rows: 3, line: 0 });
  // nose: a small wedge
  const N = [onFace(0, .02, .001), onFace(-.011 - .003 * (1 - f), -.36, .0), onFace(.011 + .003 * (1 - f), -.36, .0), onFace(0, -.32, .014 + .006 * (1 - f))], part = m.part({ line: 0, flat: true, glow: .55 });
  // Corner 0 is the bridge, 1 and 2 the nostrils and 3 the raised tip. The tip is lightened and
  // the nostrils darkened, so the nose reads without an outline.
  const v = N.map((p, i) => m.vert(p, i === 3 ? tint(sk, '#ffffff', .25) : dark(sk, i ? .8 : .98), 'head'));
  // Two sides and the underside. The face behind hides the fourth side, so it has no triangle.
  part.triangles.push(v[0], v[1], v[3], v[0], v[3], v[2], v[1], v[2], v[3]);
  // Flat features are lists of [x, t], where x is a distance and t a fraction of the head's
  // height. shape() lays them on the face lifted by `off`, and later options in `o` may replace
  // the glow.
  const ex = .0435, et = -.1, big = f ? 1.36 : 1.2, tall = f ? 1.5 : 1.06, shape = (pts, col, off, o) => m.fan(pts.map(([x, t]) => onFace(x, t, off)), col, 'head', { glow: 1, ...o });
  for (const s of [1, -1]) {
    // Positive x points away from the nose for both eyes. Mirroring by s reverses the winding of
    // an outline, so flip has to change with it.
    const P = (x, t) => [s * (ex + x * big), et + t * tall], flip = s > 0, eye = (l) => l.map(([x, t]) => P(x, t));
    // The lid runs from the inner to the outer corner and `under` comes back, so the two joined
    // make one closed outline.
    const lid = [[-.0185, -.035], [-.008, .065], [.006, .085], [.019, .05]], under = [[.0225, .03], [.012, -.07], [-.004, -.085]];
    if (k.eyes !== 'closed') {
      // Layers are kept apart by their lift: white .0022, iris .003, glint .0038, lashes .0042.
      // Keep this order, or the lower layers will show through or flicker.
      shape(eye([...lid, ...under]), k.white ?? '#f7f3ea', .0022, { flip });
      // r is in x units and h in t units, hence the unlike numbers. With a head of 1, a man's iris
      // comes out about .012 both ways, a woman's about .013 wide and .017 high.
      const iris = (r, h, dx, dt) => Array.from({ length: 8 }, (_, i) => P(.001 + dx + r * cos(i / 4 * PI), dt + h * sin(i / 4 * PI)));
      // This ring runs the opposite way round from the lid outline, so it takes the opposite flip.
      // A set k.white leaves the middle undarkened, and the glint below is dropped too.
      shape(iris(.0098, .078, 0, -.005), k.eye, .003, { flip: !flip, mid: dark(k.eye, k.white ? 1 : .2) });
      if (!k.white) shape(iris(.003, .022, .003, .032), '#ffffff', .0038, { flip: !flip });
    }
    // lash line and brow: strips, thick in the middle
    const strip = (pts, col, off) => m.grid([pts.map(([x, t, h]) => ({ at: onFace(...P(x, t + h), off), colour: col, joint: 'head' })), pts.map(([x, t, h]) => ({ at: onFace(...P(x, t - h), off), colour: col, joint: 'head' }))], { line: 0, glow: 1, flip });
    // The third number is half the strip's thickness, which men get at .8. For closed eyes the
    // heights are negated and halved, so the arch at .095 becomes a shallow sag at -.0475.
    strip([[-.021, -.04, .008], [-.009, .07, .02], [.006, .095, .026], [.02, .06, .024], f ? [.029, .055, .004] : [.024, .03, .004]].map(p => f ? p : [p[0], p[1], p[2] * .8]).map(p => k.eyes === 'closed' ? [p[0], -p[1] * .5, p[2]] : p), k.white ? dark(sk, .25) : '#14141c', .0042);
    // A positive bw lowers the inner end of the brow and raises the outer one. The man's .035
    // gives .19 and .215, a stern slant; the woman's -.02 gives .245 and .16. An explicit 0 in
    // k.brow is respected.
    const bw = k.brow ?? (f ? -.02 : .035), th = (f ? .02 : .046) * (k.brows ?? 1);
    strip([[-.019, .225 - bw, th * .7], [-.006, .262 - bw * .3, th], [.01, .262, th * .8], [.027, .18 + bw, .005]], k.browColour ?? tint(k.hairColour, '#2a2226', .3), .0035);
  }
  // k.lips counts for women only; a man's lips are derived from his skin.
  const mw = f ? .0165 : .022, lip = f ? k.lips ?? '#c8383c' : tint(k.skin, '#6c2c24', .62);
  shape([[-mw, -.585], [-.005, -.56 + .005 * f], [0, -.575], [.005, -.56 + .005 * f], [mw, -.585], [.007, -.635 - f * .04], [-.007, -.635 - f * .04]], lip, .0025, { flip: true, mid: dark(lip, .75) });
  // The mark turns gold when the accent is the same red. The test compares strings, so the same
  // red written in another form would not match.
  if (k.mark) shape(k.mark === 'drop' ? [[0, .42], [.006, .3], [0, .25], [-.006, .3]] : [[0, .44], [.004, .35], [.012, .32], [.004, .29], [0, .22], [-.004, .29], [-.012, .32], [-.004, .35]], c.accent === '#c8402f' ? '#e0b04a' : '#c8402f', .003, { flip: true });
  // Two rows of three dots, at t = .7 and .79. Each is a five-sided shape, 1.257 being about a
  // fifth of a turn in radians.
  if (k.dots) for (let i = 0; i < 6; i++) shape([0, 1, 2, 3, 4].map(j => [(i % 3 - 1) * .026 + .006 * sin(j * 1.257), .7 + .09 * (i > 2) + .02 * cos(j * 1.257)]), dark(sk, .45), .004, { flip: true });
  if (k.tusks) for (const s of [1, -1]) m.tube([{ at: onFace(.022 * s, -.62, 0), r: .008, colour: '#f2e6c8', joint: 'head' }, { at: add(onFace(.03 * s, -.4, 0), [0, 0, .018]), r: .002, colour: '#fffaf0', joint: 'head' }], { sides: 5, line: .003 });
}

/**
 * Order matters here. The cap and the hair falling down the back come first, then a hat other than
 * the crown ends the function, so knots, tails, braids and headbands are left out under it. Bald
 * heads get nothing, not even a headband.
 */
export function hair(who) {
  const { m, k, c, f, headAt } = who;
  const H = rgb(k.hairColour), shine = tint(H, '#9fb6c8', .3), n = 16, style = k.hair;
  if (style === 'bald') return;
  // The hairline from the forehead to the nape. Men comb it back and show their ears; women part it or wear a fringe.
  const line = (f ? k.fringe ? [[0, .3], [.42, .4], [.8, .26], [1.2, -.3], [1.5, -.46], [2.2, -.84]] : [[0, .74], [.4, .52], [.8, .36], [1.18, -.08], [1.5, -.42], [2.2, -.84]]
    : [[0, .64], [.4, .56], [.8, .6], [1.0, .4], [1.18, -.16], [1.4, .1], [1.58, .16], [1.97, -.4], [2.4, -.66]]).map(([a, t]) => [-a, t]);
  // table() wants its first column falling, so the angles were negated above and are negated here
  // too. Folding at PI makes both sides alike. For a woman without a fringe, a = .2 lies halfway
  // between .74 and .52, which gives .63; angles beyond the last row keep the nape's value.
  const edge = a => table(line, -abs(a > PI ? a - 2 * PI : a))[0];
  // u goes from the crown to the hairline. The doubled 1 puts two rows at the hairline, and the
  // last is sunk below the skin so that the cap's edge has thickness and no slit.
  const rows = [0, .3, .6, .88, 1, 1].map((u, r) => Array.from({ length: n }, (_, i) => {
    // cos(i * PI) is 1 or -1 by turns, which raises and lowers neighbouring columns like combed
    // strands. At the edge a woman's hair stands .0265 or .0175 off the head. n must stay even, or
    // two equal columns meet at the seam.
    const a = i / n * 2 * PI, T = edge(a), t = mix(1, T, u), off = r === 5 ? -.004 : (f ? .013 : .011) + .009 * smooth(0, .6, u) * (1 + .5 * cos(i * PI)) * (r === 4 && !f ? .5 : 1);
    return { at: headAt(a, t, off), colour: tint(H, shine, Math.exp(-(((t - .62) / .16) ** 2)) * (.6 + .4 * cos(i * PI))), joint: 'head' };
  }));
  m.grid(rows, { wrap: true, flip: true, line: .005, glow: .15 });
  // Shares of the head and the three hair joints by height. They add up to 1 because the three
  // ranges do not overlap: a is already 1 where b starts, and b is 1 where d starts. At y = 1.33
  // the load is half hair1, half hair2.
  const W = y => { const a = smooth(1.56, 1.42, y), b = smooth(1.4, 1.26, y), d = smooth(1.2, 1.06, y); return { head: 1 - a, hair1: a * (1 - b), hair2: b * (1 - d), hair3: d }; };
  // Each entry is x, y, z, two radii and optional joint weights. Without weights W(y) decides, so
  // hair sways more the lower it hangs.
  const lock = (list, o = {}) => m.tube(list.map(([x, y, z, a, b, w]) => ({ at: [x, y, z], r: [a, b], colour: tint(H, shine, .25 * smooth(1.5, 1.1, y)), joint: w ?? W(y) })), { sides: 8, up: [0, 0, 1], line: .005, glow: .15, ...o });
  // Scales the colour between .72 and 1.22 in stripes around the lock. The clamp keeps rounding
  // errors from turning acos into NaN.
  const strands = (q, x) => mul(q, .72 + .5 * abs(cos(Math.acos(clamp(x, -1, 1)) * 3)));
  if (['long', 'half', 'loose'].includes(style)) { // falls down the back
    const b = f ? 1 : .84, end = f ? .9 : 1.06;
    lock([[0, 1.64, -.075, .075 * b, .035], [0, 1.52, -.105, .094 * b, .04], [0, 1.4, -.128, .098 * b, .036], [0, 1.26, -.15, .092 * b, .032], [0, end + .1, -.166, .062 * b, .022], [0, end - .04, -.17, .008, .005]], { sides: 9, paint: strands });
    // The front locks lie on a woman's breast, so their weight passes from head to chest on the
    // way down instead of following the hair joints.
    if (f) for (const s of [1, -1]) { const w = t => ({ head: 1 - t, chest: t }); lock([[.09 * s, 1.61, .035, .012, .018, w(0)], [.1 * s, 1.52, .045, .013, .015, w(.1)], [.098 * s, 1.4, .085, .011, .011, w(.7)], [.088 * s, 1.25, .116, .003, .003, w(1)]], { sides: 5, line: .003 }); }
    else if (style === 'loose') for (const s of [1, -1]) lock([[.07 * s, 1.69, .085, .008, .012, 'head'], [.104 * s, 1.63, .08, .01, .014, 'head'], [.108 * s, 1.53, .07, .003, .003, 'head']], { sides: 4, line: .003 });
  }
  // The crown's height, about 1.723 for a head of 1. Knots, pins and hats are set from it and so
  // follow k.head, while the hanging locks mostly use fixed heights.
  const top = headAt(0, 1)[1], bun = (x, y, z, r, o) => m.ball([x, y, z], [r, r * .95, r], (u) => tint(H, shine, max(0, u) * .5), 'head', { sides: 8, rows: 4, line: .005, ...o });
  const bar = (y, z, l, col, tip) => m.tube([-1, -.92, .92, 1].map((o) => ({ at: [o * l, y, z], r: abs(o) === 1 ? .004 : .0065, colour: abs(o) === 1 ? tip : col, joint: 'head' })), { sides: 6, line: .003, up: [0, 1, 0] });
  const band = (y, z, r, h, col) => m.tube([{ at: [0, y, z], r: r * .98, colour: PALE, next: col, joint: 'head' }, { at: [0, y + h, z], r: r * 1.05, colour: col, next: PALE, joint: 'head' }, { at: [0, y + h + .006, z], r: r * 1.02, colour: PALE, joint: 'head' }], { sides: 9, up: [0, 0, 1], line: 0, open: true });
  // Two layers of five petals: ten points alternate between full and half radius. The inner layer
  // is .6 as large, turned by half a point and lifted .006. The second row of each grid has its
  // ten points in one spot, the flower's centre.
  const flower = (p, r, col) => { for (const [q, o, d] of [[r, 0, 0], [r * .6, .5, .006]]) m.grid([Array.from({ length: 10 }, (_, i) => { const a = (i + o) / 5 * PI, h = i % 2 ? q * .5 : q; return { at: add(p, [h * sin(a), h * cos(a), d + .3 * h]), colour: col, joint: 'head' }; }), Array.from({ length: 10 }, () => ({ at: add(p, [0, 0, d]), colour: d ? PALE : dark(col, .6), joint: 'head' }))], { wrap: true, flip: true, line: 0, glow: .7 }); };
  const ribbon = (y0, l) => { for (const s of [1, -1]) m.tube([[.02 * s, y0, -.09, .018], [.04 * s, y0 - .13, -.165, .02], [.052 * s, y0 - .31, -.195, .024], [.066 * s, y0 - l, -.215, .022]].map(([x, y, z, r]) => ({ at: [x, y, z], r: [r, .004], colour: tint(c.accent, c.panel, smooth(1.7, 1.1, y) * .6), joint: W(y) })), { sides: 5, line: .003 }); };
  // The band sinks towards the back: the cosine term takes nothing off at the forehead and .2 off
  // at the nape, so it slants round the head.
  const headband = (t, h, col, edgeCol = col) => m.grid([[t + h, edgeCol], [t + h * .6, col], [t - h, dark(col, .7)]].map(([y, q]) => Array.from({ length: 16 }, (_, i) => ({ at: headAt(i / 8 * PI, y - .1 * (1 - cos(i / 8 * PI)), .025), colour: q, joint: 'head' }))), { wrap: true, flip: true, line: .003 });
  // The crown is let through because it is worn together with the dressed hair.
  if (k.hat && k.hat !== 'crown') return;
  if (style === 'knot' || style === 'half') {
    if (f) { bun(0, top + .012, -.06, .046); bar(top + .03, -.055, .088, GOLD, c.accent); flower(headAt(.95, .5, .034), .034, c.accent); }
    else { // a topknot in a crown
      bun(0, top + .046, -.022, .036); band(top + .002, -.022, .037, .032, k.crown ?? GOLD); bar(top + .022, -.02, .08, k.crown ?? GOLD, PALE);
      // The plate bends back at its sides: z falls from .022 in the middle to .005 at x = .034.
      m.fan([[-.03, .0], [-.034, .034], [-.014, .026], [0, .058], [.014, .026], [.034, .034], [.03, 0]].map(([x, y]) => [x, top + .004 + y, .022 - abs(x) * .5]), k.crown ?? GOLD, 'head', { flip: true, glow: .5, mid: c.accent });
    }
  }
  if (k.ribbon && (style === 'half' || style === 'knot')) ribbon(1.73, .5);
  if (style === 'buns') for (const s of [1, -1]) { bun(.07 * s, top - .008, -.03, .042); m.tube([[.07 * s, top - .03, -.05, .012], [.112 * s, 1.6, -.06, .014], [.118 * s, 1.45, -.04, .008]].map(([x, y, z, r]) => ({ at: [x, y, z], r: [r, .004], colour: c.accent, joint: 'head' })), { sides: 5, line: .003 }); }
  if (style === 'loops') { // two high loops, as fairies wear them
    for (const s of [1, -1]) lock([[.03, 0, -.03], [.06, .08, -.035], [.1, .125, -.04], [.135, .09, -.045], [.115, .02, -.045], [.06, -.02, -.04]].map(([x, y, z], i) => [x * s, top + y, z, i ? .016 : .024, .015, 'head']), { sides: 6, up: [0, 0, 1] });
    bun(0, top + .016, -.03, .03); flower([0, top + .01, .035], .034, c.accent); lock([[0, 1.62, -.085, .07, .03], [0, 1.46, -.125, .08, .034], [0, 1.28, -.15, .066, .028], [0, 1.1, -.165, .006, .005]], { sides: 8, paint: strands });
  }
  if (style === 'braid') { // one thick plait over the left shoulder (women) or down the back (men)
    const P = f ? [[.05, 1.5, -.1], [.105, 1.45, -.02], [.115, 1.37, .085], [.1, 1.26, .135], [.088, 1.14, .13]] : [[0, 1.56, -.115], [0, 1.44, -.14], [0, 1.3, -.16], [0, 1.16, -.17], [0, 1.02, -.175]], L = [];
    // Nine points along the four stretches of P, thick and thin by turns and tapering. For i = 3,
    // u is 1.5, midway between P[1] and P[2]. The min keeps i = 8 in the last stretch, where P[j +
    // 1] would otherwise run off the list. A man's undefined weights make lock() fall back on
    // W(y).
    for (let i = 0; i <= 8; i++) { const u = i / 8 * 4, j = min(3, Math.floor(u)), q = vmix(P[j], P[j + 1], u - j), r = (i % 2 ? .019 : .029) * (1 - i * .04); L.push([...q, r, r * .85, f ? { head: 1 - smooth(0, 2, i), chest: smooth(0, 2, i) } : undefined]); }
    lock(L, { sides: 6 }); const e = P[4]; m.tube([{ at: add(e, [0, .01, 0]), r: .016, colour: c.accent, joint: f ? 'chest' : W(e[1]) }, { at: add(e, [0, -.02, 0]), r: .014, colour: GOLD, next: H, joint: f ? 'chest' : W(e[1]) }, { at: add(e, [0, -.1, 0]), r: .004, colour: H, joint: f ? 'chest' : W(e[1]) }], { sides: 5, line: .003 });
    if (f) flower(headAt(-.95, .5, .034), .034, c.accent);
  }
  if (style === 'tail') { // a high horse tail
    band(top - .03, -.055, .03, .028, k.crown ?? GOLD);
    // W would give the point at 1.7 wholly to the head; the explicit half share of hair1 lets the
    // tail start swinging higher up.
    lock([[0, top - .02, -.06, .024, .024, 'head'], [0, top + .045, -.1, .036, .032, 'head'], [0, 1.7, -.18, .048, .036, { head: .5, hair1: .5 }], [0, 1.5, -.21, .054, .036], [0, 1.3, -.205, .046, .03], [0, 1.02, -.18, .005, .005]], { sides: 8, paint: strands });
    if (!f) for (const s of [1, -1]) lock([[.035 * s, 1.725, .09, .012, .01, 'head'], [.07 * s, 1.68, .115, .012, .01, 'head'], [.086 * s, 1.6, .104, .002, .002, 'head']], { sides: 4, line: .003 });
  }
  if (style === 'wild') { // cropped and never combed
    // Eleven tufts wind down from t = .9 to .15. Steps of 2.4 radians are no even part of a turn,
    // so the tufts do not stand in columns. The roots are sunk below the surface to hide their
    // ends.
    for (let i = 0; i < 11; i++) { const a = i * 2.4, t = .9 - i * .075, b = headAt(a, t, -.01), o = headAt(a + .3, t + .06, .042); m.tube([{ at: b, r: .032, colour: dark(H, .8), joint: 'head' }, { at: vmix(b, o, .55), r: .024, colour: H, joint: 'head' }, { at: add(o, [0, .012, -.016]), r: .002, colour: shine, joint: 'head' }], { sides: 5, up: [0, 1, .01], line: .003 }); }
  }
  // Men with loose hair get the band even without k.headband; for others it must be set.
  if (!f && style === 'loose' || k.headband) headband(.46, .05, k.headband ?? c.accent, GOLD);
  if (f && style === 'long') { // a high court knot with pins
    bun(0, top + .018, -.045, .05, {}); bun(.042, top + .056, -.05, .03); bun(-.042, top + .056, -.05, .03); bar(top + .03, -.03, .115, GOLD, c.accent); m.ball([0, top + .03, .008], [.018, .022, .01], c.accent, 'head', { sides: 6, rows: 4, line: .003, glow: .5 });
  }
}

/** beard: 0 a moustache only, .1 a short beard, 1 down to the chest. */
export function beard(who) {
  const { m, k, headAt, onFace } = who;
  // Even the lowest tip keeps a quarter of its weight on the head, so the beard follows both the
  // chin and the chest. z is the front of the chin, from which the beard's depth is measured.
  const H = tint(k.hairColour, k.browColour ?? k.hairColour, .3), w = t => ({ head: 1 - t * .75, chest: t * .75 }), z = headAt(0, -.8)[2], l = k.beard;
  // A zero or missing length skips the beard and leaves the moustache. Below .3 the short form is
  // used: .1 ends at y = 1.37, while 1 ends at 1.12. The last number of each row sets both the
  // darkening and the chest's share.
  if (l) m.tube((l < .3 ? [[1.5, z - .016, .046, .024, 0], [1.455, z - .004, .044, .024, 0], [1.425 - l * .2, z + .004, .016, .012, 0], [1.4 - l * .3, z + .008, .002, .002, .1]] : [[1.51, z - .02, .05, .024, 0], [1.46, z - .002, .054, .026, .1], [1.4, z + .014, .048, .022, .4], [1.3, z + .028, .034, .015, .8], [1.22 - l * .1, z + .032, .003, .003, 1]]).map(([y, q, a, b, t]) => ({ at: [0, y, q], r: [a, b], colour: dark(H, 1 - t * .12), joint: w(t) })), { sides: 8, up: [0, 0, 1], line: .004, glow: .2, paint: (q, x) => mul(q, .78 + .3 * abs(cos(Math.acos(clamp(x, -1, 1)) * 2))) });
  // With a beard the moustache's ends droop to t = -.78 to join it; alone they stop at -.6.
  for (const s of [1, -1]) m.tube([[.004, -.47, .009], [.026, -.5, .01], [.044, l ? -.78 : -.6, .003]].map(([x, t, r]) => ({ at: onFace(x * s, t, .005), r: [r, r * .7], colour: H, joint: 'head' })), { sides: 5, line: .003, glow: .2 });
}

/**
 * A k.hat that matches no name below gives the guard's helmet, and so does a missing one, so call
 * this only for people who wear a hat.
 */
export function hat(who) {
  const { m, k, c, f, headAt } = who;
  const top = headAt(0, 1)[1], ring = (y, r, z, col, n = 16) => Array.from({ length: n }, (_, i) => ({ at: [r * sin(i / n * 2 * PI), y, z + r * cos(i / n * 2 * PI)], colour: typeof col === 'function' ? col(i) : col, joint: 'head' }));
  if (k.hat === 'leaf') { // the conical leaf hat
    const s = i => i % 2 ? '#e9d6a0' : '#d9bf80';
    // Rings go from the tip out to the brim and then back inwards underneath, so the hat has a
    // lining when seen from below.
    m.grid([ring(top + .075, 0, 0, '#f4e6ba'), ring(top + .04, .06, 0, s), ring(top - .02, .165, 0, s), ring(top - .068, .238, 0, i => dark(s(i), .86)), ring(top - .072, .246, 0, '#a8854a'), ring(top - .07, .236, 0, '#8a6a3c'), ring(top - .0, .1, 0, '#6b5030')], { wrap: true, flip: true });
  } else if (k.hat === 'wrap') { // a wound turban
    const R = [];
    // The turban is a ring-shaped tube. Its first and last sections fall on the same place, a = 0
    // and a full turn, which closes it. The cosine term sets the front .016 higher and the back as
    // much lower.
    for (let i = 0; i <= 18; i++) { const a = i / 18 * 2 * PI, o = headAt(a, .42, .022); R.push(Array.from({ length: 7 }, (_, j) => { const b = j / 7 * 2 * PI; return { at: [o[0] + sin(a) * .02 * cos(b), o[1] + .034 * sin(b) + .016 * cos(a), o[2] + cos(a) * .02 * cos(b)], colour: dark(j % 2 ? c.panel : tint(c.panel, c.accent, .2), 1), joint: 'head' }; })); }
    m.grid(R, { wrap: true, flip: false, line: .004 });
    // hair() stops before the topknot when a hat is worn, so a man's knot is added here, showing
    // through the turban's open middle.
    if (!f) { m.ball([0, top + .006, -.02], [.04, .03, .04], k.hairColour, 'head', { sides: 8, rows: 5 }); }
  } else if (k.hat === 'cap') { // a scholar's square cap with two wings
    // The power .4 pushes a circle out towards a square: the point at 22.5 degrees moves from
    // (.38, .92) to about (.68, .97). Sign and abs are split because a fractional power of a
    // negative number is NaN.
    const box = (y, x, z, col) => Array.from({ length: 8 }, (_, i) => { const a = (i + .5) / 4 * PI, q = v => Math.sign(v) * abs(v) ** .4; return { at: [x * q(sin(a)), y, z * q(cos(a)) - .012], colour: typeof col === 'function' ? col(i) : col, joint: 'head' }; }), ink = '#20222c';
    m.grid([box(top + .065, .0, .0, '#3a3e4c'), box(top + .07, .074, .068, '#3a3e4c'), box(top + .066, .08, .074, ink), box(top - .03, .102, .104, ink), box(top - .03, .104, .106, GOLD), box(top - .048, .108, .112, GOLD), box(top - .052, .1, .1, ink)], { wrap: true, flip: true });
    m.ball([0, top - .01, .105], [.017, .02, .008], c.accent, 'head', { sides: 6, rows: 4, line: .003, glow: .5 });
    for (const s of [1, -1]) m.tube([[.07, -.01, -.1, .012], [.14, -.03, -.13, .024], [.2, -.09, -.14, .022], [.215, -.16, -.14, .004]].map(([x, y, z, r]) => ({ at: [x * s, top + y, z], r: [.005, r], colour: ink, joint: 'head' })), { sides: 5, up: [0, 1, 0], line: .004 });
  } else if (k.hat === 'round') { // a merchant's brocade cap with a button
    m.grid([ring(top + .062, .0, -.01, c.panel), ring(top + .05, .05, -.01, i => i % 2 ? c.panel : dark(c.panel, .7)), ring(top + .005, .094, -.01, i => i % 2 ? c.panel : dark(c.panel, .7)), ring(top - .03, .112, -.006, c.panel), ring(top - .03, .122, -.002, GOLD), ring(top + .0, .128, -.002, PALE), ring(top + .0, .126, -.002, c.accent), ring(top - .052, .126, .002, dark(c.accent, .7)), ring(top - .056, .11, 0, GOLD)], { wrap: true, flip: true });
    m.ball([0, top + .074, -.01], [.018, .018, .018], '#e0563a', 'head', { sides: 6, rows: 4, line: .003 });
  } else if (k.hat === 'crown') { // a lady's phoenix crown
    // Seven plates, .3 radians apart. The middle one is .12 high and the outermost .06, and they
    // lean outwards in proportion to i.
    for (let i = -3; i <= 3; i++) { const a = i * .3, b = headAt(a, .66, .03), h = .12 - .02 * abs(i); m.tube([{ at: b, r: [.016, .006], colour: GOLD, joint: 'head' }, { at: add(b, [.02 * i, h * .6, .01]), r: [.022, .006], colour: i % 2 ? c.accent : PALE, joint: 'head' }, { at: add(b, [.034 * i, h, .004]), r: .002, colour: GOLD, joint: 'head' }], { sides: 4, line: .003, glow: .4, up: [0, 0, 1] }); }
    m.grid([[.68, PALE], [.62, GOLD], [.56, dark(GOLD, .7)]].map(([t, q]) => Array.from({ length: 13 }, (_, i) => ({ at: headAt((i / 12 - .5) * 2.8, t, .028), colour: q, joint: 'head' }))), { line: .003 , flip: true });
    for (const s of [1, -1]) for (const a of [1.12, 1.4]) { const b = headAt(a * s, .5, .036); m.tube([{ at: b, r: .004, colour: GOLD, joint: 'head' }, { at: add(b, [0, -.09, 0]), r: .004, colour: PALE, joint: 'head' }, { at: add(b, [0, -.11, 0]), r: .011, colour: c.accent, joint: 'head' }, { at: add(b, [0, -.135, 0]), r: .002, colour: GOLD, joint: 'head' }], { sides: 4, line: .002 }); }
  } else if (k.hat === 'witch') { // a wide dark hat, bent at the tip
    const dk = tint(c.panel, INK, .6), R = (y, r, x, z, col) => ring(y, r, z, col).map(v => ({ ...v, at: add(v.at, [x, 0, 0]) }));
    // Rings at nearly the same place, such as .1 and .104 at top + .02, give a sharp edge between
    // two colours. The sideways shift grows to .12 at the tip and makes the bend.
    m.grid([R(top + .25, .004, .12, -.12, GOLD), R(top + .22, .02, .07, -.1, dk), R(top + .14, .05, .02, -.05, i => i % 2 ? dk : dark(dk, .6)), R(top + .02, .1, 0, -.01, i => i % 2 ? dk : dark(dk, .6)), R(top + .02, .104, 0, -.01, c.accent), R(top - .03, .116, 0, -.004, dark(c.accent, .7)), R(top - .03, .118, 0, 0, dk), R(top - .035, .22, 0, 0, i => i % 2 ? dk : dark(dk, .7)), R(top - .06, .27, 0, 0, GOLD), R(top - .066, .262, 0, 0, dark(dk, .5)), R(top - .03, .1, 0, 0, dark(dk, .3))], { wrap: true, flip: true });
  } else { // a guard's helmet with a plume
    // The lower three rows dip at the back, where the rim goes from t = .34 down to .09. Two rows
    // share .34, so steel and gold meet in a clean line.
    const rows = [1, .82, .58, .34, .34, .22].map((t, r) => Array.from({ length: 16 }, (_, i) => { const a = i / 8 * PI; return { at: headAt(a, t - (r > 2 ? .25 * smooth(.2, -.9, cos(a)) : 0), .026 + (r === 5 ? .008 : 0)), colour: r > 3 ? GOLD : i % 4 === 0 ? tint(GOLD, k.steel, .4) : tint(k.steel, '#ffffff', .18 * (1 - r / 5)), joint: 'head' }; }));
    m.grid(rows, { wrap: true, flip: true });
    m.tube([{ at: [0, top + .01, 0], r: .022, colour: GOLD, joint: 'head' }, { at: [0, top + .05, 0], r: .01, colour: PALE, joint: 'head' }, { at: [0, top + .075, 0], r: .006, colour: GOLD, joint: 'head' }], { sides: 7 });
    m.tube([[top + .07, 0, .01], [top + .12, -.03, .024], [top + .1, -.09, .026], [top + .02, -.14, .016], [top - .04, -.16, .003]].map(([y, z, r]) => ({ at: [0, y, z], r: [r * .8, r], colour: c.accent, joint: 'head' })), { sides: 7, up: [0, 1, 0] });
    const hood = Array.from({ length: 13 }, (_, i) => 1.05 + (2 * PI - 2.1) * i / 12); // the neck guard, from ear to ear
    // The guard flares with r and towards the back: the hem stands .042 off near the ears and .09
    // behind. Below the first row, the end columns are raised by .12, which cuts the front
    // corners.
    m.grid([[.2, .024], [-.2, .03], [-.62, .034], [-.62, .038], [-.74, .042]].map(([t, o], r) => hood.map((a, i) => { const e = i === 0 || i === 12; return { at: headAt(a, t + (e ? .12 : 0) * (r ? 1 : 0), o + .012 * r * smooth(1.4, 3, min(a, 2 * PI - a))), colour: r > 2 || e ? GOLD : i % 2 ? k.steel : dark(k.steel, .75), joint: 'head' }; })), { flip: true, line: .005 });
  }
}

export function horns(who) {
  const { m, k, headAt } = who;
  const col = k.hornColour ?? '#e8d8b0';
  for (const s of [1, -1]) {
    // Offsets from the root at the hairline, as outward, up, forward and radius. Outward is
    // multiplied by s, so one list serves both horns; an unknown k.horns gives the small pair.
    const b = headAt(s * .75, .62, 0), P = k.horns === 'great' ? [[0, -.02, 0, .032], [.075, .03, .01, .03], [.13, .12, .015, .024], [.12, .23, 0, .015], [.07, .31, -.02, .002]] : k.horns === 'ram' ? [[0, 0, 0, .026], [.05, .035, -.02, .025], [.085, .0, -.05, .02], [.08, -.06, -.03, .014], [.06, -.08, .02, .003]] : [[0, 0, 0, .022], [.025, .05, .01, .019], [.035, .11, 0, .014], [.02, .17, -.03, .003]];
    m.tube(P.map(([x, y, z, r], i) => ({ at: add(b, [x * s, y, z]), r, colour: tint(dark(col, .5), col, i / 3), joint: 'head' })), { sides: 7, up: [0, 0, 1] });
  }
}

export function ears(who) {
  const { m, k, headAt } = who;
  for (const s of [1, -1]) { // a fox's ears
    const b = headAt(s * .95, .7, 0), tip = add(b, [.05 * s, .13, -.01]);
    m.tube([{ at: b, r: [.036, .018], colour: k.hairColour, joint: 'head' }, { at: vmix(b, tip, .45), r: [.032, .015], colour: k.hairColour, joint: 'head' }, { at: tip, r: .003, colour: INK, joint: 'head' }], { sides: 7 });
    // The pink lining lies .019 forward, just clear of the ear's .018 radius. Its winding turns
    // over with the side, hence the flip.
    m.fan([add(b, [-.02 * s, .02, .019]), add(b, [.026 * s, .02, .019]), add(tip, [-.006 * s, -.03, .008])], '#f2b9a8', 'head', { flip: s > 0, glow: .5 });
  }
}
