// Writes pictures of the game as a player sees it: `npm run look -- "/mail 3" "G.Common.dlgMgr..." shot:mail`. In order, each word is
//   /cheat values   a cheat of the local server ("/level 30")
//   wait:MS         time that passes
//   size:1366x768   another window; size:phone one of a phone, with touch, size:phone812x375 of another. All open the page anew
//   click:X,Y       a press there, in the page's pixels
//   move:X,Y        the pointer rests there
//   key:NAME        a key
//   text:WORDS      a press where these words stand
//   open:NAME       a function's window alone ("open:SHOP", names of `GameFunNumber`, or its own number)
//   dark            from here on the world is not drawn: whoever looks at windows has them sooner
//   shot:NAME       .shots/NAME.png
//   anything else   code that runs on the page; its value is printed
// PORT: a host that runs already, else one is started with new players (GAME_CACHE: the art that it has painted). PLAYER: whose page
// it is ("Mai"). WAY: further launch parameters ("platform=14&pf=9").
import { execFileSync } from 'node:child_process';
import { mkdirSync, mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { fileURLToPath } from 'node:url';
import type { Page } from 'playwright-core';
import { functionId } from '#game/data/GameFunNumber';
import { Host } from '../sandbox/Host';
import { TestClient } from '../tests/play/TestClient';
import { inTown, press } from '../tests/browser/playedGame';
import { openBrowser, PATIENCE_MS } from './browser';
import { waitForFrames } from './drawNothing';

const { PORT, PLAYER = 'Mai', WAY = '' } = process.env;
const noSuchRole = -20;
const words = process.argv.slice(2).filter((word) => word !== '--');
const root = fileURLToPath(new URL('..', import.meta.url));
const folder = join(root, '.shots');
mkdirSync(folder, { recursive: true });
const data = mkdtempSync(join(tmpdir(), 'look-'));
const host = PORT ? undefined : await Host.start({ port: 0, built: build(), data, cache: process.env.GAME_CACHE });
const url = host?.url ?? `http://127.0.0.1:${PORT}`;
const browser = await openBrowser();
try {
  const login = await TestClient.open(url, PLAYER);
  if (login.code === noSuchRole) await login.createRole(PLAYER, 2);
  // A first word about the size spares a second page.
  let page = words[0]?.startsWith('size:') ? await run(undefined, words.shift()!) : await open({ width: 1920, height: 1080 });
  for (const word of words) {
    page = await run(page, word).catch((error: Error) => {
      throw new Error(`At the word "${word}": ${error.message}`);
    });
  }
} finally {
  await browser.close();
  await host?.stop();
  rmSync(data, { recursive: true, force: true });
}

/** A browser has one build sooner than the thousand files that it is made of. */
function build(): string {
  const built = join(root, '.cache/look');
  execFileSync(process.execPath, [join(root, 'tools/build.mjs'), built, '--quick'], { cwd: root, env: { ...process.env, CI: '1' } });
  return built;
}

async function open(viewport: { width: number; height: number }, isPhone = false): Promise<Page> {
  for (const context of browser.contexts()) await context.close();
  const context = await browser.newContext({
    viewport,
    ...(isPhone && { hasTouch: true, isMobile: true, userAgent: 'Mozilla/5.0 (Linux; Android 14) AppleWebKit/537.36 Chrome/130 Mobile Safari/537.36' }),
  });
  // Without a graphics card each picture of the world costs several cores; a few a second do.
  await context.addInitScript(waitForFrames, 200);
  const page = await context.newPage();
  page.setDefaultTimeout(PATIENCE_MS);
  page.on('pageerror', (error) => console.error(error.stack));
  page.on('console', (message) => { if (message.type() === 'error' || message.type() === 'warning') console.error(message.text()); });
  await page.goto(`${url}/play?account=${encodeURIComponent(PLAYER)}&${WAY}`);
  await inTown(page);
  // The ground and the figures are still on their way.
  await page.waitForLoadState('networkidle');
  await page.waitForFunction('G.Logics.distributeLogic.hasLoaded', undefined, { polling: 200 });
  // Words that stand nowhere are told soon.
  page.setDefaultTimeout(20_000);
  return page;
}

async function run(page: Page | undefined, word: string): Promise<Page> {
  const [, kind, value] = /^(wait|size|click|move|key|text|open|shot):(.*)$/s.exec(word) ?? [];
  const numbers = (value ?? '').split(/[x,]/).map(Number) as [number, number];
  if (kind === 'size') {
    const [, phone, size] = /^(phone)?(.*)$/.exec(value)!;
    const [width, height] = (size || '844x390').split('x').map(Number) as [number, number];
    return open({ width, height }, Boolean(phone));
  }
  if (!page) throw new Error('no page is open yet');
  if (word.startsWith('/')) await page.evaluate(`G.Game.commander.message.talkTo(0, 2000, 0, 0, '', 0, ${JSON.stringify(word)}, 1)`);
  else if (kind === 'wait') await page.waitForTimeout(Number(value));
  else if (kind === 'click') await page.mouse.click(...numbers);
  else if (kind === 'move') await page.mouse.move(...numbers);
  else if (kind === 'key') await page.keyboard.press(value);
  else if (kind === 'text') await press(page, value);
  else if (kind === 'open') {
    await page.evaluate(`G.Common.dlgMgr.closeAll(); void G.DialogUtils.openDialogBySystmeId(${functionId(value)})`);
    await page.waitForFunction('G.Common.dlgMgr.isOpenDlg()', undefined, { polling: 200 }).catch((cause: Error) => {
      throw new Error(`it opens no window for ${PLAYER}`, { cause });
    });
    await page.waitForTimeout(800);
  }
  else if (word === 'dark') await page.evaluate('G.Common.world.scene3D.stage.visible = false; G.Common.world.pictureMs = 500');
  else if (kind === 'shot') {
    await page.screenshot({ path: join(folder, `${value}.png`), timeout: PATIENCE_MS });
    console.log(join('.shots', `${value}.png`));
  } else console.log(await page.evaluate(word));
  if (kind !== 'wait' && kind !== 'shot') await page.waitForTimeout(400);
  return page;
}
