/*
 * Hands the loaded bytes of an archive to a BufferCache and passes its completion on to take, its
 * failure to cannotRead. The session owns that cache until destroy; getRes looks up built pieces
 * in it and gives null while there is none.
 */
import type { LoadTask } from '#core/LoadTask';
import { Events } from '#engine/Events';
import type { Model } from '#engine/world/Model';
import type { BufferCache } from './BufferCache';
import { FigureSession } from './FigureSession';

/** A figure whose files come as one archive. */
export class ArchiveSession extends FigureSession {
  private buffer: BufferCache | null = null;

  constructor(url: string, private readonly resourceId: number | string, private readonly resourceType: number) {
    super(url, 'buffer');
  }

  protected override read(task: LoadTask): void {
    // The session may be destroyed while the script is on its way; then no cache is made.
    import('./BufferCache').then((script) => { if (!this.destroyed) this.open(task, script); }, (error: unknown) => this.cannotRead(error));
  }

  /** Few players get archives: what reads them is a script of its own. */
  private open(task: LoadTask, script: { BufferCache: typeof BufferCache }): void {
    this.buffer = new script.BufferCache(this.resourceId, this.resourceType, { rid: task.rid, url: task.url });
    // Both listeners stand before parsing starts, so that neither outcome is missed.
    this.buffer.on(Events.complete, this, (model: Model) => this.take(model));
    this.buffer.on(Events.error, this, (reason: string) => this.cannotRead(reason));
    this.buffer.parseEdat(task.content as ArrayBuffer);
  }

  getRes(url: string): unknown { return this.buffer?.getRes(url) ?? null; }

  override destroy(): void {
    super.destroy();
    this.buffer?.destroy();
    this.buffer = null;
  }
}
