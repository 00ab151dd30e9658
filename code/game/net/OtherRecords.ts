import { equipParts } from './ItemRecords';
import { flag8, int32, int64, int8, list, name64, record, restText, tail, times, uint16, uint32, uint8, type ValueOf } from './record';

/** What is asked of another player. The answers begin with the same act. */
export const OtherPlayerAct = { base: 1, treasures: 2, beasts: 3, looks: 4, growth: 5, lines: 6, bodies: 7, gems: 16, rings: 19, plays: 20, worn: 36 } as const;

/** The request of MSG_QUERYOTHER. */
export const otherRequest = record({ act: int8, playerId: int64, param: int64, param2: int64, play: int64 });

/** Act 1: who another player is. Looks are 100 x skin + star, 0 for none. */
export const otherBaseInfo = record({
  playerId: int64,
  szName: name64,
  gangName: name64,
  ganggId: int64,
  /** 10 x profession + body. */
  prof: uint8,
  level: uint16,
  moXiuLev: uint16,
  fightPower: int64,
  fashionType: uint32,
  wingType: uint32,
  godArmType: uint32,
  rideType: uint32,
  vipLevel: uint8,
  atk: int64,
  def: int64,
  life: int64,
  pkValue: int32,
  head: tail(uint16),
  headFrame: tail(uint16),
  /** What later versions add, as "key:value" parts with "|" between them. */
  more: tail(restText),
});
export type OtherBaseInfoAction = ValueOf<typeof otherBaseInfo>;

/** Act 4: a kind's grade, and the looks of that kind that the other player owns. The request names the kind. */
export const otherLooks = record({
  playerId: int64,
  kind: int8,
  usUnrealType: uint16,
  usPellet1: uint16,
  usPellet2: uint16,
  usStar: uint16,
  magicActive: flag8,
  looks: list(int8, record({ type: uint16, star: uint16 })),
});
export type OtherLooks = ValueOf<typeof otherLooks>;

/** Act 5, after the player's id: growth of the places to wear something. */
export const otherEquipParts = record({
  ucPlay: uint8,
  parts: list(int32, record({ part: uint16, param1: int32, param2: int32, param3: int32 })),
});

/** Act 7: the golden body's places. */
export const otherJinShenEquips = record({
  playerId: int64,
  parts: list(uint8, record({ part: uint16, level: uint16, star: uint16 })),
});
export type OtherJinShenEquips = ValueOf<typeof otherJinShenEquips>;

/** Act 36: what the player wears. */
export const otherEquips = record({
  playerId: int64,
  equips: list(uint8, record({ position: uint16, itemTypeId: uint32, param: int32 })),
});
export type OtherEquips = ValueOf<typeof otherEquips>;

const zodiacSkill = record({ index: uint8, reserved: uint8, value: int32 });

/** Act 6, after the player's id: skills and pellets of the player's equipment lines, 199 bytes. */
export const otherEquipInfo = record({
  qLevel: uint16,
  bLevel: uint16,
  zLevel: uint16,
  xLevel: uint16,
  holyBeastSkill: times(6, int32),
  zodiacSkill: times(2, zodiacSkill),
  VLSkill: times(3, int32),
  godweaponSkill: times(5, int32),
  jinshenPellet: times(4, uint16),
  overlordSkill: int32,
  activations: times(12, record({ comboType: uint16, flag: uint8, attr: int32 })),
  yuanshenInfo: times(6, uint16),
  realmSkillLev: uint8,
  fengshenpellet: times(4, uint16),
  minikerunpellet: times(3, uint16),
});

/** Act 16: the gems of the twelve places of the body, and each small one that is set there. */
export const otherGems = record({
  playerId: int64,
  places: times(12, record({ level: int8, value: int32 })),
  inlaid: list(int8, record({ code: int32, position: int32 })),
});

/** Act 19: the divine ring. */
export const otherRings = record({ playerId: int64, parts: list(int8, record({ part: int8, star: int8, castLev: int8 })) });

/** Act 20: growth of places that have several lines, each with its number. */
export const otherPlays = record({ playerId: int64, parts: equipParts.fields.parts });
export type OtherPlays = ValueOf<typeof otherPlays>;

/** MSG_GANGMEMBERLIST. */
export const gangMembers = record({
  action: uint8,
  memberlist: list(uint8, record({
    id: int64,
    vip: uint8,
    level: uint16,
    post: uint8,
    sex: uint8,
    online: uint8,
    lastlogouttime: int64,
    fightPower: int64,
    profession: uint8,
    name: name64,
    joinTime: int64,
    qeloVip: int32,
    currCon: int64,
    headunreal: uint16,
    headframeunreal: uint16,
    headbubbleunreal: uint16,
    realm: uint16,
    hasTeam: int8,
  })),
});
