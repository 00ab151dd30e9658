import { int32, int64, list, record, tail, uint16, uint32, uint8 } from './record';

/** What a damage was, one bit each. */
export const DamageBit = {
  critical: 1,
  dodged: 2,
  parried: 4,
  great: 8,
  piercing: 16,
  holy: 32,
  /** Alone: nobody flinches. */
  quiet: 64,
  reflected: 128,
  killing: 256,
  /** The client itself takes it off: the server knows nothing of the fight. */
  client: 1024,
  /** Told by its amount alone, which is above 0. */
  special: 65_536,
} as const;

/** One damage of a magic effect, 29 bytes. */
export const magicDamage = record({
  /** `DamageBit`s. */
  type: uint32,
  roleId: int64,
  data1: int64,
  /** 1000 x column + row of a cell, 0 for none. */
  data2: uint32,
  skillSegment: uint8,
  buklenumb: uint32,
});

/** MSG_MAGICEFFECT: a skill that is played. */
export const magicEffect = record({
  type: uint32,
  level: uint16,
  roleId: int64,
  targetId: int64,
  nodeX: uint16,
  nodeY: uint16,
  /** 1000 x column + row where a dash or blink ends, 0 for none. */
  dwParam: uint32,
  /** Bit 0: the first damages of this cast. */
  flags: uint8,
  effects: list(uint8, magicDamage),
});

/** MSG_MAGIC: a skill request, or what the server says to one. */
export const magicAction = record({
  /** One of `MagicAct`. */
  action: uint8,
  roleId: int64,
  type: uint32,
  targetId: int64,
  param1: int32,
  param2: int32,
  param3: tail(int32),
  param4: tail(int32),
});

export const MagicAct = { use: 1, learn: 5, query: 6 } as const;

/** MSG_MAGICINFO: a skill that the role has learned or raised, with the cooldown still to run in ms. */
export const magicInfo = record({ type: uint32, level: uint16, cooldownsecs: uint32 });
