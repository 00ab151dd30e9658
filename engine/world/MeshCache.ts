import { EventDispatcher } from '../EventDispatcher';
import { Events } from '../Events';
import type { Model } from './Model';
import type { ModelInstance } from './ModelInstance';

/** Who shows a model. */
export interface MeshUser extends EventDispatcher {
  needMesh(id: number | string, kind: number): boolean;
  meshReady(instance: ModelInstance | null, placeholder: boolean): void;
}

/** A model on its way. Raises completion when `content` is there. */
export interface ModelSource extends EventDispatcher {
  readonly content: Model | null;
  /** It could not be had, and nobody tries any more. */
  readonly failed?: boolean;
  /** What an unpacked archive holds under an address. */
  getRes?(url: string): unknown;
  destroy(): void;
}

const RELEASED = 'released';

/** One loaded model, for everybody who shows it. Raises completion once it is there. */
export class MeshCache extends EventDispatcher {
  hasLoadComplete = false;
  destroyed = false;
  private model: Model | null = null;
  private source: ModelSource | null = null;
  private placeholder: Model | null = null;
  private readonly waiting = new Set<MeshUser>();

  constructor(readonly resourceId: number | string, readonly resourceType: number) {
    super();
  }

  /** Without a source, because the kind has no loader, the entry never completes. */
  init(source: ModelSource | null, placeholder: Model | null): void {
    this.source?.destroy();
    this.source = source;
    this.placeholder = placeholder;
    if (source?.content) this.loadComplete();
    else source?.on(Events.complete, this, this.loadComplete);
  }

  /** Gives the actor its figure: at once when the model is there, else a placeholder and the figure later. */
  putInActor(actor: MeshUser | null): void {
    if (!actor || this.destroyed) return;
    if (this.model) {
      if (actor.needMesh(this.resourceId, this.resourceType)) actor.meshReady(this.model.instantiate(), false);
      return;
    }
    if (this.waiting.has(actor)) return;
    this.waiting.add(actor);
    actor.on(RELEASED, this, this.forget);
    if (this.placeholder) actor.meshReady(this.placeholder.instantiate(), true);
    else actor.meshReady(null, false);
  }

  /** What stands in for the model has come later than those who wait for it. */
  standIn(placeholder: Model): void {
    if (this.model || this.destroyed) return;
    this.placeholder = placeholder;
    for (const actor of [...this.waiting]) actor.meshReady(placeholder.instantiate(), true);
  }

  /** Nobody shows the loaded model. */
  get canDestroy(): boolean { return this.model !== null && this.model.instances === 0; }

  /** The model could not be had. A new `init` tries again for those who still wait. */
  get hasFailed(): boolean { return this.source?.failed ?? false; }

  /** When memory is short: also an entry that holds nothing and never will. */
  get canForceDestroy(): boolean { return this.canDestroy || (this.hasFailed && this.waiting.size === 0); }

  getRes(url: string): unknown { return this.source?.getRes?.(url) ?? null; }

  /** Bytes on the graphics card, roughly. */
  get memory(): number { return this.model?.memory ?? 0; }

  private loadComplete(): void {
    if (this.destroyed || this.model) return;
    this.model = this.source?.content ?? null;
    if (!this.model) return;
    this.hasLoadComplete = true;
    const actors = [...this.waiting].reverse();
    for (const actor of actors) this.forget(actor);
    for (const actor of actors) if (actor.needMesh(this.resourceId, this.resourceType)) actor.meshReady(this.model.instantiate(), false);
    this.event(Events.complete, this);
  }

  private forget(actor: MeshUser): void {
    if (this.waiting.delete(actor)) actor.off(RELEASED, this, this.forget);
  }

  destroy(): void {
    if (this.destroyed) return;
    this.destroyed = true;
    for (const actor of [...this.waiting]) this.forget(actor);
    this.model?.destroy();
    this.model = null;
    this.source?.destroy();
    this.source = null;
    this.offAll();
  }
}
