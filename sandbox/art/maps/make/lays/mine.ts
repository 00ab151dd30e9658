/*
 * Sets out a map where curved rails run from four openings in a cliff to a loop round the centre.
 * One edge function gives both the cliff and the openings, so they cannot drift apart. The curves
 * are made once and then used three times: to place carts, lamps and ore, to draw the rails, and
 * as ways to walk.
 */
import { DEEP, distance, type Point } from '../camera';
import { curve, type Line } from '../lines';
import type { Mark } from '../marks';
import { type Layout, waysOf } from '../place';
import { angles } from '../round';
import { around } from '../shapes';
import type { Site } from '../site';
import type { Piece } from '../things';

/** Rails from every adit to one great crystal; a pit that nobody has seen the ground of. */
export function mine(site: Site): Layout {
  const { terrain, unit, height } = site;
  const [x, y] = site.at(0.5, 0.5);
  const edge = (at: number): number => site.y(0.2) + site.wave(at, 50, 1.2) * 0.5 + 120 * unit * Math.sin(at * 0.0011);
  const [pit, hill, lake] = site.discs([[0.73, 0.67, 420], [0.13, 0.55, 700], [0.31, 0.8, 330]]);
  // The distance less the pit's radius is negative within the pit, so the minimum cuts a hole into
  // the land.
  terrain.set('land', (px, py) =>
    Math.min((height * 0.94 - py) / DEEP + site.wave(px, py) * 0.4, distance(px, py, pit[0], pit[1]) - pit[2] + site.wave(px, py, 3) * 0.12, 400),
  );
  terrain.set('rise', (px, py) => Math.max((edge(px) - py) / DEEP, hill[2] - distance(px, py, hill[0], hill[1]) + site.wave(px, py, 1.5) * 0.4));
  terrain.set('water', (px, py) => lake[2] - distance(px, py, lake[0], lake[1]) + site.wave(px, py, 2) * 0.3);

  // One step below the edge, and 6 more, puts each opening at the foot of the cliff rather than on
  // its top.
  const adits = [0.17, 0.36, 0.6, 0.85].map((share): Point => [site.x(share), edge(site.x(share)) + terrain.step + 6]);
  const tips = site.camps([[0.3, 0.5], [0.5, 0.72], [0.75, 0.45], [0.56, 0.86], [0.9, 0.62], [0.16, 0.82]], 290);
  /** On the rails round the crystal. */
  const on = (angle: number): Point => around(x, y, angle, 640 * unit);
  // After the ten points the curve goes on to angle 0 and about a tenth of a turn further (0.63 of
  // 6.28), so the ring has no gap.
  const loop = curve([...angles(10).map(on), [x + 640 * unit, y], on(0.63)], 6);
  /** From an adit to where its rails meet the loop, west or east of the crystal. */
  const rails = ([aditX, aditY]: Point, isOuter: boolean): Point[] => {
    // Outer and inner rails meet the loop at different angles, so the four arrive at 3.5, 4.1, 5.3
    // and 5.9, from west to east, all on its upper half.
    const [west, east] = isOuter ? [3.5, 5.9] : [4.1, 5.3];
    const between: Point = isOuter ? [aditX + (x - aditX) * 0.3, aditY + 420 * unit] : [aditX, aditY + 260 * unit];
    return curve([[aditX, aditY], between, on(x > aditX ? west : east)], 14);
  };
  // Indexes 0 to 3 are the rails of the openings, and 0 and 3 the outer ones. Index 4 leads from
  // the bottom of the loop to a camp, and the loop over these lines relies on that order.
  const lines = [...adits.map((adit, i) => rails(adit, i === 0 || i === 3)), curve([on(1.4), [x, site.y(0.72)], [tips[3][0], tips[3][1]]], 14)];

  const things: Piece[] = [
    { name: 'crystal', kind: 0, size: 270, x, y: y + 30 },
    { name: 'crystal', kind: 2, size: 130, x: x + 290, y: y + 60 },
    { name: 'crystal', kind: 3, size: 120, x: x - 150, y: y - 100 },
    ...adits.map(([aditX, aditY]): Piece => ({ name: 'adit', x: aditX, y: aditY })),
  ];
  for (const [i, line] of lines.entries()) {
    // Points 10 to 12 carry a cart and point 14 gives its direction, so each line needs at least
    // 15 points.
    const [atX, atY] = line[10 + (i % 3)];
    // Gives 40 for a line going down to the right and -40 for down to the left; lines other than 0
    // and 3 ignore it and take 90.
    const slant = 40 * Math.sign(line[14][1] - atY) * Math.sign(line[14][0] - atX);
    things.push(
      { name: 'cart', kind: i % 3, turn: i === 0 || i === 3 ? slant : 90, x: atX, y: atY + 8 },
      { name: 'lamp', x: atX + 110, y: atY - 20 },
      { name: 'ore', kind: i % 4, x: atX - 170, y: atY + 60 },
    );
  }
  for (const [kind, [angle, turn]] of [[0.35, 60], [2.8, -50], [4.7, 0]].entries()) {
    const [atX, atY] = on(angle);
    things.push({ name: 'cart', kind, turn, x: atX, y: atY + 8 });
  }
  for (const angle of angles(9, 0.3)) {
    const [atX, atY] = around(pit[0], pit[1], angle, pit[2] + 70);
    things.push({ name: 'crystal', kind: Math.round(angle) % 4, size: 70, x: atX, y: atY });
  }
  const doors = [site.at(0.07, 0.75), site.at(0.94, 0.8)];
  return {
    things,
    marks: [loop, ...lines].flatMap(railsAlong),
    camps: [...tips, ...site.camps([[0.3, 0.36], [0.72, 0.3]], 290)],
    doors,
    spawn: [x - 270, y + 20],
    npcs: [[x - 190, y + 190], [x + 170, y + 190]],
    ways: waysOf(
      ...lines,
      loop,
      [tips[0], on(3.1)],
      [tips[2], on(0)],
      [tips[5], tips[0]],
      [tips[4], tips[2]],
      [tips[5], doors[0]],
      [tips[4], doors[1]],
    ),
    hills: true,
    clear: [[x, y, 720 * unit]],
  };
}

/** Rails along a line, in pieces that are not too long. */
function railsAlong(line: Line): Mark[] {
  const marks: Mark[] = [];
  // Each piece takes 13 points but the next starts 12 on, so neighbours share a point and the
  // rails join. A line of 30 points gives 0 to 12, 12 to 24 and 24 to 29. A single point left over
  // makes no piece.
  for (let first = 0; first + 1 < line.length; first += 12) {
    const part = line.slice(first, first + 13);
    const [x, y] = part[part.length >> 1];
    marks.push({ kind: 'rails', x, y, line: part });
  }
  return marks;
}
