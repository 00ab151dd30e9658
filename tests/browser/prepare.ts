import { spawn } from 'node:child_process';
import { existsSync, mkdtempSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { TILE_PIXELS } from '#engine/world/units';
import { Host } from '../../sandbox/Host';
import { firstField, mainCity } from '../../sandbox/maps';

/** Runs once before all browser tests: has the maps painted and begins to build the client as it is now, which not all of them need. */
export default async function prepare(): Promise<() => Promise<void>> {
  const folder = mkdtempSync(join(tmpdir(), 'client-'));
  process.env.GAME_BUILT = join(folder, 'dist');
  const build = spawn(process.execPath, ['tools/build.mjs', process.env.GAME_BUILT], { stdio: ['ignore', 'ignore', 'inherit'], env: { ...process.env, CI: '1' } });
  const ended = new Promise<void>((done) => build.on('close', (code) => {
    if (code) writeFileSync(failed(), '');
    done();
  }));
  const host = await Host.start({ port: 0, data: folder });
  await paintMaps(host);
  await host.stop();
  return async () => {
    build.kill();
    await ended;
    rmSync(folder, { recursive: true, force: true });
  };
}

const failed = (): string => `${process.env.GAME_BUILT}.failed`;

/** The built client comes to its place whole. */
export async function untilBuilt(): Promise<string> {
  const folder = process.env.GAME_BUILT!;
  while (!existsSync(folder)) {
    if (existsSync(failed())) throw new Error('The client could not be built: what was wrong stands above');
    await new Promise((done) => setTimeout(done, 100));
  }
  return folder;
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
