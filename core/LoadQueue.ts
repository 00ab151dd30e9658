import type { LoadTask } from './LoadTask';

const PARALLEL = 8;

/** Tasks on their way: the lowest priority number first, in the order asked within one priority. */
class LoadQueue {
  private waiting: LoadTask[] = [];
  private running = 0;

  /** `gather` lets all that is asked for in one go be sorted first. */
  add(task: LoadTask, gather: boolean): void {
    this.waiting.push(task);
    if (gather) queueMicrotask(this.next);
    else this.next();
  }

  /** A task that was given up before its turn. */
  remove(task: LoadTask): void {
    const at = this.waiting.indexOf(task);
    if (at >= 0) this.waiting.splice(at, 1);
  }

  private readonly next = (): void => {
    while (this.running < PARALLEL && this.waiting.length) {
      let first = 0;
      for (let i = 1; i < this.waiting.length; i++) if (this.waiting[i].priority < this.waiting[first].priority) first = i;
      const [task] = this.waiting.splice(first, 1);
      this.running += 1;
      task.load(this.ended);
    }
  };

  private readonly ended = (): void => {
    this.running -= 1;
    this.next();
  };
}

export const loadQueue = new LoadQueue();
