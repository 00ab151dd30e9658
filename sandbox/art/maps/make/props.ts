// What a place is used for: a mine, a hoard, a camp, a stand full of people; and rocks that nature built like walls.
import { lantern } from './buildings';
import type { Vector } from './camera';
import { type Chance, chance } from './chance';
import { flames } from './flames';
import { noise } from './noise';
import { both } from './round';
import type { Solid } from './solid';
import type { Style } from './style';
import { cloth, coins, crystal, metal, plain, rock, type Surface } from './surfaces';

/**
 * Builds props by adding boxes, pillars, beams, blobs and patches to the solid that is passed in;
 * nothing is returned. Coordinates are x, y and height z about the middle of the foot, with fronts
 * such as the door and the eyes towards +y, and mirrored parts go through both, which runs first
 * for side -1, then for 1. Where a prop has irregular parts, its method makes one chance from a
 * name and hands that same one on to guest or treasure. An added, dropped or moved draw therefore
 * shifts what all later draws are used for.
 */
const ROBES = ['#2f6a62', '#8c342c', '#c2a468', '#48608a', '#ded4bc', '#6a4a72', '#a8683c'];
const FELTS = [['#d8c8a4', '#a8483a'], ['#cdbb94', '#2f6c66'], ['#dccba8', '#8c6a34']] as const;
const GEMS = ['#ff4a5e', '#3fd8a8', '#5a9cff', '#ffd45a'];

export const props = {
  /** Five who came to see the fight. */
  crowd(solid: Solid, _: Style, { kind }: { kind: number }): void {
    const random = chance(`crowd${kind}`);
    const hair = plain('#1d1b24');
    // The places are -112, -56, 0, 56 and 112, each moved by at most 7, so neighbours stay at
    // least 42 apart. Both offsets are drawn before the guest draws its own looks.
    for (let i = 0; i < 5; i++) guest(solid, random, -112 + i * 56 + random.range(-7, 7), random.range(-6, 6), hair);
  },

  /** The mouth of a mine, propped with timber. */
  adit(solid: Solid, style: Style): void {
    const wood = plain('#7a5438', 0.35);
    const old = plain('#5a3d2a', 0.35);
    const stone = rock(style.rock, style.grass, style.deep, 0.9);
    const random = chance('adit');
    solid.box(-100, -26, 0, 100, -18, 158, plain('#08070b'));
    both((side) => {
      // The half width is added after multiplying by side, so the smaller x comes first on the
      // left too: -117 to -91, and 91 to 117.
      solid.box(side * 104 - 13, -20, 0, side * 104 + 13, 10, 166, wood);
      solid.box(side * 84 - 8, -22, 0, side * 84 + 8, -8, 150, old);
      solid.beam([[side * 98, 6, 112], [side * 62, 6, 160]], 7, old);
    });
    solid.box(-140, -22, 160, 140, 14, 190, wood);
    solid.box(-128, -20, 190, 128, 8, 204, old);
    both((side) => {
      for (let i = 0; i < 6; i++) {
        const r = random.range(16, 40);
        // Starts at 136, outside the posts that end at 117, and climbs 21 with each stone, so the
        // rubble is banked up along the frame.
        solid.blob(side * random.range(136, 190), random.range(-24, 16), r * 0.5 + i * 21, r, r * 0.7, r * 0.8, stone, 8);
      }
    });
    lantern(solid, style, 0, 22, 132, 12);
    both((side) => lantern(solid, style, side * 122, 22, 130, 9));
  },

  /** An ore cart. */
  cart(solid: Solid, style: Style, { kind }: { kind: number }): void {
    const iron = metal('#5c5a60');
    const random = chance(`cart${kind}`);
    const corners = [[-1, -1], [1, -1], [1, 1], [-1, 1]];
    // Walks round the four corners as s goes from 0 to 1, while t rises from floor to rim. For s =
    // 0.3, s * 4 is 1.2: side 1, a fifth of the way from [1, -1] to [1, 1], which at the rim gives
    // x = 54, y = -20.4, z = 68. At s = 1 side becomes 4, and the remainder brings it back to
    // corner 0, which closes the wall.
    const tub = (s: number, t: number): Vector => {
      const side = Math.floor(s * 4);
      const along = s * 4 - side;
      const [a, b] = [corners[side % 4], corners[((side % 4) + 1) % 4]];
      const size = 0.76 + 0.24 * t;
      return [(a[0] + (b[0] - a[0]) * along) * 54 * size, (a[1] + (b[1] - a[1]) * along) * 34 * size, 24 + 44 * t];
    };
    solid.patch(tub, 32, 3, plain('#6e4a32', 0.35));
    both((side) => {
      solid.box(-56, side * 34 - 3, 62, 56, side * 34 + 3, 70, iron);
      solid.box(side * 54 - 3, -36, 62, side * 54 + 3, 36, 70, iron);
      for (const x of [-30, 30]) {
        // The axle lies at height 14, equal to the radius, so the wheel just touches the ground.
        solid.beam([[x, side * 25, 14], [x, side * 32, 14]], 14, iron, 14);
        solid.beam([[x, side * 31, 14], [x, side * 34, 14]], 6, metal(style.trim), 8);
      }
    });
    // A false floor high up in the tub, so that a single layer of lumps looks like a full load. At
    // this height the walls stand about 51 and 32 from the middle, which leaves room for 48 and
    // 30.
    solid.box(-48, -30, 58, 48, 30, 62, plain('#2a2228'));
    for (let i = 0; i < 16; i++) {
      const r = random.range(9, 17);
      const at: Vector = [random.range(-38, 38), random.range(-20, 20), 64 + random.range(0, 12)];
      solid.blob(...at, r, r, r * 0.8, random() < 0.45 ? crystal(style.crystal, 0.45) : plain('#5c5058', 0.4), 7);
    }
  },

  /** A heap of ore beside its tools. */
  ore(solid: Solid, style: Style, { kind = 0 }: { kind?: number }): void {
    const random = chance(`ore${kind}`);
    const stone = rock(style.rock, style.grass, style.deep, 1);
    const gem = crystal(style.crystal, 0.5);
    for (let i = 0; i < 34; i++) {
      const angle = random() * 6.3;
      // The root spreads the lumps evenly over the area; a plain random radius would crowd them in
      // the middle.
      const far = Math.sqrt(random()) * 76;
      const r = random.range(12, 24);
      // The heap falls off as a cone from 62, but no lump's centre goes below 6, which takes
      // effect from about 72 outwards.
      const z = Math.max(6, 62 - far * 0.78);
      solid.blob(Math.cos(angle) * far, Math.sin(angle) * far * 0.8, z, r, r * 0.9, r * 0.75, random() < 0.3 ? gem : stone, 7);
    }
    solid.beam([[58, 44, 0], [84, 30, 92]], 3.5, plain('#8a6238'));
    solid.beam([[60, 30, 84], [84, 31, 95], [108, 34, 82]], (t) => 5 - Math.abs(t - 0.5) * 7, metal('#8a8c94'));
  },

  /** Gold, heaped up without counting. */
  hoard(solid: Solid, _: Style, { kind = 0, size = 1 }: { kind?: number; size?: number }): void {
    const random = chance(`hoard${kind}`);
    const own = random.range(0, 90);
    const high = 120 * size;
    const wide = 165 * size;
    // The top is at t = 0, where r is 0 and all s meet in one point; the rim is at t = 1, where
    // the height is 0. The noise for the radius is read along a circle, not along s, so the
    // outline meets itself again at s = 1.
    const heap = (s: number, t: number): Vector => {
      const angle = s * Math.PI * 2;
      const r = wide * t * (0.84 + 0.32 * noise(Math.cos(angle) * 1.6 + own, Math.sin(angle) * 1.6));
      return [Math.cos(angle) * r, Math.sin(angle) * r * 0.85, high * (1 - t ** 1.25) * (0.92 + 0.16 * noise(s * 14 + own, t * 5))];
    };
    solid.patch(heap, 40, 14, coins());
    for (let i = 0; i < 16; i++) {
      const angle = random() * 6.3;
      const far = random.range(0.15, 0.75) * wide;
      const x = Math.cos(angle) * far;
      // The absolute value keeps the treasure on the front half of the heap.
      const y = Math.abs(Math.sin(angle)) * far * 0.8;
      // Repeats the slope of heap without its noise, so the two formulas must change together.
      // With size 1, x = 82.5 and y = 0 lie at t = 0.5, and the piece is set at about 69.5 of 120.
      treasure(solid, random, x, y, high * Math.max(0, 1 - Math.hypot(x / wide, y / (wide * 0.85)) ** 1.25));
    }
  },

  /** Six-sided columns that the lava left. */
  basalt(solid: Solid, style: Style, { kind = 0 }: { kind?: number }): void {
    const random = chance(`basalt${kind}`);
    const wide = 22;
    const high = 110 + kind * 46;
    const tops = [plain('#8d8186', 0.2), plain('#766a70', 0.2)];
    const side = rock(style.rock, style.rock, style.deep, 2);
    for (let row = -3; row <= 3; row++) {
      for (let column = -4; column <= 4; column++) {
        // Odd rows shift by half a column, also the negative ones, since -3 & 1 is 1. Six-sided
        // columns of radius 22 fit together at 1.73 and 1.5 radii; the slightly larger steps leave
        // a narrow gap.
        const x = (column + (row & 1) * 0.5) * wide * 1.76;
        const y = row * wide * 1.52;
        const far = Math.hypot(x / 120, y / 88);
        if (far > 1 + random.range(-0.2, 0.15)) continue;
        // For kind 0, row 0 and column 2 give far = 0.645 and a height of 47.8 before the random
        // part. Towards the edge the sum can drop below zero, hence the least height of 14.
        const tall = Math.max(14, high * (1.08 - far) + random.range(-24, 34));
        solid.turn(30, x, y).pillar(0, 0, 0, tall, wide, side, 6);
        // A thin cap in another colour. It is set at 0, 0 like the column, so it has to follow
        // while the turn to x, y still holds.
        solid.pillar(0, 0, tall, tall + 1.5, wide - 1, tops[(column + row) & 1], 6);
      }
    }
  },

  /** Rock that the wind has bored through. */
  arch(solid: Solid, style: Style, { kind = 0, size = 1 }: { kind?: number; size?: number }): void {
    const skin = rock(style.rock, style.grass, style.deep, style.cover ?? 0.8);
    const own = kind * 3.7;
    const line = Array.from({ length: 19 }, (_, i): Vector => {
      const angle = (i / 18) * Math.PI;
      // The power of 0.8 lifts the shoulders: at 30 degrees it makes 0.57 out of 0.5, so the
      // opening is wider at the top than under a plain half ellipse.
      return [-Math.cos(angle) * 236 * size, 14 * noise(i * 0.4 + own, 2), Math.max(0, Math.sin(angle) ** 0.8 * (286 + kind * 16) * size)];
    });
    // Thinnest a little beside the crown, at t = 0.45, and thicker towards both feet: 74 against
    // 105 and 111 before noise and size.
    solid.beam(line, (t) => (74 + 34 * Math.abs(t - 0.45) * 2 + 26 * noise(t * 9 + own, 5)) * size, skin, 14);
    both((side) => solid.blob(side * 250 * size, 16, 26 * size, 118 * size, 84 * size, 74 * size, skin));
  },

  /** A traveller's tent of felt. */
  yurt(solid: Solid, style: Style, { kind }: { kind: number }): void {
    const [felt, trim] = FELTS[kind % 3];
    solid.pillar(0, 0, 0, 92, 122, cloth(felt, felt), 26, 2);
    solid.pillar(0, 0, 78, 96, 127, plain(trim, 0.2), 26);
    solid.pillar(0, 0, 8, 16, 124, plain(trim, 0.2), 26);
    // The roof starts at radius 156 over a wall of 122, so the eaves stand out by 34. It ends at
    // 20, and the ring of 24 below covers that opening.
    solid.pillar(0, 0, 94, 176, (t) => 136 * (1 - t) + 20, cloth(felt, trim, 36), 26, 6);
    solid.pillar(0, 0, 172, 186, 24, plain(trim, 0.2), 14);
    // The door, its frame, and a cloth in it.
    solid.box(-30, 112, 0, 30, 126, 82, plain('#3a2420'));
    solid.box(-36, 118, 0, -28, 130, 88, plain('#7a4a30'));
    solid.box(28, 118, 0, 36, 130, 88, plain('#7a4a30'));
    solid.box(-36, 118, 82, 36, 130, 90, plain('#7a4a30'));
    // Hangs from x = -28 to -8 only, just in front of the dark doorway, which stays open on the
    // right.
    solid.patch((s, t) => [-28 + s * 20, 128 + t * 3, 80 - t * 74], 3, 4, cloth(trim, felt, 7), (s, t) => [s * 20, t]);
    lantern(solid, style, 50, 134, 62, 9);
  },

  // Eleven stones in a ring of 52, and six logs that lean from 42 inwards to one point at height
  // 34. Neither uses random numbers; the count divides the full turn, so no piece falls on the
  // first one.
  campfire(solid: Solid, style: Style): void {
    const wood = plain('#5a3a28', 0.4);
    const stone = plain(style.stone, 0.3);
    for (let i = 0; i < 11; i++) {
      const angle = (i / 11) * 6.283;
      solid.blob(Math.cos(angle) * 52, Math.sin(angle) * 52, 7, 15, 13, 11, stone, 8);
    }
    for (let i = 0; i < 6; i++) {
      const angle = (i / 6) * 6.283;
      solid.beam([[Math.cos(angle) * 42, Math.sin(angle) * 42, 7], [0, 0, 34]], 7, wood);
    }
    flames(solid, 0, 0, 14, 60);
  },
};

function guest(solid: Solid, random: Chance, x: number, y: number, hair: Surface): void {
  const robe = plain(random.pick(ROBES), 0.25);
  const skin = plain(random.pick(['#e8c4a0', '#d8ac88']));
  const cheers = random() < 0.3;
  solid.pillar(x, y, 0, 52, (t) => 25 - 12 * t, robe, 12, 3);
  solid.ball(x, y, 50, 14, robe, 0.7, 10);
  solid.ball(x, y + 2, 70, 11.5, skin, 1.1, 12);
  solid.blob(x, y - 4, 74, 12.5, 11, 11.5, hair);
  // The face is about 12.6 deep at this distance from its middle, so the eyes sit half sunk in it.
  both((side) => solid.ball(x + side * 4.5, y + 12.4, 70, 1.7, hair, 1.3, 6));
  solid.ball(x, y - 3, 88, 5, hair, 1, 8);
  both((side) => {
    if (cheers) solid.beam([[x + side * 12, y, 50], [x + side * 22, y + 4, 78], [x + side * 17, y + 4, 98]], 5, robe);
    else solid.beam([[x + side * 13, y, 48], [x + side * 18, y + 12, 30], [x + side * 4, y + 19, 27]], 5.5, robe);
  });
  // The flag comes last, so a guest without one leaves its draws to the next guest.
  if (random() >= 0.25) return;
  solid.beam([[x + 20, y + 4, 40], [x + 24, y + 4, 128]], 1.8, plain('#5a3a2a'));
  const flag = plain(random.pick(['#b8382c', '#1f7a6a', '#e0b050']));
  solid.patch((s, t) => [x + 25 + s * 34, y + 4, 126 - t * 26 + s * t * 8 - s * 4], 4, 2, flag);
}

/** Something that stands out of the gold: a gem, a vase, a sword or a crown. */
function treasure(solid: Solid, random: Chance, x: number, y: number, z: number): void {
  const what = random.int(0, 4);
  // Drawn before the kind is looked at, so a vase or a crown uses up this pick too, although only
  // the gem and the sword show it.
  const gem = crystal(random.pick(GEMS), 0.6);
  if (what < 2) solid.blob(x, y, z + 5, 10, 10, 9, gem, 6);
  else if (what === 2) {
    solid.pillar(x, y, z - 8, z + 40, (t) => 7 + 13 * Math.sin(t * 2.6), metal(random.pick(['#d8a848', '#a8b4b8', '#4a9c8c'])), 12, 7);
    solid.pillar(x, y, z + 38, z + 44, 12, metal('#ffe08a'), 12);
  } else if (what === 3) {
    solid.beam([[x, y, z - 10], [x + 18, y - 4, z + 74]], (t) => 5 - t * 1.5, metal('#c8d4dc'), 4);
    solid.beam([[x + 2, y, z + 56], [x + 28, y, z + 50]], 4, metal('#d8a848'));
    solid.ball(x + 20, y - 4, z + 82, 6, gem);
  } else {
    solid.pillar(x, y, z, z + 16, 20, metal('#ffd060'), 12);
    for (let k = 0; k < 6; k++) {
      // The points begin 2 below the top of the band, so no gap shows between them.
      solid.pillar(x + Math.cos(k * 1.05) * 18, y + Math.sin(k * 1.05) * 18, z + 14, z + 30, (t) => 5 * (1 - t), metal('#ffd060'), 6);
    }
  }
}
