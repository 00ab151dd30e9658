/*
 * Runs the advert timer on fake time, a second at a step, and notes when an advert is shown or
 * closed: first with the icon hidden, then shown, then with little life left.
 */
import { afterAll, expect, test, vi } from 'vitest';
import { pass } from '#engine/testTime';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { testScreens } from '#game/ui/testScreens';
import { sponsorsModule } from './QuanMinZanZhuModule';

vi.useFakeTimers({ toFake: ['performance', 'Date', 'setTimeout', 'clearTimeout'] });
afterAll(() => { vi.useRealTimers(); });

test('an advert stands for half a minute, and the next of its kind comes five minutes later; one of another kind takes its place', () => {
  testScreens();
  sponsorsModule.initModule();
  const icon = { isShow: false };
  vi.spyOn(Logics.mainScreenLogic, 'getRegisterNotifyData').mockImplementation(() => icon as never);
  let seconds = 0;
  const told: unknown[] = [];
  vi.spyOn(sponsorsModule['advert'], 'show').mockImplementation((view) => void told.push([view?.type, seconds]));
  vi.spyOn(sponsorsModule['advert'], 'close').mockImplementation(() => void told.push(['gone', seconds]));
  const wait = (count: number): void => { for (let i = 0; i < count; i++, seconds++) pass(1000); };
  vi.spyOn(Logics.commonLogic, 'playerMaxLife', 'get').mockReturnValue(100);
  Object.assign(Game.player, { level: 460, serverlife: 100 });
  wait(10);
  icon.isShow = true;
  wait(400);
  Game.player.serverlife = 10;
  wait(10);
  // Looks come every three seconds, and the count rises after each step, so the look at 12 seconds
  // is noted as 11. The same kind returns 330 later; low life breaks in at 410, long before that
  // wait is over.
  expect(told).toEqual([[2, 11], ['gone', 41], [2, 341], ['gone', 371], [3, 410]]);
  vi.restoreAllMocks();
});
