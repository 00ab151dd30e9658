// `npm test`: everything that must hold. `npm test -- unit` leaves the browser out; `npm test -- browser` runs it alone.
// Ends with one line that counts all tests: "N passed, N failed".
import { spawnSync } from 'node:child_process';
import { existsSync, mkdtempSync, readFileSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { compileLayouts, ensureBrowser, ensurePackages, root } from './setup.mjs';

const only = process.argv[2];
ensurePackages();
compileLayouts();

const folder = mkdtempSync(join(tmpdir(), 'tests-'));
let passed = 0;
let failed = 0;

function suite(name, config, env = {}) {
  const report = join(folder, `${name}.json`);
  const done = spawnSync('npx', ['vitest', 'run', '--config', config, '--reporter=default', '--reporter=json', `--outputFile=${report}`], {
    cwd: root, stdio: 'inherit', env: { ...process.env, ...env },
  });
  const counts = existsSync(report) ? JSON.parse(readFileSync(report, 'utf8')) : { numPassedTests: 0, numFailedTests: 0 };
  passed += counts.numPassedTests;
  // A suite that broke before or beside its tests counts as a failure too.
  failed += counts.numFailedTests || (done.status === 0 ? 0 : 1);
}

if (only !== 'browser') suite('unit', 'vitest.config.ts');
if (only !== 'unit') {
  suite('browser', 'vitest.browser.config.ts', { CHROMIUM: ensureBrowser() });
}

rmSync(folder, { recursive: true, force: true });
console.log(`${passed} passed, ${failed} failed`);
process.exit(failed || !passed ? 1 : 0);
