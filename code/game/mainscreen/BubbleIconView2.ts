import { IconField } from './functionTable';
import { IconRowsBase } from './IconRowsBase';

/** More of what asks for the player. */
export class BubbleIconView2 extends IconRowsBase {
  constructor() {
    super({ field: IconField.moreBubbles, anchor: 'b', x: 0, y: -304, columns: 6 });
  }
}
