import { EventDispatcher } from '#engine/EventDispatcher';
import { Events } from '#engine/Events';
import { Model } from '#engine/world/Model';
import { fetchBytes } from './fetchBytes';
import type { ModelSource } from './MeshCache';

/** How often a figure that failed to come is asked for again, and after how long. */
const RETRY_MS = [2_000, 10_000, 30_000];

/** Loads one figure. Raises completion when it is there. */
export class ModelSession extends EventDispatcher implements ModelSource {
  content: Model | null = null;
  private destroyed = false;
  private retry: ReturnType<typeof setTimeout> | undefined;
  private failures = 0;

  constructor(readonly url: string) {
    super();
    void this.load();
  }

  private async load(): Promise<void> {
    try {
      const bytes = await fetchBytes(this.url);
      if (this.destroyed) return;
      const model = await Model.parse(bytes);
      if (this.destroyed) {
        model.destroy();
        return;
      }
      this.content = model;
    } catch (error) {
      this.failed(error);
      return;
    }
    this.event(Events.complete, this);
  }

  private failed(error: unknown): void {
    if (this.destroyed) return;
    const wait = RETRY_MS[this.failures];
    this.failures += 1;
    if (wait !== undefined) this.retry = setTimeout(() => void this.load(), wait);
    else console.warn(`figure ${this.url} could not be loaded:`, error);
  }

  destroy(): void {
    this.destroyed = true;
    clearTimeout(this.retry);
    this.offAll();
  }
}
