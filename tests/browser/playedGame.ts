import { mkdtempSync, readdirSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import type { Browser, BrowserContextOptions, JSHandle, Page } from 'playwright-core';
import type { Common as CommonType } from '#game/Common';
import type { Game as GameType } from '#game/Game';
import type { Logics as LogicsType } from '#game/Logics';
import { Host, type HostOptions } from '../../sandbox/Host';
import { openBrowser, PATIENCE_MS } from '../../tools/browser';
import { drawNothing, waitForFrames } from '../../tools/drawNothing';
import type * as Bot from './bot';
import { PlainArt } from './plainArt';
import { untilBuilt } from './prepare';

// Code in `evaluate` runs on the game's page.
declare const G: { Common: typeof CommonType; Game: typeof GameType; Logics: typeof LogicsType };

const phone: BrowserContextOptions = {
  viewport: { width: 720, height: 360 },
  userAgent: 'Mozilla/5.0 (Linux; Android 14) AppleWebKit/537.36 Chrome/130 Mobile Safari/537.36',
  hasTouch: true,
  isMobile: true,
};

/** No page lives so long that the quickest code would win back the time it takes to make. */
const SHORT_LIFE = '--js-flags=--no-turbofan';

const now = Date.now.bind(Date);
/** Games begin on a noon, whenever they are tested: no day ends meanwhile, and always the same events run. */
const aheadMs = Date.UTC(2026, 2, 10, 5) - now();
Date.now = () => now() + aheadMs;

/** The built game against a local host of its own, in a real browser. */
export class PlayedGame {
  /** What went wrong on the pages, by the player's name. */
  readonly faults: string[] = [];

  private constructor(
    public host: Host,
    private readonly options: HostOptions,
    private readonly browser: Browser,
    private readonly data: string,
  ) {}

  /** The pages get the client's `sources`, or a build: that of players, or one that holds the bot too. With the `story` new roles begin with it. */
  static async start({
    from = 'dist',
    story = false,
  }: { from?: 'dist' | 'bot' | 'sources'; story?: boolean } = {}): Promise<PlayedGame> {
    const data = mkdtempSync(join(tmpdir(), 'players-'));
    const options = { data, story, art: PlainArt, ...(from === 'sources' ? { sources: true } : { built: await untilBuilt(from) }) };
    return new PlayedGame(await Host.start({ ...options, port: 0 }), options, await openBrowser(SHORT_LIFE), data);
  }

  /** The host ends, and starts anew at the same address with the players it had. */
  async restart(): Promise<void> {
    const { port } = new URL(this.host.url);
    await this.host.stop();
    this.host = await Host.start({ ...this.options, port: Number(port) });
  }

  async stop(): Promise<void> {
    await this.browser.close();
    await this.host.stop();
    rmSync(this.data, { recursive: true, force: true });
  }

  /** Pages left open would slow down the next ones. */
  async closePages(): Promise<void> {
    for (const context of this.browser.contexts()) await context.close();
  }

  /** An empty page of its own browser profile. Only where it `isDrawn` the world's pictures are made. */
  async newPage(options: { phone?: boolean; isDrawn?: boolean } = {}): Promise<Page> {
    const context = await this.browser.newContext(options.phone ? phone : { viewport: { width: 640, height: 360 } });
    context.setDefaultTimeout(PATIENCE_MS);
    // The host always answers, on a busy machine later than a player would wait.
    await context.addInitScript(() => { AbortSignal.timeout = () => new AbortController().signal; });
    await context.addInitScript((ms) => {
      const own = Date.now.bind(Date);
      Date.now = () => own() + ms;
    }, aheadMs);
    // Without a graphics card all cores are busy with each frame.
    await context.addInitScript(waitForFrames, options.isDrawn ? 500 : 40);
    if (!options.isDrawn) await context.addInitScript(drawNothing);
    return context.newPage();
  }

  /** A page whose faults count, on the host or on another one. `first` runs on it before all scripts. */
  async open(path: string, options: { phone?: boolean; isDrawn?: boolean; first?: () => void } = {}): Promise<Page> {
    const page = await this.newPage(options);
    if (options.first) await page.addInitScript(options.first);
    page.on('pageerror', (error) => this.faults.push(`${path}: ${error.stack}`));
    page.on('console', (message) => {
      if (message.type() === 'error') this.faults.push(`${path}: ${message.text()}`);
    });
    await page.goto(new URL(path, this.host.url).href);
    return page;
  }
}

/** The bot comes to a page of the game that holds him. */
export function botOn(page: Page): Promise<JSHandle<typeof Bot>> {
  const script = readdirSync(join(process.env.GAME_BUILDS!, 'bot/js')).find((name) => name.startsWith('further_'));
  return page.evaluateHandle(`import("/js/${script}")`);
}

/** The player stands on a map and sees it: before that the entry screen takes his clicks. */
export async function inTown(page: Page): Promise<void> {
  await page.waitForFunction(
    () => 'G' in globalThis && G.Logics.storyLogic.player && !G.Logics.mapLogic.changeMaping && !G.Logics.progressLogic._enterGameView,
  );
  // Drawn without a graphics card the game is slow, and would hide what one wants to see.
  await page.evaluate(() => {
    G.Common.evtMgr.dispatch('gamequality' as never, 2 as never);
    G.Common.evtMgr.cancel('gamequality');
  });
}

/** `lose` costs the page its connection; done when the player stands on a map again, on another one. */
export async function comesBack(page: Page, lose: () => unknown): Promise<void> {
  const lost = await page.evaluateHandle(() => G.Game.server);
  await lose();
  await page.waitForFunction((line) => G.Game.server !== line && G.Game.server?.connected && !G.Logics.errorLogic.isReConnect, lost);
  await inTown(page);
}

/** The page on which a new player chooses figure and name. */
export function inCreation(page: Page): Promise<unknown> {
  return page.waitForFunction(
    () => (globalThis as { lander?: { CreatRoleLogic: { Inst(): { isInCreating: boolean } } } }).lander?.CreatRoleLogic.Inst().isInCreating,
  );
}

/** Clicks where a text stands; the interface takes the pointer itself, not its elements. */
export async function press(page: Page, text: string): Promise<void> {
  const shown = page.getByText(text, { exact: true }).last();
  await shown.waitFor();
  await (await shown.elementHandle())!.waitForElementState('stable');
  const { x, y, width, height } = (await shown.boundingBox())!;
  await page.mouse.click(x + width / 2, y + height / 2);
}
