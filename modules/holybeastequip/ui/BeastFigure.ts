/*
 * Shows the beast that belongs to a gear place: the place's index in module.positions picks an id
 * from beastFigures, and a Showcase draws it in the given scene.
 */
import type { UIScene3D } from '#engine/world/UIScene3D';
import { Showcase } from '#game/looks/Showcase';
import type { PieceFigure } from '#game/ui/gear/GearStage';
import { beastFigures } from '../beasts';
import { module } from '../index';

const FLOOR = 400;

/** The beast of the chosen place. */
export class BeastFigure implements PieceFigure {
  private readonly figure: Showcase;

  constructor(scene: UIScene3D, middle: number) {
    this.figure = new Showcase(scene, middle, FLOOR);
  }

  show(position: number): void {
    const id = beastFigures[module.positions.indexOf(position)];
    // A place outside positions has index -1 and so no id; the figure shown before then stays.
    if (id) this.figure.show({ code: 6, id });
  }

  clear(): void {
    this.figure.clear();
  }
}
