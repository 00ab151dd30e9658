/*
 * Builds the main screen with real views at many page sizes, lets replaced time pass, and checks
 * by hit tests and rectangles that nothing covers what must be pressed or read. Each test calls
 * `begin` first, which clears the stage and logs in anew; then it adds its views, waits with
 * `pass` and looks at where they stand. Stage, `Game`, `Logics` and the clock are shared by all
 * tests, so a spy that changes the state of play is mostly restored before the check. The helpers
 * at the end walk the tree from the layers down to single buttons.
 */
import { fileURLToPath } from 'node:url';
import { afterAll, beforeAll, describe, expect, test, vi } from 'vitest';
import { Button } from '#engine/Button';
import { Events } from '#engine/Events';
import { Sprite } from '#engine/Sprite';
import { stage } from '#engine/Stage';
import { pass } from '#engine/testTime';
import { BossTraceView } from '#game/boss/ui/BossTraceView';
import { FightClockView } from '#game/arena/ui/FightClockView';
import { Common } from '#game/Common';
import { DuplicateExitButton, DungeonTraceView } from '#game/dungeon/ui/onMap';
import { mapTrace } from '#game/dungeon/mapPanels';
import { EventTraceView } from '#game/eventmap/ui/EventTraceView';
import { EnermyTargetView } from '#game/fight/EnermyTargetView';
import { ReBoinInwildPanel } from '#game/fight/ReBoinInwildPanel';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { GuideArrow } from '#game/managers/GuideArrow';
import { screenRectangle } from '#game/managers/LayoutManager';
import { MapInfoView } from '#game/map/ui/MapInfoView';
import { MobileMapInfoView } from '#game/map/ui/MobileMapInfoView';
import { AutoMarkerView } from '#game/map/ui/AutoMarkerView';
import { TargetBossView } from '#game/target/TargetBossView';
import { ComDupLicateTopView } from '#game/ui/leave/ComDupLicateTopView';
import { ComKuaFuLeaveTopView } from '#game/ui/leave/ComKuaFuLeaveTopView';
import { CommonButton } from '#game/ui/button/CommonButton';
import { screenSamples } from '#game/ui/screenSamples';
import { testScreens } from '#game/ui/testScreens';
import { CommonBubbleView } from '#game/ui/tips/CommonBubbleView';
import { MarqueeText } from '#game/message/MarqueeText';
import { PowerUpdateView } from '#game/message/PowerUpdateView';
import { ModuleEvent } from '#game/ModuleEvent';
import { WorldEvent } from '#game/WorldEvent';
import { loadFolder } from '#sandbox/loadFolder';
import type { Feature } from '#sandbox/server/Feature';
import { openFunctions } from '#sandbox/server/functions';
import { Tables } from '#sandbox/tables/Tables';
import { grounds } from '#sandbox/maps';
import { ScreenLayer } from './ScreenLayer';
import { AutoFightView } from './AutoFightView';
import { ActivityExtView } from './ActivityExtView';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { functionTable } from './functionTable';
import { IconRowsBase } from './IconRowsBase';
import { loadPhone } from './phone';
import { placeReminder } from './placeReminder';
import { areaOf, arrangeScreen, standAs } from './screenPlan';
import { covers, standingGround, targetFrame } from './screenSpace';
import { TeamInviteView } from '#game/team/ui/TeamInviteView';
import { ActHallEnterView } from '#modules/acthall/ui/ActHallEnterView';
import { ActNoticeView } from '#modules/actnotice/ui/index';
import { CampWarfareTopTimeView } from '#modules/campwarfare/ui/index';
import { BossRefreshItemView } from '#modules/fightboss/ui/BossRefreshItemView';
import { GetAndUseView } from '#modules/package/ui/GetAndUseView';
import { MainSpeSkillView } from '#modules/skill/ui/MainSpeSkillView';
import { HideRemindView } from '#modules/systemset/ui/HideRemindView';
import { samples as talks } from '#modules/task/samples';
import { samples as events } from '#modules/acthall/samples';
import { DaramTaskPanel } from '#modules/task/ui/DaramTaskPanel';
import { NPCDialog } from '#modules/task/ui/NPCDialog';
import { SituationAsidePanel } from '#modules/task/ui/SituationAsidePanel';
import { TaskPanel } from '#modules/task/ui/TaskPanel';
import { TimerBar } from '#modules/task/ui/TimerBar';
import { TiyanView } from '#modules/vipcard/ui/TiyanView';

const place = { x: 1, y: 1 };
/**
 * One shape serves for every map, told apart by its id alone. Sides, node and columns belong
 * together: 128 columns of 32 make the 4096 of the width.
 */
const ground = {
  theme: 'town',
  width: 4096,
  height: 4096,
  node: 32,
  columns: 128,
  rows: 128,
  spawn: place,
  npcs: [place],
  camps: [{ ...place, radius: 5 }],
  transports: [place],
  jumps: [],
};
/** Pages, and phones' pages as they are laid out. */
const sizes = {
  '1920x1080': [1920, 1080],
  '1600x900': [1600, 900],
  '1440x900': [1440, 900],
  '1366x768': [1366, 768],
  '1366x625': [1366, 625],
  '1280x720': [1280, 720],
  '667x375 by touch': [1440, 810],
  '720x360 by touch': [1440, 720],
  '740x360 by touch': [1480, 720],
  '812x375 by touch': [1559, 720],
  '915x412 by touch': [1599, 720],
  '1024x768 by touch': [1440, 1080],
} as const;
/**
 * The key's ending alone makes a page a phone: a new entry in `sizes` without it is tested as a
 * desktop, whatever its numbers.
 */
const isPhone = (size: string): boolean => size.endsWith('touch');

/**
 * `coveredIn` prefers a hit area to the node's own size. With this one it tries the points (46,
 * 55), (18.4, 22) and (73.6, 88) of an icon.
 */
const ICON = { x: 0, y: 0, width: 92, height: 110 };

type Screen = new () => Sprite;
interface Moment {
  /** What stands on the screen at the same time, besides the screen's own parts. */
  views: readonly Screen[];
  /** Of them those that must be seen. */
  seen: readonly Screen[];
  /** The map has a panel. */
  isInside?: boolean;
  /** Activities are folded away there. */
  isFolded?: boolean;
}
/**
 * Being built is enough to write `hintBubble` into the shared logic, so the bubble has something
 * to tell wherever the list of reminders is used.
 */
class PackBubble extends CommonBubbleView {
  constructor() {
    super();
    Logics.commonLogic.hintBubble = 1;
  }
}
/**
 * `samples` is searched by class name, which is `Speech` here and not `NPCDialog`; the words
 * therefore come through the getter, which asks for a new sample at each reading.
 */
class Speech extends NPCDialog {
  override get data(): ReturnType<typeof talks.NPCDialog> { return talks.NPCDialog(); }
}
/**
 * The getter fixes which rows are visible, whatever the view itself decides later. The empty
 * setter is needed: in a module, assigning to a property that has only a getter throws.
 */
class Foes extends EnermyTargetView {
  constructor() {
    super();
    // Two attack him.
    for (const [i, row] of this.children.entries()) Object.defineProperty(row, 'visible', { get: () => i < 2, set() {} });
  }
}
/**
 * No moment demands any of these but the town, which demands `ActHallEnterView`. The others may
 * wait for their turn, but whichever is visible has to be free like everything else.
 */
const reminders = [ActHallEnterView, GetAndUseView, PackBubble, TiyanView];
/**
 * The way out has to stay first: the test of the ways back to life takes it by its position, right
 * after the map's panel.
 */
const fight = [DuplicateExitButton, TargetBossView, AutoFightView, AutoMarkerView, MainSpeSkillView, TeamInviteView];
/**
 * Views are added in the order in which they stand here. An entry in `seen` is content with one
 * visible view of its class, so of the town's two invitations the second may wait for the first.
 * The list of `boss` is used again by the test of the boss that one fights.
 */
const moments: Record<string, Moment> = {
  town: {
    views: [TaskPanel, ActNoticeView, AutoMarkerView, TeamInviteView, TeamInviteView, ...reminders],
    seen: [TaskPanel, ActHallEnterView, TeamInviteView],
  },
  boss: {
    views: [BossTraceView, BossRefreshItemView, TaskPanel, ActNoticeView, ComKuaFuLeaveTopView, ...fight, ...reminders],
    seen: [DuplicateExitButton, BossTraceView, BossRefreshItemView, TargetBossView],
    isInside: true,
  },
  event: {
    views: [EventTraceView, TaskPanel, ActNoticeView, ...fight, ...reminders],
    seen: [DuplicateExitButton, EventTraceView, TargetBossView],
    isInside: true,
  },
  war: {
    views: [EventTraceView, Foes, ...fight.filter((View) => View !== TeamInviteView), ...reminders],
    seen: [DuplicateExitButton, EventTraceView, TargetBossView, Foes],
    isInside: true,
  },
  camps: {
    views: [EventTraceView, CampWarfareTopTimeView, ...fight, ...reminders],
    seen: [DuplicateExitButton, EventTraceView, TargetBossView, CampWarfareTopTimeView],
    isInside: true,
    isFolded: true,
  },
  dungeon: {
    views: [DungeonTraceView, ComDupLicateTopView, ...fight, ...reminders],
    seen: [DuplicateExitButton, DungeonTraceView, ComDupLicateTopView],
    isInside: true,
  },
  arena: { views: [FightClockView, ...fight, ...reminders], seen: [DuplicateExitButton, FightClockView, TargetBossView], isFolded: true },
  opening: { views: [DaramTaskPanel, Speech], seen: [Speech] },
  talk: { views: [TaskPanel, ActNoticeView, TeamInviteView, Speech], seen: [Speech, TeamInviteView] },
};

/**
 * Functions by class name, each giving the properties that are assigned to a new view. Where two
 * collections know the same name the later one counts: `talks` before `events`, and both before
 * `screenSamples`.
 */
const samples = { ...screenSamples, ...events, ...talks } as typeof screenSamples;
let tables: Record<string, Record<number, object>>;

beforeAll(async () => {
  // Only these four are replaced. Promises and Node's other ways of waiting stay real, or the
  // loading awaited below might never end.
  vi.useFakeTimers({ toFake: ['performance', 'Date', 'setTimeout', 'clearTimeout'] });
  const loaded = await Tables.load(Object.keys(grounds).map((id) => ({ ...ground, id: Number(id) })) as never);
  // The path is taken from this module and not from the working directory, so the tests find the
  // folder wherever they are started.
  const features = await loadFolder<{ feature: Feature }>(fileURLToPath(new URL('../../../sandbox/features', import.meta.url)));
  openFunctions(loaded, [...features.values()].map(({ feature }) => feature));
  // Read only after `openFunctions` has had the tables, so that what it may change in them reaches
  // the screens. For a name in both groups the one from `modules` counts.
  tables = { ...loaded.all('res'), ...loaded.all('modules') } as never;
});
// The real clock comes back last: whatever the views do to their timers while they are removed
// still meets the replaced ones.
afterAll(() => {
  stage.onMobile = false;
  stage.removeChildren(true);
  vi.useRealTimers();
});

// Twelve sizes with nine moments each make 108 tests. Each builds its own screen, so none needs
// another to have run before it.
describe.each(Object.entries(sizes))('on a page of %s', (size, [width, height]) => {
  test.each(Object.entries(moments))(
    '%s: all that can be pressed is free, and what counts is seen',
    async (_name, { views, seen, isInside = false, isFolded = false }) => {
      await begin(size, width, height, isInside);
      const { mainScreenLogic } = Logics;
      mainScreenLogic.showIcons(!isFolded);
      for (const View of views) {
        // The sample is assigned before the view is added, so its data are there when it is first
        // shown. Without a sample `Object.assign` gets undefined and leaves the view as it was
        // built.
        const view: Sprite = Object.assign(new View(), samples[View.name]?.());
        if (view instanceof Speech) Game.dlgSprite.addChild(view);
        else mainScreenLogic.addViewClean(view);
      }
      // Told once all views are there, so that the arrangement is tried with the whole crowd and
      // not only step by step as they came.
      Common.evtMgr.dispatch(ModuleEvent.gameResizeChange);
      // Far longer than the 400 ms for which the reminders' place stays empty between two of them,
      // so the check does not fall into such a gap.
      pass(3000);
      // Both kinds of failure go into one text, a line for each. Comparing it with the empty text
      // shows all that is wrong on this page at once, not only the first.
      expect(
        [...coveredOn(stage), ...seen.filter((Wanted) => !tops(stage).some((view) => view instanceof Wanted)).map(({ name }) => `${name} is not seen`)].join(
          '\n',
        ),
      ).toBe('');
    },
  );
});

/** The main screen of somebody to whom all functions are open. */
async function begin(size: string, width: number, height: number, isInside = false): Promise<void> {
  // Whatever the test before has left goes first, while `onMobile` still has the value with which
  // it was built.
  stage.removeChildren(true);
  stage.onMobile = isPhone(size);
  // Asked for after `onMobile` is set and before any view is built, on desktop pages too.
  await loadPhone();
  testScreens(tables);
  stage.size(width, height);
  // A camera is needed even without a map: the role's room is reckoned as `Game.scaleHeight`
  // divided by `viewHeight`, which therefore must not be 0. Here the world's view is as large as
  // the page.
  Object.assign(Common, { mapCamera: { viewWidth: width, viewHeight: height, projectToScreen: () => ({ x: 0, y: 0 }) } });
  vi.spyOn(Logics.distributeLogic, 'isFunctionOpen').mockReturnValue(true);
  // Stands for the panel of a map, whether or not the test adds one. `isInside` has to agree with
  // the views that are added afterwards.
  vi.spyOn(mapTrace, 'isShown', 'get').mockReturnValue(isInside);
  // Whoever knows the game has some minutes between two reminders.
  Game.player.level = 99;
  Logics.execute(WorldEvent.initLogin);
  Logics.execute(WorldEvent.loginOk);
  const { mainScreenLogic } = Logics;
  Game.uiSprite.addChild(new (isPhone(size) ? MobileMapInfoView : MapInfoView)());
  // Not every function has an icon. Where `registerIcon` gives nothing, the flag goes to an object
  // that nobody keeps.
  for (const { id } of functionTable.rows()) Object.assign(mainScreenLogic.registerIcon(id) ?? {}, { isShow: true });
}

test('behind a page reminders stay in sight, also the first time', async () => {
  await begin('812x375 by touch', ...sizes['812x375 by touch']);
  const view: Sprite = Object.assign(new ActHallEnterView(), samples.ActHallEnterView?.());
  Logics.mainScreenLogic.addViewClean(view);
  Common.dlgMgr.isPageSeen = true;
  Common.evtMgr.dispatch(ModuleEvent.pageseen);
  // Put back before the check, so that a failure does not leave the following tests behind a page.
  // No time passes since the event: a layer that only fades in would still be below 1 here.
  Common.dlgMgr.isPageSeen = false;
  expect((view.parent as Sprite).alpha).toBe(1);
});

test.each(Object.entries(sizes))(
  'on a page of %s the functions of a collection can all be pressed, and the way out of a map',
  async (size, [width, height]) => {
    await begin(size, width, height);
    const { mainScreenLogic } = Logics;
    const exit = new DuplicateExitButton();
    for (const view of [new TaskPanel(), exit]) mainScreenLogic.addViewClean(view);
    pass(3000);
    let most = 0;
    for (const fun of [GameFunNumber.OFFERS, GameFunNumber.GIFTS, GameFunNumber.NEWISLANDCOLLECTION, GameFunNumber.LOOKS]) {
      const button = mainScreenLogic.getCommonBtnByFunID(fun);
      // A function may have no icon on this kind of page, or one that is not in sight; it is
      // passed over. The check of `most` after the loop sees to it that not all of them are.
      if (!button?.onStage) continue;
      ActivityExtView.forget();
      mainScreenLogic.showExtButton(button, true);
      const panel = button.getChildByName('ActivityExtView')!;
      most = Math.max(most, panel.numChildren);
      // The way out is looked at again for each collection, since an open panel may lie over it
      // although nothing in the panel itself is covered.
      expect([...coveredIn(panel, panel), ...coveredIn(exit, exit)]).toEqual([]);
    }
    // Keeps the loop from passing with nothing tried: if every button were passed over, `most`
    // would still be 0.
    expect(most).toBeGreaterThan(12);
  },
);

test('on a phone whoever begins to speak leaves an open collection alone, and comes when it closes', async () => {
  await begin('812x375 by touch', 1559, 720);
  pass(3000);
  const { mainScreenLogic } = Logics;
  const button = mainScreenLogic.getCommonBtnByFunID(GameFunNumber.OFFERS)!;
  ActivityExtView.forget();
  mainScreenLogic.showExtButton(button, true);
  const panel = button.getChildByName('ActivityExtView')!;
  const speech = Game.dlgSprite.addChild(new Speech());
  pass(100);
  expect([coveredIn(panel, panel), speech.visible]).toEqual([[], false]);
  // Closes the collection. The speech has waited for that, as `talk` is marked `overIcons`, and
  // has to be there 100 ms later without being added again.
  panel.removeSelf();
  pass(100);
  // Only the icons below him give way, and whoever was reaching for one presses nothing behind it.
  const [icons, own] = [mainScreenLogic.iconAreas, screenRectangle(speech, Common.GLOBAL_UI_SCALE)];
  // An icon counts as gone when `stoodAt` still knows its middle.
  const gone = icons.filter(({ x, y, width, height }) => mainScreenLogic.stoodAt(x + width / 2, y + height / 2));
  // The last pair is the strict one: those gone must be exactly those under the speech, no more
  // and no fewer. That there are some at all is checked apart, since two empty lists would be
  // equal as well.
  expect([speech.visible, isSeen(button), gone.length > 0, gone]).toEqual([true, true, true, icons.filter((area) => covers(area, own))]);
  expect(coveredIn(speech, speech)).toEqual([]);
  // The drawer with all functions is such a collection, too.
  const heard = [0, 1].map(() => {
    // The first switch opens the drawer and the speech goes; the second closes it and the speech
    // is back. Hence false, then true.
    mainScreenLogic.onMobileSwitch();
    pass(100);
    return speech.visible;
  });
  expect(heard).toEqual([false, true]);
  speech.removeSelf();
  pass(100);
  expect(mainScreenLogic.giveWay([])).toBe(false);
});

// In `parts` the talk comes before the tasks, and the tasks are marked `waits`: without a free
// place they are not shown at all. A page 720 high has none left for them, one 1080 high has.
test.each([
  ['812x375 by touch', false],
  ['1024x768 by touch', true],
] as const)('on a page of %s the tasks stay where there is room beside a talk', async (size, areSeen) => {
  const [width, height] = sizes[size];
  await begin(size, width, height);
  const tasks = new TaskPanel();
  Logics.mainScreenLogic.addViewClean(tasks);
  const speech = Game.dlgSprite.addChild(new Speech());
  pass(1000);
  expect([speech.visible, tasks.visible]).toEqual([true, areSeen]);
});

test.each(Object.entries(sizes))('on a page of %s nothing covers the ways back to life', async (size, [width, height]) => {
  await begin(size, width, height, true);
  const { mainScreenLogic } = Logics;
  // Only the first two of all that are added are needed later: the map's panel, and the way out,
  // which leads the list `fight`.
  const [trace, exit] = [BossTraceView, ...fight, ...reminders].map((View: Screen) => {
    const view: Sprite = Object.assign(new View(), samples[View.name]?.());
    mainScreenLogic.addViewClean(view);
    return view;
  });
  const panel = ReBoinInwildPanel.getView();
  const gain = Game.guideSprite.addChild(new PowerUpdateView());
  pass(1000);
  expect(coveredIn(panel, panel)).toEqual([]);
  // A gain that is not shown passes. One that is shown has to stand wholly above or below the
  // panel; being beside it would not do, as only heights are compared.
  expect(gain.visible && gain.y < panel.y + panel.height && panel.y < gain.y + gain.height).toBe(false);
  // Nor does what they push away cover the way out.
  expect(trace.x < exit.x + exit.width && exit.x < trace.x + trace.width && trace.y < exit.y + exit.height && exit.y < trace.y + trace.height).toBe(false);
  panel.closeView();
});

test('between two reminders no other hint flashes up', async () => {
  await begin('1920x1080', 1920, 1080);
  const [first, next, advice] = Array.from({ length: 3 }, () => new Sprite().size(200, 100));
  // Neither is on the stage yet, so this only begins to listen; each joins the queue when it is
  // shown. `placeReminder` asks to be called before a view is added.
  for (const view of [first, next]) placeReminder(view);
  standAs(advice, 'advice');
  for (const view of [first, advice]) Game.uiSprite.addChild(view);
  // Lets time pass first and looks then, so the order of the calls below is the order of events.
  const isSeen = (ms: number): boolean => {
    pass(ms);
    return advice.visible;
  };
  const seen = [isSeen(1500)];
  first.removeSelf();
  seen.push(isSeen(400));
  Game.uiSprite.addChild(next);
  seen.push(isSeen(1500));
  next.removeSelf();
  // The two last looks are 400 and 1200 ms after the second reminder has left. At 400 the advice
  // must still be hidden, as it was in the gap between the two; only when nobody follows may it
  // come.
  expect([...seen, isSeen(400), isSeen(800)]).toEqual([false, false, false, false, true]);
});

test.each(Object.entries(sizes))('on a page of %s a change of power is told beside the lent skill', async (size, [width, height]) => {
  await begin(size, width, height);
  const { mainScreenLogic } = Logics;
  const [skill] = [MainSpeSkillView, AutoFightView, TaskPanel].map((View: Screen) => {
    const view: Sprite = Object.assign(new View(), samples[View.name]?.());
    mainScreenLogic.addViewClean(view);
    return view;
  });
  const gain = Game.guideSprite.addChild(new PowerUpdateView());
  pass(1000);
  // Of the skill the part from 98 to 226 right of its x counts, of the gain a height of 98. With
  // the skill at 700 the gain has to begin at 926 or later, end at 798 or earlier, or stand above
  // it.
  expect([skill.visible, gain.visible, gain.x >= skill.x + 226 || gain.x + gain.width <= skill.x + 98 || gain.y + 98 <= skill.y]).toEqual([true, true, true]);
});

test.each(Object.entries(sizes))('on a page of %s a change of power is told beside what the role is at, not over it', async (size, [width, height]) => {
  await begin(size, width, height);
  Logics.mainScreenLogic.addViewClean(new TaskPanel());
  const gain = Game.guideSprite.addChild(new PowerUpdateView());
  const bar = new TimerBar();
  // Two seconds, of which one passes before the check: the bar still stands then.
  bar.setData({ seconds: 2, text: 'Đang hái thuốc', task: 0, item: 0, actor: 0, done: () => undefined });
  Game.dlgSprite.addChild(bar);
  pass(1000);
  const over = gain.x < bar.x + bar.width && bar.x < gain.x + 520 && gain.y + 8 < bar.y + bar.height && bar.y < gain.y + 8 + gain.__ground.height;
  expect([gain.visible, over]).toEqual([true, false]);
});

test.each(Object.entries(sizes).filter(([size]) => !isPhone(size)))(
  'on a page of %s a change of power lies over no icon during a talk',
  async (size, [width, height]) => {
    await begin(size, width, height);
    // With a dialog open and somebody speaking, `isWindowOpen` depends on the mask alone. So the
    // gain is placed as in a talk, not as above a window.
    const talks = [vi.spyOn(Common.dlgMgr, 'isOpenDlg').mockReturnValue(true), vi.spyOn(Logics.npcLogic, 'isTalking', 'get').mockReturnValue(true)];
    Game.dlgSprite.addChild(new Speech());
    const gain = Game.guideSprite.addChild(new PowerUpdateView());
    pass(1000);
    const icons = Logics.mainScreenLogic.iconAreas;
    // The gain counts from 8 to 98 below its y and in its whole width. Edges that merely touch do
    // not count as lying over each other.
    const over = icons.filter(
      ({ x, y, width: w, height: h }) => gain.visible && x < gain.x + gain.width && gain.x < x + w && y < gain.y + 98 && gain.y + 8 < y + h,
    );
    talks.forEach((one) => one.mockRestore());
    // Without any icon the second check would prove nothing.
    expect([icons.length > 0, over]).toEqual([true, []]);
  },
);

test.each(Object.entries(sizes).filter(([size]) => isPhone(size)))(
  'on a page of %s the lent skill stays beside what the role does, and reminders are seen meanwhile',
  async (size, [width, height]) => {
    await begin(size, width, height);
    // The view must not decide for itself meanwhile: the box and the time, made visible by hand
    // below, stay so until the screen has been arranged with them.
    const refresh = vi.spyOn(MainSpeSkillView.prototype, 'refresh').mockReturnValue(undefined);
    const [skill, , reminder] = [MainSpeSkillView, AutoFightView, GetAndUseView].map((View: Screen) => {
      const view: Sprite = Object.assign(new View(), samples[View.name]?.());
      Logics.mainScreenLogic.addView(view);
      return view;
    });
    (skill as MainSpeSkillView).__box.visible = (skill as MainSpeSkillView).__labelTime.visible = true;
    pass(1500);
    arrangeScreen();
    refresh.mockRestore();
    // Where `Game.scaleWidth` is 1440 the plan puts the middle of the signs at 720 - 631 - 165 =
    // -76 from the screen's middle. They then end at 809, which leaves the 631 at the right edge
    // that the skill and its box take.
    expect([reminder.visible, areaOf('skill')!.x > areaOf('doing')!.x]).toEqual([true, true]);
  },
);

test.each(Object.entries(sizes))('on a page of %s a line of the story and a note can both be read', async (size, [width, height]) => {
  await begin(size, width, height);
  const [line, note] = [SituationAsidePanel, HideRemindView].map((View: Screen) => {
    const view = new View();
    Logics.mainScreenLogic.addView(view);
    return view;
  });
  pass(1000);
  // Of the line only the stretch from 90 to 670 right of its x counts, so a note may reach into
  // its margins. In height both count whole.
  const covers = line.x + 90 < note.x + note.width && note.x < line.x + 670 && line.y < note.y + note.height && note.y < line.y + line.height;
  expect([line.visible, note.visible, covers]).toEqual([true, true, false]);
});

test.each(Object.entries(sizes))('on a page of %s running news cover no icon, no plate, no bar and no words', async (size, [width, height]) => {
  await begin(size, width, height);
  for (const View of [AutoFightView, MainSpeSkillView] as Screen[]) Logics.mainScreenLogic.addView(new View());
  const news = Game.tipsSprite.addChild(new MarqueeText());
  pass(1000);
  // The role is left out, because news may run over him. `areaOf` may know no place for the signs
  // or the skill, which is why the filter below asks for `one` first.
  const taken = [...standingGround().filter((one) => !one.isRole), areaOf('doing'), areaOf('skill')];
  expect([news.visible, taken.filter((one) => one && covers(one, news))]).toEqual([true, []]);
});

test.each(Object.entries(sizes))('on a page of %s running news leave free what somebody says', async (size, [width, height]) => {
  await begin(size, width, height);
  const talking = vi.spyOn(Logics.npcLogic, 'isTalking', 'get').mockReturnValue(true);
  const speech = Game.dlgSprite.addChild(new Speech());
  const news = Game.tipsSprite.addChild(new MarqueeText());
  pass(1000);
  talking.mockRestore();
  // The speech has to be there; the news may also be hidden, since `news` waits where it finds no
  // place.
  expect([speech.visible, news.visible && covers(speech, news)]).toEqual([true, false]);
});

test('while somebody speaks news do not run over his face when a line of the story has their place', async () => {
  await begin('1600x900', 1600, 900);
  const talking = vi.spyOn(Logics.npcLogic, 'isTalking', 'get').mockReturnValue(true);
  const speech = Game.dlgSprite.addChild(new Speech());
  const line = Game.uiSprite.addChild(new SituationAsidePanel());
  const news = Game.tipsSprite.addChild(new MarqueeText());
  pass(1000);
  talking.mockRestore();
  // On a page 900 high the row at 120 keeps the lowest 900 - 258 = 642 free, so it cannot move
  // down below the line of the story. What remains is the foot of the screen, beneath the speech.
  expect([line.visible, news.visible, news.y > line.y && news.y < speech.y + speech.height]).toEqual([true, true, false]);
});

test.each([
  { what: 'beside the player\'s plate', x: 560, y: 10 },
  { what: 'on the bars', x: 900, y: 920 },
])('the guide\'s words at a button $what cover nothing that stands there', async ({ x, y }) => {
  await begin('1920x1080', 1920, 1080);
  // `begin` has shown them all. They are hidden again here, and the second that follows lets the
  // screen settle before the button is added.
  for (const { id } of functionTable.rows()) Object.assign(Logics.mainScreenLogic.registerIcon(id) ?? {}, { isShow: false });
  pass(1000);
  const { hotSpotManager } = Common;
  hotSpotManager.gameInit();
  hotSpotManager.registerHotspot('corner', Game.uiSprite.addChild(new Sprite()).size(70, 70).pos(x, y), 'Nhấn vào đây');
  hotSpotManager.pointerToSpot('corner');
  const { __plate: words } = Game.guideSprite.children.find((view) => view instanceof GuideArrow)!;
  // The words at the button are compared with all that stands there, the role included: unlike in
  // the test of the running news, nothing is left out.
  const covered = standingGround().filter(
    (one) => one.x < words.x + words.width && words.x < one.x + one.width && one.y < words.y + words.height && words.y < one.y + one.height,
  );
  expect(covered).toEqual([]);
  hotSpotManager.pointerToSpot();
});

test('what can wait is not seen while players fight him, and comes afterwards', async () => {
  await begin('1920x1080', 1920, 1080);
  const isThere = vi.spyOn(Logics.mapLogic, 'isWarMap').mockReturnValue(true);
  const [reminder, trial] = [GetAndUseView, TiyanView].map((View: Screen): Sprite => Object.assign(new View(), samples[View.name]?.()));
  const seen = (): boolean[] => [reminder.visible, trial.visible];
  const seenAs: boolean[][] = [];
  for (const view of [reminder, trial]) Logics.mainScreenLogic.addViewClean(view);
  pass(50_000);
  seenAs.push(seen());
  isThere.mockReturnValue(false);
  // While nobody may be seen the queue looks again every 5000 ms, so within 6000 ms there is at
  // least one look after the fight has ended.
  pass(6000);
  seenAs.push(seen());
  // Afterwards only one of the two is there: both are calm, and of such things one is seen at a
  // time.
  expect(seenAs).toEqual([[false, false], [true, false]]);
});

test.each(Object.entries(sizes))('on a page of %s one sees the boss that one fights', async (size, [width, height]) => {
  await begin(size, width, height, true);
  const { mainScreenLogic, targetLogic } = Logics;
  const boss = vi.spyOn(targetLogic, 'boss', 'get').mockReturnValue({} as never);
  // The icons stay folded until `end` is called, which happens only after everything has been
  // measured.
  const end = mainScreenLogic.foldIcons();
  // Who has been asked by others decides at once: on low pages his question may lie there beside a clock.
  const views = [...moments.boss.views.filter((View) => View !== TeamInviteView), ComDupLicateTopView, PowerUpdateView].map((View: Screen) => {
    const view: Sprite = Object.assign(new View(), samples[View.name]?.());
    mainScreenLogic.addViewClean(view);
    return view;
  });
  Common.evtMgr.dispatch(ModuleEvent.gameResizeChange);
  pass(3000);
  // He stands round the middle, between his bar and the player's own.
  const frame = targetFrame();
  // The space that has to stay free: 170 to either side of the middle, from 24 below the target's
  // frame to 60 below the middle. On a page 1080 high it ends at 600.
  const [half, top, foot] = [170, frame.y + frame.height + 24, Game.scaleHeight / 2 + 60];
  // `localToGlobal` answers in the stage's units, while the plan's numbers are in the scaled ones.
  // With a scale of 0.5 a point at 480 on the stage is at 960 here.
  const ui = Common.GLOBAL_UI_SCALE;
  const before = views.filter((view) => {
    const [from, to] = [{ x: 0, y: 0 }, { x: view.width, y: view.height }].map((point) => view.localToGlobal(point));
    return (
      !(view instanceof TargetBossView) &&
      view.onStage &&
      isSeen(view) &&
      from.x / ui < Game.scaleWidth / 2 + half &&
      to.x / ui > Game.scaleWidth / 2 - half &&
      from.y / ui < foot &&
      to.y / ui > top
    );
  });
  // Has to be read before the boss is taken away and the icons unfold, as the frame depends on
  // him.
  const hasBar = views.some((view) => view instanceof TargetBossView && isSeen(view));
  end();
  boss.mockRestore();
  expect([...before.map(nameOf), ...(hasBar ? [] : ['no bar'])].join()).toBe('');
});

test('in a narrow window the frame of a boss stands above the fight, beside the panel of his map', async () => {
  // The name is in no list; it only has to lack the phone's ending. The layout is 666 high, so the
  // foot of the frame has to be above 333.
  await begin('1000x620', 1075, 666, true);
  const boss = vi.spyOn(Logics.targetLogic, 'boss', 'get').mockReturnValue({} as never);
  const [frame] = [TargetBossView, DuplicateExitButton, BossTraceView].map((View: Screen) => {
    const view: Sprite = Object.assign(new View(), samples[View.name]?.());
    Logics.mainScreenLogic.addViewClean(view);
    return view;
  });
  pass(1000);
  boss.mockRestore();
  expect(frame.y + targetFrame().height).toBeLessThan(Game.scaleHeight / 2);
});

test('others move on for a view as long as there is something in it', async () => {
  // What has stood there before makes others wait a moment.
  stage.removeChildren(true);
  pass(1000);
  await begin('1920x1080', 1920, 1080);
  const [gifts, offer] = [new Sprite(), new Sprite().size(300, 250)];
  let size = 0;
  // The area is a function, so each arrangement reads the present `size`. At 0 it is empty and
  // must not push anybody away, although the view itself is on the stage.
  standAs(gifts, 'gifts', { area: () => ({ x: 0, y: 0, width: 5 * size, height: size }) });
  standAs(offer, 'offer');
  for (const view of [gifts, offer]) Game.uiSprite.addChild(view);
  const places = [0, 75, 0].map((now) => {
    size = now;
    arrangeScreen();
    return offer.y;
  });
  // With 75 the gifts are 375 wide and reach from 142 to 217, into the column where the offer
  // begins at 92. The offer then moves to 223, just below them, and goes back once they are empty.
  expect(places).toEqual([92, 223, 92]);
});

test('on a phone a question does not move from under the thumb when a talk ends', async () => {
  await begin('812x375 by touch', 1559, 720);
  const speech = Game.dlgSprite.addChild(new Speech());
  pass(100);
  const invitation = new TeamInviteView();
  Logics.mainScreenLogic.addViewClean(invitation);
  pass(100);
  // Noted while the speech still stands there: its going frees places that come earlier in the
  // question's list, and `stays` keeps the question from moving to one of them.
  const { x, y } = invitation;
  speech.removeSelf();
  pass(1000);
  expect([invitation.x, invitation.y, coveredIn(invitation, invitation)]).toEqual([x, y, []]);
});

test('the list of who stands around keeps its side of a small phone when signs come and go below the role', async () => {
  await begin('812x375 by touch', 1280, 720);
  const [list, sign] = [new Sprite().size(228, 118), new Sprite().size(330, 70)];
  // The list may be made lower to fit, down to 118 and up to 330. Its width is the same in any
  // case, so a change of x can only come from another place.
  standAs(list, 'around', { least: 118, fit: (height) => void list.size(228, Math.min(height, 330)) });
  standAs(sign, 'doing');
  Game.uiSprite.addChild(list);
  arrangeScreen();
  const places = [0, 1, 2, 3].map((turn) => {
    // Even turns add the signs and odd ones take them away, so the list is measured twice with
    // them and twice without.
    if (turn % 2) sign.removeSelf();
    else Game.uiSprite.addChild(sign);
    arrangeScreen();
    return list.x;
  });
  expect(new Set(places).size).toBe(1);
});

/** What can be pressed and lies under something of another view, or off the screen. */
function coveredOn(root: Sprite): string[] {
  fill(root);
  // A view is compared with the others only, so each one is both the place where the search begins
  // and the border within which a hit is its own.
  return tops(root).flatMap((top) => coveredIn(top, top));
}

/** Pictures of large icons come later. */
function fill(node: Sprite): void {
  if (node instanceof CommonButton && node.parent instanceof IconRowsBase) node.hitArea = ICON;
  for (const child of node.children) fill(child);
}

function coveredIn(from: Sprite, view: Sprite): string[] {
  const found: string[] = [];
  const visit = (node: Sprite, top: Sprite): void => {
    // What is invisible ends the search with all its children. A node that takes no press itself
    // is passed over only when it has no children, for they might.
    if (!node.visible || !node.mouseEnabled && !node.mouseThrough && !node.numChildren) return;
    if (node instanceof Button || node.hasListener(Events.click)) {
      const [from, to] = [
        { x: 0, y: 0 },
        { x: node.hitArea?.width ?? node.width, y: node.hitArea?.height ?? node.height },
      ].map((point) => node.localToGlobal(point));
      // The middle and two points on the diagonal: a button of which just a corner is covered
      // passes. The first point that fails ends the loop, so a button is named once.
      for (const [x, y] of [[0.5, 0.5], [0.2, 0.2], [0.8, 0.8]]) {
        const at = { x: from.x + x * (to.x - from.x), y: from.y + y * (to.y - from.y) };
        // What the whole stage would answer here is set against what the view would answer by
        // itself. Only when the view alone would give the press to this button, and the stage
        // gives it to another view, is the button covered.
        const hit = stage.hitTest(at.x, at.y);
        // A copy, so that `at` still holds the stage's coordinates for the check against the
        // screen's edges.
        const own = top.parent!.globalToLocal({ ...at });
        // What its own view hides, such as the end of a list, nobody else covers.
        if (hit && !isLayer(hit) && !top.contains(hit) && node.contains(top.hitTest(own.x, own.y))) {
          found.push(`${nameOf(top)} ${nameOf(node)} under ${nameOf(topOf(hit))}`);
          break;
        }
        if (at.x < 0 || at.y < 0 || at.x > stage.width || at.y > stage.height) { found.push(`${nameOf(top)} ${nameOf(node)} is off the screen`); break; }
      }
    }
    for (const child of node.children) visit(child, top);
  };
  visit(from, view);
  // Rows of a list have the same names and would give the same line many times over.
  return [...new Set(found)];
}

/**
 * Looks at the view and all that it stands in, up to where there is no parent. A view that is not
 * on the stage can therefore pass, which is why the test of the boss asks for `onStage` too.
 */
const isSeen = (node: Sprite | null): boolean => !node || (node.visible && isSeen(node.parent));

/** The views of the main screen. */
function tops(root: Sprite): Sprite[] {
  // Layers are opened up, however deep they lie in each other, and the first node that is no layer
  // counts as a view. Hidden ones are left out with all that they hold.
  return root.children.filter(({ visible }) => visible).flatMap((node) => (isLayer(node) ? tops(node) : [node]));
}
const isLayer = (node: Sprite): boolean => node === stage || node.parent === stage || node instanceof ScreenLayer;
/**
 * The reverse way, from a node that was hit up to its view, with the same idea of a layer. Both
 * must agree, or a message would name something that `tops` does not know.
 */
function topOf(node: Sprite): Sprite {
  let at = node;
  while (at.parent && !isLayer(at.parent)) at = at.parent;
  return at;
}
const nameOf = (node: Sprite): string => {
  // Prefers the name of the parent's field that holds the node, if it begins with two underscores,
  // such as `__box`. That tells more in a message than the class, which many buttons share.
  const member = node.parent && Object.entries(node.parent).find(([name, value]) => value === node && name.startsWith('__'))?.[0];
  return member ?? (node.name || node.constructor.name);
};
