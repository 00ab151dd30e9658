import { Path2D, type SKRSContext2D } from '@napi-rs/canvas';
import { Brush, faint, type Point } from './scenes/Brush';
import { stages } from './stages';

type Painter = (pen: SKRSContext2D, w: number, h: number, state: number) => void;

/** The flask of experience within a picture of 220 x 300: a round belly below a neck. */
const FLASK = 'M84 58V94A88 88 0 1 0 136 94V58Z';

/** A fruit that hangs from its twig: green, then ripe. */
const fruit =
  (isRipe: boolean): Painter =>
  (pen, w, h) => {
    const b = new Brush(pen, 'fruit');
    b.glow(w / 2, h / 2 + 8, 50, isRipe ? '#ffc95a' : '#7ad08a', isRipe ? 0.9 : 0.4, 1, true);
    b.line(
      [
        [w / 2 + 8, 0],
        [w / 2 + 2, 10],
        [w / 2, 24],
      ],
      4,
      '#6a4624',
    );
    b.oval(w / 2, h / 2 + 8, 41, 41, isRipe ? ['#ffe9a0', '#f0a035', '#a84a1c'] : ['#b8e08a', '#4c8a48', '#1e4a30']);
    b.ring(w / 2, h / 2 + 8, 41, 41, 2, isRipe ? '#fff3cf' : '#cdebb0');
    for (const [side, size] of [
      [-1, 30],
      [1, 24],
    ])
      b.shape(
        [
          [w / 2, 18],
          [w / 2 + side * size * 0.5, 6],
          [w / 2 + side * size, 16],
          [w / 2 + side * size * 0.5, 24],
        ],
        ['#a8e07a', '#3a7a3c'],
        true,
      );
  };

/** Things of single windows that hold or give off something. */
const vessels = {
  ...stages,
  /** The flask's back: the light round it, and dark glass. */
  'expvase/img_qf_p1': { w: 220, h: 300, paint(pen) {
    const b = new Brush(pen, 'bottle');
    b.glow(110, 178, 110, '#5fb4ec', 0.5, 1, true);
    b.oval(110, 276, 74, 13, '#05080d');
    b.shape([[60, 258], [160, 258], [176, 284], [44, 284]], ['#8a5a2c', '#3a2212']);
    b.line([[52, 272], [168, 272]], 3, '#c9a35a');
    pen.fillStyle = b.paint(['#3a5878', '#16263a', '#0d1624'], 90, 266);
    pen.fill(new Path2D(FLASK));
  } },
  /** What is in it. */
  'expvase/img_qf_p3': { w: 220, h: 300, paint(pen) {
    const b = new Brush(pen, 'elixir');
    pen.clip(new Path2D(FLASK));
    b.box(20, 86, 180, 184, ['#ffe08a', '#f0a035', '#a8431c']);
    b.glow(110, 190, 70, '#fff0b0', 0.6, 1, true);
    b.times(26, (i) => b.ring(b.next(40, 180), b.next(116, 252), 2 + (i % 5), 2 + (i % 5), 1.6, faint('#fff3cf', b.next(0.3, 0.8))));
  } },
  /** Its front: the rim of the glass and the light on it, the neck with its collar, and the cork. */
  'expvase/img_qf_p4': { w: 220, h: 300, paint(pen) {
    const b = new Brush(pen, 'glass');
    pen.lineWidth = 9;
    pen.strokeStyle = b.paint(['#d6ecfa', '#8fb8d8', '#5a86a8'], 58, 266);
    pen.stroke(new Path2D(FLASK));
    b.ring(110, 178, 70, 70, 9, faint('#ffffff', 0.5), 2.7, 4.1);
    b.ring(110, 178, 70, 70, 7, faint('#ffffff', 0.4), 4.3, 4.5);
    b.ring(110, 178, 74, 74, 5, faint('#ffffff', 0.2), 0.2, 1.1);
    b.shape([[88, 48], [93, 16], [127, 16], [132, 48]], ['#c99a60', '#6a4624']);
    b.box(76, 44, 68, 15, ['#eaf6ff', '#7fa4c2']);
    b.box(78, 80, 64, 13, ['#f8e7b6', '#a5752f']);
    for (const side of [-1, 1]) b.line([[110, 92], [110 + side * 16, 106], [110 + side * 10, 122]], 3, '#c8402f');
    b.oval(110, 94, 9, 9, ['#ff8a72', '#a8281c']);
  } },
  /** Its surface: two waves as long as the belly is wide. */
  'expvase/img_qf_p2': {
    w: 352,
    h: 16,
    paint(pen, w, h) {
      const b = new Brush(pen, 'wave');
      const crest = (high: number, shift: number): Point[] =>
        Array.from({ length: 89 }, (_, i) => [i * 4, h / 2 - high * Math.sin((4 * Math.PI * i * 4) / w + shift)] as const);
      b.shape([...crest(4, 1.6), [w, h], [0, h]], '#e8a33c');
      b.shape([...crest(5, 0), [w, h], [0, h]], '#ffdc7c');
    },
  },
  /** A stone of a way, and one that shines because the way has been gone. */
  // The world steps back behind a great blow.
  'common/img_tm2': { w: 8, h: 8, paint(pen, w, h) {
    pen.fillStyle = '#000';
    pen.fillRect(0, 0, w, h);
  } },
  'attackcity/img_gcld_lx1': { w: 64, h: 44, states: 2, paint(pen, w, h, state) {
    const b = new Brush(pen, 'stone');
    if (state) b.glow(w / 2, h / 2, 31, '#ffb338', 1, 0.68, true);
    b.oval(w / 2, h / 2 + 4, 15, 8, '#0a0e14');
    b.oval(w / 2, h / 2, 15, 8, state ? ['#ffffff', '#ffc94a'] : ['#8a9bb0', '#3e4a58']);
    if (state) b.ring(w / 2, h / 2, 15, 8, 1.6, '#fff3cf');
  } },
  /** Where the first three of an arena stand. */
  'arena/img_podium': { w: 600, h: 118, paint(pen) {
    const b = new Brush(pen, 'podium');
    for (const [x, top, wide] of [[6, 34, 192], [402, 34, 192], [200, 4, 200]]) {
      b.shape([[x + 16, top], [x + wide - 16, top], [x + wide, top + 28], [x, top + 28]], ['#d8644a', '#a83a28']);
      b.shape([[x + 34, top + 5], [x + wide - 34, top + 5], [x + wide - 24, top + 23], [x + 24, top + 23]], ['#f0d08a', '#c9924a']);
      b.box(x, top + 28, wide, 118 - top - 28, ['#6e2018', '#2a0c0a']);
      b.box(x, top + 28, wide, 4, ['#f8e7b6', '#a5752f']);
      b.box(x, 114, wide, 4, '#8a6230');
      for (const at of [x + 2, x + wide - 2]) b.line([[at, top + 30], [at, 116]], 3, '#a5752f');
    }
  } },
  'putitree/img_fruit_0': { w: 104, h: 116, paint: fruit(false) },
  'putitree/img_fruit_1': { w: 104, h: 116, paint: fruit(true) },
  /** A pen on the meadow, seen from above its gate. */
  'xianmengcorral/img_fence': { w: 178, h: 138, paint(pen, w, h) {
    const b = new Brush(pen, 'fence');
    b.oval(w / 2, 86, 74, 16, faint('#0a140c', 0.55));
    const rail = (y: number, far: number, thick: number): void => {
      for (const lower of [0, thick * 2.2]) b.line([[w / 2 - far, y + lower], [w / 2 + far, y + lower]], thick, lower ? '#6a4a2a' : '#8f683c');
      b.times(6, (i) => b.box(w / 2 - far + (i * 2 * far) / 5 - thick * 0.7, y - thick * 2, thick * 1.4, thick * 6.4, ['#b08a54', '#4e3420']));
    };
    rail(24, 70, 3);
    b.line([[w / 2 - 70, 24], [8, h - 26]], 4, '#7c5a34');
    b.line([[w / 2 + 70, 24], [w - 8, h - 26]], 4, '#7c5a34');
    rail(h - 26, 80, 5);
  } },
  /** A flash of light on gold. */
  'common/img_glint': {
    w: 96,
    h: 96,
    paint(pen, w) {
      const b = new Brush(pen, 'glint');
      const middle = w / 2;
      b.glow(middle, middle, 34, '#ffe9a8', 0.9, 1, true);
      for (const [far, thin] of [
        [46, 3.4],
        [20, 4.4],
      ] as const) {
        b.shape(
          Array.from({ length: 8 }, (_, i) => {
            const [turn, r] = [(i * Math.PI) / 4 + (far < 40 ? Math.PI / 4 : 0), i % 2 ? thin : far];
            return [middle + r * Math.cos(turn), middle + r * Math.sin(turn)] as const;
          }),
          '#ffffff',
        );
      }
    },
  },
  /** A breath of steam. */
  'jubaoding/img_steam': { w: 120, h: 120, paint(pen) {
    const b = new Brush(pen, 'steam');
    for (const [x, sway, shift] of [[34, 9, 0], [62, 13, 2], [88, 8, 4]] as const) {
      b.times(34, (i) => b.glow(x + sway * Math.sin(i / 5 + shift), 108 - 2.9 * i, 6 + i / 5, '#fffaf0', 0.5 * Math.sin((Math.PI * (i + 1)) / 35), 1, true));
    }
  } },
} satisfies Record<string, { w: number; h: number; states?: number; paint: Painter }>;

export const vesselOf = (path: string): { w: number; h: number; states?: number; paint: Painter } | undefined =>
  vessels[path.replace(/\.\w+$/, '') as keyof typeof vessels];
