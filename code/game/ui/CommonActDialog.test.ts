/*
 * Drives an activity hub window through its tabs, pages and closing, on a faked clock. Before each
 * test four activity records, a new module manager and a fresh spy on the system tips are set up.
 * Most tests then open a dialog, end a record, choose a tab or dispatch a module event, and read
 * the list's records, the dialog's children and the tips shown. Pages load asynchronously, so time
 * has to pass before one is looked for.
 */
import { afterAll, beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { stage } from '#engine/Stage';
import { passAll } from '#engine/testTime';
import { actHub } from '#game/activity/actHub';
import type { CommonActivityMainData } from '#game/activity/CommonActivityMainData';
import { content } from '#game/activity/contentTypes';
import { sampleActivity } from '#game/activity/sampleActivity';
import { Common } from '#game/Common';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { openFunctions } from '#game/data/testGame';
import { Logics } from '#game/Logics';
import { onResize } from '#game/main/layers';
import { ModuleBase } from '#game/module/ModuleBase';
import { MissingPage } from '#game/module/PageHost';
import { ModuleManager } from '#game/module/ModuleManager';
import { ModuleEvent } from '#game/ModuleEvent';
import { ActHubDialogUI } from '#layouts/common/ActHubDialogUI';
import { CommonContentPanel } from './CommonContentPanel';
import { progressOf } from './OpenactTableRender';
import { holdPhone } from './phoneSizes';
import { testScreens } from './testScreens';

// Months count from 0, so this is the first of March, 04:00 UTC. With faked timers, loading and
// closing take no real time.
vi.useFakeTimers({ now: Date.UTC(2026, 2, 1, 4) });
afterAll(() => void vi.useRealTimers());

const FUN = GameFunNumber.TREEPLANTDAY;
/**
 * Only the first two kinds have a page source in `beforeEach`; the tests of the late and the slow
 * page set their own.
 */
const [kind, other, late, slow] = [9011, 9012, 9013, 9014];
content(kind, { panel: 'acts.Page' as never });
content(other, { panel: 'acts.OtherPage' as never });
content(late, { panel: 'late.LatePage' as never });
content(slow, { panel: 'slow.SlowPage' as never });

/**
 * Ids in the order in which pages drew them; an id that stands twice was drawn twice.
 */
const drawn: number[] = [];
class Page extends CommonContentPanel {
  override updateAll(): void { drawn.push(this.data.id); }
}
/** At its place it would stand out of the window's foot. */
class OtherPage extends CommonContentPanel {
  /**
   * So tall that the place asked for in the hub, y 180, cannot be kept.
   */
  override get height(): number { return 579; }
}
class EventDialog extends ActHubDialogUI {
  override readonly hub = actHub('TREEPLANTDAY', { panels: { [other]: [7, 180] } });
}

let records: CommonActivityMainData[];
/**
 * Reads the records that the list holds, not the cells that it has drawn.
 */
const tabs = (dialog: EventDialog): number[] => (dialog.__list.array as unknown as CommonActivityMainData[]).map(({ id }) => id);
/**
 * The right edge has to stay where it is while the width changes, so both are measured.
 */
const frameOf = ({ __frame: { x, width } }: EventDialog) => ({ right: x + width, width });
const tips = (): unknown[][] => vi.mocked(Logics.messageLogic.showSystemTips).mock.calls;
/**
 * The window ends at the present server time. An open dialog drops the tab only when
 * `activity_init_end` makes it read the running ones again.
 */
const end = (record: CommonActivityMainData): void => record.setWindow({ startTime: 1, endTime: Common.timMgr.serverTime });

beforeAll(() => testScreens());

beforeEach(() => {
  // Windows of the test before go first, while the manager they were opened with still stands.
  Common.dlgMgr.closeAll();
  openFunctions([FUN]);
  Common.moduleMgr = new ModuleManager();
  Common.moduleMgr.setSources({ acts: { script: async () => ({ module: new ModuleBase() }), screens: async () => ({ Page, OtherPage }) } });
  // Two records share a kind and so a page. With `infotype` 0 no banner opens above it.
  records = [
    [301, kind],
    [302, kind],
    [303, other],
    [304, late],
  ].map(([id, contenttype]) => Object.assign(sampleActivity(FUN, contenttype, { infotype: 0 }), { id }));
  Object.assign(Logics.funnyActLogic.datas()[FUN]!, { list: records });
  // The spy outlives a test, so its calls are cleared; otherwise the counts of tips would add up.
  vi.spyOn(Logics.messageLogic, 'showSystemTips').mockReset();
  drawn.length = 0;
});

// Also covers that a shared page stops hearing the record it showed before, and that a chosen tab
// survives when another one goes.
test('activities of one kind share a page, which follows the one in view and leaves the scene as it was', async () => {
  const dialog = Common.dlgMgr.open(EventDialog, 302);
  const moves: number[] = [];
  // Keeps only the y of each shift, which is enough to tell whether the scene was moved back.
  const scene = { setPosAndRatate: ({ y }: { y: number }) => void moves.push(y), addToTop: false, destroy() {} };
  dialog._scene3D = scene as never;
  await passAll(100);
  const page = dialog.children.find((child) => child instanceof Page);
  expect([tabs(dialog), dialog.activity?.id, drawn, tips()]).toEqual([[301, 302, 303, 304], 302, [302], []]);
  dialog.__list.selectedIndex = 0;
  // The page has turned to 301, so a change of 302 draws nothing and the count stays at 2; the
  // change of 301 below adds the third entry.
  records[1].dispatchChangeEvent();
  const before = drawn.length;
  records[0].dispatchChangeEvent();
  expect([dialog.children.filter((child) => child instanceof Page), before, drawn]).toEqual([[page], 2, [302, 301, 301]]);
  dialog.__list.selectedIndex = 2;
  await passAll(100);
  const second = dialog.children.find((child) => child instanceof OtherPage)!;
  // The frame's foot less its rim lies at 696, and 696 - 579 = 117. That is above the wished 180
  // but still below the upper limit of 116. The first page has left the stage but is not destroyed
  // yet.
  expect([page!.onStage, second.x, second.y]).toEqual([false, 7, 117]);
  // Whichever comes or goes beside it.
  end(records[0]);
  // 303 moves from the third place to the second and stays chosen, as it is found again by its id.
  Common.evtMgr.dispatch(ModuleEvent.activity_init_end);
  expect([tabs(dialog), dialog.activity?.id]).toEqual([[302, 303, 304], 303]);
  dialog.close();
  // Closing takes a while, and the dialog destroys itself with its pages only after that.
  await passAll(700);
  // Each shift of -12 is met by one of +12, so the sum is 0.
  expect([moves.length > 0, moves.reduce((sum, y) => sum + y, 0), page!.destroyed]).toEqual([true, 0, true]);
});

test('tabs go with their activities; without one the window closes', async () => {
  end(records[2]);
  end(records[3]);
  const dialog = Common.dlgMgr.open(EventDialog, 303);
  // The one that was asked for has just ended.
  expect([tabs(dialog), dialog.activity?.id, tips().length]).toEqual([[301, 302], 301, 1]);
  // Measured while two tabs stand, to compare with the frame once the column is gone.
  const { right, width } = frameOf(dialog);
  end(records[0]);
  Common.evtMgr.dispatch(ModuleEvent.activity_init_end);
  expect([tabs(dialog), dialog.activity?.id, tips().length]).toEqual([[302], 302, 1]);
  // The last one needs no tabs beside it.
  expect([dialog.__list.visible, frameOf(dialog).right === right, frameOf(dialog).width < width]).toEqual([false, true, true]);
  // With no activity left the window tells so, which makes the second tip, and closes.
  end(records[1]);
  Common.evtMgr.dispatch(ModuleEvent.activity_init_end);
  await passAll(700);
  expect([dialog.onStage, tips().length]).toEqual([false, 2]);
});

test('links of some windows name a tab by its place', () => {
  class ChannelDialog extends ActHubDialogUI {
    override readonly hub = actHub('TREEPLANTDAY', { byPlace: true });
  }
  // '2' and 1 are places from 0, giving 303 and 302. No tab stands at place 303, so that is taken
  // as an id. 7 is neither, so the first tab opens with a tip.
  const shown = ['2', 1, 303, 7].map((asked) => {
    const { activity } = Common.dlgMgr.open(ChannelDialog, asked);
    return [activity?.id, tips().length];
  });
  expect(shown).toEqual([[303, 0], [302, 0], [303, 0], [301, 1]]);
});

test('links of other windows name a tab of the page that the window begins with', async () => {
  // An object is no number, so no activity counts as asked for: the first tab opens and no tip
  // appears.
  const dialog = Common.dlgMgr.open(EventDialog, { part: 2 });
  await passAll(100);
  const page = dialog.children.find((child) => child instanceof Page) as Page;
  expect([page.part, dialog.activity?.id, tips()]).toEqual([2, 301, []]);
  // The part is handed over once; the same page, placed again for 302, gets none.
  dialog.__list.selectedIndex = 1;
  expect([page.part, dialog.activity?.id]).toEqual([undefined, 302]);
});

test('a page that does not come says so, and comes when it is asked for again', async () => {
  // Read at each request for the screens, so a second try can succeed.
  let isBroken = true;
  class LatePage extends Page {}
  Common.moduleMgr.setSources({ late: { script: async () => ({ module: new ModuleBase() }), screens: async () => {
    if (isBroken) throw new Error('the line is down');
    return { LatePage };
  } } });
  const dialog = Common.dlgMgr.open(EventDialog, 304);
  const shown = <T extends object>(Kind: new (...values: never[]) => T): T | undefined =>
    dialog.children.find((child) => child instanceof Kind) as T | undefined;
  await passAll(10_000);
  const missing = shown(MissingPage)!;
  isBroken = false;
  // The last child of the missing page is what asks for it again.
  missing.children.at(-1)!.event('click');
  await passAll(10_000);
  expect([missing.destroyed, shown(LatePage) !== undefined]).toEqual([true, true]);
});

test('who has turned back to a page that he knows stays there when the other one comes', async () => {
  class SlowPage extends Page {}
  const screens = async () => {
    await new Promise((come) => setTimeout(come, 1000));
    return { SlowPage };
  };
  Common.moduleMgr.setSources({ slow: { script: async () => ({ module: new ModuleBase() }), screens } });
  records[3].contenttype = slow;
  const dialog = Common.dlgMgr.open(EventDialog, 301);
  await passAll(100);
  // Chooses the slow page and turns back before its second has passed.
  for (const place of [3, 0]) dialog.__list.selectedIndex = place;
  await passAll(3000);
  // `SlowPage` is a `Page` too, so the constructors tell which one stands there.
  expect(dialog.children.filter((child) => child instanceof Page).map(({ constructor }) => constructor)).toEqual([Page]);
});

test('a tab tells how many targets are reached where its row asks for it', async () => {
  // Only this record asks for the count; the second tab keeps its bare name.
  Object.assign(records[0], { progress: 1 });
  const dialog = Common.dlgMgr.open(EventDialog, 302);
  await passAll(100);
  const labels = [0, 1].map((place) => (dialog.__list.getCell(place) as unknown as { __btn1: { label: string } }).__btn1.label);
  expect(labels).toEqual(['Tích Lũy Nạp (2/3)', 'Tích Lũy Nạp']);
});

test('on phones its frame fills the screen, so that letters are as large as they can be', async () => {
  // The layout follows only with `onResize`, here and when the phone is let go; `finally` keeps a
  // failure from leaving later tests on a phone.
  holdPhone(true);
  onResize();
  try {
    const { __frame: frame } = Common.dlgMgr.open(EventDialog);
    await passAll(700);
    const [top, bottom] = [0, frame.height].map((y) => frame.localToGlobal({ x: 0, y }).y);
    expect((bottom - top) / stage.height).toBeGreaterThan(0.95);
  } finally {
    holdPhone(false);
    onResize();
  }
});

test('midnight closes the window', async () => {
  const dialog = Common.dlgMgr.open(EventDialog);
  Common.evtMgr.dispatch(ModuleEvent.closedialog);
  await passAll(700);
  expect(dialog.onStage).toBe(false);
});

// Reached are the first `days` rewards and the last two: with 2 that makes 4 of 8. For 107 the
// last two do not count, and the total shown grows from 3 to 6 once 3 days are reached.
test.each([
  [107, 2, '(2/3 ngày)'],
  [107, 3, '(3/6 ngày)'],
  [100, 2, '(4/8)'],
])('the tab of activity %i counts %i days, and of others all that he has reached: %s', (id, days, words) => {
  // The last two are no days.
  const rewards = Array.from({ length: 8 }, (_, i) => ({ checkAcheive: () => i < days || i > 5, checkCanView: () => true }));
  expect(progressOf({ id, rewards: () => rewards } as unknown as CommonActivityMainData)).toBe(words);
});
