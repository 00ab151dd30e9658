import { GameFunNumber } from '#game/data/GameFunNumber';
import { hub } from '#game/module/hub';

/** The boss hall: each family of bosses puts its tab there by its `opens.ts`. */
export const bossHall = hub(GameFunNumber.FIGHTBOSS, []);
