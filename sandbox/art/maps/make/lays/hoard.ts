/*
 * Shapes the terrain of one map and answers its layout, with nearly everything placed from the one
 * centre x, y. The land, rise and water fields are set first, each a function whose sign tells
 * inside from outside. The river's line and width feed both the water field and the returned
 * layout, so the two agree. The gold and the bones come from two helpers that know nothing but the
 * centre.
 */
import { DEEP, type Point } from '../camera';
import { curve, nearLine } from '../lines';
import type { Mark } from '../marks';
import { noise } from '../noise';
import { type Layout, waysOf } from '../place';
import { inside } from '../shapes';
import type { Site } from '../site';
import type { Piece } from '../things';

/** A dragon's bones on the gold that it guarded. */
export function hoard(site: Site): Layout {
  const { random, terrain, unit, height } = site;
  const [x, y] = site.at(0.48, 0.44);
  const course = [site.at(0.8, 0.2), site.at(0.85, 0.45), site.at(0.7, 0.68), site.at(0.76, 0.86)];
  // The line starts 100 above the map and ends 100 below it, so the river runs off both borders
  // instead of ending in sight.
  const river = { line: curve([[site.x(0.86), -100], ...course, [site.x(0.7), height + 100]], 10), bed: 120 * unit };
  const hills = site.discs([[0.1, 0.05, 1200], [0.1, 0.74, 900]]);
  // The smallest term wins: the land ends near 93% of the height, with a wavy shore, and its value
  // is capped at 400 further in.
  terrain.set('land', (px, py) => Math.min((height * 0.93 - py) / DEEP + site.wave(px, py) * 0.45, 400));
  terrain.set('rise', (px, py) => Math.max(inside(px, py, ...hills), (site.y(0.1) - py) / DEEP) + site.wave(px, py, 1.3) * 0.6);
  // Falls to zero at the bank. Noise of 0.5 leaves the bank at the bed's distance from the line,
  // and 0.7 pushes it out by 10.
  terrain.set('water', (px, py) => river.bed + 50 * (noise(px * 0.002, py * 0.003) - 0.5) - nearLine(river.line, px, py));

  const marks: Mark[] = [{ kind: 'coins', x, y: y + 30, r: 760 * unit, many: 900 }];
  // The ways below pick camps by index, so reordering this list reroutes the paths.
  const camps = site.camps([[0.2, 0.42], [0.3, 0.68], [0.5, 0.74], [0.64, 0.52], [0.66, 0.26], [0.92, 0.62], [0.9, 0.83], [0.3, 0.28], [0.52, 0.87]], 290);
  for (const [campX, campY] of camps) if (random() < 0.7) marks.push({ kind: 'coins', x: campX, y: campY - 60, r: 200, many: 60 });
  const doors = [site.at(0.1, 0.5), site.at(0.94, 0.4)];
  const heart: Point = [x, y + 300];
  return {
    things: [...gold(x, y), ...dragon(x, y)],
    marks,
    camps,
    doors,
    river,
    spawn: [x - 225, y + 130],
    npcs: [[x - 270, y + 330], [x + 270, y + 330]],
    ways: waysOf(
      [doors[0], camps[0], heart],
      [camps[1], heart],
      [camps[2], heart],
      [camps[3], heart],
      [camps[3], camps[4]],
      [camps[2], camps[8], camps[6]],
      [camps[3], camps[5], doors[1]],
      [camps[5], camps[6]],
      [camps[7], camps[0]],
      [camps[1], camps[2]],
    ),
    clear: [[x, y, 800 * unit]],
    hills: true,
  };
}

/** The heaps: how far right and down each lies, its kind and its size. */
const HEAPS = [
  [-250, -130, 0, 1.7], [230, -120, 1, 1.8], [-20, -230, 2, 2], [-400, 40, 3, 1.1], [410, 60, 1, 1.2],
  [-410, 170, 2, 0.7], [260, 150, 0, 0.7], [600, -90, 3, 0.8], [-600, -80, 0, 0.8],
];
const gold = (x: number, y: number): Piece[] => [
  { name: 'skull', kind: 2, size: 1.5, x: x - 20, y: y + 70 },
  ...HEAPS.map(([right, down, kind, size]): Piece => ({ name: 'hoard', kind, size, x: x + right, y: y + down })),
];

/** Its ribs behind the gold, and its tail on the right. */
function dragon(x: number, y: number): Piece[] {
  const toTenths = (size: number): number => Math.round(size * 10) / 10;
  // The angles run from 3.6 to 6.0, where the sine is negative, so the ribs arch above the centre.
  // The first four have a negative cosine and take side -1, the other five take 1. The middle rib
  // is largest: 1.05 rounds to 1.1, the ends 0.77 to 0.8.
  const ribs = Array.from({ length: 9 }, (_, i): Piece => {
    const angle = 3.6 + i * 0.3;
    const size = toTenths(1.05 - Math.abs(i - 4) * 0.07);
    return { name: 'rib', side: Math.cos(angle) < 0 ? -1 : 1, size, x: x + Math.cos(angle) * 720, y: y - 60 + Math.sin(angle) * 440 };
  });
  // The doubled angle swings the tail from about 847 right of the centre back to about 683, while
  // it drops 550 and shrinks from 1.3 to 0.4.
  const tail = Array.from({ length: 12 }, (_, i): Piece => {
    const angle = 0.1 + i * 0.13;
    return { name: 'vertebra', size: toTenths(1.25 - i * 0.08), x: x + 700 + Math.cos(angle * 2) * 150 + i * 12, y: y - 40 + i * 50 };
  });
  return [...ribs, ...tail];
}
