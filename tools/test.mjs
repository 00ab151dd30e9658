// `npm test`: everything that must hold. `npm test -- unit` leaves the browser out; `npm test -- browser` runs it alone.
// Ends with one line that counts all tests: "N passed, N failed".
import { spawn } from 'node:child_process';
import { existsSync, mkdtempSync, readFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join, relative } from 'node:path';
import { compileLayouts, ensureBrowser, ensurePackages, ensureWebServer, removeAtEnd, root } from './setup.mjs';

const only = process.argv[2];
ensurePackages();
compileLayouts();

const folder = mkdtempSync(join(tmpdir(), 'tests-'));
removeAtEnd(folder);
let runs = 0;

/**
 * `aside` keeps what a run says until it ends.
 * @typedef {{ env: NodeJS.ProcessEnv, aside?: boolean, files?: readonly string[] }} Options
 */

/** What the test program writes about a file. @typedef {{ name: string, status: string, assertionResults: { status: string }[] }} Result */

/**
 * Runs test files of a configuration, all where none are named.
 * @param {string} config
 * @param {Options} options
 */
async function run(config, { env, aside, files = [] }) {
  const report = join(folder, `${++runs}.json`);
  const vitest = spawn('npx', ['vitest', 'run', '--config', config, '--reporter=default', '--reporter=json', `--outputFile=${report}`, ...files], {
    cwd: root, stdio: aside ? ['ignore', 'pipe', 'pipe'] : 'inherit', env: { ...process.env, ...env },
  });
  /** @type {Buffer[]} */
  const said = [];
  for (const output of aside ? [vitest.stdout, vitest.stderr] : []) output?.on('data', (chunk) => said.push(chunk));
  const status = await new Promise((done) => vitest.on('close', done));
  process.stdout.write(Buffer.concat(said));
  /** @type {Result[]} */
  const results = existsSync(report) ? JSON.parse(readFileSync(report, 'utf8')).testResults : [];
  const tests = results.flatMap(({ name, assertionResults }) => assertionResults.map((test) => ({ name, ...test })));
  const failed = tests.filter((test) => test.status === 'failed').length;
  return {
    passed: tests.filter((test) => test.status === 'passed'),
    // A suite that broke before or beside its tests counts as a failure too.
    failed: failed || (status === 0 ? 0 : 1),
    broken: results.filter((file) => file.status !== 'passed').map(({ name }) => name),
  };
}

/**
 * While everything runs at once a file may fail by its pace alone: a few get a second try by themselves, and are named.
 * @param {string} config
 * @param {Options} options
 */
async function suite(config, options) {
  const first = await run(config, options);
  const { broken } = first;
  if (!broken.length || broken.length > 3) return { passed: first.passed.length, failed: first.failed };
  const files = broken.map((file) => relative(root, file));
  const again = await run(config, { ...options, files });
  console.log(again.failed ? `Failed twice: ${files.join(', ')}` : `Passed only on a second try: ${files.join(', ')}`);
  return { passed: first.passed.filter(({ name }) => !broken.includes(name)).length + again.passed.length, failed: again.failed };
}

// Much of what browsers do is waiting, so both suites run side by side. Of those one takes longest, which nothing can share: it goes first.
const suites = [];
if (only !== 'browser') suites.push(suite('vitest.config.ts', { env: only === 'unit' ? {} : { GIVE_WAY: '1' } }));
if (only !== 'unit')
  suites.push(suite('vitest.browser.config.ts', { env: { CHROMIUM: ensureBrowser(), WEB_SERVER: ensureWebServer() }, aside: suites.length > 0 }));
const ended = await Promise.all(suites);

const passed = ended.reduce((sum, one) => sum + one.passed, 0);
const failed = ended.reduce((sum, one) => sum + one.failed, 0);
console.log(`${passed} passed, ${failed} failed`);
process.exit(failed || !passed ? 1 : 0);
