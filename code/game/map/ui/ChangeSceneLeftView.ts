import { NPCNormal } from '#game/actors/NPCNormal';
import { ChangeSceneLeftViewUI } from '#layouts/changeScene/ChangeSceneLeftViewUI';
import { changeSceneHalf } from './ChangeSceneHalf';

export class ChangeSceneLeftView extends changeSceneHalf(ChangeSceneLeftViewUI, { make: () => new NPCNormal(), x: 3.4, angle: 0, sceneX: 0 }) {}
