import type { Reward } from '#game/items/rewards';
import { LANDS } from './lands';

/** What an answer under `toQueryMijuanShow` brings: how many scrolls of each land were opened, by their types, or what one has won. */
export const ScrollAnswer = { opened: 1, won: 2 } as const;

/** Scrolls of a land that were opened, and what comes with the last of them. */
export const STEPS = [5, 15, 30] as const;
export function stepPrizes(land: number): readonly Reward[] {
  const { material } = LANDS[land - 1];
  return [{ item: material + 1, num: 1 }, { item: material + 1, num: 2 }, { item: material + 2, num: 1 }];
}

/** What a scroll may hold: mostly what raises the land's grade, rarely a pellet. */
export const scrollPrizes = (land: number): readonly [common: Reward, good: Reward, rare: Reward] => {
  const { material } = LANDS[land - 1];
  return [{ item: material, num: 10 }, { item: material, num: 30 }, { item: material + 1, num: 1 }];
};
