import { Path2D, type SKRSContext2D } from '@napi-rs/canvas';
import { Brush, faint, type Point } from './scenes/Brush';
import { crown, leaf, roof } from './scenes/things';

type Painter = (pen: SKRSContext2D, w: number, h: number, state: number) => void;

/** The body of the bottle within a picture of 220 x 300: liquid rises between its foot and its shoulder. */
const JAR = 'M42 108Q42 92 62 90H158Q178 92 178 108V238Q178 268 148 268H72Q42 268 42 238Z';

/** Things of single windows that hold or give off something. */
export const vessels = {
  /** The bottle of experience: glass, neck and cork. */
  'expvase/img_qf_p1': { w: 220, h: 300, paint(pen) {
    const b = new Brush(pen, 'bottle');
    b.glow(110, 180, 108, '#5fb4ec', 0.4, 1, true);
    b.oval(110, 276, 84, 12, '#05080d');
    pen.save();
    pen.lineWidth = 10;
    pen.strokeStyle = '#8fb8d8';
    pen.stroke(new Path2D(JAR));
    pen.fillStyle = b.paint(['#22364e', '#101a28'], 90, 268);
    pen.fill(new Path2D(JAR));
    pen.restore();
    b.box(84, 50, 52, 42, ['#5a7c9a', '#2c4258']);
    b.box(74, 82, 72, 12, ['#f8e7b6', '#a5752f']);
    b.box(78, 42, 64, 12, ['#cfe6f6', '#6f94b2']);
    b.shape([[90, 44], [94, 16], [126, 16], [130, 44]], ['#b88a52', '#6a4624'], true);
    for (const x of [84, 136]) b.ring(x, 66, 12, 12, 4, '#c9a35a');
  } },
  /** What is in it, and the light on the glass before that. */
  'expvase/img_qf_p3': { w: 220, h: 300, paint(pen) {
    const b = new Brush(pen, 'elixir');
    pen.clip(new Path2D(JAR));
    b.box(40, 86, 140, 184, ['#ffd76a', '#e8892a', '#8a3a1a']);
    b.times(22, (i) => b.ring(b.next(54, 166), b.next(110, 256), 2 + (i % 5), 2 + (i % 5), 1.6, faint('#fff3cf', b.next(0.3, 0.8))));
    b.box(54, 96, 10, 160, faint('#ffffff', 0.34));
  } },
  /** Its surface: two waves as long as the bottle is wide. */
  'expvase/img_qf_p2': { w: 272, h: 16, paint(pen, w, h) {
    const b = new Brush(pen, 'wave');
    const crest = (high: number, shift: number): Point[] => Array.from({ length: 69 }, (_, i) => [i * 4, h / 2 - high * Math.sin((4 * Math.PI * i * 4) / w + shift)] as const);
    b.shape([...crest(4, 1.6), [w, h], [0, h]], '#e8a33c');
    b.shape([...crest(5, 0), [w, h], [0, h]], '#ffdc7c');
  } },
  /** A stone of a way, and one that shines because the way has been gone. */
  'attackcity/img_gcld_lx1': { w: 44, h: 60, states: 2, paint(pen, w, h, state) {
    const b = new Brush(pen, 'stone');
    if (state) b.glow(w / 2, h / 2, 22, '#ffc95a', 0.9, 0.68, true);
    b.oval(w / 2, h / 2 + 3, 13, 6.5, '#0a0e14');
    b.oval(w / 2, h / 2, 13, 6.5, state ? ['#fff3cf', '#f0b84a'] : ['#6f7f92', '#38434f']);
  } },
  /** The meadow of a guild's beasts, seen from the hill. */
  'xianmengcorral/img_meadow': { w: 574, h: 436, paint(pen, w, h) {
    const b = new Brush(pen, 'pasture');
    b.band(0, 40, '#6ba6bc', '#dfe6b8');
    b.shape([[-40, 40], [60, 8], [170, 26], [300, 4], [430, 24], [540, 6], [640, 40]], ['#6f9a8a', '#8fb884'], true);
    b.band(30, h, '#86ac58', '#55853f', '#2c5a34');
    b.times(5, (i) => b.shape([[-60, 60 + 84 * i], [150, 40 + 84 * i], [360, 66 + 84 * i], [w + 60, 44 + 84 * i], [w + 60, 76 + 84 * i], [-60, 96 + 84 * i]], faint(i % 2 ? '#b4d070' : '#1e4a2a', 0.22), true));
    b.box(470, 14, 40, 26, ['#8a6440', '#4a3018']);
    roof(b, 490, 18, 74, 20, ['#c89a50', '#6a4420'], '#f0d080');
    for (const [x, r] of [[18, 24], [60, 17], [560, 22]] as const) crown(b, x, 30, r, '#24542e', '#78a848', 0.9, 22);
    // Trodden between the pens
    for (const x of [193, 381]) b.line([[x, 34], [x + 6, 150], [x - 6, 290], [x, h]], 9, '#b8a06a70');
    for (const y of [148, 292]) b.line([[0, y], [w / 2, y + 3], [w, y]], 8, '#b8a06a70');
    b.times(420, () => { const y = b.next(44, h); leaf(b, b.next(0, w), y, 5 + y / 42, b.next(-2.1, -1), b.next() < 0.5 ? '#a4cc64' : '#2f6234', 0.12); });
    b.times(90, () => b.oval(b.next(0, w), b.next(50, h), 2.1, 1.7, ['#ffffff', '#ffd66e', '#ffa6ba', '#c8baff'][Math.floor(b.next(0, 4))]));
  } },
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
  /** A breath of steam. */
  'jubaoding/img_steam': { w: 120, h: 120, paint(pen) {
    const b = new Brush(pen, 'steam');
    for (const [x, sway, shift] of [[34, 9, 0], [62, 13, 2], [88, 8, 4]] as const) {
      b.times(34, (i) => b.glow(x + sway * Math.sin(i / 5 + shift), 108 - 2.9 * i, 6 + i / 5, '#fffaf0', 0.5 * Math.sin((Math.PI * (i + 1)) / 35), 1, true));
    }
  } },
} satisfies Record<string, { w: number; h: number; states?: number; paint: Painter }>;

export const vesselOf = (path: string): { w: number; h: number; states?: number; paint: Painter } | undefined => vessels[path.replace(/\.\w+$/, '') as keyof typeof vessels];
