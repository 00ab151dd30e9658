import { Button } from '#engine/Button';
import { CheckBox } from '#engine/CheckBox';
import { FontClip } from '#engine/FontClip';
import { Image } from '#engine/Image';
import { List } from '#engine/List';
import { ProgressBar } from '#engine/ProgressBar';
import { RichText } from '#engine/RichText';
import type { Sprite } from '#engine/Sprite';
import { Text } from '#engine/Text';
import { Common } from '#game/Common';
import { ItemResource } from '#game/items/ItemResource';
import { Item } from '#game/items/Item';
import { functionTable } from '#game/mainscreen/functionTable';
import { LateTip } from '#game/managers/TipsManager';
import { CommonButton } from '#game/ui/button/CommonButton';
import { ItemIconRender } from '#game/ui/ItemIconRender';
import { RenderBase } from '#game/ui/RenderBase';
import { skins } from '../../layouts/skins';

/** Something on a screen: a line of it, or what can be pressed, a button or the second row of a list of which one is chosen. */
export class Part {
  hasDot = false;
  /** What its tips say. */
  readonly tips: string[] = [];

  constructor(readonly node: Sprite, readonly texts: string[], readonly canPress = node instanceof Button) {}

  /** "[Nhận] • (rests)": what stands on a button, whether something waits there, and whether it can be pressed. */
  get words(): string {
    const { node, texts } = this;
    const words = [...new Set(texts)].join(' · ');
    const dot = this.hasDot ? ` ${DOT}` : '';
    if (!(node instanceof Button)) return (words + dot).trim();
    const marks = [
      words && node instanceof CheckBox && (node.selected ? 'ticked' : 'not ticked'),
      node.looksGray && 'pale',
      !node.mouseEnabled && 'rests',
    ].filter(Boolean);
    return `[${words || signOf(node)}]${dot}${marks.length ? ` (${marks.join(', ')})` : ''}`;
  }
}

/** Of a list so many rows are told, and so many things that lie side by side. */
const [ROWS, THINGS] = [3, 6];
const MOST_LETTERS = 160;
const DOT = '•';

/** Windows and pages that are told by themselves: where one stands in another, it is only named. */
export const toldAlone = new Set<string>();
/** Pages that many features share, by what they are about: told under these names. */
export const toldAs = new Map<unknown, { title: string; Page: unknown }>();

function nameAlone(node: Sprite): string | undefined {
  const { data, constructor: Page } = node as { data?: unknown } & Sprite;
  const known = toldAs.get(data);
  if (known) return known.Page === Page ? `("${known.title}")` : undefined;
  return !(node instanceof RenderBase) && data === undefined && toldAlone.has(Page.name) ? `(${Page.name})` : undefined;
}

/** Without seconds: they are the machine's matter. */
export const plain = (text: string): string =>
  text
    .replace(/(\d\d:\d\d):\d\d/g, '$1')
    .replace(/(giờ|phút)\s\d+\sgiây/g, '$1')
    .replace(/<br ?\/?>/g, ' ')
    .replace(/<[^>]+>/g, '')
    .replace(/\s+/g, ' ')
    .trim();
export const short = (text: string): string => (text.length > MOST_LETTERS ? `${text.slice(0, text.lastIndexOf(' ', MOST_LETTERS))} …` : text);

/** Colours of what does not hold for him, or is not his yet. */
const pale = /#(a4a4a4|e8dcc4|838375|626262)/i;
const written = (node: Sprite, text: string, colours: string): string =>
  plain(text) && `${short(plain(text))}${node.looksGray || pale.test(colours) ? ' (pale)' : ''}`;

const itemOf = (node: Sprite): Item | undefined => (node instanceof ItemIconRender ? (node.dataSource?.data as Item | undefined) : undefined);

/** What he reads on one piece; nothing where it has no words. */
function textOf(node: Sprite): string {
  if (node instanceof ProgressBar) return `${Math.round(100 * node.value)}%`;
  if (node instanceof FontClip) return node.value;
  if (node instanceof RichText) return written(node, node.text, node.innerHTML);
  if (node instanceof Text) return written(node, node.text, node.color);
  if (node instanceof Image) return coinOf(node.skin);
  const item = itemOf(node);
  return item?.name ? `${item.name}${item.amount > 1 ? ` x${item.amount}` : ''}` : '';
}

/** What he pays with, by the pictures that stand before sums. */
function coinOf(skin: string): string {
  const purse = purses.find(([{ path }]) => path === skin)?.[1];
  const type = purse ?? Number(/miniitem-(\d+)\.png$/.exec(skin)?.[1] ?? 0);
  return type ? Item.fromTypeId(type).name : '';
}
const purses = [[skins.gold, ItemResource.SPECIAL_EMONEY], [skins.silver, ItemResource.SPECIAL_EMONEY2], [skins.coin, ItemResource.SPECIAL_TONGBAO]] as const;

const PICTURE = 'picture';
/** Words that are part of a picture. */
export const painted = new Map<string, string>();
const arrows = ['→', '↓', '←', '↑'];
/** A button without words is called by its sign, the function whose icon it shows, or else as in its layout. */
function signOf(button: Button): string {
  const { skin, scaleX, rotation } = button;
  if (skin === skins.arrow.path) return arrows[(rotation / 90 + (scaleX < 0 ? 6 : 4)) % 4];
  if (skin === skins.close.path) return '×';
  if (button instanceof CheckBox) return button.selected ? '✓' : ' ';
  const name = painted.get(skin) ?? functionTable.row(Number(/(\d+)(\.png)?$/.exec(skin)?.[1]))?.name;
  if (name) return name;
  for (let owner = button.parent; owner; owner = owner.parent)
    for (const [member, value] of Object.entries(owner)) if (value === button && !member.startsWith('$')) return member.replace(/^_*(btn)?/, '') || PICTURE;
  return PICTURE;
}

/** All that a player reads on a screen, part by part, as they stand in its layout. */
export function partsOf(screen: Sprite): Part[] {
  const parts: Part[] = [];
  // A thing's picture says what it is.
  const shown = screen.children.filter(({ visible }) => visible);
  const things = new Set(shown.flatMap((node) => (node instanceof List ? (node.shownCells as Sprite[]) : node)).map((node) => itemOf(node)?.name));
  const coins = new Set(shown.map((node) => node instanceof Image && coinOf(node.skin)));
  let before: Sprite | undefined;
  for (const node of screen.children) {
    if (!node.visible || node.alpha === 0) continue;
    const text = textOf(node);
    const name = nameAlone(node);
    if (node instanceof Image && node.skin === skins.dot.path) nearest(parts, node).hasDot = true;
    else if (name) add(parts, new Part(node, [name]));
    else if (node instanceof Button) {
      const inner = partsOf(node);
      // What an icon is called may be part of its picture.
      const name = node instanceof CommonButton ? (node.notify.distribute?.name ?? '') : '';
      const part = new Part(node, [name, plain(String(node.label ?? '')), ...inner.flatMap(({ texts }) => texts)].filter(Boolean));
      part.hasDot = inner.some(({ hasDot }) => hasDot);
      // Nobody presses a mere picture.
      if (node.mouseEnabled || part.texts.length || signOf(node) !== PICTURE) parts.push(part);
      before = undefined;
    } else if (text) {
      if (!itemOf(node) && text.split(' · ').every((name) => things.has(name) || (coins.has(name) && !(node instanceof Image)))) continue;
      const under = parts.findLast((part) => part.node instanceof Button && part.node.parent === node.parent && distance(part.node, node) === 0);
      const line = under ?? (before && isBeside(before, node) ? parts.at(-1) : undefined);
      if (!line) add(parts, new Part(node, [text]));
      else if (before instanceof Image && !(node instanceof Image)) line.texts.push(`${line.texts.pop()} ${text}`);
      else line.texts.push(text);
      before = node;
    } else if (!itemOf(node)) {
      const usual = toldAlone.has(node.constructor.name) ? usualOn(node) : undefined;
      const inner = node instanceof List ? rowsOf(node) : partsOf(node).filter(({ words }) => !usual?.has(words));
      for (const part of inner) add(parts, part);
      if (inner.length) before = undefined;
    }
  }
  return parts;
}

/** What a tip says, in quotes. */
export const saidBy = (tip: Sprite): string => `tells "${partsOf(tip).map(({ words }) => words).join(' · ')}"`;

/** What comes under the pointer there and isn't read on the screen already. Tips of items have a list of their own. */
function tipOf(node: Sprite, parts: readonly Part[]): string {
  const { tipsManager } = Common;
  const kind = tipsManager['registrations'].get(node)?.kind;
  if (!kind || kind instanceof LateTip || itemOf(node)) return '';
  tipsManager['showOver'](node);
  const tip = tipsManager['hovering'];
  const words = tip && partsOf(tip).some((one) => !parts.some((part) => part.words.includes(one.words))) ? saidBy(tip) : '';
  tipsManager.closeAll();
  return words;
}

/** The parts of a screen with what their tips say; a mere picture is one where it has a tip. */
export function withTips(screen: Sprite, parts: readonly Part[]): Part[] {
  const all = [...parts];
  const known = new Set(['']);
  /** Behind the part that was met last. */
  let at = 0;
  const visit = (node: Sprite): void => {
    if (!node.visible || node.alpha === 0 || (node !== screen && nameAlone(node))) return;
    const meet = (): void => void (at = Math.max(at, all.findIndex((part) => part.node === node) + 1));
    // How long it is stands behind its rows.
    if (!(node instanceof List)) meet();
    const tip = tipOf(node, parts);
    if (!known.has(tip)) {
      const before = all[at - 1];
      const bearer = all.find((part) => node.contains(part.node)) ?? (before?.node.contains(node) || textOf(node) ? before : undefined);
      if (bearer) bearer.tips.push(...(bearer.tips.length < ROWS ? [tip] : []));
      // A button that isn't told here belongs to a shared panel.
      else if (!(node instanceof Button) && (at < ROWS || all.slice(at - ROWS, at).some((part) => part.words)))
        all.splice(at++, 0, Object.assign(new Part(node, []), { tips: [tip] }));
    }
    known.add(tip);
    for (const child of node instanceof List ? (node.shownCells.slice(0, ROWS) as Sprite[]) : node.children) visit(child);
    meet();
  };
  visit(screen);
  return all;
}

/** What stands on all screens of a kind, whatever they are about. */
export function usualOn({ constructor: Kind }: Sprite): ReadonlySet<string> {
  const words = blank.get(Kind) ?? new Set(partsOf(new (Kind as new () => Sprite)()).map((part) => part.words));
  blank.set(Kind, words);
  return words;
}
const blank = new Map<unknown, ReadonlySet<string>>();

/** What is said twice in a row is told once, and things that lie side by side stand in one line. */
function add(parts: Part[], part: Part): void {
  const last = parts.at(-1);
  if (last && itemOf(last.node) && itemOf(part.node)) last.texts.push(...part.texts);
  else if (part.canPress || (last?.words !== part.words && last?.words.replace(/ x\d+$/, '') !== part.words)) parts.push(part);
}

/** The middle of the lower one lies within the other. */
const isBeside = (a: Sprite, b: Sprite): boolean =>
  Math.abs(a.y + a.height / 2 - b.y - b.height / 2) < Math.min(a.height, b.height) / 2;

/** How far the middle of `small` lies from `large`. */
function distance(large: Sprite, small: Sprite): number {
  const middle = small.localToGlobal({ x: small.width / 2, y: small.height / 2 });
  const [{ x, y }, end] = [large.localToGlobal({ x: 0, y: 0 }), large.localToGlobal({ x: large.width, y: large.height })];
  const beyond = (at: number, ...ends: number[]): number => Math.max(Math.min(...ends) - at, 0, at - Math.max(...ends));
  return Math.hypot(beyond(middle.x, x, end.x), beyond(middle.y, y, end.y));
}

/** A red dot belongs to what it lies on. */
function nearest(parts: Part[], dot: Sprite): Part {
  const found = parts.toSorted((a, b) => distance(a.node, dot) - distance(b.node, dot))[0];
  if (!found) parts.push(new Part(dot, []));
  return found ?? parts[0];
}

/** Each row in a line, then its buttons; things that lie side by side are one row. */
function rowsOf(list: List): Part[] {
  const cells = list.shownCells as Sprite[];
  if (cells[0] instanceof ItemIconRender) {
    const things = cells.map(textOf).filter(Boolean);
    return things.length ? [new Part(list, [...things.slice(0, THINGS), ...(things.length > THINGS ? [`… ${things.length} in all`] : [])], false)] : [];
  }
  const rows: Part[] = [];
  let hasMore = false;
  for (const [i, cell] of cells.entries()) {
    const parts = partsOf(cell);
    const buttons = parts.filter(({ canPress }) => canPress);
    const row = new Part(cell, parts.filter(({ canPress }) => !canPress).map(({ words }) => words), i === 1 && list.selectEnable);
    // Of tabs each one leads elsewhere.
    if (i >= ROWS && row.words) hasMore = true;
    else {
      if (row.words) add(rows, row);
      rows.push(...buttons.filter(({ words }) => i < ROWS || !rows.some((one) => one.words === words)));
    }
  }
  return hasMore || list.array.length > cells.length ? [...rows, new Part(list, [`… ${list.array.length} in all`], false)] : rows;
}
