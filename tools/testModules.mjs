// @ts-nocheck It replaces what a library keeps to itself.
import { readFileSync } from 'node:fs';
import { dirname } from 'node:path';
import { pathToFileURL } from 'node:url';
import { setFlagsFromString } from 'node:v8';
import vm from 'node:vm';
import { ModuleRunner, ssrDynamicImportKey, ssrExportAllKey, ssrExportNameKey, ssrImportKey, ssrImportMetaKey, ssrModuleExportsKey } from 'vite/module-runner';

// Runs in each test process before all else. Each test file has a game of its own: nearly the same thousand modules, ten thousand
// imports. The runner would ask the main process for each of them, and spend more on them than the game.
// Two of its own steps are replaced for that: should a new version of it load nothing any more, look here first.

// The code of a file's game mostly runs a few times: made quick as soon as usual, it would cost a fifth more than it saves.
setFlagsFromString('--interrupt-budget=1000000');
// A game keeps much of what it makes at its start. Put at once among what stays, what the same code makes later would stay too: whole screens that have closed.
setFlagsFromString('--no-allocation-site-pretenuring');
// What one file has compiled serves the next ones: a script knows nothing of the game that it runs in.
setFlagsFromString('--no-flush-bytecode');

// A file's game has a global object of its own, which is slow to ask: what no test replaces there is handed to each module.
const lasting = [
  'Object', 'Array', 'Map', 'Set', 'WeakMap', 'WeakSet', 'WeakRef', 'Math', 'Number', 'String', 'Boolean', 'Symbol', 'RegExp', 'JSON', 'Reflect', 'Proxy',
  'Promise', 'Error', 'Infinity', 'NaN', 'Uint8Array', 'Float32Array', 'ArrayBuffer', 'DataView', 'parseInt', 'parseFloat', 'isNaN',
].join();
const given = [ssrModuleExportsKey, ssrImportMetaKey, ssrImportKey, ssrDynamicImportKey, ssrExportAllKey, ssrExportNameKey].join();
const begin = `'use strict';((${lasting})=>async(${given})=>{`;

const scripts = new Map();
function scriptOf({ id, code }) {
  let script = scripts.get(id);
  if (!script) {
    script = new vm.Script(`${begin}${code}\n})(${lasting})`, { filename: id, columnOffset: -begin.length });
    scripts.set(id, script);
  }
  return script;
}

// Libraries run as they are, and the runner compiles them for each file. What loads others later cannot be kept.
const { SourceTextModule } = vm;
const compiled = new Map();
vm.SourceTextModule = class extends SourceTextModule {
  constructor(code, options) {
    const cachedData = compiled.get(options.identifier);
    super(code, cachedData ? { ...options, cachedData } : options);
    if (!cachedData && !/\bimport\s*\(/.test(code)) compiled.set(options.identifier, this.createCachedData());
  }
};

/** What the main process tells of each module, or will tell; that does not change while tests run. */
const told = new Map();
/** What modules export that have run to their end: nobody waits for them. */
const whole = new WeakSet();

/** A test can put something else in the place of a module. */
const isReplaced = ({ mocker }, url, id = url) => mocker.constructor.pendingIds.length || mocker.getDependencyMockByUrl(url) || mocker.getDependencyMock(id);

const { cachedModule, directRequest } = ModuleRunner.prototype;

ModuleRunner.prototype.cachedModule = function (url, importer) {
  if (isReplaced(this, url)) return cachedModule.call(this, url, importer);
  const modules = this.evaluatedModules;
  const own = modules.getModuleByUrl(url);
  if (own?.meta) return own;
  const madeOf = (meta) => Object.assign(modules.ensureModule(meta.id, meta.url), { meta });
  const known = aboutModule(this, url, importer);
  return known instanceof Promise ? known.then(madeOf) : madeOf(known);
};

function aboutModule(runner, url, importer) {
  // What a path leads to depends on who asks, but for whole ones.
  const key = url.startsWith('/') ? url : `${importer} ${url}`;
  const known = told.get(key);
  if (known) return known;
  const asked = runner.transport.invoke('fetchModule', [url, importer, { cached: false }]).then((answer) => {
    const { code = '', ...meta } = { ...answer, id: answer.externalize ?? answer.id, url: answer.url ?? url };
    // It is kept as a script, and only errors ask for it again.
    Object.defineProperty(meta, 'code', { get: () => (answer.tmp ? readFileSync(answer.tmp, 'utf8') : code) });
    told.set(key, meta);
    // What it imports is asked for at once, not one after the other.
    for (const [, path] of code.matchAll(/\bawait __vite_ssr_import__\("([^"]+)"/g))
      if (!isReplaced(runner, path)) Promise.resolve(aboutModule(runner, path, meta.file)).catch(() => {});
    return meta;
  });
  told.set(key, asked);
  asked.catch(() => told.delete(key));
  return asked;
}

ModuleRunner.prototype.directRequest = async function (url, module, importers) {
  const { meta } = module;
  if (!meta.file) {
    const exports = await directRequest.call(this, url, module, importers);
    whole.add(exports);
    return exports;
  }
  const callstack = [...importers, meta.id];
  const load = async (path, metadata) => {
    const asked = await this.cachedModule(path, meta.file);
    asked.importers.add(meta.id);
    module.imports.add(asked.id);
    return this.cachedRequest(path, asked, callstack, metadata);
  };
  const request = (path, metadata) => {
    const known = this.evaluatedModules.getModuleByUrl(path);
    return known && whole.has(known.exports) && !isReplaced(this, path, known.id) ? known.exports : load(path, metadata);
  };
  // Each has a shape of its own, which makes it quick to ask.
  const exports = Object.setPrototypeOf(new (class {})(), null);
  const offer = (name, get) => Object.defineProperty(exports, name, { get, enumerable: true, configurable: true });
  const offerAll = (others) => {
    for (const name in others) if (name !== 'default' && !(name in exports)) offer(name, () => others[name]);
  };
  Object.defineProperty(exports, Symbol.toStringTag, { value: 'Module' });
  module.exports = exports;
  const about = { url: pathToFileURL(meta.file).href, dirname: dirname(meta.file) };
  const run = scriptOf(meta).runInContext(this.evaluator.vm.context);
  await run(exports, about, request, async (path) => request(String(path)), offerAll, offer);
  whole.add(exports);
  return exports;
};
