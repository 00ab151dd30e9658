import type { Picture } from '../Picture';
import { pictures } from '../pictures';

/** Addresses of frames cut out of pictures; empty while being made, or when it failed. */
const cut = new Map<string, string>();
const waiting = new Map<string, Array<() => void>>();

/** The address of one frame as a picture of its own, or an empty text until there is one: `ready` is called then. */
export function cutFrame(picture: Picture, frame: number, frames: number, ready: () => void): string {
  const key = `${picture.url}|${frame}|${frames}`;
  const known = cut.get(key);
  if (known) return known;
  const others = waiting.get(key);
  if (others) others.push(ready);
  else if (known === undefined) {
    cut.set(key, '');
    waiting.set(key, [ready]);
    void make(key, pictures.addressOf(picture), frame, frames);
  }
  return '';
}

async function make(key: string, address: string, frame: number, frames: number): Promise<void> {
  try {
    const image = new globalThis.Image();
    image.crossOrigin = 'anonymous';
    image.src = address;
    await image.decode();
    const height = image.naturalHeight / frames;
    const canvas = document.createElement('canvas');
    canvas.width = image.naturalWidth;
    canvas.height = Math.round(height);
    canvas.getContext('2d')!.drawImage(image, 0, frame * height, image.naturalWidth, height, 0, 0, canvas.width, canvas.height);
    const blob = await new Promise<Blob | null>((done) => canvas.toBlob(done));
    if (blob) cut.set(key, URL.createObjectURL(blob));
  } catch (error) {
    console.warn(`${address} cannot be cut into states: ${String(error)}`);
  }
  for (const ready of waiting.get(key) ?? []) ready();
  waiting.delete(key);
}
