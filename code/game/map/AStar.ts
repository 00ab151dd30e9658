import { GridRoutes } from './GridRoutes';
import type { MapMasks } from './MapMasks';
import { MapNode } from './MapNode';

/** Finds the ways on the current map. */
export class AStar {
  private routes: GridRoutes | null = null;
  private grid: MapMasks | null = null;

  /** The grid that ways are looked for on; changes of it are followed. */
  set mapMasks(grid: MapMasks | null) {
    if (this.grid) this.grid.onChange = null;
    this.grid = grid;
    // Built with the first search: many maps are only passed through.
    this.routes = null;
    if (grid) grid.onChange = (column, row, value) => this.routes?.setFree(column, row, value !== 0);
  }

  get mapMasks(): MapMasks | null { return this.grid; }

  /**
   * The shortest way between two nodes, both included, one pooled node a step; nothing when there is none. Whoever asks
   * gives the nodes back.
   */
  findPath(startX: number, startY: number, endX: number, endY: number, _reserved = 0, _isAuto = true): MapNode[] | null {
    const { grid } = this;
    if (!grid) return null;
    this.routes ??= new GridRoutes(grid.width, grid.height, (column, row) => grid.getMask(column, row) !== 0);
    const { routes } = this;
    if (routes.find(startX, startY, endX, endY) < 0) return null;
    const { bends, bendCount, width } = routes;
    let x = startX;
    let y = startY;
    const path = [MapNode.fromNode(x, y)];
    for (let i = 1; i < bendCount; i++) {
      const toX = bends[i] % width;
      const toY = (bends[i] - toX) / width;
      const dx = Math.sign(toX - x);
      const dy = Math.sign(toY - y);
      while (x !== toX || y !== toY) {
        x += dx;
        y += dy;
        path.push(MapNode.fromNode(x, y));
      }
    }
    return path;
  }
}
