/*
 * Plays the Kerun boss island with a client against a running host: who owns the drops, the six
 * tries, the tickets, a late login and a new day. The tests share one play and build on each
 * other, so their order matters. Blows are dealt straight in the host's world, and play.until
 * waits for the news to reach the client.
 */
import { afterAll, beforeAll, expect, vi } from 'vitest';
import { Common } from '#game/Common';
import { Game } from '#game/Game';
import { ItemPosition } from '#game/items/ItemPosition';
import { Logics } from '#game/Logics';
import { test } from '#tests/play/inOrder';
import { TestClient } from '#tests/play/TestClient';
import { startPlay, type TestPlay } from '#tests/play/startPlay';
import { WorldEvent } from '#game/WorldEvent';
import * as feature from './index';
import { KRBossModule, TICKET } from './KRBossModule';

const { module } = feature;
const FOX = 20_021;
const WOLF = 20_022;
const ISLE = 42_701;
let play: TestPlay;
let opened: string[];

/** The client learns where the player is. */
function arrive(mapId: number): void {
  // Changes the client's side only; the host moves its player by itself.
  Object.assign(Logics.mapLogic, { mapId });
  module.onMapChanged();
}

beforeAll(async () => {
  play = await startPlay();
  play.cheat('level 300');
  await play.until(() => Game.player.level === 300);
  // Flying is always allowed here, and the player starts on a map other than the isle.
  Object.assign(Logics.mapLogic, { isCanFly: () => true, flyRefusal() {}, mapId: 1103 });
  opened = [];
  // Windows are noted by name and not opened. The list is never emptied, so later tests count over
  // the whole run.
  Common.dlgMgr.openByName = ((_feature: string, name: string) => void opened.push(name)) as never;
  play.open(feature);
  await play.until(() => Logics.commonLogic.kerunBossTimes === 6);
});
afterAll(() => play.stop());

/**
 * Searches the host's room anew at each call; a dead boss is still found there.
 */
const boss = (type: number) => play.host.world.room(ISLE).monsters.find(({ table }) => table.id === type)!;
/**
 * What the client believes, undefined until it has heard of an owner.
 */
const owner = (type: number) => Logics.commonLogic.ownerInfo[type]?.playerId;

test('the first to hit owns what falls, and who kills the owner takes over', async () => {
  const lan = await TestClient.play(play.host.url, 'Lan');
  const there = play.host.world.players.get(lan.role.id)!;
  play.host.world.bring(there, play.host.world.room(ISLE));
  module.toFight(FOX);
  // Being in the room is not enough: the fox must also have the player among its onlookers before
  // the blows fall.
  await play.until(() => play.there.room?.id === ISLE && play.there.room.onlookers(boss(FOX)).includes(play.there));
  arrive(ISLE);
  // Equal blows, so only their order can decide the owner.
  boss(FOX).hurt(10, there);
  boss(FOX).hurt(10, play.there);
  await play.until(() => owner(FOX) === lan.role.id);
  there.hurt(there.life, play.there);
  await play.until(() => owner(FOX) === Game.player.id);
  // Lan leaves before the last blow, so the player alone is there for it.
  there.world.bring(there, there.world.room(1103));
  boss(FOX).hurt(boss(FOX).life, play.there);
  const { drops } = play.host.world.room(ISLE);
  // The set folds all drops into their different owners, and just one may remain.
  expect([...new Set([...drops.values()].map((drop) => drop.owner))]).toEqual([Game.player.id]);
  await play.until(() => module.left === 5 && !module.isAlive(module.getBossInfo(FOX)!));
  // He comes back without any message.
  play.host.world.skip(301_000);
  await play.until(() => module.isAlive(module.getBossInfo(FOX)!));
});

test('the sixth kill sends the player out, unless a ticket gives him another try', async () => {
  arrive(ISLE);
  // Uses up the six tries without six kills.
  play.cheat('tries 6');
  await play.until(() => opened.includes('KRBossExitDialog'));
  expect([module.refusal(module.getBossInfo(WOLF)), Logics.commonLogic.krBossInfo]).toEqual(['Đã hết lượt khiêu chiến hôm nay', []]);
  // Nor does he win anything there.
  const { drops } = play.host.world.room(ISLE);
  // Drops of the fox may still lie here, so only the difference counts.
  const { size } = drops;
  boss(WOLF).hurt(boss(WOLF).life, play.there);
  expect([drops.size - size, boss(WOLF).isAlive]).toEqual([0, false]);
  // Past the client as well.
  const told = vi.spyOn(play.there, 'tip').mockClear();
  // Goes straight to the network command, so the refusal has to come from the host, as a tip.
  Game.commander.fightboss.toFight(WOLF);
  await play.until(() => told.mock.calls.length);
  play.cheat(`give ${TICKET} 8`);
  // Eight tickets are held, but no more than six can be used.
  await play.until(() => module.mostTickets === 6);
  const stack = () =>
    Object.values(Logics.itemLogic.itemPack.container).find(
      ({ itemTypeId, position }) => itemTypeId === TICKET && position === ItemPosition.ITEMPOSITION_NORMALPACK,
    )!.id;
  // Asks for all eight: six are used and give six tries, and two stay in the pack.
  Logics.itemLogic.batchUseItemAllCount(TICKET, 8);
  await play.until(() => module.left === 6 && module.mostTickets === 0);
  expect(Logics.itemLogic.checkItemCountInPackage(TICKET)).toBe(2);
  // The next one he keeps, and reads why.
  told.mockClear();
  // Sent past the client's own check again, so the host must refuse the seventh ticket.
  Game.commander.msgAction.batchUse(stack(), TICKET, 1);
  await play.until(() => told.mock.calls.length);
  expect(Logics.itemLogic.checkItemCountInPackage(TICKET)).toBe(2);
  // The six daily tries and the six from tickets are now gone, which opens the exit window a
  // second time.
  play.cheat('tries 12');
  await play.until(() => opened.filter((name) => name === 'KRBossExitDialog').length === 2);
});

test('a module that comes late still learns how many tries are left', async () => {
  play.cheat('tries 3');
  await play.until(() => module.times === 3);
  // Wiped by hand, so the 3 awaited below can only come from a new answer.
  module.times = 0;
  // A new module does not know its tries, which is different from having none left.
  expect(new KRBossModule().form.tries!.left()).toBeUndefined();
  module.execute(WorldEvent.loginOk, []);
  await play.until(() => module.times === 3);
});

test('a new day gives six tries again', async () => {
  // Sets the host's clock to one second past midnight.
  play.host.world.skip(play.host.world.midnightMs - play.host.world.nowMs + 1000);
  // The client's own midnight event is fired by hand.
  Logics.execute(WorldEvent.midNight);
  await play.until(() => module.left === 6);
  // The six tickets used before no longer count either.
  expect(module.buyable).toBe(6);
});
