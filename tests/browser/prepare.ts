import { spawn } from 'node:child_process';
import { existsSync, mkdtempSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { makeArt } from '../../sandbox/art/Art';
import { ferry } from '../../sandbox/maps';
import { groundPiece, paintGround, planGrounds } from '../../sandbox/worldArt';
import { compileLayouts, root } from '../../tools/setup.mjs';

/** The client as players have it, and one with the bot, who needs all of it. */
const builds = { bot: { words: ['--quick'], env: { BUILD_WITH: 'tests/browser/bot.ts' } }, dist: { words: ['--loose'], env: {} } };

/** Runs once before all browser tests: has the maps painted and begins to build the client as it is now, which not all of them need. */
export default async function prepare(): Promise<() => Promise<void>> {
  const folder = mkdtempSync(join(tmpdir(), 'client-'));
  process.env.GAME_BUILDS = folder;
  compileLayouts();
  const running = Object.entries(builds).map(([name, { words, env }]) => {
    const build = spawn(process.execPath, ['tools/build.mjs', join(folder, name), ...words], {
      stdio: ['ignore', 'ignore', 'inherit'],
      env: { ...process.env, ...env, CI: '1' },
    });
    return { build, ended: new Promise<void>((done) => build.on('close', (code) => {
      // None, where it was killed.
      if (code !== 0) writeFileSync(join(folder, `${name}.failed`), '');
      done();
    })) };
  });
  await paintMaps();
  return async () => {
    for (const { build } of running) build.kill();
    await Promise.all(running.map(({ ended }) => ended));
    rmSync(folder, { recursive: true, force: true });
  };
}

/** The built client comes to its place whole. */
export async function untilBuilt(name: keyof typeof builds = 'dist'): Promise<string> {
  const folder = join(process.env.GAME_BUILDS!, name);
  while (!existsSync(folder)) {
    if (existsSync(`${folder}.failed`)) throw new Error('The client could not be built: what was wrong stands above');
    await new Promise((done) => setTimeout(done, 100));
  }
  return folder;
}

/** All maps are planned, and the first one painted. Painted while the tests run, it would keep pages waiting for other answers too. */
const paintMaps = (): Promise<void> => makeArt(join(root, '.cache', 'art'), async (art) => {
  const planned = await planGrounds(art);
  // Its small picture takes all of the ground, which is there for the others then.
  await groundPiece(art, ferry.map, 'small.jpg', { what: 'small' });
  await paintGround(art, planned.find(({ facts }) => facts.id === ferry.map)!.facts);
});
