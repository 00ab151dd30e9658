import { EventDispatcher } from '#engine/EventDispatcher';
import { FileTag } from './FileTag';
import { LoadManager } from './LoadManager';
import { page } from './page';
import { TimerManager } from './TimerManager';
import { unzipPackage } from './unzipPackage';
import { WebParam } from './WebParam';
import type { FromWorker, ToWorker } from './workerMessages';

/** `reason`: why the package could not be opened. */
type Done = (reason?: string) => void;

/** Packages up to this size are opened sooner here than the worker could be asked. */
const SMALL = 16_384;

/**
 * The page's side of the background worker. Raises "workerData" for each file of a package, an `UnzippedFile`. Native
 * shells have no worker: there the main thread opens packages, with the same results.
 */
export class WorkerMain extends EventDispatcher {
  private static instance: WorkerMain | undefined;
  static Inst(): WorkerMain {
    return (WorkerMain.instance ??= new WorkerMain());
  }

  worker: Worker | null = null;
  private lastTask = 0;
  /** Who waits for the end of his package. */
  private readonly waiting = new Map<number, Done>();
  /** Packages sent to a worker that has not answered anything yet: its script may never arrive. */
  private unanswered: (() => void)[] = [];
  private hasAnswered = false;
  private address = '';

  private constructor() {
    super();
    if (typeof Worker === 'undefined' || page.isAndroidNative || page.isIOSNative) return;
    try {
      this.start(WebParam.Inst().baseUrl);
    } catch (error) {
      // Its script lies elsewhere, or the page allows none: the main thread does its work.
      console.error('workerError:', error);
    }
  }

  /** The page was hidden or shown again: while it is hidden, the worker ticks for it. */
  minisize(): void {
    this.worker?.postMessage({ type: globalThis.document?.visibilityState === 'hidden' ? 'timerStart' : 'timerStop' } satisfies ToWorker);
  }

  /** Opens a package. `done` runs after its last file, or with the reason why none will come. */
  loadAsyncZip(content: ArrayBuffer | Uint8Array, filetype = 'json', param: unknown = null, useCompressTexture = false, done: Done | null = null): void {
    this.lastTask += 1;
    const task = this.lastTask;
    if (done) this.waiting.set(task, done);
    const openHere = (): void => {
      try {
        unzipPackage(content, filetype, param, (file) => this.receive(file));
        this.receive({ type: 'done', task });
      } catch (error) {
        this.receive({ type: 'done', task, reason: error instanceof Error ? error.message : String(error) });
      }
    };
    if (this.worker && content.byteLength > SMALL) {
      if (!this.hasAnswered) this.unanswered.push(openHere);
      this.worker.postMessage({ type: 'analysisZip', task, content, filetype, param, useCompressTexture } satisfies ToWorker);
      return;
    }
    // Never inside the call: the caller may not be ready for its files.
    setTimeout(openHere);
  }

  private start(baseUrl: string): void {
    let path = LoadManager.addVersion(`libs/workertimer.${FileTag.script}`);
    const isDevelopment = page.debug || page.debugWeb;
    if (page.gameversion?.Workertimer) path = page.gameversion.Workertimer;
    else if (!isDevelopment) console.warn('the page does not name the worker script; taking', path);
    const address = new URL(baseUrl + path, globalThis.location?.href).href;
    if (address === this.address) return;
    this.address = address;
    // The script may live on another origin, where a worker cannot be started from directly.
    const own = isDevelopment ? address : URL.createObjectURL(new Blob([`import ${JSON.stringify(address)};`], { type: 'text/javascript' }));
    this.worker = new Worker(own, { type: 'module' });
    this.worker.onmessage = ({ data }: MessageEvent<FromWorker>) => {
      this.hasAnswered = true;
      this.unanswered = [];
      this.receive(data);
    };
    this.worker.onerror = (event) => this.onError(event);
    // The game may have been opened in the background: nothing tells of that later.
    this.minisize();
  }

  private receive(message: FromWorker): void {
    if (message === 'timerStart') TimerManager.Inst().workerUpdateTimer();
    else if (message?.type === 'analysisZip') this.event('workerData', message);
    else if (message?.type === 'done') {
      const { task, reason } = message;
      const done = this.waiting.get(task);
      this.waiting.delete(task);
      if (reason !== undefined) console.error('a package could not be opened:', reason);
      done?.(reason);
    }
  }

  /** Without its script the worker answers nothing: the main thread does its work. Else whoever waits must hear of it. */
  private onError(event: ErrorEvent): void {
    console.error(`workerError:${event.message ?? 'the script did not arrive'}${new Date().toString()}`);
    if (!this.hasAnswered) {
      this.worker?.terminate();
      this.worker = null;
      for (const openHere of this.unanswered.splice(0)) openHere();
      // Whoever copied only his art to the art's host has it beside the page. Without it the game stands still in a hidden tab.
      this.start('');
      return;
    }
    for (const done of this.waiting.values()) done('the background worker failed');
    this.waiting.clear();
  }
}
