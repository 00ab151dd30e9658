import { stage } from '../Stage';
import { fontMetrics, metricChars, type WeightMetrics } from './fontMetrics';
import type { FontWeight } from './TextStyle';

/** Line height by font size: room for two marks above a capital. */
const LINE_HEIGHT = 1.35;
const PHONE_LINE = 22;

/** Widths by character code: the table without its detour over places in a list. */
interface Quick {
  widths: Float32Array;
  left: Uint8Array;
  right: Uint8Array;
  kern: WeightMetrics['kern'];
}

const CODES = 0x2220;
const UNKNOWN = -1;
const quick: Partial<Record<FontWeight, Quick>> = {};

/**
 * Width of a text in one line, in pixels. All texts of the interface are set in one font, whose measures the client
 * carries with it: the answer needs no page, no drawing and no font that has arrived.
 */
export function textWidth(text: string, size: number, weight: FontWeight): number {
  return widthBetween(text, 0, text.length, size, weight, UNKNOWN);
}

/** Width of a part of a text. `before` is the code of the letter that stands in front of it, or -1. */
export function widthBetween(text: string, from: number, to: number, size: number, weight: FontWeight, before: number): number {
  const { widths, left, right, kern } = (quick[weight] ??= build(fontMetrics[weight]));
  let sum = 0;
  let last = before < CODES && before >= 0 && widths[before] !== UNKNOWN ? before : UNKNOWN;
  for (let i = from; i < to; i++) {
    const code = text.charCodeAt(i);
    const width = code < CODES ? widths[code] : UNKNOWN;
    if (width === UNKNOWN) {
      sum += foreignWidth(code);
      last = UNKNOWN;
      continue;
    }
    sum += width;
    if (last !== UNKNOWN) sum += kern[left[last]][right[code]];
    last = code;
  }
  return (sum * size) / 1000;
}

/** Height of one line. On phones small letters are drawn higher. */
export function lineHeight(size: number): number {
  const height = Math.ceil(size * LINE_HEIGHT);
  return stage.onMobile ? Math.max(PHONE_LINE, height) : height;
}

/** Letters of other languages, and characters that another font of the system draws: Chinese ones and signs take a full square. */
function foreignWidth(code: number): number {
  // Second half of a pair, what nobody sees, and marks over the letter before.
  if (
    (code >= 0x200b && code <= 0x200f) ||
    (code >= 0x202a && code <= 0x202e) ||
    (code >= 0x2060 && code <= 0x206f) ||
    code === 0xfeff ||
    (code >= 0xdc00 && code <= 0xdfff) ||
    (code >= 0x300 && code < 0x370) ||
    (code >= 0xfe00 && code <= 0xfe0f)
  )
    return 0;
  if (code >= 0xd800 && code <= 0xdbff) return 1250;
  return code >= 0x2190 ? 1000 : 650;
}

function build(metrics: WeightMetrics): Quick {
  const table: Quick = { widths: new Float32Array(CODES).fill(UNKNOWN), left: new Uint8Array(CODES), right: new Uint8Array(CODES), kern: metrics.kern };
  for (let i = 0; i < metricChars.length; i++) {
    const code = metricChars.charCodeAt(i);
    table.widths[code] = metrics.widths[i];
    table.left[code] = metrics.left[i];
    table.right[code] = metrics.right[i];
  }
  return table;
}
