import { spawn } from 'node:child_process';
import { existsSync, mkdtempSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { Art } from '../../sandbox/art/Art';
import { firstField, groundOf, mainCity } from '../../sandbox/maps';
import { paintGround, planGrounds } from '../../sandbox/worldArt';
import { root } from '../../tools/setup.mjs';

/** Runs once before all browser tests: has the maps painted and begins to build the client as it is now, which not all of them need. */
export default async function prepare(): Promise<() => Promise<void>> {
  const folder = mkdtempSync(join(tmpdir(), 'client-'));
  process.env.GAME_BUILT = join(folder, 'dist');
  const build = spawn(process.execPath, ['tools/build.mjs', process.env.GAME_BUILT], { stdio: ['ignore', 'ignore', 'inherit'], env: { ...process.env, CI: '1' } });
  const ended = new Promise<void>((done) => build.on('close', (code) => {
    if (code) writeFileSync(failed(), '');
    done();
  }));
  await paintMaps();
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
async function paintMaps(): Promise<void> {
  const art = new Art(join(root, '.cache', 'art'));
  // Painters alone keep no process running.
  const awake = setInterval(() => undefined, 1000);
  try {
    const planned = await planGrounds(art);
    await Promise.all([mainCity, firstField].map((map, maker) => paintGround(art, planned.find(({ facts }) => facts.id === groundOf(map))!.facts, maker)));
  } finally {
    art.stop();
    clearInterval(awake);
  }
}
