import { stage } from '#engine/Stage';
import { IconField } from './functionTable';
import { IconRowsBase } from './IconRowsBase';

/** Icons at the left edge, above the chat; on phones beside the tasks. */
export class LeftIconView extends IconRowsBase {
  constructor() {
    super({ field: IconField.left, anchor: 'lt', x: 12, y: 180, columns: stage.onMobile ? 1 : 2 });
  }
}
