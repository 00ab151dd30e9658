// `npm run build -- --world` comes here: writes all files of the local world into a folder, each at the address at which the game
// asks for it, so that any static web server can serve them as art. Named maps alone are written whole: "worldFolder.ts dist-world 1103".
import { mkdtempSync, readdirSync, readFileSync, rmSync } from 'node:fs';
import { availableParallelism, tmpdir } from 'node:os';
import { join } from 'node:path';
import { fileURLToPath, pathToFileURL } from 'node:url';
import { promisify } from 'node:util';
import { gzip as zip } from 'node:zlib';
import { LoadManager } from '#core/LoadManager';
import { TILE_PIXELS } from '#engine/world/units';
import { SystemConst } from '#game/data/SystemConst';
import { StatusCell } from '#game/status/StatusCell';
import { removeAtEnd } from '../tools/setup.mjs';
import { Art } from './art/Art';
import { sceneNames } from './art/look/scenes';
import { models } from './figures';
import { Host } from './Host';
import { HostFiles } from './HostFiles';
import { grounds } from './maps';
import type { World } from './server/World';
import type { Tables } from './tables/Tables';
import { writeWhole } from '../tools/writeWhole';

const root = fileURLToPath(new URL('..', import.meta.url));
const gzip = promisify(zip);
const TELL_MS = 10_000;
/** Publishers change it by hand: packed beside it, the old one would still be sent. */
const PLAIN = 'version.json';
/** Other files are packed already. */
const PACKABLE = /\.(json|edat|atlas|lh|bin)$/;

/** What is drawn and heard follows from the tables. */
function* addressesIn(tables: Tables): Generator<string> {
  const values = (table: string, column = 'id'): unknown[] =>
    [...new Set(Object.values(tables.get<Record<string, unknown>>(table) ?? {}).map((row) => row[column]))].filter(Boolean);
  const looks = (kind: number): unknown[] =>
    Object.values(tables.get<{ id: number; rid3d?: number }>('skinunreal') ?? {})
      .filter(({ id }) => Math.floor(id / 100) === kind)
      .map(({ rid3d }) => rid3d);
  const items = [...values('itemtype'), ...values('virtualitem', 'icon'), ...values('virtualitem')];
  const functions = values('distribute');
  const heads = [1, ...values('monstertype', 'rid')];
  const icons: Readonly<Record<string, readonly unknown[]>> = {
    item: items,
    skill: values('magiceffecttype', 'rid'),
    buff: [...values('buff', 'rid'), ...StatusCell.CONST_BUFF],
    monsterhead: heads,
    title: values('title'),
    maptitle: values('map', 'maptitle'),
    icon: [...functions, ...['mixphone', 'mixtolvi', 'mixweiduan'].flatMap((channel) => values(channel, 'icon'))], guideicon: values('consumerguideresource'),
  };
  for (const [type, ids] of Object.entries(icons)) for (const id of ids) yield `gui/${type}/${id}.png`;
  for (const id of functions) {
    yield `activityicon/icon-${id}.png`;
    yield `activity-infopanel-${id}/activities-info-panel-bg${id}.png`;
  }
  for (const id of values('rareanimalstype')) yield `res/gui/krhead/krhead-${id}.png`;
  for (const id of values('buff', 'rid')) yield `gui/buff/buff-${id}.png`;
  // Prices are paid with money and tokens.
  for (const id of items) if (Number(id) < 100 || String(id).startsWith('980')) yield `res/gui/miniitem/miniitem-${id}.png`;
  const figures: Readonly<Record<string, readonly unknown[]>> = {
    npc: [50_000, ...Object.keys(models), ...values('npc', 'rid'), ...values('monstertype', 'rid')],
    mount: [...looks(1), ...looks(6), ...values('feijiantype', 'rid')],
    weapon: [100, ...looks(2), ...looks(5), ...values('godarmstype', 'rid3d'), ...values('hxgodarmstype', 'rid3d'), ...values('itemtype', 'rid3d')],
    wing: [...looks(3), ...values('wingtype', 'rid3d'), ...values('hxwingtype', 'rid3d')],
    role: [0, ...looks(4), ...values('fashiontype', 'rid3d'), ...values('hxfashiontype', 'rid3d')].flatMap((look) => [`1/${look}`, `2/${look}`]),
    clips: ['', '-fan', '-firm', '-old'].flatMap((bearing) => [1, 2].flatMap((sex) => [`${sex}${bearing}`, `more/${sex}${bearing}`])),
    godanm: [...values('statue', 'rid3d'), ...values('rareanimalstype')],
    demonsoul: [1, ...values('magicweapontype', 'rid3d'), ...values('magicweaponbasetype', 'rid3d')],
    demongod: values('luosanlevelattr', 'ubid'),
    replace: ['SampleScene'],
  };
  for (const [kind, ids] of Object.entries(figures)) for (const id of new Set(ids)) yield `res/actors/${kind}/${id}.lh`;
  for (const name of sceneNames) yield `scene/${name}.jpg`;
  for (const { fun, id } of Object.values(tables.get<{ fun?: number; id: number }>('sevendaylateron') ?? {}))
    if (fun) yield `activity-infopanel-${fun}/activities-info-panel-bg${Math.floor(id / 100)}.png`;
  for (const id of values('map', 'sound')) yield `res/sound/music/${id}.mp3`;
  for (const id of ['mall', SystemConst.HEART_BEAT_SOUNT_NAME, ...values('skinunreal', 'sound'), ...Object.keys(tables.get('soundvolumebysound') ?? {})])
    yield `res/sound/${id}.mp3`;
}

/** Some files the game knows by itself. */
function* addressesInSources(): Generator<string> {
  for (const folder of ['code', 'modules', 'lander', 'core']) {
    for (const name of readdirSync(join(root, folder), { recursive: true, encoding: 'utf8' })) {
      if (!/(?<!test)\.ts$/.test(name)) continue;
      for (const [, address] of readFileSync(join(root, folder, name), 'utf8').matchAll(/['"`]((?:[\w-]+\/)+[\w-]+\.(?:png|jpg|mp3)|[\w/-]+\.atlas)['"`]/g))
        yield address.replace(/^(?!atlas\/)(?=.*\.atlas$)/, 'atlas/');
    }
  }
}

function* groundOf(map: number, { grounds: planned }: World): Generator<string> {
  const { width, height } = planned.get(map)!.facts;
  for (const name of ['mask.bin', 'small.jpg', 'sketch.jpg']) yield `maps/${map}/${name}`;
  for (let row = 0; row * TILE_PIXELS < height; row++) for (let column = 0; column * TILE_PIXELS < width; column++) yield `maps/${map}/${column}_${row}.jpg`;
}

/** All files but the version record, whose name is its version. */
export function addressesOf(world: World, listed: readonly string[], maps: readonly number[]): string[] {
  const packages = ['fileconfig', 'res', 'modules', 'dirtyword'].map((name) => `${name}.edat`);
  // The record names folders like packages.
  const files = listed.filter((path) => /\.(?!edat$)\w+$/.test(path));
  const icons = world.features.flatMap((feature) => Object.keys(feature.icons ?? {}).map((icon) => `gui/${icon}.png`));
  return [
    ...new Set([
      PLAIN,
      'fileconfig.json',
      ...packages,
      ...files,
      ...icons,
      ...addressesInSources(),
      ...addressesIn(world.tables),
      ...maps.flatMap((map) => [...groundOf(map, world)]),
    ]),
  ];
}

interface Choice {
  /** Of the ground only these maps. */
  maps?: readonly number[];
  /** Only these files. */
  only?(path: string): boolean;
  /** Who makes them. */
  art?: typeof Art;
  told?(done: number, all: number): void;
}

/** Writes the world that a host plays. Gives the version for the launch parameters. */
export async function writeWorld(
  folder: string,
  world: World,
  cache: string,
  { maps = Object.keys(grounds).map(Number), only = () => true, art: Painters = Art, told }: Choice = {},
): Promise<string> {
  // Each has painters of its own, and one of maps holds hundreds of megabytes.
  const arts = Array.from({ length: Math.max(1, availableParallelism() >> 1) }, () => new Painters(cache));
  const files = arts.map((art) => new HostFiles(root, art, world.tables, [...world.grounds.values()].map(({ facts }) => facts), world.features));
  const { version } = files[0];
  const manifest = files[0].versions();
  LoadManager.manifest = manifest;
  const paths = addressesOf(world, Object.keys(manifest), maps).filter(only);
  // Who paints a part of a map has planned the whole of it, and painted what lies around the part: each map is one painter's.
  const orders = new Map<string, string[]>();
  for (const path of paths) {
    const order = /^maps\/\d+/.exec(path)?.[0] ?? path;
    orders.set(order, [...(orders.get(order) ?? []), path]);
  }
  const left = [...orders.values()];
  let done = 0;
  const write = async (path: string, address: string, from: HostFiles): Promise<void> => {
    const answer = await from.answer(path);
    if (!answer || (answer.status ?? 200) !== 200) return console.warn(`There is no ${path}.`);
    const file = join(folder, address);
    const body = Buffer.from(answer.body);
    writeWhole(file, body);
    if (path === PLAIN) rmSync(`${file}.gz`, { force: true });
    else if (PACKABLE.test(path)) writeWhole(`${file}.gz`, await gzip(body, { level: 9 }));
  };
  await write('version.edat', `version_v${version}.edat`, files[0]);
  // Whoever publishes the pictures names those who made the emblems in them.
  writeWhole(join(folder, 'licenses.txt'), readFileSync(join(root, 'sandbox/art/look/emblems.json.LICENSE')));
  await Promise.all(files.map(async (own) => {
    for (let order = left.pop(); order; order = left.pop()) {
      await Promise.all(order.map(async (path) => {
        await write(path, LoadManager.addVersion(path), own);
        told?.(++done, paths.length);
      }));
    }
  }));
  for (const art of arts) art.stop();
  return version;
}

if (process.argv[1] && import.meta.url === pathToFileURL(process.argv[1]).href) {
  const [folder, ...maps] = process.argv.slice(2);
  const data = mkdtempSync(join(tmpdir(), 'world-'));
  removeAtEnd(data);
  const cache = process.env.GAME_CACHE ?? join(root, '.cache/art');
  let toldMs = 0;
  const host = await Host.start({ port: 0, data, cache });
  const version = await writeWorld(folder, host.world, cache, {
    ...(maps.length && { maps: maps.map(Number) }),
    told(done, all) {
      if (done < all && performance.now() < toldMs + TELL_MS) return;
      toldMs = performance.now();
      console.log(`${done} of ${all} files`);
    },
  });
  console.log(`${folder} holds the world. Its launch parameter: version: '${version}'`);
  await host.stop();
}
