import { Button } from '#engine/Button';
import { CheckBox } from '#engine/CheckBox';
import { FontClip } from '#engine/FontClip';
import { Image } from '#engine/Image';
import { List } from '#engine/List';
import { ProgressBar } from '#engine/ProgressBar';
import { RichText } from '#engine/RichText';
import type { Sprite } from '#engine/Sprite';
import { Text } from '#engine/Text';
import type { Item } from '#game/items/Item';
import { ItemIconRender } from '#game/ui/ItemIconRender';
import { RenderBase } from '#game/ui/RenderBase';
import { skins } from '../../layouts/skins';

/** Something on a screen: its words, and what can be pressed there, a button or the second row of a list of which one is chosen. */
export interface Part {
  words: string;
  node: Sprite;
  canPress?: boolean;
}

/** Of a list so many rows are told, and so many things that lie side by side. */
const [ROWS, THINGS] = [3, 6];
/** Whose middles are so near stands in one line. */
const SAME_LINE = 5;
const MOST_LETTERS = 160;
const DOT = '•';

/** Windows and pages that are told by themselves: where one stands in another, it is only named. */
export const toldAlone = new Set<string>();
/** What pages are about that many features share: with anything else they say something of their own. */
export const knownSubjects = new Set<unknown>([undefined]);
const isToldAlone = (node: Sprite): boolean =>
  !(node instanceof RenderBase) && toldAlone.has(node.constructor.name) && knownSubjects.has((node as { data?: unknown }).data);

/** Without seconds: they are the machine's matter. */
export const plain = (text: string): string =>
  text
    .replace(/(\d\d:\d\d):\d\d/g, '$1')
    .replace(/<br ?\/?>/g, ' ')
    .replace(/<[^>]+>/g, '')
    .replace(/\s+/g, ' ')
    .trim();
export const short = (text: string): string => (text.length > MOST_LETTERS ? `${text.slice(0, text.lastIndexOf(' ', MOST_LETTERS))} …` : text);

/** Colours of what does not hold for him, or is not his yet. */
const pale = /#(a4a4a4|838375|626262)/i;
const written = (node: Sprite, text: string, colours: string): string =>
  plain(text) && `${short(plain(text))}${node.looksGray || pale.test(colours) ? ' (pale)' : ''}`;

/** What he reads on one piece; nothing where it has no words. */
function wordsOf(node: Sprite): string {
  if (node instanceof ProgressBar) return `${Math.round(100 * node.value)}%`;
  if (node instanceof FontClip) return node.value;
  if (node instanceof ItemIconRender) {
    const item = node.dataSource?.data as Item | undefined;
    return item?.name ? `${item.name}${item.amount > 1 ? ` x${item.amount}` : ''}` : '';
  }
  if (node instanceof RichText) return written(node, node.text, node.innerHTML);
  return node instanceof Text ? written(node, node.text, node.color) : '';
}

/** "[Nhận] • (rests)": what stands on a button, whether something waits there, and whether it can be pressed. */
function buttonWords(button: Button): string {
  const inner = partsOf(button).map(({ words }) => words);
  const all = new Set([plain(String(button.label ?? '')), ...inner.map((one) => one.replace(DOT, '').trim())].filter(Boolean));
  const marks = [
    button instanceof CheckBox && button.selected && 'ticked',
    button.looksGray && 'pale',
    !button.mouseEnabled && 'rests',
  ].filter(Boolean);
  const dot = inner.some((one) => one.endsWith(DOT)) ? ` ${DOT}` : '';
  return `[${[...all].join(' · ') || nameOf(button)}]${dot}${marks.length ? ` (${marks.join(', ')})` : ''}`;
}

/** A button without words is called as in its layout. */
function nameOf(node: Sprite): string {
  for (let owner = node.parent; owner; owner = owner.parent)
    for (const [name, member] of Object.entries(owner)) if (member === node && !name.startsWith('$')) return name.replace(/^_+/, '');
  return node.constructor.name;
}

/** All that a player reads on a screen, part by part, as they stand in its layout. */
export function partsOf(screen: Sprite): Part[] {
  const parts: Part[] = [];
  let line = NaN;
  for (const node of screen.children) {
    if (!node.visible || node.alpha === 0) continue;
    if (node instanceof Image && node.skin === skins.dot.path) {
      markNearest(parts, node);
      continue;
    }
    const [before, words] = [line, wordsOf(node)];
    line = NaN;
    if (isToldAlone(node)) parts.push({ words: `(${node.constructor.name})`, node });
    else if (node instanceof Button) parts.push({ words: buttonWords(node), node, canPress: true });
    else if (words) {
      line = node.y + node.height / 2;
      const last = parts.at(-1);
      if (last && Math.abs(line - before) < SAME_LINE) last.words += ` · ${words}`;
      else if (last?.words !== words) parts.push({ words, node });
    } else if (!(node instanceof ItemIconRender)) parts.push(...(node instanceof List ? rowsOf(node) : partsOf(node)));
  }
  return parts;
}

/** A red dot belongs to what it lies on. */
function markNearest(parts: Part[], dot: Sprite): void {
  const middle = dot.localToGlobal({ x: dot.width / 2, y: dot.height / 2 });
  const distance = ({ node }: Part): number => {
    const { x, y } = node.localToGlobal({ x: 0, y: 0 });
    return Math.hypot(Math.max(x - middle.x, 0, middle.x - x - node.width), Math.max(y - middle.y, 0, middle.y - y - node.height));
  };
  const nearest = parts.toSorted((a, b) => distance(a) - distance(b))[0];
  if (nearest) nearest.words += ` ${DOT}`;
  else parts.push({ words: DOT, node: dot });
}

/** Each row in a line, then its buttons; things that lie side by side are one row. */
function rowsOf(list: List): Part[] {
  const cells = list.shownCells as Sprite[];
  if (cells[0] instanceof ItemIconRender) {
    const things = cells.map(wordsOf).filter(Boolean);
    return things.length ? [{ words: `${things.slice(0, THINGS).join(' · ')}${things.length > THINGS ? ` … ${things.length} in all` : ''}`, node: list }] : [];
  }
  const rows = cells.slice(0, ROWS).flatMap((cell, i): Part[] => {
    const parts = partsOf(cell);
    const words = parts.filter(({ canPress }) => !canPress).map((part) => part.words).join(' · ');
    const row = words ? [{ words, node: cell, canPress: i === 1 && list.selectEnable }] : [];
    return [...row, ...parts.filter(({ canPress }) => canPress)];
  });
  return list.array.length > ROWS ? [...rows, { words: `… ${list.array.length} in all`, node: list }] : rows;
}
