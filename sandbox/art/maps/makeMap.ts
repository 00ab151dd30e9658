import { MapHost } from './make/host';

export interface MapChoice {
  theme?: string;
  seed?: number;
  width?: number;
  height?: number;
  /** Nodes that no tree may cover. */
  clear?: readonly (readonly [column: number, row: number])[];
}

type MapOrder = { map: number; choice: MapChoice } & ({ what: 'tile'; column: number; row: number } | { what: 'small' | 'mask' | 'facts' });

export interface Place {
  column: number;
  row: number;
  region: number;
}

/** A leap from one node to another. */
export interface Jump {
  x: number;
  y: number;
  tox: number;
  toy: number;
}

/** A painted map as the game's world needs it; all places in nodes of the walk grid. */
export interface MapFacts {
  id: number;
  theme: string;
  width: number;
  height: number;
  /** So many pixels wide and high. */
  node: number;
  columns: number;
  rows: number;
  spawn: Place;
  npcs: Place[];
  camps: (Place & { radius: number })[];
  transports: Place[];
  jumps: Jump[];
}

/** The room for a whole map in its window. */
const WINDOW = { width: 700, height: 528 };

const choices = new Map<number, MapChoice>();
// Two painters leave the machine usable.
const painters = new MapHost({ workers: 2, choose: (map) => choices.get(map) ?? {} });

export async function make(order: MapOrder): Promise<Uint8Array | undefined> {
  choices.set(order.map, order.choice);
  switch (order.what) {
    case 'tile': return painters.tile(order.map, order.column, order.row);
    case 'small': {
      const { width, height } = painters.facts(order.map);
      return painters.small(order.map, Math.floor(Math.min(WINDOW.width, (WINDOW.height * width) / height)));
    }
    case 'mask': return painters.grid(order.map);
    case 'facts': return Buffer.from(JSON.stringify(painters.facts(order.map)));
  }
}
