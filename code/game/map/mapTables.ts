/** A way to another map: its node and the map it leads to. */
export interface Transport {
  x: number;
  y: number;
  to: number;
  /** Its gate is drawn. */
  needshow?: number;
}

/** A jump between two regions of a map: from (x, y) to (tox, toy). */
export interface Jump {
  x: number;
  y: number;
  tox: number;
  toy: number;
  /** Columns and rows of marks on the way, each joined by "-". */
  midx?: string;
  midy?: string;
  /** Region of the node it begins at; the jump finder notes it. */
  mask?: number;
}
