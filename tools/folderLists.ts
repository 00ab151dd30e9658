import { existsSync, readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import { writeWhole } from './writeWhole';

/** Folders whose files are found by themselves, and what each file hands over: it is known by the file's name. */
const folders = { 'code/game/items/lines': 'line', 'sandbox/lines': 'line', 'code/game/looks/forms': 'form', 'code/game/fight/companions': 'companion' };

/**
 * Writes an `index.ts` into each of these folders. It is no part of the sources, so whoever adds a file changes no other one; and
 * the type checker knows every name in it, which a search at run time could not give.
 */
export function writeFolderLists(root: string): void {
  // What a map is has to be known before its feature's script has come, and on the local server.
  const features = readdirSync(join(root, 'modules')).filter((name) => existsSync(join(root, 'modules', name, 'maps.ts'))).sort();
  write(
    join(root, 'code/game/map/featureMaps.ts'),
    `// Made from the maps.ts of all features.\n${features.map((name) => `export { maps as ${name} } from '#modules/${name}/maps';\n`).join('')}`,
  );
  for (const [folder, member] of Object.entries(folders)) {
    if (!existsSync(join(root, folder))) continue;
    const names = readdirSync(join(root, folder)).flatMap((file) => /^(\w+)\.ts$/.exec(file)?.[1] ?? []).filter((name) => name !== 'index').sort();
    const code = `// Made from the files of this folder.\n${names.map((name) => `export { ${member} as ${name} } from './${name}';\n`).join('')}`;
    write(join(root, folder, 'index.ts'), code);
  }
  write(join(root, 'code/game/module/screenLists.ts'), screenLists(root));
}

/** What every feature's screens are called: a window that is asked for by a name that is gone does not compile. */
function screenLists(root: string): string {
  const features = readdirSync(join(root, 'modules')).filter((name) => existsSync(join(root, 'modules', name, 'ui/index.ts'))).sort();
  return `// Made from the features that have screens.\nexport interface ScreenLists {\n${features.map((name) => `  ${name}: typeof import('#modules/${name}/ui/index');\n`).join('')}}\n`;
}

function write(file: string, code: string): void {
  if (!existsSync(file) || readFileSync(file, 'utf8') !== code) writeWhole(file, code);
}
