import { IconField } from './functionTable';
import { TopIconRows } from './TopIconRows';

/** Activities of several servers, below the others. */
export class UniActIconView extends TopIconRows {
  constructor() {
    super(IconField.jointActivities, 232);
  }
}
