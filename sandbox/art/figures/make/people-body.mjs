// Trunk, arms and legs of people, with the cloth that lies on them.
import { add, sub, mul, dot, cross, norm, mix, clamp, smooth, sin, cos, PI, abs, max, min, tint, dark } from './math';
import { ARM, dropOf, shoulder } from './people-skeleton';
import { GOLD, PALE, INK, bodyW } from './people-measures.mjs';
import { ruff } from './people-wear.mjs';

export function body(who) {
  const { m, k, c, f, torso, onChest } = who;
  // Rows run from the collar down to the waist. The number of columns is even, so that the darker
  // odd ones alternate right round, with no two alike where the ring closes.
  const ys = [1.452, 1.418, 1.396, 1.37, 1.33, 1.27, 1.18, 1.08, .99], n = 14;
  m.grid(ys.map(y => Array.from({ length: n }, (_, i) => {
    // Shade on the flanks below the arms: nothing in front or at 1.4, nearly a quarter at the
    // sides from 1.2 down. Column 3 at height 1.18 has a sine of .975, which gives about .24.
    const a = i / n * 2 * PI, [rx, rz, cz] = torso(y), under = smooth(.75, 1, abs(sin(a))) * smooth(1.4, 1.2, y) * .25;
    // The power of 24 keeps the crease of a bare chest to the front column: its neighbour, with a
    // cosine of .9, gets only 8% of it. Without max(0, …) the even power would draw the same
    // crease down the back. On clothes the height picks the colour, so a row added above 1.41
    // becomes collar.
    return { at: [rx * sin(a), y, cz + rz * cos(a)], colour: k.bare ? dark(k.skin, (1 - under) * (1 - .3 * max(0, cos(a)) ** 24 * smooth(1.36, 1.3, y)) * (1 - .18 * smooth(1.25, 1.17, y))) : y > 1.41 ? (y > 1.44 ? GOLD : c.panel) : dark(tint(c.main, c.fade, smooth(1.25, .9, y) * .35), (1 - under) * (1 - .2 * (i % 2) * smooth(1.34, 1.14, y))), joint: bodyW(y) };
  })), { wrap: true, flip: true, line: k.armour ? 0 : .0065 });
  // Starts inside the trunk and passes from chest to neck to head, so that it bends with them. It
  // stays open because both ends are meant to be out of sight.
  m.tube([{ at: [0, 1.36, -.012], r: .046, colour: dark(k.skin, .62), joint: 'chest' }, { at: [0, 1.43, -.008], r: .05 - f * .015, colour: dark(k.skin, .7), joint: 'neck' }, { at: [0, 1.52, .0], r: .05 - f * .015, colour: dark(k.skin, .8), joint: 'head' }], { sides: 7, line: 0, open: true });
  if (k.bare) { // a strap of cloth across the chest
    // Six columns across the strap, two pairs of them at the same place: gold meets cloth there at
    // a hard edge instead of blending.
    m.grid([[.11, 1.385], [.07, 1.33], [0, 1.23], [-.07, 1.14], [-.12, 1.07]].map(([x, y]) => [-1, -.7, -.7, .7, .7, 1].map((o, i) => ({ at: onChest(x + o * .026, y + o * .022, .009), colour: i % 5 ? (i === 1 || i === 4 ? GOLD : c.main) : GOLD, joint: bodyW(y) }))), { line: 0, flip: true });
    ruff(who);
  }
  if (!k.bare && !k.armour) {
    // the opening at the neck, then the two crossed lapels
    m.fan([[.05, 1.43], [.05, 1.38], [0, 1.27], [-.05, 1.38], [-.05, 1.43]].map(([x, y]) => onChest(x, y, .003)), c.inner, 'chest', { flip: true, mid: dark(c.inner, .86) });
    // The last number given to onChest is the distance from the chest, and it decides what covers
    // what: inner cloth .003, skin .008, lapels .012 and .017.
    m.fan([[.034, 1.45], [.032, 1.4], [0, 1.335], [-.032, 1.4], [-.034, 1.45]].map(([x, y]) => onChest(x, y, .008)), k.skin, 'chest', { flip: true, mid: dark(k.skin, .82) });
    // Each lapel starts beside the neck and crosses to the other side; s mirrors it. Its end at
    // 1.04 lies within the height of the sash, 1.085 to .99, and a gown's end at 1.12 within the
    // higher sash that f gives it.
    const low = k.cut === 'gown' ? 1.12 : 1.04, run = s => [[.046, 1.452], [.054, 1.41], [.046, 1.37], [.014, 1.3], [-.03, mix(1.3, low, .5)], [-.066 - .01 * (1.12 - low) * 10, low]].map(([x, y]) => [x * s, y]);
    // The second lapel lies .005 further out, so the one that starts on the figure's left covers
    // the other where they cross.
    lapel(who, run(-1), .012); lapel(who, run(1), .017);
    if (k.motif && !k.cape) for (const s of [1, -1]) { // a woven roundel on either side of the breast
      // Every other point is drawn in to .72 of the radius, so 12 points make a rosette of six
      // tips and 8 points one of four.
      const at = (q, n, o, x = f ? .078 : .11, y = f ? 1.3 : 1.285) => Array.from({ length: n }, (_, i) => { const a = i / n * 2 * PI, h = q * (i % 2 ? 1 : .72); return onChest(s * x + h * sin(a), y + h * cos(a), o); }), size = f ? .026 : .034;
      m.fan(at(size, 12, .005), tint(c.accent, GOLD, .5), 'chest', { flip: true, mid: tint(c.panel, c.main, .3), glow: .3 }); m.fan(at(size * .5, 8, .007), PALE, 'chest', { flip: true, mid: GOLD, glow: .3 });
    }
  }
  // sash with gold edges and a jade stone
  const top = f && k.cut === 'gown' ? 1.17 : 1.085, low = top - (k.cut === 'gown' ? .1 : .095), B = [];
  // Height, distance from the trunk and colour of each row. The first and last are almost on the
  // cloth and give the sash its thickness; steps of .002 at one height make the gold edges sharp.
  for (const [y, o, col] of [[top, .002, GOLD], [top, .013, PALE], [top - .012, .016, GOLD], [top - .012, .014, c.sash], [(top + low) / 2, .019, tint(c.sash, PALE, .12)], [low + .012, .014, dark(c.sash, .7)], [low + .012, .016, PALE], [low, .013, GOLD], [low, .002, dark(GOLD, .5)]]) {
    const [rx, rz, cz] = torso(y);
    B.push(Array.from({ length: 16 }, (_, i) => { const a = i / 16 * 2 * PI; return { at: [(rx + o) * sin(a), y, cz + (rz + o) * cos(a)], colour: col, joint: bodyW(y) }; }));
  }
  m.grid(B, { wrap: true, flip: true, line: 0 });
  // The middle row of the sash stands .019 off the trunk. With .016 here, a disc needs a dz above
  // .003 to show: the gold one comes to .020, the stone to .024.
  const y = (top + low) / 2, z = torso(y)[1] + torso(y)[2] + .016, disc = (r, dz, col, o) => m.fan(Array.from({ length: 10 }, (_, i) => [r * sin(i / 5 * PI), y + r * cos(i / 5 * PI), z + dz]), col, bodyW(y), { flip: true, glow: .8, ...o });
  disc(.033, .004, GOLD, { mid: PALE }); disc(.022, .008, c.accent, { mid: tint(c.accent, '#ffffff', .55) });
}

/** A band on the chest: thin gold, dark cloth, thin gold. */
function lapel(who, points, off) {
  const { m, c, f, onChest } = who;
  // Offsets in half widths from the middle line, with doubled ones for hard edges. The last
  // reaches 1.15, so the under-collar sticks out beyond the band.
  const half = f ? .021 : .026, cols = [[-1, GOLD], [-.66, GOLD], [-.66, c.panel], [.4, dark(c.panel, .9)], [.4, PALE], [.6, GOLD], [.6, c.inner], [1.15, dark(c.inner, .8)]];
  m.grid(points.map(([x, y], i) => {
    // The direction comes from the neighbouring points, or from one neighbour at the ends, and the
    // band spreads at right angles to it.
    const a = points[max(0, i - 1)], b = points[min(points.length - 1, i + 1)], d = norm([b[0] - a[0], b[1] - a[1], 0]), side = points[0][0] > 0 ? -1 : 1; // the white under-collar shows at the neck
    // For the lapel from the other side the offsets change sign, which keeps the under-collar at
    // the neck, and the list is reversed so that they still rise and the triangles face outwards.
    // The last point drops to .002 to slip behind the sash.
    return (side > 0 ? cols : cols.map(([o, q]) => [-o, q]).reverse()).map(([o, col]) => ({ at: onChest(x - d[1] * o * half, y + d[0] * o * half, i < points.length - 1 ? off : .002), colour: col, joint: bodyW(y) }));
  }), { line: 0, glow: .25, flip: true });
}

export function arm(who, s) {
  const { m, k, c, f, g, woven } = who;
  // s is 1 for the left arm and -1 for the right. Places along the arm are shares of L from the
  // shoulder, and the hand goes on past 1.
  const q = s > 0 ? 'l' : 'r', A = q + '_arm', F = q + '_fore', H = q + '_hand', V = q + '_sleeve', S = shoulder(f, s), d = [ARM[0] * s, ARM[1], 0], L = .48;
  // e is the part of the drop at right angles to the arm, the way a sleeve hangs. Mirroring an arm
  // flips the cross product, and multiplying by s flips it back, so thumb and palm match on both
  // sides.
  const drop = dropOf(s), e = norm(sub(drop, mul(d, dot(drop, d)))), b = mul(cross(d, e), s), wide = k.sleeve === 'wide', narrow = f * .006;
  const at = (t, u, v) => [0, 1, 2].map(i => S[i] + d[i] * t * L + e[i] * u + b[i] * v);
  // The shares add up to 1 only because the chest lets go by .2, before the forearm takes over at
  // .4; ranges that overlap would add up to more. At t 1, cloth hanging .2 low in a wide sleeve
  // goes .95 to the sleeve joint and .05 to the forearm.
  const armW = (t, low) => {
    const ch = 1 - smooth(-.12, .2, t), fo = smooth(.4, .62, t), sl = wide ? smooth(.05, .16, low) * smooth(.5, .8, t) * .95 : 0;
    return { chest: ch, [A]: (1 - ch) * (1 - fo), [F]: fo * (1 - sl), [V]: fo * sl };
  };
  const upper = k.armour && k.armSleeve ? k.armSleeve : c.main;
  if (k.sleeve !== 'none') {
    // Each row holds the place along the arm, the reach above and below it, half the thickness,
    // and a number for the trim. A negative reach above, as in the first two rows, puts the upper
    // edge below the arm's line. deep sets how far a wide sleeve hangs: .26 or .37 at the cuff.
    const deep = f ? 1.04 : .74, rows = wide
      ? [[-.1, -.03, .036, .008], [-.06, -.008, .05, .036], [.04, .036, .066, .058], [.13, .055, .07, .06], [.4, .054, .1, .056], [.56, .054, .165 * deep, .06], [.76, .054, .255 * deep, .064], [.87, .054, .302 * deep, .066, 5], [1.0, .054, .347 * deep, .066, 1], [1.02, .054, .354 * deep, .066, 2]]
      : [[-.1, -.03, .036, .008], [-.06, -.008, .05, .036], [.04, .036, .06, .057], [.13, .054, .06, .058], [.26, .055, .056, .054], [.42, .05, .052, .048], [.52, .049, .052, .047], [.62, .044, .046, .043, 3], [.64, .046, .048, .045, 4], [.93, .036, .037, .035, 4], [.95, .038, .039, .037, 2]];
    // len stretches the sleeve alone: the joint shares still go by the plain t, and the hand stays
    // where it is.
    const n = wide ? 10 : 8, R = [], len = k.arms ?? 1;
    for (const [t, up, low, th, trim] of rows) {
      const ring = col => Array.from({ length: n }, (_, i) => {
        // Hanging cloth thins to .55 of its thickness once it is .2 deep. Beyond half the arm it
        // also slants outwards: at t 1, a point .25 below the arm moves out by .055.
        const a = i / n * 2 * PI, u = sin(a), l = u > 0 ? u * low : u * up, flat = u > 0 ? 1 - .45 * smooth(.05, .2, low * u) : 1, slant = wide && t > .5 ? max(0, l) * .22 * (t - .5) * 2 : 0;
        const tone = col ?? dark(tint(upper, c.fade, clamp((t * .55 + max(0, l) * 2.6) * .8)), 1 - .34 * smooth(.02, .12, abs(l)) * (i % 2) - (u > 0 ? .0 : 0));
        return { at: at(t * len + slant / L, (l - narrow) * g ** .6, cos(a) * (th - narrow) * flat * g ** .6), colour: tone, joint: armW(t, l) };
      });
      // Trim 5 is a gold piping: two rings at one place, then two more .01 further on, so both its
      // edges are hard.
      if (trim === 5) R.push(ring(), ring(GOLD), ring(GOLD).map((v, i) => ({ ...v, at: add(v.at, mul(d, .01)) })), ring(c.panel).map(v => ({ ...v, at: add(v.at, mul(d, .01)) }))); else if (trim === 1) {
        // Odd points are pulled back .042 and even ones .014, which makes the zigzag.
        const saw = col => ring(col).map((v, i) => ({ ...v, at: sub(v.at, mul(d, i % 2 ? .042 : .014)) })); // the teeth of the hem come again on the cuff
        R.push(...(k.plain ? [] : [saw(c.panel), saw(woven())]), ring(k.plain ? dark(c.panel, .8) : woven()), ring(GOLD));
      } else if (trim === 2) R.push(ring(PALE)); else if (trim === 3) R.push(ring()); else if (trim === 4) R.push(ring(t < .7 ? GOLD : c.panel), ...(t < .7 ? [ring(c.panel)] : [ring(GOLD)])); else R.push(ring());
    }
    // The right arm is a mirror image, which turns its triangles round, so only the left is
    // flipped.
    m.grid(R, { wrap: true, flip: s > 0 });
    // Takes the last ring as the mouth, so the cuff has to stay the last row. The second row is a
    // single point inside the sleeve, which makes a dark funnel.
    if (wide) { const mouth = R.at(-1); m.grid([mouth.map(v => ({ ...v, at: sub(v.at, mul(d, .004)), colour: dark(c.inner, .5) })), mouth.map(() => ({ at: at(.9, .05, 0), colour: dark(c.panel, .3), joint: armW(.9, .05) }))], { wrap: true, flip: s > 0, line: 0, glow: .5 }); } // the lining
    // A wide sleeve has no arm in it. This thin tube fills the view into the mouth up to .93,
    // shortly before the hand begins at .95.
    if (wide) m.tube([{ at: at(.55, 0, 0), r: .034, colour: c.inner, joint: { [A]: .4, [F]: .6 } }, { at: at(.93, 0, 0), r: .028, colour: dark(c.inner, .8), joint: F }], { sides: 5, line: 0, open: true });
  } else {
    m.tube([[-.08, .05], [.03, .068], [.22, .06], [.44, .047], [.54, .046], [.68, .047], [.94, .031]].map(([t, r]) => ({ at: at(t, 0, 0), r: r * g ** .7, colour: dark(k.skin, 1 - .1 * t), joint: armW(t, 0) })), { sides: 8, up: e });
    // A bracer slightly thicker than the arm under it, and carried by the forearm alone, so it
    // does not bend at the elbow.
    m.tube([{ at: at(.66, 0, 0), r: .05 * g ** .7, colour: GOLD, next: c.panel, joint: F }, { at: at(.9, 0, 0), r: .038 * g ** .7, colour: c.panel, next: GOLD, joint: F }, { at: at(.93, 0, 0), r: .037 * g ** .7, colour: GOLD, joint: F }], { sides: 8, up: e });
  }
  // a loosely closed hand: the palm faces the body, the thumb lies in front, four fingers curl round what it holds
  const sk = k.skin, z = g ** .3 * (f ? .9 : 1.1), deepLine = dark(sk, .5);
  m.tube([{ at: at(.95, 0, 0), r: .023 * z, colour: dark(sk, .85), joint: H }, { at: at(1.015, .002, 0), r: [.019 * z, .028 * z], colour: sk, joint: H }, { at: at(1.095, .002, 0), r: [.015 * z, .038 * z], colour: sk, joint: H }, { at: at(1.115, .002, 0), r: [.01 * z, .034 * z], colour: dark(sk, .7), joint: H }], { sides: 6, up: e, line: .004 });
  for (let i = 0; i < 4; i++) {
    // q is now the three points of one finger: root, knuckle, and a tip that turns back towards
    // the palm. The side's letter is hidden here, but H already holds the joint's name.
    const u = (i - 1.5) * .0195 * z, l = [1.17, 1.185, 1.175, 1.15][i], q = [0, 1, 2].map(j => [at(1.085, u, .004), at(l, u * 1.02, .002), at(l - .012, u * .96, -.026 * z)][j]);
    // With four sides, two corners of each ring point at the neighbouring fingers. Those are
    // painted dark and part the fingers, which have no ink line.
    m.tube(q.map((x, j) => ({ at: x, r: [.0105, .0098, .008][j] * z, colour: j === 1 ? tint(sk, '#ffffff', .12) : sk, joint: H })), { sides: 4, up: e, line: 0, glow: .6, paint: (x, a, b) => abs(b) > .7 ? deepLine : x });
  }
  m.tube([{ at: at(1.02, -.024 * z, -.004), r: .013 * z, colour: dark(sk, .9), joint: H }, { at: at(1.085, -.045 * z, -.012), r: .0125 * z, colour: sk, joint: H }, { at: at(1.14, -.04 * z, -.022), r: .009 * z, colour: tint(sk, '#ffffff', .1), joint: H }], { sides: 5, line: .003, up: e });
}

export function legs(who) {
  const { m, k, c, g } = who;
  // Long clothes cover the thighs, so these legs start at .74 instead of .9, with fewer sides and
  // no ink line.
  const long = ['robe', 'gown', 'coat'].includes(k.cut), cloth = k.trousers ?? tint(c.panel, INK, .35), boot = k.boot ?? '#2a2c38';
  for (const [q, s] of [['l', 1], ['r', -1]]) {
    const L = q + '_leg', S = q + '_shin', F = q + '_foot', x = .088 * s, w = g ** .5;
    const shaft = k.barefoot ? k.skin : boot;
    // The knee lies between .54 and .45, where the shares pass from .8 thigh to .8 shin, so the
    // cloth bends instead of breaking. Near the foot the width no longer follows w, so that it
    // meets a foot of fixed size.
    m.tube([{ at: [.085 * s, long ? .74 : .9, 0], r: .074 * w, colour: cloth, joint: L }, ...(long ? [] : [{ at: [.086 * s, .68, .004], r: .07 * w, colour: cloth, joint: L }]), { at: [x, .54, .01], r: .058 * w, colour: cloth, joint: { [L]: .8, [S]: .2 } }, { at: [x, .45, .012], r: .055 * w, colour: cloth, joint: { [L]: .2, [S]: .8 } }, { at: [x, .34, .004], r: .056 * w, colour: dark(cloth, .8), next: GOLD, joint: S }, { at: [x, .318, .002], r: .053 * w, colour: GOLD, next: shaft, joint: S }, { at: [.089 * s, .2, -.004], r: .043 * w, colour: shaft, joint: S }, { at: [.09 * s, .085, -.008], r: .04, colour: dark(shaft, .8), joint: { [S]: .4, [F]: .6 } }, { at: [.09 * s, .04, -.006], r: .038, colour: dark(shaft, .7), joint: F }], { sides: long ? 6 : 8, up: [0, 0, 1], line: long ? 0 : .006, open: true });
    // The foot runs along z, so its height must point along y. With the usual z the cross product
    // would be almost zero and the width would lose its direction.
    m.tube([{ at: [.09 * s, .036, -.055], r: [.026, .03], colour: shaft, joint: F }, { at: [.09 * s, .042, -.02], r: [.038, .04], colour: shaft, joint: F }, { at: [.092 * s, .036, .05], r: [.043, .034], colour: tint(shaft, '#8892a8', .12), joint: F }, { at: [.095 * s, .03, .11], r: [.038, .027], colour: shaft, joint: F }, { at: [.096 * s, .034, .145], r: [.018, .016], colour: k.barefoot ? shaft : GOLD, joint: F }], { sides: 7, up: [0, 1, 0], line: .005 });
  }
}
