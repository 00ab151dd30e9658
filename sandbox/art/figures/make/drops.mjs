// What lies on the ground or grows there: a pouch, ingots, a light, a stone of remembrance; a well, an herb, clay, dry wood; the mist that everybody comes out of. Standing at zero.
import { sin, cos, PI, tint, dark } from './math';
import { Mesh } from './mesh';

const GOLD = '#c9a35a', PALE = '#f8e7b6', INK = '#1a1e29';
export const DROPS = ['pouch', 'ingots', 'light', 'stone', 'well', 'herb', 'clay', 'wood', 'mist'];
/**
 * `parent` is an index into this list, -1 for none. The mesh hangs on `root` alone; `head` and
 * `hurt` only mark places.
 */
export const DROP_JOINTS = [{ name: 'root', parent: -1, at: [0, 0, 0] }, { name: 'head', parent: 0, at: [0, .75, 0] }, { name: 'hurt', parent: 0, at: [0, .3, 0] }];

/**
 * `r` is asked only for the pouch's cloth; the other shapes come out alike each time.
 */
export function drop(r, shape) {
  const m = new Mesh(['root']), w = 'root';
  // Turns a profile round the vertical axis. A row is height, radius, colour and, optionally, a
  // second colour handed on as `next`; `q` comes last and overrides the usual ten sides.
  const turned = (rows, q = {}, x = 0, z = 0) => m.tube(rows.map(([y, a, c, c2]) => ({ at: [x, y, z], r: a, colour: c, next: c2, joint: w })), { sides: 10, up: [0, 0, 1], ...q });
  switch (shape) {
    case 'pouch': {
      const cloth = r.pick(['#8c2f2a', '#1c665b', '#3b4f8a', '#6a3f86']);
      // The radius shrinks to .09 at height .36 and widens again to .17, which makes the tied neck
      // and the open frill above it.
      turned([[0, .16, dark(cloth, .7)], [.05, .25, cloth], [.17, .28, tint(cloth, '#ffffff', .08)], [.3, .2, cloth], [.36, .09, dark(cloth, .8), GOLD], [.39, .095, PALE, cloth], [.47, .17, tint(cloth, '#ffffff', .15)], [.48, .1, dark(cloth, .6)]]);
      m.ball([0, .19, .27], [.06, .06, .03], GOLD, w, { sides: 8, rows: 5, line: .004 });
      m.ball([.1, .34, .08], [.025, .03, .025], '#3fb8a2', w, { sides: 7, rows: 5, line: .004, glow: .6 });
      break;
    }
    case 'ingots':
      // Three lie on the ground and the fourth rests on them, .14 higher.
      for (const [x, y, z] of [[-.17, 0, .05], [.17, 0, .05], [0, 0, -.16], [0, .14, 0]]) {
        // The square of t lifts both ends: the centre line is at .07 in the middle and .14 at the
        // tips, where the width falls from .07 to about .046.
        m.tube([-1, -.7, -.3, .3, .7, 1].map((t) => ({ at: [x + t * .17, y + .07 + .07 * t * t, z], r: [.07 * (1 - .35 * t * t), .06], colour: Math.abs(t) > .6 ? PALE : GOLD, joint: w })), { sides: 8, up: [0, 1, 0], glow: .3 });
        m.ball([x, y + .12, z], [.07, .055, .06], PALE, w, { sides: 8, rows: 5, line: .004, glow: .4 });
      }
      break;
    case 'light':
      // `Math.max` keeps the lower half in the plain colour; only above the middle does it get
      // lighter, by .7 at most.
      m.ball([0, .36, 0], [.15, .15, .15], (u) => tint('#3fb8a2', '#ffffff', Math.max(0, u) * .7), w, { sides: 10, rows: 8, line: .006, glow: .9 });
      // Three bands start a third of a turn apart, and each climbs from .2 to .56 over 198
      // degrees. The offsets .2 and 8.4 make the sine equally small at k = 0 and k = 8, so both
      // ends taper alike.
      for (let i = 0; i < 3; i++) m.tube(Array.from({ length: 9 }, (_, k) => { const a = k / 8 * PI * 1.1 + i * 2 * PI / 3; return { at: [.25 * cos(a), .2 + k * .045, .25 * sin(a)], r: .022 * sin((k + .2) / 8.4 * PI) + .002, colour: k % 2 ? PALE : '#a5f0de', joint: w }; }), { sides: 5, line: .003, glow: .9 });
      break;
    case 'well':
      // The profile climbs the outside, crosses the rim at .5 and goes down inside to .4, where
      // the flat ball of water closes it.
      turned([[0, .5, '#4d5766'], [.06, .5, '#7b8698'], [.4, .46, '#8d98aa'], [.42, .5, '#9aa5b6'], [.5, .5, '#b4bdca', '#566173'], [.5, .4, '#566173'], [.4, .38, '#2f6f86']], { sides: 14 });
      m.ball([0, .4, 0], [.38, .02, .38], '#7fd0dc', w, { sides: 14, rows: 4, line: 0, glow: .7 });
      for (const x of [-.46, .46]) m.tube([[.3, .045], [1.25, .04]].map(([y, a]) => ({ at: [x, y, 0], r: a, colour: '#6b4a34', joint: w })), { sides: 6, up: [0, 0, 1] });
      m.tube([-.62, .62].map((x) => ({ at: [x, 1.22, 0], r: .045, colour: '#7d5840', joint: w })), { sides: 6, up: [0, 1, 0] });
      // The rope ends at .75, just under the bucket's top at .76, so the two meet; both stand at x
      // = .05.
      m.tube([[1.2, .01], [.75, .012]].map(([y, a]) => ({ at: [.05, y, 0], r: a, colour: GOLD, joint: w })), { sides: 5, up: [0, 0, 1], line: .002 });
      m.tube([[.55, .1, '#7d5840'], [.75, .13, '#94694c'], [.76, .1, INK]].map(([y, a, c]) => ({ at: [.05, y, 0], r: a, colour: c, joint: w })), { sides: 9, up: [0, 0, 1] });
      break;
    case 'herb':
      for (let i = 0; i < 9; i++) {
        // Steps of 2.4 radians, close to the golden angle, keep leaves from lying over each other.
        // Later ones reach further out and stay lower: `far` goes from .1 to .276 and `top` from
        // .5 to .276.
        const a = i * 2.4, far = .1 + .022 * i, top = .5 - .028 * i;
        m.tube([0, .35, .7, 1].map((t) => ({ at: [cos(a) * far * (.3 + 1.6 * t), top * t * (1.5 - .5 * t), sin(a) * far * (.3 + 1.6 * t)], r: [.055 * sin(PI * (.15 + .8 * t)), .012], colour: t > .6 ? '#8fd08a' : '#3f8a5c', joint: w })), { sides: 5, up: [0, 1, 0], line: .004 });
      }
      for (const [x, y, z, a] of [[0, .62, 0, .13], [-.15, .48, .08, .1], [.16, .5, .05, .1], [.02, .46, .17, .09]]) {
        m.ball([x, y, z], [a, a * .62, a], (u) => tint('#8a4fc4', '#f0d4ff', Math.max(0, u) * .7), w, { sides: 9, rows: 6, line: .005, glow: .5 });
      }
      break;
    case 'clay':
      // Mind the order: x, z, radius, then height. Centres lie at .45 of the height, so the lumps
      // sink into the ground and show no round underside.
      for (const [x, z, a, y] of [[0, 0, .34, .26], [-.3, .14, .22, .16], [.3, .1, .24, .18], [.06, .3, .18, .12]]) {
        m.ball([x, y * .45, z], [a, y, a * .8], (u) => tint('#8f3f2c', '#e08a5c', Math.max(0, u) * .7), w, { sides: 9, rows: 6 });
      }
      m.tube([[0, .2], [.75, .34]].map(([x, y]) => ({ at: [x - .1, y + .1, -.05], r: .025, colour: '#7d5840', joint: w })), { sides: 5, up: [0, 1, 0] });
      break;
    case 'wood':
      for (const [x, y, z] of [[-.17, .09, 0], [0, .09, .03], [.17, .09, -.02], [-.09, .24, .02], [.09, .24, 0], [0, .38, .01]]) {
        // `k % 3` is 0 only for the first and last ring: pale, narrower cut ends, with the bark
        // beginning .01 further in.
        m.tube([-.45, -.44, .44, .45].map((t, k) => ({ at: [x, y, z + t], r: k % 3 ? .085 : .07, colour: k % 3 ? '#7a5a3f' : '#d9b98a', joint: w })), { sides: 7, up: [0, 1, 0] });
      }
      m.tube([[-.3, .05], [-.2, .38], [0, .5], [.2, .38], [.3, .05]].map(([x, y]) => ({ at: [x, y, .12], r: [.02, .03], colour: '#b3433a', joint: w })), { sides: 5, up: [0, 0, 1], line: .003 });
      break;
    case 'mist':
      for (const [x, y, z, a] of [[0, .3, -.04, .3], [-.3, .19, .02, .2], [.3, .21, 0, .22], [-.13, .52, -.06, .2], [.14, .13, .2, .17], [-.16, .12, .2, .15], [.1, .72, -.08, .12]]) {
        // The shade is held between 0 and 1: at the top .45 + .6 would be 1.05, at the bottom
        // -.15.
        m.ball([x, y, z], [a, a * .8, a * .8], (u) => tint('#9fc6c4', '#f4fbf6', Math.max(0, Math.min(1, .45 + u * .6))), w, { sides: 12, rows: 8, line: 0, glow: .35 });
      }
      break;
    // `stone` has no case of its own and is made here, as is any name that isn't known.
    default:
      // Two rows share the height .1, so the radius steps from .32 to .24 as a flat ledge.
      turned([[0, .34, '#3c4556'], [.1, .32, '#566173', '#3c4556'], [.1, .24, '#3c4556'], [.16, .23, '#6b7688']], { power: .5 });
      m.tube([[.14, .2, '#566173'], [.6, .2, '#7b8698'], [.85, .19, '#8d98aa'], [.97, .13, '#9aa5b6'], [1, .04, '#9aa5b6']].map(([y, a, c]) => ({ at: [0, y, 0], r: [a, a * .4], colour: c, joint: w })), { sides: 12, up: [0, 0, 1], power: .6 });
      // The slab is about .08 deep here and the ribbon reaches .087, so it stands out just enough
      // to be seen.
      m.tube([[.3, .06], [.72, .06]].map(([y, a]) => ({ at: [0, y, .075], r: [a, .012], colour: '#c8402f', joint: w })), { sides: 6, up: [0, 0, 1], line: .003, glow: .4 });
      m.ball([0, .83, .08], [.035, .035, .02], INK, w, { sides: 7, rows: 4, line: 0 });
  }
  return m;
}
