import { afterAll, beforeAll, expect, test, vi } from 'vitest';
import { Common } from '#game/Common';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { Monster } from '#sandbox/server/Monster';
import { startPlay, type TestPlay } from '#sandbox/testPlay';
import * as valdprivilege from './index';

const { module } = valdprivilege;
const banner = vi.fn();
let play: TestPlay;

beforeAll(async () => {
  play = await startPlay();
  Object.assign(Common, { dlgMgr: { openByName: banner } });
  play.open(valdprivilege);
  await play.answered();
});
afterAll(() => play.stop());

test('a new privilege is announced, lets monsters drop KNB up to the cap of the day, and is known after the next login without a banner', async () => {
  play.cheat('privilege 1011 4041');
  await play.until(() => module.hasYbPrivilege() && module.hasYindPrivilege());
  expect([Logics.commonLogic.valdPrivilege, banner.mock.calls.map(([, , data]) => data)]).toEqual([[1011, 4041], [{ type: 3 }, { type: 1 }]]);

  const before = Game.player.baseemoney;
  const fallen = Object.create(Monster.prototype) as Monster;
  for (let i = 0; i < 60; i++) play.host.world.happens('killed', play.there, fallen);
  await play.until(() => module.daodaoyuanbao === 100);
  await play.answered();
  expect([Game.player.baseemoney - before, module.daodaoyinding]).toEqual([100, 3000]);

  await play.reconnect();
  await play.answered();
  expect([module.activePrivilege, banner.mock.calls.length]).toEqual([[1011, 4041], 2]);
});
