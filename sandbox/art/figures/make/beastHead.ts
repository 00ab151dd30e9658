// Heads of beasts on four legs.
import { type BeastBody, type BuildName, SIDE } from './beastBody';
import { INK, round } from './kit';
import { add, type Colour, cos, cross, dark, mix, mul, norm, rgb, sin, smooth, tint, type Vector, vmix } from './math';
import type { Station, Tube } from './mesh';
import { bothSides, type Side } from './sides';

export function headOf(body: BeastBody): void {
  // Skull and mouth get the same value, so that jaw, fangs and nose stay in line with the muzzle
  // when it is lowered.
  const tip = body.name === 'buffalo' || body.name === 'deer' ? -0.085 : -0.045;
  skull(body, tip);
  mouth(body, tip);
  for (const side of bothSides) eye(body, side);
  const ear = ears[body.name];
  // A turtle has no entry in `ears` and goes without.
  if (ear) for (const side of bothSides) earOf(body, ear, side);
  if (body.look.mark) {
    const sign = [[0, 0.035], [0.012, 0.012], [0, -0.014], [-0.012, 0.012]];
    // Lower points lie slightly further forward, about 0.077 against 0.075, so the mark leans back
    // with the brow.
    const rim = sign.map(([x, y]) => body.atHead(x, body.build.skull.high * 0.82 + y * 0.55, 0.075 + 0.05 * (0.03 - y)));
    body.mesh.fan(rim, body.colours.accent, 'head', { flip: true, glow: 1, line: 0.003 });
  }
  for (const side of bothSides) horns(body, side);
}

/** `tip`: how low the nose is. */
function skull(body: BeastBody, tip: number): void {
  const { size, colours } = body;
  const { wide, high, snout, noseWide, noseHigh } = body.build.skull;
  // Sizes here are for a head of size 1; atHead() scales the places, and the radii are scaled
  // below. At 0.35 of the snout the width is already 0.62 of the way to the nose: a wolf's goes
  // from 0.094 to about 0.058, so the muzzle narrows early and then runs nearly even. `tip` comes
  // in by degrees, which slopes the bridge down.
  const rows: [z: number, y: number, wide: number, high: number][] = [
    [-0.05, 0.012, wide * 0.6, high * 0.7],
    [0, 0.02, wide * 0.98, high],
    [0.05, 0.02, wide, high * 0.98],
    [0.1, 0.004, wide * 0.78, high * 0.74],
    [0.1 + snout * 0.35, -0.014 + tip * 0.35, mix(wide, noseWide, 0.62), mix(high, noseHigh, 0.62)],
    [0.1 + snout * 0.75, -0.02 + tip * 0.8, noseWide * 1.1, noseHigh * 1.08],
    [0.1 + snout * 0.9, -0.022 + tip, noseWide * 0.8, noseHigh * 0.8],
  ];
  const path = rows.map(([z, y, rx, ry], i): Station => ({
    at: body.atHead(0, y, z),
    r: [rx * size, ry * size],
    colour: i > 3 ? tint(colours.fur, colours.dark, 0.12 * (i - 3)) : colours.fur,
    joint: 'head',
  }));
  const paint = (colour: Vector, _: number, y: number): Colour => vmix(colour, rgb(colours.belly), smooth(0.35, -0.35, y) * 0.9);
  body.mesh.tube(path, { sides: 10, side: SIDE, line: 0.006, glow: 0.15, paint });
}

function mouth(body: BeastBody, tip: number): void {
  const { mesh, size, colours, build } = body;
  const { wide, high, snout, noseWide, noseHigh } = build.skull;
  const end = 0.1 + snout * 0.66;
  const jaw: Station[] = [
    { at: body.atHead(0, -high * 0.55, 0.05), r: [wide * 0.6 * size, 0.022 * size], colour: colours.belly, joint: 'jaw' },
    {
      at: body.atHead(0, -0.02 + tip * 0.5 - noseHigh * 0.78 - 0.012, 0.1 + snout * 0.4),
      r: [mix(wide, noseWide, 0.7) * 0.85 * size, 0.02 * size],
      colour: colours.belly,
      joint: 'jaw',
    },
    { at: body.atHead(0, -0.016 + tip * 0.95 - noseHigh * 0.85, end), r: [noseWide * 0.8 * size, 0.013 * size], colour: colours.belly, joint: 'jaw' },
  ];
  // The upper face of the jaw is painted red, and shows as the inside of the mouth once the jaw
  // drops.
  mesh.tube(jaw, { sides: 7, side: SIDE, line: 0.005, paint: (colour, _, y) => (y > 0.5 ? rgb('#7a1f2a') : colour) });
  // This leaves wolf, fox and tiger. Their fangs hang on `head`, so they stay with the upper jaw
  // when the mouth opens.
  if (!build.hasHooves && body.name !== 'turtle') {
    const y = -0.03 + tip - noseHigh * 0.6;
    for (const side of bothSides) {
      const x = side * noseWide * 0.7;
      const fang: Station[] = [
        { at: body.atHead(x, y, end - 0.02), r: 0.009 * size, colour: '#fff6e0', joint: 'head' },
        { at: body.atHead(x, y - 0.032, end - 0.01), r: 0.001, colour: '#ffffff', joint: 'head' },
      ];
      mesh.tube(fang, { sides: 4, line: 0 });
    }
  }
  const nose = body.atHead(0, -0.012 + tip + noseHigh * 0.35, 0.1 + snout * 0.88);
  mesh.ball(nose, [noseWide * 0.75 * size, noseHigh * 0.6 * size, 0.022 * size], INK, 'head', { sides: 6, rows: 4, line: 0 });
}

/** Dark rim, colour and pupil; tame ones have a spark. */
function eye(body: BeastBody, side: Side): void {
  const { mesh, look, size, colours, build } = body;
  const { wide, high } = build.skull;
  const { hasHooves } = build;
  // The power 0.4 lets eyes grow more slowly than heads: a head of 1.22 has eyes only about 1.08
  // times as large.
  const r = (look.eyes ?? 1) * (body.name === 'fox' ? 0.021 : 0.022) * size ** 0.4;
  // Hoofed beasts look mostly sideways, the others mostly ahead. `out` also sets the plane in
  // which the discs below are drawn.
  const out = norm([side * (hasHooves ? 0.9 : 0.62), 0.22, hasHooves ? 0.4 : 0.75]);
  const at = body.atHead(side * (wide * (hasHooves ? 0.86 : 0.72)), high * 0.34 + 0.012, 0.1 + (hasHooves ? -0.005 : 0));
  const across = norm(cross([0, 1, 0], out));
  const up = cross(out, across);
  const disc = (rx: number, ry: number, off: number, colour: Colour, shift = 0): void => {
    const rim = round(8, (angle) => {
      // `across` has a positive x for both eyes, so the product with `side` picks the outer half
      // of the rim. Lifting it by 0.35 of the height slants the eye of a beast without hooves.
      const slant = cos(angle) * side > 0 && !hasHooves ? 0.35 * ry : 0;
      return add(at, add(add(mul(across, rx * cos(angle) + shift), mul(up, ry * sin(angle) + shift + slant)), mul(out, off)));
    });
    mesh.fan(rim, colour, 'head', { glow: 1 });
  };
  // Each disc lies a little further out than the one before, from 0.012 to 0.0185; at equal
  // distance they would flicker through one another. The spark is shifted to the same side in both
  // eyes, as if from one light.
  disc(r * 1.55, r * 1.15, 0.012, INK);
  disc(r * 1.05, r * 0.82, 0.0145, colours.eye);
  disc(r * 0.42, r * 0.72, 0.0165, look.wild ? '#fff3c0' : INK);
  if (!look.wild) disc(r * 0.24, r * 0.24, 0.0185, '#ffffff', r * 0.35);
}

/** Where an ear begins, where it goes from there, how wide it is, and whether it ends round. */
interface Ear {
  root: Vector;
  way: Vector;
  wide: number;
  isRound?: boolean;
}
/**
 * Three hoofed beasts share this ear, which points mainly sideways: 0.13 out and 0.035 up, where a
 * wolf's goes 0.03 out and 0.1 up.
 */
const leaf: Ear = { root: [0.06, 0.075, -0.02], way: [0.13, 0.035, -0.03], wide: 0.034 };
const ears: Partial<Record<BuildName, Ear>> = {
  wolf: { root: [0.052, 0.075, 0], way: [0.03, 0.1, -0.015], wide: 0.034 },
  fox: { root: [0.052, 0.06, 0], way: [0.035, 0.15, -0.01], wide: 0.042 },
  tiger: { root: [0.095, 0.1, -0.01], way: [0.028, 0.05, -0.01], wide: 0.042, isRound: true },
  deer: leaf,
  qilin: leaf,
  buffalo: leaf,
};
function earOf(body: BeastBody, { root: [x, y, z], way, wide, isRound }: Ear, side: Side): void {
  const { mesh, size, colours } = body;
  const root = body.atHead(x * side, y, z);
  // Root and direction are both mirrored in x before they are added; mirroring just one would bend
  // the ear across the head.
  const end = add(root, mul([way[0] * side, way[1], way[2]], size));
  const middle = vmix(root, end, 0.5);
  const path: Station[] = [
    { at: root, r: [wide * size, wide * 0.5 * size], colour: colours.fur, joint: 'head' },
    { at: middle, r: [wide * (isRound ? 1.05 : 0.85) * size, wide * 0.4 * size], colour: colours.fur, joint: 'head' },
    { at: end, r: isRound ? [wide * 0.6 * size, wide * 0.3] : 0.003, colour: colours.dark, joint: 'head' },
  ];
  mesh.tube(path, { sides: 7, line: 0.005 });
  // A triangle set forward in z by 0.3 to 0.52 of the ear's width, so that it shows in front of
  // the fur. It is mirrored by `side`, hence the flip on one of them.
  const inside = [
    vmix(add(root, [-wide * 0.55 * side * size, 0.01, wide * 0.52 * size]), middle, 0.1),
    add(root, [wide * 0.6 * side * size, 0.012, wide * 0.48 * size]),
    add(vmix(root, end, isRound ? 0.8 : 0.82), [0, 0, wide * 0.3 * size]),
  ];
  mesh.fan(inside, '#e8a79a', 'head', { flip: side > 0, glow: 0.4 });
}

/** A place from the root of a horn, and its radius there. */
type Branch = readonly (readonly [x: number, y: number, z: number, r: number])[];
const UPRIGHT: Tube = { up: [0, 0, 1] };
/**
 * Side branches begin close to a point of the main one, so their roots are hidden in it: a deer's
 * first starts at y 0.11, beside the beam's point at 0.12. Places count from the horn's root, for
 * the side where x is positive.
 */
const antlers: Partial<Record<BuildName, readonly (readonly [branch: Branch, tube?: Tube])[]>> = {
  deer: [
    [[[0, 0, 0, 0.015], [0.05, 0.12, -0.05, 0.013], [0.14, 0.26, -0.07, 0.011], [0.15, 0.4, 0, 0.002]], UPRIGHT],
    [[[0.045, 0.11, -0.05, 0.01], [0.07, 0.17, 0.05, 0.002]]],
    [[[0.12, 0.23, -0.07, 0.01], [0.21, 0.3, -0.1, 0.002]]],
  ],
  qilin: [
    [[[0, 0, 0, 0.02], [0.02, 0.1, -0.06, 0.018], [0.05, 0.2, -0.15, 0.012], [0.06, 0.3, -0.17, 0.002]]],
    [[[0.03, 0.12, -0.08, 0.012], [0.08, 0.18, -0.06, 0.002]]],
  ],
  buffalo: [[[[0.05, 0, -0.02, 0.034], [0.2, 0.03, -0.06, 0.032], [0.31, 0.12, -0.1, 0.022], [0.29, 0.25, -0.12, 0.003]], UPRIGHT]],
  wolf: [[[[0, 0, 0, 0.016], [0.02, 0.08, -0.05, 0.012], [0.03, 0.13, -0.13, 0.002]]]],
};
function horns(body: BeastBody, side: Side): void {
  const { size, look, mesh, name } = body;
  // A tame wolf stops here; fox, tiger and turtle have no entry in `antlers` and draw nothing in
  // the loop.
  if (name === 'wolf' && !look.wild) return;
  const bone = look.horn ?? '#e9d7a8';
  const root = body.atHead(0.032 * side, body.build.skull.high * 0.85, 0.02);
  for (const [branch, tube] of antlers[name] ?? []) {
    const path = branch.map(([x, y, z, r], i): Station => ({
      at: add(root, mul([x * side, y, z], size)),
      r: r * size,
      colour: tint(dark(bone, 0.55), bone, i / (branch.length - 1)),
      joint: 'head',
    }));
    mesh.tube(path, { sides: 6, line: 0.005, ...tube });
  }
}
