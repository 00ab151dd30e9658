import { GameFunNumber } from '#game/data/GameFunNumber';
import { hub } from '#game/module/hub';

/** Events at fixed hours: each puts its page there by its `opens.ts`. */
export const timeHub = hub(GameFunNumber.TIMEACTIVITIES, []);
