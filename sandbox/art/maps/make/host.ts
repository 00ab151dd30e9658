// What the local host asks: any map's tiles, small picture, walk grid and places, by number. What was painted lately is kept.
import { availableParallelism } from 'node:os';
import { createCanvas, loadImage } from '@napi-rs/canvas';
import { withoutProfile } from '../../withoutProfile';
import type { MapChoice, MapFacts } from '../makeMap';
import { PITCH } from './camera';
import { keepLatest } from './keepLatest';
import { type PlannedMap, planMap } from './map';
import { BLOCK, blockName, SMALL, TILE } from './paint';
import { Painters } from './painters';
import { NODE } from './plan';
import { gridFile, type Walk } from './walk';

/** So many plans are kept, some megabytes each, and so many pictures. */
const PLANS = 12;
const PICTURES = 4000;

interface Facts extends MapFacts {
  /** Degrees that the camera looks down. */
  pitch: number;
  regions: Walk['regions'];
}

interface Options {
  workers?: number;
  /** What a map shall be like. */
  choose?(id: number): MapChoice;
}

export class MapHost {
  private readonly choose: (id: number) => MapChoice;
  private readonly painters: Painters;
  private readonly plans = new Map<number, PlannedMap>();
  private readonly kept = new Map<string, Buffer>();
  private readonly jobs = new Map<string, Promise<Map<string, Buffer>>>();

  constructor({ workers = Math.max(1, Math.min(4, availableParallelism() - 1)), choose = () => ({}) }: Options = {}) {
    this.choose = choose;
    this.painters = new Painters(workers);
  }

  /** Size, spawn, NPC places, camps, transports, jumps and regions, in nodes. */
  facts(id: number): Facts {
    const { plan, walk } = this.plan(id);
    const { theme, width, height, columns, rows } = plan;
    const { regions, spawn, npcs, camps, transports, jumps } = walk;
    return { id, theme, width, height, node: NODE, pitch: PITCH, columns, rows, regions, spawn, npcs, camps, transports, jumps };
  }

  grid(id: number): Buffer {
    const { plan, walk } = this.plan(id);
    return gridFile(plan, walk);
  }

  /** WebP bytes of a tile; undefined outside the map. */
  async tile(id: number, column: number, row: number): Promise<Buffer | undefined> {
    const { width, height } = this.plan(id).plan;
    const isInside = column >= 0 && row >= 0 && column * TILE < width && row * TILE < height;
    return isInside ? this.picture(id, `${column}_${row}`, column, row) : undefined;
  }

  /** WebP bytes of the whole map. Paints all that is not painted yet. */
  async small(id: number, width = 1000): Promise<Buffer> {
    const { plan } = this.plan(id);
    const scale = width / plan.width;
    const side = BLOCK * TILE;
    const canvas = createCanvas(width, Math.round(plan.height * scale));
    const pen = canvas.getContext('2d');
    pen.imageSmoothingQuality = 'high';
    const corners: [column: number, row: number][] = [];
    for (let row = 0; row * side < plan.height; row++) for (let column = 0; column * side < plan.width; column++) corners.push([column, row]);
    const blocks = await Promise.all(
      corners.map(async ([column, row]) => {
        const bytes = await this.picture(id, blockName(column, row), column * BLOCK, row * BLOCK);
        return { column, row, image: await loadImage(bytes) };
      }),
    );
    for (const { column, row, image } of blocks) {
      // Half a pixel more, so that no gap is left between two.
      const [wide, high] = [image.width, image.height].map((size) => size * SMALL * scale + 0.5);
      pen.drawImage(image, column * side * scale, row * side * scale, wide, high);
    }
    return withoutProfile(canvas.toBuffer('image/webp', 75));
  }

  async close(): Promise<void> {
    await this.painters.close();
  }

  private plan(id: number): PlannedMap {
    let plan = this.plans.get(id);
    if (!plan) {
      this.plans.set(id, (plan = planMap(id, this.choose(id))));
      keepLatest(this.plans, PLANS);
    }
    return plan;
  }

  private async picture(id: number, name: string, column: number, row: number): Promise<Buffer> {
    const kept = this.kept.get(`${id}/${name}`);
    if (kept) return kept;
    // Who needs the same block waits for it.
    const block = `${id}/${Math.floor(column / BLOCK)}_${Math.floor(row / BLOCK)}`;
    let job = this.jobs.get(block);
    if (!job) this.jobs.set(block, (job = this.paint(id, column, row).finally(() => this.jobs.delete(block))));
    return (await job).get(name)!;
  }

  private async paint(id: number, column: number, row: number): Promise<Map<string, Buffer>> {
    const made = await this.painters.paint({ id, choice: this.choose(id), plan: this.plan(id).plan }, column, row);
    for (const [name, bytes] of made) this.kept.set(`${id}/${name}`, bytes);
    keepLatest(this.kept, PICTURES);
    return made;
  }
}
