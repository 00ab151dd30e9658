import { runHandler, type HandlerLike } from '#engine/Handler';
import { LoadManager } from './LoadManager';
import type { LoadTask } from './LoadTask';

/** Atlas address -> folder of its pictures and their names. */
export type AtlasMap = Readonly<Record<string, readonly [folder: string, names: readonly string[]]>>;

/** Tells in which atlas a single picture lies. */
export const AtlasInfoManager = {
  /** Picture address -> atlas address. */
  fileLoadDic: {} as Record<string, string>,

  /** Loads a map from a plain file. */
  enable(infoFile: string, callback: HandlerLike = null): void {
    const session = LoadManager.Inst().loadJson(infoFile, null, (task: LoadTask) => {
      const map = task.content as AtlasMap;
      session.destroy();
      AtlasInfoManager.enableJson(map, callback);
    });
  },

  /** Adds the pictures of a map; of two atlases that hold one picture the last counts. */
  enableJson(data: AtlasMap, callback: HandlerLike = null): void {
    for (const [atlas, [folder, names]] of Object.entries(data)) {
      for (const name of names) AtlasInfoManager.fileLoadDic[folder + name] = atlas;
    }
    runHandler(callback);
  },

  /** Takes a whole map of picture and atlas addresses over. */
  init(data: Record<string, string>): void {
    AtlasInfoManager.fileLoadDic = data;
  },

  /** Whether a picture may be there: an atlas names it, or the version record. Before the map of atlases has come, whatever would lie in one. */
  mayHave(file: string): boolean {
    const { fileLoadDic } = AtlasInfoManager;
    if (Object.hasOwn(fileLoadDic, file) || Object.hasOwn(LoadManager.manifest, file)) return true;
    return !/^(unpack|res)\//.test(file) && !Object.keys(fileLoadDic).length;
  },

  /** The atlas that holds a file, or the file's own address. */
  getFileLoadPath(file: string): string {
    return Object.hasOwn(AtlasInfoManager.fileLoadDic, file) ? AtlasInfoManager.fileLoadDic[file] : file;
  },
};
