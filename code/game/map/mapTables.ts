import { maybeNum, maybeText, num, table, text, type RowOf, type Table } from '#game/data/table';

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

/** An effect that belongs to a map, such as the glow of a well. */
export interface SceneEffect {
  name: string;
  x: number;
  y: number;
  /** 2: also shown over dialogs. 4: drawn however far away the role is. */
  type?: number;
}

const maps = table('map', {
  id: num,
  name: text,
  /** Size in pixels. */
  width: num,
  height: num,
  /** Role level from which one may enter. */
  level: maybeNum,
  /** Picture of its name. */
  maptitle: maybeNum,
  /** 1: a cover with a figure at each side shows while it loads. */
  transitionui: maybeNum,
  /** The painted place that stands behind windows that tell of it. */
  scene: maybeText,
  /** Where the camera looks: 1 the middle of the map, 2 ahead of the role, else the role. */
  center: maybeNum,
  /** Number of copies ("lines"). */
  linemap: maybeNum,
  sound: maybeText,
  /** Seconds until a dead player comes back without being asked. */
  autorevive: maybeNum,
  /** Seconds that the way to the revive point stays shut. */
  punishtime: maybeNum,
  /** Bit 1024: one may attack one's own team. */
  type: maybeNum,
  /** What is marked over heads there, one bit each. */
  frontflag: maybeNum,
  /** The one PK mode of the map, or those that it allows, with "," between them. */
  pkmode: maybeNum,
  allowpkmode: maybeText,
  /** How one fights there by oneself: 1 from camp to camp, 2 whoever is near, else around a place. */
  hooktype: maybeNum,
  /** Seconds after which that begins by itself. */
  autofighttime: maybeNum,
});

type MapRow = RowOf<typeof maps> & {
  readonly transport?: readonly Transport[];
  readonly jump?: readonly Jump[];
  readonly effect?: readonly SceneEffect[];
};
export const mapTable = maps as Table<MapRow>;

/** An NPC of the map's own; the server does not tell of it. */
export interface NpcInMapRow {
  id: number;
  name: string;
  mapid: number;
  posx: number;
  posy: number;
  dir?: number;
  /** 1: a thing, never shown. */
  isprops?: number;
  /** Left out of the small map. */
  hideonmap?: number;
  /** Shown only once, hidden as soon as that part of the story is complete. */
  showbysituation?: number;
  hidebysituation?: number;
  /** How the NPC leaves: to a node, or with an action. */
  hidex?: number;
  hidey?: number;
  hideaction?: string;
  /** Until that part of the story is complete the NPC stands at (showx, showy). */
  stopbysituation?: number;
  showx?: number;
  showy?: number;
}

/** Lists by map id. */
export const npcInMap = table('npcInMap', {}) as unknown as Table<readonly NpcInMapRow[]>;

export interface MonsterInMapRow {
  monster: number;
  mapid: number;
  x: number;
  y: number;
  /** Marked in gold on the small map. */
  isgold?: number;
}

export const monstersInMap = table('monstersInMap', {}) as unknown as Table<readonly MonsterInMapRow[]>;

/** Maps of the swords' villa, from 1 on in the order in which they open: `killnum` bosses must fall on one for the next. `award`: "id*count,id*count". */
export const villaMaps = table('cjszmap', { id: num, map: num, killnum: num, award: text });
