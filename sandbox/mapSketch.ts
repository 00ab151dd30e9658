import { withoutProfile } from './art/withoutProfile';

/** A map's small picture once more, a third as large: it is seen for moments only, where the ground is still on its way. */
export async function mapSketch(small: Buffer): Promise<Buffer> {
  const { createCanvas, loadImage } = await import('@napi-rs/canvas');
  const picture = await loadImage(small);
  const canvas = createCanvas(Math.ceil(picture.width / 3), Math.ceil(picture.height / 3));
  const pen = canvas.getContext('2d');
  pen.imageSmoothingQuality = 'high';
  pen.drawImage(picture, 0, 0, canvas.width, canvas.height);
  return withoutProfile(await canvas.encode('webp', 20));
}
