// Heads of beasts as smiths and tailors make them: on guards, breastplates and shoulders. One is about 1 wide and looks along +z.
import type { Beast } from '../../words';
import { type Bead, GOLD, type Kit, kit, PALE, ROOT, round, way } from './kit';
import type { Hue } from './look';
import { add, clamp, type Colour, cos, dark, norm, PI, sin, sqrt, tint, type Turn, type Vector } from './math';
import { type Joint, Mesh, type Station, type Vertex } from './mesh';
import { bothSides } from './sides';

/**
 * The tools draw into the mesh returned beside them, so a maker can mix `mesh` and `tools` calls
 * and then return `mesh` alone.
 */
function start(): { mesh: Mesh; tools: Kit } {
  const mesh = new Mesh([ROOT]);
  return { mesh, tools: kit(mesh) };
}

function cat([light, middle, , deep]: Hue, eye: Colour): Mesh {
  const { mesh, tools } = start();
  const fur = tint(middle, light, 0.55);
  const lit = tint(light, '#ffffff', 0.5);
  /** A point on the face. */
  const place = (x: number, y: number, off = 0.02): Vector => [x, y, 0.34 * sqrt(Math.max(0.05, 1 - (x / 0.5) ** 2 - (y / 0.46) ** 2)) + off];
  const stripe = (points: readonly Vector[], fan: { flip: boolean; glow: number }): void => void mesh.fan(points, deep, ROOT, fan);
  // These half sizes are the ones `place` uses, so its points land on this surface plus `off`: the
  // middle of the face reaches z 0.34 and a mark there sits at 0.36. Change them together. The
  // floor of 0.05 in `place` keeps the square root real for points beyond the oval.
  mesh.ball([0, 0, 0], [0.5, 0.46, 0.34], (y) => tint(dark(fur, 0.7), lit, clamp(0.55 + 0.5 * y)), ROOT, { sides: 9, rows: 5, line: 0.03, glow: 0.4 });
  for (const side of bothSides) {
    mesh.ball([0.36 * side, 0.4, -0.04], [0.15, 0.17, 0.07], fur, ROOT, { sides: 6, rows: 3, line: 0.03, glow: 0.4 });
    tools.disc([0.36 * side, 0.4, 0.03], [0, 0.1, 1], 0.08, 0.1, '#d88a90', ROOT, 0.01);
    mesh.ball([0.12 * side, -0.17, 0.3], [0.15, 0.12, 0.12], lit, ROOT, { sides: 6, rows: 3, line: 0, glow: 0.6 });
    tools.eye(place(0.2 * side, 0.05), [0.4 * side, 0, 1], 0.052, eye, ROOT);
    stripe([place(0.06 * side, 0.06, 0.045), place(0.1 * side, 0.1, 0.05), place(0.34 * side, 0.2, 0.045), place(0.36 * side, 0.13, 0.04)], {
      flip: side < 0,
      glow: 0.7,
    });
    tools.spike([0.1 * side, -0.26, 0.36], [0, -1, 0.1], 0.16, 0.035, ROOT, '#fffbe8', '#ffffff', { line: 0 });
    // Lower tufts hang more, because the slope is -0.25 + y: -0.27 for the top one, -0.59 for the
    // bottom one, before the direction is brought to length 1.
    for (const [y, long] of [[-0.02, 0.3], [-0.2, 0.36], [-0.34, 0.3]]) {
      tools.leaf([0.4 * side, y, -0.02], norm([side, -0.25 + y, 0.1]), long, 0.09, ROOT, fur, '#ffffff', { line: 0.02, glow: 0.5, bend: 0.1 });
    }
    for (const [x, y, long, half] of [[0.4, 0.12, 0.12, 0.03], [0.42, -0.02, 0.1, 0.03], [0.33, 0.25, 0.1, 0.028]]) {
      // With `side` 1 the points run clockwise seen from the front, like the bars on the forehead,
      // and are flipped like them. On the other side mirroring has already reversed them, so they
      // are not.
      stripe([place((x - long) * side, y), place(x * side, y + half), place((x + 0.06) * side, y + half * 0.5), place(x * side, y - half)], {
        flip: side > 0,
        glow: 0.8,
      });
    }
  }
  // The sign of a king on the forehead.
  for (const [y, half] of [[0.17, 0.07], [0.26, 0.1], [0.35, 0.07]]) {
    stripe([place(-half, y + 0.025), place(half, y + 0.025), place(half, y - 0.025), place(-half, y - 0.025)], { flip: true, glow: 0.8 });
  }
  // The upright stroke of the sign, from y 0.38 to 0.14, reaches just past the edges of the outer
  // bars at 0.375 and 0.145.
  stripe([place(-0.02, 0.38), place(0.02, 0.38), place(0.02, 0.14), place(-0.02, 0.14)], { flip: true, glow: 0.8 });
  tools.disc([0, -0.08, 0.42], [0, 0.3, 1], 0.07, 0.05, '#3a2430', ROOT);
  tools.disc([0, -0.3, 0.34], [0, -0.2, 1], 0.1, 0.07, '#8c1f2a', ROOT);
  return mesh;
}

/**
 * Without `comb` the tall middle feather takes the coat's middle tone and so blends in with the
 * sides of the head.
 */
function bird([light, middle, low, deep]: Hue, eye: Colour, comb: Colour = middle): Mesh {
  const { mesh, tools } = start();
  mesh.ball([0, 0, 0], [0.36, 0.4, 0.38], (y) => tint(low, light, clamp(0.5 + 0.55 * y)), ROOT, { sides: 9, rows: 6, line: 0.03, glow: 0.45 });
  // Points of x, y, z and radius. Between the last two, y falls by 0.18 while z grows by 0.02,
  // which bends the tip into a hook, and the radius shrinks almost to nothing.
  const beak: Bead[] = [[0, 0.02, 0.3, 0.15], [0, 0.02, 0.5, 0.13], [0, -0.08, 0.68, 0.08], [0, -0.26, 0.7, 0.005]];
  mesh.tube(
    way(beak, 2).map((step) => ({ ...step, colour: tint('#c9782a', PALE, step.share < 0.5 ? 0.5 : 0), joint: ROOT })),
    { sides: 6, line: 0.025, glow: 0.4 },
  );
  for (const side of bothSides) {
    tools.eye([0.24 * side, 0.1, 0.27], [side, 0.15, 0.75], 0.08, eye, ROOT);
    for (const [y, long] of [[0.1, 0.5], [-0.12, 0.42], [-0.3, 0.34]]) {
      tools.leaf([0.3 * side, y, -0.06], norm([side, 0.12 + y, -0.4]), long, 0.11, ROOT, middle, light, { line: 0.02, glow: 0.5, bend: 0.2 });
    }
  }
  // Ordered from the middle outwards, with shorter and deeper feathers at the sides. `x * 1.6`
  // below leans them apart, so their tips spread wider than their roots.
  for (const [x, long, colour] of [[0, 0.75, comb], [0.13, 0.6, low], [-0.13, 0.6, low], [0.25, 0.42, deep], [-0.25, 0.42, deep]] as const) {
    tools.leaf([x, 0.3, 0], norm([x * 1.6, 1, -0.35]), long, 0.1, ROOT, colour, PALE, { line: 0.02, glow: 0.6, bend: 0.1 });
  }
  return mesh;
}

/** From the back of a dragon's head to its nose: z, y, half width, half height. */
const SKULL = [
  [-0.3, 0.02, 0.3, 0.3], [0, 0.04, 0.42, 0.34], [0.3, -0.02, 0.3, 0.22], [0.6, -0.04, 0.25, 0.17], [0.78, 0.02, 0.24, 0.17], [0.86, -0.02, 0.1, 0.08],
];
/**
 * In the order of `SKULL`. The jaw is set low enough to leave the mouth open: at z 0.5 its top is
 * at y -0.3 and the skull's underside near -0.22. Both hang on `ROOT`, so the gap stays as drawn.
 */
const JAW = [[0.1, -0.28, 0.28, 0.07], [0.5, -0.36, 0.2, 0.06], [0.74, -0.34, 0.1, 0.04]];

function dragon([light, middle, low, deep]: Hue, eye: Colour): Mesh {
  const { mesh, tools } = start();
  // The three rings in front of z 0.5 are mixed 0.4 towards the light tone, so the muzzle is paler
  // than the back of the head.
  const skull = SKULL.map(([z, y, wide, high]): Station => ({
    at: [0, y, z],
    r: [wide, high],
    colour: z > 0.5 ? tint(middle, light, 0.4) : middle,
    joint: ROOT,
  }));
  mesh.tube(skull, { sides: 8, side: [1, 0, 0], line: 0.03, glow: 0.35 });
  const jaw = JAW.map(([z, y, wide, high]): Station => ({ at: [0, y, z], r: [wide, high], colour: '#a8323e', joint: ROOT }));
  mesh.tube(jaw, { sides: 5, side: [1, 0, 0], line: 0.02, glow: 0.3 });
  for (const side of bothSides) {
    tools.eye([0.27 * side, 0.2, 0.22], [side * 0.8, 0.4, 0.8], 0.09, eye, ROOT);
    mesh.ball([0.12 * side, 0.08, 0.78], [0.08, 0.07, 0.08], light, ROOT, { sides: 5, rows: 3, line: 0 });
    const horn: Bead[] = [[0.2 * side, 0.28, 0.02, 0.1], [0.34 * side, 0.55, -0.12, 0.08], [0.36 * side, 0.85, -0.16, 0.05], [0.28 * side, 1.05, -0.1, 0.002]];
    tools.horn(horn, ROOT, GOLD, { sides: 5, line: 0.025 });
    tools.spike([0.16 * side, -0.16, 0.7], [0, -1, 0.2], 0.14, 0.035, ROOT, '#fffbe8', '#ffffff', { line: 0 });
    // The slope is 0.3 + y, so the mane spreads: the top leaf rises by 0.46 for each 1 sideways,
    // the bottom one by only 0.02.
    for (const [y, long] of [[0.16, 0.6], [-0.08, 0.55], [-0.28, 0.42]]) {
      tools.leaf([0.36 * side, y, -0.1], norm([side, 0.3 + y, -0.45]), long, 0.12, ROOT, deep, light, { line: 0.02, glow: 0.55, bend: 0.25 });
    }
    const whisker: Bead[] = [[0.2 * side, -0.02, 0.8, 0.03], [0.5 * side, 0.02, 0.95, 0.025], [0.72 * side, 0.2, 0.85, 0.016], [0.8 * side, 0.42, 0.9, 0.002]];
    tools.curve(whisker, ROOT, PALE, { sides: 4, line: 0 });
  }
  for (const [x, long] of [[0, 0.4], [0.12, 0.3], [-0.12, 0.3]]) {
    tools.leaf([x, 0.34, -0.05], norm([x, 0.8, -0.4]), long, 0.08, ROOT, low, light, { line: 0.02, glow: 0.5 });
  }
  return mesh;
}

/** A shell of plates, and the snake that lives with the tortoise. */
function shell([light, middle, low, deep]: Hue, eye: Colour): Mesh {
  const { mesh, tools } = start();
  mesh.ball([0, 0, -0.06], [0.52, 0.56, 0.22], (y) => tint(deep, low, clamp(0.5 + y)), ROOT, { sides: 12, rows: 5, line: 0.03, glow: 0.3 });
  // Draws a six-sided plate that rises from a rim below `z` to a peak above it. For the middle
  // plate, r 0.2 and z 0.2, the rim is at z 0.165, the inner ring at radius 0.12 and z 0.23, and
  // the peak at z 0.25.
  const plate = (x: number, y: number, r: number, z: number): void => {
    const ring = (far: number, up: number, colour: Colour): Vertex[] =>
      round(6, (angle) => ({ at: add([x, y, up], [far * sin(angle), far * cos(angle) * 1.05, 0]), colour, joint: ROOT }));
    // The points all move to the centre, so the radius and height given to `ring` do not matter
    // here. Keeping six of them gives the grid rows of equal length.
    const middleRing = ring(r, 0, middle).map((point) => ({ ...point, at: [x, y, z + 0.05] as const }));
    mesh.grid([ring(r, z - 0.035, GOLD), ring(r, z - 0.035, low), ring(r * 0.6, z + 0.03, light), middleRing], { wrap: true, flip: true, line: 0, glow: 0.5 });
  };
  plate(0, 0, 0.2, 0.2);
  // The half step turns the outer plates to 30, 90, 150 degrees and so on, evenly round the middle
  // one. They sit at z 0.11, lower than its 0.2, as the dome falls away.
  for (let i = 0; i < 6; i++) {
    const angle = ((i + 0.5) / 3) * PI;
    plate(0.35 * sin(angle), 0.37 * cos(angle), 0.165, 0.11);
  }
  // The snake circles outside the shell, 0.62 by 0.66 against 0.52 by 0.56. Nine points cover
  // about 4.96 of the 6.28 in a full turn, which leaves a gap between head and tail, and the sines
  // make it rise, fall and thicken in the middle.
  const coil = Array.from({ length: 9 }, (_, i): Bead => {
    const angle = -0.6 + i * 0.62;
    return [0.62 * sin(angle), 0.66 * cos(angle), 0.02 + 0.06 * sin(i * 1.4), 0.05 + 0.02 * sin((i / 8) * PI)];
  });
  mesh.tube(way(coil, 2).map((step, i) => ({ ...step, colour: i % 2 ? light : middle, joint: ROOT })), { sides: 5, line: 0.02, glow: 0.45 });
  // The head goes on the coil's last point, so a change to the count or step of the coil carries
  // head and eyes along.
  const [x, y, z] = coil[coil.length - 1];
  mesh.ball([x, y, z + 0.06], [0.1, 0.1, 0.12], middle, ROOT, { sides: 6, rows: 4, line: 0.02, glow: 0.4 });
  // At this offset from the middle the head's surface is near z + 0.158, so the eyes at z + 0.17
  // lie just outside it.
  for (const side of bothSides) tools.disc([x + 0.05 * side, y + 0.03, z + 0.17], [side * 0.4, 0.3, 1], 0.025, 0.03, eye, ROOT, 0.01);
  return mesh;
}

/**
 * Partial, because a beast may have no head here. An entry added to this table is enough for
 * `hasCrest` to accept that beast.
 */
const makers: Partial<Record<Beast, (coat: Hue) => Mesh>> = {
  tiger: (coat) => cat(coat, '#54ddff'),
  leopard: (coat) => cat(coat, '#a8e05a'),
  whiteLion: (coat) => cat(coat, '#ffd34a'),
  roc: (coat) => bird(coat, '#ffd34a'),
  phoenix: (coat) => bird(coat, '#ffe060', '#ffb030'),
  bird: (coat) => bird(coat, '#ffe060', '#ff3d2a'),
  crane: (coat) => bird(coat, '#222222', '#d8342a'),
  dragon: (coat) => dragon(coat, '#ffb02a'),
  kylin: (coat) => dragon(coat, '#ffe08a'),
  turtle: (coat) => shell(coat, '#ff5a2a'),
};
/**
 * A true answer also narrows the type, so after it a caller can pass a beast that was possibly
 * undefined to `crest`.
 */
export const hasCrest = (beast: Beast | undefined): beast is Beast => beast !== undefined && beast in makers;

/** Puts a beast's head on a mesh, so wide and turned so. On people it has no ink line, which would double it. */
export function crest(mesh: Mesh, beast: Beast, coat: Hue, at: Vector, size: number, joint: Joint = ROOT, turn?: Turn): void {
  // The `!` only quiets the type check: a beast without a maker throws here, so callers must ask
  // `hasCrest` first.
  const made = makers[beast]!(coat);
  // Line widths are drawn for a head about 1 wide, so 0.03 at size 0.4 becomes 0.012. A blend of
  // joints is an object and never equals `ROOT`, so it gets no line either. The mesh was made just
  // above, so the change touches this head alone.
  for (const part of made.parts) part.line = joint === ROOT ? part.line * size : 0;
  kit(mesh).take(made, at, size, joint, turn);
}
