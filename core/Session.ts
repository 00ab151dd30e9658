import { EventDispatcher } from '#engine/EventDispatcher';
import { Events } from '#engine/Events';
import { CommonPool } from './CommonPool';
import { loadQueue } from './LoadQueue';
import { LoadTask } from './LoadTask';

/**
 * Files that are loaded together. Raises "loaded" (a task) for each, "progress" (0..1), "complete" (itself) once all have
 * come, and "error" (a task) for one that could not be had; `retry` then asks for those again.
 */
export class Session extends EventDispatcher {
  private static readonly pool = new CommonPool(Session, 10, 100, 10);
  static request(): Session {
    return Session.pool.request();
  }

  cacheStatus = 0;
  private tasks: LoadTask[] = [];
  private completed = 0;
  private gone = false;

  get length(): number {
    return this.tasks.length;
  }

  get isComplete(): boolean {
    return this.completed === this.tasks.length;
  }

  getProgress(): number {
    return this.tasks.length ? this.completed / this.tasks.length : 0;
  }

  addTask(task: LoadTask, delayFrame = true): LoadTask {
    if (this.tasks.includes(task)) return task;
    this.tasks.push(task);
    task.session = this;
    task.on(Events.complete, this, this.taskEnded);
    task.on(Events.progress, this, this.taskProgress);
    loadQueue.add(task, delayFrame);
    return task;
  }

  getTask(index: number): LoadTask | undefined {
    return this.tasks[index];
  }

  getLastTask(): LoadTask | undefined {
    return this.tasks.at(-1);
  }

  /** The last one added with that id. */
  getTaskByRid(rid: string): LoadTask | undefined {
    return this.tasks.findLast((task) => task.rid === rid);
  }

  /** Tasks that ended without content. */
  get failures(): LoadTask[] {
    return this.tasks.filter((task) => task.failed);
  }

  /** Goes on without a file that could not be had. */
  skip(task: LoadTask): void {
    if (!task.failed) return;
    task.failed = false;
    this.count();
  }

  /** Asks again for what could not be had. */
  retry(): void {
    for (const task of this.failures) {
      task.failed = false;
      loadQueue.add(task, true);
    }
  }

  reset(): void {
    this.completed = 0;
    this.gone = false;
  }

  /** Ends the session and gives its records back; with the flags the loaded files go too. Once only. */
  destroy(destroyTasks = true, freeResources = true): void {
    if (this.gone) return;
    this.gone = true;
    this.event(Events.close, this);
    const { tasks } = this;
    this.tasks = [];
    for (const task of tasks) loadQueue.remove(task);
    for (const task of tasks) {
      if (destroyTasks) task.destroy(freeResources);
      LoadTask.release(task);
    }
    this.offAll();
    Session.pool.release(this);
  }

  private taskEnded(task: LoadTask): void {
    if (task.failed) {
      this.event(Events.error, task);
      return;
    }
    const { tasks } = this;
    this.event(Events.loaded, task);
    // A listener may have ended the session, and its record may serve another by now.
    if (tasks === this.tasks) this.count();
  }

  private count(): void {
    const { tasks } = this;
    this.completed += 1;
    this.event(Events.progress, this.getProgress());
    if (tasks === this.tasks && this.isComplete) this.event(Events.complete, this);
  }

  private taskProgress(): void {
    this.event(Events.progress, this.getProgress());
  }
}
