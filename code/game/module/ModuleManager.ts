import { getClass, REG } from '#engine/ClassRegistry';
import { listOf } from '#engine/counts';
import { reportError } from '#engine/reportError';
import { Common } from '#game/Common';
import type { LogicBase } from '#game/LogicBase';
import { Logics } from '#game/Logics';
import type { Item } from '#game/items/Item';
import type { WorldEventValues } from '#game/WorldEvent';
import type { FeatureScript, FeatureSource } from './features';
import type { HubPage } from './hub';
import type { FeatureName, ScreenOf } from './ScreenName';

type Screen = new () => object;
type Loaded = (name: string, parameter?: unknown) => void;

/** Pauses before a script that did not arrive is asked for again; after the last one the next request starts anew. */
const RETRY_MS = [1000, 4000];
/** Once nobody waits for it any more a feature is asked for after so long, then after twice that: the line comes back. */
const LATER_MS = 15_000;
/** Between two features whose screens come while the client has nothing else to do. */
const IDLE_MS = 2000;
const MASKS = 12;

/** Who waits for a script, and what he does when it does not come. */
interface Waiting {
  serve(): void;
  fail?(): void;
}

interface Entry {
  state: 'absent' | 'loading' | 'loaded';
  waiting: Waiting[];
  laterMs?: number;
  screens: 'absent' | 'loading' | 'loaded';
  waitingForScreens: Waiting[];
}

/**
 * Loads the scripts of features, each once, and hands world events to the loaded ones. A feature comes in two parts:
 * module and command handler as soon as its function is open, its screens when one of them is about to open.
 */
export class ModuleManager {
  private sources: Readonly<Record<string, FeatureSource>> = {};
  private readonly entries = new Map<string, Entry>();
  /** Loaded modules by the bit of the world event that they want, in the order they came. */
  private readonly interested: LogicBase[][] = listOf(MASKS, () => []);
  private readonly byFunction = new Map<number, string[]>();
  private readonly byActivity = new Map<number, string[]>();
  private readonly uses = new Map<number, (item: Item) => void>();
  private readonly idle: string[] = [];
  private idleTask = -1;
  /** Scripts on their way. */
  private awaited = 0;

  /** Joins a feature's command handler to the game connection. */
  onProxy: (proxy: object) => void = () => {};

  /** Tells which features there are. */
  setSources(sources: Readonly<Record<string, FeatureSource>>): void {
    this.sources = sources;
    this.byFunction.clear();
    this.byActivity.clear();
    this.uses.clear();
    for (const [name, { opens }] of Object.entries(sources)) {
      const file = (ids: readonly number[] | undefined, into: Map<number, string[]>): void => {
        for (const id of ids ?? []) into.set(id, [...(into.get(id) ?? []), name]);
      };
      file(opens?.functions, this.byFunction);
      file(opens?.activities, this.byActivity);
      for (const [type, use] of Object.entries(opens?.uses ?? {})) {
        if (this.uses.has(Number(type))) throw new Error(`what using item ${type} does stands in two features, one of them "${name}"`);
        this.uses.set(Number(type), use);
      }
    }
  }

  /** Loads the features that a function which is open to the player needs; `ready` runs when all are there, however late that is. */
  functionOpened(functionId: number, ready?: () => void): void {
    const names = this.filedUnder(functionId, this.byFunction);
    let missing = names.length;
    if (!missing) ready?.();
    for (const name of names) {
      const serve = (): void => void (--missing || ready?.());
      const stay = (): void => void this.entry(name).waiting.push({ serve, fail: stay });
      this.loadModule(name, serve, undefined, stay);
    }
  }

  /** Loads the features behind an activity that runs and shows its icon. */
  activityStarted(functionId: number): void {
    for (const name of this.byActivity.get(functionId) ?? []) this.loadModule(name);
  }

  /** Features that a function or activity belongs to. */
  featuresOf(functionId: number): readonly string[] {
    return this.filedUnder(functionId, this.byFunction, this.byActivity);
  }

  /** What functions load as they open, each feature once. */
  featuresFor(functionIds: readonly number[]): string[] {
    return [...new Set(functionIds.flatMap((id) => this.filedUnder(id, this.byFunction)))];
  }

  /** Features with pages in the window of a function. */
  lendersTo(functionId: number): string[] {
    return Object.keys(this.sources).filter((name) => this.sources[name].opens?.pages?.[functionId]);
  }

  /** What must be there before a function can be opened: its own features, and those whose windows hold its page. */
  featuresToOpen(functionId: number): readonly string[] {
    const windows = Object.values(this.sources).flatMap(({ opens }) => Object.entries(opens?.pages ?? {}))
      .filter(([, pages]) => pages.some(({ fun, subs }) => fun === functionId || subs?.includes(functionId)));
    return [...this.featuresOf(functionId), ...windows.flatMap(([window]) => this.featuresOf(Number(window)))];
  }

  /** Whether a function is an activity, which opens only while its icon shows. */
  isActivity(functionId: number): boolean {
    return this.byActivity.has(functionId);
  }

  /** What using an item of a type, or of a place, does here; nothing where the server alone decides. */
  useOf(typeId: number): ((item: Item) => void) | undefined {
    return this.uses.get(typeId);
  }

  /** Whether there is such a feature at all. */
  isKnown(name: string): boolean {
    return name in this.sources;
  }

  /** What features lend to the window of a function, in the order of their places. */
  pagesFor(functionId: number): HubPage[] {
    const placeOf = ({ place = Number.MAX_SAFE_INTEGER }: HubPage): number => place;
    return Object.values(this.sources).flatMap(({ opens }) => opens?.pages?.[functionId] ?? []).sort((a, b) => placeOf(a) - placeOf(b));
  }

  hasModule(name: string): boolean {
    return this.entries.get(name)?.state === 'loaded';
  }

  /** Scripts of features are on their way: of those named, or of any. */
  isLoading(names?: readonly string[]): boolean {
    return [...this.entries].some(([name, { state }]) => state === 'loading' && names?.includes(name) !== false);
  }

  /** Calls `callback(name, parameter)` once the module is there, at once when it is; `fail` when it does not arrive. */
  loadModule(name: string, callback?: Loaded | null, parameter?: unknown, fail?: () => void): void {
    const entry = this.entry(name);
    const serve = (): void => callback?.(name, parameter);
    if (entry.state === 'loaded') return serve();
    entry.waiting.push({ serve, fail });
    if (entry.state === 'loading') return;
    entry.state = 'loading';
    this.fetch(name, 'module', () => this.source(name).script(), (script: FeatureScript) => {
      entry.state = 'loaded';
      // For consoles and tests.
      (globalThis as unknown as Record<string, unknown>)[name] ??= script;
      this.file(name, script);
      serveAll(entry.waiting);
      this.loadScreensLater(name);
    }, () => {
      entry.state = 'absent';
      failAll(entry.waiting);
      if (!this.sources[name]) return;
      const { laterMs = LATER_MS } = entry;
      Common.timMgr.setTimeout(this, () => this.loadModule(name), laterMs);
      entry.laterMs = 2 * laterMs;
    });
  }

  /** As `loadModule`, and the feature's screens are there too. */
  loadScreens(name: string, callback: () => void, fail?: () => void): void {
    this.loadModule(name, () => {
      const entry = this.entry(name);
      const { screens } = this.source(name);
      if (!screens || entry.screens === 'loaded') return callback();
      entry.waitingForScreens.push({ serve: callback, fail });
      if (entry.screens === 'loading') return;
      entry.screens = 'loading';
      this.fetch(name, 'screens', screens, (classes) => {
        entry.screens = 'loaded';
        for (const [ui, screen] of Object.entries(classes)) if (typeof screen === 'function') this.regClass(name, ui, screen as Screen);
        serveAll(entry.waitingForScreens);
      }, () => {
        entry.screens = 'absent';
        failAll(entry.waitingForScreens);
      });
    }, undefined, fail);
  }

  /** Delivers any screen of any feature, loading what is missing; `use` gets null when there is no such screen or it does not arrive. */
  getScreen<Feature extends FeatureName>(module: Feature, ui: ScreenOf<Feature>, use: (screen: Screen | null) => void): void {
    const known = this.getClass(screenName(module, ui));
    if (known) return use(known);
    if (!this.sources[module]) {
      console.warn(`there is no feature "${module}" with a screen "${ui}"`);
      return use(null);
    }
    this.loadScreens(module, () => {
      const screen = this.getClass(screenName(module, ui)) ?? null;
      if (!screen) console.warn(`the feature "${module}" has no screen "${ui}"`);
      use(screen);
    }, () => use(null));
  }

  /** Files a class as "module.ui", or as "module" when `ui` is empty. */
  regClass(module: string, ui: string, screen: Screen): void {
    REG(screenName(module, ui), screen);
  }

  getClass(name: string): Screen | undefined {
    return getClass(name) as Screen | undefined;
  }

  /** From now on it hears world events: a module, or a part of one. */
  join(part: LogicBase): void {
    for (let bit = 0; bit < MASKS; bit++) if (part.interesting & (1 << bit)) this.interested[bit].push(part);
  }

  /** Delivers one world event, the newest module first. Modules that load meanwhile do not hear it. */
  execute<Mask extends keyof WorldEventValues>(mask: Mask, args: WorldEventValues[Mask]): void {
    const modules = this.interested[Math.log2(mask)];
    if (!modules) return;
    for (let i = modules.length - 1; i >= 0; i--) {
      try {
        modules[i].execute(mask, args);
      } catch (error) {
        reportError(`a feature failed at world event ${mask}`, error, modules[i]);
      }
    }
  }

  /** So that most dialogs open at once, screens come one feature at a time after the rush of the login. */
  private loadScreensLater(name: string): void {
    this.idle.push(name);
    const timers = Common.timMgr;
    if (this.idleTask < 0) {
      this.idleTask = timers.setInterval(this, () => {
        // The first map and the own figure need the line for themselves, and so does what the player has opened.
        if (this.awaited || Logics.progressLogic?._enterGameView) return;
        const next = this.idle.shift();
        if (next !== undefined) return this.loadScreens(next, () => {});
        timers.clearTask(this.idleTask);
        this.idleTask = -1;
      }, IDLE_MS);
    }
  }

  private filedUnder(functionId: number, ...lists: readonly ReadonlyMap<number, readonly string[]>[]): readonly string[] {
    return lists.flatMap((list) => list.get(functionId) ?? []).filter((name) => this.sources[name].opens?.isHere?.() !== false);
  }

  private entry(name: string): Entry {
    let entry = this.entries.get(name);
    if (!entry) this.entries.set(name, (entry = { state: 'absent', waiting: [], screens: 'absent', waitingForScreens: [] }));
    return entry;
  }

  private source(name: string): FeatureSource {
    return this.sources[name] ?? { script: () => Promise.reject(new Error('no such feature')) };
  }

  private fetch<T>(name: string, part: string, ask: () => Promise<T>, use: (script: T) => void, giveUp: () => void, tries = 0): void {
    this.awaited += 1;
    ask().finally(() => { this.awaited -= 1; }).then(use, (error: unknown) => {
      console.warn(`${part} of the feature "${name}" did not arrive:`, error);
      void Logics.errorLogic?.checkScripts();
      if (tries < RETRY_MS.length && this.sources[name]) {
        Common.timMgr.setTimeout(this, () => this.fetch(name, part, ask, use, giveUp, tries + 1), RETRY_MS[tries]);
      } else giveUp();
    });
  }

  private file(name: string, { module, proxy }: FeatureScript): void {
    this.join(module);
    try {
      if (proxy) this.onProxy(proxy);
      module.initModule();
    } catch (error) {
      reportError(`the feature "${name}" failed at its start`, error);
    }
  }
}

function screenName(module: string, ui: string): string {
  return ui ? `${module}.${ui}` : module;
}

const serveAll = (waiting: Waiting[]): void => callAll(waiting.splice(0).map(({ serve }) => serve));
const failAll = (waiting: Waiting[]): void => callAll(waiting.splice(0).map(({ fail }) => fail));

/** One failing caller does not cost the others their turn. */
function callAll(calls: readonly ((() => void) | undefined)[]): void {
  for (const call of calls) {
    try {
      call?.();
    } catch (error) {
      reportError('who waited for a feature failed', error);
    }
  }
}
