import { ENTITIES, TAGS } from './peoplesText';
import type { TextRun } from './TextBlock';
import { fontWeight, type TextStyle } from './TextStyle';

const TAG = new RegExp(`<(/?)(${TAGS})\\b((?:[^<>'"]|'[^']*'|"[^"]*")*)>`, 'gi');
const ATTRIBUTE = /([\w-]+)\s*=\s*(?:'([^']*)'|"([^"]*)"|([^\s'">]+))/g;
const ENTITY = new RegExp(`&(?:#(\\d{1,7})|#x([\\da-f]{1,6})|(${ENTITIES}));`, 'gi');
const NAMED: Record<string, string> = { nbsp: '\u00a0', lt: '<', gt: '>', amp: '&', quot: '"', apos: "'" };

interface Open {
  tag: string;
  style: TextStyle;
  link: string | undefined;
}

/**
 * Turns a text with a few known tags into runs. It may hold player names and chat lines, so everything that is not on
 * the list is shown as it was written; nothing of it ever reaches the page as markup.
 */
export function parseMarkup(markup: string, base: TextStyle): TextRun[] {
  const runs: TextRun[] = [];
  const open: Open[] = [];
  let style = base;
  let link: string | undefined;
  let at = 0;
  const write = (text: string): void => {
    if (text) runs.push({ text: decode(text), style, link });
  };
  for (const found of markup.matchAll(TAG)) {
    write(markup.slice(at, found.index));
    at = found.index + found[0].length;
    const tag = found[2].toLowerCase();
    if (tag === 'br') runs.push({ text: '\n', style, link });
    else if (found[1]) {
      // Also closes what was left open inside.
      const place = open.findLastIndex((entry) => entry.tag === tag);
      if (place >= 0) ({ style, link } = open.splice(place)[0]);
    } else {
      const attributes = readAttributes(found[3]);
      if (tag === 'img') {
        const { src = '', width = '24', height = width } = attributes;
        if (isOwn(src))
          runs.push({ text: '', style, link, picture: { url: src, width: Number.parseFloat(width) || 0, height: Number.parseFloat(height) || 0 } });
        continue;
      }
      open.push({ tag, style, link });
      if (tag === 'a') link = attributes.href ?? '';
      style = styleOf(tag, attributes, style);
    }
  }
  write(markup.slice(at));
  return runs;
}

function styleOf(tag: string, attributes: Record<string, string>, style: TextStyle): TextStyle {
  const next = { ...style };
  if (tag === 'u') next.underline = true;
  if (tag === 's') next.struck = true;
  if (tag === 'b') next.weight = 700;
  if (tag === 'i') next.italic = true;
  if (attributes.color) next.color = safeColor(attributes.color, style.color);
  if (attributes.size) next.size = sizeOf(attributes.size, style.size);
  for (const rule of (attributes.style ?? '').split(';')) {
    const colon = rule.indexOf(':');
    if (colon < 0) continue;
    const value = rule.slice(colon + 1).trim();
    switch (rule.slice(0, colon).trim().toLowerCase()) {
      case 'color': next.color = safeColor(value, next.color); break;
      case 'font-size': case 'fontsize': next.size = sizeOf(value, next.size); break;
      case 'text-decoration': next.underline = value.includes('underline'); break;
      case 'font-weight': next.weight = value === 'bold' ? 700 : fontWeight(Number(value) || 400); break;
      case 'font-style': next.italic = value === 'italic'; break;
    }
  }
  return next;
}

function readAttributes(text: string): Record<string, string> {
  const attributes: Record<string, string> = {};
  for (const [, name, single, double, bare] of text.matchAll(ATTRIBUTE)) attributes[name.toLowerCase()] = decode(single ?? double ?? bare).trim();
  return attributes;
}

function decode(text: string): string {
  return text.replace(/\r\n?/g, '\n').replace(ENTITY, (whole, decimal, hex, name) => {
    if (name) return NAMED[name.toLowerCase()];
    const code = decimal ? Number(decimal) : Number.parseInt(hex, 16);
    return code > 0 && code <= 0x10ffff ? String.fromCodePoint(code) : whole;
  });
}

/** Pictures of the game alone: one from elsewhere would tell a stranger who reads his words. */
function isOwn(address: string): boolean {
  // Browsers pass over blanks and signs that nobody sees: nothing of that kind may stand before a slash.
  return /^[\w-][\w./-]*$/.test(address);
}

/** Only what is a colour reaches the page's styles. */
function safeColor(value: string, otherwise: string): string {
  return /^(#[\da-f]{3,8}|[a-z]+|rgba?\([\d\s,.%]+\))$/i.test(value) ? value : otherwise;
}

function sizeOf(value: string, otherwise: number): number {
  const size = Number.parseFloat(value);
  return size > 0 && size <= 200 ? size : otherwise;
}
