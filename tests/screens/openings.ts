import { frames } from '#engine/frames';
import { popupManager } from '#engine/PopupManager';
import { Sprite } from '#engine/Sprite';
import { stage } from '#engine/Stage';
import { pass } from '#engine/testTime';
import { View } from '#engine/View';
import type { CommonActivityMainData } from '#game/activity/CommonActivityMainData';
import { Common } from '#game/Common';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { IconRowsBase } from '#game/mainscreen/IconRowsBase';
import { Dots } from '#game/module/Dots';
import { features } from '#game/module/features';
import { contentOf, Hub, type HubPage } from '#game/module/hub';
import { CommandHandler } from '#game/net/CommandHandler';
import { roleNumbers } from '#game/player/PlayerAttrib';
import { DialogBase } from '#game/ui/DialogBase';
import { RenderBase } from '#game/ui/RenderBase';
import { screenSamples, states } from '#game/ui/screenSamples';
import { TipsBase } from '#game/ui/TipsBase';
import type { TestPlay } from '../play/startPlay';
import { put, samplesOf, type Screen, useScreens } from '../play/views';
import { painted, toldAlone, toldAs } from './words';

/** So deep lies what a feature keeps: in its module, a part of it, a list there, a record. */
const DEPTH = 3;

const MAIN_SCREEN = 'code/game/mainscreen';

/** A screen as a player may find it. */
export interface Opening {
  /** "EmailView", or what a shared page is about: "Tích Lũy Nạp" in quotes. */
  screen: string;
  /** "he has no letters", as `samples.ts` calls it. */
  state: string;
  open(): View;
}

// The shared ones stand in `code/game`.
const ofFeatures = import.meta.glob<Record<string, unknown>>(['../../modules/*/ui/**/*.ts', '!../../modules/common/**', '!**/*.test.ts']);
const shared = import.meta.glob<Record<string, unknown>>([
  '../../code/game/**/*{View,Panel,Dialog,Menu,Render,Tips}.ts',
  '../../code/game/dungeon/ui/*.ts',
  '!**/CommonActDialog.ts',
  '!**/*.test.ts',
]);

/** Folders with screens, each with the scripts in which they stand. */
export const folders = new Map<string, (() => Promise<Record<string, unknown>>)[]>();
for (const [path, load] of Object.entries({ ...ofFeatures, ...shared })) {
  const folder = /modules\/\w+|code\/game\/\w+/.exec(path)![0];
  folders.set(folder, [...(folders.get(folder) ?? []), load]);
}
for (const name of Object.keys(features)) if (!folders.has(`modules/${name}`)) folders.set(`modules/${name}`, []);

/** From now on windows open. Those that are opened by name are told by themselves. */
export async function openScreens({ host }: TestPlay): Promise<void> {
  for (const [Screen, path] of await useScreens()) {
    // Some are made by a function, and have no name of their own.
    if (!Screen.name) Object.defineProperty(Screen, 'name', { value: path.split('.')[1] });
    toldAlone.add(Screen.name);
  }
  for (const [skin, { text }] of Object.entries(host['files']!['pictures'])) if (text) painted.set(skin, text);
  for (const { states: own = {} } of Object.values(samplesOf)) for (const name of Object.keys(own)) toldAlone.add(name);
  for (const name of Object.keys(features)) for (const { title, page, data } of pagesOf(name))
    if (data !== undefined && !String(page).startsWith(`${name}.`)) toldAs.set(data, { title, Page: classOf(page) });
}

function show(screen: View, given: unknown): View {
  put(screen, () => given);
  pass(400, 400);
  return screen;
}

/** Closes whatever stands open. */
export function closeAll(): void {
  for (const dialog of popupManager.dialogs) popupManager.close(dialog, undefined, true);
  Common.tipsManager.closeAll();
  Logics.mainScreenLogic.closeCollection();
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

const classOf = (page: HubPage['page']): Screen | undefined => (typeof page === 'string' ? Common.moduleMgr.getClass(page) as Screen : undefined);

/** Every way in which a folder's screens are opened: as they are, with their sample, and in each state that `samples.ts` names. */
export async function openingsIn(folder: string): Promise<Opening[]> {
  // Those of shared screens stand together.
  const own = samplesOf[`../../${folder}/samples.ts`] ?? { states };
  const feature = /^modules\/(\w+)/.exec(folder)?.[1];
  const all = (await Promise.all(folders.get(folder)!.map((load) => load()))).flatMap((script) => Object.entries(script));
  const screens = new Map(all.filter((one): one is [string, Screen] => isScreen(one[1])));
  const pages = feature ? [...pagesOf(feature)] : [];
  // The icons of functions stand there already. Which large ones have a place is a matter of the moment.
  const icons = folder === MAIN_SCREEN ? Object.values(Logics.mainScreenLogic['hosts']).filter((host) => !(host instanceof IconRowsBase)) : [];
  const found: Opening[] = icons.map((host) => ({ screen: host.constructor.name, state: '', open: () => host }));
  for (const [name, Screen] of screens) {
    const given = own.samples?.[name] ?? screenSamples[name];
    const page = pages.find((one) => one.page === `${feature}.${name}`);
    // Cells stand in their lists, parts in their windows.
    if (!(Screen.prototype instanceof RenderBase) && (given || toldAlone.has(name) || Screen.prototype instanceof DialogBase))
      found.push({ screen: name, state: '', open: () => show(new Screen(), given ? given() : page?.data && { data: page.data }) });
    for (const [state, begin] of Object.entries(own.states?.[name] ?? {}))
      found.push({ screen: name, state, open: () => show(new Screen(), begin() ?? given?.()) });
  }
  for (const { title, page, data } of pages) {
    const Screen = classOf(page);
    // Another feature's own page is told there.
    if (Screen && data !== undefined && !String(page).startsWith(`${feature}.`))
      found.push({ screen: `"${title}"`, state: '', open: () => show(new Screen(), { data }) });
  }
  return found;
}

/** What a feature, or whoever else keeps something, has: its own values, and the records in its lists. */
function keepersIn(value: unknown, depth: number, found: Set<object>): void {
  if (typeof value !== 'object' || value === null || found.has(value) || [Sprite, Dots, CommandHandler, Promise].some((kind) => value instanceof kind)) return;
  found.add(value);
  if (depth) for (const one of value instanceof Map ? value.values() : Object.values(value)) keepersIn(one, depth - 1, found);
}

const viewsOn = (node: Sprite): View[] => node.children.flatMap((child) => (child instanceof View ? child : viewsOn(child)));

/** Takes down how the player, all features and the game stand; gives what brings them back there. */
export function remember(): () => void {
  // Whose turn it is among the reminders goes by the clock: none waits.
  while (popupManager.mask.reaches.size) for (const reminder of [...popupManager.mask.reaches]) reminder.removeSelf();
  const found = new Set<object>([stage, Logics.commonLogic['values']]);
  for (const name of Object.keys(features)) keepersIn((globalThis as unknown as Record<string, { module: object }>)[name].module, DEPTH, found);
  for (const one of [Game.player, ...Object.values(Logics), Common.evtMgr['lists']]) keepersIn(one, DEPTH - 1, found);
  const ends = [...found].map((one) =>
    one instanceof Map || one instanceof Set ? refilling(one as Map<unknown, unknown>) : resetting(one as Record<string, unknown>),
  );
  const running = new Set(frames['tasks']);
  const standing = new Set(viewsOn(stage));
  const role = Object.entries(Game.player['values']);
  return () => {
    const now: Record<string, unknown> = Game.player['values'];
    const others = role.filter(([name, value]) => now[name] !== value);
    for (const view of viewsOn(stage)) if (!standing.has(view)) view.destroy();
    for (const end of ends) end();
    // What runs out by itself, or goes on from one press to the next, is nobody's press.
    for (const task of Common.timMgr['tasks']) task.deleted = true;
    for (const task of frames['tasks']) if (!running.has(task)) frames.clear(task.caller, task.method);
    if (!others.length) return;
    // What has followed the role into another state comes back with it, before a further one begins.
    for (const [name] of others) roleNumbers.changed(name);
    Logics.dotLogic['count']();
    // So do the icons, whose turn was among what has ended.
    for (const host of Object.values(Logics.mainScreenLogic['hosts'])) {
      host['task'] = -1;
      host.updateCommonButton();
    }
  };
}

function resetting(one: Record<string, unknown>): () => void {
  const names = Object.keys(one);
  const values = Object.values(one);
  return () => {
    for (let i = 0; i < names.length; i++) if (one[names[i]] !== values[i]) Reflect.set(one, names[i], values[i]);
    const now = Object.keys(one);
    if (now.length > names.length) for (const name of now) if (!names.includes(name)) Reflect.deleteProperty(one, name);
    if (Array.isArray(one)) one.length = names.length;
  };
}

/** Their order counts, too. */
function refilling(one: Map<unknown, unknown> | Set<unknown>): () => void {
  const known = [...one.entries()];
  return () => {
    if (one.size === known.length && [...one.entries()].every(([key, value], i) => key === known[i][0] && value === known[i][1])) return;
    one.clear();
    for (const [key, value] of known) if (one instanceof Set) one.add(key); else one.set(key, value);
  };
}
