import { strFromU8, strToU8, unzipSync, zipSync } from 'fflate';
import { Host } from '#sandbox/Host';
import type { Ground } from '#sandbox/server/MapRoom';
import type { Tables } from '#sandbox/tables/Tables';
import { bundle, type Start } from './bundle';
import type * as hostScript from './host';
import type { Served } from './Network';
import type * as pageScript from './page';

const time = ['setTimeout', 'setInterval', 'clearTimeout', 'clearInterval', 'Date', 'performance', 'Math', 'AbortSignal', 'console'];
const browser = ['globalThis', 'fetch', 'WebSocket', 'document', 'Worker', 'location', 'navigator', 'localStorage'];

/** Client and host, packed so that each run begins with fresh ones, and the files that a real host gives. */
export class Programs {
  readonly worths = new Map<string, object>();
  private readonly files = new Map<string, Promise<Served>>();

  private constructor(
    private readonly real: Host,
    readonly page: Start<typeof pageScript>,
    readonly host: Start<typeof hostScript>,
  ) {}

  /** `otherTables`: prices, times and numbers are those of another publisher. */
  static async build(data: string, cache?: string, otherTables = false): Promise<Programs> {
    const real = await Host.start({ port: 0, data, cache, otherTables });
    return new Programs(real, await bundle('tools/faults/page.ts', [...time, ...browser]), await bundle('tools/faults/host.ts', time));
  }

  stop(): Promise<void> {
    return this.real.stop();
  }

  /** Few monsters, or their walks take most of the time. */
  get tables(): Tables {
    const { tables } = this.real.world;
    const camps = Object.entries(tables.get<object[]>('monstersInMap')!).map(([map, all]) => [map, all.slice(0, 2)]);
    return Object.assign(Object.create(tables) as Tables, { get: (name: string) => (name === 'monstersInMap' ? Object.fromEntries(camps) : tables.get(name)) });
  }

  get grounds(): Ground[] {
    return [...this.real.world.grounds.values()];
  }

  /** A file of the game in one of its versions. */
  async file(path: string, version: number): Promise<Served> {
    if (path === 'version.json') return { body: JSON.stringify({ version: String(version) }) };
    let file = this.files.get(path);
    if (!file) this.files.set(path, (file = this.fetch(path)));
    if (!path.startsWith('version_v')) return file;
    const [[name, text]] = Object.entries(unzipSync((await file).body as Uint8Array));
    return { body: zipSync({ [name]: strToU8(JSON.stringify({ ...JSON.parse(strFromU8(text)), version: String(version) })) }) };
  }

  private async fetch(path: string): Promise<Served> {
    if (path.startsWith('js/')) return { body: 'script' };
    // Nobody sees figures and ground here, so none are made.
    if (/\.(lh|glb|jpg)$/.test(path)) return { status: 404, body: '' };
    const answer = await fetch(`${this.real.url}/${path}`);
    return { status: answer.status, body: new Uint8Array(await answer.arrayBuffer()) };
  }
}
