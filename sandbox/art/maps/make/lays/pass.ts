/*
 * Builds a map along one winding line from top to bottom. Two functions, the middle of the way and
 * half the width of its ground, are read by the terrain, the camps and the peaks, so a change to
 * either moves them all together. The peaks look up the finished rise field, so it has to be set
 * before they are placed.
 */
import { DEEP, type Point } from '../camera';
import { type Layout, waysOf } from '../place';
import { SIDES } from '../round';
import type { Disc } from '../shapes';
import type { Site } from '../site';
import { BANNERS } from '../style';
import type { Piece } from '../things';

/** A winding way between ice walls, shut by a rampart; a giant's sword behind it. */
export function pass(site: Site): Layout {
  const { terrain, unit, width, height } = site;
  /** The middle of the way at a height of the map, and half the width of the ground beside it. */
  const middle = (y: number): number => site.x(0.5 + 0.09 * Math.sin((y / height) * 7.5));
  // Swings between 750 and 1750 units, from widest at the top of the map to narrowest about a
  // quarter of the way down.
  const half = (y: number): number => (1250 + 500 * Math.cos((y / height) * 12.5)) * unit;
  const at = (share: number): Point => [middle(site.y(share)), site.y(share)];
  const wall = at(0.36);
  const sword = at(0.56);
  terrain.set('land', (x, y) => Math.min((height * 0.95 - y) / DEEP + site.wave(x, y) * 0.35, 400));
  terrain.set('rise', (x, y) => {
    // Positive outside the valley on either side, or above the top 6% of the map, which closes the
    // valley there.
    const beside = Math.max(Math.abs(x - middle(y)) - half(y) + site.wave(x, y, 1.6) * 0.5, (site.y(0.06) - y) / DEEP);
    // Another way runs across.
    return Math.min(beside, Math.abs(y - site.y(0.77)) / DEEP - 560 * unit + site.wave(x, 40) * 0.3);
  });
  terrain.add('way', (x, y) => 95 * unit + 20 - Math.abs(x - middle(y)));

  const things: Piece[] = [{ name: 'sword', x: sword[0] + 30, y: sword[1] }, ...peaks(site, middle, half, wall[1])];
  for (const side of SIDES) {
    things.push({ name: 'rampart', kind: 1, x: wall[0] + side * 300, y: wall[1] + 30 });
    // The centres lie at 586, 966 and so on, spaced by the length of 380, so the pieces join
    // without gaps.
    for (let i = 0; i < 5; i++) things.push({ name: 'rampart', long: 380, x: wall[0] + side * (586 + i * 380), y: wall[1] });
    for (const [x, y] of [0.43, 0.66, 0.82].map(at)) {
      things.push({ name: 'banner', colour: BANNERS.red, x: x + side * 210, y }, { name: 'lamp', x: x + side * 190, y: y + 80 });
    }
  }
  const places = [
    [-0.1, 0.24], [0.1, 0.2], [-0.12, 0.5], [0.13, 0.48], [0.13, 0.62], [-0.13, 0.66], [-0.24, 0.76], [0.24, 0.76], [-0.06, 0.87], [0.12, 0.88],
  ];
  // The first number is a share of the width counted from the middle of the way at that height, so
  // the camps follow its bends. The seventh and eighth lie on the crossing and link it to the
  // doors.
  const camps = places.map(([right, share]): Disc => [at(share)[0] + right * width, site.y(share), 280 * unit]);
  const doors = [site.at(0.08, 0.76), site.at(0.92, 0.76)];
  return {
    things,
    camps,
    doors,
    spawn: [sword[0] - 170, sword[1] - 50],
    npcs: [[wall[0] - 150, wall[1] + 200], [wall[0] + 160, wall[1] + 200]],
    ways: waysOf([doors[0], camps[6], at(0.76), camps[7], doors[1]], ...camps.map((camp) => [camp, [middle(camp[1]), camp[1] + 60] as const])),
    clear: [[...sword, 420 * unit], [...wall, 330]],
    hills: true,
  };
}

/** Two rows of peaks on both walls, but none at the rampart. */
function peaks({ random, terrain, unit, height }: Site, middle: (y: number) => number, half: (y: number) => number, wall: number): Piece[] {
  const rocks: Piece[] = [];
  for (const side of SIDES) {
    for (let y = height * 0.1; y < height * 0.95; y += 105 * unit) {
      // With up to 150 added, the rows keep to 150 to 300 and 420 to 570 units from the valley's
      // edge and never mix.
      for (const far of [150, 420]) {
        const x = middle(y) + side * (half(y) + (far + random.range(0, 150)) * unit);
        const kind = random.int(2, 5);
        // Both random values are drawn before this test, so a skipped rock uses up as many as a
        // kept one. Kept rocks stand well up on the rise and more than 260 from the rampart.
        if (terrain.get('rise', x, y) <= 60 || Math.abs(y - wall) <= 260) continue;
        // Size follows kind: kind 2 is 154 wide and 400 high, kind 3 is 176 and 470.
        rocks.push({ name: 'rock', kind, wide: 110 + kind * 22, high: 260 + kind * 70, x, y });
      }
    }
  }
  return rocks;
}
