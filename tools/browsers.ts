/**
 * `npm run browsers`: in each browser that `npm test` leaves out, a new role reaches the map and writes in the chat. What it saw at the end
 * lies in .shots/. `npm run browsers -- WebKit` plays in that alone.
 */
import { mkdirSync, mkdtempSync, readFileSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import type { Page } from 'playwright-core';
import type { Logics as LogicsType } from '#game/Logics';
import { Host } from '../sandbox/Host';
import { inCreation, inTown } from '../tests/browser/playedGame';
import { ENTER, otherBrowsers, OtherPage } from './otherBrowsers';
import { removeAtEnd, root, run } from './setup.mjs';

// Code in `evaluate` and `waitForFunction` runs on the game's page.
declare const G: { Logics: typeof LogicsType };
declare const faults: string[];

const WORDS = 'ữợẵ';
const wanted = process.argv.slice(2);
const names = Object.keys(otherBrowsers) as (keyof typeof otherBrowsers)[];
const folder = mkdtempSync(join(tmpdir(), 'browsers-'));
removeAtEnd(folder);
const built = join(folder, 'client');
run(process.execPath, ['tools/build.mjs', built, '--quick'], { env: { ...process.env, CI: '1' } });
// Not each browser tells others what went wrong on its page.
const index = join(built, 'index.html');
writeFileSync(index, readFileSync(index, 'utf8').replace('<head>', `<head><script>(${keepFaults})()</script>`));
const pictures = join(root, '.shots');
mkdirSync(pictures, { recursive: true });

const host = await Host.start({ port: 0, data: join(folder, 'players'), built });
let failed = 0;
for (const name of names.filter((one) => !wanted.length || wanted.includes(one))) {
  const told = await play(name).catch((error: unknown) => [String(error)]);
  if (told.length) failed += 1;
  console.log([told.length ? `${name} failed` : `${name} passed`, ...told].join('\n  '));
}
await host.stop();
process.exit(failed ? 1 : 0);

/** Gives what went wrong. */
async function play(name: keyof typeof otherBrowsers): Promise<string[]> {
  const page = await OtherPage.start(name);
  const told: string[] = [];
  try {
    await page.open(`${host.url}/play?account=${name}`);
    await inCreation(page as unknown as Page);
    await page.pressText('Vào Game');
    await inTown(page as unknown as Page);
    // That press was the last one before the first sound. Firefox opens no output where the machine has none.
    if (name === 'WebKit') await page.waitForFunction(() => globalThis.Howler?.ctx?.state === 'running');
    await page.pressText('Nhập lời nhắn…');
    await page.type(WORDS + ENTER);
    await page.waitForFunction((words) => Object.values(G.Logics.chatLogic.bigViewInfo).flat().some(({ content }) => content.includes(words)), WORDS);
  } catch (error) {
    told.push(String(error));
  }
  try {
    // The last pictures of the interface are still on their way.
    await page.waitForFunction(() => performance.getEntriesByType('resource').every((each) => performance.now() > each.startTime + each.duration + 1000));
    told.push(...(await page.evaluate(() => faults)));
    writeFileSync(join(pictures, `${name}.png`), await page.picture(), 'base64');
  } finally {
    await page.close();
  }
  return told;
}

/** Runs on the page before all else. */
function keepFaults(): void {
  const kept: string[] = [];
  Object.assign(globalThis, { faults: kept });
  addEventListener('error', ({ error, message, target }) => kept.push(String(error?.stack ?? message ?? (target as HTMLElement).outerHTML)), true);
  addEventListener('unhandledrejection', ({ reason }) => kept.push(String(reason?.stack ?? reason)));
  const { error } = console;
  console.error = (...words) => {
    kept.push(words.join(' '));
    error(...words);
  };
}
