import { mapTable } from './mapTables';

const MOST_SEARCHED = 1000;

interface RouteNode {
  ID: number;
  /** Maps from which a transport leads here. */
  from: RouteNode[];
  /** The next map on the way to the target. */
  parent: RouteNode | null;
}

/** Finds the way over maps by their transports. */
export class MapFinder {
  private _isBuild = false;
  readonly mapDatas = new Map<number, RouteNode>();
  private levelNodes: RouteNode[] = [];
  private readonly trackMapIDs = new Set<number>();

  get isBuild(): boolean { return this._isBuild; }

  /** Notes which map leads to which; the table must have been loaded. */
  build(): void {
    this._isBuild = true;
    this.mapDatas.clear();
    for (const id of mapTable.ids()) this.mapDatas.set(id, { ID: id, from: [], parent: null });
    for (const [id, node] of this.mapDatas) {
      for (const { to } of mapTable.row(id)?.transport ?? []) this.mapDatas.get(to)?.from.push(node);
    }
  }

  /** The maps on the shortest way, both ends included; none when no transports lead there. */
  getMinPath(mapID: number, targetMapID: number): number[] {
    const start = this.mapDatas.get(mapID);
    const target = this.mapDatas.get(targetMapID);
    if (!target) return [];
    this.levelNodes = [target];
    this.trackMapIDs.add(targetMapID);
    let found = false;
    for (let count = 0; count < this.levelNodes.length && count <= MOST_SEARCHED; count++) {
      const node = this.levelNodes[count];
      found = node === start;
      if (found) break;
      for (const before of node.from) {
        if (this.trackMapIDs.has(before.ID)) continue;
        this.trackMapIDs.add(before.ID);
        before.parent = node;
        this.levelNodes.push(before);
      }
    }
    const path: number[] = [];
    if (found) for (let node = start ?? null; node; node = node.parent) path.push(node.ID);
    for (const node of this.levelNodes) node.parent = null;
    this.levelNodes = [];
    this.trackMapIDs.clear();
    return path;
  }
}
