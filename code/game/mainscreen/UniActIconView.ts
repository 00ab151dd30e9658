import { Events } from '#engine/Events';
import type { ActivityIconView } from './ActivityIconView';
import { IconField } from './functionTable';
import { TopIconRows } from './TopIconRows';

/** So many rows of other activities have room above. */
const ROWS_ABOVE = 2;

/** Activities of several servers, below the others where there are such. */
export class UniActIconView extends TopIconRows {
  constructor(private readonly others?: ActivityIconView) {
    super(IconField.jointActivities, 232);
    others?.on(Events.change, this, this.updateCommonButton);
  }

  protected override get firstRow(): number {
    return Math.max(0, (this.others?.endRow ?? 0) - ROWS_ABOVE);
  }
}
