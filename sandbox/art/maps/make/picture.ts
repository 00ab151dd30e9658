import { type Canvas, createCanvas } from '@napi-rs/canvas';

/** A canvas, with its upper left corner as seen from the foot point; it may be drawn at another size than it has. */
export interface Layer {
  canvas: Canvas;
  x: number;
  y: number;
  width: number;
  height: number;
}

/** What stands somewhere, and the soft shadow that it throws on the ground. */
export interface Picture extends Layer {
  shade?: Layer;
}

/** A canvas that was encoded once is drawn several times faster afterwards, and no longer copied. */
export function settle(canvas: Canvas): Canvas {
  canvas.toBuffer('image/jpeg', 1);
  return canvas;
}
export function settled(picture: Picture): Picture {
  settle(picture.canvas);
  if (picture.shade) settle(picture.shade.canvas);
  return picture;
}

/** Drawing at full size is much quicker than scaling each time. */
export function resized(picture: Picture, scale: number): Picture {
  const grow = ({ canvas, x, y, width, height }: Layer): Layer => ({ canvas, x: x * scale, y: y * scale, width: width * scale, height: height * scale });
  const body = grow(picture);
  const canvas = createCanvas(Math.ceil(body.width), Math.ceil(body.height));
  const pen = canvas.getContext('2d');
  pen.imageSmoothingQuality = 'high';
  pen.drawImage(picture.canvas, 0, 0, body.width, body.height);
  return settled({ ...body, canvas, shade: picture.shade && grow(picture.shade) });
}
