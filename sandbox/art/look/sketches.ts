import type { SKRSContext2D } from '@napi-rs/canvas';
import type { PictureRecipe } from '../../pictures';
import { drawEmotion } from './emotions';
import { drawEmblem, drawPiece, drawText, piece, relief, type PieceLook, type Tone, tones } from './pieces';
import type { SceneName } from '#game/ui/scenery';
import { paintScene, paintStrip, placeOf, sceneNames } from './scenes';
import { moods, paintMood } from './moods';
import { subjects, type Subject } from './subjects';
import { vesselOf } from './vessels';
import { paintPiece, paintTree } from './festivals';
import { HIGH, isHero, paintHero, WIDE } from './heroes';
import { type ItemLook, paintItem } from './items/paintItem';
import { mix } from './mix';
import { thingOf } from './things';

/** A picture as asked for; a list may give its size, words and emblem, else its name tells. */
export interface Ask extends PictureRecipe {
  path: string;
}

interface Scene extends Parts {
  pen: SKRSContext2D;
  w: number;
  h: number;
  state: number;
  states: number;
}

interface Parts {
  ask: Ask;
  /** Codes in the file's name: its parts between "_", "-" and digits. */
  codes: Set<string>;
  name: string;
  subject: Subject;
  emblem: string;
  tone: Tone;
}

interface Sketch {
  w: number;
  h: number;
  states?: number;
  draw(scene: Scene): Promise<void> | void;
}

interface Rule {
  when(parts: Parts & { w: number; h: number }): boolean;
  sketch: Sketch | ((parts: Parts & { w: number; h: number }) => Sketch);
}

export function parts(ask: Ask): Parts {
  const folder = ask.path.slice(0, ask.path.lastIndexOf('/') + 1);
  const name = ask.path.slice(folder.length).replace(/\.\w+$/, '');
  const codes = new Set(name.toLowerCase().split(/[_\-\d]+/).filter(Boolean));
  const text = `${folder} ${name}`.toLowerCase();
  const subject = subjects.find(({ words }) =>
    words.split(' ').some((word) => (word.length > 4 ? text.includes(word) : new RegExp(`(^|[^a-z])${word}`).test(text))),
  )!;
  const emblems = subject.emblems.split(' ');
  return { ask, codes, name, subject, emblem: ask.emblem ?? emblems[mix(name) % emblems.length], tone: ask.tone ?? subject.tone };
}

export function sketchOf(ask: Ask): Sketch {
  const known = parts(ask);
  const states = ask.states ?? 1;
  const size = { ...known, w: ask.w ?? 0, h: (ask.h ?? 0) / states };
  const { sketch } = rules.find((rule) => rule.when(size))!;
  return typeof sketch === 'function' ? sketch(size) : sketch;
}

const has = (...words: string[]) => ({ codes }: Parts): boolean => words.some((word) => codes.has(word));

/** A piece stretched over the whole picture. */
function whole(name: string, look: PieceLook = {}, w = piece(name).w, h = piece(name).h): Sketch {
  return { w, h, states: piece(name).states, draw: ({ pen, w, h, state }) => drawPiece(pen, name, 0, 0, w, h, { state, ...look }) };
}

/** A piece in its own proportions, as large as fits, in the middle. */
function fitted(name: string, look: PieceLook = {}): Sketch {
  const { w: pw, h: ph, states } = piece(name);
  return {
    w: pw,
    h: ph,
    states,
    draw: ({ pen, w, h, state }) => {
      const k = Math.min(w / pw, h / ph);
      return drawPiece(pen, name, (w - pw * k) / 2, (h - ph * k) / 2, pw * k, ph * k, { state, ...look });
    },
  };
}

/** The thing that an emblem stands for, in the middle; false where the emblem says it better. */
function drawThing({ pen, w, h, emblem, ask }: Scene): boolean {
  const size = Math.min(w, h);
  const thing = thingOf(emblem, size, ask.tone);
  if (!thing) return false;
  pen.translate((w - size) / 2, (h - size) / 2);
  paintItem(pen, size, thing);
  return true;
}

/** The emblem alone, or the thing that it stands for. Of two frames the second is what is over: read, taken. */
const emblemAlone: Sketch = {
  w: 64,
  h: 64,
  draw: (scene) => {
    const { pen, w, h, emblem, tone, state, states } = scene;
    if (states === 2 && state === 1) pen.globalAlpha = 0.35;
    if (!drawThing(scene)) return drawEmblem(pen, emblem, w / 2, h / 2, Math.min(w, h) * 0.86, tone);
  },
};

const digits: Record<string, { face: string[]; line: string; italic: boolean; weight: number }> = {
  damage: { face: ['#ffffff', '#ffe9b0', '#f0a63c'], line: '#3a1606', italic: true, weight: 900 },
  critical: { face: ['#fff3b0', '#ff8a2a', '#d81f14'], line: '#2a0505', italic: true, weight: 900 },
  heal: { face: ['#f2ffe0', '#8bf04a', '#2f9c1c'], line: '#0b2606', italic: true, weight: 900 },
  power: { face: ['#fffbe6', '#f2cd76', '#b9772a'], line: '#2c1505', italic: true, weight: 800 },
  level: { face: ['#ffffff', '#f4dfae'], line: '#14100a', italic: false, weight: 800 },
  // Over the world
  hurt: { face: ['#ffe6dc', '#ff6d55', '#b5160f'], line: '#2a0505', italic: true, weight: 900 },
  beast: { face: ['#f6fffb', '#86ecd2', '#1d8b7a'], line: '#06251f', italic: true, weight: 900 },
  spirit: { face: ['#ffffff', '#eec0ff', '#9f4bef'], line: '#1f0936', italic: true, weight: 900 },
  exp: { face: ['#ffffff', '#b4deff', '#3f8ff5'], line: '#0a1a38', italic: true, weight: 900 },
  silver: { face: ['#ffffff', '#dde6f2', '#8a9db6'], line: '#131a26', italic: true, weight: 800 },
};

/** Codes of the glyph sheets for numbers over the world. */
const fightDigits: Record<string, keyof typeof digits> = {
  hit: 'damage',
  crit: 'critical',
  hurt: 'hurt',
  heal: 'heal',
  beast: 'beast',
  spirit: 'spirit',
  exp: 'exp',
  ydsz: 'silver',
  ybsz: 'power',
  zbsz: 'beast',
  xw: 'spirit',
};

/** Faces of the words over the world. */
const shoutFaces: Partial<Record<Tone, [face: string[], line: string]>> = {
  gold: [['#ffffff', '#ffe9b0', '#f0a63c'], '#3a1606'], jade: [digits.beast.face, digits.beast.line], violet: [digits.spirit.face, digits.spirit.line],
  leaf: [digits.heal.face, digits.heal.line], steel: [digits.silver.face, digits.silver.line], blue: [digits.exp.face, digits.exp.line],
};

/** Signs of picture fonts that players would not read as they stand. */
const readable: Record<string, string> = { 次: 'lần', 折: '0%', 第: 'tầng', 层: 'tầng', 级: 'cấp', '：': ':' };

/** Characters in one row of equal cells, as picture fonts want them. */
function digitRow(characters: string, kind: keyof typeof digits): Sketch {
  const cells = [...characters];
  const look = digits[kind];
  return {
    w: cells.length * 30,
    h: 40,
    draw: ({ pen, w, h }) => {
      const cell = w / cells.length;
      const size = Math.min(h * 0.84, cell * 1.25);
      cells.forEach((character, i) => {
        const sign = readable[character] ?? character;
        const fitting = sign.length > 1 ? (size * 1.5) / sign.length : size;
        pen.font = `${look.weight} ${fitting}px "Be Vietnam Pro${look.italic ? ' Italic' : ''}"`;
        pen.textAlign = 'center';
        const { actualBoundingBoxLeft: left, actualBoundingBoxRight: right } = pen.measureText(sign);
        // A wide slanted letter must not reach into the next cell.
        const line = fitting * 0.16;
        const fit = Math.min(1, (cell - line) / (left + right));
        const past = Math.max(0, right * fit + line / 2 - cell / 2);
        pen.save();
        pen.translate((i + 0.5) * cell - past, h / 2 + size * 0.36);
        pen.scale(fit, 1);
        drawText(pen, sign, 0, 0, { ...look, size: fitting });
        pen.restore();
      });
    },
  };
}

/** Words as a picture, as large as they fit, and no higher than that part of it. */
function words(face: string[], line: string, weight = 800, part = 0.62): Sketch {
  return {
    w: 160,
    h: 40,
    draw: ({ pen, w, h, ask, subject }) => {
      const lines = (ask.text ?? subject.title).split('\n');
      pen.font = `${weight} 100px "Be Vietnam Pro"`;
      const widest = Math.max(...lines.map((text) => pen.measureText(text).width));
      // A low picture holds nothing but its words.
      const isLow = h <= 24 || h / lines.length < 20;
      const fitting = ((w - (isLow ? 4 : 8)) / widest) * 100;
      const highest = (h / lines.length) * (isLow ? (lines.length > 1 ? 0.84 : 0.76) : part);
      // Low letters lose their marks: there long words are drawn narrower, not lower.
      const size = isLow ? Math.min(highest, fitting / 0.6) : Math.min(highest, fitting);
      pen.save();
      pen.translate(w / 2, h / 2);
      pen.scale(Math.min(1, fitting / size), 1);
      lines.forEach((text, i) => drawText(pen, text, 0, size * (0.34 + 1.15 * (i - (lines.length - 1) / 2)), { size, weight, face, line }));
      pen.restore();
    },
  };
}

const gold = ['#fffbe8', '#f3cf7d'];

/** Words that stand where other reminders have a heading in plain text. */
const heading: Sketch = {
  w: 196,
  h: 28,
  draw: ({ pen, h, ask, subject }) => {
    const text = ask.text ?? subject.title;
    const size = h * 0.64;
    pen.font = `600 ${size}px "Be Vietnam Pro"`;
    drawText(pen, text, h * 0.07 + pen.measureText(text).width / 2, h / 2 + size * 0.36, { size, weight: 600, face: ['#f0d596'], lineWidth: 0 });
  },
};

function button({ codes, name, w, h, ask }: Parts & { w: number; h: number }): Sketch {
  if (w && h && Math.abs(w - h) < Math.max(w, h) * 0.25) return discButton;
  const kind = codes.has('yellow') ? 'gold' : codes.has('red') ? 'red' : codes.has('green') || codes.has('blue') ? 'jade' : 'quiet';
  const size = (h || (/_s\d*$/.test(name) ? 38 : 50)) < 44 ? 's' : h > 57 ? 'l' : 'm';
  const ground = whole(`btn-${kind}-${size}`);
  // Words are set on the button by its screen; only a picture whose list gives words carries them itself.
  return ask.text
    ? {
        ...ground,
        draw: async (scene) => {
          await ground.draw(scene);
          // As the labels of other buttons.
          await (kind === 'gold' ? words(['#753500'], 'transparent', 600, 0.5) : words(['#fff4de'], '#0b0e14', 600, 0.5)).draw({ ...scene, h: scene.h - 4 });
        },
      }
    : ground;
}

/** An emblem in a round disc that answers the pointer. */
const discButton: Sketch = {
  w: 72,
  h: 72,
  states: 3,
  draw: async ({ pen, w, h, state, emblem, tone, subject }) => {
    const k = Math.min(w, h) / 84;
    await drawPiece(pen, 'icon-function', (w - 96 * k) / 2, (h - 84 * k) / 2 - 2 * k, 96 * k, 108 * k, functionLook(emblem, tone, subject, state));
  },
};

/** The main screen's icon: emblem in a bronze disc, its name below when there is room. */
const functionIcon: Sketch = {
  w: 96,
  h: 108,
  states: 3,
  draw: async ({ pen, w, h, state, emblem, tone, subject, ask }) => {
    const k = w / 96;
    await drawPiece(pen, 'icon-function', 0, 0, w, 108 * k, functionLook(emblem, tone, subject, state));
    if (!ask.text || h < 90 * k) return;
    pen.font = '700 100px "Be Vietnam Pro"';
    // High and narrow: phones show all of it at half its size, and marks fill in where letters are low. All but the longest are
    // equally narrow, so that a row of icons reads as one.
    const size = 19 * k;
    const fitting = ((w - 2 * k) / pen.measureText(ask.text).width) * 100;
    pen.translate(w / 2, Math.min(101.5 * k, h - 5.5 * k));
    pen.scale(Math.min(0.74, fitting / size), 1);
    drawText(pen, ask.text, 0, 0, { size, weight: 700, lineWidth: size * 0.24 });
  },
};

function functionLook(emblem: string, tone: Tone, subject: Subject, state: number): PieceLook {
  // The emblem tells best what it is about.
  const { disc } = subjects.find(({ emblems }) => emblems.split(' ').includes(emblem)) ?? subject;
  const swap: Record<string, string> = disc ? { '#2f7f74': disc[0], '#0e2b2c': disc[1] } : {};
  return { state, swap, slots: { emblem: relief(emblem, 48, 44, 46, tone), name: '' } };
}

/** Painted ground: fills the picture without being squeezed. */
const scenery: Sketch = {
  w: 1920,
  h: 1080,
  draw: async ({ pen, w, h, name, subject }) => {
    const k = Math.max(w / 1920, h / 1080);
    // Half of them are seen in a mirror, and each is tinted by what it is about.
    if (mix(name) % 2) {
      pen.translate(w, 0);
      pen.scale(-1, 1);
    }
    await drawPiece(pen, 'bg-scene', (w - 1920 * k) / 2, (h - 1080 * k) / 2, 1920 * k, 1080 * k);
    if (!subject.disc) return;
    pen.globalCompositeOperation = 'soft-light';
    pen.fillStyle = subject.disc[0];
    pen.fillRect(0, 0, w, h);
    pen.globalCompositeOperation = 'source-over';
  },
};

/** A figure in the night sky: what the stars before it outline. */
const skyFigure: Sketch = {
  w: 400,
  h: 400,
  draw: async ({ pen, w, h, emblem, tone, name }) => {
    const sky = pen.createRadialGradient(w / 2, h / 2, 0, w / 2, h / 2, w / 2);
    for (const [at, colour] of [[0, 'rgba(34,58,112,.95)'], [0.7, 'rgba(14,24,54,.9)'], [1, 'rgba(8,12,28,0)']] as const) sky.addColorStop(at, colour);
    pen.fillStyle = sky;
    pen.fillRect(0, 0, w, h);
    pen.fillStyle = '#dfe9ff';
    for (let n = 0; n < 90; n++) {
      const [angle, far, size] = [mix(`${name}a${n}`) % 628, mix(`${name}r${n}`) % 90, mix(`${name}s${n}`) % 10];
      pen.globalAlpha = 0.15 + size / 20;
      pen.fillRect(w * (0.5 + (Math.cos(angle / 100) * far) / 200), h * (0.5 + (Math.sin(angle / 100) * far) / 200), 1 + size / 7, 1 + size / 7);
    }
    pen.globalAlpha = 0.2;
    await drawEmblem(pen, emblem, w / 2, h / 2, w, tone);
    pen.globalAlpha = 1;
  },
};

/** The boxes of a guild: of wood, of bronze, of jade. */
const guildBoxes: readonly ItemLook[] = [
  { form: 'chest', material: 'wood', tone: 'copper' },
  { form: 'chest', material: 'bronze', tone: 'orange', rank: 1 },
  { form: 'chest', material: 'jade', tone: 'jade', rank: 3 },
];

/** A hero on the list of the gods before the bronze drum, his name below. */
const listedHero: Sketch = {
  w: WIDE,
  h: HIGH,
  draw: async (scene) => {
    const { pen, w, h, emblem, tone, ask } = scene;
    const drum = w * 0.94;
    await drawPiece(pen, 'ornament-drum', (w - drum) / 2, 4, drum, drum, {});
    if (isHero(ask.text)) paintHero(pen, w, h, ask.text!);
    else await drawEmblem(pen, emblem, w / 2, 4 + drum / 2, drum * 0.56, tone);
    pen.translate(20, h - 50);
    await words(gold, '#03201c').draw({ ...scene, w: w - 40, h: 50 });
  },
};

/** Keeps what is drawn next within the scooped corners of a thin frame. */
function insideFrame(pen: SKRSContext2D, w: number, h: number): void {
  const [edge, scoop] = [2, 9];
  pen.beginPath();
  pen.arc(edge, edge, scoop, Math.PI / 2, 0, true);
  pen.arc(w - edge, edge, scoop, Math.PI, Math.PI / 2, true);
  pen.arc(w - edge, h - edge, scoop, -Math.PI / 2, Math.PI, true);
  pen.arc(edge, h - edge, scoop, 0, -Math.PI / 2, true);
  pen.closePath();
  pen.clip();
}

/** An event's banner and the ground of its window show one place. */
const placeOfEvent = (emblem: string, tone: Tone, path: string): SceneName => placeOf(emblem, tone, path.replace(/\D+/g, ' '));

/** A banner: a landscape that is dark where the words stand, and what it is about. */
const banner: Sketch = {
  w: 640,
  h: 240,
  draw: async ({ pen, w, h, emblem, tone, ask }) => {
    insideFrame(pen, w, h);
    await paintStrip(pen, w, h, placeOfEvent(emblem, tone, ask.path), [emblem, tone]);
    await drawPiece(pen, 'frame-thin', 0, 0, w, h);
  },
};

/** A place behind a window, or the strip of an event that happens there, with its words. */
function place(name: SceneName, isStrip: boolean): Sketch {
  if (!isStrip) return { w: 1000, h: 560, draw: ({ pen, w, h }) => paintScene(pen, w, h, name) };
  return { w: 600, h: 90, draw: async (scene) => {
    const { pen, w, h, ask } = scene;
    await paintStrip(pen, w, h, name);
    pen.translate(h * 1.15, h * 0.15);
    if (ask.text) await words(gold, '#0b0e14').draw({ ...scene, w: w * 0.42, h: h * 0.7 });
  } };
}

/** News as large as an event: the emblem in its disc, the name on a plate below. */
const opening: Sketch = {
  w: 560,
  h: 240,
  draw: async (scene) => {
    const { pen, w, h } = scene;
    const disc = h * 0.5;
    await drawPiece(pen, 'plate-center', 0, h * 0.42, w, h * 0.5);
    pen.save();
    pen.translate((w - disc) / 2, 0);
    await discButton.draw({ ...scene, w: disc, h: disc, state: 0 });
    pen.restore();
    pen.translate(0, h * 0.46);
    await words(['#fffbe6', '#f2cd76', '#b9772a'], '#2c1505', 900).draw({ ...scene, h: h * 0.44 });
  },
};

/** Of the chat: one by its row and column, or all of them. Sharp at twice the size that texts give them. */
const emotion: (name: string) => Sketch = (name) => {
  const place = /_(\d)(\d)$/.exec(name);
  if (place) return { w: 56, h: 56, draw: ({ pen, w }) => drawEmotion(pen, 9 * Number(place[1]) + Number(place[2]), 0, 0, w) };
  return { w: 504, h: 392, draw: async ({ pen, w }) => {
    const cell = w / 9;
    for (let i = 0; i < 63; i++) await drawEmotion(pen, i, (i % 9) * cell + 2, Math.floor(i / 9) * cell + 2, cell - 4);
  } };
};

/** A tab that is a picture: the emblem, and below it what it is called. */
const pictureTab: Sketch = {
  ...whole('tab-horizontal'),
  draw: async (scene) => {
    const { pen, w, h, state, emblem, tone } = scene;
    await drawPiece(pen, 'tab-horizontal', 0, 0, w, h, { state });
    await drawEmblem(pen, emblem, w / 2, h * 0.38, h * 0.5, tone);
    pen.translate(6, h * 0.6);
    await words(['#fff4de'], '#0b0e14', 700).draw({ ...scene, w: w - 12, h: h * 0.36 });
  },
};

/** A tab at the edge of a window that says itself what it is called. */
const wordTab: Sketch = {
  ...whole('tab-edge'),
  draw: async (scene) => {
    await drawPiece(scene.pen, 'tab-edge', 0, 0, scene.w, scene.h, { state: scene.state });
    // Names of any length in letters of one size.
    scene.pen.translate(8, scene.h * 0.2);
    await words([scene.state ? '#fff4de' : '#d8ccb4'], '#0b0e14', 600).draw({ ...scene, w: scene.w - 16, h: scene.h * 0.6 });
  },
};

/** One of twelve pictures of a light that runs round an icon. */
const runningLight = (frame: number): Sketch => ({
  w: 136,
  h: 136,
  draw({ pen, w }) {
    const middle = w / 2;
    const light = pen.createConicGradient((frame * Math.PI) / 6, middle, middle);
    for (const [at, alpha] of [
      [0, 0],
      [0.3, 0.15],
      [0.46, 0.95],
      [0.5, 0],
      [0.8, 0.15],
      [0.96, 0.95],
      [1, 0],
    ])
      light.addColorStop(at, `rgba(248,231,182,${alpha})`);
    pen.strokeStyle = light;
    for (const [width, alpha] of [[14, 0.25], [8, 0.45], [3, 1]]) {
      Object.assign(pen, { lineWidth: width, globalAlpha: alpha });
      pen.beginPath();
      pen.arc(middle, middle, w * 0.345, 0, 2 * Math.PI);
      pen.stroke();
    }
  },
});

/** First match wins. `w` and `h` are 0 where no list gives a size; `h` is that of one state. */
const rules: readonly Rule[] = [
  {
    when: ({ ask }) => ask.piece === 'stars' && !!ask.tone,
    sketch: ({ tone }) => whole('stars', { swap: { '#fff6c8': tones[tone][0], '#e79a25': tones[tone][1], '#4a2a08': tones[tone][2] } }),
  },
  {
    when: ({ ask }) => !!ask.piece,
    sketch: ({ ask }) => (ask.mark === undefined ? whole(ask.piece!) : { ...whole(ask.piece!, { state: ask.mark }), states: 1 }),
  },
  {
    when: ({ name }) => /(0123456789|[^\d]0?123456789)/.test(name),
    sketch: ({ name, codes }) => digitRow(/[^_/]*$/.exec(name)![0], codes.has('xz') ? 'level' : 'power'),
  },
  {
    when: has('font', 'num', 'number', 'shuzi', 'jbsz'),
    sketch: ({ ask, codes }) =>
      digitRow(ask.text ?? '0123456789', codes.has('bj') ? 'critical' : codes.has('hf') ? 'heal' : codes.has('number') ? 'level' : 'damage'),
  },
  { when: has('ggsz'), sketch: ({ ask, codes }) => digitRow(ask.text ?? '0123456789', codes.has('yb') ? 'power' : 'level') },
  {
    when: ({ ask, codes }) => codes.has('tc') && !!ask.text && ask.path.startsWith('common'),
    sketch: { ...whole('speech'), draw: async (scene) => {
      await drawPiece(scene.pen, 'speech', 0, 0, scene.w, scene.h);
      scene.pen.translate(10, 0);
      await words(gold, '#0b0e14', 700).draw({ ...scene, w: scene.w - 20, h: scene.h - 16 });
    } },
  },
  {
    when: ({ ask, name }) => /^(scene|strip)\//.test(ask.path) && sceneNames.includes(name as SceneName),
    sketch: ({ ask, name }) => place(name as SceneName, ask.path.startsWith('strip/')),
  },
  { when: ({ ask }) => vesselOf(ask.path) !== undefined, sketch: ({ ask }) => {
    const { w, h, states, paint } = vesselOf(ask.path)!;
    // Thought out at its own size, in whatever size a window shows it.
    return { w, h, states, draw: (scene) => {
      scene.pen.scale(scene.w / w, scene.h / h);
      paint(scene.pen, w, h, scene.state);
    } };
  } },
  {
    when: ({ ask, name }) => ask.path.startsWith('mood/') && name in moods,
    sketch: ({ name }) => ({ w: moods[name as 'prize'].w, h: moods[name as 'prize'].h, draw: ({ pen, w, h }) => paintMood(pen, w, h, name as 'prize') }),
  },
  {
    when: ({ ask, name }) => ask.path.startsWith('picture/') && sceneNames.includes(name as SceneName),
    sketch: ({ name }) => ({ w: 630, h: 420, draw: ({ pen, w, h }) => paintScene(pen, w, h, name as SceneName, true) }),
  },
  { when: ({ ask }) => /^(csmysign\/img_csmy_s|(treeplantday|putitree)\/img_tree_)\d/.test(ask.path), sketch: ({ ask }) => tree(ask.path) },
  { when: ({ ask }) => ask.path.startsWith('bwxunbao/btn_'), sketch: pictureTab },
  { when: ({ ask }) => ask.path.startsWith('sevendaygift/btn_'), sketch: wordTab },
  {
    when: ({ ask }) => ask.path.startsWith('weekcelebrate/img_pt_'),
    sketch: ({ name }) => ({ w: 266, h: 196, draw: ({ pen, w, h }) => paintPiece(pen, w, h, Number(/\d+$/.exec(name)![0]), PIECES, PIECES) }),
  },
  { when: ({ ask }) => ask.path.startsWith('distribute2d/'), sketch: opening },
  {
    when: ({ ask }) => /^activity-infopanel-\d+\/ground/.test(ask.path),
    sketch: ({ ask, emblem, tone }) => place(placeOfEvent(emblem, tone, ask.path), false),
  },
  { when: ({ ask }) => ask.path.startsWith('activity-infopanel-'), sketch: { ...banner, w: 990, h: 124 } },
  { when: ({ ask }) => ask.path.startsWith('common/qmzz_'), sketch: ({ ask }) => runningLight(ask.mark ?? 0) },
  { when: ({ ask }) => ask.path.startsWith('emotion/'), sketch: ({ name }) => emotion(name) },
  {
    when: ({ ask }) => ask.path.startsWith('battlechars/') && !!ask.text,
    sketch: ({ ask, codes }) => {
      if (ask.text!.startsWith('0123')) return digitRow(ask.text!, Object.entries(fightDigits).find(([code]) => codes.has(code))?.[1] ?? 'damage');
      const [face, line] = (ask.tone && shoutFaces[ask.tone]) ?? [digits.critical.face, digits.critical.line];
      return words(face, line, 900);
    },
  },
  // Each digit has a place as wide as the others'.
  { when: ({ ask }) => ask.text?.startsWith('0123') === true, sketch: ({ ask }) => digitRow(ask.text!, 'level') },
  {
    when: has('tag', 'ggjb'),
    sketch: { ...whole('tag', { slots: { text: '' } }), draw: async (scene) => {
      await drawPiece(scene.pen, 'tag', 0, 0, scene.w, scene.h, { slots: { text: '' } });
      // The right end is notched.
      scene.pen.translate(3, 0);
      if (scene.ask.text) await words(['#ffffdd'], '#5a120a', 700).draw({ ...scene, w: scene.w - 12 });
    } },
  },
  // The chest of all treasure hunts
  {
    when: ({ ask }) => /^(xunbao\/img_xb_bx|bountybox\/img_box|ringspiritact\/img_zslj_box)/.test(ask.path),
    sketch: {
      w: 160,
      h: 160,
      states: 2,
      draw: ({ pen, w, state }) => paintItem(pen, w, { form: state ? 'chestOpen' : 'chest', material: 'gold', tone: 'red', rank: 3 }),
    },
  },
  {
    when: ({ ask }) => ask.path.startsWith('xianmengbox/img_box_'),
    sketch: ({ name }) => ({ w: 120, h: 120, draw: ({ pen, w }) => paintItem(pen, w, guildBoxes[Number(name.at(-1)) - 1]) }),
  },
  { when: has('rwjy'), sketch: skyFigure },
  { when: has('txxq'), sketch: listedHero },
  // Small words on cells, whatever else their names say.
  { when: ({ ask, h }) => !!ask.text && ((h > 0 && h <= 24) || ask.text.includes('\n')), sketch: words(['#fffbe8', '#f3cf7d'], '#14100a', 800) },
  {
    when: ({ ask, name }) => ask.path.startsWith('items/') && /_0000\d+$/.test(name),
    sketch: ({ name }) => gleam(Number(/_0000(\d+)$/.exec(name)![1]) / GLEAMS),
  },
  // What floats in a window
  { when: ({ ask }) => /^(wukusystem|dragonring|jubaoding)\//.test(ask.path) && !!ask.emblem, sketch: emblemAlone },
  // Mouse pointers
  { when: has('jtsj'), sketch: emblemAlone },
  {
    when: ({ ask, name }) => ask.path.startsWith('task/') && /^(rw|tsan)_\d+$/.test(name),
    sketch: ({ name }) => lineLight(Number(/\d+$/.exec(name)![0]) / 16, name.startsWith('rw')),
  },
  { when: ({ ask }) => ask.path.startsWith('minikerunani/'), sketch: ({ name }) => gleam(Number(name.at(-1)) / MOVES) },
  { when: ({ name }) => roundPiece.test(name), sketch: ({ name }) => blessed(name) },
  { when: ({ name }) => /^tsan_\d+$/.test(name), sketch: ({ name }) => halo(Number(name.slice(5)) / HALOS) },
  { when: ({ name }) => /^(lan|sdcai|sdjin|sdhong)_\d$/.test(name), sketch: ({ name }) => beam(Number(name.at(-1)), beams[name.slice(0, -2)]) },
  { when: has('hd'), sketch: fitted('red-dot') },
  {
    when: has('suo', 'lock'),
    sketch: ({ w }) =>
      w >= 56 ? whole('cell-locked') : { w: 32, h: 32, draw: ({ pen, w, h }) => drawEmblem(pen, 'padlock', w / 2, h / 2, Math.min(w, h) * 0.9, 'gold') },
  },
  { when: ({ ask, codes }) => codes.has('hover') && !!ask.emblem, sketch: { w: 160, h: 160, draw: async (scene) => {
    const { pen, w, h } = scene;
    await drawPiece(pen, 'cell-selected', 0, 0, w, h);
    return emblemAlone.draw(scene);
  } } },
  { when: has('xzk', 'xz', 'hover', 'select'), sketch: whole('cell-selected') },
  { when: has('ylq'), sketch: fitted('stamp-claimed') },
  { when: has('ywc'), sketch: fitted('stamp-done') },
  { when: has('sq', 'ysq', 'shouqing'), sketch: fitted('stamp-soldout') },
  {
    when: ({ codes, name }) => codes.has('ph') && /[123]$/.test(name),
    sketch: ({ name }) => ({ ...fitted('rank-medals', { state: Number(name.at(-1)) - 1 }), states: 1 }),
  },
  { when: has('xx', 'xing'), sketch: ({ ask }) => ((ask.states ?? 1) > 1 ? fitted('stars') : { ...fitted('stars', { state: 1 }), states: 1 }) },
  { when: ({ name, codes }) => /^(btn|button)/.test(name) && ['guanbi', 'close', 'gb'].some((code) => codes.has(code)), sketch: fitted('btn-close') },
  {
    when: (parts) => has('left', 'zuo')(parts) || parts.name === 'img_zjmsjd_jt1_1',
    sketch: {
      ...fitted('arrow'),
      draw: (scene) => {
        scene.pen.translate(scene.w, 0);
        scene.pen.scale(-1, 1);
        return fitted('arrow').draw(scene);
      },
    },
  },
  { when: has('right', 'you', 'jt', 'jiantou'), sketch: fitted('arrow') },
  { when: has('gou', 'checkbox', 'check'), sketch: fitted('check-box') },
  { when: ({ ask, w, h }) => ask.states === 3 && !!ask.emblem && !ask.text && Math.abs(w - h) < 10, sketch: discButton },
  { when: ({ codes, w, h }) => codes.has('yq') && h > w * 1.5, sketch: { ...whole('tab-upright'), draw: async (scene) => {
    await drawPiece(scene.pen, 'tab-upright', 0, 0, scene.w, scene.h, { state: scene.state });
    await drawEmblem(scene.pen, scene.emblem, scene.w / 2, scene.h / 2, scene.w * 0.7, scene.tone);
  } } },
  { when: has('tab', 'yq', 'yeqian'), sketch: ({ w }) => whole(w > 180 ? 'tab-vertical' : 'tab-horizontal') },
  { when: has('shaizi'), sketch: { ...discButton, draw: (scene) => discButton.draw({ ...scene, emblem: 'dice-six-faces-six' }) } },
  { when: ({ ask }) => /^((activityicon|toolicon)(small)?\/|common\/icon-)/.test(ask.path), sketch: functionIcon },
  { when: ({ name }) => /^(btn|button)|_gg(aj|an)_|_aj\d/.test(name), sketch: button },
  { when: has('gdt', 'scroll', 'vs', 'ht', 'thumb'), sketch: ({ name }) => (/(2|thumb)$/.test(name) ? whole('scroll-thumb') : whole('scroll-track')) },
  { when: ({ codes, w, h }) => (codes.has('jdbg') || codes.has('jdt')) || (codes.has('bar') && w > h * 6), sketch: whole('bar-frame') },
  {
    when: ({ ask, codes }) => !ask.text && (codes.has('jd') || codes.has('fill')),
    sketch: ({ codes }) => whole(codes.has('red') ? 'fill-red' : codes.has('blue') ? 'fill-blue' : codes.has('green') ? 'fill-jade' : 'fill-gold'),
  },
  { when: has('sr', 'shuru', 'input'), sketch: whole('text-field') },
  { when: has('icondb', 'icondd', 'wpdk'), sketch: whole('cell-back') },
  { when: has('txk'), sketch: fitted('portrait-frame') },
  { when: has('line', 'xian', 'fgx'), sketch: whole('line-thread') },
  { when: ({ ask }) => /^(itembg\/icon_bg|common\/img_pzd_y)_\d+\b/.test(ask.path), sketch: ({ name }) => qualityFrame(Number(/\d+$/.exec(name)![0])) },
  { when: ({ ask, name }) => /^itembg1?\//.test(ask.path) && /^img_tips(head)?_\d+$/.test(name), sketch: ({ name }) => tipBand(Number(/\d+$/.exec(name)![0])) },
  { when: has('nan'), sketch: ({ w }) => (w > 0 && w < 160 ? portrait : fitted('figure')) },
  { when: has('nv'), sketch: ({ w }) => (w > 0 && w < 160 ? portrait : fitted('figure')) },
  { when: ({ name, codes }) => codes.has('icon') || /^\d+$/.test(name), sketch: emblemAlone },
  { when: ({ ask }) => ask.path.startsWith('remind/img_tc'), sketch: heading },
  {
    when: has('title', 'bt', 'tcbt', 'text', 'wz', 'name'),
    sketch: ({ h }) =>
      h > 56
        ? {
            ...whole('title-ribbon'),
            draw: async (scene) => {
              await whole('title-ribbon').draw(scene);
              await words(gold, '#03201c').draw(scene);
            },
          }
        : words(gold, '#03201c'),
  },
  { when: has('btdk'), sketch: whole('title-ribbon') },
  {
    when: ({ codes, w, ask }) => (codes.has('bg') && w > 1200) || ask.path.startsWith('res/') || (ask.path.endsWith('.jpg') && (!w || w > 700)),
    sketch: scenery,
  },
  { when: ({ codes, w }) => codes.has('bg') && w > 0 && w <= 1200 && w > 500, sketch: banner },
  {
    when: has('bg', 'db', 'di', 'dk', 'panel', 'dd', 'lbdk', 'dikuang', 'bar'),
    sketch: ({ w, h }) =>
      !w
        ? whole('panel-inner')
        : w > 600 && h > 400
          ? whole('dialog-frame')
          : Math.abs(w - h) < 8 && w >= 56 && w <= 88
            ? whole('cell-back')
            : h > 90
              ? whole('panel-inner')
              : whole('list-row'),
  },
  { when: ({ ask, w, h }) => !!ask.text && (w > h * 2 || ask.text.length === 1), sketch: words(gold, '#14100a') },
  { when: ({ w, h }) => w > 0 && h > 0 && w > h * 3.2, sketch: whole('caption-bar') },
  { when: ({ w, h }) => Math.max(w, h) < 100, sketch: emblemAlone },
  { when: ({ w, h }) => w > h * 1.6, sketch: banner },
  {
    when: () => true,
    sketch: {
      w: 160,
      h: 160,
      draw: async (scene) => {
        if (drawThing(scene)) return;
        await drawPiece(scene.pen, 'frame-thin', 0, 0, scene.w, scene.h);
        await drawEmblem(scene.pen, scene.emblem, scene.w / 2, scene.h / 2, Math.min(scene.w, scene.h) * 0.66, scene.tone);
      },
    },
  },
];

/** Pieces in a row and in a column of the picture that is lit piece by piece. */
const PIECES = 3;
const STAGES = 3;
const BODHI_STAGES = 8;

/** One tree changes its colours with each day, another one grows. */
function tree(path: string): Sketch {
  const stage = Number(/\d+(?=\.)/.exec(path)![0]);
  const stages = path.startsWith('treeplantday') ? STAGES : path.startsWith('putitree') ? BODHI_STAGES : 0;
  return {
    w: 300,
    h: 380,
    draw: ({ pen, w, h }) => paintTree(pen, w, h, stages ? (stage / stages) * (path.startsWith('putitree') ? 0.84 : 1) : 0.8, stages ? 0 : stage),
  };
}

/** Pictures in which the light runs once round a cell. */
const GLEAMS = 12;
/** The same round a little beast's piece. */
const MOVES = 5;

/** A soft light on the frame of a cell, `part` of the way round it. */
function gleam(part: number): Sketch {
  return {
    w: 64,
    h: 64,
    draw: ({ pen, w, h }) => {
      const side = Math.floor(part * 4);
      const along = part * 4 - side;
      const [x, y] = [[along, 0], [1, along], [1 - along, 1], [0, 1 - along]][side % 4];
      const light = pen.createRadialGradient(x * w, y * h, 0, x * w, y * h, w * 0.42);
      light.addColorStop(0, '#fff6d8f0');
      light.addColorStop(0.35, '#ffe09a80');
      light.addColorStop(1, '#ffe09a00');
      // Only the frame shines, not what lies in it.
      pen.lineWidth = 4;
      pen.strokeStyle = light;
      pen.strokeRect(2, 2, w - 4, h - 4);
    },
  };
}

/** All colours, one after the other along the beam. */
const rainbow = (alpha: string): string[] => ['#ff4a4a', '#ffa02a', '#fff04a', '#4af07a', '#3ab8ff', '#b06aff'].map((colour) => colour + alpha);
/** Colours of beams, from the glow to the core. */
const beams: Readonly<Record<string, readonly (string | readonly string[])[] | undefined>> = {
  sdcai: [rainbow('50'), rainbow('c0'), '#ffffffa0', '#ffffff'],
  sdjin: ['#ffb02e38', '#ffcf6a90', '#ffe9b0', '#ffffff'],
  sdhong: ['#ff3a2a38', '#ff7a5a90', '#ffc0a8', '#ffffff'],
};

/** A line of light from left to right that trembles, as in its frame of that number. */
function beam(frame: number, colours: readonly (string | readonly string[])[] = ['#7a5cff38', '#a98bff90', '#d9ccff', '#ffffff']): Sketch {
  return {
    w: 230,
    h: 100,
    draw: ({ pen, w, h }) => {
      pen.lineCap = 'round';
      for (const [i, [width, strays]] of ([[0.34, 0.02], [0.17, 0.05], [0.08, 0.1], [0.035, 0.05]] as const).entries()) {
        const colour = colours[i];
        const y = (i: number): number => h * (0.5 + strays * Math.sin(2.1 * i + 1.7 * frame + 9 * width) * Math.sin((i * Math.PI) / 8));
        pen.beginPath();
        pen.moveTo(w * 0.04, h / 2);
        for (let i = 1; i <= 8; i++) pen.quadraticCurveTo((w * (i - 0.5)) / 8, y(i - 0.5), (w * (i === 8 ? 7.7 : i)) / 8, y(i));
        pen.lineWidth = h * width;
        pen.strokeStyle = typeof colour === 'string' ? colour : along(pen, w, colour);
        pen.stroke();
      }
    },
  };
}

function along(pen: SKRSContext2D, w: number, colours: readonly string[]): ReturnType<SKRSContext2D['createLinearGradient']> {
  const light = pen.createLinearGradient(0, 0, w, 0);
  colours.forEach((colour, i) => light.addColorStop(i / (colours.length - 1), colour));
  return light;
}

const HALOS = 15;

/** A light that runs round a line of the task tracker: jade for what is done, gold for where to press. */
function lineLight(part: number, isDone: boolean): Sketch {
  const [core, glow] = isDone ? ['#eafff2', '#5fe0a8'] : ['#fff6d8', '#ffc95a'];
  return {
    w: 356,
    h: 103,
    draw: ({ pen, w, h }) => {
      const light = pen.createConicGradient(part * 2 * Math.PI, w / 2, h / 2);
      for (const [at, alpha] of [
        [0, '00'],
        [0.28, '30'],
        [0.48, 'ff'],
        [0.5, '00'],
        [0.78, '30'],
        [0.98, 'ff'],
        [1, '00'],
      ] as const)
        light.addColorStop(at, glow + alpha);
      for (const [width, style] of [[9, `${glow}38`], [4, light], [1.5, `${core}70`]] as const) {
        pen.beginPath();
        pen.roundRect(26, 17, w - 52, h - 36, 8);
        pen.lineWidth = width;
        pen.strokeStyle = style;
        pen.stroke();
      }
    },
  };
}

const blessingTones: Readonly<Record<string, string>> = { jin: '#ffe81f', hong: '#ff3d3d', fen: '#ff8ac8', cai: '#58d3f2', hei: '#c28a68', hj: '#ffd3a3' };
const [BLESSED, WRAITH] = [17, 13];
const roundPiece = /^(?:sszb_0([34])([a-z]+)|(jin|hong|fen|cai)se)_(\d+)$/;

/** A light round the cell of a piece: one spark for the ring's spirits, of blessed ones two for the tiger and three for the dragon. */
function blessed(name: string): Sketch {
  const [, beast, blessing, wraith, frame] = roundPiece.exec(name) ?? [];
  const colour = blessingTones[blessing ?? wraith] ?? '#ffffff';
  const sparks = beast ? Number(beast) - 1 : 1;
  return {
    w: 150,
    h: 150,
    draw: ({ pen, w, h }) => {
      const light = pen.createConicGradient((Number(frame) / (beast ? BLESSED : WRAITH)) * 2 * Math.PI, w / 2, h / 2);
      for (let i = 0; i < sparks; i++)
        for (const [at, alpha] of [
          [0, '28'],
          [0.8, 'ff'],
          [0.99, '28'],
        ] as const)
          light.addColorStop((i + at) / sparks, colour + alpha);
      for (const [width, alpha] of [[12, 0.35], [5, 1]] as const) {
        pen.globalAlpha = alpha;
        pen.beginPath();
        pen.roundRect(39, 39, w - 78, h - 78, 8);
        pen.lineWidth = width;
        pen.strokeStyle = light;
        pen.stroke();
      }
    },
  };
}

/** A light that runs round a disc button, `part` of the way. */
function halo(part: number): Sketch {
  return {
    w: 84,
    h: 84,
    draw: ({ pen, w, h }) => {
      const radius = w * 0.44;
      const angle = (part - 0.25) * 2 * Math.PI;
      const light = pen.createRadialGradient(w / 2 + radius * Math.cos(angle), h / 2 + radius * Math.sin(angle), 0, w / 2, h / 2, w * 0.9);
      light.addColorStop(0, '#fff6d8ff');
      light.addColorStop(0.5, '#ffe09a90');
      light.addColorStop(1, '#ffe09a10');
      pen.beginPath();
      pen.arc(w / 2, h / 2, radius, 0, 2 * Math.PI);
      pen.lineWidth = w * 0.07;
      pen.strokeStyle = light;
      pen.stroke();
    },
  };
}

/** Frames are deeper than the names, so that both can be read. */
const frameColours = ['#c3ccd8', '#35c01c', '#2596f5', '#a63df0', '#ff7200', '#d9b414', '#ee1c28', '#ff8ac8', '#8df5dc', '#b98a42'];
const qualityColours = ['#e2e2e2', '#45E100', '#54ddff', '#e477ff', '#fc9010', '#FFFF00', '#ff3d3d', '#ff5da5', '#8df5dc', '#c28a68'];

/** The ground of an item tip in the colour of the quality, or as much of it as the picture is high. */
function tipBand(quality: number): Sketch {
  const look = { swap: { '#3fb8a2': frameColours[quality % 10] } };
  return { w: 378, h: 92, draw: ({ pen }) => drawPiece(pen, 'tooltip-frame', 0, 0, 378, 250, look) };
}

/** Ground of an item cell by quality, 0 to 19; from 10 on the black-gold frame takes the quality's own colour. */
function qualityFrame(quality: number): Sketch {
  const names = ['white', 'green', 'blue', 'purple', 'orange', 'gold', 'red', 'pink', 'rainbow', 'blackgold'];
  const frame = quality < 10 ? whole(`cell-q${quality}-${names[quality]}`) : whole('cell-q9-blackgold', { swap: { '#b98a42': qualityColours[quality % 10] } });
  return {
    ...frame,
    draw: async (scene) => {
      await whole('cell-back').draw(scene);
      await frame.draw(scene);
    },
  };
}

/** Head and shoulders of the figure. */
const portrait: Sketch = {
  w: 108,
  h: 108,
  draw: async ({ pen, w, h }) => {
    const ground = pen.createRadialGradient(w / 2, h / 2, 4, w / 2, h / 2, w * 0.7);
    ground.addColorStop(0, '#3a5a66');
    ground.addColorStop(1, '#101820');
    pen.fillStyle = ground;
    pen.fillRect(0, 0, w, h);
    const k = w / 108;
    await drawPiece(pen, 'figure', -156 * k, -60 * k, 420 * k, 700 * k);
  },
};
