import { popupManager } from '#engine/PopupManager';
import { Sprite } from '#engine/Sprite';
import { stage } from '#engine/Stage';
import { pass } from '#engine/testTime';
import { View } from '#engine/View';
import type { CommonActivityMainData } from '#game/activity/CommonActivityMainData';
import { Common } from '#game/Common';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { DialogManager } from '#game/managers/DialogManager';
import { Dots } from '#game/module/Dots';
import { features } from '#game/module/features';
import { contentOf, Hub, type HubPage } from '#game/module/hub';
import { ModuleManager } from '#game/module/ModuleManager';
import { CommandHandler } from '#game/net/CommandHandler';
import { DialogBase } from '#game/ui/DialogBase';
import { RenderBase } from '#game/ui/RenderBase';
import { screenSamples, type ScreenStates } from '#game/ui/screenSamples';
import { TipsBase } from '#game/ui/TipsBase';
import { knownSubjects, toldAlone } from './words';

type Screen = new () => View;

/** So deep lies what a feature keeps: in its module, a part of it, a list there, a record. */
const DEPTH = 3;

/** A screen as a player may find it. */
export interface Opening {
  /** "EmailView", or what a shared page is about: "Tích Lũy Nạp" in quotes. */
  screen: string;
  /** "he has no letters", as `samples.ts` calls it. */
  state: string;
  open(): View;
}

interface Samples {
  samples?: Readonly<Record<string, () => unknown>>;
  states?: ScreenStates;
}

const samples = import.meta.glob<Samples>('../../modules/*/samples.ts', { eager: true });
const ofFeatures = import.meta.glob<Record<string, unknown>>(['../../modules/*/ui/**/*.ts', '!**/*.test.ts']);
const shared = import.meta.glob<Record<string, unknown>>(['../../code/game/**/*{View,Panel,Dialog,Menu,Render}.ts', '!**/CommonActDialog.ts']);

/** Folders with screens, each with the scripts in which they stand. */
export const folders = new Map<string, (() => Promise<Record<string, unknown>>)[]>();
for (const [path, load] of Object.entries({ ...ofFeatures, ...shared })) {
  const folder = /modules\/\w+|code\/game\/\w+/.exec(path)![0];
  folders.set(folder, [...(folders.get(folder) ?? []), load]);
}
for (const name of Object.keys(features)) if (!folders.has(`modules/${name}`)) folders.set(`modules/${name}`, []);

/** From now on windows open, and whoever asks for a screen has it at once. */
export async function openScreens(): Promise<void> {
  const manager = new ModuleManager();
  manager.setSources(features);
  for (const [name, { screens }] of Object.entries(features)) {
    for (const [ui, screen] of Object.entries((await screens?.()) ?? {})) if (typeof screen === 'function') {
      manager.regClass(name, ui, screen as Screen);
      if (!(screen.prototype instanceof RenderBase)) toldAlone.add(screen);
    }
    manager['entries'].set(name, { state: 'loaded', waiting: [], screens: 'loaded', waitingForScreens: [] });
  }
  Common.moduleMgr = Object.assign(manager, { execute: Common.moduleMgr.execute });
  Common.dlgMgr = new DialogManager();
  Common.dlgMgr.init();
  Common.tipsManager.init();
  for (const name of Object.keys(features)) for (const { data } of pagesOf(name)) knownSubjects.add(data);
}

/** Opens a window, a page or a cell with what it is about. */
function show(screen: View, given: unknown): View {
  if (screen instanceof DialogBase) {
    screen.data = given;
    screen.autoDestroyAtClosed = false;
    screen.showDialog();
  } else if (screen instanceof RenderBase) {
    screen.dataSource = given as never;
    Game.uiSprite.addChild(screen);
    screen.refresh(0);
  } else Game.uiSprite.addChild(Object.assign(screen, given));
  pass(400, 400);
  return screen;
}

/** Closes whatever stands open. */
export function closeAll(): void {
  for (const dialog of popupManager.dialogs) popupManager.close(dialog, undefined, true);
  for (const view of Game.uiSprite.children) if (view instanceof View) view.destroy();
  Common.tipsManager.closeAll();
}

const isScreen = (value: unknown): value is Screen =>
  typeof value === 'function' && value.prototype instanceof View && !(value.prototype instanceof TipsBase) && !value.name.endsWith('Base');

const withInner = (pages: readonly HubPage[]): HubPage[] => pages.flatMap((page) => [page, ...withInner(page.pages ?? [])]);

/** The pages that a feature puts into windows, its own ones and others', and those of its events: one of each kind. */
function* pagesOf(feature: string): Generator<{ title: string; page: HubPage['page']; data: unknown }> {
  const { opens } = features[feature];
  const { module } = (globalThis as unknown as Record<string, { module: object }>)[feature];
  const hubs = Object.values(module).flatMap((one) => (one instanceof Hub ? one.pages : []));
  for (const page of withInner([...hubs, ...Object.values(opens?.pages ?? {}).flat()])) yield { title: page.name, ...contentOf(page) } as never;
  const kinds = new Set<number>();
  for (const event of (Logics.funnyActLogic['byId'] as Map<number, CommonActivityMainData>).values()) {
    if (kinds.has(event.contenttype) || !(opens?.activities?.includes(event.fun) || opens?.functions?.includes(event.fun))) continue;
    kinds.add(event.contenttype);
    yield { title: event.name, page: event.page.page, data: event.page.data };
  }
}

/** Every way in which a folder's screens are opened: as they are, with their sample, and in each state that `samples.ts` names. */
export async function openingsIn(folder: string): Promise<Opening[]> {
  const own = samples[`../../${folder}/samples.ts`] ?? {};
  const feature = /^modules\/(\w+)/.exec(folder)?.[1];
  const all = (await Promise.all(folders.get(folder)!.map((load) => load()))).flatMap((script) => Object.entries(script));
  const screens = new Map(all.filter((one): one is [string, Screen] => isScreen(one[1])));
  const pages = feature ? [...pagesOf(feature)] : [];
  const found: Opening[] = [];
  for (const [name, Screen] of screens) {
    const given = own.samples?.[name] ?? screenSamples[name];
    const page = pages.find((one) => one.page === `${feature}.${name}`);
    // Cells stand in their lists, parts in their windows.
    if (!(Screen.prototype instanceof RenderBase) && (given || toldAlone.has(Screen) || Screen.prototype instanceof DialogBase))
      found.push({ screen: name, state: '', open: () => show(new Screen(), given ? given() : page?.data && { data: page.data }) });
    for (const [state, begin] of Object.entries(own.states?.[name] ?? {})) found.push({ screen: name, state, open: () => show(new Screen(), begin() ?? given?.()) });
  }
  for (const { title, page, data } of pages) {
    const Screen = typeof page === 'string' ? Common.moduleMgr.getClass(page) : undefined;
    // Another feature's own page is told there.
    if (Screen && data !== undefined && !String(page).startsWith(`${feature}.`)) found.push({ screen: `"${title}"`, state: '', open: () => show(new (Screen as Screen)(), { data }) });
  }
  return found;
}

/** What a feature, or whoever else keeps something, has: its own values, and the records in its lists. */
function keepersIn(value: unknown, depth: number, found: Set<object>): void {
  if (typeof value !== 'object' || value === null || found.has(value) || [Sprite, Dots, CommandHandler, Promise].some((kind) => value instanceof kind)) return;
  found.add(value);
  if (depth) for (const one of value instanceof Map ? value.values() : Object.values(value)) keepersIn(one, depth - 1, found);
}

/** Takes down how a feature stands, and whatever else its screens may change; gives what brings all of it back there. */
export function remember(folder: string): () => void {
  const found = new Set<object>([Game.player, stage, Logics.commonLogic['values']]);
  for (const name of Object.keys(features))
    keepersIn((globalThis as unknown as Record<string, { module: object }>)[name].module, folder === `modules/${name}` ? DEPTH : 1, found);
  for (const logic of Object.values(Logics)) keepersIn(logic, 0, found);
  const before = [...found].map((one) => [one, one instanceof Map ? new Map(one) : one instanceof Set ? new Set(one) : new Map(Object.entries(one))] as const);
  return () => {
    for (const [one, known] of before)
      if (one instanceof Map) {
        one.clear();
        for (const [key, value] of known as Map<unknown, unknown>) one.set(key, value);
      } else if (one instanceof Set) {
        one.clear();
        for (const value of known as Set<unknown>) one.add(value);
      } else {
        const values = known as Map<string, unknown>;
        for (const name of Object.keys(one)) if (!values.has(name)) Reflect.deleteProperty(one, name);
        for (const [name, value] of values) if (Reflect.get(one, name) !== value) Reflect.set(one, name, value);
        if (Array.isArray(one)) one.length = values.size;
      }
  };
}
