import { fileURLToPath } from 'node:url';
import { Script } from 'node:vm';
import { build } from 'vite';

const root = fileURLToPath(new URL('../..', import.meta.url));

/** Runs a program anew, with its own module state and with `globals` in place of the surroundings of that name. */
export type Start<Exports> = (globals: Readonly<Record<string, unknown>>, packages?: Readonly<Record<string, unknown>>) => Exports;

/** Packs a source with all that it imports, so that it can run many times in one process. */
export async function bundle<Exports>(source: string, globalNames: readonly string[]): Promise<Start<Exports>> {
  const made = await build({
    root, configFile: false, logLevel: 'error', publicDir: false,
    build: {
      ssr: source,
      write: false,
      minify: false,
      target: 'es2022',
      rolldownOptions: { output: { format: 'cjs', codeSplitting: false, keepNames: true } },
    },
  });
  const [script] = (made as unknown as { output: [{ code: string }] }).output;
  // Packages that come when they are needed are there from the start.
  const code = script.code.replace(/\bimport\("([^"]+)"\)/g, 'Promise.resolve(require("$1"))');
  const names = [...new Set(Array.from(code.matchAll(/\brequire\("([^"]+)"\)/g), ([, name]) => name))];
  const real = Object.fromEntries(await Promise.all(names.map(async (name) => [name, await import(name) as unknown])));
  const run = new Script(`(function (exports, require, ${globalNames.join(', ')}) {${code}\n})`, { filename: source }).runInThisContext() as (
    ...values: unknown[]
  ) => void;
  return (globals, packages = {}) => {
    const exports = {} as Exports;
    run(exports, (name: string) => packages[name] ?? real[name], ...globalNames.map((name) => globals[name]));
    return exports;
  };
}
