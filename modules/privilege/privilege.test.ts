/*
 * Plays the feature against a running world that `startPlay` brings up, and checks how GM levels,
 * VIP gifts and cards are paid for and celebrated. The tests share one `play`, so the level and
 * the KNB that one leaves are what the next begins with, unless it sets them by a cheat first.
 * Cheats change the world, and `play.until` waits until the change has reached the module. Dialogs
 * are caught by putting a fake `dlgMgr` into `Common`. The last two tests mock the module's own
 * methods instead, and restore them.
 */
import { afterAll, beforeAll, expect, test, vi } from 'vitest';
import { runHandler } from '#engine/Handler';
import { Common } from '#game/Common';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { DialogUtils } from '#game/module/DialogUtils';
import type { GmLevel } from '#game/player/gmLevels';
import { PlayerAttrib } from '#game/player/PlayerAttrib';
import { heldAmount } from '#game/shop/costs';
import type { MessageBoxData } from '#game/ui/ask/MessageBoxData';
import type { PriceQuestion } from '#game/ui/ask/PriceQuestionDialog';
import { hasCard } from '#sandbox/features/account';
import type { CardRow } from '#sandbox/tables/privilegetype';
import { countsBy, startPlay, type TestPlay } from '#tests/play/startPlay';
import * as privilege from './index';
import { PrivilegeEName } from './PrivilegeEName';

countsBy('gmprivilege');

const { module } = privilege;
let play: TestPlay;

beforeAll(async () => {
  play = await startPlay();
  play.cheat('level 20');
  play.open(privilege);
});
afterAll(() => play.stop());

// Takes a different way to each level: KNB for the first, items for the second, a cheat for the
// third.
test('GM levels rise one by one, the first three also for KNB, and each is celebrated', async () => {
  const celebrated = vi.fn();
  Object.assign(Common, { dlgMgr: { openByName: celebrated } });
  const opened = vi.spyOn(DialogUtils, 'openDialogBySystmeId').mockReturnValue(null);
  const balance = Game.player.baseemoney;
  module.raise();
  expect(opened).toHaveBeenCalledOnce();
  // The red dot follows what he has.
  for (const value of [balance, 499, balance]) {
    Game.player.updateFromArray([{ key: PlayerAttrib.ATTRIB_EMONEY, value }]);
    // `>=` binds tighter than `===`, so the dot is compared with whether `value` reaches 500, the
    // price of level 1: lit at the full balance, out at 499, lit again.
    await play.until(() => module.dots.has('gm') === value >= 500);
  }
  module.toAcitiveGm(0);
  await play.until(() => module.gmLev === 1);
  expect([balance - Game.player.baseemoney, module.next?.id]).toEqual([500, 2]);

  const { needitem, needitemnum } = module.next!;
  // Enough for the level behind it, too: the second of two quick presses does not take that.
  play.cheat(`give ${needitem} ${needitemnum + 3}`);
  await play.until(() => module.hasItems(module.next!));
  // Both presses go out in one turn, before an answer can come back. Three items stay over after
  // one level, so a second payment would show in the amount as well as in the level.
  for (let i = 0; i < 2; i++) module.raise();
  await play.until(() => module.gmLev === 2);
  // Level 2 may be there while the second press is still on its way; only after this wait do the
  // amount and the dialogs prove that it took nothing.
  await play.answered();
  // Only the celebrations count; the empty array makes `flatMap` drop the other dialogs.
  const levels = celebrated.mock.calls.flatMap(([, dialog, data]) => (dialog === 'GMsuccessDialog' ? [data] : []));
  expect([heldAmount(needitem), levels]).toEqual([3, [{ type: 1 }, { type: 2 }]]);

  play.cheat('gm 3');
  await play.until(() => module.gmLev === 3);
  expect([module.isSold(module.next!), module.checkGm()]).toEqual([false, false]);
  // Mode 0 pays with KNB and mode 1 with items; neither may get past level 3.
  module.toAcitiveGm(0);
  module.toAcitiveGm(1);
  await play.answered();
  expect(Logics.commonLogic.gmlev).toBe(3);
});

// One question is answered four times: with both buttons while he is 1 KNB short, again with the
// price in hand, and once more when its level has already come.
test('KNB are asked for again while the player recharges; the question never pays for another level', async () => {
  play.cheat('gm 1');
  await play.until(() => module.gmLev === 1);
  const asked = vi.fn<(feature: string, dialog: string, question: PriceQuestion) => void>();
  Object.assign(Common, { dlgMgr: { openByName: asked } });
  const [recharge, short] = [
    vi.spyOn(Logics.commonLogic, 'toOpenRechargeDialog').mockReturnValue(),
    vi.spyOn(Logics.daBaoBiLogic, 'toYuanbaoBuzu').mockReturnValue(),
  ];
  const price = module.next!.originalprice!;
  const balance = vi.spyOn(Game.player, 'baseemoney', 'get').mockReturnValue(price - 1);
  module.askKnb();
  const { okHandler, closeHandler, param, arrive } = asked.mock.calls[0][2];
  // `arrive` is false here, as the price is not reached. Neither button pays then: between them
  // they call the recharge dialog and the notice of too few KNB once each.
  runHandler(okHandler, param, arrive);
  runHandler(closeHandler, param);
  expect([arrive, recharge.mock.calls.length, short.mock.calls.length]).toEqual([false, 1, 1]);
  // The real balance has to be read again, or `hasKnb` would go on seeing 1 KNB too few and the
  // wait below would not end.
  balance.mockRestore();
  play.cheat(`give 5 ${price}`);
  await play.until(() => module.hasKnb(module.next!));
  runHandler(closeHandler, param);
  await play.until(() => module.gmLev === 2);
  const left = Game.player.baseemoney;
  // The question was about level 2, which he has by now, so even an answer with `true` must cost
  // nothing.
  runHandler(okHandler, param, true);
  await play.answered();
  expect([module.gmLev, Game.player.baseemoney]).toEqual([2, left]);
});

// `buy` asks about level 1, and the cheat brings that level before the answer. The answer must not
// be taken for level 2, so the level stays 1.
test('a level that has come while its price was asked about is not followed by a dearer one', async () => {
  const asked = vi.fn<(feature: string, dialog: string, question: MessageBoxData) => void>();
  Object.assign(Common, { dlgMgr: { openByName: asked } });
  play.cheat('gm 0');
  play.cheat('give 5 9000');
  await play.until(() => module.gmLev === 0 && Game.player.baseemoney > 9000);
  module.buy();
  play.cheat('gm 1');
  await play.until(() => module.gmLev === 1);
  runHandler(asked.mock.lastCall![2].handler, 1);
  await play.answered();
  expect([asked.mock.lastCall![1], module.gmLev]).toEqual(['MessageBoxDialog', 1]);
});

// `vipLevel` is the level reached, `vipLev` the last one whose gift was taken: the cheat sets the
// first to 2, while the second goes to 1 and then to 2.
test('gifts of VIP levels are taken in turn, and the last is celebrated', async () => {
  const opened = vi.fn();
  Object.assign(Common, { dlgMgr: { openByName: opened } });
  play.cheat('vip 2');
  await play.until(() => Logics.vipLogic.vipLevel === 2 && module.checkVip());
  // Drops what was opened when the level came, so that only the dialogs of the gifts are counted.
  opened.mockClear();
  for (const level of [1, 2]) {
    module.activateVip();
    await play.until(() => module.vipLev === level);
  }
  expect([module.checkVip(), opened.mock.calls.filter(([feature]) => feature === 'privilege')]).toEqual([false, [['privilege', 'VipSuccessDialog']]]);
});

// The filter keeps the cards that were not granted, so a failure shows which rows are concerned.
test('whoever pays for a privilege card has it, whatever number and price its table gives it', () => {
  const { there, host: { world } } = play;
  const cards = Object.values(world.rows<CardRow>('privilegetype'));
  for (const { activationprice, giftid } of cards) world.pay('Mai', activationprice, giftid);
  expect(cards.filter(({ id }) => !hasCard(there, id))).toEqual([]);
});

// The limit itself counts: 500 held is enough for a price of 500, but not for 501. The balance is
// put back, as the tests share the player.
test('who has just the price has enough KNB', () => {
  const { baseemoney } = Game.player;
  Game.player.baseemoney = 500;
  expect([500, 501].map((originalprice) => module.hasKnb({ originalprice } as GmLevel))).toEqual([true, false]);
  Game.player.baseemoney = baseemoney;
});

// Each pair is a level and whether its next one can be had; each result counts how often the tip
// was shown and closed. For 7 it is shown once, closed when the chance goes, and stays away when
// the chance returns; 8 is told anew.
test('that the next level can be had is told once for each, and no longer than it can', () => {
  const { commonLogic } = Logics;
  const [shown, closed] = [vi.spyOn(module['tip'], 'show').mockReturnValue(), vi.spyOn(module['tip'], 'close').mockReturnValue()];
  const may = vi.spyOn(module, 'checkGm');
  const told = ([[7, true], [7, true], [7, false], [7, true], [8, true]] as const).map(([level, isReady]) => {
    shown.mockClear();
    closed.mockClear();
    may.mockReturnValue(isReady);
    commonLogic.gmlev = level;
    Common.evtMgr.dispatch(PrivilegeEName.updateInfo);
    return [shown.mock.calls.length, closed.mock.calls.length];
  });
  expect(told).toEqual([[1, 0], [0, 0], [0, 1], [0, 0], [1, 0]]);
  vi.restoreAllMocks();
});

test('up to the third level KNB do in place of items, unless packs of levels are on sale', () => {
  const [items, knb, level] = [
    vi.spyOn(module, 'hasItems').mockReturnValue(false),
    vi.spyOn(module, 'hasKnb').mockReturnValue(true),
    vi.spyOn(module, 'gmLev', 'get'),
  ];
  // Asks `checkGm` at a given level and `activeType`. The latter is assigned and not mocked, so
  // `restoreAllMocks` does not reset it; the last call below leaves it at 0.
  const may = (gmLev: number, activeType = 0): boolean => {
    level.mockReturnValue(gmLev);
    Object.assign(module, { activeType });
    return module.checkGm();
  };
  // With KNB but no items, levels 0 and 2 can go on. Level 3 cannot, and `activeType` 1 closes the
  // way for KNB even at 2.
  expect([may(0), may(2), may(3), may(2, 1)]).toEqual([true, true, false, false]);
  knb.mockReturnValue(false);
  const short = may(2);
  items.mockReturnValue(true);
  // With neither, he is short at 2. Items alone do at 3, even with `activeType` 1, but nothing
  // helps at `maxGmLev`.
  expect([short, may(3, 1), may(module.maxGmLev)]).toEqual([false, true, false]);
  vi.restoreAllMocks();
});
