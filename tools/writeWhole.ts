import { mkdirSync, renameSync, rmSync, writeFileSync } from 'node:fs';
import { dirname } from 'node:path';

let count = 0;

/**
 * Writes a file beside its place and moves it there: whoever reads it meanwhile, writes it too or comes after a sudden
 * end finds a whole one. `flush` waits until the disk has it. What fails leaves nothing behind that would fill the disk.
 */
export function writeWhole(file: string, content: string | Uint8Array, { flush = false } = {}): void {
  mkdirSync(dirname(file), { recursive: true });
  count += 1;
  const part = `${file}.${process.pid}-${count}.part`;
  try {
    writeFileSync(part, content, { flush });
    renameSync(part, file);
  } catch (error) {
    rmSync(part, { force: true });
    throw error;
  }
}
