import { GameFunNumber } from '#game/data/GameFunNumber';
import { hub } from '#game/module/hub';

/** The great wilderness: each family of its bosses puts its tab there by its `opens.ts`. */
export const worldHub = hub(GameFunNumber.DAHUANGWORLD, []);
