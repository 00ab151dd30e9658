// Open country: hills, a river or a rift, or isles in the air; clearings, and ways between them.
import { DEEP, distance, type Point } from './camera';
import type { Chance } from './chance';
import { crossings, curve, type Line, nearLine } from './lines';
import { noise } from './noise';
import type { Circle, Plan, River } from './plan';
import { type Disc, inside } from './shapes';
import type { Site } from './site';
import { fieldsOfPoint, LAND, RISE, WATER } from './terrain';
import { closeNorth, growWilds, makeCamp } from './woods';

/** Lies of the land: where water runs or the ground is torn, where high ground and a lake lie; shares of the map, and radii. */
interface Lie {
  /**
   * Points run from the source on. They may lie outside 0 to 1, so that the water passes the map's
   * edge instead of ending before it.
   */
  river?: readonly Point[];
  rift?: readonly Point[];
  lake?: Disc;
  hills: readonly Disc[];
}
const lies: readonly Lie[] = [
  {
    river: [[0.3, -0.04], [0.36, 0.16], [0.42, 0.36], [0.56, 0.5], [0.6, 0.68], [0.76, 0.8], [0.84, 1.06]],
    hills: [[0.86, 0.1, 1950], [0.27, 0.72, 850]],
  },
  {
    river: [[1.05, 0.3], [0.84, 0.35], [0.64, 0.47], [0.46, 0.43], [0.33, 0.58], [0.37, 0.8], [0.3, 1.06]],
    hills: [[0.26, 0.08, 1500], [0.76, 0.8, 1150]],
  },
  {
    river: [[0.5, 0.42], [0.56, 0.66], [0.49, 0.84], [0.53, 1.06]],
    lake: [0.49, 0.4, 900],
    hills: [[0.92, 0.16, 1500], [0.17, 0.74, 950]],
  },
  { rift: [[0.56, -0.1], [0.5, 0.2], [0.57, 0.5], [0.47, 0.8], [0.52, 1.1]], hills: [[0.88, 0.62, 1000]] },
];

/**
 * `isHigh` tells on which level it lies; ways join only clearings of the same level.
 */
interface Clearing extends Circle {
  isHigh: boolean;
}

/** Filled anew for each point that is looked at. */
const fields = fieldsOfPoint();

/**
 * The order matters: clearings are sought on the finished terrain, ways need the clearings, and
 * the gates and camps are set once the ways are known.
 */
export function layCountry(site: Site): void {
  const country = new Country(site);
  if (site.plan.look.isles) country.shapeIsles();
  else country.shapeLand();
  country.findClearings();
  country.layWays();
  site.plan.showWalls();
  country.settle();
  country.growWoods();
}

/**
 * Holds what one step finds for the next. `isles` stays empty on solid land and `river` stays
 * undefined without water, and later steps test for that.
 */
class Country {
  private readonly plan: Plan;
  private readonly random: Chance;
  private readonly unit: number;
  private readonly isles: Disc[] = [];
  private river: River | undefined;
  private readonly clearings: Clearing[] = [];

  constructor(private readonly site: Site) {
    this.plan = site.plan;
    this.random = site.random;
    this.unit = site.unit;
  }

  /**
   * Turns shares of the map into a curve in pixels. Only x is mirrored and jittered, and `jitter`
   * counts in units.
   */
  private line(points: readonly Point[], jitter: number): Line {
    const { plan, random, unit } = this;
    return curve(points.map(([x, y]): Point => [this.site.mirror(x * plan.width) + random.range(-jitter, jitter) * unit, y * plan.height]), 10);
  }

  shapeIsles(): void {
    const { random, unit, isles } = this;
    const { width, height, terrain } = this.plan;
    // The size goes by the number of the try, not by how many isles were found: 60 tries for the
    // largest, 140 for the middle size, then small ones until there are eight.
    for (let i = 0; i < 900 && isles.length < 8; i++) {
      // Large ones first.
      const r = (i < 60 ? 1500 : i < 200 ? 1050 : 700) * unit * random.range(0.9, 1.1);
      const x = random.range(0.1, 0.9) * width;
      const y = random.range(0.14, 0.84) * height;
      // An isle may stick out over the left or right side by a fifth of its radius. Between two
      // isles at least 130 units stay free, before the wave frays their edges.
      const isFree = x > r * 0.8 && x < width - r * 0.8 && isles.every((other) => distance(x, y, other[0], other[1]) > r + other[2] + 130 * unit);
      if (isFree) isles.push([x, y, r]);
    }
    terrain.set('land', (x, y) => inside(x, y, ...isles) + this.site.wave(x, y) * 0.45);
  }

  shapeLand(): void {
    const { random, unit, plan } = this;
    const { width, height, terrain } = plan;
    const lie = random.pick(lies);
    // Cliffs to the depth on the near side, often on one flank too.
    const hasFlank = random() < 0.7;
    const rift = lie.rift && this.line(lie.rift, 160);
    const gap = 190 * unit;
    // Above 0 is land, below 0 the depth, and the smallest of the three limits decides. 400 stands
    // for a limit that this map does not have.
    terrain.set('land', (x, y) =>
      Math.min(
        (height * 0.93 - y) / DEEP + this.site.wave(x, y) * 0.45,
        hasFlank ? this.site.mirror(x) - width * 0.035 + this.site.wave(x + 900, y) * 0.4 : 400,
        rift ? nearLine(rift, x, y) - gap + this.site.wave(x, y) * 0.2 : 400,
      ),
    );
    const hills = lie.hills.map(([x, y, r]): Disc => [
      this.site.mirror(x * width) + random.range(-200, 200) * unit,
      y * height + random.range(-90, 90) * unit,
      r * unit * random.range(0.88, 1.1),
    ]);
    terrain.set('rise', (x, y) => inside(x, y, ...hills) + this.site.wave(x, y, 1.3) * 0.75);
    // Has to come after both `set` calls, as the river reads `land` and `rise`.
    if (lie.river) this.digRiver(lie.river, lie.lake);
  }

  private digRiver(course: readonly Point[], pool: Lie['lake']): void {
    const { random, unit, plan } = this;
    const { width, height, terrain } = plan;
    const line = this.line(course, 110);
    const bed = random.range(120, 165) * unit;
    const lake: Disc | undefined = pool && [this.site.mirror(pool[0] * width), pool[1] * height, pool[2] * unit];
    // Above 0 is water. River and lake join by the larger value; on a hill, or within 40 of one,
    // the result is held at -60 or less, so no water runs over high ground.
    terrain.set('water', (x, y) => {
      const river = bed + 60 * (noise(x * 0.0022, y * 0.003) - 0.5) - nearLine(line, x, y);
      const still = lake ? inside(x, y, lake) + this.site.wave(x, y, 1.6) * 0.5 : -400;
      return Math.min(Math.max(river, still), terrain.get('rise', x, y) > -40 ? -60 : 400);
    });
    this.river = { line, bed };
    // The first point in the lower half of the map where the river has left the land: there it
    // falls over the edge.
    const last = line.find((point) => point[1] > height * 0.5 && terrain.get('land', ...point) < 0);
    if (last) plan.marks.push({ kind: 'fall', x: last[0], y: last[1], r: bed * 0.9, seek: true });
  }

  /** Level places well away from edges, for camps and sights. */
  findClearings(): void {
    const { random, unit, clearings } = this;
    const { width, height, terrain } = this.plan;
    for (let i = 0; i < 4000 && clearings.length < 15; i++) {
      const x = random.range(0.06, 0.94) * width;
      const y = random.range(0.09, 0.9) * height;
      const r = random.range(270, 400) * unit;
      // Overwrites the shared `fields`, so its values have to be used before the next call.
      terrain.all(x, y, fields);
      const isHigh = fields[RISE] > 0;
      // High ground has to reach 0.72 r inwards from its edge. Low ground keeps 0.8 r from a hill
      // and also looks further up the picture, so that no wall rises close behind the clearing.
      const isNearWall = isHigh ? fields[RISE] < r * 0.72 : fields[RISE] > -r * 0.8 || terrain.get('rise', x, y - terrain.step - r * 0.7) > -40;
      if (fields[LAND] < r * 0.72 || isNearWall || fields[WATER] > -r * 0.9) continue;
      // Two clearings of radius 300 need 900 between their middles.
      if (clearings.some((other) => distance(x, y, other.x, other.y) < (r + other.r) * 1.5)) continue;
      clearings.push({ x, y, r, isHigh });
    }
  }

  /** The shortest tree of ways, and a few more; never over an edge. */
  layWays(): void {
    const { random, unit, clearings, plan } = this;
    const { terrain } = plan;
    // Shortest first: the loop below builds the tree greedily and relies on this order.
    const pairs = clearings
      .flatMap((a, i) => clearings.slice(i + 1).filter((b) => b.isHigh === a.isHigh).map((b) => ({ a, b, far: distance(a.x, a.y, b.x, b.y) })))
      .sort((p, q) => p.far - q.far);
    // Each clearing points to another of its group, and the root to itself. Two clearings are
    // connected when their roots are the same.
    const joined = new Map(clearings.map((clearing) => [clearing, clearing]));
    const rootOf = (clearing: Clearing): Clearing => {
      while (joined.get(clearing) !== clearing) clearing = joined.get(clearing)!;
      return clearing;
    };
    const ways: Line[] = [];
    for (const { a, b, far } of pairs) {
      // A pair that is already connected gets a way only if it is at most 1500 units apart, and
      // then in 4 of 10 cases.
      if (!this.isPassable(a, b) || (rootOf(a) === rootOf(b) && (far > 1500 * unit || random() < 0.6))) continue;
      joined.set(rootOf(a), rootOf(b));
      ways.push(this.wind(a, b));
    }
    for (const way of ways) terrain.add('way', (x, y) => 52 * unit + 12 - nearLine(way, x, y), way);
    for (const { x, y, r } of clearings) plan.tread(x, y, r);
    this.crossRiver(ways);
  }

  /**
   * Tests the straight line in steps of 4 percent, with margins to cliffs and depth. Water may be
   * crossed up to 620 units: over a distance of 1000 units each wet step counts 40, so 15 pass and
   * 16 do not.
   */
  private isPassable(a: Clearing, b: Clearing): boolean {
    const { terrain } = this.plan;
    let wet = 0;
    for (let t = 0; t <= 1; t += 0.04) {
      const x = a.x + (b.x - a.x) * t;
      const y = a.y + (b.y - a.y) * t;
      terrain.all(x, y, fields);
      if (fields[WATER] > 0) wet += 1;
      if (fields[WATER] > 0 && wet * 0.04 * distance(a.x, a.y, b.x, b.y) > 620 * this.unit) return false;
      if (fields[LAND] < 110) return false;
      if (a.isHigh ? fields[RISE] < 90 : fields[RISE] > -90 || terrain.get('rise', x, y - terrain.step) > -70) return false;
    }
    return true;
  }

  /** A way that is not quite straight. */
  private wind(a: Clearing, b: Clearing): Line {
    const { random } = this;
    // Pushes the way sideways by up to 13 percent of its length, and by only 0.4 of that at the
    // second point. From (0, 0) to (1000, 0) the points lie near (340, ±130) and (660, ±52).
    const right = -(b.y - a.y) * random.range(-0.13, 0.13);
    const down = (b.x - a.x) * random.range(-0.13, 0.13);
    const first: Point = [a.x * 0.66 + b.x * 0.34 + right, a.y * 0.66 + b.y * 0.34 + down];
    const second: Point = [a.x * 0.34 + b.x * 0.66 + right * 0.4, a.y * 0.34 + b.y * 0.66 + down * 0.4];
    return curve([[a.x, a.y], first, second, [b.x, b.y]], 7);
  }

  /** Where a way meets the river there is first a ford, then a bridge, and so on. */
  private crossRiver(ways: readonly Line[]): void {
    const { river, unit, plan } = this;
    if (!river) return;
    // Counted over all ways together, so fords and bridges alternate across the whole map and not
    // along each way.
    for (const [i, crossing] of ways.flatMap((way) => crossings(way, river.line)).entries()) {
      if (i % 2) {
        plan.bridge(crossing, 96 * unit + 10, river.bed);
        continue;
      }
      const { x, y, turn } = crossing;
      plan.terrain.add('ford', (px, py) => 230 * unit - distance(px, py, x, y));
      plan.keep(x, y, 260);
      plan.marks.push({ kind: 'stones', x, y, r: river.bed, turn });
    }
  }

  /** One leaves by the clearings nearest to the sides; the others are camps. */
  settle(): void {
    const { plan, random, unit, clearings, isles } = this;
    // Leaves out the smallest isles, whose radius is at most 770 units.
    const isLarge = ({ x, y }: Clearing): boolean => isles.some((isle) => isle[2] > 820 * unit && inside(x, y, isle) > 0);
    const low = clearings.filter((clearing) => !clearing.isHigh && (!isles.length || isLarge(clearing))).sort((a, b) => a.x - b.x);
    // With a single low clearing both entries are the same and the set keeps one, so there is one
    // gate.
    const doors = new Set(low.length ? [low[0], low[low.length - 1]] : []);
    for (const { x, y, r } of doors) plan.gate(x, y - r * DEEP * 0.35);
    // The leftmost door, or any clearing if there is no door. Without clearings the plan's `spawn`
    // is left as it was.
    const [start = clearings[0]] = doors;
    if (start) plan.spawn = [start.x, start.y + 90];
    for (const clearing of clearings) {
      const { x, y, r } = clearing;
      if (doors.has(clearing)) {
        // Room to walk round a gate.
        plan.keep(x, y, Math.max(r * 1.3, 520 * unit));
        plan.npcs.push([x - 150, y + 40], [x + 170, y + 20]);
      } else makeCamp(plan, random, x, y, r);
    }
  }

  growWoods(): void {
    const { plan, random, unit } = this;
    // Isles have no closed northern side. The size below is squared because it scales an area.
    if (!plan.look.isles) closeNorth(plan, random, { gap: [170, 420], near: [40, 260], unit }, (hill) => plan.put(hill));
    growWilds(plan, random, { size: unit * unit, edge: 0.54 });
  }
}
