import { EventDispatcher } from '#engine/EventDispatcher';
import { Events } from '#engine/Events';
import { runHandler, type HandlerLike } from '#engine/Handler';
import { Loader, type ResourceKind } from '#engine/Loader';
import { CommonPool } from './CommonPool';
import { TimerManager } from './TimerManager';

/** Pauses before data that did not arrive is asked for again. */
const RETRY_MS = [1000, 3000];

/** As it stands in the addresses of versioned files and folders. */
const VERSION = /_v\d+(?=\/|\.\w+$)/g;

/** One file on its way. Raises "progress" (0..1), then "complete" with itself, whether the file came or not. */
export class LoadTask extends EventDispatcher {
  private static readonly pool = new CommonPool(LoadTask, 30, 200, 10);
  static request(): LoadTask {
    return LoadTask.pool.request();
  }
  static release(task: LoadTask): void {
    LoadTask.pool.release(task);
  }
  /** Drops a file that has been used from the loader's memory. One that somebody waits for stays. */
  static clearRes(url: string, _force = true): void {
    for (const address of [url, url.replace(VERSION, '')]) if (Loader.getRes(address) !== null) Loader.clearRes(address);
  }

  cacheStatus = 0;
  /** The path as it was asked for. */
  rid = '';
  rurl = '';
  /** The address really loaded, with its version. */
  url = '';
  /** The same without: the loader knows files by it. */
  source = '';
  type: ResourceKind = 'auto';
  /** 0 data, 1 scenes. Lower goes first. */
  priority = 0;
  /** 1 data, 3 scenes. */
  resType = 0;
  /** Runs with the task once its content is there. */
  initobj: HandlerLike = null;
  session: EventDispatcher | null = null;
  content: unknown = null;
  isComplete = false;
  /** It ended without content. */
  failed = false;
  private tries = 0;
  /** Gives the running request up; tells the queue that its place is free. */
  private stop: (() => void) | null = null;
  private ended: (() => void) | null = null;
  /** Grows with each use of the record, so that a late answer to an earlier one does nothing. */
  private use = 0;

  /** Fetches the file. `ended` runs in any case, also when the task is given up. */
  load(ended: (() => void) | null = null): void {
    const { use } = this;
    this.failed = false;
    this.ended = ended;
    this.stop = Loader.load(this.source || this.url, this.type, (content) => {
      if (use === this.use) this.take(content);
    }, (part) => {
      if (use === this.use) this.event(Events.progress, part);
    });
  }

  private take(content: unknown): void {
    const { use } = this;
    this.stop = null;
    this.end();
    this.content = content;
    this.isComplete = content !== null && content !== undefined;
    if (!this.isComplete && this.resType === 1 && this.tries < RETRY_MS.length) {
      TimerManager.Inst().setTimeout(this, () => { if (use === this.use) this.load(); }, RETRY_MS[this.tries]);
      this.tries += 1;
      return;
    }
    this.failed = !this.isComplete;
    // Before the session hears of it: the last file is in its place when the session completes.
    if (this.isComplete) runHandler(this.initobj, this);
    if (use === this.use) this.event(Events.complete, this);
  }

  private end(): void {
    const { ended } = this;
    this.ended = null;
    ended?.();
  }

  reset(): void {
    this.use += 1;
    this.offAll();
    this.stop?.();
    this.stop = null;
    this.end();
    this.rid = '';
    this.rurl = '';
    this.url = '';
    this.source = '';
    this.type = 'auto';
    this.priority = 0;
    this.resType = 0;
    this.initobj = null;
    this.session = null;
    this.content = null;
    this.isComplete = false;
    this.failed = false;
    this.tries = 0;
  }

  destroy(freeResource = true): void {
    if (freeResource && this.isComplete) LoadTask.clearRes(this.url);
    this.reset();
  }
}
