/*
 * Paints the backdrops of result windows. Each mood has a size of its own and paints in the points
 * of that size; `paintMood` scales the pen from there to the size asked for and hands over a brush
 * made with the mood's name. Within a mood the order of calls is the order of layers, later ones
 * lying above. Rays, lotus and sparks are helpers that several layers or moods share.
 */
import type { SKRSContext2D } from '@napi-rs/canvas';
import type { MoodName } from '#game/ui/scenery';
import { drawEmblem } from './pieces';
import { Brush, faint } from './scenes/Brush';
import { cloud, hanging, leaf, sprig, sword } from './scenes/things';

interface Mood {
  /**
   * The size for which the numbers in `paint` are written, whatever size is asked for. `paint` is
   * given these same two values.
   */
  w: number;
  h: number;
  /**
   * Moods with emblems have to wait for images, the others return at once; `paintMood` awaits
   * both.
   */
  paint(pen: SKRSContext2D, brush: Brush, w: number, h: number): Promise<void> | void;
}

const GOLD = '#f8d98a';

/** What stands behind the window in which something has come out well or badly. */
export const moods: Readonly<Record<MoodName | 'flash', Mood>> = {
  /** A sun of gold leaf, which turns. */
  prize: {
    w: 400, h: 400,
    paint(pen, b, w) {
      const middle = w / 2;
      b.glow(middle, middle, middle, '#ffb84a', 0.5, 1, true);
      sun(pen, middle, middle, middle, 13, GOLD, 0.4);
      // Steps of 2.4 radians, about 137 degrees, put each spark far from the one before and keep
      // them from lining up in spokes.
      b.times(22, (i) =>
        star(b, middle + Math.cos(i * 2.4) * b.next(0.62, 0.9) * middle, middle + Math.sin(i * 2.4) * b.next(0.62, 0.9) * middle, b.next(4, 8), '#fff3cf'),
      );
    },
  },
  /** Banners on both sides, and over its head a wreath of laurel between swords. */
  victory: {
    w: 860, h: 380,
    async paint(pen, b, w, h) {
      pen.save();
      pen.beginPath();
      // The sun's middle lies on the lower edge of this clip, at 235.6, so only its upper half
      // shows. Its radius of 228 ends just below the top of the picture.
      pen.rect(0, 0, w, h * 0.62);
      pen.clip();
      sun(pen, w / 2, h * 0.62, h * 0.6, 12, '#ffcf7a', 0.5);
      // Lifts the clip before the banners, which hang below it.
      pen.restore();
      for (const side of [-1, 1]) {
        // Mirrors a distance from the middle: 396 gives 34 on the left and 826 on the right.
        const at = (far: number): number => w / 2 + side * far;
        b.line([[at(274), 126], [at(428), 142]], 6, '#c9a35a');
        hanging(b, at(396), 146, 50, 176, ['#a83428', '#5c1612']);
        hanging(b, at(332), 130, 74, 234, ['#c8402f', '#7c1e18']);
        sword(b, at(66), 168, 150, side * 0.62, '#e8eef6', '#7c8ca4');
      }
      // The 332 is that of the larger banner above; whoever moves one must move the other.
      for (const side of [-1, 1]) await drawEmblem(pen, 'star-swirl', w / 2 + side * 332, 226, 50, 'gold');
      // Comes last, so that the wreath lies over the sun and the swords.
      await drawEmblem(pen, 'laurel-crown', w / 2, 84, 150, 'gold');
    },
  },
  /** Light that goes up between clouds, and what blooms in it. */
  rise: {
    w: 930, h: 700,
    paint(pen, b, w, h) {
      // Three bands round the same middle, each narrower and stronger than the last, add up to a
      // bright core. Every band is clear at its own sides and shows no edge.
      for (const [wide, alpha] of [[0.5, 0.4], [0.4, 0.5], [0.2, 0.7]]) {
        const across = pen.createLinearGradient(w / 2 - wide * w, 0, w / 2 + wide * w, 0);
        for (const [at, part] of [[0, 0], [0.3, 0.45], [0.5, 1], [0.7, 0.45], [1, 0]]) across.addColorStop(at, faint('#9af0dc', alpha * part));
        pen.fillStyle = across;
        pen.fillRect(w / 2 - wide * w, 0, 2 * wide * w, h);
      }
      // From here a fill erases by its alpha: all at the top and bottom, nothing at 0.8 of the
      // height. It takes away whatever the canvas already holds there, so it must come before
      // sparks, clouds and flowers.
      pen.globalCompositeOperation = 'destination-out';
      const up = pen.createLinearGradient(0, 0, 0, h);
      for (const [at, alpha] of [[0, 1], [0.22, 0.1], [0.8, 0], [1, 1]]) up.addColorStop(at, `rgba(0,0,0,${alpha})`);
      pen.fillStyle = up;
      pen.fillRect(0, 0, w, h);
      // Back to normal painting, or the layers that follow would erase as well.
      pen.globalCompositeOperation = 'source-over';
      b.times(40, () => star(b, w / 2 + b.next(-0.46, 0.46) * w, b.next(0.04, 0.92) * h, b.next(6, 20), '#eafff8'));
      for (const side of [-1, 1]) {
        // Clouds before flowers, so that these rest on them. In both lists the lower and larger
        // one comes second and lies in front.
        for (const [far, y, wide] of [[0.405, 0.76, 170], [0.385, 0.92, 200]]) cloud(b, w / 2 + side * far * w, h * y, wide, '#f4fffb', '#7ac4b4', 0.9);
        for (const [far, y, size] of [[0.41, 0.75, 60], [0.385, 0.9, 84]]) bloom(b, w / 2 + side * far * w, h * y, size);
      }
    },
  },
  /** Rain, and what the wind has left on the branch. */
  defeat: {
    w: 860, h: 380,
    paint(pen, b, w, h) {
      for (const [x, y, wide] of [[0.3, 0.36, 300], [0.7, 0.34, 320], [0.5, 0.28, 380]]) cloud(b, w * x, h * y, wide, '#5c6a80', '#2a3342', 0.92);
      b.times(70, () => {
        const [x, y, long] = [b.next(0.08, 0.92) * w, b.next(0.36, 0.86) * h, b.next(14, 34)];
        // Drops slant to the left: one of length 20 ends 20 lower and 5.2 further left.
        b.line([[x, y], [x - long * 0.26, y + long]], 1.6, faint('#a8bcd6', b.next(0.25, 0.7)));
      });
      for (const side of [-1, 1]) sprig(b, w / 2 + side * 330, h * 0.6, 74, '#6a5a48', 5);
      b.times(9, () => leaf(b, b.next(0.06, 0.94) * w, b.next(0.3, 0.9) * h, b.next(16, 26), b.next(0, 6), b.next() > 0.5 ? '#a8663a' : '#7c5236', 0.3));
    },
  },
  /** On a rare prize as it comes. */
  flash: {
    w: 128, h: 128,
    paint(_pen, b, w) {
      b.glow(w / 2, w / 2, w / 2, '#ffe9a8', 1, 1, true);
      // The points reach 61 of the 64 from middle to edge, so none is cut.
      star(b, w / 2, w / 2, w * 0.48, '#ffffff');
    },
  },
} satisfies Record<string, Mood>;

export async function paintMood(pen: SKRSContext2D, w: number, h: number, name: keyof typeof moods): Promise<void> {
  const mood: Mood = moods[name];
  // Width and height scale apart, so other proportions stretch the mood: victory at 430 x 380 is
  // halved in width only. The scale stays on the pen; a caller that draws on must save and restore
  // around this call.
  pen.scale(w / mood.w, h / mood.h);
  await mood.paint(pen, new Brush(pen, name), mood.w, mood.h);
}

/** Rays all round, broad and narrow in turn; they go out before its edge. */
function sun(pen: SKRSContext2D, x: number, y: number, radius: number, rays: number, colour: string, alpha: number): void {
  // `alpha` is the strength at the brightest ring, 0.4 of the way out.
  const light = pen.createRadialGradient(x, y, radius * 0.1, x, y, radius);
  for (const [at, part] of [[0, 0.4], [0.4, 1], [0.72, 0.5], [1, 0]]) light.addColorStop(at, faint(colour, alpha * part));
  pen.fillStyle = light;
  pen.beginPath();
  for (let i = 0; i < rays * 2; i++) {
    // Even wedges are broad, odd ones narrow. Twelve rays make 24 wedges, 15 degrees apart,
    // reaching about 5 or 2 degrees to each side.
    const [turn, half] = [(Math.PI * i) / rays, i % 2 ? 0.035 : 0.085];
    pen.moveTo(x, y);
    pen.lineTo(x + radius * Math.cos(turn - half), y + radius * Math.sin(turn - half));
    pen.lineTo(x + radius * Math.cos(turn + half), y + radius * Math.sin(turn + half));
    pen.closePath();
  }
  pen.fill();
}

/** An open lotus: three rounds of petals, the inner ones lighter. */
function bloom(b: Brush, x: number, y: number, size: number): void {
  const { pen } = b;
  b.glow(x, y - size * 0.5, size * 1.7, '#f2d8ff', 0.6, 1, true);
  for (const [petals, spread, long, light, dark] of [
    [7, 1.35, 1, '#e2b8ff', '#7a48c0'],
    [5, 0.95, 0.94, '#f2d8ff', '#a56ee0'],
    [3, 0.45, 0.84, '#ffffff', '#d8a8fa'],
  ] as const) {
    // From the sides to the middle, so that the front one lies above.
    const turns = Array.from({ length: petals }, (_, i) => ((2 * i) / (petals - 1) - 1) * spread).sort((one, other) => Math.abs(other) - Math.abs(one));
    // Seven petals with spread 1.35 stand at 0, 0.45, 0.9 and 1.35 radians to both sides. An odd
    // number gives one that is upright, and it is drawn last; a single petal would divide by zero.
    for (const turn of turns) {
      pen.save();
      pen.translate(x, y);
      pen.rotate(turn);
      pen.beginPath();
      pen.moveTo(0, 0);
      // Up the left side to the tip, then down the right as its mirror image. Up is negative, and
      // turning round the foot fans the petals out.
      pen.bezierCurveTo(-size * 0.42, -size * 0.35, -size * 0.22, -size * long * 0.85, 0, -size * long);
      pen.bezierCurveTo(size * 0.22, -size * long * 0.85, size * 0.42, -size * 0.35, 0, 0);
      pen.fillStyle = b.paint([light, dark], -size * long, 0);
      pen.fill();
      pen.lineWidth = Math.max(1, size * 0.02);
      pen.strokeStyle = faint('#ffffff', 0.5);
      pen.stroke();
      pen.restore();
    }
  }
}

/** A spark with four points. */
function star(b: Brush, x: number, y: number, size: number, colour: string): void {
  b.glow(x, y, size * 1.6, colour, 0.5, 1, true);
  // Eight corners in turn far out and close in, at 0.16 of the size. The far ones have even
  // numbers and so point right, down, left and up.
  b.shape(Array.from({ length: 8 }, (_, i) => {
    const far = i % 2 ? size * 0.16 : size;
    return [x + far * Math.cos((Math.PI * i) / 4), y + far * Math.sin((Math.PI * i) / 4)] as const;
  }), colour);
}
