import type { Texture } from 'three';
import { named } from '#core/EName';
import { EnumActor } from '#core/EnumActor';
import { EnumPath } from '#core/EnumPath';
import { FileTag } from '#core/FileTag';
import { LoadTask } from '#core/LoadTask';
import type { Session } from '#core/Session';
import { Events } from '#engine/Events';
import { Loader } from '#engine/Loader';
import type { Picture } from '#engine/Picture';
import { pictures } from '#engine/pictures';
import { retryMs } from '#engine/retryMs';
import { loadTexture } from '#engine/world/loadTexture';
import { MeshCache, type MeshUser } from '#engine/world/MeshCache';
import type { Model } from '#engine/world/Model';
import { ActorType } from '#game/actors/ActorType';
import { Common } from '#game/Common';
import { Game } from '#game/Game';
import { ModuleEvent } from '#game/ModuleEvent';

const SWEEP_MS = 60_000;
/** An icon that nobody shows is kept this long, for the panel that opens again. */
const ICON_KEPT_MS = 30_000;
/** Figures may hold this much before a memory clear frees what nobody shows, in MiB. */
const MOST_MEMORY = 800;

const LOADING = 1;
const LOADED = 2;

/** Panels hear of an atlas, by its key, as they do of an icon. */
const ATLAS_COMPLETE = named<[key: string, content: unknown]>(ModuleEvent.item_texture_load_complete);

/** Small things show nothing while they load: a grey man in place of a sword would only startle. */
const small: ReadonlySet<number> = new Set([EnumActor.TYPE_WING, EnumActor.TYPE_WEAPON, EnumActor.TYPE_EFFECT, EnumActor.TYPE_MOUNT]);

interface IconUse {
  /** First request or last release. */
  time: number;
  count: number;
}

/** Whom an icon is loaded for. */
interface IconHolder {
  rid: number | string;
  type: string;
}

/** Owns the figures that actors share, and the small pictures that panels do. */
export class CacheManager {
  private _replaceRole: Model | null = null;
  private readonly _meshCache = new Map<string, MeshCache>();
  private readonly _ignoreMeshCache = new Set<string>();
  /** By type and id: the address of a loaded icon, or that it is loading. */
  private readonly _itemTexture = new Map<string, Map<number | string, string | typeof LOADING>>();
  private readonly _clearItemTexture = new Map<string, IconUse>();
  private readonly _ignoreItemTexture = new Set<string>();
  /** Icons that did not come: how often in vain, and the timer that asks for each again. */
  private readonly missingIcons = new Map<string, { failures: number; retry: number }>();
  private readonly _effect = new Map<string, Texture | typeof LOADING>();
  private readonly _commAnim = new Map<string, { state: typeof LOADING | typeof LOADED; content: unknown }>();

  constructor() {
    Common.timMgr.setInterval(this, this.clearAll, SWEEP_MS);
    Loader.held = (url) => this.getRes(url);
  }

  // ---- figures ----

  /** Stands in for figures while they load; start-up fills it in. */
  get replaceRole(): Model | null { return this._replaceRole; }
  set replaceRole(model: Model | null) {
    this._replaceRole = model;
    if (!model) return;
    for (const entry of this._meshCache.values()) if (!small.has(entry.resourceType)) entry.standIn(model);
  }

  /** The entry of a figure, loaded on its first use. An actor gets it, or a placeholder until it is there. */
  getMesh(id: number | string, kind: number, actor: MeshUser | null = null, priority = 1): MeshCache {
    const key = keyOf(id, kind);
    let entry = this._meshCache.get(key);
    if (!entry || entry.hasFailed) {
      entry ??= new MeshCache(id, kind);
      this._meshCache.set(key, entry);
      entry.init(Game.assetLoad.loadActor(id, kind, priority), small.has(kind) ? null : this.replaceRole);
    }
    entry.putInActor(actor);
    return entry;
  }

  hasEffect(id: number | string): boolean {
    return this._meshCache.get(keyOf(id, EnumActor.TYPE_EFFECT))?.hasLoadComplete ?? false;
  }

  /** What an unpacked figure holds under an address, or null when the address has to be loaded as usual. */
  getRes(url: string): unknown {
    if (!Game.useEdat || !url) return null;
    const extension = url.slice(url.lastIndexOf('.') + 1);
    const start = url.indexOf(EnumPath.BP_ACTORS);
    if (start < 0 || extension === FileTag.edat || extension === FileTag.cdat) return null;
    const [word, ...rest] = url.slice(start + EnumPath.BP_ACTORS.length).split('/');
    const kind = ActorType.getType(word);
    const isRole = kind === EnumActor.TYPE_ROLE;
    const sex = url.includes(`${EnumPath.BP_ACTORS}${ActorType.TYPE_ROLE}/1`) ? 1 : 2;
    let folder = rest[isRole ? 1 : 0] ?? '';
    const version = folder.lastIndexOf('_v');
    if (!Game.debug && !Game.debugWeb && version >= 0) folder = folder.slice(0, version);
    const id = isRole ? 10_000 * sex + Number(folder) : folder;
    return this._meshCache.get(keyOf(id, kind))?.getRes(url) ?? null;
  }

  /** Frees a figure now, unless it is pinned or shown. */
  clearMesh(param: { rid: number | string; resourceType: number }): void {
    const key = keyOf(param.rid, param.resourceType);
    const entry = this._meshCache.get(key);
    if (entry && !this._ignoreMeshCache.has(key) && entry.canDestroy) this.free(key, entry, 'clear MeshCache:');
  }

  /** Pinned figures stay in memory. Taking off a pin that was never set is harmless. */
  addMeshCacheIgnore(id: number | string, kind: number): void { this._ignoreMeshCache.add(keyOf(id, kind)); }
  removeMeshCacheIgnore(id: number | string, kind: number): void { this._ignoreMeshCache.delete(keyOf(id, kind)); }
  hasIgnoreMesh(id: number | string, kind: number): boolean { return this._ignoreMeshCache.has(keyOf(id, kind)); }

  /** Figures that are held, for checks that nothing piles up. */
  get meshCount(): number { return this._meshCache.size; }

  private free(key: string, entry: MeshCache, why: string): void {
    Game.trace?.(why + key);
    this._meshCache.delete(key);
    entry.destroy();
  }

  // ---- icons ----

  /**
   * The picture of an icon, or null while it loads: "item_texture_load_complete" then brings it. Every call is one
   * user more, whatever it answers, and needs one `clearIconTexture`.
   */
  getIconTexture(rid: number | string, type: string): Picture | null {
    if (!Number(rid) && !isName(rid)) return null;
    const key = keyOf(rid, type);
    const use = this._clearItemTexture.get(key);
    if (use) use.count += 1;
    else this._clearItemTexture.set(key, { time: performance.now(), count: 1 });
    let icons = this._itemTexture.get(type);
    if (!icons) this._itemTexture.set(type, (icons = new Map()));
    const known = icons.get(rid);
    if (known === LOADING) return null;
    if (known) return pictures.get(known);
    this.loadIcon(rid, type);
    return null;
  }

  private loadIcon(rid: number | string, type: string): void {
    this._itemTexture.get(type)?.set(rid, LOADING);
    Common.timMgr.clearTask(this.missingIcons.get(keyOf(rid, type))?.retry ?? -1);
    const session = Game.assetLoad.loadGUITexture(rid, type);
    session.on(Events.complete, this, this.iconArrived, [{ rid, type }]);
    session.on(Events.error, this, this.iconFailed, [{ rid, type }]);
  }

  private iconArrived(holder: IconHolder, session: Session): void {
    const { rurl } = session.getTask(0)!;
    session.destroy(true, false);
    this.missingIcons.delete(keyOf(holder.rid, holder.type));
    const icons = this._itemTexture.get(holder.type);
    // A memory clear may have dropped it meanwhile; then the next request loads it again.
    if (icons?.get(holder.rid) !== LOADING) return;
    icons.set(holder.rid, rurl);
    // Its users may all have gone while it loaded; then it waits here for the next sweep.
    const key = keyOf(holder.rid, holder.type);
    if (!this._clearItemTexture.has(key)) this._clearItemTexture.set(key, { time: performance.now(), count: 0 });
    Common.evtMgr.dispatch(ModuleEvent.item_texture_load_complete, holder, pictures.get(rurl));
  }

  /** Not remembered, so that the next panel that needs the icon asks again. Those that stand wait for it: after a while it is asked for by itself. */
  private iconFailed(holder: IconHolder, task: LoadTask): void {
    const icons = this._itemTexture.get(holder.type);
    if (icons?.get(holder.rid) === LOADING) icons.delete(holder.rid);
    (task.session as Session | null)?.destroy();
    const { rid, type } = holder;
    const key = keyOf(rid, type);
    const { failures } = this.missingIcons.get(key) ?? { failures: 0 };
    const retry = Common.timMgr.setTimeout(this, () => {
      if (this._clearItemTexture.get(key)?.count && !this._itemTexture.get(type)?.has(rid)) this.loadIcon(rid, type);
    }, retryMs(failures));
    this.missingIcons.set(key, { failures: failures + 1, retry });
  }

  /** A user has stopped showing an icon. */
  clearIconTexture(rid: number | string, type: string): void {
    const key = keyOf(rid, type);
    const use = this._clearItemTexture.get(key);
    if (!use || this._ignoreItemTexture.has(key)) return;
    use.count = Math.max(0, use.count - 1);
    use.time = performance.now();
  }

  /** Runs `then` once an icon can be shown: at once, or when it has come. What takes longer than `mostMs` is not waited for. */
  whenIcon(rid: number | string, type: string, mostMs: number, then: () => void): void {
    const { evtMgr, timMgr } = Common;
    const waits = {};
    const end = (): void => {
      evtMgr.cancel(ModuleEvent.item_texture_load_complete, waits, onIcon);
      timMgr.clearAll(waits);
      this.clearIconTexture(rid, type);
    };
    const onIcon = (holder: IconHolder): void => {
      if (keyOf(holder.rid, holder.type) !== keyOf(rid, type)) return;
      then();
      end();
    };
    const isThere = this.getIconTexture(rid, type) !== null;
    evtMgr.listen(ModuleEvent.item_texture_load_complete, waits, onIcon);
    if (isThere) onIcon({ rid, type });
    else timMgr.setTimeout(waits, end, mostMs);
  }

  addIconTextureIgnore(rid: number | string, type: string): void { this._ignoreItemTexture.add(keyOf(rid, type)); }
  removeIconTextureIgnore(rid: number | string, type: string): void { this._ignoreItemTexture.delete(keyOf(rid, type)); }

  private dropIcon(key: string): void {
    const cut = key.lastIndexOf('/');
    const icons = this._itemTexture.get(key.slice(cut + 1));
    if (!icons) return;
    for (const [rid, url] of icons) {
      if (String(rid) !== key.slice(0, cut)) continue;
      if (url !== LOADING) {
        LoadTask.clearRes(url, true);
        icons.delete(rid);
      }
      return;
    }
  }

  // ---- textures of effects, atlases of animations ----

  /** A texture of the world, or null while it loads: "effect_load_complete"(path, texture) then brings it. */
  getEffectTexture(path: string): Texture | null {
    const key = FileTag.res + path;
    const known = this._effect.get(key);
    if (known) return known === LOADING ? null : known;
    this._effect.set(key, LOADING);
    loadTexture(key, (texture) => {
      if (!texture) {
        this._effect.delete(key);
        return;
      }
      this._effect.set(key, texture);
      Common.evtMgr.dispatch(ModuleEvent.effect_load_complete, path, texture);
    });
    return null;
  }

  /** What an atlas lists, or null while it loads: "item_texture_load_complete"(address, content) then brings it. */
  getAnimTexture(url: string): unknown {
    const folder = url.includes(EnumPath.BP_ATLAS) ? url : EnumPath.BP_ATLAS + url;
    const key = folder.includes(FileTag.d) ? folder : `${folder}.${FileTag.atlas}`;
    const known = this._commAnim.get(key);
    if (known) return known.state === LOADED ? known.content : null;
    this._commAnim.set(key, { state: LOADING, content: null });
    const session = Common.ldrMgr.loadTextureAtlas(key, null);
    session.on(Events.complete, this, this.atlasArrived, [key]);
    session.on(Events.error, this, this.atlasFailed, [key]);
    return null;
  }

  private atlasArrived(key: string, session: Session): void {
    const content = session.getTask(0)!.content;
    session.destroy(true, false);
    this._commAnim.set(key, { state: LOADED, content });
    Common.evtMgr.dispatch(ATLAS_COMPLETE, key, content);
  }

  private atlasFailed(key: string, task: LoadTask): void {
    this._commAnim.delete(key);
    (task.session as Session | null)?.destroy();
  }

  // ---- clearing ----

  /** Frees the figures that nobody shows, and the icons that nobody has shown for a while. */
  clearAll(): void {
    for (const [key, entry] of this._meshCache) if (!this._ignoreMeshCache.has(key) && entry.canDestroy) this.free(key, entry, 'clearMeshCheck MeshCache:');
    const before = performance.now() - ICON_KEPT_MS;
    for (const [key, use] of this._clearItemTexture) {
      if (use.count > 0 || use.time > before) continue;
      this._clearItemTexture.delete(key);
      this.dropIcon(key);
    }
  }

  /** What the figures hold on the graphics card, in MiB with two decimals. */
  get gpuMemory(): number {
    let bytes = 0;
    for (const entry of this._meshCache.values()) bytes += entry.memory;
    return Math.floor((bytes / 1_048_576) * 100) / 100;
  }

  /**
   * Makes room. While the player hangs up all icons that nobody shows go, and all figures; otherwise only figures, and
   * only when they hold too much. What is on display stays.
   */
  forceClear(hangUp = false): void {
    if (hangUp) {
      Game.trace?.('forceClear itemTexture...');
      for (const [key, use] of this._clearItemTexture) {
        if (use.count > 0 || this._ignoreItemTexture.has(key)) continue;
        this._clearItemTexture.delete(key);
        this.dropIcon(key);
      }
    } else if (this.gpuMemory <= MOST_MEMORY) return;
    for (const [key, entry] of this._meshCache) {
      if (!this._ignoreMeshCache.has(key) && entry.canForceDestroy) this.free(key, entry, 'clear MeshCache canForceDestroy:');
    }
  }
}

const keyOf = (id: number | string, kind: number | string): string => `${id}/${kind}`;

/** Most icons have numbers, some have names; 0, however written, is none. */
const isName = (rid: number | string): boolean => typeof rid === 'string' && rid !== '' && Number.isNaN(Number(rid));
