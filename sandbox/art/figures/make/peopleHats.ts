// What grows or sits on people's heads besides hair: hats, horns, ears.
import { type Bead, GOLD, PALE, round } from './kit';
import type { Look } from './look';
import { abs, add, type Colour, cos, dark, min, PI, sin, smooth, tint, type Vector, vmix } from './math';
import type { Station, Vertex } from './mesh';
import { INK, type Person } from './peopleMeasures';
import { bothSides } from './sides';

/** One colour, or one for each column. */
type Shades = Colour | ((i: number) => Colour);
const shadeAt = (colour: Shades, i: number): Colour => (typeof colour === 'function' ? colour(i) : colour);
/**
 * Odd columns take `a`, even ones `b`. A ring has sixteen columns, so the last and the first
 * differ as well; an odd number would put two alike side by side where the ring closes.
 */
const inTurns = (a: Colour, b: Colour) => (i: number): Colour => (i % 2 ? a : b);

/** A round row of a hat. */
const ring = (y: number, r: number, z: number, colour: Shades): Vertex[] =>
  round(16, (angle, i) => ({ at: [r * sin(angle), y, z + r * cos(angle)], colour: shadeAt(colour, i), joint: 'head' }));
const around = { wrap: true, flip: true };

type Hat = Exclude<Look['hat'], '' | undefined>;
const hats: Readonly<Record<Hat, (who: Person, top: number) => void>> = { leaf, wrap, cap, round: brocade, crown, witch, helm };
/**
 * Does nothing without a hat. Makers get the height of the crown of the head: with `look.head` at
 * 1 it is 1.578 + 0.128 * 1.12 + 0.012 * 0.12, about 1.723. The radii given to `ring` are fixed,
 * so a larger head lifts such hats but does not widen them.
 */
export function hat(who: Person): void {
  if (who.look.hat) hats[who.look.hat](who, who.headAt(0, 1)[1]);
}

/** The conical one of leaves. */
function leaf({ mesh }: Person, top: number): void {
  const straw = inTurns('#e9d6a0', '#d9bf80');
  const rows = [
    ring(top + 0.075, 0, 0, '#f4e6ba'),
    ring(top + 0.04, 0.06, 0, straw),
    ring(top - 0.02, 0.165, 0, straw),
    ring(top - 0.068, 0.238, 0, (i) => dark(straw(i), 0.86)),
    ring(top - 0.072, 0.246, 0, '#a8854a'),
    ring(top - 0.07, 0.236, 0, '#8a6a3c'),
    ring(top, 0.1, 0, '#6b5030'),
  ];
  // The rows go from the tip out to the brim at 0.246, then turn back beneath it to 0.1, so one
  // sheet makes both the top and the darker underside. Their order is the order in which they are
  // joined.
  mesh.grid(rows, around);
}

/** A wound turban; a man's hair looks out of it. */
function wrap(who: Person, top: number): void {
  const { mesh, look } = who;
  const { panel, accent } = look.colours;
  // Each roll is a cross-section of the coil, and the grid joins them one after another round the
  // head. The nineteenth lies at 2 * PI, on the first, and so closes the coil; `wrap` below closes
  // the seven points of each section instead.
  const rolls = Array.from({ length: 19 }, (_, i) => {
    const angle = (i / 18) * 2 * PI;
    const [x, y, z] = who.headAt(angle, 0.42, 0.022);
    return round(7, (turn, j): Vertex => ({
      at: [x + sin(angle) * 0.02 * cos(turn), y + 0.034 * sin(turn) + 0.016 * cos(angle), z + cos(angle) * 0.02 * cos(turn)],
      colour: j % 2 ? panel : tint(panel, accent, 0.2),
      joint: 'head',
    }));
  });
  mesh.grid(rolls, { wrap: true, flip: false, line: 0.004 });
  if (!who.sex) mesh.ball([0, top + 0.006, -0.02], [0.04, 0.03, 0.04], look.hairColour, 'head', { sides: 8, rows: 5 });
}

/** A scholar's square cap with two wings. */
function cap({ mesh, look }: Person, top: number): void {
  // Pushes a sine or cosine towards 1 or -1, which squares the circle: 0.38 becomes 0.68 and 0.92
  // becomes 0.97. The sign is taken apart because a fractional power of a negative number is NaN.
  const cornered = (x: number): number => Math.sign(x) * abs(x) ** 0.4;
  const box = (y: number, wide: number, deep: number, colour: Colour): Vertex[] =>
    Array.from({ length: 8 }, (_, i) => {
      const angle = ((i + 0.5) / 4) * PI;
      return { at: [wide * cornered(sin(angle)), y, deep * cornered(cos(angle)) - 0.012], colour, joint: 'head' };
    });
  const cloth = '#20222c';
  const rows = [
    box(top + 0.065, 0, 0, '#3a3e4c'),
    box(top + 0.07, 0.074, 0.068, '#3a3e4c'),
    box(top + 0.066, 0.08, 0.074, cloth),
    box(top - 0.03, 0.102, 0.104, cloth),
    box(top - 0.03, 0.104, 0.106, GOLD),
    box(top - 0.048, 0.108, 0.112, GOLD),
    box(top - 0.052, 0.1, 0.1, cloth),
  ];
  mesh.grid(rows, around);
  mesh.ball([0, top - 0.01, 0.105], [0.017, 0.02, 0.008], look.colours.accent, 'head', { sides: 6, rows: 4, line: 0.003, glow: 0.5 });
  // Each is x, height from `top`, z and radius, for one side; the other is mirrored through x. One
  // radius stays 0.005 while the other reaches 0.024, which makes the wing flat.
  const wing: Bead[] = [[0.07, -0.01, -0.1, 0.012], [0.14, -0.03, -0.13, 0.024], [0.2, -0.09, -0.14, 0.022], [0.215, -0.16, -0.14, 0.004]];
  for (const side of bothSides) {
    mesh.tube(
      wing.map(([x, y, z, r]): Station => ({ at: [x * side, top + y, z], r: [0.005, r], colour: cloth, joint: 'head' })),
      { sides: 5, up: [0, 1, 0], line: 0.004 },
    );
  }
}

/** A merchant's, of brocade, with a button. */
function brocade({ mesh, look }: Person, top: number): void {
  const { panel, accent } = look.colours;
  const stripes = inTurns(panel, dark(panel, 0.7));
  const rows = [
    ring(top + 0.062, 0, -0.01, panel),
    ring(top + 0.05, 0.05, -0.01, stripes),
    ring(top + 0.005, 0.094, -0.01, stripes),
    ring(top - 0.03, 0.112, -0.006, panel),
    ring(top - 0.03, 0.122, -0.002, GOLD),
    ring(top, 0.128, -0.002, PALE),
    ring(top, 0.126, -0.002, accent),
    ring(top - 0.052, 0.126, 0.002, dark(accent, 0.7)),
    ring(top - 0.056, 0.11, 0, GOLD),
  ];
  mesh.grid(rows, around);
  mesh.ball([0, top + 0.074, -0.01], [0.018, 0.018, 0.018], '#e0563a', 'head', { sides: 6, rows: 4, line: 0.003 });
}

/** A lady's phoenix crown: seven feathers, a ring, strings of beads at the temples. */
function crown(who: Person): void {
  const { mesh } = who;
  const { accent } = who.look.colours;
  // From the middle outward feathers get shorter, 0.12 down to 0.06, and their tips move 0.034
  // further aside with each step, which spreads the fan. A negative odd `i` gives -1 for `i % 2`,
  // which also counts as true, so both halves are coloured alike.
  for (let i = -3; i <= 3; i++) {
    const root = who.headAt(i * 0.3, 0.66, 0.03);
    const high = 0.12 - 0.02 * abs(i);
    const feather: Station[] = [
      { at: root, r: [0.016, 0.006], colour: GOLD, joint: 'head' },
      { at: add(root, [0.02 * i, high * 0.6, 0.01]), r: [0.022, 0.006], colour: i % 2 ? accent : PALE, joint: 'head' },
      { at: add(root, [0.034 * i, high, 0.004]), r: 0.002, colour: GOLD, joint: 'head' },
    ];
    mesh.tube(feather, { sides: 4, line: 0.003, glow: 0.4, up: [0, 0, 1] });
  }
  const band = ([[0.68, PALE], [0.62, GOLD], [0.56, dark(GOLD, 0.7)]] as const).map(([t, colour]) =>
    Array.from({ length: 13 }, (_, i): Vertex => ({ at: who.headAt((i / 12 - 0.5) * 2.8, t, 0.028), colour, joint: 'head' })),
  );
  mesh.grid(band, { line: 0.003, flip: true });
  for (const angle of [1.12, 1.4, -1.12, -1.4]) {
    const root = who.headAt(angle, 0.5, 0.036);
    const beads: Station[] = [
      { at: root, r: 0.004, colour: GOLD, joint: 'head' },
      { at: add(root, [0, -0.09, 0]), r: 0.004, colour: PALE, joint: 'head' },
      { at: add(root, [0, -0.11, 0]), r: 0.011, colour: accent, joint: 'head' },
      { at: add(root, [0, -0.135, 0]), r: 0.002, colour: GOLD, joint: 'head' },
    ];
    mesh.tube(beads, { sides: 4, line: 0.002 });
  }
}

/** Wide and dark, bent at the tip. */
function witch({ mesh, look }: Person, top: number): void {
  const { panel, accent } = look.colours;
  const cloth = tint(panel, INK, 0.6);
  const folds = inTurns(cloth, dark(cloth, 0.6));
  // Moves a whole ring sideways, on copies of its points. The shift grows from 0.02 to 0.12
  // towards the tip while the rings' own z goes back to -0.12, so the tip leans left and backward.
  const bent = (x: number, points: Vertex[]): Vertex[] => points.map((point) => ({ ...point, at: add(point.at, [x, 0, 0]) }));
  const rows = [
    bent(0.12, ring(top + 0.25, 0.004, -0.12, GOLD)),
    bent(0.07, ring(top + 0.22, 0.02, -0.1, cloth)),
    bent(0.02, ring(top + 0.14, 0.05, -0.05, folds)),
    ring(top + 0.02, 0.1, -0.01, folds),
    ring(top + 0.02, 0.104, -0.01, accent),
    ring(top - 0.03, 0.116, -0.004, dark(accent, 0.7)),
    ring(top - 0.03, 0.118, 0, cloth),
    ring(top - 0.035, 0.22, 0, inTurns(cloth, dark(cloth, 0.7))),
    ring(top - 0.06, 0.27, 0, GOLD),
    ring(top - 0.066, 0.262, 0, dark(cloth, 0.5)),
    ring(top - 0.03, 0.1, 0, dark(cloth, 0.3)),
  ];
  mesh.grid(rows, around);
}

/** A guard's helmet with a plume, and plates that hang from ear to ear. */
function helm(who: Person, top: number): void {
  const { mesh, look } = who;
  const { steel } = look;
  const bowl = [1, 0.82, 0.58, 0.34, 0.34, 0.22].map((t, row) =>
    round(16, (angle, i): Vertex => {
      // The three lowest rows sink behind: nothing at the brow and sides, 0.25 at the nape, where
      // the rim comes to 0.22 - 0.25 = -0.03 and covers the top of the guard at 0.2.
      const back = row > 2 ? 0.25 * smooth(0.2, -0.9, cos(angle)) : 0;
      const plate = i % 4 ? tint(steel, '#ffffff', 0.18 * (1 - row / 5)) : tint(GOLD, steel, 0.4);
      return { at: who.headAt(angle, t - back, 0.026 + (row === 5 ? 0.008 : 0)), colour: row > 3 ? GOLD : plate, joint: 'head' };
    }),
  );
  mesh.grid(bowl, around);
  const spike: Station[] = [
    { at: [0, top + 0.01, 0], r: 0.022, colour: GOLD, joint: 'head' },
    { at: [0, top + 0.05, 0], r: 0.01, colour: PALE, joint: 'head' },
    { at: [0, top + 0.075, 0], r: 0.006, colour: GOLD, joint: 'head' },
  ];
  mesh.tube(spike, { sides: 7 });
  const plume = [[0.07, 0, 0.01], [0.12, -0.03, 0.024], [0.1, -0.09, 0.026], [0.02, -0.14, 0.016], [-0.04, -0.16, 0.003]].map(([y, z, r]): Station => ({
    at: [0, top + y, z],
    r: [r * 0.8, r],
    colour: look.colours.accent,
    joint: 'head',
  }));
  mesh.tube(plume, { sides: 7, up: [0, 1, 0] });
  const last = 12;
  // Pairs of height on the head and distance from it. The height -0.62 comes twice, first as plate
  // and then as gold, so the colour changes at an edge and not gradually.
  const guard = [[0.2, 0.024], [-0.2, 0.03], [-0.62, 0.034], [-0.62, 0.038], [-0.74, 0.042]].map(([t, off], row) =>
    Array.from({ length: last + 1 }, (_, i): Vertex => {
      const angle = 1.05 + ((2 * PI - 2.1) * i) / last;
      const isEdge = i === 0 || i === last;
      // The smaller of both ways round gives the distance from the face, so left and right flare
      // alike: 0.012 * 4 = 0.048 in the last row at the nape, nothing before 1.4.
      const flare = 0.012 * row * smooth(1.4, 3, min(angle, 2 * PI - angle));
      const plate = i % 2 ? steel : dark(steel, 0.75);
      // Below the first row the two front edges sit 0.12 higher, which cuts the lower corners off:
      // the last row ends at -0.62 there.
      return { at: who.headAt(angle, t + (isEdge && row ? 0.12 : 0), off + flare), colour: row > 2 || isEdge ? GOLD : plate, joint: 'head' };
    }),
  );
  mesh.grid(guard, { flip: true, line: 0.005 });
}

/** From the head on, on the left side. */
const hornShapes: Readonly<Record<'spike' | 'ram' | 'great', readonly Bead[]>> = {
  spike: [[0, 0, 0, 0.022], [0.025, 0.05, 0.01, 0.019], [0.035, 0.11, 0, 0.014], [0.02, 0.17, -0.03, 0.003]],
  ram: [[0, 0, 0, 0.026], [0.05, 0.035, -0.02, 0.025], [0.085, 0, -0.05, 0.02], [0.08, -0.06, -0.03, 0.014], [0.06, -0.08, 0.02, 0.003]],
  great: [[0, -0.02, 0, 0.032], [0.075, 0.03, 0.01, 0.03], [0.13, 0.12, 0.015, 0.024], [0.12, 0.23, 0, 0.015], [0.07, 0.31, -0.02, 0.002]],
};
export function horns(who: Person): void {
  const colour = who.look.hornColour ?? '#e8d8b0';
  // There is no check whether the look wants horns; whoever calls this decides, and a look without
  // a shape gets spikes.
  const shape = hornShapes[who.look.horns || 'spike'];
  for (const side of bothSides) {
    const root = who.headAt(side * 0.75, 0.62, 0);
    const path = shape.map(([x, y, z, r], i): Station => ({
      at: add(root, [x * side, y, z]),
      r,
      colour: tint(dark(colour, 0.5), colour, i / 3),
      joint: 'head',
    }));
    who.mesh.tube(path, { sides: 7, up: [0, 0, 1] });
  }
}

/** A fox's. */
export function ears(who: Person): void {
  const { mesh, look } = who;
  for (const side of bothSides) {
    const root = who.headAt(side * 0.95, 0.7, 0);
    const tip = add(root, [0.05 * side, 0.13, -0.01]);
    const path: Station[] = [
      { at: root, r: [0.036, 0.018], colour: look.hairColour, joint: 'head' },
      { at: vmix(root, tip, 0.45), r: [0.032, 0.015], colour: look.hairColour, joint: 'head' },
      { at: tip, r: 0.003, colour: INK, joint: 'head' },
    ];
    mesh.tube(path, { sides: 7 });
    // Just before the ear: 0.019 forward at the root, where the ear's smaller radius is 0.018, so
    // the ear does not hide it.
    const inside: Vector[] = [add(root, [-0.02 * side, 0.02, 0.019]), add(root, [0.026 * side, 0.02, 0.019]), add(tip, [-0.006 * side, -0.03, 0.008])];
    // Mirroring turns the order of the three corners round, so one side is flipped to make both
    // face the same way.
    mesh.fan(inside, '#f2b9a8', 'head', { flip: side > 0, glow: 0.5 });
  }
}
