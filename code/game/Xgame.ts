import { page } from '#core/page';
import { Common } from './Common';
import { Logics } from './Logics';

const SCENE_READY = 32;
/** Behind the cover nobody sees the world; what has come goes to the graphics card all the same. */
const COVERED_MS = 250;

/** The game scene: what happens when the launcher has handed over. */
export const Xgame = {
  open(): void {
    Logics.mainLogic.loadSecond();
    // The loading cover stands: what the launcher showed can go.
    page.lander?.showScene?.(null);
    Common.gameInit();
    Common.world.pictureMs = COVERED_MS;
    Logics.mainLogic.loadSecondComplete(SCENE_READY);
  },
};
