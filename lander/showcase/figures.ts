import { EnumPath } from '#core/EnumPath';
import { FileTag } from '#core/FileTag';
import { EnumActor } from '#core/EnumActor';
import { LoadManager } from '#core/LoadManager';
import { LoadTask } from '#core/LoadTask';
import { EventDispatcher } from '#engine/EventDispatcher';
import { Events } from '#engine/Events';
import { EffectSource } from '#engine/world/EffectSource';
import { MeshCache, type MeshUser, type ModelSource } from '#engine/world/MeshCache';
import { moreClips, readFigure } from '#engine/world/files/figureFile';
import type { Model } from '#engine/world/Model';
import { effects } from './effects';

/** They only stand here. What else they do the game fetches for its own. */
moreClips.when = () => {};

const caches = new Map<string, MeshCache>();
let standIn: Model | null = null;

/** Figures of the launcher's screens: each file is fetched once and shared by all that show it. */
export const figures = {
  /** Shown while a figure is on its way. */
  async takeStandIn(bytes: ArrayBuffer): Promise<void> {
    standIn = await readFigure(bytes);
  },

  getMesh(id: string | number, kind: EnumActor, actor: MeshUser): void {
    const key = `${kind}/${id}`;
    let cache = caches.get(key);
    if (!cache || cache.hasFailed) {
      cache = new MeshCache(id, kind);
      if (kind === EnumActor.TYPE_EFFECT) cache.init(effects[id] ? new EffectSource(effects[id].look) : null, null);
      else cache.init(new FigureFile(FileTag.res + LoadManager.Inst().creatActorUrl(id, kind) + EnumPath.lh), standIn);
      caches.set(key, cache);
    }
    cache.putInActor(actor);
  },

  /** The game has its own figures: these are no longer needed. */
  clear(): void {
    for (const cache of caches.values()) cache.destroy();
    caches.clear();
    standIn?.destroy();
    standIn = null;
  },
};

class FigureFile extends EventDispatcher implements ModelSource {
  content: Model | null = null;
  failed = false;
  private readonly session;

  constructor(path: string) {
    super();
    this.session = LoadManager.Inst().loadZip(path, this, this.arrived);
    this.session.on(Events.error, this, () => { this.failed = true; });
  }

  private async arrived(task: LoadTask): Promise<void> {
    try {
      this.content = await readFigure(task.content as ArrayBuffer);
      this.event(Events.complete);
    } catch (error) {
      this.failed = true;
      // Whoever chooses it again gets another one.
      LoadTask.clearRes(task.url);
      console.warn('a figure cannot be read:', error);
    }
  }

  /** The file stays: the game shows the same figure. */
  destroy(): void {
    this.offAll();
    this.session.destroy(true, false);
  }
}
