// Faces: skin, nose, eyes, brows, lips, and what is painted on them.
import { round } from './kit';
import { abs, add, type Colour, cos, dark, PI, rgb, sin, smooth, tint, type Vector, vmix } from './math';
import type { Vertex } from './mesh';
import type { Person } from './peopleMeasures';
import type { Sex } from './peopleSkeleton';
import { bothSides, type Side } from './sides';

/** A place on the face: how far beside its middle, and how high, from the chin (-1) to the crown (1). */
type Spot = readonly [x: number, t: number];
/** A place on a line with half the line's thickness. */
type Stroke = readonly [x: number, t: number, thick: number];

export function head(who: Person): void {
  const { look } = who;
  skin(who);
  nose(who);
  for (const side of bothSides) {
    eye(who, side);
    brow(who, side);
  }
  lips(who);
  if (look.mark) sign(who, look.mark);
  if (look.dots) dots(who);
  if (look.tusks) tusks(who);
}

/** A flat shape that lies on the face. */
function patch(who: Person, spots: readonly Spot[], colour: Colour, off: number, fan: { flip?: boolean; mid?: Colour }): void {
  who.mesh.fan(spots.map(([x, t]) => who.onFace(x, t, off)), colour, 'head', { glow: 1, ...fan });
}

function skin(who: Person): void {
  const { look, sex, mesh } = who;
  const colour = rgb(look.skin);
  const blush = tint(colour, '#e2705c', sex ? 0.42 : 0.12);
  const heights = [...(look.hair === 'bald' ? [1, 0.95] : []), 0.75, 0.4, 0.05, -0.3, -0.6, -0.82, -0.95, -1];
  const rows = heights.map((t) =>
    round(13, (angle): Vertex => {
      const cheek = Math.exp(-(((abs(angle > PI ? angle - 2 * PI : angle) - 0.75) / 0.4) ** 2) - ((t + 0.38) / 0.2) ** 2);
      return { at: who.headAt(angle, t), colour: dark(vmix(colour, blush, cheek), 1 - 0.1 * smooth(-0.6, -1, t)), joint: 'head' };
    }),
  );
  mesh.grid(rows, { wrap: true, flip: true, line: 0.005, glow: 0.45 });
  for (const side of bothSides) {
    const ear = add(who.headAt((side * PI) / 2, -0.12), [0, 0, -0.008]);
    mesh.ball(ear, [0.012, 0.026, 0.017], dark(colour, 0.92), 'head', { sides: 5, rows: 3, line: 0 });
  }
}

/** A small wedge, larger on men. */
function nose(who: Person): void {
  const { mesh, look } = who;
  const more = 1 - who.sex;
  const corners = [
    who.onFace(0, 0.02, 0.001),
    who.onFace(-0.011 - 0.003 * more, -0.36, 0),
    who.onFace(0.011 + 0.003 * more, -0.36, 0),
    who.onFace(0, -0.32, 0.014 + 0.006 * more),
  ];
  const colours = [dark(look.skin, 0.98), dark(look.skin, 0.8), dark(look.skin, 0.8), tint(look.skin, '#ffffff', 0.25)];
  const part = mesh.part({ line: 0, flat: true, glow: 0.55 });
  const [top, left, right, tip] = corners.map((at, i) => mesh.vert(at, colours[i], 'head'));
  part.triangles.push(top, left, tip, top, tip, right, left, right, tip);
}

const LID: readonly Spot[] = [[-0.0185, -0.035], [-0.008, 0.065], [0.006, 0.085], [0.019, 0.05]];
const UNDER: readonly Spot[] = [[0.0225, 0.03], [0.012, -0.07], [-0.004, -0.085]];
const LASHES: readonly Stroke[] = [[-0.021, -0.04, 0.008], [-0.009, 0.07, 0.02], [0.006, 0.095, 0.026], [0.02, 0.06, 0.024]];

/** From the middle of an eye to the face. */
const atEye = (sex: Sex, side: Side, x: number, t: number): Spot => [side * (0.0435 + x * (sex ? 1.36 : 1.2)), -0.1 + t * (sex ? 1.5 : 1.06)];

/** Lashes and brows. */
function strip(who: Person, side: Side, strokes: readonly Stroke[], colour: Colour, off: number): void {
  const rim = (up: number): Vertex[] =>
    strokes.map(([x, t, thick]) => ({ at: who.onFace(...atEye(who.sex, side, x, t + up * thick), off), colour, joint: 'head' }));
  who.mesh.grid([rim(1), rim(-1)], { line: 0, glow: 1, flip: side > 0 });
}

function eye(who: Person, side: Side): void {
  const { look, sex } = who;
  const isClosed = look.eyes === 'closed';
  if (!isClosed) eyeball(who, side);
  const lashes = [...LASHES, sex ? ([0.029, 0.055, 0.004] as const) : ([0.024, 0.03, 0.004] as const)].map(
    ([x, t, thick]): Stroke => [x, isClosed ? -t * 0.5 : t, sex ? thick : thick * 0.8],
  );
  strip(who, side, lashes, look.white ? dark(look.skin, 0.25) : '#14141c', 0.0042);
}

/** The white, the iris and a spark; eyes that glow have none. */
function eyeball(who: Person, side: Side): void {
  const { look, sex } = who;
  const flip = side > 0;
  patch(who, [...LID, ...UNDER].map(([x, t]) => atEye(sex, side, x, t)), look.white ?? '#f7f3ea', 0.0022, { flip });
  const disc = (x: number, t: number, wide: number, high: number): Spot[] =>
    round(8, (angle) => atEye(sex, side, x + wide * cos(angle), t + high * sin(angle)));
  patch(who, disc(0.001, -0.005, 0.0098, 0.078), look.eye, 0.003, { flip: !flip, mid: dark(look.eye, look.white ? 1 : 0.2) });
  if (!look.white) patch(who, disc(0.004, 0.032, 0.003, 0.022), '#ffffff', 0.0038, { flip: !flip });
}

function brow(who: Person, side: Side): void {
  const { look, sex } = who;
  const anger = look.brow ?? (sex ? -0.02 : 0.035);
  const thick = (sex ? 0.02 : 0.046) * (look.brows ?? 1);
  const hair: Stroke[] = [[-0.019, 0.225 - anger, thick * 0.7], [-0.006, 0.262 - anger * 0.3, thick], [0.01, 0.262, thick * 0.8], [0.027, 0.18 + anger, 0.005]];
  strip(who, side, hair, look.browColour ?? tint(look.hairColour, '#2a2226', 0.3), 0.0035);
}

function lips(who: Person): void {
  const { look, sex } = who;
  const half = sex ? 0.0165 : 0.022;
  const colour = sex ? (look.lips ?? '#c8383c') : tint(look.skin, '#6c2c24', 0.62);
  const up = -0.56 + 0.005 * sex;
  const low = -0.635 - sex * 0.04;
  const shape: Spot[] = [[-half, -0.585], [-0.005, up], [0, -0.575], [0.005, up], [half, -0.585], [0.007, low], [-0.007, low]];
  patch(who, shape, colour, 0.0025, { flip: true, mid: dark(colour, 0.75) });
}

const marks: Readonly<Record<'drop' | 'flower', readonly Spot[]>> = {
  drop: [[0, 0.42], [0.006, 0.3], [0, 0.25], [-0.006, 0.3]],
  flower: [[0, 0.44], [0.004, 0.35], [0.012, 0.32], [0.004, 0.29], [0, 0.22], [-0.004, 0.29], [-0.012, 0.32], [-0.004, 0.35]],
};
function sign(who: Person, mark: keyof typeof marks): void {
  patch(who, marks[mark], '#c8402f', 0.003, { flip: true });
}

/** Of a round. */
const FIFTH = 1.257;
/** Six burnt dots on a monk's head. */
function dots(who: Person): void {
  for (let i = 0; i < 6; i++) {
    const [x, t] = [((i % 3) - 1) * 0.026, i > 2 ? 0.79 : 0.7];
    const dot = [0, 1, 2, 3, 4].map((corner): Spot => [x + 0.006 * sin(corner * FIFTH), t + 0.02 * cos(corner * FIFTH)]);
    patch(who, dot, dark(who.look.skin, 0.45), 0.004, { flip: true });
  }
}

function tusks(who: Person): void {
  for (const side of bothSides) {
    const root: Vector = who.onFace(0.022 * side, -0.62, 0);
    const tip = add(who.onFace(0.03 * side, -0.4, 0), [0, 0, 0.018]);
    who.mesh.tube(
      [
        { at: root, r: 0.008, colour: '#f2e6c8', joint: 'head' },
        { at: tip, r: 0.002, colour: '#fffaf0', joint: 'head' },
      ],
      { sides: 5, line: 0.003 },
    );
  }
}
