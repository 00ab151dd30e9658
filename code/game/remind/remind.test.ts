/*
 * Tests the reminder queue through its public entry: reminders go in by
 * `Logics.notifyLogic.showRemind`, and the views that come of them are read back from
 * `Common.tipsManager.container`. Each test first stubs the logics that judge items, talks, room
 * or maps, then reminds, then moves the fake clock with `pass` and compares what is on show or
 * which callbacks ran. The container, the stage and the stubbed screens are shared, so they are
 * set up before and emptied after each test. Most steps depend on order: a stub must hold its
 * answer before the event or the stretch of time in which the queue asks for it.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { Dialog } from '#engine/Dialog';
import { frames } from '#engine/frames';
import { popupManager } from '#engine/PopupManager';
import { Sprite } from '#engine/Sprite';
import { stage } from '#engine/Stage';
import { pass } from '#engine/testTime';
import { Common } from '#game/Common';
import { Game } from '#game/Game';
import { Item } from '#game/items/Item';
import { ItemEvents } from '#game/items/ItemEvents';
import { Logics } from '#game/Logics';
import { placeReminder, Urgency } from '#game/mainscreen/placeReminder';
import { ModuleEvent } from '#game/ModuleEvent';
import { FightBossNotify } from '#game/net/FightBossNotify';
import { setLogic } from '#game/net/testClient';
import { testScreens } from '#game/ui/testScreens';
import { RemindBossView, RemindEquipFallView, RemindItemUseView, RemindPackageView, RemindSkillView, RemindTimeOutView } from '#modules/notify/ui/index';
import { RemindKind, type RemindData } from './RemindData';

/**
 * Looked up by the name that `getScreen` is asked for. A kind whose view is not listed here would
 * hand undefined to the queue, so a test of a further kind needs its view added.
 */
const views: Record<string, unknown> = { RemindBossView, RemindItemUseView, RemindPackageView, RemindSkillView, RemindTimeOutView };
const { boss, cardEnded, equip, packFull, skill } = RemindKind;
/**
 * Each key equals the row's `id`. The first two share `sort` 3, the others have 101 and 102; the
 * test of the 30 s needs this, as there the second takes the place of the first while the third
 * has to wait.
 */
const bosses = {
  1: { id: 1, name: 'Giao Long', level: 60, rid: 7, sort: 3 },
  2: { id: 2, name: 'Hỏa Phụng', level: 70, rid: 8, sort: 3 },
  3: { id: 3, name: 'Thạch Ma', level: 50, rid: 9, sort: 101 },
  4: { id: 4, name: 'Quy Gia', level: 50, rid: 9, sort: 102 },
};
/**
 * Its row has no rank and no `equipposition`, so tests that use it as gear stub the checks that
 * would judge it.
 */
const sword = 100_000_001;
/** One place, and another that is empty. */
const gear = Object.fromEntries(
  [
    [1, 3, 60],
    [2, 2, 60],
    [3, 4, 60],
    [4, 1, 61],
  ].map(([id, rank, equipposition]) => [id, { id, name: 'Mũ', color: 1, rank, equipposition, resolveid: 1, sort1: 1 }]),
);

/**
 * Read by `isCopyMap` at each call, so a test can change it after the setup.
 */
let isInDuel: boolean;
beforeEach(() => {
  // The clocks and timeouts are faked together, so that times read from `Date` or `performance`
  // agree with the timeouts that `pass` lets run out. It stands first: what is set up below
  // already reads the fake clock.
  vi.useFakeTimers({ toFake: ['performance', 'Date', 'setTimeout', 'clearTimeout'] });
  testScreens({ monstertype: bosses, itemtype: { ...gear, [sword]: { id: sword, name: 'Kiếm', color: 1 } } });
  // Whoever knows the game has some peace between two reminders.
  Game.player.level = 1;
  // He stands where the fourth lives; the first lives on the same map, far away.
  isInDuel = false;
  setLogic('mapLogic', { mapId: 7, isCopyMap: () => isInDuel, isWarMap: () => false, isFightBossMap: () => false });
  setLogic('storyLogic', { player: { nodeX: 10, nodeY: 10 } });
  // With the player at 10, 10 on map 7, the fourth boss at 12, 10 is two steps away and the first
  // at 90, 10 is eighty. Every other id is on map 8, at 12, 10.
  Object.assign(Game.jsons, { getMonsterLocation: (id: number) => ({ mapid: id === 4 || id === 1 ? 7 : 8, posx: id === 1 ? 90 : 12, posy: 10 }) });
  // Calls `use` at once instead of after loading, so a test can look for the view directly after
  // `remind` without awaiting anything.
  Common.moduleMgr.getScreen = (_module, name, use) => use(views[name] as never);
  Logics.mainScreenLogic.addViewClean = (view) => void Common.tipsManager.container.addChild(view);
});
// The views go while the clock is still fake; whatever they do on leaving must not reach real
// timers.
afterEach(() => {
  Common.tipsManager.container.removeChildren(true);
  stage.removeChildren(true);
  vi.useRealTimers();
});

/**
 * Names in the order of the children, hidden ones included. Tests that care which one is seen
 * filter by `visible` themselves.
 */
const shown = (): string[] => Common.tipsManager.container.children.map((view) => view.constructor.name);
/**
 * `more` is spread last and so overrides the defaults. Two calls without a `mainID` have the same
 * id, and within one kind the newer then replaces the older.
 */
const remind = (more: Partial<RemindData>): void => Logics.notifyLogic.showRemind({ remindType: cardEnded, mainID: 1, priority: 1, ...more });
/**
 * The event is sent to the pressed object with itself as target. To press a cross inside a view,
 * tests send the event to the view and name the cross as target.
 */
const press = (view: Sprite): void => void view.event('click', { target: view });

test('one boss and one other show; the more urgent comes first, then the older, and what has lost its reason never', () => {
  const order: unknown[] = [];
  // The first shows at once because nothing else is there, so priority ranks just those that wait:
  // 3 with its 5 passes 2, though 2 is older. The fourth has the highest priority, 9, but its
  // `isDue` answers false.
  for (const [mainID, priority, isDue] of [
    [1, 1, true],
    [2, 1, true],
    [3, 5, true],
    [4, 9, false],
  ] as const)
    remind({ mainID, params: mainID, priority, isDue: () => isDue });
  for (const params of [4, 1]) remind({ remindType: boss, mainID: 9, params });
  expect(shown()).toEqual(['RemindTimeOutView', 'RemindBossView']);
  // No time passes in this loop: closing one must bring the next within the same call, or `view`
  // is undefined and the test fails.
  for (let i = 0; i < 3; i++) {
    const view = Common.tipsManager.container.children.find((child) => child instanceof RemindTimeOutView) as RemindTimeOutView;
    order.push(view.data.mainID);
    press(view.__closeBtn);
  }
  expect([order, shown()]).toEqual([[1, 3, 2], ['RemindBossView']]);
});

test('who is called to a boss while he is in a duel hears of him when he is out, also if he had been called before', () => {
  // The flag changes before `onMapChanged`, so that whoever asks `isCopyMap` during the change
  // gets the new answer.
  const enter = (isDuel: boolean): void => {
    isInDuel = isDuel;
    Logics.notifyLogic.onMapChanged();
  };
  remind({ remindType: boss, params: 1 });
  enter(true);
  // Called during the duel, while the first boss had been on show before it. The end of the test
  // expects one view and does not look at which boss it tells of.
  remind({ remindType: boss, params: 3 });
  expect(shown()).toEqual([]);
  enter(false);
  expect(shown()).toEqual(['RemindBossView']);
});

test('a boss stays for 30 s, or as long again after news of its family; it is left out once it is dead', () => {
  const went: unknown[] = [];
  remind({ remindType: boss, params: 1, callback: (type) => went.push(type) });
  pass(20_000);
  remind({ remindType: boss, params: 2, callback: (type) => went.push(type) });
  remind({ remindType: boss, params: 3 });
  const [view] = Common.tipsManager.container.children as RemindBossView[];
  // 20 s have gone by, yet the button counts from 30 again, because the second boss has taken over
  // the view of the first. The third is not of that family and waits.
  expect([shown().length, view.__lab.text, view.__btn.label]).toEqual([1, 'Hỏa Phụng', 'Đến (30 giây)']);
  // This is 49 s after the first call but 29 s after the second, so the view is still there to be
  // pressed. The callback gets 2, the type of the newer boss, and the third then has its turn.
  pass(29_000);
  press(view.__btn);
  expect([went, shown()]).toEqual([[2], ['RemindBossView']]);
  // A refresh time that still lies ahead means that the boss is dead until then; its view leaves
  // at once, without any time passing.
  Common.evtMgr.dispatch(ModuleEvent.setBossRefreshTime, 3, Date.now() + 1000);
  expect(shown()).toEqual([]);
  remind({ remindType: boss, params: 1 });
  pass(31_000);
  expect(shown()).toEqual([]);
});

test.each([
  { name: 'left alone, it is put on after 10 s', worn: 1 },
  { name: 'not over something better that was put on meanwhile', isBetterWorn: true, worn: 0 },
  { name: 'not when it was refused', isRefused: true, worn: 0 },
  { name: 'once, when it was pressed', isPressed: true, worn: 1 },
])('a better piece: $name', ({ isBetterWorn, isRefused, isPressed, worn }) => {
  const item = Object.assign(Item.fromTypeId(sword), { id: 5 });
  const { itemLogic } = Logics;
  itemLogic.itemPack.container[5] = item;
  vi.spyOn(item, 'isUserEquip').mockReturnValue(true);
  const better = vi.spyOn(itemLogic, 'checkIsBatter').mockReturnValue(true);
  const callback = vi.fn();
  remind({ remindType: equip, params: item, callback, isNeedAutoCallBack: true, isNeedCloseCallBack: true });
  const [view] = Common.tipsManager.container.children as RemindItemUseView[];
  pass(5000);
  // Changed after the offer is on show, so the case passes only if the comparison is made again at
  // the moment of putting on.
  if (isBetterWorn) better.mockReturnValue(false);
  if (isRefused) view.event('click', { target: view.__close });
  if (isPressed) press(view);
  // Together with the 5 s above this makes 15 s, well past the 10 s. For the pressed and the
  // refused piece it shows that the timeout does not act afterwards, in spite of both callback
  // flags.
  pass(10_000);
  expect([callback.mock.calls.length, shown()]).toEqual([worn, []]);
});

test.each([ItemEvents.ITEM_EQUIP, ItemEvents.ITEM_CLIENT_DROPED])('gear is offered no longer once he has dealt with it himself: %s', (event) => {
  const { itemLogic } = Logics;
  vi.spyOn(itemLogic, 'checkEquip').mockReturnValue(true);
  const [own, other] = [1, 2].map((id) => Object.assign(Item.fromTypeId(sword), { id }));
  for (const item of [own, other]) itemLogic.itemPack.put(item);
  remind({ remindType: equip, params: own, isNeedAutoCallBack: true });
  const offered: unknown[] = [];
  for (const item of [other, own]) {
    // The piece leaves the pack before the event tells of it, so a listener that looks into the
    // pack finds it gone. The other piece goes first and must leave the offer standing.
    itemLogic.itemPack.delete(item.id);
    Common.evtMgr.dispatch(event, item as never);
    pass(100);
    offered.push(shown());
  }
  expect(offered).toEqual([['RemindItemUseView'], []]);
});

test('a new skill leads to its window, unless it is pressed on its cross', () => {
  const callback = vi.fn();
  const opened = [true, false].map((isRefused) => {
    remind({ remindType: skill, callback });
    const [view] = Common.tipsManager.container.children as RemindSkillView[];
    // A target other than the cross counts as agreement, even a plain label. The refusal comes
    // first, so the count of the shared callback goes from 0 to 1.
    view.event('click', { target: isRefused ? view.__close : view.__lblName });
    pass(2000);
    return [callback.mock.calls.length, shown().length];
  });
  expect(opened).toEqual([[0, 0], [1, 0]]);
});

test.each([
  { name: 'keeps its time for who is there', isThere: true, unseen: [], label: 'Mặc 3 món' },
  { name: 'is put on in time for who is not', isThere: false, unseen: [1, 2, 3] },
])('gear that a talk hides $name; then it waits for nobody who only informs, and is put on together', ({ isThere, unseen, label }) => {
  const { itemLogic } = Logics;
  vi.spyOn(itemLogic, 'checkEquip').mockReturnValue(true);
  const talks = vi.spyOn(Logics.npcLogic, 'isTalking', 'get').mockReturnValue(true);
  const put: number[] = [];
  // A press at the present frame marks the player as there; minus infinity means that he has never
  // pressed anything.
  stage.pressedAtMs = isThere ? frames.time : -Infinity;
  // This reminder, the boss and the urgent box after them stand in the corner before the gear
  // arrives, so the gear has competitors once the talk is over.
  remind({});
  remind({ remindType: boss, params: 1 });
  placeReminder(Common.tipsManager.container.addChild(new Sprite().size(300, 150)), Urgency.now);
  for (const mainID of [1, 2, 3]) {
    const item = Object.assign(Item.fromTypeId(sword), { id: mainID });
    itemLogic.itemPack.container[mainID] = item;
    remind({ remindType: equip, mainID, params: item, callback: () => put.push(mainID), isNeedAutoCallBack: true });
  }
  pass(20_000);
  const before = put.toSorted();
  // The talk ends before the popup's close event, which gives the queue its occasion to look
  // again.
  talks.mockReturnValue(false);
  popupManager.event('close');
  pass(2000);
  const view = Common.tipsManager.container.children.find((child) => child instanceof RemindItemUseView);
  // For the absent player the pieces are already on and there is no view, hence the optional
  // access and the missing `label` in that case.
  const told = view?.__btnWear.label;
  pass(10_000);
  // Sorted because the order does not matter here; exactly three entries also prove that no
  // callback ran twice.
  expect([before, told, put.toSorted(), shown().includes('RemindItemUseView')]).toEqual([unseen, label, [1, 2, 3], false]);
});

test('gear that is offered is put on when he meets a boss, beside whom its seconds would not pass', () => {
  const { itemLogic } = Logics;
  vi.spyOn(itemLogic, 'checkEquip').mockReturnValue(true);
  stage.pressedAtMs = frames.time;
  const put: number[] = [];
  for (const mainID of [1, 2]) {
    const item = Object.assign(Item.fromTypeId(sword), { id: mainID });
    itemLogic.itemPack.container[mainID] = item;
    remind({ remindType: equip, mainID, params: item, callback: () => put.push(mainID), isNeedAutoCallBack: true, isNeedCloseCallBack: true });
  }
  Common.evtMgr.dispatch(ModuleEvent.flag_boss);
  // Both callbacks have run within the dispatch itself, the one for the waiting piece too. The 20
  // s that follow show that neither timeout runs them again.
  expect([put, shown()]).toEqual([[1, 2], []]);
  pass(20_000);
  expect(put).toEqual([1, 2]);
});

test('a piece that comes at its time is put on as soon as it is there, a moment later', () => {
  const item = Object.assign(Item.fromTypeId(sword), { id: 5 });
  const { itemLogic } = Logics;
  vi.spyOn(itemLogic, 'checkEquip').mockReturnValue(true);
  const wear = vi.spyOn(itemLogic, 'useItem').mockReturnValue(undefined as never);
  const found = vi.spyOn(itemLogic, 'getItemByType').mockReturnValue(undefined);
  // Built by hand rather than through the queue, so `data` has to be there before the view is
  // added to the container.
  const view = Object.assign(new RemindEquipFallView(), { data: { item, endsAtMs: Common.timMgr.serverTime + 2000, isWorn: true } });
  Common.tipsManager.container.addChild(view);
  pass(4000);
  // 4 s have passed and the end was at 2 s, but the pack has no such piece yet: nothing is put on
  // and the view stays. Once the piece is found, it takes less than a second.
  const before = [wear.mock.calls.length, shown()];
  found.mockReturnValue(item);
  pass(1000);
  expect([before, wear.mock.calls.length, shown()]).toEqual([[0, ['RemindEquipFallView']], 1, []]);
});

test('gear that he has refused is told of by a bubble, once no reminder says it; what lies in a storage is not in the pack', () => {
  const { commonLogic, itemLogic } = Logics;
  vi.spyOn(itemLogic, 'checkEquip').mockReturnValue(true);
  const bubble = vi.spyOn(commonLogic, 'setCommonBubbleChange').mockReturnValue();
  Game.player.level = 200;
  const item = Object.assign(Item.fromTypeId(4), { id: 5 });
  itemLogic.itemPack.put(item);
  itemLogic.checkPackItem();
  pass(100);
  const [view] = Common.tipsManager.container.children as RemindItemUseView[];
  // While the reminder is on show the bubble is off, `[1, false]`; refusing it turns the bubble
  // on.
  const before = bubble.mock.lastCall;
  view.event('click', { target: view.__close });
  pass(100);
  expect([before, bubble.mock.lastCall]).toEqual([[1, false], [1, true]]);
  // Moves the same piece from the pack to the storage, so the bubble must go off although the
  // player still owns it.
  itemLogic.itemPack.delete(5);
  itemLogic.bawangItemStorage.put(item);
  itemLogic.checkPackItem();
  pass(100);
  expect(bubble.mock.lastCall).toEqual([1, false]);
});

test('of several pieces for one place he is told of the best', () => {
  const { itemLogic, notifyLogic } = Logics;
  vi.spyOn(itemLogic, 'checkEquip').mockReturnValue(true);
  const told = vi.spyOn(notifyLogic, 'showRemind').mockReturnValue();
  // All three belong to place 60, with ranks 3, 4 and 2. The best one, type 3 with id 13, is put
  // in the middle, so neither taking the first nor taking the last would pass.
  for (const type of [1, 3, 2]) itemLogic.itemPack.put(Object.assign(Item.fromTypeId(type), { id: 10 + type }));
  itemLogic.checkPackItem();
  pass(100);
  expect(told.mock.calls.map(([{ params }]) => (params as Item).id)).toEqual([13]);
});

test('the full pack is told until there is room', () => {
  // False means that there is no room left.
  const held = vi.spyOn(Logics.itemLogic, 'checkPackageCount').mockReturnValue(false);
  remind({ remindType: packFull, mainID: 77 });
  expect(Logics.notifyLogic.getShowView(77)).toBeInstanceOf(RemindPackageView);
  Logics.notifyLogic.removeRemind(77);
  held.mockReturnValue(true);
  remind({ remindType: packFull, mainID: 77 });
  expect(shown()).toEqual([]);
});

test('a full pack offers to melt what will never be worn, but nothing that is better, locked or for an empty place', () => {
  // Ids run from 10 to 18: seven of type 2, then one each of types 3 and 4. With type 1, rank 3,
  // worn at place 60, the rank 2 pieces are worse; 10 drops out as locked, 17 has rank 4 and is
  // better, 18 belongs to place 61, where nothing is worn. That leaves 11 to 16.
  const pieces = [...Array.from({ length: 7 }, () => 2), 3, 4].map((type, i) => Object.assign(Item.fromTypeId(type), { id: 10 + i }));
  vi.spyOn(pieces[0], 'isEquipLock', 'get').mockReturnValue(true);
  const { itemLogic, distributeLogic } = Logics;
  vi.spyOn(itemLogic, 'checkPackageCount').mockReturnValue(false);
  vi.spyOn(itemLogic.itemPack, 'getItemPack').mockReturnValue({ container: Object.fromEntries(pieces.map((item) => [item.id, item])) } as never);
  vi.spyOn(itemLogic.itemEquip, 'get').mockImplementation((position) => (position === 60 ? Item.fromTypeId(1) : undefined));
  vi.spyOn(Item.prototype, 'isEquipNormal').mockReturnValue(true);
  vi.spyOn(distributeLogic, 'isFunctionOpen').mockReturnValue(true);
  const melted = vi.spyOn(itemLogic, 'toExtraction').mockReturnValue();
  remind({ remindType: packFull, mainID: 77 });
  press((Logics.notifyLogic.getShowView(77) as RemindPackageView).__btnConfirm);
  expect(melted.mock.calls.map(([items]) => items.map(({ id }) => id))).toEqual([[11, 12, 13, 14, 15, 16]]);
});

test('a full pack with keys in it offers to open cells, before all else', () => {
  const { itemLogic } = Logics;
  vi.spyOn(itemLogic, 'checkPackageCount').mockReturnValue(false);
  // With cells to open, the same button that otherwise melts gear uses the keys instead, and
  // passes on this count.
  vi.spyOn(itemLogic, 'cellsAtHand', 'get').mockReturnValue(12);
  const opened = vi.spyOn(itemLogic, 'batchUseItemAllCount').mockReturnValue();
  remind({ remindType: packFull, mainID: 77 });
  press((Logics.notifyLogic.getShowView(77) as RemindPackageView).__btnConfirm);
  expect(opened.mock.calls).toEqual([[980000299, 12]]);
});

test('of a full pack he is reminded for as long as something of his lies there for want of room', () => {
  vi.spyOn(Logics.itemLogic, 'checkPackageCount').mockReturnValue(false);
  const lacks = vi.spyOn(Logics.dropitemlogic, 'lacksRoom', 'get').mockReturnValue(true);
  remind({ remindType: packFull, mainID: 77 });
  // The first 65 s outlast a single showing, and the reminder is there nevertheless because spoils
  // still lie about. In the second round they are gone, and so is the reminder, though the pack is
  // as full as before.
  const seen = [true, false].map((lies) => {
    lacks.mockReturnValue(lies);
    pass(65_000);
    return shown().length;
  });
  expect(seen).toEqual([1, 0]);
});

test('a full pack is told at once, however many others wait; then they have their turns, though spoils lie there for want of room', () => {
  vi.spyOn(Logics.itemLogic, 'checkPackageCount').mockReturnValue(false);
  vi.spyOn(Logics.dropitemlogic, 'lacksRoom', 'get').mockReturnValue(true);
  remind({});
  remind({ remindType: boss, params: 1 });
  remind({ remindType: packFull, mainID: 77 });
  // Looked at after 41, 81, 121 and 161 s. The boss is seen at 81 s, past his usual 30 s, so his
  // time does not run while he is hidden. Two visible at once would make the flattened list longer
  // than four.
  const seen = [41_000, 40_000, 40_000, 40_000].map((ms) => {
    pass(ms);
    return Common.tipsManager.container.children.filter(({ visible }) => visible).map((view) => view.constructor.name);
  });
  expect(seen.flat()).toEqual(['RemindPackageView', 'RemindBossView', 'RemindTimeOutView', 'RemindPackageView']);
});

test('a full pack keeps nobody from the call to an event, and is told after it', () => {
  vi.spyOn(Logics.itemLogic, 'checkPackageCount').mockReturnValue(false);
  remind({ remindType: packFull, mainID: 77 });
  pass(1000);
  const event = Common.tipsManager.container.addChild(new Sprite().size(300, 150));
  // The last argument takes the event away when its time is over, which frees the corner.
  placeReminder(event, Urgency.hour, () => event.removeSelf());
  // Still found by its id while the event shows: the reminder is hidden, not dropped, and comes
  // back by itself.
  const pack = Logics.notifyLogic.getShowView(77)!;
  const seen = [2000, 62_000].map((ms) => {
    pass(ms);
    return [event.visible && event.onStage, pack.visible];
  });
  expect(seen).toEqual([[true, false], [false, true]]);
});

test('who has been seen long enough makes room', () => {
  remind({ mainID: 1 });
  remind({ mainID: 2 });
  const told = (): number[] => Common.tipsManager.container.children.map((view) => (view as RemindTimeOutView).data.mainID);
  const before = told();
  // Nobody closes anything here; 41 s are enough for one to give way to the one that waits.
  pass(41_000);
  const then = told();
  pass(41_000);
  expect([before, then, told()]).toEqual([[1], [2], []]);
});

test('in the corner one is seen at a time, a boss before all others, and none during a talk', () => {
  let isTalking = false;
  vi.spyOn(Logics.npcLogic, 'isTalking', 'get').mockImplementation(() => isTalking);
  const seen = (): string[] => Common.tipsManager.container.children.filter(({ visible }) => visible).map((view) => view.constructor.name);
  remind({});
  pass(500);
  const before = seen();
  remind({ remindType: boss, params: 1 });
  pass(1000);
  expect([before, seen()]).toEqual([['RemindTimeOutView'], ['RemindBossView']]);
  // Set before the event, so that the question asked on opening already meets a talk. The end of
  // the talk below keeps the same order.
  isTalking = true;
  popupManager.event('open', new Dialog());
  pass(1000);
  expect(seen()).toEqual([]);
  isTalking = false;
  popupManager.event('close');
  pass(20);
  press((Common.tipsManager.container.children.find((view) => view instanceof RemindBossView) as RemindBossView).__closeBtn);
  // A second quick press meets nobody.
  expect(seen()).toEqual([]);
  // Only after this pause does the next one appear, in the place that the boss has left.
  pass(500);
  expect(seen()).toEqual(['RemindTimeOutView']);
});

test('the call leads to the boss that has returned as his hall does, and to one without a row where his kind lives', () => {
  // `here` and `there` have rows in `configboss`, for maps 8 and 9, and go through `toFight`.
  // `alone` has none, so the player is transferred to where type 1001 is located: map 8, at 12,
  // 10.
  const [type, here, there, alone] = [1001, 100_100_008, 100_100_009, 100_100_007];
  Object.assign(Game.jsons.monstertype, { [type]: { id: type, name: 'Hổ Vương', level: 1, rid: 7, sort: 3 } });
  Object.assign(Game.jsons, { configboss: { [here]: { id: here, refreshmap: 8 }, [there]: { id: there, refreshmap: 9 } } });
  const transfer = vi.fn();
  Object.assign(Logics.mapLogic, { requestTransfer: transfer });
  const fight = vi.spyOn(Logics.fightBossLogic, 'toFight').mockReturnValue();
  // Keeps the conditions for entering from deciding the outcome; just the choice of the way is
  // tested.
  vi.spyOn(Logics.fightBossLogic, 'checkConditionAchieve').mockReturnValue(true);
  Logics.commonLogic.killBossTime = { [here]: 20_200_101_000_000, [there]: 20_200_101_000_000, [alone]: 20_200_101_000_000 };
  for (const monsterId of [here, there, alone]) {
    Common.evtMgr.dispatch(FightBossNotify.MONSTERINFO, [{ monsterId, refreshTime: 0, killerId: 0, killerName: '' }]);
    // Pressed before the next news comes, so each round meets the view of its own boss.
    press(Common.tipsManager.container.children.find((view) => view instanceof RemindBossView)!.__btn);
  }
  expect([transfer.mock.calls, fight.mock.calls]).toEqual([[[8, 12, 10]], [[here], [there]]]);
});
