import { assign } from '#engine/assign';
import { pictures as listed } from '#engine/pictures';

/** A picture for plates: its size is 0 until it has arrived. */
export interface PlatePicture {
  width: number;
  height: number;
  image: CanvasImageSource | null;
  /** Whoever shows it and wants to be told when it arrives. */
  waiting: Set<() => void>;
}

const pictures = new Map<string, PlatePicture>();

/** The picture at an address such as "common/img_bossInfo_1.png". All plates share it. */
export function platePicture(address: string): PlatePicture {
  let picture = pictures.get(address);
  if (picture) return picture;
  // Listed pictures tell their size before they arrive.
  const facts = listed.get(address);
  picture = { width: facts.width, height: facts.height, image: null, waiting: new Set() };
  pictures.set(address, picture);
  if (typeof Image === 'undefined') return picture;
  const known = picture;
  const image = new Image();
  image.crossOrigin = 'anonymous';
  image.addEventListener('load', () => arrive(known, image, image.naturalWidth, image.naturalHeight));
  image.addEventListener('error', () => {
    console.warn(`name plates: no picture at ${address}`);
    // Asked for again by the next plate that needs it.
    pictures.delete(address);
  });
  image.src = listed.addressOf(facts);
  return picture;
}

function arrive(picture: PlatePicture, image: CanvasImageSource, width: number, height: number): void {
  assign(picture, { image, width, height });
  for (const tell of [...picture.waiting]) tell();
  picture.waiting.clear();
}
