import type { Picture, PictureFacts } from './Picture';
import { pictures } from './pictures';
import { reportError } from './reportError';
import { retryMs } from './retryMs';

/** How a file is read. "auto" goes by its ending. */
export type ResourceKind = 'atlas' | 'image' | 'json' | 'text' | 'buffer' | 'mesh' | 'scene' | 'auto';

/** Turns the bytes of a file into what the game uses. */
type Decoder = (bytes: ArrayBuffer, url: string) => unknown;

/** When nothing has come for so long, from anywhere, a transfer is given up: who needs the file asks again. */
const SILENCE_MS = 30_000;
/** So long others give way to what is urgent. */
const MOST_HURRY_MS = 4000;

const MOST_AHEAD = 40;

interface Waiter {
  done: (content: unknown) => void;
  progress: ((part: number) => void) | undefined;
}

interface Entry {
  content: unknown;
  /** Null once loaded. */
  waiting: Waiter[] | null;
  stop: AbortController;
}

const endings: Readonly<Record<string, ResourceKind>> = {
  png: 'image', jpg: 'image', jpeg: 'image', webp: 'image', atlas: 'atlas', json: 'json', scene: 'scene', txt: 'text', xml: 'text',
  lh: 'mesh', glb: 'mesh',
};

/**
 * Fetches files and keeps what came, by short address. Requests for one address share one transfer. A failure reaches
 * everyone who waits, as null, and is forgotten: the next request tries again.
 */
class ResourceLoader {
  private readonly entries = new Map<string, Entry>();
  /** By short address, the oldest first. */
  private readonly ahead = new Map<string, Promise<ArrayBuffer | null>>();
  /** Whose size has been asked for, until it is there. */
  private readonly sizeless = new Set<Picture>();
  /** How meshes are read; the world's side puts its reader here. */
  readonly decoders: Partial<Record<ResourceKind, Decoder>> = {};

  /** What the player waits for before all else. */
  readonly urgent = new Set<string>();
  /** Those of them that are on their way, each until it has come. */
  private readonly hurrying = new Set<Promise<void>>();

  /** Asked first for every address: what an unpacked archive holds already is not fetched. */
  held: ((url: string) => unknown) | null = null;

  /** Turns every short address into the one to fetch. */
  formatURL: (url: string) => string = (url) => url;

  constructor() {
    pictures.format = (url) => this.formatURL(url);
    pictures.fetch = (picture) => {
      if (hasPage && !this.sizeless.has(picture)) this.measure(picture);
    };
  }

  /** Only for its size: the page keeps what it shows by itself. Without one it would be neither seen nor pressed, also when the line is back. */
  private measure(picture: Picture, failures = 0): void {
    this.sizeless.add(picture);
    loadPicture(picture.url, this.formatURL(picture.url)).then(
      () => void this.sizeless.delete(picture),
      () => void setTimeout(() => this.measure(picture, failures + 1), retryMs(failures)),
    );
  }

  /** `done` never runs inside the call, not even for what is there already. The answer gives the request up. */
  load(url: string, kind: ResourceKind, done: (content: unknown) => void, progress?: (part: number) => void): () => void {
    const waiter: Waiter = { done, progress };
    const held = this.held?.(url) ?? null;
    if (held !== null) {
      queueMicrotask(() => waiter.done(held));
      return () => { waiter.done = nobody; };
    }
    const form = kind === 'auto' ? kindOf(url) : kind;
    const entry = this.entries.get(keyOf(url, form)) ?? this.start(url, form);
    if (entry.waiting) entry.waiting.push(waiter);
    else {
      queueMicrotask(() => {
        if (waiter.done === done) done(entry.content);
      });
    }
    return () => {
      waiter.done = nobody;
      const rest = entry.waiting?.filter((other) => other !== waiter);
      if (!rest) return;
      entry.waiting = rest;
      if (rest.length === 0) this.drop(url, form);
    };
  }

  /** The same for what has to come, however often it fails. */
  loadUntilThere(url: string, kind: ResourceKind, done: (content: unknown) => void, failures = 0): void {
    this.load(url, kind, (content) => {
      if (content !== null) done(content);
      else setTimeout(() => this.loadUntilThere(url, kind, done, failures + 1), retryMs(failures));
    });
  }

  /** Whoever loads the file soon finds it there, or on its way. As a picture it comes out of the browser's own store. */
  fetchAhead(url: string): void {
    const { ahead } = this;
    if (!hasPage || this.entries.has(url) || ahead.has(url)) return;
    ahead.set(url, this.transfer(this.formatURL(url), new AbortController().signal, nobody, priorityOf(url)).catch(() => null));
    // Not all are loaded.
    if (ahead.size > MOST_AHEAD) ahead.delete(ahead.keys().next().value!);
  }

  /** All of them; a file that cannot be had counts as done. */
  loadAll(urls: readonly string[], done: () => void, progress?: (part: number) => void): () => void {
    let left = urls.length;
    if (left === 0) queueMicrotask(done);
    const stops = urls.map((url) => this.load(url, 'auto', () => {
      left -= 1;
      progress?.(1 - left / urls.length);
      if (left === 0) done();
    }));
    return () => { for (const stop of stops) stop(); };
  }

  /** What was loaded from an address, or null. */
  getRes(url: string): unknown {
    const entry = this.entries.get(url);
    return entry && !entry.waiting ? entry.content : null;
  }

  /** Forgets a loaded file, and stops a load that runs: who waits for it is not called any more. */
  drop(url: string, kind: ResourceKind = kindOf(url)): void {
    const key = keyOf(url, kind);
    const entry = this.entries.get(key);
    if (!entry) return;
    this.entries.delete(key);
    if (entry.waiting) entry.stop.abort();
  }

  clearRes(url: string, _force = true): void {
    this.drop(url);
  }

  private start(url: string, kind: ResourceKind): Entry {
    const entry: Entry = { content: null, waiting: [], stop: new AbortController() };
    this.entries.set(keyOf(url, kind), entry);
    const tell = (part: number): void => { for (const waiter of entry.waiting ?? []) waiter.progress?.(part); };
    this.fetch(url, kind, entry.stop.signal, tell).catch((error: unknown) => {
      if (!entry.stop.signal.aborted) console.warn(`${this.formatURL(url)} did not arrive: ${error instanceof Error ? error.message : String(error)}`);
      return null;
    }).then((content) => {
      if (entry.stop.signal.aborted) return;
      const waiting = entry.waiting ?? [];
      entry.content = content;
      entry.waiting = null;
      if (content === null) this.entries.delete(keyOf(url, kind));
      for (const waiter of waiting) {
        try {
          waiter.done(content);
        } catch (error) {
          reportError(`who waited for ${url} failed`, error);
        }
      }
    }).catch(console.error);
    return entry;
  }

  private async fetch(url: string, kind: ResourceKind, signal: AbortSignal, progress: (part: number) => void): Promise<unknown> {
    const address = this.formatURL(url);
    if (kind === 'image') return loadPicture(url, address);
    const ahead = this.ahead.get(url);
    this.ahead.delete(url);
    // Else asked for in this very moment: before what is asked for next.
    const bytes = (ahead && await ahead) ?? await this.transfer(address, signal, progress, priorityOf(url));
    if (kind === 'text') return new TextDecoder().decode(bytes);
    if (kind === 'json' || kind === 'scene') return readJson(bytes);
    if (kind === 'atlas') return readAtlas(readJson(bytes));
    return this.decoders[kind]?.(bytes, url) ?? bytes;
  }

  /** Browsers ask for six files at once, whatever their priority: what can wait lets the urgent ones have a slow line for themselves, for a while. */
  private async transfer(address: string, signal: AbortSignal, progress: (part: number) => void, priority: RequestPriority): Promise<ArrayBuffer> {
    const { hurrying } = this;
    while (priority === 'low' && hurrying.size) await Promise.all(hurrying);
    const bytes = transfer(address, signal, progress, priority);
    if (priority === 'high') {
      const way = Promise.race([
        bytes.then(nobody, nobody),
        new Promise<void>((over) => {
          setTimeout(over, MOST_HURRY_MS);
        }),
      ]).then(() => void hurrying.delete(way));
      hurrying.add(way);
    }
    return bytes;
  }
}

export const Loader = new ResourceLoader();

const hasPage = typeof document !== 'undefined';
const nobody = (): void => undefined;

function kindOf(url: string): ResourceKind {
  return endings[url.slice(url.lastIndexOf('.') + 1).toLowerCase()] ?? 'buffer';
}

/** On a slow line ground and figures, of which there is much, let scripts and rules go first, and come in the order in which they were asked for. */
function priorityOf(url: string): RequestPriority {
  if (Loader.urgent.has(url)) return 'high';
  return kindOf(url) === 'image' || kindOf(url) === 'mesh' ? 'low' : 'auto';
}

/** The interface shows a picture as an element of the page, the world wants its bytes: they are kept apart. */
function keyOf(url: string, kind: ResourceKind): string {
  return kindOf(url) === 'image' && kind !== 'image' ? `${kind} ${url}` : url;
}

/** The picture stays in the page's memory as long as the element that loaded it. */
async function loadPicture(url: string, address: string): Promise<unknown> {
  const picture = pictures.get(url);
  // Without a page there is nothing to see; listed sizes are all that counts.
  if (!hasPage) return picture;
  const image = document.createElement('img');
  // An element that is not on the page would else wait behind all of the ground.
  image.fetchPriority = 'high';
  // The world paints it onto its own surface, and browsers let nobody read a surface with pictures of other sites that were not asked for as shared.
  if (isElsewhere(address)) image.crossOrigin = 'anonymous';
  image.src = address;
  // Else it would keep its place among the files on their way, and the next map would wait behind it.
  const end = onSilence(() => image.removeAttribute('src'));
  // Browsers may leave the decoding until the page is looked at again.
  image.onload = end;
  await image.decode().finally(end);
  heard();
  // Layouts were made with the listed size.
  if (!picture.hasSize) picture.know({ w: image.naturalWidth, h: image.naturalHeight });
  return image;
}

/** On the page's own site a picture asked for in this way would travel twice: as a background it is asked for plainly. */
const isElsewhere = (address: string): boolean => new URL(address, document.baseURI).origin !== location.origin;

/** The pictures of an atlas in their order; each is a file of its own, whose size is known from here on. */
function readAtlas(file: unknown): readonly string[] {
  const frames = (file as { frames?: Record<string, PictureFacts> } | null)?.frames;
  if (!frames || typeof frames !== 'object') throw new Error('an atlas needs "frames"');
  pictures.know(frames);
  return Object.keys(frames);
}

const readJson = (bytes: ArrayBuffer): unknown => JSON.parse(new TextDecoder().decode(bytes)) as unknown;

/** When something last came, by any transfer. */
let heardMs = 0;
const heard = (): void => { heardMs = performance.now(); };

/** Gives up what began now, once nothing has come for too long. The answer ends the watch. */
function onSilence(giveUp: () => void): () => void {
  const startedMs = performance.now();
  let watch: ReturnType<typeof setTimeout>;
  const listen = (): void => {
    const left = Math.max(startedMs, heardMs) + SILENCE_MS - performance.now();
    if (left > 0) watch = setTimeout(listen, left);
    else giveUp();
  };
  listen();
  return () => clearTimeout(watch);
}

async function transfer(address: string, signal: AbortSignal, progress: (part: number) => void, priority: RequestPriority): Promise<ArrayBuffer> {
  const stop = new AbortController();
  const abort = (): void => stop.abort(signal.reason);
  signal.addEventListener('abort', abort);
  const end = onSilence(() => stop.abort(new Error('nothing came any more')));
  try {
    const answer = await fetch(address, { signal: stop.signal, priority });
    heard();
    if (!answer.ok) throw new Error(`status ${answer.status}`);
    return await readBytes(answer, progress);
  } finally {
    end();
    signal.removeEventListener('abort', abort);
  }
}

async function readBytes(answer: Response, progress: (part: number) => void): Promise<ArrayBuffer> {
  if (!answer.body) return answer.arrayBuffer();
  // Compressed on the way, a file is longer than what the header says.
  const size = answer.headers.get('content-encoding') ? 0 : Number(answer.headers.get('content-length'));
  const pieces: Uint8Array[] = [];
  let read = 0;
  for (const reader = answer.body.getReader(); ;) {
    const { done, value } = await reader.read();
    if (done) break;
    heard();
    pieces.push(value);
    read += value.length;
    if (size > 0) progress(Math.min(1, read / size));
  }
  const whole = new Uint8Array(read);
  let at = 0;
  for (const piece of pieces) {
    whole.set(piece, at);
    at += piece.length;
  }
  return whole.buffer;
}
