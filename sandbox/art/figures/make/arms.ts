// Weapons with a name: its words choose their form, their colours, what they are wrapped in and the beast on their guard.
// The grip is at zero, the blade goes up, its flat faces z.
import { type Beast, type Element, type Said, tones, type Weapon } from '../../words';
import { crest, hasCrest } from './crests';
import { GOLD, type Kit, kit, type LatheRow, PALE, ROOT, round } from './kit';
import type { Hue } from './look';
import { abs, add, type Colour, cos, dark, mix, norm, PI, qeuler, sin, smooth, tint, type Vector } from './math';
import { Mesh, type Station, type Tube, type Vertex } from './mesh';
import { bothSides, type Side } from './sides';
import type { WeaponForm } from './weapons';
import { crescent, star, wrappings } from './wrapped';

/**
 * `root` colours the blade near the guard, `steel` the rest of its body, `edge` the bright rims.
 */
type Metal = readonly [root: Colour, steel: Colour, edge: Colour];
/** Steel takes the colour of what burns in it. */
const metals: Partial<Record<Element, Metal>> = {
  fire: ['#7a1420', '#ff5a1c', '#ffd860'],
  sun: ['#a83a1c', '#ff9a2a', '#fff0a8'],
  thunder: ['#3a2a86', '#9a7af0', '#f6eeff'],
  shadow: ['#0c0a18', '#2c2450', '#b48aff'],
  frost: ['#3f86b8', '#a4dcf6', '#ffffff'],
  moon: ['#5a74b0', '#c2d4f4', '#ffffff'],
};

/** A height in a blade: how far it reaches to the left and to the right, and how far its middle is bent aside. */
type BladeRow = readonly [y: number, left: number, right?: number, bend?: number];
/**
 * For the right half only; `up` counts from the height of the guard, not from zero.
 */
type GuardRow = readonly [x: number, up: number, r: number];

/**
 * Holds one weapon while it is drawn. Its methods add to the same mesh and return nothing, so a
 * form is the sum of the calls made on one smith, and a new weapon needs a new smith.
 */
class Smith {
  /**
   * Must stay above `tools`: fields are set in order, and the kit is built on this mesh.
   */
  readonly mesh = new Mesh([ROOT]);
  readonly tools: Kit = kit(this.mesh);
  readonly hue: Hue;
  readonly metal: Metal;
  readonly isFeathered: boolean;

  constructor({ element, tone = 'jade', beast }: Said) {
    this.hue = tones[tone];
    // `metals` is partial: with no element, or one that has no row, the steel is tinted from the
    // tone, so a plain jade blade has a jade cast.
    this.metal = (element && metals[element]) ?? [tint(this.hue[2], '#8a98ac', 0.45), tint(this.hue[1], '#dfe8f2', 0.62), '#ffffff'];
    // `isWinged` is a constant declared further down; this works because a smith is made only when
    // `namedWeapon` is called, after the module has run.
    this.isFeathered = isWinged(beast);
  }

  /**
   * `tube` is spread last and so overrides the defaults, as the tassel does with six sides and a
   * thinner line.
   */
  rod(rows: readonly LatheRow[], tube: Tube = {}): void {
    this.tools.lathe(rows, ROOT, { sides: 8, line: 0.005, glow: 0.3, ...tube });
  }

  /** A ridge, a bright edge on both sides, the colour deep at its root. */
  blade(rows: readonly BladeRow[], thick = 0.016): void {
    const [root, steel, edge] = this.metal;
    // First and last rows set the scale for the colour, so there must be two rows of different
    // height; otherwise the division below gives NaN.
    const low = rows[0][0];
    const high = rows[rows.length - 1][0];
    for (const side of bothSides) {
      // One net for the front and one for the back. A row without `right` is symmetrical, and
      // `bend` moves all its columns together.
      const net = rows.map(([y, left, right = left, bend = 0]) => {
        const body = tint(root, steel, smooth(-0.1, 0.75, (y - low) / (high - low)));
        // From left to right: how far from the middle, which share of the thickness, and the
        // colour. The edges have thickness 0, so the two nets meet there; the left half next to
        // the ridge is darker than the right, as if light fell on one slope.
        const columns: [x: number, thick: number, colour: Colour][] = [
          [-left, 0, edge],
          [-left * 0.72, 0.5, edge],
          [-left * 0.7, 0.5, body],
          [-0.006, 1, dark(body, 0.72)],
          [0.006, 1, tint(body, edge, 0.5)],
          [right * 0.7, 0.5, tint(body, edge, 0.22)],
          [right * 0.72, 0.5, edge],
          [right, 0, edge],
        ];
        // A sword's last row is 0.001 + 0.001 = 0.002 wide: its columns all go to z = 0, and both
        // faces close in the point.
        const isTip = left + right <= 0.01;
        return columns.map(([x, ridge, colour]): Vertex => ({ at: [bend + x, y, side * thick * ridge * (isTip ? 0 : 1)], colour, joint: ROOT }));
      });
      // The back net has the same order of points, so its faces are flipped to look outwards.
      this.mesh.grid(net, { glow: 0.6, flip: side < 0, line: 0.005 });
    }
  }

  grip(from = -0.17, to = 0.09, thick = 0.021): void {
    const [, , low, deep] = this.hue;
    // With the defaults the first band is at -0.17 + 0.2 * 0.26 = -0.118 and has a radius of 0.94
    // * 0.021, about 0.02; the next is thicker and lighter.
    const winding = [0.2, 0.4, 0.6, 0.8].map((t, i): LatheRow => [mix(from, to, t), thick * (i % 2 ? 1.08 : 0.94), tint(deep, low, i % 2 ? 0.55 : 0.15)]);
    this.rod([
      [from - 0.045, 0.01, GOLD],
      [from - 0.03, 0.03, PALE],
      [from - 0.005, 0.034, low],
      [from + 0.012, 0.024, GOLD, deep],
      ...winding,
      [to, thick, deep, GOLD],
      [to + 0.015, thick * 1.3, PALE],
    ]);
  }

  /**
   * Give a `y` inside the pommel or ring above it, so that the thin cord seems to come out of it.
   */
  tassel(y: number, long = 0.24): void {
    const [, middle, low, deep] = this.hue;
    const rows: LatheRow[] = [
      [y, 0.004, GOLD],
      [y - 0.05, 0.005, GOLD],
      [y - 0.06, 0.018, PALE, middle],
      [y - long * 0.8, 0.028, low],
      [y - long, 0.008, deep],
    ];
    this.rod(rows, { sides: 6, line: 0.003 });
  }

  /** With a stone in its middle. */
  guard(y: number, rows: readonly GuardRow[]): void {
    for (const side of bothSides) {
      const path = rows.map(([x, up, r], i): Station => ({ at: [x * side, y + up, 0], r: [r, r * 0.85], colour: i % 2 ? PALE : GOLD, joint: ROOT }));
      this.mesh.tube(path, { sides: 6, up: [0, 0, 1], line: 0.005, glow: 0.35 });
    }
    // Drawn over x = 0, where the two mirrored halves begin, and so hides where they meet.
    this.tools.orb([0, y, 0], 0.03, this.hue[1], ROOT, { line: 0.005 });
  }
}

/** Where the rim of a form is, how large what grows there may be, and where a beast's head has room. */
interface Form {
  /**
   * `share` goes from 0 at the low end to 1 at the high end: in each form y rises with it. `side`
   * picks the half, -1 being the left.
   */
  rim(share: number, side: Side): Vector;
  size: number;
  seat: readonly [x: number, y: number, z: number, size: number];
}

/**
 * The full record makes the compiler ask for a form when a weapon word is added. Each draws first
 * and then describes what it drew, so a change to its rows may need the same change in `rim` and
 * `seat`.
 */
const forms: Readonly<Record<Weapon, (smith: Smith) => Form>> = {
  sword(smith) {
    smith.grip();
    smith.guard(0.11, [[0, 0, 0.036], [0.09, 0.008, 0.032], [0.16, 0.045, 0.024], [0.185, 0.11, 0.004]]);
    smith.blade([[0.12, 0.07], [0.2, 0.088], [0.34, 0.072], [0.7, 0.08], [0.92, 0.074], [1.05, 0.052], [1.2, 0.001]]);
    smith.tassel(-0.2);
    return { rim: (t, side) => [side * 0.07, 0.17 + t * 0.85, 0], size: 0.18, seat: [0, 0.16, 0.04, 0.24] };
  },
  saber(smith) {
    smith.grip(-0.19, 0.09, 0.024);
    smith.guard(0.11, [[0, 0, 0.04], [0.1, 0, 0.036], [0.15, 0.024, 0.014]]);
    const rows: BladeRow[] = [
      [0.12, 0.065, 0.065],
      [0.3, 0.065, 0.1, 0.005],
      [0.55, 0.062, 0.15, 0.014],
      [0.78, 0.06, 0.178, 0.016],
      [0.96, 0.066, 0.145, -0.008],
      [1.08, 0.06, 0.07, -0.055],
      [1.17, 0.002, 0.002, -0.12],
    ];
    smith.blade(rows, 0.02);
    // The ring reaches from about -0.31 to -0.23, into the end of the grip at -0.235 and down to
    // where the tassel starts at -0.3.
    smith.tools.ring([0, -0.27, 0], 0.042, 0.01, GOLD, ROOT, { steps: 12 });
    smith.tassel(-0.3, 0.22);
    // These numbers trace the blade's rows by hand: at t = 1, y is 1.02 and the left rim is at
    // -0.095, between the rows at 0.96 and 1.08.
    const rim = (t: number, side: Side): Vector => [side > 0 ? 0.085 + 0.085 * sin(t * 2.6) : -0.055 - 0.04 * smooth(0.75, 1, t), 0.16 + t * 0.86, 0];
    return { rim, size: 0.21, seat: [0.01, 0.17, 0.05, 0.28] };
  },
  spear(smith) {
    const { mesh, hue } = smith;
    smith.rod([[-0.5, 0.004, GOLD], [-0.42, 0.034, GOLD, hue[3]], [0, 0.025, hue[2]], [0.46, 0.025, hue[3], GOLD], [0.54, 0.045, PALE], [0.6, 0.026, GOLD]]);
    smith.blade([[0.58, 0.04], [0.68, 0.125], [0.78, 0.108], [0.95, 0.07], [1.1, 0.046], [1.26, 0.001]], 0.026);
    for (const side of bothSides) {
      // Two small blades beside it, bent out.
      const first = mesh.points.length;
      smith.blade([[0.54, 0.018], [0.64, 0.05], [0.76, 0.052], [0.9, 0.03], [1, 0.001]]);
      // The blade is drawn upright in the middle first and then moved point by point; starting
      // from `first` leaves the shaft, the main blade and the other small blade where they are.
      for (let i = first; i < mesh.points.length; i++) {
        const [x, y, z] = mesh.points[i];
        mesh.points[i] = [x + side * (0.06 + 0.2 * smooth(0.54, 0.74, y) - 0.05 * smooth(0.74, 1, y)), y, z];
      }
    }
    // A tuft under the blades, given from top to bottom; it wraps the shaft and covers where the
    // small blades start.
    smith.rod([[0.55, 0.02, hue[1]], [0.47, 0.095, hue[1]], [0.32, 0.09, hue[2]], [0.24, 0.012, hue[2]]], { sides: 9 });
    return { rim: (t, side) => [side * (0.1 - 0.05 * t), 0.66 + t * 0.46, 0], size: 0.17, seat: [0, 0.6, 0.05, 0.28] };
  },
  wheel,
  fan,
  staff(smith) {
    const { tools, hue } = smith;
    smith.rod([[-0.5, 0.014, GOLD], [-0.45, 0.042, PALE, hue[3]], [0, 0.029, hue[2]], [0.4, 0.032, hue[3], GOLD], [0.48, 0.058, PALE], [0.55, 0.036, GOLD]]);
    for (const side of bothSides) {
      tools.curve(
        [
          [0, 0.53, 0, 0.034],
          [0.17 * side, 0.6, 0, 0.034],
          [0.26 * side, 0.8, 0, 0.032],
          [0.2 * side, 1.02, 0, 0.026],
          [0.05 * side, 1.18, 0, 0.004],
        ],
        ROOT,
        GOLD,
        { sides: 6 },
      );
    }
    tools.orb([0, 0.82, 0], 0.135, hue[1], ROOT, { sides: 12, rows: 8, line: 0.007 });
    // `a` and `b` span the plane of the ring; the slope in `a` tilts it, and its radius of 0.175
    // keeps it clear of the orb's 0.135.
    tools.ring([0, 0.82, 0], 0.175, 0.013, PALE, ROOT, { a: norm([1, 0.35, 0]), b: [0, 0, 1] });
    return { rim: (t, side) => [side * (0.25 - 0.2 * abs(t - 0.35)), 0.58 + t * 0.52, 0], size: 0.2, seat: [0, 0.82, 0.06, 0.42] };
  },
  brush(smith) {
    const { hue } = smith;
    smith.rod([
      [-0.45, 0.012, GOLD],
      [-0.4, 0.056, hue[1]],
      [-0.35, 0.034, GOLD, hue[3]],
      [0, 0.044, hue[2]],
      [0.38, 0.046, hue[3], GOLD],
      [0.45, 0.074, PALE],
      [0.52, 0.074, GOLD, '#f8eed6'],
    ]);
    const hair: LatheRow[] = [
      [0.51, 0.07, '#f8eed6'],
      [0.64, 0.125, '#fff8e6'],
      [0.78, 0.108, tint('#f4ead2', hue[2], 0.4)],
      [0.93, 0.056, tint(hue[2], '#14161f', 0.5)],
      [1.1, 0.002, '#14161f'],
    ];
    // The shade swings between 0.82 and 1.02 of the colour, which draws strands without more
    // geometry.
    smith.rod(hair, { sides: 10, glow: 0.5, paint: (colour, x) => dark(colour, 0.82 + 0.2 * abs(cos(9 * x))) });
    return { rim: (t, side) => [side * 0.045, -0.22 + t * 0.72, 0], size: 0.18, seat: [0, 0.47, 0.06, 0.24] };
  },
};

/** A ring of steel, a blade outside and a grip across. */
function wheel(smith: Smith): Form {
  const { mesh, hue } = smith;
  const [root, steel, edge] = smith.metal;
  const place = (angle: number, r: number, z: number): Vector => [r * sin(angle), 0.5 + r * cos(angle), z];
  // Thickness 0 at 0.33 and 0.5 closes the ring inside and outside. The radius 0.4 stands twice,
  // in gold and in the root colour, for a sharp border.
  const rows: [r: number, colour: Colour, thick: number][] = [
    [0.33, steel, 0], [0.37, steel, 1], [0.38, GOLD, 1], [0.4, GOLD, 1], [0.4, root, 1], [0.45, steel, 0.8], [0.46, edge, 0.7], [0.5, edge, 0],
  ];
  for (const side of bothSides) {
    const net = rows.map(([r, colour, thick]) =>
      Array.from({ length: 33 }, (_, i): Vertex => {
        // Holds for the two outer rows alone, at 0.46 and 0.5, and for the row at 0.45; the gold
        // band stays round. Point 32 is a tooth like point 0, so the seam closes.
        const isTooth = r > 0.44 && i % 4 === 0;
        return { at: place((i / 32) * 2 * PI, isTooth ? r + 0.05 : r, side * 0.016 * thick), colour, joint: ROOT };
      }),
    );
    mesh.grid(net, { flip: side < 0, glow: 0.6, line: 0.005 });
  }
  crescent(mesh, [0, 0.5, 0], 0.3, ROOT, [hue[1], '#ffffff'], 1, -2.5, 2.5);
  smith.rod([[0.14, 0.018, GOLD], [0.2, 0.02, GOLD, hue[3]], [0.28, 0.022, hue[2]], [0.36, 0.02, hue[3], GOLD], [0.4, 0.024, PALE]]);
  star(mesh, [0.06, 0.55, 0], 0.11, ROOT, [GOLD, '#fffbe0'], 5);
  smith.rod([[0.02, 0.004, GOLD], [-0.02, 0.03, PALE, hue[1]], [-0.14, 0.03, hue[2]], [-0.2, 0.006, hue[2]]], { sides: 6 });
  // At 0.49 it keeps just within the ring's edge; the angle falls from 2.5 to 0.2, from low on the
  // side to almost the top.
  return { rim: (t, side) => place(side * (2.5 - t * 2.3), 0.49, 0), size: 0.13, seat: [0, 0.16, 0.02, 0.2] };
}

/** Half the angle that a fan opens. */
const OPEN = 1.12;
/** Of feathers where it is a bird's, else of silk. */
function fan(smith: Smith): Form {
  const { mesh, tools, hue, isFeathered } = smith;
  const place = (angle: number, r: number, z: number): Vector => [r * sin(angle), 0.1 + r * cos(angle), z];
  const feather: [t: number, half: number, colour: Colour][] = [
    [0, 0.012, hue[3]], [0.3, 0.04, hue[2]], [0.62, 0.06, hue[1]], [0.84, 0.062, tint(hue[1], PALE, 0.5)], [0.95, 0.035, GOLD], [1, 0.003, PALE],
  ];
  const silk: [t: number, half: number, colour: Colour][] = [
    [0, 0.012, hue[3]],
    [0.36, 0.042, hue[3]],
    [0.37, 0.042, GOLD],
    [0.4, 0.044, GOLD],
    [0.4, 0.044, hue[0]],
    [0.66, 0.064, tint(hue[0], hue[1], 0.5)],
    [0.84, 0.074, hue[1]],
    [0.84, 0.074, GOLD],
    [0.88, 0.076, GOLD],
    [0.88, 0.076, hue[2]],
    [0.95, 0.08, hue[1]],
  ];
  smith.grip(-0.12, 0.08, 0.022);
  smith.tassel(-0.15, 0.2);
  for (let i = 0; i < 15; i++) {
    // Fifteen blades: i = 0 gives -1.12, i = 7 gives 0 and i = 14 gives 1.12, in radians.
    const angle = ((i / 14) * 2 - 1) * OPEN;
    const long = 0.74 - 0.1 * abs(angle);
    const z = i % 2 ? 0.008 : -0.008;
    // `t` goes along the blade from near the pivot to its end, `u` across it at a right angle, and
    // `off` is the depth.
    const onBlade = (t: number, u: number, off: number): Vector => add(place(angle, 0.06 + t * long, off), [cos(angle) * u, -sin(angle) * u, 0]);
    for (const side of bothSides) {
      // Three points across: the outer two are set back by 0.02, darker and nearer the blade's
      // plane, so each blade has a raised middle and a slightly pointed end.
      const net = (isFeathered ? feather : silk).map(([t, half, colour]) =>
        [-1, 0, 1].map((u): Vertex => ({
          at: onBlade(t - abs(u) * 0.02, u * half, z + side * (u ? 0.002 : 0.008)),
          colour: dark(colour, u ? 0.86 : 1),
          joint: ROOT,
        })),
      );
      mesh.grid(net, { flip: side < 0, glow: 0.55, line: 0.004 });
    }
    if (!isFeathered) {
      const rib = [0.04, 0.5, 0.94].map((t): Station => ({ at: onBlade(t, 0, z), r: 0.007, colour: cos(angle) > 0 ? GOLD : PALE, joint: ROOT }));
      mesh.tube(rib, { sides: 4, up: [0, 0, 1], line: 0 });
      // Silk has a rib and is done; only feathers go on to the eyes.
      continue;
    }
    for (const side of bothSides) {
      const eye = round(8, (angle) => onBlade(0.8 + 0.07 * cos(angle), 0.034 * sin(angle), z + side * 0.011));
      // Flipped on the front, the other way round from the nets above, because of the order in
      // which the eye's points run.
      mesh.fan(eye, hue[3], ROOT, { flip: side > 0, mid: '#54e0ff', glow: 1 });
    }
  }
  tools.orb([0, 0.1, 0.02], 0.045, hue[1], ROOT, { line: 0.005 });
  return { rim: (t, side) => place(side * OPEN * (1 - t * 0.9), 0.78 - 0.08 * (1 - t), 0), size: 0.1, seat: [0, 0.14, 0.05, 0.24] };
}

/** What suits a beast or an element whose weapon has no word for its form. */
const own: Partial<Record<Beast | Element, Weapon>> = {
  tiger: 'saber', turtle: 'staff', roc: 'spear', dragon: 'spear', thunder: 'staff', star: 'sword',
};
/** Forms of unnamed weapons, by ours; all others are swords. */
const like: Partial<Record<WeaponForm, Weapon>> = {
  broad: 'saber',
  moon: 'wheel',
  lantern: 'staff',
  spear: 'spear',
  fan: 'fan',
  staff: 'staff',
  brush: 'brush',
};
/**
 * Decides two things: whether a fan is made of feathers, and whether other weapons get wings at
 * the guard.
 */
const isWinged = (beast: Beast | undefined): boolean => beast === 'phoenix' || beast === 'roc' || beast === 'crane' || beast === 'bird';

/** `type`: the form of a weapon whose name tells none. */
export function namedWeapon(said: Said, type: WeaponForm): Mesh {
  const { element, beast } = said;
  const smith = new Smith(said);
  const { mesh, tools, hue } = smith;
  // The first that is known wins: the word in the name, the beast, the element, the given type. A
  // tiger of thunder with no word gets a saber; a `lantern` with neither beast nor element gets a
  // staff.
  const form = said.weapon ?? (beast && own[beast]) ?? (element && own[element]) ?? like[type] ?? 'sword';
  // Has to come before the wrappings, wings and crest, which take their places from what it
  // returns.
  const { rim, size, seat } = forms[form](smith);
  const [x, y, z, wide] = seat;
  if (element) wrappings[element]({ mesh, tools, rim, size, joint: ROOT, hue });
  if (isWinged(beast) && said.weapon !== 'fan') {
    for (const side of bothSides) {
      for (let i = 0; i < 5; i++) {
        const colour = i % 2 ? hue[2] : hue[1];
        // The direction climbs from 0.15 to 1.35 for each 1 sideways while the length shrinks from
        // 0.3 to 0.2, so the five open like a wing.
        tools.leaf([x + side * 0.04, y - 0.02, 0], norm([side, 0.15 + i * 0.3, 0]), 0.3 - i * 0.025, 0.035, ROOT, colour, PALE, { glow: 0.5, bend: 0.25 });
      }
    }
  }
  if (hasCrest(beast)) crest(mesh, beast, hue, [x, y, z], wide, ROOT, qeuler(0, 0, 0));
  if (beast === 'tiger') stripes(mesh);
  return mesh;
}

/** A tiger's, on both sides of the blade. */
function stripes(mesh: Mesh): void {
  for (let i = 0; i < 5; i++) {
    for (const side of bothSides) {
      // The fifth stripe is 0.52 higher than the first and ends at y = 0.92, still on a saber's
      // blade, which goes up to 1.17.
      const up = i * 0.13;
      const stripe: Vector[] = [
        [-0.05, 0.36 + up, side * 0.021],
        [0.02, 0.385 + up, side * 0.021],
        [0.07, 0.4 + up, side * 0.021],
        [0.02, 0.36 + up, side * 0.021],
      ];
      mesh.fan(stripe, '#1c2230', ROOT, { flip: side > 0, glow: 1 });
    }
  }
}
