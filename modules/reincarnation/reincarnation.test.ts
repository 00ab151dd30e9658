/*
 * Plays the rebirth feature through against a sandbox server: cheats and bag gifts change the
 * server's side, and `play.until` waits for the client to catch up before the checks. The tests
 * share one play and run in order, so each starts from what earlier ones left. The pellet test
 * counts on the 8000 cultivation left by the first, and the pill test on its ten stars. Dialogs
 * are not opened but recorded in `opened`.
 */
import { afterAll, beforeAll, expect, type MockInstance, vi } from 'vitest';
import { Common } from '#game/Common';
import { GameFunNumber as F } from '#game/data/GameFunNumber';
import { Game } from '#game/Game';
import * as gains from '#game/items/floatGain';
import { ItemConst } from '#game/items/ItemConst';
import { ItemResource } from '#game/items/ItemResource';
import { Logics } from '#game/Logics';
import { claim } from '#game/activity/claim';
import * as screens from '#game/module/screens';
import { WorldEvent } from '#game/WorldEvent';
import { growingType, materialOf } from '#sandbox/gearLines';
import { cultivate } from '#sandbox/server/cultivation';
import { setLevelsOf } from '#sandbox/server/levels';
import { mostStars } from '#sandbox/tables/reincarnat';
import { test } from '#tests/play/inOrder';
import { countsBy, startPlay, type TestPlay } from '#tests/play/startPlay';
import { opens } from './opens';
import { pelletTiers } from './pellets';
import { making, reincarnationModule as rebirths } from './ReincarnationModule';

countsBy('reincarnat', 'reincarnatpellettype');

let play: TestPlay;
/**
 * Never emptied between tests: the first can compare the whole list, later ones must look for a
 * name or at the last entry.
 */
const opened: unknown[][] = [];
let told: MockInstance;

beforeAll(async () => {
  play = await startPlay();
  told = vi.spyOn(Logics.messageLogic, 'showSystemTips');
  play.cheat('level 80');
  Object.assign(Common.moduleMgr, { pagesFor: () => opens.pages![F.PROFILE_BASE], isKnown: () => true });
  // Each request for a dialog lands in `opened` as its argument list, so a test can check name and
  // parameters without any layout.
  Object.assign(Common.dlgMgr, { getDialogByName: () => null, openByName: (...asked: unknown[]) => opened.push(asked), isOpenDlg: () => true });
  // Nothing is free before the server has told what was bought today.
  expect(rebirths.pellets).toEqual([]);
  play.open({ module: rebirths, proxy: rebirths.proxy });
  // Pellets arrive only with the server's answer about today's purchases, so a filled list shows
  // that the login queries have come back.
  await play.until(() => rebirths.pellets.length && Logics.distributeLogic.isFunctionOpen(F.REINCARNATION));
});
afterAll(() => play.stop());

/**
 * Reads the client's copy, which lags behind the server until a state answer arrives.
 */
const held = (): number => Logics.commonLogic.realmXiuWie;

test('cultivation lights ten stars, and the player is reborn', async () => {
  const floated = vi.spyOn(gains, 'floatGain').mockReturnValue();
  expect(rebirths.checkUpStar(true)).toBe(false);
  expect(told).toHaveBeenLastCalledWith('Không đủ điều kiện, không thể Tăng Chuyển Sinh');
  play.cheat('cultivation 500');
  // The first change after login sets the baseline and floats nothing. Without this wait both
  // gifts could arrive as one silent change of 40,500, and the float expected below would never
  // come.
  await play.until(() => held() === 500);
  play.cheat('cultivation 40000');
  await play.until(() => held() === 40_500 && Logics.commonLogic.todayXiuwei === 40_500);
  expect(floated.mock.calls).toEqual([[34, 40_000]]);
  await play.until(() => rebirths.dots.has('star'));
  const before = play.there.strength.life;
  for (let star = 1; star <= 10; star++) {
    // Two quick presses pay for one.
    rebirths.toUpLev();
    rebirths.toUpLev();
    // An overshoot would pass here, but it would show in the cultivation left at the end: 40,500
    // less 8000 makes 32,500 for exactly ten stars.
    await play.until(() => rebirths.star >= star);
    await play.answered();
  }
  // Two things come late: the dialog waits for `FIGURE_MS` after the tenth star, and the new
  // pellet tier is asked for only when the number of full rebirths changes.
  await play.until(() => opened.length && rebirths.level === 1);
  // The dialog gets 10 / 10 = 1, the count of rebirths. No rebirth gear is worn yet, so the
  // module's total life must equal what the player has gained.
  expect([opened, held(), play.there.strength.life - before, rebirths.totals[0].life]).toEqual([
    [['reincarnation', 'ReincarnationTipsDialog', 1]],
    8000,
    10_000,
    10_000,
  ]);
});

test('gear is made from the first rebirth on; a whole set brings what its weakest piece does', async () => {
  const [first] = rebirths.positions;
  play.cheat(`give ${materialOf('isReincarnationEquip', 0)} 9`);
  await play.until(() => making.isWaiting);
  // The position is read from the item type: 1,234,500,001 divided by 100,000 and floored is
  // 12,345, and modulo 1000 that leaves 345. The list is searched anew at each call because the
  // recipe shown changes with the rank worn.
  const shown = () =>
    making.groups.flatMap(({ entries }) => entries.flatMap(({ rows }) => rows)).find(({ itemtype = 0 }) => Math.floor(itemtype / 100_000) % 1000 === first)!;
  making.make(shown());
  await play.until(() => Logics.itemLogic.getItemByType(growingType(first, 'isReincarnationEquip', 1)));
  play.cheat('gear reincarnation 3');
  await play.until(() => rebirths.positions.every((position) => Logics.itemLogic.itemEquip.has(position)));
  // Taken while every position wears rank 3, as the mark to compare with once one piece is weaker.
  const ofThree = rebirths.totals[0].atk;
  play.there.bag.give(growingType(first, 'isReincarnationEquip', 2));
  // `findLast` picks the newest piece of that type, the one just given.
  play.there.bag.wear(play.there.bag.items.findLast(({ type }) => type === growingType(first, 'isReincarnationEquip', 2))!, first);
  await play.until(() => rebirths.totals[0].atk !== ofThree);
  expect(ofThree - rebirths.totals[0].atk).toBeGreaterThanOrEqual(500);
  // With rank 2 worn at this position, the recipe offered is the next rank, 3.
  expect(shown().itemtype).toBe(growingType(first, 'isReincarnationEquip', 3));
});

test('pellets are sold so often a day, some to who has the card', async () => {
  const [free, silver] = [0, 1].map((place) => () => rebirths.pellets[place]);
  // Sent past the client's gate while the player has no silver card. The server must refuse it,
  // which the count of 0 below confirms.
  rebirths.proxy.buy(2);
  const asked = vi.spyOn(Game.commander.msgAction, 'sendReinGiftQuery');
  claim(free().offer);
  // The offer asks for the new counts after buying; `proxy.buy` alone does not.
  expect(asked).toHaveBeenCalledOnce();
  await play.until(() => free().bought === 1);
  expect([silver().offer.gate!.isMet, silver().bought]).toEqual([false, 0]);
  // The free pellet's one purchase is used up, so the claim ends in a tip.
  claim(free().offer);
  expect(told).toHaveBeenLastCalledWith('Hôm nay đã dùng hết lượt hạn mua, mai quay lại mua nhé!');
  play.cheat('card 1');
  await play.until(() => silver().offer.gate!.isMet);
  play.there.bag.give(ItemResource.SPECIAL_EMONEY2, 1e6);
  // Calling the proxy skips the client's own limit, so the server has to stop at 3 of the 5. The
  // counts must then be asked for by hand.
  for (let n = 0; n < 5; n++) rebirths.proxy.buy(2);
  Game.commander.msgAction.sendReinGiftQuery();
  await play.until(() => silver().bought === 3);
  // With that card he eats what comes at once.
  await play.until(() => held() === 8000 + 3 * 10_000 + 4000);
  // The server's clock moves on 24 hours, and the module is told of midnight separately; the
  // counts return to 0 only once it has asked again.
  play.host.world.skip(86_400_000);
  rebirths.execute(WorldEvent.midNight, []);
  await play.until(() => silver().bought === 0 && free().bought === 0);
});

test('a price that only the server knows is no gift: nobody is called, and the player is asked first', () => {
  // The row has types but no limits, and a missing limit leaves the price undefined instead of
  // empty. Any tier gives this row, so the player's current level does not matter.
  const row = vi
    .spyOn(pelletTiers, 'row')
    .mockReturnValue({
      id: 0,
      type3: ItemConst.REINCARNATION_START,
      type4: ItemConst.REINCARNATION_START + 1,
      type5: ItemConst.REINCARNATION_HEIGHT_START,
    } as never);
  const asked = vi.spyOn(screens, 'askPlayer').mockImplementation((_text, answered) => answered?.(false));
  const bought = vi.spyOn(rebirths.proxy, 'buy').mockReturnValue();
  expect(rebirths.checkIsBuy()).toBe(false);
  // The first place needs no card, so nothing stands between the claim and the question. A refusal
  // must send no purchase.
  claim(rebirths.pellets[0].offer);
  expect([asked.mock.calls.length, bought.mock.calls.length]).toEqual([1, 0]);
  asked.mockImplementation((_text, answered) => answered?.(true));
  claim(rebirths.pellets[0].offer);
  // Place 0 of the list is sent as 1, since the server counts places from 1.
  expect(bought).toHaveBeenCalledExactlyOnceWith(1);
  // Later tests need the real table and the real `buy`, so the spies must go.
  for (const one of [row, asked, bought]) one.mockRestore();
});

test('the pill of rebirth lights a star for nothing, and tells so', async () => {
  play.cheat(`give ${ItemConst.ZHUANSHENGUPPELLET} 1`);
  await play.until(() => Logics.itemLogic.getItemByType(ItemConst.ZHUANSHENGUPPELLET));
  Logics.itemLogic.useItem(Logics.itemLogic.getItemByType(ItemConst.ZHUANSHENGUPPELLET)!);
  await play.until(() => opened.some(([, name]) => name === 'CommonPelletUpDialog'));
  // The pill's type was remembered when it was used, so the star change opens this dialog with the
  // star before as `oldStar`.
  expect(opened.at(-1)).toEqual(['common', 'CommonPelletUpDialog', { funID: F.REINCARNATION, type: 0, star: 11, oldStar: 10 }]);
  // One star below the top, so that only one of the three pills can work.
  play.cheat(`rebirth ${mostStars - 1}`);
  play.cheat(`give ${ItemConst.ZHUANSHENGUPPELLET} 3`);
  await play.until(() => rebirths.star === mostStars - 1 && Logics.itemLogic.getItemByType(ItemConst.ZHUANSHENGUPPELLET));
  Logics.itemLogic.batchUseItem(Logics.itemLogic.getItemByType(ItemConst.ZHUANSHENGUPPELLET)!);
  await play.until(() => rebirths.star === mostStars);
  // No star is left for the others.
  expect(play.there.bag.count(ItemConst.ZHUANSHENGUPPELLET)).toBe(2);
});

test('a lit star counts though the server tells of it alone', async () => {
  setLevelsOf(play.there.saved, { rebirth: 7 });
  // Only the server's saved level was changed. The call stands for its answer, and the client
  // learns the 7 from the state query that this sends.
  rebirths.onUpRein(7);
  await play.until(() => Logics.commonLogic.reincarnationLevel === 7);
});

test('pellets that lie in the pack are taken for the next star, as many as it wants', async () => {
  // With that card they would not wait there.
  const hasCard = vi.spyOn(Logics.vipCardLogic, 'hasCard').mockReturnValue(false);
  // Falling from the last star to 7 changes the number of rebirths, so the tier is asked for
  // again; the pellets read below must be those of tier 0.
  await play.until(() => rebirths.level === 0);
  cultivate(play.there, -held());
  await play.until(() => !held() && !rebirths.dots.has('star'));
  const { item } = rebirths.pellets[0];
  // Those for who has been reborn bring him nothing yet.
  play.there.bag.give(item + 2, 9);
  await play.until(() => Logics.itemLogic.itemPack.countOf(item + 2) === 9);
  expect(rebirths.checkUpStar()).toBe(false);
  play.there.bag.give(item, 4);
  await play.until(() => rebirths.dots.has('star'));
  rebirths.toUpLev();
  rebirths.toUpLev();
  await play.until(() => rebirths.star === 8);
  await play.answered();
  // The star costs 4500 and a pellet brings 2000, so 4500 / 2000 = 2.25 is rounded up to 3. One of
  // four stays, and 6000 - 4500 = 1500 is left over. The second press must take nothing more.
  expect([Logics.itemLogic.itemPack.countOf(item), held()]).toEqual([1, 3 * 2000 - 4500]);
  hasCard.mockRestore();
});
