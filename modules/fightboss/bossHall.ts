import { GameFunNumber } from '#game/data/GameFunNumber';
import { Logics } from '#game/Logics';
import { hub } from '#game/module/hub';

/** The boss hall: each family of bosses puts its tab there by its `opens.ts`. It begins with the first whose bosses leave something for the player. */
export const bossHall = hub(GameFunNumber.FIGHTBOSS, (lent) => lent.map((page) => ({ ...page, serves: () => Logics.fightBossLogic.serves(page.fun!) })));
