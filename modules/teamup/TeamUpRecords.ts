import { type Field, int64, int8, list, name64, record, uint16, type ValueOf, valuesOf } from '#game/net/record';

/** Requests and answers of `MSG_TEAMUP`. */
export const TroopAct = {
  troops: 1, nearby: 2, members: 3, requests: 4, create: 5, join: 6, answer: 7, leave: 8, invite: 9, kick: 10, lead: 11, refused: 12,
} as const;

/** Answers to a request to join and to an invitation. */
export const Choice = { agree: 1, refuse: 2 } as const;

/** Why something did not happen: the code of `refused`; the first three also the result of `answer`. */
export const Refused = { declined: 2, busy: 3, full: 4, offline: 5, late: 6 } as const;

export const MOST_MEMBERS = 5;
/** A question waits so long for its answer. */
export const ANSWER_MS = 10_000;

/** What an act does not need is 0. */
export const troopRequest = record({ act: int8, value1: int64, value2: int64, value3: int64, value4: int64 });
export const troopAnswer = record({ userId: int64, result: int64 });

export const troopRecord = record({
  /** Who asks to join names it. */
  troopId: int64,
  leaderId: int64,
  leaderProf: int8,
  memberNum: int8,
  power: int64,
  leaderName: name64,
  mapId: int64,
  headunreal: uint16,
  headframeunreal: uint16,
});

export const userRecord = record({
  userId: int64,
  profAndSex: int8,
  godArmType: uint16,
  wingType: uint16,
  fashinType: uint16,
  isLeader: int8,
  jingjieTitleLev: uint16,
  power: int64,
  name: name64,
  headunreal: uint16,
  headframeunreal: uint16,
});

/** A part of a list; `flag` 1 begins it anew, others go on. */
const part = <T>(entry: Field<T>) => record({ flag: int8, entries: list(int8, entry) });
export const troopPart = part(troopRecord);
export const userPart = part(userRecord);

type TroopListInfo = ValueOf<typeof troopRecord>;

export class UserListInfo extends valuesOf(userRecord) {
  /** Of his question to the player, while that waits for an answer. */
  autoRefuseLeftTime = 0;
  autoRefuseTimer = -1;
}

export class MSG_TroopListInfo {
  troopListInfoArr: TroopListInfo[] = [];

  add({ flag, entries }: ValueOf<typeof troopPart>): void {
    this.troopListInfoArr = [...(flag === 1 ? [] : this.troopListInfoArr), ...entries];
  }
}

export class MSG_UserListInfo {
  userListInfoArr: UserListInfo[] = [];

  add({ flag, entries }: ValueOf<typeof userPart>): void {
    this.userListInfoArr = [...(flag === 1 ? [] : this.userListInfoArr), ...entries.map((entry) => new UserListInfo(entry))];
  }
}
