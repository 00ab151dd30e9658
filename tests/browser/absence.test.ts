import type { JSHandle, Page } from 'playwright-core';
import { afterAll, afterEach, beforeAll, beforeEach, expect, test, vi } from 'vitest';
import type { Common as CommonType } from '#game/Common';
import type { Logics as LogicsType } from '#game/Logics';
import { isRival } from '../../sandbox/server/rivals';
import { TestClient } from '../play/TestClient';
import { PATIENCE_MS } from '../../tools/browser';
import type * as Bot from './bot';
import { type OwnClock, ownClock } from './ownClock';
import { botOn, inTown, PlayedGame } from './playedGame';

declare const botClock: OwnClock;
declare const botLines: { die(): void };
declare const G: { Common: typeof CommonType; Logics: typeof LogicsType };

const guests = ['an', 'binh', 'chi', 'dung'];
let game: PlayedGame;
let page: Page;
let bot: JSHandle<typeof Bot>;

beforeAll(async () => {
  game = await PlayedGame.start({ from: 'bot' });
  // Nobody has set him on a way of his own.
  game.host.state.players.create('mai', 'Mai', 1);
});
afterEach(async () => {
  await game.closePages();
  expect(game.faults.splice(0)).toEqual([]);
});
afterAll(() => game?.stop());

beforeEach(async () => {
  page = await game.open('/host', { first: ownClock });
  await page.addInitScript(ownLines);
  await page.goto(`${game.host.url}/play?account=mai`);
  await inTown(page);
  bot = await botOn(page);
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
    // A line on which nothing comes for longer is taken for dead.
    for (let third = 0; third < minutes * 3; third++) {
      for (let second = 0; second < 20; second++) world.skip(1000);
      await hears();
      await bot.evaluate((module) => module.away(20_000));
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
