// What nature puts on a map once its land is laid: woods, stones, hills, tufts, banks of cloud.
import { DEEP } from './camera';
import type { Chance } from './chance';
import { clamp, clouds, noise, smooth } from './noise';
import { type Plan, TAKEN } from './plan';
import { fieldsOfPoint, LAND, PAVE, RISE, WATER, WAY } from './terrain';
import type { Growth, Weights } from './themes';
import type { Piece, Thing } from './things';

/** Filled anew for each point that is looked at. */
const fields = fieldsOfPoint();

/** The name at a share of all weights, from 0 up to 1. */
function nameAt<Name extends string>(weights: Weights<Name>, share: number): Name {
  const list = Object.entries(weights) as [Name, number][];
  let rest = share * list.reduce((sum, [, weight]) => sum + weight, 0);
  let i = 0;
  while (rest >= list[i][1]) {
    rest -= list[i][1];
    i += 1;
  }
  return list[i][0];
}

const any = (random: Chance): number => random.int(0, 4);
const growths: Readonly<Record<Growth, (random: Chance) => Thing>> = {
  pine: (random) => ({ name: 'pine', kind: any(random) }),
  leaf: (random) => ({ name: 'tree', tone: 'leaf', kind: any(random) }),
  blossom: (random) => ({ name: 'tree', tone: 'blossom', kind: any(random) }),
  bamboo: (random) => ({ name: 'bamboo', kind: any(random) }),
  bare: (random) => ({ name: 'bare', kind: any(random) }),
  mushroom: (random) => ({ name: 'mushroom', kind: any(random) }),
  kelp: (random) => ({ name: 'kelp', kind: any(random) }),
  basalt: (random) => ({ name: 'basalt', kind: random.int(0, 2) }),
  peak: (random) => {
    const kind = random.int(0, 3);
    return { name: 'rock', kind, wide: 90 + kind * 22, high: 210 + kind * 60 };
  },
};

interface Woods {
  tries: number;
  /** So far from ways. */
  gap?: number;
  /** From 0, woods everywhere, to 1, none. */
  edge: number;
}

/** Woods: each kind keeps to its own part of the map. */
export function plantWoods(plan: Plan, random: Chance, { tries, gap = 0, edge }: Woods): void {
  const { look, width, height, shift, terrain } = plan;
  for (let i = 0; i < tries; i++) {
    const x = random() * width;
    const y = random() * height;
    const thick = clouds(x * 0.0013 + shift, y * 0.002, 3);
    const isLone = random() <= 0.07;
    const nearTown = look.plan === 'town' ? 0.13 * smooth(-620, -160, terrain.get('pave', x, y)) : 0;
    if (thick < edge + nearTown && !isLone) continue;
    const part = (clouds(x * 0.0006 + shift * 3, y * 0.0009 + 40, 2) - 0.25) * 2 + random.range(-0.13, 0.13);
    const thing = growths[nameAt(look.plants, clamp(part, 0, 0.999))](random);
    plan.place({ ...thing, x, y, scale: random.pick([0.84, 1, 1.14]) }, { fromWays: gap, mayHide: 0.34, sparesHouses: true });
  }
}

/** Small things that lie about, and tufts between them. */
export function scatter(plan: Plan, random: Chance, tries: number): void {
  const { look, width, height, terrain } = plan;
  for (let i = 0; i < tries; i++) {
    const x = random() * width;
    const y = random() * height;
    const name = nameAt(look.extras, random());
    const kind = any(random);
    const size = name === 'rock' ? { wide: 34 + kind * 13, high: 26 + kind * 16 } : name === 'crystal' ? { size: 44 + kind * 10 } : {};
    plan.place({ name, kind, ...size, ...(name === 'bush' && { tone: 'leaf' }), x, y } as Piece, { mayHide: 0.3 });
  }
  for (let i = 0; i < tries * 5; i++) {
    const x = random() * width;
    const y = random() * height;
    if (noise(x * 0.004 + 7, y * 0.007) < 0.42 || plan.taken[plan.nodeAt(x, y)] & TAKEN.foot) continue;
    terrain.all(x, y, fields);
    const isPlain = fields[LAND] > 24 && Math.abs(fields[RISE]) > 20 && fields[WATER] < -24 && fields[WAY] < -26 && fields[PAVE] < -24;
    if (!isPlain || (fields[RISE] < 0 && terrain.get('rise', x, y - terrain.step) > -14)) continue;
    plan.pieces.push({ name: 'tuft', kind: random.int(0, 8), x, y });
  }
}

interface Wilds {
  /** 1 on a map of the usual size. */
  size: number;
  /** Of the woods, where the theme names none. */
  edge: number;
}

/** What grows and lies about where nobody has built. */
export function growWilds(plan: Plan, random: Chance, { size, edge }: Wilds): void {
  lineCliffs(plan, random, 900 * size);
  plantWoods(plan, random, { tries: Math.round(5200 * size), edge: plan.look.woods ?? edge });
  scatter(plan, random, Math.round(700 * size));
}

/** Rocks line the feet of cliffs and the edge of the world. */
function lineCliffs(plan: Plan, random: Chance, tries: number): void {
  for (let i = 0; i < tries; i++) {
    const x = random() * plan.width;
    const y = random() * plan.height;
    plan.terrain.all(x, y, fields);
    const near = Math.min(Math.abs(fields[LAND] - 60), Math.abs(fields[RISE] + 60));
    if (near >= 40 || random() >= 0.5) continue;
    const kind = any(random);
    plan.place({ name: 'rock', kind, wide: 46 + kind * 15, high: 54 + kind * 26, x, y }, { mayHide: 0.2 });
  }
}

/** From a number, up to a number. */
type Span = readonly [from: number, to: number];

interface Hills {
  /** From one to the next, and how far down the map, this in units of its size. */
  gap: Span;
  near: Span;
  unit: number;
  high?: number;
  /** Also in water and air. */
  anywhere?: boolean;
}

/** Hills close the far side; `put` stands them there. */
export function closeNorth(
  plan: Plan,
  random: Chance,
  { gap, near, unit, high = 300, anywhere = false }: Hills,
  put: (piece: Piece) => void,
): void {
  for (let x = -60; x < plan.width + 100; x += random.range(...gap)) {
    const kind = random.int(0, 5);
    if (!anywhere && (plan.terrain.get('water', x, 200) >= -160 || plan.terrain.get('land', x, 200) <= 120)) continue;
    put({ name: 'rock', kind, wide: 150 + kind * 16, high: high + kind * 50, x, y: random.range(...near) * unit });
  }
}

/** A clearing where monsters camp, with sights behind it. */
export function makeCamp(plan: Plan, random: Chance, x: number, y: number, r: number): void {
  const sights = Object.entries(plan.look.sights).flatMap(([name, often]) => Array<string>(often).fill(name));
  plan.keep(x, y, r * 0.9);
  plan.camps.push({ x, y, r });
  const name = random.pick(sights);
  for (let i = 0; i < 3; i++) {
    const angle = -Math.PI / 2 + (i - 1) * 0.95 + random.range(-0.12, 0.12);
    const px = x + Math.cos(angle) * r * 1.08;
    const py = y + Math.sin(angle) * r * 1.08 * DEEP;
    plan.terrain.all(px, py, fields);
    if (fields[LAND] <= 60 || fields[WATER] >= -60 || fields[WAY] >= -10 || Math.abs(fields[RISE]) <= 60) continue;
    plan.place({ name, kind: random.int(0, 3), ...(name === 'crystal' && { size: 90 }), x: px, y: py } as Piece, { mayHide: 0.4, onFree: true });
  }
}

/** Cloud banks on the open air and round the feet of the outer cliffs. */
export function cloudSea(plan: Plan, random: Chance): void {
  const { width, height, terrain, look } = plan;
  if (look.open.kind !== 'cloud') return;
  for (let row = 40; row < height + 160; row += 128) {
    for (let x = random.range(-200, 200); x < width + 300; x += random.range(300, 620)) {
      const y = row + random.range(-50, 50);
      if (terrain.get('land', x, y) > -60 || (look.plan === 'place' && hidesFree(plan, x, y))) continue;
      const kind = largestCloud(plan, random, x, y);
      if (kind === undefined) continue;
      const isOver = (share: number): boolean => terrain.get('land', x, y - terrain.drop * share) > 0;
      const isFoot = isOver(1.04) && terrain.get('land', x, y - terrain.drop * 0.62) < 0;
      const isHiding = [0.25, 0.5, 0.8].some(isOver);
      if (isFoot || (!isHiding && clouds(x * 0.0009 + plan.shift, y * 0.002, 2) > 0.47)) plan.pieces.push({ name: 'cloud', kind, x, y });
    }
  }
}

/** Bridges stay in sight. */
const hidesFree = (plan: Plan, x: number, y: number): boolean =>
  [-600, -300, 0, 300, 600].some((right) => [-110, -50, 10].some((down) => plan.taken[plan.nodeAt(x + right, y + down)] & TAKEN.free));

/** The largest kind of cloud, up to one that is drawn anew for each, that lies on no land. */
function largestCloud(plan: Plan, random: Chance, x: number, y: number): number | undefined {
  const isClear = (half: number): boolean =>
    [-1, -0.5, 0, 0.5, 1].every((share) => [20, -60, -120].every((down) => plan.terrain.get('land', x + share * half, y + down) < -14));
  return [3, 2, 1, 0].find((kind) => kind <= random.int(0, 3) && isClear(350 + kind * 95));
}
