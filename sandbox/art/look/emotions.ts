/*
 * Draws the chat's emotions, faces put together from parts and, after them, emblems. The remainder
 * of the index by nine picks the eyes and the quotient picks the mouth, so nine pairs of eyes and
 * five mouths give 45 faces. Indexes 45 to 62 go to the emblem list instead. The parts draw in the
 * face's own units, which drawEmotion sets up on the pen before it calls them.
 */
import type { SKRSContext2D } from '@napi-rs/canvas';
import type { Emblem } from './emblems';
import { drawEmblem, type Tone } from './pieces';

/**
 * Has to equal the number of entries in eyes, because the remainder by it is used as their index.
 */
const COLUMNS = 9;
const INK = '#4a2208';

type Stroke = (pen: SKRSContext2D) => void;

/** Where the eyes are: the face is 100 wide, its middle at 0, 0. */
const EYES = [-19, 19];

const line = (pen: SKRSContext2D, width: number, draw: () => void): void => {
  pen.lineWidth = width;
  pen.lineCap = pen.lineJoin = 'round';
  pen.strokeStyle = INK;
  pen.beginPath();
  draw();
  pen.stroke();
};
const dot = (pen: SKRSContext2D, x: number, y: number, w: number, h: number, color = INK): void => {
  pen.fillStyle = color;
  pen.beginPath();
  pen.ellipse(x, y, w, h, 0, 0, 2 * Math.PI);
  pen.fill();
};
/**
 * Turns a drawing of one eye into a stroke for both; side is -1 for the left and 1 for the right,
 * for parts that must mirror.
 */
const both = (draw: (pen: SKRSContext2D, x: number, side: number) => void): Stroke => (pen) => EYES.forEach((x) => draw(pen, x, Math.sign(x)));
/**
 * Angles count in half turns and y points down: 0.12 to 0.88 runs through the bottom, a smile, and
 * 1.15 to 1.85 over the top, a frown.
 */
const arc = (pen: SKRSContext2D, x: number, y: number, r: number, from: number, to: number): void =>
  line(pen, 6, () => pen.arc(x, y, r, from * Math.PI, to * Math.PI));

/**
 * The tip lies at y + size and the notch at y - 0.4 * size; the two curves mirror each other about
 * x.
 */
function heart(pen: SKRSContext2D, x: number, y: number, size: number, color: string): void {
  pen.fillStyle = color;
  pen.beginPath();
  pen.moveTo(x, y + size);
  pen.bezierCurveTo(x - 2 * size, y - size * 0.4, x - size * 0.8, y - size * 1.5, x, y - size * 0.4);
  pen.bezierCurveTo(x + size * 0.8, y - size * 1.5, x + 2 * size, y - size * 0.4, x, y + size);
  pen.fill();
}

/** One column each. */
const eyes: readonly Stroke[] = [
  both((pen, x) => dot(pen, x, -8, 6, 8)),
  both((pen, x) => arc(pen, x, -5, 8, 1.05, 1.95)),
  (pen) => {
    dot(pen, EYES[0], -8, 6, 8);
    line(pen, 6, () => { pen.moveTo(11, -8); pen.lineTo(27, -8); });
  },
  both((pen, x) => heart(pen, x, -8, 9, '#e02f3c')),
  both((pen, x) => {
    dot(pen, x, -8, 11, 13, '#ffffff');
    dot(pen, x, -7, 5, 6);
  }),
  both((pen, x) => {
    arc(pen, x, -12, 8, 0.1, 0.9);
    dot(pen, x, 12, 5, 9, '#4aa8f0');
  }),
  both((pen, x, side) => {
    dot(pen, x, -6, 6, 7);
    // The outer end is higher than the inner one, which makes the brows frown: on the right from
    // 29, -25 to 10, -16.
    line(pen, 6, () => { pen.moveTo(x + side * 10, -25); pen.lineTo(x - side * 9, -16); });
  }),
  both((pen, x) => line(pen, 6, () => { pen.moveTo(x - 7, -15); pen.lineTo(x + 7, -1); pen.moveTo(x + 7, -15); pen.lineTo(x - 7, -1); })),
  (pen) => {
    pen.fillStyle = '#14181f';
    pen.beginPath();
    for (const x of EYES) pen.roundRect(x - 17, -18, 34, 21, 8);
    pen.fill();
    // Bridges the gap of 4 between the two glasses and runs on nearly to the rim of the face.
    line(pen, 5, () => { pen.moveTo(-46, -15); pen.lineTo(46, -15); });
  },
];

/** One row each. */
const mouths: readonly Stroke[] = [
  (pen) => arc(pen, 0, 10, 17, 0.12, 0.88),
  (pen) => {
    pen.fillStyle = '#7c1a12';
    pen.beginPath();
    pen.arc(0, 12, 21, 0, Math.PI);
    pen.fill();
    // Reaches down to 32, just within the mouth, whose lowest point is 33.
    dot(pen, 0, 27, 10, 5, '#f0736b');
  },
  (pen) => line(pen, 6, () => { pen.moveTo(-13, 24); pen.lineTo(15, 19); }),
  (pen) => arc(pen, 0, 37, 16, 1.15, 1.85),
  (pen) => {
    arc(pen, 0, 10, 16, 0.1, 0.9);
    pen.fillStyle = '#ee5d62';
    pen.beginPath();
    pen.roundRect(-2, 23, 16, 18, 8);
    pen.fill();
  },
];

/** The last two rows. */
const things: readonly (readonly [emblem: Emblem, tone: Tone])[] = [
  ['crossed-swords', 'steel'],
  ['heart-shield', 'red'],
  ['health-potion', 'red'],
  ['present', 'pink'],
  ['coins', 'gold'],
  ['trophy-cup', 'gold'],
  ['crown', 'gold'],
  ['flame-spin', 'red'],
  ['sonic-boom', 'blue'],
  ['fox-head', 'gold'],
  ['tiger-head', 'gold'],
  ['dragon-spiral', 'jade'],
  ['ghost', 'steel'],
  ['peach', 'pink'],
  ['meat', 'red'],
  ['teapot', 'jade'],
  ['lotus', 'pink'],
  ['celebration-fire', 'red'],
];

/** One of the emotions of the chat, by its number: nine in a row. */
export async function drawEmotion(pen: SKRSContext2D, index: number, x: number, y: number, size: number): Promise<void> {
  // Index 31 is row 3, column 4: wide eyes over a frown.
  const row = Math.floor(index / COLUMNS);
  if (row >= mouths.length) {
    // The first emblem has index 45, which becomes 0 here.
    const [emblem, tone] = things[index - COLUMNS * mouths.length];
    return drawEmblem(pen, emblem, x + size / 2, y + size / 2, size * 0.86, tone);
  }
  pen.save();
  pen.translate(x + size / 2, y + size / 2);
  // The face is 100 wide, so dividing by 110 leaves a margin of 5 units around it. Moving comes
  // first, as x and y are in the caller's units.
  pen.scale(size / 110, size / 110);
  const skin = pen.createRadialGradient(-14, -20, 6, 0, 0, 52);
  skin.addColorStop(0, '#fff2a8');
  skin.addColorStop(0.6, '#ffcb3d');
  skin.addColorStop(1, '#e58f1b');
  pen.fillStyle = skin;
  pen.beginPath();
  pen.arc(0, 0, 50, 0, 2 * Math.PI);
  pen.fill();
  eyes[index % COLUMNS](pen);
  mouths[row](pen);
  pen.restore();
}
