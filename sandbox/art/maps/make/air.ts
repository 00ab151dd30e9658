// What lies in the air over a painted area.
import { type Canvas, createCanvas, ImageData } from '@napi-rs/canvas';
import { smooth } from './noise';
import type { Pen } from './pen';
import { settle } from './picture';

const SIZE = 512;
let net: Canvas | undefined;

/** Light that the waves throw on the sea's floor, as a tile that repeats. */
function ripples(): Canvas {
  if (net) return net;
  const data = new Uint8ClampedArray(SIZE * SIZE * 4);
  const wave = (at: number, often: number, shift: number): number => Math.sin((at / SIZE) * Math.PI * 2 * often + shift);
  for (let y = 0, i = 0; y < SIZE; y++) {
    for (let x = 0; x < SIZE; x++, i += 4) {
      const u = x + 20 * wave(y, 3, 0) + 13 * wave(y, 7, 2);
      const v = y + 16 * wave(x, 2, 1) + 12 * wave(x, 5, 4);
      const a = Math.abs(wave(u, 3, wave(v, 2, 1)));
      const b = Math.abs(wave(v, 5, wave(u, 2, 3) * 1.4));
      data.set([200, 255, 240, (smooth(0.2, 0, a) * 0.6 + smooth(0.22, 0, b) * 0.6) ** 1.4 * 74], i);
    }
  }
  net = createCanvas(SIZE, SIZE);
  net.getContext('2d').putImageData(new ImageData(data, SIZE, SIZE), 0, 0);
  return settle(net);
}

/** Lays a picture side by side over a rectangle. */
export function tile(pen: Pen, picture: Canvas, left: number, top: number, width: number, height: number): void {
  const { width: size } = picture;
  for (let y = Math.floor(top / size) * size; y < top + height; y += size) {
    for (let x = Math.floor(left / size) * size; x < left + width; x += size) pen.drawImage(picture, x, y);
  }
}

/** A colour over all, and light that water throws on the floor of the sea. */
export interface Air {
  tint?: string;
  ripples?: boolean;
}

export function breathe(pen: Pen, air: Air, left: number, top: number, width: number, height: number): void {
  if (air.ripples) tile(pen, ripples(), left, top, width, height);
  if (!air.tint) return;
  pen.globalCompositeOperation = 'multiply';
  pen.fillStyle = air.tint;
  pen.fillRect(left, top, width, height);
  pen.globalCompositeOperation = 'source-over';
}
