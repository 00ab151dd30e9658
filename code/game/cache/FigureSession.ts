import { LoadTask } from '#core/LoadTask';
import { Session } from '#core/Session';
import { EventDispatcher } from '#engine/EventDispatcher';
import { Events } from '#engine/Events';
import { retryMs } from '#engine/retryMs';
import type { ModelSource } from '#engine/world/MeshCache';
import type { Model } from '#engine/world/Model';
import { Common } from '#game/Common';

/** After so many failures whoever needs the figure anew asks at once. Those who wait for it hear of it whenever it comes. */
const MANY = 3;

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
    this.failed = false;
    this.event(Events.complete);
  }

  protected cannotRead(error: unknown): void {
    this.failed = true;
    // Whoever needs it anew gets another one.
    LoadTask.clearRes(this.url);
    console.warn(`figure ${this.url} cannot be read:`, error);
  }

  private missed(): void {
    this.retry = Common.timMgr.setTimeout(this, this.again, retryMs(this.failures));
    this.failures += 1;
    this.failed = this.failures > MANY;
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
