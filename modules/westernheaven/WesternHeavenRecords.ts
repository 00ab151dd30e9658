import { escortCall } from '#game/net/FeatureRecords';
import { type Field, int32, int64, int8, list, name64, record, uint16, uint32, uint8, type ValueOf } from '#game/net/record';

/** MSG_WesternHeaven. `all` and `one` tell of carriages; 7 asks to help one, and answers how a robbery has ended. */
export const EscortAct = { all: 1, one: 2, user: 3, refresh: 4, rob: 5, escort: 6, result: 7, error: 8, exit: 9, calls: 10 } as const;

export const EscortState = { none: 0, onTheWay: 1 } as const;

/** The player's own escort. */
export const escortUser = record({
  playerId: int64,
  /** The carriage that was rolled, 1 to 5; 0 for none. */
  quality: uint8,
  /** YYYYMMDDhhmmss. */
  startTime: int64,
  /** Escorts begun today: from the second on each takes a token. */
  rollTime: uint8,
  /** Robberies made today. */
  qiecuoTime: uint8,
  state: uint8,
});

/** Somebody's carriage; quality 0 when it is no longer there to be robbed. */
export const lootInfo = record({
  playerID: int64,
  playerName: name64,
  quality: uint8,
  startTime: int64,
  playerFightpower: int64,
  level: uint16,
  blessflag: uint8,
  sex: uint8,
  headunreal: uint16,
  headframeunreal: uint16,
});
export type WesternHeavenLootInfo = ValueOf<typeof lootInfo>;
const LOOT_BYTES = 97;

/** So many go into a packet. */
export const MOST_IN_PACKET = 10;

/** Their number, then one after the other. One that was cut short ends the list, and the others stand. */
export const lootInfos: Field<WesternHeavenLootInfo[]> = {
  read(body) {
    const all: WesternHeavenLootInfo[] = [];
    for (let left = body.readUint8(); left > 0 && body.bytesAvailable >= LOOT_BYTES; left--) all.push(lootInfo.read(body));
    return all;
  },
  write(body, all) {
    body.writeUint8(all.length);
    for (const one of all) lootInfo.write(body, one);
  },
  get zero() { return []; },
};

export const robbed = record({ result: int64, quality: int64, isBlessed: uint32, isDouble: int8 });
export const WON = 1;

export { escortRequest } from '#game/net/FeatureRecords';
/** Members of the guild who were robbed; so many go into a packet. */
export const escortCalls = list(uint8, escortCall);
export const MOST_CALLS = 6;
export const newQuality: Field<number> = uint8;
export const nothing: Field<number> = int32;
