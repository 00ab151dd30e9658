// What people set up to be seen from afar: idols, guardians, banners, walls; and a sword that fell from a giant's hand.
import { lantern, roof } from './buildings';
import type { Vector } from './camera';
import { flames } from './flames';
import { both } from './round';
import type { Solid } from './solid';
import type { Style } from './style';
import { banded, blocks, cloth, crystal, iced, metal, plain, shine, type Surface } from './surfaces';

/** What stands round something: its place on a circle. */
const on = (angle: number, r: number): readonly [x: number, y: number] => [Math.cos(angle) * r, Math.sin(angle) * r];
/**
 * A full turn in radians, rounded.
 */
const ROUND = 6.283;

/**
 * The builders work round the origin: z is the height above the ground, and faces, signs and
 * windows look towards positive y. Keep new parts on that side if they are meant to be seen with
 * them.
 */
export const monuments = {
  /** Fire in a bronze bowl; from size 2 on it is a beacon. */
  brazier(solid: Solid, style: Style, { size = 1 }: { size?: number }): void {
    // `size` scales the measures of the solid but not the stone pattern, so a large brazier shows
    // more blocks, not bigger ones.
    const bronze = metal('#8b6a3c');
    const trim = metal(style.trim);
    solid.box(-30 * size, -30 * size, 0, 30 * size, 30 * size, 14 * size, blocks(style.pale, 30, 14));
    solid.box(-22 * size, -22 * size, 14 * size, 22 * size, 22 * size, 30 * size, blocks(style.stone, 22, 16));
    // The stem is 13 thick at both ends and 9 at its waist, times the size.
    solid.pillar(0, 0, 30 * size, 62 * size, (t) => (9 + 8 * Math.abs(t - 0.5)) * size, bronze, 12, 4);
    // The square root opens the bowl quickly at the bottom and steeply at the top, from 14 to 40.
    // The rim that follows starts 2 below the brim, so the two overlap without a gap.
    solid.pillar(0, 0, 62 * size, 92 * size, (t) => (14 + 26 * Math.sqrt(t)) * size, bronze, 18, 5);
    solid.pillar(0, 0, 90 * size, 96 * size, 43 * size, trim, 18);
    both((side) => solid.beam([[side * 42 * size, 0, 88 * size], [side * 56 * size, 0, 78 * size], [side * 50 * size, 0, 62 * size]], 4 * size, trim));
    flames(solid, 0, 0, 92 * size, 50 * size);
  },

  /** A guardian of stone, half lion, half cloud. */
  lion(solid: Solid, style: Style): void {
    const stone = plain(style.pale, 0.25);
    const curl = plain(style.stone, 0.3);
    const trim = metal(style.trim);
    solid.box(-62, -52, 0, 62, 52, 46, blocks(style.stone, 40, 16), blocks(style.pale, 40, 40));
    solid.blob(0, -14, 96, 44, 48, 54, stone);
    both((side) => {
      solid.pillar(side * 24, 28, 46, 112, 13, stone, 10);
      solid.blob(side * 24, 38, 52, 16, 18, 9, stone);
      solid.blob(side * 40, -26, 66, 20, 28, 22, stone);
    });
    // The mane, and the face in it.
    solid.blob(0, 14, 164, 46, 38, 42, curl);
    // Eleven curls stand upright in a ring, 42 to the sides and 38 up and down, round the middle
    // of the mane. They lie at y 22, behind the face at 40, so they frame it.
    for (let i = 0; i < 11; i++) {
      const angle = (i / 11) * Math.PI * 2;
      solid.ball(Math.cos(angle) * 42, 22, 164 + Math.sin(angle) * 38, 13, curl, 1, 8);
    }
    solid.blob(0, 40, 160, 32, 26, 30, stone);
    solid.blob(0, 64, 148, 20, 12, 13, stone);
    both((side) => {
      solid.ball(side * 14, 63, 168, 5.5, shine('#ffd88a', 0.7), 1, 8);
      solid.ball(side * 34, 10, 204, 11, stone, 1, 8);
    });
    // Only one forepaw has a ball. Its radius of 13 at height 60 lets it rest just above the
    // plinth, whose top is at 46.
    solid.ball(26, 50, 60, 13, trim, 1, 10);
  },

  /** A pillar that calls the lightning; its lines are the digits of its kind. */
  rod(solid: Solid, style: Style, { kind }: { kind: number }): void {
    const bronze = metal('#a8844a');
    const glow = shine(style.crystal, 0.9);
    solid.pillar(0, 0, 0, 16, 58, blocks(style.pale, 24, 16), 8);
    solid.pillar(0, 0, 16, 30, 46, blocks(style.stone, 24, 14), 8);
    solid.pillar(0, 0, 30, 292, (t) => 31 - 8 * t, blocks(style.stone, 26, 32), 8, 6);
    // The bands get narrower with height, as the shaft does, from about 34 down to 30, and so stay
    // proud of it.
    for (const z of [44, 150, 262]) solid.pillar(0, 0, z, z + 12, 35 - z * 0.02, bronze, 16);
    for (let i = 0; i < 3; i++) {
      const z = 74 + i * 26;
      // The lowest bit of `kind` is the bottom line; a 1 is one whole bar and a 0 is two short
      // ones. Kind 6 reads broken, whole, whole from below. Three bits are read, so kind 9 looks
      // like kind 1. The bars reach y 31 to stick out of the shaft.
      for (const [from, to] of (kind >> i) & 1 ? [[-15, 15]] : [[-15, -4], [4, 15]]) solid.box(from, 27, z, to, 31, z + 9, glow);
    }
    for (let i = 0; i < 3; i++) solid.box(-10, 24, 184 + i * 22, 10, 28, 184 + i * 22 + 6, glow);
    both((side) => solid.beam([[side * 20, 0, 292], [side * 42, 0, 326], [side * 30, 0, 366]], (t) => 7 - t * 5, bronze));
    solid.ball(0, 0, 330, 25, shine('#dcebff', 0.95), 1, 18);
    // The spike starts at 352, still inside the ball, which reaches up to 355. The 0.5 keeps the
    // tip from shrinking to nothing.
    solid.pillar(0, 0, 352, 420, (t) => 5 * (1 - t) + 0.5, bronze, 8, 3);
  },

  /** A giant's sword, deep in the ground. */
  sword(solid: Solid, style: Style): void {
    const trim = metal('#c79a4c');
    // The sword leans to the right by 0.13 for each unit of height, 65 at the guard's ends. Parts
    // placed through `at` or `lean` share this, so the tilt is changed here alone.
    const lean = (z: number): number => z * 0.13;
    const at = (x: number, y: number, z: number): Vector => [x + lean(z), y, z];
    // Two faces meet in a ridge at y 17, one pale and one dark, which gives the blade its edge.
    // There is no back to it.
    solid.quad(at(-54, 0, 470), at(0, 17, 470), at(0, 17, 0), at(-46, 0, 0), iced('#dfeaf0'));
    solid.quad(at(0, 17, 470), at(54, 0, 470), at(46, 0, 0), at(0, 17, 0), iced('#7d95aa'));
    for (let i = 0; i < 5; i++) {
      const z = 130 + i * 62;
      // The signs lie at y 18, one in front of the ridge, or the blade would cover them.
      solid.quad(at(-9, 18, z + 34), at(9, 18, z + 34), at(9, 18, z), at(-9, 18, z), shine('#8fe0ff', 0.9));
    }
    const guard = [at(-128, 8, 500), at(-70, 8, 476), at(0, 8, 480), at(70, 8, 476), at(128, 8, 500)];
    solid.beam(guard, (t) => 22 - Math.abs(t - 0.5) * 20, trim, 10);
    solid.ball(lean(482), 22, 482, 20, crystal('#6fd8ff', 0.7), 1, 14);
    solid.beam([at(0, 0, 490), at(0, 0, 640)], 17, cloth('#3a2c3a', '#8a3a34', 8), 10);
    solid.ball(lean(664), 0, 664, 31, trim, 1, 14);
    // Ice that broke out of the ground round it.
    for (let i = 0; i < 12; i++) {
      // Radius and height come from the index, not from chance, so the ice is the same each time
      // yet looks uneven. Spike 3 stands at 78 and is 60 + 111 % 90 = 81 high.
      const r = 78 + (i % 3) * 24;
      const angle = (i / 12) * 6.28;
      const high = 60 + ((i * 37) % 90);
      const x = Math.cos(angle) * r;
      const y = Math.sin(angle) * r * 0.8 + 10;
      const spike: Vector[] = [[x * 0.7, y * 0.7, 0], [x, y, high * 0.7], [x * 1.1, y * 1.1, high]];
      // Full thickness up to nine tenths of the way, then almost nothing, which makes a crystal's
      // blunt body with a short point.
      solid.beam(spike, (t) => (t > 0.9 ? 0.5 : 21), crystal(style.crystal, 0.35), 6);
    }
  },

  /** A stretch of the wall that shuts a pass; kind 1 is a tower. */
  rampart(solid: Solid, style: Style, { kind = 0, long = 380 }: { kind?: number; long?: number }): void {
    const wall = blocks(style.stone, 54, 24);
    const snow = plain(style.moss, 0.12);
    const pale = blocks(style.pale, 30, 20);
    // Any kind but 0 is a tower, and `long` has no effect on it.
    if (kind) {
      watchtower(solid, style, wall, snow, pale);
      return;
    }
    solid.box(-long / 2, -46, 0, long / 2, 46, 190, wall, snow);
    solid.box(-long / 2, 40, 166, long / 2, 54, 182, pale);
    // Merlons are 32 wide with gaps of 22. At the usual length of 380 they begin at -186 and the
    // seventh, at 138, is the last.
    for (let x = -long / 2 + 4; x < long / 2 - 20; x += 54) solid.box(x, 30, 190, x + 32, 50, 226, wall, snow);
  },

  /** The banner of a guild on its dais, seen from everywhere. */
  standard(solid: Solid, style: Style, { colour }: { colour: string }): void {
    const trim = metal(style.trim);
    const dark = plain(style.post, 0.25);
    solid.pillar(0, 0, 0, 16, 150, blocks(style.pale, 40, 16), 8);
    solid.pillar(0, 0, 16, 34, 112, blocks(style.stone, 40, 18), 8);
    solid.pillar(0, 0, 34, 38, 116, blocks(style.pale, 40, 40), 8);
    solid.pillar(0, 0, 38, 74, 30, trim, 14);
    solid.pillar(0, 0, 74, 590, 10, dark, 12);
    solid.ball(0, 0, 600, 17, trim, 1, 12);
    solid.pillar(0, 0, 612, 664, (t) => 10 * (1 - t) + 0.5, trim, 8, 2);
    solid.beam([[-14, 0, 562], [218, 0, 562]], 6, trim);
    // `s` runs across the cloth and `t` down it, both from 0 to 1. The wave is multiplied by `t`,
    // so the top edge stays straight at the bar and the folds grow downward. The cloth is 300 long
    // in the middle and 245 at the sides, so its hem comes to a point.
    const hang = (s: number, t: number): Vector => [10 + 200 * s, 12 * Math.sin(t * 5 + s * 2.6) * t + 4, 556 - (300 - Math.abs(s - 0.5) * 110) * t];
    solid.patch(hang, 16, 20, cloth(colour, colour), (s, t) => [s * 10, t]);
    // Gold lies on the cloth: a rim on both sides, a ring, and a cross in it.
    const before = ([x, y, z]: Vector, by: number): Vector => [x, y + by, z];
    // Takes its edges as shares of the cloth and runs them through `hang`, so the gold follows the
    // folds. Lifting it 3 forward keeps the cloth from covering it.
    const inlay = (left: number, right: number, top: number, bottom: number): void =>
      solid.patch((s, t) => before(hang(left + (right - left) * s, top + (bottom - top) * t), 3), 10, 10, trim);
    inlay(0.02, 0.07, 0.02, 0.94);
    inlay(0.93, 0.98, 0.02, 0.94);
    // `t` goes from the inner to the outer edge of the ring. The factor 0.72 makes up for the
    // cloth being longer than it is wide, so the ring looks nearly round. It lies 4 forward, one
    // more than the bars.
    const ring = (s: number, t: number): Vector => {
      const r = 0.3 * (0.72 + 0.28 * t);
      return before(hang(0.5 + Math.cos(s * Math.PI * 2) * r, 0.42 + Math.sin(s * Math.PI * 2) * r * 0.72), 4);
    };
    solid.patch(ring, 30, 2, trim);
    inlay(0.43, 0.57, 0.27, 0.57);
    inlay(0.34, 0.66, 0.39, 0.46);
    for (let i = 0; i < 8; i++) {
      // The half step keeps the lamps off the axes, the first at 22.5 degrees. At 130 they stand
      // on the lowest step, between its edge at 150 and the next one at 112.
      const [x, y] = on(((i + 0.5) / 8) * ROUND, 130);
      solid.pillar(x, y, 16, 62, 7, dark, 8);
      solid.ball(x, y, 68, 9, shine(style.glow, 0.85), 1, 8);
    }
  },

  /** One of the gods, with the sun behind him. */
  god(solid: Solid, style: Style): void {
    const stone = plain(style.pale, 0.18);
    const fold = banded(style.pale, style.stone, 5, true);
    const trim = metal('#e2b450');
    solid.pillar(0, 0, 0, 30, 216, blocks(style.stone, 50, 15), 12);
    solid.pillar(0, 0, 30, 52, 184, blocks(style.pale, 50, 22), 12);
    for (let i = 0; i < 14; i++) {
      const [x, y] = on((i / 14) * ROUND, 132);
      solid.blob(x, y, 74, 34, 34, 26, i & 1 ? stone : plain('#f2d4cc', 0.15), 8);
    }
    // The robe narrows from 116 at the foot to about 50 at the shoulders; the sine adds a swell in
    // the lower half and draws it in above.
    solid.pillar(0, 0, 74, 430, (t) => 116 - 62 * t + 16 * Math.sin(t * 6), fold, 64, 22);
    solid.blob(0, 0, 432, 92, 52, 44, stone);
    solid.patch((s, t) => [(s - 0.5) * (64 - 20 * t), 58 - 4 * t + (1 - t) * 44, 110 + 300 * t], 2, 12, trim);
    both((side) => {
      // Each arm goes from the shoulder out to the elbow and forward to a hand near the middle,
      // thinning from 33 to 19. The hands end just under the shining ball placed at height 372.
      solid.beam([[side * 80, 0, 436], [side * 112, 26, 352], [side * 62, 84, 330], [side * 14, 96, 344]], (t) => 33 - t * 14, stone, 12);
      solid.patch((s, t) => [side * (70 + 44 * s), 42 + 34 * (1 - s), 346 - t * 160 * (1 - s * 0.3)], 6, 8, stone);
    });
    solid.ball(0, 104, 372, 25, shine('#fff2b8', 0.9), 1, 16);
    godsHead(solid, style, stone, trim);
    sun(solid, trim);
  },
};

function watchtower(solid: Solid, style: Style, wall: Surface, snow: Surface, pale: Surface): void {
  solid.box(-96, -80, 0, 96, 80, 282, wall, snow);
  solid.box(-108, -92, 250, 108, 92, 276, pale, snow);
  // The panes run from y 78 to 82 and so stand 2 out of the wall, whose front is at 80. The step
  // of 62 puts them evenly to both sides: -44 to -18 and 18 to 44.
  for (let i = 0; i < 2; i++) solid.box(-44 + i * 62, 78, 120, -18 + i * 62, 82, 176, shine(style.glow, 0.8));
  solid.box(-66, -56, 276, 66, 56, 356, plain(style.post, 0.25));
  for (let i = 0; i < 3; i++) solid.box(-52 + i * 38, 55, 296, -24 + i * 38, 58, 344, shine(style.glow, 0.75));
  // The roof starts at 350, below the top of the room at 356, so no slit opens between them.
  roof(solid, style, { wide: 122, deep: 104, ridge: 70, z: 350, high: 86, lift: 30 });
  both((side) => lantern(solid, style, side * 84, 96, 226, 13));
}

function godsHead(solid: Solid, style: Style, stone: Surface, trim: Surface): void {
  solid.pillar(0, 0, 466, 492, 22, stone, 12);
  solid.blob(0, 4, 530, 44, 42, 52, stone);
  // A darker blob, set further back and higher than the face, shows round it as hair.
  solid.blob(0, -10, 546, 48, 42, 48, plain(style.stone, 0.2));
  both((side) => {
    solid.beam([[side * 26, 40, 535], [side * 9, 46, 533]], 2.4, plain('#5a5860'));
    solid.ball(side * 45, 4, 520, 9, stone, 1.8, 8);
  });
  solid.pillar(0, 0, 574, 604, 36, trim, 12);
  // Dividing by 6 while counting to 7 sets points at both ends of a half circle, across the front
  // of the crown. The middle one rises to 650, the outer ones to 632.
  for (let i = 0; i < 7; i++) {
    const angle = (i / 6) * Math.PI;
    solid.pillar(...on(angle, 33), 600, 632 + Math.sin(angle) * 18, (t) => 8 * (1 - t) + 0.5, trim, 6);
  }
}

/** Two rings behind a god's head, and rays. */
function sun(solid: Solid, trim: Surface): void {
  // The disc stands upright at y -56, behind the head, with its middle at height 520.
  const at = (angle: number, r: number): Vector => [Math.cos(angle) * r, -56, 520 + Math.sin(angle) * r];
  // The 41 points go once round, with the last on the first, so that the beam closes into a ring.
  for (const [r, thick] of [[176, 10], [146, 4]]) solid.beam(Array.from({ length: 41 }, (_, i) => at((i / 20) * Math.PI, r)), thick, trim, 7);
  for (let i = 0; i < 24; i++) {
    const angle = (i / 12) * Math.PI;
    // The rays stand 15 degrees apart, long and short in turn, and taper outward from just beyond
    // the large ring.
    solid.beam([at(angle, 184), at(angle, i & 1 ? 214 : 250)], (t) => 9 * (1 - t) + 0.5, shine('#ffd778', 0.5), 5);
  }
}
