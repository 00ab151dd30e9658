import type { LoadTask } from '#core/LoadTask';
import { Session } from '#core/Session';
import { EventDispatcher } from '#engine/EventDispatcher';
import { Events } from '#engine/Events';
import type { ModelSource } from '#engine/world/MeshCache';
import type { Model } from '#engine/world/Model';
import { Common } from '#game/Common';

/** A figure that could not be had is asked for again after these times. */
const RETRY_MS = [2_000, 10_000, 30_000];

/** Loads one figure from a file. Raises completion when it is there. */
export abstract class FigureSession extends EventDispatcher implements ModelSource {
  content: Model | null = null;
  failed = false;
  protected destroyed = false;
  private readonly session = Session.request();
  private retry = -1;
  private failures = 0;

  constructor(readonly url: string, kind: 'mesh' | 'buffer') {
    super();
    this.session.on(Events.complete, this, this.arrived);
    this.session.on(Events.error, this, this.missed);
    this.session.addTask(Common.ldrMgr.getTask(url, '', kind), false);
  }

  private arrived(session: Session): void {
    this.read(session.getTask(0)!);
  }

  /** Makes the figure of what has come, and hands it to `take`. */
  protected abstract read(task: LoadTask): void;

  protected take(model: Model): void {
    if (this.destroyed) {
      model.destroy();
      return;
    }
    this.content = model;
    this.event(Events.complete);
  }

  protected cannotRead(error: unknown): void {
    this.failed = true;
    console.warn(`figure ${this.url} cannot be read:`, error);
  }

  private missed(): void {
    const wait = RETRY_MS[this.failures];
    this.failures += 1;
    if (wait === undefined) this.failed = true;
    else this.retry = Common.timMgr.setTimeout(this, this.again, wait);
  }

  private again(): void {
    if (!this.destroyed) this.session.retry();
  }

  destroy(): void {
    if (this.destroyed) return;
    this.destroyed = true;
    Common.timMgr.clearTask(this.retry);
    this.session.destroy();
    this.offAll();
  }
}
