/*
 * Checks the gem view's presses against the real gem state, with the requests to the server
 * mocked. Since nothing answers, each test feeds the replies in by hand through the gems' on...
 * methods, in the order in which the pack and the slots change. What counts is which requests go
 * out, for which slots, and in which order.
 */
import { afterAll, afterEach, beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { stage } from '#engine/Stage';
import { pass } from '#engine/testTime';
import { wear } from '#game/data/testGame';
import { getGemId } from '#game/items/gemPlaces';
import { ItemPosition as P } from '#game/items/ItemPosition';
import { Logics } from '#game/Logics';
import { testScreens } from '#game/ui/testScreens';
import { gearType } from '#sandbox/tables/itemtype.gear';
import { hostTables } from '../../../layouts/page/tipSamples';
import { forgeModule } from '../ForgeModule';
import { ForgeGemView } from './ForgeGemView';

const { gems } = forgeModule;
const ATTACK = 1_010_001;
/**
 * The view builds the places of small gems in the same way, with 1 as the first part; 11 is the
 * piece number of the weapon worn here.
 */
const slot = (n: number) => getGemId(1, 11, n);

beforeAll(() => {
  vi.useFakeTimers({ toFake: ['performance', 'Date', 'setTimeout', 'clearTimeout'] });
});
/** A weapon with three open slots, and no gem anywhere. */
beforeEach(() => {
  testScreens(hostTables());
  wear(gearType(P.ITEMPOSITION_WEAPON, 1));
  // The gems object is shared by the whole module, so gems left over from one test would change
  // what the next one finds to do.
  Object.assign(gems, { equipGems: {}, packageGems: {} });
  gems.onQueryLock(Array.from({ length: 12 }, () => 0b1100));
});
afterEach(() => {
  stage.removeChildren(true);
  vi.restoreAllMocks();
});
afterAll(() => void vi.useRealTimers());

test('one press sets a gem after the other; without one for the last slot it shows where to get more', () => {
  const sent = vi.spyOn(gems.proxy, 'toGemInlay').mockReturnValue();
  const guide = vi.spyOn(Logics.consumerGuideLogic, 'openItemResourceGuide').mockReturnValue();
  // Two gems for three open slots, so the press runs out at the last one.
  gems.onGemAddAndUpdate(ATTACK, 2);
  const view = new ForgeGemView();
  stage.addChild(view);
  pass(100);
  view.__btnStartOnce.event('click');
  for (const [n, left] of [[2, 1], [3, 0]]) {
    // The pack is lowered before the slot is filled, so the run goes on with the true count: 1
    // left after slot 2, none after slot 3.
    gems.onGemAddAndUpdate(ATTACK, left);
    gems.onGemInlay(ATTACK, slot(n));
  }
  expect([sent.mock.calls, guide.mock.calls.length]).toEqual([[[ATTACK, slot(2)], [ATTACK, slot(3)]], 1]);
});

test('one better gem goes to the first place that it is better for, and the others are not raised instead', () => {
  const { proxy } = gems;
  const [taken, sent, raised] = [
    vi.spyOn(proxy, 'toGemUnInlay').mockReturnValue(),
    vi.spyOn(proxy, 'toGemInlay').mockReturnValue(),
    vi.spyOn(proxy, 'toGemUpgrade').mockReturnValue(),
  ];
  for (const n of [2, 3, 4]) gems.onGemInlay(ATTACK, slot(n));
  // Nine spare gems of the kind already set could serve for raising; the empty third list below
  // shows that the press does not turn to that.
  gems.onGemAddAndUpdate(ATTACK, 9);
  gems.onGemAddAndUpdate(ATTACK + 2, 1);
  const view = new ForgeGemView();
  stage.addChild(view);
  pass(100);
  view.__btnStartOnce.event('click');
  // The replies to a swap: the better gem leaves the pack, the old one leaves slot 2, and the new
  // one is set there. Slots 3 and 4 were queued too, but no better gem is left for them.
  gems.onGemAddAndUpdate(ATTACK + 2, 0);
  gems.onGemUnInlay(slot(2));
  gems.onGemInlay(ATTACK + 2, slot(2));
  expect([taken.mock.calls, sent.mock.calls, raised.mock.calls]).toEqual([[[slot(2)]], [[ATTACK + 2, slot(2)]], []]);
});

test('the dot of a locked slot goes when it has been opened', () => {
  const view = new ForgeGemView();
  vi.spyOn(gems, 'unlockRefusal').mockReturnValue(undefined);
  // Compared with 0b1100 the bit of value 8 is gone, which locks slot 4 and leaves the others
  // open.
  gems.onQueryLock(Array.from({ length: 12 }, () => 0b0100));
  stage.addChild(view);
  pass(100);
  const dots = (): number => [view.__gem1, view.__gem2, view.__gem3, view.__gem4, view.__gem5].filter(({ dataSource }) => dataSource?.bubble).length;
  // Counted before the unlock, because the cells are the same objects afterwards and would show
  // the later state.
  const locked = dots();
  gems.onUnLoicslot(slot(4));
  pass(100);
  expect([locked, dots()]).toEqual([1, 0]);
});

test('a press on a closed page says why, and leaves the tab of the page that is shown marked', () => {
  const told = vi.spyOn(Logics.messageLogic, 'showSystemTips').mockReturnValue();
  const view = stage.addChild(new ForgeGemView());
  pass(100);
  // Stands for a press on the second tab: the view's select handler refuses it and puts the index
  // back to 0.
  view.__tabList.selectedIndex = 1;
  expect([told.mock.calls.length, view.__tabList.selectedIndex]).toEqual([1, 0]);
});
