import type { ActivityIconView } from './ActivityIconView';
import { IconField } from './functionTable';
import { TopIconRows } from './TopIconRows';

/** Activities of several servers, after the others where there are such. */
export class UniActIconView extends TopIconRows {
  constructor(others?: ActivityIconView) {
    super(IconField.jointActivities, others);
  }
}
