// What people hold and carry.
import { GOLD, PALE, round } from './kit';
import type { Carried, Held } from './look';
import { abs, add, type Colour, cos, dark, min, mul, PI, qinv, qrot, sin, tint, type Turn, type Vector, vmix } from './math';
import type { Joint, Station, Tube, Vertex } from './mesh';
import { peopleMotion } from './peopleClips';
import { type Person, skirtJoints, trunkJoints } from './peopleMeasures';
import { ARM_LENGTH, armOf, jointsOf, shoulder } from './peopleSkeleton';
import { bothSides, type Side } from './sides';

/** A place on a rod with its radius and colour, and the colour that begins there. */
type Ring = readonly [x: number, y: number, z: number, r: Station['r'], colour: Colour, next?: Colour];

const WOOD = '#7a5232';
const BONE = '#4a3848';

/** What the right hand holds is part of the figure. */
export function held(who: Person, thing: Held): void {
  // A new Grip is worked out for each call from the person's sex and bearing, so the drawing
  // functions below can give heights from the hand without knowing the pose.
  thingsHeld[thing](new Grip(who));
}
/** What hangs at the belt or on the back. */
export function carried(who: Person, thing: Carried): void {
  // These functions get the person and no Grip, because they draw in the figure's own space and
  // bind to trunk, hip or skirt joints instead of the hand.
  thingsCarried[thing](who);
}

const RIGHT: Side = -1;
/** So far below the wrist things are held. */
const PALM = 0.055;

/** The right hand as a place to draw at: its grip is zero, and up is up when the figure stands. */
class Grip {
  /** How high the ground is, seen from the hand. */
  readonly floor: number;
  /**
   * The palm's place on the straight, unposed arm, where the mesh is built.
   */
  private readonly grip: Vector;
  /**
   * The inverse of the hand's turn in the standing pose. Shapes are turned by it while they are
   * built, so that the pose's own turn cancels it and they stand upright.
   */
  private readonly turn: Turn;

  constructor(readonly who: Person) {
    const { turns, places } = peopleMotion(who.sex, who.look.bearing);
    // The index is looked up by name because turns and places are lists in the same order as the
    // joints. A skeleton without r_hand would give -1 and so no turn at all.
    const hand = jointsOf(who.sex).findIndex(([name]) => name === 'r_hand');
    this.turn = qinv(turns[hand]);
    this.grip = add(shoulder(who.sex, RIGHT), mul(armOf(RIGHT), ARM_LENGTH + PALM));
    // The posed palm is the hand's place plus PALM along the turned arm. Its height, negated, is
    // the ground seen from the grip, and 0.01 keeps the foot of a shaft just above it: a palm at
    // height 0.8 gives a floor of -0.79.
    this.floor = -add(places[hand], qrot(turns[hand], mul(armOf(RIGHT), PALM)))[1] + 0.01;
  }

  vertex(at: Vector, colour: Colour): Vertex {
    // Turn first, then move: the other order would swing the point around the figure's origin
    // instead of around the grip.
    return { at: add(this.grip, qrot(this.turn, at)), colour, joint: 'r_hand' };
  }

  rod(rings: readonly Ring[], tube: Tube = {}): void {
    const path = rings.map(([x, y, z, r, colour, next]) => ({ ...this.vertex([x, y, z], colour), r, next }));
    // The caller's options are spread last, so they override these defaults. The up direction has
    // to be turned like the points, or flat and four-sided sections would sit askew on their path.
    this.who.mesh.tube(path, { sides: 5, up: qrot(this.turn, [0, 0, 1]), line: 0.004, ...tube });
  }

  ball(at: Vector, half: Vector, colour: Colour | ((height: number) => Colour), more: Tube & { rows?: number } = {}): void {
    // Only the place of the vertex is used here, so GOLD is just a filler for the colour that
    // vertex asks for.
    this.who.mesh.ball(this.vertex(at, GOLD).at, half, colour, 'r_hand', { sides: 6, rows: 4, line: 0.004, ...more });
  }

  /** A flat shape that is thickest in its middle. */
  blade(points: readonly (readonly [x: number, y: number])[], colour: Colour, edge: Colour, thick = 0.007): void {
    // The mean of the outline's points on one axis. For the spear's tip the heights add up to 4.74
    // over five points, so its middle lies at 0.948, and at 0 across.
    const middle = (axis: 0 | 1): number => points.reduce((sum, point) => sum + point[axis], 0) / points.length;
    for (const side of bothSides) {
      const rim = points.map(([x, y]) => this.vertex([x, y, 0], edge));
      // The ridge repeats one and the same point as often as the rim has points, because both rows
      // of a grid need the same length. Each side thus becomes a low pyramid, and the two meet
      // along the rim, where z is 0.
      const ridge = points.map(() => this.vertex([middle(0), middle(1), thick * side], colour));
      this.who.mesh.grid([rim, ridge], { wrap: true, flip: side < 0, line: 0, glow: 0.5 });
    }
  }
}

const thingsHeld: Readonly<Record<Held, (hand: Grip) => void>> = {
  staff(hand) {
    // Only the first ring depends on the pose. The others keep their distance from the hand, so a
    // higher hand makes just the lowest stretch longer. The last rings turn over and come down
    // again, which makes the crook.
    hand.rod([
      [0, hand.floor, 0, 0.012, WOOD],
      [0.008, -0.3, 0, 0.015, WOOD],
      [-0.006, 0.3, 0, 0.017, WOOD],
      [0.012, 0.62, 0, 0.02, dark(WOOD, 0.8)],
      [0.07, 0.74, 0, 0.022, WOOD],
      [0.06, 0.85, 0, 0.018, WOOD],
      [-0.01, 0.84, 0, 0.012, WOOD],
      [-0.01, 0.77, 0, 0.006, WOOD],
    ]);
    // The two balls just touch: this one reaches up to 0.56 + 0.032 = 0.592, and the next reaches
    // down to 0.61 - 0.018 = 0.592.
    hand.ball([0.07, 0.56, 0.02], [0.026, 0.032, 0.026], '#c98a3a');
    hand.ball([0.07, 0.61, 0.02], [0.016, 0.018, 0.016], '#e0a850');
  },
  rings(hand) {
    hand.rod([[0, hand.floor, 0, 0.011, WOOD], [0, 0.66, 0, 0.012, WOOD, GOLD], [0, 0.72, 0, 0.016, GOLD], [0, 1, 0, 0.005, PALE]]);
    for (const x of bothSides) {
      // Each half of the hoop starts and ends on the shaft, at 0.72 and 0.95, so the mirrored pair
      // closes without a seam piece.
      hand.rod([[0, 0.72, 0, 0.008, GOLD], [0.075 * x, 0.79, 0, 0.009, GOLD], [0.06 * x, 0.9, 0, 0.009, PALE], [0, 0.95, 0, 0.006, GOLD]], { sides: 4 });
    }
    for (const x of bothSides) hand.ball([0.075 * x, 0.75, 0], [0.02, 0.024, 0.008], PALE, { sides: 6, rows: 3 });
  },
  spear(hand) {
    // The second ring is measured from the floor too, so the metal foot stays 0.06 long in every
    // pose.
    hand.rod([
      [0, hand.floor, 0, 0.01, GOLD],
      [0, hand.floor + 0.06, 0, 0.012, GOLD, '#6a1f22'],
      [0, 0.78, 0, 0.012, '#6a1f22', GOLD],
      [0, 0.84, 0, 0.018, GOLD],
    ]);
    hand.rod([[0, 0.8, 0, 0.02, '#c8402f'], [0, 0.75, 0, 0.04, '#e0563a'], [0, 0.64, 0, 0.012, '#8c2a2c']]);
    hand.blade([[0, 1.18], [0.04, 0.94], [0.018, 0.84], [-0.018, 0.84], [-0.04, 0.94]], '#ffffff', '#9fb0c4', 0.012);
    hand.blade([[0.03, 0.86], [0.11, 0.8], [0.13, 0.93], [0.1, 1.02], [0.085, 0.92]], '#e8eef4', '#8ea2b8');
  },
  hoe(hand) {
    hand.rod([[0, hand.floor, 0, 0.012, WOOD], [0, 0.72, 0, 0.013, WOOD]]);
    hand.blade([[-0.01, 0.74], [0.2, 0.7], [0.22, 0.58], [0.17, 0.62], [-0.01, 0.66]], '#a8b4c0', '#5a6470', 0.014);
  },
  skull(hand) {
    hand.rod([[0, hand.floor, 0, 0.01, '#3a2c38'], [0.012, -0.1, 0, 0.013, BONE], [-0.008, 0.4, 0, 0.014, BONE], [0, 0.68, 0, 0.018, '#3a2c38']]);
    for (const x of bothSides) {
      hand.rod([
        [0, 0.66, 0, 0.014, BONE],
        [0.085 * x, 0.76, 0, 0.014, '#5a4858'],
        [0.075 * x, 0.9, 0, 0.009, '#6a5868'],
        [0.02 * x, 0.97, 0, 0.002, '#8a7888'],
      ]);
    }
    hand.ball([0, 0.8, 0], [0.048, 0.05, 0.048], (height) => tint('#1f8a5a', '#b8ffd0', 0.5 + 0.5 * height), { glow: 1 });
  },
  glaive,
  hammer(hand) {
    // This shaft ends at fixed heights near the hand and does not use the floor, so the hammer is
    // carried clear of the ground wherever the hand is.
    hand.rod([[0, -0.12, 0, 0.012, WOOD], [0, 0.24, 0, 0.014, WOOD]]);
    const head: Ring[] = [
      [-0.09, 0.26, 0, 0.045, '#4a5260'],
      [-0.085, 0.26, 0, 0.05, '#8c98a8', '#5a6472'],
      [0.06, 0.26, 0, 0.05, '#5a6472'],
      [0.1, 0.26, 0, 0.03, '#8c98a8'],
    ];
    // The rings run along x, across the shaft, and four sides make the head a block instead of a
    // drum.
    hand.rod(head, { sides: 4 });
  },
  bow(hand) {
    const [tip, limb, grip] = [GOLD, '#6a3a24', '#8a5230'];
    hand.rod([
      [0, -0.52, 0.1, 0.006, tip],
      [0, -0.4, -0.03, 0.012, limb],
      [0, -0.1, -0.01, 0.015, grip],
      [0, 0.1, -0.01, 0.015, grip],
      [0, 0.4, -0.03, 0.012, limb],
      [0, 0.52, 0.1, 0.006, tip],
    ]);
    // The string is straight at z 0.095, close to the tips at 0.1, while the grip lies at -0.01.
    // That distance is what makes the bow look bent.
    hand.rod([[0, -0.5, 0.095, 0.003, '#f4ead0'], [0, 0.5, 0.095, 0.003, '#f4ead0']], { sides: 3, line: 0 });
  },
  fan(hand) {
    // Distance from the pivot, with its colour. A distance that stands twice ends one colour and
    // begins the next at the same place, which gives a hard edge where a single row would blend.
    const rows = [[0.02, WOOD], [0.08, WOOD], [0.08, '#fff8e6'], [0.2, '#f4ead0'], [0.2, hand.who.look.colours.accent], [0.225, GOLD]] as const;
    for (const side of bothSides) {
      const net = rows.map(([far, colour]) =>
        Array.from({ length: 9 }, (_, i) => {
          // Nine spokes over 2.2 radians, leaning by 0.2: the first is at -1.3, the middle one at
          // -0.2 and the last at 0.9.
          const angle = (i / 8 - 0.5) * 2.2 - 0.2;
          // Odd spokes stand forward and are lighter, which makes the pleats. The share of side
          // keeps front and back 0.004 apart so that they don't fall into one plane.
          return hand.vertex([sin(angle) * far, cos(angle) * far, (i % 2 ? 0.006 : -0.002) + 0.002 * side], dark(colour, i % 2 ? 1 : 0.84));
        }),
      );
      // The flip is the opposite of the one in blade, because these rows run from the middle
      // outwards and those run from the rim inwards.
      hand.who.mesh.grid(net, { flip: side > 0, line: 0, glow: 0.4 });
    }
  },
  lotus(hand) {
    hand.rod([[0, -0.1, 0, 0.005, '#3f7a4a'], [0, 0.12, 0.02, 0.006, '#5f9a5a']]);
    for (let i = 0; i < 6; i++) {
      // Six petals, 60 degrees apart, round the stem's end at z 0.02. They begin at 0.11, a little
      // below the end of the stem at 0.12, so no gap shows.
      const angle = (i / 6) * 2 * PI;
      const petal: Ring[] = [
        [0, 0.11, 0.02, 0.008, '#f4a0b8'],
        [0.035 * sin(angle), 0.15, 0.02 + 0.035 * cos(angle), 0.018, '#f8b8c8'],
        [0.055 * sin(angle), 0.21, 0.02 + 0.055 * cos(angle), 0.002, '#fff0f2'],
      ];
      hand.rod(petal, { sides: 4, line: 0.003 });
    }
  },
};

/** Of its blade: points of back and edge, from the shaft to the tip. */
const glaiveBack = [[-0.02, 0.52], [-0.035, 0.68], [-0.03, 0.84], [0, 0.98], [0.07, 1.08]];
/**
 * Point i here belongs to point i of the back, so both lists need the same length. They share
 * their last point, which closes the blade to a tip.
 */
const glaiveEdge = [[0.03, 0.52], [0.09, 0.64], [0.12, 0.78], [0.12, 0.93], [0.07, 1.08]];
/** A half-moon on a long shaft; its edge may have a colour of its own. */
function glaive(hand: Grip): void {
  const { edge } = hand.who.look;
  hand.rod([[0, hand.floor, 0, 0.014, GOLD], [0, 0.4, 0, 0.015, '#3a1c1e', GOLD], [0, 0.5, 0, 0.026, GOLD], [0, 0.53, 0, 0.018, PALE]]);
  // The ridge lies 0.6 of the way from back to edge. For the third pair, (-0.03, 0.84) and (0.12,
  // 0.78), that is (0.06, 0.804).
  const ridge = glaiveBack.map((point, i) => vmix(point, glaiveEdge[i], 0.6));
  const rows = [
    [glaiveBack, edge ? '#3a2430' : '#7c8c9e', 0],
    [ridge, edge ? '#5a2a34' : '#c4d0dc', 0.012],
    [ridge, edge ?? '#f4f8ff', 0.012],
    [glaiveEdge, edge ?? '#dfe8f2', 0],
  ] as const;
  for (const side of bothSides) {
    // Back and edge have z 0, so the two faces meet there. The tip, i = 4, needs its z forced to 0
    // as well, or the ridge rows would leave the faces 0.024 apart at the point.
    const net = rows.map(([row, colour, z]) => row.map(([x, y], i) => hand.vertex([x, y, i === 4 ? 0 : z * side], colour)));
    hand.who.mesh.grid(net, { flip: side > 0, line: side > 0 ? 0.004 : 0, glow: 0.5 });
  }
  hand.rod([[0, 0.5, 0, 0.016, '#c8402f'], [-0.05, 0.42, 0, 0.026, '#e0563a'], [-0.06, 0.3, 0, 0.004, '#8c2a2c']]);
}

/** A tube through rings, in the figure's own space. */
function rod({ mesh }: Person, rings: readonly Ring[], joint: Joint, tube: Tube = {}): void {
  mesh.tube(rings.map(([x, y, z, r, colour, next]): Station => ({ at: [x, y, z], r, colour, next, joint })), { sides: 6, line: 0.004, ...tube });
}
/** A point at the hips. */
function atHips(who: Person, angle: number, y: number, off: number): Vector {
  // Angle 0 is the front and a positive angle goes towards the left side. The offset is added
  // after the girth, so things keep the same distance from the cloth on thin and stout people.
  const [wide, deep] = who.skirtAt(y);
  return [(wide * who.skirtGirth + off) * sin(angle), y, (deep * who.skirtGirth + off) * cos(angle)];
}

const thingsCarried: Readonly<Record<Carried, (who: Person) => void>> = {
  sword: (who) => sheath(who, -1),
  swords(who) {
    sheath(who, 1);
    sheath(who, -1);
  },
  basket,
  quiver(who) {
    rod(who, [[-0.1, 0.98, -0.19, 0.04, '#4a3020'], [0.08, 1.36, -0.2, 0.05, '#7a5232', GOLD], [0.09, 1.385, -0.2, 0.052, '#2a1c14']], 'chest', { sides: 7 });
    // Two by two: the low bit of i picks x and the next bit picks z, so i = 3 stands at x 0.112
    // and z -0.198. The shafts begin at 1.38, just under the quiver's mouth at 1.385.
    for (let i = 0; i < 4; i++) {
      const x = 0.09 + 0.022 * (i % 2);
      const z = -0.22 + 0.022 * (i >> 1);
      const arrow: Ring[] = [
        [x, 1.38, z, 0.004, '#c8a878'],
        [x + 0.055, 1.5, z, 0.004, '#c8a878', '#f4f0e6'],
        [x + 0.06, 1.51, z, 0.016, i % 2 ? '#f4f0e6' : '#c8402f'],
        [x + 0.085, 1.565, z, 0.012, '#f4f0e6'],
      ];
      rod(who, arrow, 'chest', { sides: 4, line: 0.003 });
    }
  },
  apron,
  gourd(who) {
    const at = atHips(who, -0.75, 0.86, 0.04);
    // Taken at the same angle and height as the place, so that the gourd swings with the bit of
    // skirt it hangs against.
    const joint = skirtJoints(-0.75, 0.86);
    who.mesh.ball(at, [0.042, 0.046, 0.042], '#d08a34', joint, { sides: 8, rows: 5 });
    who.mesh.ball(add(at, [0, 0.058, 0]), [0.025, 0.028, 0.025], '#e8b060', joint, { sides: 7, rows: 4 });
    // The cord starts at 0.94, just inside the upper ball, whose top is at 0.86 + 0.058 + 0.028 =
    // 0.946, and draws in towards the belt. It follows the hips alone.
    rod(who, [[at[0], 0.94, at[2], 0.008, '#c8402f'], [at[0] * 0.9, 1.02, at[2] * 0.9, 0.005, '#c8402f']], 'hips', { sides: 4 });
  },
  purse(who) {
    const [x, , z] = atHips(who, -0.6, 0.87, 0.05);
    const joint = skirtJoints(-0.6, 0.87);
    const bag: Ring[] = [
      [x, 0.95, z, 0.018, GOLD],
      [x, 0.925, z, 0.012, GOLD, '#c8402f'],
      [x, 0.87, z, 0.05, '#c8402f'],
      [x, 0.83, z, 0.045, '#8c2a2c'],
      [x, 0.815, z, 0.01, '#8c2a2c'],
    ];
    rod(who, bag, joint, { sides: 8, up: [0, 0, 1] });
    // The coin lies 0.052 in front of the bag's middle. The bag is 0.05 thick there, so a smaller
    // number would sink the coin into it.
    const coin = round(8, (angle): Vector => [x + 0.022 * sin(angle), 0.872 + 0.022 * cos(angle), z + 0.052]);
    who.mesh.fan(coin, GOLD, joint, { flip: true, mid: PALE, glow: 0.6 });
  },
  beads,
};

/** A sword on the back, its hilt over a shoulder, with a strap across the chest. */
function sheath(who: Person, side: Side): void {
  const { accent } = who.look.colours;
  const leather = '#2a2c38';
  // Side is the shoulder that the hilt rises over: the scabbard starts low on the other side and
  // crosses the back. The paired radii make it flat, and the hilt goes on from its end in nearly
  // the same line.
  const scabbard: Ring[] = [
    [-0.15 * side, 0.82, -0.19, 0.008, GOLD],
    [-0.14 * side, 0.85, -0.19, [0.024, 0.011], GOLD, leather],
    [0.1 * side, 1.36, -0.19, [0.024, 0.011], tint(leather, accent, 0.3), GOLD],
    [0.115 * side, 1.39, -0.19, [0.024, 0.011], GOLD],
  ];
  const hilt: Ring[] = [
    [0.117 * side, 1.395, -0.19, [0.06, 0.014], GOLD],
    [0.126 * side, 1.415, -0.19, [0.05, 0.014], PALE, accent],
    [0.135 * side, 1.43, -0.19, 0.014, accent],
    [0.19 * side, 1.56, -0.19, 0.014, dark(accent, 0.7), GOLD],
    [0.2 * side, 1.585, -0.19, 0.02, PALE],
  ];
  for (const part of [scabbard, hilt]) rod(who, part, 'chest', { up: [0, 0, 1] });
  const strap = [[0.13, 1.385], [0.07, 1.31], [-0.02, 1.2], [-0.11, 1.09]].map(([x, y]) =>
    [-1, 1].map((edge): Vertex => ({
      at: who.onChest(-(x + edge * 0.013) * side, y + edge * 0.012, 0.024),
      colour: edge > 0 ? '#6a4430' : '#3a2620',
      joint: trunkJoints(y),
    })),
  );
  // Mirroring x for the right side also reverses the winding, so that side has to be flipped to
  // face outwards.
  who.mesh.grid(strap, { line: 0, flip: side < 0 });
}

/** Woven, on the back, with herbs in it. */
function basket(who: Person): void {
  const wicker: Ring[] = [
    [0, 1.02, -0.25, 0.09, '#7a5a30'],
    [0, 1.06, -0.25, 0.1, '#b08a4c'],
    [0, 1.2, -0.26, 0.125, '#c9a468'],
    [0, 1.32, -0.27, 0.145, '#9a7840', '#e0c48a'],
    [0, 1.35, -0.27, 0.15, '#e0c48a', '#4a3820'],
    [0, 1.32, -0.27, 0.1, '#3a5a30'],
  ];
  // Every other row of the weave is lighter.
  const weave = (colour: Vector, _x: number, _y: number, share: number): Colour =>
    mul(colour, Math.round(share * (wicker.length - 1)) % 2 ? 1.12 : 0.82);
  // The share along the tube, times five steps between six rings, rounds to the nearest ring: a
  // share of 0.2 gives 1, which is odd and lighter, and 0.4 gives 2, which is darker.
  rod(who, wicker, 'chest', { sides: 9, paint: weave });
  for (let i = 0; i < 7; i++) {
    // Seven steps of 0.9 reach 5.4, less than a full turn, so no two herbs share a direction.
    // Those at i = 0, 3 and 6 are flowers. All start inside the basket's inner ring and lean
    // outwards as they rise.
    const angle = i * 0.9;
    const x = 0.06 * sin(angle);
    const herb: Ring[] = [
      [x, 1.32, -0.27 + 0.06 * cos(angle), 0.012, '#3f7a3a'],
      [x * 1.7, 1.41, -0.27 + 0.1 * cos(angle), 0.026, i % 3 ? '#7fc05a' : '#c080e0'],
      [x * 2.2, 1.48 - 0.03 * (i % 2), -0.27 + 0.13 * cos(angle), 0.002, i % 3 ? '#b8e08a' : '#f0c8ff'],
    ];
    rod(who, herb, 'chest', { sides: 4, line: 0.003 });
  }
  const strap = [[0.1, 1.12, -0.14], [0.13, 1.405, -0.06], [0.115, 1.33, 0.098], [0.12, 1.15, 0.1]];
  for (const side of bothSides) rod(who, strap.map(([x, y, z]): Ring => [x * side, y, z, 0.012, '#7a5a30']), 'chest', { sides: 4, line: 0.002 });
}

function apron(who: Person): void {
  const rows = [[1.3, 0.6], [1.12, 0.95], [1, 1], [0.8, 1.05], [0.56, 1.1], [0.54, 1.1]].map(([y, wide]) =>
    [-1, -0.5, 0, 0.5, 1].map((side): Vertex => {
      // The second number of a row widens the apron: it reaches 0.372 radians to each side at the
      // top and 0.682 at the hem.
      const angle = side * 0.62 * wide;
      const isHigh = y > 1.03;
      // Above 1.03 the apron follows the trunk, whose middle may lie before or behind zero. Below
      // it follows the skirt, which is centred on zero and has to be scaled by its girth here. The
      // choice of joints further down must switch at the same height.
      const [rx, rz, middle] = isHigh ? who.trunkAt(y) : who.skirtAt(y).map((r) => r * who.skirtGirth);
      const leather = y < 0.55 ? '#3a2418' : abs(side) === 1 ? '#5a3a26' : '#8a5c3a';
      return {
        at: [(rx + 0.042) * sin(angle), y, (rz + 0.042) * cos(angle) + (isHigh ? middle : 0)],
        colour: dark(leather, side % 1 ? 0.9 : 1),
        joint: isHigh ? trunkJoints(y) : skirtJoints(angle, y),
      };
    }),
  );
  who.mesh.grid(rows, { flip: true, line: 0.004 });
}

/** Twenty-one of them from the neck to below the heart, the lowest and two more larger or lighter. */
function beads(who: Person): void {
  // Only the front is laid on the chest by onChest. The points added next carry the string over
  // the shoulders and round the neck at fixed places.
  const half = [[0, 1.17], [0.05, 1.185], [0.088, 1.225], [0.112, 1.285], [0.12, 1.345]].map(([x, y]) => who.onChest(x, y, 0.034));
  const left: Vector[] = [...half, [0.112, 1.415, 0.045], [0.1, 1.44, -0.02], [0.06, 1.44, -0.085], [0, 1.43, -0.11]];
  const right = left.slice(0, 8).reverse().map(([x, y, z]): Vector => [-x, y, z]);
  const string = [...left, ...right, left[0]];
  // Even steps are beads and odd ones are thread, so the swelling radius of a single tube looks
  // like a string of beads. Steps 0 and 42 both lie at the lowest point and are the largest; 14
  // and 28 share their lighter colour.
  const count = 42;
  const path = Array.from({ length: count + 1 }, (_, i): Station => {
    const far = (i / count) * (string.length - 1);
    // At the last step far equals the last index. Without the limit, from + 1 would point past the
    // end of the string.
    const from = min(string.length - 2, Math.floor(far));
    const isThread = i % 2 === 1;
    return {
      at: vmix(string[from], string[from + 1], far - from),
      r: isThread ? 0.008 : i % count ? 0.0185 : 0.03,
      colour: isThread ? '#2c120c' : i % 14 ? '#a04a28' : '#f0c060',
      joint: 'chest',
    };
  });
  who.mesh.tube(path, { sides: 4, line: 0.003, up: [0, 0.3, 1], open: true });
}
