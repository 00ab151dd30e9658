import { growing } from '#game/items/growing';
import type { Reward } from '#game/items/rewards';

/** The activity that every request and answer names. */
export const TRANSFER = 464;
/** What is asked about it besides. */
export const Query = { award: 4, status: 5 } as const;
export const Kind = { exp: 1, cultivation: 2, help: 3 } as const;
/** Transfers a day of each kind, and helps that are paid for. */
export const MOST = 2;
export const MOST_HELPS = 6;
/** What the second one asks for: KNB spent today, or K Xu recharged. */
export const NEED_COST = 5000;
export const NEED_RECHARGE = 30;
/** Where it is done, in the main city. */
export const CENTER = { column: 206, row: 203 };
export const AWAY = 20;
export const isInSquare = (at: { column: number; row: number }): boolean =>
  Math.abs(at.column - CENTER.column) <= AWAY && Math.abs(at.row - CENTER.row) <= AWAY;

/** The status of who takes part. Its value is 1 for the one from whom the beam comes; level and parameter name the partner. */
export const TRANSFERRING = 700;
const PART = 1_000_000_000;
export const partnerOf = ({ level, param }: { level: number; param: number }): number => level * PART + param;
export const partsOf = (id: number): { level: number; param: number } => ({ level: Math.floor(id / PART), param: id % PART });

export const HELP_PRIZE = '980005381*2';

/** What an answer of the server speaks of. */
export const Told = { summary: 1, request: 2, result: 3, done: 4, refused: 6 } as const;
/** How a request ended. */
export const Outcome = { waiting: 0, accepted: 1, refused: 2, over: 3 } as const;
export const Answer = { accept: 1, refuse: 2 } as const;

/** Experience or cultivation, as much as the asker's level and rebirth make it; with somebody else half as much again. */
export function prizeOf(kind: number, who: { level: number; rebirth: number }, isHelped: boolean): Reward[] {
  return growing(kind === Kind.exp ? '7*10' : '45*10', who).map(({ item, num }) => ({ item, num: isHelped ? num + num / 2 : num }));
}
