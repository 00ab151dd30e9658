/*
 * Paints the wide backgrounds of single windows, each kept under its picture's path with its size
 * in pixels. A paint function wraps the canvas context in a Brush and then works from the far
 * distance to the foreground, so each step may cover what came before and the order of calls is
 * part of the picture. Washes over the whole come last, or just before small lights that should
 * stay bright. The villa takes its courts from the layouts' folder, while the other scenes hold
 * their places as plain numbers. The record is spread into the vessels in vessels.ts, whose
 * vesselOf finds a scene by its path without the extension.
 */
import type { SKRSContext2D } from '@napi-rs/canvas';
import { courts } from '../../../layouts/flyswordvilla/courts';
import { Brush, faint } from './scenes/Brush';
import { crown, lantern, leaf, pagoda, pillar, pine, rock, roof, sword } from './scenes/things';

/**
 * A scene has one state, so paint takes no fourth argument; the wider Painter type in vessels.ts
 * still accepts it, because a function may ignore trailing arguments.
 */
interface Stage {
  w: number;
  h: number;
  /**
   * The size comes in again as w and h, so that places can be fractions of it. Many heights are
   * fixed numbers all the same, so a new size alone does not rescale a scene.
   */
  paint(pen: SKRSContext2D, w: number, h: number): void;
}

/** Grounds of single windows, on which things stand at places that their layouts know. */
export const stages = {
  /** The road at dusk, on which carts stand side by side. */
  'westernheaven/img_road': {
    w: 966,
    h: 294,
    paint(pen, w, h) {
      const b = new Brush(pen, 'road');
      b.box(0, 0, w, 150, ['#26264e', '#6a4a78', '#d08a72', '#ffd29a']);
      // The light goes down before the disc of the sun, which would otherwise be veiled by it.
      // Both stand at 0.72 of the width, about x 696, where the road below narrows to its far end
      // at y 152.
      b.glow(w * 0.72, 130, 220, '#ffdca0', 0.7);
      b.oval(w * 0.72, 118, 24, 24, '#fff0c8');
      b.ridge(150, 84, ['#5a4a7c', '#a8748a'], { count: 7, form: 1.8, rim: '#ffe0c050' });
      b.ridge(158, 46, ['#3a3c60', '#5c5070'], { count: 9, form: 2 });
      // The pagodas are anchored at y 156, six below the horizon; the ground that follows starts
      // at 150 and hides their feet.
      for (const [x, size] of [
        [86, 60],
        [w - 70, 76],
      ] as const)
        pagoda(b, x, 156, size, 3, '#33284a', ['#4c3a5c', '#241c38'], '#ffdc90', '#ffc890');
      b.box(0, 150, w, h - 150, ['#5c6a4c', '#33462f', '#10180f']);
      // The road comes from afar and passes by
      b.shape(
        [
          [-300, 176],
          [w * 0.3, 168],
          [w * 0.62, 164],
          [w * 0.72, 152],
          [w * 0.75, 152],
          [w * 0.82, 166],
          [w + 300, 176],
          [w + 300, 226],
          [w * 0.5, 234],
          [-300, 226],
        ],
        ['#e0b888', '#b08662', '#7a5c48'],
        true,
      );
      // Ruts start and end ten pixels outside the picture, so no line end shows. Their points bend
      // by -5 to +3 and thus lie between y 185 and 221, within the road's edges of 176 and 226 at
      // the sides.
      for (const [y, alpha] of [
        [190, 0.35],
        [206, 0.45],
        [218, 0.3],
      ] as const)
        b.line(
          [
            [-10, y],
            [w * 0.3, y - 5],
            [w * 0.7, y + 3],
            [w + 10, y - 2],
          ],
          3,
          faint('#5a4032', alpha),
        );
      b.times(60, () => b.oval(b.next(0, w), b.next(176, 226), b.next(1.5, 4), b.next(1, 2.2), faint(b.next() < 0.5 ? '#fff0d0' : '#5a4032', 0.5)));
      b.times(260, () => {
        // About three blades in ten go to the strip above the road and the rest below it, which
        // leaves the roadway nearly bare. Since the size grows with y, a blade at 156 gets 9.2 and
        // one at 294 gets 13.8, so the near grass looks larger.
        const y = b.next() < 0.3 ? b.next(156, 168) : b.next(232, h);
        leaf(b, b.next(0, w), y, 4 + y / 30, b.next(-2.1, -1), b.next() < 0.5 ? '#7c9a50' : '#26402a', 0.14);
      });
      // Four posts cut the width into five stretches of 189 to 205 pixels. Each has an arm of 14
      // to the right, and the lantern hangs below the arm's end.
      for (const x of [194, 383, 572, 761]) {
        b.line(
          [
            [x, 172],
            [x, 110],
          ],
          4,
          '#2a2030',
        );
        b.line(
          [
            [x, 114],
            [x + 14, 114],
          ],
          3,
          '#2a2030',
        );
        lantern(b, x + 14, 130, 8, '#ff9a3c', 8);
      }
      b.box(0, h - 84, w, 84, [faint('#0a0e14', 0), faint('#0a0e14', 0.86)]);
    },
  },
  /** One mine: two galleries, each with room for five, and the veins in the rock behind. */
  'temporalmine/img_mine': {
    w: 754,
    h: 522,
    paint(pen, w, h) {
      const b = new Brush(pen, 'galleries');
      b.box(0, 0, w, h, ['#2a2430', '#3a2f34', '#1c1820']);
      // The height of 522 puts the two floors at about 201 and 452. Everything in a gallery is
      // measured from its foot or from top, 196 above, so moving a foot moves the whole gallery.
      for (const foot of [h * 0.385, h * 0.865]) {
        const top = foot - 196;
        b.box(0, top, w, 214, ['#171219', '#40333a', '#5c4840']);
        b.times(46, () => rock(b, b.next(0, w), b.next(top + 30, foot - 10), b.next(40, 90), b.next(30, 70), faint('#6a5450', 0.5), faint('#2a2028', 0.7)));
        b.times(7, (i) => {
          // Veins lie 104 apart with up to 20 of play, from about 60 to 684. The remainder is zero
          // for 0, 3 and 6, so three of the seven are greenish and four blue.
          const [x, y, colour] = [60 + i * 104 + b.next(-20, 20), top + b.next(64, 100), i % 3 ? '#4aa4ff' : '#7fe0c8'];
          b.glow(x, y, 46, colour, 0.5);
          // The tall middle shard comes last and so stands in front of the two that lean outwards.
          for (const [aside, high] of [
            [-9, 14],
            [9, 12],
            [0, 24],
          ])
            b.shape(
              [
                [x + aside - 6, y + 8],
                [x + aside * 1.5, y - high],
                [x + aside + 6, y + 8],
              ],
              ['#ffffff', colour, '#1c3a6a'],
            );
        });
        // Sleepers and rails run through
        b.box(0, foot - 8, w, 40, ['#8a6a50', '#4a3830', '#241c1e']);
        // Thirty sleepers at 26 pixels reach exactly 754, the width. They are wider below than
        // above, 17 against 13, which makes them lie flat; the rails must follow to run over them.
        b.times(30, (i) =>
          b.shape(
            [
              [i * 26, foot + 2],
              [i * 26 + 13, foot + 2],
              [i * 26 + 15, foot + 17],
              [i * 26 - 2, foot + 17],
            ],
            ['#7a5638', '#3a2820'],
          ),
        );
        for (const y of [foot + 3, foot + 14]) {
          b.box(0, y, w, 3.5, '#c8d0dc');
          b.box(0, y + 3.5, w, 2, '#3a4450');
        }
        // Six pillars at 4, 153 and so on to 749 bound five bays. A lantern hangs 74 further on,
        // in the middle of its bay, and the sixth pillar gets none because no bay follows it. The
        // glows at 78 + 149 * i below rest on the same numbers and must change with them.
        for (let i = 0; i <= 5; i++) {
          const x = 4 + i * 149;
          pillar(b, x, 17, top + 16, foot, '#4a3020', '#a8774c');
          if (i < 5) lantern(b, x + 74, top + 42, 8, '#ffb040', 12);
        }
        // The beam comes after the pillars and covers their heads, which start ten pixels below
        // its upper edge.
        b.box(0, top + 6, w, 15, ['#a8774c', '#4a3020']);
        b.times(5, (i) => b.glow(78 + i * 149, foot - 60, 90, '#ffc070', 0.22));
      }
      b.times(120, () => b.oval(b.next(0, w), b.next(0, h), b.next(1, 2.4), 1.4, faint('#ffe0b0', b.next(0.1, 0.5))));
    },
  },
  /** The villa of swords at nightfall: seven courts on the mountain, with a way from one to the next. */
  'flyswordvilla/img_villa': {
    w: 992,
    h: 462,
    paint(pen, w, h) {
      const b = new Brush(pen, 'villa');
      b.box(0, 0, w, h, ['#141c40', '#3c4478', '#8a6a8c', '#c89a88']);
      b.glow(w * 0.5, 90, 260, '#ffd8b0', 0.5);
      b.oval(w * 0.5, 74, 34, 34, '#fff4dc');
      b.ridge(250, 210, ['#3a4474', '#7c6a90'], { count: 5, form: 1.7, rim: '#ffe8d050' });
      b.mist(236, 50, '#ffd8c8', 0.4);
      b.ridge(330, 190, ['#2c3a60', '#4c5a78'], { count: 7, form: 2, rim: '#ffe0d030' });
      b.mist(320, 60, '#e8c8d0', 0.34);
      b.ridge(h, 200, ['#22344c', '#1c2c3c', '#101a26'], { count: 6, form: 2.2 });
      for (const [x, y, size] of [
        [304, 150, 84],
        [688, 146, 90],
        [50, 318, 70],
        [944, 322, 76],
        [496, 196, 120],
      ] as const)
        pagoda(b, x, y, size, 3, '#2a2c48', ['#4a6a80', '#22344c'], '#ffdc90', '#ffd8a0');
      // Dropping the first court shifts the index by one, so courts[i] is the one before [x, y].
      // Three courts would give two ways, a single one none. The strokes go from widest to
      // narrowest, which leaves a dark edge, and the courts painted next cover the ends.
      courts.slice(1).forEach(([x, y], i) => {
        const [fromX, fromY] = courts[i];
        for (const [width, colour] of [
          [20, '#141c2c'],
          [14, '#8a8490'],
          [9, '#b8aca8'],
        ] as const)
          b.line(
            [
              [fromX, fromY + 10],
              [(fromX + x) / 2 + 14, (fromY + y) / 2 + 12],
              [x, y + 10],
            ],
            width,
            colour,
          );
      });
      // Shadow, side and floor are three ovals, each higher than the last, that together look like
      // a thick disc of stone.
      for (const [x, y] of courts) {
        b.oval(x, y + 26, 100, 26, '#0e1622');
        b.oval(x, y + 14, 98, 27, ['#4a5468', '#222c3c']);
        b.oval(x, y + 6, 96, 26, ['#d0c4bc', '#8a8490']);
        b.ring(x, y + 6, 74, 19, 2, '#6a6676');
        for (const side of [-1, 1]) {
          sword(b, x + side * 82, y + 10, 64, side * 0.1, '#dff0ff', '#5a7090');
          b.glow(x + side * 82, y - 14, 22, '#9fd0ff', 0.3);
        }
      }
      // The last argument turns its sign at the middle, 496, so the pines of both halves mirror
      // each other.
      for (const [x, y, high] of [
        [30, 452, 84],
        [120, 458, 56],
        [372, 456, 62],
        [620, 456, 60],
        [872, 458, 58],
        [962, 452, 88],
      ] as const)
        pine(b, x, y, high, '#101c24', '#3c6458', x < w / 2 ? 0.2 : -0.2);
      crown(b, 310, 296, 26, '#3a2038', '#e08aa0', 0.8, 24);
      crown(b, 690, 300, 28, '#3a2038', '#e08aa0', 0.8, 24);
      b.strew(60, '#ffd8e0', [0, 60, w, h], 1.8, 0.7);
      b.box(0, 0, w, h, [faint('#0b0e14', 0.3), faint('#0b0e14', 0.08), faint('#0b0e14', 0.4)]);
    },
  },
  /** The meadow of a guild's beasts at dusk, seen from the hill. */
  'xianmengcorral/img_meadow': {
    w: 574,
    h: 436,
    paint(pen, w, h) {
      const b = new Brush(pen, 'pasture');
      b.box(0, 0, w, 44, ['#4a3c74', '#d0788a', '#ffc890']);
      b.glow(430, 34, 120, '#ffe0a0', 0.8);
      b.shape(
        [
          [-40, 40],
          [60, 8],
          [170, 26],
          [300, 4],
          [430, 24],
          [540, 6],
          [640, 40],
        ],
        ['#5c4c78', '#8a6a80'],
        true,
      );
      // The ground starts at 30, above the lower edge of the sky at 44, and so cuts off the feet
      // of the hills without a gap.
      b.box(0, 30, w, h - 30, ['#98945c', '#4c6a48', '#1c3a3a']);
      b.times(5, (i) =>
        b.shape(
          [
            [-60, 60 + 84 * i],
            [150, 40 + 84 * i],
            [360, 66 + 84 * i],
            [w + 60, 44 + 84 * i],
            [w + 60, 76 + 84 * i],
            [-60, 96 + 84 * i],
          ],
          faint(i % 2 ? '#e8b870' : '#142c34', 0.2),
          true,
        ),
      );
      b.box(470, 14, 40, 26, ['#5a3c34', '#2c1c24']);
      b.box(484, 22, 12, 12, '#ffd890');
      roof(b, 490, 18, 74, 20, ['#a8703c', '#4a2c24'], '#f0c080');
      for (const [x, r] of [
        [18, 24],
        [60, 17],
        [560, 22],
      ] as const)
        crown(b, x, 30, r, '#2a3444', '#a88a58', 0.9, 22);
      // Trodden between the pens
      for (const x of [193, 381])
        b.line(
          [
            [x, 34],
            [x + 6, 150],
            [x - 6, 290],
            [x, h],
          ],
          9,
          '#c89a7060',
        );
      for (const y of [148, 292])
        b.line(
          [
            [0, y],
            [w / 2, y + 3],
            [w, y],
          ],
          8,
          '#c89a7060',
        );
      b.times(420, () => {
        const y = b.next(44, h);
        leaf(b, b.next(0, w), y, 5 + y / 42, b.next(-2.1, -1), b.next() < 0.4 ? '#c8b068' : '#1e4640', 0.12);
      });
      // Posts stand where the trodden paths cross. The middle cell measures 188 by 144 and has
      // room for the fence of 178 by 138 in vessels.ts, so these numbers belong together.
      for (const x of [193, 381])
        for (const y of [150, 294]) {
          b.line(
            [
              [x, y + 10],
              [x, y - 26],
            ],
            4,
            '#2a1c20',
          );
          lantern(b, x, y - 30, 7, '#ffb040', 0);
          b.glow(x, y, 70, '#ffb860', 0.4, 0.6);
        }
      // The dusk tints the meadow but spares most of the sky. The sparks come after it and keep
      // their full colour.
      b.box(0, 30, w, h - 30, [faint('#ff9a5a', 0.14), faint('#4a2a6c', 0.14), faint('#1c1c4c', 0.26)]);
      b.strew(50, '#fff0a0', [0, 50, w, h], 1.6, 0.9);
    },
  },
} satisfies Record<string, Stage>;
