import type { Reward } from '#game/items/rewards';

export const EscortItem = { token: 980_000_650, refresh: 980_000_651, card: 980_000_652 } as const;
/** The mall sells what another carriage and the card cost. */
export const EscortGoods = { refresh: 79_800_006_510, card: 19_800_006_520 } as const;

export const QUALITIES = 5;
export const ROBBERIES_A_DAY = 3;
/** A carriage is on its way for so long. */
export const ESCORT_MS = 10 * 60_000;
/** A robbery is decided by then: no longer than its clock counts. */
export const ROBBERY_MS = 60_000;

/** Robbed carriages pay double then: both ends count. Written as "hhmmss". */
export const doubleHours = [['113000', '120000'], ['163000', '170000']] as const;

const PART = 0.25;
const BLESSED = 1.5;

/** What a robbery takes from a carriage: a quarter, in whole pieces. */
export function lootOf(rewards: readonly Reward[], { isBlessed, isDouble }: { isBlessed: boolean; isDouble: boolean }): Reward[] {
  return rewards.slice(0, 2).map(({ item, num }) => ({ item, num: Math.ceil(num * (isDouble ? 2 : 1) * (isBlessed ? BLESSED : 1) * PART) }));
}

/** What a carriage brings when it arrives: less what was robbed on the way. */
export function arrivedWith(rewards: readonly Reward[], isBlessed: boolean, robberies: number): Reward[] {
  return rewards.map(({ item, num }, i) => {
    const whole = num * (isBlessed ? BLESSED : 1);
    return { item, num: Math.floor(i < 2 ? whole * (1 - PART * robberies) : num) };
  });
}

/** How strong somebody is beside oneself: 1 far stronger to 4 weaker. */
export function powerClass(his: number, own: number): 1 | 2 | 3 | 4 {
  const ratio = his / Math.max(1, own);
  if (ratio >= 1.5) return 1;
  return ratio > 1.2 ? 2 : ratio >= 0.8 ? 3 : 4;
}
