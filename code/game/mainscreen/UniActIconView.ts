import { Events } from '#engine/Events';
import type { ActivityIconView } from './ActivityIconView';
import { IconField } from './functionTable';
import { TopIconRows } from './TopIconRows';

/** Activities of several servers, below the others where there are such. */
export class UniActIconView extends TopIconRows {
  constructor(private readonly others?: ActivityIconView) {
    super(IconField.jointActivities);
    others?.on(Events.change, this, this.updateCommonButton);
  }

  protected override get firstRow(): number {
    return this.others?.endRow ?? 0;
  }
}
