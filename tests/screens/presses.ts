import { vi } from 'vitest';
import { assign } from '#engine/assign';
import { Dialog } from '#engine/Dialog';
import { popupManager } from '#engine/PopupManager';
import type { Sprite } from '#engine/Sprite';
import { pass } from '#engine/testTime';
import type { View } from '#engine/View';
import { Common } from '#game/Common';
import { Game } from '#game/Game';
import { Item } from '#game/items/Item';
import { itemTypes } from '#game/items/itemTables';
import { Logics } from '#game/Logics';
import { ActivityExtView } from '#game/mainscreen/ActivityExtView';
import { CommandHandler } from '#game/net/CommandHandler';
import { loseAnswers } from '#game/net/once';
import { setLogic } from '#game/net/testClient';
import { mallGoods } from '#game/shop/UnrushInfo';
import { MessageBoxDialog } from '#game/ui/ask/MessageBoxDialog';
import { PriceQuestionDialog } from '#game/ui/ask/PriceQuestionDialog';
import { ComItemUseDialog } from '#game/ui/buy/ComItemUseDialog';
import { CommonBatchBuyDialog } from '#game/ui/buy/CommonBatchBuyDialog';
import { CommonDivinationBuyDialog } from '#game/ui/buy/CommonDivinationBuyDialog';
import { MallBuyDialog } from '#game/ui/buy/MallBuyDialog';
import { ShopBuyDialog } from '#game/ui/buy/ShopBuyDialog';
import { CommonRemindDialog } from '#game/ui/CommonRemindDialog';
import type { DialogBase } from '#game/ui/DialogBase';
import type { EventPlay } from '../play/startEvents';
import { kindsOfMaps } from '../play/startMidway';
import { openFeatures } from '../../tools/faults/families';
import { press } from '../../tools/faults/reading';
import { handlersOf } from '../../tools/faults/requestsOf';
import { partsOf, plain, saidBy, short, usualOn, withTips } from './words';

/** Of everything he has this much then. */
const PLENTY = 9999;
/** So long a press may take to come to something: draws are asked for once the chest has burst. */
const EFFECTS_MS = 2000;
/** Of texts that are sent so much is told. */
const MOST_LETTERS = 40;

/** What the present press has brought about. */
const heard: string[] = [];
/** Whether it has come to that once its effect was over: the screen is then as before, but later. */
let isLate = false;
/** Packets that would have left. What a window asks as it opens is its own matter. */
let sent = 0;

/** "awardEmailPrize(11)" where a handler's own method sends something. Nothing reaches the server: each press meets the same game. */
function nameRequests(handler: CommandHandler, proto = Object.getPrototypeOf(handler) as object): void {
  for (const [name, { value }] of Object.entries(Object.getOwnPropertyDescriptors(proto))) {
    if (typeof value !== 'function' || name === 'constructor') continue;
    Object.defineProperty(handler, name, {
      configurable: true,
      writable: true,
      value: (...values: unknown[]): unknown => {
        const [before, place] = [sent, heard.length];
        const result = (value as (...all: unknown[]) => unknown).apply(handler, values);
        if (sent > before) heard.splice(place, heard.length, called(name, values));
        return result;
      },
    });
  }
}

/** What was left open at the end is not told, nor what is done later. */
const called = (name: string, values: readonly unknown[]): string =>
  `${name}(${values.slice(0, values.findLastIndex((value) => value !== undefined && typeof value !== 'function') + 1).map(valueWords).join(', ')})`;

const people = new Map<number, string>();

/** Items, goods and people are called by their names. */
function valueWords(value: unknown): string {
  if (value instanceof Item) return value.name;
  if (typeof value === 'number') {
    const item = itemTypes.row(value) ?? Logics.itemLogic.findUnworn(value) ?? itemTypes.row(mallGoods.row(value)?.itemtype ?? 0);
    return item?.name ?? people.get(value) ?? String(value);
  }
  if (typeof value === 'string') return `"${value.length > MOST_LETTERS ? `${value.slice(0, MOST_LETTERS)}…` : value}"`;
  if (Array.isArray(value)) return `[${value.map(valueWords).join(', ')}]`;
  if (typeof value !== 'object' || value === null) return String(value);
  return `{${Object.entries(value).map(([name, one]) => `${name}: ${valueWords(one)}`).join(', ')}}`;
}

/** Where a press leads on the map, which is not there: it answers these questions, all else is a deed. */
const onMap = (known: object): object =>
  new Proxy({ _mapScene: undefined, ...known, player: undefined } as Record<string, unknown>, {
    get: (given, name: string) => (name in given ? given[name] : (...values: unknown[]) => void heard.push(called(name, values))),
  });

/** From now on what is asked of the server, told to the player and done on the map is noted. */
export function listen({ host }: EventPlay): void {
  for (const { id, name } of host.world.file.all()) people.set(id, id === Game.player.id ? 'himself' : name);
  const { pending } = Game.server as unknown as { pending: { append(): void } };
  let isOpening = false;
  const leave = (): void => void (isOpening || sent++);
  pending.append = leave;
  // Those to other servers would wait together until their host is known.
  for (const way of ['sendActTypeForSever', 'sendByPlayerID'] as const) vi.spyOn(Common.crossServerActionMgr, way).mockImplementation(leave);
  // Windows stand at once.
  vi.spyOn(Dialog.prototype, 'runEffect').mockImplementation((_opening, done) => done());
  const { open } = popupManager;
  vi.spyOn(popupManager, 'open').mockImplementation((dialog) => {
    isOpening = true;
    open.call(popupManager, dialog);
    isOpening = false;
  });
  for (const handler of [...Object.values(Game.commander), ...openFeatures().flatMap(([, script]) => [...handlersOf(script)])])
    if (handler instanceof CommandHandler) nameRequests(handler);
  for (const way of ['showSystemTips', 'showMouseTips'] as const)
    vi.spyOn(Logics.messageLogic, way).mockImplementation((text: string) => void heard.push(`"${plain(text)}"`));
  setLogic('mapLogic', onMap({ ...Logics.mapLogic, ...kindsOfMaps, isCanFly: () => true, flyRefusal: () => undefined, mapId: 1 }));
  setLogic('storyLogic', onMap(Logics.storyLogic));
  Game.commander.utilCommon.saveClientText = () => void heard.push('keeps his choice');
  Object.assign(Game, {
    buyDirect: (...order: unknown[]) => void heard.push(`pays ${order.map(valueWords).join(' ')}`),
    feedbackApp: () => void heard.push('leads to the app\'s page in the store'),
  });
}

/** Windows that ask whether he means it, each with the button by which he agrees. */
const questions = [
  asking(MessageBoxDialog, (dialog) => dialog.__okBtn),
  asking(PriceQuestionDialog, (dialog) => dialog.__okBtn),
  asking(CommonRemindDialog, (dialog) => dialog.__okBtn),
  asking(CommonDivinationBuyDialog, (dialog) => dialog.__btnOk),
];
/** Those that ask how much he wants. */
const amounts = [
  asking(CommonBatchBuyDialog, (dialog) => dialog.__okBtn),
  asking(ComItemUseDialog, (dialog) => dialog.__okBtn),
  asking(MallBuyDialog, (dialog) => dialog.__okBtn),
  asking(ShopBuyDialog, (dialog) => dialog.__btnBuy),
];

function asking<T extends DialogBase>(Kind: abstract new (...values: never[]) => T, yes: (dialog: T) => Sprite) {
  return (dialog: DialogBase): Sprite | undefined => (dialog instanceof Kind ? yes(dialog) : undefined);
}

/** What is written on a question, besides what stands on each of its kind. */
const asked = (dialog: DialogBase): string =>
  partsOf(dialog).flatMap(({ words, canPress }) => (canPress || usualOn(dialog).has(words) ? [] : words)).join(' · ');

/** Of many requests of a kind the first. */
function inShort(all: readonly string[]): string[] {
  const kindOf = (what: string): string => what.split('(')[0];
  return all.filter((what, i) => all.findIndex((one) => kindOf(one) === kindOf(what)) === i).map((what) => {
    const times = all.filter((one) => kindOf(one) === kindOf(what)).length;
    return times > 2 ? `${what} and more` : what;
  });
}

/** Buttons that no finger reaches. */
export const covered = new Set<string>();

/** Something else on its own screen lies over its middle. */
function isCovered(node: Sprite, screen: View): boolean {
  if (!node.isSeen || !node.mouseEnabled) return false;
  const { x, y } = (screen.parent as Sprite).globalToLocal(node.localToGlobal({ x: node.width / 2, y: node.height / 2 }));
  const hit = screen.hitTest(x, y);
  return hit !== null && !node.contains(hit) && !hit.contains(node);
}

/** What a player gets when he presses there, one thing after the other. */
function comesOf(view: View, node: Sprite): string[] {
  const before = [...popupManager.dialogs];
  loseAnswers();
  heard.length = 0;
  const couldPress = node.mouseEnabled;
  press(node);
  pass(100, 100);
  // It rests as long as its effect lasts.
  const waits = !heard.length && couldPress && !node.mouseEnabled;
  if (waits) pass(EFFECTS_MS, 100);
  isLate = waits && heard.length > 0;
  const all = inShort(heard.splice(0));
  for (const dialog of (popupManager.dialogs as DialogBase[]).filter((one) => !before.includes(one))) {
    const question = questions.map((ask) => ask(dialog)).find(Boolean);
    const yes = question ?? amounts.map((ask) => ask(dialog)).find(Boolean);
    all.push(question ? `asks "${asked(dialog)}"` : `opens ${dialog.constructor.name}`);
    if (!yes) continue;
    // The second of two quick presses is not meant for it.
    pass(500, 100);
    press(yes);
    pass(100, 100);
    if (heard.length) all.push(`yes: ${heard.splice(0).join(', ')}`);
  }
  for (const tip of Common.tipsManager['pinned']) all.push(saidBy(tip));
  Common.tipsManager.closeAll();
  if (ActivityExtView.isOpen) all.push(`shows ${short(ActivityExtView['last']!['members'].map(({ distribute }) => distribute?.name).sort().join(', '))}`);
  if (!view.onStage || popupManager.isClosing(view as never)) all.push('closes');
  return all;
}

/** While `run` runs he has enough of each thing. */
function withPlenty<T>(run: () => T): T {
  const { itemLogic } = Logics;
  const spies = [
    vi.spyOn(itemLogic, 'countIn').mockReturnValue(PLENTY),
    vi.spyOn(itemLogic.itemPack, 'countOf').mockReturnValue(PLENTY),
    vi.spyOn(itemLogic, 'getItemByType').mockImplementation((type) => assign(Item.fromTypeId(type, PLENTY), { id: type })),
  ];
  try {
    return run();
  } finally {
    for (const spy of spies) spy.mockRestore();
  }
}

/** Each window has it. */
const CLOSE = '[×]';
const hasOpened = (all: readonly string[]): boolean => all.some((one) => /^(opens|asks) /.test(one));
const isRefusal = (all: readonly string[]): boolean => all.length > 0 && all.every((one) => one.startsWith('"') || one === 'opens ItemGuideDialog');

/** A part by its words, whether a dot stands there or not. */
const named = (part?: { words: string }): string | undefined => part?.words.replace(/ •$/, '');

/** How long a list is says little without what stands in it. */
export const tellsMore = (line: string): boolean => !/^ *… \d+ in all$/.test(line);

/** What stands on a screen, and what each of its buttons comes to; of another page only what is not `known`. */
export function* told(open: () => View, known: readonly string[] = []): Generator<string> {
  const screen = open();
  const parts = partsOf(screen);
  const lines = withTips(screen, parts);
  const here = lines.flatMap(({ words, tips }) => [words, ...tips]);
  const pages = new Map<string, string>();
  for (const line of lines) {
    const { words, canPress } = line;
    const i = parts.indexOf(line);
    const tips = line.tips.filter((tip) => !known.includes(tip));
    if ((!words || known.includes(words)) && (canPress || !tips.length)) continue;
    if (!canPress) {
      yield [words, tips.join(', ')].filter(Boolean).join(': ');
      continue;
    }
    /** Each press meets the screen as it has just opened. */
    const pressed = (): readonly [View, string[]] => {
      const view = open();
      const all = partsOf(view);
      // With plenty of all other things may stand before it.
      const { node } = (named(all[i]) === named(line) ? all[i] : all.find((part) => part.canPress && named(part) === named(line)) ?? all[i]) ?? {};
      if (node && isCovered(node, view)) covered.add(`${view.constructor.name} ${words}`);
      return [view, node ? comesOf(view, node) : ['is another one each time']];
    };
    const [view, all] = pressed();
    if (words === CLOSE && all.join() === 'closes') continue;
    const isOther =
      !known.length && view.onStage && !isLate && !hasOpened(all) && partsOf(view).some((part) => part.node !== parts[i].node && !here.includes(part.words));
    if (isRefusal(all)) {
      const richly = withPlenty(() => pressed()[1]);
      if (richly.length && !isRefusal(richly)) all.push(`with enough of all: ${richly.join(', ')}`);
    }
    const page = isOther ? [...told(() => pressed()[0], [...here, partsOf(view)[i]?.words])] : [];
    const like = page.some(tellsMore) && pages.get(page.join());
    if (like) all.push(`the same as ${like}`);
    yield [words, [...new Set([...all, ...tips])].join(', ')].filter(Boolean).join(': ');
    if (like || !page.some(tellsMore)) continue;
    pages.set(page.join(), words);
    for (const line of page) yield `  ${line}`;
  }
}
