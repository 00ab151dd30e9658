import { vi } from 'vitest';
import { assign } from '#engine/assign';
import { Button } from '#engine/Button';
import { CheckBox } from '#engine/CheckBox';
import { Events, type PointerEvent } from '#engine/Events';
import { Handler, runHandler } from '#engine/Handler';
import { Image } from '#engine/Image';
import { List } from '#engine/List';
import type { Picture } from '#engine/Picture';
import { popupManager } from '#engine/PopupManager';
import { RichText } from '#engine/RichText';
import { Sprite } from '#engine/Sprite';
import { stage } from '#engine/Stage';
import { Tab } from '#engine/Tab';
import { pass } from '#engine/testTime';
import { Text } from '#engine/Text';
import { TextInput } from '#engine/TextInput';
import { View } from '#engine/View';
import { CommonActivityMainData } from '#game/activity/CommonActivityMainData';
import { Common } from '#game/Common';
import { GameFunNumber } from '#game/data/GameFunNumber';
import type { LineCell } from '#game/chat/ui/ChatLines';
import type { RenderData } from '#game/data/RenderData';
import { ReBoinInwildPanel } from '#game/fight/ReBoinInwildPanel';
import { Game } from '#game/Game';
import { Item } from '#game/items/Item';
import { lineAt } from '#game/items/equipLines';
import { itemTypes } from '#game/items/itemTables';
import { LogicBase } from '#game/LogicBase';
import { Logics } from '#game/Logics';
import { Collected } from '#game/looks/Collected';
import { DialogManager } from '#game/managers/DialogManager';
import { MapKinds, mapQuestions } from '#game/map/MapKinds';
import { Dots } from '#game/module/Dots';
import { features } from '#game/module/features';
import type { HubOpening } from '#game/module/hub';
import { ModuleBase } from '#game/module/ModuleBase';
import { ModuleManager } from '#game/module/ModuleManager';
import { actionRequests } from '#game/net/actionRequests';
import { AwaitedAnswer } from '#game/net/AwaitedAnswer';
import { Commands } from '#game/net/Commands';
import { FeatureHandler } from '#game/net/FeatureHandler';
import { loseAnswers } from '#game/net/once';
import { HEADER_LENGTH } from '#game/net/protocol';
import { setLogic } from '#game/net/testClient';
import { Question } from '#game/net/Question';
import type { XByteArray } from '#game/net/XByteArray';
import { JADE } from '#game/shop/costs';
import { UnrushInfo } from '#game/shop/UnrushInfo';
import { ActionMenuBase } from '#game/ui/ActionMenuBase';
import { MessageBoxResult } from '#game/ui/ask/MessageBoxData';
import { MessageBoxDialog } from '#game/ui/ask/MessageBoxDialog';
import { CommonButton } from '#game/ui/button/CommonButton';
import { DialogBase } from '#game/ui/DialogBase';
import { ItemIconRender } from '#game/ui/ItemIconRender';
import { PackOpenView } from '#game/ui/PackOpenView';
import { RenderBase } from '#game/ui/RenderBase';
import { ItemTips } from '#game/ui/tips/item/ItemTips';
import { TipsBase } from '#game/ui/TipsBase';
import { TreeList } from '#game/ui/TreeList';
import { joinRefusal } from '#modules/xianmeng/rules';
import type { XianMengModule } from '#modules/xianmeng/XianMengModule';
import { familySamples } from './familySamples';
import type { Days } from './players/PlayerFile';
import type { Player } from './server/Player';
import { tellCalls, watchDeeds } from './testCalls';
import { guardedDeeds, guardsMet, meetGuard, meetWaiting, unmetGuards } from './testGuards';
import { MainIcons } from './testIcons';
import { asking } from './testPhones';
import { featureAt, inEachState, isMeant } from './testStates';
import { openFeatures, ownWays } from '../tools/faults/families';
import { asksOf, handlersOf, isOwnRequest } from '../tools/faults/requestsOf';
import { skins } from '../layouts/skins';
import { randomOf } from '../tools/faults/Clock';

export type Screen = new () => View;
export type Sample = (() => unknown) | undefined;

/** Each screen is opened at the same noon, so that no other one moves its clocks. */
export const NOON = Date.UTC(2026, 2, 11, 5);
/** Meanwhile the clock of his device is wrong: nothing in the game goes by it. */
export const HIS_NOON = NOON + 9.5 * 3_600_000;
/** Of a list's cells; of one whose cells are chosen more. */
const [CELLS, CHOICES] = [3, 12];
const MOST_PRESSES = 150;
/** Lights and dice move so long before they ask for something. */
const MOVES_MS = 5000;
/** The player is healed, and told of, meanwhile. */
const byItself = /^(ACTION [89]|FIGHTBOSS 2) /;
const MOST_DEPTH = 3;
/** Of a page full of items as many are tried. */
const MOST_ITEMS = 2;
/** A dialog that opens again and again is tried so often. */
const MOST_VISITS = 1;
/** Tips of skills say much the same. */
const MOST_TIPS = 4;
/** One with fewer things on it is tried each time; with so few it only leads to what it is about. */
const [SMALL, FEW] = [12, 3];
const [MOST_NUMBERS, MOST_REQUESTS, MOST_LETTERS] = [6, 6, 120];
/** They tell where to get what is missing, or sell it. */
const guides = /^(ItemGuide|ShortOfEMoney|RechargeDirect|VipCard|ShopBuy|MallBuy)Dialog$/;
/** Questions to a map that is not there. */
const questions = /^(set|is|get|has|cancel|stop|hide|show|when|on)/;
/** Words of prices and limits. */
const priced = /KNB|Bạc|Xu|giá|phí|còn|lần/i;
/** Clocks go on while others press. */
const elsewhere = /\d+ (giây|phút)|\d\d:\d\d|\/20\d\d/;
export const clock = /\d+ (giây|phút|giờ)|\d:\d\d|\/20\d\d/;
/** What is chosen is chosen first: the most of it, then one less, which is neither; then the button that takes it, then other pages. */
const order = [/./, /Less$/, /(ok|buy|confirm)\w*$/i, /tab/i, /(close|cancel)\w*$/i];
const OTHER_PAGE = 3;
export const leaves = /(closeBtn|btnClose)$/i;
const agrees = /(ok|yes|sure|confirm)\w*$/i;
const goesOn = /^btn$|(ok|yes|sure|confirm)\w*$/i;

/** While it is on no refusal counts: what the player cannot have now is asked for all the same. */
let isGenerous = false;
/** And of everything he has this much, but for what pays in place of money. */
export const PLENTY = 9999;
export const isAllowed = (): boolean => isGenerous;

/** What the present press has brought about. */
const outcome: string[] = [];
/** What it has brought about besides requests: what the player reads, where he goes. */
let said: readonly string[] = [];
const called = (what: string): void => void (isPressed && outcome.push(what));
const isCall = (what: string): boolean => what.startsWith('calls ');
/** What it has the game do by itself. */
const acts: string[] = [];
/** What it has asked for by `once` or `choose`. */
const askedOnce = new Set<string>();
/** What else it looks at and remembers: how much room there is, which question is not asked again. */
const beyond = new Set<string>();

/** For `dontAskAgain`, which does nothing here: the next one is asked the same. */
export const noteSilenced = (key: unknown, forRun = false): void => void beyond.add(`not again${forRun ? ' in this run' : ''}: ${String(key)}`);

/** For `once` and `choose`: notes what is asked for by them, and how. */
export function noteOnce(ask: () => void, send: () => void, how: readonly unknown[]): void {
  const before = outcome.length;
  send();
  if (!isPressed || outcome.length === before) return;
  meetGuard(ask);
  for (const what of outcome.slice(before)) askedOnce.add(what);
  for (const one of how) if (one) beyond.add(String(one));
}

/** Who waits for an answer of the server: none comes here. */
const waiting = new Set<AwaitedAnswer>();

/** Each press begins anew: whoever waits has given up. */
export function endWaiting(): void {
  Object.assign(guild, { actedAtMs: -Infinity });
  beyond.clear();
  loseWaiting();
}

/** What was asked for has been answered, or never will be. */
export function loseWaiting(): void {
  loseAnswers();
  for (const answer of waiting) if (answer.came()) quietly(answer['missed']);
  waiting.clear();
}

function watchWaiting(): void {
  for (const { prototype } of [AwaitedAnswer, Question] as readonly { prototype: { ask(): unknown } }[]) {
    const { ask } = prototype;
    prototype.ask = function () {
      if (isPressed) meetWaiting(this);
      if (isPressed && this instanceof AwaitedAnswer) waiting.add(this);
      return ask.call(this);
    };
  }
}

/** Codes are redeemed over HTTP: nobody answers there either. */
function watchPosts(): void {
  const { fetch } = globalThis;
  Game.webParam.cdkey = 'http://codes.test';
  vi.stubGlobal('fetch', (url: string, options?: RequestInit) => {
    if (options?.method !== 'POST') return fetch(url, options);
    outcome.push(`HTTP ${url} ${[...new URLSearchParams(String(options.body)).keys()].join(' ')}`);
    return new Promise(() => {});
  });
}

/** Screens that are tried by themselves. */
export const screens = new Map<Screen, string>();

/** Screens that say nothing without their data. */
const needsData = new Set<string>();

/** Cells have been tried in their lists: alone they are asked for what no list has brought about. */
export const cells = new Map<Screen, string>();
let isCell = false;

/** Screens of the main script, and what features make themselves. */
const files = import.meta.glob<Record<string, unknown>>([
  '../code/game/**/*{View,Panel,Dialog,Menu,Render}.ts',
  '../modules/*/ui/**/*.ts',
  '!**/*.test.ts',
]);

export async function findOthers(): Promise<void> {
  for (const [screen, name] of screens) if (!isMeant(name)) screens.delete(screen);
  for (const [, load] of Object.entries(files).filter(([one]) => isMeant(`${featureAt(one)}.`)))
    for (const [name, screen] of Object.entries(await load())) {
      if (
        typeof screen !== 'function' ||
        !(screen.prototype instanceof View) ||
        screens.has(screen as Screen) ||
        /Base$|^Common(ActDialog|ContentPanel)$/.test(name)
      )
        continue;
      const { prototype } = screen;
      if (prototype instanceof RenderBase) cells.set(screen as Screen, `cells.${name}`);
      else if (!(prototype instanceof TipsBase || prototype instanceof PackOpenView)) screens.set(screen as Screen, `main.${name}`);
    }
  screens.set(MainIcons, 'main.MainIcons');
}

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

/** From now on windows are real, and whoever asks for a screen has it at once. */
export async function useScreens(): Promise<ReadonlyMap<Screen, string>> {
  knowAtOnce();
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

/** From now on requests are noted and go no further. */
export async function begin(isSomebody: (id: number) => boolean): Promise<void> {
  isPlayer = isSomebody;
  await useScreens();
  await findOthers();
  for (const { prototype } of [ActionMenuBase, PackOpenView]) {
    const { onEnable } = prototype as unknown as { onEnable(): void };
    Object.assign(prototype, {
      onEnable(this: View) {
        menu = this;
        onEnable.call(this);
      },
    });
  }
  const tell = (text: string): void => void outcome.push(`"${plain(text)}"`);
  for (const way of ['showSystemTips', 'showMouseTips'] as const) vi.spyOn(Logics.messageLogic, way).mockImplementation(tell);
  vi.spyOn(Logics.messageLogic, 'post').mockImplementation(({ text }) => tell(text));
  // What a press looks at by itself.
  const { commonLogic, itemLogic, npcLogic, vipCardLogic } = Logics;
  for (const [owner, name] of [
    [Dots.prototype, 'has'],
    [commonLogic, 'isCompeletVL'],
    [vipCardLogic, 'hasCard'],
    [itemLogic, 'checkPackageCount'],
    [npcLogic, 'isBeside'],
  ] as const) {
    const known = Reflect.get(owner, name) as (...values: unknown[]) => unknown;
    Reflect.set(owner, name, function (this: unknown, ...values: unknown[]) { return isGenerous || known.apply(this, values); });
  }
  for (const name of ['checkPackageCount', 'checkRoomFor'] as const) watchRoom(itemLogic, name);
  const { countOf } = itemLogic.itemPack;
  itemLogic.itemPack.countOf = (type) => (isGenerous && type !== JADE ? PLENTY : countOf.call(itemLogic.itemPack, type));
  const { getItemByType } = itemLogic;
  itemLogic.getItemByType = (type) =>
    getItemByType.call(itemLogic, type) ?? (isGenerous && type > 0 ? Object.assign(Item.fromTypeId(type, PLENTY), { id: type }) : undefined);
  // Where he lies is asked how he wants to come back.
  vi.spyOn(Logics.deathLogic, 'isDead', 'get').mockImplementation(() => Game.uiSprite.children.some((view) => view instanceof ReBoinInwildPanel));
  setLogic('mapLogic', noted('map', { ...Logics.mapLogic, ...kindsOfMaps, isCanFly: () => true, mapId: 1 }));
  setLogic('storyLogic', noted('story', Logics.storyLogic));
  // What the publisher's statistics hear.
  Logics.mainLogic.uploadTARecord = (row, fields = [], values = []) => {
    if (isPressed) beyond.add(`tells the publisher ${[row, ...fields.map((field, i) => `${field} ${String(values[i])}`)].join(', ')}`);
  };
  Object.assign(Game, { buyDirect: (...order: unknown[]) => void outcome.push(`pays ${order.join(' ')}`) });
  watchAll();
  watchWaiting();
  watchPosts();
  Common.timMgr.clearTask((Game.server as unknown as { watchTask: number }).watchTask);
  watchRequests();
}

/** Notes what is asked of the server. With `isAnswered` it hears of it, too. */
export function watchRequests(isAnswered = false): void {
  const { pending } = Game.server as unknown as { pending: XByteArray };
  const { append } = pending;
  pending.append = (bytes: Uint8Array, from: number, count: number) => {
    outcome.push(requestWords(bytes.slice(from, from + count)));
    if (isAnswered) append.call(pending, bytes, from, count);
  };
}

/** While it is on there is no room in any pack. */
let isFull = false;
const asksForRoom = (): boolean => [...beyond].some((what) => what.startsWith('room for'));

/** Who looks whether there is room, and says so, needs so much of it. */
function watchRoom(owner: typeof Logics.itemLogic, name: 'checkPackageCount' | 'checkRoomFor'): void {
  const known = owner[name] as (...values: unknown[]) => boolean;
  Reflect.set(owner, name, (...values: unknown[]) => {
    const [cells, tells] = name === 'checkRoomFor' ? values.slice(1) : values;
    if (isPressed && tells && cells) beyond.add(`room for ${String(cells)}`);
    return !isFull && known.apply(owner, values);
  });
}

/** Requests that no press has made yet, as "who.what". */
const unasked = new Set<string>();
let isPressed = false;

/** What asks for the state of things is asked at the login: others see to it. */
function watch(owner: string, handler: object, names: readonly string[]): void {
  const asks = handler as Record<string, (...values: unknown[]) => unknown>;
  for (const name of names) {
    const ask = asks[name];
    if (!ask.length && /query/i.test(name)) continue;
    unasked.add(`${owner}.${name}`);
    const value = (...values: unknown[]): unknown => {
      if (isPressed) unasked.delete(`${owner}.${name}`);
      return ask.apply(handler, values);
    };
    Object.defineProperty(handler, name, { value });
  }
}

/** What presses have the game do where they ask for nothing. Gives back what ends it. */
function watchActs(): () => void {
  const tell = (what: string): void => void ((isPressed || isMeanwhile) && acts.push(what));
  // What it says is told by its words.
  const logics = Object.entries(Logics as unknown as Record<string, object>).filter(([name]) => name !== 'messageLogic');
  const features = (openFeatures() as [string, { module: object }][]).map(([name, { module }]) => [name, module] as const);
  const ends = [...logics, ...features].map(([name, owner]) => watchDeeds(owner, name, deedsOf(owner, onlyLooks), tell));
  return () => { for (const end of ends) end(); };
}

/** What is done for a guild rests a while after each deed, by a clock that stands still here. */
let guild: object = {};
/** Who is in it, and which others there are, whatever becomes of it. */
let people: Pick<XianMengModule, 'myXianmengMembers' | 'xianMengList'>;
/** One that takes him, wherever it stands in the list. */
let openGuild = Infinity;

function watchAll(): void {
  const { module } = openFeatures().find(([name]) => name === 'xianmeng')![1] as { module: XianMengModule };
  guild = module;
  people = { myXianmengMembers: { ...module.myXianmengMembers }, xianMengList: [...module.xianMengList] };
  openGuild = Math.min(...people.xianMengList.filter((one) => !joinRefusal(one)).map(({ id }) => id));
  for (const [owner, handler] of Object.entries(Game.commander))
    if (handler instanceof FeatureHandler && !ownWays.includes(owner)) watch(owner, handler, asksOf(handler, isOwnRequest).map(([name]) => name));
  watch('msgAction', Game.commander.msgAction, Object.keys(actionRequests));
  for (const [owner, script] of openFeatures())
    for (const handler of handlersOf(script)) watch(owner, handler, asksOf(handler).map(([name]) => name));
}

/** He stands on a map of no kind; of others it is told. */
export const kindsOfMaps = Object.fromEntries(
  mapQuestions.map((kind) => [kind, (map = 0) => map > 0 && MapKinds.prototype[kind].call(undefined as never, map)]),
);

/** Where a button leads on the map. */
export function noted(name: string, known: object): object {
  const words = (values: unknown[]): string => values.filter((value) => typeof value === 'number' || typeof value === 'string').join(' ');
  return new Proxy(known as Record<string, unknown>, {
    get: (given, member: string) =>
      given[member] ?? ((...values: unknown[]) => void (questions.test(member) || outcome.push(`${name}.${member} ${words(values)}`))),
  });
}

/** Items have numbers from here on. */
const FIRST_ITEM = 100_000_000_000_000;
const commandNames = new Map(Object.entries(Commands).map(([name, id]) => [id as number, name.replace(/^MSG_/, '')]));

/** "EMAIL 2 its id": the act, then its numbers, those of single things and people by where they stand; what is made of other things as its bytes. */
function requestWords(bytes: Uint8Array): string {
  const view = new DataView(bytes.buffer, HEADER_LENGTH);
  const head = view.byteLength % 8;
  const numbers = Array.from({ length: (view.byteLength - head) / 8 }, (_, i) => view.getBigInt64(head + 8 * i, true));
  const isPlain = (head === 1 || head === 2) && numbers.every((number) => number > -1000n && number < 10n ** 16n);
  const body = isPlain
    ? [head === 1 ? view.getUint8(0) : view.getUint16(0, true), ...numbers.map((number) => nameOf(Number(number)))].join(' ')
    : Buffer.from(bytes.subarray(HEADER_LENGTH, HEADER_LENGTH + 20)).toString('hex').replaceAll(/.{6}9564f55a0000/g, ' item ');
  return `${commandNames.get(bytes[HEADER_LENGTH - 2] | (bytes[HEADER_LENGTH - 1] << 8))} ${body}`;
}

/** The last one that has opened. */
let menu = undefined as View | undefined;
/** That of a thing's cell. */
const itsMenu = (): PackOpenView | undefined => (menu instanceof PackOpenView && menu.onStage ? menu : undefined);

let isPlayer: (id: number) => boolean;
/** The data beside the button that is pressed, the nearest first. */
const around: unknown[] = [];

/** Single items and people have other numbers in each run: they are called by their type, and by whether they stand there. */
function nameOf(number: number): string {
  if (number > FIRST_ITEM) return `item ${Logics.itemLogic.findUnworn(number)?.itemTypeId ?? ''}`;
  if (number === Game.player.id) return 'himself';
  if (!isPlayer(number)) return String(number);
  const holds = (data: unknown, depth: number): boolean =>
    Number(data) === number || (depth > 0 && typeof data === 'object' && Object.values(data ?? {}).some((value) => holds(value, depth - 1)));
  return around.some((data) => holds(data, 2)) ? 'this player' : 'somebody';
}

/** Settings and lists of places cost nothing. */
const isRequest = (what: string): boolean => /^([A-Z]|pays |map\.request)/.test(what) && !/^(RANK|ACTION 209) /.test(what);
const isSetting = (what: string): boolean => what.startsWith('CLIENTCTRLBUF ');
export const plain = (text: string): string => text.replace(/<[^>]+>/g, '').replace(/\s+/g, ' ').trim();

// ---- what stands on a screen

interface Seen {
  path: string;
  node: Sprite;
  /** It stands there at other times. */
  isHidden: boolean;
  /** A member of its screen; all else stands as it was laid out. */
  isMember: boolean;
}

/** All that has a name, and all that says something: `list[2].btnBuy`. */
export function look(view: Sprite, withHidden = false): Seen[] {
  const found: Seen[] = [];
  const visit = (node: Sprite, path: string, names: ReadonlyMap<unknown, string>, wasHidden: boolean, row?: readonly unknown[]): void => {
    for (const child of node.children) {
      const isHidden = wasHidden || !child.visible || (child instanceof Button && child.disabled);
      if (!child.visible && !withHidden) continue;
      const place = row?.indexOf(child) ?? -1;
      if (place >= (place >= 0 && listOfCell(child)?.selectEnable ? CHOICES : CELLS)) continue;
      const name = place >= 0 ? `[${place}]` : (names.get(child) ?? (child instanceof View ? nameAmong(child) : undefined));
      const at = name ? `${path}${place < 0 && path ? '.' : ''}${name.replace(/^__/, '')}` : path;
      if (name || textOf(child)) found.push({ path: at, node: child, isHidden, isMember: Boolean(name) });
      const isTriedAlone = screens.has(child.constructor as Screen) && (child as { data?: unknown }).data === undefined && !isLine(child);
      if (child instanceof ItemIconRender || child instanceof CommonButton || isTriedAlone) continue;
      // Others of a talk say the same.
      if (isLine(child) && !names.has(child) && Number(/\d*$/.exec(name!)![0]) >= CELLS) continue;
      if (child instanceof List) visit(child['content'], at, names, isHidden, child.shownCells);
      else visit(child, at, child instanceof View ? membersOf(child) : names, isHidden, child instanceof Tab ? child.items : undefined);
    }
  };
  visit(view, '', membersOf(view), false);
  return found;
}

/** A line of a talk: alone it says nothing. */
function isLine(node: Sprite): boolean {
  const { show } = node as unknown as Partial<LineCell<unknown>>;
  return node instanceof View && typeof show === 'function' && show.length > 0;
}

/** Some lists hold their cells in a frame. */
const listOfCell = ({ parent }: Sprite): List | undefined =>
  [parent?.parent, parent?.parent?.parent].find((one): one is List => one instanceof List && one['content'] === parent);

/** What every node has: none of it is a part with a name. */
const ofAll = Object.keys(new Sprite()).length;

function membersOf(view: Sprite): ReadonlyMap<unknown, string> {
  const names = new Map<unknown, string>();
  const add = (one: unknown, name: string): void => void (one instanceof Sprite && !names.has(one) && names.set(one, name));
  const members = Object.keys(view);
  // Those come first.
  for (let i = ofAll; i < members.length; i++) {
    const name = members[i];
    const value = (view as unknown as Record<string, unknown>)[name];
    if (typeof value !== 'object' || value === null) continue;
    if (Array.isArray(value)) for (let j = 0; j < value.length; j++) add(value[j], `${name}${j}`);
    // Parts that are made together lie in one record.
    else if (Object.getPrototypeOf(value) === Object.prototype) for (const [part, one] of Object.entries(value)) add(one, part);
    else add(value, name);
  }
  return names;
}

/** One that has no name is called by its class, and counted among its like. */
function nameAmong(view: View): string {
  const like = view.parent!.children.filter(({ constructor }) => constructor === view.constructor);
  return `${view.constructor.name}${like.length > 1 ? like.indexOf(view) : ''}`;
}

export function textOf(node: Sprite): string | undefined {
  if (node instanceof ItemIconRender) {
    const item = (node.dataSource as { data?: Item } | undefined)?.data;
    return item?.itemTypeId ? `${item.itemTypeId}*${item.amount}` : undefined;
  }
  const text = node instanceof Button ? node.label : node instanceof RichText || node instanceof Text ? node.text : undefined;
  return typeof text === 'string' ? plain(text) || undefined : undefined;
}

/** Prices, amounts, limits and "have/need"; no dates, hours, attributes or shares, and of a whole window nothing that is only worn or reached. */
function numbersIn(node: Sprite, isCell: boolean): string[] {
  if (!node.visible) return [];
  const text = textOf(node) ?? '';
  const own = elsewhere.test(text) ? [] : (text.match(/(?<![\w+%.-])\d[\d.,]*[KM]?(?:[/*]\d[\d.,]*[KM]?)?(?![\w%])/g) ?? []);
  if (node instanceof ItemIconRender) return own.filter((one) => isCell || !itemTypes.row(Number.parseInt(one, 10))?.equipposition);
  const isTold = isCell || node instanceof Button || priced.test(text);
  return [...own.filter((one) => isTold || one.includes('/')), ...node.children.flatMap((child) => numbersIn(child, isCell))];
}

/** What stands nearest to a button: in its own cell, or in the smallest part of the window that tells any number. */
function beside(node: Sprite): string {
  for (
    let part: Sprite | null | undefined = node;
    part && part !== Game.uiSprite && !(part instanceof DialogBase || part instanceof MainIcons);
    part = part.parent
  ) {
    const isCell = listOfCell(part) !== undefined;
    const numbers = numbersIn(part, isCell);
    if (numbers.length || isCell) return numbers.slice(0, MOST_NUMBERS).join(' ');
  }
  return '';
}

// ---- pressing

/** It leads to another page of the same window. */
export const isTab = ({ path, node }: Pick<Seen, 'path' | 'node'>): boolean => /tab/i.test(path) || /Tab/.test(node.constructor.name);
const rankOf = (seen: Seen): number => (isTab(seen) ? OTHER_PAGE : order.findLastIndex((name) => name.test(seen.path)));

/** A press on it does something of its own, besides telling about the item, as with pills; all slots of gear do the same. */
const hasDeed = (cell: Sprite): boolean =>
  cell instanceof ItemIconRender &&
  !cell.hasListener(Events.doubleClick) &&
  !listOfCell(cell) &&
  Boolean(cell['listenersOf'](Events.click)?.some(({ caller }) => caller !== cell && caller !== Common.tipsManager));

/** Something can be done with an item here, besides reading about it. */
function isOffered(cell: ItemIconRender): boolean {
  // An empty place may be opened.
  if (!cell.dataSource?.data) return cell.hasListener(Events.click);
  if (hasDeed(cell)) return true;
  for (let part: Sprite | null = cell; part && !(part instanceof DialogBase); part = part.parent)
    if (part.hasListener(Events.doubleClick) || (part !== cell && part.hasListener(Events.click))) return true;
  return false;
}

/** The cells of a tree are pressed on the tree itself. */
const isOfTree = ({ path, node }: Seen): boolean =>
  (node as { owner?: unknown }).owner instanceof TreeList && Number(/\d+$/.exec(path)?.[0] ?? 0) < CELLS;

/** It belongs to a cell of a tree. */
const isInTree = (node: Sprite | null): boolean => node !== null && ((node as { owner?: unknown }).owner instanceof TreeList || isInTree(node.parent));

export const canPress = (seen: Seen): boolean => {
  const { node } = seen;
  return (
    (!(node instanceof ItemIconRender) || isOffered(node)) &&
    node['_own'].mouseEnabled !== false &&
    (node.hasListener(Events.click) || node instanceof CheckBox || listOfCell(node)?.selectEnable === true || isOfTree(seen) || isOfWhole(node))
  );
};

/** A button for which the whole window listens: a press beside it does the same. */
const isOfWhole = (node: Sprite): boolean => node instanceof Button && node.parent instanceof DialogBase && node.parent.hasListener(Events.click);

/** What a window is about may be a number. */
const openedName = (dialog: DialogBase): string => {
  const { constructor, data } = dialog;
  // Windows that are made of one pattern are told apart by their titles.
  const name = nameOfScreen(constructor) || `"${(dialog as { __frame?: { title?: string } }).__frame?.title}"`;
  const { page, id } = (typeof data === 'object' && data !== null ? data : {}) as Partial<HubOpening> & { id?: unknown };
  const about = typeof page === 'object' ? page.name : page ?? id ?? data;
  return `opens ${name}${typeof about === 'number' || typeof about === 'string' ? ` ${plain(String(about)).slice(0, 40)}` : ''}`;
};

/** What a press does besides asking. */
const also = (deeds: readonly string[]): string => deeds.map((deed) => ` | ${deed}`).join('');

/** The tip of a skill has a button to learn it, others lead somewhere; those of items are told by themselves. */
const pinnedTip = (): View | undefined =>
  ([...Common.tipsManager['pinned']] as unknown[] as View[]).find(
    (tip) => /Skill/.test(tip.constructor.name) || (!(tip instanceof ItemTips) && look(tip).some(({ node, isHidden }) => node instanceof Button && !isHidden)),
  );

export const stands = (view: View): boolean => !view.destroyed && view.onStage && !(view instanceof DialogBase && popupManager.isClosing(view));

/** Whether a second quick press reaches it. */
export function takesPresses(node: Sprite): boolean {
  for (let part: Sprite | null | undefined = node; part; part = part.parent) if (part instanceof DialogBase && popupManager.isClosing(part)) return false;
  return !(node instanceof Button) || (node.mouseEnabled && !node.disabled);
}

function write(input: TextInput): void {
  input.text = input.restrict ? '3' : 'TrucXanh';
  input.event(Events.input);
}

/** How much of a thing, for how much: no two are alike. */
const AMOUNTS = [3, 24, 205];

/** Takes the first thing of each list, of which there is enough, and fills in amounts. Gives back whether there is anything to choose or to fill in. */
export function choose(view: View): boolean {
  const things = new Map<unknown, Sprite>();
  for (const seen of look(view)) {
    const { node } = seen;
    const list = listOfCell(node);
    const item = node instanceof ItemIconRender && (node.dataSource?.data as Item | undefined);
    if (item && canPress(seen) && (item.amount >= AMOUNTS[0] || !things.has(list))) things.set(list, things.get(list) ?? node);
  }
  for (const thing of things.values()) quietly(() => press(thing));
  const inputs = look(view).flatMap(({ node }) => (node instanceof TextInput && node.editable ? node : []));
  for (const [i, input] of inputs.entries())
    quietly(() => {
      input.typed(input.restrict ? String(AMOUNTS[i % AMOUNTS.length]) : 'TrucXanh');
      input.event(Events.blur);
    });
  return things.size + inputs.length > 0;
}

/** More than anybody may write. */
const writeLong = (input: TextInput): void => input.typed((input.restrict ? '9' : 'Trúc Lâm ').repeat(60));

/** A button that looks as if it could be pressed, and nobody has thought of that. */
function isDeaf({ node, isHidden }: Seen, view: View): boolean {
  if (!(node instanceof Button) || node instanceof CheckBox || isHidden || !node.mouseEnabled) return false;
  for (let part: Sprite | null = node; part; part = part === view ? null : part.parent)
    if (part.hasListener(Events.click) || part.hasListener(Events.mouseDown) || listOfCell(part)?.selectEnable) return false;
  return true;
}

/** What a player does to a button, a cell or a tab. */
export function press(part: Sprite, type: string = Events.click): void {
  // Whoever presses a list meets one of its cells.
  const node = part instanceof List ? (part.getCell(0) ?? part) : part;
  const event = {
    type,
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

export function closeAllBut(stay: readonly unknown[]): void {
  for (const dialog of popupManager.dialogs) if (!stay.includes(dialog)) quietly(() => popupManager.close(dialog, undefined, true));
}

/** What has begun to close is gone before the next press. */
function closeWhole(): void {
  for (const dialog of popupManager.dialogs) if (popupManager.isClosing(dialog)) quietly(() => popupManager.close(dialog, undefined, true));
}

/** There is no map, and samples are no records: some of what is pressed here leads nowhere. */
export function quietly(run: () => void): void {
  try {
    run();
  } catch {
    // Its line stays empty.
  }
}

/** Names the windows that would open meanwhile, as `about` calls them by what they are opened with; none does. */
export function openedBy(run: () => void, about: (data: unknown) => string = () => ''): string[] {
  const found: string[] = [];
  const name = (screen: Function, data: unknown): void => void found.push(`opens ${nameOfScreen(screen)} ${about(data)}`.trim());
  Object.assign(Common.dlgMgr, {
    open: (screen: Function, data: unknown) => (name(screen, data), {}),
    show: (dialog: DialogBase) => name(dialog.constructor, dialog.data),
  });
  run();
  for (const way of ['open', 'show']) Reflect.deleteProperty(Common.dlgMgr, way);
  return found;
}

/**
 * Opens every screen, presses all that can be pressed on it and on what opens from it, and tells what is asked for. Nothing reaches the server:
 * each press meets the same game.
 */
export async function pressEverything(
  samples: Readonly<Record<string, Sample>>,
  isSomebody: (id: number) => boolean,
  shownBy: (open: () => View) => Iterable<string>,
  pressedEarlier: (Screen: Screen, sample: Sample, begin: () => unknown) => Iterable<string>,
): Promise<string[]> {
  await begin(isSomebody);
  Game.player.serverlife = Math.ceil(0.4 * Logics.commonLogic.playerMaxLife);
  for (const name of Object.keys(samples)) needsData.add(name);
  const { funnyActLogic } = Logics;
  // It is noon all the time: the same events run.
  Common.timMgr.clear(funnyActLogic, funnyActLogic['setTime']);
  const endActs = watchActs();
  // What has begun before, and what the game asks now and then, is none of theirs.
  for (let i = 0; i < SETTLES_S; i++) quietly(() => pass(1000, 1000));
  for (const what of askedMeanwhile()) asksByItself.add(what);
  let last = '';
  const closings: (() => void)[] = [];
  for (const [Screen, name] of [...screens, ...cells]) {
    const [feature, ui] = name.split('.');
    isCell = cells.has(Screen);
    if (isCell && !samples[ui]) continue;
    if (feature !== last) visits.clear();
    last = feature;
    standAtNoon();
    // Some have a name of their own in a feature.
    const sample = samples[ui] ?? samples[Screen.name];
    const open = (): View => show(new Screen(), sample && (() => tellCalls(begun(sample()), called)));
    let first: View | undefined;
    try {
      outcome.length = acts.length = 0;
      isMeanwhile = true;
      first = open();
      noteMeanwhile(Screen, 'opens', askedAtOnce);
    } catch (error) {
      noteOf(Screen, `does not open: ${String(error).slice(0, MOST_LETTERS)}`);
    }
    const parts = first && !isCell ? look(first, true) : [];
    const [hasBoxes, hasHidden] = [false, true].map((areHidden) => parts.some(({ node, isHidden }) => node instanceof CheckBox && isHidden === areHidden));
    const hasInputs = parts.some(({ node, isHidden }) => node instanceof TextInput && node.editable && !isHidden);
    if (first) exploreWhole(first, open);
    // What he has pressed last comes to its end.
    quietly(() => pass(1000, 1000));
    outcome.length = acts.length = 0;
    isMeanwhile = true;
    closeAll(Screen);
    const asked = askedMeanwhile();
    noteMeanwhile(Screen, 'closes', asked);
    if (hasBoxes || hasInputs) closings.push(() => tellChanged(Screen, open, asked));
    if (hasBoxes || hasHidden) closings.push(() => tellTicked(Screen, open, hasHidden));
  }
  isCell = false;
  tellDone();
  pressInStates(shownBy);
  inStates((Screen, state, begin) => {
    if (!early.has(Screen)) return;
    for (const line of pressedEarlier(Screen, samples[nameOfScreen(Screen)], begin)) noteOf(Screen, line.replace(':', ` (${state}), open before:`));
  });
  endActs();
  tellTips();
  tellUses();
  tellDeeds();
  tellShown(samples, shownBy);
  // What stays so would change all else.
  for (const tell of closings) tell();
  pressOnPhones(samples);
  for (const [what, places] of [['nothing', silent], ['nobody hears', deaf], ['closes only', closing]] as const)
    for (const [screen, names] of places) noteOf(screen, `${what}: ${[...names].join(', ')}`);
  const pages = [...told].flatMap(([screen, lines]) => {
    const own = [...lines].filter((line) => !isToldAlone(line));
    return own.length ? [screen, ...own.map((line) => `  ${line}`)] : [];
  });
  const unmet = await unmetGuards();
  return [...pages, 'never asked for here', ...[...unasked, ...unmet.map((name) => `${name} (once)`)].map((name) => `  ${name}`)];
}

/** Here, so that nothing keeps the first one once it has been looked at. */
function exploreWhole(first: View, open: () => View): void {
  quietly(() => new Visit(1).explore(first, open));
  if (!isCell) quietly(() => new Visit(1).pressWhole(open()));
}

/** What he has ticked and typed may count only as the screen closes: then it is asked for beside what it always asks. */
function tellChanged(Screen: Screen, open: () => View, always: readonly string[]): void {
  standAtNoon();
  let view: View | undefined;
  quietly(() => { view = open(); });
  let isChanged = false;
  for (const { node, isHidden } of view ? look(view) : []) {
    if (node instanceof TextInput && node.editable && !isHidden) {
      quietly(() => { node.typed('7'); });
      isChanged = true;
    }
    if (!(node instanceof CheckBox) || isHidden) continue;
    outcome.length = acts.length = 0;
    isPressed = true;
    quietly(() => press(node));
    isPressed = false;
    // Most of them count at once, and are taken back.
    if (outcome.length || acts.length) quietly(() => press(node));
    else isChanged = true;
  }
  outcome.length = acts.length = 0;
  closeAll(Screen);
  const asked = isChanged ? [...new Set(askedMeanwhile())].filter((what) => !always.includes(what)) : [];
  if (asked.length) noteOf(Screen, `(closes, filled in otherwise): ${asked.slice(0, MOST_REQUESTS).join(' | ')}`);
}

const boxesOn = (view: View, areHidden = false): CheckBox[] =>
  look(view, areHidden).flatMap(({ node, isHidden }) => (node instanceof CheckBox && isHidden === areHidden ? node : []));

/**
 * What each button asks for with all boxes ticked, and with none: told where it is not the same. Those that are hidden may still be ticked from before:
 * that should change nothing.
 */
function tellTicked(Screen: Screen, open: () => View, hasHidden: boolean): void {
  const visit = new Visit(1);
  const askedWith = (isOn: boolean, isHiddenOn = false): Map<string, string> => {
    const found = new Map<string, string>();
    let paths: readonly string[] = [];
    standAtNoon();
    quietly(() => { paths = deedsOn(open()).map(({ path }) => path); });
    // What one press leaves behind is no matter of the next.
    for (const path of paths) {
      closeAll(Screen);
      endWaiting();
      quietly(() => {
        const view = open();
        isGenerous = true;
        for (const box of boxesOn(view)) if (box.selected !== isOn) press(box);
        if (isHiddenOn) for (const box of boxesOn(view, true)) box.selected = true;
        const button = deedsOn(view).find((one) => one.path === path);
        const before = [...popupManager.dialogs];
        const asked = button ? [...visit['ask'](button.node), ...visit['agreed'](before)].filter(isRequest) : [];
        found.set(path, (asked.length ? asked : visit['askedLater']()).join(' | ') || 'nothing');
      });
      isGenerous = false;
    }
    closeAll(Screen);
    return found;
  };
  const on = askedWith(true);
  const none = askedWith(false);
  const before = hasHidden ? askedWith(false, true) : none;
  for (const [path, off] of none) {
    const ticked = on.get(path);
    if (ticked && ticked !== off) noteOf(Screen, `${path}, all ticked: ${ticked}, none: ${off}`);
    const still = before.get(path);
    if (still && still !== off) noteOf(Screen, `${path}, ticked before that was hidden: ${still}`);
  }
}

/** What each press changes on its own screen. */
function tellShown(samples: Readonly<Record<string, Sample>>, shownBy: (open: () => View) => Iterable<string>): void {
  for (const [Screen, name] of screens) {
    // Icons open windows.
    if (Screen === MainIcons) continue;
    standAtNoon();
    const sample = samples[name.split('.')[1]] ?? samples[Screen.name];
    quietly(() => { for (const line of shownBy(() => show(new Screen(), sample && (() => begun(sample()))))) noteOf(Screen, line); });
    closeAll(Screen);
  }
}

/** The same moment, and the same luck, for each screen. */
function standAtNoon(): void {
  Math.random = randomOf(1);
  vi.setSystemTime(HIS_NOON);
  Common.timMgr.serverTime = NOON;
}

function closeAll(Screen: Screen): void {
  closeAllBut([]);
  for (const view of Game.uiSprite.children.filter((child) => child instanceof Screen)) quietly(() => view.destroy());
}

/** What the game asks for while nothing is open. */
const asksByItself = new Set<string>();
const SETTLES_S = 90;

/** What is asked for without a press. */
const askedMeanwhile = (): string[] =>
  outcome.splice(0).filter((what) => isRequest(what) && !isSetting(what) && !byItself.test(what) && !asksByItself.has(what));

/** A screen opens or closes. */
let isMeanwhile = false;
/** What screens have the game do then. */
const done: { screen: Screen; when: string; what: readonly string[] }[] = [];
/** What more of them do is no matter of one. */
const FEW_SCREENS = 4;

function tellDone(): void {
  const times = new Map<string, number>();
  for (const { what } of done) for (const one of what) times.set(one, (times.get(one) ?? 0) + 1);
  for (const { screen, when, what } of done) {
    const own = what.filter((one) => times.get(one)! <= FEW_SCREENS);
    if (own.length) noteOf(screen, `(${when}) ${own.slice(0, MOST_REQUESTS).join(' | ')}`);
  }
}

function noteMeanwhile(screen: Screen, when: string, asked: readonly string[]): void {
  isMeanwhile = false;
  done.push({ screen, when, what: [...new Set(acts.splice(0))] });
  if (asked.length) noteOf(screen, `(${when}): ${[...new Set(asked)].slice(0, MOST_REQUESTS).join(' | ')}`);
}

/** Presses all once more where a screen stands in another state. */
function pressInStates(shownBy: (open: () => View) => Iterable<string>): void {
  inStates((Screen, state, begin) => {
    let isFront = false;
    const open = (): View => {
      const view = show(new Screen(), () => tellCalls(begin(), called));
      if (looksUp(view)) early.add(Screen);
      isFront = !cells.has(Screen) && look(view).filter(({ isMember, isHidden }) => isMember && !isHidden).length <= FEW;
      return view;
    };
    quietly(() => new Visit(1).pressOnce(state, open));
    // What a screen is about may only stand there after a press.
    if (isFront) quietly(() => { for (const line of shownBy(open)) noteOf(Screen, `${line} (${state})`); });
  });
}

const [USUAL, ON_PHONE] = ['as usual', 'on a phone'];
const isSwitch = /\b(true|false)\b/g;

/** Who asks whether the player has a phone may do something else there: told where that is so. */
function pressOnPhones(samples: Readonly<Record<string, Sample>>): void {
  const run = (Screen: Screen, state: string, begin: Sample, isPhone: boolean): void => {
    standAtNoon();
    stage.onMobile = isPhone;
    quietly(() => new Visit(1).pressOnce(state, () => show(new Screen(), begin && (() => tellCalls(begin(), called)))));
    stage.onMobile = false;
    closeAll(Screen);
  };
  const known = new Map([...told].map(([screen, lines]) => [screen, new Set(lines)]));
  for (const [Screen, name] of screens) {
    if (Screen === MainIcons || !asking(Screen).length) continue;
    const sample = samples[name.split('.')[1]] ?? samples[Screen.name];
    for (const state of [USUAL, ON_PHONE]) run(Screen, state, sample && (() => begun(sample())), state === ON_PHONE);
  }
  inStates((Screen, state, begin) => {
    if (asking(Screen).length && !state.includes(ON_PHONE)) run(Screen, `${state}, ${ON_PHONE}`, begin, true);
  });
  // What he has switched on is off with the next press.
  const plainly = (line: string): string => line.replace(isSwitch, '');
  for (const [screen, lines] of told) {
    const all = new Set([...lines].map(plainly));
    for (const line of lines) {
      const usual = line.replace(`, ${ON_PHONE})`, ')').replace(`(${ON_PHONE})`, `(${USUAL})`);
      if (!known.get(screen)?.has(line) && (line.includes(`(${USUAL})`) || (usual !== line && all.has(plainly(usual))))) lines.delete(line);
    }
  }
}

/** Screens that look something up as they open, and may keep it too long. */
const early = new Set<Screen>();
const looksUp = (node: Sprite): boolean => /\b(const|let) /.test(String(Reflect.get(node, 'onEnable'))) || node.children.some(looksUp);

function inStates(run: (Screen: Screen, state: string, begin: () => unknown) => void): void {
  const byName = new Map([...screens, ...cells].map(([Screen, name]) => [name.split('.')[1], Screen]));
  inEachState((name, state, begin) => {
    const Screen = byName.get(name);
    // Where some features are tried alone, those of others are not there.
    if (!Screen && process.env.ONLY) return;
    if (!Screen) throw new Error(`No screen is called ${name}, which has a state "${state}"`);
    standAtNoon();
    run(Screen, state, begin);
    closeAll(Screen);
  });
}

/** What runs by itself, and what only answers. */
const noDeeds =
  /^(_|constructor|init|login|newDay|execute|clear|dispose|on[A-Z]|told|read|is[A-Z]|has[A-Z]|can[A-Z]|get[A-Z]|check|register|listen|publish|save)/;

/** What a press lets nobody do: it only looks. */
const onlyLooks = /^(_|constructor|init|login|newDay|execute|read|is[A-Z]|has[A-Z]|can[A-Z]|get[A-Z]|check|register|listen)/;

/** What a feature, or a part of one, does when it is asked to. */
function* deedsOf(owner: object, others = noDeeds): Generator<string> {
  for (let kind = Object.getPrototypeOf(owner) as object; kind && !isCommon.has(kind); kind = Object.getPrototypeOf(kind) as object)
    for (const [name, { value }] of Object.entries(Object.getOwnPropertyDescriptors(kind))) if (typeof value === 'function' && !others.test(name)) yield name;
}
const isCommon = new Set<object>([Object.prototype, ModuleBase.prototype, LogicBase.prototype]);

/** Whom and what a deed may be about: small numbers, a last item of the pack, another member of his guild, another guild, and what he has yet to collect. */
function* aims(owner: object): Generator<[name: string, values: unknown[]]> {
  yield ['1 2 3', [1, 2, 3]];
  if (owner instanceof Collected) for (const { id } of owner.listed().filter((row) => !owner.own(row.id)).slice(0, 1)) yield [String(id), [id]];
  const { myXianmengMembers: members } = people;
  const [item] = Object.values(Logics.itemLogic.itemPack.container)
    .filter(({ amount, isEquip, itemTypeId }) => amount === 1 && !isEquip && !Common.moduleMgr.useOf(itemTypeId))
    .sort((a, b) => a.itemTypeId - b.itemTypeId);
  if (item) {
    yield ['item', [item]];
    yield ['its id', [item.id, 1, 1]];
  }
  const member = Object.keys(members).map(Number).find((id) => id !== Game.player.id);
  if (member) yield ['member 2', [member, 2]];
  if (openGuild < Infinity) yield ['guild', [openGuild]];
}

/** He agrees to what he is asked first. */
function agree(): void {
  for (const dialog of popupManager.dialogs) {
    const yes = look(dialog).find(({ path, node }) => node instanceof Button && agrees.test(path));
    if (yes) quietly(() => press(yes.node));
  }
}

const isOwner = (owner: unknown): owner is object =>
  typeof owner === 'object' && owner !== null && ![Dots, Sprite, Map, Array].some((kind) => owner instanceof kind) && !owner.constructor.name.endsWith('Proxy');

/** What no button here leads to is done on the map, by links, guides and reminders: what has not been asked for yet, or not by `once`, features are told to do. */
function tellDeeds(): void {
  isGenerous = isPressed = true;
  for (const [feature, { module }] of openFeatures() as [string, { module: object }][]) {
    for (const [part, owner] of [['', module], ...Object.entries(module)] as [string, unknown][])
      if (isOwner(owner)) for (const name of new Set([...deedsOf(owner), ...guardedDeeds(owner)])) tellDeed(feature, part && `${part}.`, owner, name);
    tellRests(feature);
  }
  // Most of the others do what the game does by itself.
  for (const [name, logic] of Object.entries(Logics as unknown as Record<string, object>)) {
    for (const deed of guardedDeeds(logic)) tellDeed(name, '', logic, deed);
    tellRests(name);
  }
  isGenerous = isPressed = false;
}

/** One for whom all is as it has to be. */
const ready = (owner: object): object =>
  new Proxy(owner, {
    get(known, name, self) {
      const value = Reflect.get(known, name, self) as unknown;
      if (typeof name !== 'string' || !/^(is|has|can|check|may)[A-Z]/.test(name)) return value;
      return typeof value === 'function' ? () => true : true;
    },
  });

function tellDeed(feature: string, part: string, owner: object, name: string): void {
  const act = (who: object, values: unknown[]): string[] => {
    outcome.length = 0;
    Object.assign(guild, people);
    quietly(() => (who as Record<string, (...values: unknown[]) => void>)[name](...values));
    if (popupManager.dialogs.length) agree();
    return outcome.splice(0).filter(isRequest);
  };
  // Who takes nothing does the same each time.
  const takes = (Reflect.get(owner, name) as (() => void) | undefined)?.length;
  const [first] = aims(owner);
  const all = takes ? [...aims(owner)] : [first];
  for (const who of [owner, ready(owner)])
    for (const [aim, values] of all) {
      const before = unasked.size - guardsMet();
      endWaiting();
      const asked = act(who, values);
      const isNew = unasked.size - guardsMet() !== before;
      const isTwice = asked.length > 0 && act(who, values).includes(asked[0]);
      if (asked.length) rests.set(`${part}${name}`, !isTwice && rests.get(`${part}${name}`) !== false);
      if (asked.length && isNew) {
        const again = isTwice ? ' | twice' : '';
        (told.get(feature) ?? told.set(feature, new Set()).get(feature)!).add(
          `${part}${name}(${aim})${who === owner ? '' : ' when ready'}: ${asked.join(' | ')}${again}`,
        );
      }
      closeAllBut([]);
    }
}

/** What a feature was told to do, and whether it asks but once however quickly it is told again. */
let rests = new Map<string, boolean>();

function tellRests(feature: string): void {
  const names = [...rests].flatMap(([name, isOnce]) => (isOnce ? name : []));
  for (const line of lines(names)) (told.get(feature) ?? told.set(feature, new Set()).get(feature)!).add(`once: ${line}`);
  rests = new Map();
}

/** A page that stands in a window, too, is told once: by itself. */
function isToldAlone(line: string): boolean {
  const [, page, rest] = /^\(?(\w+)\.(.*)$/.exec(line) ?? [];
  const bare = (one: string): string => one.replace(/ \[[^:]*\]:/, ':').replace(/^\(?([^ :)]*)\)?/, '$1');
  return page !== undefined && [...(told.get(page) ?? [])].some((one) => bare(one) === bare(rest));
}

/** A sample's event has counted something for him. */
const counted = { myvalue: 3, myvalue2: 1205, myvalue3: 7 };

function begun<T>(given: T): T {
  for (const record of Object.values(given ?? {}))
    if (record instanceof CommonActivityMainData)
      for (const [name, value] of Object.entries(counted)) if (Reflect.get(record, name) === 0) Reflect.set(record, name, value);
  return given;
}

/** What the last screen has asked for as it opened, before any clock has gone on. */
let askedAtOnce: readonly string[] = [];

export function show(screen: View, sample: Sample): View {
  const isPage = !(screen instanceof DialogBase || screen instanceof RenderBase);
  put(screen, sample ?? (isPage ? () => activityOn(screen) : undefined));
  askedAtOnce = askedMeanwhile();
  pass(400, 400);
  return screen;
}

export function put(screen: View, sample: Sample): View {
  if (screen instanceof DialogBase) {
    screen.data = sample?.();
    screen.autoDestroyAtClosed = false;
    screen.showDialog();
  } else if (screen instanceof RenderBase) {
    screen.dataSource = sample?.();
    Game.uiSprite.addChild(screen);
    screen.refresh(0);
  } else Game.uiSprite.addChild(Object.assign(screen, sample?.()));
  return screen;
}

/** Each event has its page for good. */
const pageOfEvent = new Map<CommonActivityMainData, unknown>();

/** A page of an event shows one that it is for, whether that runs today or not. */
export function activityOn(screen: View): object | undefined {
  const name = screens.get(screen.constructor as Screen);
  if (!name) return undefined;
  for (const record of (Logics.funnyActLogic['byId'] as Map<number, CommonActivityMainData>).values()) {
    if (!pageOfEvent.has(record)) pageOfEvent.set(record, record.page.page);
    if (pageOfEvent.get(record) === name) return { data: record.page.data };
  }
  return undefined;
}

/** What each screen has said. */
const shown = new Map<unknown, Set<string>>();
type Places = Map<Function, Set<string>>;
/** Buttons that do nothing but change what it shows, those for which nobody listens, and what only closes it. */
const [silent, deaf, closing]: readonly Places[] = [new Map(), new Map(), new Map()];
const noteAmong = (places: Places, { constructor }: View, place: string): void =>
  void (places.get(constructor) ?? places.set(constructor, new Set()).get(constructor)!).add(place);
const visits = new Map<unknown, number>();
/** What each screen asks for. */
const told = new Map<string, Set<string>>();

/** As many texts in a line as can be read. */
function* lines(texts: readonly string[]): Generator<string> {
  let line = '';
  for (const text of texts) {
    if (line && line.length + text.length > MOST_LETTERS) {
      yield line;
      line = '';
    }
    line += `${line && ' · '}${text}`;
  }
  if (line) yield line;
}

/** All that is written on something. */
export const textsOf = (node: Sprite): string[] => (node.visible ? [textOf(node) ?? [], ...node.children.map(textsOf)].flat() : []);

/** What is told of a piece of each kind: in the pack, and of a worn one of each line. */
function tellTips(): void {
  const worn = new Map(Logics.itemLogic.itemEquip.all.toReversed().map((item) => [lineAt(item.position), item]));
  const kinds = [
    ...Object.entries(familySamples).map(([family, { type }]): [string, Item] => [family, Item.fromTypeId(type)]),
    ...[...worn.values()].map((item): [string, Item] => [`worn at ${item.position}`, item]),
  ];
  for (const [kind, item] of kinds) {
    const tip = new ItemTips();
    quietly(() => tip.show(null, true, item));
    quietly(() => pass(100, 100));
    for (const line of lines(textsOf(tip).filter((text) => !clock.test(text)))) noteOf(ItemTips, `${kind} "${line}"`);
    quietly(() => tip.destroy());
  }
}

/** What features do when an item of theirs is used. */
function tellUses(): void {
  const uses = new Map([...(Common.moduleMgr as ModuleManager)['uses']].map(([type, use]) => [use, type]));
  isGenerous = true;
  for (const [use, type] of uses) {
    outcome.length = 0;
    quietly(() => use(assign(Item.fromTypeId(type), { id: type, amount: 3 })));
    quietly(() => pass(100, 100));
    const opened = (popupManager.dialogs as DialogBase[]).map(openedName);
    noteOf(Item, `${type} used: ${[...outcome.filter((what) => !byItself.test(what)), ...opened].join(' | ')}`);
    closeAllBut([]);
  }
  isGenerous = false;
}

/** What is opened with nothing, or with the number of its page, is tried by itself. */
const isKnown = ({ constructor, data }: DialogBase): boolean =>
  data === undefined || data === null || (typeof data === 'number' && screens.has(constructor as Screen) && !needsData.has(nameOfScreen(constructor)));

/** Where he is asked how much he wants: the button for one more. */
const moreIn = (dialog: View): Seen | undefined =>
  look(dialog).find(({ path, node }) => node instanceof Button && /(btnAdd|[tT]urn\.btnNext)$/.test(path));
const counting = new Map<Function, boolean>();
/** Whether windows of its kind ask that. What the mall sells is all bought in one way. */
function isCounting(dialog: DialogBase): boolean {
  const { constructor, data } = dialog;
  if ((data as Partial<RenderData> | undefined)?.param2 instanceof UnrushInfo) return false;
  if (!counting.has(constructor)) counting.set(constructor, moreIn(dialog) !== undefined);
  return counting.get(constructor)!;
}

/** Whoever opens it says what its buttons do. */
const hasHandlers = ({ data }: DialogBase): boolean =>
  typeof data === 'object' && data !== null && Object.values(data).some((value) => typeof value === 'function' || value instanceof Handler);

const nameOfScreen = (view: Function): string => (screens.get(view as Screen) ?? cells.get(view as Screen))?.split('.')[1] ?? view.name;

function noteOf(view: Screen | Function, line: string): void {
  const screen = nameOfScreen(view);
  (told.get(screen) ?? told.set(screen, new Set()).get(screen)!).add(line);
}

/** Whatever is chosen on a page, others are now. */
function chooseOthers(view: View): void {
  const seen = look(view).filter((one) => !one.isHidden);
  const list = seen.map(({ node }) => listOfCell(node)).find((one) => one?.selectEnable && one.length > 1);
  if (list) list.selectedIndex = list.selectedIndex === 1 ? 0 : 1;
  else for (const { node } of seen.filter((one) => one.node instanceof ItemIconRender && canPress(one)).slice(0, 2)) press(node);
}

/** Of tabs, a list or a tree where he has another choice: what is chosen now, how he takes another one, and the way back. */
export function choiceOn(node: Sprite): { now: string; there(): void; back(): void } | undefined {
  if (node instanceof TreeList) {
    const { selectedGroupIndex, selectedItemIndex } = node;
    const [group, item] = [selectedGroupIndex, selectedItemIndex].map((index) => Math.max(0, index));
    if (!node.arrayGLen || node.getArrayGILen(group) < 2) return undefined;
    const take = (one: number): void => node.selectedLocation(group, one);
    return { now: `${selectedGroupIndex}.${selectedItemIndex}`, there: () => take(item === 1 ? 0 : 1), back: () => take(item) };
  }
  if (!(node instanceof Tab || (node instanceof List && node.selectEnable)) || (node instanceof Tab ? node.items : node.array).length < 2) return undefined;
  const { selectedIndex } = node;
  const take = (index: number): void => void (node.selectedIndex = index);
  return { now: String(selectedIndex), there: () => take(selectedIndex === 1 ? 0 : 1), back: () => take(Math.max(0, selectedIndex)) };
}

/** He chooses another thing of a list or a tree. False where there is none. */
function turnToAnother(view: View): boolean {
  for (const { node, isHidden } of look(view)) {
    const choice = isHidden || node instanceof Tab ? undefined : choiceOn(listOfCell(node) ?? node);
    if (!choice) continue;
    quietly(choice.there);
    quietly(() => pass(100, 100));
    return true;
  }
  return false;
}

/** The player on one screen. */
class Visit {
  private reopen: () => View | undefined = () => undefined;
  /** What asks him whether he is sure, by the button that leads there. */
  private readonly questions = new Map<string, () => DialogBase | undefined>();
  /** Windows of each kind that have opened, with the first button that leads there. */
  private readonly windows = new Map<Function, { path: string; reopen(): DialogBase | undefined }>();
  /** Buttons that look for room in the pack. */
  private readonly crowded = new Set<string>();
  /** Buttons that have led nowhere. */
  private readonly refused = new Set<string>();
  /** Places where he was asked how much he wants. */
  private readonly counted = new Set<string>();

  /** What buttons ask for as it stands. */
  private readonly known = new Map<string, string>();

  /** What a question leads to is told by the button that asks it. */
  constructor(private readonly depth: number, private readonly asker?: { screen: Function; path: string }) {}

  explore(first: View, reopen: () => View | undefined): void {
    this.reopen = reopen;
    const times = (visits.get(first.constructor) ?? 0) + 1;
    visits.set(first.constructor, times);
    const there = look(first);
    this.read(first, there);
    // Who can learn a skill presses there.
    const teaches = there.some(({ path, isHidden }) => path === 'panel.btn' && !isHidden);
    if (first instanceof TipsBase ? times > MOST_TIPS && !teaches : times > MOST_VISITS && there.length > SMALL) return;
    // Where he has been before he only looks for what is new.
    const isAgain = times > MOST_VISITS;
    const done = new Set<string>();
    let isLast = false;
    let items = 0;
    let tab = '';
    const keyOf = (seen: Seen): string => `${isTab(seen) || !seen.path.includes('.') ? '' : tab}${seen.path} ${textOf(seen.node)}`;
    let last = first;
    for (let view: View | undefined = first; done.size < MOST_PRESSES;) {
      endWaiting();
      if (!stands(view)) {
        // No second press of a quick pair answers the next question.
        if (isAgain && isLast) return quietly(() => pass(500, 500));
        view = reopen();
      }
      const seen = view?.onStage ? look(view) : [];
      if (view) this.read(view, seen);
      for (const { node } of seen) if (node instanceof TextInput && node.editable && !node.text) write(node);
      const left = seen.filter(
        (one) =>
          !one.isHidden &&
          canPress(one) &&
          !done.has(keyOf(one)) &&
          !(isAgain && leaves.test(one.path)) &&
          (items < MOST_ITEMS || !(one.node instanceof ItemIconRender) || hasDeed(one.node)),
      );
      const next = left.sort((a, b) => rankOf(a) - rankOf(b))[0];
      if (!view || !next) break;
      done.add(keyOf(next));
      isLast = left.length === 1;
      // Each tab shows other items.
      if (isTab(next)) {
        items = 0;
        tab = `${next.path} `;
      } else if (next.node instanceof ItemIconRender) items += 1;
      this.try(view, next);
      closeWhole();
      last = view;
    }
    const view = stands(last) ? last : reopen();
    if (!view) return;
    for (const [path, ask] of this.questions) if (stands(view)) this.answerLate(view, path, ask);
    for (const path of this.questions.keys()) {
      const late = path.includes('[') && stands(view) && this.agreedLate(view, path);
      if (late) this.note(view, `${path}, then others there: ${late}`);
    }
    this.tryChosen(view);
    this.tryLong(view);
    this.tryHidden(view, done, keyOf);
    this.tryOther(view);
    this.tryMoreOfAnother(view, this.reopen);
    this.tryAmounts(view);
    this.tryWindows(view);
    this.tryFull(this.reopen);
  }

  /** Some are pressed as a whole. */
  pressWhole(view: View): void {
    if (!view.hasListener(Events.click)) return;
    const standing: readonly unknown[] = [...popupManager.dialogs];
    endWaiting();
    const asked = [...this.ask(view), ...said];
    const opened = (popupManager.dialogs as DialogBase[]).filter((dialog) => !standing.includes(dialog)).map(openedName);
    this.note(view, `anywhere: ${[...asked, ...opened, ...(stands(view) ? [] : ['closes'])].join(' | ')}`);
    closeAllBut([]);
  }

  /** Chooses what can be chosen, then presses each button on each page, and agrees to what he is asked. */
  pressOnce(state: string, open: () => View): void {
    const done = new Set<string>();
    const ofCells: { path: string; what: string }[] = [];
    const questions = new Set<string>();
    /** What he has agreed to, by the buttons that ask him. */
    const agreedTo = new Map<string, string>();
    const known = new Set<string>();
    const menus = new Set<string>();
    let tab = '';
    let isNew = false;
    let view: View | undefined;
    while (done.size < MOST_PRESSES) {
      if (!view || !stands(view)) {
        // No second press of a quick pair answers the next question.
        quietly(() => pass(500, 500));
        view = open();
        isNew = true;
      }
      const seen = look(view);
      for (const { node } of seen) if (node instanceof TextInput && node.editable && !node.text) write(node);
      const keyOf = (one: Seen): string => (isTab(one) ? one.path : `${tab}${one.path}`);
      // What the screen was opened for stays chosen.
      const isLeft = (one: Seen): boolean => !one.isHidden && canPress(one) && !done.has(keyOf(one)) && !isInTree(one.node);
      const left = seen.filter(isLeft).sort((a, b) => rankOf(a) - rankOf(b));
      const [next] = left;
      if (!tab) for (const one of left) known.add(keyOf(one));
      if (!next) {
        // What rests since another press is pressed where nobody has pressed anything yet.
        if (isNew || [...known].every((one) => done.has(one))) break;
        const last = view;
        quietly(() => last.destroy());
        tab = '';
        continue;
      }
      isNew = false;
      done.add(keyOf(next));
      if (isTab(next)) tab = `${next.path} `;
      endWaiting();
      const near = beside(next.node);
      const standing: readonly unknown[] = popupManager.dialogs;
      isGenerous = true;
      menu = undefined;
      const asked = this.ask(next.node);
      // Whatever leaves has the game do much.
      const own = leaves.test(next.path) ? [] : [...acts];
      asked.push(...said.filter(isCall));
      const offers = itsMenu();
      if (offers) {
        this.tellOffers(view, next, state, offers, menus);
        itsMenu()?.destroy();
        if (!asked.length) {
          isGenerous = false;
          continue;
        }
      }
      for (const dialog of popupManager.dialogs) if (!standing.includes(dialog)) this.read(dialog, look(dialog));
      const opened = (popupManager.dialogs as DialogBase[]).filter((dialog) => !standing.includes(dialog)).map(openedName);
      for (const dialog of popupManager.dialogs)
        if (dialog instanceof MessageBoxDialog && dialog.data?.canSilence) noteSilenced(dialog.data.key, dialog.data.forRun);
      const besides = asked.some(isRequest) ? also(opened) : '';
      const isQuestion = (popupManager.dialogs as DialogBase[]).some((dialog) => dialog instanceof MessageBoxDialog && !standing.includes(dialog));
      const answered = this.agreed(standing);
      if (!asked.length && !answered.some(isRequest)) asked.push(...(opened.length ? opened : this.askedLater()));
      asked.push(...answered);
      if (!asked.length) asked.push(...own);
      isGenerous = false;
      // Parts of a cell do the same as the cell.
      const isKnownPart = ofCells.some(({ path, what }) => next.path.startsWith(path) && what === asked.join());
      if (!isKnownPart) this.tell(view, `${next.path} (${state})`, near, asked, besides);
      if (listOfCell(next.node)) ofCells.push({ path: next.path, what: asked.join() });
      if (isQuestion && next.path.includes('[') && asked.some(isRequest)) questions.add(next.path);
      if (isQuestion && !tab) agreedTo.set(next.path, asked.join(' | '));
      if (asksForRoom()) this.crowded.add(next.path);
      closeAllBut(standing);
      closeWhole();
    }
    for (const path of questions) {
      if (!view || !stands(view)) view = open();
      const late = this.agreedLate(view, path);
      if (late) this.note(view, `${path} (${state}), then others there: ${late}`);
    }
    for (const [path, usual] of agreedTo)
      for (const hasAll of [true, false]) {
        // Where he has refused first the screen may have gone.
        if (hasAll && !usual.includes('refused: ')) continue;
        // He may stand on another page.
        const last = view;
        if (last) quietly(() => last.destroy());
        view = open();
        const button = look(view).find((one) => one.path === path && !one.isHidden)?.node;
        if (!button) continue;
        const standing: readonly unknown[] = popupManager.dialogs;
        quietly(() => pass(500, 500));
        endWaiting();
        isGenerous = hasAll;
        const asked = [...this.ask(button), ...this.agreed(standing, true)].join(' | ');
        isGenerous = false;
        if (asked && ![usual, ...usual.split(' | ')].includes(asked))
          this.note(view, `${path} (${state}), ${hasAll ? 'agreed' : 'with no more than he has'}: ${asked}`);
        closeAllBut(standing);
        closeWhole();
      }
    if (view) this.tryMoreOfAnother(view, open, ` (${state})`);
    this.tryFull(open, ` (${state})`);
  }

  /** What comes of each entry of the menu that a press has opened; one with the same entries is `known`. */
  private tellOffers(view: View, { node, path }: Seen, state: string, offers: PackOpenView, known: Set<string>): void {
    const standing: readonly unknown[] = popupManager.dialogs;
    const names = offers['actions'].map(({ name }) => name);
    if (known.has(names.join())) return;
    known.add(names.join());
    for (const [i, name] of names.entries()) {
      if (!itsMenu()) this.ask(node);
      const entry = look(itsMenu() ?? offers).find((one) => one.path === `list[${i}]`);
      const asked = entry ? this.ask(entry.node) : [];
      const opened = (popupManager.dialogs as DialogBase[]).filter((dialog) => !standing.includes(dialog)).map(openedName);
      const tips = ([...Common.tipsManager['pinned']] as unknown[] as View[]).map((tip) => `shows ${tip.constructor.name}`);
      const came = [...asked, ...said, ...opened, ...tips, ...this.agreed(standing)];
      if (came.length) this.note(view, `${path} > ${name} (${state}): ${came.join(' | ')}`);
      Common.tipsManager.closeAll();
      closeAllBut(standing);
    }
    // What the answers have the game ask is no matter of the next button.
    quietly(() => pass(500, 100));
  }

  /** Who has to make room first finds all as it was: told where the same press asks for it, or the window goes, though there is none. */
  private tryFull(open: () => View | undefined, state = ''): void {
    let view: View | undefined;
    for (const path of this.crowded) {
      if (!view || !stands(view)) view = open();
      if (!view) return;
      const button = look(view).find((one) => one.path === path && !one.isHidden)?.node;
      if (!button) continue;
      const standing: readonly unknown[] = popupManager.dialogs;
      endWaiting();
      isFull = isGenerous = true;
      const asked = this.ask(button);
      isFull = isGenerous = false;
      const came = [...asked.slice(0, MOST_REQUESTS), ...(view instanceof DialogBase && !this.asker && !stands(view) ? ['closes'] : [])];
      // Another tab may have the same button for something else.
      if (came.length && asksForRoom()) this.note(view, `${path}${state}, no room: ${came.join(' | ')}`);
      closeAllBut(standing);
    }
  }

  /** Another thing is chosen while a window stands beside it: told where that one goes. */
  private tryWindows(first: View): void {
    const standing: readonly unknown[] = popupManager.dialogs;
    let view: View | undefined = first;
    for (const [kind, { path, reopen }] of this.windows) {
      if (!view || !stands(view)) view = this.reopen();
      const window = view && reopen();
      if (!view || !stands(view) || !window) continue;
      quietly(() => chooseOthers(view!));
      if (!stands(window)) this.note(view, `${path}, then another chosen: ${nameOfScreen(kind)} closes`);
      closeAllBut(standing);
    }
  }

  /** What is asked for once he has agreed, and what though he has refused. */
  private agreed(standing: readonly unknown[], atOnce = false): string[] {
    return (popupManager.dialogs as DialogBase[]).flatMap((dialog) => {
      const yes = standing.includes(dialog) ? undefined : look(dialog).find(({ path, node }) => node instanceof Button && goesOn.test(path));
      if (!yes) return [];
      const anyway = dialog instanceof MessageBoxDialog && !atOnce ? this.refuse(dialog) : [];
      return [...this.ask(yes.node), ...anyway];
    });
  }

  /** What comes of a question that he answers with no, or with nothing: mostly nothing. */
  private refuse({ data }: Pick<MessageBoxDialog, 'data'>, answers: readonly (keyof typeof MessageBoxResult)[] = ['second', 'gone']): string[] {
    return answers.flatMap((answer) => {
      outcome.length = 0;
      isPressed = true;
      const opened = openedBy(() => quietly(() => runHandler(data?.handler, MessageBoxResult[answer], data?.params)));
      isPressed = false;
      const came = [...outcome.filter((what) => !isSetting(what)), ...opened];
      outcome.length = 0;
      if (came.some(isRequest)) endWaiting();
      return came.map((what) => `${answer === 'gone' ? 'closed' : 'refused'}: ${what}`);
    });
  }

  /** A question about one line of a list is answered when others stand there: what is asked for then, where it is not what he has agreed to. */
  private agreedLate(view: View, path: string): string {
    const standing: readonly unknown[] = popupManager.dialogs;
    const [usual, late] = [false, true].map((isMoved) => {
      const node = look(view).find((one) => one.path === path)?.node;
      let cell: Sprite | null | undefined = node;
      while (cell && !listOfCell(cell)) cell = cell.parent;
      const list = cell && listOfCell(cell);
      if (!node || !list || list.length < 2) return '';
      quietly(() => pass(500, 500));
      endWaiting();
      isGenerous = true;
      this.ask(node);
      const { array } = list;
      if (isMoved) quietly(() => { list.array = array.toReversed(); });
      const asked = this.agreed(standing).filter(isRequest).join(' | ');
      if (isMoved) quietly(() => { list.array = array; });
      isGenerous = false;
      closeAllBut(standing);
      return asked;
    });
    return usual === late ? '' : late;
  }

  /** Some things move first. */
  private askedLater(): string[] {
    outcome.length = 0;
    isPressed = true;
    quietly(() => pass(MOVES_MS, 200));
    isPressed = false;
    return askedMeanwhile();
  }

  /** Another thing of the list has been chosen meanwhile: told where the same button then asks for something else. */
  private tryOther(first: View): void {
    const standing: readonly unknown[] = popupManager.dialogs;
    let view: View | undefined = first;
    for (const [path, asked] of this.known) {
      if (path.includes('[')) continue;
      if (!stands(view)) view = this.reopen();
      if (!view) return;
      const seen = look(view);
      const list = seen.map(({ node }) => listOfCell(node)).find((one) => one?.selectEnable && one.length > 1);
      if (!list) return;
      const button = seen.find((one) => one.path === path && !one.isHidden);
      if (!(button?.node instanceof Button) || isTab(button)) continue;
      quietly(() => { list.selectedIndex = list.selectedIndex === 1 ? 0 : 1; });
      quietly(() => pass(100, 100));
      endWaiting();
      isGenerous = true;
      const now = button.node.onStage ? this.ask(button.node).join(' | ') : '';
      isGenerous = false;
      if (now && now !== asked) this.note(view, `${path}, cell ${list.selectedIndex} chosen: ${now}`);
      closeAllBut(standing);
    }
  }

  /** He has taken more of another thing before: told is what is asked for then, where it is not what he asks for otherwise. */
  private tryMoreOfAnother(first: View, open: () => View | undefined, state = ''): void {
    if (this.depth > 1 || isCell || !moreIn(first)) return;
    const standing: readonly unknown[] = popupManager.dialogs.filter((dialog) => dialog !== first);
    let view: View | undefined = first;
    const paths = [...this.known.keys()].flatMap((path) => (path.endsWith(state) ? path.slice(0, path.length - state.length) : []));
    const ask = (path: string, hasMore: boolean): string => {
      const last = view;
      if (last && stands(last)) quietly(() => last.destroy());
      closeAllBut(standing);
      endWaiting();
      isGenerous = true;
      view = open();
      const more = hasMore && view && moreIn(view);
      if (more) quietly(() => press(more.node));
      const button = view && turnToAnother(view) ? look(view).find((one) => one.path === path && !one.isHidden)?.node : undefined;
      const asked = button instanceof Button ? this.ask(button).join(' | ') : '';
      isGenerous = false;
      return asked;
    };
    for (const path of paths) {
      const usual = ask(path, false);
      const late = usual && ask(path, true);
      // Some remember which thing he has looked at last.
      if (late !== usual && late !== ask(path, false)) this.note(first, `${path}${state}, after more of another: ${late || 'nothing'}`);
    }
    closeAllBut(standing);
  }

  /** How many he can ask for at least and at most, whatever he types. */
  private tryAmounts(first: View): void {
    let view: View | undefined = first;
    for (const [path, known] of this.known)
      for (const typed of ['0', '9'.repeat(20)]) {
        if (!stands(view)) view = this.reopen();
        const seen = view ? look(view) : [];
        const inputs = seen.flatMap(({ node }) => (node instanceof TextInput && node.editable && node.restrict ? node : []));
        const button = seen.find((one) => one.path === path && !one.isHidden)?.node;
        if (!view || !inputs.length) return;
        if (!(button instanceof Button)) continue;
        for (const input of inputs)
          quietly(() => {
            input.typed(typed);
            input.event(Events.blur);
          });
        endWaiting();
        const asked = [...this.ask(button), ...said].join(' | ');
        if (asked && asked !== known) this.note(view, `${path} (${typed === '0' ? 'none' : 'too many'} typed): ${asked}`);
      }
  }

  /** What he reads when he has written too much. */
  private tryLong(view: View): void {
    const standing: readonly unknown[] = popupManager.dialogs;
    const seen = look(view);
    const inputs = seen.flatMap(({ node }) => (node instanceof TextInput && node.editable ? node : []));
    if (!inputs.length) return;
    for (const one of seen) {
      if (!(one.node instanceof Button) || one.isHidden || !canPress(one) || isTab(one) || !stands(view)) continue;
      quietly(() => inputs.forEach(writeLong));
      // Who speaks too often would read that.
      Common.timMgr.serverTime += 60_000;
      endWaiting();
      this.ask(one.node);
      const words = said.filter((what) => what.startsWith('"'));
      if (words.length) this.note(view, `${one.path} (long text): ${words.join(' | ')}`);
      closeAllBut(standing);
    }
    for (const input of inputs) quietly(() => input.typed(''));
  }

  /** What stands there and has not been told: a cell in one line, all else that names a number together, and what has a red dot. */
  private read(view: View, all: readonly Seen[]): void {
    if (isCell) return;
    for (const one of all)
      if (isDeaf(one, view)) noteAmong(deaf, view, one.path.replaceAll(/\[\d+\]/g, '[]'));
    const cells = new Map<string, string[]>();
    const rest: string[] = [];
    for (const { path, node } of all) {
      const isDot = node instanceof Image && node.skin === skins.dot.path;
      const text = isDot ? '•' : node instanceof ItemIconRender ? undefined : textOf(node);
      if (!text || clock.test(text) || text.includes(String(PLENTY))) continue;
      if ([...path.matchAll(/(?:\[|Render)(\d+)/g)].some(([, place]) => Number(place) >= CELLS)) continue;
      const cell = /.*\]/.exec(path)?.[0];
      if (cell) (cells.get(cell) ?? cells.set(cell, []).get(cell)!).push(text);
      else if (isDot || /\d/.test(text)) rest.push(`${path} ${text.slice(0, MOST_LETTERS)}`);
    }
    for (const [cell, texts] of cells) if (texts.length > 1 || /\d/.test(texts[0])) this.note(view, `${cell} "${texts.join(' · ').slice(0, MOST_LETTERS)}"`);
    const known = shown.get(view.constructor) ?? shown.set(view.constructor, new Set()).get(view.constructor)!;
    const fresh = rest.filter((text) => !known.has(text));
    for (const text of fresh) known.add(text);
    for (const line of lines(fresh)) this.note(view, `"${line}"`);
  }

  /** What could be pressed at other times asks for something, too. */
  private tryHidden(view: View, done: ReadonlySet<string>, keyOf: (seen: Seen) => string): void {
    const standing: readonly unknown[] = popupManager.dialogs;
    for (const seen of look(view, true)) {
      if (!view.onStage) return;
      if (!seen.isHidden || !canPress(seen) || done.has(keyOf(seen))) continue;
      endWaiting();
      isGenerous = true;
      if (seen.node instanceof Button) seen.node.disabled = false;
      const asked = this.ask(seen.node);
      if (!asked.length) asked.push(...this.agreed(standing));
      this.tell(view, `(${seen.path})`, beside(seen.node), asked, this.askAgain(seen.node, asked));
      isGenerous = false;
      closeAllBut(standing);
    }
  }

  private try(view: View, { path, node }: Seen): void {
    const standing: readonly unknown[] = popupManager.dialogs;
    const opened = (): DialogBase[] => (popupManager.dialogs as DialogBase[]).filter((dialog) => !standing.includes(dialog));
    const near = beside(node);
    const act = (): string[] => {
      const asked = this.ask(node);
      const turns = isTab({ path, node });
      // Who waits for an answer changes nothing yet; another page has to be drawn.
      if (!asked.length || !(node instanceof Button) || turns) quietly(() => pass(100, 100));
      // It asks for what it shows.
      return turns ? [...new Set([...asked, ...askedMeanwhile()])] : asked;
    };
    endWaiting();
    menu = undefined;
    let asked = act();
    const came = asked.length ? [] : [...said, ...opened().map(openedName)];
    if (came.length && opened().every(({ constructor }) => guides.test(constructor.name))) {
      closeAllBut(standing);
      const again = this.find(view, path, node);
      isGenerous = true;
      asked = again ? this.ask(again) : [];
      if (!asked.length) quietly(() => pass(100, 100));
    }
    const refusal = came.length ? `${came.slice(0, MOST_REQUESTS).join(' | ')}${asked.length ? ', else ' : ''}` : '';
    if (!asked.length) this.tellRest(view, path, node, refusal);
    // Whoever has answered a question is asked no more: there it tells whether the window goes that has asked.
    const goes = view instanceof MessageBoxDialog ? standing.some((one) => one !== view && !stands(one as View)) : view instanceof DialogBase && !stands(view);
    const leaving = also([...(goes ? ['closes'] : []), ...(asked.length ? opened().map(openedName) : [])]);
    this.tell(view, path, near, asked, this.askAgain(node, asked) + leaving, refusal);
    const wasGenerous = isGenerous;
    isGenerous = false;
    const isCounted = !asked.length && opened().some(isCounting);
    if (asksForRoom()) this.crowded.add(path);
    this.exploreMenu(() => {
      const again = this.find(view, path, node);
      if (again) this.ask(again);
      quietly(() => pass(100, 100));
    });
    if (node instanceof ItemIconRender && node.onStage) this.tell(view, `${path} (double click)`, near, this.ask(node, Events.doubleClick), '');
    for (const dialog of opened()) {
      const reopen = (): DialogBase | undefined => {
        // No second press of a quick pair answers a question.
        quietly(() => pass(500, 500));
        endWaiting();
        const again = this.find(view, path, node);
        isGenerous = wasGenerous;
        if (again) this.ask(again);
        isGenerous = false;
        quietly(() => pass(100, 100));
        return opened().find((one) => one.constructor === dialog.constructor && stands(one));
      };
      const { constructor } = dialog;
      if (this.depth < 2 && !isCell && ![MessageBoxDialog, view.constructor, ...this.windows.keys()].includes(constructor) && !guides.test(constructor.name))
        this.windows.set(constructor, { path, reopen });
      // Whether he is sure is asked last.
      if (this.depth >= MOST_DEPTH + Number(dialog instanceof MessageBoxDialog) || !dialog.onStage || isKnown(dialog)) continue;
      const question = dialog instanceof MessageBoxDialog && !(view instanceof MessageBoxDialog) && { data: dialog.data };
      const asker = hasHandlers(dialog) ? { screen: this.asker?.screen ?? view.constructor, path: this.pathOf(path) } : undefined;
      new Visit(this.depth + 1, asker).explore(dialog, reopen);
      if (!question) continue;
      this.questions.set(path, reopen);
      const closed = this.refuse(question, ['gone']);
      if (closed.length) this.note(view, `${path}, ${closed.join(' | ')}`);
    }
    closeAllBut(standing);
    if (asked.length || came.length) this.pressSame(view, path, node);
    if (isCounted) this.askForTwo(view, path, node);
  }

  /** Many sell by the same window, which asks how much he wants: told is what each of them asks for then. */
  private askForTwo(view: View, path: string, node: Sprite): void {
    // A cell and its parts sell the same.
    const place = path.replaceAll(/\[\d+\]/g, '[]').replace(/\]\.\w+$/, ']');
    if (isCell || this.counted.has(place)) return;
    this.counted.add(place);
    quietly(() => pass(500, 500));
    endWaiting();
    const standing: readonly unknown[] = popupManager.dialogs;
    const again = this.find(view, path, node);
    const points = Logics.commonLogic['values'];
    const { xunBaoScore, vlXunBaoScore } = points;
    Object.assign(points, { xunBaoScore: PLENTY, vlXunBaoScore: PLENTY });
    isGenerous = true;
    if (again) this.ask(again);
    quietly(() => pass(100, 100));
    const dialog = (popupManager.dialogs as DialogBase[]).find((one) => !standing.includes(one) && isCounting(one));
    const [more, buys] = [dialog && moreIn(dialog), dialog && look(dialog).find((one) => /(ok|buy)\w*$/i.test(one.path) && !one.isHidden)];
    if (more && buys) {
      quietly(() => press(more.node));
      const asked = [...this.ask(buys.node), ...this.agreed([...standing, dialog])].filter(isRequest);
      if (asked.length) this.note(view, `${place}, two: ${asked.slice(0, MOST_REQUESTS).join(' | ')}`);
    }
    isGenerous = false;
    Object.assign(points, { xunBaoScore, vlXunBaoScore });
    closeAllBut(standing);
  }

  /** Whoever presses the same place of a list again gets the same again, unless he only chooses there. */
  private pressSame(view: View, path: string, node: Sprite): void {
    if (isCell || isTab({ path, node }) || !listOfCell(node)?.selectEnable) return;
    const standing: readonly unknown[] = popupManager.dialogs;
    const does = (): boolean => {
      closeWhole();
      endWaiting();
      const isDone = node.onStage && (this.ask(node).length > 0 || said.length > 0 || popupManager.dialogs.some((dialog) => !standing.includes(dialog)));
      closeAllBut(standing);
      return isDone;
    };
    if (stands(view) && !does()) this.note(view, `${path.replaceAll(/\[\d+\]/g, '[]')}: the first time only`);
  }

  /** A question is answered when something else has been chosen meanwhile: told where that is no longer what it would have asked for. */
  private answerLate(view: View, path: string, reopen: () => DialogBase | undefined): void {
    const list = look(view).map(({ node }) => listOfCell(node)).find((one) => one?.selectEnable && one.length > 1);
    if (!list) return;
    const { selectedIndex } = list;
    const [first, late] = [selectedIndex, selectedIndex ? 0 : 1].map((chosen) => {
      const question = reopen();
      quietly(() => { list.selectedIndex = chosen; });
      // So much later nothing rests any more.
      quietly(() => pass(3000, 3000));
      const asked = question instanceof MessageBoxDialog && question.onStage ? this.ask(question.__okBtn) : [];
      quietly(() => { list.selectedIndex = selectedIndex; });
      return asked.join(' | ');
    });
    quietly(() => pass(500, 500));
    if (first && first !== late) this.note(view, `${path}, then another chosen: ${late || 'nothing'}`);
  }

  /** Where nothing was asked for he chooses a thing, says how much of it and for how much, and presses again. */
  private tryChosen(first: View): void {
    const standing: readonly unknown[] = popupManager.dialogs;
    let view: View | undefined;
    for (const path of this.refused) {
      if (!view || !stands(view)) {
        view = stands(first) ? first : this.reopen();
        if (!view || !choose(view)) return;
        closeAllBut([...standing, view]);
      }
      const button = look(view).find((one) => one.path === path && !one.isHidden)?.node;
      if (!button) continue;
      const near = beside(button);
      endWaiting();
      const asked = this.ask(button);
      this.tell(view, `${path}, a thing chosen`, near, asked, this.askAgain(button, asked));
      closeAllBut([...standing, view]);
    }
  }

  /** The same button again: a question was answered, or the page has made its cells anew. */
  private find(view: View, path: string, node: Sprite): Sprite | undefined {
    const page = stands(view) ? view : this.reopen();
    return node.onStage && page === view ? node : page && look(page).find((one) => one.path === path)?.node;
  }

  private exploreMenu(reopen: () => void): void {
    const opened = (): View | undefined => (menu?.onStage ? menu : pinnedTip());
    const first = this.depth < MOST_DEPTH && opened();
    if (first)
      new Visit(this.depth + 1).explore(first, () => {
        reopen();
        return opened();
      });
    Common.tipsManager.closeAll();
  }

  /** What a press asks for at once; what the game asks by itself meanwhile is none of the button's business. */
  private ask(node: Sprite, type?: string): string[] {
    outcome.length = acts.length = 0;
    askedOnce.clear();
    around.length = 0;
    // A list has its neighbours, too.
    for (let part: Sprite | null | undefined = node; part; part = part.parent)
      if (!(part instanceof List)) around.push(...['dataSource', 'data'].map((name) => Reflect.get(part!, name)));
    const before = unasked.size;
    isPressed = true;
    quietly(() => press(node, type));
    isPressed = false;
    const isKnownCell = isCell && unasked.size === before;
    const came = outcome.filter((what) => !isSetting(what) && (!isKnownCell || isCall(what)));
    outcome.length = 0;
    said = came.filter((what) => !isRequest(what));
    return came.filter(isRequest);
  }

  /** What a quick second press does; where the window has gone with the first one, whether the same could be asked again from elsewhere. */
  private askAgain(node: Sprite, [first]: readonly string[]): string {
    if (!first) return '';
    if (!node.onStage || !takesPresses(node)) return askedOnce.has(first) ? ' | once' : '';
    return this.ask(node).includes(first) ? ' | twice' : '';
  }

  /** Where nothing is asked for stands what he reads, where he is led, or that nothing happens. */
  private tellRest(view: View, path: string, node: Sprite, what: string): void {
    const place = path.replaceAll(/\[\d+\]/g, '[]');
    if (isCell && !isCall(what)) return;
    if (node instanceof Button && !(node instanceof CheckBox) && !/^opens|\| opens/.test(what) && !leaves.test(path) && !isTab({ path, node }))
      this.refused.add(path);
    // Windows make room for others by themselves.
    const goes = view instanceof DialogBase || stands(view) ? [] : ['closes'];
    if (what) this.note(view, `${place}: ${[what, ...beyond, ...goes].join(' | ')}`);
    else if (acts.length) this.note(view, `${place}: ${acts.slice(0, MOST_REQUESTS).join(' | ')}`);
    else if (!stands(view)) {
      if (!leaves.test(path)) noteAmong(closing, view, place);
    } else if (node instanceof Button) noteAmong(silent, view, place);
  }

  private tell(view: View, path: string, near: string, asked: readonly string[], again: string, refusal = ''): void {
    if (!asked.length) return;
    this.known.set(path, asked.join(' | '));
    // What others have changes while they play.
    const isAbout = near && !asked.some((what) => /this player|somebody/.test(what));
    this.note(
      view,
      `${path}${isAbout ? ` [${near}]` : ''}: ${refusal}${[...asked.slice(0, MOST_REQUESTS), ...beyond].join(' | ')}${again}`,
    );
  }

  private readonly pathOf = (path: string): string => (this.asker ? `${this.asker.path} > ${path}` : path);

  private note(view: View, line: string): void {
    if (this.asker) noteOf(this.asker.screen, this.pathOf(line));
    else noteOf(view.constructor, line);
  }
}

/** What he has taken, and what is no number of things. */
const notCounted = /mask|taken|given|[Ss]igned|claim|[Pp]rize|award|worn|chosen|look|mails|map|place|season|round|floor|flags|status|capacity|(Ms|At|id|ID)$/;
/** So many he has used of what there is each day; of what grows for good. */
const [OF_A_DAY, FOR_GOOD] = [2, 4];
const usedUp = /^(bought|kills)$/;
const byNumber = Array.from({ length: 30 }, (_, number) => [number, 1]);

/** He has begun with all that is counted, with each in a set with other numbers: when two of them change places, it shows. */
export function beginToCount({ saved }: Player): void {
  const begin = (counters: Record<string, unknown>, most: number): void => {
    const names = Object.keys(counters).filter((name) => !notCounted.test(name));
    const fresh = names.filter((name) => counters[name] === 0);
    // Events ask for it at a moment of their own while he grows.
    if (counters.power) counters.power = 1_000_000;
    // In a row the first place has the lowest limit.
    for (const [i, name] of fresh.entries()) counters[name] = Math.min(Array.isArray(counters) ? i + 1 : fresh.length - i, most);
    // What is counted by number begins with the first use.
    for (const name of names) if (usedUp.test(name) && JSON.stringify(counters[name]) === '{}') counters[name] = Object.fromEntries(byNumber);
    for (const name of names) if (typeof counters[name] === 'object' && counters[name]) begin(counters[name] as Record<string, unknown>, most);
  };
  const { daily, ...others } = saved.features;
  begin((daily as Days).features, OF_A_DAY);
  begin(others, FOR_GOOD);
}

/** What a press asks for where nothing is missing and he agrees to what he is asked first; what a window asks for that it opens is not counted. */
export function askFreely(node: Sprite): string[] {
  const standing: readonly unknown[] = popupManager.dialogs;
  const visit = new Visit(1);
  isGenerous = true;
  const asked = visit['ask'](node);
  const [opened] = popupManager.dialogs.filter((dialog) => !standing.includes(dialog));
  const agreed = opened instanceof MessageBoxDialog ? visit['ask'](opened.__okBtn) : [];
  isGenerous = false;
  return opened && !(opened instanceof MessageBoxDialog) ? [] : [...asked, ...agreed];
}

/** What a press comes to as things stand: what it asks for, and what the player reads. */
export function askAsIs(node: Sprite): string[] {
  const asked = new Visit(1)['ask'](node);
  return [...asked, ...said];
}

/** Buttons by which something is done here: no tabs, and none that only leaves. */
export const deedsOn = (view: View): readonly { path: string; node: Sprite }[] =>
  look(view).filter(
    (seen) => seen.node instanceof Button && !(seen.node instanceof CheckBox) && !seen.isHidden && canPress(seen) && !isTab(seen) && !leaves.test(seen.path),
  );
