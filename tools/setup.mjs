// What start, test and build need before anything else can run. Plain Node: nothing is installed yet.
import { spawnSync } from 'node:child_process';
import { accessSync, constants, existsSync, lstatSync, mkdirSync, readdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { delimiter, dirname, join } from 'node:path';
import { fileURLToPath } from 'node:url';
import { takeTurn } from './takeTurn.mjs';

export const root = dirname(dirname(fileURLToPath(import.meta.url)));

/** @typedef {import('node:child_process').SpawnSyncOptions} Options */

/**
 * Runs a program to its end with its output shown; a failure ends this process with its code.
 * @param {string} command
 * @param {readonly string[]} args
 * @param {Options} options
 */
export function run(command, args, options = {}) {
  const done = spawnSync(command, args, { cwd: root, stdio: 'inherit', ...options });
  if (done.error) fail(`${command} could not be started: ${done.error.message}`);
  if (done.status !== 0) process.exit(done.status ?? 1);
}

/**
 * @param {string} sentence
 * @returns {never}
 */
function fail(sentence) {
  console.error(sentence);
  process.exit(1);
}

/**
 * A folder goes with this process, also where somebody ends that before its time.
 * @param {string} folder
 */
export function removeAtEnd(folder) {
  process.on('exit', () => rmSync(folder, { recursive: true, force: true }));
  for (const signal of ['SIGINT', 'SIGTERM']) process.once(signal, () => process.exit(1));
}

/** Installs the packages of the lock file unless they are there already. */
export function ensurePackages() {
  // As the build tool asks for it.
  const [major, minor] = process.versions.node.split('.').map(Number);
  if (major < 20 || (major === 20 && minor < 19) || major === 21 || (major === 22 && minor < 12))
    fail(`Node 20.19, 22.12 or newer is needed; this is ${process.version}.`);
  // A link leads to packages that others use too: they are kept up there.
  if (lstatSync(join(root, 'node_modules'), { throwIfNoEntry: false })?.isSymbolicLink()) return;
  if (isInstalled()) return;
  // Installing begins with an empty folder, which would take the packages away from another command that is at it.
  let done = takeTurn(join(root, '.cache', 'installing'));
  if (!done) console.log('Another command installs the packages …');
  while (!done) {
    Atomics.wait(new Int32Array(new SharedArrayBuffer(4)), 0, 0, 200);
    done = takeTurn(join(root, '.cache', 'installing'));
  }
  if (!isInstalled()) {
    console.log('Installing packages …');
    run('npm', ['ci', '--no-audit', '--no-fund', '--loglevel=error', '--prefer-offline']);
  }
  done();
}

/** Whoever has installed them: npm lists at the end of its work what lies there. Packages for other systems are left out. */
function isInstalled() {
  const list = join(root, 'node_modules', '.package-lock.json');
  if (!existsSync(list)) return false;
  const [there, wanted] = [list, join(root, 'package-lock.json')].map((file) => JSON.parse(readFileSync(file, 'utf8')).packages);
  return Object.entries(wanted).every(([path, { version, integrity, optional, devOptional }]) => {
    const one = there[path];
    return path === '' || (one ? one.version === version && one.integrity === integrity : optional || devOptional);
  });
}

/** The browser for the browser tests: CHROMIUM, or one found on PATH, or Debian's, installed where that is allowed. One without windows takes half the time of a whole one. */
export function ensureBrowser() {
  return ensureProgram('Chromium', 'CHROMIUM', ['chromium-headless-shell', 'chromium', 'chromium-browser', 'google-chrome']);
}

/** The web server that plays a publisher's in the browser tests: WEB_SERVER (nginx takes NGINX for something else), or one found, or Debian's, which is not installed: that would open the machine's port 80, now and at each start. */
export function ensureWebServer() {
  return ensureProgram('nginx', 'WEB_SERVER', ['nginx'], unpackProgram);
}

/** Browsers that players have too, and a screen for them: FIREFOX, WEBKIT, XVFB, or those found, or Debian's. */
export const ensureFirefox = () => ensureProgram('Firefox', 'FIREFOX', ['firefox-esr', 'firefox']);
export const ensureWebKit = () => ensureProgram('WebKit', 'WEBKIT', ['WebKitWebDriver'], installProgram, ['webkit2gtk-driver']);
export const ensureScreen = () => ensureProgram('Xvfb', 'XVFB', ['Xvfb'], installProgram, ['xvfb']);

/** @typedef {(name: string, quiet: Options) => void} Fetch */
const APT = ['install', '-y', '--no-install-recommends'];
/** @type {Fetch} */
const installProgram = (name, quiet) => spawnSync('apt-get', [...APT, name], quiet);
/** Where programs lie that are here for the tests alone. */
const unpacked = join(root, '.cache', 'programs');

/**
 * Lays a package's files, and those of packages that the machine lacks for it, into a folder of ours: nothing of them runs or stays elsewhere.
 * @param {string} name
 * @param {Options} quiet
 */
function unpackProgram(name, quiet) {
  const packages = join(unpacked, 'packages');
  mkdirSync(join(packages, 'partial'), { recursive: true });
  spawnSync('apt-get', [...APT, '--download-only', '-o', `Dir::Cache::archives=${packages}`, name], quiet);
  for (const file of readdirSync(packages).filter((file) => file.endsWith('.deb'))) spawnSync('dpkg-deb', ['-x', join(packages, file), unpacked], quiet);
  rmSync(packages, { recursive: true });
  if (!existsSync(join(unpacked, 'usr/sbin', name))) return;
  writeFileSync(join(unpacked, name), `#!/bin/sh
here=$(dirname "$0")
for folder in "$here"/usr/lib/*-gnu* "$here"/lib/*-gnu*; do LD_LIBRARY_PATH="$folder\${LD_LIBRARY_PATH:+:$LD_LIBRARY_PATH}"; done
export LD_LIBRARY_PATH
exec "$here/usr/sbin/${name}" "$@"
`, { mode: 0o755 });
}

/**
 * @param {string} title
 * @param {string} variable
 * @param {string[]} names
 * @param {Fetch} fetch
 * @param {string[]} packages Debian's: most are called like their programs
 */
function ensureProgram(title, variable, names, fetch = installProgram, packages = names.slice(0, 2)) {
  const find = () => process.env[variable] ?? findProgram(names);
  const found = find();
  if (found) return found;
  if (process.getuid?.() === 0 && existsSync('/usr/bin/apt-get')) {
    console.log(`Fetching ${title} for the browser tests …`);
    /** @type {Options} */
    const quiet = { stdio: ['ignore', 'ignore', 'inherit'], env: { ...process.env, DEBIAN_FRONTEND: 'noninteractive' } };
    spawnSync('apt-get', ['update'], quiet);
    // Older systems do not know the first of them.
    for (const name of packages) if (!find()) fetch(name, quiet);
  }
  return find() ?? fail(`The browser tests need ${title}. Install it (on Debian: apt-get install ${packages[0]}) or name its program in ${variable}.`);
}

/** @param {readonly string[]} names */
function findProgram(names) {
  // Servers lie where only root looks by itself.
  for (const folder of [...(process.env.PATH ?? '').split(delimiter), '/usr/sbin', unpacked]) {
    for (const name of names) {
      const path = join(folder, name);
      try {
        accessSync(path, constants.X_OK);
        return path;
      } catch {
        // Not here.
      }
    }
  }
  return undefined;
}

/** Turns the layout sources into the classes that screens extend. */
export function compileLayouts() {
  run('node', ['--import', 'tsx', 'tools/layouts/compile.ts']);
}
