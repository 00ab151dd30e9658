import { page } from '#core/page';
import { Common } from './Common';
import { Logics } from './Logics';

const SCENE_READY = 32;

/** The game scene: what happens when the launcher has handed over. */
export const Xgame = {
  open(): void {
    Common.gameInit();
    Logics.mainLogic.loadSecond();
    // The loading cover stands: what the launcher showed can go.
    page.lander?.showScene?.(null);
    Logics.mainLogic.loadSecondComplete(SCENE_READY);
  },
};
