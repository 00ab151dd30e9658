import type { Point } from '#engine/Sprite';
import { IconField } from './functionTable';
import { IconRowsBase } from './IconRowsBase';

/** Some icons have a line below their names. */
const PITCH = 128;

/** Icons at the left edge, above the chat, one below the other: beside them stand the panels of maps, on phones the tasks. */
export class LeftIconView extends IconRowsBase {
  constructor() {
    super({ field: IconField.left, anchor: 'lt', x: 12, y: 180, columns: 1 });
  }

  get foot(): number {
    return this.endRow && this.plan.y + this.endRow * PITCH * this.scaleY;
  }

  protected override cells(row: number): Point[] {
    return [{ x: 0, y: row * PITCH }];
  }
}
