/*
 * Lays out a map round a crater with an isle inside it. The crater's centre and radius fix the
 * rim, and the rim and the isle's shore fix the bridge. Basalt, road, npcs and the cleared ground
 * follow from the same values, so resizing the crater carries them along.
 */
import { DEEP, distance } from '../camera';
import { type Layout, waysOf } from '../place';
import { angles, SIDES } from '../round';
import { around, type Disc, inside } from '../shapes';
import type { Site } from '../site';
import type { Piece } from '../things';

/** A road round a crater, and an altar on an isle in the fire. */
export function volcano(site: Site): Layout {
  const { random, terrain, unit, height } = site;
  const [x, y] = site.at(0.5, 0.53);
  const r = 1500 * unit;
  const isle: Disc = [x, y + 130 * unit, 330 * unit];
  /** The near edges of the crater and of the isle. */
  const rim = y + r * DEEP;
  const shore = isle[1] + isle[2] * DEEP;
  const hills = site.discs([[0.01, 0.08, 900], [0.99, 0.06, 950]]);
  const pools = site.discs([[0.2, 0.24, 330], [0.8, 0.3, 300], [0.22, 0.74, 260], [0.64, 0.9, 230], [0.93, 0.5, 240]]);
  terrain.set('land', (px, py) => {
    const outside = distance(px, py, x, y) - r + site.wave(px, py, 1.8) * 0.22;
    // The maximum joins the ground outside the crater with the isle, which leaves a ring of void
    // between. The first term reaches zero only at 1.2 times the height, so the land does not end
    // within the map.
    return Math.min((height * 1.2 - py) / DEEP, Math.max(outside, inside(px, py, isle)), 400);
  });
  terrain.set('rise', (px, py) => Math.max((site.y(0.07) - py) / DEEP, inside(px, py, ...hills)) + site.wave(px, py, 1.3) * 0.6);
  terrain.set('water', (px, py) => inside(px, py, ...pools) + site.wave(px, py, 2.4) * 0.45);

  const things: Piece[] = [{ name: 'brazier', size: 2.2, x: isle[0], y: isle[1] - 20 }];
  for (const side of SIDES) {
    things.push(
      { name: 'basalt', kind: 2, x: isle[0] + side * 230, y: isle[1] - 70 },
      { name: 'brazier', size: 1.3, x: x + side * 150, y: rim + 70 },
      { name: 'column', kind: 0, x: x + side * 210, y: rim + 150 },
    );
  }
  for (const angle of angles(26, 0.5)) {
    // Points are spread round the rim, 90 to 150 units outside it.
    const [px, py] = around(x, y, angle, r + random.range(90, 150) * unit);
    // None where the bridge begins.
    if (Math.abs(Math.cos(angle)) > 0.22 || angle > 3.2) things.push({ name: 'basalt', kind: random.int(0, 2), x: px, y: py });
  }
  // Slightly flatter than a circle, 430 units out to the sides but 400 up and down. The ways
  // repeat its first point to close the ring.
  const road = angles(12, 0.5).map((angle) => [x + Math.cos(angle) * (r + 430 * unit), y + Math.sin(angle) * (r + 400 * unit) * DEEP] as const);
  const camps = site.camps([[0.08, 0.42], [0.12, 0.66], [0.22, 0.86], [0.9, 0.42], [0.87, 0.62], [0.76, 0.88], [0.34, 0.14], [0.64, 0.14], [0.37, 0.93]], 280);
  const doors = [site.at(0.07, 0.86), site.at(0.92, 0.73)];
  // The bridge is centred between rim and shore. Its bed is half the gap, measured on the ground,
  // plus 20 to overlap both ends.
  return {
    things,
    camps,
    doors,
    bridges: [{ x, y: (rim + shore) / 2, turn: 90, cut: 1, half: 100, bed: (rim - shore) / DEEP / 2 + 20 }],
    spawn: [isle[0] - 150, isle[1] + 50],
    npcs: [[x - 260, rim + 210], [x + 260, rim + 210]],
    ways: waysOf([...road, road[0]], [camps[2], doors[0], camps[1]], [camps[4], doors[1]], [[x, rim + 60], [x, rim + 270]]),
    clear: [[x, rim + 130, 300 * unit]],
    hills: true,
  };
}
