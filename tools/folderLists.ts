import { existsSync, readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import { writeWhole } from '../sandbox/writeWhole';

/** Folders whose files are found by themselves: each is known by its name, and hands over `line`. */
const folders = ['code/game/items/lines', 'sandbox/lines'];

/**
 * Writes an `index.ts` into each of these folders. It is no part of the sources, so whoever adds a file changes no other one; and
 * the type checker knows every name in it, which a search at run time could not give.
 */
export function writeFolderLists(root: string): void {
  for (const folder of folders) {
    const names = readdirSync(join(root, folder)).flatMap((file) => /^(\w+)\.ts$/.exec(file)?.[1] ?? []).filter((name) => name !== 'index').sort();
    const code = `// Made from the files of this folder.\n${names.map((name) => `export { line as ${name} } from './${name}';\n`).join('')}`;
    const file = join(root, folder, 'index.ts');
    if (!existsSync(file) || readFileSync(file, 'utf8') !== code) writeWhole(file, code);
  }
}
