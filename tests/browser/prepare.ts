import { execFileSync } from 'node:child_process';
import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { TILE_PIXELS } from '#engine/world/units';
import { Host } from '../../sandbox/Host';
import { firstField, mainCity } from '../../sandbox/maps';

/** Runs once before all browser tests: builds the client as it is now, and has the maps painted. */
export default async function prepare(): Promise<() => void> {
  const folder = mkdtempSync(join(tmpdir(), 'client-'));
  process.env.GAME_BUILT = join(folder, 'dist');
  execFileSync(process.execPath, ['tools/build.mjs', process.env.GAME_BUILT], { stdio: ['ignore', 'ignore', 'inherit'], env: { ...process.env, CI: '1' } });
  const host = await Host.start({ port: 0, data: folder });
  await paintMaps(host);
  await host.stop();
  return () => rmSync(folder, { recursive: true, force: true });
}

/** All ground of the played maps. Painted while the tests run, it would keep pages waiting for other answers too. */
async function paintMaps({ url, world }: Host): Promise<void> {
  for (const map of [mainCity, firstField]) {
    const { id, width, height } = world.grounds.get(map)!.facts;
    for (let row = 0; row * TILE_PIXELS < height; row++) {
      const columns = Array.from({ length: Math.ceil(width / TILE_PIXELS) }, (_, column) => column);
      await Promise.all(columns.map(async (column) => (await fetch(`${url}/maps/${id}/${column}_${row}.jpg`)).arrayBuffer()));
    }
  }
}
