import { afterAll, beforeAll, expect, test } from 'vitest';
import type * as Bot from './bot';
import { inTown, PlayedGame } from './playedGame';

// An hour of play in a minute, by the bot beside this file. STEPS=10000 SEED=7 plays longer, or another hour.
const { STEPS = '100', SEED = '1' } = process.env;

declare const botClock: { start(): void };

let game: PlayedGame;

beforeAll(async () => {
  game = await PlayedGame.start({ sources: true });
  game.host.state.players.create('lan', 'Lan', 2);
});
afterAll(() => game?.stop());

test('whoever walks, opens everything, changes maps, hides the page and reconnects leaves nothing behind', async () => {
  const page = await game.open('/play?account=lan', { first: ownClock });
  await inTown(page);
  const bot = await page.evaluateHandle<typeof Bot>('import("/tests/browser/bot.ts")');
  await page.evaluate(() => botClock.start());
  await bot.evaluate((module, seed) => module.begin(seed), Number(SEED));
  const before = await bot.evaluate((module) => module.left());
  const browser = await page.context().newCDPSession(page);
  let heap = 0;
  const measure = async (): Promise<void> => { heap = Math.max(heap, (await browser.send('Runtime.getHeapUsage')).usedSize); };
  const watch = setInterval(() => void measure().catch(() => clearInterval(watch)), 500);
  await bot.evaluate((module, steps) => module.play(steps), Number(STEPS));
  clearInterval(watch);
  const after = await bot.evaluate((module) => module.left());
  const more = Object.keys(after).filter((what) => after[what] > before[what] + (comeAndGo[what] ?? 0));
  expect(more.map((what) => `${what}: ${before[what]}, then ${after[what]}`)).toEqual([]);
  expect(game.faults).toEqual([]);
  if (STEPS !== '100') console.log(`most script memory: ${Math.round(heap / MIB)} MiB`);
  expect(heap).toBeLessThan(MOST_MIB * MIB);
}, 1_200_000);

const MIB = 2 ** 20;
/** Script memory, old screens that nobody has swept away yet included. */
const MOST_MIB = 256;

/** A tip that shows just then, or somebody who passes by. A leak would be larger after so many steps. */
const comeAndGo: Readonly<Record<string, number>> = { timers: 8, 'stage listeners': 2, nodes: 20, elements: 40, actors: 4, figures: 4, geometries: 8, textures: 16, programs: 4 };

/** Runs on the page before all else: from `start` on its time stands still until the bot moves it. */
function ownClock(): void {
  const now = performance.now.bind(performance);
  const date = Date.now.bind(Date);
  const request = requestAnimationFrame.bind(globalThis);
  let startedAt: [now: number, date: number] | null = null;
  let wanted: FrameRequestCallback[] = [];
  const clock = {
    ms: 0,
    start(): void { startedAt = [now(), date()]; },
    frame(): void {
      const calls = wanted;
      wanted = [];
      for (const call of calls) call(performance.now());
    },
  };
  performance.now = () => (startedAt ? startedAt[0] + clock.ms : now());
  Date.now = () => (startedAt ? startedAt[1] + clock.ms : date());
  globalThis.requestAnimationFrame = (call) => (startedAt ? wanted.push(call) : request((at) => {
    if (startedAt) wanted.push(call);
    else call(at);
  }));
  Object.assign(globalThis, { botClock: clock });
}
