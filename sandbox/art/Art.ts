import { createHash } from 'node:crypto';
import { existsSync, readdirSync, readFileSync, statSync } from 'node:fs';
import { readFile, rm } from 'node:fs/promises';
import { join } from 'node:path';
import { fileURLToPath } from 'node:url';
import { takeTurn } from '../../tools/takeTurn.mjs';
import { pack } from '../pack';
import { writeWhole } from '../../tools/writeWhole';
import { Maker, type ArtKind } from './Maker';

const programs: Record<ArtKind, readonly string[]> = {
  pictures: ['look', 'figures', 'words.ts', 'withoutProfile.ts'],
  figures: ['figures', 'words.ts', '../../engine/world/files'],
  maps: ['maps', 'withoutProfile.ts'],
  sounds: ['sounds'],
};

/**
 * All that the game shows and plays, made on request and kept. What a changed program made before is thrown away,
 * so the kept pieces always match the programs.
 */
export class Art {
  private readonly makers = new Map<string, Maker>();
  private readonly folders = new Map<ArtKind, string>();
  private readonly making = new Map<string, Promise<Buffer | undefined>>();
  /** How well what travels is packed, up to 11. */
  readonly quality: number = 10;

  constructor(private readonly cache: string) {}

  /**
   * `name`: the piece's own file below the cache; two orders of one name must ask for the same. Who gives many orders at once
   * may share them among several makers, by number.
   */
  get(kind: ArtKind, name: string, order: object, maker = 0): Promise<Buffer | undefined> {
    const file = join(this.folder(kind), name);
    let piece = this.making.get(file);
    if (!piece) {
      piece = this.find(kind, file, order, maker).finally(() => this.making.delete(file));
      this.making.set(file, piece);
    }
    return piece;
  }

  /** A kept piece as it travels, packed once. */
  async pack(kind: ArtKind, name: string, piece: Buffer): Promise<Buffer> {
    const file = join(this.folder(kind), `${name}.br`);
    const kept = await readFile(file).catch(() => undefined);
    if (kept) return kept;
    const packed = await pack(piece, this.quality);
    keep(file, packed);
    return packed;
  }

  stop(): void {
    for (const maker of this.makers.values()) maker.stop();
  }

  private async find(kind: ArtKind, file: string, order: object, maker: number): Promise<Buffer | undefined> {
    for (;;) {
      const kept = await readFile(file).catch(() => undefined);
      if (kept) return kept;
      // Other hosts may keep their art in the same place: each piece is made by one of them.
      const done = takeTurn(`${file}.making`);
      // The other one may have ended since we looked.
      if (done) return (existsSync(file) ? readFile(file) : this.make(kind, file, order, maker)).finally(done);
      await new Promise((wait) => setTimeout(wait, 50));
    }
  }

  private async make(kind: ArtKind, file: string, order: object, number: number): Promise<Buffer | undefined> {
    const key = `${kind}${number}`;
    let maker = this.makers.get(key);
    if (!maker) this.makers.set(key, (maker = new Maker(kind)));
    const made = await maker.make(order);
    if (made) keep(file, made);
    return made;
  }

  private folder(kind: ArtKind): string {
    let folder = this.folders.get(kind);
    if (!folder) {
      const state = stateOf(...programs[kind].map((name) => fileURLToPath(new URL(name, import.meta.url))));
      folder = join(this.cache, `${kind}-${state}`);
      this.folders.set(kind, folder);
      this.dropOld(kind, `${kind}-${state}`);
    }
    return folder;
  }

  private dropOld(kind: ArtKind, current: string): void {
    if (!existsSync(this.cache)) return;
    for (const name of readdirSync(this.cache)) {
      // An older host may still write there; the next start throws that away.
      if (name.startsWith(`${kind}-`) && name !== current) rm(join(this.cache, name), { recursive: true, force: true }).catch(() => undefined);
    }
  }
}

/** For a process that waits for nothing else: makers alone keep none running. */
export async function makeArt(cache: string, make: (art: Art) => Promise<unknown>): Promise<void> {
  const art = new Art(cache);
  const busy = setInterval(() => {}, 60_000);
  try {
    await make(art);
  } finally {
    art.stop();
    clearInterval(busy);
  }
}

/** A piece that cannot be kept is made again next time: the disk is full, or a newer host has just cleared the old pieces. */
function keep(file: string, piece: Buffer): void {
  try {
    writeWhole(file, piece);
  } catch (error) {
    console.warn(`${file} is not kept: ${(error as Error).message}`);
  }
}

/** Changes with any file of some folders of programs. */
export function stateOf(...folders: readonly string[]): string {
  const hash = createHash('sha1');
  const read = (path: string, from: number): void => {
    if (statSync(path).isDirectory()) {
      for (const name of readdirSync(path).sort()) if (name !== 'node_modules' && !name.endsWith('.md')) read(join(path, name), from);
    } else hash.update(path.slice(from)).update(readFileSync(path));
  };
  for (const folder of folders) read(folder, folder.length);
  return hash.digest('hex').slice(0, 10);
}
