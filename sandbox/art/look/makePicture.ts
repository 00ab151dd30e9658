/*
 * Turns an order for a picture into WebP bytes. `make` chooses a painter by `what`, each painter
 * gives back a canvas, and one encoder serves them all. Pictures are drawn by the sketch that fits
 * the order, state below state; some icons are passed on to that same painter under a fixed path,
 * and the rest are painted on a canvas of their own. Whatever an order leaves open, such as an
 * emblem or a colour, follows from its id or path, so the same order gives the same choice.
 */
import { createCanvas, type Canvas } from '@napi-rs/canvas';
import { withoutProfile } from '../withoutProfile';
import type { FigureOrder } from '../figures/makeFigure';
import type { Emblem } from './emblems';
import { type ItemLook, paintItem } from './items/paintItem';
import { drawEmblem, type Tone } from './pieces';
import { mix } from './mix';
import type { Portrait } from './portraits';
import { parts, sketchOf, type Ask } from './sketches';
import { gearEmblems, iconEmblems } from './subjects';

type PictureOrder =
  | ({ what: 'picture' } & Ask)
  | { what: 'icon'; type: string; id: string; emblem?: Emblem; tone?: Tone; text?: string; look?: ItemLook }
  | { what: 'figure'; size: number; figure: FigureOrder; shows: Portrait }
  | { what: 'glow'; path: string };

/** How finely grounds and all other pictures are kept, of 100. Browsers read the format under any name. */
const GROUND = 60;
const DRAWN = 75;

export async function make(order: PictureOrder): Promise<Uint8Array> {
  switch (order.what) {
    // The ending of the path decides the quality only; the bytes are WebP either way.
    case 'picture': return encode(await drawPicture(order), order.path.endsWith('.jpg') ? GROUND : DRAWN);
    case 'icon': return encode(await drawIcon(order));
    // Whoever needs none does without the makers of figures.
    case 'figure': return encode(await (await import('./portraits')).paintFigure(order.size, order.figure, order.shows));
    case 'glow': return encode(drawGlow(order.path));
  }
}

const encode = async (canvas: Canvas, quality = DRAWN): Promise<Uint8Array> => withoutProfile(await canvas.encode('webp', quality));

/** Size in points of a picture that no list names. */
function naturalSize(ask: Ask): { w: number; h: number; states: number } {
  // A sketch gives the height of one state, an order that of the whole strip. A sketch 54 high
  // with 3 states makes 162, while an `h` of 162 in the order stays as it is.
  const { w, h, states = 1 } = sketchOf(ask);
  return { w: ask.w ?? w, h: ask.h ?? h * (ask.states ?? states), states: ask.states ?? states };
}

async function drawPicture(ask: Ask): Promise<Canvas> {
  const { w, h, states } = naturalSize(ask);
  // A canvas needs whole points and at least one each way. The drawing goes on with the unrounded
  // sizes.
  const canvas = createCanvas(Math.max(1, Math.round(w)), Math.max(1, Math.round(h)));
  const pen = canvas.getContext('2d');
  const { draw } = sketchOf(ask);
  // With h 222 and 3 states one is 74 high, and the last begins at 148.
  const one = h / states;
  for (let state = 0; state < states; state++) {
    // Without saving and restoring, the shifts would add up and the clips would shrink to nothing.
    pen.save();
    pen.translate(0, state * one);
    pen.beginPath();
    pen.rect(0, 0, w, one);
    pen.clip();
    // Awaited one by one, because all states share this pen: side by side they would draw under
    // each other's shift and clip.
    await draw({ pen, w, h: one, state, states, ...parts(ask) });
    pen.restore();
  }
  return canvas;
}

/** Item ids tell place, colour and rank: 100000000 + 100000 x place + 1000 x colour + rank. */
const gear = 100_000_000;
/** The place of the wristbands, the first of the twelve on the body. */
const wristbands = 364;

async function drawIcon({ type, id, emblem, tone, text, look }: Extract<PictureOrder, { what: 'icon' }>): Promise<Canvas> {
  // Ways to an item look like the functions they lead to.
  if (type === 'guideicon') return drawPicture({ path: 'activityicon/guide.png', w: 72, h: 222, states: 3, emblem, tone, text });
  // Stands before the check for 'icon', so that an icon with a text becomes a title too.
  if (text) return drawPicture({ path: `gui/${type}/title_${id}.png`, w: 300, h: 48, text });
  // A function's small icon answers the pointer: it has three states.
  if (type === 'icon') return drawPicture({ path: 'activityicon/small.png', w: 54, h: 162, states: 3, emblem, tone });
  const size = 64;
  const canvas = createCanvas(size, size);
  const pen = canvas.getContext('2d');
  if (look) {
    paintItem(pen, size, look);
    return canvas;
  }
  const number = Number(id);
  // An id that is no number gives NaN, fails both comparisons and counts as no gear.
  const isGear = type === 'item' && number >= gear && number < 2 * gear;
  // Id 136512003 has place 365, so 365 - 364 + 1200 = 1201, which is 1 among twelve. The 1200
  // keeps places below 364 from giving a negative remainder and, as a multiple of twelve, moves
  // nothing. For other ids the result is not read.
  const slot = (Math.floor((number - gear) / 100_000) - wristbands + 1200) % gearEmblems.length;
  const list = (isGear ? gearEmblems[slot] : (iconEmblems[type] ?? iconEmblems.icon)).split(' ');
  // Gear takes its rank, so that neighbouring ranks walk along the list: 136512003 picks 3.
  // Everything else is spread by its hash.
  const pick = isGear ? number % 1000 : mix(`${type}/${id}`);
  const tones: Tone[] = ['gold', 'jade', 'steel', 'red', 'violet', 'blue', 'leaf', 'pink'];
  // A hash of 1000 gives 15, and 15 % 8 is 7, pink. Ink is not in the list and comes only by an
  // order's own tone.
  const colour = tone ?? tones[Math.floor(mix(id) / 64) % tones.length];
  if (type !== 'item' && type !== 'miniitem') {
    // The outer radius, 46 points, reaches just past the corners, which lie 45 from the middle.
    const ground = pen.createRadialGradient(size / 2, size * 0.38, 2, size / 2, size / 2, size * 0.72);
    const [light, dark] = grounds[colour];
    ground.addColorStop(0, light);
    ground.addColorStop(1, dark);
    pen.fillStyle = ground;
    // Skills lie in a round frame.
    if (type === 'skill') pen.arc(size / 2, size / 2, size / 2, 0, 7);
    else pen.rect(0, 0, size, size);
    // The canvas is new, so the path holds only the shape just added. The 7 in the arc is more
    // than a full turn in radians, which closes the circle.
    pen.fill();
  }
  await drawEmblem(pen, emblem ?? list[pick % list.length], size / 2, size / 2, size * 0.84, colour);
  return canvas;
}

const grounds: Record<Tone, [string, string]> = {
  gold: ['#6d5424', '#1e1608'],
  jade: ['#2f7f74', '#0e2b2c'],
  steel: ['#3b5878', '#0f1a2a'],
  red: ['#7a2f2a', '#220c0e'],
  violet: ['#4d3c86', '#15112c'],
  blue: ['#2a5f86', '#0c1d2c'],
  leaf: ['#3d6a2f', '#10200d'],
  pink: ['#7d3a5c', '#250f1b'],
  ink: ['#39425f', '#0c0e18'],
};

/** Lights that run over figures: a soft band across a dark ground, which goes on where it ends. */
const flows: Readonly<Record<string, string | undefined>> = {
  flow_gold: '230,170,60',
  flow_jade: '60,200,160',
  flow_violet: '150,90,230',
  flow_flame: '230,90,40',
  flow_mask: '190,190,190',
};

function drawGlow(path: string): Canvas {
  const canvas = createCanvas(128, 128);
  const pen = canvas.getContext('2d');
  // Without a slash lastIndexOf gives -1, and the whole path is the name.
  const flow = flows[path.slice(path.lastIndexOf('/') + 1)];
  if (flow) {
    pen.fillStyle = path.endsWith('mask') ? `rgb(${flow})` : '#000';
    pen.fillRect(0, 0, 128, 128);
    // A mask is one even colour and gets no band.
    if (path.endsWith('mask')) return canvas;
    const band = pen.createLinearGradient(0, 0, 0, 128);
    // The band has faded out at 0.3 and 0.7 of the height, so the first and last rows are both
    // black and copies join without a seam.
    for (const [at, strength] of [[0.3, 0], [0.5, 0.8], [0.7, 0]] as const) band.addColorStop(at, `rgba(${flow},${strength})`);
    pen.fillStyle = band;
    pen.fillRect(0, 0, 128, 128);
    return canvas;
  }
  const colour = ['255,233,176', '165,240,222', '142,200,255', '255,150,110', '214,160,255'][mix(path) % 5];
  const light = pen.createRadialGradient(64, 64, 0, 64, 64, 64);
  light.addColorStop(0, `rgba(255,255,255,1)`);
  light.addColorStop(0.25, `rgba(${colour},.8)`);
  // Clear at radius 64, which is the edge, so the corners stay empty.
  light.addColorStop(1, `rgba(${colour},0)`);
  pen.fillStyle = light;
  pen.fillRect(0, 0, 128, 128);
  return canvas;
}
