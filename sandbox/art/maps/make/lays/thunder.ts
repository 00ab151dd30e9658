/*
 * Makes a map of a round platform, a smaller landing below it and a ring of rocks, with void
 * between them. The rocks are worked out first, since they shape the land and then receive a chain
 * and a column each. The bolts in the open air come last, because their places are tested against
 * the finished land.
 */
import { DEEP, type Point } from '../camera';
import type { Mark } from '../marks';
import { noise } from '../noise';
import type { Layout } from '../place';
import { angles } from '../round';
import { around, type Disc, inside } from '../shapes';
import type { Site } from '../site';
import type { Piece } from '../things';

/** A platform among thunderclouds, chained to its rocks. */
export function thunder(site: Site): Layout {
  const { random, terrain, unit, width, height } = site;
  const x = width / 2;
  const y = height * 0.43;
  const r = 1020 * unit;
  const platform: Disc = [x, y, r];
  /** Where one comes and leaves. */
  const landing: Disc = [x, y + (r + 720 * unit) * DEEP, 310 * unit];
  const rocks = angles(7, 0.25)
    .map((angle, i): Disc => [
      x + Math.cos(angle) * (1780 + (i % 2) * 160) * unit,
      y + Math.sin(angle) * (1500 + (i % 3) * 120) * unit * DEEP,
      (170 + (i % 3) * 45) * unit,
    ])
    .filter(([rockX, rockY]) => rockY < height * 0.86 && Math.abs(rockX - x) > 500 * unit);
  // The noise is added to the rocks alone, so the platform and the landing keep smooth edges.
  terrain.set('land', (px, py) => Math.max(inside(px, py, platform, landing), inside(px, py, ...rocks) + 50 * noise(px * 0.01, py * 0.014)));
  terrain.add('pave', (px, py) => inside(px, py, platform) - 34);
  terrain.add('pave', (px, py) => inside(px, py, [landing[0], landing[1], 270 * unit]));

  const rods = angles(8, 0.5).map((angle, kind): Piece => {
    const [rodX, rodY] = around(x, y, angle, r * 0.86);
    return { name: 'rod', kind, x: rodX, y: rodY };
  });
  const things = [...rods];
  const marks: Mark[] = [{ kind: 'trigrams', x, y, r: 660 * unit }];
  for (const [rockX, rockY, rockR] of rocks) {
    const angle = Math.atan2((rockY - y) / DEEP, rockX - x);
    // The chain begins 10 inside the platform's edge and ends 0.7 of the rock's radius from its
    // centre, so both ends rest on ground.
    const [fromX, fromY] = around(x, y, angle, r - 10);
    const to: Point = [rockX - Math.cos(angle) * rockR * 0.7, rockY - Math.sin(angle) * rockR * 0.7 * DEEP];
    marks.push({ kind: 'chain', x: fromX, y: fromY, to });
    things.push({ name: 'column', kind: random.int(0, 3), x: rockX, y: rockY + 10 });
  }
  // The rods keep their order, so these indexes pick fixed ones; their bolts get kinds 4, 0 and 2.
  for (const i of [4, 5, 7]) things.push({ name: 'bolt', kind: i % 5, x: rods[i].x, y: rods[i].y - 262 });
  things.push(...storm(site));
  return {
    things,
    marks,
    bare: true,
    camps: [[x, y, 420 * unit]],
    spawn: [x + 600 * unit, y + 30 * unit],
    npcs: [[x - 420 * unit, y + 400 * unit]],
    doors: [[x, landing[1] + 60 * unit]],
    bridges: [{ x, y: (y + r * DEEP + landing[1] - 310 * unit * DEEP) / 2, turn: 90, cut: 1, half: 110, bed: 245 * unit }],
  };
}

/** Lightning wherever there is nothing but air. */
function storm({ random, terrain, width, height }: Site): Piece[] {
  const bolts: Piece[] = [];
  // Stops at 12 bolts or after 200 tries, so a map with little open air gets fewer and the loop
  // still ends.
  for (let i = 0; i < 200 && bolts.length < 12; i++) {
    const x = random.range(0.04, 0.96) * width;
    const y = random.range(0.1, 0.97) * height;
    // The foot must be far from land, and five points up to 700 above it must be clear too, so
    // that the bolt does not cross a rock or the platform.
    const isFree = terrain.get('land', x, y) < -170 && [100, 250, 400, 550, 700].every((up) => terrain.get('land', x, y - up) < -60);
    if (isFree) bolts.push({ name: 'bolt', kind: random.int(0, 4), x, y });
  }
  return bolts;
}
