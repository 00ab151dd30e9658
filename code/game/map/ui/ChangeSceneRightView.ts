import { DeathNpc } from '#game/actors/DeathNpc';
import { ChangeSceneRightViewUI } from '#layouts/changeScene/ChangeSceneRightViewUI';
import { changeSceneHalf } from './ChangeSceneHalf';

/** The right half, with the dark twin of the left one's figure. */
export class ChangeSceneRightView extends changeSceneHalf(ChangeSceneRightViewUI, { make: makeTwin, x: -3.4, angle: 180, sceneX: -100 }) {}

function makeTwin(): DeathNpc {
  const twin = new DeathNpc();
  twin.myScaleZ = -1;
  return twin;
}
