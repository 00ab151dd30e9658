import { existsSync, readdirSync } from 'node:fs';
import { join } from 'node:path';
import { pathToFileURL } from 'node:url';

/** Imports every module of a folder, by file name without ending, tests left out. A broken one is told by name and left out. */
export async function loadFolder<T>(folder: string, take: (name: string) => boolean = () => true): Promise<Map<string, T>> {
  if (!existsSync(folder)) return new Map();
  const names = readdirSync(folder).sort().flatMap((file) => /^([\w.-]+)\.ts$/.exec(file)?.[1] ?? []).filter((name) => !name.endsWith('.test') && take(name));
  // Together: each would wait for the disk by itself.
  const found = await Promise.all(names.map(async (name): Promise<[string, T][]> => {
    const module = await load<T>(join(folder, `${name}.ts`));
    return module ? [[name, module]] : [];
  }));
  return new Map(found.flat());
}

async function load<T>(path: string): Promise<T | undefined> {
  try {
    return (await import(/* @vite-ignore */ pathToFileURL(path).href)) as T;
  } catch (error) {
    console.error(`${path} is left out: ${error instanceof Error ? error.message : String(error)}`);
    return undefined;
  }
}

/** Imports a file of every feature of the game that has it: what client and server read alike. */
export async function loadParts(modules: string, part: string): Promise<void> {
  await Promise.all(readdirSync(modules).map((feature) => join(modules, feature, `${part}.ts`)).filter(existsSync).map(load));
}
