import { DeathNpc } from '#game/actors/DeathNpc';
import { ChangeSceneRightViewUI } from '#layouts/changeScene/ChangeSceneRightViewUI';
import { CoverFigure } from './CoverFigure';

/** Right half of the cover between two maps: here the figure is dark. */
export class ChangeSceneRightView extends ChangeSceneRightViewUI {
  private readonly figure = this.addChild(new CoverFigure(new DeathNpc()));

  /** The picture of the place to which the journey goes. */
  set place(path: string) { this.__place.skin = path; }

  fit(width: number, height: number, seam: number): void {
    this.figure.fit(this, this.__right, this.__place, this.__drum, width, height, seam);
  }
}
