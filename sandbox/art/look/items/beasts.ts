/*
 * Paints beasts through the brush that each entry receives; nothing is returned, the picture is
 * what the calls leave behind. Work goes from back to front: ears, horns or mane first, then the
 * head over their roots, then muzzle, eyes and nose, so moving a call changes what is hidden.
 * Coordinates span roughly 0 to 100 with the middle line at x = 50, and some shapes reach a little
 * beyond. Symmetric shapes are mostly written as a right half and mirrored. Cats and dragon-like
 * beasts share a painter that takes a callback for the layer in which they differ.
 */
import { Path2D } from '@napi-rs/canvas';
import type { Brush } from './Brush';
import { materials, type Ramp, tones } from './colours';

const ink = '#140d12';
const { gold, bone, dark } = materials;
const cream: Ramp = ['#ffffff', '#fdf3df', '#dcc6a4', '#7d6140'];

/** Both at once: what lies on the right and its mirror image. */
const pair = (b: Brush, half: string, ramp: Ramp = b.tone, edge = 3): void => b.part(b.twin(half), ramp, 'matt', edge);

/** Big eyes, as the young of all kinds have them. */
function eyes(b: Brush, off: number, y: number, r = 8): void {
  for (const x of [50 - off, 50 + off]) {
    const eye = new Path2D();
    // An end angle of 7 is more than a full turn (about 6.28), which the canvas draws as one whole
    // ellipse.
    eye.ellipse(x, y, r * 0.84, r, 0, 0, 7);
    b.flat(eye, ink);
    // The glints shift the same way in both eyes instead of being mirrored, so the light seems to
    // come from the upper left. With r = 8 the larger one lies 2.08 left of the centre and 3.2
    // above it.
    b.shine(x - r * 0.26, y - r * 0.4, r * 0.36, r * 0.36, 0, 1);
    b.shine(x + r * 0.28, y + r * 0.42, r * 0.18, r * 0.18, 0, 0.8);
  }
}

/**
 * Here y is the height of the nose's upper corners and w half its width; the mouth hangs from the
 * same two numbers. With y = 80 and w = 6 the nose spans x 44 to 56 and ends at y 86, and the
 * mouth's corners lie at x 42.2 and 57.8, y 88.
 */
function nose(b: Brush, y: number, w = 6): void {
  b.cut(
    `M50 ${y + w}V${y + w + 3}M${50 - w * 1.3} ${y + w + 2}Q${50 - w * 0.6} ${y + w + 6} 50 ${y + w + 3}Q${50 + w * 0.6} ${y + w + 6} ${50 + w * 1.3} ${y + w + 2}`,
    cream,
    2,
  );
  b.flat(`M${50 - w} ${y}Q50 ${y - w * 0.8} ${50 + w} ${y}Q${50 + w * 0.5} ${y + w} 50 ${y + w}Q${50 - w * 0.5} ${y + w} ${50 - w} ${y}Z`, ink);
}

/**
 * The strokes are written as distances from the middle line, because the origin moves to x = 50
 * and side -1 mirrors them: the root at 10 lands on x 60 and x 40. Call this before the head is
 * painted, so that the head covers the roots.
 */
const antlers = (b: Brush, ramp: Ramp): void => {
  for (const side of [1, -1]) b.at(50, 0, 0, 1, () => b.cord('M10 32Q16 14 34 -2M18 18Q30 18 40 12M14 26Q20 8 14 -4', ramp, 5), side);
};

/** Great cats differ by what is drawn on their fur. */
const cat = (b: Brush, fur: () => void): void => {
  for (const x of [20, 80]) { b.ball(x, 22, 15, b.tone, true); b.ball(x, 23, 7, cream, true); }
  pair(b, 'M50 12Q84 12 92 46Q98 60 88 70Q76 94 50 95Z', b.tone, 5);
  // The marks must go on here: before the head they would be covered by it, after the muzzle they
  // could lie over the face.
  fur();
  pair(b, 'M50 60Q72 56 73 72Q70 90 50 91Z', cream, 1.5);
  eyes(b, 21, 50);
  nose(b, 68, 7);
};

/** Dragons and what is like them: horns, a mane, nostrils on a long snout. */
const scaled = (b: Brush, mane: Ramp, horns: () => void): void => {
  pair(b, 'M50 14L70 10L74 24L92 22L88 38L100 46L88 56L96 72L78 74L70 88L50 82Z', mane, 3);
  // Horns come after the mane, to stand out against it, and before the head, which hides their
  // roots.
  horns();
  pair(b, 'M50 24Q76 24 78 46Q78 58 70 64Q74 92 50 95Z', b.tone, 5);
  // The snout takes the coat's ramp moved one step towards its first colour, so it stands off from
  // the head without a colour of its own.
  pair(b, 'M50 68Q72 64 70 80Q66 94 50 95Z', [b.tone[0], b.tone[0], b.tone[1], b.tone[2]], 1.5);
  b.flat('M40 76Q44 72 46 77Q43 80 40 76ZM60 76Q56 72 54 77Q57 80 60 76Z', ink);
  b.cut('M38 87Q50 92 62 87', b.tone, 2);
  b.flat('M44 30L50 24L56 30L50 44Z', b.trim[1]);
  eyes(b, 17, 52);
};

/** Beasts themselves, young and seen from the front; their coat has the item's colour. */
export const beasts = {
  fox: (b) => {
    pair(b, 'M54 38L74 -4Q92 12 93 52Z');
    b.flat(b.twin('M66 32L76 9Q85 22 86 42Z'), b.tone[3], 0.7);
    pair(b, 'M50 22Q80 22 99 60L89 61L93 71L79 73Q64 93 50 97Z', b.tone, 4);
    pair(b, 'M50 68Q68 52 96 60L88 62L92 70L78 72Q64 91 50 95Z', cream, 1.5);
    b.flat('M44 25H56L50 42Z', cream[1]);
    eyes(b, 20, 55);
    nose(b, 80);
  },
  // The crescent on the brow is made of two arcs over the same 16 wide chord at y 24. The one of
  // radius 11 reaches down to about y 42.5, the one of radius 9 returns at about 37, which leaves
  // a sickle some 5 thick with its points up.
  wolf: (b) => {
    pair(b, 'M54 34L70 -6L90 44Z');
    b.flat(b.twin('M65 30L71 8L82 36Z'), b.tone[3], 0.7);
    pair(b, 'M50 20Q76 20 86 44L98 58L88 60L92 74L78 72L74 86Q62 97 50 97Z', b.tone, 4);
    pair(b, 'M50 50Q62 50 64 64L82 66L75 84Q62 95 50 95Z', cream, 1.5);
    // It bites the moon.
    b.flat('M42 24A11 11 0 1 0 58 24A9 9 0 1 1 42 24Z', gold[1]);
    eyes(b, 21, 53, 7);
    nose(b, 74, 7);
  },
  tiger: (b) => cat(b, () => {
    b.flat('M45 13H55L50 36ZM35 15L42 14L42 30ZM65 15L58 14L58 30Z', ink);
    b.flat(b.twin('M92 46L74 52L93 54ZM93 62L76 64L88 70ZM84 76L72 74L78 84Z'), ink);
  }),
  leopard: (b) =>
    cat(b, () => {
      // Each row is x, y and size. After the single spot in the middle the rows come in pairs
      // whose x add up to 100, such as 36 and 64, so change both together. Size 5 gives a ring of
      // radius 3.
      for (const [x, y, r] of [
        [50, 22, 6],
        [36, 24, 5],
        [64, 24, 5],
        [44, 35, 4],
        [56, 35, 4],
        [14, 54, 4.4],
        [86, 54, 4.4],
        [17, 67, 4],
        [83, 67, 4],
        [24, 79, 3.6],
        [76, 79, 3.6],
      ])
        b.hoop(x, y, r * 0.6, r * 0.6, dark, 1.6);
    }),
  ox: (b) => {
    pair(b, 'M60 28Q86 30 88 -2Q106 26 88 44Q74 52 62 46Z', bone);
    pair(b, 'M68 48L99 46Q94 66 72 62Z');
    pair(b, 'M50 16Q76 16 78 44Q78 68 72 84Q66 97 50 97Z', b.tone, 5);
    pair(b, 'M50 68Q77 64 76 82Q70 98 50 98Z', cream, 2);
    pair(b, 'M50 14Q62 10 64 22Q60 34 50 36Z', dark, 1.5);
    b.flat('M36 78Q41 73 44 79Q40 84 36 78ZM64 78Q59 73 56 79Q60 84 64 78Z', ink);
    b.hoop(50, 90, 8, 8, gold, 3.4);
    eyes(b, 17, 52);
  },
  // Only the face takes the brush's tone; mane, muzzle and beard stay cream and the horns gold.
  whiteLion: (b) => {
    pair(b, 'M50 6Q66 -4 76 12Q96 10 92 32Q106 46 94 62Q98 82 78 84Q68 100 50 97Z', cream, 5);
    pair(b, 'M58 28Q60 4 86 -6Q84 16 72 34Z', gold);
    pair(b, 'M50 22Q74 22 75 50Q74 78 50 88Z', b.tone, 4);
    pair(b, 'M50 62Q66 58 66 70Q62 84 50 86Z', cream, 1.5);
    b.gem(50, 35, 7, tones.red, 6, 1.3);
    eyes(b, 15, 54, 7);
    nose(b, 68, 5);
    b.part('M44 84H56L50 104Z', cream, 'matt', 2);
  },
  bird: (b) => {
    b.part('M46 22Q30 10 36 -6Q48 -2 50 8Q54 -10 70 -8Q72 8 58 22Z', b.trim, 'gloss', 2);
    pair(b, 'M50 14Q86 14 90 52Q90 92 50 96Z', b.tone, 6);
    pair(b, 'M50 40Q76 30 82 54Q78 80 50 82Z', cream, 1.5);
    eyes(b, 20, 52, 8.4);
    b.part('M37 60Q50 50 63 60Q60 74 50 82Q40 74 37 60Z', gold, 'gloss', 2.4);
    b.cut('M38 62Q50 68 62 62', gold, 2);
    // Each cheek is two half arcs, since an arc that ends where it starts draws nothing.
    b.flat('M22 66A5 4 0 1 0 32 66A5 4 0 1 0 22 66ZM68 66A5 4 0 1 0 78 66A5 4 0 1 0 68 66Z', tones.pink[1], 0.8);
  },
  turtle: (b) => {
    // Legs and head share this paler mix of the coat's ramp, which sets the skin off from the
    // shell.
    pair(b, 'M66 78Q92 66 98 82Q96 97 70 95Z', [b.tone[0], b.tone[0], b.tone[1], b.tone[3]]);
    pair(b, 'M50 6Q92 8 94 62Q94 80 76 86H50Z', b.tone, 6);
    b.cut('M34 12L40 30L26 44L8 46M66 12L60 30L74 44L92 46M40 30H60M26 44L28 62M74 44L72 62', b.tone, 3.4);
    pair(b, 'M50 46Q76 46 77 72Q74 97 50 98Z', [b.tone[0], b.tone[0], b.tone[1], b.tone[3]], 4);
    eyes(b, 13, 68, 8);
    b.cut('M38 84Q50 92 62 84', b.tone, 2.6);
  },
  kylin: (b) => scaled(b, tones.orange, () => b.part('M42 28Q40 4 58 -10Q62 8 58 28Z', gold, 'gloss', 3)),
  dragon: (b) => {
    scaled(b, b.trim, () => antlers(b, bone));
    // Whiskers wait until the whole head is done, as they run over its snout.
    for (const side of [1, -1]) b.at(50, 0, 0, 1, () => b.cord('M18 78Q38 70 42 92', gold, 2.6), side);
  },
  /** A ring that a dragon has closed round a finger; it holds a stone in its claws. */
  dragonRing: (b) =>
    b.at(9, 15, 0, 0.82, () => {
      b.hoop(50, 66, 31, 28, b.tone, 13);
      // Fifteen marks run from -0.5 to 3.64 radians. With y pointing down that is the right side,
      // the bottom and the left, and the gap at the top is left for the head.
      for (let i = 0; i < 15; i++) {
        const turn = -0.5 + (i / 14) * 4.14;
        b.at(50 + 31 * Math.cos(turn), 66 + 28 * Math.sin(turn), (turn * 180) / Math.PI + 90, 1, () => b.cut('M-4 -5Q4 0 -4 5', b.tone, 1.8));
      }
      // The spikes stand on an ellipse 7 wider than the band's middle line, close to its outer
      // edge. Adding 90 degrees turns a tip that is drawn upwards away from the centre: at 1.57 it
      // points straight down.
      for (const turn of [0.1, 0.8, 1.57, 2.34, 3.04])
        b.at(50 + 38 * Math.cos(turn), 66 + 35 * Math.sin(turn), (turn * 180) / Math.PI + 90, 1, () => b.part('M-5 2L0 -8L5 2Z', gold, 'gloss', 1));
      b.hoop(50, 66, 22, 19.5, gold, 2.4);
      for (const side of [1, -1]) b.at(50, 0, 0, 1, () => b.part('M14 44Q34 40 32 22Q44 38 30 52Z', gold, 'gloss', 1.6), side);
      // The offset keeps the smaller head in the middle: 19 + 0.62 * 50 = 50. A new scale needs a
      // new offset.
      b.at(19, -14, 0, 0.62, () => {
        scaled(b, b.trim, () => antlers(b, bone));
        for (const side of [1, -1]) b.at(50, 0, 0, 1, () => b.cord('M18 78Q38 70 42 92', gold, 2.6), side);
      });
      b.gem(50, 53, 9, b.trim, 8);
    }),
  rabbit: (b) => {
    pair(b, 'M54 40Q46 -6 64 -8Q84 -6 76 42Z');
    b.flat(b.twin('M60 34Q56 2 65 0Q74 2 69 34Z'), tones.pink[1], 0.9);
    pair(b, 'M50 28Q88 28 92 64Q90 94 50 96Z', b.tone, 5);
    eyes(b, 21, 58, 8.6);
    b.flat('M16 72A7 5 0 1 0 30 72A7 5 0 1 0 16 72ZM70 72A7 5 0 1 0 84 72A7 5 0 1 0 70 72Z', tones.pink[1], 0.8);
    b.part('M44 82H56V93H44Z', cream, 'matt', 1);
    nose(b, 70, 5);
  },
  // Neither tone nor trim is read here, so the panda looks the same whatever colours the brush
  // carries.
  panda: (b) => {
    for (const x of [18, 82]) b.ball(x, 22, 16, dark, true);
    pair(b, 'M50 12Q90 12 96 56Q94 94 50 96Z', cream, 5);
    b.flat('M22 62Q18 42 36 40Q46 46 40 60Q32 72 22 62ZM78 62Q82 42 64 40Q54 46 60 60Q68 72 78 62Z', dark[2]);
    eyes(b, 18, 54, 6.6);
    nose(b, 70, 7);
    b.part('M60 96Q66 74 96 70Q94 94 60 96Z', tones.leaf, 'gloss', 2);
  },
  deer: (b) => {
    antlers(b, bone);
    pair(b, 'M66 42Q84 26 100 34Q96 56 70 56Z');
    pair(b, 'M50 26Q74 26 76 50Q74 72 64 88Q58 97 50 97Z', b.tone, 4);
    pair(b, 'M50 72Q66 70 64 84Q58 96 50 96Z', cream, 1.5);
    for (const [x, y] of [[50, 34], [43, 42], [57, 42]]) b.shine(x, y, 2.6);
    eyes(b, 17, 56);
    nose(b, 80, 5);
  },
  toad: (b) => {
    pair(b, 'M66 78Q92 62 99 84Q96 97 62 96Z');
    for (const x of [26, 74]) b.ball(x, 28, 17, b.tone, true);
    pair(b, 'M50 28Q90 28 96 62Q92 92 50 94Z', b.tone, 6);
    pair(b, 'M50 68Q76 66 84 70Q76 92 50 92Z', cream, 1.5);
    // The offset of 24 must match the two bulges above, which are centred on x 26 and 74.
    eyes(b, 24, 27, 9);
    b.cord('M14 62Q50 76 86 62', dark, 2.4);
    b.at(50, 76, 0, 0.36, () => { b.ball(0, 0, 40, gold, true); b.part('M-12 -12H12V12H-12Z', dark, 'matt', 2); });
  },
  snake: (b) => {
    b.cord('M20 88Q50 100 80 88Q98 76 74 72H34', b.tone, 17);
    b.cord('M34 72Q50 62 50 46', b.tone, 17);
    pair(b, 'M50 0Q76 0 80 26Q78 48 50 56Z', b.tone, 5);
    b.flat('M44 4H56L50 22Z', b.trim[1]);
    b.cord('M50 54V64M50 64L44 72M50 64L56 72', tones.red, 2.4);
    eyes(b, 16, 28, 7.6);
  },
  // Seen from the side, so the shared eyes and nose, which are built around x = 50, do not fit and
  // the single eye is drawn by hand.
  crane: (b) => {
    b.part('M6 70Q20 46 52 56Q84 58 98 84Q84 82 82 92Q70 86 64 96Q16 100 6 70Z', b.tone, 'matt', 4);
    b.part('M70 78L98 84L84 98L62 95Z', dark, 'matt', 1.5);
    b.cord('M24 66Q8 40 30 30Q44 22 42 12', b.tone, 11);
    b.cord('M20 58Q10 42 26 33', dark, 4);
    b.ball(44, 12, 11, b.tone, true);
    b.part('M52 8L96 16L52 21Z', gold, 'gloss', 2);
    b.flat('M36 5Q44 -4 53 5Q46 8 36 5Z', '#e0322a');
    // The arc ends 0.1 beside its start, because with equal points it would vanish; the closing
    // line hides the gap.
    b.flat('M46 9A2.6 2.6 0 1 0 46.1 9Z', ink);
  },
  fish: (b) => b.turned(-16, () => {
    // Tail and fins go first, so that the body covers the ends where they join it.
    b.part('M70 50L102 16Q92 50 102 86Z', b.tone, 'gloss', 3);
    b.part('M32 26Q50 -4 72 14L64 34ZM40 76Q52 98 68 88L60 68Z', b.trim, 'gloss', 2);
    b.part('M-4 52Q20 16 52 22Q76 30 82 50Q76 72 52 79Q18 84 -4 52Z', b.tone, 'gloss', 6);
    b.cut('M32 30Q42 50 32 72M46 34Q54 42 46 50Q54 58 46 67M60 38Q68 44 60 50Q68 56 60 63', b.tone, 2.6);
    b.ball(17, 45, 7, cream, true);
    b.flat('M17 41A4 4 0 1 0 17.1 41Z', ink);
  }, 0.92),
} as const satisfies Record<string, (brush: Brush) => void>;
