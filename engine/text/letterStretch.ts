import type { Sprite } from '../Sprite';
import { stage } from '../Stage';
import type { TextBlock } from './TextBlock';

/** So many page pixels letters have at least on phones, and on small desktop pages. */
export const LEAST_LETTERS = 11;
const LEAST_ON_DESKTOP = 12;
/** Higher ones are no longer read as letters. */
const MOST = 2.1;

/** Everything is drawn smaller than it was designed. */
const isSmall = (): boolean => stage.onMobile || stage.interfaceScale < 1;

/**
 * How much higher than wide letters of a size are drawn in a node. On a small screen everything has its place: letters too
 * low to be read grow into the room between the lines, and take no more width.
 */
export function letterStretch(node: Sprite, size: number): number {
  if (!isSmall()) return 1;
  return Math.max(1, Math.min(MOST, (stage.onMobile ? LEAST_LETTERS : LEAST_ON_DESKTOP) / (size * pagePixels(node))));
}

/** Of letters in a node that may be somewhat wider: so large that they can be read once they are stretched. */
export function stretchedSize(node: Sprite, size: number): number {
  return stage.onMobile ? Math.max(size, LEAST_LETTERS / (MOST * pagePixels(node))) : size;
}

/** So many page pixels one of the node's units takes. */
function pagePixels(node: Sprite): number {
  let scale = stage.pageScale * stage.interfaceScale;
  for (let at: Sprite | null = node; at; at = at.parent) scale *= at.lastingScale;
  return scale;
}

/** The same for a whole text, by its smallest letters. */
export function textStretch(node: Sprite, { lines }: TextBlock): number {
  if (!isSmall()) return 1;
  let size = Infinity;
  for (const { runs } of lines) for (const { text, style } of runs) if (text.trim()) size = Math.min(size, style.size);
  return letterStretch(node, size);
}

/** Of letters that stand free and may be wider too: as large as they are wanted, and can be read. */
export function readableSize(size: number): number {
  return stage.onMobile ? Math.max(size, LEAST_LETTERS / stage.pageScale) : size;
}
