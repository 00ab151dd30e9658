/*
 * Follows one role through gear, cards, VIP, counters and reconnecting, with a real server behind
 * the client. Cheats and logic calls change the server, and `until` waits until the change has
 * reached the client. The tests share one play and build on each other in order: cards, quota and
 * gear left by one are met by the next, so moving or dropping a test can change what later ones
 * find.
 */
import { afterAll, beforeAll, expect, vi } from 'vitest';
import { ItemEvents } from '#game/items/ItemEvents';
import { ItemPosition } from '#game/items/ItemPosition';
import { Common } from '#game/Common';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { asked, heard } from '#game/data/testGame';
import { Game } from '#game/Game';
import type { Reward } from '#game/items/rewards';
import { MONTH_CARD_DAYS, monthCards } from '#game/player/monthCards';
import { VipCardType } from '#game/player/VipCardType';
import { Logics } from '#game/Logics';
import { functionTable, IconField } from '#game/mainscreen/functionTable';
import { ActionId } from '#game/net/ActionId';
import { ClientControlActionEnum } from '#game/net/clientTexts';
import { WorldEvent } from '#game/WorldEvent';
import { test } from '../play/inOrder';
import { startPlay, type TestPlay } from '../play/startPlay';
import { TestClient } from '../play/TestClient';

let play: TestPlay;

const cheat = (text: string) => play.cheat(text);
const until = (check: () => unknown) => play.until(check);
const inPack = (type: number) => Logics.itemLogic.checkItemCountInPackage(type);

beforeAll(async () => {
  play = await startPlay();
});

afterAll(() => play.stop());

test('gear makes the role stronger, and a level does', async () => {
  const { itemEquip, itemPack } = Logics.itemLogic;
  const before = Game.player.fightPower;
  const sword = Object.values(itemPack.container).find(({ equipposition }) => equipposition === ItemPosition.ITEMPOSITION_WEAPON)!;
  Logics.itemLogic.useItem(sword);
  await until(() => itemEquip.get(ItemPosition.ITEMPOSITION_WEAPON));
  // Taken between the two changes, so that the gain by the sword and the gain by the level are
  // told apart.
  const armed = Game.player.fightPower;
  expect(armed).toBeGreaterThan(before);
  cheat('level 40');
  await until(() => Game.player.level === 40);
  expect(Game.player.fightPower).toBeGreaterThan(armed);
});

test('a card bought from the quota runs, pays its daily reward once, and raises the totals and VIP', async () => {
  const { daBaoBiLogic, rechargeLogic, vipCardLogic, vipLogic } = Logics;
  cheat('give 960000403 12');
  await until(() => daBaoBiLogic.curQuota === 1200);
  daBaoBiLogic.toCharge(10, 301);
  // Buying asks first. This presses button 1 of the last question, and without it nothing would be
  // bought.
  (asked.at(-1)![3] as { handler(button: number): void }).handler(1);
  await until(() => vipCardLogic.hasCard(1) && vipLogic.vipLevel === 1);
  // Twelve items gave a quota of 1200, and a charge of 10 uses 10 × 100, which leaves 200.
  expect([daBaoBiLogic.curQuota, vipCardLogic.calLastDay(1), rechargeLogic.dailyRechargeRMB, vipCardLogic.rmbRecharge]).toEqual([200, 14, 10, 10]);
  const silver = Game.player.emoney2;
  vipCardLogic.toGainVipCardReward(1);
  // Asked twice on purpose. The silver may rise by one reward only, which the check after the VIP
  // award confirms once more.
  vipCardLogic.toGainVipCardReward(1);
  await until(() => vipCardLogic.hasGainTodayVipCardReward(1) && Game.player.emoney2 === silver + 200_000);
  expect([vipLogic.checkIsHasAward(1), vipLogic.checkIsHasAward(2)]).toEqual([true, false]);
  vipLogic.toVipAward(1);
  await until(() => vipLogic.hasTaken(1));
  expect(Game.player.emoney2).toBe(silver + 200_000);
  // For the next level he reads what he lacks.
  vipLogic.toVipAward(2);
  await play.answered();
});

test('a card that lies in the pack calls, not from the storage, and runs as soon as it is activated', async () => {
  const { itemLogic, vipCardLogic } = Logics;
  cheat('give 980001072 1');
  await until(() => vipCardLogic.vipcardBubble);
  // In the storage the same card must not call, and taken back it must call again.
  itemLogic.putItemInStroage(itemLogic.getItemByType(980001072));
  await until(() => !vipCardLogic.vipcardBubble);
  itemLogic.getItemFromStroage(itemLogic.itemStorage.getByItemTypeId(980001072)!.id);
  await until(() => vipCardLogic.vipcardBubble);
  vipCardLogic.activate(2);
  await until(() => vipCardLogic.hasCard(2) && !vipCardLogic.hasActiveCard(2));
  // Ends the card, so that it does not run on into the later tests.
  cheat('card 2 0');
  await until(() => !vipCardLogic.hasCard(2));
});

test('realm, rebirth and GM level are kept, and told at each change and at the login', async () => {
  const { commonLogic } = Logics;
  const refusals = vi.spyOn(play.there, 'tip');
  // Three are accepted and three refused: 146 is above the highest realm, -1 is below zero, and
  // the last has no number. The refused ones must leave the values of the first three in place.
  for (const text of ['realmlevel 145', 'rebirth 25', 'gm 5', 'realmlevel 146', 'rebirth -1', 'gm']) cheat(text);
  await until(() => commonLogic.gmlev === 5);
  expect([commonLogic.realmlevel, commonLogic.reincarnationLevel, refusals.mock.calls.length]).toEqual([145, 25, 3]);
  const lan = await TestClient.play(play.host.url, 'lan');
  lan.cheat('realmlevel 7');
  lan.cheat('gm 2');
  expect(await lan.seen(play.there.id)).toMatchObject({ realmLev: 145 });
  // The cheats were sent without waiting, so the answer is asked for until it has come.
  await expect.poll(() => lan.answer(ActionId.levels)).toMatchObject({ param3: 2 });
  lan.close();
  // The old line has to be gone first, so that the levels below come from a new login and from
  // what was saved. Rebirth was not set for this role and is 0.
  await lan.closed;
  const again = await TestClient.open(play.host.url, 'lan');
  await again.connect();
  expect(await again.answer(ActionId.levels)).toMatchObject({ param1: 7, param2: 0, param3: 2 });
  again.close();
});

test('counters, month cards and a new name arrive', async () => {
  cheat('common 5 123');
  cheat('month 1 3');
  await until(() => Logics.commonLogic.getDataByType(5) === 123 && Logics.vipCardLogic.monthcardlast === 3);
  // Each login asks for all of them.
  delete Logics.commonLogic.commonData[5];
  // The login's event is played by hand. As the counter was deleted on the client, it can only
  // come back from the server.
  Logics.commonLogic.execute(WorldEvent.loginOk, []);
  await until(() => Logics.commonLogic.getDataByType(5) === 123);
  cheat('give 980001500 1');
  await until(() => inPack(980001500));
  // There is one card for both tries. The name with a space must fail without spoiling the second.
  Logics.changeNameLogic.changeName('Mai Lan', 980001500);
  Logics.changeNameLogic.changeName('MaiLan', 980001500);
  await until(() => Game.player.playerName === 'MaiLan');
  expect(play.there.name).toBe('MaiLan');
});

test('what the player has opened is kept, however much it is', async () => {
  const { mainScreenLogic } = Logics;
  const opened = Array.from({ length: 400 }, (_, i) => 10_000 + i);
  mainScreenLogic.newGameFunNumber = opened;
  mainScreenLogic.saveNewGameFunNumber();
  // Emptied, so that what is found afterwards has come from the server.
  mainScreenLogic.newGameFunNumber = [];
  Logics.sysClientControlLogic.query(ClientControlActionEnum.TYPE_OPENEDFUNCTIONS);
  await until(() => mainScreenLogic.newGameFunNumber.length);
  expect(mainScreenLogic.newGameFunNumber).toEqual(opened);
});

test('a month card brings its gifts once a day, and another one prolongs it', async () => {
  const { vipCardLogic, daBaoBiLogic } = Logics;
  const [{ price, product, items }] = monthCards;
  const knb = (): number => play.there.bag.count(5);
  // One item is worth 100 of the quota and a month card costs 100 × price, so this pays for two.
  cheat(`give 960000403 ${2 * price}`);
  await until(() => daBaoBiLogic.curQuota >= 200 * price);
  const buy = (): void => Game.commander.msgAction.toDaBaoBi(1, 100 * price, product);
  // Ends the three days given by an earlier test, which would otherwise be added to the new card's
  // days.
  cheat('month 1 0');
  await until(() => !vipCardLogic.isMonthCared);
  buy();
  await until(() => vipCardLogic.monthcardlast === MONTH_CARD_DAYS && vipCardLogic.yuecardBubble);
  const before = knb();
  vipCardLogic.toGainMonthCard(1);
  vipCardLogic.toGainMonthCard(1);
  await until(() => vipCardLogic.monthaward && !vipCardLogic.yuecardBubble);
  // That today's gift was taken must also be known to the server, and be told again on a new line.
  await play.reconnect();
  await until(() => vipCardLogic.monthaward);
  // The gifts are written as type*number, so "5*" is followed by how much of item 5 comes in a
  // day. The second request must have added nothing.
  expect(knb() - before).toBe(Number(/5\*(\d+)/.exec(items)![1]));
  buy();
  await until(() => vipCardLogic.monthcardlast === 2 * MONTH_CARD_DAYS);
});

test('what cards bring each day comes by letter where it was not taken, also for days away', async () => {
  const { world } = play.host;
  const dayMs = 86_400_000;
  const earned = vi.spyOn(world, 'happens');
  // Picks item 5 out of the rewards that the world reports as sent under this title.
  const knbSent = () =>
    earned.mock.calls.flatMap(([what, ...told]) =>
      what === 'earned' && told[3] === 'Quà thẻ chưa nhận' ? (told[2] as Reward[]).filter(({ item }) => item === 5) : [],
    );
  // Today's was taken.
  world.skip(dayMs);
  expect(knbSent()).toEqual([]);
  world.skip(dayMs);
  world.skip(3 * dayMs);
  // The first skip ends the day whose gift the test before has taken. The next ends one day that
  // was not, for 100, and the last three days at once, for 3 × 100 in a single letter.
  expect(knbSent().map(({ num }) => num)).toEqual([100, 300]);
  // Later tests need `happens` without the spy's record.
  earned.mockRestore();
});

test('the direct-buy gift has an icon of its own, and is sold once while its offer runs', async () => {
  const { vipCardLogic } = Logics;
  const { XUNDAIPRICE: price, XUNDAIZHIGOUID: product } = VipCardType;
  const buy = (): void => Game.commander.msgAction.toDaBaoBi(1, 100 * price, product);
  expect(functionTable.row(GameFunNumber.HAOLIZHIGOU)?.field).toBe(IconField.activities);
  cheat(`give 960000403 ${2 * price}`);
  // The offer does not run yet, so this must bring nothing, though the quota would do.
  buy();
  await play.answered();
  expect(play.there.bag.count(146705000)).toBe(0);
  cheat(`event ${GameFunNumber.HAOLIZHIGOU}`);
  await until(() => vipCardLogic.buyEndTime > Common.timMgr.serverTime);
  buy();
  // The quota was filled for two, so what stops the second purchase is the rule of one and not a
  // lack of means.
  buy();
  await until(() => vipCardLogic.hasbuy);
  await play.answered();
  expect(play.there.bag.count(146705000)).toBe(1);
});

test('before his first hunt of the story a newcomer gets a card to try', async () => {
  const { hookLogic, vipCardLogic } = Logics;
  cheat('card 1 0');
  await until(() => !vipCardLogic.hasCard(1) && !hookLogic.hookSet.pickInFullScreen);
  // Reports the task as done without playing it. The test card that follows also turns on picking
  // up over the whole screen.
  play.there.world.happens('taskDone', play.there, 4213);
  await until(() => hookLogic.hookSet.pickInFullScreen);
  // From milliseconds to minutes. Rounding takes up the moments spent waiting.
  expect(Math.round((vipCardLogic.endTime - Common.timMgr.serverTime) / 60_000)).toBe(30);
});

test('whoever comes back over a new line has won nothing anew', async () => {
  const won = heard(ItemEvents.ITEM_CLIENT_ADDED);
  const held = () => Object.values(Logics.itemLogic.itemPack.container).map(({ itemTypeId, amount }) => [itemTypeId, amount]);
  const [before, weapon] = [held(), Logics.itemLogic.itemEquip.get(ItemPosition.ITEMPOSITION_WEAPON)];
  await play.reconnect();
  // The things may be sent again after the login, but none may be marked as gained, or the player
  // would be told of winning what he had.
  expect(won.filter(([, gained]) => gained)).toEqual([]);
  expect([held(), Logics.itemLogic.itemEquip.get(ItemPosition.ITEMPOSITION_WEAPON)]).toEqual([before, weapon]);
});
