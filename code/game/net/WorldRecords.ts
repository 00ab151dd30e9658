import { int16, int32, int64, int8, list, name64, record, restText, tail, times, uint16, uint32, uint8 } from './record';

/** The kinds of actors that MSG_PLAYER brings into view. */
export const ActorKind = { player: 4097, monster: 4098, npcProp: 4099, npc: 4100, simulated: 4103 } as const;

/** MSG_WALK: the own role passed a node. */
export const walkRequest = record({
  roleId: int64,
  column: int16,
  row: int16,
  direction: int8,
  updateMode: int8,
  reserved: int16,
});

/** MSG_WALKEX: an actor walks to a node. */
export const walkAnswer = record({
  id: int64,
  nodeX: uint16,
  nodeY: uint16,
  direction: uint8,
  reserved: uint8,
  reserved2: uint16,
});

/** MSG_ROLEATTRIB: new values of a role, by attribute key. */
export const roleAttributes = record({ roleId: int64, changes: list(uint8, record({ key: int32, value: int64 })) });

/** What becomes of the statuses of `statusRecord`. */
export const StatusAct = {
  add: 1,
  renew: 2,
  remove: 3,
  /** All of the own role's are gone first. */
  renewAll: 5,
} as const;

/** MSG_STATUS: statuses of an actor. `id` is one of `StatusAct`. */
export const statusRecord = record({
  id: uint8,
  roleId: int64,
  infos: list(uint8, record({ type: uint32, value: uint32, keep: int64, times: uint32, level: uint32, param: uint32 })),
});

/** MSG_PLAYER, a player comes into view or changes: `kind` is ActorKind.player. */
export const playerInView = record({
  kind: uint32,
  id: int64,
  prof: uint8,
  direction: uint8,
  nodeX: uint16,
  nodeY: uint16,
  name: name64,
  maxLife: int64,
  life: int64,
  level: uint16,
  idgang: int64,
  gangName: name64,
  pkValue: int32,
  wingType: uint16,
  godarmsType: uint16,
  pkMode: uint8,
  qeloDY: int32,
  /** 1000 x column + row of the node it comes from. */
  oldNode: uint32,
  clothesTypeId: uint16,
  profiletittleid: uint16,
  keruntype: uint16,
  /** 100 x step + type of the magic treasure. */
  fabaoInfo: uint32,
  touxianStar: uint16,
  param1: int32,
  param2: int32,
  teamID: int64,
  realmLev: uint16,
  yuanshenPart: uint16,
  bloodSuckingBeat: uint8,
  shenWu: uint16,
  headunreal: uint16,
  headframeunreal: uint16,
  headbubbleunreal: uint16,
  shanhaiTitle: uint16,
  dwShanHaiKun: uint32,
});

/** MSG_PLAYER for a monster: `kind` is ActorKind.monster, `prof` a monster type of any sort but the dropped items'. */
export const monsterInView = record({
  kind: uint32,
  id: int64,
  prof: int32,
  direction: uint8,
  nodeX: uint16,
  nodeY: uint16,
  maxLife: int64,
  life: int64,
  level: uint16,
  /** On a boss's tombstone, the monster type of the boss. */
  playerID: int64,
  /** When a timed object vanishes, in milliseconds; 0 for never. */
  deleteTime: int64,
  /** A name of its own, in place of the one in the monster table. */
  name: restText,
});

const itemFixedPart = {
  kind: uint32,
  id: int64,
  prof: int32,
  direction: uint8,
  reserved: times(2, int64),
  owner: int64,
  reservedName: name64,
  nodeX: uint16,
  nodeY: uint16,
  reserved2: int8,
  reserved3: uint32,
  reserved4: int32,
};

/** MSG_PLAYER for what lies on the ground: `prof` is a monster type of sort 21, 24 or 30. */
export const itemInView = record({
  ...itemFixedPart,
  itemtype: int32,
  amount: int32,
  /** The role that may pick it up first. */
  itemOwner: int64,
  ownergang: int64,
  remain: int32,
  source: int32,
  monsterid: int64,
  /** Ids of all roles that may pick it up, a blank between them. */
  ownerlist: tail(restText),
});
