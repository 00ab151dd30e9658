import { int16, int32, int64, int8, list, record, shortText, sized, tail, times, uint16, uint32, uint8, type ValueOf } from './record';

/** One item as the server tells it. `id`: 1 adds it, 3 updates it. */
export const itemInfo = record({
  id: uint8,
  ownerId: int64,
  itemId: int64,
  /** The item type, a row of `itemtype`. */
  type: uint32,
  flag: uint32,
  amount: int64,
  position: uint16,
  /** When it expires, in milliseconds; 0 for never. */
  time: int64,
  equipLock: uint8,
  // Random properties.
  param1: shortText,
  param2: shortText,
  param3: shortText,
  param4: shortText,
  param5: shortText,
  attribtype1: tail(uint16),
  attribvalue1: tail(int32),
  attribtype2: tail(uint16),
  attribvalue2: tail(int32),
  attribtype3: tail(uint16),
  attribvalue3: tail(int32),
  attribtype4: tail(uint16),
  attribvalue4: tail(int32),
  attribtype5: tail(uint16),
  attribvalue5: tail(int32),
  attribtype6: tail(uint16),
  attribvalue6: tail(int32),
  attribtype7: tail(uint16),
  attribvalue7: tail(int32),
  attribtype8: tail(uint16),
  attribvalue8: tail(int32),
});
export type ItemInfo = ValueOf<typeof itemInfo>;

/** MSG_ITEMINFO: items that came or changed. A packet holds some eight of them. */
export const itemInfoAction = list(uint8, sized(itemInfo));

/** MSG_ITEM: something happened to an item. */
export const itemAction = record({ id: uint8, itemId: int64, targetId: int64, data: int64 });
export type ItemAction = ValueOf<typeof itemAction>;

export const ItemActionId = { drop: 1, equip: 3, unEquip: 6, amount: 13, takeDown: 65 } as const;

/** MSG_PACKAGE: the items of a storage. `id`: 1 they lie there, 2 the item `itemId` has left it. */
export const itemPackAction = record({
  id: uint8,
  npc: int64,
  /** 10 the own storage, from 12 on those of the treasure hunts. */
  kind: uint8,
  itemId: int64,
  items: itemInfoAction,
});
export type ItemPackAction = ValueOf<typeof itemPackAction>;

/** MSG_EQUIPFORGE: an answer of the forge channel. `act` is one of `EquipForgeAction`. */
export const forgeAction = record({
  act: uint8,
  data0: tail(int64),
  data1: tail(int64),
  data2: tail(int64),
  data3: tail(int64),
  data4: tail(int64),
  data5: tail(int64),
});
export type ForgeAction = ValueOf<typeof forgeAction>;

/** The forge channel's request: an act and up to eleven values. */
export const forgeRequest = record({ act: int8, values: times(11, int64) });

/** MSG_EQUIPPART: growth of the places to wear something. */
export const equipParts = record({
  reserved: uint8,
  parts: list(uint16, record({ ucPlay: uint8, part: uint16, param1: uint16, param2: uint16, param3: uint16 })),
});

/** The requests of MSG_ITEM, MSG_PACKAGE: an act, then these. */
export const itemRequest = record({ act: int8, itemId: int64, targetId: tail(int64), position: tail(int64) });
export const storageRequest = record({ act: int8, npc: int64, kind: int64, itemId: tail(int64) });
/** Act `ItemAct.resolve` of MSG_ITEM. */
export const resolveRequest = record({ act: int8, kind: int16, position: int16, ids: list(uint16, int64) });

/** What the client asks under MSG_ITEM. */
export const ItemAct = { drop: 1, use: 2, unEquip: 6, stack: 14, split: 15, resolve: 55, synthesis: 56 } as const;
/** What the client asks under MSG_PACKAGE. */
export const StorageAct = { query: 1, checkIn: 2, checkOut: 3 } as const;

/** MSG_GEMSTONE, by act. */
export const gem = record({ id: int64, amount: int64, position: int64 });
export const gemChange = record({ id: int64, amount: int64, source: int64 });
export const gemList = list(int32, record({ id: int32, position: int32 }));
export const gemLocks = times(12, uint8);

/** Pieces of gear that come at their time, which is YYYYMMDDhhmmss: lists of the forge channel in place of the usual values. */
export const timedPieces = list(uint16, record({ position: uint16, downTime: int64, itemType: int32 }));
export type TimedPieces = ValueOf<typeof timedPieces>;
