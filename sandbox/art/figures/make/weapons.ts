// Weapons without a name: the id chooses form and colours. The grip is at zero, the blade goes up, its flat faces z.
import { GOLD, type Kit, kit, type LatheRow, PALE, ROOT, round } from './kit';
import { abs, type Colour, cos, dark, type Dice, floor, max, PI, sin, smooth, tint, vary, type Vector } from './math';
import { Mesh, type Station, type Vertex } from './mesh';
import { bothSides } from './sides';

const INK = '#1a1e29';
const WOOD = '#8a5a34';

/** Blade, edge, cloth and stone of one family. */
interface Tones {
  blade: Colour;
  edge: Colour;
  grip: Colour;
  /**
   * It colours more than the stone: the blade's root, tassels, the spear's tuft and the umbrella's
   * silk are mixed from it too.
   */
  gem: Colour;
}
const families: readonly Tones[] = [
  { blade: '#bfe9e4', edge: '#f4fffb', grip: '#1c665b', gem: '#3fb8a2' },
  { blade: '#c8d4e6', edge: '#ffffff', grip: '#2b3f66', gem: '#2596f5' },
  { blade: '#e7b7a2', edge: '#fff0e0', grip: '#6e1f22', gem: '#ee1c28' },
  { blade: '#c9b6ec', edge: '#f8f0ff', grip: '#4b2f6b', gem: '#a63df0' },
  { blade: '#f0d27a', edge: '#fff8da', grip: '#5a3a1c', gem: '#ff7200' },
  { blade: '#5b6478', edge: '#dfe8f4', grip: '#171a22', gem: '#c8402f' },
  { blade: '#ffc4dc', edge: '#fff4f8', grip: '#8a3a5c', gem: '#ff5da5' },
  { blade: '#a8dc8c', edge: '#f4ffe8', grip: '#3a5a2c', gem: '#35c01c' },
];

/** A height in a blade: half its width, how far its middle is bent aside, and half the width of its back where that differs. */
type BladeRow = readonly [y: number, half: number, bend?: number, back?: number];
/**
 * Told for one side, with x going out from the middle and `up` counted from the guard's own
 * height; the other side is mirrored.
 */
type GuardRow = readonly [x: number, up: number, r: number];

/** What smiths make of one family's colours. */
class Smith {
  /**
   * The methods below add their surfaces to this one mesh, so a smith makes a single weapon. It
   * must stand before `tools`, because fields are set in order and the kit is built on it.
   */
  readonly mesh = new Mesh([ROOT]);
  readonly tools: Kit = kit(this.mesh);

  /**
   * `size` is not applied by itself: forms use it through `scaled` or multiply by it. Grips and
   * guards keep their measures, so a longer blade still fits the hand.
   */
  constructor(readonly tones: Tones, readonly size: number) {}

  rod(rows: readonly LatheRow[], x = 0): void {
    this.tools.lathe(rows, ROOT, { x, sides: 8, line: 0.005, glow: 0.3 });
  }

  /** A ridge in the middle, light edges, an engraved line; near the guard it takes the colour of the stone. */
  blade(rows: readonly BladeRow[]): void {
    const { blade, edge, gem } = this.tones;
    // The first row is taken as the root, from which the stone's colour fades, so rows must go
    // from the guard to the tip.
    const [[root]] = rows;
    const groove = dark(blade, 0.75);
    for (const side of bothSides) {
      const net = rows.map(([y, half, bend = 0, backHalf = half]) => {
        // Blades come out 1.3 times as wide as their rows tell: a half width of 0.036 gives
        // 0.0468. Front is towards positive x, and the back is the same unless a row tells it
        // apart.
        const [front, back] = [half * 1.3, backHalf * 1.3];
        // Columns at the same x but of different colours make a sharp border instead of a blend.
        // Thickness 0 at both outer edges lets the two sides meet there, and the groove keeps its
        // width of 0.007 however wide the blade is.
        const columns: [x: number, thick: number, colour: Colour][] = [
          [-back, 0, edge],
          [-back * 0.55, 0.75, edge],
          [-back * 0.55, 0.75, blade],
          [-0.0035, 1, groove],
          [0.0035, 1, groove],
          [0.0035, 1, blade],
          [front * 0.55, 0.75, tint(blade, edge, 0.3)],
          [front * 0.55, 0.75, edge],
          [front, 0, edge],
        ];
        // A half width of 0.001 on both sides gives 0.0026 and counts as a tip. Its thickness
        // becomes 0, so the front and back surfaces end in one plane.
        const isTip = front + back <= 0.004;
        // The limits of `smooth` are given backwards, so the share of the stone's colour is 0.3 at
        // the root and falls to nothing 0.3 further up.
        return columns.map(([x, thick, colour]): Vertex => ({
          at: [bend + x, y, side * 0.012 * thick * (isTip ? 0 : 1)],
          colour: tint(colour, gem, 0.3 * smooth(root + 0.3, root, y)),
          joint: ROOT,
        }));
      });
      this.mesh.grid(net, { glow: 0.55, flip: side < 0, line: 0.004 });
    }
  }

  /**
   * By default it reaches from -0.13 to 0.102, so the hand's zero lies within it and its collar
   * ends under a guard set at about 0.1. `from` has to be below `to`.
   */
  grip(from = -0.1, to = 0.09, r = 0.017): void {
    const { grip } = this.tones;
    this.rod([
      [from - 0.03, 0.012, GOLD],
      [from - 0.015, 0.026, PALE],
      [from, 0.018, GOLD, grip],
      [(from + to) / 2, r, tint(grip, '#ffffff', 0.12)],
      [to, r, grip, GOLD],
      [to + 0.012, r * 1.1, PALE],
    ]);
  }

  gem(y: number, r = 0.018): void {
    // Only the upper half is lightened, up to 0.6 of white at the top; `max` keeps the lower half
    // from a negative tint.
    const paint = (height: number): Colour => tint(this.tones.gem, '#ffffff', max(0, height) * 0.6);
    this.mesh.ball([0, y, 0], [r, r * 1.2, r * 1.1], paint, ROOT, { sides: 7, rows: 5, line: 0.004, glow: 0.7 });
  }

  /** Two threads of silk. */
  tassel(y: number, long = 0.2): void {
    // The second thread is set aside and ends 0.03 higher. `long` has to be more than 0.12, or the
    // shorter one's fringe would start above the row at 0.09 and fold back.
    for (const [x, shorter] of [[0, 0], [0.012, 0.03]]) {
      const rows = [
        [y, 0.003],
        [y - 0.06, 0.004],
        [y - 0.065, 0.012],
        [y - 0.09, 0.01],
        [y - long + shorter, 0.014],
        [y - long - 0.01 + shorter, 0.004],
      ];
      // From the knot on, the thread hangs 0.012 to the side. The gold knot is row 2, and the last
      // two rows are darker.
      const path = rows.map(([height, r], i): Station => ({
        at: [x + (i > 1 ? 0.012 : 0), height, 0],
        r,
        colour: i === 2 ? GOLD : dark(this.tones.gem, i > 3 ? 0.75 : 1),
        joint: ROOT,
      }));
      this.mesh.tube(path, { sides: 5, up: [0, 0, 1], line: 0.003 });
    }
  }

  guard(y: number, rows: readonly GuardRow[]): void {
    // Both tubes start at x = 0 and overlap there, so the guard has no gap in the middle.
    for (const side of bothSides) {
      const path = rows.map(([x, up, r], i): Station => ({ at: [x * side, y + up, 0], r: [r, r * 0.9], colour: i % 2 ? PALE : GOLD, joint: ROOT }));
      this.mesh.tube(path, { sides: 6, up: [0, 0, 1], line: 0.004 });
    }
  }

  /** A straight blade, so long, half as wide. */
  straight(long: number, half: number, tip = 0.09): void {
    // The root and the second row have fixed heights, the others follow `long`. It must be over
    // about 0.34, or the row at 0.6 of it would fall beneath 0.2. Callers scale `long` themselves.
    this.blade([
      [0.11, half * 0.9],
      [0.2, half],
      [long * 0.6, half * 0.95],
      [long - tip, half * 0.85],
      [long - tip * 0.4, half * 0.5],
      [long, 0.001],
    ]);
  }

  scaled(rows: readonly BladeRow[]): BladeRow[] {
    // Heights alone are multiplied; widths and bends pass through unchanged. The root moves as
    // well: with sizes from 0.95 to 1.12, 0.11 becomes 0.1045 to 0.1232.
    return rows.map(([y, ...row]) => [y * this.size, ...row]);
  }
}

/**
 * `satisfies` checks the functions but keeps the names, from which `WeaponForm` is made. The
 * functions stand further down and can be used here because declarations are hoisted.
 */
const forms = { leaf, river, broad, flame, star, twin, spear, moon, fan, staff, brush, lantern, umbrella } satisfies Record<string, (smith: Smith) => void>;
export type WeaponForm = keyof typeof forms;
/** Those that an id may pick. */
export const WEAPONS: readonly WeaponForm[] = ['leaf', 'river', 'broad', 'flame', 'star', 'twin', 'spear', 'moon', 'fan', 'staff', 'brush', 'lantern'];

export function weapon(dice: Dice, form: WeaponForm): Mesh {
  // Family, turn and size are drawn in this order. Another draw put before or between them would
  // shift what the later ones get.
  const tones = { ...dice.pick(families) };
  const turn = dice.range(-0.03, 0.03);
  const size = dice.range(0.95, 1.12);
  // The four colours are varied by the same amount, so they move together and the family still
  // matches.
  const varied = { blade: vary(tones.blade, turn), edge: vary(tones.edge, turn), grip: vary(tones.grip, turn), gem: vary(tones.gem, turn) };
  const smith = new Smith(varied, size);
  forms[form](smith);
  return smith.mesh;
}

function leaf(smith: Smith): void {
  smith.grip();
  smith.guard(0.1, [[0, 0, 0.02], [0.045, 0.006, 0.016], [0.075, 0.03, 0.008]]);
  smith.gem(0.104);
  smith.blade(smith.scaled([[0.11, 0.018], [0.3, 0.03], [0.55, 0.036], [0.78, 0.028], [0.92, 0.012], [1, 0.001]]));
  smith.tassel(-0.12);
}

/** It winds like water. */
function river(smith: Smith): void {
  smith.grip();
  smith.guard(0.1, [[0, 0, 0.018], [0.05, -0.012, 0.014], [0.08, -0.03, 0.007]]);
  smith.gem(0.102, 0.014);
  const heights = [0.11, 0.25, 0.4, 0.55, 0.7, 0.82, 0.92, 1.02];
  // The bend is 0 at the root, which keeps the blade on its grip, then about 0.018 to one side,
  // -0.005, and -0.017 to the other. The width shrinks by 0.002 a row until row 7 makes the tip.
  smith.blade(smith.scaled(heights.map((y, i) => [y, i === 7 ? 0.001 : 0.027 - 0.002 * i, 0.018 * sin(i * 1.7)])));
  smith.tassel(-0.12, 0.26);
}

function broad(smith: Smith): void {
  smith.grip(-0.12, 0.1, 0.02);
  smith.guard(0.11, [[0, 0, 0.024], [0.07, 0, 0.02], [0.1, 0.02, 0.01]]);
  smith.gem(0.115, 0.022);
  // The front swells to 0.075 while the back stays at about 0.035, which makes a one-edged blade.
  // The last row's bend of -0.04 draws the point over to the back.
  const rows: BladeRow[] = [
    [0.12, 0.035, 0, 0.035],
    [0.3, 0.05, 0.004, 0.036],
    [0.6, 0.072, 0.012, 0.034],
    [0.8, 0.075, 0.016, 0.03],
    [0.9, 0.045, 0, 0.02],
    [1, 0.002, -0.04, 0.002],
  ];
  smith.blade(smith.scaled(rows));
}

function flame(smith: Smith): void {
  smith.grip();
  smith.guard(0.1, [[0, 0, 0.022], [0.05, 0.03, 0.018], [0.085, 0.085, 0.006]]);
  smith.gem(0.11, 0.02);
  const rows = [[0.12, 0.03], [0.22, 0.045], [0.3, 0.026], [0.42, 0.046], [0.52, 0.026], [0.64, 0.042], [0.74, 0.024], [0.86, 0.03], [1, 0.001]];
  // Wide and narrow rows take turns and so do the bends, 0.008 to either side, which makes the
  // outline flicker unevenly.
  smith.blade(smith.scaled(rows.map(([y, half], i) => [y, half, i % 2 ? 0.008 : -0.008])));
}

function star(smith: Smith): void {
  smith.grip();
  // `straight` knows nothing of the size, so it is multiplied in here.
  smith.straight(1.04 * smith.size, 0.03);
  for (const side of bothSides) {
    // Sixteen points between radius 0.07 and 0.03 make a star of eight rays. It lies at 0.017 from
    // the middle plane, beyond the blade's 0.012, and so covers the root where other forms have a
    // guard.
    const rim = round(16, (angle, i): Vector => {
      const r = i % 2 ? 0.03 : 0.07;
      return [r * sin(angle), 0.115 + r * cos(angle), 0.017 * side];
    });
    smith.mesh.fan(rim, GOLD, ROOT, { flip: side > 0, mid: PALE, line: 0.004 });
  }
  smith.gem(0.115, 0.022);
  smith.tassel(-0.12);
}

/** Two blades on one grip. */
function twin(smith: Smith): void {
  const { mesh, size } = smith;
  smith.grip(-0.1, 0.1, 0.018);
  smith.guard(0.1, [[0, 0, 0.02], [0.05, 0.02, 0.014]]);
  for (const aside of [-0.032, 0.032]) {
    // `straight` adds its points at the end of the list. Remembering where they begin lets the
    // loop move the new blade alone and leave grip, guard and the first blade in place.
    const first = mesh.points.length;
    smith.straight(0.95 * size, 0.02, 0.12);
    for (let i = first; i < mesh.points.length; i++) {
      const [x, y, z] = mesh.points[i];
      // The shift grows with height, so the blades spread: from about 0.033 at the root to 0.041
      // at 0.95. At the root each is some 0.023 wide to a side, which leaves them apart.
      mesh.points[i] = [x + aside * (1 + y * 0.3), y, z];
    }
  }
  smith.gem(0.104, 0.02);
}

function spear(smith: Smith): void {
  const { grip, gem } = smith.tones;
  smith.rod([
    [-0.75, 0.004, GOLD],
    [-0.7, 0.015, GOLD, grip],
    [0, 0.015, tint(grip, '#ffffff', 0.1)],
    [0.75, 0.015, grip, GOLD],
    [0.8, 0.022, PALE],
    [0.84, 0.014, GOLD],
  ]);
  // The blade starts at 0.83, inside the socket that ends at 0.84. Neither shaft nor head uses the
  // smith's size, so their fit doesn't depend on it.
  smith.blade([[0.83, 0.014], [0.9, 0.042], [0.98, 0.036], [1.1, 0.02], [1.2, 0.001]]);
  // The tuft hides the shaft just beneath the head, hanging from the collar at 0.78 down to 0.6.
  const tuft = [[0.78, 0.012], [0.74, 0.05], [0.66, 0.055], [0.6, 0.01]].map(([y, r]): Station => ({ at: [0, y, 0], r, colour: gem, joint: ROOT }));
  smith.mesh.tube(tuft, { sides: 8, up: [0, 0, 1] });
}

/** A half-moon on a shaft. */
function moon(smith: Smith): void {
  const { grip } = smith.tones;
  smith.rod([[-0.7, 0.004, GOLD], [-0.66, 0.016, GOLD, grip], [0.6, 0.016, grip, GOLD], [0.66, 0.024, PALE], [0.7, 0.015, GOLD]]);
  // The front reaches far out while the back stays narrow, and growing bends pull the upper end
  // over to the back: this gives the crescent.
  smith.blade([
    [0.68, 0.015, 0, 0.015],
    [0.76, 0.06, 0, 0.03],
    [0.88, 0.115, 0, 0.03],
    [1, 0.12, -0.01, 0.022],
    [1.1, 0.08, -0.03, 0.014],
    [1.18, 0.002, -0.075, 0.002],
  ]);
  smith.gem(0.7, 0.022);
}

/** An open folding fan. */
function fan(smith: Smith): void {
  const { edge, gem, grip } = smith.tones;
  smith.grip(-0.04, 0.05, 0.014);
  // Radii told twice with two colours make hard borders between sticks, bands and paper.
  const rows: [r: number, colour: Colour][] = [
    [0.07, INK], [0.15, GOLD], [0.15, edge], [0.3, tint(edge, gem, 0.55)], [0.3, GOLD], [0.312, GOLD], [0.312, grip], [0.36, gem], [0.37, PALE],
  ];
  for (const side of bothSides) {
    const net = rows.map(([r, colour]) =>
      Array.from({ length: 13 }, (_, i): Vertex => {
        // Thirteen points give twelve gaps over 0.95 radians to either side of upright, a little
        // more than 54 degrees.
        const angle = ((i / 12) * 2 - 1) * 0.95;
        const far = r * smith.size * 1.1;
        // Even points go back by 0.007 and odd ones forward, which folds the paper; the even ones
        // are darkened as well. The 0.003 keeps front and back from lying in one plane.
        return {
          at: [far * sin(angle), 0.06 + far * cos(angle), side * 0.003 + (i % 2 ? 0.007 : -0.007)],
          colour: dark(colour, i % 2 ? 1 : 0.82),
          joint: ROOT,
        };
      }),
    );
    smith.mesh.grid(net, { flip: side < 0, glow: 0.5, line: 0.004 });
  }
  smith.tassel(-0.05, 0.18);
}

/** With a stone in a ring. */
function staff(smith: Smith): void {
  const { grip } = smith.tones;
  smith.rod([
    [-0.72, 0.012, GOLD],
    [-0.69, 0.02, GOLD, grip],
    [0, 0.018, tint(grip, '#ffffff', 0.15)],
    [0.62, 0.018, grip, GOLD],
    [0.68, 0.03, PALE],
    [0.72, 0.016, GOLD],
  ]);
  // The 15th station repeats the first after a full round, while `wrap` closes the six points
  // round the rod. The ring's lowest point, 0.82 - 0.098 = 0.722, just meets the shaft's end at
  // 0.72.
  const ring = Array.from({ length: 15 }, (_, i) => {
    const angle = (i / 14) * 2 * PI;
    return Array.from({ length: 6 }, (__, j): Vertex => {
      const turn = (j / 3) * PI;
      const far = 0.085 + 0.013 * cos(turn);
      return { at: [far * sin(angle), 0.82 + far * cos(angle), 0.013 * sin(turn)], colour: j % 2 ? PALE : GOLD, joint: ROOT };
    });
  });
  smith.mesh.grid(ring, { wrap: true, flip: false, line: 0.004 });
  smith.gem(0.82, 0.042);
  for (const side of bothSides) {
    // The horns start at (0.09, 0.84), which lies within the ring's thickness, so they seem to
    // grow out of it.
    const horn = [
      [0.09, 0.84, 0.012],
      [0.13, 0.9, 0.01],
      [0.12, 0.97, 0.002],
    ].map(([x, y, r]): Station => ({ at: [x * side, y, 0], r, colour: GOLD, joint: ROOT }));
    smith.mesh.tube(horn, { sides: 5, up: [0, 0, 1], line: 0.004 });
  }
}

function brush(smith: Smith): void {
  const { grip } = smith.tones;
  smith.rod([
    [-0.35, 0.006, GOLD],
    [-0.33, 0.02, GOLD, grip],
    [0.3, 0.018, tint(grip, '#ffffff', 0.2), GOLD],
    [0.34, 0.026, PALE],
    [0.38, 0.026, GOLD, '#f4ead2'],
    [0.46, 0.038, '#f4ead2'],
    [0.54, 0.03, tint('#f4ead2', INK, 0.6)],
    [0.64, 0.002, INK],
  ]);
  smith.gem(-0.36, 0.016);
}

/** On a bent arm. */
function lantern(smith: Smith): void {
  const { grip, gem } = smith.tones;
  smith.rod([[-0.5, 0.008, GOLD], [-0.48, 0.015, GOLD, grip], [0.45, 0.015, grip, GOLD], [0.5, 0.02, PALE]]);
  // It starts inside the shaft's top and bends forward to z = 0.17, where the light hangs.
  const arm: Vector[] = [[0, 0.48, 0], [0, 0.56, 0.04], [0, 0.57, 0.12], [0, 0.54, 0.17]];
  smith.mesh.tube(arm.map((at) => ({ at, r: 0.009, colour: GOLD, joint: ROOT })), { sides: 5, up: [1, 0, 0], line: 0.004 });
  const light: LatheRow[] = [
    [0.53, 0.004, GOLD],
    [0.5, 0.03, GOLD],
    [0.49, 0.05, PALE],
    [0.48, 0.055, gem],
    [0.41, 0.078, tint(gem, '#fff4c8', 0.75)],
    [0.33, 0.055, gem],
    [0.32, 0.05, PALE],
    [0.31, 0.03, GOLD],
    [0.2, 0.006, gem],
  ];
  // The rows have the form that `rod` takes, but `rod` can shift a shape along x alone. Here they
  // become stations, so that the light can hang at z = 0.17.
  smith.mesh.tube(light.map(([y, r, colour]): Station => ({ at: [0, y, 0.17], r, colour, joint: ROOT })), { sides: 9, up: [0, 0, 1], glow: 0.7 });
}

/** Open, of oiled paper in eight panels, as high as a head. */
function umbrella(smith: Smith): void {
  const { mesh, size } = smith;
  const { gem, grip } = smith.tones;
  smith.rod([
    [-0.62, 0.004, GOLD],
    [-0.6, 0.018, GOLD, grip],
    [-0.42, 0.016, grip, GOLD],
    [-0.4, 0.01, GOLD, WOOD],
    [0.5, 0.009, WOOD, GOLD],
    [0.6, 0.012, PALE],
    [0.66, 0.002, PALE],
  ]);
  /** A point at an angle, from the middle (0) to the rim (1), which is drawn in at each rib. */
  const place = (angle: number, share: number, lift = 0): Vector => {
    // For a share of 1 and a size of 1 this is 0.6 where the sine is 0, at the ribs, and 0.565
    // midway between two. The size widens the roof without raising it.
    const far = share * (0.6 - 0.035 * abs(sin(4 * angle))) * size;
    return [far * sin(angle), 0.56 - 0.3 * share ** 1.5 + lift, far * cos(angle)];
  };
  const silk = tint(gem, grip, 0.42);
  const pale = tint(silk, '#fff4de', 0.8);
  const edge = dark(silk, 0.45);
  /** Panels take turns in two colours. */
  const rows: [share: number, colours: readonly [Colour, Colour]][] = [
    [0.03, [GOLD, GOLD]],
    [0.1, [GOLD, GOLD]],
    [0.1, [edge, edge]],
    [0.2, [silk, pale]],
    [0.5, [tint(silk, '#ffffff', 0.12), pale]],
    [0.82, [silk, tint(pale, silk, 0.25)]],
    [0.82, [GOLD, GOLD]],
    [0.85, [GOLD, GOLD]],
    [0.85, [edge, edge]],
    [0.97, [edge, edge]],
    [0.97, [PALE, PALE]],
    [1, [GOLD, GOLD]],
  ];
  // Thirty-three points go once round, four steps to a panel. The last repeats the first in place
  // and colour, as eight panels are an even number.
  const ring = (share: number, colours: readonly [Colour, Colour], low: number): Vertex[] =>
    Array.from({ length: 33 }, (_, i) => ({ at: place((i / 16) * PI, share, -low), colour: colours[floor(i / 4) % 2], joint: ROOT }));
  mesh.grid(rows.map(([share, colours]) => ring(share, colours, 0)), { glow: 0.6, line: 0.006, flip: true });
  // The lining is the same surface 0.008 lower, turned the other way and darker, for those who
  // look from beneath.
  mesh.grid(rows.map(([share]) => ring(share, [dark(silk, 0.55), dark(silk, 0.45)], 0.008)), { glow: 0.5, line: 0 });
  smith.tassel(-0.6, 0.16);
  for (let i = 0; i < 8; i++) {
    // A blossom on each panel, a rib and a tassel between two.
    const middle = ((i + 0.5) / 4) * PI;
    // Dark blossoms go on the pale panels and light ones on the dark, as `i` counts the panels
    // just as the rings do. The small golden heart is lifted higher, so it lies on top.
    for (const [r, lift, colour, mid] of [[0.13, 0.006, i % 2 ? silk : '#ffe3ea', undefined], [0.05, 0.011, GOLD, PALE]] as const) {
      const petals = Array.from({ length: 10 }, (_, j) => {
        const turn = (j / 5) * PI;
        // Without `mid`, odd points are drawn in to 0.55, which leaves five petals; the heart has
        // `mid` and stays round.
        const far = r * (j % 2 && !mid ? 0.55 : 1);
        // The flower is drawn in angle and share, so it follows the roof's curve. It reaches 0.195
        // radians aside, within the half panel of about 0.39.
        return place(middle + far * sin(turn) * 1.5, 0.52 + far * cos(turn), lift);
      });
      mesh.fan(petals, colour, ROOT, { flip: false, mid: mid ?? tint(colour, '#ffffff', 0.4), glow: 0.8 });
    }
    const rib = (i / 4) * PI;
    const bamboo = [0.05, 0.4, 0.75, 1].map((share): Station => ({ at: place(rib, share, 0.004), r: 0.006, colour: share < 1 ? GOLD : PALE, joint: ROOT }));
    mesh.tube(bamboo, { sides: 4, line: 0, up: [0, 1, 0] });
    // The tassel starts from the rim's point on this rib, so it follows the roof if its size or
    // form changes.
    const [x, y, z] = place(rib, 1);
    const beads: LatheRow[] = [[0, 0.003, GOLD], [-0.03, 0.012, PALE], [-0.035, 0.012, silk], [-0.1, 0.014, silk], [-0.115, 0.003, edge]];
    mesh.tube(beads.map(([low, r, colour]): Station => ({ at: [x, y + low, z], r, colour, joint: ROOT })), { sides: 5, up: [0, 0, 1], line: 0.003 });
  }
  // This comes last, since the parts above are built round zero and must rise together. Anything
  // added later would stay 0.95 too low.
  mesh.points = mesh.points.map(([px, py, pz]) => [px, py + 0.95, pz]);
}
