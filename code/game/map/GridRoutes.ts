const DIAGONAL = Math.SQRT2;

/** Ways on from a node, one bit each. */
const RIGHT = 1;
const LEFT = 2;
const DOWN = 4;
const UP = 8;
const DOWN_RIGHT = 16;
const DOWN_LEFT = 32;
const UP_RIGHT = 64;
const UP_LEFT = 128;

/**
 * Shortest ways over a grid of free and blocked nodes, in eight directions. A diagonal step needs both nodes beside it
 * free, so a way never cuts a corner.
 *
 * It is a jump-point search: straight lines are read 32 nodes at a time, and only nodes where a way may have to bend
 * are weighed. All memory is taken once for a grid; a search allocates nothing.
 */
export class GridRoutes {
  readonly width: number;
  readonly height: number;

  /** The bends of the last way found, start and end included, as column + row x width; `bendCount` of them count. */
  bends = new Int32Array(256);
  bendCount = 0;

  // One bit a node, set when it is free, once by rows and once by columns, with a blocked edge all round.
  private readonly rows: Int32Array;
  private readonly rowWords: number;
  private readonly columns: Int32Array;
  private readonly columnWords: number;

  // What a search knows of a node; it counts only while its stamp is that of the search.
  private readonly cost: Float64Array;
  private readonly from: Int32Array;
  /** Ways on that are still to be followed from it, and those that have been. */
  private readonly onward: Uint8Array;
  private readonly followed: Uint8Array;
  private readonly stamp: Uint32Array;
  private search = 0;

  // The nodes to look at next, the most promising first.
  private heapCost = new Float64Array(1024);
  private heapNode = new Int32Array(1024);
  private heapSize = 0;

  // Which nodes hang together, worked out when first asked.
  private areas: Int32Array | null = null;

  private endX = 0;
  private endY = 0;

  constructor(width: number, height: number, isFree: (column: number, row: number) => boolean) {
    this.width = width;
    this.height = height;
    this.rowWords = ((width + 2) >> 5) + 2;
    this.columnWords = ((height + 2) >> 5) + 2;
    this.rows = new Int32Array(this.rowWords * (height + 2) + 1);
    this.columns = new Int32Array(this.columnWords * (width + 2) + 1);
    const count = width * height;
    this.cost = new Float64Array(count);
    this.from = new Int32Array(count);
    this.onward = new Uint8Array(count);
    this.followed = new Uint8Array(count);
    this.stamp = new Uint32Array(count);
    for (let row = 0; row < height; row++) {
      for (let column = 0; column < width; column++) if (isFree(column, row)) this.setFree(column, row, true);
    }
  }

  isFree(column: number, row: number): boolean {
    if (column < 0 || row < 0 || column >= this.width || row >= this.height) return false;
    return this.free(column, row);
  }

  setFree(column: number, row: number, free: boolean): void {
    if (column < 0 || row < 0 || column >= this.width || row >= this.height) return;
    const inRow = 1 + (row + 1) * this.rowWords + ((column + 1) >> 5);
    const inColumn = 1 + (column + 1) * this.columnWords + ((row + 1) >> 5);
    if (free) {
      this.rows[inRow] |= 1 << ((column + 1) & 31);
      this.columns[inColumn] |= 1 << ((row + 1) & 31);
    } else {
      this.rows[inRow] &= ~(1 << ((column + 1) & 31));
      this.columns[inColumn] &= ~(1 << ((row + 1) & 31));
    }
    this.areas = null;
  }

  /** Whether any way joins two free nodes. */
  joins(fromX: number, fromY: number, toX: number, toY: number): boolean {
    this.areas ??= this.findAreas();
    return this.areas[fromX + fromY * this.width] === this.areas[toX + toY * this.width];
  }

  /** Looks for a shortest way and leaves its bends in `bends`. Answers its length in nodes, or -1 when there is none. */
  find(fromX: number, fromY: number, toX: number, toY: number): number {
    this.bendCount = 0;
    if (!this.isFree(fromX, fromY) || !this.isFree(toX, toY)) return -1;
    if (fromX === toX && fromY === toY) {
      this.addBend(fromX + fromY * this.width);
      return 0;
    }
    if (this.findStraight(fromX, fromY, toX, toY)) return octile(toX - fromX, toY - fromY);
    if (!this.joins(fromX, fromY, toX, toY)) return -1;

    const { width, cost, from, onward, followed, stamp } = this;
    const start = fromX + fromY * width;
    const end = toX + toY * width;
    if (this.search === 0xffffffff) {
      stamp.fill(0);
      this.search = 0;
    }
    this.search += 1;
    this.endX = toX;
    this.endY = toY;
    this.heapSize = 0;
    stamp[start] = this.search;
    cost[start] = 0;
    from[start] = -1;
    onward[start] = 255;
    followed[start] = 0;
    this.push(0, start);
    while (this.heapSize > 0) {
      const node = this.heapNode[0];
      this.pop();
      if (node === end) {
        this.trace(end);
        return cost[end];
      }
      const x = node % width;
      const y = (node - x) / width;
      const far = cost[node];
      const ways = onward[node];
      // Nothing is left when a cheaper way to it, found later, has been followed already.
      if (ways === 0) continue;
      onward[node] = 0;
      followed[node] |= ways;
      if (ways & RIGHT) this.goRight(node, x, y, far);
      if (ways & LEFT) this.goLeft(node, x, y, far);
      if (ways & DOWN) this.goDown(node, x, y, far);
      if (ways & UP) this.goUp(node, x, y, far);
      if (ways & DOWN_RIGHT) this.goDiagonal(node, x, y, far, 1, 1);
      if (ways & DOWN_LEFT) this.goDiagonal(node, x, y, far, -1, 1);
      if (ways & UP_RIGHT) this.goDiagonal(node, x, y, far, 1, -1);
      if (ways & UP_LEFT) this.goDiagonal(node, x, y, far, -1, -1);
    }
    return -1;
  }

  private free(x: number, y: number): boolean {
    return ((this.rows[1 + (y + 1) * this.rowWords + ((x + 1) >> 5)] >>> ((x + 1) & 31)) & 1) === 1;
  }

  /** The shortest ways of all, first slanted and then straight or the other way round, are tried before any search. */
  private findStraight(fromX: number, fromY: number, toX: number, toY: number): boolean {
    const dx = Math.sign(toX - fromX);
    const dy = Math.sign(toY - fromY);
    const slanted = Math.min(Math.abs(toX - fromX), Math.abs(toY - fromY));
    const middleX = fromX + dx * slanted;
    const middleY = fromY + dy * slanted;
    const otherX = toX - dx * slanted;
    const otherY = toY - dy * slanted;
    let bendX = middleX;
    let bendY = middleY;
    if (!this.isClear(fromX, fromY, middleX, middleY) || !this.isClear(middleX, middleY, toX, toY)) {
      if (!this.isClear(fromX, fromY, otherX, otherY) || !this.isClear(otherX, otherY, toX, toY)) return false;
      bendX = otherX;
      bendY = otherY;
    }
    this.addBend(fromX + fromY * this.width);
    if ((bendX !== fromX || bendY !== fromY) && (bendX !== toX || bendY !== toY)) this.addBend(bendX + bendY * this.width);
    this.addBend(toX + toY * this.width);
    return true;
  }

  /** Whether one straight or slanted line of steps is free. */
  private isClear(fromX: number, fromY: number, toX: number, toY: number): boolean {
    const dx = Math.sign(toX - fromX);
    const dy = Math.sign(toY - fromY);
    let x = fromX;
    let y = fromY;
    while (x !== toX || y !== toY) {
      if (!this.free(x + dx, y + dy)) return false;
      if (dx !== 0 && dy !== 0 && (!this.free(x + dx, y) || !this.free(x, y + dy))) return false;
      x += dx;
      y += dy;
    }
    return true;
  }

  // Along a row or a column, ways may bend where a blocked node beside the line has been passed.

  private goRight(node: number, x: number, y: number, far: number): void {
    const at = ahead(this.rows, 1 + (y + 1) * this.rowWords, this.rowWords, x + 2, y === this.endY ? this.endX + 1 : -1) - 1;
    if (at < 0) return;
    let ways = RIGHT;
    if (this.free(at, y - 1) && !this.free(at - 1, y - 1)) ways |= UP | UP_RIGHT;
    if (this.free(at, y + 1) && !this.free(at - 1, y + 1)) ways |= DOWN | DOWN_RIGHT;
    this.reach(node, at, y, far + at - x, ways);
  }

  private goLeft(node: number, x: number, y: number, far: number): void {
    const at = behind(this.rows, 1 + (y + 1) * this.rowWords, this.rowWords, x, y === this.endY ? this.endX + 1 : -1) - 1;
    if (at < 0) return;
    let ways = LEFT;
    if (this.free(at, y - 1) && !this.free(at + 1, y - 1)) ways |= UP | UP_LEFT;
    if (this.free(at, y + 1) && !this.free(at + 1, y + 1)) ways |= DOWN | DOWN_LEFT;
    this.reach(node, at, y, far + x - at, ways);
  }

  private goDown(node: number, x: number, y: number, far: number): void {
    const at = ahead(this.columns, 1 + (x + 1) * this.columnWords, this.columnWords, y + 2, x === this.endX ? this.endY + 1 : -1) - 1;
    if (at < 0) return;
    let ways = DOWN;
    if (this.free(x - 1, at) && !this.free(x - 1, at - 1)) ways |= LEFT | DOWN_LEFT;
    if (this.free(x + 1, at) && !this.free(x + 1, at - 1)) ways |= RIGHT | DOWN_RIGHT;
    this.reach(node, x, at, far + at - y, ways);
  }

  private goUp(node: number, x: number, y: number, far: number): void {
    const at = behind(this.columns, 1 + (x + 1) * this.columnWords, this.columnWords, y, x === this.endX ? this.endY + 1 : -1) - 1;
    if (at < 0) return;
    let ways = UP;
    if (this.free(x - 1, at) && !this.free(x - 1, at + 1)) ways |= LEFT | UP_LEFT;
    if (this.free(x + 1, at) && !this.free(x + 1, at + 1)) ways |= RIGHT | UP_RIGHT;
    this.reach(node, x, at, far + y - at, ways);
  }

  /** A slanted line bends only into the straight lines that leave it; those are followed from each of its nodes. */
  private goDiagonal(node: number, x: number, y: number, far: number, dx: number, dy: number): void {
    while (this.free(x + dx, y) && this.free(x, y + dy) && this.free(x + dx, y + dy)) {
      x += dx;
      y += dy;
      far += DIAGONAL;
      if (x === this.endX && y === this.endY) {
        this.reach(node, x, y, far, 0);
        return;
      }
      if (dx > 0) this.goRight(node, x, y, far);
      else this.goLeft(node, x, y, far);
      if (dy > 0) this.goDown(node, x, y, far);
      else this.goUp(node, x, y, far);
    }
  }

  private reach(node: number, x: number, y: number, far: number, ways: number): void {
    const next = x + y * this.width;
    if (this.stamp[next] === this.search) {
      const known = this.cost[next];
      if (far > known + 1e-9) return;
      if (far > known - 1e-9) {
        // As short from another side: what lies ahead from there counts too.
        const more = ways & ~this.onward[next] & ~this.followed[next];
        if (more === 0) return;
        const waits = this.onward[next] !== 0;
        this.onward[next] |= more;
        if (!waits) this.push(far + octile(this.endX - x, this.endY - y), next);
        return;
      }
    }
    this.stamp[next] = this.search;
    this.cost[next] = far;
    this.from[next] = node;
    this.onward[next] = ways;
    this.followed[next] = 0;
    this.push(far + octile(this.endX - x, this.endY - y), next);
  }

  /** Writes down the bends from the end back to the start, then turns them round. */
  private trace(end: number): void {
    const { width, from } = this;
    for (let node = end; node >= 0; node = from[node]) {
      this.addBend(node);
      const before = from[node];
      if (before < 0) break;
      // Between two of them the way is slanted first and straight then.
      const x = node % width;
      const y = (node - x) / width;
      const beforeX = before % width;
      const beforeY = (before - beforeX) / width;
      const slanted = Math.min(Math.abs(x - beforeX), Math.abs(y - beforeY));
      const bend = beforeX + Math.sign(x - beforeX) * slanted + (beforeY + Math.sign(y - beforeY) * slanted) * width;
      if (bend !== node && bend !== before) this.addBend(bend);
    }
    this.bends.subarray(0, this.bendCount).reverse();
  }

  private addBend(node: number): void {
    if (this.bendCount === this.bends.length) {
      const longer = new Int32Array(this.bends.length * 2);
      longer.set(this.bends);
      this.bends = longer;
    }
    this.bends[this.bendCount++] = node;
  }

  private push(cost: number, node: number): void {
    if (this.heapSize === this.heapNode.length) {
      const costs = new Float64Array(this.heapSize * 2);
      const nodes = new Int32Array(this.heapSize * 2);
      costs.set(this.heapCost);
      nodes.set(this.heapNode);
      this.heapCost = costs;
      this.heapNode = nodes;
    }
    const { heapCost, heapNode } = this;
    let at = this.heapSize++;
    while (at > 0) {
      const parent = (at - 1) >> 1;
      if (heapCost[parent] <= cost) break;
      heapCost[at] = heapCost[parent];
      heapNode[at] = heapNode[parent];
      at = parent;
    }
    heapCost[at] = cost;
    heapNode[at] = node;
  }

  private pop(): void {
    const { heapCost, heapNode } = this;
    const size = --this.heapSize;
    const cost = heapCost[size];
    const node = heapNode[size];
    let at = 0;
    for (;;) {
      let child = at * 2 + 1;
      if (child >= size) break;
      if (child + 1 < size && heapCost[child + 1] < heapCost[child]) child += 1;
      if (heapCost[child] >= cost) break;
      heapCost[at] = heapCost[child];
      heapNode[at] = heapNode[child];
      at = child;
    }
    heapCost[at] = cost;
    heapNode[at] = node;
  }

  /** Numbers the areas that hang together; slanted steps join nothing that straight ones do not. */
  private findAreas(): Int32Array {
    const { width, height } = this;
    const areas = new Int32Array(width * height);
    const waiting: number[] = [];
    let last = 0;
    for (let first = 0; first < areas.length; first++) {
      if (areas[first] !== 0 || !this.free(first % width, Math.floor(first / width))) continue;
      areas[first] = ++last;
      waiting.push(first);
      while (waiting.length) {
        const node = waiting.pop()!;
        const x = node % width;
        const y = (node - x) / width;
        if (this.free(x + 1, y) && areas[node + 1] === 0) waiting.push(mark(node + 1));
        if (this.free(x - 1, y) && areas[node - 1] === 0) waiting.push(mark(node - 1));
        if (this.free(x, y + 1) && areas[node + width] === 0) waiting.push(mark(node + width));
        if (this.free(x, y - 1) && areas[node - width] === 0) waiting.push(mark(node - width));
      }
    }
    return areas;

    function mark(node: number): number {
      areas[node] = last;
      return node;
    }
  }
}

/** Length of the shortest way over free ground. */
function octile(dx: number, dy: number): number {
  const x = Math.abs(dx);
  const y = Math.abs(dy);
  return x > y ? x + (DIAGONAL - 1) * y : y + (DIAGONAL - 1) * x;
}

/**
 * Reads a line of bits upwards from `bit` and answers the first one where a way may bend, or `end` when it comes first;
 * 0 when the line is blocked before. The lines above and below lie `words` to either side.
 */
function ahead(bits: Int32Array, line: number, words: number, bit: number, end: number): number {
  let word = bit >> 5;
  let from = -1 << (bit & 31);
  for (;;) {
    const at = line + word;
    const free = bits[at];
    const above = bits[at - words];
    const below = bits[at + words];
    let found = ~free | (above & ~((above << 1) | (bits[at - words - 1] >>> 31))) | (below & ~((below << 1) | (bits[at + words - 1] >>> 31)));
    if (end >> 5 === word) found |= 1 << (end & 31);
    found &= from;
    if (found !== 0) {
      const place = 31 - Math.clz32(found & -found);
      return (free >>> place) & 1 ? (word << 5) + place : 0;
    }
    word += 1;
    from = -1;
  }
}

/** The same downwards. */
function behind(bits: Int32Array, line: number, words: number, bit: number, end: number): number {
  let word = bit >> 5;
  let from = -1 >>> (31 - (bit & 31));
  for (;;) {
    const at = line + word;
    const free = bits[at];
    const above = bits[at - words];
    const below = bits[at + words];
    let found = ~free | (above & ~((above >>> 1) | (bits[at - words + 1] << 31))) | (below & ~((below >>> 1) | (bits[at + words + 1] << 31)));
    if (end >> 5 === word) found |= 1 << (end & 31);
    found &= from;
    if (found !== 0) {
      const place = 31 - Math.clz32(found);
      return (free >>> place) & 1 ? (word << 5) + place : 0;
    }
    word -= 1;
    from = -1;
  }
}
