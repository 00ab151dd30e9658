import { Logics } from './Logics';
import { gameInit } from './main/start';

const SCENE_READY = 32;

/** The game scene: what happens when the launcher has handed over. */
export const Xgame = {
  open(): void {
    gameInit();
    Logics.mainLogic.loadSecond();
    Logics.mainLogic.loadSecondComplete(SCENE_READY);
  },
};
