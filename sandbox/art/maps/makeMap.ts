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

interface Place {
  column: number;
  row: number;
  region: number;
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
  jumps: { x: number; y: number; tox: number; toy: number }[];
}

const choices = new Map<number, MapChoice>();
// The host keeps what was made, so nothing is kept here; two painters leave the machine usable.
const painters = new MapHost({ workers: 2, choose: choice });

function choice(map: number): MapChoice {
  return choices.get(map) ?? {};
}

export async function make(order: MapOrder): Promise<Uint8Array | undefined> {
  choices.set(order.map, order.choice);
  switch (order.what) {
    case 'tile': return painters.tile(order.map, order.column, order.row);
    case 'small': {
      const { width, height } = painters.facts(order.map);
      return painters.small(order.map, Math.floor(Math.min(700, (528 * width) / height)));
    }
    case 'mask': return painters.grid(order.map);
    case 'facts': return Buffer.from(JSON.stringify(painters.facts(order.map)));
  }
}
