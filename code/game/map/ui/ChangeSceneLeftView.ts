import { NPCNormal } from '#game/actors/NPCNormal';
import { ChangeSceneLeftViewUI } from '#layouts/changeScene/ChangeSceneLeftViewUI';
import { CoverFigure } from './CoverFigure';

/** Left half of the cover between two maps. */
export class ChangeSceneLeftView extends ChangeSceneLeftViewUI {
  private readonly figure = this.addChild(new CoverFigure(new NPCNormal()));

  fit(width: number, height: number, seam: number): void {
    this.figure.fit(this, this.__left, this.__drum, width, height, seam);
  }
}
