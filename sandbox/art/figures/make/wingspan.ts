// Wings with a name: the beast, the element and the material that its words tell. They lie on the joints of `wings.ts`.
import { type Said, tones } from '../../words';
import { crest, hasCrest } from './crests';
import { type Bead, GOLD, type Kit, kit, PALE, round } from './kit';
import type { Hue } from './look';
import { abs, add, type Colour, cos, dark, norm, PI, sin, tint, type Vector, vmix } from './math';
import type { Joint, Mesh, Station, Vertex } from './mesh';
import { bothSides, type Side } from './sides';
import { wingJoints, wingMesh } from './wings';
import { crescent, FIRE, star, tongue } from './wrapped';

/**
 * The edge, the joints and the width of the kite share this scale. Other shapes, such as the lobes
 * of a butterfly, give their places outright and don't grow with it.
 */
const SIZE = 0.92;
/**
 * The joint for a place is found from x alone, with its sign, so callers must pass the mirrored x
 * and not its distance from the back.
 */
const carrier = (x: number): Joint => wingJoints(x, SIZE);

/** The share of a vane's length, half its width there, and its colour. */
type VaneRow = readonly [t: number, half: number, colour: Colour];
/** What is put at the end of a feather, which points down by an angle; `t` is its place on the wing. */
type Tip = (at: Vector, angle: number, t: number) => void;

/** One of two wings. */
class Wing {
  readonly tools: Kit;

  /**
   * Both wings are built into the same mesh and differ by `side`, which mirrors x. The tools are
   * bound to that mesh too, so what they draw lands beside what the wing draws itself.
   */
  constructor(readonly mesh: Mesh, readonly side: Side, readonly hue: Hue) {
    this.tools = kit(mesh);
  }

  /** The leading edge, from the back to the tip. */
  edge(t: number): Vector {
    // At t = 0 this is (0.037, 0, -0.03) on side 1. The sine peaks near t = 0.76, so the edge
    // rises to about 0.41 there and drops to about 0.35 at t = 1, while z slides steadily back.
    return [this.side * (0.04 + 0.86 * t) * SIZE, (0.46 * sin(t * PI * 0.66) - 0.02 * t) * SIZE, -0.03 - 0.09 * t];
  }

  /** A flat leaf seen from both sides; angle 0 points out, PI / 2 down. */
  vane(from: Vector, angle: number, long: number, rows: readonly VaneRow[], off = 0): void {
    const { side } = this;
    // `along` and `across` are at right angles, and both turn over with the side, so one angle
    // means the same on either wing: 0 is away from the back, PI / 2 is down.
    const along: Vector = [side * cos(angle), -sin(angle), -0.05];
    const across: Vector = [sin(angle) * side, cos(angle), 0];
    // Taken once, at the root, so a long feather moves as one stiff piece instead of bending where
    // it passes a joint.
    const joint = carrier(from[0]);
    for (const face of bothSides) {
      const net = rows.map(([t, half, colour]) =>
        [-1, 0, 1].map((u): Vertex => {
          const place = (i: number): number => from[i] + along[i] * long * t + across[i] * u * half;
          return {
            at: [place(0), place(1), place(2) + (off + face * (u ? 0.001 : 0.008))],
            colour: dark(colour, (u ? 0.84 : 1) * (face > 0 ? 1 : 0.7)),
            joint,
          };
        }),
      );
      // Turning to the other face and mirroring to the other wing each reverse the winding. The
      // product of the two signs says whether the grid has to be flipped.
      this.mesh.grid(net, { line: 0, glow: 0.5, flip: face * side > 0 });
    }
  }

  /** What holds feathers and panels. */
  bone([first, second]: readonly [Colour, Colour], thick = 0.036): void {
    // The radius loses 0.006 at each of the five stations: 0.036, 0.030, 0.024, 0.018, 0.012.
    // `thick` must therefore stay above 0.024, or the last radius reaches zero; the letters come
    // close with 0.026, which ends at 0.002.
    const path = [0, 0.2, 0.45, 0.7, 0.92].map((t, i): Station => {
      const at = this.edge(t);
      return { at: add(at, [0, 0.004, 0.014]), r: thick - 0.006 * i, colour: i % 2 ? second : first, joint: carrier(at[0]) };
    });
    this.mesh.tube(path, { sides: 6, line: 0.005, glow: 0.35 });
  }
}

/**
 * What an element changes in feathers: a factor on the length of the long ones, the colour of
 * their ends, and what sits there. Wings made of anything else don't receive it.
 */
interface Plumage {
  long?: number;
  ends?: Colour;
  tip?: Tip;
}

/** Long feathers below short ones; `tip` is put at the end of every second. */
function feathers(wing: Wing, { long = 1, tip, ends = wing.hue[3] }: Plumage): void {
  const [light, middle, low] = wing.hue;
  for (let i = 11; i >= 0; i--) {
    const t = i / 11;
    const angle = 1.68 - t * 1.95;
    // Odd feathers stick out by 0.08, which makes the lower border uneven. For i = 5, t is 0.45
    // and the size 0.52 + 0.18 + 0.08 = 0.78, times `long`.
    const size = (0.52 + 0.4 * t + (i % 2 ? 0.08 : 0)) * long;
    const from = wing.edge(0.1 + t * 0.88);
    const rows: VaneRow[] = [[0, 0.02, low], [0.3, 0.062, middle], [0.7, 0.07, tint(middle, low, 0.5)], [0.92, 0.046, ends], [1, 0.003, ends]];
    // The offset puts the long feathers at -0.02 and further back, while the short ones below
    // start at 0 or a little in front, so the short row covers the roots of the long one.
    wing.vane(from, angle, size, rows, -0.02 - 0.002 * i);
    if (i % 2) tip?.(add(from, [wing.side * cos(angle) * size * 0.86, -sin(angle) * size * 0.86, 0]), angle, t);
  }
  for (let i = 8; i >= 0; i--) {
    const t = i / 8;
    const rows: VaneRow[] = [[0, 0.02, middle], [0.4, 0.06, light], [0.85, 0.042, middle], [1, 0.003, middle]];
    wing.vane(wing.edge(0.08 + t * 0.8), 1.55 - t * 1.7, 0.3 + 0.13 * t, rows, 0.001 * (8 - i));
  }
  wing.bone([GOLD, PALE]);
}

/** One of a butterfly's: where it is, its half sizes, and how it is turned. */
function lobe(wing: Wing, [cx, cy]: readonly [number, number], [rx, ry]: readonly [number, number], turn: number, z: number): void {
  const { side, tools, mesh } = wing;
  const [light, middle, low, deep] = wing.hue;
  const from: Vector = [0.03 * side, 0.02, z];
  const count = 18;
  // A point of an ellipse with five slight waves, turned about its own centre, then moved and
  // mirrored. `i` may be a fraction: the dots ask for i + 0.5 to fall between two veins.
  const rim = (i: number): Vector => {
    const angle = (i / count) * 2 * PI;
    const x = rx * sin(angle);
    const y = ry * cos(angle) * (1 + 0.06 * cos(5 * angle));
    return [side * (cx + x * cos(turn) - y * sin(turn)), cy + x * sin(turn) + y * cos(turn), z];
  };
  // Veins fan out from the back.
  const rows: [t: number, colour: Colour][] = [[0, light], [0.35, light], [0.62, middle], [0.82, low], [0.83, deep], [1, '#0c1020']];
  for (const face of bothSides) {
    const net = rows.map(([t, colour]) =>
      Array.from({ length: count + 1 }, (_, i): Vertex => {
        const at = vmix(from, rim(i), t);
        // The sheet bows back with the square of t, so it is nearly flat at the hinge and 0.04
        // deep at the rim. The joint is taken per point here, since a lobe spans several joints
        // and has to bend with them.
        return {
          at: [at[0], at[1], at[2] + face * 0.003 - 0.04 * t * t],
          colour: dark(colour, (i % 3 ? 1 : 0.6) * (face > 0 ? 1 : 0.8)),
          joint: carrier(at[0]),
        };
      }),
    );
    mesh.grid(net, { flip: face * side < 0, glow: 0.65, line: face > 0 ? 0.004 : 0 });
  }
  for (let i = 0; i < count; i += 2) {
    // At 0.91 of the way out the bow is 0.04 * 0.91 * 0.91 = 0.033, the depth taken off below.
    // Dots within 0.25 of the middle are left out.
    const [x, y, depth] = vmix(from, rim(i + 0.5), 0.91);
    if (abs(x) <= 0.25) continue;
    for (const face of bothSides) tools.disc([x, y, depth - 0.033], [0, 0, face], 0.018, 0.018, '#ffffff', carrier(x), 0.008);
  }
}

function butterfly(wing: Wing): void {
  const { side, tools } = wing;
  const [light, , low, deep] = wing.hue;
  lobe(wing, [0.5, 0.36], [0.3, 0.46], -0.85, -0.02);
  lobe(wing, [0.36, -0.34], [0.22, 0.34], -2.3, -0.05);
  for (const [x, y, r] of [[0.6, 0.38, 0.085], [0.4, -0.36, 0.065]]) {
    for (const face of bothSides) {
      // One eye is three discs on the same centre. The offset grows as the size shrinks, so the
      // smaller ones aren't hidden in the larger.
      for (const [size, colour, off] of [[1, deep, 0.012], [0.66, '#ffe060', 0.016], [0.34, '#ffffff', 0.02]] as const) {
        tools.disc([side * x, y, -0.045], [0, 0, face], r * size, r * size, colour, carrier(side * x), off);
      }
    }
  }
  tools.leaf([0.05 * side, -0.5, -0.04], norm([side * 0.35, -1, 0]), 0.3, 0.04, carrier(0.05 * side), low, light, { bend: 0 });
}

function crystal(wing: Wing): void {
  const { side, tools } = wing;
  const [light, middle] = wing.hue;
  // The spikes fan from nearly straight down to a little above level. Odd ones are longer, thinner
  // and lean forwards, even ones lean back, so neighbours don't run into each other. At i = 5 the
  // length is 0.5 + 0.2 + 0.16 = 0.86.
  for (let i = 0; i < 11; i++) {
    const t = i / 10;
    const angle = 1.6 - t * 2.05;
    const at = wing.edge(0.06 + t * 0.86);
    const along = norm([side * cos(angle), -sin(angle), i % 2 ? 0.1 : -0.08]);
    tools.spike(at, along, 0.5 + 0.4 * t + (i % 2 ? 0.16 : 0), 0.075 - 0.016 * (i % 2), carrier(at[0]), middle, '#ffffff', { glow: 0.75 });
  }
  for (let i = 0; i < 7; i++) {
    const at = wing.edge(0.05 + (i / 6) * 0.8);
    tools.spike(add(at, [0, 0, 0.02]), norm([side * 0.4, 0.8, 0.2]), 0.12 + 0.06 * (i % 2), 0.03, carrier(at[0]), light, '#ffffff', { glow: 0.8 });
  }
  wing.bone([middle, '#ffffff'], 0.03);
}

/**
 * The outline of the right-hand sheet in order, as x and y; `kite` scales x by the size but not y.
 * The tails pick points 1, 3 and 5 by number, so adding a point before them moves the tails.
 */
const KITE = [[0.04, -0.3], [0.3, -0.42], [0.42, -0.22], [0.66, -0.3], [0.78, -0.06], [0.98, -0.02], [0.92, 0.34], [0.62, 0.4], [0.3, 0.26], [0.04, 0.06]];
/** Paper over ribs of bamboo, with tails in the wind. */
function kite(wing: Wing): void {
  const { side, tools, mesh } = wing;
  const [light, middle, low] = wing.hue;
  const rim = KITE.map(([x, y]): Vector => [side * x * SIZE, y, -0.05 - 0.06 * x]);
  const hand: Vector = [side * 0.42, 0.08, -0.03];
  // Neighbouring rows 0.01 apart change colour almost at once and so draw the painted rings; the
  // wider gaps blend softly.
  const rows: [t: number, colour: Colour][] = [
    [0, '#fff8e6'], [0.55, '#f6ead0'], [0.56, middle], [0.72, middle], [0.73, '#fff8e6'], [0.94, '#f2e0ba'], [0.95, low], [1, low],
  ];
  for (const face of bothSides) {
    const net = rows.map(([t, colour]) =>
      [...rim, rim[0]].map((point, i): Vertex => {
        const [x, y, z] = vmix(hand, point, t);
        return { at: [x, y, z + face * 0.003], colour: dark(colour, (i % 2 ? 1 : 0.9) * (face > 0 ? 1 : 0.75)), joint: carrier(x) };
      }),
    );
    mesh.grid(net, { flip: face * side > 0, glow: 0.6, line: face > 0 ? 0.004 : 0 });
  }
  for (const point of rim) {
    // The point halfway gives the rib a joint of its own there, so it can bend with the paper when
    // the wing folds.
    const rib = [hand, vmix(hand, point, 0.5), point].map((at): Station => ({ at: add(at, [0, 0, 0.01]), r: 0.008, colour: '#a8763c', joint: carrier(at[0]) }));
    mesh.tube(rib, { sides: 4, line: 0.003 });
  }
  for (const [i, colour] of [[1, middle], [3, low], [5, middle]] as const) {
    const [x, y] = rim[i];
    const tail = [0.15, 0.32, 0.5].map((fall, j): Bead => [x + side * (j % 2 ? 0.07 : -0.03), y - fall, -0.1, 0.032 - j * 0.006]);
    tools.band([[...rim[i], 0.03], ...tail], carrier(x), colour, light);
  }
  for (const face of bothSides) tools.disc(add(hand, [side * 0.1, 0.02, 0]), [0, 0, face], 0.1, 0.1, '#c8402f', carrier(hand[0]), 0.014);
}

/** Letters in flight, each with its seal. */
function letters(wing: Wing): void {
  const { side, tools } = wing;
  const [, , low] = wing.hue;
  const paper: VaneRow[] = [[0, 0.066, '#fffdf4'], [0.5, 0.068, '#f4e6c4'], [0.96, 0.066, '#fff8e2'], [1, 0.06, low]];
  for (let row = 2; row >= 0; row--) {
    for (let i = 6; i >= 0; i--) {
      const t = 0.08 + i * 0.135;
      // The step between rows grows along the wing, from about 0.14 at the back to 0.20 at the
      // last letter, and each further row lies 0.02 deeper, behind the one above.
      const from = add(wing.edge(t), [side * row * 0.03, -0.05 - row * 0.19 * (0.7 + 0.4 * t), -0.02 * row + 0.004 * i]);
      const angle = 1.35 - t * 0.95 + (i % 2 ? 0.12 : -0.1);
      wing.vane(from, angle, 0.26, paper);
      const seal = add(from, [side * cos(angle) * 0.16, -sin(angle) * 0.16, 0.012]);
      tools.disc(seal, [0, 0, 1], 0.02, 0.02, '#c8402f', carrier(seal[0]), 0.004);
    }
  }
  wing.bone(['#a8763c', PALE], 0.026);
}

/** Plates of a shell, each over the next, with a snake along the edge. */
function plates(wing: Wing): void {
  const { side, mesh } = wing;
  const [light, middle, low, deep] = wing.hue;
  // From the rim inwards. The doubled 0.9 makes a sharp border between gold and the deep colour,
  // and size 0 draws the six corners together into the raised middle.
  const rings: [size: number, off: number, colour: Colour][] = [
    [1, 0, GOLD],
    [0.9, 0.012, GOLD],
    [0.9, 0.012, deep],
    [0.55, 0.03, low],
    [0.5, 0.032, light],
    [0, 0.04, middle],
  ];
  for (let row = 2; row >= 0; row--) {
    for (let i = 5; i >= 0; i--) {
      const t = 0.08 + i * 0.165;
      const at = add(wing.edge(t), [side * 0.04 * row, -0.12 - row * 0.2 * (0.75 + 0.3 * t), 0.03 - 0.035 * row]);
      const r = 0.115 + 0.012 * row;
      const joint = carrier(at[0]);
      for (const face of bothSides) {
        const net = rings.map(([size, off, colour]) =>
          round(6, (angle): Vertex => {
            const out: Vector = [side * r * size * sin(angle), r * 1.15 * size * cos(angle), face * off];
            return { at: add(at, out), colour: dark(colour, face > 0 ? 1 : 0.7), joint };
          }),
        );
        mesh.grid(net, { wrap: true, flip: face * side > 0, glow: 0.45, line: 0 });
      }
    }
  }
  const snake = Array.from({ length: 15 }, (_, i): Station => {
    const t = i / 14;
    const at = add(wing.edge(t), [0, 0.03 * sin(i * 1.5), 0.04]);
    // The radius shrinks from 0.041 at the back to 0.016 at the tip, and the colours alternate to
    // give the snake its rings.
    return { at, r: 0.036 * (1.15 - t * 0.7), colour: i % 2 ? light : low, joint: carrier(at[0]) };
  });
  mesh.tube(snake, { sides: 6, line: 0.005, glow: 0.4 });
}

/** Words for what wings are made of, before their beast. */
const makes: readonly (readonly [words: RegExp, make: (wing: Wing) => void])[] = [
  [/Điệp/, butterfly],
  [/Diều/, kite],
  [/Thư(?!\p{L})/u, letters],
  [/Băng|Tinh/, crystal],
  [/Huyền Vũ|Quy/, plates],
];
/**
 * Takes the place of the tone's colours for the wings of moon and shadow, in the same order from
 * light to deep. The crest or boss in the middle still uses the tone.
 */
const NIGHT: Hue = ['#8a96d8', '#39427e', '#1c2250', '#0c0e24'];
const CLOUD: readonly Bead[] = [[0, 0, 0, 0.07], [0.07, -0.02, 0, 0.05], [-0.07, -0.02, 0, 0.05]];

/** Wings that are neither of a bat, of swords nor of leaves: those have a form of their own. */
export function namedWings({ name, element, beast, tone = 'jade' }: Said): Mesh {
  const mesh = wingMesh();
  const hue = tones[tone];
  // The list is searched in order and the first match counts, so its order decides for names with
  // two such words. Undefined means feathers.
  const make = makes.find(([words]) => words.test(name))?.[1];
  const isNight = element === 'moon' || element === 'shadow';
  const burns = element === 'fire' || element === 'sun' || beast === 'phoenix';
  for (const side of bothSides) {
    const wing = new Wing(mesh, side, isNight ? NIGHT : hue);
    const flame: Tip = (at, angle, t) =>
      tongue(
        mesh, at, norm([side * cos(angle), -sin(angle) + 0.2, 0]), 0.2 + 0.1 * t, 0.035, carrier(at[0]),
        beast === 'phoenix' && tone !== 'red' ? [hue[2], hue[1], '#fff0a0'] : FIRE, { rise: 0.3 },
      );
    const spark: Tip = (at, _, t) => star(mesh, add(at, [0, 0, 0.02]), 0.04 + 0.02 * t, carrier(at[0]), ['#ffe9a0', '#ffffff'], 4);
    // `burns` is asked first, so a phoenix of the moon or shadow keeps the night colours but
    // carries flames. Without fire or night there is no `tip`, and `feathers` skips the call.
    const plumage: Plumage = burns ? { long: 1.12, ends: element === 'sun' ? '#fff0a0' : '#ff9a2a', tip: flame } : { tip: isNight ? spark : undefined };
    if (make) make(wing);
    else feathers(wing, plumage);
    if (isNight) crescent(mesh, [side * 0.3, 0.3, 0.02], 0.13, carrier(side * 0.3), ['#f4e6b0', '#ffffff'], side);
    if (element === 'cloud' && !make) clouds(wing);
  }
  // Drawn once, after both wings, to cover the place where they meet. The plain boss hangs on
  // `root`, so it doesn't swing with either wing.
  if (hasCrest(beast)) crest(mesh, beast, hue, [0, 0.05, 0.02], 0.2);
  else {
    mesh.ball([0, 0, -0.02], [0.06, 0.075, 0.035], GOLD, 'root', { sides: 8, rows: 5 });
    kit(mesh).orb([0, 0, 0.012], 0.04, hue[1], 'root', { line: 0 });
  }
  return mesh;
}

function clouds(wing: Wing): void {
  for (const t of [0.2, 0.5, 0.8]) {
    const at = add(wing.edge(t), [0, 0.05, 0.02]);
    for (const [x, y, z, r] of CLOUD) {
      // Shades a puff by height: -1 gives the blue-green, 0 an even mix and 1 pure white.
      const paint = (height: number): Colour => tint('#a8dcd8', '#ffffff', 0.5 + 0.5 * height);
      wing.mesh.ball(add(at, [x, y, z]), [r, r * 0.75, r * 0.6], paint, carrier(at[0]), { sides: 7, rows: 4, line: 0.004, glow: 0.6 });
    }
  }
}
