import { GameFunNumber } from '#game/data/GameFunNumber';
import { GearModule } from '#game/items/GearModule';
import { Logics } from '#game/Logics';

/** The first of the three legend lines shows the dot of their pills. */
export const module = new GearModule('isIceSnowEquip', undefined, { pills: () => Logics.dotLogic.waits(GameFunNumber.LEGENDPILL) });
