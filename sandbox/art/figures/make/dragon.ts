/*
 * Builds the dragon's skinned surface in its rest pose: a straight chain of links running back
 * from the neck, which the clips bend later. `dragon` takes the motion first and makes the mesh
 * for it, then body, fins, head, legs and saddle each append to that one mesh. The parts along the
 * body share a parameter t, 0 at the neck and 1 at the tail's end, from which centre, thickness
 * and joint weights are worked out. The joint names written here have to match the rows in
 * `dragonMotion`.
 */
import { type BodyMotion, placeIn } from './bake';
import { ACROSS, SIDE } from './beastBody';
import type { BeastLook } from './beastLooks';
import { dragonMotion, LINK, LINKS, NECK } from './dragonMotion';
import { GOLD, INK, PALE, round } from './kit';
import { abs, add, clamp, type Colour, cos, dark, floor, mul, rgb, sin, smooth, tint, type Vector, vmix } from './math';
import { type Joint, type Mesh, meshFor, type Station, type Tube, type Vertex } from './mesh';
import { bothSides, type Side } from './sides';

const [, Y, Z] = NECK;
const HORN = '#ead9a8';

/** How thick the body is, from the neck (0) to the end of the tail (1). */
const thickAt = (t: number): number => 0.165 * (0.74 + 0.4 * smooth(0, 0.3, t)) * (1 - smooth(0.42, 1.02, t) * 0.95);
/**
 * With 15 links of 0.27 the spine is 4.05 long, so t = 1 lies at z = 1.3 - 4.05 = -2.75. Link i
 * covers t from i/15 to (i + 1)/15, beginning at its joint.
 */
const spineAt = (t: number): Vector => [0, Y, Z - t * LINKS * LINK];
/** The links that carry a place on the way of a chain. */
export function chainJoints(t: number, links: number): Joint {
  // Taking off half a link puts a link's full weight at its middle. With 15 links, t = 0.5 gives u
  // = 7, so body7 alone; t = 8/15 gives 7.5, so body7 and body8 carry half each. The clamp leaves
  // both ends of the chain to the first and last link.
  const u = clamp(t * links - 0.5, 0, links - 1);
  const i = floor(u);
  const next = u - i;
  // The weights add up to 1. The last link has to return alone, since no link follows it to take a
  // share.
  return next < 0.01 || i === links - 1 ? { [`body${i}`]: 1 } : { [`body${i}`]: 1 - next, [`body${i + 1}`]: next };
}
const carrier = (t: number): Joint => chainJoints(t, LINKS);

export function dragon(look: BeastLook): { mesh: Mesh; motion: BodyMotion } {
  const motion = dragonMotion();
  const mesh = meshFor(motion);
  body(mesh, look);
  fins(mesh, look);
  const head = new Head(mesh, look);
  head.skull();
  for (const side of bothSides) {
    head.half(side);
    for (const end of ['f', 'b'] as const) leg(mesh, look, motion, end, side);
  }
  head.mane();
  if (look.saddle) saddle(mesh, look.saddle);
  return { mesh, motion };
}

function body(mesh: Mesh, { colours }: BeastLook): void {
  // Two rings per link and one to close, 31 in all. Odd rings fall on the middle of a link and
  // hang on it alone; even ones lie on a border and are shared by its two links, apart from the
  // two ends.
  const last = LINKS * 2;
  const path = Array.from({ length: last + 1 }, (_, i): Station => {
    const t = i / last;
    // Rings alternate between thicker and thinner, and the thick ones are also darker below, which
    // gives the body its ribs.
    const r = thickAt(t) * (i % 2 ? 1.03 : 0.97);
    return { at: spineAt(t), r: [r * 0.92, r], colour: tint(colours.fur, colours.dark, (i % 2) * 0.32 + 0.25 * t), joint: carrier(t) };
  });
  // `y` is the height on the ring. The belly's limits run downwards: its colour sets in under
  // -0.45 and is full at -0.8, while the back darkens above 0.5 by at most 0.35.
  const paint = (colour: Vector, _: number, y: number): Colour =>
    vmix(vmix(colour, rgb(colours.dark), smooth(0.5, 1, y) * 0.35), rgb(colours.belly), smooth(-0.45, -0.8, y));
  mesh.tube(path, { sides: 10, side: ACROSS, line: 0.009, paint });
}

/** Golden ones along the back, and three at the end of the tail. */
function fins(mesh: Mesh, { colours, fin = 1 }: BeastLook): void {
  const { accent } = colours;
  // The last fin sits at t = 23/24.5, about 0.94, leaving the end of the tail to the three fins
  // below.
  for (let i = 1; i < 24; i++) {
    const t = i / 24.5;
    const at = spineAt(t);
    const r = thickAt(t);
    // Every second fin is a fifth lower: the first is about 0.098 high, the second about 0.076.
    // `fin` scales only the height, not the width.
    const high = 0.1 * (1 - t * 0.55) * (i % 2 ? 1 : 0.8) * fin;
    const joint = carrier(t);
    // The foot of a fin lies at 0.85 of the radius, inside the skin, so that no gap opens there;
    // the tip leans back by 0.085.
    const path: Station[] = [
      { at: add(at, [0, r * 0.85, 0]), r: [0.016, 0.065 * (1 - t * 0.4)], colour: accent, joint },
      { at: add(at, [0, r + high * 0.5, -0.03]), r: [0.01, 0.038 * (1 - t * 0.4)], colour: tint(accent, PALE, 0.35), joint },
      { at: add(at, [0, r + high, -0.085]), r: 0.001, colour: PALE, joint },
    ];
    mesh.tube(path, { sides: 5, side: ACROSS, line: 0.004, glow: 0.2 });
  }
  for (const turn of [-0.5, 0, 0.5]) {
    // Each begins 0.06 before the tail's end, so it overlaps the body, and hangs stiffly on the
    // last link. Only the middle one rises, to 0.126 at its tip; the outer two spread sideways by
    // sin(0.5) of their length instead.
    const path = [[0, 0.03], [0.12, 0.055], [0.26, 0.03], [0.36, 0.002]].map(([far, r]): Station => ({
      at: [sin(turn) * far, Y + (turn ? 0 : far * 0.35), Z - LINKS * LINK + 0.06 - far],
      r: [r * 0.35, r],
      colour: tint(accent, PALE, far * 2),
      joint: `body${LINKS - 1}`,
    }));
    mesh.tube(path, { sides: 6, side: ACROSS, line: 0.005 });
  }
}

/** A place at the head, its radius, and its colour where it isn't that of horns. */
type Ring = readonly [x: number, y: number, z: number, r: Station['r'], colour?: Colour];

class Head {
  private readonly size: number;

  constructor(private readonly mesh: Mesh, private readonly look: BeastLook) {
    // Radii are multiplied by this alone, 1.22 for a look without a head size; places get a
    // further 1.12 in `at`.
    this.size = (look.head ?? 1) * 1.22;
  }

  private at(x: number, y: number, z: number): Vector {
    // Turns the head's own measures into rest-pose places, starting just above and ahead of the
    // neck. At the usual size the snout's z of 0.46 lands at 1.32 + 0.46 * 1.3664, about 1.95.
    return add([0, Y + 0.01, Z + 0.02], mul([x, y, z], 1.12 * this.size));
  }

  skull(): void {
    const { size } = this;
    const { fur, belly, dark: back } = this.look.colours;
    // Each row is z, y, half width and half height, from the back of the skull to the snout.
    const rows = [
      [-0.1, 0, 0.085, 0.09], [0, 0.03, 0.135, 0.12], [0.1, 0.035, 0.13, 0.11], [0.18, 0.012, 0.095, 0.075],
      [0.3, 0, 0.07, 0.055], [0.4, 0.008, 0.075, 0.055], [0.46, -0.005, 0.05, 0.035],
    ];
    const skull = rows.map(([z, y, wide, high], i): Station => ({
      at: this.at(0, y, z),
      r: [wide * size, high * size],
      colour: i > 3 ? tint(fur, belly, 0.22) : fur,
      joint: 'head',
    }));
    // The underside is painted red as the roof of the mouth, which shows once the jaw turns away.
    const paint = (colour: Vector, _: number, y: number): Colour => (y < -0.6 ? rgb('#7c1c28') : vmix(colour, rgb(back), smooth(0.6, 1, y) * 0.35));
    this.mesh.tube(skull, { sides: 10, side: SIDE, line: 0.008, glow: 0.12, paint });
    // A tube of its own on the joint `jaw`, so that a clip can open the mouth without moving the
    // skull. Its upper side is red to match the palate.
    const jaw = [[0, -0.07, 0.09, 0.04], [0.16, -0.082, 0.075, 0.03], [0.32, -0.072, 0.05, 0.024], [0.4, -0.06, 0.02, 0.012]].map(
      ([z, y, wide, high]): Station => ({ at: this.at(0, y, z), r: [wide * size, high * size], colour: belly, joint: 'jaw' }),
    );
    this.mesh.tube(jaw, { sides: 8, side: SIDE, line: 0.006, paint: (colour, _, y) => (y > 0.45 ? rgb('#8c2030') : colour) });
  }

  /** Horns, ear fins, brow, eye, nostril, whisker and teeth of a side. */
  half(side: Side): void {
    const { size, mesh } = this;
    const { fur, dark: back, accent, eye } = this.look.colours;
    // Rings are written for the side where x is positive and mirrored here by `side`. A ring
    // without a colour becomes horn, and `more` comes last so that it can override the usual
    // options.
    const tube = (rings: readonly Ring[], more: Tube = {}): void => {
      const path = rings.map(([x, y, z, r, colour = HORN]): Station => ({
        at: this.at(x * side, y, z),
        r: typeof r === 'number' ? r * size : [r[0] * size, r[1] * size],
        colour,
        joint: 'head',
      }));
      mesh.tube(path, { sides: 6, line: 0.005, up: [0, 1, 0], ...more });
    };
    tube([[0.05, 0.12, 0, 0.03, dark(HORN, 0.5)], [0.1, 0.21, -0.1, 0.024], [0.13, 0.27, -0.25, 0.016], [0.12, 0.35, -0.36, 0.002, '#ffffff']]);
    // The small branch starts close to the horn's second ring; move that one and this has to
    // follow.
    tube([[0.11, 0.22, -0.13, 0.014], [0.18, 0.29, -0.14, 0.002]]);
    for (const [y, z, long] of [[0.04, 0.02, 0.26], [-0.03, 0.03, 0.2], [-0.08, 0.04, 0.13]]) {
      tube([
        [0.1, y, z, [0.012, 0.05], back],
        [0.1 + long * 0.5, y + 0.05, z - long * 0.6, [0.01, 0.04], fur],
        [0.1 + long * 0.8, y + 0.1, z - long * 1.25, 0.002, accent],
      ]);
    }
    tube([[0.055, 0.085, 0.15, 0.025, back], [0.085, 0.095, 0.08, 0.028, back], [0.1, 0.1, 0, 0.004, accent]]);
    const middle = this.at(0.098 * side, 0.052, 0.118);
    // `off` is how far a disc stands out from the head. It grows from 0.016 to 0.022 over the
    // three calls, so the iris lies on the dark rim and the pupil on the iris.
    const disc = (r: number, high: number, off: number, colour: Colour): void => {
      const rim = round(8, (angle) => add(middle, [side * (off - 0.35 * r * sin(angle) * 0.3), high * sin(angle) * size, r * cos(angle) * size]));
      // Mirroring turns the order of the rim's points round, so one of the two sides has to be
      // flipped to face outwards.
      mesh.fan(rim, colour, 'head', { flip: side > 0, glow: 1 });
    };
    disc(0.036, 0.022, 0.016, INK);
    disc(0.027, 0.016, 0.019, eye);
    disc(0.007, 0.015, 0.022, INK);
    mesh.ball(this.at(0.036 * side, 0.05, 0.43), [0.02 * size, 0.018 * size, 0.024 * size], back, 'head', { sides: 6, rows: 4, line: 0.004 });
    const whisker: Ring[] = [[0.05, 0, 0.44, 0.01, GOLD], [0.2, 0.06, 0.5, 0.008, GOLD], [0.34, 0, 0.42, 0.007, PALE], [0.46, 0.08, 0.3, 0.001, PALE]];
    tube(whisker, { sides: 5, line: 0.003 });
    // The front tooth is the longest. Teeth hang down along y, so `up` is switched to z; the
    // helper's usual upward direction would be nearly parallel to them.
    for (const [z, long] of [[0.42, 0.06], [0.34, 0.035], [0.27, 0.035]]) {
      tube([[0.042, -0.035, z, 0.01, '#fff6e0'], [0.044, -0.035 - long, z + 0.005, 0.001, '#ffffff']], { sides: 4, line: 0, up: [0, 0, 1] });
    }
  }

  /** And a beard. */
  mane(): void {
    const { accent, fur } = this.look.colours;
    for (let i = 0; i < 7; i++) {
      const u = (i - 3) / 3;
      // The roots follow the head alone, the tips mostly the first body link, so the mane bends
      // with the neck when the head turns. The middle lock, u = 0, stands highest.
      const lock: Station[] = [
        { at: this.at(u * 0.09, 0.02 + 0.07 * (1 - abs(u)), -0.04), r: [0.03, 0.012], colour: accent, joint: 'head' },
        { at: this.at(u * 0.16, 0.05 + 0.1 * (1 - abs(u)), -0.16), r: [0.034, 0.012], colour: tint(accent, fur, 0.3), joint: { head: 0.6, body0: 0.4 } },
        { at: this.at(u * 0.2, 0.06 + 0.09 * (1 - abs(u)), -0.32), r: 0.002, colour: PALE, joint: { head: 0.35, body0: 0.65 } },
      ];
      this.mesh.tube(lock, { sides: 5, up: [0, 1, 0], line: 0.004 });
    }
    const beard: Station[] = [
      { at: this.at(0, -0.09, 0.3), r: 0.02, colour: accent, joint: 'jaw' },
      { at: this.at(0, -0.17, 0.28), r: [0.026, 0.016], colour: accent, joint: 'jaw' },
      { at: this.at(0, -0.28, 0.2), r: 0.002, colour: PALE, joint: 'jaw' },
    ];
    this.mesh.tube(beard, { sides: 6, line: 0.004 });
  }
}

/** A short one with three golden claws. */
function leg(mesh: Mesh, { colours }: BeastLook, { joints }: BodyMotion, end: 'f' | 'b', side: Side): void {
  const letter = side > 0 ? 'l' : 'r';
  const [thigh, shin] = [`${end}${letter}_leg`, `${end}${letter}_shin`];
  // Hip and knee are read from the skeleton, so the leg follows when those rows change. The foot
  // has no joint: it is a fixed offset from the knee and moves with the shin.
  const placeOf = placeIn(joints);
  const [hip, knee] = [placeOf(thigh), placeOf(shin)];
  const foot = add(knee, [0.03 * side, -0.15, 0.09]);
  // The first ring is shifted inwards and up, to hide the top of the leg in the body. The knee is
  // shared half and half, so the bend stays round.
  const path: Station[] = [
    { at: add(hip, [-0.03 * side, 0.02, 0]), r: 0.06, colour: colours.fur, joint: thigh },
    { at: vmix(hip, knee, 0.5), r: 0.055, colour: colours.fur, joint: thigh },
    { at: knee, r: 0.04, colour: colours.dark, joint: { [thigh]: 0.5, [shin]: 0.5 } },
    { at: vmix(knee, foot, 0.7), r: 0.028, colour: colours.fur, joint: shin },
    { at: foot, r: 0.036, colour: colours.fur, joint: shin },
  ];
  mesh.tube(path, { sides: 7, line: 0.006 });
  for (const u of [-1, 0, 1]) {
    const claw: Station[] = [
      { at: foot, r: 0.016, colour: colours.accent, joint: shin },
      { at: add(foot, [u * 0.05, -0.015, 0.06]), r: 0.013, colour: GOLD, joint: shin },
      { at: add(foot, [u * 0.065, -0.06, 0.085]), r: 0.001, colour: PALE, joint: shin },
    ];
    mesh.tube(claw, { sides: 5, line: 0.003 });
  }
}

function saddle(mesh: Mesh, colour: Colour): void {
  // The joint `back_ride` in `dragonMotion` uses the same 5.4 links; change both together or the
  // rider leaves the saddle.
  const seat = 5.4 * LINK;
  // The doubled values of z and angle put two vertices in one place, gold and cloth, which keeps
  // the border sharp instead of blending the colours. Angle 0 is the top of the back, and 1.7
  // reaches a little below the middle of the flank.
  const rows = [-0.2, -0.18, -0.18, 0, 0.18, 0.18, 0.2].map((z, i) =>
    [-1.7, -1.5, -1.5, -0.7, 0, 0.7, 1.5, 1.5, 1.7].map((angle, j): Vertex => {
      // In the middle, z = 0, t is 5.4/15 = 0.36, so body4 carries 0.1 and body5 0.9. The cloth
      // takes the body's own thickness and weights and lies 0.016 above it, so it bends along
      // without sinking in.
      const t = (seat - z) / (LINKS * LINK);
      const r = thickAt(t) + 0.016;
      return { at: [r * sin(angle), Y + r * cos(angle), Z - seat + z], colour: i < 2 || i > 4 || j < 2 || j > 6 ? GOLD : colour, joint: carrier(t) };
    }),
  );
  mesh.grid(rows, { flip: true, line: 0.005 });
}
