// A town: a great hall on its terrace, a plaza before it, streets, a stream, and houses wherever there is room.
import { DEEP, distance, type Point } from './camera';
import type { Chance } from './chance';
import { along, curve, type Line, nearLine } from './lines';
import type { Stair } from './marks';
import { clouds, noise } from './noise';
import { type Circle, type Plan, shapeOfStair, USUAL_SIZE } from './plan';
import { SIDES } from './round';
import { insideRound } from './shapes';
import { BANNERS } from './style';
import type { Thing } from './things';
import { closeNorth, plantWoods, scatter } from './woods';

interface Street {
  /** Half its width. */
  half: number;
  line: Line;
  /** Lined with stalls. */
  isMarket?: true;
}

/**
 * The order matters. Streets start below the terrace, the stream is bridged where it meets those
 * streets, and houses read the finished paving. The fields they share begin as zeros or empty
 * lists, so a step that runs too early works with zeros instead of failing. All steps also draw
 * from one `random`, so an added or moved draw changes what the later ones get.
 */
export function layTown(plan: Plan, random: Chance): void {
  const town = new Town(plan, random);
  town.shapeLand();
  town.buildTerrace();
  town.pave();
  town.digStream();
  plan.showWalls();
  town.buildCentre();
  town.lineStreets();
  town.buildHouses();
  town.growWoods();
}

class Town {
  /** 1 where the town has the size of most. */
  private readonly unit: number;
  /** The middle of the plaza. */
  private readonly x: number;
  private readonly y: number;
  /**
   * Radius of the plaza, measured across the picture; up and down it has to be multiplied by
   * `DEEP`.
   */
  private readonly r: number;
  /**
   * Drawn once, because the coast and the ends of the long street must agree on the side.
   */
  private readonly isOpenEast: boolean;
  /** The front of the terrace, half its width, and its depth. */
  private terrace = { y: 0, half: 0, deep: 0 };
  /**
   * `y` is the top of the stair, and `wide` reaches to each side of `x`, so the whole stair is
   * twice as wide.
   */
  private stair: Stair = { x: 0, y: 0, wide: 0, step: 0, run: 0 };
  /** Where the streets to both sides meet those that run north and south, and how far up and down these go. */
  private west = 0;
  private east = 0;
  private north = 0;
  private south = 0;
  /** The ends of the long street: where one leaves. */
  private ends: readonly Point[] = [];
  private streets: Street[] = [];
  /**
   * The round paved places at the ends and crossings of streets, the plaza first. `lineStreets`
   * keeps stalls and lamps off them.
   */
  private squares: Circle[] = [];

  constructor(
    private readonly plan: Plan,
    private readonly random: Chance,
  ) {
    const { width, height } = plan;
    this.isOpenEast = random.sign() > 0;
    // The tighter side decides: a map of twice the usual width but the usual height still has a
    // unit of 1.
    this.unit = Math.min(width / USUAL_SIZE[0], height / USUAL_SIZE[1]);
    this.x = width * random.range(0.47, 0.53);
    this.y = height * random.range(0.55, 0.58);
    this.r = 720 * this.unit;
  }

  /** The land ends in the south and on one side. */
  shapeLand(): void {
    const { width, terrain, shift } = this.plan;
    const rough = (y: number): number => (clouds(y * 0.0011 + shift, 3.3, 3) - 0.5) * 620 * this.unit;
    const flank = this.isOpenEast ? (x: number, y: number) => width * 0.95 - x + rough(y) : (x: number, y: number) => x - width * 0.05 + rough(y);
    // Above 0 is land, and the nearest limit wins, so a point has to lie inside both the southern
    // edge and the open flank. Dividing by `DEEP` turns a height on the picture into a distance on
    // the ground; 400 caps the value far inland.
    terrain.set('land', (x, y) => Math.min((this.edge(x) - y) / DEEP, flank(x, y), 400));
  }

  /** Where the land ends in the south. */
  private edge(x: number): number {
    // The result is the y of the rim at this x. The land, the waterfall and the southern railing
    // all take it from here and so stay together. Away from the middle the rim climbs by 0.03 a
    // pixel, which is 30 at 1000 pixels aside.
    return this.plan.height * 0.915 + Math.sin(x * 0.0011 + this.plan.shift) * 70 - Math.abs(x - this.x) * 0.03;
  }

  /** The terrace of the great hall, with a stair to the plaza. */
  buildTerrace(): void {
    const { unit, x, random, plan } = this;
    const { terrain } = plan;
    // The front lies 330 units above the top of the plaza, which leaves room for the stair. `y` is
    // this front, and the terrace reaches back from it by `deep`, up the picture.
    const y = this.y - this.r * DEEP - 330 * unit;
    this.terrace = { y, half: random.range(1080, 1300) * unit, deep: 1050 * unit };
    terrain.set('rise', (px, py) => this.insideTerrace(px, py));
    this.stair = { x, y, wide: 230 * unit, step: terrain.step, run: 150 };
    plan.marks.push({ kind: 'stairs', ...this.stair });
    plan.open.push(shapeOfStair(this.stair, 40));
  }

  /** The distance to the edge of the terrace, whose corners are round. */
  private insideTerrace(x: number, y: number): number {
    const { terrace } = this;
    return insideRound(Math.abs(x - this.x) - terrace.half, Math.abs(y - (terrace.y - terrace.deep / 2)) / DEEP - terrace.deep / 2 / DEEP);
  }

  pave(): void {
    const { terrain } = this.plan;
    this.planStreets();
    // The value is the distance to the rim of the street, positive on it: with a half width of
    // 150, a point 100 from the line gets 50 and one 200 away gets -50. Houses and stalls later
    // use the negative values to tell how far off the paving they are.
    for (const street of this.streets) terrain.add('pave', (x, y) => street.half - nearLine(street.line, x, y));
    for (const square of this.squares) terrain.add('pave', (x, y) => square.r - distance(x, y, square.x, square.y));
    terrain.add('pave', (x, y) => Math.min(this.insideTerrace(x, y) - 16, 60));
    const { wide, y: top, step, run } = this.stair;
    const foot = top + step + run;
    // A landing below the stair, 60 wider than it on each side. Its middle is 20 under the foot,
    // so on the picture it runs from 90 above the foot to 130 below.
    terrain.add('pave', (x, y) => Math.min(wide + 60 - Math.abs(x - this.x), (110 - Math.abs(y - foot - 20)) / DEEP));
  }

  private planStreets(): void {
    const { random, unit, x, y, r, isOpenEast } = this;
    const { width, height, terrain } = this.plan;
    const west = (this.west = x - width * random.range(0.25, 0.28));
    const east = (this.east = x + width * random.range(0.25, 0.28));
    const south = (this.south = y + height * random.range(0.215, 0.235));
    const north = (this.north = height * random.range(0.2, 0.25));
    const bent = random.range(-120, 120) * unit;
    const sway = random.range(-1, 1) * 190 * unit;
    const bow = random.range(20, 120) * unit;
    // On the open side the street stops further in, since the land there ends near 0.05 or 0.95 of
    // the width.
    const first: Point = [width * (isOpenEast ? 0.07 : 0.115), y + bent];
    const last: Point = [width * (isOpenEast ? 0.885 : 0.93), y - bent];
    this.ends = [first, last];
    // Streets shrink no further than to 0.8, though the squares follow `unit` all the way: at a
    // unit of 0.5 the first street has a half width of 120, not 75.
    const size = Math.max(0.8, unit);
    // Streets meet because they repeat the same points: the long one bends at `[west, y + bent]`
    // and `[east, y - bent]`, where the cross streets pass, and the southern one begins and ends
    // where those stop. Whoever moves such a point must move it in each line and in the squares
    // below.
    this.streets = [
      { half: 150 * size, line: [[x, this.terrace.y + terrain.step + 60], [x, height * 0.87]] },
      { half: 130 * size, isMarket: true, line: [first, [west, y + bent], [x - r * 0.8, y], [x + r * 0.8, y], [east, y - bent], last] },
      {
        half: 100 * size,
        line: curve([[west, north], [west - sway, (north + y) / 2], [west, y + bent], [west + sway * 0.8, (y + south) / 2], [west + sway, south]], 6),
      },
      {
        half: 100 * size,
        line: curve([[east, north], [east + sway, (north + y) / 2], [east, y - bent], [east - sway * 0.5, (y + south) / 2], [east - sway, south]], 6),
      },
      {
        half: 105 * size,
        isMarket: true,
        line: curve([[west + sway, south], [(west + x) / 2, south + bow], [x, south + bow * 0.6], [(east + x) / 2, south + bow], [east - sway, south]], 6),
      },
    ];
    const squares = [
      [x, y, r], [...first, 270 * unit], [...last, 270 * unit], [west, north, 290 * unit], [east, north, 290 * unit],
      [x, height * 0.87 - 20, 330 * unit], [west + sway, south, 190 * unit], [east - sway, south, 190 * unit],
    ];
    this.squares = squares.map(([x, y, r]) => ({ x, y, r }));
  }

  /** A stream from the hills to the edge, with a bridge at every street. */
  digStream(): void {
    const { plan, random, unit, x, y, west, east, north, south, terrace } = this;
    const { terrain, height } = plan;
    // Halfway between a cross street and the near side of the terrace, then 40 further out.
    // Further down, the stream passes the plaza 330 units outside its rim.
    const from = random() < 0.5 ? (west + x - terrace.half) / 2 - 40 : (east + x + terrace.half) / 2 + 40;
    const side = from < x ? -1 : 1;
    const to = x + side * this.r + side * 330 * unit;
    const line = curve(
      [
        [from, -200],
        [from + random.range(-60, 60), north],
        [to + (from - to) * 0.6, (north + y) / 2],
        [to, y],
        [to + random.range(-90, 90), (y + south) / 2],
        [to + random.range(-60, 60), south],
        [to + random.range(-120, 120), height + 100],
      ],
      10,
    );
    const bed = 86 * unit;
    terrain.add('water', (px, py) => bed + 16 * noise(px * 0.004, py * 0.006) - nearLine(line, px, py));
    for (const street of this.streets) plan.bridges(street.line, street.half, { line, bed });
    // The line runs from north to south, so this finds the first point beyond the land below the
    // middle of the plaza. Without the test on y, a point further north that is already off the
    // land could be taken. If there is none, no fall is marked.
    const last = line.find((point) => terrain.get('land', ...point) < 0 && point[1] > y);
    if (last) plan.marks.push({ kind: 'fall', x: last[0], y: this.edge(last[0]), r: bed * 0.85 });
  }

  /** The great hall, what stands on the plaza, and the gates. */
  buildCentre(): void {
    const { plan, random, unit, x, y, r, terrace, stair } = this;
    plan.marks.push({ kind: 'star', x, y, r: r * 0.8 });
    plan.put({ name: 'hall', bays: 7, deep: 3, floors: 2, high: 44, x, y: terrace.y - 430 * unit });
    for (const side of SIDES) {
      plan.put({ name: 'pagoda', floors: random.int(4, 6), x: x + side * terrace.half * 0.72, y: terrace.y - 560 * unit });
      plan.put({ name: 'lamp', x: x + side * (stair.wide + 40), y: terrace.y - 30 });
      plan.put({ name: 'banner', x: x + side * (stair.wide + 130), y: terrace.y - 36, colour: BANNERS.green });
    }
    plan.put({ name: 'censer', x, y: y - r * DEEP * 0.86 });
    for (let i = 0; i < 8; i++) {
      // The half step puts the eight at 22.5, 67.5 degrees and so on, which leaves the four
      // straight directions open, where the streets come in.
      const angle = ((i + 0.5) / 8) * Math.PI * 2;
      const at = { x: x + Math.cos(angle) * r * 0.92, y: y + Math.sin(angle) * r * 0.92 * DEEP };
      plan.put(i % 2 ? { name: 'lamp', ...at } : { name: 'banner', colour: i % 4 ? BANNERS.red : BANNERS.green, ...at });
    }
    for (const [endX, endY] of this.ends) plan.gate(endX, endY - 60);
    plan.put({ name: 'pavilion', sides: 8, tiers: 2, x: this.west, y: this.north - 40 });
    plan.put({ name: 'pavilion', sides: 6, x: this.east, y: this.north - 40 });
    plan.spawn = [x, y + r * DEEP * 0.5];
    for (let at = x - terrace.half + 200; at < x + terrace.half - 190; at += 120) {
      // The gap in the railing is the stair with 50 to spare on each side.
      if (Math.abs(at - x) > stair.wide + 50) plan.pieces.push({ name: 'railing', long: 120, turn: 0, x: at, y: terrace.y - 12 });
    }
    this.railEdge(560 * unit);
  }

  /** A railing along the edge in the south. */
  private railEdge(half: number): void {
    for (let x = this.x - half; x <= this.x + half; x += 120) {
      const slant = this.edge(x + 60) - this.edge(x - 60);
      // The slope in degrees, rounded to tens: a rise of 20 over 120 is about 9.5 degrees and
      // gives 10, one of 8 gives 0. Few different turns mean few different railings, and
      // `outlineOf` keeps one outline for each different thing.
      const turn = Math.round((Math.atan2(slant / DEEP, 120) * 18) / Math.PI) * 10;
      this.plan.pieces.push({ name: 'railing', long: 120, turn, x, y: this.edge(x) - 34 });
    }
  }

  /** Stalls and lamps along the streets. */
  lineStreets(): void {
    const { plan, random, squares } = this;
    const { terrain } = plan;
    for (const { line, half, isMarket } of this.streets) {
      for (const [i, { x, y, right, down }] of along(line, 250).entries()) {
        // Nothing stands round the plaza or within about 190 of the stream, so the bridges stay
        // clear.
        if (distance(x, y, this.x, this.y) < this.r * 1.12 || terrain.get('water', x, y) > -190) continue;
        if (squares.some((square) => distance(x, y, square.x, square.y) < square.r + 40)) continue;
        // Looks at three points 70 above the upper rim of the street; all must be off the paving,
        // or the stall would back on to another street.
        const isFree = (): boolean => [-90, 0, 90].every((aside) => terrain.get('pave', x + aside, y - half * DEEP - 70) < -10);
        // Stalls need a stretch that runs mostly sideways. The draw is made only there, and before
        // `isFree`, so changing the order of these tests changes all later draws. A stop that gets
        // no stall may still get lamps.
        if (isMarket && Math.abs(right) > 0.8 && random() < 0.55 && isFree()) {
          const at = { x: x + random.range(-30, 30), y: y - half * DEEP - 4 };
          plan.put({ name: 'stall', kind: random.int(0, 3), ...at });
          plan.npcs.push([at.x + 20, at.y + 62]);
        } else if (i % 2 === 0) {
          // `-down, right` is square to the street, so the pair stands on both sides, just inside
          // the rims.
          for (const side of SIDES) plan.put({ name: 'lamp', x: x - down * side * (half - 14), y: y + right * side * (half - 12) * DEEP });
        }
      }
    }
  }

  /** The large ones choose first. */
  buildHouses(): void {
    const { random } = this;
    this.buildSome(5, 130, () => ({ name: 'hall', bays: 5, deep: 2, floors: 2 }));
    this.buildSome(9, 150, () => ({ name: 'hall', bays: 5, deep: 2, floors: 1 }));
    this.buildSome(14, 190, () => ({ name: 'hall', bays: 3, deep: 2, floors: 1, turn: random.pick([-30, 30]) }));
    this.buildSome(5, 400, () => ({ name: 'pavilion', sides: 6, radius: 96 }));
    this.buildSome(26, 700, () => ({ name: 'hall', bays: 3, deep: 2, floors: random.int(1, 2) }));
  }

  /** `far`: no further from a street. */
  private buildSome(wanted: number, far: number, make: () => Thing): void {
    const { plan, random } = this;
    // Spots are tried at random, and 900 tries are the limit, so a crowded map may end with fewer
    // than `wanted`.
    for (let i = 0, built = 0; i < 900 && built < wanted; i++) {
      const x = random.range(0.03, 0.97) * plan.width;
      const y = random.range(0.12, 0.9) * plan.height;
      const near = plan.terrain.get('pave', x, y + 150);
      // `near` is read 150 below the foot point, in front of the house. With `far` at 130, a value
      // of -100 will do, -140 is too far from a street, and 50 is too deep in the paving. `place`
      // comes last and can still refuse the spot; only a house that it accepts counts and gets a
      // person and a path.
      if (near < -far || near > 30 || !plan.place({ ...make(), x, y }, { mayHide: 0.05 })) continue;
      built += 1;
      plan.npcs.push([x + random.range(-60, 60), y + 190]);
      plan.footpath(x, y + 70);
    }
  }

  growWoods(): void {
    const { plan, random, unit } = this;
    closeNorth(plan, random, { gap: [150, 260], near: [60, 330], unit, high: 330, anywhere: true }, (hill) => plan.place(hill, { mayHide: 1 }));
    // Tries grow with the area, hence the square: at a unit of 0.5 there are 900 instead of 3600,
    // which keeps the woods about as dense. Woods come after the houses, so they take only the
    // room that is left.
    plantWoods(plan, random, { tries: Math.round(3600 * unit * unit), gap: 4, edge: 0.42 });
    scatter(plan, random, Math.round(500 * unit * unit));
  }
}
