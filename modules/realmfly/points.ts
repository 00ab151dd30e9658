import type { Gain } from '#game/data/gains';
import { PropertyEnum as P } from '#game/data/PropertyEnum';
import { int32, record, times } from '#game/net/record';

/** Requests and answers of `MSG_REALFLY`. */
export const FlyAct = { query: 1, distribute: 2, reset: 3 } as const;
/** Points for each attribute, in their order. */
export const fivePoints = times(5, int32);
/** What every attribute has by itself, what can still be spent, and what was. */
export const flyState = record({ base: int32, free: int32, spent: fivePoints });

/** Strength, constitution, stamina: attack, defence and life for a point. Spirit and agility: percent for so many. */
export const SomeConst = { LiliangRate: 10, TizhiRate: 10, NailiRate: 100, JingshenRate: 5, MinjieRate: 5, perEffect: 1000 } as const;

/** An attribute is raised to so many times its base at the most. */
export const MOST_TIMES = 6;

export function flyGains(base: number, [strength, constitution, stamina]: readonly number[]): Gain[] {
  return [
    [P.PROPERTY_ATK, (base + strength) * SomeConst.LiliangRate],
    [P.PROPERTY_PHYDEF, (base + constitution) * SomeConst.TizhiRate],
    [P.PROPERTY_LIFE, (base + stamina) * SomeConst.NailiRate],
  ];
}
