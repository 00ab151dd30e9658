import { EnumPath } from '#core/EnumPath';
import { FileTag } from '#core/FileTag';
import { LoadTask } from '#core/LoadTask';
import { Session } from '#core/Session';
import type { UnzippedFile } from '#core/unzipPackage';
import { Events } from '#engine/Events';
import { readFigure } from '#engine/world/files/figureFile';
import { Model } from '#engine/world/Model';
import { Common } from '#game/Common';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { loadPhone } from '#game/mainscreen/phone';
import { PackageKind } from './AssetJson';
import { startFault } from './page';

const STAND_IN = EnumPath.BP_ACTORS.replace(/actors\/$/, '') + EnumPath.BP_REPLACE + EnumPath.SampleScene;
/** A load of data, as opposed to pictures. */
const DATA = 1;
/** Where developers' pages find the names of all tables. */
const TABLE_NAMES = `${EnumPath.DB_JSON}tables.${FileTag.json}`;

/** The second stage of loading: tables, the figure that stands in for others, and the first atlases. */
export class AssetPreLoad {
  private readonly worker = Game.worker;
  /** Kinds of files that have come out of their packages. */
  private readonly unpacked = new Set<number>();

  constructor() {
    this.worker.on('workerData', this, this.onWorkerData);
  }

  /** Shows the entry screen while all that the game needs at once is loaded. */
  loadSecond(): void {
    const params = Game.webParam;
    // The entry screen shows it as soon as it is there; nothing waits for it.
    params.loaderBgImage ||= `res/img_loading_bg${Math.random() < 0.5 ? 1 : 2}.jpg`;
    this.loadGroup();
  }

  /** What few will need at once, a while after the game has been entered. */
  loadHideAssets(): void {
    const session = Common.ldrMgr.loadTextureAtlas(Game.guiTheme.getHideLoadAtlas().map((name) => EnumPath.BP_ATLAS + name));
    Common.ldrMgr.load2DTexture(Game.guiTheme.getHideLoadBigImg(), session);
    session.on(Events.error, this, (task: LoadTask) => session.skip(task));
    session.on(Events.complete, this, () => session.destroy(true, false));
  }

  cancelWorkerEvent(): void {
    this.worker.off('workerData', this, this.onWorkerData);
  }

  private loadGroup(): void {
    const loader = Common.ldrMgr;
    const session = Session.request();
    const screens = loadPhone().catch((error: unknown) => {
      startFault(`the main screen did not arrive: ${String(error)}`);
      return new Promise<never>(() => {});
    });
    if (Game.debug) this.loadPlainTables(session);
    else loader.loadZip(['res.edat', 'modules.edat'], this, this.unzip, session);
    loader.loadTextureAtlas(Game.guiTheme.getProloadAtlas().map((name) => EnumPath.BP_ATLAS + name), session);
    session.on(Events.error, this, (task: LoadTask) => {
      if (task.resType === DATA) startFault(`${task.url} did not arrive`);
      // A picture more or less does not keep the player out.
      else session.skip(task);
    });
    // It hears of the end first: after it the session is gone.
    Logics.progressLogic.enterGame(session);
    session.on(Events.complete, this, () => this.groupLoaded(session, screens));
  }

  /** What is left travels while the server lets the role onto the map. */
  private groupLoaded(session: Session, screens: Promise<void>): void {
    session.destroy(true, false);
    this.loadStandIn();
    void screens.then(() => Logics.mainLogic.loadSecondComplete(2));
  }

  private loadStandIn(): void {
    const session = Common.ldrMgr.loadMesh(STAND_IN);
    session.on(Events.error, this, () => session.destroy());
    session.on(Events.complete, this, () => {
      const { content, url } = session.getTask(0)!;
      session.destroy(true, false);
      if (content instanceof Model) Common.cacheMgr.replaceRole = content;
      // The launcher may have fetched the file already, for its own use and unread. One that came broken is fetched anew.
      else if (content instanceof ArrayBuffer) readFigure(content).then((model) => { Common.cacheMgr.replaceRole = model; }, () => {
        LoadTask.clearRes(url);
        this.loadStandIn();
      });
    });
  }

  /** Developers' tables are a file each. */
  private loadPlainTables(session: Session): void {
    const loader = Common.ldrMgr;
    loader.loadJson(TABLE_NAMES, this, (list: LoadTask) => {
      Game.jsons.setNames(list.content as string[]);
      const paths = Game.jsons.getJson().map((name) => `${EnumPath.DB_JSON}${name}.${FileTag.json}`);
      loader.loadJson(paths, this, this.storePlainTable, session);
      Logics.mainLogic.loadSecondComplete(PackageKind.tables | PackageKind.moduleTables);
    }, session);
  }

  private storePlainTable(task: LoadTask): void {
    const name = task.rurl.slice(task.rurl.indexOf('/') + 1, task.rurl.lastIndexOf('.'));
    store(name, () => (name === 'dirtyword' ? Game.jsons.setWords(task.content) : Game.jsons.setJson(name, task.content)));
  }

  private unzip(task: LoadTask): void {
    const { rurl } = task;
    this.worker.loadAsyncZip(task.content as ArrayBuffer, 'json', null, false, (reason) => {
      if (reason !== undefined) startFault(`${rurl}: ${reason}`);
      else if (!this.unpacked.has(kindOf(rurl))) startFault(`${rurl} does not hold its tables`);
    });
  }

  private onWorkerData({ name, content }: UnzippedFile): void {
    const kind = kindOf(name);
    if (!kind) return;
    this.unpacked.add(kind);
    store(name, () => Game.jsons.setZip(kind, content as string));
    for (const path of packedIn[kind]) LoadTask.clearRes(`${path}.${FileTag.edat}`, true);
  }
}

/** The packages that each kind may have come in: once unpacked they are needed no more. */
const packedIn: Readonly<Record<number, readonly string[]>> = {
  [PackageKind.tables]: ['res'],
  [PackageKind.moduleTables]: ['modules'],
  [PackageKind.words]: [`${FileTag.res}dirtyword`, `${EnumPath.DB_JSON}dirtyword`],
};

/** What an unpacked file holds, by its name; 0 when it is none of ours. */
export function kindOf(name: string): number {
  if (name.includes('modules')) return PackageKind.moduleTables;
  if (name.includes('res') && !name.includes('textures')) return PackageKind.tables;
  return name.includes('dirtyword') ? PackageKind.words : 0;
}

/** Without its tables the game cannot go on: the player is told and may try again. */
function store(name: string, take: () => void): void {
  try {
    take();
  } catch (error) {
    startFault(`${name} cannot be used: ${error instanceof Error ? error.message : String(error)}`);
  }
}
