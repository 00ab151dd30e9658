/*
 * Checks what a player meets after his death: the texts and the price in the revival panel, its
 * place above other windows, and the times that the death logic reckons. Each case builds its
 * screens with testScreens, overrides the few values of Logics that it depends on, and then
 * refreshes the panel, presses its button or calls the logic directly. The panel is a single
 * instance, so it is closed before each test.
 */
import { afterAll, beforeEach, expect, test, vi } from 'vitest';
import { Events } from '#engine/Events';
import { popupManager } from '#engine/PopupManager';
import { stage } from '#engine/Stage';
import { Common } from '#game/Common';
import { leaveIn } from '#game/dungeon/leaveIn';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { MapIdConst } from '#game/map/MapIdConst';
import { ModuleEvent } from '#game/ModuleEvent';
import { DialogBase } from '#game/ui/DialogBase';
import { ShopBuyDialog } from '#game/ui/buy/ShopBuyDialog';
import { testScreens } from '#game/ui/testScreens';
import { ReBoinInwildPanel } from './ReBoinInwildPanel';

beforeEach(() => ReBoinInwildPanel.instance?.closeView());
afterAll(() => stage.removeChildren(true));

test('who falls before the guilds\' boss reads how much less he suffers next time; elsewhere he reads how often he has fallen', () => {
  testScreens();
  const map: { id: number } = { id: MapIdConst.ZHANMENGBOSS_MAP };
  // A getter over map, so that changing map.id further down moves the player without defining the
  // property again.
  Object.defineProperty(Logics.mapLogic, 'mapId', { get: () => map.id });
  Logics.commonLogic.lianxuDeath = 2;
  Common.evtMgr.listen(
    ModuleEvent.mozunboss_onGetDeathHurtReduce,
    null,
    () => void Common.evtMgr.dispatch(ModuleEvent.mozunboss_returnDeathHurtReduce, 'Ít hơn 20%'),
  );
  const panel = ReBoinInwildPanel.getView();
  panel.refresh();
  expect(panel.__lianxudeathnum.innerHTML).toBe('Ít hơn 20%');
  map.id = 1104;
  panel.refresh();
  expect(panel.__lianxudeathnum.innerHTML).toContain('2 lần');
});

test('which monster killed him is recorded once, though its name comes after the news of his death', () => {
  testScreens({ monstertype: { 7: { id: 7, name: 'Sói' } }, monstersInMap: { 1104: [{ monster: 7 }] } });
  Object.defineProperty(Logics.mapLogic, 'mapId', { get: () => 1104 });
  const told = vi.fn();
  Object.assign(Logics, { mainLogic: { uploadTARecord: told } });
  const panel = ReBoinInwildPanel.getView();
  // The view is already there when the name arrives. Type 7 is the monster of that name on map
  // 1104, and the second refresh must not send the record again.
  Logics.deathLogic.killerName = 'Sói';
  for (let i = 0; i < 2; i++) panel.refresh();
  expect(told.mock.calls).toEqual([[4, ['monster_type', 'monster_name'], [7, 'Sói']]]);
});

test('getting up where he fell is free as often as the day allows, then costs a pill for each death in a row, ten at the most', () => {
  testScreens();
  vi.spyOn(Logics.deathLogic, 'isDead', 'get').mockReturnValue(true);
  const [revive, sell] = [vi.fn(), vi.spyOn(Logics.shopLogic, 'open').mockReturnValue(undefined)];
  Object.assign(Game.commander, { msgAction: { quickReborn: revive } });
  const panel = ReBoinInwildPanel.getView();
  const asks = (free: number, deaths: number, pills: number): string => {
    Object.assign(Logics.commonLogic, { freeDeathTimes: free, lianxuDeath: deaths });
    Logics.itemLogic.checkItemCountInPackage = () => pills;
    // The answer is read from the number of calls, so those of the round before must go first.
    revive.mockClear();
    sell.mockClear();
    panel['reviveInPlace']();
    return revive.mock.calls.length ? 'lives' : sell.mock.calls.length ? 'buys' : '';
  };
  // Free revivals are used first; after that the price is the number of deaths in a row, at least
  // 1 and at most 10. So 0 deaths still ask for 1 pill, 3 deaths are paid with 3 pills but not
  // with 2, and 30 deaths need 10, so that 9 lead to the shop.
  expect([asks(1, 5, 0), asks(0, 0, 1), asks(0, 0, 0), asks(0, 3, 3), asks(0, 3, 2), asks(0, 30, 10), asks(0, 30, 9)]).toEqual([
    'lives', 'lives', 'buys', 'lives', 'buys', 'lives', 'buys',
  ]);
  panel.closeView();
  vi.restoreAllMocks();
});

test('no window covers the ways back to life but the shop that they open, and they come back in every case', () => {
  testScreens();
  class News extends DialogBase {}
  const open = vi.spyOn(Logics.shopLogic, 'open');
  vi.spyOn(Logics.deathLogic, 'isDead', 'get').mockReturnValue(true);
  const { dlgMgr } = Common;
  const top = (): string => Game.dlgSprite.children.at(-1)!.constructor.name;
  const close = (): void => popupManager.close(dlgMgr.getDialog(ShopBuyDialog, true), undefined, true);
  const sells = (): void => void dlgMgr.open(ShopBuyDialog);
  const seen: string[][] = [];
  // Opened by his press, open before his death, and refused.
  for (const [before, press] of [[close, sells], [sells, sells], [close, close]]) {
    before();
    open.mockImplementation(press);
    const panel = ReBoinInwildPanel.getView();
    popupManager.placeMask();
    const tops = [top()];
    panel.__buttonReborn.event(Events.click);
    tops.push(top());
    dlgMgr.open(News);
    tops.push(top());
    close();
    tops.push(top());
    dlgMgr.open(News);
    tops.push(top());
    seen.push(tops);
    panel.closeView();
    dlgMgr.closeAll();
  }
  const panel = ReBoinInwildPanel.name;
  // The five readings: the panel alone, after the press, with News opened, with the shop closed,
  // with News opened again. News may cover the panel only while the shop is open; once that
  // closes, the panel is back above News and stays there.
  const bought = [panel, ShopBuyDialog.name, News.name, panel, panel];
  expect(seen).toEqual([bought, bought, [panel, panel, panel, panel, panel]]);
});

test('who lies there as his fight ends reads how it has ended before he is asked for a way back', () => {
  testScreens();
  const result = Common.dlgMgr.open(DialogBase);
  const dead = vi.spyOn(Logics.deathLogic, 'isDead', 'get').mockReturnValue(true);
  const asked = [Logics.deathLogic.isAsked];
  const leave = leaveIn(result, 9, { label: { text: '' }, text: '%1', then() {} });
  // Read while the result still waits to be left: until leave is called the player is not asked.
  asked.push(Logics.deathLogic.isAsked);
  leave(() => {});
  expect([...asked, Logics.deathLogic.isAsked]).toEqual([true, false, true]);
  dead.mockRestore();
});

test('whom another player has killed waits out his penalty, then revives by himself after the time of the map', () => {
  testScreens({ map: { 1104: { id: 1104, punishtime: 5, autorevive: 30 } } });
  Object.defineProperty(Logics.mapLogic, 'mapId', { get: () => 1104 });
  const { deathLogic } = Logics;
  Logics.commonLogic.lianxuDeath = 0;
  Logics.battleLogic.onKilled('Hùng|||1');
  // Rounded, since a few milliseconds may pass between the kill and this reading. The 30 seconds
  // of the map start after the penalty of 5, which makes 35.
  const seconds = [deathLogic.punishEndMs, deathLogic.rebornEndMs].map((end) => Math.round((end - Common.timMgr.serverTime) / 1000));
  expect([deathLogic.killerName, ...seconds]).toEqual(['Hùng', 5, 35]);
});
