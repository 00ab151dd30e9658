import { EventManager } from '#core/EventManager';
import { EnumPath } from '#core/EnumPath';
import { FileTag } from '#core/FileTag';
import { LoadManager } from '#core/LoadManager';
import type { LoadTask } from '#core/LoadTask';
import { WordFilter } from '#core/WordFilter';
import { Events } from '#engine/Events';
import { page } from './lander';
import { LanderEvent } from './LanderEvent';
import { loadPackage, loadPlain } from './startFiles';

const Part = { standIn: 1, words: 4 } as const;

/** Loads, beside the login, what role creation needs: the stand-in figure and the word list. */
export class LanderPreloader {
  /** The stand-in's file; the showcase reads it when it first shows a figure. */
  standIn: ArrayBuffer | null = null;
  private done = 0;
  private wanted = false;
  private cancelled = false;

  loadFirst(): void {
    const session = LoadManager.Inst().loadZip(FileTag.res + EnumPath.BP_REPLACE + EnumPath.SampleScene, this, (task: LoadTask) => {
      this.standIn = task.content as ArrayBuffer;
      this.finish(Part.standIn);
    });
    // A missing stand-in or word list keeps nobody from playing: the server checks names too.
    session.on(Events.error, this, () => this.finish(Part.standIn));
    const words = page.debug ? loadPlain('json/dirtyword.json') : loadPackage('dirtyword.edat', 'dirtyword');
    words.then((list) => {
      if (!this.cancelled) WordFilter.Inst().init2(list as string[]);
    }).catch((error: unknown) => console.warn('the word list did not arrive:', error)).finally(() => this.finish(Part.words));
  }

  /** The login is through: tells what has been loaded, and the rest when it comes. */
  reportFirst(): void {
    this.wanted = true;
    for (const part of Object.values(Part)) if (this.done & part) this.report(part);
  }

  /** The main script has its own files now. */
  cancelWorkerEvent(): void {
    this.cancelled = true;
  }

  private finish(part: number): void {
    this.done |= part;
    if (this.wanted) this.report(part);
  }

  private report(part: number): void {
    EventManager.Inst().dispatch(LanderEvent.PRELOAD_COMPLETE, part);
  }
}
