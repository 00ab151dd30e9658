// What people wear over their clothes, and tails.
import type { Element } from '../../words';
import { crest } from './crests';
import { type Bead, GOLD, kit, PALE, round, way } from './kit';
import { abs, add, type Colour, cos, dark, min, mix, mul, PI, qeuler, sin, smooth, tint, type Vector, vmix } from './math';
import type { Joint, Station, Vertex } from './mesh';
import { INK, type Person, skirtJoints, trunkJoints } from './peopleMeasures';
import { ARM_LENGTH, armOf, shoulder } from './peopleSkeleton';
import { bothSides, type Side } from './sides';
import { crescent, FIRE, type Flame, SHADOW, tongue } from './wrapped';

/** Of fur, round the neck. */
export function ruff({ mesh, look }: Person): void {
  // A fur colour of its own comes first, then the hair colour for a bare figure, then a plain
  // brown.
  const fur = look.fur ?? (look.bare ? look.hairColour : '#b89068');
  for (let i = 0; i < 11; i++) {
    const angle = (i / 11) * 2 * PI;
    const colour = i % 2 ? fur : dark(fur, 0.72);
    // The ring is a quarter wider than it is deep, and set back a little to sit round the neck.
    // Angle 0 is the front.
    const place = (far: number, y: number): Vector => [sin(angle) * far * 1.25, y, cos(angle) * far - 0.012];
    // Each tuft runs outwards and down to a point, and every other one ends 0.03 lower, so the
    // lower edge looks ragged.
    const tuft: Station[] = [
      { at: place(0.05, 1.43), r: [0.03, 0.018], colour, joint: 'chest' },
      { at: place(0.115, 1.4), r: [0.042, 0.02], colour, joint: 'chest' },
      { at: place(0.165, 1.32 - 0.03 * (i % 2)), r: 0.003, colour: tint(colour, '#ffffff', 0.25), joint: 'chest' },
    ];
    mesh.tube(tuft, { sides: 5, up: [0, 1, 0], line: 0.004 });
  }
}

/** From the neck out, over the shoulders and over the breast: how far from the middle, and how high. */
const capeSide = [[0.05, 1.432], [0.11, 1.424], [0.17, 1.413], [0.215, 1.388], [0.245, 1.34]];
/**
 * Here the first number is the distance along z, and it serves the back too. Both lines need five
 * points, since onLine counts on four stretches.
 */
const capeFront = [[0.054, 1.43], [0.094, 1.396], [0.122, 1.34], [0.137, 1.285], [0.142, 1.235]];
/** A place at a share of a line of five. */
const onLine = (line: readonly (readonly number[])[], t: number): readonly number[] => {
  // The limit of 3 lets t = 1 land on the end of the last stretch instead of past the list. A t of
  // 0.62 becomes 2.48: stretch 2, at a share of 0.48.
  const i = min(3, Math.floor(t * 4));
  return vmix(line[i], line[i + 1], t * 4 - i);
};

/** A collar of four cloud lobes over the shoulders: the part that a camera above sees best. */
export function cape({ mesh, look, sex }: Person): void {
  const { panel, accent } = look.colours;
  // The power below one lets the collar grow less than the body does: a girth of 1.2 widens it by
  // about 1.157.
  const girth = look.girth ** 0.8;
  // Shares that stand twice, 0.62, 0.68 and 0.9, put two colours at one place, so the bands meet
  // in a hard edge.
  const rows: [t: number, colour: Colour][] = [
    [0, panel],
    [0.35, panel],
    [0.62, tint(panel, accent, 0.35)],
    [0.62, GOLD],
    [0.68, GOLD],
    [0.68, accent],
    [0.9, tint(accent, panel, 0.5)],
    [0.9, PALE],
    [1, GOLD],
  ];
  const ring = ([t, colour]: (typeof rows)[number]): Vertex[] =>
    round(32, (angle) => {
      // The cosine of the double angle is 1 in size at front, back and both sides, and 0 on the
      // diagonals, where the rim draws in to 0.64. With 32 points both the tips and the notches
      // are met exactly, so another number could blunt them.
      const far = t * (0.64 + 0.36 * abs(cos(2 * angle)) ** 0.7);
      const [x, sideY] = onLine(capeSide, far);
      const [z, frontY] = onLine(capeFront, far);
      // 0 at front and back, 1 straight to the side: it blends the height of the breast line into
      // that of the shoulder line.
      const aside = sin(angle) ** 2;
      // Only the outer part over the shoulder follows the arm, and at most by half, so a raised
      // arm lifts the collar without tearing it from the neck.
      const arm = 0.5 * aside * smooth(0.4, 0.9, far);
      return {
        at: [x * sin(angle) * (sex ? 0.9 : 1) * girth, mix(frontY, sideY, aside) + 0.004, z * cos(angle) * girth - 0.012 * (1 - t) + 0.004],
        colour,
        joint: armJoint(sin(angle) > 0 ? 1 : -1, arm),
      };
    });
  mesh.grid(rows.map(ring), { wrap: true, flip: true, line: 0 });
}

export function armour(who: Person): void {
  breastplate(who);
  for (const side of bothSides) shoulderPlates(who, side);
  thighPlates(who);
}

/** With the star of the bronze drum. */
function breastplate(who: Person): void {
  const { mesh, look } = who;
  const { main } = look.colours;
  const { steel } = look;
  // A closed ring at a given distance from the trunk at that height. The topmost row has distance
  // 0, so the plate closes against the body at the neck.
  const ring = (y: number, off: number, colour: Colour): Vertex[] =>
    round(14, (angle) => {
      const [wide, deep, middle] = who.trunkAt(y);
      return { at: [(wide + off) * sin(angle), y, middle + (deep + off) * cos(angle)], colour, joint: trunkJoints(y) };
    });
  const rows = [
    ring(1.4, 0, GOLD),
    ring(1.392, 0.016, PALE),
    ring(1.375, 0.018, GOLD),
    ring(1.375, 0.016, tint(steel, '#ffffff', 0.25)),
    ring(1.28, 0.02, steel),
    ring(1.2, 0.018, dark(steel, 0.85)),
    ring(1.2, 0.02, GOLD),
    ring(1.18, 0.02, GOLD),
    ring(1.18, 0.016, main),
    ring(1.09, 0.014, dark(main, 0.8)),
  ];
  mesh.grid(rows, { wrap: true, flip: true });
  const star = (tip: number, valley: number, off: number, colour: Colour, mid?: Colour): void => {
    // Sixteen points alternate between tip and valley, which gives eight rays. With both radii
    // equal, the same function draws a disc.
    const points = round(16, (angle, i) => {
      const r = i % 2 ? valley : tip;
      return who.onChest(r * sin(angle), 1.285 + r * cos(angle), off);
    });
    mesh.fan(points, colour, 'chest', { flip: true, glow: 0.6, mid });
  };
  // The distances from the chest grow, 0.026, 0.028 and 0.031, so that each smaller layer lies in
  // front of the one before it instead of in the same plane.
  star(0.062, 0.062, 0.026, '#7d5d2b');
  star(0.054, 0.054, 0.028, GOLD, PALE);
  star(0.046, 0.016, 0.031, '#6a4a20', '#8a6a34');
}

/** Three layers on each shoulder. */
function shoulderPlates({ mesh, look, sex }: Person, side: Side): void {
  const { steel } = look;
  const lit = tint(steel, '#ffffff', 0.25);
  const along = armOf(side);
  // The arm's direction turned by a right angle in the x-y plane. The factor of side makes it
  // point up and outwards on both arms.
  const out: Vector = [-along[1] * side, along[0] * side, 0];
  const start = shoulder(sex, side);
  // Start as a share of the arm's length, and radius, from the lowest layer to the top one. The
  // layers overlap: the lowest begins at 0.16, while the middle one reaches down to 0.315.
  for (const [t, r] of [[0.26, 0.068], [0.13, 0.076], [-0.02, 0.08]]) {
    const isTop = t < 0;
    // The first radius is much smaller on the top layer, which draws it in over the shoulder. The
    // two nearly equal rows at the end make the rim, and i > 3 below colours just those.
    const rows = [
      [t - 0.1, r * (isTop ? 0.45 : 0.85)],
      [t - 0.03, r * (isTop ? 0.85 : 0.95)],
      [t + 0.08, r * 1.06],
      [t + 0.16, r * 1.16],
      [t + 0.16, r * 1.19],
      [t + 0.185, r * 1.2],
    ];
    const plate = rows.map(([down, high], i) =>
      Array.from({ length: 7 }, (_, j): Vertex => {
        // Seven points from -108 to 108 degrees round the arm, so the plate stays open underneath,
        // towards the body.
        const angle = (j / 6 - 0.5) * PI * 1.2;
        const onArm = add(start, mul(mul(along, down), ARM_LENGTH));
        return {
          at: add(add(onArm, mul(mul(out, cos(angle)), high)), [0, 0, sin(angle) * high * 0.95]),
          colour: i > 3 ? GOLD : tint(steel, lit, cos(angle) * (1 - i / 5)),
          joint: armJoint(side, smooth(-0.15, 0.2, down)),
        };
      }),
    );
    mesh.grid(plate, { flip: side > 0, line: isTop ? 0.005 : 0 });
  }
}

function thighPlates(who: Person): void {
  const { mesh, look } = who;
  const { steel } = look;
  const lit = tint(steel, '#ffffff', 0.25);
  // Directions of the six plates, with 0 in front. Each reaches 0.27 to both sides, which leaves a
  // gap of 0.1 between the two front ones.
  for (const middle of [-0.95, -0.32, 0.32, 0.95, 2.2, -2.2]) {
    const rows = [1, 0.93, 0.84, 0.74, 0.725].map((y, i) =>
      [-0.27, -0.13, 0.13, 0.27].map((off): Vertex => {
        const [wide, deep] = who.skirtAt(y);
        const angle = middle + off;
        // The two lowest rows and the outer columns are gold, so the steel shows only in the
        // middle of a plate.
        const isRim = i > 2 || (abs(off) > 0.2 && i < 4);
        return {
          at: [(wide * look.girth + 0.028) * sin(angle), y, (deep * look.girth + 0.028) * cos(angle)],
          colour: isRim ? GOLD : i % 2 ? steel : lit,
          joint: skirtJoints(angle, y),
        };
      }),
    );
    mesh.grid(rows, { flip: true, line: 0 });
  }
}

/** Half its width and half its depth at a height. */
const cloakRows = [
  [1.425, 0.1, 0.07], [1.37, 0.2, 0.1], [1.2, 0.215, 0.15], [1, 0.225, 0.18], [0.78, 0.26, 0.225], [0.5, 0.3, 0.28],
  [0.24, 0.335, 0.325], [0.24, 0.335, 0.325], [0.2, 0.34, 0.33],
];
/** From the shoulders to the calves; it swings with the back of the skirt. */
export function cloak(who: Person): void {
  const { mesh, look } = who;
  const last = 12;
  const rows = cloakRows.map(([y, wide, deep], row) =>
    Array.from({ length: last + 1 }, (_, i): Vertex => {
      // The cloak is centred on the back and reaches about 100 degrees to each side, which leaves
      // the front open. It draws in by up to 6 percent towards the hem.
      const angle = PI + (i / last - 0.5) * 3.5 * (1 - 0.06 * smooth(1.3, 0.4, y));
      const fold = i % 2;
      // The folds grow from nothing at the shoulders to 3.5 percent outwards and inwards at a
      // height of 0.8.
      const size = 1 + 0.07 * (fold - 0.5) * smooth(1.4, 0.8, y);
      // On a torn cloak the odd columns of the last three rows rise by 0.1 together, so the gold
      // border keeps its width while the hem runs in points between 0.2 and 0.3.
      const rag = row > 5 && look.torn ? 0.1 * fold : 0;
      // In effect this lifts the second row alone, at height 1.37, and most at the sides, to clear
      // the shoulders. The neck row is left out by its index and the rows from 1.2 down by the
      // last factor.
      const shoulders = 0.04 * smooth(1.44, 1.36, y) * abs(sin(angle)) * (row ? 1 : 0) * smooth(1.2, 1.37, y);
      const isRim = row > 6 || i === 0 || i === last;
      return {
        at: [wide * look.girth * size * sin(angle), y + rag + shoulders, deep * look.girth * size * cos(angle) - 0.02],
        colour: isRim ? GOLD : dark(tint(look.cloak!, INK, 0.45 * smooth(1, 0.2, y)), fold ? 1.05 : 0.62),
        joint: cloakJoints(angle, y),
      };
    }),
  );
  mesh.grid(rows, { flip: true, line: 0.008 });
  for (const side of bothSides) mesh.ball(who.onChest(0.115 * side, 1.375, 0.03), [0.022, 0.022, 0.012], GOLD, 'chest', { sides: 6, rows: 4, line: 0.003 });
}
function cloakJoints(angle: number, y: number): Joint {
  // 0 from 1.1 upwards and 1 from 0.96 downwards: between them the cloak passes from the chest to
  // the skirt's joints.
  const low = smooth(1.1, 0.96, y);
  if (!low) return 'chest';
  // The skirt's shares are scaled by low and the chest takes the rest, so the sum stays 1 if the
  // skirt's shares add up to 1. This needs skirtJoints to return a record of shares and not a bare
  // joint name.
  const skirt = Object.entries(skirtJoints(angle, min(y, 0.93))).map(([name, share]) => [name, share * low]);
  return Object.fromEntries([...skirt, ['chest', 1 - low]]);
}

/** One half, from its end beside the skirt to the middle of the back. */
const scarfWay: readonly Vector[] = [
  [0.36, 0.36, 0.06], [0.33, 0.5, 0.02], [0.35, 0.66, 0.05], [0.385, 0.84, 0.03], [0.34, 1.02, -0.06], [0.35, 1.2, -0.14],
  [0.365, 1.37, -0.19], [0.32, 1.54, -0.23], [0.2, 1.67, -0.26], [0, 1.72, -0.27],
];
/** A fairy's: it floats in a bow behind the shoulders. */
export function scarf({ mesh, look }: Person): void {
  // The half is mirrored without its tenth point, which lies on the middle line and would
  // otherwise stand twice. That makes 19 points.
  const whole = [...scarfWay, ...scarfWay.slice(0, 9).reverse().map(([x, y, z]): Vector => [-x, y, z])];
  const last = whole.length - 1;
  // The remainder is 0 for the first and the last point, so both ends taper to 0.012. Between them
  // the width swings from 0.02 to 0.04.
  const beads = whole.map(([x, y, z], i): Bead => [x, y, z, i % last ? 0.03 + 0.01 * sin(i * 1.9) : 0.012]);
  const jointAt = (x: number, y: number): Joint => {
    if (y > 1.1) return 'chest';
    return y > 0.9 ? { hips: 0.6, chest: 0.4 } : skirtJoints(x > 0 ? PI / 2 : -PI / 2, y);
  };
  // Last times share runs over the same numbers as i did for the width, so the scarf is lightest
  // where it is widest.
  const path = way(beads, 2).map(({ at, r, share }): Station => ({
    at,
    r: [r, 0.006],
    colour: dark(tint(look.scarf!, '#ffffff', 0.35 * smooth(1, 1.7, at[1])), 0.9 + 0.14 * sin(last * share * 1.9)),
    joint: jointAt(at[0], at[1]),
  }));
  mesh.tube(path, { sides: 4, up: [0, 0.3, 1], line: 0.004, glow: 0.4 });
}

/** Three, bushy and with light tips. */
export function tail({ mesh, look }: Person): void {
  // The second entry names the quarter of the skirt whose first joint the tail follows in part.
  // The middle tail has to take one side and uses bl.
  for (const [x, quarter] of [[-0.32, 'br'], [0, 'bl'], [0.32, 'bl']] as const) {
    const beads = [
      [0, 1, -0.1, 0.02, 0],
      [x * 0.35, 0.92, -0.24, 0.05, 0.3],
      [x * 0.9, 0.95, -0.4, 0.075, 0.6],
      [x * 1.3, 1.1, -0.5, 0.07, 0.8],
      [x * 1.4, 1.26, -0.5, 0.045, 0.9],
      [x * 1.3, 1.36, -0.46, 0.004, 1],
    ];
    // The last number of a bead serves twice: above 0.75 the fur is light, and times 0.4 it is the
    // share of the skirt's joint. The root thus stays on the hips, and the tip moves with the
    // skirt by 0.4.
    const path = beads.map(([a, y, z, r, t]): Station => ({
      at: [a, y, z],
      r,
      colour: t > 0.75 ? '#fff4de' : look.tail!,
      joint: { hips: 1 - t * 0.4, [`s_${quarter}1`]: t * 0.4 },
    }));
    mesh.tube(path, { sides: 8, up: [1, 0, 0] });
  }
}

/** A beast's head on the breast and on both shoulders; a tortoise also lends its shell for the back. */
export function crests(who: Person): void {
  const { mesh, look, sex } = who;
  // The look must have crests by the time this is called: without them, taking the two names apart
  // throws. The same holds for blazon below.
  const { beast, hue } = look.crests!;
  crest(mesh, beast, hue, who.onChest(0, 1.27, 0.05), 0.23, 'chest');
  if (beast === 'turtle') {
    // Half a turn about the vertical makes the shell face backwards. The return after it leaves
    // the shoulders without heads.
    crest(mesh, beast, hue, [0, 1.17, -0.17], 0.44, 'chest', qeuler(0, PI, 0));
    return;
  }
  for (const side of bothSides) {
    const [x, y, z] = shoulder(sex, side);
    crest(mesh, beast, hue, [x + 0.04 * side, y + 0.05, z + 0.02], 0.19, armJoint(side, 0.6), qeuler(-0.2, side * 0.9, 0));
  }
}

/** What a robe's name speaks of: it grows from the collar, or stands behind the shoulders like a painted screen. */
export function blazon(who: Person): void {
  const { element } = who.look.blazon!;
  const [x, y, z] = BEHIND;
  // The arc is centred on -PI / 2 and spans 2 radians to each side.
  if (element === 'moon') crescent(who.mesh, [x, y + 0.06, z], 0.3, 'chest', ['#f0e2a8', '#ffffff'], -1, -PI / 2 - 2, -PI / 2 + 2);
  else if (element === 'sun') sunburst(who);
  else for (const side of bothSides) growth(who, side);
}
const BEHIND: Vector = [0, 1.5, -0.2];

function sunburst({ mesh }: Person): void {
  const tools = kit(mesh);
  tools.ring(BEHIND, 0.25, 0.014, GOLD, 'chest', { steps: 24 });
  for (let i = 0; i < 12; i++) {
    const angle = (i / 6) * PI;
    const out: Vector = [sin(angle), cos(angle), 0];
    // The rays start at 0.26, which is still inside the ring's outer rim at 0.25 + 0.014, so they
    // seem to grow out of it. Even ones are long, odd ones short.
    tools.spike(add(BEHIND, mul(out, 0.26)), out, i % 2 ? 0.08 : 0.14, 0.018, 'chest', '#ff9a2a', '#fff3b0', { line: 0.003, glow: 0.9 });
  }
}

/** What grows from collars: flames, crystals, else leaves, which have the robe's own colour where none stands here. */
const flames: Partial<Record<Element, Flame>> = { fire: FIRE, shadow: SHADOW };
const crystals: Partial<Record<Element, string>> = { frost: '#9fdcf8', star: '#ffd34a', thunder: '#ffd34a' };
const leaves: Partial<Record<Element, string>> = { leaf: '#5fae45', cloud: '#d8f0f0' };

function growth({ mesh, look, sex }: Person, side: Side): void {
  const { element, hue } = look.blazon!;
  const tools = kit(mesh);
  const [x, y, z] = shoulder(sex, side);
  const joint = armJoint(side, 0.5);
  const flame = flames[element];
  const crystal = crystals[element];
  for (let i = 0; i < 5; i++) {
    // Five directions from -1.24 to 1.24 radians, the middle one straight out to the side. The
    // sine spreads the roots from back to front over the shoulder.
    const angle = (i - 2) * 0.62;
    const root: Vector = [x * (0.9 + 0.14 * cos(angle)), y + 0.045, z + 0.09 * sin(angle)];
    const out: Vector = [side * cos(angle), 0.35, sin(angle)];
    if (flame) tongue(mesh, root, out, 0.15 + 0.04 * (i % 2), 0.03, joint, flame, { rise: 0.9 });
    else if (crystal) tools.spike(root, out, 0.11 + 0.05 * (i % 2), 0.022, joint, crystal, '#ffffff');
    else tools.leaf(root, out, 0.16, 0.045, joint, leaves[element] ?? hue[1], '#ffffff', { glow: 0.5, bend: element === 'leaf' ? -0.2 : 0.25 });
  }
}

/** What lies on a shoulder: so much of it moves with the arm. */
const armJoint = (side: Side, share: number): Joint => ({ chest: 1 - share, [side > 0 ? 'l_arm' : 'r_arm']: share });
