/*
 * Plays the game's own client logic against a real host over a socket and checks that what the
 * server grants shows up on the client. Setup starts the host on a temporary folder, makes a role,
 * fills the client's globals with stubs and waits until the role has entered a map. The tests then
 * share that one connected role, so money, level and items carry over from one to the next.
 * Changes come from cheats on the server's side or from calls to client logics, and the results
 * are polled for.
 */
import '#engine/nodeSocket';
import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { afterAll, beforeAll, expect, test, vi } from 'vitest';
import { frames } from '#engine/frames';
import { Common } from '#game/Common';
import { ItemPosition } from '#game/data/ItemPosition';
import { asked, testGame } from '#game/data/testGame';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { Commander } from '#game/net/Commander';
import { DataCommand } from '#game/net/DataCommand';
import { TcpClient } from '#game/net/TcpClient';
import { setLogic } from '#game/net/testClient';
import { WorldEvent } from '#game/WorldEvent';
import { Host } from './Host';
import type { Player } from './server/Player';
import { TestClient } from './TestClient';

const data = mkdtempSync(join(tmpdir(), 'player-'));
let host: Host;
let client: TcpClient;
let clock: NodeJS.Timeout;
/** The player as the server has him. */
let there: Player;

/**
 * The result is dropped, so what a cheat does has to be awaited through `until` on the client's
 * state.
 */
const cheat = (text: string) => void host.world.cheat(there, text);
/**
 * A falsy answer makes `expect` throw, which `vi.waitFor` takes as "not yet": it asks again every
 * 10 ms and gives up after 5 s.
 */
const until = (check: () => unknown) => vi.waitFor(() => expect(check()).toBeTruthy(), { timeout: 5000, interval: 10 });
const inPack = (type: number) => Logics.itemLogic.checkItemCountInPackage(type);

beforeAll(async () => {
  host = await Host.start({ port: 0, data });
  const login = await TestClient.open(host.url, 'mai');
  await login.createRole('Mai', 2);
  testGame();
  Object.assign(Game, { player: undefined, trace() {}, commander: new Commander(), jsons: host.world.tables.all('res') });
  Object.assign(Common, { trackMgr: { trackEvent() {} }, hotKeyMgr: { disableAll() {}, enableAll() {} } });
  setLogic('storyLogic', { hasActor: () => true, hasPlayerRole: () => false, isHidePlayerRole: () => false, ignoreTargetStatus: () => true, onActorIn() {}, updateName() {} });
  clock = setInterval(() => frames.step(5), 5);
  // Made before the client connects, so that the handler is in place whenever the map is entered.
  const entered = new Promise<void>((done) => setLogic('mapLogic', { onPreEnterMap: () => done(), isInshanhai: () => false }));
  setLogic('mainLogic', { initLogin: () => Game.commander.msgAction.enterMap(Game.player.id), trackUpLev() {}, uploadTARecord() {} });
  client = new TcpClient(Game.commander, new DataCommand());
  Game.server = client;
  // The host was started on port 0, which lets the system choose, so the real port is read from
  // its URL.
  client.connectServer('127.0.0.1', Number(new URL(host.url).port), 'mai', login.verify, 1, 1, 0);
  await entered;
  there = host.world.players.get(Game.player.id)!;
  const { commonLogic, daBaoBiLogic, itemLogic, playerLogic, rechargeLogic, vipCardLogic, vipLogic } = Logics;
  for (const logic of [commonLogic, daBaoBiLogic, itemLogic, playerLogic, rechargeLogic, vipCardLogic, vipLogic]) logic.execute(WorldEvent.loginOk, []);
  Game.commander.msgAction.loginOK();
  // The first test takes its sword from the pack, so no test may begin before the pack has
  // arrived.
  await until(() => inPack(960000010));
}, 60_000);

// The client closes before its host stops, and the folder goes last, when no host runs on it any
// more.
afterAll(async () => {
  clearInterval(clock);
  client.offAll();
  client.close();
  await host.stop();
  rmSync(data, { recursive: true });
});

test('gear makes the role stronger, and a level does', async () => {
  const { itemEquip, itemPack } = Logics.itemLogic;
  const before = Game.player.fightPower;
  const sword = Object.values(itemPack.container).find(({ equipposition }) => equipposition === ItemPosition.ITEMPOSITION_WEAPON)!;
  Logics.itemLogic.useItem(sword);
  await until(() => itemEquip.get(ItemPosition.ITEMPOSITION_WEAPON));
  const armed = Game.player.fightPower;
  expect(armed).toBeGreaterThan(before);
  cheat('level 40');
  await until(() => Game.player.level === 40);
  // Measured against the power with the sword on, so the gear cannot account for this rise.
  expect(Game.player.fightPower).toBeGreaterThan(armed);
});

test('a card bought from the quota runs, pays its daily reward once, and raises the totals and VIP', async () => {
  const { daBaoBiLogic, rechargeLogic, vipCardLogic, vipLogic } = Logics;
  cheat('give 960000403 12');
  // Twelve items at 100 each make 1200; the purchase of 10 below takes 1000 of that and leaves the
  // 200 expected.
  await until(() => daBaoBiLogic.curQuota === 1200);
  daBaoBiLogic.toCharge(10, 301);
  // Presses button 1 of the question that was asked last, as a player would to confirm.
  (asked.at(-1)![3] as { handler(button: number): void }).handler(1);
  await until(() => vipCardLogic.hasCard(1) && vipLogic.vipLevel === 1);
  expect([daBaoBiLogic.curQuota, vipCardLogic.calLastDay(1), rechargeLogic.dailyRechargeRMB, vipCardLogic.rmbRecharge]).toEqual([200, 14, 10, 10]);
  const silver = Game.player.emoney2;
  vipCardLogic.toGainVipCardReward(1);
  // Sent again without waiting for the first answer, so both claims are under way together.
  vipCardLogic.toGainVipCardReward(1);
  await until(() => vipCardLogic.hasGainTodayVipCardReward(1) && Game.player.emoney2 === silver + 200_000);
  expect([vipLogic.checkIsHasAward(1), vipLogic.checkIsHasAward(2)]).toEqual([true, false]);
  vipLogic.toVipAward(1);
  await until(() => vipLogic.hasTaken(1));
  // Looked at again after another exchange with the server: a second payout that came late would
  // show here.
  expect(Game.player.emoney2).toBe(silver + 200_000);
});

test('counters, month cards and a new name arrive', async () => {
  cheat('common 5 123');
  cheat('month 1 3');
  await until(() => Logics.commonLogic.getDataByType(5) === 123 && Logics.vipCardLogic.monthcardlast === 3);
  cheat('give 980001500 1');
  await until(() => inPack(980001500));
  Logics.changeNameLogic.changeName('Mai Lan', 980001500);
  // Only one item was given for both tries; the wait ends when the name without a space has come
  // through.
  Logics.changeNameLogic.changeName('MaiLan', 980001500);
  await until(() => Game.player.playerName === 'MaiLan');
  expect(there.name).toBe('MaiLan');
});
