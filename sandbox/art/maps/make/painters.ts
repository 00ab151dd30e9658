// The crew behind the host: workers that paint, each given only what it does not know yet.
import { Worker } from 'node:worker_threads';
import type { MapChoice } from '../makeMap';
import { keepLatest } from './keepLatest';
import { neededPictures, type PlainPicture } from './pictures';
import type { Plan } from './plan';
import type { Answer, Named, Order, Work } from './painter';

/** So many pictures of things are kept: enough for any map. */
const MOST = 220;

/** A map as painters are told of it; they plan it themselves. */
export interface Subject {
  id: number;
  choice: MapChoice;
  plan: Plan;
}

interface Painter {
  worker: Worker;
  /** Orders it has not answered. */
  load: number;
  known: Set<string>;
}
interface Waiting {
  painter: Painter;
  done(made: never): void;
  fail(error: unknown): void;
}

export class Painters {
  private crew: Painter[] = [];
  private count = 0;
  private readonly waiting = new Map<number, Waiting>();
  private readonly prepared = new Map<number, Promise<void>>();
  private readonly pictures = new Map<string, PlainPicture>();

  constructor(private readonly size: number) {}

  /** The tiles of the block that holds one, and its small picture, by name. */
  async paint(map: Subject, column: number, row: number): Promise<Map<string, Buffer>> {
    await this.prepare(map);
    const made = await this.ask<Named<Uint8Array>>(map, { task: 'block', column, row });
    return new Map(made.map(([name, bytes]) => [name, Buffer.from(bytes)]));
  }

  async close(): Promise<void> {
    await Promise.all(this.crew.map(({ worker }) => worker.terminate()));
    this.crew = [];
  }

  /** Houses, trees and rocks are painted once, by all workers together, and shared. */
  private prepare(map: Subject): Promise<void> {
    let job = this.prepared.get(map.id);
    if (!job) {
      job = this.paintThings(map).catch((error) => {
        this.prepared.delete(map.id);
        throw error;
      });
      this.prepared.set(map.id, job);
    }
    return job;
  }

  private async paintThings(map: Subject): Promise<void> {
    this.start();
    // They plan the map while we do.
    const planned = this.crew.map((painter) => this.ask(map, { task: 'pictures', list: [] }, painter));
    const missing = [...neededPictures(map.plan)].filter(([name]) => !this.pictures.has(name));
    // Halls take longest.
    missing.sort(([, a], [, b]) => Number(b.name === 'hall') - Number(a.name === 'hall'));
    await Promise.all(planned);
    const shares = this.crew.map((painter, slot) =>
      this.ask<Named<PlainPicture>>(map, { task: 'pictures', list: missing.filter((_, i) => i % this.size === slot) }, painter),
    );
    for (const made of await Promise.all(shares)) for (const [name, picture] of made) this.pictures.set(name, picture);
    keepLatest(this.pictures, MOST);
  }

  private start(): void {
    while (this.crew.length < this.size) {
      const worker = new Worker(new URL('./worker.mjs', import.meta.url));
      const painter: Painter = { worker, load: 0, known: new Set() };
      worker.on('message', (answer: Answer) => {
        const { done, fail } = this.settle(answer.number);
        if ('error' in answer) fail(new Error(answer.error));
        else done(answer.made as never);
      });
      worker.on('error', (error) => {
        this.crew.splice(this.crew.indexOf(painter), 1);
        for (const [number, waiting] of this.waiting) if (waiting.painter === painter) this.settle(number).fail(error);
      });
      this.crew.push(painter);
      worker.unref();
    }
  }

  private settle(number: number): Waiting {
    const waiting = this.waiting.get(number)!;
    this.waiting.delete(number);
    waiting.painter.load -= 1;
    if (!waiting.painter.load) waiting.painter.worker.unref();
    return waiting;
  }

  /** Gives an order to one worker, to the least busy one if none is named, with the pictures that it has not seen yet. */
  private ask<Made>({ id, choice, plan }: Subject, work: Work, named?: Painter): Promise<Made> {
    this.start();
    const painter = named ?? this.crew.reduce((a, b) => (b.load < a.load ? b : a));
    const unseen = work.task === 'pictures' ? [] : [...neededPictures(plan).keys()].filter((name) => this.pictures.has(name) && !painter.known.has(name));
    for (const name of unseen) painter.known.add(name);
    const number = this.count++;
    painter.load += 1;
    painter.worker.ref();
    return new Promise((done, fail) => {
      this.waiting.set(number, { done, fail, painter });
      const pictures = unseen.map((name): [string, PlainPicture] => [name, this.pictures.get(name)!]);
      painter.worker.postMessage({ number, id, choice, pictures, ...work } satisfies Order);
    });
  }
}
