import type { ValueOf } from './record';
import type { taskInfo } from './TaskRecords';

type Wire = ValueOf<typeof taskInfo>;

/** A task that the player has or had. */
export class TaskInfo implements Wire {
  id = 0;
  state = 0;
  progress1 = 0;
  progress2 = 0;
  progress3 = 0;
  times = 0;
  remain = 0;

  constructor(values?: Partial<Wire>) {
    Object.assign(this, values);
  }

  /** Takes over what another record says. Tells whether the task came into another state. */
  update(other: Wire): boolean {
    const isNewState = other.state !== this.state;
    Object.assign(this, other);
    return isNewState;
  }
}
