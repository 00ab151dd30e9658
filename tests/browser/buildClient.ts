import { execFileSync } from 'node:child_process';
import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';

/** Builds the client as it is now, for all browser tests of this run. */
export default function buildClient(): () => void {
  const folder = mkdtempSync(join(tmpdir(), 'client-'));
  process.env.GAME_BUILT = join(folder, 'dist');
  execFileSync(process.execPath, ['tools/build.mjs', process.env.GAME_BUILT], { stdio: ['ignore', 'ignore', 'inherit'], env: { ...process.env, CI: '1' } });
  return () => rmSync(folder, { recursive: true, force: true });
}
