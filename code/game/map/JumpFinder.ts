import { BORDER, type MapMasks } from './MapMasks';
import { MapNode } from './MapNode';
import { mapTable, type Jump } from './mapTables';

/** How far a border node looks for the region it counts as. */
const FARTHEST = 99;
const MOST_STEPS = 1000;
/** Safe ground, of all or of a camp, lies within the first region: no jump leads there. Elsewhere these are regions like others. */
const SAFE: readonly number[] = [6, 7, 9, 11, 12];

/** Finds the jump that leads from one region of the current map towards another. */
export class JumpFinder {
  readonly nears = [[-1, -1], [0, -1], [1, -1], [-1, 0], [1, 0], [-1, 1], [0, 1], [1, 1]] as const;
  /** The walk grid; none on maps without jumps. */
  mapMasks: MapMasks | null = null;
  /** Jumps by the region they land in, in the order of the table. */
  readonly jumpData = new Map<number, Jump[]>();
  /** Regions from which jumps lead, or to which. */
  private readonly joined = new Set<number>();
  starJump: Jump | null = null;
  readonly cloesList = new Set<number>();
  doLocalTimes = 0;

  /** To be called for each map once its grid is there. */
  build(mapid: number, masks: MapMasks | null): void {
    this.jumpData.clear();
    this.joined.clear();
    this.mapMasks = null;
    const jumps = mapTable.row(mapid)?.jump;
    if (!jumps || !masks) return;
    this.mapMasks = masks;
    for (const jump of jumps) {
      jump.mask = masks.getMask(jump.x, jump.y);
      const region = masks.getMask(jump.tox, jump.toy);
      this.joined.add(jump.mask).add(region);
      const landing = this.jumpData.get(region);
      if (landing) landing.push(jump);
      else this.jumpData.set(region, [jump]);
    }
  }

  /** The region that a border node counts as: the first one met on eight straight lines around it, or 0. */
  findMask(x: number, y: number, _value?: number): number {
    const masks = this.mapMasks;
    if (!masks?.isWalkable(x, y)) return 0;
    let open = 0xff;
    for (let far = 1; far <= FARTHEST && open; far++) {
      for (let i = 0; i < 8; i++) {
        if (!(open & (1 << i))) continue;
        const column = x + far * this.nears[i][0];
        const row = y + far * this.nears[i][1];
        const value = masks.isWalkable(column, row) ? masks.getMask(column, row) : 0;
        if (value === 0) open &= ~(1 << i);
        else if (value > 0 && value !== BORDER) return value;
      }
    }
    return 0;
  }

  /** The region that a node counts as; a border node without one stays border. */
  regionOf(masks: MapMasks, x: number, y: number): number {
    const value = masks.isWalkable(x, y) ? masks.getMask(x, y) : 0;
    if (SAFE.includes(value) && !this.joined.has(value)) return 1;
    return value === BORDER ? this.findMask(x, y) || BORDER : value;
  }

  /**
   * Where to go first on the way from one node to another, as a pooled node: to the take-off of the first jump, to the
   * end itself when no jump is needed or none helps, or to the start when either of them is blocked.
   */
  findJump(startX: number, startY: number, endX: number, endY: number): MapNode {
    const masks = this.mapMasks;
    if (!masks) return MapNode.fromNode(endX, endY);
    const start = this.regionOf(masks, startX, startY);
    const end = this.regionOf(masks, endX, endY);
    if (start === 0 || end === 0) return MapNode.fromNode(startX, startY);
    this.starJump = null;
    this.doLocalTimes = 0;
    this.cloesList.clear();
    this.doLocal(start, end);
    const jump = this.starJump as Jump | null;
    return jump ? MapNode.fromNode(jump.x, jump.y) : MapNode.fromNode(endX, endY);
  }

  /** Goes back from the target region, jump by jump, until one begins in the current region. */
  private doLocal(current: number, target: number): void {
    if (this.starJump || this.doLocalTimes > MOST_STEPS || this.cloesList.has(target)) return;
    const jumps = this.jumpData.get(target);
    if (!jumps) return;
    this.cloesList.add(target);
    this.doLocalTimes += jumps.length;
    this.starJump = jumps.find((jump) => jump.mask === current) ?? null;
    for (const jump of jumps) {
      this.doLocalTimes += 1;
      if (this.starJump) return;
      this.doLocal(current, jump.mask!);
    }
  }
}
