import { list, record, uint32 } from '#game/net/record';

/** Answers have the numbers of their questions. */
export const KunAct = { query: 1, upStar: 2, upSkill: 3, looks: 4, upLook: 5, wear: 6 } as const;

/** `id`: ten times its level, and its stars. It devours by both levels together: what its own brought, and what its looks did. `rid`: the monster type whose figure it has. */
export const kunState = record({ id: uint32, devouringlevel: uint32, devouringlevelalways: uint32, skillId: uint32, rid: uint32, look: uint32 });
export const kunStar = record({ id: uint32, devouringlevel: uint32 });
export const kunLook = record({ dwKunType: uint32, dwUnrealLev: uint32 });
export const kunLooks = record({ reserved: uint32, reserved2: uint32, looks: list(uint32, kunLook) });
