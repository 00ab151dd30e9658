import { NPCNormal } from '#game/actors/NPCNormal';
import { ChangeSceneLeftViewUI } from '#layouts/changeScene/ChangeSceneLeftViewUI';
import { CoverFigure } from './CoverFigure';

/** Left half of the cover between two maps. */
export class ChangeSceneLeftView extends ChangeSceneLeftViewUI {
  private readonly figure = this.addChild(new CoverFigure(new NPCNormal()));

  /** The picture of the place to which the journey goes. */
  set place(path: string) { this.__place.skin = path; }

  fit(width: number, height: number, seam: number): void {
    this.figure.fit(this, this.__left, this.__place, this.__drum, width, height, seam);
  }
}
