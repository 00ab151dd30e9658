// Pictures of houses, trees and rocks, each painted once; painters give them to each other as plain pixels.
import { createCanvas, ImageData } from '@napi-rs/canvas';
import { keepLatest } from './keepLatest';
import { type Layer, type Picture, resized, settled } from './picture';
import type { Plan } from './plan';
import { paintThing, type Piece, type Thing, thingOf } from './things';

/** So many are kept: enough for any map, with those of another size. */
const MOST = 190;
const pictures = new Map<string, Picture>();
/** The same by the pieces that they show: names take long to write. */
const known = new WeakMap<Piece, Picture>();

const nameOf = ({ theme, look }: Plan, thing: Thing): string => `${theme}${look.style.roof}${JSON.stringify(thing)}`;

export function pictureOf(plan: Plan, piece: Piece): Picture {
  let found = known.get(piece);
  if (!found) {
    const thing = thingOf(piece);
    const { scale = 1 } = piece;
    const name = nameOf(plan, thing);
    const usual = usualPicture(plan, name, thing);
    found = scale === 1 ? usual : keep(`${name}${scale}`, () => resized(usual, scale));
    keepLatest(pictures, MOST);
    known.set(piece, found);
  }
  return found;
}

const usualPicture = (plan: Plan, name: string, thing: Thing): Picture => keep(name, () => settled(paintThing(thing, plan.look.style)));

function keep(name: string, make: () => Picture): Picture {
  let found = pictures.get(name);
  if (!found) pictures.set(name, (found = make()));
  return found;
}

/** The pictures that a map needs, by name. */
export const neededPictures = (plan: Plan): Map<string, Thing> =>
  new Map(plan.pieces.map((piece) => {
    const thing = thingOf(piece);
    return [nameOf(plan, thing), thing];
  }));

interface PlainLayer extends Omit<Layer, 'canvas'> {
  columns: number;
  rows: number;
  pixels: Uint8ClampedArray;
}
export interface PlainPicture extends PlainLayer {
  shade?: PlainLayer;
}

function plainOf({ canvas, ...place }: Layer): PlainLayer {
  const { width, height } = canvas;
  const pixels = new Uint8ClampedArray(new SharedArrayBuffer(width * height * 4));
  pixels.set(canvas.getContext('2d').getImageData(0, 0, width, height).data);
  return { ...place, columns: width, rows: height, pixels };
}

function layerOf({ columns, rows, pixels, ...place }: PlainLayer): Layer {
  const canvas = createCanvas(columns, rows);
  canvas.getContext('2d').putImageData(new ImageData(new Uint8ClampedArray(pixels), columns, rows), 0, 0);
  return { ...place, canvas };
}

/** Paints a picture for all painters. */
export function givePicture(plan: Plan, name: string, thing: Thing): PlainPicture {
  const { shade, ...body } = usualPicture(plan, name, thing);
  return { ...plainOf(body), shade: shade && plainOf(shade) };
}

/** Takes over what another painter has painted. */
export function takePicture(name: string, { shade, ...body }: PlainPicture): void {
  keep(name, () => settled({ ...layerOf(body), shade: shade && layerOf(shade) }));
}
