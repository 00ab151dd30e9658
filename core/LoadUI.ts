import { Events } from '#engine/Events';
import type { ViewLoadList } from '#engine/EngineViewBase';
import type { AnyFunction } from '#engine/Handler';
import type { ResourceKind } from '#engine/Loader';
import { EnumPath } from './EnumPath';
import { FileTag } from './FileTag';
import { LoadManager } from './LoadManager';
import { LoadTask } from './LoadTask';
import { Session } from './Session';
import { TimerManager } from './TimerManager';

/** An entry that has been loaded, or could not be: then `content` is null. */
interface LoadedEntry {
  kind: number;
  rid: string;
  url: string;
  content: unknown;
}

/** 2 a picture by its address, 3 an atlas by its name, 5 an interface package by its name. */
const kinds: Readonly<Record<number, { type: ResourceKind; address(name: string): string }>> = {
  2: { type: 'image', address: (name) => name },
  3: { type: 'atlas', address: (name) => `${EnumPath.BP_ATLAS}${name}.${FileTag.atlas}` },
  5: { type: 'buffer', address: (name) => `${name}.${FileTag.edat}` },
};

/** Atlases that other screens need too, by address: a screen's leaving does not drop them. */
export const lockedResources = { isLocked: (_url: string): boolean => false };

/** Resources that one screen loads while it is shown. A failed entry counts as done: the screen opens without it. */
export class LoadUI implements ViewLoadList {
  /** Shows a progress screen for a load; the progress logic puts it here. */
  static loadHander: ((session: Session, callback: AnyFunction | null) => void) | null = null;

  /** Shows the progress of its loads to the player. */
  showProgress = false;
  private entries: LoadedEntry[] = [];
  private loaded: LoadedEntry[] = [];
  private session: Session | null = null;

  get length(): number {
    return this.entries.length;
  }

  addLoad(kind: number, name: string): void {
    const form = kinds[kind];
    if (!form) throw new Error(`${name}: there is no resource kind ${kind}`);
    const url = form.address(name);
    if (!this.entries.some((entry) => entry.url === url)) this.entries.push({ kind, rid: name, url, content: null });
  }

  /** `each` gets every entry as it comes, `all` runs at the end; neither runs within this call or after `destroy`. */
  startLoad(caller: object | null = null, each: AnyFunction | null = null, all: AnyFunction | null = null): void {
    this.end();
    const session = Session.request();
    this.session = session;
    let left = this.entries.length;
    if (!left) {
      TimerManager.Inst().frameOnce(this, () => {
        if (session !== this.session) return;
        this.end();
        all?.call(caller);
      });
    }
    const done = (entry: LoadedEntry, task: LoadTask): void => {
      if (session !== this.session) return;
      entry.content = task.content;
      this.loaded.push(entry);
      each?.call(caller, entry as never);
      left -= 1;
      if (left > 0 || session !== this.session) return;
      this.end();
      all?.call(caller);
    };
    for (const entry of this.entries) {
      const task = LoadManager.Inst().getTask(entry.url, '', kinds[entry.kind].type);
      task.on(Events.complete, this, () => done(entry, task));
      session.addTask(task);
    }
    if (this.showProgress) LoadUI.loadHander?.(session, null);
  }

  /** Releases what was loaded and stops what is on its way. With `clearRes` the entries go too. */
  destroy(clearRes = false): void {
    this.end();
    for (const { url } of this.loaded.splice(0)) if (!lockedResources.isLocked(url)) LoadTask.clearRes(url, true);
    if (clearRes) this.entries = [];
  }

  private end(): void {
    const { session } = this;
    this.session = null;
    session?.destroy(true, false);
  }
}
