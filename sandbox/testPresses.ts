import { vi } from 'vitest';
import { Button } from '#engine/Button';
import { CheckBox } from '#engine/CheckBox';
import { Events, type PointerEvent } from '#engine/Events';
import { List } from '#engine/List';
import { popupManager } from '#engine/PopupManager';
import { RichText } from '#engine/RichText';
import { Sprite } from '#engine/Sprite';
import { Tab } from '#engine/Tab';
import { pass } from '#engine/testTime';
import { Text } from '#engine/Text';
import { View } from '#engine/View';
import { Common } from '#game/Common';
import { Game } from '#game/Game';
import type { Item } from '#game/items/Item';
import { Logics } from '#game/Logics';
import { DialogManager } from '#game/managers/DialogManager';
import { features } from '#game/module/features';
import { ModuleManager } from '#game/module/ModuleManager';
import { Commands } from '#game/net/Commands';
import { loseAnswers } from '#game/net/once';
import { HEADER_LENGTH } from '#game/net/protocol';
import { setLogic } from '#game/net/testClient';
import type { XByteArray } from '#game/net/XByteArray';
import { DialogBase } from '#game/ui/DialogBase';
import { ItemIconRender } from '#game/ui/ItemIconRender';
import { RenderBase } from '#game/ui/RenderBase';
import { TipsBase } from '#game/ui/TipsBase';
import { randomOf } from '../tools/faults/Clock';

type Screen = new () => View;
type Sample = (() => unknown) | undefined;

/** Each screen is opened at the same noon, so that no other one moves its clocks. */
const NOON = Date.UTC(2026, 2, 10, 5);
/** Of a list's cells; of one whose cells are chosen more. */
const [CELLS, CHOICES] = [3, 12];
const MOST_PRESSES = 150;
const MOST_DEPTH = 3;
/** A dialog that opens again and again is tried so often. */
const MOST_VISITS = 2;
/** What one press changes on a page is told up to here. */
const MOST_CHANGES = 12;
/** They tell where to get what is missing. */
const guides = /^(ItemGuide|ShortOfEMoney|RechargeDirect|VipCard)Dialog$/;
/** Questions to a map that is not there. */
const questions = /^(set|is|get|has|cancel|stop|hide|show|when|on)/;
/** Clocks go on while others press. */
const clock = /\d+ giây|\d\d:\d\d|hh:mm/;
/** What is chosen is chosen first: more of it, then the button that takes it, then other pages. */
const order = [/Less$/, /./, /(ok|buy|confirm)\w*$/i, /tab/i, /close\w*$/i];

/** While it is on no refusal counts: what the player cannot have now is asked for all the same. */
let isGenerous = false;
export const isAllowed = (): boolean => isGenerous;

/** What the present press has brought about. */
const outcome: string[] = [];
/** Screens that are tried by themselves. */
const screens = new Map<Screen, string>();

/** From now on requests are noted and go no further, windows are real, and whoever asks for a screen has it at once. */
async function begin(): Promise<void> {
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
  const tell = (text: string): void => void outcome.push(`"${plain(text)}"`);
  for (const way of ['showSystemTips', 'showMouseTips'] as const) vi.spyOn(Logics.messageLogic, way).mockImplementation(tell);
  setLogic('mapLogic', noted('map', Object.assign({ isCanFly: () => true, mapId: 1 }, Logics.mapLogic)));
  setLogic('storyLogic', noted('story', Logics.storyLogic));
  Object.assign(Game, { buyDirect: (...order: unknown[]) => void outcome.push(`pays ${order.join(' ')}`) });
  const server = Game.server as unknown as { pending: XByteArray; watchTask: number };
  Common.timMgr.clearTask(server.watchTask);
  server.pending.append = (bytes: Uint8Array, from: number, count: number) => void outcome.push(requestWords(bytes.slice(from, from + count)));
}

/** Where a button leads on the map. */
function noted(name: string, known: object): object {
  const words = (values: unknown[]): string => values.filter((value) => typeof value === 'number' || typeof value === 'string').join(' ');
  return new Proxy(known as Record<string, unknown>, {
    get: (given, member: string) =>
      given[member] ?? ((...values: unknown[]) => void (questions.test(member) || outcome.push(`${name}.${member} ${words(values)}`))),
  });
}

const commandNames = new Map(Object.entries(Commands).map(([name, id]) => [id as number, name.replace(/^MSG_/, '')]));

/** "EMAIL 2 1000100010001": the act, then its numbers; a request that is made of other things as its bytes. */
function requestWords(bytes: Uint8Array): string {
  const view = new DataView(bytes.buffer, HEADER_LENGTH);
  const head = view.byteLength % 8;
  const numbers = Array.from({ length: (view.byteLength - head) / 8 }, (_, i) => view.getBigInt64(head + 8 * i, true));
  const isPlain = (head === 1 || head === 2) && numbers.every((number) => number > -1000n && number < 10n ** 16n);
  const body = isPlain
    ? [head === 1 ? view.getUint8(0) : view.getUint16(0, true), ...numbers].join(' ')
    : Buffer.from(bytes.subarray(HEADER_LENGTH, 72)).toString('hex');
  return `${commandNames.get(bytes[HEADER_LENGTH - 2] | (bytes[HEADER_LENGTH - 1] << 8))} ${body}`;
}

const isRequest = (what: string): boolean => /^(else )?[A-Z]/.test(what);
const plain = (text: string): string => text.replace(/<[^>]+>/g, '').replace(/\d\d:\d\d:\d\d/g, 'hh:mm:ss').replace(/\s+/g, ' ').trim();

// ---- what stands on a screen

interface Seen {
  path: string;
  node: Sprite;
  text: string | undefined;
}

/** All that has a name or says something, as the player sees it: `list[2].btnBuy`. */
function look(view: Sprite): Seen[] {
  const found: Seen[] = [];
  const visit = (node: Sprite, path: string, names: ReadonlyMap<unknown, string>, row?: readonly unknown[]): void => {
    for (const child of node.children) {
      if (!child.visible) continue;
      const place = row?.indexOf(child) ?? -1;
      if (place >= (node.parent instanceof List && node.parent.selectEnable ? CHOICES : CELLS)) continue;
      const name = place >= 0 ? `[${place}]` : (names.get(child) ?? (child instanceof View ? nameAmong(child) : undefined));
      const at = name ? `${path}${place < 0 && path ? '.' : ''}${name.replace(/^__/, '')}` : path;
      const text = textOf(child);
      if (name || text) found.push({ path: at, node: child, text });
      const isTriedAlone = screens.has(child.constructor as Screen) && (child as { data?: unknown }).data === undefined;
      if (child instanceof ItemIconRender || isTriedAlone) continue;
      if (child instanceof List) for (const content of child.children) visit(content, at, names, child.shownCells);
      else visit(child, at, child instanceof View ? membersOf(child) : names, child instanceof Tab ? child.items : undefined);
    }
  };
  visit(view, '', membersOf(view));
  return found;
}

function membersOf(view: Sprite): ReadonlyMap<unknown, string> {
  const names = new Map<unknown, string>();
  for (const [name, value] of Object.entries(view)) {
    if (name === 'children' || name === '_parent') continue;
    for (const [i, one] of [value].flat().entries()) if (one instanceof Sprite && !names.has(one)) names.set(one, Array.isArray(value) ? `${name}${i}` : name);
  }
  return names;
}

/** One that has no name is called by its class, and counted among its like. */
function nameAmong(view: View): string {
  const like = view.parent!.children.filter(({ constructor }) => constructor === view.constructor);
  return `${view.constructor.name}${like.length > 1 ? like.indexOf(view) : ''}`;
}

function textOf(node: Sprite): string | undefined {
  if (node instanceof ItemIconRender) {
    const item = (node.dataSource as { data?: Item } | undefined)?.data;
    return item?.itemTypeId ? `${item.itemTypeId}*${item.amount}` : undefined;
  }
  const text = node instanceof Button ? node.label : node instanceof RichText || node instanceof Text ? node.text : (node as { value?: unknown }).value;
  // A bar moves with the clock.
  if (typeof text === 'number') return text % 1 ? text.toFixed(1) : String(text);
  return typeof text === 'string' ? plain(text) || undefined : undefined;
}

const captions = new Map<unknown, ReadonlySet<string>>();

/** What a layout says by itself is told nowhere. */
function isCaption(node: Sprite, text: string): boolean {
  let owner = node.parent;
  while (owner && !(owner instanceof View)) owner = owner.parent;
  if (!owner) return false;
  let known = captions.get(owner.constructor);
  if (!known) {
    const texts = (part: Sprite): (string | undefined)[] => [part instanceof ItemIconRender ? undefined : textOf(part), ...part.children.flatMap(texts)];
    let made: Sprite | undefined;
    try {
      made = new (owner.constructor as Screen)();
    } catch {
      // One that cannot be without what it shows.
    }
    captions.set(owner.constructor, (known = new Set(made ? texts(made).filter((one) => one !== undefined) : [])));
    made?.destroy();
  }
  return known.has(text);
}

// ---- pressing

const rankOf = ({ path }: Seen): number => order.findLastIndex((name) => name.test(path));

const canPress = ({ node }: Seen): boolean =>
  !(node instanceof ItemIconRender) &&
  !(node instanceof Button && node.disabled) &&
  (node as unknown as { _mouseEnabled?: boolean })._mouseEnabled !== false &&
  (node.hasListener(Events.click) || node instanceof CheckBox || (node.parent?.parent instanceof List && node.parent.parent.selectEnable));

/** What a player does to a button, a cell or a tab. */
export function press(node: Sprite): void {
  const event = {
    type: Events.click,
    target: node,
    currentTarget: node,
    stageX: 0,
    stageY: 0,
    touchId: 0,
    delta: 0,
    shiftKey: false,
    ctrlKey: false,
    stopped: false,
  };
  node.passUp(Object.assign(event, { stopPropagation: () => void (event.stopped = true) }) as PointerEvent);
}

function closeAllBut(stay: readonly unknown[]): void {
  for (const dialog of popupManager.dialogs) if (!stay.includes(dialog)) quietly(() => popupManager.close(dialog, undefined, true));
}

/** There is no map, and samples are no records: some of what is pressed here leads nowhere. */
function quietly(run: () => void): void {
  try {
    run();
  } catch {
    // Its line stays empty.
  }
}

/**
 * Opens every screen, presses all that can be pressed on it and on what opens from it, and tells by feature what the player reads and what each
 * press brings about. Nothing reaches the server: each press meets the same game.
 */
export async function pressEverything(samples: Readonly<Record<string, Sample>>): Promise<Map<string, string[]>> {
  await begin();
  const told = new Map<string, string[]>();
  for (const [Screen, name] of screens) {
    const [feature, ui] = name.split('.');
    if (!told.has(feature)) visits.clear();
    const lines = told.get(feature) ?? told.set(feature, []).get(feature)!;
    lines.push(ui);
    Math.random = randomOf(1);
    vi.setSystemTime(NOON);
    Common.timMgr.serverTime = NOON;
    const open = (): View => show(new Screen(), samples[ui]);
    quietly(() => new Visit(lines, 1).explore(open(), open));
    closeAllBut([]);
    for (const view of Game.uiSprite.children.filter((child) => child instanceof Screen)) quietly(() => view.destroy());
  }
  return told;
}

function show(screen: View, sample: Sample): View {
  if (screen instanceof DialogBase) {
    screen.data = sample?.();
    screen.autoDestroyAtClosed = false;
    screen.showDialog();
  } else Game.uiSprite.addChild(Object.assign(screen, sample?.()));
  pass(400, 200);
  return screen;
}

const visits = new Map<unknown, number>();

/** The player on one screen. */
class Visit {
  private readonly known = new Map<string, string>();
  private readonly indent: string;

  constructor(private readonly lines: string[], private readonly depth: number) {
    this.indent = '  '.repeat(depth);
  }

  explore(first: View, reopen: () => View | undefined): void {
    const times = (visits.get(first.constructor) ?? 0) + 1;
    visits.set(first.constructor, times);
    for (const line of this.news(first)) this.lines.push(`${this.indent}${line}`);
    if (times > MOST_VISITS && look(first).length > MOST_CHANGES) return;
    const done = new Set<string>();
    for (let view: View | undefined = first; done.size < MOST_PRESSES;) {
      if (view.destroyed || !view.onStage) view = reopen();
      const left = view?.onStage ? look(view).filter((seen) => canPress(seen) && !done.has(`${seen.path} ${seen.text}`)) : [];
      const next = left.sort((a, b) => rankOf(a) - rankOf(b))[0];
      if (!view || !next) break;
      done.add(`${next.path} ${next.text}`);
      this.try(view, next);
    }
  }

  private try(view: View, { path, node }: Seen): void {
    const standing: readonly unknown[] = popupManager.dialogs;
    const opened = (): DialogBase[] => (popupManager.dialogs as DialogBase[]).filter((dialog) => !standing.includes(dialog));
    const act = (): string[] => {
      outcome.length = 0;
      quietly(() => {
        press(node);
        pass(100, 50);
      });
      return outcome.splice(0);
    };
    loseAnswers();
    const brought = act();
    const isRefused = brought.every((what) => what.startsWith('"')) && opened().every(({ constructor }) => guides.test(constructor.name));
    if (isRefused && (brought.length || opened().length) && node.onStage) {
      closeAllBut(standing);
      isGenerous = true;
      brought.push(...act().filter((what) => !brought.includes(what)).map((what) => `else ${what}`));
    }
    if (brought.some(isRequest) && node.onStage && act().some(isRequest)) brought.push('twice');
    isGenerous = false;
    const more = [
      ...brought.slice(0, MOST_CHANGES),
      ...this.news(view).slice(0, MOST_CHANGES),
      ...opened().map(({ constructor }) => `opens ${constructor.name}`),
    ];
    if (more.length) this.lines.push(`${this.indent}> ${path}: ${more.join(' | ')}`);
    for (const dialog of opened()) {
      if (this.depth === MOST_DEPTH || !dialog.onStage || !dialog.data || typeof dialog.data !== 'object') continue;
      new Visit(this.lines, this.depth + 1).explore(dialog, () => {
        if (node.onStage) act();
        return opened().find(({ constructor }) => constructor === dialog.constructor);
      });
    }
    closeAllBut(standing);
  }

  /** What he reads that did not stand there before. */
  private news(view: View): string[] {
    if (view.destroyed || !view.onStage) return [];
    const told: string[] = [];
    for (const { path, node, text } of look(view)) {
      const before = this.known.get(path);
      if (!text || before === text) continue;
      this.known.set(path, text);
      if (!isCaption(node, text) && !(before && clock.test(text))) told.push(`${path} ${text.slice(0, 160)}`);
    }
    return told;
  }
}
