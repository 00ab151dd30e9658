// Sheets on which plants are drawn, upright as they are seen; the foot point is at zero.
import { type Canvas, createCanvas } from '@napi-rs/canvas';
import { DEEP, LIGHT, type Point, TALL } from './camera';
import type { Chance } from './chance';
import { blend, type Colour, css, rgb } from './colours';
import { egg, line, type Pen } from './pen';
import type { Layer, Picture } from './picture';
import { SIDES } from './round';
import type { Style } from './style';

export interface Sheet extends Layer {
  canvas: Canvas;
  pen: Pen;
}

/** `foot`: so much of it lies below the foot point. */
export function sheetOf(width: number, height: number, foot = 40): Sheet {
  const canvas = createCanvas(width, height);
  const pen = canvas.getContext('2d');
  pen.translate(width / 2, height - foot);
  pen.lineCap = 'round';
  pen.lineJoin = 'round';
  return { canvas, pen, x: -width / 2, y: foot - height, width, height };
}

/** With the soft shadow that the drawing throws: its outline, laid down away from the light. */
export function shaded({ canvas, x, y, width, height }: Layer, strength: number): Picture {
  const coarse = 8;
  const wide = Math.ceil(width / coarse) + 8;
  const deep = Math.ceil((height / coarse) * 0.55) + 8;
  const shade = createCanvas(wide * 2, deep * 2);
  const pen = shade.getContext('2d');
  // So far right and down the light throws what is one pixel high.
  const right = -LIGHT[0] / LIGHT[2] / TALL;
  const down = (-LIGHT[1] / LIGHT[2] / TALL) * DEEP;
  pen.setTransform(1 / coarse, 0, -right / coarse, -down / coarse, wide * 0.55, deep * 1.3);
  pen.globalAlpha = 0.25;
  for (const [i, j] of [[0, 0], [9, 3], [-9, -3], [5, -7], [-5, 7]]) pen.drawImage(canvas, x + i, y + j);
  pen.setTransform(1, 0, 0, 1, 0, 0);
  pen.globalAlpha = 1;
  pen.globalCompositeOperation = 'source-in';
  pen.fillStyle = `rgba(6,12,24,${strength})`;
  pen.fillRect(0, 0, wide * 2, deep * 2);
  const shadow = { canvas: shade, x: -wide * 0.55 * coarse, y: -deep * 1.3 * coarse, width: wide * 2 * coarse, height: deep * 2 * coarse };
  return { canvas, x, y, width, height, shade: shadow };
}

/** A way from one point to another that sags to the side. */
export const bend = (from: Point, to: Point, sag: number, pieces = 8): Point[] =>
  Array.from({ length: pieces + 1 }, (_, i) => {
    const t = i / pieces;
    const side = Math.sin(t * Math.PI) * sag;
    return [from[0] + (to[0] - from[0]) * t + side, from[1] + (to[1] - from[1]) * t + side * 0.2];
  });

const INK = rgb('#0b0e14');
const SUN = rgb('#f8e7b6');

/** A limb that thins out: dark edge, its own colour, lighter left side. */
export function limb(pen: Pen, way: readonly Point[], from: number, to: number, colour: string): void {
  const wood = rgb(colour);
  for (const [tone, aside, share] of [[blend(wood, INK, 0.45), 0, 1.18], [wood, 0, 0.92], [blend(wood, SUN, 0.28), -0.22, 0.4]] as const) {
    pen.strokeStyle = css(tone);
    for (let i = 0; i + 1 < way.length; i++) {
      const wide = from + (to - from) * (i / (way.length - 1));
      pen.lineWidth = Math.max(0.8, wide * share);
      line(pen, [[way[i][0] + wide * aside, way[i][1]], [way[i + 1][0] + wide * aside, way[i + 1][1]]]);
    }
  }
}

/** What holds a trunk in the ground on both sides: how thick, where it leaves the trunk, and how far it reaches. */
export function roots(pen: Pen, colour: string, thick: number, high: number, near: number, far: number): void {
  for (const side of SIDES) limb(pen, [[side * 5, -high], [side * near, -3], [side * far, 4]], thick, 4, colour);
}

/** The light as it falls on the picture: right, down, and towards the viewer. */
const GLEAM = [LIGHT[0], LIGHT[1] * DEEP - LIGHT[2] * TALL, LIGHT[1] * TALL + LIGHT[2] * DEEP];
type Shades = readonly [dark: Colour, middle: Colour, light: Colour];

interface Leaves {
  leaf?: 'round' | 'needle';
  size: number;
  dense?: number;
}

/** One cushion of leaves: dabs, each lit by where it sits. */
export function cushion(
  pen: Pen,
  random: Chance,
  x: number,
  y: number,
  wide: number,
  high: number,
  [dark, middle, light]: Shades,
  { leaf = 'round', size, dense = 1 }: Leaves,
): void {
  egg(pen, css(dark, 0.9), x, y + high * 0.1, wide * 0.86, high * 0.8);
  const dabs = Array.from({ length: Math.round(((wide * high) / (size * size)) * 5.2 * dense) }, () => {
    const angle = random() * Math.PI * 2;
    const near = random();
    const r = Math.sqrt(1 - near * near);
    return { right: Math.cos(angle) * r, down: Math.sin(angle) * r, near, own: random() };
  });
  dabs.sort((a, b) => a.near - a.down * 0.5 - (b.near - b.down * 0.5));
  for (const { right, down, near, own } of dabs) {
    const lit = (right * GLEAM[0] + down * GLEAM[1] + near * GLEAM[2]) * 0.72 + 0.2 + (own - 0.5) * 0.42;
    const colour = css(lit < 0.45 ? blend(dark, middle, Math.max(0, lit / 0.45)) : blend(middle, light, Math.min(1, (lit - 0.45) / 0.6)));
    const long = size * (0.7 + own * 0.6);
    if (leaf === 'needle') needles(pen, colour, x + right * wide, y + down * high, long, right);
    else egg(pen, colour, x + right * wide, y + down * high, long * 0.62, long * 0.5, (own - 0.5) * 2 + right);
  }
}

function needles(pen: Pen, colour: string, x: number, y: number, long: number, lean: number): void {
  pen.strokeStyle = colour;
  pen.lineWidth = 1.5;
  pen.beginPath();
  for (let i = -2; i <= 2; i++) {
    const angle = -Math.PI / 2 + i * 0.5 + lean * 0.7;
    pen.moveTo(x, y);
    pen.lineTo(x + Math.cos(angle) * long * 1.25, y + Math.sin(angle) * long * 0.95);
  }
  pen.stroke();
}

/** One blade of grass. */
export function blade(pen: Pen, x: number, y: number, lean: number, long: number): void {
  pen.beginPath();
  pen.moveTo(x, y);
  pen.quadraticCurveTo(x + lean * long * 0.3, y - long * 0.6, x + lean * long, y - long);
  pen.stroke();
}

/** Grass that hides where a trunk enters the ground. */
export function grass(pen: Pen, random: Chance, style: Style, wide: number): void {
  const [dark, light] = style.blade.map(rgb);
  for (let i = 0; i < wide * 0.55; i++) {
    const x = random.range(-wide, wide) * (0.4 + random() * 0.6);
    const lean = x * 0.012 + random.range(-0.35, 0.35);
    const long = random.range(6, 15);
    const y = random.range(1, 7) - Math.abs(x) * 0.05;
    pen.strokeStyle = css(blend(dark, light, random()), 0.95);
    pen.lineWidth = 1.8;
    blade(pen, x, y, lean, long);
  }
}
