import { IconField } from './functionTable';
import { IconRowsBase } from './IconRowsBase';

/** What asks for the player at this moment, above the skills. */
export class BubbleIconView extends IconRowsBase {
  constructor() {
    super({ field: IconField.bubbles, anchor: 'b', x: 0, y: -192, columns: 6 });
  }
}
