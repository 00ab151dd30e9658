// Trunk, arms and legs of people, with the cloth that lies on them.
import { GOLD, PALE, round } from './kit';
import { abs, add, clamp, type Colour, cos, cross, dark, dot, max, min, mix, mul, norm, sin, smooth, sub, tint, type Vector } from './math';
import type { Joint, Station, Vertex } from './mesh';
import { INK, type Person, trunkJoints } from './peopleMeasures';
import { ARM_LENGTH, armOf, dropOf, shoulder } from './peopleSkeleton';
import { ruff } from './peopleWear';
import { bothSides, letteredSides, type Side } from './sides';

/**
 * A bare chest gets a strap and fur instead of the crossed collar, and armour leaves the collar
 * out because its plate lies there. The sash is put on in every case and covers the lower ends of
 * the lapels.
 */
export function body(who: Person): void {
  const { look } = who;
  trunk(who);
  neck(who);
  if (look.bare) {
    strap(who);
    ruff(who);
  } else if (!look.armour) front(who);
  sash(who);
}

function trunk(who: Person): void {
  const { skin, bare, armour, colours } = who.look;
  // Shading is painted into the colours, not left to light. `i` is the column, and only the cloth
  // uses it, to darken every other column into folds.
  const colourAt = (angle: number, y: number, i: number): Colour => {
    // The flanks lose up to a quarter of their brightness, fading in from height 1.4 down to 1.2.
    const lit = 1 - smooth(0.75, 1, abs(sin(angle))) * smooth(1.4, 1.2, y) * 0.25;
    // The 24th power keeps the dark line down the middle of the chest narrow: 30° off the front,
    // cos is .87 and the term has fallen to about .03.
    if (bare) return dark(skin, lit * (1 - 0.3 * max(0, cos(angle)) ** 24 * smooth(1.36, 1.3, y)) * (1 - 0.18 * smooth(1.25, 1.17, y)));
    // Of the rows below, only 1.452 comes out gold and only 1.418 in the panel colour; moving a
    // row across 1.41 or 1.44 changes the collar.
    if (y > 1.41) return y > 1.44 ? GOLD : colours.panel;
    return dark(tint(colours.main, colours.fade, smooth(1.25, 0.9, y) * 0.35), lit * (1 - 0.2 * (i % 2) * smooth(1.34, 1.14, y)));
  };
  // Fourteen points, an even number, so that light and dark folds still alternate where the ring
  // closes.
  const rows = [1.452, 1.418, 1.396, 1.37, 1.33, 1.27, 1.18, 1.08, 0.99].map((y) =>
    round(14, (angle, i): Vertex => {
      // Half width, half depth, and how far the middle of the trunk lies forward at this height.
      const [wide, deep, middle] = who.trunkAt(y);
      return { at: [wide * sin(angle), y, middle + deep * cos(angle)], colour: colourAt(angle, y, i), joint: trunkJoints(y) };
    }),
  );
  who.mesh.grid(rows, { wrap: true, flip: true, line: armour ? 0 : 0.0065 });
}

function neck({ mesh, look: { skin }, sex }: Person): void {
  // `sex` is used as a number here: 1 gives a radius of .035, 0 gives .05.
  const r = 0.05 - sex * 0.015;
  const path: Station[] = [
    { at: [0, 1.36, -0.012], r: 0.046, colour: dark(skin, 0.62), joint: 'chest' },
    { at: [0, 1.43, -0.008], r, colour: dark(skin, 0.7), joint: 'neck' },
    { at: [0, 1.52, 0], r, colour: dark(skin, 0.8), joint: 'head' },
  ];
  // The three stations hang on chest, neck and head in turn, so the tube bends when the head
  // moves. It starts at 1.36, inside the collar, and is darkest there, as if in shadow.
  mesh.tube(path, { sides: 7, line: 0, open: true });
}

/** A strap of cloth across the bare chest. */
function strap(who: Person): void {
  const { main } = who.look.colours;
  // One colour for each of the six columns. The columns at −.7 and .7 stand twice, so gold meets
  // cloth at a sharp line.
  const colours = [GOLD, GOLD, main, main, GOLD, GOLD];
  const rows = [[0.11, 1.385], [0.07, 1.33], [0, 1.23], [-0.07, 1.14], [-0.12, 1.07]].map(([x, y]) =>
    [-1, -0.7, -0.7, 0.7, 0.7, 1].map((side, i): Vertex => ({
      at: who.onChest(x + side * 0.026, y + side * 0.022, 0.009),
      colour: colours[i],
      joint: trunkJoints(y),
    })),
  );
  who.mesh.grid(rows, { line: 0, flip: true });
}

/** The opening at the neck, and over it the two crossed lapels. */
function front(who: Person): void {
  const { mesh, look } = who;
  const { inner } = look.colours;
  // The last number is the distance from the chest and sets what covers what: cloth .003, skin
  // .008, lapels .012 and .017. Bringing two of them level would make them flicker through each
  // other.
  const cloth = [[0.05, 1.43], [0.05, 1.38], [0, 1.27], [-0.05, 1.38], [-0.05, 1.43]].map(([x, y]) => who.onChest(x, y, 0.003));
  mesh.fan(cloth, inner, 'chest', { flip: true, mid: dark(inner, 0.86) });
  const skin = [[0.034, 1.45], [0.032, 1.4], [0, 1.335], [-0.032, 1.4], [-0.034, 1.45]].map(([x, y]) => who.onChest(x, y, 0.008));
  mesh.fan(skin, look.skin, 'chest', { flip: true, mid: dark(look.skin, 0.82) });
  // Where the lapels end must lie behind the sash: a woman's gown has it from 1.17 down to 1.07,
  // other cuts from 1.085 to .99, so 1.12 and 1.04 are hidden.
  const [aside, low] = look.cut === 'gown' ? [-0.066, 1.12] : [-0.074, 1.04];
  const way = [[0.046, 1.452], [0.054, 1.41], [0.046, 1.37], [0.014, 1.3], [-0.03, mix(1.3, low, 0.5)], [aside, low]];
  // The same path is mirrored for the second lapel, which lies .005 further out and so crosses
  // over the first.
  for (const [side, off] of [[-1, 0.012], [1, 0.017]]) lapel(who, way.map(([x, y]) => [x * side, y]), off);
  // A cape would cover the roundels, so they are left out under one.
  if (look.motif && !look.cape) for (const side of bothSides) roundel(who, side);
}

/** Woven on either side of the breast: a star in a star. */
function roundel(who: Person, side: Side): void {
  const { panel, main, accent } = who.look.colours;
  const [x, y, size] = who.sex ? [0.078, 1.3, 0.026] : [0.11, 1.285, 0.034];
  const star = (r: number, points: number, off: number): Vector[] =>
    round(points, (angle, i) => {
      // Points alternate between `r` and .72 `r`, so a count of 12 makes six rays and 8 makes
      // four; an odd count would put two outer or inner points side by side.
      const far = r * (i % 2 ? 1 : 0.72);
      return who.onChest(side * x + far * sin(angle), y + far * cos(angle), off);
    });
  who.mesh.fan(star(size, 12, 0.005), tint(accent, GOLD, 0.5), 'chest', { flip: true, mid: tint(panel, main, 0.3), glow: 0.3 });
  who.mesh.fan(star(size * 0.5, 8, 0.007), PALE, 'chest', { flip: true, mid: GOLD, glow: 0.3 });
}

/** A band on the chest: thin gold, dark cloth, thin gold, and the white under-collar that shows at the neck. */
function lapel(who: Person, points: readonly (readonly number[])[], off: number): void {
  const { panel, inner } = who.look.colours;
  const half = who.sex ? 0.021 : 0.026;
  // `off` is measured in half widths across the band, and a place that occurs twice is a sharp
  // change of colour. The inner collar reaches out to 1.15, past the edge of the band.
  const columns: [off: number, colour: Colour][] = [
    [-1, GOLD], [-0.66, GOLD], [-0.66, panel], [0.4, dark(panel, 0.9)], [0.4, PALE], [0.6, GOLD], [0.6, inner], [1.15, dark(inner, 0.8)],
  ];
  // On the lapel that starts at positive x the columns are negated, so that the white collar faces
  // the neck there too. Reversing them as well keeps their order rising, so the faces still point
  // outwards.
  const sided = points[0][0] > 0 ? columns.map(([x, colour]) => [-x, colour] as const).reverse() : columns;
  const rows = points.map(([x, y], i) => {
    // The direction at a point comes from its two neighbours; the first and last point use
    // themselves in place of the missing one.
    const before = points[max(0, i - 1)];
    const after = points[min(points.length - 1, i + 1)];
    const [dx, dy] = norm([after[0] - before[0], after[1] - before[1], 0]);
    // (−dy, dx) is the direction turned a right angle, so the band keeps its width round the bend.
    // The last row drops to .002 from the chest to slip under the sash.
    return sided.map(([u, colour]): Vertex => ({
      at: who.onChest(x - dy * u * half, y + dx * u * half, i < points.length - 1 ? off : 0.002),
      colour,
      joint: trunkJoints(y),
    }));
  });
  who.mesh.grid(rows, { line: 0, glow: 0.25, flip: true });
}

/** With gold edges and a stone. */
function sash(who: Person): void {
  const { mesh, look } = who;
  const { sash: cloth, accent } = look.colours;
  const isGown = look.cut === 'gown';
  // Only a woman's gown has the high waist.
  const top = who.sex && isGown ? 1.17 : 1.085;
  const low = top - (isGown ? 0.1 : 0.095);
  const middle = (top + low) / 2;
  // The first and last rows lie almost on the body and the ones between stand off it, which gives
  // the sash a visible thickness.
  const rows: [y: number, off: number, colour: Colour][] = [
    [top, 0.002, GOLD],
    [top, 0.013, PALE],
    [top - 0.012, 0.016, GOLD],
    [top - 0.012, 0.014, cloth],
    [middle, 0.019, tint(cloth, PALE, 0.12)],
    [low + 0.012, 0.014, dark(cloth, 0.7)],
    [low + 0.012, 0.016, PALE],
    [low, 0.013, GOLD],
    [low, 0.002, dark(GOLD, 0.5)],
  ];
  const ring = ([y, off, colour]: (typeof rows)[number]): Vertex[] => {
    const [wide, deep, ahead] = who.trunkAt(y);
    return round(16, (angle) => ({ at: [(wide + off) * sin(angle), y, ahead + (deep + off) * cos(angle)], colour, joint: trunkJoints(y) }));
  };
  mesh.grid(rows.map(ring), { wrap: true, flip: true, line: 0 });
  const [, deep, ahead] = who.trunkAt(middle);
  // The front of the body at the sash's middle, plus .016. The cloth stands .019 out there, so the
  // gold disc at .020 just clears it and the stone at .024 lies on top. Making the sash thicker
  // means moving this too.
  const z = deep + ahead + 0.016;
  const disc = (r: number, off: number, colour: Colour, mid: Colour): void => {
    const rim = round(10, (angle): Vector => [r * sin(angle), middle + r * cos(angle), z + off]);
    mesh.fan(rim, colour, trunkJoints(middle), { flip: true, glow: 0.8, mid });
  };
  disc(0.033, 0.004, GOLD, PALE);
  disc(0.022, 0.008, accent, tint(accent, '#ffffff', 0.55));
}

/** An arm with its own directions: along it, down from it, and across. All that lies on it is placed by these. */
class Arm {
  readonly names: { arm: string; fore: string; hand: string; sleeve: string };
  readonly along: Vector;
  /** Down, where sleeves hang. */
  readonly down: Vector;
  private readonly start: Vector;
  private readonly across: Vector;

  /**
   * The joint names follow the side, `l` for 1 and `r` for −1, and must match those of the
   * skeleton.
   */
  constructor(readonly who: Person, readonly side: Side) {
    const letter = side > 0 ? 'l' : 'r';
    this.names = { arm: `${letter}_arm`, fore: `${letter}_fore`, hand: `${letter}_hand`, sleeve: `${letter}_sleeve` };
    this.start = shoulder(who.sex, side);
    this.along = armOf(side);
    const drop = dropOf(side);
    // Takes away the part of the drop that runs along the arm, so that `down` stands at a right
    // angle to it. The drop must not be parallel to the arm, or nothing would be left to
    // normalise.
    this.down = norm(sub(drop, mul(this.along, dot(drop, this.along))));
    // A cross product changes sign when both its vectors are mirrored; multiplying by `side`
    // undoes that, so `across` points to the front or back alike on both arms.
    this.across = mul(cross(this.along, this.down), side);
  }

  /** t goes from the shoulder, 0, to the wrist, 1. */
  at(t: number, down: number, across: number): Vector {
    // Only `t` is a share of the arm's length; `down` and `across` are plain distances.
    const inside = add(this.start, mul(mul(this.along, t), ARM_LENGTH));
    return add(add(inside, mul(this.down, down)), mul(this.across, across));
  }

  /** The joints that carry a point; what hangs low belongs to the sleeve. */
  jointsAt(t: number, low: number): Joint {
    // The weights add up to 1 because the chest lets go at t = .2, before the forearm begins at
    // .4. Widening either range so that they overlap would break the sum.
    const chest = 1 - smooth(-0.12, 0.2, t);
    const fore = smooth(0.4, 0.62, t);
    // Only wide sleeves use the sleeve joint. Beyond t = .8, cloth hanging .16 or lower is carried
    // .95 by it and .05 by the forearm; the arm line itself stays on the forearm.
    const sleeve = this.who.look.sleeve === 'wide' ? smooth(0.05, 0.16, low) * smooth(0.5, 0.8, t) * 0.95 : 0;
    return { chest, [this.names.arm]: (1 - chest) * (1 - fore), [this.names.fore]: fore * (1 - sleeve), [this.names.sleeve]: fore * sleeve };
  }
}

export function arm(who: Person, side: Side): void {
  const limb = new Arm(who, side);
  // The hand is made in either case, as sleeves and bare arms both end at the wrist.
  if (who.look.sleeve === 'none') bareArm(limb);
  else sleeve(limb);
  hand(limb);
}

/** How a row of a sleeve is trimmed. */
type Trim = 'thread' | 'cuff' | 'rim' | 'bandBegins' | 'bandEnds';
/** How far down the arm a row is, and how far the cloth is from it above, below and beside it. */
type SleeveRow = readonly [t: number, up: number, low: number, across: number, trim?: Trim];
/**
 * A negative `up` puts even the upper points below the arm's line. The first ring is thus nearly a
 * flat slit tucked into the shoulder, and the sleeve opens from there.
 */
const narrowSleeve: readonly SleeveRow[] = [
  [-0.1, -0.03, 0.036, 0.008],
  [-0.06, -0.008, 0.05, 0.036],
  [0.04, 0.036, 0.06, 0.057],
  [0.13, 0.054, 0.06, 0.058],
  [0.26, 0.055, 0.056, 0.054],
  [0.42, 0.05, 0.052, 0.048],
  [0.52, 0.049, 0.052, 0.047],
  [0.62, 0.044, 0.046, 0.043],
  [0.64, 0.046, 0.048, 0.045, 'bandBegins'],
  [0.93, 0.036, 0.037, 0.035, 'bandEnds'],
  [0.95, 0.038, 0.039, 0.037, 'rim'],
];
/** `deep`: women's sleeves hang lower. */
const wideSleeve = (deep: number): readonly SleeveRow[] => [
  [-0.1, -0.03, 0.036, 0.008],
  [-0.06, -0.008, 0.05, 0.036],
  [0.04, 0.036, 0.066, 0.058],
  [0.13, 0.055, 0.07, 0.06],
  [0.4, 0.054, 0.1, 0.056],
  [0.56, 0.054, 0.165 * deep, 0.06],
  [0.76, 0.054, 0.255 * deep, 0.064],
  [0.87, 0.054, 0.302 * deep, 0.066, 'thread'],
  [1, 0.054, 0.347 * deep, 0.066, 'cuff'],
  [1.02, 0.054, 0.354 * deep, 0.066, 'rim'],
];

function sleeve(limb: Arm): void {
  const { who, side } = limb;
  const isWide = who.look.sleeve === 'wide';
  // The factor sets how low the mouth hangs: the last row's .354 becomes about .37 for a woman and
  // .26 for a man.
  const rows = isWide ? wideSleeve(who.sex ? 1.04 : 0.74) : narrowSleeve;
  const rings = rows.flatMap((row) => trimmed(limb, row));
  // The left and right arm run in mirrored directions, so the faces are turned on one side to keep
  // the outside of the cloth outwards.
  who.mesh.grid(rings, { wrap: true, flip: side > 0 });
  // The last ring is the rim, and the lining starts from it; a row added after the rim would move
  // the lining along.
  if (isWide) lining(limb, rings[rings.length - 1]);
}

/** One row as rings: where the colour changes, two of them lie in one place. */
function trimmed(limb: Arm, row: SleeveRow): Vertex[][] {
  const { who } = limb;
  const { panel } = who.look.colours;
  const ring = (colour?: Colour): Vertex[] => sleeveRing(limb, row, colour);
  const [, , , , trim] = row;
  switch (trim) {
    case 'thread':
      // Cloth and gold share one place, then gold and panel share another .01 further on, which
      // leaves a gold line with two sharp edges.
      return [ring(), ring(GOLD), shifted(limb, ring(GOLD), () => 0.01), shifted(limb, ring(panel), () => 0.01)];
    case 'cuff': {
      if (who.look.plain) return [ring(dark(panel, 0.8)), ring(GOLD)];
      // The teeth of the hem come again.
      const saw = (i: number): number => -(i % 2 ? 0.042 : 0.014);
      // The first two rings take the same saw shape, pulled back towards the shoulder by .042 on
      // odd points and .014 on even ones, so the woven colour begins in teeth and ends straight at
      // the gold. The ring of ten points is even, so the teeth close evenly.
      return [shifted(limb, ring(panel), saw), shifted(limb, ring(who.woven()), saw), ring(who.woven()), ring(GOLD)];
    }
    case 'rim':
      return [ring(PALE)];
    case 'bandBegins':
      return [ring(GOLD), ring(panel)];
    case 'bandEnds':
      return [ring(panel), ring(GOLD)];
    default:
      return [ring()];
  }
}

/** A ring whose points are moved down the arm. */
const shifted = ({ along }: Arm, ring: readonly Vertex[], far: (i: number) => number): Vertex[] =>
  ring.map((point, i) => ({ ...point, at: add(point.at, mul(along, far(i))) }));

/** What one sees in the mouth of a wide sleeve: its dark depth, and the sleeve beneath. */
function lining(limb: Arm, rim: readonly Vertex[]): void {
  const { who, side } = limb;
  const { panel, inner } = who.look.colours;
  // Pulled back by .004 so that the lining does not lie exactly in the rim.
  const mouth = shifted(limb, rim, () => -0.004).map((point) => ({ ...point, colour: dark(inner, 0.5) }));
  // Every point of the second ring is this one, so the lining is a dark funnel that ends inside
  // the sleeve.
  const deep = { at: limb.at(0.9, 0.05, 0), colour: dark(panel, 0.3), joint: limb.jointsAt(0.9, 0.05) };
  who.mesh.grid([mouth, mouth.map(() => deep)], { wrap: true, flip: side > 0, line: 0, glow: 0.5 });
  const { arm: upper, fore } = limb.names;
  const under: Station[] = [
    { at: limb.at(0.55, 0, 0), r: 0.034, colour: inner, joint: { [upper]: 0.4, [fore]: 0.6 } },
    { at: limb.at(0.93, 0, 0), r: 0.028, colour: dark(inner, 0.8), joint: fore },
  ];
  // A thin inner sleeve over the forearm, which would otherwise show as an empty gap between the
  // hand and the wide mouth.
  who.mesh.tube(under, { sides: 5, line: 0, open: true });
}

/** The points round the arm in one row, in the colour of the cloth where none is given. */
function sleeveRing(limb: Arm, [t, up, low, across]: SleeveRow, colour?: Colour): Vertex[] {
  const { look, sex } = limb.who;
  const { main, fade } = look.colours;
  const isWide = look.sleeve === 'wide';
  const thin = sex * 0.006;
  // The power softens girth: a body 1.5 times as stout gets a sleeve only about 1.28 times as
  // thick.
  const girth = look.girth ** 0.6;
  return round(isWide ? 10 : 8, (angle, i) => {
    const u = sin(angle);
    // The lower half of the ring is scaled by `low` and the upper by `up`, so the sleeve can hang
    // deep below while lying close on top.
    const down = u > 0 ? u * low : u * up;
    // The deeper the cloth hangs, the flatter it gets, down to .55 of its breadth from .2 on.
    const flat = u > 0 ? 1 - 0.45 * smooth(0.05, 0.2, low * u) : 1;
    // Lower points slide on towards the hand, so the mouth of a wide sleeve is cut aslant: at t =
    // 1 a point hanging .3 moves by .066.
    const slant = isWide && t > 0.5 ? max(0, down) * 0.22 * (t - 0.5) * 2 : 0;
    // Colour fades along the arm and downwards: at t = .5 on the arm's line the blend is .22, and
    // at t = 1 with .3 of hanging cloth it passes 1 and is clamped. Odd points are darkened into
    // folds away from that line.
    const cloth = (): Colour => dark(tint(main, fade, clamp((t * 0.55 + max(0, down) * 2.6) * 0.8)), 1 - 0.34 * smooth(0.02, 0.12, abs(down)) * (i % 2));
    return {
      at: limb.at(t + slant / ARM_LENGTH, (down - thin) * girth, cos(angle) * (across - thin) * flat * girth),
      colour: colour ?? cloth(),
      joint: limb.jointsAt(t, down),
    };
  });
}

/** With a gold and leather cuff. */
function bareArm(limb: Arm): void {
  const { mesh, look } = limb.who;
  const { panel } = look.colours;
  const girth = look.girth ** 0.7;
  // Pairs of place along the arm and radius. The first lies before the shoulder, so that the open
  // end is hidden in the trunk.
  const path = [[-0.08, 0.05], [0.03, 0.068], [0.22, 0.06], [0.44, 0.047], [0.54, 0.046], [0.68, 0.047], [0.94, 0.031]].map(([t, r]) => ({
    at: limb.at(t, 0, 0),
    r: r * girth,
    colour: dark(look.skin, 1 - 0.1 * t),
    joint: limb.jointsAt(t, 0),
  }));
  mesh.tube(path, { sides: 8, up: limb.down });
  const joint = limb.names.fore;
  // `next` is the colour from that station onwards, which gives sharp gold edges without doubled
  // stations. The cuff is a few thousandths wider than the arm beneath, so a thicker forearm needs
  // a thicker cuff.
  const cuff: Station[] = [
    { at: limb.at(0.66, 0, 0), r: 0.05 * girth, colour: GOLD, next: panel, joint },
    { at: limb.at(0.9, 0, 0), r: 0.038 * girth, colour: panel, next: GOLD, joint },
    { at: limb.at(0.93, 0, 0), r: 0.037 * girth, colour: GOLD, joint },
  ];
  mesh.tube(cuff, { sides: 8, up: limb.down });
}

/** Loosely closed: the palm faces the body, the thumb lies in front, four fingers curl round what it holds. */
function hand(limb: Arm): void {
  const { mesh, look, sex } = limb.who;
  const { skin } = look;
  const joint = limb.names.hand;
  // Hands grow far less than the body does: girth enters only with the power .3.
  const size = look.girth ** 0.3 * (sex ? 0.9 : 1.1);
  const crease = dark(skin, 0.5);
  const up = limb.down;
  // Places beyond 1 lie past the wrist; the palm begins at .95 to overlap the end of the sleeve or
  // arm. In a pair of radii the second runs along `up`, so the palm is thin across and broad from
  // finger to finger.
  const palm: Station[] = [
    { at: limb.at(0.95, 0, 0), r: 0.023 * size, colour: dark(skin, 0.85), joint },
    { at: limb.at(1.015, 0.002, 0), r: [0.019 * size, 0.028 * size], colour: skin, joint },
    { at: limb.at(1.095, 0.002, 0), r: [0.015 * size, 0.038 * size], colour: skin, joint },
    { at: limb.at(1.115, 0.002, 0), r: [0.01 * size, 0.034 * size], colour: dark(skin, 0.7), joint },
  ];
  mesh.tube(palm, { sides: 6, up, line: 0.004 });
  // The numbers are how far each finger reaches, the second being the longest. `i` − 1.5 spreads
  // them evenly about the middle of the palm, and the last station turns back and across, which
  // curls the tip.
  [1.17, 1.185, 1.175, 1.15].forEach((long, i) => {
    const u = (i - 1.5) * 0.0195 * size;
    const finger: Station[] = [
      { at: limb.at(1.085, u, 0.004), r: 0.0105 * size, colour: skin, joint },
      { at: limb.at(long, u * 1.02, 0.002), r: 0.0098 * size, colour: tint(skin, '#ffffff', 0.12), joint },
      { at: limb.at(long - 0.012, u * 0.96, -0.026 * size), r: 0.008 * size, colour: skin, joint },
    ];
    // Fingers are .021 thick but set only .0195 apart, so they run into each other; the dark
    // crease keeps them apart to the eye.
    mesh.tube(finger, { sides: 4, up, line: 0, glow: 0.6, paint: (colour, _, y) => (abs(y) > 0.7 ? crease : colour) });
  });
  const thumb: Station[] = [
    { at: limb.at(1.02, -0.024 * size, -0.004), r: 0.013 * size, colour: dark(skin, 0.9), joint },
    { at: limb.at(1.085, -0.045 * size, -0.012), r: 0.0125 * size, colour: skin, joint },
    { at: limb.at(1.14, -0.04 * size, -0.022), r: 0.009 * size, colour: tint(skin, '#ffffff', 0.1), joint },
  ];
  mesh.tube(thumb, { sides: 5, line: 0.003, up });
}

export function legs({ mesh, look }: Person): void {
  // Long cuts hide the thighs, so the leg starts lower, at .74 instead of .9, and is built more
  // coarsely.
  const isLong = ['robe', 'gown', 'coat'].includes(look.cut);
  const cloth = look.trousers ?? tint(look.colours.panel, INK, 0.35);
  // Bare feet are the same shape in the colour of the skin, which then also covers the shin below
  // the gold band.
  const shoe = look.barefoot ? look.skin : (look.boot ?? '#2a2c38');
  const girth = look.girth ** 0.5;
  for (const [letter, side] of letteredSides) {
    const [leg, shin, foot] = [`${letter}_leg`, `${letter}_shin`, `${letter}_foot`];
    const x = 0.088 * side;
    // Round the knee the weight passes from .8 thigh and .2 shin at .54 to the reverse at .45, so
    // the cloth bends there instead of breaking.
    const path: Station[] = [
      { at: [0.085 * side, isLong ? 0.74 : 0.9, 0], r: 0.074 * girth, colour: cloth, joint: leg },
      ...(isLong ? [] : [{ at: [0.086 * side, 0.68, 0.004], r: 0.07 * girth, colour: cloth, joint: leg } as const]),
      { at: [x, 0.54, 0.01], r: 0.058 * girth, colour: cloth, joint: { [leg]: 0.8, [shin]: 0.2 } },
      { at: [x, 0.45, 0.012], r: 0.055 * girth, colour: cloth, joint: { [leg]: 0.2, [shin]: 0.8 } },
      { at: [x, 0.34, 0.004], r: 0.056 * girth, colour: dark(cloth, 0.8), next: GOLD, joint: shin },
      { at: [x, 0.318, 0.002], r: 0.053 * girth, colour: GOLD, next: shoe, joint: shin },
      { at: [0.089 * side, 0.2, -0.004], r: 0.043 * girth, colour: shoe, joint: shin },
      { at: [0.09 * side, 0.085, -0.008], r: 0.04, colour: dark(shoe, 0.8), joint: { [shin]: 0.4, [foot]: 0.6 } },
      { at: [0.09 * side, 0.04, -0.006], r: 0.038, colour: dark(shoe, 0.7), joint: foot },
    ];
    // This tube runs downwards, so `up` has to be another direction, forwards; the foot below runs
    // forwards and takes the vertical instead.
    mesh.tube(path, { sides: isLong ? 6 : 8, up: [0, 0, 1], line: isLong ? 0 : 0.006, open: true });
    // From heel to toe, with x growing from .09 to .096 so that the toes point slightly outwards.
    const sole: Station[] = [
      { at: [0.09 * side, 0.036, -0.055], r: [0.026, 0.03], colour: shoe, joint: foot },
      { at: [0.09 * side, 0.042, -0.02], r: [0.038, 0.04], colour: shoe, joint: foot },
      { at: [0.092 * side, 0.036, 0.05], r: [0.043, 0.034], colour: tint(shoe, '#8892a8', 0.12), joint: foot },
      { at: [0.095 * side, 0.03, 0.11], r: [0.038, 0.027], colour: shoe, joint: foot },
      { at: [0.096 * side, 0.034, 0.145], r: [0.018, 0.016], colour: look.barefoot ? shoe : GOLD, joint: foot },
    ];
    mesh.tube(sole, { sides: 7, up: [0, 1, 0], line: 0.005 });
  }
}
