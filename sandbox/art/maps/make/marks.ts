// What is drawn flat on the ground: the drum star, stairs, portals, jump rings, stepping stones, waterfalls; rails, inlays and
// scattered gold. Round things are seen slanted, like the ground.
import { DEEP, type Point } from './camera';
import { chance } from './chance';
import type { Line } from './lines';
import { noise } from './noise';
import { arch, band, circle, disc, downward, egg, layFlat, line, outward, type Pen, shape, turned } from './pen';
import type { Plan } from './plan';
import { angles, SIDES } from './round';

interface Place {
  x: number;
  y: number;
}
interface Round extends Place {
  r: number;
}
export interface Stair extends Place {
  /** Half its width. */
  wide: number;
  /** The height of the wall, and how far the stair runs out on the ground below. */
  step: number;
  /**
   * On the picture the stair takes step + run pixels downward from y; the share of the two decides
   * how much of each step is tread and how much is riser.
   */
  run: number;
}

/**
 * Angle 0 points right and, as y grows downward on a canvas, a quarter turn points down: on(0, 10)
 * is [10, 0] and on(Math.PI / 2, 10) is about [0, 10].
 */
const on = (angle: number, r: number): Point => [Math.cos(angle) * r, Math.sin(angle) * r];
/**
 * `much` is the opacity, from 0 to 1.
 */
const gold = (much: number): string => `rgba(206,170,100,${much})`;

const marks = {
  /** The bronze drum: a star, rings of teeth, dots and waves, let into the paving. */
  star(pen: Pen, mark: Round): void {
    const { r } = mark;
    // From here on positions are measured from the middle of the mark, which is why the shapes
    // below are centred on 0, 0 and sized as shares of r.
    layFlat(pen, mark);
    disc(pen, outward(pen, [[0, 'rgba(78,98,110,0.96)'], [0.55, 'rgba(70,90,103,0.95)'], [1, 'rgba(62,81,94,0.95)']], r * 0.1, r), 0, 0, r);
    // The order of painting matters: bands cover the disc, joints cut the bands, and rings drawn
    // afterwards hide the ends of the joints.
    band(pen, 'rgba(126,138,138,0.9)', r, r * 0.955);
    band(pen, 'rgba(84,105,115,0.9)', r * 0.88, r * 0.76);
    band(pen, 'rgba(80,101,112,0.9)', r * 0.6, r * 0.5);
    starStones(pen, r);
    // Each entry is the share of r, the line width and the opacity. The widths are fixed pixels,
    // so a small star gets relatively heavier rings. The shares 0.88, 0.76, 0.6 and 0.5 are the
    // edges of the bands above and must move with them.
    const rings = [[0.995, 7, 0.6], [0.955, 3, 0.55], [0.88, 4, 0.7], [0.76, 4, 0.7], [0.6, 3, 0.6], [0.5, 4, 0.7], [0.135, 3, 0.7]] as const;
    for (const [share, wide, much] of rings) circle(pen, gold(much), wide, r * share);
    starTeeth(pen, r * 0.945, r * 0.895, 96);
    starTeeth(pen, r * 0.59, r * 0.545, 60);
    for (const angle of angles(72)) disc(pen, gold(0.5), ...on(angle, r * 0.525), r * 0.006);
    starWaves(pen, r);
    // The drawing of the bird is 162 units wide, so at this scale it covers about 0.21 r. At 0.68
    // r it sits halfway between the rings at 0.6 and 0.76.
    for (const angle of angles(12)) turned(pen, angle, () => crane(pen, r * 0.0013), 0, -r * 0.68);
    for (const angle of angles(14)) {
      // Half the spacing of fourteen rays. Neighbouring rays therefore meet at 0.15 r, and the two
      // halves of one ray share the edge from the middle to its tip; their lighter and darker gold
      // makes that edge look like a ridge.
      const half = Math.PI / 14;
      shape(pen, gold(0.7), [[0, 0], on(angle - half, r * 0.15), on(angle, r * 0.47)]);
      shape(pen, 'rgba(134,114,78,0.75)', [[0, 0], on(angle + half, r * 0.15), on(angle, r * 0.47)]);
    }
    // Comes last to cover the spot where the tips of all the ray halves run together.
    disc(pen, 'rgba(232,205,140,0.85)', 0, 0, r * 0.07);
  },

  /** A stair down a wall: treads light, risers dark. */
  stairs,

  /** A stair of the place's own stone. */
  steps(pen: Pen, mark: Stair & { tone: string }): void {
    const { x, y, wide, step, run } = mark;
    stairs(pen, mark);
    // Multiplying can only darken: a white tone leaves the stair as it is, while a coloured one
    // tints it and keeps the difference between treads and risers. The stair must already be
    // painted when this is set.
    pen.globalCompositeOperation = 'multiply';
    pen.fillStyle = mark.tone;
    // The margins match the side walls in `stairs`: 13 beyond the width on both sides, 26 above y,
    // and down to 10 below the whole height. If those walls change, this rectangle must follow.
    pen.fillRect(x - wide - 13, y - 26, wide * 2 + 26, step + run + 36);
  },

  /** Where one leaves the map. */
  portal(pen: Pen, mark: Round): void {
    const { r } = mark;
    layFlat(pen, mark);
    disc(pen, 'rgba(24,38,50,0.75)', 0, 0, r);
    // The glow reaches half a radius past the stone and ends at opacity 0, so it fades into the
    // ground without a visible rim.
    disc(pen, outward(pen, [[0, 'rgba(248,231,182,0.62)'], [0.55, 'rgba(201,163,90,0.34)'], [1, 'rgba(201,163,90,0)']], r * 0.1, r * 1.5), 0, 0, r * 1.5);
    circle(pen, '#e2c47e', 5, r);
    circle(pen, '#e2c47e', 2.5, r * 0.8);
    for (const angle of angles(24)) disc(pen, '#f0d596', ...on(angle, r * 0.9), 3.4);
    // The rays end at 0.7 r, short of the inner circle at 0.8 r and the dots at 0.9 r.
    for (const angle of angles(8)) shape(pen, '#f0d596', [on(angle - 0.16, r * 0.26), on(angle, r * 0.7), on(angle + 0.16, r * 0.26)]);
  },

  /** Take-off stone: three feathers of wind point to the landing. */
  jump(pen: Pen, mark: Round & { to: Point }): void {
    const { x, y, r, to } = mark;
    layFlat(pen, mark);
    disc(pen, outward(pen, [[0, 'rgba(165,240,222,0.5)'], [1, 'rgba(63,184,162,0)']], r * 0.2, r * 1.6), 0, 0, r * 1.6);
    disc(pen, 'rgba(28,52,62,0.85)', 0, 0, r);
    circle(pen, '#a5f0de', 4, r);
    // The difference in y is divided by DEEP to get the direction over the ground, since the pen
    // already draws slanted. A landing 100 to the right and 100 * DEEP down gives 45 degrees. The
    // round shapes above do not care about the turn, so it comes only before the feathers.
    pen.rotate(Math.atan2((to[1] - y) / DEEP, to[0] - x));
    // Each pair is the offset along the jump and the size, so the feathers grow towards the
    // landing. They do not scale with r: the foremost tip lies at 32 + 13 * 1.1, about 46.
    for (const [at, size] of [[-22, 0.7], [4, 0.9], [32, 1.1]]) {
      shape(pen, '#c8f7ea', [[at - 13 * size, -22 * size], [at + 13 * size, 0], [at - 13 * size, 22 * size], [at - 3 * size, 0]]);
    }
  },

  /** Stepping stones through a ford. */
  stones(pen: Pen, mark: Round & { turn: number }): void {
    const { r } = mark;
    // The key holds nothing but the rounded x, so two fords with the same rounded x share a key.
    const random = chance(`stones ${Math.round(mark.x)}`);
    layFlat(pen, mark);
    // `turn` is in degrees, like the turn of a Crossing, while the canvas wants radians.
    pen.rotate((mark.turn * Math.PI) / 180);
    // Two rows, 60 apart before the scatter, run a little past the ford at both ends. With r = 50
    // the pairs stand at -60, -14 and 32, which makes six stones.
    for (let along = -r - 10; along < r + 20; along += 46) {
      for (const side of [-30, 30]) {
        const x = along + random.range(-8, 8);
        const y = side + random.range(-12, 12);
        const wide = random.range(17, 25);
        const deep = random.range(13, 18);
        // Three layers make one stone: a shadow 8 lower, the body, and a paler top that is smaller
        // and lifted by 3, which leaves a dark side showing below.
        egg(pen, 'rgba(10,28,40,0.5)', x, y + 8, wide, deep);
        egg(pen, '#7d8c8c', x, y, wide, deep);
        egg(pen, '#a3aea6', x, y - 3, wide - 4, deep - 4);
      }
    }
  },

  /** Water over the edge of the world; `seek`: up there, wherever the edge is. */
  fall(pen: Pen, { x, y: from, r, seek }: Round & { seek?: true }, { terrain, look }: Plan): void {
    let y = from;
    // Climbs 6 pixels at a time until the land value is no longer negative, so the start is found
    // to within one stride. From 100, with the edge at 85, it tries 94 and 88 and stops at 82. A
    // column used with `seek` must have land above it.
    if (seek) while (terrain.get('land', x, y) < 0) y -= 6;
    const random = chance(`fall ${Math.round(x)}`);
    const high = 400;
    // `light` stays a bare triple because it is put into rgba strings with different opacities
    // below. Any kind but lava gets the watery colours.
    const [body, light] = look.water.kind === 'lava' ? ['rgba(200,64,47,0.95)', '255,170,80'] : ['rgba(72,146,150,0.95)', '214,242,236'];
    const fill = downward(pen, [[0, body], [0.6, `rgba(${light},0.55)`], [1, `rgba(${light},0)`]], y, y + high);
    // Starts 10 above the edge so that no gap shows there, and widens by 6 percent towards the
    // foot, where the fill has faded to nothing.
    shape(pen, fill, [[x - r, y - 10], [x + r, y - 10], [x + r * 1.06, y + high], [x - r * 1.06, y + high]]);
    for (let i = 0; i < 70; i++) {
      const at = x + random.range(-0.95, 0.95) * r;
      // A strand begins at most 200 below the edge and is at most 190 long, so it ends by 390,
      // inside the 400 of the body.
      const top = y + random.range(-12, high * 0.5);
      const bottom = top + random.range(60, 190);
      pen.strokeStyle = `rgba(${light},${random.range(0.12, 0.5)})`;
      pen.lineWidth = random.range(1.5, 5);
      // The lower end moves outward by a twentieth of its distance from the middle, so the strands
      // spread with the body.
      line(pen, [[at, top], [at + (at - x) * 0.05, bottom]]);
    }
  },

  /** Sleepers and two rails along a line of points. */
  rails(pen: Pen, mark: Place & { line: Line }): void {
    // Gives each point its own directions along and across the way, taken from the neighbour
    // before to the neighbour after so that the rails bend evenly; an end point stands in for its
    // missing neighbour. Lengths are measured over the ground and y is then multiplied by DEEP
    // again. A way to the right gets across [0, DEEP], a way straight down gets [-1, 0].
    const way = mark.line.map(([x, y], i) => {
      const before = mark.line[Math.max(0, i - 1)];
      const after = mark.line[Math.min(mark.line.length - 1, i + 1)];
      const right = after[0] - before[0];
      const down = (after[1] - before[1]) / DEEP;
      // The 1 avoids a division by zero when both neighbours lie on the same spot.
      const long = Math.hypot(right, down) || 1;
      return { x, y, along: [right / long, (down / long) * DEEP], across: [-down / long, (right / long) * DEEP] };
    });
    pen.strokeStyle = 'rgba(30,22,24,0.35)';
    pen.lineWidth = 78;
    pen.lineJoin = 'round';
    line(pen, mark.line);
    // The distance left to the next sleeper carries over from piece to piece, so the spacing stays
    // even across joints. On a piece 60 long, sleepers lie at 0, 27 and 54, and the next piece
    // starts at 81 - 60 = 21. A piece of length 0 skips the loop and so never divides by zero.
    let rest = 0;
    for (let i = 0; i + 1 < way.length; i++) {
      const [a, b] = [way[i], way[i + 1]];
      const long = Math.hypot(b.x - a.x, (b.y - a.y) / DEEP);
      for (; rest < long; rest += 27) {
        const t = rest / long;
        const x = a.x + (b.x - a.x) * t;
        const y = a.y + (b.y - a.y) * t;
        const own = noise(x * 0.3, y * 0.3);
        // `p` runs across the way and `q` along it, both in ground units. The directions of the
        // piece's first point serve for the whole piece, so a tight bend needs short pieces.
        // `down` is a plain shift on the picture.
        const sleeper = (fill: string, down: number): void => {
          const corners = [[-39, -6], [39, -6], [39, 6], [-39, 6]];
          shape(pen, fill, corners.map(([p, q]): Point => [x + a.across[0] * p + a.along[0] * q, y + a.across[1] * p + a.along[1] * q + down]));
        };
        sleeper('rgba(14,10,14,0.6)', 4);
        sleeper(own < 0.4 ? '#6b4a34' : own < 0.6 ? '#7a573c' : '#5c402f', 0);
      }
      rest -= long;
    }
    // Each rail is stroked three times, from wide to narrow: a shadow 3 lower, the grey body 2
    // higher and a bright top 4 higher. These shifts make the rail stand up from the ground.
    for (const side of [-24, 24]) {
      for (const [colour, wide, down] of [['rgba(12,10,14,0.65)', 8, 3], ['#77757c', 6, -2], ['#c4bdb4', 2, -4]] as const) {
        pen.strokeStyle = colour;
        pen.lineWidth = wide;
        line(pen, way.map(({ x, y, across }): Point => [x + across[0] * side, y + across[1] * side + down]));
      }
    }
  },

  /** Eight blades let into the sand, points to the middle. */
  duel(pen: Pen, mark: Round): void {
    const { r } = mark;
    layFlat(pen, mark);
    band(pen, 'rgba(112,82,58,0.9)', r, r * 0.9);
    band(pen, 'rgba(150,60,44,0.85)', r * 0.985, r * 0.915);
    band(pen, 'rgba(112,82,58,0.9)', r * 0.26, 0);
    band(pen, 'rgba(222,180,96,0.9)', r * 0.235, r * 0.19);
    for (const angle of angles(48)) disc(pen, 'rgba(236,204,128,0.85)', ...on(angle, r * 0.95), r * 0.011);
    // The sword is drawn in hundredths of r: its point at 28 stays outside the middle plate, which
    // ends at 26, and its hilt ends at 87, inside the outer band that begins at 90.
    for (const angle of angles(8)) turned(pen, angle, () => sword(pen, r / 100));
    disc(pen, 'rgba(236,204,128,0.85)', 0, 0, r * 0.13);
  },

  /** The eight signs round the two fishes; light runs in the joints. */
  trigrams(pen: Pen, mark: Round): void {
    const { r } = mark;
    layFlat(pen, mark);
    disc(pen, 'rgba(40,46,78,0.92)', 0, 0, r);
    band(pen, 'rgba(88,96,134,0.9)', r * 0.95, r * 0.5);
    // The position in the list is the sign's number, 0 to 7, so each pattern of three whole or
    // broken lines appears once.
    for (const [sign, angle] of angles(8).entries()) turned(pen, angle, () => trigram(pen, r, sign));
    // The wide faint ring at 0.47 comes before the thin bright one at the same radius, which turns
    // it into a glow round the line.
    const rings = [[0.99, 10, '#a58a56'], [0.95, 4, '#c8b07a'], [0.5, 9, '#a58a56'], [0.47, 14, 'rgba(150,180,255,0.22)'], [0.47, 3, '#cfdcff']] as const;
    for (const [share, wide, colour] of rings) circle(pen, colour, wide, r * share);
    fishes(pen, r * 0.43);
  },

  /** Coins that rolled away. */
  coins(pen: Pen, mark: Round & { many: number }): void {
    const { r } = mark;
    const random = chance(`coins ${Math.round(mark.x)}`);
    layFlat(pen, mark);
    disc(pen, outward(pen, [[0, 'rgba(255,196,90,0.34)'], [1, 'rgba(255,170,70,0)']], r * 0.1, r), 0, 0, r);
    for (let i = 0; i < mark.many; i++) {
      const angle = random() * 6.3;
      // The power crowds the coins towards the middle; 0.5 would spread them evenly over the area.
      // A draw of 0.5 lands at about 0.62 r, so roughly half the coins lie within that.
      const [x, y] = on(angle, random() ** 0.7 * r);
      const size = random.range(5, 8.5);
      disc(pen, 'rgba(30,16,10,0.6)', x, y + 4, size * 1.1);
      disc(pen, '#b8782c', x, y, size);
      disc(pen, random() < 0.3 ? '#ffe9a0' : '#eeb848', x, y - 2, size * 0.8);
    }
  },

  /** Safe ground: whoever stands inside the ring is left in peace. `tone`: its light, as 'red,green,blue'. */
  haven(pen: Pen, mark: Round & { tone?: string }): void {
    const { r, tone = '63,184,162' } = mark;
    layFlat(pen, mark);
    // The light starts from nothing at half the radius and grows to the rim, which leaves the
    // middle of the ground clear. `tone` is pasted into the rgba text, so a hex colour would not
    // work here.
    disc(pen, outward(pen, [[0, `rgba(${tone},0)`], [1, `rgba(${tone},0.34)`]], r * 0.5, r), 0, 0, r);
    circle(pen, `rgba(${tone},0.85)`, 12, r);
    circle(pen, 'rgba(248,236,200,0.85)', 3.5, r * 1.012);
    circle(pen, 'rgba(248,236,200,0.85)', 3.5, r * 0.955);
    // Sets no colour or width itself and strokes with what the pen holds at that moment, so the
    // circles before it matter.
    const wave = (size: number): void => {
      pen.beginPath();
      pen.arc(0, 0, size, 0, Math.PI);
      pen.stroke();
    };
    // The number of waves grows with r, which keeps them about 99 apart along the ring at any
    // size; r = 170 gives ten.
    for (const angle of angles(Math.round(r / 17))) turned(pen, angle, () => [15, 6].forEach(wave), 0, -r * 0.93);
  },

  /** A chain that hangs between two rocks. */
  chain(pen: Pen, { x, y, to }: Place & { to: Point }): void {
    // Both ends hang in the air, so the chain is drawn straight on the picture without laying it
    // flat.
    const long = Math.hypot(to[0] - x, to[1] - y);
    const count = Math.round(long / 24);
    // A straight line plus a sag that is 0 at both ends and deepest in the middle: a chain 240
    // long has ten links and hangs 38 lower there.
    const at = (t: number): Point => [x + (to[0] - x) * t, y + (to[1] - y) * t + Math.sin(t * Math.PI) * long * 0.16];
    for (let i = 0; i < count; i++) {
      const here = at((i + 0.5) / count);
      // A point a tenth of a link further on gives the slope of the chain, so each link lies along
      // the curve.
      const next = at((i + 0.6) / count);
      const turn = Math.atan2(next[1] - here[1], next[0] - here[0]);
      for (const [wide, colour] of [[11, '#12142a'], [6, '#7a7890'], [2, '#c8c4d4']] as const) {
        pen.strokeStyle = colour;
        pen.lineWidth = wide;
        pen.beginPath();
        // Links take turns between 9 and 3 in half height, as if seen from the face and from the
        // edge. The end angle 7 is more than a full turn, which closes the ellipse.
        pen.ellipse(...here, 15, i & 1 ? 3 : 9, turn, 0, 7);
        pen.stroke();
      }
    }
  },

  /** The shadow that a long step throws on the one below. */
  lee(pen: Pen, mark: Place & { line: Line; deep: number }): void {
    // Each piece gets its own gradient from the height of its first point; the height of the next
    // point is not used, so the shadow follows a slanting line in level pieces.
    for (let i = 0; i + 1 < mark.line.length; i++) {
      const [[x, y], [next]] = [mark.line[i], mark.line[i + 1]];
      pen.fillStyle = downward(pen, [[0, 'rgba(14,14,30,0.42)'], [1, 'rgba(14,14,30,0)']], y, y + mark.deep);
      pen.fillRect(x, y, next - x, mark.deep);
    }
  },
};

/**
 * The union of marks below is derived from this: a new method in `marks` becomes a new kind, and
 * the type of its second parameter says which fields that mark must carry.
 */
type Marks = typeof marks;
/** What lies on the ground, and where. */
export type Mark = { [kind in keyof Marks]: { kind: kind } & Parameters<Marks[kind]>[1] }[keyof Marks];

export function drawMark(pen: Pen, mark: Mark, plan: Plan): void {
  // The compiler cannot tell that the method found by `kind` fits this very mark, hence the cast;
  // the Mark type guarantees it. The plan is handed to every kind, though only `fall` reads it.
  (marks[mark.kind] as (pen: Pen, mark: Mark, plan: Plan) => void)(pen, mark, plan);
}

function starStones(pen: Pen, r: number): void {
  pen.strokeStyle = 'rgba(16,26,38,0.35)';
  pen.lineWidth = 2.5;
  // Each row is a ring's outer and inner share of r and its number of joints. The counts drop
  // inwards because the rings get shorter.
  for (const [outer, inner, count] of [[0.955, 0.88, 64], [0.88, 0.76, 48], [0.76, 0.6, 40], [0.6, 0.5, 32]]) {
    for (const angle of angles(count)) line(pen, [on(angle, r * outer), on(angle, r * inner)]);
  }
}

function starTeeth(pen: Pen, outer: number, inner: number, count: number): void {
  // Takes 0.8 of half the spacing, so a fifth of the ring stays open between teeth: 96 teeth stand
  // 3.75 degrees apart and are 3 degrees wide. The base lies on `outer` and the point looks to the
  // middle.
  const half = (Math.PI / count) * 0.8;
  for (const angle of angles(count)) shape(pen, gold(0.42), [on(angle - half, outer), on(angle, inner), on(angle + half, outer)]);
}

function starWaves(pen: Pen, r: number): void {
  pen.lineWidth = 3.5;
  pen.strokeStyle = gold(0.46);
  // `arch` is given no colour, so the stroke must be set beforehand. Three arches of shrinking
  // size share one foot point.
  const wave = (): void => [0.042, 0.027, 0.012].forEach((size) => arch(pen, 0, r * 0.03, r * size * 1.5));
  for (const angle of angles(36)) turned(pen, angle, wave, 0, -r * 0.82);
}

function crane(pen: Pen, size: number): void {
  // The pen stays scaled when this returns, so the caller has to put it back before drawing
  // anything else.
  pen.scale(size, size);
  pen.fillStyle = gold(0.5);
  pen.beginPath();
  pen.moveTo(-84, 4);
  pen.quadraticCurveTo(-40, -10, -12, 0);
  pen.lineTo(10, -46);
  pen.quadraticCurveTo(20, -18, 26, -4);
  pen.lineTo(78, -12);
  pen.lineTo(30, 10);
  pen.lineTo(18, 44);
  pen.quadraticCurveTo(4, 22, -14, 12);
  pen.fill();
}

function stairs(pen: Pen, { x, y, wide, step, run }: Stair): void {
  const count = 15;
  const whole = step + run;
  // The whole height is shared by fifteen equal steps, each split into tread and riser as run is
  // to step. With step 150 and run 75, a step is 15 high: 5 of tread and 10 of riser.
  const high = whole / count;
  const rect = (fill: string, left: number, top: number, width: number, height: number): void => {
    pen.fillStyle = fill;
    pen.fillRect(left, top, width, height);
  };
  rect('rgba(8,16,28,0.34)', x + wide, y + 12, 46, whole - 8);
  for (let i = 0; i < count; i++) {
    const top = y + i * high;
    const tread = (high * run) / whole;
    // The extra half pixel overlaps the next strip, so no hairline shows between them at
    // fractional heights.
    rect(i % 2 ? '#929c99' : '#98a29e', x - wide, top, wide * 2, tread + 0.5);
    rect('#5b6a73', x - wide, top + tread, wide * 2, high - tread + 0.5);
    rect('rgba(255,244,222,0.3)', x - wide, top + tread - 1.6, wide * 2, 1.6);
  }
  // The carved middle lane.
  rect('rgba(44,62,76,0.92)', x - 46, y, 92, whole);
  pen.strokeStyle = 'rgba(201,163,90,0.6)';
  pen.lineWidth = 3;
  pen.strokeRect(x - 42, y + 3, 84, whole - 6);
  // Dividing by 6 puts the first of the seven pairs 26 below the top and the last 18 above the
  // foot, whatever the height.
  for (let i = 0; i < 7; i++) for (const side of [-18, 18]) arch(pen, x + side, y + 26 + (i * (whole - 44)) / 6, 14);
  for (const side of SIDES) {
    const middle = x + side * wide;
    // The dark block ends 22 lower than the light one painted over it, and that strip is the front
    // face of the side wall. Both come after the treads to cover their ends.
    rect('#47565f', middle - 13, y - 12, 26, whole + 22);
    rect('#aab2aa', middle - 13, y - 26, 26, whole + 14);
    for (let i = 1; i < 6; i++) rect('rgba(20,32,44,0.4)', middle - 13, y - 26 + (i * whole) / 6, 26, 2);
    egg(pen, '#c9a35a', middle, y + whole - 14, 12, 12);
  }
}

/** Its point to the middle. */
function sword(pen: Pen, size: number): void {
  // Scales the points and leaves the pen alone. The sword lies along the x axis with its point at
  // 28. The dark outline goes first; the two blade halves on it differ in tone, so the middle line
  // reads as an edge.
  const part = (fill: string, points: readonly Point[]): void => shape(pen, fill, points.map(([x, y]): Point => [x * size, y * size]));
  part('rgba(84,60,46,0.9)', [
    [28, 0], [36, -6.5], [66, -7.5], [66, -13], [72, -13], [72, -4.5], [87, -4.5], [87, 4.5], [72, 4.5], [72, 13], [66, 13], [66, 7.5], [36, 6.5],
  ]);
  part('rgba(240,226,190,0.9)', [[30, 0], [37, -4.5], [65, -5.5], [65, 0]]);
  part('rgba(186,164,128,0.9)', [[30, 0], [37, 4.5], [65, 5.5], [65, 0]]);
  part('rgba(214,164,76,0.95)', [[67, -11.5], [70.5, -11.5], [70.5, 11.5], [67, 11.5]]);
  part('rgba(150,60,44,0.95)', [[72, -2.8], [85, -2.8], [85, 2.8], [72, 2.8]]);
}

/** Three lines, whole or broken, as the digits of the sign's number are. */
function trigram(pen: Pen, r: number, sign: number): void {
  pen.strokeStyle = 'rgba(24,28,52,0.8)';
  pen.lineWidth = 5;
  // An eighth of pi is half the step between signs, so this joint falls between one sign and the
  // next.
  turned(pen, Math.PI / 8, () => line(pen, [[r * 0.5, 0], [r * 0.95, 0]]));
  for (let k = 0; k < 3; k++) {
    // The lowest bit is the line nearest the middle; a 1 is whole and a 0 is broken. Sign 6,
    // binary 110, is broken, whole, whole from the inside out.
    for (const [from, to] of (sign >> k) & 1 ? [[-0.15, 0.15]] : [[-0.15, -0.03], [0.03, 0.15]]) {
      const x = r * (0.6 + k * 0.105);
      // The widest and faintest rectangle goes first, so that the bright bar ends up on top of its
      // glow.
      for (const [grow, fill] of [[10, 'rgba(150,180,255,0.16)'], [5, 'rgba(150,180,255,0.3)'], [0, '#dfe8ff']] as const) {
        pen.fillStyle = fill;
        pen.fillRect(x - grow, from * r - grow, r * 0.05 + grow * 2, (to - from) * r + grow * 2);
      }
    }
  }
}

function fishes(pen: Pen, r: number): void {
  const [light, dark] = ['#c4cbe4', '#252a4c'];
  const quarter = Math.PI / 2;
  disc(pen, light, 0, 0, r);
  pen.fillStyle = dark;
  pen.beginPath();
  // The dark shape runs down the right rim, returns to the middle round the right of the lower
  // half circle, and goes up round the left of the upper one. It thus gains a lobe at the top and
  // leaves one to the light at the bottom, where the eyes of opposite colour go.
  pen.arc(0, 0, r, -quarter, quarter);
  pen.arc(0, r / 2, r / 2, quarter, -quarter, true);
  pen.arc(0, -r / 2, r / 2, quarter, -quarter);
  pen.fill();
  disc(pen, light, 0, -r / 2, r * 0.15);
  disc(pen, dark, 0, r / 2, r * 0.15);
}
