import { afterAll, beforeAll, expect, test, vi } from 'vitest';
import { Common } from '#game/Common';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { DialogUtils } from '#game/module/DialogUtils';
import { heldAmount } from '#game/shop/costs';
import { startPlay, type TestPlay } from '#sandbox/testPlay';
import * as privilege from './index';

const { module } = privilege;
let play: TestPlay;

beforeAll(async () => {
  play = await startPlay();
  play.open(privilege);
});
afterAll(() => play.stop());

test('GM levels rise one by one, the first three also for KNB, and each is celebrated', async () => {
  const celebrated = vi.fn();
  Object.assign(Common, { dlgMgr: { openByName: celebrated } });
  const opened = vi.spyOn(DialogUtils, 'openDialogBySystmeId').mockReturnValue(null);
  const balance = Game.player.baseemoney;
  module.raise();
  expect(opened).toHaveBeenCalledOnce();
  module.toAcitiveGm(0);
  await play.until(() => module.gmLev === 1);
  expect([balance - Game.player.baseemoney, module.next?.id]).toEqual([500, 2]);

  const { needitem, needitemnum } = module.next!;
  play.cheat(`give ${needitem} ${needitemnum}`);
  await play.until(() => module.hasItems(module.next!));
  module.raise();
  await play.until(() => module.gmLev === 2);
  await play.answered();
  expect([heldAmount(needitem), celebrated.mock.calls.map(([, , data]) => data)]).toEqual([0, [{ type: 1 }, { type: 2 }]]);

  play.cheat('gm 3');
  await play.until(() => module.gmLev === 3);
  expect([module.isSold(module.next!), module.checkGm()]).toEqual([false, false]);
  module.toAcitiveGm(0);
  module.toAcitiveGm(1);
  await play.answered();
  expect(Logics.commonLogic.gmlev).toBe(3);
});
