// Trees and plants: branches first, then thousands of dabs of leaves. Clouds, fish and lightning are drawn in the same way.
import { DEEP, type Point } from './camera';
import { type Chance, chance } from './chance';
import { blend, coloursOf, css, rgb } from './colours';
import { disc, downward, egg, line, outward, type Pen, shape } from './pen';
import type { Picture } from './picture';
import { bend, cushion, grass, limb, roots, shaded, type Sheet, sheetOf } from './sheet';
import type { Style } from './style';

interface Own {
  /** Those of one kind look the same. */
  kind?: number;
}
/**
 * The tone picks a set of colours from the style. It is part of the seed as well, so a leafy tree
 * and a blossoming one of the same kind differ in shape too.
 */
interface Toned extends Own {
  tone: 'leaf' | 'blossom';
}

/**
 * Each method draws on a new sheet round a foot at (0, 0), with negative y upwards. What varies
 * comes from one chance seeded with the name, the kind and, where there is one, the tone. A draw
 * from it that is added, dropped or moved therefore changes what is drawn after it.
 */
const plants = {
  /** An old mountain pine with flat cushions on bent arms. */
  pine(style: Style, { kind = 0 }: Own): Sheet {
    const random = chance(`pine${kind}`);
    const sheet = sheetOf(540, 470);
    const { pen } = sheet;
    const lean = random.range(-50, 50);
    const middle: Point = [-lean * 0.5, -170];
    const top: Point = [lean, -330];
    // The second bend starts where the first one ends, so its first point is dropped to keep the
    // joint from being there twice.
    const trunk = [...bend([0, 0], middle, lean * 0.3, 6), ...bend(middle, top, -lean * 0.25, 6).slice(1)];
    const arms = Array.from({ length: 7 }, (_, i) => {
      // t runs from 0.4 for the lowest arm to about 0.9 for the highest, and the arms shrink with
      // it. The lowest reaches 114 to 155 pixels out, the highest about 50 to 61. Odd arms go
      // right, even ones left.
      const t = 0.4 + (i / 7) * 0.58;
      const from = trunk[Math.round(t * (trunk.length - 1))];
      const far = (1.08 - t) * random.range(130, 190) + 26;
      const to: Point = [from[0] + (i % 2 ? 1 : -1) * far, from[1] - random.range(-6, 30)];
      return { from, to, r: 34 + (1 - t) * 62 + random.range(0, 14) };
    });
    const needles = { leaf: 'needle', size: 9, dense: 1.2 } as const;
    const shades = coloursOf(style.pine);
    roots(pen, style.bark, 13, 16, 13, 24);
    limb(pen, trunk, 25, 8, style.bark);
    for (const { from, to } of arms) limb(pen, bend(from, to, 6, 5), 10, 3, style.bark);
    // Cushions come after all the wood, so that needles cover the ends of the arms. Their middles
    // lie 85% of the way out and a little above, which leaves the arm visible below.
    for (const { from, to, r } of arms) cushion(pen, random, to[0] * 0.85 + from[0] * 0.15, to[1] - 12, r * 1.18, r * 0.46, shades, needles);
    cushion(pen, random, top[0], top[1] - 6, 62, 36, shades, needles);
    grass(pen, random, style, 30);
    return sheet;
  },

  /** A round crown: blossom, maple or plain green, by the tones of the theme. */
  tree(style: Style, { kind = 0, tone }: Toned): Sheet {
    const random = chance(`tree${kind}${tone}`);
    const sheet = sheetOf(400, 420);
    const { pen } = sheet;
    const lean = random.range(-28, 28);
    const fork: Point = [lean, -110];
    const heads = Array.from({ length: 8 }, (_, i): Point => {
      // The angles fan over the upper half from far left to far right, 0.02 to 0.98 of a half
      // turn, each shifted a little so that the crown is not regular.
      const angle = Math.PI * (0.02 + (i / 7) * 0.96) + random.range(-0.1, 0.1);
      const far = random.range(72, 112);
      return [fork[0] - Math.cos(angle) * far * 1.08, fork[1] - 66 - Math.sin(angle) * far * 0.92];
    });
    roots(pen, style.bark, 12, 14, 12, 21);
    limb(pen, bend([0, 0], fork, lean * 0.6, 6), 23, 14, style.bark);
    for (const head of heads) limb(pen, bend(fork, head, random.range(-14, 14), 6), 9, 2.5, style.bark);
    // From here on the heads go from high to low, so that lower cushions overlap those above them.
    // The branches are drawn before the sort and take their random bends in the order of the fan.
    heads.sort((a, b) => a[1] - b[1]);
    const shades = coloursOf(style[tone]);
    // One large cushion goes behind the heads and a smaller one in front of them, so that no gap
    // shows where the branches part.
    cushion(pen, random, fork[0], fork[1] - 104, 84, 68, shades, { size: 9 });
    for (const [x, y] of heads) cushion(pen, random, x, y, random.range(46, 62), random.range(34, 46), shades, { size: 8, dense: 1.1 });
    cushion(pen, random, fork[0] + random.range(-24, 24), fork[1] - 78, 62, 44, shades, { size: 8 });
    grass(pen, random, style, 28);
    if (tone === 'blossom') fallenPetals(pen, random, css(shades[2], 0.75));
    return sheet;
  },

  // A clump of canes on one patch of ground. They are sorted by the y of their feet, so that a
  // cane standing nearer to the viewer is drawn over those behind it.
  bamboo(style: Style, { kind = 0 }: Own): Sheet {
    const random = chance(`bamboo${kind}`);
    const sheet = sheetOf(330, 470);
    const canes = Array.from({ length: 9 }, () => ({
      x: random.range(-86, 86),
      y: random.range(-34, 26),
      high: random.range(250, 400),
      lean: random.range(-36, 36),
    }));
    for (const cane of canes.sort((a, b) => a.y - b.y)) drawCane(sheet.pen, random, style, cane);
    grass(sheet.pen, random, style, 80);
    return sheet;
  },

  /** Bare, burnt or frozen: only branches. */
  bare(style: Style, { kind = 0 }: Own): Sheet {
    const random = chance(`bare${kind}`);
    const sheet = sheetOf(360, 380);
    const { pen } = sheet;
    // Draws one limb and then calls itself from its end, with forks counting down to 0. Beginning
    // with 5, it splits in three twice and then in two, which gives 1, 3, 9, 18, 36 and 72 limbs.
    // A child starts at 0.6 of its parent's width, close to the 0.62 at which the parent ended, so
    // the joints look smooth.
    const branch = (from: Point, angle: number, long: number, wide: number, forks: number): void => {
      const to: Point = [from[0] + Math.cos(angle) * long, from[1] + Math.sin(angle) * long];
      limb(pen, bend(from, to, random.range(-8, 8), 4), wide, wide * 0.62, style.bark);
      // Frost lies as a pale line towards the upper left of the limb. It takes nothing from
      // random, so a frozen tree keeps the shape of a bare one.
      if (style.frost) {
        pen.strokeStyle = css(rgb(style.frost), 0.85);
        pen.lineWidth = Math.max(1, wide * 0.35);
        line(pen, [from, to].map(([x, y]): Point => [x - wide * 0.2, y - wide * 0.3]));
      }
      if (forks) {
        // Each child draws its whole subtree before the next one begins, so the order of the
        // random numbers follows the depth of the tree.
        for (let i = 0; i < (forks > 3 ? 3 : 2); i++) branch(to, angle + random.range(-0.75, 0.75), long * random.range(0.6, 0.82), wide * 0.6, forks - 1);
      } else if (style.ember && random() < 0.4) egg(pen, style.ember, ...to, 2.6, 2.6);
    };
    branch([0, 0], -Math.PI / 2 + random.range(-0.2, 0.2), 104, 23, 5);
    return sheet;
  },

  // Cushions without any wood, each set 5 pixels lower than the last, so that the later ones lie
  // in front. About six bushes in ten also get dots in the petal colour.
  bush(style: Style, { kind = 0, tone }: Toned): Sheet {
    const random = chance(`bush${kind}${tone}`);
    const sheet = sheetOf(170, 120, 30);
    const { pen } = sheet;
    const shades = coloursOf(style[tone]);
    for (let i = 0; i < 4; i++) cushion(pen, random, random.range(-36, 36), -18 + i * 5, random.range(22, 36), random.range(17, 24), shades, { size: 6 });
    if (random() < 0.6) for (let i = 0; i < 13; i++) disc(pen, style.petal, random.range(-46, 46), random.range(-32, 8), 2.4);
    return sheet;
  },

  /** Low tufts: figures walk through them. */
  tuft(style: Style, { kind = 0 }: Own): Sheet {
    const random = chance(`tuft${kind}`);
    const sheet = sheetOf(70, 52, 16);
    const { pen } = sheet;
    const [dark, , light] = coloursOf(style.blade);
    for (let i = 0; i < 26; i++) {
      const x = random.range(-19, 19);
      // Blades lean outwards the farther they stand from the middle: at x = 19 the lean lies
      // between -0.16 and 0.84.
      const lean = random.range(-0.5, 0.5) + x * 0.018;
      const long = random.range(9, 24);
      pen.strokeStyle = css(blend(dark, light, random()), 0.9);
      pen.lineWidth = 1.7;
      pen.beginPath();
      pen.moveTo(x, random.range(-2, 5));
      pen.quadraticCurveTo(x + lean * long * 0.3, -long * 0.6, x + lean * long, -long);
      pen.stroke();
    }
    if (kind % 3 === 0) for (let i = 0; i < 4; i++) disc(pen, style.petal, random.range(-17, 17), -random.range(9, 22), 2.3);
    return sheet;
  },

  /** A bank of cloud: puffs with a bright upper rim that melt away below. */
  cloud(style: Style, { kind = 0 }: Own): Sheet {
    const random = chance(`cloud${kind}`);
    const wide = 330 + kind * 95;
    const sheet = sheetOf(wide * 2 + 160, 330, 110);
    const { pen } = sheet;
    const [low, middle, high] = coloursOf(style.cloud);
    const puffs = Array.from({ length: 17 + kind * 4 }, () => {
      const t = random.range(-1, 1);
      // 1 in the middle of the bank and 0 at its ends, so puffs rise higher and grow larger
      // towards the middle. At t = 0.5 it is 0.75, and the radius lies between 56 and 90.
      const arched = 1 - t * t;
      return { x: t * wide, y: -random() * 92 * arched + 16, r: 34 + arched * random.range(30, 74) };
    });
    puffs.sort((a, b) => a.y - b.y);
    for (const { x, y, r } of puffs) {
      // The colour is gone at 0.86 of the way down, about 0.59 r below the middle, while the
      // ellipse reaches 0.78 r. The puff thus fades out before its lower edge, and no hard line
      // shows.
      const stops = [
        [0, css(high, 0.92)], [0.24, css(blend(high, middle, 0.6), 0.88)], [0.5, css(blend(middle, low, 0.3), 0.6)], [0.86, css(low, 0)], [1, css(low, 0)],
      ] as const;
      egg(pen, downward(pen, stops, y - r * 0.7, y + r * 0.8), x, y, r * 1.16, r * 0.78);
      pen.strokeStyle = css(high, 0.5);
      pen.lineWidth = 2;
      pen.beginPath();
      // Canvas angles run clockwise from the right, so this arc goes from the left side over the
      // top to the upper right.
      pen.ellipse(x, y, r * 1.13, r * 0.755, 0, Math.PI * 1.12, Math.PI * 1.75);
      pen.stroke();
    }
    // The scroll that old painters gave their clouds.
    pen.strokeStyle = css(low, 0.34);
    pen.lineWidth = 2.6;
    for (let i = 0; i < 1 + (kind >> 1); i++) {
      const { x, y, r } = random.pick(puffs);
      const scroll = Array.from({ length: 36 }, (_, k): Point => {
        const angle = k / 4;
        // The radius falls from 0.42 r to about 0.07 r while the angle grows to 8.75, nearly one
        // and a half turns, so the line winds inwards.
        const far = r * 0.42 * (1 - angle / 10.5);
        return [x + Math.cos(angle + 2.6) * far * 1.2, y - r * 0.08 + Math.sin(angle + 2.6) * far * 0.8];
      });
      line(pen, scroll);
    }
    return sheet;
  },

  /** Long leaves that sway in the sea. */
  kelp(style: Style, { kind = 0 }: Own): Sheet {
    const random = chance(`kelp${kind}`);
    const sheet = sheetOf(320, 430);
    const { pen } = sheet;
    // The exclamation mark checks nothing at run time: kelp may be asked for only with a style
    // that names its colours.
    const [dark, middle, light] = coloursOf(style.kelp!);
    // Left and right edge of each layer as shares of the half width. The dark layer fills the
    // whole leaf, and the two lighter ones lie on its left part, so the order matters.
    const layers = [[-1, 1, css(blend(dark, middle, 0.35))], [-0.72, 0.06, css(middle)], [-0.6, -0.24, css(light, 0.7)]] as const;
    const stems = Array.from({ length: 12 }, () => ({
      x: random.range(-78, 78),
      y: random.range(-30, 24),
      high: random.range(170, 360),
      own: random.range(0, 6),
    }));
    for (const { x, y, high, own } of stems.sort((a, b) => a.y - b.y)) {
      // About 7 at the root, widest at 14.5 a third of the way up, and 2.5 from t = 0.8 on. The
      // minimum stops the sine from turning negative near the tip.
      const half = (t: number): number => 12 * Math.sin(Math.min(1, t * 1.1 + 0.12) * Math.PI) + 2.5;
      // The sway is multiplied by t, so the root stays in place and the tip moves most.
      const edge = (i: number, share: number, waved: number): Point => {
        const t = i / 20;
        return [x + Math.sin(own + t * 6) * 26 * t + 24 * t * t + share * half(t) * (1 + 0.3 * waved), y - high * t];
      };
      const steps = Array.from({ length: 21 }, (_, i) => i);
      for (const [left, right, fill] of layers) {
        // The left edge is walked from root to tip and the right one back again, so that together
        // they form one closed outline.
        const up = steps.map((i) => edge(i, left, Math.sin(i * 1.9)));
        const down = steps.map((i) => edge(i, right, Math.cos(i * 1.9))).reverse();
        shape(pen, fill, [...up, ...down]);
      }
    }
    grass(pen, random, style, 76);
    return sheet;
  },

  /** Small fish over the sea's floor; nobody walks against them. */
  fish(_: Style, { kind = 0 }: Own): Sheet {
    const random = chance(`fish${kind}`);
    const sheet = sheetOf(460, 400, 10);
    const { pen } = sheet;
    for (let i = 0; i < 11; i++) {
      const x = random.range(-180, 180);
      const y = -random.range(150, 350);
      const long = random.range(13, 23);
      pen.save();
      pen.translate(x, y);
      // Odd kinds swim the other way, all fish of a picture together. As the colours repeat after
      // three kinds, direction and colours together repeat after six.
      pen.scale(kind & 1 ? -1 : 1, 1);
      pen.rotate(random.range(-0.2, 0.2));
      drawFish(pen, long, FISHES[kind % 3]);
      pen.restore();
    }
    return sheet;
  },

  /** Lightning that stands in the clouds. */
  bolt(_: Style, { kind = 0 }: Own): Sheet {
    const random = chance(`bolt${kind}`);
    const high = 700 + kind * 90;
    const sheet = sheetOf(620, high + 190, 170);
    const { pen } = sheet;
    const strokes: { way: Point[]; wide: number }[] = [];
    // Walks down in random steps until it reaches the given height; the last point is held there.
    // The x * 0.1 pulls the bolt back towards the middle. Only the main stroke, 7 wide, can fork:
    // its branches are 2.94 wide and fail the test for more than 3.
    const strike = (x: number, y: number, down: number, wide: number): void => {
      const way: Point[] = [[x, y]];
      while (y < down) {
        y += random.range(26, 70);
        x += random.range(-44, 44) - x * 0.1;
        way.push([x, Math.min(y, down)]);
        if (wide > 3 && random() < 0.3) strike(x, y, Math.min(down, y + random.range(90, 260)), wide * 0.42);
      }
      strokes.push({ way, wide });
    };
    strike(random.range(-110, 110), -high, 0, 7);
    // From the widest and faintest glow, 63 pixels for the main stroke, to the white core of 7.
    // All strokes get one layer before the next begins, so no glow is laid over a core.
    for (const [share, colour] of [[9, 'rgba(120,130,255,0.07)'], [5, 'rgba(140,160,255,0.13)'], [2.4, 'rgba(178,200,255,0.4)'], [1, '#f6faff']] as const) {
      pen.strokeStyle = colour;
      for (const { way, wide } of strokes) {
        pen.lineWidth = wide * share;
        line(pen, way);
      }
    }
    pen.fillStyle = outward(pen, [[0, 'rgba(214,226,255,0.6)'], [1, 'rgba(150,170,255,0)']], 0, 230);
    // Flattens the round glow to lie on the ground, gradient included, since that follows the
    // scale in force when it is filled. The scale is not undone, so upright things must be drawn
    // before it.
    pen.scale(1, DEEP);
    pen.fillRect(-230, -230, 460, 460);
    return sheet;
  },

  // A group of four, from back to front, the second usually the tallest. The cap's radius follows
  // from the height: a stem of 100 pixels carries a cap of radius 51.
  mushroom(style: Style, { kind = 0 }: Own): Sheet {
    const random = chance(`mushroom${kind}`);
    const sheet = sheetOf(220, 230);
    const { pen } = sheet;
    const colour = rgb(style.cap ?? style.crystal);
    for (let i = 0; i < 4; i++) {
      const x = random.range(-60, 60);
      const y = -12 + i * 9;
      const high = random.range(40, 140) * (i === 1 ? 1.15 : 0.7);
      const r = high * 0.42 + 9;
      limb(pen, bend([x, y], [x + 4, y - high], 5), r * 0.32, r * 0.22, '#b8c4c0');
      const cap = pen.createRadialGradient(x - r * 0.3, y - high - r * 0.5, 2, x, y - high, r * 1.2);
      cap.addColorStop(0, css(blend(colour, [1, 1, 1], 0.5)));
      cap.addColorStop(0.6, css(colour));
      cap.addColorStop(1, css(blend(colour, [0.05, 0.08, 0.15], 0.65)));
      pen.fillStyle = cap;
      pen.beginPath();
      // The high half runs over the top from left to right, and the flat half goes back below it.
      // The second begins where the first ends, so both make one closed shape.
      pen.ellipse(x + 4, y - high, r, r * 0.62, 0, Math.PI, 0);
      pen.ellipse(x + 4, y - high, r, r * 0.24, 0, 0, Math.PI);
      pen.fill();
    }
    return sheet;
  },
};

type Plants = typeof plants;
/**
 * Built from the methods themselves: a new method in the table above adds its name and options
 * here, and a tone is demanded just where the method needs one.
 */
export type PlantThing = { [name in keyof Plants]: { name: name } & Parameters<Plants[name]>[1] }[keyof Plants];
/**
 * The compiler cannot tell that the options belong to the method of that name, hence the cast. A
 * tone is still handed on, though Own does not list it.
 */
const draw = ({ name, ...own }: PlantThing, style: Style): Sheet => (plants[name] as (style: Style, own: Own) => Sheet)(style, own);

/** How dark the shadow is; who is not named throws none. */
const shadows: Partial<Record<keyof Plants, number>> = { pine: 0.42, tree: 0.42, bamboo: 0.36, bare: 0.3, bush: 0.32, kelp: 0.3, mushroom: 0.35 };

/**
 * The x and y of the picture tell where its upper left corner lies, seen from the foot. Plants
 * without an entry in the table of shadows get no shade at all.
 */
export function drawPlant(plant: PlantThing, style: Style): Picture {
  const { canvas, x, y, width, height } = draw(plant, style);
  const shadow = shadows[plant.name];
  return shadow ? shaded({ canvas, x, y, width, height }, shadow) : { canvas, x, y, width, height };
}

/** What a plant hides while others are placed: half its width, and its height. Who is not named hides nothing. */
export const hides: Partial<Record<string, readonly [wide: number, high: number]>> = {
  pine: [105, 300],
  tree: [95, 260],
  bamboo: [105, 330],
  bare: [60, 180],
  bush: [42, 20],
  mushroom: [60, 110],
  kelp: [90, 250],
};
/**
 * The type guard holds as long as the table lists names of plants alone. Its keys are typed as
 * plain strings, so the compiler does not check this.
 */
export const isHiding = (thing: { name: string }): thing is PlantThing => thing.name in hides;

type Cover = (x: number, y: number) => boolean;
/** A plant's outline is the same in the colours of all styles; only frost and embers add to it. */
const covers = new Map<string, Cover>();

/** Tells of a point, seen from the foot, whether the plant covers it in the picture. */
export function coverOf(plant: PlantThing, style: Style): Cover {
  // Holds all that may change the outline, and frost and embers only as there or not. Embers
  // matter beyond their dots: they take a random number at each tip of a bare tree, which alters
  // the branches drawn later. If a shape comes to depend on more of the style, that must be added
  // here.
  const key = `${plant.name} ${plant.kind} ${'tone' in plant && plant.tone} ${!style.frost} ${!style.ember}`;
  let cover = covers.get(key);
  if (!cover) {
    const { pen, x, y, width, height } = draw(plant, style);
    const { data } = pen.getImageData(0, 0, width, height);
    // Counts a point as covered when its alpha is over 150 of 255, so faint edges do not count.
    // The test of the column is needed because one past the width would read from the next row.
    // The pixels stay in memory as long as the function is kept.
    cover = (px, py) => {
      const column = Math.round(px - x);
      const row = Math.round(py - y);
      return column >= 0 && row >= 0 && column < width && row < height && data[(row * width + column) * 4 + 3] > 150;
    };
    covers.set(key, cover);
  }
  return cover;
}

function fallenPetals(pen: Pen, random: Chance, colour: string): void {
  for (let i = 0; i < 46; i++) {
    const angle = random() * 7;
    // The root spreads petals evenly over the area; without it they would crowd round the trunk.
    const far = Math.sqrt(random()) * 130;
    egg(pen, colour, Math.cos(angle) * far, Math.sin(angle) * far * DEEP * 0.6 + 6, 3, 1.8, angle);
  }
}

interface Cane {
  x: number;
  y: number;
  high: number;
  lean: number;
}
function drawCane(pen: Pen, random: Chance, style: Style, { x, y, high, lean }: Cane): void {
  const [dark, middle, light] = coloursOf(style.bamboo);
  // The lean grows with the square of the height, so the cane stands straight at its foot and
  // bends near the top: with a lean of 36 it is 9 pixels aside halfway up.
  const at = (t: number): Point => [x + lean * t * t, y - high * t];
  const way = Array.from({ length: 10 }, (_, i) => at(i / 9));
  limb(pen, way, 8, 3, style.cane);
  pen.strokeStyle = css(dark, 0.8);
  pen.lineWidth = 1.6;
  // Foot and tip are left out, so the marks lie only on the joints between them.
  for (const [jointX, jointY] of way.slice(1, 9)) line(pen, [[jointX - 4, jointY], [jointX + 4, jointY + 0.5]]);
  // Sprays of hanging leaves: dark below, light where the top catches the sun.
  const sprays = Array.from({ length: 17 }, (_, i) => {
    // Sprays begin at 0.4 of the height and end at 1.02, just over the tip, and the factor below
    // keeps the upper ones closer to the cane.
    const t = 0.4 + (i / 16) * 0.62;
    const far = random.range(8, 52) * (1.25 - t * 0.75);
    const [from, down] = at(t);
    return { right: from + random.sign() * far, down, t };
  });
  for (const { right, down, t } of sprays) {
    // Grows with the height, and is larger left of the cane's foot, as if the light came from
    // there. The lowest sprays get 0.085 on the left and 0 on the right.
    const sun = Math.max(0, (t - 0.45) * 1.5 + (right < x ? 0.16 : -0.12));
    for (let i = 0; i < 8; i++) {
      // Eight leaves fan out round straight down, about 60 degrees to either side. Each one's
      // middle lies its own half length away, so the inner ends meet in the spray.
      const angle = Math.PI / 2 + (i - 3.5) * 0.3 + random.range(-0.12, 0.12);
      const long = random.range(10, 19);
      const colour = sun < 0.4 ? blend(dark, middle, sun * 2.2 + (i / 8) * 0.22) : blend(middle, light, (sun - 0.4) * 1.3 + random() * 0.3);
      egg(pen, css(colour), right + Math.cos(angle) * long, down + Math.sin(angle) * long * 0.9, long, 3.1, angle);
    }
  }
}

const FISHES = [['#6a3a2c', '#f08a4a', '#ffe2a8'], ['#2a4a6a', '#7cc0d8', '#f0fff4'], ['#5a3048', '#e87a94', '#ffe0dc']] as const;
function drawFish(pen: Pen, long: number, [dark, middle, light]: readonly [string, string, string]): void {
  // The body and tail are drawn larger in the dark colour first, so that a rim stays visible round
  // the middle one: 2.8 pixels at the nose for a length of 20. The fish looks right; the caller
  // mirrors it.
  for (const [size, colour] of [[1.14, dark], [1, middle]] as const) {
    egg(pen, colour, 0, 0, long * size, long * 0.42 * size);
    shape(pen, colour, [[-long * 0.75, 0], [-long * 1.6 * size, -long * 0.5 * size], [-long * 1.35, 0], [-long * 1.6 * size, long * 0.5 * size]]);
  }
  egg(pen, light, 0, -long * 0.12, long * 0.62, long * 0.42 * 0.62);
  disc(pen, '#14202a', long * 0.6, -long * 0.06, 2.2);
}
