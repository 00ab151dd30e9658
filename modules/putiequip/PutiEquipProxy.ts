import { Logics } from '#game/Logics';
import { FeatureHandler } from '#game/net/FeatureHandler';

/** Asks which places are open, and tells the day on which each closed one opens. */
export const BODHI_PLACES = 20_520;

export class PutiEquipProxy extends FeatureHandler {
  protected readonly answers = {};
  override readonly actions = {
    [BODHI_PLACES]: ({ param1, param2, param3, param4, param5, param6 }: Record<`param${1 | 2 | 3 | 4 | 5 | 6}`, number>) => {
      Logics.commonLogic.bodhiPlaces = [param1, param2, param3, param4, param5, param6];
    },
  };

  queryPlaces(): void { this.act(BODHI_PLACES); }
}
