// Lights of the dusk, on the ground and in the air.
import { type Canvas, createCanvas } from '@napi-rs/canvas';
import { css, rgb } from './colours';
import { outward, type Pen } from './pen';
import { settle } from './picture';
import type { Style } from './style';
import type { Piece } from './things';

/** Its colour in the style, how far below the foot point it is (picture pixels), and how far it reaches. */
type Light = readonly [tone: 'glow' | 'crystal', down: number, reach: number];
type Lights = Readonly<Partial<Record<Piece['name'], Light>>>;

export const onGround: Lights = {
  lamp: ['glow', 0, 150],
  hall: ['glow', 96, 300],
  pavilion: ['glow', 30, 230],
  pagoda: ['glow', 70, 260],
  gate: ['glow', 30, 330],
  stall: ['glow', 50, 190],
  crystal: ['crystal', 0, 230],
  mushroom: ['crystal', 0, 150],
  brazier: ['glow', 0, 210],
  campfire: ['glow', 0, 290],
  hoard: ['glow', -20, 250],
  adit: ['glow', 20, 230],
  yurt: ['glow', 70, 170],
  standard: ['glow', 20, 260],
  rod: ['crystal', 0, 220],
  sword: ['crystal', -10, 330],
  clam: ['glow', 0, 300],
  god: ['glow', 20, 380],
  ore: ['crystal', 0, 150],
};
export const inAir: Lights = {
  lamp: ['glow', -60, 120],
  censer: ['glow', -66, 170],
  crystal: ['crystal', -34, 120],
  brazier: ['glow', -90, 130],
  campfire: ['glow', -50, 170],
  rod: ['crystal', -254, 170],
  clam: ['glow', -74, 150],
  god: ['glow', -400, 330],
  sword: ['crystal', -380, 150],
};

/** Lays the light of each piece over what is painted; `isSeen` tells whether any of a rectangle is. */
export function shineAll(
  pen: Pen,
  lights: Lights,
  pieces: readonly Piece[],
  style: Style,
  isSeen: (x: number, y: number, width: number, height: number) => boolean,
): void {
  pen.globalCompositeOperation = 'screen';
  for (const piece of pieces) {
    const light = lights[piece.name];
    if (!light) continue;
    const [tone, down, reach] = light;
    const x = piece.x - reach;
    const y = piece.y + down - reach * 0.7;
    if (isSeen(x, y, reach * 2, reach * 1.4)) pen.drawImage(glow(style[tone]), x, y, reach * 2, reach * 1.4);
  }
  pen.globalCompositeOperation = 'source-over';
}

const glows = new Map<string, Canvas>();
function glow(hex: string): Canvas {
  let canvas = glows.get(hex);
  if (!canvas) {
    canvas = createCanvas(128, 128);
    const pen = canvas.getContext('2d');
    const colour = rgb(hex);
    pen.translate(64, 64);
    pen.fillStyle = outward(pen, [[0, css(colour, 0.42)], [0.25, css(colour, 0.27)], [0.55, css(colour, 0.1)], [1, css(colour, 0)]], 0, 64);
    pen.fillRect(-64, -64, 128, 128);
    glows.set(hex, settle(canvas));
  }
  return canvas;
}
