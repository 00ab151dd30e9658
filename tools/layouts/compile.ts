// Compiles the layout sources, `layouts/<folder>/<Name>.tsx`, to the classes that screens extend. Only changed ones again;
// a change of the shared parts or of this compiler does all. `--all` does so too. Several may run at once. Before that it
// lists the folders whose files are found by themselves.
import { spawn } from 'node:child_process';
import { createHash } from 'node:crypto';
import { existsSync, readdirSync, readFileSync, rmSync } from 'node:fs';
import { dirname, join, relative } from 'node:path';
import { text } from 'node:stream/consumers';
import { fileURLToPath, pathToFileURL } from 'node:url';
import type { PictureWish } from '../../layouts/skins';
import { writeWhole } from '../writeWhole';
import { writeFolderLists } from '../folderLists';
import { compileLayout, sharedPictures, type Layout } from './emit';
import { flat, type Element, type Markup } from './jsx-runtime';

/** A compiled layout as pages and checks need it. */
export type CatalogueEntry = Pick<Layout, 'folder' | 'name' | 'base' | 'members' | 'shows'> & { source: string };

/** What came of a source. It stands as long as the source and the classes are the same. */
interface Kept {
  source: string;
  classes: string;
  layouts: CatalogueEntry[];
  pictures: Record<string, PictureWish>;
}

type KeptSources = Record<string, Kept>;

const root = fileURLToPath(new URL('../..', import.meta.url));
const sources = join(root, 'layouts');
const made = join(sources, '.made');
const keptFile = join(made, 'kept.json');

async function compileAll(): Promise<void> {
  const startMs = performance.now();
  // Layouts may read sources that need them.
  writeFolderLists(root);
  const common = hash(
    ...['parts', 'skins.ts'].flatMap((name) => filesOf(join(sources, name))),
    ...filesOf(join(root, 'tools/layouts')),
    join(root, 'code/game/ui/buttonLooks.ts'),
  );
  const before = process.argv.includes('--all') ? undefined : readKept(common);
  const files = layoutSources();
  const kept: KeptSources = {};
  for (const file of files) {
    const source = relative(root, file);
    const known = before?.[source];
    if (known?.source === hash(file) && known.classes === hash(...known.layouts.map(classFile))) kept[source] = known;
  }
  const changed = files.filter((file) => !kept[relative(root, file)]);
  const types = changed.length ? typeFaults() : [];
  const faults: string[] = [];
  // Together: each would wait for its translation by itself. Those that are broken are told of below.
  await Promise.allSettled(changed.map((file) => import(pathToFileURL(file).href)));
  for (const file of changed) {
    const source = relative(root, file);
    try {
      kept[source] = await compileSource(file, source);
    } catch (error) {
      faults.push(error instanceof Error ? error.message : String(error));
    }
  }
  const entries = Object.values(kept).flatMap(({ layouts }) => layouts);
  faults.push(...(await types));
  if (!faults.length) faults.push(...doubles(entries), ...lostCells(entries));
  if (faults.length) {
    for (const fault of faults) console.error(fault);
    process.exit(1);
  }
  dropOld(new Set(entries.map(classFile)));
  write(join(made, 'sharedPictures.ts'), sharedCode());
  write(join(made, 'pictures.json'), JSON.stringify(allPictures(Object.values(kept)), null, 1));
  write(join(made, 'catalogue.json'), JSON.stringify(entries, null, 1));
  write(join(made, 'all.ts'), allCode(entries));
  write(keptFile, JSON.stringify({ common, kept }));
  console.log(`${entries.length} layouts, ${changed.length} sources compiled in ${Math.round(performance.now() - startMs)} ms`);
}

async function compileSource(file: string, source: string): Promise<Kept> {
  const state = hash(file);
  const exported = (await import(pathToFileURL(file).href)) as Record<string, Markup>;
  const own = file.slice(file.lastIndexOf('/') + 1, -'.tsx'.length);
  const layouts = Object.entries(exported).map(([key, markup]) => {
    const name = key === 'default' ? own : key;
    const roots: Element[] = flat(markup);
    if (roots.length !== 1) throw new Error(`${source}: ${name} must be one element`);
    const layout = compileLayout(relative(sources, dirname(file)), name, roots[0], source);
    write(classFile(layout), layout.code);
    return layout;
  });
  return {
    source: state,
    // Not read back: another run may just have written older ones.
    classes: hashOf(layouts.map(({ code }) => code)),
    layouts: layouts.map(({ folder, name, base, members, shows }) => ({ folder, name, base, members, shows, source })),
    pictures: Object.assign({}, ...layouts.map(({ pictures }) => pictures)) as Record<string, PictureWish>,
  };
}

/** Attributes that do not exist, and values that an attribute does not take: the type checker knows them all. */
async function typeFaults(): Promise<string[]> {
  const checker = spawn(process.execPath, [join(root, 'node_modules/typescript/bin/tsc'), '--noEmit', '--pretty', 'false', '-p', 'tools/layouts'], {
    cwd: root,
    stdio: ['ignore', 'pipe', 'inherit'],
  });
  const faults = await text(checker.stdout);
  return faults ? [faults.trimEnd()] : [];
}

function layoutSources(): string[] {
  return readdirSync(sources, { withFileTypes: true })
    .filter((entry) => entry.isDirectory() && entry.name !== 'parts' && entry.name !== '.made')
    .flatMap(({ name }) => filesOf(join(sources, name)))
    .filter((file) => file.endsWith('.tsx'));
}

function filesOf(path: string): string[] {
  if (!existsSync(path)) return [];
  if (/\w\.\w+$/.test(path)) return [path];
  return readdirSync(path, { withFileTypes: true })
    .sort((a, b) => (a.name < b.name ? -1 : 1))
    .flatMap((entry) => (entry.isDirectory() ? filesOf(join(path, entry.name)) : [join(path, entry.name)]));
}

/** Of all files together; a missing one counts too. */
const hash = (...files: string[]): string => hashOf(files.map((file) => (existsSync(file) ? readFileSync(file) : '')));

function hashOf(contents: readonly (string | Buffer)[]): string {
  const sum = createHash('sha1');
  for (const content of contents) sum.update(content);
  return sum.digest('hex');
}

function readKept(common: string): KeptSources | undefined {
  if (!existsSync(keptFile)) return undefined;
  const known = JSON.parse(readFileSync(keptFile, 'utf8')) as { common: string; kept: KeptSources };
  return known.common === common ? known.kept : undefined;
}

function classFile({ folder, name }: { folder: string; name: string }): string {
  return join(made, ...folder.split('.'), `${name}UI.ts`);
}

/** Leaves a file alone that says the same already: watchers and builds go by its time. */
function write(file: string, content: string): void {
  if (!existsSync(file) || readFileSync(file, 'utf8') !== content) writeWhole(file, content);
}

function dropOld(wanted: ReadonlySet<string>): void {
  for (const file of filesOf(made)) if (file.endsWith('UI.ts') && !wanted.has(file)) rmSync(file, { force: true });
}

const keyOf = ({ folder, name }: CatalogueEntry): string => `${folder}.${name}`;

function doubles(entries: readonly CatalogueEntry[]): string[] {
  const seen = new Map<string, string>();
  return entries.flatMap((entry) => {
    const other = seen.get(keyOf(entry));
    seen.set(keyOf(entry), entry.source);
    return other ? [`${entry.source}: ${entry.name} is laid out in ${other} too`] : [];
  });
}

function lostCells(entries: readonly CatalogueEntry[]): string[] {
  const known = new Set(entries.map(keyOf));
  return entries.flatMap(({ source, shows }) =>
    Object.entries(shows)
      .filter(([, cell]) => !known.has(cell))
      .map(([member, cell]) => `${source}: ${member} shows ${cell}, which no source lays out`),
  );
}

/** Where layouts use one picture in several sizes, it is drawn in the largest. */
function allPictures(kept: readonly Kept[]): Record<string, PictureWish> {
  const all: Record<string, PictureWish> = sharedPictures();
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
  const facts = Object.fromEntries(Object.entries(sharedPictures()).map(([path, { w, h, states, slice, ground }]) => [path, { w, h, states, slice, ground }]));
  return `// Made from layouts/skins.ts: change that, not this.
import { pictures } from '#engine/pictures';

pictures.know(${JSON.stringify(facts, null, 1)});
`;
}

/** Every layout class by its registration name, loaded when asked for: for pages and tests that go through all. */
function allCode(entries: readonly CatalogueEntry[]): string {
  const lines = entries.map(
    ({ folder, name }) => `  '${folder}.${name}': () => import('./${folder.replaceAll('.', '/')}/${name}UI').then((module) => module.${name}UI),`,
  );
  return `// Made from the layout sources.
import type { View } from '#engine/View';

export const allLayouts: Record<string, () => Promise<new () => View>> = {
${lines.join('\n')}
};
`;
}

await compileAll();
