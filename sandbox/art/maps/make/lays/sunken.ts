/*
 * Arranges a map that mirrors most of its buildings about the vertical middle. A raised terrace
 * fills the upper part, a stair leads down from its front, and a paved strip joins that stair to a
 * round plaza. The front line and the plaza's disc are the two anchors: terrain, buildings,
 * railings, shadow and paths are measured from them.
 */
import { DEEP, type Point } from '../camera';
import type { Mark } from '../marks';
import { type Layout, waysOf } from '../place';
import { shapeOfStair } from '../plan';
import { angles, SIDES } from '../round';
import { around, type Disc, inside, insideRound } from '../shapes';
import type { Site } from '../site';
import type { Piece } from '../things';

/** A palace on the floor of the sea, and the pearl before it. */
export function sunken(site: Site): Layout {
  const { random, terrain, unit, width, height } = site;
  const { step } = terrain;
  const x = width / 2;
  /** The front of the palace's terrace, and half its width. */
  const front = site.y(0.36);
  const half = 1500 * unit;
  const deep = 1250 * unit;
  const plaza: Disc = [x, site.y(0.62), 640 * unit];
  const [, y, r] = plaza;
  // The second term is zero at the front and again one depth above it, so the terrace reaches
  // upward from the front line, not to both sides of it.
  const shelf = (px: number, py: number): number => insideRound(Math.abs(px - x) - half, (Math.abs(py - front + deep / 2) - deep / 2) / DEEP);
  terrain.set('land', (px, py) =>
    Math.min((height * 0.93 - py) / DEEP + site.wave(px, py) * 0.4, width * 0.48 - Math.abs(px - x) + site.wave(700, py) * 0.4, 400),
  );
  terrain.set('rise', shelf);
  // The paving begins 16 inside the terrace's edge, which leaves a bare border.
  terrain.add('pave', (px, py) => Math.min(shelf(px, py) - 16, 60));
  terrain.add('pave', (px, py) => inside(px, py, plaza));
  // Only the stretch from the foot of the step to the plaza's centre is paved; -400 keeps the
  // strip out of everywhere else.
  terrain.add('pave', (px, py) => (py > front + step && py < y ? 300 * unit - Math.abs(px - x) : -400));

  const things: Piece[] = [
    { name: 'clam', size: 200, x, y: y - 70 },
    { name: 'hall', bays: 7, deep: 3, floors: 2, high: 44, x, y: front - 420 * unit },
  ];
  for (const side of SIDES) {
    things.push(
      { name: 'pagoda', floors: 5, x: x + side * 950 * unit, y: front - 520 * unit },
      { name: 'hall', bays: 3, deep: 2, floors: 1, x: x + side * 1130 * unit, y: front - 120 * unit },
      { name: 'shell', kind: 2, size: 120, x: x + side * 350, y: front - 70 },
    );
    // Railings start at 300 from the middle to leave the stair open, and stop 160 short of the
    // corner. Their spacing equals their length, so they join.
    for (let far = 300; far < half - 160; far += 120) things.push({ name: 'railing', long: 120, turn: 0, x: x + side * far, y: front - 12 });
  }
  for (const [i, angle] of angles(12, 0.5).entries()) {
    const [px, py] = around(x, y, angle, r * 1.02);
    // Leaves out the columns near the top and bottom of the ring, where the paved strip comes in:
    // at 75 degrees the cosine is 0.26, so none stands there.
    if (Math.abs(Math.cos(angle)) > 0.3) things.push({ name: 'column', kind: [0, 3, 0, 1][i % 4], x: px, y: py });
  }
  for (let i = 0; i < 34; i++) things.push({ name: 'fish', kind: i % 6, x: random.range(0.05, 0.95) * width, y: random.range(0.16, 0.95) * height });

  // The drawn steps and the open shape both come from this one record, so the stair can be walked
  // where it is seen.
  const stair = { x, y: front, wide: 230, step, run: 150 };
  // Dividing by 11.5 makes the last index, 23, come to 2, so the line runs from 60 inside the left
  // corner to 60 inside the right one.
  const shadow = Array.from({ length: 24 }, (_, i): Point => [x - half + 60 + (i * (half - 60)) / 11.5, front + step]);
  const marks: Mark[] = [
    { kind: 'steps', tone: '#a8dcd8', ...stair },
    { kind: 'lee', x, y: front, deep: 60, line: shadow },
  ];
  const camps = site.camps([[0.17, 0.5], [0.14, 0.72], [0.28, 0.85], [0.5, 0.87], [0.72, 0.85], [0.86, 0.72], [0.83, 0.5], [0.28, 0.64], [0.72, 0.64]], 270);
  const doors = [site.at(0.09, 0.62), site.at(0.91, 0.62)];
  // The paths depend on the order of the camps: 7 and 8 flank the plaza, while 0 to 6 run round
  // the outside by way of both doors.
  return {
    things,
    marks,
    open: [shapeOfStair(stair, 60)],
    camps,
    doors,
    spawn: [x - 290, y - 30],
    npcs: [[x + 290, y + 60], [x - 90, y + 150], [x - 330, front - 190]],
    ways: waysOf([doors[0], camps[7], plaza, camps[8], doors[1]], [camps[0], doors[0], ...camps.slice(1, 6), doors[1], camps[6]], [plaza, camps[3]]),
    hills: true,
  };
}
