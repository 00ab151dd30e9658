import { type ChildProcess, spawn } from 'node:child_process';
import { mkdtempSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { createServer, type Server } from 'node:http';
import { type AddressInfo, createServer as createSocket } from 'node:net';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { fileURLToPath } from 'node:url';
import { afterAll, beforeAll, expect, test, vi } from 'vitest';
import { LoadManager } from '#core/LoadManager';
import type { Sprite } from '#engine/Sprite';
import type { Stage } from '#engine/Stage';
import type { Game as GameType } from '#game/Game';
import type { Logics as LogicsType } from '#game/Logics';
import { parseAddress } from '../../sandbox/addresses';
import { ferry, grounds } from '../../sandbox/maps';
import { launchParameters } from '../../sandbox/services/services';
import { addressesOf, writeWorld } from '../../sandbox/worldFolder';
import { PATIENCE_MS } from '../../tools/browser';
import { ensureWebServer } from '../../tools/setup.mjs';
import { type OwnClock, ownClock } from './ownClock';
import { inCreation, inTown, PlayedGame } from './playedGame';
import { PlainArt } from './plainArt';
import { untilBuilt } from './prepare';

// A publisher's site as docs/nginx.conf describes it: the page on one origin, its art on another, services and game server on a
// third, under the policy that stands there. Code in `evaluate` runs on the game's page.
declare const botClock: OwnClock;
declare const G: { Game: typeof GameType; Logics: typeof LogicsType };

const root = fileURLToPath(new URL('../..', import.meta.url));
const cache = join(root, '.cache/art');
const TEN_MINUTES_MS = 600_000;
const STEP_MS = 1000;

let game: PlayedGame;
let folder: string;
let launch: Server;
/** The publisher's own service, which knows the launch parameters. */
let isAway = true;
let nginx: ChildProcess;
let site: string;
let art: string;
/** All that a publisher's folder of art holds: addresses by the names of the files. */
let written: ReadonlyMap<string, string>;

beforeAll(async () => {
  const built = await untilBuilt();
  game = await PlayedGame.start({ story: true });
  folder = mkdtempSync(join(tmpdir(), 'site-'));
  const { host } = game;
  // Pictures, figures and ground are painted when they are asked for: all of them would take minutes.
  const version = await writeWorld(join(folder, 'world'), host.world, cache, { maps: [], only: (path) => /\.(edat|json|atlas)$/.test(path) });
  written = new Map([
    [`version_v${version}.edat`, 'version.edat'],
    ...addressesOf(host.world, Object.keys(LoadManager.manifest), Object.keys(grounds).map(Number)).map(
      (path) => [LoadManager.addVersion(path), path] as const,
    ),
  ]);
  const [sitePort, linePort, artPort] = await freePorts(3);
  site = `http://127.0.0.1:${sitePort}`;
  art = `http://127.0.0.1:${artPort}/`;
  launch = createServer((_request, response) => {
    if (isAway) return void response.writeHead(503).end();
    const parameters = { ...launchParameters('mai', host.url, host.state), baseUrl: art, baseUrl2: art, baseUrl3: art };
    response.setHeader('content-type', 'text/javascript').end(`window.flashvars = ${JSON.stringify(parameters)};`);
  });
  await new Promise<void>((done) => { launch.listen(0, '127.0.0.1', done); });
  const ports = [sitePort, linePort, artPort];
  const own = readFileSync(join(root, 'docs/nginx.conf'), 'utf8')
    .replace(/^ *ssl_.*\n/gm, '')
    .replace(/listen 443 ssl( http2)?/g, () => `listen 127.0.0.1:${ports.shift()}`)
    .replaceAll('/srv/tien-lo/dist', built)
    .replaceAll('root /srv/tien-lo/world;', `root ${folder}/world; try_files $uri @painter;`)
    .replaceAll('https://cdn.example', art.slice(0, -1))
    .replaceAll('https://login.example', host.url)
    .replaceAll('wss://s1.game.example', host.url.replace('http', 'ws'))
    .replaceAll('http://127.0.0.1:9000', `http://127.0.0.1:${(launch.address() as AddressInfo).port}`)
    .replace(/\}\s*$/, `  location @painter { proxy_pass ${host.url}; proxy_read_timeout 1h; }\n}\n`);
  const temporary = ['client_body', 'proxy', 'fastcgi', 'uwsgi', 'scgi'].map((name) => `${name}_temp_path ${folder}/${name};`).join(' ');
  writeFileSync(join(folder, 'nginx.conf'), `
${process.getuid?.() === 0 ? 'user root;' : ''} worker_processes 1; pid ${folder}/pid; daemon off;
events {}
http { types { text/html html; text/javascript js; text/css css; application/json json; font/woff2 woff2; image/png png; image/jpeg jpg; } access_log off; ${temporary}
${own}}`);
  nginx = spawn(ensureWebServer(), ['-p', folder, '-e', 'stderr', '-c', join(folder, 'nginx.conf')], { stdio: ['ignore', 'ignore', 'inherit'] });
  await vi.waitFor(() => fetch(`${site}/games/tien-lo/`), { timeout: PATIENCE_MS });
});
afterAll(async () => {
  nginx?.kill();
  launch?.close();
  await game?.stop();
  if (folder) rmSync(folder, { recursive: true, force: true });
});

test('whose work a publisher hands on is named beside it', async () => {
  const [client, pictures] = await Promise.all([`${site}/games/tien-lo/`, art].map(async (address) => (await fetch(`${address}licenses.txt`)).text()));
  expect([client, pictures]).toEqual([expect.stringMatching(/Be Vietnam Pro[^]*Noto Sans[^]*howler[^]*three.js authors/), expect.stringContaining('Lorc')]);
});

test('on a publisher\'s own site a new player plays the first ten minutes', async () => {
  const page = await game.open(`${site}/games/tien-lo`, { first: ownClock });
  // Without launch parameters nothing else is tried.
  expect([await page.locator('#boot').innerText(), await page.evaluate(() => 'loadLib' in globalThis)]).toEqual([
    expect.stringContaining('Không tải được trò chơi'),
    false,
  ]);
  isAway = false;
  game.faults.length = 0;
  await page.getByRole('button', { name: 'Thử lại' }).click();
  /** Of each kind of files the one that came first. */
  const fetched = new Map<string, string>();
  page.on('response', (answer) => {
    const url = answer.url();
    if (answer.status() >= 400) game.faults.push(`${answer.status()} ${url}`);
    const name = url.slice(art.length);
    if (!url.startsWith(art) || /^(libs|js)\//.test(name)) return;
    if (!written.has(name)) game.faults.push(`${url} is not written with the world`);
    const { kind, ...more } = parseAddress(name)!;
    const sort = `${kind} ${'type' in more ? more.type : 'actor' in more ? more.actor : ''}`;
    if (!fetched.has(sort)) fetched.set(sort, name);
  });
  await inCreation(page);
  // Left alone, he gets a name and follows the story.
  await inTown(page);
  const { world } = game.host;
  world.stop();
  await page.evaluate(() => botClock.start());
  for (let ms = 0; ms < TEN_MINUTES_MS; ms += STEP_MS) {
    world.skip(STEP_MS);
    await page.evaluate(playOn, STEP_MS);
  }
  const { level, place } = await page.evaluate(() => ({ level: G.Game.player.level, place: G.Logics.mapLogic.mapId }));
  expect(game.faults).toEqual([]);
  expect([level > 10, place !== ferry.map]).toEqual([true, true]);

  // What the page was given by painters is written just so, under the name by which the game has asked for it.
  const first = [...fetched];
  const paths = new Set(first.map(([, name]) => written.get(name)));
  await writeWorld(join(folder, 'each'), world, cache, { art: PlainArt, only: (path) => paths.has(path) });
  const differing = await Promise.all(first.map(async ([kind, name]) => {
    const served = Buffer.from(await (await fetch(`${game.host.url}/${name}`)).arrayBuffer());
    return served.length && served.equals(readFileSync(join(folder, 'each', name))) ? [] : [kind];
  }));
  expect([differing.flat(), ['picture ', 'icon item', 'figure role', 'mapTile ', 'mapSmall ', 'sound '].filter((kind) => !fetched.has(kind))]).toEqual([
    [],
    [],
  ]);
});

/** Time goes by on the page, in ten frames of which one is drawn. Between two the page hears what the server has said. While a map loads it hardly moves: how long that takes is the machine's matter. */
async function playOn(ms: number): Promise<void> {
  let stage: Sprite = G.Game.uiSprite;
  while (stage.parent) stage = stage.parent;
  for (let frame = 0; frame < 10; frame++) {
    (stage as Stage).isVisible = frame === 0;
    const isLoading = G.Logics.mapLogic.changeMaping;
    if (isLoading) await new Promise((done) => setTimeout(done, 20));
    botClock.ms += isLoading ? 20 : ms / 10;
    botClock.frame();
    await new Promise<void>((done) => {
      const { port1, port2 } = new MessageChannel();
      port1.onmessage = () => {
        port1.close();
        done();
      };
      port2.postMessage(0);
    });
  }
}

/** Nobody has them at the moment. */
async function freePorts(count: number): Promise<number[]> {
  const held = Array.from({ length: count }, () => createSocket());
  await Promise.all(held.map((one) => new Promise<void>((done) => { one.listen(0, '127.0.0.1', done); })));
  const ports = held.map((one) => (one.address() as AddressInfo).port);
  await Promise.all(held.map((one) => new Promise((done) => { one.close(done); })));
  return ports;
}
