/*
 * Sends item arrivals through the event manager to a real `ActivationTips` and reads which tips
 * are on the stage afterwards. For that, the first test replaces screen lookup and view placement,
 * so views go straight to `Game.uiSprite`. The second test skips this path and adds a
 * `ReadyTipView` by itself.
 */
import { expect, test, vi } from 'vitest';
import { frames } from '#engine/frames';
import { Common } from '#game/Common';
import { fixedRows } from '#game/data/table';
import { Game } from '#game/Game';
import { Item } from '#game/items/Item';
import { ItemEvents } from '#game/items/ItemEvents';
import { Logics } from '#game/Logics';
import { testScreens } from '#game/ui/testScreens';
import { ActivationTips } from '../ActivationTips';
import { Collected } from '../Collected';
import { ReadyTipView } from './ReadyTipView';
import { ShortageTipView } from './ShortageTipView';

test('what comes while the tip stands is told in the time that is left; later it has its whole time again; once there are enough that alone is told', () => {
  vi.useFakeTimers({ toFake: ['performance', 'Date'] });
  testScreens({ itemtype: { 7: { id: 7, name: 'Shard' }, 8: { id: 8, name: 'Essence' } } });
  const views = new Set<ShortageTipView | ReadyTipView>();
  Common.moduleMgr.getScreen = (_module, name, use) => use({ ShortageTipView, ReadyTipView }[String(name)] as never);
  // The set holds a view once however often it is shown, in the order of first showing.
  Logics.mainScreenLogic.addViewClean = (view) => void views.add(Game.uiSprite.addChild(view as ReadyTipView));
  const steps = fixedRows([{ id: 100, needitem1: 7, neednum1: 3 }, { id: 200, needitem1: 8, neednum1: 3 }]);
  const collected = new Collected({ rows: fixedRows([{ id: 1, name: 'Wolf' }, { id: 2 }]), steps }, { raise() {} });
  new ActivationTips(collected, { press() {} }).start();
  // Item 0 raises no event and only lets time pass.
  const told = (item: number, afterMs: number): string[] => {
    if (item) Common.evtMgr.dispatch(ItemEvents.ITEM_CLIENT_ADDED, Item.fromTypeId(item), 1);
    for (let ms = 0; ms < afterMs; ms += 100) {
      vi.advanceTimersByTime(100);
      frames.step(100);
    }
    return [...views].filter(({ onStage }) => onStage).map((view) => view.__name.innerHTML);
  };
  // The tip stays 4 s: Essence comes at 3 s and is gone by 4.5 s, since a new price does not
  // restart the count. The next Shard still stands after 3.5 s.
  const seen = [told(7, 3000), told(8, 500), told(0, 1000), told(7, 3500), told(0, 1000), told(7, 500)];
  collected.canRaise = (id) => id === 1;
  // What another one lacks is told beside it.
  seen.push(told(7, 500), told(8, 500));
  // Restored before the assertion, so a failure does not leave the next test on the faked clock.
  vi.useRealTimers();
  const wolf = expect.stringContaining('Wolf') as string;
  expect(seen).toEqual([['Shard'], ['Essence'], [], ['Shard'], [], ['Shard'], [wolf], ['Essence', wolf]]);
});

test('that something is ready stands there only while it can be had; once he has it, its next star is another matter', () => {
  testScreens();
  const collected = new Collected({ rows: fixedRows([{ id: 1, name: 'Sói' }]) }, { raise() {} });
  const isSeen = (can: boolean, own?: object): boolean => {
    Object.assign(collected, { canRaise: () => can, own: () => own });
    const ready = { id: 1, collected, price: { item: 7, num: 3 }, press() {} };
    // `onEnable` reads `ready`, so it must be assigned before the view is added.
    return Game.uiSprite.addChild(Object.assign(new ReadyTipView(), { ready })).onStage;
  };
  expect([isSeen(true), isSeen(false), isSeen(true, { id: 1, star: 1 })]).toEqual([true, false, false]);
});
