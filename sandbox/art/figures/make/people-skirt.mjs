// What falls from the belt: skirts, coats, hems and the bands before them.
import { mix, vmix, clamp, smooth, sin, cos, PI, abs, max, tint, dark } from './math';
import { GOLD, PALE, INK, table, skirtW } from './people-measures.mjs';

/**
 * The skirt is one closed net: columns are angles round the body with 0 in front, rows are heights
 * from belt to hem. Ribbons, ring and hip layer read their radii from the same `SKIRT` table and
 * `wide`, so they follow when either changes.
 */
export function skirt(who) {
  const { m, k, c, f, g, SKIRT, woven } = who;
  if (k.cut === 'none') return;
  // `panel` is half the angle of the front panel in radians, and 0 means there is none. A hem
  // given in the look wins over that of the cut, even when it is 0.
  const short = k.cut === 'tunic' || k.cut === 'short', hem = k.hem ?? { robe: f ? .035 : .085, gown: .03, coat: f ? .04 : .085, tunic: .5, short: .62 }[k.cut], panel = { robe: .24, gown: .2, coat: .46, tunic: .2, short: 0 }[k.cut];
  const cols = [], n = short ? 16 : 22, e = .055; // [angle, zone, ridge 1 or valley 0 of a fold]
  if (panel) {
    // Colours blend between neighbouring columns, so a sharp edge needs two columns at one angle:
    // at `panel` the last panel column and the first gold one coincide.
    cols.push([-panel, 'p', .35], [0, 'p', 1], [panel, 'p', .35], [panel, 'g', .6], [panel + e, 'g', .6]);
    for (let i = 0; i <= n; i++) cols.push([panel + e + (2 * PI - 2 * panel - 2 * e) * i / n, 'm', i % 2]);
    // 2π − `panel` is the same direction as the first column's −`panel`, so the wrapped net closes
    // without a gap.
    cols.push([2 * PI - panel - e, 'g', .6], [2 * PI - panel, 'g', .6]);
  } else for (let i = 0; i < n; i++) cols.push([i / n * 2 * PI, 'm', i % 2]);
  // The filter leaves room for the border: a tunic with hem .5 and border .07 keeps only heights
  // above .63, that is 1, .88 and .68.
  const B = k.torn ? .03 : short ? .07 : .095, top = k.cut === 'gown' ? 1.09 : 1.0, ys = [top, .88, .68, .46, .24].filter(y => y > hem + B + .06), wide = (k.cut === 'gown' ? 1.04 : 1) * (1 + (g - 1) * .7);
  // below the cloth a woven border: gold thread, a dark band with saw teeth like those of the bronze drum, gold thread
  const rows = [...ys.map(y => [y, 'cloth']), [hem + B, 'cloth'], ...(k.torn ? [[hem, 'cloth']] : k.plain ? [[hem + B, 'band'], [hem, 'band']] : [[hem + B, 'gold'], [hem + B - .013, 'gold'], [hem + B - .013, 'band'], [hem + B * .5, 'band', 1], [hem + B * .5, 'teeth', 1], [hem + .014, 'teeth'], [hem + .014, 'gold'], [hem, 'gold']])];
  const band = c.band ?? tint(c.panel, INK, .12), teeth = woven(), tone = (z, kind, y, fold) => {
    // A ridge stays at 1.06 all the way down, while a valley sinks to .56 over the first third or
    // so.
    const t = clamp((top - y) / (top - hem)), shade = 1.06 - .5 * (1 - fold) * smooth(0, .35, t);
    if (kind === 'gold' || z === 'g') return dark(tint(GOLD, PALE, .35 * fold), .7 + .3 * shade);
    if (kind === 'band') return dark(z === 'p' ? c.fade : band, shade); if (kind === 'teeth') return dark(teeth, .4 + .6 * shade);
    return dark(z === 'p' ? tint(c.panel, dark(c.panel, .5), t) : tint(c.main, c.fade, smooth(.25, 1, t)), shade);
  };
  const net = rows.map(([y, kind, tooth]) => cols.map(([a, z, fold], i) => {
    // Folds are flat at the belt and reach full depth at .45, where a man's ridge stands about 4%
    // out and his valley 5% in.
    const [rx, rz] = table(SKIRT, y), t = smooth(top - .04, .45, y), r = wide * (1 + (f ? .11 : .09) * (fold - .55) * t) - (z === 'p' ? .012 * t : 0);
    // Both rows that meet at the teeth carry the flag and move alike: with a border of .095 ridges
    // rise .019 and valleys fall about .015, a zigzag without a hole. The torn wave has 13 whole
    // periods, so it matches where the net closes.
    const up = (k.torn && y < hem + .1 ? k.torn * (.5 + .5 * sin(a * 13)) * .16 : 0) + (tooth && z !== 'g' ? (fold > .5 ? .02 : -.016) * B * 10 : 0);
    return { at: [rx * r * sin(a), y + up + (y < .3 ? .022 * max(0, cos(a)) : 0), rz * r * cos(a)], colour: tone(z, kind, y, fold), joint: skirtW(a, y) };
  }));
  m.grid(net, { wrap: true, flip: true });
  if (k.motif) { // woven lozenges on the ridges of the folds; they lie on the net, so they bend with it
    // A joint missing on one side counts as 0, so the sum of the weights is kept: hips 1 blended
    // by .36 with hips .5 and another joint .5 gives .82 and .18.
    const mixV = (a, b, t) => ({ at: vmix(a.at, b.at, t), joint: Object.fromEntries([...new Set([...Object.keys(a.joint), ...Object.keys(b.joint)])].map(q => [q, mix(a.joint[q] ?? 0, b.joint[q] ?? 0, t)])) });
    const out = (v, o = .005) => ({ ...v, at: [v.at[0] * (1 + o / .2), v.at[1], v.at[2] * (1 + o / .2)] }), rim = tint(c.accent, GOLD, .5), spots = cols.flatMap(([, z, fold], i) => z === 'm' && fold === 1 ? [i] : []);
    spots.forEach((i, q) => {
      // `y` counts rows here, not height. Starting at row 2 or 1 in turn and skipping every other
      // row staggers the lozenges from ridge to ridge.
      for (let y = 2 - q % 2; y < ys.length; y += 2) {
        const v = net[y][i], P = [mixV(v, net[y - 1][i], .17), mixV(v, net[y][i + 1], .36), mixV(v, net[y + 1][i], .17), mixV(v, net[y][i - 1], .36)].map(x => ({ ...out(x), colour: rim }));
        m.grid([P, P.map(() => ({ ...out(v, .007), colour: PALE }))], { wrap: true, flip: true, line: 0, glow: .3 });
      }
    });
  }
  const strip = (x, l, half, middle, tip) => { // a hanging band of cloth in front
    const pts = [top - .01, .86, .72, top - l, top - l - .045].filter((y, i, a) => !i || y < a[i - 1]);
    // The last row sinks most in the middle, but as no column lies at 0, the inner ones at ±.7
    // fall by only .3 of `tip`.
    m.grid(pts.map((y, i) => [-1, -.7, -.7, .7, .7, 1].map((o, j) => ({ at: [x * (1 + 1.1 * (1 - y)) + o * half * (1 + .35 * (1 - y)), y - (i === pts.length - 1 ? (1 - abs(o)) * tip : 0), table(SKIRT, y)[1] * wide * (1 + .05 * smooth(1, .45, y)) + .014], colour: i === pts.length - 1 ? PALE : j % 5 ? middle : GOLD, joint: skirtW(x * 8, y) }))), { line: 0, flip: true });
  };
  if (k.cut !== 'short' && !k.plain) {
    if (f) { strip(.02, .5, .012, tint(c.sash, c.accent, .35), .01); strip(-.022, .4, .012, tint(c.sash, c.accent, .35), .01); }
    else if (short) strip(0, .34, .04, dark(c.panel, .8), .03);
    if (!f) { // a jade ring with a tassel at the belt
      const a = .62, q = (y, o = .03) => { const [rx, rz] = table(SKIRT, y); return [(rx * wide + o) * sin(a), y, (rz * wide + o) * cos(a)]; };
      m.tube([{ at: q(1.0), r: .005, colour: c.accent, joint: skirtW(a, 1) }, { at: q(.9), r: .005, colour: c.accent, joint: skirtW(a, .9) }, { at: q(.885), r: [.026, .007], colour: '#d8f4e4', joint: skirtW(a, .9) }, { at: q(.85), r: [.026, .007], colour: '#6fc4a8', joint: skirtW(a, .86) }, { at: q(.835), r: .008, colour: GOLD, joint: skirtW(a, .84) }, { at: q(.7), r: [.017, .009], colour: c.accent, joint: skirtW(a, .7) }], { sides: 6, line: .003 });
    }
  }
  if (k.cut === 'coat' || k.cut === 'gown') { // a short upper layer round the hips
    const rowsC = [top, .92, .82, .73, .73, .705].map((y, i) => Array.from({ length: 19 }, (_, q) => {
      // The layer is open in front, so it is not wrapped. The clamp puts columns 0 and 1 at .36
      // and .42, and the last two mirror them, which leaves a narrow gold edge on each side.
      // `drop` lifts the front by up to .05 and lowers the back by up to .11.
      const a = .42 + (2 * PI - .84) * clamp((q - 1) / 16) - (q ? 0 : .06) + (q === 18 ? .06 : 0), [rx, rz] = table(SKIRT, y), r = wide * 1.1 + .075 * smooth(1, .7, y) + .03 * smooth(1, .7, y) * (q % 2 - .5), drop = (.16 * smooth(1, -1, cos(a)) - .05) * smooth(1, .7, y);
      return { at: [rx * r * sin(a), y - drop, rz * r * cos(a)], colour: i > 3 || q === 0 || q === 18 ? GOLD : dark(tint(c.panel, c.accent, .3 * (1 - i / 3)), q % 2 ? 1.04 : 1 - .12 * i), joint: skirtW(a, y) };
    }));
    m.grid(rowsC, { flip: true, line: 0 });
  }
}
