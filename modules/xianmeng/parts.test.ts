import { afterAll, afterEach, beforeAll, expect, test, vi } from 'vitest';
import { Common } from '#game/Common';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { PlayerAttrib } from '#game/player/PlayerAttrib';
import { guildOf } from '#sandbox/server/guilds';
import { startPlay, type TestPlay } from '#sandbox/testPlay';
import * as xianmeng from './index';

const { module } = xianmeng;
const { bangRedPack } = module;
let play: TestPlay;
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
  await play.answered();
});
afterEach(() => tips.mockClear());
afterAll(() => play.stop());

const guild = () => guildOf(play.host.world, Game.player.id)!;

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
  expect(guild().members.length).toBe(11);
});
