import { IconField } from './functionTable';
import { IconRowsBase } from './IconRowsBase';

/** The player's own things, bottom right. */
export class ToolIconView extends IconRowsBase {
  constructor() {
    super({ field: IconField.tools, anchor: 'rb', x: -12, y: -8, columns: () => 6 });
  }
}
