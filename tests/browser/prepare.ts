import { execFileSync } from 'node:child_process';
import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { TILE_PIXELS } from '#engine/world/units';
import { Host } from '../../sandbox/Host';
import { mainCity } from '../../sandbox/maps';

/** Runs once before all browser tests: builds the client as it is now, and has the town painted that they all begin in. */
export default async function prepare(): Promise<() => void> {
  const folder = mkdtempSync(join(tmpdir(), 'client-'));
  process.env.GAME_BUILT = join(folder, 'dist');
  execFileSync(process.execPath, ['tools/build.mjs', process.env.GAME_BUILT], { stdio: ['ignore', 'ignore', 'inherit'], env: { ...process.env, CI: '1' } });
  const host = await Host.start({ port: 0, data: folder });
  await paintTown(host);
  await host.stop();
  return () => rmSync(folder, { recursive: true, force: true });
}

/** The squares of ground around the place where new players arrive. A painter needs seconds before its first one. */
async function paintTown({ url, world }: Host): Promise<void> {
  const { spawn, node, width, height } = world.rooms.get(mainCity)!.facts;
  const near = (at: number, size: number): number[] => [-3, -2, -1, 0, 1, 2, 3].map((step) => Math.floor((at * node) / TILE_PIXELS) + step).filter((tile) => tile >= 0 && tile * TILE_PIXELS < size);
  const tiles = near(spawn.column, width).flatMap((column) => near(spawn.row, height).map((row) => `${column}_${row}`));
  await Promise.all(tiles.map((tile) => fetch(`${url}/maps/${mainCity}/${tile}.jpg`)));
}
