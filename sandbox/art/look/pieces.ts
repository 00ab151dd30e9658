/*
 * Draws the building blocks of pictures: pieces kept as SVG files, emblems in relief, and outlined
 * text. A piece is read and measured once, then its slots and colours are filled in as text, and
 * the finished text is loaded as an image and kept for the next call. Emblems are put together as
 * SVG text too, but loaded anew each time. Loading the module registers the fonts that `drawText`
 * names.
 */
import { readFileSync } from 'node:fs';
import { GlobalFonts, loadImage, type Image, type SKRSContext2D } from '@napi-rs/canvas';
import { emblemShape } from './emblems';

/** How a piece is drawn: which of its states, other colours, and what its slots hold (SVG text; '' empties a slot). */
export interface PieceLook {
  /**
   * Counted from 0, top to bottom; a number too high shows the last state.
   */
  state?: number;
  /**
   * Replaces plain text wherever it occurs, in filled slots too.
   */
  swap?: Record<string, string>;
  slots?: Record<string, string>;
}

export interface Piece {
  w: number;
  /** Height of one state. */
  h: number;
  states: number;
  /** Top, right, bottom, left. */
  slice?: number[];
  /**
   * The SVG text with all states, without its first comment.
   */
  body: string;
}

/**
 * Kept by name as long as the process runs, so a changed file shows only after a restart.
 */
const pieces = new Map<string, Piece>();
/**
 * Kept by finished SVG text. Promises are stored, not images, so that calls at the same time share
 * one load.
 */
const pictures = new Map<string, Promise<Image>>();

export function piece(name: string): Piece {
  let found = pieces.get(name);
  if (!found) {
    const text = readFileSync(new URL(`./svg/${name}.svg`, import.meta.url), 'utf8');
    // Width and height must stand side by side, in this order and as whole numbers; without a
    // match this throws.
    const [, w, h] = text.match(/width="(\d+)" height="(\d+)"/)!.map(Number);
    // Reads one digit from a note like "(3 states"; without it there is one state. The height in
    // the file is that of all states together: 90 with 3 states makes 30 each.
    const states = Number(text.match(/\((\d) states/)?.[1] ?? 1);
    found = {
      w,
      h: h / states,
      states,
      slice: text.match(/slice {2}([\d,]+)/)?.[1].split(',').map(Number),
      body: text.replace(/<!--[\s\S]*?-->/, ''),
    };
    pieces.set(name, found);
  }
  return found;
}

/** Draws a piece into a place of any size: its corners keep theirs, a piece without slices scales as a whole. */
export async function drawPiece(pen: SKRSContext2D, name: string, x: number, y: number, w: number, h: number, look: PieceLook = {}): Promise<void> {
  const { w: pw, h: ph, states, slice, body } = piece(name);
  const picture = await pictureOf(body, look);
  const top = Math.min(look.state ?? 0, states - 1) * ph;
  // Shows one part of the current state in one place. The whole picture is scaled until that part
  // fits, shifted until it lies there, and clipped all round. A part 20 wide from 10 on, put into
  // 40, doubles the picture and starts it 20 left of the place.
  const put = (sx: number, sy: number, sw: number, sh: number, dx: number, dy: number, dw: number, dh: number): void => {
    // Parts without width or height occur where corners meet or a side has no slice; they would
    // divide by zero.
    if (sw <= 0 || sh <= 0 || dw <= 0 || dh <= 0) return;
    const kx = dw / sw;
    const ky = dh / sh;
    pen.save();
    pen.beginPath();
    pen.rect(dx, dy, dw, dh);
    pen.clip();
    pen.drawImage(picture, dx - sx * kx, dy - (top + sy) * ky, pw * kx, ph * states * ky);
    pen.restore();
  };
  // At its natural size a sliced piece looks the same drawn whole, and one drawing is enough.
  if (!slice || (w === pw && h === ph)) return put(0, 0, pw, ph, x, y, w, h);
  // Where a place is smaller than two corners, the corners shrink together.
  const [t, r, b, l] = slice;
  // One factor for both directions keeps the corners in proportion. Corners of 20 and 20 in a
  // place 20 wide give 0.5, so each becomes 10.
  const k = Math.min(1, w / Math.max(1, l + r), h / Math.max(1, t + b));
  // Whole numbers, so that no blurred seam shows between the parts when the place itself begins on
  // whole points.
  const [dt, dr, db, dl] = [t, r, b, l].map((side) => Math.round(side * k));
  // Each entry holds start and length in the piece, then start and length in the place. The middle
  // takes what the corners leave.
  const columns = [[0, l, 0, dl], [l, pw - l - r, dl, w - dl - dr], [pw - r, r, w - dr, dr]];
  const rows = [[0, t, 0, dt], [t, ph - t - b, dt, h - dt - db], [ph - b, b, h - db, db]];
  for (const [sy, sh, dy, dh] of rows) for (const [sx, sw, dx, dw] of columns) put(sx, sy, sw, sh, x + dx, y + dy, dw, dh);
}

/** Names of the tones an emblem can have. */
export type Tone = 'gold' | 'jade' | 'steel' | 'red' | 'violet' | 'blue' | 'leaf' | 'pink' | 'ink';

/** Light, middle and dark. */
export const tones: Record<Tone, [string, string, string]> = {
  gold: ['#fff3cc', '#e6bb62', '#9a6a26'],
  jade: ['#dcfff5', '#55c9b3', '#1d7366'],
  steel: ['#ffffff', '#b9c8da', '#5f7188'],
  red: ['#ffe0c8', '#ee6a48', '#98281d'],
  violet: ['#f6e4ff', '#b982f0', '#61329c'],
  blue: ['#e3f6ff', '#63b4f2', '#24599f'],
  leaf: ['#f0ffd8', '#8fd05a', '#3f7a25'],
  pink: ['#fff0f6', '#f593bd', '#a33c6d'],
  ink: ['#d3defa', '#5c6a9a', '#1c2238'],
};

/** An emblem in relief as SVG text: its shadow, its body, light from above. */
export function relief(emblem: string, cx: number, cy: number, size: number, tone: Tone): string {
  const [hi, mid, lo] = tones[tone];
  // Emblem shapes are drawn on a field of 512, which is scaled to `size` and centred on the given
  // point.
  const at = (dy: number, fill: string): string =>
    `<g transform="translate(${cx - size / 2} ${cy - size / 2 + dy}) scale(${size / 512})" ${fill}>${emblemShape(emblem)}</g>`;
  // The body comes last and covers both copies except at their edges. At size 100 the shadow shows
  // 4.5 below and the light 1.4 above.
  return (
    `<defs><linearGradient id="rel" x1="0" y1="0" x2="0" y2="1"><stop offset="0" stop-color="${hi}"/><stop offset=".5" stop-color="${mid}"/><stop offset="1" stop-color="${lo}"/></linearGradient></defs>` +
    at(size * 0.045, 'fill="#000" fill-opacity=".55"') +
    at(size * -0.014, 'fill="#fff" fill-opacity=".55"') +
    at(0, 'fill="url(#rel)"')
  );
}

export async function drawEmblem(pen: SKRSContext2D, emblem: string, cx: number, cy: number, size: number, tone: Tone): Promise<void> {
  // A tenth more than the emblem, so that the shadow is not cut off: 64 needs 71.
  const room = Math.ceil(size * 1.1);
  const text = `<svg xmlns="http://www.w3.org/2000/svg" width="${room}" height="${room}">${relief(emblem, room / 2, room / 2, size, tone)}</svg>`;
  // The pen is used only after the image has loaded, so a caller must await this before changing
  // its shift, scale or clip.
  pen.drawImage(await loadImage(Buffer.from(text)), cx - room / 2, cy - room / 2);
}

export interface TextLook {
  size: number;
  weight?: number;
  italic?: boolean;
  /** Face, top to bottom. */
  face?: string[];
  line?: string;
  /**
   * Falls back to 0.16 of the size; 0 leaves the outline out.
   */
  lineWidth?: number;
}

/** Centred text with an outline; `y` is the base line. */
export function drawText(pen: SKRSContext2D, text: string, x: number, y: number, look: TextLook): void {
  const { size, weight = 700, italic, face = ['#fff4de'], line = '#0b0e14', lineWidth = size * 0.16 } = look;
  // Italic is asked for by family name, as the faces are registered below.
  pen.font = `${weight} ${size}px "Be Vietnam Pro${italic ? ' Italic' : ''}"`;
  pen.textAlign = 'center';
  pen.lineJoin = 'round';
  pen.lineWidth = lineWidth;
  pen.strokeStyle = line;
  // The outline goes first: it runs along both sides of the edge, and the fill then covers its
  // inner half.
  if (lineWidth) pen.strokeText(text, x, y);
  // Runs from about the top of the capitals to the base line: size 100 at y 200 goes from 126 to
  // 200. Tails below keep the last colour.
  const fill = pen.createLinearGradient(0, y - size * 0.74, 0, y);
  // Three colours lie at 0, 0.5 and 1. A single one goes to 0, as the division would be 0 / 0.
  face.forEach((colour, i) => fill.addColorStop(face.length > 1 ? i / (face.length - 1) : 0, colour));
  pen.fillStyle = fill;
  pen.fillText(text, x, y);
}

function pictureOf(body: string, { swap = {}, slots = {} }: PieceLook): Promise<Image> {
  let text = body;
  // Slots before colours, so that a swap also reaches what was put into them. Swaps run in turn,
  // and a later one can change the result of an earlier.
  for (const [slot, inner] of Object.entries(slots)) text = fillSlot(text, slot, inner);
  for (const [from, to] of Object.entries(swap)) text = text.replaceAll(from, to);
  let picture = pictures.get(text);
  if (!picture) {
    // Empties the whole store at once to bound its memory. Images already handed out stay usable.
    if (pictures.size > 200) pictures.clear();
    pictures.set(text, (picture = loadImage(Buffer.from(text))));
  }
  return picture;
}

function fillSlot(text: string, name: string, inner: string): string {
  // The opening tag must be written just so, with no other attribute.
  const start = text.indexOf(`<g data-slot="${name}">`);
  if (start < 0) throw new Error(`the piece has no slot "${name}"`);
  const from = text.indexOf('>', start) + 1;
  let at = from;
  // Looks for the end tag that belongs to the slot, counting groups inside it. One inner group
  // takes the depth from 1 to 2, back to 1 and then to 0, when `at` stands right behind the slot's
  // own end tag.
  for (let depth = 1; depth; ) {
    const open = text.indexOf('<g', at);
    const close = text.indexOf('</g>', at);
    const opens = open >= 0 && open < close;
    // "<g" also begins "<gradient"-like names; only a group counts.
    if (opens && /[\s>]/.test(text[open + 2])) depth++;
    else if (!opens) depth--;
    at = opens ? open + 2 : close + 4;
  }
  // Four characters back is where that end tag starts. Both tags of the slot stay, and only what
  // lies between them is replaced.
  return text.slice(0, from) + inner + text.slice(at - 4);
}

/**
 * Runs once on import, before any text can be drawn.
 */
const fonts = new URL('../../../node_modules/@fontsource/be-vietnam-pro/files/', import.meta.url).pathname;
for (const part of ['latin', 'vietnamese', 'latin-ext']) {
  for (const face of ['600-normal', '700-normal', '800-normal', '800-italic', '900-normal', '900-italic']) {
    // Under one name an italic face would be taken for upright text of its weight.
    GlobalFonts.registerFromPath(`${fonts}be-vietnam-pro-${part}-${face}.woff2`, face.endsWith('italic') ? 'Be Vietnam Pro Italic' : 'Be Vietnam Pro');
  }
}
