import { type AnyFunction, Handler } from '#engine/Handler';
import type { ResourceKind } from '#engine/Loader';
import { NativeBridge } from '#engine/NativeBridge';
import { EnumActor } from './EnumActor';
import { EnumPath } from './EnumPath';
import { FileTag } from './FileTag';
import { LoadTask } from './LoadTask';
import { Session } from './Session';
import { WebParam } from './WebParam';

/** Build version under "version"; further keys are paths with a version of their own. */
export type Manifest = Readonly<Record<string, string | number>>;

const kinds: Readonly<Record<string, ResourceKind>> = {
  [FileTag.atlas]: 'atlas', [FileTag.jpg]: 'image', [FileTag.png]: 'image', [FileTag.json]: 'json',
  [FileTag.edat]: 'buffer', [FileTag.cdat]: 'buffer', [FileTag.Zip]: 'buffer', [FileTag.lm]: 'mesh',
};

const actorFolders: Readonly<Record<number, string>> = {
  [EnumActor.TYPE_NPC]: EnumPath.BP_NPC, [EnumActor.TYPE_WING]: EnumPath.BP_WING, [EnumActor.TYPE_WEAPON]: EnumPath.BP_WEAPON,
  [EnumActor.TYPE_MOUNT]: EnumPath.BP_MOUNT, [EnumActor.TYPE_EFFECT]: EnumPath.BP_EFFECT, [EnumActor.TYPE_PET]: EnumPath.BP_PET,
  [EnumActor.TYPE_GOD_ANM]: EnumPath.BP_GOD_ANM, [EnumActor.TYPE_DEMONSOUL]: EnumPath.BP_DEMONSOUL,
  [EnumActor.TYPE_WUHUN]: EnumPath.BP_WUHUN, [EnumActor.TYPE_GODWEAPON]: EnumPath.BP_GODWEAPON,
  [EnumActor.TYPE_BLOODSUCK]: EnumPath.BP_BLOODSUCK,
};

/** Starts every file load of the client and forms every address. */
export class LoadManager {
  private static instance: LoadManager | undefined;
  static Inst(): LoadManager {
    return (LoadManager.instance ??= new LoadManager());
  }

  /** The build's version record. The launcher fills it before anything else is fetched. */
  static manifest: Manifest = {};

  // ---- loads: each gives the session its files went into ----

  loadJson(paths: string | readonly string[], caller: object | null, callback: AnyFunction | null, session?: Session | null): Session {
    return this.loadAll(paths, 'json', caller, callback, session);
  }

  /** Packages, as raw bytes. */
  loadZip(paths: string | readonly string[], caller: object | null, callback: AnyFunction | null, session?: Session | null, _priority?: number): Session {
    return this.loadAll(paths, 'buffer', caller, callback, session);
  }

  /** Paths without their ending. */
  loadScene(paths: string | readonly string[], session?: Session | null): Session {
    const into = session ?? Session.request();
    for (const path of listOf(paths)) {
      const task = this.getTask(`${path}.${FileTag.scene}`, '', 'scene');
      task.rid = path;
      task.priority = 1;
      task.resType = 3;
      into.addTask(task);
    }
    return into;
  }

  loadTexture2D(paths: string | readonly string[], session?: Session | null): Session {
    return this.loadAll(paths, 'image', null, null, session);
  }

  load2DTexture(paths: string | readonly string[], session?: Session | null): Session {
    return this.loadAll(paths, 'image', null, null, session);
  }

  loadTextureAtlas(paths: string | readonly string[], session?: Session | null): Session {
    return this.loadAll(paths, 'atlas', null, null, session);
  }

  loadMesh(paths: string | readonly string[], session?: Session | null): Session {
    return this.loadAll(paths, 'mesh', null, null, session);
  }

  /** A task for a path, not started. Without a kind its ending tells how to read it. */
  getTask(path: string, base = '', kind?: ResourceKind): LoadTask {
    const task = LoadTask.request();
    task.rid = path;
    task.rurl = path;
    task.type = kind ?? kinds[LoadManager.getExtension(path).toLowerCase()] ?? 'auto';
    task.source = base + path;
    task.url = LoadManager.addVersion(task.source);
    return task;
  }

  private loadAll(
    paths: string | readonly string[],
    kind: ResourceKind,
    caller: object | null,
    callback: AnyFunction | null,
    session?: Session | null,
  ): Session {
    const into = session ?? Session.request();
    for (const path of listOf(paths)) {
      const task = this.getTask(path, '', kind);
      task.resType = kind === 'json' || kind === 'buffer' ? 1 : 0;
      task.initobj = callback && new Handler(caller, callback);
      into.addTask(task);
    }
    return into;
  }

  // ---- addresses ----

  /** Where an actor's resources lie. A role's id is profession x 10000 + look. Kinds without a folder give nothing. */
  creatActorUrl(id: number | string, kind: EnumActor): string {
    if (kind === EnumActor.TYPE_ROLE) return `${EnumPath.BP_ROLE}${Math.floor(Number(id) / 10000)}/${Number(id) % 10000}`;
    const folder = actorFolders[kind];
    return folder ? folder + id : '';
  }

  creatSoundUrl(id: string | number, isMusic = false): string {
    return `${EnumPath.BP_SOUND}${isMusic ? 'music/' : ''}${id}.${FileTag.sound}`;
  }

  /** The script of a feature module. */
  creatScriptUrl(module: string): string {
    return LoadManager.addVersion(`${EnumPath.BP_JS}${module}.${FileTag.min}.${FileTag.script}`);
  }

  /** The address to fetch. Every address that the engine loads passes through here. */
  static formatURL(address: string): string {
    const path = LoadManager.addVersion(address);
    if (path.includes(FileTag.m)) return path;
    const { useLocalRes, useMeishuRes, localResUrl } = WebParam.Inst();
    if ((useLocalRes && path.includes(FileTag.res)) || (useMeishuRes && path.includes(FileTag.meishu))) return localResUrl + path;
    return LoadManager.getURL(LoadManager.getExtension(path).toLowerCase()) + path;
  }

  /** The base address for files of an ending. */
  static getURL(extension: string): string {
    const { baseUrl, baseUrl2, baseUrl3 } = WebParam.Inst();
    // The shells keep all files in one place.
    if (NativeBridge.os) return baseUrl;
    if (extension === FileTag.json || extension === FileTag.edat) return baseUrl2;
    if (extension === FileTag.lm || extension === FileTag.lani) return baseUrl3;
    return baseUrl;
  }

  static readonly baseUrl = LoadManager.getURL;

  /**
   * Writes a file's version before its ending, and a package's version behind the folder of what was unpacked from it.
   * Paths that the version record does not name, versioned ones among them, stay as they are.
   */
  static addVersion(path: string): string {
    const { manifest } = LoadManager;
    const own = manifest[path];
    if (own !== undefined && path !== 'version') {
      const end = path.lastIndexOf('.');
      return `${path.slice(0, end)}_v${own}${path.slice(end)}`;
    }
    for (let end = path.lastIndexOf('/'); end > 0; end = path.lastIndexOf('/', end - 1)) {
      const folder = path.slice(0, end);
      // Packages at the top hold tables; the folder "res" is none of theirs.
      if (!folder.includes('/')) break;
      const version = manifest[`${folder}.${FileTag.edat}`] ?? manifest[`${folder}.${FileTag.cdat}`];
      if (version !== undefined) return `${folder}_v${version}${path.slice(end)}`;
    }
    return path;
  }

  static getExtension(address: string): string {
    return address.slice(address.lastIndexOf('.') + 1);
  }
}

function listOf(paths: string | readonly string[]): readonly string[] {
  return typeof paths === 'string' ? [paths] : paths;
}
