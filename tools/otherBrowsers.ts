/*
 * Starts Firefox or WebKit on a virtual X screen and drives its page through one small interface,
 * whichever protocol lies beneath. Firefox is spoken to over a WebSocket with WebDriver BiDi,
 * WebKit over HTTP with classic WebDriver. The screen has to run first, because the browser needs
 * its display number. Code for the page travels as source text and its results come back as JSON,
 * so only what JSON can hold survives the way. The programs are killed on close, or at the latest
 * when this process exits.
 */
import { spawn, type ChildProcess } from 'node:child_process';
import { once } from 'node:events';
import { mkdtempSync, writeFileSync } from 'node:fs';
import { createServer, type AddressInfo } from 'node:net';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { createInterface } from 'node:readline';
import type { Readable } from 'node:stream';
import { WebSocket } from 'ws';
import { PATIENCE_MS } from './browser';
import { ensureFirefox, ensureScreen, ensureWebKit, removeAtEnd } from './setup.mjs';

/** A browser's only page, as its protocol reaches it. */
interface Line {
  open(url: string): Promise<unknown>;
  /** Runs the body of a function that gives a text. */
  run(body: string): Promise<string>;
  /**
   * Takes WebDriver input sources, each with its list of actions; both protocols accept the same
   * shape, so they pass through unchanged.
   */
  act(inputs: readonly object[]): Promise<unknown>;
  /** PNG in base64. */
  picture(): Promise<string>;
}

/** Browsers that the tests' library cannot open, each by its name. */
export const otherBrowsers = { Firefox: openFirefox, WebKit: openWebKit };

/** Inputs name them so. */
const keys = { Enter: '\uE007', Escape: '\uE00C', Backspace: '\uE003' };

/** A page of one of them, on a screen of its own that nobody sees. */
export class OtherPage {
  /**
   * The browser stands before the screen, and close ends them in this order, so that the browser
   * never loses its display while it runs.
   */
  private constructor(private readonly line: Line, private readonly programs: readonly ChildProcess[]) {}

  static async start(name: keyof typeof otherBrowsers): Promise<OtherPage> {
    // With -displayfd the server picks a free display itself and writes its number to descriptor
    // 3, the fourth entry of stdio in begin.
    const screen = begin(ensureScreen(), ['-displayfd', '3', '-screen', '0', '1920x1080x24', '-nolisten', 'tcp'], {});
    const [display] = await said(screen.stdio[3] as Readable, /\d+/);
    const env = { DISPLAY: `:${display}`, LIBGL_ALWAYS_SOFTWARE: '1' };
    const { line, program } = await otherBrowsers[name](env);
    return new OtherPage(line, [program, screen]);
  }

  async close(): Promise<void> {
    for (const program of this.programs) {
      // A program that has ended already sends no further exit event, so its code or signal is
      // taken instead. For a running one the listener is set before the kill, so the event cannot
      // be missed.
      const ended = program.exitCode ?? program.signalCode ?? once(program, 'exit');
      end(program);
      await ended;
    }
  }

  open(url: string): Promise<unknown> {
    return this.line.open(url);
  }

  picture(): Promise<string> {
    return this.line.picture();
  }

  /** Code, or a function that needs nothing from outside, runs on the page. */
  async evaluate<T, A>(code: string | ((argument: A) => T), argument?: A): Promise<Awaited<T>> {
    // A function is sent as its source and called on the page, so variables around it are unknown
    // there. Without an argument the call reads (undefined).
    const value = typeof code === 'string' ? code : `(${code})(${JSON.stringify(argument)})`;
    // The wrapping object keeps an undefined result readable: JSON.stringify(undefined) gives no
    // text, whereas { value: undefined } becomes {} and parses back to undefined.
    return (JSON.parse(await this.line.run(`return JSON.stringify({ value: await (${value}) })`)) as { value: Awaited<T> }).value;
  }

  async waitForFunction<A>(code: string | ((argument: A) => unknown), argument?: A): Promise<void> {
    const endMs = Date.now() + PATIENCE_MS;
    // The condition is asked at least once, and the time is checked only after it failed. An error
    // thrown on the page ends the waiting at once.
    while (!(await this.evaluate(code, argument))) {
      if (Date.now() > endMs) throw new Error(`It never came to this: ${code}`);
      await new Promise((later) => setTimeout(later, 100));
    }
  }

  async press(x: number, y: number): Promise<void> {
    const actions = [{ type: 'pointerMove', x, y }, { type: 'pointerDown', button: 0 }, { type: 'pause', duration: 50 }, { type: 'pointerUp', button: 0 }];
    await this.line.act([{ type: 'pointer', id: 'mouse', parameters: { pointerType: 'mouse' }, actions }]);
  }

  /** Where these words stand alone. */
  async pressText(text: string): Promise<void> {
    // Runs on the page through evaluate, so it may use only its parameter and the page's globals.
    // Elements come in document order, hence an outer element wins over an inner one with the same
    // text. The whole textContent must match, blanks included, and elements without width are
    // passed over. The middle is returned: x 100 with width 51 gives 126.
    const place = (words: string): { x: number; y: number } | undefined => {
      for (const each of document.querySelectorAll('body *')) {
        const { x, y, width, height } = each.getBoundingClientRect();
        if (width && each.textContent === words) return { x: Math.round(x + width / 2), y: Math.round(y + height / 2) };
      }
      return undefined;
    };
    await this.waitForFunction(place, text);
    // waitForFunction hands back no result, so the place is asked for once more.
    const { x, y } = (await this.evaluate(place, text))!;
    await this.press(x, y);
  }

  /** Letters, or a key by its name. */
  async type(text: string): Promise<void> {
    // "Enter" becomes a single key, while "ab" is split into a and b, each pressed and released in
    // turn.
    const values = text in keys ? [keys[text as keyof typeof keys]] : [...text];
    await this.line.act([{ type: 'key', id: 'keys', actions: values.flatMap((value) => [{ type: 'keyDown', value }, { type: 'keyUp', value }]) }]);
  }
}

interface Opened { line: Line; program: ChildProcess }

async function openFirefox(env: NodeJS.ProcessEnv): Promise<Opened> {
  const profile = newFolder();
  // Firefox reads user.js when it starts, so the file must be there before begin.
  writeFileSync(join(profile, 'user.js'), 'user_pref("webgl.force-enabled", true);');
  const program = begin(ensureFirefox(), ['--remote-debugging-port=0', '--profile', profile], { ...env, MOZ_X11_EGL: '1' });
  // Port 0 lets Firefox choose a free one; the address it took is read from its error output.
  const [, address] = await said(program.stderr!, /BiDi listening on (.*)/);
  const socket = new WebSocket(`${address}/session`);
  await once(socket, 'open');
  // Resolvers of the commands sent so far; the index of each is the id of its command, so answers
  // may come in any order.
  const asked: ((answer: { message?: string; result: unknown }) => void)[] = [];
  socket.on('message', (data) => {
    const answer = JSON.parse(String(data)) as { id: number; message?: string; result: unknown };
    asked[answer.id]?.(answer);
  });
  const ask = async <T>(method: string, params: object): Promise<T> => {
    const { message, result } = await new Promise<{ message?: string; result: unknown }>((done) => {
      // push returns the new length, so the first command gets id 0.
      socket.send(JSON.stringify({ id: asked.push(done) - 1, method, params }));
    });
    if (message) throw new Error(`${method}: ${message}`);
    return result as T;
  };
  await ask('session.new', { capabilities: {} });
  const { contexts: [{ context }] } = await ask<{ contexts: { context: string }[] }>('browsingContext.getTree', {});
  await ask('browsingContext.setViewport', { context, viewport: size });
  const line: Line = {
    open: (url) => ask('browsingContext.navigate', { context, url, wait: 'complete' }),
    run: async (body) => {
      const { result, exceptionDetails } = await ask<{ result: { value: string }; exceptionDetails?: { text: string } }>('script.evaluate', {
        expression: `(async () => { ${body} })()`, target: { context }, awaitPromise: true,
      });
      // A script that throws still counts as an answered command: its error lies in the result,
      // not in message, and needs this check of its own.
      if (exceptionDetails) throw new Error(exceptionDetails.text);
      return result.value;
    },
    act: (actions) => ask('input.performActions', { context, actions }),
    picture: async () => (await ask<{ data: string }>('browsingContext.captureScreenshot', { context })).data,
  };
  return { line, program };
}

async function openWebKit(env: NodeJS.ProcessEnv): Promise<Opened> {
  const port = await freePort();
  const driver = `http://127.0.0.1:${port}/session`;
  // Pictures that a graphics card painted which is none would sometimes stay black.
  const program = begin(ensureWebKit(), [`--port=${port}`], { ...env, HOME: newFolder(), WEBKIT_SKIA_ENABLE_CPU_RENDERING: '1' });
  // Whatever the driver answers, even an error status, shows that it listens; only a failed
  // connection is tried again.
  while (!(await fetch(driver).catch(() => undefined))) await new Promise((later) => setTimeout(later, 50));
  const ask = async <T>(path: string, body?: object): Promise<T> => {
    // Without a body this is a GET, as for the screenshot; with one, even an empty object, a POST.
    const answer = await fetch(driver + path, body && { method: 'POST', body: JSON.stringify(body) });
    const { value } = (await answer.json()) as { value: T & { message?: string } };
    if (!answer.ok) throw new Error(`${path}: ${value.message}`);
    return value;
  };
  const { sessionId } = await ask<{ sessionId: string }>('', { capabilities: {} });
  const page = `/${sessionId}`;
  // Scripts and page loads get the same patience as waitForFunction instead of the driver's own
  // limits.
  await ask(`${page}/timeouts`, { script: PATIENCE_MS, pageLoad: PATIENCE_MS });
  await ask(`${page}/window/rect`, size);
  const line: Line = {
    open: (url) => ask(`${page}/url`, { url }),
    // The driver waits for the promise that the script returns, so body may use await here as
    // well.
    run: (body) => ask(`${page}/execute/sync`, { script: `return (async () => { ${body} })()`, args: [] }),
    act: (actions) => ask(`${page}/actions`, { actions }),
    picture: () => ask(`${page}/screenshot`),
  };
  return { line, program };
}

const size = { width: 1280, height: 720 };

function newFolder(): string {
  const folder = mkdtempSync(join(tmpdir(), 'browser-'));
  removeAtEnd(folder);
  return folder;
}

async function freePort(): Promise<number> {
  // Port 0 makes the system pick a free port. It is read before closing, since a closed server has
  // no address.
  const server = createServer().listen(0, '127.0.0.1');
  await once(server, 'listening');
  const { port } = server.address() as AddressInfo;
  server.close();
  return port;
}

/** A program, and all that it starts itself, end with this process. */
function begin(program: string, words: string[], env: NodeJS.ProcessEnv): ChildProcess {
  // detached makes the program leader of a process group of its own, which end relies on.
  // Descriptors 2 and 3 are the pipes that said reads from.
  const begun = spawn(program, words, { detached: true, stdio: ['ignore', 'ignore', 'pipe', 'pipe'], env: { ...process.env, ...env } });
  // Before its folder is removed.
  process.prependListener('exit', () => end(begun));
  return begun;
}

function end({ pid }: ChildProcess): void {
  try {
    // A negative id sends the signal to the whole group, and thus also to the processes that a
    // browser starts for itself.
    process.kill(-pid!, 'SIGKILL');
  } catch {
    // It has ended by itself.
  }
}

/** What a program says goes on being read: it would stop otherwise. */
function said(output: Readable, wanted: RegExp): Promise<RegExpExecArray> {
  // The first match settles the promise; later matches, and the failure when the output closes,
  // then change nothing.
  return new Promise((done, fail) => {
    const lines = createInterface(output);
    lines.on('line', (line) => {
      const found = wanted.exec(line);
      if (found) done(found);
    });
    lines.on('close', () => fail(new Error(`A program ended before it said ${wanted}`)));
  });
}
