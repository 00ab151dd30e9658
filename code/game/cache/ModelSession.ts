import { Session } from '#core/Session';
import { EventDispatcher } from '#engine/EventDispatcher';
import { Events } from '#engine/Events';
import { Model } from '#engine/world/Model';
import { Common } from '#game/Common';
import type { ModelSource } from './MeshCache';

/** A figure that could not be had is asked for again after these times. */
const RETRY_MS = [2_000, 10_000, 30_000];

/** Loads one figure from a file of its own. Raises completion when it is there. */
export class ModelSession extends EventDispatcher implements ModelSource {
  content: Model | null = null;
  failed = false;
  private readonly session = Session.request();
  private destroyed = false;
  private retry = -1;
  private failures = 0;

  constructor(readonly url: string) {
    super();
    this.session.on(Events.complete, this, this.arrived);
    this.session.on(Events.error, this, this.missed);
    this.session.addTask(Common.ldrMgr.getTask(url, '', 'mesh'), false);
  }

  private arrived(session: Session): void {
    const content = session.getTask(0)?.content;
    if (content instanceof Model) this.take(content);
    else {
      Model.parse(content as ArrayBuffer).then(
        (model) => this.take(model),
        (error: unknown) => {
          this.failed = true;
          console.warn(`figure ${this.url} cannot be read:`, error);
        },
      );
    }
  }

  private take(model: Model): void {
    if (this.destroyed) {
      model.destroy();
      return;
    }
    this.content = model;
    this.event(Events.complete);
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
