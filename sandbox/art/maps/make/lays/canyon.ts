/*
 * Splits the map by a canyon that follows one curved line, with camps on both sides and a camp of
 * tents in the south. The same line shapes the land and gives the bridges their places, and the
 * skulls and the ends of the ways are then measured from the bridges. Moving the line therefore
 * moves the crossings with it.
 */
import { DEEP, type Point } from '../camera';
import { curve, nearLine } from '../lines';
import { type Layout, waysOf } from '../place';
import { angles, SIDES } from '../round';
import { around, inside } from '../shapes';
import type { Site } from '../site';
import { BANNERS } from '../style';
import type { Piece } from '../things';

/** A canyon across the map with two bridges, and tents where one is left in peace. */
export function canyon(site: Site): Layout {
  const { terrain, unit, width, height } = site;
  const course = [[0.16, 0.4], [0.34, 0.32], [0.52, 0.43], [0.7, 0.36], [0.86, 0.44]].map(([right, down]): Point => [width * right, site.y(down)]);
  // Both ends lie 200 outside the map, so the canyon leaves no way round it at the sides.
  const rift = curve([[-200, site.y(0.34)], ...course, [width + 200, site.y(0.37)]], 10);
  // Half the canyon's width: land falls below zero nearer to the line than this, give or take the
  // wave.
  const gap = 440 * unit;
  const hills = site.discs([[0.93, 0.68, 950], [0.08, 0.64, 700]]);
  terrain.set('land', (px, py) =>
    Math.min((height * 0.95 - py) / DEEP + site.wave(px, py) * 0.3, nearLine(rift, px, py) - gap + site.wave(px, py, 1.5) * 0.16, 400),
  );
  terrain.set('rise', (px, py) => Math.max(inside(px, py, ...hills), (site.y(0.04) - py) / DEEP) + site.wave(px, py, 1.5) * 0.5);

  const [x, y] = site.at(0.46, 0.74);
  const spans = [0.27, 0.66].map((share): Point => {
    const at = width * share;
    // A bridge keeps its exact share of the width but takes its height from the curve point
    // closest to it in x.
    const nearest = rift.reduce((a, b) => (Math.abs(b[0] - at) < Math.abs(a[0] - at) ? b : a));
    return [at, nearest[1]];
  });
  const skulls = spans.flatMap(([px, py]) =>
    SIDES.map((side): Piece => ({ name: 'skull', kind: 0, size: 0.6, x: px + side * 190, y: py + (gap + 130 * unit) * DEEP })),
  );
  // The names hold only while SIDES gives -1 first. The points lie 120 * unit beyond the canyon's
  // edge, so that the ways end on land.
  const [north, south] = SIDES.map((side) => spans.map(([px, py]): Point => [px, py + side * (gap + 120 * unit) * DEEP]));
  // The first five lie north of the canyon, the rest south. The ways below pick them by index, so
  // keep the order.
  const camps = site.camps(
    [[0.1, 0.2], [0.3, 0.13], [0.5, 0.2], [0.7, 0.14], [0.9, 0.22], [0.24, 0.6], [0.27, 0.84], [0.68, 0.62], [0.66, 0.86], [0.86, 0.88]],
    290,
  );
  const doors: Point[] = [site.at(0.07, 0.88), [site.x(0.93), site.y(0.5) + 170 * unit]];
  // The mark and the haven share this circle, so what is drawn matches what counts.
  const haven = { x, y: y + 30 * unit, r: 560 * unit };
  const fire: Point = [x, y];
  return {
    things: [...tents(x, y, unit), ...skulls],
    camps,
    bridges: spans.map(([px, py]) => ({ x: px, y: py, turn: 90, cut: 1, half: 95, bed: gap + 60 * unit })),
    marks: [{ kind: 'haven', ...haven }],
    havens: [{ value: 9, ...haven }],
    clear: [[x, y, 640 * unit]],
    spawn: [x + 130, y + 90 * unit],
    npcs: [[x - 190, y + 40], [x + 200, y + 60]],
    doors,
    ways: waysOf(
      camps.slice(0, 5),
      [north[0], camps[1]],
      [north[1], camps[3]],
      [south[0], camps[5], fire],
      [south[1], camps[7], fire],
      [doors[0], camps[6], fire, camps[8], camps[9]],
      [camps[7], doors[1]],
    ),
    hills: true,
  };
}

function tents(x: number, y: number, unit: number): Piece[] {
  // Leaves out the far side of the circle, where the arch stands.
  const banners = angles(10, 0.5).filter((angle) => Math.sin(angle) > -0.5).map((angle) => around(x, y, angle, 590 * unit));
  return [
    { name: 'arch', kind: 0, size: 1.5, x, y: y - 400 * unit },
    { name: 'campfire', x, y: y - 10 },
    { name: 'yurt', kind: 0, x: x - 330 * unit, y: y - 90 * unit },
    { name: 'yurt', kind: 1, x: x + 340 * unit, y: y - 80 * unit },
    { name: 'yurt', kind: 2, x: x - 360 * unit, y: y + 170 * unit },
    ...banners.map(([bannerX, bannerY]): Piece => ({ name: 'banner', colour: BANNERS.green, x: bannerX, y: bannerY })),
  ];
}
