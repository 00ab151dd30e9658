// Measures of people, and the surfaces on which their parts lie.
import { vmix, mix, clamp, smooth, sin, cos, PI, abs, max, sqrt, rgb, tint } from './math';
import { Mesh } from './mesh';
import { jointsOf, SKINNED } from './people-skeleton';

export const GOLD = '#c9a35a', PALE = '#f8e7b6', INK = '#171a22';
export const table = (rows, y) => { // rows from top to bottom: [y, ...values]
  if (y >= rows[0][0]) return rows[0].slice(1);
  for (let i = 1; i < rows.length; i++) if (y >= rows[i][0]) return vmix(rows[i].slice(1), rows[i - 1].slice(1), (y - rows[i][0]) / (rows[i - 1][0] - rows[i][0]));
  return rows.at(-1).slice(1);
};
// Men are broad above and straight below, women narrow at the waist and wide at the hem.
const MAN = [[1.452, .056, .054, -.006], [1.418, .07, .06, -.012], [1.396, .132, .074, -.016], [1.37, .172, .09, -.014], [1.33, .187, .102, -.008], [1.27, .186, .118, .002], [1.18, .168, .114, .004], [1.08, .142, .103, 0], [.98, .143, .108, 0]];
const WOMAN = [[1.452, .041, .043, -.006], [1.418, .047, .048, -.01], [1.396, .088, .06, -.014], [1.37, .12, .074, -.012], [1.33, .13, .088, -.004], [1.27, .133, .113, .012], [1.21, .126, .112, .014], [1.12, .102, .086, .002], [1.05, .1, .084, 0], [.98, .124, .102, 0]];
const SKIRTS = [
  [[1.1, .124, .1], [1.0, .144, .112], [.93, .162, .134], [.8, .182, .16], [.5, .218, .2], [.25, .248, .236], [.03, .28, .268]],
  [[1.1, .11, .092], [1.0, .138, .112], [.93, .166, .142], [.8, .194, .174], [.5, .238, .224], [.25, .285, .272], [.03, .342, .325]],
];

export const bodyW = y => {
  const c = smooth(1.08, 1.22, y), h = 1 - smooth(.95, 1.06, y);
  return { chest: c, hips: h * (1 - c), spine: (1 - h) * (1 - c) };
};
export const skirtW = (a, y) => {
  const L = smooth(-.5, .5, sin(a)), F = smooth(-.5, .5, cos(a)), s = 1 - smooth(.74, .95, y), d = 1 - smooth(.38, .58, y), w = { hips: 1 - s };
  for (const [q, k] of [['fl', F * L], ['fr', F * (1 - L)], ['bl', (1 - F) * L], ['br', (1 - F) * (1 - L)]]) { w[`s_${q}1`] = k * s * (1 - d); w[`s_${q}2`] = k * s * d; }
  return w;
};

/** What all parts of one person are made with: the mesh, the look, and where chest, skirt and face are. */
export function measured(look) {
  const k = { girth: 1, skin: '#f3cfae', hairColour: '#1b1d27', hair: 'knot', cut: 'robe', sleeve: 'wide', head: 1, eye: '#2a3a3a', ...look };
  const c = k.colours, f = k.woman ? 1 : 0, m = new Mesh(jointsOf(f).slice(0, SKINNED).map(j => j[0]));
  const profile = f ? WOMAN : MAN, SKIRT = SKIRTS[f], g = k.girth;
  const torso = y => { const [rx, rz, cz] = table(profile, y), b = mix(1, g, 1 - smooth(1.34, 1.4, y)); return [rx * b, rz * b, cz]; };
  /** The pattern's colour on the dark or light ground of borders. */
  const woven = () => { const [r, gr, b] = rgb(c.panel); return r * .3 + gr * .6 + b * .1 > .25 ? tint(c.fade, INK, .2) : tint(c.accent, GOLD, .45); };
  /** A point on the chest's front at x, y, lifted by `off`. */
  const onChest = (x, y, off = .007) => { const [rx, rz, cz] = torso(y), u = clamp(x / rx, -.97, .97); return [x, y, cz + (rz + off) * sqrt(1 - u * u) + off * .4]; };

  // The head is a surface known by formula, so that eyes and brows can lie on it.
  function headAt(a, t, off = 0) {
    const z = k.head * 1.12, up = t > 0, w = up ? sqrt(max(0, 1 - t * t)) : sqrt(max(0, 1 - abs(t) ** 2.5)) * (1 - (f ? .32 : .1) * abs(t) ** (f ? 1.5 : 2.2)), q = cos(a);
    const rx = (.092 - f * .001) * w + off, rz = .108 * w + off, cz = .012 + (up ? 0 : .014 * t * t);
    return [rx * sin(a) * z, 1.578 + (t * (.128 + off)) * z + .012 * (z - 1), (cz + rz * Math.sign(q) * abs(q) ** (q > 0 ? .92 : 1)) * z];
  }
  function onFace(x, t, off = .002) { const w = headAt(PI / 2, t)[0]; return headAt(Math.asin(clamp(x / w, -.98, .98)), t, off); }
  return { m, k, c, f, g, SKIRT, torso, woven, onChest, headAt, onFace };
}
