import { GameFunNumber } from '#game/data/GameFunNumber';
import { hub } from '#game/module/hub';

/** What one prays for: features put their tabs there by their `opens.ts`. */
export const prayHub = hub(GameFunNumber.PRAY, []);
