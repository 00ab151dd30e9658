/*
 * Shapes a coast with the sea along the south, a river running down to it and hills in the north.
 * A single function gives the height of the waterline for each x, and the sea, the sand, the
 * shells and the rocks are all placed from it. The whale and the things round it hang on one point
 * at the top of the beach.
 */
import { DEEP, type Point } from '../camera';
import { curve, nearLine } from '../lines';
import { noise } from '../noise';
import { type Layout, waysOf } from '../place';
import { SIDES } from '../round';
import { inside } from '../shapes';
import type { Site } from '../site';
import type { Piece } from '../things';

/** A bay between cliffs, with the bones of a whale on its beach. */
export function coast(site: Site): Layout {
  const { plan, random, terrain, unit, width } = site;
  const middle = site.x(0.45);
  /** 1 in the middle of the bay. */
  const bay = (x: number): number => Math.exp(-(((x - middle) / (1000 * unit)) ** 2));
  // The wave is taken at a fixed 900, so the waterline depends on x alone. In the bay it lies up
  // to 330 * unit further down the map.
  const shore = (x: number): number =>
    site.y(0.7) + Math.sin(x * 0.0009 + plan.shift) * 150 * unit + site.wave(x, 900, 1.6) * 0.35 + 330 * unit * bay(x);
  // The beach is 1060 * unit deep in the middle of the bay and narrows to 300 * unit far from it.
  const sand = (x: number): number => (300 + 760 * bay(x)) * unit;
  const river = {
    line: curve([[site.x(0.72), -100], site.at(0.7, 0.2), site.at(0.76, 0.42), site.at(0.71, 0.62), site.at(0.73, 0.85)], 10),
    bed: 100 * unit,
  };
  const hills = site.discs([[0.14, 0.05, 1500], [0.47, 0.02, 1250], [0.96, 0.08, 1350], [0.93, 0.53, 520]]);
  terrain.set('rise', (x, y) => inside(x, y, ...hills) + site.wave(x, y, 1.3) * 0.6);
  terrain.set('water', (x, y) => (y - shore(x)) / DEEP);
  terrain.add('water', (x, y) => river.bed + 20 * noise(x * 0.004, y * 0.006) - nearLine(river.line, x, y), river.line, 420);
  terrain.set('way', (x, y) => Math.min((y - shore(x)) / DEEP + sand(x), 90));

  /** The top of the beach in the bay. */
  const top = shore(middle) - 690 * unit;
  const beach: Point = [middle, top];
  const things = whale(middle, top);
  const shells = [
    [-590, 250, 0, 170], [560, 130, 2, 150], [690, 400, 1, 130], [-860, 60, 3, 110], [-420, 560, 1, 90], [400, 610, 0, 80],
  ];
  // The offset to the right grows with the unit; the one down is used as it stands.
  for (const [right, down, kind, size] of shells) things.push({ name: 'shell', kind, size, x: middle + right * unit, y: top + down });
  for (let x = 300; x < width; x += random.range(600, 1050)) {
    // The bay has its own shells, placed by hand above.
    if (Math.abs(x - middle) <= 1250 * unit) continue;
    things.push({ name: 'shell', kind: random.int(0, 3), size: random.pick([70, 100, 130]), x, y: shore(x) - random.range(50, 110) });
  }
  for (let i = 0; i < 13; i++) {
    const kind = random.int(0, 5);
    const x = random.range(0.03, 0.97) * width;
    const y = shore(x) + random.range(380, 1100) * unit;
    // Rocks too near the lower edge are dropped, so there may be fewer than 13.
    if (y < site.y(0.985)) things.push({ name: 'rock', kind, wide: 80 + kind * 20, high: 190 + kind * 60, x, y });
  }
  // The ways below pick camps by index, so a new one belongs at the end.
  const camps = site.camps([[0.1, 0.53], [0.27, 0.42], [0.45, 0.45], [0.6, 0.53], [0.84, 0.62], [0.61, 0.3], [0.29, 0.62], [0.86, 0.4]], 330);
  const doors = [site.at(0.06, 0.62), site.at(0.95, 0.66)];
  return {
    things,
    camps,
    doors,
    river,
    spawn: [middle + 20, top + 330],
    npcs: [[middle - 330, top + 420], [middle + 330, top + 300]],
    ways: waysOf(
      camps.slice(0, 5),
      [camps[2], beach],
      [camps[3], camps[5]],
      [camps[0], doors[0]],
      [camps[4], doors[1]],
      [camps[4], camps[7]],
      [camps[6], camps[1]],
      [camps[4], site.at(0.85, 0.69)],
      [[middle, top + 420], site.at(0.6, 0.695), site.at(0.85, 0.69)],
    ),
    clear: [[middle, top - 30, 560 * unit]],
    hills: true,
  };
}

function whale(x: number, top: number): Piece[] {
  const bones: Piece[] = [{ name: 'skull', kind: 1, size: 1.1, x: x + 10, y: top + 700 }];
  for (let i = 0; i < 8; i++) {
    // Ribs are longest in the middle: sizes run from 0.8 at i = 0 to 1.1 at i = 3 and back to 0.8
    // at i = 7.
    const size = Math.round((0.62 + 0.46 * Math.sin(((i + 1.4) / 9.5) * Math.PI)) * 10) / 10;
    // Both ribs of a pair get the same sway, so the gap between them stays centred on a bent
    // spine.
    for (const side of SIDES) bones.push({ name: 'rib', side, size, x: x + side * (190 * size + 46) + Math.sin(i * 0.5) * 26, y: top + i * 76 });
  }
  // The tail leads up and to the left, shrinking from 1 to 0.4.
  for (let i = 0; i < 6; i++) bones.push({ name: 'vertebra', size: 1 - i * 0.12, x: x - 250 - i * 74, y: top - 56 - i * 26 });
  return bones;
}
