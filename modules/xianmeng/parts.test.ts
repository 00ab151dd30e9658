import { afterAll, afterEach, beforeAll, expect, test, vi } from 'vitest';
import { Common } from '#game/Common';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { PlayerAttrib } from '#game/player/PlayerAttrib';
import { TestClient } from '#sandbox/TestClient';
import { Commands } from '#game/net/Commands';
import { int64, record, uint8 } from '#game/net/record';
import { opensNow } from '#game/ui/chestDialog';
import { startPlay, type TestPlay } from '#sandbox/testPlay';
import { BoxAct } from './BoxRecords';
import * as xianmeng from './index';
import { GangAct } from './XianmengRecords';
import { XianmengStringTable } from './XianmengStringTable';

const { module } = xianmeng;
const { bangRedPack, sign, boxes } = module;
let play: TestPlay;
let lan: TestClient;
const tips = vi.fn();

beforeAll(async () => {
  play = await startPlay();
  vi.spyOn(Logics.messageLogic, 'showSystemTips').mockImplementation(tips);
  Object.assign(Common.dlgMgr, { openByName() {}, getDialogByName() {} });
  play.there.saved.attributes[PlayerAttrib.ATTRIB_LEV] = Game.player.level = 60;
  play.open(xianmeng);
  module.proxy.toCreateGang('LạcHồng');
  await play.until(() => module.myMemberInfo);
  play.cheat('guild 10');
  lan = await TestClient.play(play.host.url, 'Lan');
  play.host.world.players.get(lan.role.id)!.saved.attributes[PlayerAttrib.ATTRIB_LEV] = 60;
  asks(lan, GangAct.join, module.myXianmengId);
  await play.until(() => module.myXianmengMembers[lan.role.id]);
});
afterEach(() => tips.mockClear());
afterAll(() => play.stop());

const request = record({ act: uint8, value: int64 });
const asks = (who: TestClient, act: number, value = 0): void => who.send(Commands.MSG_GANG, request, { act, value });

test('a fourth plain red packet stays shut without the silver card, and a lost line doubles none', async () => {
  for (let i = 0; i < 4; i++) play.cheat('redpacket 1 5');
  play.cheat('redpacket 2 15');
  await play.until(() => bangRedPack.shown.length === 5);
  const silver = Game.player.emoney2;
  const [dear, ...plain] = bangRedPack.shown;
  for (const packet of plain.slice(0, 3)) bangRedPack.openRedPack(packet);
  await play.until(() => bangRedPack.openTimes === 3);
  expect([dear.ucType, bangRedPack.isShut(plain[3]), bangRedPack.isShut(dear), Game.player.emoney2 > silver]).toEqual([2, true, false, true]);
  bangRedPack.openRedPack(plain[3]);
  expect(tips).toHaveBeenCalledOnce();

  module.loginOk();
  await play.answered();
  await play.answered();
  expect([bangRedPack.redPackList.size, bangRedPack.openTimes, bangRedPack.shown.filter((packet) => bangRedPack.isOpened(packet)).length]).toEqual([5, 3, 3]);
});

test('the signs of all open a chest for each, once', async () => {
  play.cheat('signs 2');
  sign.toSign();
  await play.until(() => sign.gangSginNum === 3 && sign.currSgin);
  expect(sign.chests.map(opensNow)).toEqual([true, false, false, false, false]);
  for (const id of [1, 1, 2]) sign.toGetAwards(id);
  await play.until(() => sign.checkAward(1));
  await play.answered();
  expect([sign.boxFlot, sign.checkSginIsAward()]).toEqual([2, false]);
});

test('help for a box counts once, and its owner reads who has given it', async () => {
  play.cheat('box 1 1');
  boxes.toOpenBox(1);
  await play.until(() => boxes.openBoxTime);
  const before = boxes.openBoxTime;
  boxes.toInvite();
  for (let i = 0; i < 2; i++) asks(lan, BoxAct.help, Game.player.id);
  await play.until(() => boxes.showName.length);
  await play.answered();
  expect([boxes.showName, boxes.openBoxTime < before, boxes.checkBoxIsAward()]).toEqual([['Đạo hữu Lan'], true, false]);

  play.cheat('openbox');
  await play.until(() => boxes.isReady);
  const silver = Game.player.emoney2;
  boxes.toAwardPrize();
  await play.until(() => !boxes.openBoxTime);
  expect(Game.player.emoney2 - silver).toBe(100);
});

test('a call for help is answered once', async () => {
  boxes._onBoxString(`2<${lan.role.id}<Lan`);
  boxes._onBoxString(`2<${Game.player.id}<Mai`);
  expect(Object.keys(boxes.inviteZanTemp)).toEqual([String(lan.role.id)]);
  boxes.toDianZan(lan.role.id);
  await play.until(() => !Object.keys(boxes.inviteZanTemp).length);
  expect(tips.mock.calls).toEqual([[XianmengStringTable.STRINGS[5]]]);
});
