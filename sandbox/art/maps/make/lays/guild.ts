/*
 * Lays out two homes that face each other across a river, joined by paved streets. One small table
 * tells the two apart, and each entry is widened with a place and a radius, from which the
 * buildings, marks, havens, squares and cleared ground are then made. Most positions are shares of
 * the map from its middle, multiplied by a side of -1 or 1, so the halves mirror each other.
 */
import { DEEP, type Point } from '../camera';
import { curve, nearLine } from '../lines';
import { noise } from '../noise';
import type { Layout } from '../place';
import { angles, SIDES } from '../round';
import { around, type Disc } from '../shapes';
import type { Site } from '../site';
import type { Piece } from '../things';

/** The guild on each side of the river: its colour, the light of its ground, and the value of that ground's nodes. */
const guilds = [
  { side: -1, value: 12, colour: '#1c6a5c', tone: '63,184,162' },
  { side: 1, value: 11, colour: '#96302a', tone: '214,84,64' },
] as const;

/** Two guilds' halls, and a river between them. */
export function guild(site: Site): Layout {
  const { terrain, unit, width, height } = site;
  const x = width / 2;
  const y = height * 0.52;
  // The line starts above the map and ends below it, so the water parts the halves completely. The
  // bed is half the river's width.
  const river = {
    line: curve([[x + 160, -100], [x - 120, site.y(0.2)], [x + 90, site.y(0.4)], [x - 60, site.y(0.6)], [x + 130, site.y(0.8)], [x, height + 100]], 10),
    bed: 130 * unit,
  };
  // Only the south has an edge, at about 0.95 of the height; the cap of 400 keeps the value level
  // further in.
  terrain.set('land', (px, py) => Math.min((height * 0.95 - py) / DEEP + site.wave(px, py) * 0.2, 400));
  terrain.set('water', (px, py) => river.bed + 24 * noise(px * 0.004, py * 0.006) - nearLine(river.line, px, py));

  /** By shares of the map, from its middle. */
  const from = (right: number, down: number): Point => [x + right * width, y + down * height];
  // The homes stand 0.3 of the width from the middle. The spawn below repeats that 0.3 for the
  // left one, so change both together.
  const homes = guilds.map((own) => ({ ...own, x: x + own.side * width * 0.3, y, r: 520 * unit }));
  const street = (half: number, ...line: readonly Point[]): { line: readonly Point[]; half: number; pave: true } => ({ line, half: half * unit, pave: true });
  // The side streets run at 0.13 from the middle, and the two cross streets end at that same
  // share. Change one without the other and they no longer meet.
  return {
    things: homes.flatMap((home) => homeOf(home, unit)),
    marks: homes.map((home) => ({ kind: 'haven', x: home.x, y, r: home.r, tone: home.tone })),
    camps: SIDES.flatMap((side) =>
      [[0.14, 0.28], [0.33, 0.3], [0.13, -0.27], [0.42, -0.24]].map(([right, down]): Disc => [...from(side * right, down), 270 * unit]),
    ),
    havens: homes.map((home) => ({ value: home.value, x: home.x, y, r: home.r })),
    doors: SIDES.map((side): Point => [x + side * width * 0.43, y + 30]),
    squares: homes.map((home): Disc => [home.x, y, 560 * unit]),
    river,
    ways: [
      street(120, [width * 0.1, y], [width * 0.9, y]),
      ...SIDES.flatMap((side) => [
        street(70, from(side * 0.13, -0.27), from(side * 0.13, 0.28)),
        street(60, from(side * 0.13, 0.29), from(side * 0.34, 0.3)),
      ]),
      ...[-0.27, 0.28].map((down) => street(80, from(-0.13, down), from(0.13, down))),
    ],
    clear: homes.map((home): Disc => [home.x, y + 60, 690 * unit]),
    spawn: [x - width * 0.3 - 175, y - 140 * unit],
    npcs: homes.flatMap((home): Point[] => [[home.x - 230, y + 190], [home.x + 230, y + 190]]),
    hills: true,
  };
}

/**
 * Only what the buildings need; the homes passed in also carry a value, a tone and a radius.
 */
interface Home {
  x: number;
  y: number;
  /**
   * -1 is left of the river and 1 right of it.
   */
  side: -1 | 1;
  colour: string;
}
/** A guild's halls round its banner. */
function homeOf({ x, y, side, colour }: Home, unit: number): Piece[] {
  // Drops the banners at the far left and right, where the main street passes through the circle.
  const banners = angles(10, 0.5).filter((angle) => Math.abs(Math.sin(angle)) > 0.35).map((angle) => around(x, y, angle, 570 * unit));
  // With `side` a piece stands away from the river, with `-side` towards it: the pagoda is outside
  // and the lions face the middle of the map's width. The lions' 150 * unit clears the street,
  // which is 120 * unit to each side.
  return [
    { name: 'standard', colour, x, y: y - 60 },
    { name: 'hall', bays: 7, deep: 3, floors: 2, high: 36, x, y: y - 640 * unit },
    { name: 'pagoda', floors: 4, x: x + side * 640 * unit, y: y - 560 * unit },
    { name: 'hall', bays: 3, deep: 2, floors: 2, x: x - side * 690 * unit, y: y - 520 * unit },
    { name: 'hall', bays: 5, deep: 2, floors: 1, x: x + side * 60 * unit, y: y + 860 * unit },
    ...banners.map(([bannerX, bannerY]): Piece => ({ name: 'banner', colour, x: bannerX, y: bannerY })),
    ...SIDES.map((near): Piece => ({ name: 'lion', x: x - side * 640 * unit, y: y + near * 150 * unit })),
  ];
}
