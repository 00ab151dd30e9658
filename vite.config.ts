import { spawn } from 'node:child_process';
import { fileURLToPath } from 'node:url';
import { gzipSync } from 'node:zlib';
import { defineConfig, type Plugin, type Rolldown } from 'vite';
import { scripts } from './tools/scripts.ts';
import { licenses } from './tools/licenses.ts';
import { worldShaders } from './tools/worldShaders.ts';

const root = fileURLToPath(new URL('.', import.meta.url));

/** Number that stands in all names of one build; a newer build has a larger one. */
const version = process.env.VERSION ?? new Date().toISOString().replace(/\D/g, '').slice(2, 14);

/** A further script, for tests that need all of the game at once: what the start does not need is one script with it then, and all names stay as they are. */
const { BUILD_WITH: further } = process.env;

/** While developing, the pages' script addresses lead to the sources. */
function sourceScripts(): Plugin {
  const bySource = new Map<string, string>();
  for (const { path, source } of Object.values(scripts)) {
    bySource.set(`/${path}.js`, source);
    bySource.set(`/${path}.min.js`, source);
  }
  return {
    name: 'source-scripts',
    apply: 'serve',
    configureServer(server) {
      server.middlewares.use((request, response, next) => {
        // Names with a version belong to a build: one that is gone must not seem to be there, or its pages would never be loaded anew.
        const source = bySource.get((request.url ?? '').split('?')[0]);
        if (!source) return next();
        response.setHeader('Content-Type', 'text/javascript');
        response.setHeader('Cache-Control', 'no-cache');
        response.end(`import '/${source}';\n`);
      });
    },
  };
}

/** A changed layout source is compiled at once, a new line of gear and its like are listed; what that makes then reaches the pages like any other change. */
function layoutSources(): Plugin {
  let running = false;
  let again = false;
  const compile = (): void => {
    again = running;
    if (running) return;
    running = true;
    spawn(process.execPath, ['--import', 'tsx', 'tools/layouts/compile.ts'], { cwd: root, stdio: 'inherit' }).once('close', () => {
      running = false;
      if (again) compile();
    });
  };
  return {
    name: 'layout-sources',
    apply: 'serve',
    configureServer(server) {
      server.watcher.on('all', (event, file) => {
        if (
          /[\\/]layouts[\\/](?!\.made).*\.tsx?$/.test(file) ||
          (event !== 'change' && /[\\/](lines|forms|companions)[\\/](?!index\.)\w+\.ts$|[\\/]modules[\\/]\w+[\\/]maps\.ts$/.test(file))
        )
          compile();
      });
    },
  };
}

/** Tells the boot loader which scripts belong to this build. Not on the page: what stands there is the same in every build. */
function versionRecord(): Plugin {
  const record = Object.fromEntries(Object.values(scripts).map(({ path, key }) => [key, `${path}_v${version}.js`]));
  return {
    name: 'version-record',
    apply: 'build',
    config: () => ({ define: { BUILT_SCRIPTS: JSON.stringify(record) } }),
    transformIndexHtml(html, { bundle = {} }) {
      // All scripts of the start are asked for at once, in the order in which they run, not when the one before has been read.
      const files = new Map<string, number>();
      const boot = Object.values(bundle).find((file) => file.type === 'chunk' && file.facadeModuleId?.endsWith('boot/index.html'))!;
      for (const name of [boot.fileName, record.coreJs, record.landerJs, record.Bundle]) {
        const chunk = bundle[name];
        if (chunk?.type !== 'chunk') continue;
        for (const file of [...chunk.imports, name]) files.set(file, gzipSync((bundle[file] as Rolldown.OutputChunk).code).length);
      }
      const links = [...files].map(([file, size]) => `<link rel="modulepreload" href="../${file}" data-size="${size}">`).join('\n');
      return html.replace('<style>', `${links}\n<style>`);
    },
  };
}

/** The feature whose start script a source belongs to. */
function featureOf(source: string): string | null {
  return /[\\/]modules[\\/](\w+)[\\/](?!ui[\\/]|(opens|maps)\.ts)/.exec(source)?.[1] ?? null;
}

/** All that a script needs to run; with `isWhole` also what it loads later. */
function neededBy({ source }: { source: string }, build: Rolldown.ChunkingContext, isWhole = false): ReadonlySet<string> {
  const needed = new Set([fileURLToPath(new URL(source, import.meta.url))]);
  for (const id of needed) {
    const { importedIds = [], dynamicallyImportedIds = [] } = build.getModuleInfo(id) ?? {};
    for (const next of isWhole ? [...importedIds, ...dynamicallyImportedIds] : importedIds) needed.add(next);
  }
  return needed;
}

let ofStart: { main: ReadonlySet<string>; launcher: ReadonlySet<string> } | undefined;
const neededAtStart = (build: Rolldown.ChunkingContext) => (ofStart ??= { main: neededBy(scripts.G, build), launcher: neededBy(scripts.lander, build, true) });

/** The main script is one file, but for what the launcher and its role creation need too. */
function mainScript(source: string, build: Rolldown.ChunkingContext): string | null {
  const { main, launcher } = neededAtStart(build);
  return main.has(source) && !launcher.has(source) ? 'main' : null;
}

let ofActivities: ReadonlySet<string> | undefined;
/** What only activities need, features' own contents among them, comes before all of these: in a script that needs no feature. */
function forActivities(source: string, build: Rolldown.ChunkingContext): string | null {
  ofActivities ??= neededBy({ source: 'modules/activity/index.ts' }, build);
  return ofActivities.has(source) && !neededAtStart(build).main.has(source) && /[\\/]code[\\/]game[\\/]/.test(source) ? 'contents' : null;
}

let ofTasks: ReadonlySet<string> | undefined;
/** Of all features' screens, those that tell what to do are there first: they do not wait for what the others share. */
const neededByTasks = (build: Rolldown.ChunkingContext) =>
  (ofTasks ??= new Set(['modules/task/index.ts', 'modules/task/ui/index.ts'].flatMap((source) => [...neededBy({ source }, build)])));

/** The script for a source that features share; none for what the main script has anyway. */
function sharedByFeatures(source: string, build: Rolldown.ChunkingContext): string | null {
  if (neededAtStart(build).main.has(source) || !/[\\/](code[\\/]game|layouts)[\\/]/.test(source)) return null;
  if (neededByTasks(build).has(source)) return 'tasks';
  // Reminders need what tips say right after the login, and none of the screens. These show tips: so tips come with their own layouts.
  if (/[\\/]ui[\\/]tips[\\/]|[\\/]skill[\\/]SkillTips|TipsUI\.ts$/.test(source)) return 'tips';
  return /[\\/](ui|layouts)[\\/]/.test(source) ? 'screens' : 'pieces';
}

/** The script of all that comes later, where one of all is asked for. */
function wholeRest(source: string, build: Rolldown.ChunkingContext): string | null {
  const { main, launcher } = neededAtStart(build);
  return main.has(source) || launcher.has(source) || !/[\\/](code[\\/]game|modules|layouts|tests|tools)[\\/]/.test(source) ? null : 'rest';
}

export default defineConfig({
  root,
  // A publisher may put the folder anywhere.
  base: './',
  appType: 'custom',
  publicDir: false,
  plugins: [sourceScripts(), layoutSources(), versionRecord(), worldShaders(), licenses()],
  // Nobody changes the sources under a test.
  server: { hmr: false, watch: process.env.VITEST ? null : { ignored: ['**/.data/**', '**/.cache/**', '**/dist*/**'] } },
  // All packages of the client: a new one is named here. Nobody reads all sources to find it.
  optimizeDeps: { include: ['three', 'fflate', 'howler'], noDiscovery: true },
  build: {
    outDir: 'dist',
    emptyOutDir: true,
    target: 'es2022',
    // Features begin to load soon after the first steps, and what they share with the first of them: lists of it would only make the main script longer.
    modulePreload: false,
    chunkSizeWarningLimit: further ? 100_000 : 2000,
    rolldownOptions: {
      input: {
        index: 'boot/index.html',
        ...Object.fromEntries(Object.entries(scripts).map(([name, { source }]) => [name, source])),
        ...(further && { further }),
      },
      preserveEntrySignatures: 'allow-extension',
      output: {
        // Some classes are found by their names.
        keepNames: true,
        minify: !further && { compress: { keepNames: { class: true, function: false } }, mangle: { keepNames: { class: true, function: false } } },
        entryFileNames: (chunk) => `${scripts[chunk.name as keyof typeof scripts]?.path ?? `js/${chunk.name}`}_v${version}.js`,
        chunkFileNames: `js/[name]_v${version}.js`,
        assetFileNames: `assets/[name]_v${version}[extname]`,
        // What several scripts share must exist once: the services in one chunk, the game in another.
        codeSplitting: {
          groups: [
            // The boot loader waits for nothing else.
            { name: 'shell', test: /[\\/]engine[\\/]NativeBridge/, priority: 5 },
            // The background worker takes this and nothing else.
            { name: 'unzip', test: /(node_modules[\\/]fflate[\\/]|[\\/]core[\\/]unzipPackage)/, priority: 4 },
            { name: 'three', test: /node_modules[\\/]three[\\/]build[\\/]/, priority: 3 },
            ...(further ? [{ name: wholeRest, debugName: 'rest', priority: 1.5, includeDependenciesRecursively: false }] : []),
            { name: mainScript, debugName: 'main', priority: 1, includeDependenciesRecursively: false },
            // All of a feature but its screens comes in one script; what opens it stands in the main one.
            { name: featureOf, debugName: 'features', priority: 1, includeDependenciesRecursively: false },
            // What several features use and the start does not: one script for their rules, one for their screens.
            { name: sharedByFeatures, debugName: 'shared by features', minShareCount: 2, includeDependenciesRecursively: false },
            { name: forActivities, debugName: 'activities', includeDependenciesRecursively: false },
            { name: 'shared', test: /(vite[\\/]preload-helper|rolldown[\\/]runtime|[\\/]engine[\\/](?!world)|[\\/]core[\\/]|sharedPictures)/, priority: 2 },
          ],
        },
      },
    },
  },
});
