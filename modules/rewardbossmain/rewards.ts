import { GameFunNumber as F } from '#game/data/GameFunNumber';
import { hub } from '#game/module/hub';

/** What bosses bring besides their spoils: features put their tabs there by their `opens.ts`. */
export const bossRewards = hub(F.REWARDBOSSMAIN, []);
