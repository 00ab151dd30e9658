import { EventManager } from '#core/EventManager';
import { EnumPath } from '#core/EnumPath';
import { FileTag } from '#core/FileTag';
import { firstAtlases } from '#core/firstAtlases';
import { LoadManager } from '#core/LoadManager';
import type { LoadTask } from '#core/LoadTask';
import { WordFilter } from '#core/WordFilter';
import { Events } from '#engine/Events';
import { page } from './lander';
import { LanderEvent } from './LanderEvent';
import { loadPackage, loadPlain } from './startFiles';

const Part = { standIn: 1, words: 4 } as const;

/** Fetches what will be needed next while the player still waits for something else, or chooses a name. */
export class LanderPreloader {
  /** The stand-in's file; the showcase reads it when it first shows a figure. */
  standIn: ArrayBuffer | null = null;
  private words: Promise<void> | null = null;

  /** The list of words that names and talk may not hold. Without it everybody can play: the server checks too. */
  loadWords(): void {
    this.words ??= (page.debug ? loadPlain('json/dirtyword.json') : loadPackage('dirtyword.edat', 'dirtyword'))
      .then((list) => WordFilter.Inst().take(list))
      .catch((error: unknown) => console.warn('the word list did not arrive:', error));
  }

  /** Tables and first atlases of the game; the main script finds them loaded, or on their way. */
  loadTables(): void {
    if (page.debug) return;
    const session = LoadManager.Inst().loadZip(['res.edat', 'modules.edat'], null, null);
    LoadManager.Inst().loadTextureAtlas(firstAtlases.map((name) => EnumPath.BP_ATLAS + name), session);
    // The main script asks again for what did not come.
    session.on(Events.error, this, (task: LoadTask) => session.skip(task));
    session.on(Events.complete, this, () => session.destroy(true, false));
  }

  /** What role creation needs: the stand-in figure and the word list. Each is told when it is there, or cannot be had. */
  loadFirst(): void {
    const session = LoadManager.Inst().loadZip(FileTag.res + EnumPath.BP_REPLACE + EnumPath.SampleScene, this, (task: LoadTask) => {
      this.standIn = task.content as ArrayBuffer;
      report(Part.standIn);
    });
    session.on(Events.error, this, () => report(Part.standIn));
    this.loadWords();
    void this.words!.then(() => report(Part.words));
  }
}

function report(part: number): void {
  EventManager.Inst().dispatch(LanderEvent.PRELOAD_COMPLETE, part);
}
