/*
 * Checks the altar page and its record from outside: events and server messages go in, and the
 * dialogs asked for are read back. Requests to the server and the opening of dialogs are replaced
 * by stubs, so nothing is sent or really opened. The cases cover the lists of winners, the telling
 * of prizes, the reckoning of chances and a record that no page watches.
 */
import { afterAll, expect, test, vi } from 'vitest';
import { Events } from '#engine/Events';
import { stage } from '#engine/Stage';
import { pass } from '#engine/testTime';
import { sampleActivity } from '#game/activity/sampleActivity';
import { Common } from '#game/Common';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { Game } from '#game/Game';
import { ModuleEvent } from '#game/ModuleEvent';
import type { LuckyListAction } from '#game/net/LuckyListAction';
import { testScreens } from '#game/ui/testScreens';
import { Logics } from '#game/Logics';
import { AltarContent, chancesAt, LISTS, PrayerAltarEName } from '../contents';
import { PrayerAltarView } from './index';

// The second test fakes the clock and leaves it so; this gives the real one back.
afterAll(() => { vi.useRealTimers(); });

/**
 * The data is assigned before the page joins the stage, because onEnable reads it at once.
 */
const page = (): PrayerAltarView =>
  stage.addChild(Object.assign(new PrayerAltarView(), { data: sampleActivity(GameFunNumber.PRAYERALTAR, AltarContent.altars) }));

test('what others have won at the altars stands above, what he has won himself below', () => {
  testScreens({ itemtype: {}, virtualitem: {} });
  Object.assign(Game.commander, { msgAction: { toGainXunBao() {}, toQueryCommonActInfo() {} }, item: { queryStorageItems() {} } });
  vi.spyOn(Common.dlgMgr, 'openByName').mockReturnValue(undefined as never);
  const [own, all] = LISTS;
  for (const [type, names] of [[own, ['Mai']], [all, ['Lan', 'An']]] as const)
    Common.evtMgr.dispatch(ModuleEvent.msgLuckyListAction, { type, isFinish: 1, infos: names.map((name) => ({ name })) } as unknown as LuckyListAction);
  // The winners arrive before the page is made, so it must read them from what was kept. Lan was
  // sent before An, and the later name stands first.
  const view = page();
  const names = [view.__list, view.__listMine].map((list) => list.array.map(({ data }) => (data as { name: string }).name));
  expect([names, view.__noWinner.visible]).toEqual([[['An', 'Lan'], ['Mai']], false]);
  view.destroy();
});

test('each prayer tells its prize once: when it has flown, at once where flights are skipped, and whatever still flies as the page closes', () => {
  vi.useFakeTimers({ toFake: ['performance', 'Date', 'setTimeout', 'clearTimeout'] });
  testScreens({ itemtype: {}, virtualitem: {} });
  Object.assign(Game.commander, { msgAction: { toGainXunBao() {}, toQueryCommonActInfo() {} }, item: { queryStorageItems() {} } });
  const opened = vi.spyOn(Common.dlgMgr, 'openByName').mockReturnValue(undefined as never);
  // Picks the prizes out of the calls that open the award dialog; other dialogs are passed over.
  const won = (): unknown[] => opened.mock.calls.flatMap(([, name, data]) => (name === 'CommonAwardDialog' ? [data] : []));
  // The first prize comes from altar 1, the second from altar 2 and so on, so three prizes are the
  // most it can take.
  const pray = (...prizes: string[]): void => prizes.forEach((prize, i) => Common.evtMgr.dispatch(PrayerAltarEName.prayed, i + 1, [prize]));
  const told = vi.spyOn(Logics.messageLogic, 'showMultiLineTips').mockReturnValue();
  const view = page();
  pray('1-1', '2-1', '3-1');
  expect(won()).toEqual([]);
  // Long enough for the three flights and the 700 ms between a flight's end and its prize window.
  pass(10_000);
  expect([won(), told.mock.calls.map(([text]) => text.replace(/<.*?>/g, '')).sort()]).toEqual([
    [['1-1'], ['2-1'], ['3-1']],
    ['Phúc duyên +10%', 'Phúc duyên +20%', 'Phúc duyên +500%'],
  ]);
  pray('4-1', '5-1', '6-1');
  // Removed in mid-flight, the page must tell the three waiting prizes at once and in order.
  view.removeSelf();
  expect(won().slice(3)).toEqual([['4-1'], ['5-1'], ['6-1']]);
  const again = page();
  again.__iscont.selected = true;
  // The handler takes the choice from the event's argument, so setting selected alone would not
  // change it.
  again.__iscont.event(Events.change, true);
  pray('7-1');
  expect(won().slice(6)).toEqual([['7-1']]);
  again.destroy();
  view.destroy();
});

test('a blessing makes the last three prizes likelier, at the cost of the others', () => {
  const chances = (blessing: number): number[] => chancesAt('1*1,2*1,3*1,4*1,5*1', '30,30,20,10,10', blessing).map(({ rate }) => Math.round(rate));
  // The figures fit the last three weights growing by half: 30, 30, 30, 15 and 15 make 120, which
  // gives 25, 25, 25, 12.5 and 12.5 percent, rounded to 13.
  expect([chances(0), chances(50), chancesAt('1*1', '', 0)[0].rate]).toEqual([[30, 30, 20, 10, 10], [25, 25, 25, 13, 13], 0]);
});

test('what was won while nobody looks at the altar is told at once, and its winners and store are asked for', () => {
  testScreens({ itemtype: {}, virtualitem: {} });
  const [asked, stored] = [vi.fn(), vi.fn()];
  Object.assign(Game.commander, { msgAction: { toGainXunBao: asked, toQueryCommonActInfo() {} }, item: { queryStorageItems: stored } });
  const opened = vi.spyOn(Common.dlgMgr, 'openByName').mockReturnValue(undefined as never);
  const altar = sampleActivity(GameFunNumber.PRAYERALTAR, AltarContent.altars);
  altar.onServerInfo(['1', '30']);
  expect([opened.mock.calls.length, altar.myvalue]).toEqual([0, 30]);
  // No page was made for this record, so it opens the award dialog itself. The earlier message had
  // only changed the count.
  altar.onServerInfo(['2', '3', '7-1', '8-2']);
  expect([opened.mock.calls, asked.mock.calls, stored.mock.calls.length]).toEqual([[['common', 'CommonAwardDialog', ['7-1', '8-2']]], [[3188, 304, 3, 1]], 1]);
});
