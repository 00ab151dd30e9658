/*
 * Paints one of four named heroes as a half-length portrait made of vector paths. paintHero scales
 * the pen so that a design space of 316 by 353 fills the wanted size, wraps it in a Silk and runs
 * the hero's entry, then fades out the bottom. The entries paint from back to front, so the order
 * of their calls decides what covers what. Silk adds gradients, edges, mirroring and local
 * coordinates to the pen, and its methods leave the pen's transform as they found it. The name
 * must be one that heroes lists, since paintHero calls the entry without a check.
 */
import { Path2D, PathOp, type SKRSContext2D } from '@napi-rs/canvas';

/** Heroes of the investiture are thought out at this size, about this line. */
export const [WIDE, HIGH] = [316, 353];
/**
 * The mirror axis, x = 158. Half shapes that should join across the middle begin and end on it.
 */
const MIDDLE = WIDE / 2;

/**
 * One colour, or several spread evenly from the top of a shape to its foot. A list needs at least
 * two, because fill divides by one less than their number.
 */
type Paint = string | readonly string[];

const gold = ['#fff3c4', '#e2b04e', '#8a5a1c'];
const silver = ['#ffffff', '#b9cbe0', '#5c7390'];
const skin = ['#fdeadb', '#f3cfae', '#d9a27c'];
const flame = ['#fff3b0', '#ffb13c', '#e2451c'];

/** Paints as the other people are painted: plain shapes, light above, fine edges. */
class Silk {
  constructor(readonly pen: SKRSContext2D) {}

  /** What is given of a shape's right half is there on the left, too. */
  both(half: string): Path2D {
    // The matrix sends x to 316 - x, so 190 lands on 126. The union merges halves that meet at 158
    // into one outline, so an edge does not run down the middle; halves that stay clear of it,
    // such as ears, remain two patches.
    return new Path2D(half).op(new Path2D(half).transform({ a: -1, b: 0, c: 0, d: 1, e: WIDE, f: 0 }), PathOp.Union);
  }

  fill(path: string | Path2D, paint: Paint, edge?: string, width = 1.6): void {
    const { pen } = this;
    const shape = new Path2D(path);
    // The gradient follows the shape's own bounds, not the picture, so the same paint runs through
    // its whole range on a small knob and on a wide robe.
    const [, top, , foot] = shape.getBounds();
    const tone = pen.createLinearGradient(0, top, 0, foot);
    // A single colour is doubled so that the division below is by 1 and not by 0. Three colours
    // land at 0, 0.5 and 1.
    const colours = typeof paint === 'string' ? [paint, paint] : paint;
    colours.forEach((colour, i) => tone.addColorStop(i / (colours.length - 1), colour));
    pen.fillStyle = tone;
    pen.fill(shape);
    if (edge) this.line(shape, edge, width);
  }

  /**
   * For areas: both halves are filled as one shape. Open strokes go through lines instead.
   */
  twice(half: string, paint: Paint, edge?: string, width?: number): void {
    this.fill(this.both(half), paint, edge, width);
  }

  line(path: string | Path2D, colour: string, width: number): void {
    const { pen } = this;
    pen.lineCap = pen.lineJoin = 'round';
    pen.lineWidth = width;
    pen.strokeStyle = colour;
    pen.stroke(new Path2D(path));
  }

  /**
   * Strokes the two sides separately, since the union in both works on areas and would not keep an
   * open line as it is.
   */
  lines(half: string, colour: string, width: number): void {
    this.line(half, colour, width);
    this.mirrored(() => this.line(half, colour, width));
  }

  mirrored(draw: () => void): void {
    // Moves the origin to the right border and flips x, so what draw puts at 190 appears at 126.
    // Inside head it still mirrors about the face's middle, because head scales about the same
    // axis.
    this.at(WIDE, 0, 0, 1, draw, -1);
  }

  /**
   * Within draw, 0, 0 is the given point and the angle, in degrees, turns clockwise. The pen is
   * moved first, then turned, then scaled, so x and y are not affected by scale or flip. Saving
   * and restoring lets calls nest.
   */
  at(x: number, y: number, angle: number, scale: number, draw: () => void, flip = 1): void {
    const { pen } = this;
    pen.save();
    pen.translate(x, y);
    pen.rotate((angle * Math.PI) / 180);
    pen.scale(scale * flip, scale);
    draw();
    pen.restore();
  }

  /**
   * The colour must have six hex digits, because two more for the opacity are appended, and alpha
   * may be at most 1 to fit in them. With 0.6 the centre gets 153, "99", and the stop at 0.4 gets
   * 84, "54".
   */
  glow(x: number, y: number, r: number, colour: string, alpha = 0.6): void {
    const light = this.pen.createRadialGradient(x, y, 0, x, y, r);
    for (const [at, part] of [
      [0, 1],
      [0.4, 0.55],
      [0.75, 0.14],
      [1, 0],
    ])
      light.addColorStop(
        at,
        colour +
          Math.round(255 * alpha * part)
            .toString(16)
            .padStart(2, '0'),
      );
    this.pen.fillStyle = light;
    this.pen.fillRect(x - r, y - r, 2 * r, 2 * r);
  }

  disc(x: number, y: number, r: number, paint: Paint, edge?: string, width?: number): void {
    // Two half circles, since an arc that ends where it starts would draw nothing.
    this.fill(`M${x - r} ${y}A${r} ${r} 0 1 1 ${x + r} ${y}A${r} ${r} 0 1 1 ${x - r} ${y}Z`, paint, edge, width);
  }

  /** Cloth or water that flies along some points and turns over now and then. */
  ribbon(points: readonly (readonly [x: number, y: number])[], width: number, [light, mid, dark]: readonly string[], turns: number): void {
    // Twelve steps for each stretch between two points, so 11 points give 120. At least two points
    // are needed.
    const steps = 12 * (points.length - 1);
    // A point on a Catmull-Rom curve, which passes through the given points themselves: at t = 0
    // the formula gives b, at t = 1 it gives c.
    const at = (i: number): [number, number] => {
      // The last step belongs to the last stretch with t = 1. With three points, step 24 would
      // otherwise start a third stretch that does not exist.
      const [part, t] = [Math.min(points.length - 2, Math.floor(i / 12)), i === steps ? 1 : (i % 12) / 12];
      // The two points of the stretch and their outer neighbours; at the ends of the ribbon the
      // outermost point stands in for the neighbour it lacks.
      const [a, b, c, d] = [-1, 0, 1, 2].map((next) => points[Math.min(points.length - 1, Math.max(0, part + next))]);
      return [0, 1].map(
        (k) => 0.5 * (2 * b[k] + (c[k] - a[k]) * t + (2 * a[k] - 5 * b[k] + 4 * c[k] - d[k]) * t * t + (3 * b[k] - a[k] - 3 * c[k] + d[k]) * t ** 3),
      ) as [number, number];
    };
    const edges = Array.from({ length: steps + 1 }, (_, i) => {
      const [[x, y], [fromX, fromY], [toX, toY]] = [at(i), at(Math.max(0, i - 1)), at(Math.min(steps, i + 1))];
      // The direction is taken from the steps before and after. Where those coincide the length is
      // 0, and 1 keeps the division valid.
      const far = Math.hypot(toX - fromX, toY - fromY) || 1;
      // 1 is the front, -1 the back, 0 edge on. With turns = 4 the sign changes four times; with
      // 0.4 the value ends near 0.31, so the back is not shown.
      const face = Math.cos((Math.PI * turns * i) / steps);
      // Seen edge on, a fifth of the width remains, so the ribbon does not break up. Over the last
      // 15 percent it tapers to a quarter: a width of 25 seen flat ends with a half width of
      // 3.125.
      const half = (width / 2) * (0.2 + 0.8 * Math.abs(face)) * Math.min(1, 0.25 + (5 * (steps - i)) / steps);
      // The direction turned by a right angle, so that left and right lie across the ribbon.
      const [across, along] = [(-(toY - fromY) / far) * half, ((toX - fromX) / far) * half];
      return { left: [x + across, y + along], right: [x - across, y - along], face };
    });
    // Outlines come first, so the pieces cover their inner half. A pair of numbers becomes "x,y"
    // in the text, which a path accepts.
    for (const side of ['left', 'right'] as const) this.line(`M${edges.map((edge) => edge[side]).join('L')}`, dark, 3);
    // After slice(1), next is the edge at i + 1, so each piece spans from edges[i] to its
    // successor. Pieces follow the path, so where the ribbon crosses itself the later part lies on
    // top.
    edges.slice(1).forEach((next, i) => {
      const { left, right, face } = edges[i];
      const colour = face > 0 ? mid : dark;
      // Stroked in its own colour to close the hairline gaps that smoothing leaves between
      // neighbouring pieces.
      this.fill(`M${left}L${next.left}L${next.right}L${right}Z`, colour, colour, 0.7);
    });
    // Light runs along the side that is turned to us.
    for (const [share, thick, alpha] of [[0.24, 0.1, 'c0'], [0.62, 0.05, '70']] as const) {
      let line = '';
      edges.slice(0, -2).forEach(({ left, right, face }, i) => {
        // Skips stretches that show the back or stand nearly edge on. A new stretch starts with M,
        // so that no line is drawn across the gap.
        if (face > 0.3)
          line += `${i && edges[i - 1].face > 0.3 ? 'L' : 'M'}${left[0] + (right[0] - left[0]) * share} ${left[1] + (right[1] - left[1]) * share}`;
      });
      // The opacity is appended to the colour, so the first colour of a ribbon must be plain
      // six-digit hex.
      this.line(line, light + alpha, width * thick);
    }
  }

  /** Draws a head somewhat lower than it is thought out; a child's is round. */
  head(draw: () => void, wide = 1, high = 1): void {
    this.pen.save();
    // Scales about a fixed point and shifts it: y = 172 lands at 184, 12 lower. With high = 0.95,
    // y = 72 lands at 89.
    this.pen.translate(MIDDLE, 184);
    this.pen.scale(wide, high);
    this.pen.translate(-MIDDLE, -172);
    draw();
    this.pen.restore();
  }

  /** The face without its hair: `brow` is the colour of the brows, `iris` that of the eyes. */
  face(colours: readonly string[], brow: string, iris: string, mood = 0): void {
    // Needs three colours, light to dark. The neck is painted first in the darker two, then its
    // shadow, the ears and the face, each over the one before.
    this.fill('M134 146H182V196L158 212L134 196Z', [colours[2], colours[1]]);
    this.fill('M134 152Q158 186 182 152V166Q158 200 134 166Z', '#7a40306a');
    this.twice('M190 112C204 102 208 120 201 134C198 141 192 140 189 134Z', colours, '#9a6244', 1);
    this.twice('M158 70C188 70 198 90 196 116C194 140 182 158 168 168C164 171 160 172 158 172Z', colours, '#9a624480', 1.2);
    // The side that the light does not reach.
    this.fill('M122 122C126 146 138 162 152 170C140 168 124 154 120 128Z', '#b0704c66');
    for (const x of [134, 182]) this.glow(x, 142, 14, '#f08068', 0.2);
    const eye = (): void => {
      this.fill('M163 122C168 112 180 111 188 117C184 127 171 129 163 122Z', ['#dfe6f0', '#ffffff']);
      this.disc(175.5, 119.5, 6, [iris, iris, '#fff4d0']);
      this.disc(175.5, 119, 2.8, '#120d16');
      this.line('M163 121C168 111 181 110 189 116', '#1a1220', 2.4);
      // A negative mood lowers the inner ends and lifts the outer ones: -2 gives 106 inside and 98
      // outside, a fierce look. With 3 they are 101 and 103, nearly level.
      this.line(`M164 ${104 - mood}Q176 ${99 - mood / 2} 193 ${100 + mood}`, brow, 4.8);
    };
    eye();
    this.mirrored(eye);
    // Not part of the mirrored eye, so that the light comes from one side: both glints sit 2 left
    // of their pupils, at 175.5 and 140.5.
    for (const x of [138.5, 173.5]) this.disc(x, 117, 1.7, '#ffffff');
    this.line('M161 128L163 142Q158 146 154 143', '#b4714f', 1.5);
    this.line('M146 154Q158 159 171 152', '#8a4a3c', 2);
    this.line('M152 160Q158 162 164 160', '#b4714f70', 1.4);
  }

  /** A wheel that burns. */
  wheel(x: number, y: number, r: number): void {
    this.glow(x, y, r * 1.66, '#ff7a20', 0.8);
    // Eleven flames at 32.7 degrees make nearly a full turn. They are drawn for a radius of 34 and
    // scaled from there.
    for (let i = 0; i < 11; i++) this.at(x, y, i * 32.7, r / 34, () => this.fill('M-10 -30Q-12 -46 4 -58Q2 -46 12 -42Q16 -34 9 -28Z', flame));
    this.line(`M${x - r * 0.8} ${y}A${r * 0.8} ${r * 0.8} 0 1 1 ${x + r * 0.8} ${y}A${r * 0.8} ${r * 0.8} 0 1 1 ${x - r * 0.8} ${y}Z`, '#6b2f0c', r * 0.36);
    // The same circle, narrower: the darker ring below stays visible as a rim of 0.06 r on either
    // side.
    this.line(`M${x - r * 0.8} ${y}A${r * 0.8} ${r * 0.8} 0 1 1 ${x + r * 0.8} ${y}A${r * 0.8} ${r * 0.8} 0 1 1 ${x - r * 0.8} ${y}Z`, '#f2c25a', r * 0.24);
    // Each bar spans the whole width, so four of them make eight spokes.
    for (let i = 0; i < 4; i++) this.at(x, y, i * 45, r / 34, () => this.line('M0 -25V25', '#f2c25a', 4));
    this.disc(x, y, r * 0.24, flame, '#6b2f0c');
  }
}

/** The gods that a player's gear calls, by what the legends give them. */
const heroes: Readonly<Record<string, (s: Silk) => void>> = {
  'Na Tra': (s) => {
    const red = ['#ff9a84', '#e0342c', '#7c0f16'];
    s.glow(MIDDLE, 150, 170, '#ff6a30', 0.5);
    // His spear, and the sash that flies about him
    s.line('M40 330L74 62', '#3a1a10', 9);
    s.line('M40 330L74 62', '#c8402f', 5.4);
    s.at(76, 48, 7, 1, () => { s.fill('M0 -30Q14 -8 7 14H-7Q-14 -8 0 -30Z', silver, '#3a4a60'); s.fill('M-9 12Q-20 24 -8 36Q0 26 2 40Q14 30 9 12Z', flame); });
    s.ribbon([[96, 250], [34, 214], [24, 140], [72, 92], [158, 58], [238, 42], [290, 92], [284, 152], [258, 186], [276, 218], [308, 196]], 25, red, 4);
    // Bare arms, a vest, and lotus leaves about the neck
    s.twice('M158 196C182 200 212 206 226 224C238 244 240 284 236 330H158Z', skin, '#9a624480');
    s.twice('M158 200L186 204C204 214 212 250 208 330H158Z', ['#3fb8a2', '#1c665b', '#0d332e'], '#e2b04e', 3);
    // Outer petals first, the middle one last, so that it lies on top.
    for (const t of [-64, 64, -34, 34, 0]) s.at(158, 190, t, 1, () => s.fill('M-16 14Q-22 38 0 58Q22 38 16 14Z', ['#ffe3ec', '#f58fb2', '#c23d78'], '#8a2450'));
    // Comes after the body and so passes in front of it, while the long ribbon above runs behind.
    s.ribbon([[66, 250], [110, 262], [160, 276], [206, 304], [250, 340], [270, 350]], 29, red, 0.4);
    s.wheel(50, 284, 30);
    s.wheel(266, 284, 30);
    s.head(() => s.face(['#fff0e2', '#f9d6b6', '#e5ac86'], '#2a1a1c', '#7a3a1a', -2), 1.07, 0.95);
    s.line('M126 197C136 220 180 220 190 197', '#6b3f0c', 10);
    s.line('M126 197C136 220 180 220 190 197', '#f4c658', 6.6);
    s.line('M128 195C138 215 178 215 188 195', '#fff6d0', 1.6);
    // Must have the same stretch as the face, or the hair would not sit on it. It is a call of its
    // own because the neck ring is painted in between.
    s.head(
      () => {
        // Two knots of hair, as a boy has them
        const knot = (): void => {
          s.disc(206, 54, 24, ['#4a3d52', '#17111c']);
          s.line('M194 44Q206 36 220 46M192 56Q206 46 224 58', '#7a6a86', 2);
          s.fill('M184 72Q196 60 208 76L232 92L214 94L220 112L200 94L186 88Z', red, '#5a0a10', 1);
        };
        // Before the cap of hair, which then covers the foot of each knot.
        knot();
        s.mirrored(knot);
        s.fill('M118 118C108 78 128 50 158 50C188 50 208 78 198 118C196 100 190 90 180 84C174 92 168 94 162 84C156 96 146 96 140 84C128 92 122 102 118 118Z', [
          '#4a3d52',
          '#221925',
          '#130d17',
        ]);
        s.line('M130 74Q142 58 158 56M186 74Q176 60 166 57', '#8674907a', 2.4);
        s.disc(158, 98, 3.6, '#e0342c');
      },
      1.07,
      0.95,
    );
  },

  'Ngao Bính': (s) => {
    const sea = ['#e6fdff', '#63c4ec', '#1b5d9c'];
    const hair = ['#f4fbff', '#a9cdea', '#4f7db4'];
    s.glow(MIDDLE, 150, 175, '#3fa8f0', 0.55);
    // Water rises round him
    const wave = (): void => s.ribbon([[250, 336], [290, 290], [296, 236], [268, 190], [270, 140], [294, 100], [280, 58], [240, 56], [246, 80]], 30, sea, 0.3);
    wave();
    s.mirrored(wave);
    for (const [x, y, r] of [
      [98, 38, 6],
      [218, 38, 6],
      [20, 90, 5],
      [296, 92, 5],
      [60, 196, 4],
      [254, 196, 4],
      [84, 22, 3],
      [238, 24, 3],
    ])
      s.disc(x, y, r, sea, '#1b5d9c', 1);
    // The long hair goes in before the robe, so that it falls behind the shoulders.
    s.twice('M158 52C214 50 218 110 222 160C226 214 250 250 244 320H158Z', hair, '#3f6ba080');
    s.lines('M206 120C208 190 230 240 226 310M214 150C220 210 240 250 236 310', '#5c8cc290', 2.2);
    s.head(() => {
      // His horns are a young dragon's
      const horn = (): void => {
        s.line('M184 70C192 44 214 38 218 6M200 45C214 46 226 40 234 26M212 28C206 20 204 12 206 4', '#2f5f92', 12);
        // The same path in a narrower, lighter stroke leaves the darker one as an outline; many
        // cords and rings here are made this way.
        s.line('M184 70C192 44 214 38 218 6M200 45C214 46 226 40 234 26M212 28C206 20 204 12 206 4', '#8fd6f4', 8);
        s.line('M184 66C191 43 212 36 216 8M202 42C214 43 224 37 232 27', '#f2feff', 2.4);
      };
      // Before the face and hair, which hide the roots of the horns.
      horn();
      s.mirrored(horn);
    });
    s.twice('M158 198C184 200 218 208 236 226C252 250 254 290 254 330H158Z', ['#ffffff', '#cfe6f6', '#6fa3d0'], '#4f7db4');
    // Shoulders of scales
    const shoulder = (): void => {
      s.fill('M188 204C222 200 250 216 256 250C238 262 216 254 204 240C194 230 188 218 188 204Z', ['#9fe6f6', '#2f8fc8', '#14497e'], '#e2b04e', 3);
      for (const [x, y] of [
        [206, 220],
        [222, 222],
        [238, 230],
        [214, 234],
        [230, 240],
      ])
        s.line(`M${x - 7} ${y - 3}Q${x} ${y + 9} ${x + 7} ${y - 3}`, '#dffaff', 1.7);
    };
    shoulder();
    s.mirrored(shoulder);
    s.fill('M136 196L158 244L180 196L190 200L166 330H150L126 200Z', ['#2f7cc0', '#143a70'], '#e2b04e', 2.6);
    s.line('M140 206L176 262M176 206L140 262', '#e2b04e', 3);
    s.head(() => {
      s.face(['#fbfdff', '#e4eaf4', '#b6c6de'], '#5c86b4', '#1f8fd8', 0);
      s.twice('M192 110L222 96L212 112L224 118L208 126L214 136L194 136Z', sea, '#1b5d9c', 1.2);
      s.lines('M184 138Q188 143 192 138M178 145Q182 150 186 145M186 147Q189 151 192 146', '#3f9fd0', 1.6);
      s.twice('M190 84C206 124 200 190 214 234C186 206 190 156 191 116Z', hair, '#4f7db460');
      s.fill('M118 124C106 78 128 50 158 50C188 50 210 78 198 124C198 104 190 90 166 76C150 92 126 98 118 124Z', hair, '#4f7db480');
      s.line('M162 76C148 88 132 92 124 104M166 72C186 82 194 92 196 108M140 62Q150 56 162 56', '#5c8cc2a0', 2);
      s.fill('M158 86L163 95L158 106L153 95Z', ['#dffaff', '#1f8fd8'], '#ffffff', 1);
    });
    // The pearl that he guards
    s.glow(158, 284, 52, '#bff4ff', 0.95);
    // After the robe and its crossed bands, so that the pearl lies in front of them.
    s.disc(158, 284, 19, ['#ffffff', '#c4f0fa', '#6bb4dc'], '#e2b04e', 2);
    s.disc(151, 277, 5, '#ffffff');
  },

  'Ngộ Không': (s) => {
    const fur = ['#6b5664', '#352a38', '#15101a'];
    const red = ['#ff8a6a', '#d22f26', '#6e0d14'];
    s.glow(MIDDLE, 140, 170, '#ffb02e', 0.55);
    // Two long feathers of a pheasant
    const plume = (): void => {
      s.fill('M172 70C188 10 244 -14 300 26C252 12 212 34 186 78Z', ['#ffe08a', '#e0662a', '#8a1a18'], '#5a1410');
      s.line('M178 70C196 22 244 0 290 20M204 34L212 46M222 20L228 32M242 13L246 24M262 12L264 20', '#4a0f10', 1.8);
    };
    s.head(() => {
      // First of the head's parts, so that fur and circlet cover where the feathers begin.
      plume();
      s.mirrored(plume);
    });
    // The staff lies on his shoulders
    const rod = 'M14 262L302 150';
    // The staff precedes the armour, shoulder guards and scarf, which cover its middle.
    s.line(rod, '#1a0c0a', 17);
    s.line(rod, '#a8271f', 13);
    s.line('M14 258L300 147', '#ff9a7a', 2.6);
    // The caps continue the rod's slope and reach 4 beyond each end: at x = 10 its line is at
    // about 263.5, at x = 306 at 148.4. A change to the rod means new numbers here.
    for (const end of ['M10 263.5L48 248.700', 'M268 163.200L306 148.400']) {
      s.line(end, '#4a2a08', 20);
      s.line(end, '#f2c25a', 16);
      s.at(0, -4, 0, 1, () => s.line(end, '#fff6d0', 3));
    }
    // Armour of golden scales, a red scarf
    s.twice('M158 200C186 200 220 210 240 230C252 256 252 292 250 330H158Z', ['#f8d67c', '#c98a2a', '#5a3208'], '#3a1f06');
    // Odd rows are shifted by half a scale. The test on x keeps them symmetrical within the chest:
    // even rows lose 74 and 242, both exactly 84 away, and run from 88 to 228; odd rows run from
    // 81 to 235.
    for (let row = 0; row < 7; row++) for (let i = 0; i < 13; i++) {
      const [x, y] = [74 + i * 14 + (row % 2) * 7, 238 + row * 13];
      if (Math.abs(x - 158) < 84) s.line(`M${x - 7} ${y}Q${x} ${y + 13} ${x + 7} ${y}`, '#6b3f0ca0', 1.8);
    }
    const guard = (): void => {
      s.fill('M196 206C230 196 262 212 268 250C248 262 226 258 214 246C202 234 196 220 196 206Z', gold, '#4a2a08', 2);
      s.line('M204 210C230 204 252 218 258 246M212 222C230 218 242 228 246 248', '#7a4a12', 2.4);
      s.disc(232, 230, 7, red, '#4a2a08');
    };
    guard();
    s.mirrored(guard);
    s.twice('M158 186C186 184 208 196 212 210C206 230 180 238 158 238Z', red, '#4a0a0e');
    s.lines('M164 200Q186 200 204 210M162 216Q182 218 200 218', '#4a0a0e90', 2);
    s.fill('M170 230L200 306L182 300L174 318L156 236Z', red, '#4a0a0e');
    s.head(() => {
      // Fur, ears, and the bare heart of an ape's face
      s.twice('M196 100C222 84 236 106 226 130C218 148 200 148 192 138Z', fur, '#0d0810');
      s.twice('M202 108C216 100 222 112 216 126C210 136 202 136 198 130Z', ['#f6c49c', '#c97f54']);
      // Straight strokes give the fur its jagged outline; the half starts and ends at 158 so that
      // the two sides close into one head.
      s.twice(
        'M158 44L168 34L174 46L188 42L190 56L204 62L200 74L212 90L204 102L214 120L204 130L210 148L196 154L196 170L182 172L174 186L158 184Z',
        fur,
        '#0d0810',
      );
      s.twice('M158 92C164 78 190 76 196 100C198 122 190 134 184 142C188 164 174 178 158 178Z', ['#ffe6c8', '#f5bd8c', '#d58a58'], '#7a3f1e', 1.4);
      const eye = (): void => {
        s.fill('M162 112C168 100 186 98 194 106C192 122 174 128 162 120Z', '#c8402fb0');
        s.fill('M165 115C171 106 183 105 190 110C186 120 173 122 165 115Z', '#fff6d0');
        s.disc(177, 112, 5.6, ['#ffd23c', '#ff8a1c'], '#7a2a08', 1);
        s.disc(177, 112, 2.4, '#1a0c0a');
        // Here the glint is mirrored with the eye, so both lie towards the nose, at 175.4 and
        // 140.6.
        s.disc(175.4, 110, 1.4, '#ffffff');
        s.line('M163 116C170 104 184 103 193 108', '#1a0c0a', 2.8);
        s.line('M163 100Q178 88 198 92', '#2a1a1c', 5);
      };
      eye();
      s.mirrored(eye);
      s.line('M152 134Q155 138 158 134Q161 138 164 134', '#7a3f1e', 2.6);
      s.fill('M136 148Q158 158 181 145Q176 168 158 168Q142 168 136 148Z', ['#7a1a1c', '#4a0c10'], '#5a2412', 1.8);
      s.fill('M140 151Q158 159 177 148L175 154Q158 163 143 156Z', '#ffffff');
      // The circlet that tightens
      s.line('M116 92Q158 66 200 92', '#4a2a08', 13);
      s.line('M116 92Q158 66 200 92', '#f4c658', 9);
      s.line('M118 89Q158 64 198 89', '#fff8dc', 2);
      s.line('M158 78C146 78 142 64 152 60M158 78C170 78 174 64 164 60', '#4a2a08', 8);
      s.line('M158 78C146 78 142 64 152 60M158 78C170 78 174 64 164 60', '#f4c658', 4.6);
      s.disc(158, 79, 5, red, '#4a2a08');
    });
  },

  'Dương Tiễn': (s) => {
    const steel = ['#f6fbff', '#a9bdd6', '#4a5f80'];
    const night = ['#4a5c90', '#222f58', '#0c1228'];
    const hair = ['#4a5068', '#1c2030', '#0b0d16'];
    s.glow(MIDDLE, 140, 172, '#8fb4ff', 0.5);
    // A blade of three points and two edges
    s.line('M252 340L262 70', '#1a2236', 10);
    s.line('M252 340L262 70', '#c9a35a', 6);
    // The blade has its own origin at the top of the shaft. Its 2 degrees continue the shaft's
    // lean of 10 across 270, so both look like one piece.
    s.at(262, 80, 2, 1, () => {
      s.fill('M-8 8C-26 -4 -28 -26 -20 -44C-16 -30 -10 -26 -7 -24L0 -66L7 -24C10 -26 16 -30 20 -44C28 -26 26 -4 8 8Z', silver, '#2a3a54', 2);
      s.line('M0 -54V2', '#5c7390', 2);
      s.fill('M-10 6H10L7 20H-7Z', gold, '#4a2a08');
    });
    // The cloak, then the hair, then the armour: in this order the hair hangs over the cloak but
    // behind the breastplate.
    s.twice('M158 200C214 196 250 220 268 262C276 290 280 310 280 332H158Z', night, '#c9a35a', 2);
    s.twice('M158 56C206 56 210 104 212 150C214 190 222 210 216 240H158Z', hair);
    s.twice('M158 200C184 202 214 210 230 230C240 256 240 292 238 332H158Z', steel, '#2a3a54');
    s.lines('M164 262Q200 262 236 250M164 284Q200 284 238 272M164 306Q200 306 238 296', '#4a5f80', 2.2);
    const guard = (): void => {
      s.fill('M190 206C224 194 262 210 272 244L262 240L264 256L248 250L244 262C222 258 196 236 190 206Z', steel, '#c9a35a', 2.8);
      s.line('M202 212C226 206 246 218 254 240M206 222C222 222 234 232 240 248', '#4a5f80', 2.2);
    };
    guard();
    s.mirrored(guard);
    s.twice('M158 240C176 240 188 250 188 264C186 282 170 290 158 292Z', gold, '#4a2a08');
    s.disc(158, 264, 13, ['#dff4ff', '#3f8fe0', '#143a78'], '#fff3c4', 2);
    s.fill('M134 192L158 232L182 192L194 204L160 246H156L122 204Z', night, '#c9a35a', 2.4);
    s.head(() => {
      s.face(skin, '#141824', '#3a4a78', 3);
      s.twice('M190 82C204 120 202 184 212 224C188 204 190 150 191 112Z', hair);
      s.fill('M118 124C106 80 128 48 158 48C188 48 210 80 198 124C197 102 190 88 172 76L158 72L144 76C126 88 119 102 118 124Z', hair);
      s.line('M130 78Q142 60 158 58M186 78Q176 64 166 60', '#7886a88a', 2.4);
      // His crown, and the eye that sees through every disguise
      s.twice('M158 2L166 30L182 14L184 36L206 24Q206 50 190 66Q174 58 158 58Z', silver, '#2a3a54', 1.8);
      s.lines('M166 50L180 24M176 52L198 34', '#7c92b0', 1.8);
      s.line('M124 68Q158 50 192 68', '#4a2a08', 7);
      s.line('M124 68Q158 50 192 68', '#f2c25a', 4);
      s.fill('M158 18L165 36L158 50L151 36Z', ['#dff4ff', '#3f8fe0', '#143a78'], '#fff3c4');
      // The glow precedes the lid and pupil of the third eye, or it would wash them out.
      s.glow(158, 90, 26, '#ffe27a', 0.95);
      s.fill('M158 74Q169 90 158 106Q147 90 158 74Z', ['#fffbe6', '#ffe9a0'], '#a8641c', 2);
      s.disc(158, 90, 4.6, ['#ffb02e', '#d2441c']);
      s.disc(158, 90, 1.9, '#1a0c0a');
    });
    // The hound that never leaves him
    s.at(64, 262, 0, 1, () => {
      // Each part spreads these colours over its own height, so head and body stay apart although
      // they share a coat.
      const coat = ['#ffffff', '#dfe5f0', '#8b98b4'];
      s.fill('M-26 20C-46 40 -52 64 -52 96H58C56 60 46 36 28 20Z', coat, '#3a4560');
      s.fill('M-28 -18L-40 -66Q-14 -56 -6 -32ZM28 -18L40 -66Q14 -56 6 -32Z', coat, '#3a4560', 2);
      s.fill('M-27 -26L-34 -54Q-18 -46 -12 -32ZM27 -26L34 -54Q18 -46 12 -32Z', '#e0a8a8');
      s.fill(
        'M0 -40C26 -40 36 -22 32 -4C30 12 18 16 15 32C12 46 4 48 0 48C-4 48 -12 46 -15 32C-18 16 -30 12 -32 -4C-36 -22 -26 -40 0 -40Z',
        coat,
        '#3a4560',
        2,
      );
      s.fill('M0 -40C-8 -20 -6 10 0 26C6 10 8 -20 0 -40Z', '#8b98b466');
      for (const x of [-15, 15]) {
        s.fill(`M${x - 8} -8Q${x} -17 ${x + 8} -8Q${x} -1 ${x - 8} -8Z`, '#f0b030', '#141824', 2);
        s.disc(x, -9, 3, '#141824');
        s.disc(x - 1, -10.4, 1, '#ffffff');
      }
      s.fill('M-8 28Q0 22 8 28Q6 38 0 38Q-6 38 -8 28Z', '#141824');
      s.line('M0 38V42M-9 42Q-4 47 0 42Q4 47 9 42', '#3a4560', 1.8);
      s.line('M-28 52Q0 68 30 52', '#4a2a08', 10);
      s.line('M-28 52Q0 68 30 52', '#c8402f', 7);
      s.disc(1, 64, 7, gold, '#4a2a08');
    });
  },
};

/**
 * Accepts a missing name and answers false for it.
 */
export const isHero = (name: string | undefined): boolean => name !== undefined && name in heroes;

/** A hero from the hips up, who comes out of clouds; below him is room for his name. */
export function paintHero(pen: SKRSContext2D, w: number, h: number, name: string): void {
  pen.save();
  // From here on the heroes' own units apply, whatever size is wanted; if w and h have other
  // proportions than 316 to 353, the picture is stretched.
  pen.scale(w / WIDE, h / HIGH);
  const silk = new Silk(pen);
  heroes[name](silk);
  // What lies below goes out softly.
  pen.globalCompositeOperation = 'destination-out';
  // With this mode the gradient's opacity tells how much is taken away: nothing at 286, half at
  // 311, everything from 336 down to the border. It also removes whatever the canvas already held
  // there, so a background has to be added afterwards or kept on another canvas.
  const end = pen.createLinearGradient(0, 286, 0, 336);
  end.addColorStop(0, '#0000');
  end.addColorStop(1, '#000');
  pen.fillStyle = end;
  pen.fillRect(0, 286, WIDE, HIGH - 286);
  // Brings back the caller's blending mode along with the scale; without it, later painting would
  // go on erasing.
  pen.restore();
}
