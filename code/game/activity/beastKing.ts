import { type Reward, rewardsOf } from '#game/items/rewards';

/** What the beast king's draws are asked for. */
export const BeastKing = { spin: 1, take: 2, state: 3 } as const;

/** Whoever wins nothing is consoled: this piece stands for a lost draw, and so many of it come. */
export const CONSOLATION: Reward = { item: 980006706, num: 5 };

interface DrawRow {
  items?: unknown;
  itemsStr?: string;
  condition?: string;
  condition2?: string;
}

/** The three draws: how many keys each takes, and its prizes by their colour. What its chances leave of a hundred is lost. */
export const drawOf = (
  key: number,
  { itemsStr, items, condition, condition2 = '' }: DrawRow,
): { price: Reward; prizes: readonly (Reward & { rate: string })[] } => ({
  price: { item: key, num: Number(condition) || 1 },
  prizes: rewardsOf(itemsStr ?? String(items ?? '')).map((prize, i) => ({ ...prize, rate: condition2.split(',')[i] ?? '' })),
});
