// Compiles the layout sources, `layouts/<folder>/<Name>.tsx`, to the classes that screens extend. Only changed ones again;
// a change of the shared parts or of this compiler does all. `--all` does so too.
import { createHash } from 'node:crypto';
import { existsSync, mkdirSync, readdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { dirname, join, relative } from 'node:path';
import { fileURLToPath, pathToFileURL } from 'node:url';
import type { PictureFacts } from '../../sandbox/pictures';
import { compileLayout, sharedPictures, type Layout } from './emit';
import { flat, type Element, type Markup } from './jsx-runtime';

/** A compiled layout as pages and checks need it. */
export type CatalogueEntry = Pick<Layout, 'folder' | 'name' | 'base' | 'members' | 'shows'> & { source: string };

interface Kept {
  hash: string;
  layouts: CatalogueEntry[];
  pictures: Record<string, PictureFacts>;
}

const root = fileURLToPath(new URL('../..', import.meta.url));
const sources = join(root, 'layouts');
const made = join(sources, '.made');
const keptFile = join(made, 'kept.json');

async function compileAll(): Promise<void> {
  const startMs = performance.now();
  const common = hash(...['parts', 'skins.ts'].flatMap((name) => filesOf(join(sources, name))), ...filesOf(join(root, 'tools/layouts')));
  const before = process.argv.includes('--all') ? undefined : readKept(common);
  const kept: Record<string, Kept> = {};
  const problems: string[] = [];
  let compiled = 0;
  for (const file of layoutSources()) {
    const source = relative(root, file);
    const state = hash(file);
    const known = before?.[source];
    if (known?.hash === state && known.layouts.every((layout) => existsSync(classFile(layout)))) {
      kept[source] = known;
      continue;
    }
    try {
      const layouts = await compileSource(file, source);
      compiled += layouts.length;
      kept[source] = {
        hash: state,
        layouts: layouts.map(({ folder, name, base, members, shows }) => ({ folder, name, base, members, shows, source })),
        pictures: Object.assign({}, ...layouts.map(({ pictures }) => pictures)) as Record<string, PictureFacts>,
      };
    } catch (error) {
      problems.push(`${source}: ${error instanceof Error ? error.message : String(error)}`);
    }
  }
  const entries = Object.values(kept).flatMap(({ layouts }) => layouts);
  problems.push(...doubles(entries));
  if (problems.length) {
    for (const problem of problems) console.error(problem);
    process.exit(1);
  }
  dropOld(new Set(entries.map(classFile)));
  write(join(made, 'sharedPictures.ts'), sharedCode());
  write(join(made, 'pictures.json'), JSON.stringify(allPictures(Object.values(kept)), null, 1));
  write(join(made, 'catalogue.json'), JSON.stringify(entries, null, 1));
  write(join(made, 'all.ts'), allCode(entries));
  write(keptFile, JSON.stringify({ common, kept }));
  console.log(`${entries.length} layouts, ${compiled} compiled in ${Math.round(performance.now() - startMs)} ms`);
}

async function compileSource(file: string, source: string): Promise<Layout[]> {
  const exported = (await import(pathToFileURL(file).href)) as Record<string, Markup>;
  const folder = relative(sources, dirname(file));
  const own = file.slice(file.lastIndexOf('/') + 1, -'.tsx'.length);
  return Object.entries(exported).map(([key, markup]) => {
    const name = key === 'default' ? own : key;
    const roots: Element[] = flat(markup);
    if (roots.length !== 1) throw new Error(`${name} must be one element`);
    try {
      const layout = compileLayout(folder, name, roots[0], source);
      write(classFile(layout), layout.code);
      return layout;
    } catch (error) {
      throw new Error(`${name}: ${error instanceof Error ? error.message : String(error)}`, { cause: error });
    }
  });
}

function layoutSources(): string[] {
  return readdirSync(sources, { withFileTypes: true })
    .filter((entry) => entry.isDirectory() && entry.name !== 'parts' && entry.name !== '.made')
    .flatMap(({ name }) => filesOf(join(sources, name)))
    .filter((file) => file.endsWith('.tsx'));
}

function filesOf(path: string): string[] {
  if (!existsSync(path)) return [];
  if (/\.\w+$/.test(path)) return [path];
  return readdirSync(path, { withFileTypes: true })
    .sort((a, b) => (a.name < b.name ? -1 : 1))
    .flatMap((entry) => (entry.isDirectory() ? filesOf(join(path, entry.name)) : [join(path, entry.name)]));
}

function hash(...files: string[]): string {
  const sum = createHash('sha1');
  for (const file of files) sum.update(readFileSync(file));
  return sum.digest('hex');
}

function readKept(common: string): Record<string, Kept> | undefined {
  if (!existsSync(keptFile)) return undefined;
  const known = JSON.parse(readFileSync(keptFile, 'utf8')) as { common: string; kept: Record<string, Kept> };
  return known.common === common ? known.kept : undefined;
}

function classFile({ folder, name }: { folder: string; name: string }): string {
  return join(made, ...folder.split('.'), `${name}UI.ts`);
}

/** Leaves a file alone that says the same already: watchers and builds go by its time. */
function write(file: string, content: string): void {
  if (existsSync(file) && readFileSync(file, 'utf8') === content) return;
  mkdirSync(dirname(file), { recursive: true });
  writeFileSync(file, content);
}

function dropOld(wanted: ReadonlySet<string>): void {
  if (!existsSync(made)) return;
  for (const file of filesOf(made)) if (file.endsWith('UI.ts') && !wanted.has(file)) rmSync(file);
}

function doubles(entries: readonly CatalogueEntry[]): string[] {
  const seen = new Map<string, string>();
  return entries.flatMap(({ folder, name, source }) => {
    const key = `${folder}.${name}`;
    const other = seen.get(key);
    seen.set(key, source);
    return other ? [`${source}: ${name} is laid out in ${other} too`] : [];
  });
}

/** Where layouts use one picture in several sizes, it is drawn in the largest. */
function allPictures(kept: readonly Kept[]): Record<string, PictureFacts> {
  const all: Record<string, PictureFacts> = sharedPictures();
  for (const { pictures } of kept) {
    for (const [path, facts] of Object.entries(pictures)) {
      const known = all[path];
      all[path] = known ? { ...known, ...facts, w: larger(known.w, facts.w), h: larger(known.h, facts.h) } : facts;
    }
  }
  return Object.fromEntries(Object.entries(all).sort(([a], [b]) => (a < b ? -1 : 1)));
}

const larger = (a: number | undefined, b: number | undefined): number | undefined => (a || b ? Math.max(a ?? 0, b ?? 0) : undefined);

function sharedCode(): string {
  const facts = Object.fromEntries(Object.entries(sharedPictures()).map(([path, { w, h, states, slice }]) => [path, { w, h, states, slice }]));
  return `// Made from layouts/skins.ts: change that, not this.
import { pictures } from '#engine/pictures';

pictures.know(${JSON.stringify(facts, null, 1)});
`;
}

/** Every layout class by its registration name, loaded when asked for: for pages and tests that go through all. */
function allCode(entries: readonly CatalogueEntry[]): string {
  const lines = entries.map(({ folder, name }) => `  '${folder}.${name}': () => import('./${folder.replaceAll('.', '/')}/${name}UI').then((module) => module.${name}UI),`);
  return `// Made from the layout sources.
import type { View } from '#engine/View';

export const allLayouts: Record<string, () => Promise<new () => View>> = {
${lines.join('\n')}
};
`;
}

await compileAll();
