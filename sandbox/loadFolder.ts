import { existsSync, readdirSync } from 'node:fs';
import { join } from 'node:path';
import { pathToFileURL } from 'node:url';

/** Imports every module of a folder, by file name without ending, tests left out. A broken one is told by name and left out. */
export async function loadFolder<T>(folder: string, take: (name: string) => boolean = () => true): Promise<Map<string, T>> {
  const modules = new Map<string, T>();
  if (!existsSync(folder)) return modules;
  for (const file of readdirSync(folder).sort()) {
    const name = /^([\w.-]+)\.ts$/.exec(file)?.[1];
    if (!name || name.endsWith('.test') || !take(name)) continue;
    try {
      modules.set(name, (await import(/* @vite-ignore */ pathToFileURL(join(folder, file)).href)) as T);
    } catch (error) {
      console.error(`${join(folder, file)} is left out: ${error instanceof Error ? error.message : String(error)}`);
    }
  }
  return modules;
}

/** Imports a file of every feature of the game that has it: what client and server read alike. */
export async function loadParts(modules: string, part: string): Promise<void> {
  for (const feature of readdirSync(modules)) await loadFolder(join(modules, feature), (name) => name === part);
}
