/*
 * Turns the files of an unpacked archive into textures, materials, meshes, clips and at last a
 * figure. The worker delivers the files one by one; after the last, the materials are parsed to
 * learn which pictures they need, then pictures, other pieces and the hierarchy are built in that
 * order, since each stage looks up the results of the earlier ones by address. One step counter
 * and one timer id serve both timed stages. Failure and destruction end the work for good, and
 * each stage checks for that before it goes on.
 */
import { ClampToEdgeWrapping, CompressedTexture, LinearFilter, NearestFilter, RepeatWrapping, SRGBColorSpace, Texture } from 'three';
import { KTXLoader } from 'three/addons/loaders/KTXLoader.js';
import { FileTag } from '#core/FileTag';
import { LoadManager } from '#core/LoadManager';
import { LoadTask } from '#core/LoadTask';
import type { UnzippedFile } from '#core/unzipPackage';
import { EventDispatcher } from '#engine/EventDispatcher';
import { Events } from '#engine/Events';
import {
  innerFiles, readClip, readHierarchy, readMaterial, readMesh, type HierarchyFile, type MaterialFile, type TextureEntry,
} from '#engine/world/files/figureFiles';
import { Model } from '#engine/world/Model';
import { Common } from '#game/Common';
import { Game } from '#game/Game';
import { createImageBitmap } from './createImageBitmap';

/** After a built picture, and after any other built piece, the frame gets its turn. */
const AFTER_TEXTURE_MS = 15;
const AFTER_RESOURCE_MS = 30;
/** Newer materials than these may hold what we cannot read. */
const NEWEST_MATERIAL = 3;
/** Format of a picture that carries its own description. */
const KTX_FORMAT = -1;

interface TextureRecord {
  url: string;
  /**
   * Entry 2 is the format; entry 3, when false, means that minification does without mipmaps.
   */
  constructParams: unknown[] | undefined;
  propertyParams: Record<string, unknown> | undefined;
}

/** What an archive's task tells of it. */
interface ArchiveTask {
  /** Name with ending. */
  rid: string;
  url: string;
}

/**
 * Opens the archive of one figure in the background and builds what is in it, one piece at a time, so that the game goes
 * on smoothly. Raises completion once, with the figure; "error" when the archive cannot become one.
 */
export class BufferCache extends EventDispatcher {
  loadComplete = false;
  /**
   * Decides how every picture is read: as KTX data, or as an image to be decoded.
   */
  private readonly _useCompressTexture: boolean;
  /** Address of the folder that its files count as lying in. */
  private readonly _url: string;
  private _resources = new Map<string, UnzippedFile>();
  private _loadList: string[] = [];
  private _resourcesLH: { url: string; content: HierarchyFile } | null = null;
  private _resourcesLMAT = new Map<string, MaterialFile>();
  private _resourcesImage: TextureRecord[] = [];
  private _resourcesLevUrls: string[] = [];
  /**
   * Built pieces by full address. They belong to this cache, which frees its textures and the
   * figure in destroy.
   */
  private readonly _resourcesInCache = new Map<string, unknown>();
  /**
   * Index of the next entry in the list being built; set back to 0 between pictures and other
   * pieces.
   */
  private _step = 0;
  /**
   * The timer of the next building step, or -1 when none is waiting.
   */
  private _delayId = -1;
  private _destroyed = false;

  constructor(private readonly _resourceId: number | string, private readonly _resourceType: number, private readonly _loadTask: ArchiveTask) {
    super();
    const { url, rid } = _loadTask;
    this._useCompressTexture = rid.endsWith(`.${FileTag.cdat}`);
    // The ending gives way to a slash: "a/70001.edat" becomes "a/70001/", and the names in the
    // archive are appended to that.
    this._url = `${url.slice(0, url.lastIndexOf('.'))}/`;
  }

  // ---- unpacking ----

  parseEdat(bytes: ArrayBuffer | Uint8Array): void {
    const { worker } = Game;
    worker.on('workerData', this, this.onWorkerData);
    const param = { resourceType: this._resourceType, resourceId: this._resourceId };
    // The callback matters only for its reason; the files themselves arrive through the event that
    // is listened to above.
    worker.loadAsyncZip(bytes, 'buffer', param, this._useCompressTexture, (reason) => {
      if (reason !== undefined) this.fail(`the archive cannot be opened: ${reason}`);
    });
  }

  private onWorkerData(file: UnzippedFile): void {
    const param = file.param as { resourceType?: number; resourceId?: number | string } | null | undefined;
    // The worker is shared, so files of other figures arrive here too and are told apart by the
    // type and id sent along.
    if (this._destroyed || param?.resourceType !== this._resourceType || param.resourceId !== this._resourceId) return;
    const url = this._url + file.name;
    this._resources.set(url, file);
    this._loadList.push(url);
    if (extensionOf(url) === FileTag.lh) {
      // An archive stands for exactly one figure, so a second hierarchy file ends the whole
      // attempt.
      if (this._resourcesLH) {
        this.fail(`has cache error:${url}`);
        return;
      }
      this._resourcesLH = { url, content: JSON.parse(file.content as string) as HierarchyFile };
    }
    // Pieces name one another, so nothing is built before the last file is here. Then the packed
    // archive can be dropped from the loader's store.
    if (!file.end) return;
    LoadTask.clearRes(this._loadTask.url, true);
    Game.worker.off('workerData', this, this.onWorkerData);
    this.analyse();
  }

  // ---- what is to be built, and in which order ----

  private analyse(): void {
    if (!this._resourcesLH) {
      this.fail('the archive holds no figure');
      return;
    }
    const { url, content } = this._resourcesLH;
    const folder = folderOf(url);
    const [meshes, materials, other, clips] = innerFiles(content);
    // Meshes come last in this list, and materials after clips and other files. Pictures among
    // them are skipped later, because their own stage has built them by then.
    this._resourcesLevUrls = [...clips, ...other, ...materials, ...meshes].map((path) => resolvePath(folder, path));
    for (const member of this._loadList) {
      if (extensionOf(member) !== FileTag.lmat) continue;
      const material = JSON.parse(this._resources.get(member)!.content as string) as MaterialFile;
      // Written as a negation so that a missing version, which fails both comparisons, is refused
      // as well.
      if (!(material.version >= 1 && material.version <= NEWEST_MATERIAL)) {
        this.fail(`${member}: material version ${material.version} is not known`);
        return;
      }
      const textures = material.props.textures ?? [];
      // The path is replaced inside the parsed material itself. readMaterial later asks for its
      // textures by this same full address, under which the built picture is kept.
      for (const texture of textures) if (texture.path) texture.path = resolvePath(folderOf(member), texture.path);
      this._resourcesLMAT.set(member, material);
      this._resourcesImage.push(...textures.filter(({ path }) => path).toReversed().map(textureRecord));
    }
    this._step = 0;
    this.buildTexture();
  }

  // ---- building ----

  private buildTexture(): void {
    this._delayId = -1;
    while (!this._destroyed && this._step < this._resourcesImage.length) {
      const record = this._resourcesImage[this._step++];
      // Several materials may share a picture; it is built once.
      if (this._resourcesInCache.has(record.url)) continue;
      const member = this._resources.get(record.url);
      if (!member) {
        this.warnMissing(record.url);
        continue;
      }
      if (this._useCompressTexture) {
        // Without parameters of its own a compressed picture gets false as entry 3, which makes
        // keepTexture choose a filter that needs no mipmaps.
        record.constructParams ??= [0, 0, KTX_FORMAT, false];
        record.constructParams[2] = KTX_FORMAT;
        const texture = readKtx(bytesOf(member));
        if (!texture) {
          this.warnMissing(record.url);
          continue;
        }
        this.keepTexture(record, texture);
        // One picture per call: keepTexture has set the timer that comes back here for the next.
        return;
      }
      // Decoding ends later, in onImage, which either keeps the picture or goes straight on to the
      // next. The record travels along and comes back with the image.
      createImageBitmap.creatImage(
        member.content, extensionOf(record.url), record, (image, params) => this.onImage(image, params), this._resourceId, this._resourceType, member.name,
      );
      return;
    }
    if (this._destroyed) return;
    this._step = 0;
    this.buildResource();
  }

  /** A picture that cannot be decoded is left out, like one that is missing. */
  private onImage(image: HTMLImageElement | null, record: TextureRecord): void {
    // Clearing the timer in destroy does not stop a decoding under way, so its late answer has to
    // be dropped here.
    if (this._destroyed) return;
    if (!image) this.buildTexture();
    else this.keepTexture(record, new Texture(image));
  }

  private keepTexture(record: TextureRecord, texture: Texture): void {
    // Defaults for a material that says nothing: repeat in both directions and smooth filtering.
    const { wrapModeU = 0, wrapModeV = 0, filterMode = 1 } = record.propertyParams ?? {};
    texture.name = record.url;
    texture.colorSpace = SRGBColorSpace;
    texture.wrapS = wrapModeU === 1 ? ClampToEdgeWrapping : RepeatWrapping;
    texture.wrapT = wrapModeV === 1 ? ClampToEdgeWrapping : RepeatWrapping;
    // Filter mode 0 gives hard pixels. Otherwise three's default minification reads mipmaps, so a
    // picture that is to have none needs the plain linear filter.
    if (filterMode === 0) texture.magFilter = texture.minFilter = NearestFilter;
    else if (record.constructParams?.[3] === false) texture.minFilter = LinearFilter;
    texture.needsUpdate = true;
    this._resourcesInCache.set(record.url, texture);
    this._delayId = Common.timMgr.setTimeout(this, this.buildTexture, AFTER_TEXTURE_MS);
  }

  private buildResource(): void {
    this._delayId = -1;
    while (!this._destroyed && this._step < this._resourcesLevUrls.length) {
      const url = this._resourcesLevUrls[this._step++];
      const extension = extensionOf(url);
      if (this._resourcesInCache.has(url) || extension === FileTag.png || extension === FileTag.jpg) continue;
      const member = this._resources.get(url);
      if (!member) {
        this.warnMissing(url);
        continue;
      }
      try {
        this._resourcesInCache.set(url, this.build(url, extension, member));
      } catch (error) {
        // Unlike a missing piece, which is only warned about, a damaged one gives up the whole
        // figure.
        this.fail(`${url} cannot be read: ${error instanceof Error ? error.message : String(error)}`);
        return;
      }
      this._delayId = Common.timMgr.setTimeout(this, this.buildResource, AFTER_RESOURCE_MS);
      return;
    }
    if (!this._destroyed) this.buildHierarchy();
  }

  private build(url: string, extension: string, member: UnzippedFile): unknown {
    switch (extension) {
      // The parsed material is there, since analyse went through all lmat files. A texture that
      // was left out comes back as undefined.
      case FileTag.lmat: return readMaterial(this._resourcesLMAT.get(url)!, (path) => this._resourcesInCache.get(path));
      case FileTag.lm: return readMesh(bytesOf(member));
      case FileTag.lani: return readClip(bytesOf(member));
      default: return member.content;
    }
  }

  private buildHierarchy(): void {
    const { url, content } = this._resourcesLH!;
    const folder = folderOf(url);
    // The hierarchy names its parts relative to its own folder, so each path is resolved as it was
    // in analyse to hit the same key.
    const model = readHierarchy(content, (path) => this._resourcesInCache.get(resolvePath(folder, path)));
    this._resourcesInCache.set(url, model);
    // The raw files are of no more use.
    this._resources = new Map();
    this._resourcesLMAT = new Map();
    this._resourcesImage = [];
    this._resourcesLevUrls = [];
    this._resourcesLH = null;
    // Set before the event, so that listeners already find the cache complete.
    this.loadComplete = true;
    this.event(Events.complete, model);
  }

  private warnMissing(url: string): void {
    console.warn(`buffer cahce warn:${this._resourceId}  ${this._resourceType}  ${url}`);
  }

  private fail(reason: string): void {
    if (this._destroyed) return;
    console.error(reason);
    // The event has to come before destroy, which removes all listeners. Later failures stop at
    // the check above, so the error is raised once at most.
    this.event(Events.error, reason);
    this.destroy();
  }

  // ---- use ----

  /** A built piece by its address, with or without the base address in front. */
  getRes(url: string): unknown {
    // Keys carry no base address, so it is cut off when the caller's address begins with it.
    const base = LoadManager.getURL(extensionOf(url));
    const path = base && url.startsWith(base) ? url.slice(base.length) : url;
    const resource = this._resourcesInCache.get(path);
    if (resource === undefined) {
      console.warn(`buffer get error:${this._resourceId}  ${this._resourceType}  ${url}`);
      return null;
    }
    return resource;
  }

  destroy(): void {
    if (this._destroyed) return;
    this._destroyed = true;
    Common.timMgr.clearTask(this._delayId);
    this._delayId = -1;
    Game.worker.off('workerData', this, this.onWorkerData);
    for (const resource of this._resourcesInCache.values()) {
      // Other pieces, such as clips or raw contents, are merely let go with the map.
      if (resource instanceof Model) resource.destroy();
      else if (resource instanceof Texture) resource.dispose();
    }
    this._resourcesInCache.clear();
    // The list of addresses outlives the building so that the loader's entries can be cleared
    // here.
    for (const url of this._loadList) LoadTask.clearRes(url, true);
    this._loadList = [];
    this._resources.clear();
    this._resourcesLMAT.clear();
    this._resourcesImage = [];
    this._resourcesLevUrls = [];
    this._resourcesLH = null;
    this.offAll();
  }
}

/**
 * Lower case makes "A.PNG" match the tags; a name without a dot comes back whole.
 */
const extensionOf = (url: string): string => url.slice(url.lastIndexOf('.') + 1).toLowerCase();
/**
 * Keeps the closing slash, so a file name can be appended directly; without any slash the result
 * is empty.
 */
const folderOf = (url: string): string => url.slice(0, url.lastIndexOf('/') + 1);

function textureRecord({ path, constructParams, propertyParams }: TextureEntry): TextureRecord {
  return { url: path, constructParams, propertyParams };
}

function bytesOf({ content }: UnzippedFile): Uint8Array {
  // A byte array is used as it is, and a bare buffer gets a view without copying.
  return content instanceof Uint8Array ? content : new Uint8Array(content as unknown as ArrayBuffer);
}

/** Nothing for a picture that is cut off. */
function readKtx(bytes: Uint8Array): Texture | null {
  try {
    // The bytes may be a view into a larger buffer; slice copies them so that the parser's buffer
    // begins and ends with this file.
    const { mipmaps, width, height, format } = new KTXLoader().parse(bytes.slice().buffer as ArrayBuffer, true);
    return new CompressedTexture(mipmaps as never, width, height, format as never);
  } catch {
    return null;
  }
}

/**
 * The address of a file from the folder of the one that names it. "../" steps lead up; the first folder is never left.
 */
export function resolvePath(folder: string, path: string): string {
  const whole = folder + path;
  if (!path.startsWith('.')) return whole;
  const parts = whole.split('/');
  for (let i = 0; i < parts.length; i++) {
    // Index 0 is kept because removal starts at 2: "a/b/" with "../c.lm" gives "a/c.lm", while
    // "a/" with "../c.lm" stays "a/../c.lm".
    if (parts[i] !== '..' || i < 2 || parts[i - 1] === '..') continue;
    parts.splice(i - 1, 2);
    // Two parts are gone; with the loop's own step this lands on the part that moved up, so a
    // following ".." is seen too.
    i -= 2;
  }
  return parts.join('/');
}
