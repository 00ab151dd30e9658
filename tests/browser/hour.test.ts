import type { JSHandle, Page } from 'playwright-core';
import { afterAll, afterEach, beforeAll, beforeEach, describe, expect, test, vi } from 'vitest';
import type { Common as CommonType } from '#game/Common';
import type { Logics as LogicsType } from '#game/Logics';
import { isRival } from '../../sandbox/server/rivals';
import { TestClient } from '../../sandbox/TestClient';
import { PATIENCE_MS } from '../../tools/browser';
import type * as Bot from './bot';
import { type OwnClock, ownClock } from './ownClock';
import { inTown, PlayedGame } from './playedGame';

// An hour of play in a minute, by the bot beside this file. STEPS=10000 SEED=7 plays longer, or another hour.
const { STEPS = '100', SEED = '1' } = process.env;

declare const botClock: OwnClock;
declare const botLines: { die(): void };
declare const G: { Common: typeof CommonType; Logics: typeof LogicsType };

let game: PlayedGame;

beforeAll(async () => {
  game = await PlayedGame.start({ sources: true });
  game.host.state.players.create('lan', 'Lan', 2);
  // Nobody has set him on a way of his own.
  game.host.state.players.create('mai', 'Mai', 1);
});
afterEach(async () => {
  await game.closePages();
  expect(game.faults.splice(0)).toEqual([]);
});
afterAll(() => game?.stop());

test('whoever walks, opens everything, changes maps, hides the page and reconnects leaves nothing behind', async () => {
  const page = await game.open('/play?account=lan', { first: ownClock });
  await inTown(page);
  const bot = await page.evaluateHandle<typeof Bot>('import("/tests/browser/bot.ts")');
  await page.evaluate(() => botClock.start());
  await bot.evaluate((module, seed) => module.begin(seed), Number(SEED));
  const browser = await page.context().newCDPSession(page);
  const left = async (counted: 'least' | 'most'): Promise<Record<string, number>> => {
    const counts = await bot.evaluate((module, those) => module.left(those), counted);
    await browser.send('HeapProfiler.collectGarbage');
    return { ...counts, 'script MiB': Math.round((await browser.send('Runtime.getHeapUsage')).usedSize / 2 ** 20) };
  };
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
    console.log('more of', Object.keys(now).filter((name) => now[name] > (holders[name] ?? 0)).map((name) => `${name}: ${holders[name] ?? 0}, then ${now[name]}`));
  }
  expect(more.map((what) => `${what}: ${before[what]}, then ${after[what]}`)).toEqual([]);
  expect(after['script MiB']).toBeLessThan(MOST_MIB);
}, 3_600_000);

/** Long runs tell after so many steps how things stand. */
const ROUND = 500;
/** Script memory, with all that only tests load. */
const MOST_MIB = 96;

describe('long absences', () => {
  const guests = ['an', 'binh', 'chi', 'dung'];
  let page: Page;
  let bot: JSHandle<typeof Bot>;

  beforeEach(async () => {
    page = await game.open('/host', { first: ownClock });
    await page.addInitScript(ownLines);
    await page.goto(`${game.host.url}/play?account=mai`);
    await inTown(page);
    bot = await page.evaluateHandle<typeof Bot>('import("/tests/browser/bot.ts")');
    await page.evaluate(() => {
      botClock.start();
      for (const event of ['gameMidNight', 'systemEVTFatalError']) G.Common.evtMgr.listen(event, null, () => botClock.heard.push(event));
    });
  });

  /** Everyone stands on the page where the server has him, once what is under way has come. */
  async function seesAll(count: number): Promise<void> {
    await vi.waitFor(async () => {
      await bot.evaluate((module) => module.run(100));
      const roles = await page.evaluate(() => [...G.Logics.storyLogic.getAllActor().values()]
        .filter((actor) => actor.constructor.name === 'PlayerRole').map((actor) => [actor.id, actor.nodeX, actor.nodeY]));
      // Whom the server has made up strolls on meanwhile.
      const seen = roles.filter(([id]) => !isRival(game.host.state.players.withId(id)!));
      const there = [...game.host.world.players.values()].map(({ id, column, row }) => [id, column, row]);
      expect(seen.sort()).toEqual(there.sort());
      expect(seen).toHaveLength(count);
    }, { timeout: PATIENCE_MS });
  }

  /** All that the host has said is there: on the page a minute may pass sooner than a packet arrives. */
  function hears(): Promise<void> {
    const said = Math.floor(game.host.world['toldTimeAtMs'] / 1000) * 1000;
    return expect.poll(() => page.evaluate(() => G.Common.timMgr['givenTime']), { timeout: PATIENCE_MS, interval: 5 }).toBe(said);
  }

  test('after a night in a closed laptop, on a line that died meanwhile, the game notices within seconds and the player is back', async () => {
    const others = await Promise.all(guests.map((name) => TestClient.play(game.host.url, name)));
    // Whoever stands on another's toes steps aside.
    for (const [i, other] of others.entries()) other.walk(other.place.column + 2 * i + 2, other.place.row);
    await bot.evaluate((module) => module.run(1000));
    await page.evaluate(() => botLines.die());
    others.pop()!.close();
    expect(await bot.evaluate((module) => module.sleep(8 * 3_600_000))).toBeLessThan(30_000);
    await seesAll(guests.length);
    for (const other of others) other.close();
  });

  test('an hour behind another page passes while others come and go, and on return the world is right', async () => {
    const { world, url } = game.host;
    world.stop();
    // Half an hour before the day ends.
    world.skip(Date.UTC(2030, 0, 1, 16, 30) - world.nowMs);
    const pass = async (minutes: number): Promise<void> => {
      for (let half = 0; half < minutes * 2; half++) {
        for (let second = 0; second < 30; second++) world.skip(1000);
        await hears();
        await bot.evaluate((module) => module.away(30_000));
      }
    };
    /** What people have said meanwhile does not count. */
    const held = async () => {
      await bot.evaluate((module) => module.fillChat());
      await pass(1);
      return page.evaluate(() => ({ timers: G.Common.timMgr.taskCount, elements: document.querySelectorAll('*').length }));
    };
    await pass(1);
    await page.evaluate(() => { botClock.heard.length = 0; });
    const before = await held();
    const others: TestClient[] = [];
    for (let round = 0; round < 6; round++) {
      for (const other of others.splice(0)) other.close();
      for (const name of guests) others.push(await TestClient.play(url, name));
      for (const [i, other] of others.entries()) other.walk(other.place.column + (round % 2 ? -i : i), other.place.row);
      await pass(10);
    }
    const after = await held();
    await bot.evaluate((module) => module.back());
    await seesAll(guests.length + 1);
    expect(await page.evaluate(() => botClock.heard)).toEqual(['gameMidNight']);
    expect([after.timers <= before.timers + 8, after.elements <= before.elements + 40]).toEqual([true, true]);
  });
});

/** A tip that shows just then, somebody who passes by, what the role carries for a time, code that was translated meanwhile. A leak would be larger after so many steps. */
const comeAndGo: Readonly<Record<string, number>> = { timers: 8, 'frame calls': 4, tweens: 4, 'stage listeners': 2, nodes: 20, records: 4, elements: 40, actors: 4, figures: 4, geometries: 8, textures: 16, programs: 4, 'script MiB': 12 };

/** Runs on the page before all else: its lines can die, and nobody is told. What was still under way is lost too. */
function ownLines(): void {
  const lines: Line[] = [];
  class Line extends WebSocket {
    isDead = false;

    constructor(...address: ConstructorParameters<typeof WebSocket>) {
      super(...address);
      lines.push(this);
      for (const event of ['message', 'close']) this.addEventListener(event, (heard) => { if (this.isDead) heard.stopImmediatePropagation(); });
    }

    override send(data: ArrayBuffer): void {
      if (!this.isDead) super.send(data);
    }
  }
  globalThis.WebSocket = Line as typeof WebSocket;
  Object.assign(globalThis, { botLines: { die: () => { for (const line of lines) line.isDead = true; } } });
}
