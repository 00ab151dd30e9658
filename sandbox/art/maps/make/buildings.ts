// Houses, gates, towers and small things of stone, wood and metal.
import type { Vector } from './camera';
import { chance } from './chance';
import { clouds, noise } from './noise';
import { both } from './round';
import type { Solid } from './solid';
import { BANNERS, type Style } from './style';
import { blocks, cloth, crystal, front, metal, plain, rock, shine, tiles } from './surfaces';

/**
 * One full turn in radians. Corner, post and leg angles below are shares of it.
 */
const round = Math.PI * 2;

/**
 * Sizes of a hipped roof around its own middle. `ridge` is usually smaller than `wide`, and the
 * difference is what the two end slopes cover. The walls' top is not known here, so callers choose
 * a `z` slightly below it.
 */
interface Roof {
  /** Half its size, and half its ridge. */
  wide: number;
  deep: number;
  ridge: number;
  /** Where it begins, and by how much it rises. */
  z: number;
  high: number;
  /** How far its corners are bent up. */
  lift: number;
}

/** Curved roof over a rectangle. */
export function roof(solid: Solid, style: Style, { wide, deep, ridge, z, high, lift }: Roof): void {
  // Two skins serve the whole roof: tiles for the slopes, and metal for the eaves, corner beams,
  // ridge and horns.
  const skin = tiles(style.roof, style.moss);
  const edge = metal(style.trim);
  // Pushes the corners outwards by 5 percent. The fifth power keeps the middle of each side
  // straight: halfway to a corner it adds under 0.2 percent.
  const out = (s: number): number => 1 + 0.05 * Math.abs(s) ** 5;
  // Height falls fast near the ridge and flattens towards the eaves: at t = 0.5 only about 34
  // percent of `high` is left. The lift grows with t squared, so it bends the eaves at the corners
  // and leaves the ridge level.
  const rise = (s: number, t: number): number => z + high * (1 - t) ** 1.55 + lift * Math.abs(s) ** 5 * t * t;
  // Long slope, with s from -1 to 1 along the ridge and t from 0 at the ridge to 1 at the eaves.
  // Inside this function the name hides the imported wall skin `front`.
  const front = (s: number, t: number, side: number): Vector => [ridge * s + (wide * s * out(s) - ridge * s) * t, side * deep * out(s) * t, rise(s, t)];
  // End slope. At s = 1 it gives the same points as the long slope at its own end, so the two meet
  // along the corner without a gap; a change to one formula has to be made in the other too.
  const flank = (s: number, t: number, side: number): Vector => [side * (ridge + (wide * out(s) - ridge) * t), deep * s * out(s) * t, rise(s, t)];
  // Straight lengths of the two kinds of slope. They scale t into pixels for the skin, so that
  // tiles keep their size on steep and shallow roofs alike.
  const slope = Math.hypot(deep, high);
  const hip = Math.hypot(wide - ridge, high);
  both((side) => {
    // A patch runs from 0 to 1, so s is stretched to -1 to 1 here. The last function gives the
    // place on the skin in pixels, narrowing towards the ridge as the slope itself does.
    solid.patch((s, t) => front(s * 2 - 1, t, side), 22, 10, skin, (s, t) => [(s * 2 - 1) * (ridge + (wide - ridge) * t), t * slope]);
    solid.patch((s, t) => flank(s * 2 - 1, t, side), 16, 10, skin, (s, t) => [(s * 2 - 1) * deep * t, t * hip]);
    // The eaves: a band of tile ends.
    const drop = ([x, y, z]: Vector, t: number): Vector => [x, y, z - t * 9];
    // Both bands start on the last row of their slope, at t = 1, and hang 9 pixels down from
    // there.
    solid.patch((s, t) => drop(front(s * 2 - 1, 1, side), t), 22, 1, edge);
    solid.patch((s, t) => drop(flank(s * 2 - 1, 1, side), t), 16, 1, edge);
    both((end) => {
      // Follows the seam of two slopes from ridge to eaves in nine points, raised by 4 so that the
      // beam lies on the tiles and covers the joint.
      const line = Array.from({ length: 9 }, (_, i): Vector => {
        const [x, y, z] = front(end, i / 8, side);
        return [x, y, z + 4];
      });
      // Both points are taken before the push below, which carries their direction on by 35
      // percent and turns the end up into a hook.
      const [before, tip] = line.slice(-2);
      line.push([tip[0] + (tip[0] - before[0]) * 0.35, tip[1] + (tip[1] - before[1]) * 0.35, tip[2] + 15]);
      solid.beam(line, (t) => 6 - t * 2.5, edge);
    });
  });
  // The slopes end at z + high; the ridge beam lies 5 above that and sags by 3 in its middle.
  const top = z + high + 5;
  solid.beam([[-ridge - 4, 0, top], [0, 0, top - 3], [ridge + 4, 0, top]], 8, edge);
  both((end) => {
    // Each horn starts just inside the end of the ridge, swings 9 pixels past it and curls back
    // inwards while it climbs 34. The beam thins from 10 to 3 on the way.
    const horn: Vector[] = [[end * (ridge - 3), 0, top], [end * (ridge + 9), 0, top + 12], [end * (ridge + 5), 0, top + 27], [end * (ridge - 8), 0, top + 34]];
    solid.beam(horn, (t) => 10 - t * 7, edge);
  });
}

/**
 * Measures of a pointed roof around the origin. `radius` reaches to the corners before they are
 * bent out, and `z` is the height of the eaves in the middle of a side.
 */
interface Tent {
  sides: number;
  radius: number;
  z: number;
  high: number;
  lift: number;
  /** Ends in a ball and a spike. */
  hasTop: boolean;
}

/** Curved roof over a polygon. */
function tent(solid: Solid, style: Style, { sides, radius, z, high, lift, hasTop }: Tent): void {
  const skin = tiles(style.roof, style.moss);
  const edge = metal(style.trim);
  const corner = (i: number): readonly [number, number] => {
    // Half a side is added, so with four or eight sides a flat side faces the viewer. The posts of
    // the pavilion use the same angles and therefore stand below the corners.
    const angle = (i / sides) * round + Math.PI / sides;
    return [Math.cos(angle) * radius, Math.sin(angle) * radius];
  };
  for (let i = 0; i < sides; i++) {
    // For the last side, i + 1 is a full turn on from corner 0, which closes the ring without a
    // special case.
    const [a, b] = [corner(i), corner(i + 1)];
    const wide = Math.hypot(b[0] - a[0], b[1] - a[1]);
    const at = (s: number, t: number): Vector => {
      // 0 in the middle of a side and 1 at both of its corners. Neighbouring sides agree there, so
      // their edges meet.
      const bent = Math.abs(s * 2 - 1) ** 5;
      // At the top the sides keep 3 percent of their size instead of shrinking to one point. The
      // corners reach 7 percent further out than the polygon.
      const out = (1 + 0.07 * bent) * (0.03 + t * 0.97);
      return [(a[0] + (b[0] - a[0]) * s) * out, (a[1] + (b[1] - a[1]) * s) * out, z + high * (1 - t) ** 1.6 + lift * bent * t * t];
    };
    const lifted = ([x, y, z]: Vector, by: number): Vector => [x, y, z + by];
    solid.patch(at, 12, 10, skin, (s, t) => [(s - 0.5) * wide * t, t * Math.hypot(radius, high)]);
    solid.patch((s, t) => lifted(at(s, 1), -t * 8), 12, 1, edge);
    // Only the corner where the side begins gets a beam; the next side brings its own, so no
    // corner is drawn twice.
    const line = Array.from({ length: 8 }, (_, j) => lifted(at(0, j / 7), 3));
    const tip = line[7];
    line.push([tip[0] * 1.05, tip[1] * 1.05, tip[2] + 12]);
    solid.beam(line, (t) => 5 - t * 2, edge);
  }
  // Lower roofs of a stacked building stop here, because another storey stands on their middle.
  if (!hasTop) return;
  solid.ball(0, 0, z + high + 6, 13, edge, 0.8);
  solid.pillar(0, 0, z + high + 12, z + high + 44, (t) => 6 * (1 - t), edge, 8, 3);
  solid.ball(0, 0, z + high + 26, 7, edge);
}

/** What a hall stands on, with steps in front; `stairs`: half their width. */
function base(solid: Solid, style: Style, wide: number, deep: number, high: number, stairs: number): void {
  const wall = blocks(style.stone);
  const rim = plain(style.pale);
  solid.box(-wide, -deep, 0, wide, deep, high - 6, wall);
  solid.box(-wide - 5, -deep - 5, high - 6, wide + 5, deep + 5, high, rim, blocks(style.pale, 60, 60));
  // About one step for each 9 pixels of height, and at least two. A height of 26 gives three, with
  // tops at 6.5, 13 and 19.5; the platform itself is the fourth rise.
  const steps = Math.max(2, Math.round(high / 9));
  for (let i = 0; i < steps; i++) {
    // Every step is a box that begins at the platform and stands on the ground. The lower ones
    // reach further out, 45, 32 and 19 pixels for three steps, so that only their front strips
    // show.
    solid.box(-stairs, deep, 0, stairs, deep + 6 + (steps - i) * 13, (high * (i + 1)) / (steps + 1), plain(style.pale, 0.2));
  }
  // The cheeks end 12 pixels beyond the lowest step.
  both((side) => solid.box(side * stairs - 7, deep, 0, side * stairs + 7, deep + 18 + steps * 13, high * 0.62, wall, rim));
}

/**
 * `z` is the middle of the glowing ball, not the hook. The cord ends 2.4 sizes above it, so to
 * hang one from a beam, subtract that much from the beam's height.
 */
export function lantern(solid: Solid, style: Style, x: number, y: number, z: number, size = 11): void {
  solid.beam([[x, y, z + size * 2.4], [x, y, z + size]], 1, plain('#2a1a18'), 4);
  solid.ball(x, y, z, size, shine(style.lamp, 0.8), 1.15, 10);
  solid.pillar(x, y, z + size, z + size + 4, size * 0.55, metal(style.trim), 8);
  solid.pillar(x, y, z - size - 5, z - size, size * 0.5, metal(style.trim), 8);
}

const WARES = ['#c8402f', '#d89a3a', '#6fa04c', '#cdbf9f', '#4b8fa8'];
/**
 * Pairs of stripe colours. The stall picks one with `kind % 4`, so the number there has to change
 * along with the length of this list.
 */
const AWNINGS = [['#2a665f', '#b9b096'], ['#87352c', '#bfae88'], ['#35506f', '#a9b0b0'], ['#75592f', '#c2b286']] as const;

export const buildings = {
  /** A hall: bays wide, some storeys, curved roofs, steps in front. */
  hall(
    solid: Solid,
    style: Style,
    { bays = 5, deep: rooms = 2, floors = 1, high = 26 }: { bays?: number; deep?: number; floors?: number; high?: number },
  ): void {
    const bay = 92;
    // Half sizes of the walls, and the height at which the current storey begins. Five bays by two
    // rooms give 230 and 92. All three change after every storey.
    let [wide, deep, z] = [(bays * bay) / 2, (rooms * bay) / 2, high];
    // The platform is 42 and 40 wider than the walls, which leaves room for the posts that stand
    // 24 outside them. The steps take 55 percent of the width, up to a half width of 130.
    base(solid, style, wide + 42, deep + 40, high, Math.min(130, wide * 0.55));
    for (let floor = 0; floor < floors; floor++) {
      const tall = floor ? 84 : 176;
      const isLast = floor === floors - 1;
      const wall = front({ bay, height: tall, post: style.post, gold: style.trim, glow: style.glow, frame: style.frame });
      solid.box(-wide, -deep, z, wide, deep, z + tall, wall, plain(style.post));
      // Counted anew on every storey, since the walls shrink: 460 pixels give 5 bays, and 372
      // above them give 4. The spacing is then stretched to fit exactly.
      const posts = Math.round((wide * 2) / bay);
      const out = floor ? 8 : 24;
      // One post more than there are bays, and only along the near side; the far side gets none.
      for (let i = 0; i <= posts; i++) {
        solid.pillar(-wide + (i * wide * 2) / posts, deep + out, z, z + tall - 14, 7.5, plain(style.post, 0.2), 10);
      }
      for (let i = 0; i <= rooms; i++) {
        both((side) => solid.pillar(side * (wide + out), -deep + (i * deep * 2) / rooms, z, z + tall - 14, 7.5, plain(style.post, 0.2), 8));
      }
      // Only the ground storey has lanterns, in the middle of every second bay: with five bays at
      // x = -184, 0 and 184.
      if (!floor) for (let i = 0; i < posts; i += 2) lantern(solid, style, -wide + ((i + 0.5) * wide * 2) / posts, deep + out + 14, z + tall - 56);
      const rise = isLast ? 40 + deep * 0.95 : 62;
      solid.box(-wide - out, -deep - out, z + tall - 26, wide + out, deep + out, z + tall - 14, plain(style.frame));
      // A roof between storeys has a ridge nearly as long as the walls. The topmost one is drawn
      // in to 72 percent and rises with the depth of the hall.
      roof(solid, style, { wide: wide + 58, deep: deep + 50, ridge: isLast ? wide * 0.72 : wide - 8, z: z + tall - 8, high: rise, lift: 36 });
      z += tall + (isLast ? rise : 48);
      wide -= 44;
      deep -= 36;
      // Too shallow for another storey. With two rooms the half depth goes 92, 56, 20, so such a
      // hall gets two storeys at most, however many are asked for.
      if (deep < 30) break;
    }
  },

  /** An open round pavilion. */
  pavilion(solid: Solid, style: Style, { sides = 6, radius = 120, tiers = 1 }: { sides?: number; radius?: number; tiers?: number }): void {
    const floor = 20;
    const isLow = tiers < 2;
    solid.pillar(0, 0, 0, floor, radius + 26, blocks(style.stone), sides * 4);
    solid.pillar(0, 0, floor - 5, floor, radius + 31, blocks(style.pale, 40, 40), sides * 4);
    for (let i = 0; i < sides; i++) {
      // Half a step on, like the corners of the tent, so each post stands under a corner. At 0.88
      // of the radius it is well inside the eaves.
      const angle = ((i + 0.5) / sides) * round;
      const x = Math.cos(angle) * radius * 0.88;
      const y = Math.sin(angle) * radius * 0.88;
      solid.pillar(x, y, floor, 152, 7, plain(style.post, 0.2), 10);
      // Only posts on the viewer's side carry a lantern; with six sides these are three.
      if (y > 10) lantern(solid, style, x * 0.99, y + 9, 118, 9);
    }
    solid.pillar(0, 0, floor, floor + 30, 30, blocks(style.pale, 20, 30), 12);
    solid.pillar(0, 0, 140, 154, radius * 0.95, metal(style.trim), sides);
    tent(solid, style, { sides, radius: radius + 46, z: 146, high: isLow ? 96 : 60, lift: 26, hasTop: isLow });
    // With one tier the roof above already has its ball and spike. Otherwise a narrower drum and a
    // second roof follow, and that one gets them.
    if (isLow) return;
    solid.pillar(0, 0, 178, 232, radius * 0.55, front({ bay: 40, height: 54, post: style.post, glow: style.glow }), sides * 2);
    tent(solid, style, { sides, radius: radius * 0.55 + 42, z: 226, high: 84, lift: 20, hasTop: true });
  },

  /** A tower of many roofs. */
  pagoda(solid: Solid, style: Style, { floors = 5 }: { floors?: number }): void {
    const sides = 8;
    // Floor height and radius of the current storey. The radius shrinks by 13 percent each time:
    // 120, 104, 91, 79, 69.
    let [z, radius] = [26, 120];
    solid.pillar(0, 0, 0, 26, radius + 46, blocks(style.stone), 16);
    solid.pillar(0, 0, 20, 27, radius + 52, blocks(style.pale, 40, 40), 16);
    for (let floor = 0; floor < floors; floor++) {
      const tall = floor ? 72 : 112;
      const isLast = floor === floors - 1;
      const wall = front({ bay: 68, height: tall, post: style.post, glow: style.glow, frame: style.frame });
      solid.pillar(0, 0, z, z + tall, radius * 0.9, wall, sides * 2);
      // The roof begins 6 below the wall's end, so no slit shows between them. Its overhang of 48
      // stays the same while the walls get narrower.
      tent(solid, style, { sides, radius: radius + 48, z: z + tall - 6, high: isLast ? 92 : 40, lift: 22, hasTop: isLast });
      z += tall + (isLast ? 0 : 24);
      radius *= 0.87;
    }
  },

  /** A gate of honour between two regions of the world: where one leaves a map. */
  gate(solid: Solid, style: Style): void {
    const half = 165;
    const post = plain(style.post, 0.2);
    const gold = metal(style.trim);
    const beam = plain(style.frame);
    // Two tall posts at 165 carry the middle roof; two lower ones at 270 carry the outer ends of
    // the side roofs.
    for (const x of [-half, half, -half - 105, half + 105]) {
      const isInner = Math.abs(x) < half + 5;
      solid.box(x - 24, -26, 0, x + 24, 26, 34, blocks(style.pale, 30, 17));
      solid.pillar(x, 0, 34, isInner ? 292 : 212, isInner ? 14 : 11, post, 12);
      solid.pillar(x, 0, 34, 48, isInner ? 17 : 14, gold, 12);
    }
    solid.box(-half, -10, 222, half, 10, 250, beam);
    // One pixel deeper than the beam on both faces, otherwise the gold would vanish inside it.
    solid.box(-half, -11, 226, half, 11, 230, gold);
    solid.box(-half, -8, 268, half, 8, 288, post);
    solid.box(-62, -4, 236, 62, 15, 284, plain('#12161f'));
    // Larger than the dark panel by 6 on each edge but 2 less towards the viewer, so it shows as a
    // frame around it.
    solid.box(-68, -4, 230, 68, 13, 290, gold);
    const crown = (x: number, z: number, wide: number): void => {
      // `roof` builds around the origin, so the solid is moved to the crown's place first. The
      // second `turn` puts it back; without it the parts that follow would be shifted.
      solid.turn(0, x, 0, z);
      roof(solid, style, { wide, deep: 46, ridge: wide * 0.72, z: 0, high: 46, lift: 24 });
      solid.turn(0);
    };
    crown(0, 290, half + 44);
    both((side) => {
      const x = side * (half + 52);
      solid.box(x - 52, -8, 168, x + 52, 8, 192, beam);
      crown(x + side * 12, 206, 78);
      lantern(solid, style, side * (half - 34), 4, 196, 14);
    });
  },

  /** A market stall: striped cloth on posts above a table of goods. */
  stall(solid: Solid, style: Style, { kind = 0 }: { kind?: number }): void {
    const wood = plain('#6a4a33', 0.3);
    // Seeded by the kind alone: the same kind has the same goods on every map. Each draw moves the
    // sequence on, so an added or removed one changes all the goods after it.
    const random = chance(`stall${kind}`);
    const [a, b] = AWNINGS[kind % 4];
    // The back posts are taller, 142 against 116, because the cloth slopes down towards the
    // viewer.
    for (const x of [-78, 78]) for (const y of [-46, 46]) solid.pillar(x, y, 0, y < 0 ? 142 : 116, 4, wood, 6);
    solid.box(-74, -6, 0, 74, 44, 44, wood, plain('#8a6a48', 0.3));
    // Falls from 150 at the back to 110 in front and sags by 9 halfway, where it hangs at 121.
    solid.patch((s, t) => [-92 + 184 * s, -62 + 132 * t, 150 - 40 * t - 9 * Math.sin(t * Math.PI)], 8, 6, cloth(a, b, 23), (s, t) => [s * 184, t * 100]);
    // Starts where the cloth ends, at y = 70 and z = 110. The absolute sine cuts eight scallops,
    // between 12 and 17 long, with six columns of the patch for each.
    const fringe = (s: number, t: number): Vector => [-92 + 184 * s, 70, 110 - t * (12 + 5 * Math.abs(Math.sin(s * 8 * Math.PI)))];
    solid.patch(fringe, 48, 1, cloth(a, b, 23), (s, t) => [s * 184, t]);
    for (let i = 0; i < 11; i++) {
      const x = -62 + i * 12.4;
      const colour = random.pick(WARES);
      if (random() < 0.5) solid.ball(x, random.range(6, 34), 50, 7, plain(colour), 1, 8);
      else solid.pillar(x, random.range(6, 34), 44, random.range(54, 66), 5.5, plain(colour), 8);
    }
    both((side) => lantern(solid, style, side * 66, 74, 88, 8));
  },

  /** A stone lamp beside the way. */
  lamp(solid: Solid, style: Style): void {
    const stone = plain(style.pale, 0.25);
    solid.box(-15, -15, 0, 15, 15, 9, stone);
    solid.pillar(0, 0, 9, 62, 6.5, stone, 8);
    solid.box(-14, -14, 62, 14, 14, 68, stone);
    solid.box(-10, -10, 68, 10, 10, 88, shine(style.glow, 0.9));
    // Four sides put the corners on the diagonals, in line with the boxes below. The roof starts
    // at 86, 2 under the top of the light.
    tent(solid, style, { sides: 4, radius: 29, z: 86, high: 20, lift: 7, hasTop: false });
    solid.ball(0, 0, 110, 5, metal(style.trim));
  },

  /** A tall banner. */
  banner(solid: Solid, style: Style, { colour = BANNERS.green }: { colour?: string }): void {
    const gold = metal(style.trim);
    solid.box(-14, -14, 0, 14, 14, 14, blocks(style.pale, 20, 14));
    solid.pillar(0, 0, 14, 236, 4.5, plain(style.post), 8);
    solid.ball(0, 0, 240, 8, gold);
    solid.beam([[0, 0, 222], [58, 0, 222]], 3, gold);
    // The cloth is 150 long in its middle and 132 at its sides, which makes a pointed lower end.
    // Two sides of its shape move together in a slow wave along y.
    const hang = (s: number, t: number): Vector => [6 + 50 * s, 4 * Math.sin(t * 5 + s), 218 - (150 - Math.abs(s - 0.5) * 36) * t];
    solid.patch(hang, 8, 12, cloth(colour, colour), (s, t) => [s * 10, t]);
    // The golden strip repeats the wave of the cloth at its own height and stays about 3 in front
    // of it. A change to the wave above has to be carried over here.
    solid.patch((s, t) => [22 + 18 * s, 7 + 4 * Math.sin(t * 2 + 1.4), 190 - 60 * t], 2, 5, gold);
  },

  /** The bronze vessel for incense. */
  censer(solid: Solid, style: Style): void {
    const bronze = metal('#8b7440');
    const gold = metal(style.trim);
    solid.pillar(0, 0, 0, 14, 76, blocks(style.pale, 24, 14), 24);
    solid.pillar(0, 0, 14, 26, 62, blocks(style.stone, 24, 14), 24);
    for (let i = 0; i < 3; i++) {
      const angle = (i / 3) * round + 0.5;
      solid.beam([[Math.cos(angle) * 32, Math.sin(angle) * 32, 64], [Math.cos(angle) * 42, Math.sin(angle) * 42, 26]], 7, bronze);
    }
    // The belly widens from 30 to 54 at about 62 percent of its height, then narrows to 49 and
    // stays so for the last part, just inside the gold rim of 50.
    solid.pillar(0, 0, 52, 108, (t) => 30 + 24 * Math.sin(Math.min(1, t * 1.15) * 2.2), bronze, 20, 8);
    solid.pillar(0, 0, 104, 112, 50, gold, 20);
    both((side) => solid.beam([[side * 46, 0, 108], [side * 62, 0, 128], [side * 58, 0, 148], [side * 42, 0, 150]], 5, gold));
    solid.pillar(0, 0, 112, 116, 40, shine('#ff9a52', 0.6), 16);
  },

  /** A standing or fallen column among ruins; kind 0 is whole. */
  column(solid: Solid, style: Style, { kind = 0 }: { kind?: number }): void {
    const stone = rock(style.pale, style.grass, style.stone, 0.8);
    const random = chance(`column${kind}`);
    const isWhole = kind % 4 === 0;
    // Height of the column's upper end, not its length: the shaft begins at 20. Only the first of
    // the four is whole and gets a capital and a slab.
    const tall = [210, 128, 74, 168][kind % 4];
    solid.box(-34, -34, 0, 34, 34, 20, stone);
    // The roughness draws from the same chance as the stones below, so a change to the detail of
    // the shaft can move them too.
    solid.pillar(0, 0, 20, tall, (t) => 21 + (t > 0.93 && isWhole ? 8 : 0) + random.range(-0.5, 0.5), stone, 14, 12);
    if (isWhole) solid.box(-33, -33, tall, 33, 33, tall + 15, stone);
    for (let i = 0; i < 4; i++) {
      const x = random.range(-90, 90);
      const y = random.range(12, 66);
      const size = random.range(10, 24);
      solid.turn(random.range(0, 90), x, y).box(-size, -size * 0.7, 0, size, size * 0.7, size * 0.8, stone);
    }
    // Odd kinds also have a fallen piece. Its middle is at 17 with a radius of 18, so it lies on
    // the ground and sinks in by 1.
    if (kind % 2) solid.turn(random.range(-30, 30), 60, 46).beam([[0, 0, 17], [70, 0, 17], [116, 0, 17]], 18, stone, 12);
  },

  /** A broken wall, some with an arch of old stone. */
  ruin(solid: Solid, style: Style, { kind = 0 }: { kind?: number }): void {
    const stone = rock(style.pale, style.grass, style.stone, 0.75);
    const cut = blocks(style.pale, 44, 24);
    const hasArch = kind % 2 === 0;
    for (let i = 0; i < 9; i++) {
      // Nine pieces of 44 run from -198 to 198. The noise sets how high each still stands, and the
      // kind shifts it to another stretch.
      const x = -198 + i * 44;
      if (hasArch && i === 4) solid.box(x - 26, -18, 128, x + 70, 18, 168, cut);
      else if (!hasArch || i !== 5) solid.box(x, -20, 0, x + 44, 20, 40 + 190 * noise(i * 0.61 + kind * 7.7, 3.3), cut, stone);
    }
    const random = chance(`ruin${kind}`);
    for (let i = 0; i < 7; i++) {
      const size = random.range(9, 24);
      solid.turn(random.range(0, 90), random.range(-200, 200), random.range(34, 86)).box(-size, -size * 0.7, 0, size, size * 0.7, size * 0.9, stone);
    }
  },

  /** A rock, from a boulder to a steep peak: `high` against `wide` decides. */
  rock(solid: Solid, style: Style, { kind = 0, wide = 80, high = 90 }: { kind?: number; wide?: number; high?: number }): void {
    // A method's name is not a variable in its own body, so this calls the imported skin, not the
    // method itself.
    const skin = rock(style.rock, style.grass, style.deep, style.cover ?? 0.62);
    // The width is part of the seed but the height is not: changing `high` alone stretches the
    // same rock.
    const random = chance(`rock${kind}${wide}`);
    const lumps = 2 + (wide > 100 ? random.int(1, 3) : random.int(0, 1));
    for (let i = 0; i < lumps; i++) {
      // The first lump is the main one, in the middle and at full height. The others are smaller
      // and lie mostly towards the viewer.
      const x = i ? random.range(-0.75, 0.75) * wide : 0;
      const y = i ? random.range(-0.1, 0.55) * wide * 0.6 : 0;
      const r = wide * (i ? random.range(0.35, 0.6) : 0.72);
      const tall = high * (i ? random.range(0.3, 0.72) : 1);
      const own = random.range(0, 99);
      const lump = (s: number, t: number): Vector => {
        const angle = s * round;
        // t runs from the top to the ground. A root rounds off the top until t = 0.12, where both
        // halves give 0.62; from there the rock widens to its full radius.
        const bulge = t < 0.12 ? Math.sqrt(t / 0.12) * 0.62 : 0.62 + 0.38 * ((t - 0.12) / 0.88) ** 0.8;
        // The noise is read on a circle, so the outline closes after a full turn, and `own` gives
        // each lump a different one.
        const edge = 0.72 + 0.55 * clouds(Math.cos(angle) * 1.4 + own, Math.sin(angle) * 1.4 + t * 0.9, 3);
        const far = r * bulge * edge;
        // Fades to nothing at the top, where the radius is 0, so that all points of that ring stay
        // one point.
        const rough = 1 + 0.16 * (noise(angle * 1.3 + own, t * 4) - 0.5) * Math.min(1, t * 5);
        return [x + Math.cos(angle) * far, y + Math.sin(angle) * far * 0.8, tall * (1 - t ** 1.3) * rough];
      };
      solid.patch(lump, 22, 12, skin);
    }
  },

  /** Crystals that grow from the ground. */
  crystal(solid: Solid, style: Style, { kind = 0, size = 90 }: { kind?: number; size?: number }): void {
    // Calls the imported skin, as in `rock`.
    const skin = crystal(style.crystal, style.shine ?? 0.35);
    const random = chance(`crystal${kind}`);
    for (let i = 0; i < 7; i++) {
      const lean = random.range(-0.5, 0.5);
      const angle = random.range(0, 6.28);
      const far = i ? random.range(0.2, 0.6) * size : 0;
      // The first crystal stands in the middle and is the tallest, 171 for a size of 90; the
      // others are 45 to 108.
      const high = size * (i ? random.range(0.5, 1.2) : 1.9);
      const r = size * random.range(0.13, 0.22);
      const x = Math.cos(angle) * far;
      const y = Math.sin(angle) * far * 0.7;
      solid.beam([[x, y, 0], [x + lean * high * 0.7, y, high * 0.78], [x + lean * high, y, high]], (t) => (t > 0.9 ? 0.5 : r), skin, 6);
    }
  },

  /** A flat bridge with low sides; lies along its own x. `wide`: half its width. */
  bridge(solid: Solid, style: Style, { long, wide }: { long: number; wide: number }): void {
    const stone = plain(style.pale, 0.22);
    const wall = blocks(style.stone, 40, 15);
    solid.box(-long / 2, -wide, -26, long / 2, wide, 3, wall, blocks(style.pale, 44, 74));
    both((side) => {
      solid.box(-long / 2, side * wide - 5, 3, long / 2, side * wide + 5, 20, wall, stone);
      for (let i = 0; i <= 6; i++) {
        const x = -long / 2 + (i * long) / 6;
        solid.box(x - 7, side * wide - 8, 0, x + 7, side * wide + 8, 34, stone);
        // Seven posts split the length into six equal parts; only those at the two ends carry
        // gold.
        solid.ball(x, side * wide, 38, 7, i % 6 ? stone : metal(style.trim), 1, 8);
      }
    });
  },

  /** Railing of stone, low enough to stand behind. */
  railing(solid: Solid, style: Style, { long }: { long: number }): void {
    const stone = plain(style.pale, 0.22);
    // The extra pixel keeps the last post when it falls on the end. Lengths that are multiples of
    // 40 get a post at both ends: 120 gives -60, -20, 20 and 60.
    for (let x = -long / 2; x <= long / 2 + 1; x += 40) {
      solid.box(x - 5, -5, 0, x + 5, 5, 36, stone);
      solid.ball(x, 0, 39, 6, stone, 1, 8);
    }
    solid.box(-long / 2, -3, 22, long / 2, 3, 28, stone);
    solid.box(-long / 2, -2, 4, long / 2, 2, 18, blocks(style.pale, 40, 14));
  },
};
