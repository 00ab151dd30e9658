import { afterAll, beforeAll, expect, test, vi } from 'vitest';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { StatusType } from '#game/status/StatusType';
import { startPlay, type TestPlay } from '#sandbox/testPlay';
import * as hxui from './index';

const { module } = hxui;
const QILIN = 102;
let play: TestPlay;
const tips = () => vi.spyOn(Logics.messageLogic, 'showSystemTips').mockClear();
const stones = (look: number, amount: number) => play.cheat(`stones ${look} ${amount}`);

beforeAll(async () => {
  play = await startPlay();
  play.cheat('level 30');
  play.open(hxui);
  await play.until(() => module.looks.own(400));
});
afterAll(() => play.stop());

test('a look is owned for its stones, and grows with further ones to its top', async () => {
  const { looks } = module;
  stones(QILIN, 2);
  await play.until(() => Logics.itemLogic.checkItemCountInPackage(970_020_102) === 2);
  expect([looks.canRaise(QILIN), looks.ready()]).toEqual([false, []]);
  // The server refuses as well.
  const refused = vi.spyOn(play.there, 'tip');
  module.proxy.toUpStar(QILIN);
  await play.until(() => refused.mock.calls.length);
  stones(QILIN, 1 + 15);
  await play.until(() => module.dots.has('up', QILIN));
  expect(looks.own(QILIN)).toBeUndefined();
  const { fightPower } = Game.player.playerBaseAttribute;
  for (const star of [0, 1, 2, 3, 4, 5]) {
    looks.raise(QILIN);
    await play.until(() => looks.own(QILIN)?.star === star);
  }
  expect([looks.next(QILIN), looks.totals[QILIN].atk, Logics.itemLogic.checkItemCountInPackage(970_020_102)]).toEqual([undefined, 180, 0]);
  expect(Game.player.playerBaseAttribute.fightPower).toBeGreaterThan(fightPower);
});

test('a mount is worn, then ridden when nothing forbids it', async () => {
  const { rideLogic, statusLogic } = Logics;
  const isMounted = () => statusLogic.hasStatus(Game.player.id, StatusType.mounted);
  const told = tips();
  expect(isMounted()).toBe(false);
  rideLogic.doMount();
  play.cheat(`status ${StatusType.stunned} 1 60`);
  await play.until(() => statusLogic.hasStatus(Game.player.id, StatusType.stunned));
  module.wear(QILIN);
  // Past the client too.
  module.proxy.toUpHuanHua(QILIN);
  await play.until(() => module.looks.worn(1) === QILIN);
  rideLogic.doMount();
  const refused = vi.spyOn(play.there, 'tip').mockClear();
  module.proxy.toRide(8);
  await play.until(() => refused.mock.calls.length);
  play.cheat(`status ${StatusType.stunned}`);
  await play.until(() => !statusLogic.hasStatus(Game.player.id, StatusType.stunned));
  expect([isMounted(), told.mock.calls.length]).toEqual([false, 3]);
  rideLogic.doMount();
  await play.until(isMounted);
  expect(statusLogic.getStatus(Game.player.id, StatusType.mounted)!.value).toBe(100 * QILIN);
  // The looks come again after each wish, and mount nobody.
  rideLogic.doMount();
  await play.until(() => !isMounted());
  module.proxy.toQueryHxInfo();
  module.proxy.toUpStar(QILIN);
  stones(101, 1);
  await play.until(() => Logics.itemLogic.checkItemCountInPackage(970_020_101) === 1);
  expect(isMounted()).toBe(false);
});

test('a look that is not owned, or has too few stars, is not worn', async () => {
  const told = tips();
  module.wear(201);
  play.cheat('looks 0');
  await play.until(() => module.looks.own(460));
  module.wear(460);
  module.proxy.toUpHuanHua(460);
  module.wear(201);
  await play.until(() => module.looks.worn(2) === 201);
  expect([told.mock.calls.map(([text]) => text), module.looks.worn(4), play.there.looks.godarmsType]).toEqual([
    ['Vui lòng kích hoạt trước', 'Hóa Hình này đạt 1 Sao có thể Ảo Hóa'], 400, 201,
  ]);
});
