/*
 * Lays out a sunken ring with four rows of spectators rising behind its far half. The ground is
 * written into the terrain as functions of a point, and the pieces, marks and places are handed
 * back as the layout. Everything hangs on one list of radii: the walls, their shadows and the
 * crowd are all reckoned from it. The walls and shadows also share one reckoning of a tier's edge,
 * so a change there moves both together.
 */
import { DEEP, distance, type Point } from '../camera';
import type { Mark } from '../marks';
import { noise } from '../noise';
import type { Layout } from '../place';
import { angles, SIDES } from '../round';
import { around } from '../shapes';
import type { Site } from '../site';
import { BANNERS } from '../style';
import type { Piece } from '../things';

/** A round ring of sand with full stands behind it. */
export function arena(site: Site): Layout {
  const { terrain, unit, width, height } = site;
  const x = width / 2;
  const y = height * 0.56;
  const r = 940 * unit;
  // With a unit of 1 the radii are 940, 1112, 1284, 1456 and 1628. The first is the ring itself.
  const tiers = [0, 1, 2, 3, 4].map((tier) => r + tier * 172 * unit);
  const last = tiers[4];
  shapeStands(site, x, y, tiers);
  // Above zero inside the ring and 30 beyond it, so the sand runs a little past the edge.
  terrain.set('way', (px, py) => Math.min(r + 30 - distance(px, py, x, y), 90));
  // Paving in front of the stands, in the three entrances, and behind the last tier.
  const between = (px: number, py: number, outer: number): number => Math.min(distance(px, py, x, y) - r - 6, outer - distance(px, py, x, y));
  // Only values above zero are painted as paving, so -400 keeps a strip well out of the places
  // where its test fails.
  terrain.add('pave', (px, py) => (py > y - 80 * unit ? between(px, py, r + 230 * unit) : -400));
  terrain.add('pave', (px, py) => (py > y + r * DEEP * 0.86 ? 170 * unit - Math.abs(px - x) : -400));
  // Dividing by DEEP turns a height on the map into a distance on the ground, which is
  // foreshortened.
  terrain.add('pave', (px, py) => (Math.abs(px - x) > r * 0.88 ? 130 * unit - Math.abs(py - y - 40 * unit) / DEEP : -400));
  terrain.add('pave', (px, py) => (py < y - 60 * unit ? between(px, py, last + 120 * unit) : -400));

  const marks: Mark[] = [{ kind: 'duel', x, y, r: 560 * unit }];
  const things: Piece[] = [];
  for (const [i, tier] of tiers.entries()) {
    marks.push(...shadowBelow(site, x, y, tier));
    // The first tier has no tier inside it, so it gets a shadow but no crowd.
    if (i) things.push(...crowdOn(site, x, y, tiers[i - 1], tier));
  }
  // The farthest point of the last tier, from which the buildings behind the stands are placed.
  const top = y - last * DEEP;
  things.push({ name: 'pavilion', sides: 8, radius: 130, tiers: 2, x, y: top - 30 });
  for (const side of SIDES) {
    things.push(
      { name: 'hall', bays: 3, deep: 2, floors: 2, x: x + side * 520 * unit, y: top - 70 },
      { name: 'brazier', size: 1.8, x: x + side * 250 * unit, y: y + r * DEEP * 0.98 },
      { name: 'standard', colour: side < 0 ? BANNERS.green : BANNERS.red, x: x + side * 1330 * unit, y: y - 330 * unit },
    );
    for (const near of SIDES) things.push({ name: 'brazier', size: 1.3, x: x + side * r * 1.04, y: y + 40 * unit + near * 130 * unit });
  }
  for (const angle of angles(14, 0.5)) {
    const [px, py] = around(x, y, angle, r + 24);
    // Banners stand round the near half only, with a gap for the south entrance.
    if (Math.sin(angle) > 0.2 && Math.abs(px - x) > 290 * unit)
      things.push({ name: 'banner', colour: Math.cos(angle) > 0 ? BANNERS.red : BANNERS.green, x: px, y: py });
  }
  const south = y + r * DEEP;
  const entrance = (left: number, top: number, right: number, bottom: number): Point[] => [[left, top], [right, top], [right, bottom], [left, bottom]];
  return {
    things,
    marks,
    camps: [[x, y, 400 * unit], [x - 1250 * unit, y + 620 * unit, 250 * unit], [x + 1250 * unit, y + 620 * unit, 250 * unit]],
    bare: true,
    spawn: [x, y - 420 * unit],
    npcs: SIDES.map((side): Point => [x + side * 300 * unit, south + 150 * unit]),
    doors: SIDES.map((side): Point => [x + side * 1840 * unit, y + 190 * unit]),
    open: [
      entrance(x - 150 * unit, south - 80, x + 150 * unit, south + 80),
      ...SIDES.map((side) => entrance(x + side * (r - 90), y - 40 * unit, x + side * (r + 100), y + 110 * unit)),
    ],
  };
}

/** The upper edge of a tier's far half; none beside it. */
function edgeOf(x: number, y: number, r: number, at: number): number {
  // At 0.6 of the radius from the middle, rest is 0.64 and its root 0.8, so the edge lies 0.8 *
  // DEEP * r above the centre.
  const rest = 1 - ((at - x) / r) ** 2;
  return rest > 0 ? y - DEEP * r * Math.sqrt(rest) : Infinity;
}

function shapeStands({ terrain, unit }: Site, x: number, y: number, tiers: readonly number[]): void {
  const { step } = terrain;
  terrain.set('land', (px, py) => Math.min(2300 * unit - distance(px, py, x, y - 60 * unit) + 130 * noise(px * 0.002, py * 0.003), 400));
  terrain.set('rise', (px, py) => {
    // Above zero everywhere outside the ring; the loop then cuts the walls of the outer tiers into
    // this.
    let rise = distance(px, py, x, y) - tiers[0];
    for (const r of tiers.slice(1)) {
      const edge = edgeOf(x, y, r, px);
      if (edge === Infinity) continue;
      // A wall becomes lower where its tier ends.
      const tall = step * Math.min(1, Math.max(0, (1 - Math.abs(px - x) / r) * 7));
      // Below zero only from the edge down to 5 short of the wall's height, which leaves a cut
      // there. Where the wall is lower than 5 the cut vanishes.
      rise = Math.min(rise, Math.max(edge - py, py - edge - tall + 5) / DEEP);
    }
    return rise;
  });
}

/** The shadow of a tier, in pieces that are not too long. */
function shadowBelow({ terrain }: Site, x: number, y: number, r: number): Mark[] {
  const marks: Mark[] = [];
  for (let left = x - r; left < x + r; left += 512) {
    // 33 points at steps of 16 span 512, so neighbouring pieces share an end point. The filter
    // also keeps edgeOf from giving Infinity.
    const line = Array.from({ length: 33 }, (_, k) => left + k * 16)
      .filter((px) => Math.abs(px - x) < r * 0.93)
      .map((px): Point => [px, edgeOf(x, y, r, px) + terrain.step]);
    marks.push({ kind: 'lee', x: left + 256, y: y - 300, deep: 40, line });
  }
  return marks;
}

/** People sit between two tiers, but not behind the middle and not beside the ring. */
function crowdOn({ random, unit }: Site, x: number, y: number, inner: number, outer: number): Piece[] {
  const crowd: Piece[] = [];
  // The count grows with the radius, 29 for 1112 and 42 for 1628, so outer rows are not thinner.
  for (const angle of angles(Math.round(outer / 39), 0.5)) {
    const [px, py] = around(x, y, angle, inner + 66 * unit);
    // The random number is drawn only for seats that pass the first two tests, so changing those
    // shifts all later draws.
    if (Math.sin(angle) >= -0.42 || Math.abs(Math.cos(angle)) <= 0.1 || random() >= 0.93) continue;
    crowd.push({ name: 'crowd', kind: random.int(0, 8), x: px, y: py + 12 });
  }
  return crowd;
}
