import { EnumActor } from '#core/EnumActor';
import { EnumPath } from '#core/EnumPath';
import { FileTag } from '#core/FileTag';
import type { Session } from '#core/Session';
import type { AnyFunction } from '#engine/Handler';
import { Loader } from '#engine/Loader';
import type { EffectLook } from '#engine/world/effects/EffectLook';
import { EffectSource } from '#engine/world/EffectSource';
import type { ModelSource } from '#engine/world/MeshCache';
import { clipsIn, moreClips, readFigure } from '#engine/world/files/figureFile';
import type { effectLook } from '#game/actors/effectLook';
import { Common } from '#game/Common';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { loadMap, sketchPath, smallMapPath, tilePath } from '#game/map/loadMap';
import { ArchiveSession } from './ArchiveSession';
import { MapTileTask } from './MapTileTask';
import { ModelSession } from './ModelSession';

/** Where a figure lies, without its ending; nothing for kinds without figures. */
function actorPath(id: number | string, kind: number): string {
  const path = kind === EnumActor.TYPE_MOSHEN ? EnumPath.BP_MOSHEN + id : Common.ldrMgr.creatActorUrl(id, kind);
  return path && `${FileTag.res}${path}`;
}

let looks: typeof effectLook | undefined;

/** What effects look like is a script of its own, which comes with the first one after the first steps. */
function lookOf(name: string): EffectLook | Promise<EffectLook> {
  return looks?.(name) ?? new Promise<void>((done) => Logics.progressLogic.afterFirstSteps(done))
    .then(() => import('#game/actors/effectLook')).then((script) => (looks = script.effectLook)(name));
}

/** Starts the loads of the world: figures, ground, icons. */
export class AssetLoad {
  constructor() {
    Loader.decoders.mesh = (bytes) => readFigure(bytes);
    moreClips.when = (load) => Logics.progressLogic.afterFirstSteps(load);
  }

  /** Whatever the player's role wears, it moves like all of its sex. */
  expectRole(sex: number): void {
    const clips = `${EnumPath.BP_ACTORS}clips/${sex}${EnumPath.lh}`;
    Loader.urgent.add(clips);
    clipsIn(clips).catch(() => undefined);
  }

  /** The figure of an id and kind, as a file of its own; null for kinds without figures. */
  loadActor(id: number | string, kind: number, _priority = 1): ModelSource | null {
    if (kind === EnumActor.TYPE_EFFECT) return new EffectSource(lookOf(String(id)));
    const path = actorPath(id, kind);
    if (!path) return null;
    if (Game.useEdat) return this.loadZip(id, kind);
    // The player sees himself before anybody else: his role is the first that is made.
    if (kind === EnumActor.TYPE_ROLE && Logics.storyLogic && (!Logics.storyLogic.player || id === Logics.storyLogic.player.getResourceId)) {
      Loader.urgent.add(path + EnumPath.lh);
      this.expectRole(Math.floor(Number(id) / 10_000));
    }
    return new ModelSession(path + EnumPath.lh);
  }

  /** The archive of a figure. */
  loadZip(id: number | string, kind: number): ModelSource {
    return new ArchiveSession(`${actorPath(id, kind)}.${Game.useCompressTexture ? FileTag.cdat : FileTag.edat}`, id, kind);
  }

  loadPlayer(id: number): ModelSource | null { return this.loadActor(id, EnumActor.TYPE_ROLE); }
  loadNpc(id: number): ModelSource | null { return this.loadActor(id, EnumActor.TYPE_NPC); }
  loadWing(id: number): ModelSource | null { return this.loadActor(id, EnumActor.TYPE_WING); }
  loadWeapon(id: number): ModelSource | null { return this.loadActor(id, EnumActor.TYPE_WEAPON); }
  loadEffect(name: string, priority = 1): ModelSource | null { return this.loadActor(name, EnumActor.TYPE_EFFECT, priority); }
  loadMount(id: number): ModelSource | null { return this.loadActor(id, EnumActor.TYPE_MOUNT); }
  loadPet(id: number): ModelSource | null { return this.loadActor(id, EnumActor.TYPE_PET); }
  loadGodAnm(id: number): ModelSource | null { return this.loadActor(id, EnumActor.TYPE_GOD_ANM); }
  loadDemonSoul(id: number): ModelSource | null { return this.loadActor(id, EnumActor.TYPE_DEMONSOUL); }
  loadMoshen(id: number): ModelSource | null { return this.loadActor(id, EnumActor.TYPE_MOSHEN); }
  loadWuHun(id: number): ModelSource | null { return this.loadActor(id, EnumActor.TYPE_WUHUN); }
  loadGodWeapon(id: number): ModelSource | null { return this.loadActor(id, EnumActor.TYPE_GODWEAPON); }
  loadBloodSuck(id: number): ModelSource | null { return this.loadActor(id, EnumActor.TYPE_BLOODSUCK); }

  /** One square of a map's ground. */
  loadMapTile(map: number, column: number, row: number, isPng = false): MapTileTask {
    return new MapTileTask(tilePath(map, column, row, isPng ? FileTag.png : FileTag.jpg)).start();
  }

  /** A map's whole ground in one small picture, or in a sketch of it. */
  loadWholeMap(map: number, isSketch = false): MapTileTask {
    return new MapTileTask(isSketch ? sketchPath(map) : smallMapPath(map)).start();
  }

  /** What a map cannot be entered without. `single` runs on the caller with each file. */
  loadMap(mapId: number, rid: number, caller: object | null, single: AnyFunction | null): Session {
    return loadMap(mapId, rid, caller, single);
  }

  /** One square of a map's picture for the interface. */
  loadMapMoveTile(rid: number, column: number, row: number, isBack = true): Session {
    return Common.ldrMgr.load2DTexture(tilePath(rid, column, row, isBack ? FileTag.jpg : FileTag.png));
  }

  /** An icon of the interface. */
  loadGUITexture(id: number | string, type: string): Session {
    return Common.ldrMgr.load2DTexture(`${EnumPath.BP_GUI}${type}/${id}.${FileTag.png}`);
  }
}
