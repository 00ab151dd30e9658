import { createHash } from 'node:crypto';
import { availableParallelism } from 'node:os';
import { TILE_PIXELS } from '#engine/world/units';
import type { Asset } from './addresses';
import type { Art } from './art/Art';
import type { MapFacts } from './art/maps/makeMap';
import { modelOf } from './figures';
import { ferry, grounds } from './maps';
import type { Ground } from './server/MapRoom';

/** A map takes half a second to plan, once, and the game cannot begin before all are planned. */
const PLANNERS = Math.max(1, Math.min(4, availableParallelism() >> 1));

/** A piece of a ground's art; nothing where there is no such ground. Another choice of the ground is painted anew. */
export async function groundPiece(art: Art, ground: number, name: string, order: object, maker = 0): Promise<Buffer | undefined> {
  const choice = grounds[ground];
  if (!choice) return undefined;
  const folder = `${ground}-${createHash('sha1').update(JSON.stringify(choice)).digest('hex').slice(0, 8)}`;
  return art.get('maps', `${folder}/${name}`, { ...order, map: ground, choice }, maker);
}

/** A square of a ground's picture. */
export function groundTile(art: Art, ground: number, column: number, row: number, maker = 0): Promise<Buffer | undefined> {
  return groundPiece(art, ground, `${column}_${row}.jpg`, { what: 'tile', column, row }, maker);
}

/** A ground's whole picture, row by row. */
export async function paintGround(art: Art, { id, width, height }: MapFacts, maker = 0): Promise<void> {
  for (let row = 0; row * TILE_PIXELS < height; row++) {
    await Promise.all(Array.from({ length: Math.ceil(width / TILE_PIXELS) }, (_, column) => groundTile(art, id, column, row, maker)));
  }
}

/** A figure, and the same as it travels. */
export async function figurePiece(
  art: Art,
  { actor, id, form }: Pick<Extract<Asset, { kind: 'figure' }>, 'actor' | 'id' | 'form'>,
): Promise<{ file: Buffer | undefined; packed?: Buffer }> {
  const model = modelOf(actor, id);
  const choice = createHash('sha1').update(JSON.stringify(model)).digest('hex').slice(0, 8);
  const kept = `${actor}/${id.replace(/\//g, '_')}-${choice}.${form ?? 'lh'}`;
  const file = await art.get('figures', kept, { actor, id, form, ...model });
  return { file, packed: file && !form ? await art.pack('figures', kept, file) : undefined };
}

/** All grounds as the world needs them, in the order of their numbers; that of the first map is there first. */
export async function planGrounds(art: Art): Promise<Ground[]> {
  const maps = Object.keys(grounds).map(Number);
  const planned = new Map<number, Promise<Ground>>();
  for (const [i, map] of [ferry.map, ...maps.filter((other) => other !== ferry.map)].entries()) planned.set(map, planGround(art, map, i % PLANNERS));
  return Promise.all(maps.map((map) => planned.get(map)!));
}

async function planGround(art: Art, map: number, planner: number): Promise<Ground> {
  const [facts, mask] = await Promise.all([
    groundPiece(art, map, 'facts.json', { what: 'facts' }, planner),
    groundPiece(art, map, 'mask.bin', { what: 'mask' }, planner),
  ]);
  return { facts: JSON.parse(facts!.toString()) as MapFacts, mask: mask! };
}

/** Paints what a new player sees first. */
export async function paintFirstView(art: Art): Promise<void> {
  const { facts } = await planGround(art, ferry.map, 0);
  const [column, row] = [ferry.column, ferry.row].map((node) => Math.floor((node * facts.node) / TILE_PIXELS));
  const ground = [-2, -1, 0, 1, 2].flatMap((right) => [-2, -1, 0, 1, 2].map((down) => ({ column: column + right, row: row + down })))
    .filter((tile) => tile.column >= 0 && tile.row >= 0 && tile.column * TILE_PIXELS < facts.width && tile.row * TILE_PIXELS < facts.height);
  const people = [
    'role 1/0',
    'role 2/0',
    'role 1/400',
    'role 2/400',
    'clips 1',
    'clips 2',
    'replace SampleScene',
    'weapon 200',
    'npc 106',
    'npc 107',
    'npc 20101',
    'clips 1-old',
    'clips 2-fan',
  ].map((figure) => figure.split(' '));
  await Promise.all([
    ...ground.map((tile) => groundTile(art, ferry.map, tile.column, tile.row)),
    ...people.map(([actor, id]) => figurePiece(art, { actor, id })),
  ]);
  await groundPiece(art, ferry.map, 'small.jpg', { what: 'small' });
}
