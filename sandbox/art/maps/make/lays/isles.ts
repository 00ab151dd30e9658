/*
 * Makes a map of six round isles in which the first is the hub. The list of discs drives all the
 * rest: it gives the land, the pairs to be joined, and the buildings, falls, squares and camps set
 * out from each centre. Each pair yields both a bridge and a paved way, so the two stay in step.
 */
import { DEEP, distance } from '../camera';
import type { Mark } from '../marks';
import { clouds } from '../noise';
import type { Layout, Way } from '../place';
import { angles } from '../round';
import { around, type Disc, inside } from '../shapes';
import type { Site } from '../site';
import type { Piece } from '../things';

/** Isles round a large one, and bridges between them. */
export function isles(site: Site): Layout {
  const { plan, terrain, unit } = site;
  const all = site.discs([[0.5, 0.47, 1180], [0.17, 0.3, 720], [0.16, 0.68, 760], [0.83, 0.27, 740], [0.85, 0.66, 760], [0.5, 0.84, 620]]);
  const [main, ...others] = all;
  const [x, y] = main;
  // The isles are joined into one field, and the clouds then fray their shores. A cloud value of
  // 0.5 leaves a shore where its disc puts it.
  terrain.set('land', (px, py) => inside(px, py, ...all) + 110 * (clouds(px * 0.0016, py * 0.0024, 2) - 0.5));
  // Seven pairs: the main isle with each of the others, then the two on the left and the two on
  // the right. The lowest isle hangs on the main one alone.
  const spans = [...others.map((other) => [main, other]), [all[1], all[2]], [all[3], all[4]]];

  const things: Piece[] = [{ name: plan.look.idol ?? 'god', scale: 0.8, x: x - 30, y: y - 90 * unit }];
  for (const [i, angle] of angles(8, 0.5).entries()) {
    const [px, py] = around(x, y + 40 * unit, angle, 600 * unit);
    things.push(i % 2 ? { name: 'column', kind: 0, x: px, y: py } : { name: 'brazier', x: px, y: py });
  }
  const marks: Mark[] = [{ kind: 'haven', x, y: y + 40 * unit, r: 470 * unit, tone: '236,190,96' }];
  for (const [i, [px, py, r]] of others.entries()) {
    // Odd isles get a pagoda, of 4 floors for index 1 and 6 for index 3; even ones get a pavilion.
    if (i % 2) things.push({ name: 'pagoda', floors: 3 + i, x: px + 150 * unit, y: py - r * 0.42 });
    else things.push({ name: 'pavilion', sides: 8, tiers: 2, x: px - 120 * unit, y: py - r * 0.4 });
    marks.push({ kind: 'fall', x: px + r * 0.3, y: py + r * 1.1 * DEEP, r: 46, seek: true });
  }
  return {
    things,
    marks,
    bridges: spans.map(([a, b]) => bridgeBetween(a, b, unit)),
    squares: [[x, y + 40 * unit, 560 * unit], ...others.map(([px, py]): Disc => [px, py, 230 * unit])],
    ways: spans.map(([a, b]): Way => ({ line: [[a[0] + (b[0] - a[0]) * 0.2, a[1] + (b[1] - a[1]) * 0.2], b], half: 75 * unit, pave: true })),
    camps: [
      ...others.map(([px, py]): Disc => [px, py + 60 * unit, 270 * unit]),
      [x - 700 * unit, y + 260 * unit, 230 * unit],
      [x + 700 * unit, y + 260 * unit, 230 * unit],
      [x, y + 560 * unit, 220 * unit],
    ],
    bare: true,
    spawn: [x - 270, y - 110 * unit],
    npcs: [[x + 300, y + 60], [x - 120, y + 190]],
    doors: [[all[1][0] - 330 * unit, all[1][1] + 120 * unit], [all[4][0] + 330 * unit, all[4][1] + 60 * unit]],
  };
}

/** From shore to shore. */
function bridgeBetween([ax, ay, ar]: Disc, [bx, by, br]: Disc, unit: number): NonNullable<Layout['bridges']>[number] {
  const far = distance(ax, ay, bx, by);
  // The bridge is centred between the shores, not between the centres. With radii 1000 and 600 and
  // centres 2000 apart, the shores lie at 1000 and 1400, so the share is 0.6. The bed is half that
  // gap of 400, plus 50 units to rest on each shore. Two isles with one centre would divide by
  // zero.
  const middle = (ar + (far - br)) / 2 / far;
  // Dividing the drop by DEEP gives the angle on the ground, in degrees, not the flattened one of
  // the picture.
  const turn = (Math.atan2((by - ay) / DEEP, bx - ax) * 180) / Math.PI;
  return { x: ax + (bx - ax) * middle, y: ay + (by - ay) * middle, turn, cut: 1, half: 100, bed: (far - ar - br) / 2 + 50 * unit };
}
