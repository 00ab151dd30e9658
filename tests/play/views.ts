import { Button } from '#engine/Button';
import { CheckBox } from '#engine/CheckBox';
import { Events } from '#engine/Events';
import { List } from '#engine/List';
import type { Picture } from '#engine/Picture';
import { RichText } from '#engine/RichText';
import { Sprite } from '#engine/Sprite';
import { Tab } from '#engine/Tab';
import { Text } from '#engine/Text';
import { View } from '#engine/View';
import { Common } from '#game/Common';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { Game } from '#game/Game';
import type { Item } from '#game/items/Item';
import { Logics } from '#game/Logics';
import { DialogManager } from '#game/managers/DialogManager';
import { features } from '#game/module/features';
import { ModuleManager } from '#game/module/ModuleManager';
import { CommonButton } from '#game/ui/button/CommonButton';
import { DialogBase } from '#game/ui/DialogBase';
import { ItemIconRender } from '#game/ui/ItemIconRender';
import { RenderBase } from '#game/ui/RenderBase';
import { screenSamples, type ScreenStates } from '#game/ui/screenSamples';
import { TipsBase } from '#game/ui/TipsBase';
import { TreeList } from '#game/ui/TreeList';

/*
 * Real windows for tests, and what stands on them.
 */

export type Screen = new () => View;

/** What a feature's `samples.ts` holds. */
interface Samples {
  samples?: typeof screenSamples;
  states?: ScreenStates;
}

/** Those of each feature, by their files. */
export const samplesOf = import.meta.glob<Samples>('../../modules/*/samples.ts', { eager: true });
/** What all screens are opened with that need anything. */
export const samples: typeof screenSamples = Object.assign({}, screenSamples, ...Object.values(samplesOf).map((file) => file.samples));

/** Of a list's cells so many are looked at; of one whose cells are chosen more. */
const [CELLS, CHOICES] = [3, 12];

/** What he could improve, and what things look like, is known at once: how soon all is counted and loaded is the machine's matter. */
function knowAtOnce(): void {
  const { FORGE_BASE, KERUN, SKILL_BASE } = GameFunNumber;
  const hints = [[SKILL_BASE, 'Nâng kỹ năng'], [FORGE_BASE, 'Khảm bảo thạch'], [KERUN, 'Nâng dị thú']] as const;
  Reflect.set(Logics.hintMiniLogic, 'due', () => hints.map(([id, desc]) => ({ id, desc, fun: id, count: 1 })));
  RenderBase.prototype.setIconSkin = function (this: RenderBase, icon) {
    if (icon) this.updateIconTxture({ url: String(icon) } as Picture);
    return Boolean(icon);
  };
}

/** From now on windows are real, and whoever asks for a screen has it at once. Gives those that are opened by name: "email.EmailGetAllDialog". */
export async function useScreens(): Promise<Map<Screen, string>> {
  knowAtOnce();
  const screens = new Map<Screen, string>();
  const manager = new ModuleManager();
  manager.setSources(features);
  for (const [name, source] of Object.entries(features)) {
    for (const [ui, screen] of Object.entries((await source.screens?.()) ?? {})) {
      if (typeof screen !== 'function') continue;
      manager.regClass(name, ui, screen as Screen);
      const { prototype } = screen;
      if (prototype instanceof View && !(prototype instanceof RenderBase) && !(prototype instanceof TipsBase)) screens.set(screen as Screen, `${name}.${ui}`);
    }
    manager['entries'].set(name, { state: 'loaded', waiting: [], screens: 'loaded', waitingForScreens: [] });
  }
  Common.moduleMgr = Object.assign(manager, { execute: Common.moduleMgr.execute });
  Common.dlgMgr = new DialogManager();
  Common.dlgMgr.init();
  Common.tipsManager.init();
  return screens;
}

/** Opens a window, a page or a cell with what it is about. */
export function put(screen: View, sample?: () => unknown): View {
  if (screen instanceof DialogBase) {
    screen.data = sample?.();
    screen.autoDestroyAtClosed = false;
    screen.showDialog();
  } else if (screen instanceof RenderBase) {
    screen.dataSource = sample?.() as never;
    Game.uiSprite.addChild(screen);
    screen.refresh(0);
  } else Game.uiSprite.addChild(Object.assign(screen, sample?.()));
  return screen;
}

/** Where no map is, and samples are no records, some of what is opened and pressed leads nowhere. */
export function quietly(run: () => void): void {
  try {
    run();
  } catch {
    // Nothing comes of it.
  }
}

// ---- what stands there

interface Seen {
  /** `list[2].btnBuy`. */
  path: string;
  node: Sprite;
  /** It cannot be pressed now. */
  isHidden: boolean;
}

/** All that has a name, and all that says something. Screens that are `alone` say it by themselves. */
export function look(view: Sprite, alone: ReadonlyMap<Screen, string>): Seen[] {
  const found: Seen[] = [];
  const visit = (node: Sprite, path: string, names: ReadonlyMap<unknown, string>, wasHidden: boolean, row?: readonly unknown[]): void => {
    for (const child of node.children) {
      if (!child.visible) continue;
      const isHidden = wasHidden || (child instanceof Button && child.disabled);
      const place = row?.indexOf(child) ?? -1;
      if (place >= (place >= 0 && listOfCell(child)?.selectEnable ? CHOICES : CELLS)) continue;
      const name = place >= 0 ? `[${place}]` : (names.get(child) ?? (child instanceof View ? nameAmong(child) : undefined));
      const at = name ? `${path}${place < 0 && path ? '.' : ''}${name.replace(/^__/, '')}` : path;
      if (name || textOf(child)) found.push({ path: at, node: child, isHidden });
      const isAlone = alone.has(child.constructor as Screen) && (child as { data?: unknown }).data === undefined;
      if (child instanceof ItemIconRender || child instanceof CommonButton || isAlone) continue;
      if (child instanceof List) visit(child['content'], at, names, isHidden, child.shownCells);
      else visit(child, at, child instanceof View ? membersOf(child) : names, isHidden, child instanceof Tab ? child.items : undefined);
    }
  };
  visit(view, '', membersOf(view), false);
  return found;
}

/** Some lists hold their cells in a frame. */
const listOfCell = ({ parent }: Sprite): List | undefined =>
  [parent?.parent, parent?.parent?.parent].find((one): one is List => one instanceof List && one['content'] === parent);

/** What every node has: none of it is a part with a name. */
const ofAll = Object.keys(new Sprite()).length;

function membersOf(view: Sprite): ReadonlyMap<unknown, string> {
  const names = new Map<unknown, string>();
  const add = (one: unknown, name: string): void => void (one instanceof Sprite && !names.has(one) && names.set(one, name));
  for (const [name, value] of Object.entries(view).slice(ofAll)) {
    if (typeof value !== 'object' || value === null) continue;
    if (Array.isArray(value)) for (const [i, one] of value.entries()) add(one, `${name}${i}`);
    // Parts that are made together lie in one record.
    else if (Object.getPrototypeOf(value) === Object.prototype) for (const [part, one] of Object.entries(value as object)) add(one, part);
    else add(value, name);
  }
  return names;
}

/** One that has no name is called by its class, and counted among its like. */
function nameAmong(view: View): string {
  const like = view.parent!.children.filter(({ constructor }) => constructor === view.constructor);
  return `${view.constructor.name}${like.length > 1 ? like.indexOf(view) : ''}`;
}

const plain = (text: string): string => text.replace(/<[^>]+>/g, '').replace(/\s+/g, ' ').trim();

export function textOf(node: Sprite): string | undefined {
  if (node instanceof ItemIconRender) {
    const item = (node.dataSource as { data?: Item } | undefined)?.data;
    return item?.itemTypeId ? `${item.itemTypeId}*${item.amount}` : undefined;
  }
  const text = node instanceof Button ? node.label : node instanceof RichText || node instanceof Text ? node.text : undefined;
  return typeof text === 'string' ? plain(text) || undefined : undefined;
}

/** All that is written on something. */
export const textsOf = (node: Sprite): string[] => (node.visible ? [textOf(node) ?? [], ...node.children.map(textsOf)].flat() : []);

/** It leads to another page of the same window. */
export const isTab = ({ path, node }: Seen): boolean => /tab/i.test(path) || /Tab/.test(node.constructor.name);

/** Something can be done with an item here, besides reading about it. */
function isOffered(cell: ItemIconRender): boolean {
  // An empty place may be opened.
  if (!cell.dataSource?.data) return cell.hasListener(Events.click);
  for (let part: Sprite | null = cell; part && !(part instanceof DialogBase); part = part.parent)
    if (part.hasListener(Events.doubleClick) || (part !== cell && part.hasListener(Events.click))) return true;
  return false;
}

export const canPress = ({ node }: Seen): boolean =>
  (!(node instanceof ItemIconRender) || isOffered(node)) &&
  node['_own'].mouseEnabled !== false &&
  (node.hasListener(Events.click) ||
    node instanceof CheckBox ||
    listOfCell(node)?.selectEnable === true ||
    (node as { owner?: unknown }).owner instanceof TreeList ||
    (node instanceof Button && node.parent instanceof DialogBase && node.parent.hasListener(Events.click)));
