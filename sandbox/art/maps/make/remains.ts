// Bones, horns and shells of what once lived there.
import type { Vector } from './camera';
import { flames } from './flames';
import { both } from './round';
import type { Solid } from './solid';
import type { Style } from './style';
import { banded, blocks, metal, plain, ribbed, shine, type Surface } from './surfaces';

/**
 * Builds bones, shells and a burning horn by adding beams, blobs and patches to the solid that is
 * passed in, and draws no random numbers of its own. Long curved parts are sampled into a row of
 * points and given a thickness that depends on t, which runs from 0 to 1 along them. The skulls go
 * through a class that multiplies measures for size 1 by the wanted size; the two wound shells
 * share spiral, which needs a path whose mouth is at t = 1. Bones take the colour of the style, or
 * a fixed one if it has none.
 */
const bone = (style: Style): Surface => plain(style.bone ?? '#d9ccab', 0.13);

export const remains = {
  /** A rib as high as a tree; two of them face each other. */
  rib(solid: Solid, style: Style, { side, size }: { side: -1 | 1; size: number }): void {
    // With side 1 and size 1 the rib starts at x = 0, swells out to about 49, then bends back over
    // the middle and ends at x = -128, z = 345. Side -1 mirrors this, so a pair closes like a
    // cage.
    const line = Array.from({ length: 14 }, (_, i): Vector => {
      const t = i / 13;
      return [side * (86 * Math.sin(t * 2.7) - 165 * t * t) * size, 0, 345 * size * Math.sin(t * 1.62)];
    });
    solid.beam(line, (t) => 21 * size * (1 - t * 0.78), bone(style), 10);
    solid.blob(0, 4, 4, 40 * size, 30 * size, 13, plain('#b8a67e', 0.2));
  },

  vertebra(solid: Solid, style: Style, { size }: { size: number }): void {
    const skin = bone(style);
    solid.blob(0, 0, 26 * size, 30 * size, 26 * size, 24 * size, skin);
    // This spine and the two side spurs start inside the body, which hides their joints.
    solid.beam([[0, 0, 40 * size], [0, -12 * size, 92 * size]], (t) => 11 * size * (1 - t * 0.7), skin);
    both((side) => solid.beam([[side * 20 * size, 0, 28 * size], [side * 66 * size, 0, 36 * size]], (t) => 11 * size * (1 - t * 0.6), skin));
  },

  /** kind 0, 3: a horned beast's; 1: a whale's; 2: a dragon's. */
  skull(solid: Solid, style: Style, { kind = 0, size = 1 }: { kind?: number; size?: number }): void {
    const skull = new Skull(solid, bone(style), size);
    // Only 1 and 2 are special; any other kind becomes the horned beast.
    if (kind === 1) skull.whale();
    else skull.beast(kind === 2);
  },

  /** kind 0: tower shell, 1: fan, 2: nautilus, 3: another fan. */
  shell(solid: Solid, _: Style, { kind = 0, size = 150 }: { kind?: number; size?: number }): void {
    // Odd kinds are fans, and the first colour belongs to 1 alone. Of the even ones 0 is the
    // tower, and the rest, 4 included, give a nautilus.
    if (kind % 2) fan(solid, size, kind === 1 ? '#d88c7c' : '#b9a0c0');
    else if (kind) nautilus(solid, size);
    else tower(solid, size);
  },

  /** A giant clam, open, with its pearl. */
  clam(solid: Solid, style: Style, { size = 190 }: { size?: number }): void {
    const shell = plain('#c8d8cc', 0.3);
    const flesh = banded('#c45a86', '#ffb0b8', 0.06);
    // Nine waves as s goes from 0 to 1. The bowls pass s * 2 and get eighteen; it must be a whole
    // number there, or the rim would not meet at the seam.
    const wave = (s: number): number => 1 + 0.07 * Math.cos(s * Math.PI * 18);
    const bowl = (s: number, r: number, z: number): Vector => {
      const angle = s * Math.PI * 2;
      return [Math.cos(angle) * r, Math.sin(angle) * r * 0.8, z];
    };
    solid.pillar(0, 0, 0, 20, size * 1.25, blocks(style.pale, 40, 20), 24);
    // Flesh and shell both reach height 84 and the same radius at t = 1, so their rims coincide.
    // The heights are fixed; size only widens the bowl.
    solid.patch((s, t) => bowl(s, size * t * wave(s * 2), 22 + 62 * t ** 3), 60, 8, flesh);
    solid.patch((s, t) => bowl(s, size * (0.6 + 0.4 * t) * wave(s * 2), 20 + 64 * t), 60, 3, shell);
    const lid = (s: number, t: number): Vector => {
      const angle = (s - 0.5) * 2.9;
      const r = size * 1.3 * t * wave(s);
      return [Math.sin(angle) * r, -size * (0.62 + 0.2 * t - 0.32 * Math.sin(t * 3)), 60 + Math.max(-30, Math.cos(angle) * r)];
    };
    solid.patch(lid, 60, 10, flesh);
    solid.ball(0, 0, 96, 56, shine('#fff6ea', 0.62), 1, 24);
    solid.ball(-16, 26, 116, 15, shine('#ffffff', 1), 1, 10);
  },

  /** A horn as high as a tower that has never stopped burning. */
  horn(solid: Solid, style: Style): void {
    const skin = banded(style.bone ?? '#e8c89a', '#7a3a2a', 9);
    // The rings and flames below look up their places here by index, so the 22 points and the
    // factor 21 belong together.
    const way = Array.from({ length: 22 }, (_, i): Vector => {
      const t = i / 21;
      return [-70 + 210 * Math.sin(t * 2.5) - 60 * t, 0, 30 + 560 * t];
    });
    solid.pillar(0, 0, 0, 34, 190, blocks(style.stone, 50, 15), 12);
    for (let i = 0; i < 12; i++) {
      const angle = (i / 12) * 6.283;
      solid.blob(Math.cos(angle) * 128, Math.sin(angle) * 128, 44, 40, 40, 34, plain(i & 1 ? style.rock : style.stone, 0.2), 8);
    }
    // The added 2 keeps the tip from shrinking to nothing: the radius runs from 86 down to 2.
    solid.beam(way, (t) => 84 * (1 - t) ** 0.8 + 2, skin, 22);
    for (const t of [0.16, 0.3, 0.44]) {
      const [x, , z] = way[Math.round(t * 21)];
      // The 25th point lies a full turn after the first, which closes the ring. Its radius shrinks
      // with t to follow the horn, for example 72.6 at t = 0.16.
      const ring = Array.from({ length: 25 }, (_, i): Vector => {
        const angle = (i / 12) * Math.PI;
        return [x + Math.cos(angle) * (88 - 96 * t), Math.sin(angle) * (88 - 96 * t), z];
      });
      solid.beam(ring, 9, metal('#e2b450'), 7);
    }
    // Pairs of an index into way and a flame size. Index 21 is the tip, where the flame stands
    // centred; the others are moved 34 to the front.
    for (const [i, size] of [[21, 96], [17, 62], [13, 48], [9, 40]]) flames(solid, way[i][0], i === 21 ? 0 : 34, way[i][2] - 20, size);
    both((side) => flames(solid, side * 160, 40, 40, 44));
  },
};

/** Draws with the measures of a skull of size 1. */
class Skull {
  private readonly hole = plain('#17121a');

  constructor(
    private readonly solid: Solid,
    private readonly skin: Surface,
    private readonly size: number,
  ) {}

  /**
   * Skull, snout and jaws are given for size 1. Points go through at, but the radii of beams do
   * not, so each of these is multiplied by size here.
   */
  whale(): void {
    const { solid, skin, size } = this;
    this.blob(0, -70, 66, 142, 84, 66, skin);
    // An arched roof, with s from one side to the other and t towards the tip. Its height is 0 at
    // both edges, so it is open below; the middle falls from 112 at t = 0 to 16 at t = 1, while
    // the half width goes from 121 to 9.
    const snout = (s: number, t: number): Vector => {
      const half = 112 * (1 - t) ** 0.62 + 9;
      return this.at((s - 0.5) * 2 * half, -40 + 400 * t, (96 * (1 - t) ** 0.8 + 16) * Math.sin(s * Math.PI) ** 0.55);
    };
    solid.patch(snout, 24, 18, skin);
    solid.beam([this.at(0, -60, 134), this.at(0, 100, 88), this.at(0, 330, 26)], (t) => (13 - t * 9) * size, skin, 8);
    both((side) => {
      const jaw = [[136, -60, 22], [214, 70, 20], [204, 220, 18], [118, 356, 15], [40, 408, 12]];
      solid.beam(jaw.map(([x, y, z]) => this.at(side * x, y, z)), (t) => (23 - t * 13) * size, skin, 10);
      this.blob(side * 121, -24, 58, 17, 16, 13, this.hole);
    });
  }

  /**
   * Both beasts share skull, brow, teeth and lower jaw; isDragon changes the horns alone, giving
   * two pairs instead of one.
   */
  beast(isDragon: boolean): void {
    const { solid, skin, size, hole } = this;
    // Mirrors by side and scales the points only. The radius is passed on as it is, so callers
    // multiply it by size themselves.
    const beam = (side: number, points: readonly Vector[], radius: number | ((t: number) => number), surface = skin, sides?: number): void =>
      solid.beam(points.map(([x, y, z]) => this.at(side * x, y, z)), radius, surface, sides);
    this.blob(0, -30, 116, 88, 84, 70, skin);
    this.blob(0, 62, 82, 54, 92, 44, skin);
    both((side) => {
      this.blob(side * 47, 30, 128, 25, 18, 19, hole);
      this.blob(side * 20, 144, 92, 9, 10, 8, hole);
      beam(side, [[78, -10, 152], [40, 44, 160], [14, 66, 138]], 10 * size);
      const thick = (t: number): number => (25 - t * 22) * size;
      if (isDragon) {
        beam(side, [[52, -60, 160], [104, -120, 226], [126, -140, 300], [112, -140, 360]], thick, plain('#7a5a48', 0.3), 9);
        beam(side, [[80, -40, 110], [132, -70, 130], [160, -80, 170]], (t) => (14 - t * 12) * size);
      } else beam(side, [[66, -30, 150], [156, -40, 150], [218, -30, 206], [206, -20, 280]], thick, skin, 9);
      for (let i = 0; i < 5; i++) {
        // The radius grows from 0 at the lower end to 9 at the upper one, so the teeth hang with
        // their points down. They close in from x = 50 to 30 as the muzzle narrows.
        solid.pillar(side * (50 - i * 5) * size, (46 + i * 24) * size, 18 * size, 62 * size, (t) => 9 * t * size, plain('#f0e6cc'), 7);
      }
      // Ends at x = 0, so the left and right halves of the jaw meet in front.
      beam(side, [[78, -20, 14], [62, 90, 12], [0, 166, 12]], 13 * size, skin, 8);
    });
  }

  private at(x: number, y: number, z: number): Vector {
    return [x * this.size, y * this.size, z * this.size];
  }

  /**
   * Extents are scaled by at in the same way as the position, so callers pass both for size 1.
   */
  private blob(x: number, y: number, z: number, wide: number, deep: number, high: number, surface: Surface): void {
    this.solid.blob(...this.at(x, y, z), ...this.at(wide, deep, high), surface);
  }
}

function fan(solid: Solid, size: number, colour: string): void {
  const ribs = (s: number): number => Math.cos(s * Math.PI * 22);
  const shape = (s: number, t: number): Vector => {
    const angle = (s - 0.5) * 2.7;
    const r = size * 1.25 * t * (1 + 0.035 * ribs(s) * t);
    // Bulges forward and then leans back: for size 150, y is 0 at the hinge, about 41 halfway and
    // -13 at the rim, before the ribs. Their share grows with t, so the hinge stays smooth.
    return [Math.sin(angle) * r, size * (0.45 * Math.sin(t * 2.6) - 0.32 * t) + 5 * ribs(s) * t, Math.max(0, Math.cos(angle) * r + size * 0.16)];
  };
  solid.patch(shape, 66, 12, ribbed(colour));
  both((side) => solid.patch((s, t) => [side * (4 + s * size * 0.36), size * 0.1 * (1 - s), t * size * 0.26 * (1 - s * 0.4)], 4, 3, plain('#d8b498')));
}

function nautilus(solid: Solid, size: number): void {
  // Grows by a factor of about 3.17 with each turn. The coil further in then reaches out to 0.48
  // of the radius, just where the tube of 0.52 around the outer coil begins, so the windings touch
  // without a gap.
  const radius = (t: number): number => size * 0.74 * Math.exp((t - 1) * 3);
  const at = (t: number): Vector => {
    const angle = t * 5.2 * Math.PI + 0.5;
    return [Math.cos(angle) * radius(t), 0, size * 0.98 + Math.sin(angle) * radius(t)];
  };
  spiral(solid, at, (t) => radius(t) * 0.52, banded('#f2e2c4', '#b0583c', 26));
}

function tower(solid: Solid, size: number): void {
  // Runs from the tip, at 2.05 times size, down to the mouth at 0.3 in five and a half turns. The
  // share of z in x makes the whole shell lean.
  const at = (t: number): Vector => {
    const angle = t * 11 * Math.PI + 0.5;
    const r = size * 0.4 * t;
    const z = size * (0.3 + 1.75 * (1 - t) ** 1.15);
    return [Math.cos(angle) * r + z * 0.2, Math.sin(angle) * r, z];
  };
  spiral(solid, at, (t) => size * 0.4 * t * 0.62 + 2, banded('#f0dfbe', '#c47a58', 34));
}

/** A wound body that ends in a mouth. */
function spiral(solid: Solid, at: (t: number) => Vector, thick: (t: number) => number, skin: Surface): void {
  const steps = 110;
  const line = Array.from({ length: steps + 1 }, (_, i) => at(i / steps));
  // Rounds t to the nearest sample, so the thickness belongs to the same step as a point of the
  // line.
  solid.beam(line, (t) => thick(Math.round(t * steps) / steps), skin, 14);
  const [x, y, z] = line[steps];
  const r = thick(1);
  // Pushed forward by 0.4 of the radius, the mouth reaches 1.2 radii and shows outside the tube.
  solid.blob(x, y + r * 0.4, z, r * 0.72, r * 0.8, r * 0.72, plain('#e8a088'));
}
