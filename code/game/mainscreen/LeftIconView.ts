import type { Point } from '#engine/Sprite';
import { stage } from '#engine/Stage';
import { IconField } from './functionTable';
import { IconRowsBase } from './IconRowsBase';
import { iconScale } from './screenSpace';

/** Some icons have a line below their names. */
const PITCH = 128;

/** Icons at the left edge, above the chat, one below the other: beside them stand the panels of maps, on phones the tasks. */
export class LeftIconView extends IconRowsBase {
  constructor() {
    super({ field: IconField.left, anchor: 'lt', x: 12, y: stage.onMobile ? 180 : 156, columns: 1 });
  }

  protected override get pitch(): number { return PITCH * iconScale(); }

  protected override cells(row: number): Point[] {
    return [{ x: 0, y: row * PITCH }];
  }
}
