import { afterAll, afterEach, beforeAll, expect, test } from 'vitest';
import { parseAddress } from '../../sandbox/addresses';
import { addressesOf } from '../../sandbox/worldFolder';
import { type OwnClock, ownClock } from './ownClock';
import { botOn, inTown, PlayedGame } from './playedGame';

// An hour of play in a minute, by the bot beside this file. STEPS=10000 SEED=7 plays longer, or another hour.
const { STEPS = '100', SEED = '1' } = process.env;

declare const botClock: OwnClock;

let game: PlayedGame;

/** What the page has asked for, without versions. */
const asked = new Set<string>();

beforeAll(async () => {
  game = await PlayedGame.start({ from: 'bot' });
  game.host.state.players.create('lan', 'Lan', 2);
});
afterEach(async () => {
  await game.closePages();
  expect(game.faults.splice(0)).toEqual([]);
});
afterAll(() => game?.stop());

test('whoever walks, opens everything, changes maps, hides the page and reconnects leaves nothing behind', async () => {
  const page = await game.open('/play?account=lan', { first: ownClock });
  page.on('request', (request) => asked.add(new URL(request.url()).pathname.slice(1).replace(/_v\d+(?=[./])/g, '')));
  await inTown(page);
  const bot = await botOn(page);
  await page.evaluate(() => botClock.start());
  await bot.evaluate((module, seed) => module.begin(seed), Number(SEED));
  const browser = await page.context().newCDPSession(page);
  const left = async (counted: 'least' | 'most'): Promise<Record<string, number>> => {
    const counts = await bot.evaluate((module, those) => module.left(those), counted);
    await browser.send('HeapProfiler.collectGarbage');
    return { ...counts, 'script MiB': Math.round((await browser.send('Runtime.getHeapUsage')).usedSize / 2 ** 20) };
  };
  // All windows have been open by now: what they have shown is written with the world, too.
  const written = new Set(addressesOf(game.host.world, Object.keys(game.host['files']!.versions()), []));
  expect([...asked].filter((path) => parseAddress(path) && !/^(maps|font)\//.test(path) && !ofSamples.test(path) && !written.has(path))).toEqual([]);
  const before = await left('most');
  const holders = await bot.evaluate((module) => module.holders());
  let after = before;
  for (let steps = Number(STEPS); steps > 0; steps -= ROUND) {
    await bot.evaluate((module, count) => module.play(count), Math.min(steps, ROUND));
    after = await left('least');
    if (steps > ROUND) console.log(`${steps - ROUND} steps to go`, JSON.stringify(after));
  }
  const grown = (): string[] => Object.keys(after).filter((what) => after[what] > before[what] + (comeAndGo[what] ?? 0));
  let more = grown();
  // A panel may stand open just then. What was left behind is still there after another round.
  for (let round = 0; more.length && round < 3; round++) {
    await bot.evaluate((module) => module.play(100));
    after = await left('least');
    more = grown();
  }
  if (more.length) {
    const now = await bot.evaluate((module) => module.holders());
    console.log(
      'more of',
      Object.keys(now)
        .filter((name) => now[name] > (holders[name] ?? 0))
        .map((name) => `${name}: ${holders[name] ?? 0}, then ${now[name]}`),
    );
  }
  expect(more.map((what) => `${what}: ${before[what]}, then ${after[what]}`)).toEqual([]);
  expect(after['script MiB']).toBeLessThan(MOST_MIB);
}, 3_600_000);

/** Windows are opened with samples, whose items and events are in no table. */
const ofSamples = /^gui\/|^res\/actors\/npc\/0\.lh$|^activity-tab|304|undefined|NaN|object|\/\.png$|^vipsuccessdlg\/\w+0\.png$/;

/** Long runs tell after so many steps how things stand. */
const ROUND = 500;
/** Script memory, with all that only tests load. */
const MOST_MIB = 96;

/** A tip that shows just then, somebody who passes by, what the role carries for a time, code that was translated meanwhile. A leak would be larger after so many steps. */
const comeAndGo: Readonly<Record<string, number>> = {
  timers: 8,
  'frame calls': 4,
  tweens: 4,
  'stage listeners': 2,
  nodes: 20,
  records: 4,
  elements: 40,
  actors: 4,
  figures: 4,
  geometries: 8,
  textures: 16,
  programs: 4,
  'script MiB': 12,
};
