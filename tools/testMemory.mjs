import { readFileSync } from 'node:fs';
import { setFlagsFromString } from 'node:v8';
import vm from 'node:vm';

// Each file has a game of its own, whose code mostly runs a few times: made quick as soon as usual, it would cost a fifth
// more than it saves.
setFlagsFromString('--interrupt-budget=1000000');

// A file's game has a global object of its own, which is slow to ask: what no test replaces there is handed to each module.
const lasting = [
  'Object', 'Array', 'Map', 'Set', 'WeakMap', 'WeakSet', 'WeakRef', 'Math', 'Number', 'String', 'Boolean', 'Symbol', 'RegExp', 'JSON', 'Reflect', 'Proxy',
  'Promise', 'Error', 'Infinity', 'NaN', 'Uint8Array', 'Float32Array', 'ArrayBuffer', 'DataView', 'parseInt', 'parseFloat', 'isNaN',
].join();
const STRICT = `'use strict';`;
const begin = `${STRICT}((${lasting})=>`;

// What one file has compiled serves the next ones: a script knows nothing of the game that it runs in.
setFlagsFromString('--no-flush-bytecode');
const scripts = new Map();
const { runInContext } = vm;
vm.runInContext = (code, context, options) => {
  const name = options?.filename;
  if (!name || !code.startsWith(`${STRICT}async (`)) return runInContext(code, context, options);
  let known = scripts.get(name);
  if (known?.code !== code) {
    const columnOffset = options.columnOffset - begin.length + STRICT.length;
    scripts.set(name, (known = { code, script: new vm.Script(`${begin}${code.slice(STRICT.length)})(${lasting})`, { ...options, columnOffset }) }));
  }
  return known.script.runInContext(context);
};

// Runs in each test process before all else. Its files load nearly the same thousand modules one after the other, and
// one process alone tells where they lie: all others waited for it. What it has said once is remembered here.
const said = new Map();
const asked = new Map();
const send = process.send?.bind(process);

/** What a path leads to depends on who asks, but for whole ones. */
const keyOf = ([url, importer, environment]) => `${environment} ${url} ${url.startsWith('/') ? '' : importer}`;

if (send) {
  process.send = (message, ...rest) => {
    if (message?.m !== 'fetch' || message.t !== 'q') return send(message, ...rest);
    const key = keyOf(message.a);
    let answer = said.get(key);
    if (!answer) {
      if (!asked.size && !process.listeners('message').includes(keep)) process.on('message', keep);
      asked.set(message.i, key);
      return send(message, ...rest);
    }
    // The module lies in a file, which would be read each time.
    if (answer.tmp) {
      const { cached: _, tmp, ...module } = answer;
      said.set(key, (answer = { ...module, code: readFileSync(tmp, 'utf8') }));
    }
    queueMicrotask(() => process.emit('message', { t: 's', i: message.i, r: { ...answer } }));
    return true;
  };
  const keep = (message) => {
    const key = message?.t === 's' && asked.get(message.i);
    if (!key) return;
    asked.delete(message.i);
    // Nothing changes while tests run. Else a module that is asked for by two paths at once, and was never translated before, would
    // begin anew for the second: half of the game would have another one than the rest.
    if (message.r?.invalidate) message.r.invalidate = false;
    if (message.r && ('tmp' in message.r || 'externalize' in message.r)) said.set(key, message.r);
  };
}
