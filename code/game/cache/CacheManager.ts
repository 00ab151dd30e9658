import { EnumActor } from '#core/EnumActor';
import type { Model } from '#engine/world/Model';
import { Common } from '#game/Common';
import { Game } from '#game/Game';
import { MeshCache, type MeshUser } from './MeshCache';

const SWEEP_MS = 60_000;

/** Small things show nothing while they load; a grey man in place of a sword would only startle. */
const small: ReadonlySet<number> = new Set([EnumActor.TYPE_WING, EnumActor.TYPE_WEAPON, EnumActor.TYPE_EFFECT, EnumActor.TYPE_MOUNT, EnumActor.TYPE_GODWEAPON]);

/** Owns the shared figures and small pictures of the client. */
export class CacheManager {
  /** Stands in for figures while they load. */
  replaceRole: Model | null = null;
  private readonly _meshCache = new Map<string, MeshCache>();
  private readonly _ignoreMeshCache = new Set<string>();

  constructor() {
    Common.timMgr.setInterval(this, this.clearAll, SWEEP_MS);
  }

  /** The entry of a figure, loaded on its first use. An actor gets it, or a placeholder until it is there. */
  getMesh(id: number | string, kind: number, actor: MeshUser | null = null, _priority = 1): MeshCache {
    const key = `${id}/${kind}`;
    let entry = this._meshCache.get(key);
    if (!entry) {
      entry = new MeshCache(id, kind);
      this._meshCache.set(key, entry);
      entry.init(Game.assetLoad.loadActor(id, kind), small.has(kind) ? null : this.replaceRole);
    }
    entry.putInActor(actor);
    return entry;
  }

  hasEffect(id: number | string): boolean {
    return this._meshCache.get(`${id}/${EnumActor.TYPE_EFFECT}`)?.hasLoadComplete ?? false;
  }

  /** Frees a figure now, unless it is pinned or shown. */
  clearMesh(param: { rid: number | string; resourceType: number }): void {
    const key = `${param.rid}/${param.resourceType}`;
    const entry = this._meshCache.get(key);
    if (entry && !this._ignoreMeshCache.has(key) && entry.canDestroy) this.free(key, entry);
  }

  addMeshCacheIgnore(id: number | string, kind: number): void { this._ignoreMeshCache.add(`${id}/${kind}`); }
  removeMeshCacheIgnore(id: number | string, kind: number): void { this._ignoreMeshCache.delete(`${id}/${kind}`); }
  hasIgnoreMesh(id: number | string, kind: number): boolean { return this._ignoreMeshCache.has(`${id}/${kind}`); }

  get meshCount(): number { return this._meshCache.size; }

  clearAll(): void {
    for (const [key, entry] of this._meshCache) if (!this._ignoreMeshCache.has(key) && entry.canDestroy) this.free(key, entry);
  }

  private free(key: string, entry: MeshCache): void {
    this._meshCache.delete(key);
    entry.destroy();
  }
}
