import { flag8, int16, int32, int64, int8, list, name64, record, restText, tail, uint16, uint32, uint8, type ValueOf } from './record';

// What the server answers under the commands of single features. Unless a line says otherwise the act comes first.

/** MSG_INTELLECTEQUIPACHIEVETASK act 1; `collect` holds six counters of two digits, the first lowest. */
export const intellectState = record({ index: uint16, collect: int64, award: int32, sweep: int32 });
/** Its request: the act and always four values. */
export const intellectRequest = record({ act: int8, d1: int16, d2: int64, d3: int32, d4: int32 });

/** MSG_VALDTEQUAN. */
export const comboFlags = record({
  reserved: int32,
  reserved2: int32,
  entries: list(int32, record({ comboType: int32, flag: int32 })),
});
export const comboDays = record({ comboType: int32, dayNum: int32, sum: int32 });
export const comboDaysList = list(uint8, comboDays);

/** MSG_RANK: part of a ranking. */
export const rankList = record({
  type: uint16,
  /** Places in the whole list. */
  total: uint32,
  records: list(uint8, record({
    type: uint16, rankNo: uint32, idKey: int64, name: name64, u64Info1: int64, dwData1: uint32,
  })),
});
export type RankRecord = ValueOf<typeof rankList>['records'][number];
export const rankRequest = record({ type: int16, first: int32, count: int32, crossServerActType: int32 });

/** MSG_MALL: a purchase, all purchases of the day (in parts), and one that has changed. */
export const MallAct = { buy: 1, all: 2, one: 3 } as const;
export const mallRequest = record({ act: int8, goodsId: int64, amount: int64 });
export const purchase = record({ goodsId: int64, count: uint32 });
export const purchaseList = record({ isLast: flag8, purchases: list(uint8, purchase) });
export type Purchase = ValueOf<typeof purchase>;

/** MSG_WING, MSG_FASHION, MSG_GODARMS, MSG_HALO, MSG_GODANM: 1 the line's star, 2 its state, 3 a skin, 13 the worn one. */
export const skinAnswer = record({ act: uint8, data1: int64, data2: int64, data3: tail(int64), data4: tail(int64) });

/** MSG_DUPLICATE: a dungeon's steps and its end. */
export const stepInfo = record({ configId: uint32, status: uint8, kill1: uint32, kill2: uint32, kill3: uint32, seconds: uint32 });
export const stepFinished = record({ configId: uint32, isAll: flag8, drawTimes: uint32, usedSeconds: uint32, rewards: restText });
export const quickFight = record({ type: uint16, difficulty: uint32, count: uint32, rewards: restText });
/** How far the player is in a type of dungeons: single values, or one for each stage. */
export const duplicateProgress = record({
  type: uint16,
  values: list(uint8, int64),
  stages: list(uint8, record({ stage: uint16, value: int64 })),
});

/** MSG_CROSSDROP: something is there to pick up. */
export const dropInfo = record({
  act: uint8,
  ownerId: int64,
  dropId: int64,
  itemTypeId: uint32,
  amount: uint32,
  /** 1000 x column + row. */
  position: uint32,
  seconds: uint32,
});

/** MSG_TEAM act 18: the own team. */
export const teamUpInfo = record({
  captainId: int64,
  teamType: int64,
  /** So many can be in it. */
  places: uint8,
  memberInfos: list(uint8, record({ id: int64, status: uint8, name: name64, level: uint16, prof: uint8 })),
});

export type TeamUpInfo = ValueOf<typeof teamUpInfo>;

/** MSG_SEEKHELP acts 3 and 4: who asks the guild for help. */
export const seekHelp = record({
  captainId: int64, teamId: int64, teamType: int64, name: name64, sex: uint8, mapId: uint32, count: uint8,
});
export type SeekHelp = ValueOf<typeof seekHelp>;
/** Act 1: all of them, in several packets while `more` follow. */
export const seekHelpList = record({ more: flag8, calls: list(uint8, seekHelp) });
export const CALLS_A_PACKET = 10;
/** Act 6: what came of the wish to help, one of `JOINSEEKHELPRESULT`. */
export const joinHelpAnswer = record({ captainId: int64, result: uint8 });
/** A member's carriage was robbed: by whom, and how strong the robber is. */
export const escortCall = record({ idUser: int64, idKey: int64, name: name64, sex: uint8, szrTargetName: name64, fightPower: int64 });
export type WesternHeavenGangInfo = ValueOf<typeof escortCall>;
/** MSG_WesternHeaven's request. */
export const escortRequest = record({ act: int8, data1: int64, data2: int64, data3: int32, data4: int32 });
