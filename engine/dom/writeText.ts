import { pictures } from '../pictures';
import { lineHeight } from '../text/measure';
import type { Outline } from '../text/outline';
import type { TextBlock, TextLine, TextRun } from '../text/TextBlock';
import type { TextStyle } from '../text/TextStyle';
import { cssClass, pictureClass } from './cssClass';
import type { Part } from './DomPen';
import { styledElement } from './styledElement';

const WIDTH_STEP = 128;

/** How a text is written wherever it stands. */
interface Written {
  outline: Outline | null;
  /** How much higher than wide the letters are. */
  stretch: number;
  width: number;
  /** Of its box, from the text's own place. */
  left: number;
  top: number;
  /** From below to above. All outlines of several lines lie below all letters, or each would cover the foot of the line above it. */
  layers: Layer[];
  /** Of a text in one style; null where every run has its own. */
  content: string | null;
}

interface Layer {
  /** Class of a text in one style. */
  type: string;
  css: string;
}

/**
 * Lines stand as the tree broke them: the page only draws them. `part` gives the element with these styles, the second
 * ones being common to many texts. Letters that are stretched stand within the same lines.
 */
export function writeText(block: TextBlock, x: number, y: number, outline: Outline | null, stretch: number, part: (css: string, type: string) => Part): void {
  let written = block.written as Written | null;
  if (!written || written.stretch !== stretch || written.outline?.width !== outline?.width || written.outline?.color !== outline?.color) {
    const first = block.lines.find((line) => line.runs.length)?.runs[0];
    if (!first) return;
    block.written = written = workOut(block, first.style, outline, stretch);
  }
  const { left, top, width, layers, content } = written;
  for (const { type, css } of layers) {
    const text = part(`left:${x + left}px;top:${Math.round(y + top)}px;width:${width}px${css}`, type);
    if (text.content === (content ?? written)) continue;
    if (content === null) text.element.replaceChildren(...block.lines.map((line) => lineElement(line, stretch)));
    else {
      // Another text in the same node is laid out sooner than a new node.
      const node = typeof text.content === 'string' ? text.element.firstChild : null;
      if (node) node.nodeValue = content;
      else text.element.textContent = content;
    }
    text.content = content ?? written;
  }
}

function workOut(block: TextBlock, first: TextStyle, outline: Outline | null, stretch: number): Written {
  // A line wider than its box sticks out at both sides when centred; the page would only let it stick out at the right.
  const needed = Math.max(block.boxWidth, block.width + 1);
  // On the left it ends where it ends: in steps, so that another text seldom needs another box.
  const width = block.align === 'left' ? Math.ceil(needed / WIDTH_STEP) * WIDTH_STEP : Math.ceil(needed);
  const spare = width - block.boxWidth;
  const left = block.align === 'center' ? -spare / 2 : block.align === 'right' ? -spare : 0;
  const align = block.align === 'left' ? '' : `text-align:${block.align};`;
  const edges = outline ? outlineCss(outline, block.lines.length > 1) : [isDark(first.color) ? 'text-shadow:0 1px 0 #fff6;' : ''];
  const higher = stretch === 1 ? '' : `transform:scaleY(${stretch});`;
  const isPlain = block.lines.every((line) => line.runs.every((run) => !run.picture && looksAlike(run.style, first)));
  if (!isPlain) {
    const layers = edges.map((edge) => ({ type: '', css: `;height:auto;${higher}${align}${edge}` }));
    return { outline, stretch, width, left, top: 0, layers, content: null };
  }
  const gap = block.lines.length > 1 ? block.lines[1].y - block.lines[0].height : 0;
  const style = `${styleCss(first)}line-height:${(lineHeight(first.size) + gap) / stretch}px`;
  const layers = edges.map((edge) => ({ type: cssClass(`height:auto;contain:none;${higher}${align}${edge}${style}`), css: '' }));
  return { outline, stretch, width, left, top: -gap / 2, layers, content: block.lines.map((line) => lineText(line)).join('\n') };
}

/** Each tag makes a style of its own, often for all of a text. */
function looksAlike(a: TextStyle, b: TextStyle): boolean {
  return (
    a === b ||
    (a.color === b.color && a.size === b.size && a.weight === b.weight && a.italic === b.italic && a.underline === b.underline && a.struck === b.struck)
  );
}

function lineElement(line: TextLine, stretch: number): HTMLElement {
  const height = line.height / stretch;
  const element = styledElement('div', '', `top:${line.y / stretch}px;width:100%;height:${height}px;line-height:${height}px`);
  line.runs.forEach((run, i) => element.append(runElement(run, i === line.runs.length - 1, stretch)));
  return element;
}

function runElement({ text, style, picture }: TextRun, last: boolean, stretch: number): HTMLElement {
  if (picture)
    return styledElement(
      'span',
      pictureClass(pictures.get(picture.url)),
      `display:inline-block;vertical-align:middle;width:${picture.width}px;height:${picture.height / stretch}px`,
    );
  const element = styledElement('span', cssClass(styleCss(style)), '');
  element.textContent = last ? text.trimEnd() : text;
  return element;
}

function lineText({ runs }: TextLine): string {
  return runs.map((run) => run.text).join('').replace(/ +$/, '');
}

/** Tables and old texts name pure colours, which sink or glare on the dark windows. */
const legible: Readonly<Record<string, string | undefined>> = { '#ff0000': '#ff3d3d', '#00ff00': '#6bff1b', '#01ff00': '#6bff1b' };
/** Red letters this small are notes, mostly conditions that are not met yet: a lighter red reads better and alarms nobody. */
const SMALL = 16;
const smallRed = { from: '#ff3d3d', to: '#ff8a78' };

function shownColor(color: string, size: number): string {
  const shown = legible[color.toLowerCase()] ?? color.replace(/[{};]/g, '');
  return size <= SMALL && shown.toLowerCase() === smallRed.from ? smallRed.to : shown;
}

function styleCss({ size, weight, color, italic, underline, struck }: TextStyle): string {
  return `font-size:${size}px;font-weight:${weight};color:${shownColor(color, size)};${italic ? 'font-style:italic;' : ''}${underline ? 'text-decoration:underline;' : struck ? 'text-decoration:line-through 2px #ff5a4a;' : ''}`;
}

/** Of each layer. */
function outlineCss({ width, color }: Outline, isApart: boolean): string[] {
  // Half of the line lies below the letters.
  const line = `-webkit-text-stroke:${width * 2}px ${color};text-shadow:none;`;
  return isApart ? [line, 'text-shadow:none;'] : [`${line}paint-order:stroke fill;`];
}

/** Dark letters stand on light buttons: light from above catches their lower edge. */
function isDark(color: string): boolean {
  if (!/^#[\da-f]{6}$/i.test(color) || legible[color.toLowerCase()]) return false;
  const value = Number.parseInt(color.slice(1), 16);
  return (value >> 16) * 0.3 + ((value >> 8) & 255) * 0.59 + (value & 255) * 0.11 < 80;
}
