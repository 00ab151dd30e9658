import { existsSync, readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import { writeWhole } from '../sandbox/writeWhole';

/** Folders whose files are found by themselves, and what each file hands over: it is known by the file's name. */
const folders = { 'code/game/items/lines': 'line', 'sandbox/lines': 'line', 'code/game/looks/forms': 'form', 'code/game/fight/companions': 'companion' };

/**
 * Writes an `index.ts` into each of these folders. It is no part of the sources, so whoever adds a file changes no other one; and
 * the type checker knows every name in it, which a search at run time could not give.
 */
export function writeFolderLists(root: string): void {
  for (const [folder, member] of Object.entries(folders)) {
    const names = readdirSync(join(root, folder)).flatMap((file) => /^(\w+)\.ts$/.exec(file)?.[1] ?? []).filter((name) => name !== 'index').sort();
    const code = `// Made from the files of this folder.\n${names.map((name) => `export { ${member} as ${name} } from './${name}';\n`).join('')}`;
    const file = join(root, folder, 'index.ts');
    if (!existsSync(file) || readFileSync(file, 'utf8') !== code) writeWhole(file, code);
  }
}
