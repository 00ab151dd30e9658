import { afterAll, beforeAll, expect, test } from 'vitest';
import { levels } from '#game/data/levels';
import { Game } from '#game/Game';
import { ItemPosition as P } from '#game/items/ItemPosition';
import { Logics } from '#game/Logics';
import { gearType } from '#sandbox/tables/itemtype.gear';
import { startPlay, type TestPlay } from '#sandbox/testPlay';
import { TestClient } from '#sandbox/TestClient';
import { ownNeed } from './expItems';

let play: TestPlay;

beforeAll(async () => { play = await startPlay(); });
afterAll(() => play.stop());

test('items bring the next level, each 1 % more than its table says', async () => {
  play.cheat('expitems 3');
  await play.until(() => ownNeed()?.held === 3);
  const { exp = 0, item = 0, itemexp = 0 } = levels.row(1)!;
  expect(ownNeed()).toMatchObject({ missing: Math.ceil(exp / (itemexp * 1.01)), isFull: false });
  Logics.itemLogic.batchUseItemAllCount(item, 1);
  await play.until(() => Game.player.level > 1);
  expect([Game.player.exp, ownNeed()?.held]).toEqual([505 - exp - (levels.row(2)?.exp ?? 0), 2]);
});

test.each([
  { name: 'some are missing', exp: 400, itemexp: 100, missing: 6, isFull: false },
  { name: 'a quotient that comes out even', exp: 0, itemexp: 1000 / 1.01, missing: 1, isFull: false },
  { name: 'the level is full', exp: 1000, itemexp: 100, missing: 0, isFull: true },
])('what a level of 1000 takes: $name', ({ exp, itemexp, missing, isFull }) => {
  Object.assign(levels.row(7)!, { exp: 1000, itemexp });
  Object.assign(Game.player, { level: 7, exp });
  expect(ownNeed()).toMatchObject({ missing, isFull });
});

test('who a player is and what he wears is told, also when he has left; of many the last few are remembered', async () => {
  const other = await TestClient.play(play.host.url, 'Lan');
  const saved = play.host.world.file.find('Lan')!;
  const there = play.host.world.players.get(saved.id)!;
  const sword = gearType(P.ITEMPOSITION_WEAPON, 1);
  there.bag.give(sword);
  there.bag.wear(there.bag.items.find(({ type }) => type === sword)!, P.ITEMPOSITION_WEAPON);
  other.close();
  await play.until(() => !play.host.world.players.has(saved.id));
  const { itemLogic, profileLogic } = Logics;
  profileLogic.requestOtherPlayerInfo(saved.id);
  profileLogic.requestOtherEquip(saved.id, P.ITEMPOSITION_WRISTBANDS, false, P.ITEMPOSITION_CLOTH);
  await play.until(() => itemLogic.otherItemEquip[saved.id]?.get(P.ITEMPOSITION_WEAPON));
  expect([profileLogic.otherPlayerBaseInfo[saved.id]?.szName, itemLogic.otherItemEquip[saved.id].get(P.ITEMPOSITION_WEAPON)?.itemTypeId]).toEqual([saved.name, sword]);
  for (let id = 1; id <= 20; id++) profileLogic.getotherPlayerequipPart(id);
  expect([profileLogic.otherPlayerBaseInfo[saved.id], itemLogic.otherItemEquip[saved.id]]).toEqual([undefined, undefined]);
});
