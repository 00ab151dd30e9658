/*
 * Tests the phone's main screen as a whole: a login builds the views on the stage, events and
 * clicks drive them, and the results are read from what is then visible. The helper shown finds a
 * view by its class, arrange changes the skills on the keys, and pass lets the faked time go by,
 * since many views redraw or lay out only after a delay. The stage, the logics and the keys are
 * shared by all tests, so beforeEach sets up the screen anew.
 */
import { afterAll, beforeEach, expect, test, vi } from 'vitest';
import { listOf } from '#engine/counts';
import { Events } from '#engine/Events';
import { Sprite } from '#engine/Sprite';
import { stage } from '#engine/Stage';
import { pass } from '#engine/testTime';
import { Channel } from '#game/chat/channels';
import { Common } from '#game/Common';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { openFunctions } from '#game/data/testGame';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { MOUNT } from '#game/looks/RideLogic';
import { ActivityIconView } from '#game/mainscreen/ActivityIconView';
import { BtnInfoView } from '#game/mainscreen/BtnInfoView';
import { IconField } from '#game/mainscreen/functionTable';
import { IconHostBase } from '#game/mainscreen/IconHostBase';
import { NotifyBubbleType } from '#game/mainscreen/NotifyBubbleType';
import { loadPhone } from '#game/mainscreen/phone';
import { standAs } from '#game/mainscreen/screenPlan';
import { covers } from '#game/mainscreen/screenSpace';
import { showSpecialSkill } from '#game/mainscreen/showSpecialSkill';
import { UnreadBubble } from '#game/mainscreen/UnreadBubble';
import { DialogManager } from '#game/managers/DialogManager';
import { GuideArrow } from '#game/managers/GuideArrow';
import { screenRectangle } from '#game/managers/LayoutManager';
import { ModuleEvent } from '#game/ModuleEvent';
import { StatusAct } from '#game/net/WorldRecords';
import { StatusType } from '#game/status/StatusType';
import { DialogBase } from '#game/ui/DialogBase';
import { MovieAnimation } from '#game/ui/MovieAnimation';
import { testScreens } from '#game/ui/testScreens';
import { WorldEvent } from '#game/WorldEvent';
import { MobileFunView } from './MobileFunView';
import { MobileMainView } from './MobileMainView';
import { MobilePackageTipView } from './MobilePackageTipView';
import { MobileSkillView } from './MobileSkillView';
import { MobileSwitchView } from './MobileSwitchView';

// Set before loadPhone, so that whatever asks for the platform while loading already finds a
// phone.
stage.onMobile = true;
await loadPhone();
// Time is faked only after the awaited load; a load that waited for a timer would otherwise hang.
vi.useFakeTimers();
const { FRIENDS } = GameFunNumber;
/**
 * The skill on each key, by slot. The stub in beforeEach returns this very array, so tests change
 * it in place and beforeEach empties it instead of making another.
 */
const keys: number[] = [];

beforeEach(() => {
  stage.removeChildren(true);
  stage.onMobile = true;
  testScreens({ distribute: { [FRIENDS]: { id: FRIENDS, name: 'Bạn Bè', field: 2, opentype: 1, openparam: 1 } } });
  // Positions expected below are reckoned from this size, such as the drawer's foot at 720.
  stage.size(1558, 720);
  keys.length = 0;
  Logics.skillLogic.getHotkeySkillsId = () => keys;
  Logics.execute(WorldEvent.initLogin);
  Logics.execute(WorldEvent.loginOk);
});

// The stage is a shared object and the clock is global, so both are put back for whatever runs
// after these tests.
afterAll(() => {
  stage.onMobile = false;
  stage.removeChildren(true);
  vi.useRealTimers();
});

/** Other skills lie on the player's keys. */
function arrange(change: () => void): void {
  change();
  // Changing the array in place tells nobody, so the change is announced by hand; the buttons are
  // redrawn in the time that passes next.
  Logics.skillLogic['followed'].changed('keys');
  pass(20);
}

/** The shown view of a class. */
function shown<T extends Sprite>(cls: abstract new (...values: never[]) => T, under: Sprite = stage): T | undefined {
  // An invisible parent hides its whole branch, so a view is found only if it and everything
  // between it and the starting sprite is visible. The search goes depth first and returns the
  // first match.
  if (!under.visible) return undefined;
  if (under instanceof cls) return under;
  for (let i = 0; i < under.numChildren; i++) {
    const found = shown(cls, under.getChildAt(i)!);
    if (found) return found;
  }
  return undefined;
}

test('each skill on a key has its button while there are seven; a press casts, a cooldown finds its button', () => {
  // Slots 7 to 11 belong to the first five buttons, slot 13 to the sixth and slot 12 to the
  // seventh. That is why 110001 comes before 111001 in the expected row, though it lies behind it
  // on the keys.
  arrange(() => keys.push(0, 0, 0, 0, 0, 0, 0, 101_001, 104_002, 0, 107_001, 109_001, 111_001, 110_001));
  const view = shown(MobileSkillView)!;
  const buttons = [view.__render1, view.__render2, view.__render3, view.__render4, view.__render5, view.__render6, view.__render7];
  expect(buttons.map(({ dataSource }) => dataSource.id)).toEqual([101_001, 104_002, 0, 107_001, 109_001, 110_001, 111_001]);
  arrange(() => {
    // With slot 12 empty, the seventh button turns to slot 3, which it shares.
    keys[12] = 0;
    keys[3] = 105_001;
  });
  expect(view.__render7.dataSource.id).toBe(105_001);
  expect(buttons.slice(1, 3).map(({ dataSource }) => dataSource.data)).toMatchObject([{ type: 104, level: 2 }, { type: 0, level: 1 }]);
  const cast = vi.fn();
  Logics.battleLogic.playSkill = cast;
  view.__render2.event(Events.click);
  expect(cast).toHaveBeenCalledWith(104_002);
  // The sweep is the child added last to a button, so it is looked for on top; a child added after
  // it would be taken for it instead.
  const darkened = (): boolean[] => buttons.map((button) => button.getChildAt(button.numChildren - 1)!.visible);
  // Type 101 lies on the first button and 999 on none, so exactly one button may darken. The
  // cooldown of 900 is still running after 20 and over after 1000 more.
  for (const type of [101, 999]) Logics.magicLogic['_magicCD'].put(type, 900);
  pass(20);
  expect(darkened().map(Number)).toEqual([1, 0, 0, 0, 0, 0, 0]);
  pass(1000);
  expect(darkened()).not.toContain(true);
});

test('a newly learned skill finds its button', () => {
  const { __render1, __render6 } = shown(MobileSkillView)!;
  // Slots 7 and 13 have their buttons even with no skill on any key, since the hot spots are
  // registered from an empty list of keys.
  expect([7, 13].map((slot) => Common.hotSpotManager.getHotSpotTargetById(`skill_bind${slot}`)?.target)).toEqual([__render1, __render6]);
  // He can always strike; other places stay closed until then.
  expect([__render1, __render6].map(({ dataSource }) => (dataSource.data as { isLock: boolean }).isLock)).toEqual([false, true]);
});

test('what a dungeon lends with another figure takes the buttons for as long as he has it', () => {
  const { skillLogic, statusLogic } = Logics;
  arrange(() => (keys[7] = 101_001));
  const { __render1 } = shown(MobileSkillView)!;
  const turn = (isOther: boolean): void => {
    statusLogic.onStatusAction({ id: isOther ? StatusAct.add : StatusAct.remove, roleId: Game.player.id, infos: [[StatusType.madeOver, 1, 0, 1, 1, 0]] });
    pass(20);
  };
  turn(true);
  // Taken before any skill is lent: the other figure alone leaves the player's own skill on the
  // button.
  const casts = [__render1.dataSource.id];
  skillLogic.duplicateSkillCount = 1;
  skillLogic.setMakeOverSkillId(8_001_001, 7);
  pass(20);
  casts.push(__render1.dataSource.id);
  turn(false);
  // The keys were not touched meanwhile, so his own skill has to come back just because the figure
  // ends.
  expect([...casts, __render1.dataSource.id]).toEqual([101_001, 8_001_001, 101_001]);
});

test('the drawer takes the skills\' place, and a dot tells that something waits in it', () => {
  const icon = Logics.mainScreenLogic.registerIcon(FRIENDS)!;
  icon.isShow = true;
  pass(100);
  const button = Logics.mainScreenLogic.getCommonBtnByFunID(FRIENDS)!;
  // The icon exists and is to be shown, yet is not on the stage, because the drawer that holds it
  // is still closed.
  expect([Boolean(shown(MobileSkillView)), button.onStage]).toEqual([true, false]);
  const { __btnSwitch, __redDot } = shown(MobileSwitchView)!;
  icon.bubble = NotifyBubbleType.Notice;
  // No time passes between setting the bubble and this check: the change event reaches the dot at
  // once. Only a Notice lights it, so None puts it out although the icon stays shown.
  expect(__redDot.visible).toBe(true);
  icon.bubble = NotifyBubbleType.None;
  expect(__redDot.visible).toBe(false);
  __btnSwitch.event(Events.click);
  expect([Boolean(shown(MobileSkillView)), button.onStage]).toEqual([false, true]);
  // Whatever else is pressed closes it.
  stage.event(Events.mouseDown, { target: stage });
  expect([Boolean(shown(MobileSkillView)), button.onStage]).toEqual([true, false]);
});

test.each([
  { what: 'tools', field: IconField.tools, count: 8, cell: 112 },
  { what: 'what he grows', field: IconField.grid, count: 21, cell: 80 },
  { what: 'more tools than the screen is high', field: IconField.tools, count: 13, cell: 112 },
  { what: 'more of what he grows', field: IconField.grid, count: 40, cell: 80 },
])('the drawer grows with its rows, and the last of them is seen whole: $what', ({ field, count, cell }) => {
  const ids = listOf(count, (i) => 9100 + i);
  openFunctions(ids, field);
  for (const id of ids) Logics.mainScreenLogic.registerIcon(id)!.isShow = true;
  // Shown icons are laid out with a delay, so the drawer is opened only when they have their
  // places.
  pass(1100);
  Logics.mainScreenLogic.onMobileSwitch();
  const { __imgBg1: ground, __labNone: hint } = shown(MobileFunView)!;
  // The ground's upper and lower edge in stage coordinates, to be compared with the icons, which
  // lie under other parents.
  const [top, foot] = [0, ground.height].map((y) => ground.localToGlobal({ x: 0, y }).y);
  // What closes it can be pressed, and lies beside the icons.
  const close = shown(MobileFunView)!.__btnClose.localToGlobal({ x: 0, y: 0 });
  expect([top >= 0, close.y >= 0, close.x + 84 <= Game.scaleWidth]).toEqual([true, true, true]);
  const rows = ids.map((id) => Logics.mainScreenLogic.getCommonBtnByFunID(id)!.localToGlobal({ x: 0, y: 0 }).y);
  // Rows holds the upper edges of the icons, so one cell is added to the largest to get the foot
  // of the last row. In two columns, 8 tools make 4 rows of 112, which is 448 from the first edge
  // to the last foot.
  expect([foot, Math.min(...rows) >= top, Math.max(...rows) + cell <= foot]).toEqual([720, true, true]);
  // The hint belongs to the grid: tools alone leave the grid empty, so it shows in their cases.
  expect(hint.visible).toBe(field !== IconField.grid);
  // One icon is left, and the ground shrinks to the same height of 330 whichever field that icon
  // is in.
  for (const id of ids.slice(1)) Logics.mainScreenLogic.registerIcon(id)!.isShow = false;
  pass(1100);
  expect(ground.height).toBe(330);
  // It stays while somebody speaks, and gives way to a window.
  const stays = [class extends DialogBase { override isModal = false; override _toTop = false; }, DialogBase].map((Kind) => {
    // The order counts: the window that is not modal comes first, because the plain one closes the
    // drawer and nothing could be learnt from it afterwards.
    Common.dlgMgr.open(Kind);
    return Boolean(shown(MobileFunView));
  });
  expect(stays).toEqual([true, false]);
});

test.each([
  { place: 'at the edge', nth: 3, isTold: true },
  { place: 'among the others', nth: 4, isTold: false },
])('the guide\'s words cover no icon of the drawer: for one $place', ({ nth, isTold }) => {
  const ids = listOf(9, (i) => 9100 + i);
  openFunctions(ids, IconField.grid);
  for (const id of ids) Logics.mainScreenLogic.registerIcon(id)!.isShow = true;
  pass(1100);
  Logics.mainScreenLogic.onMobileSwitch();
  Common.hotSpotManager.gameInit();
  // Sorted by row and then from left to right, so nth counts in reading order: 3 is the fourth
  // icon.
  const icons = ids.map((id) => Logics.mainScreenLogic.getCommonBtnByFunID(id)!).sort((a, b) => a.y - b.y || a.x - b.x);
  Common.hotSpotManager.pointerToSpot(`distribute_open${icons[nth].notify.funID}`);
  pass(100);
  const { __plate: words } = shown(GuideArrow)!;
  const covered = icons.filter((icon) => words.visible && covers(screenRectangle(icon, Common.GLOBAL_UI_SCALE), words));
  // Hidden words cover nothing, so the list alone would also be empty if they were never shown.
  // Their visibility is checked with it.
  expect([words.visible, covered]).toEqual([isTold, []]);
  Common.hotSpotManager.pointerToSpot();
  Logics.mainScreenLogic.onMobileSwitch();
});

test('a tip beside the pack tells that it fills up, until there is room again', () => {
  const { itemLogic } = Logics;
  const isSeen = (hasRoom: boolean): boolean => {
    // The stub decides whether the pack has room; the event makes the watch ask again, and the tip
    // comes or goes within the time that passes.
    itemLogic.checkPackageCount = () => hasRoom;
    Common.evtMgr.dispatch(ModuleEvent.evolveredpoint);
    pass(200);
    return shown(MobilePackageTipView) !== undefined;
  };
  Logics.notifyLogic.tellsOf = () => false;
  expect([true, false, true].map(isSeen)).toEqual([false, true, false]);
  // Small icons hang down to the pack: it can be read and closed below them.
  const icons = stage.addChild(new Sprite().size(75, 200));
  standAs(icons, 'gifts');
  // The last step above had room and took the tip away, so it is called back before its place is
  // measured.
  isSeen(false);
  const rectangles = (...views: Sprite[]) => views.map((view) => screenRectangle(view, Common.GLOBAL_UI_SCALE));
  const [tip, beside] = rectangles(shown(MobilePackageTipView)!, icons);
  expect([covers(tip, beside), tip.y > beside.y]).toEqual([false, true]);
  icons.removeSelf();
  // Also on a high screen it stands at the pack's height.
  stage.size(1440, 1080);
  pass(20);
  const [above, pack] = rectangles(shown(MobilePackageTipView)!, shown(MobileSwitchView)!.__btnPackage);
  // Compares the middles, not the upper edges, as the two differ in height. A tip at 500 that is
  // 60 high has its middle at 530, a button at 510 that is 50 high at 535: 5 apart, which passes.
  expect(Math.abs(above.y + above.height / 2 - pack.y - pack.height / 2)).toBeLessThan(10);
});

test('the server puts a special skill on the large button, and takes it off', () => {
  class Large extends Sprite {
    skillId = 0;
  }
  // Answers at once with a plain class instead of loading the screen, so the id can be read right
  // after the call.
  Common.moduleMgr.getScreen = (_feature: string, _name: string, done: (screen: never) => void) => done(Large as never);
  const skillAfter = (skillId: number): number | undefined => {
    showSpecialSkill(skillId);
    return shown(Large)?.skillId;
  };
  // The second id takes the place of the first without a 0 between them; 0 removes the button, so
  // none is found.
  expect([2_059_001, 5_742_001, 0].map(skillAfter)).toEqual([2_059_001, 5_742_001, undefined]);
});

test('the compact mode leaves what steers the role, its own button and reminders', () => {
  const { __btnEasy } = shown(MobileMainView)!;
  class Reminder extends Sprite {}
  Logics.mainScreenLogic.addViewClean(new Reminder());
  const seen = (): boolean[] =>
    [MobileSwitchView, BtnInfoView, ActivityIconView, MobileSkillView, MobileMainView, Reminder].map((view) => Boolean(shown(view)));
  const timers = vi.spyOn(Common.timMgr, 'setTimeout');
  // The open drawer gives way, too.
  shown(MobileSwitchView)!.__btnSwitch.event(Events.click);
  // The drawer hid the skills when it opened. The compact mode closes it first, which brings them
  // back; otherwise they would be missing from what stays.
  __btnEasy.event(Events.click);
  // Forgets the timers set by the folding itself. Only those that the newly opened function causes
  // are counted, and folded icons must not ask for a layout.
  timers.mockClear();
  Common.evtMgr.dispatch('distribute_open', FRIENDS);
  const layOuts = timers.mock.calls.filter(([caller]) => caller instanceof IconHostBase);
  expect([seen(), layOuts]).toEqual([[false, false, false, true, true, true], []]);
  __btnEasy.event(Events.click);
  expect(seen()).not.toContain(false);
});

test('icons come back when the last that has folded them away is over', () => {
  const { mainScreenLogic } = Logics;
  const seen = (): boolean => Boolean(shown(ActivityIconView));
  const endSight = mainScreenLogic.foldIcons();
  const steps = [seen()];
  // Two folds now overlap. Ending the first changes nothing, as the second still holds; only
  // showIcons(true) brings the icons back.
  mainScreenLogic.showIcons(false);
  endSight();
  steps.push(seen());
  mainScreenLogic.showIcons(true);
  expect([...steps, seen()]).toEqual([false, false, true]);
});

test('life in percent; hints how to grow from level 90 on', () => {
  const strip = shown(MobileMainView)!;
  vi.spyOn(Logics.commonLogic, 'playerMaxLife', 'get').mockReturnValue(1000);
  // Of 1000, 9 are 0.9 percent and 999 are 99.9: both are rounded down, so a full bar is told only
  // at full life. 2000 is capped at 100.
  expect([9, 0, 999, 2000].map((life) => {
    Game.player.serverlife = life;
    pass(50);
    return strip.__txtLife.text;
  })).toEqual(['0%', '0%', '99%', '100%']);
  const view = shown(MobileSwitchView)!;
  expect([89, 90].map((level) => {
    Game.player.level = level;
    // Type 2 passes the early return for type 1, so the level alone decides: 89 hides the button,
    // 90 shows it.
    view.setBtnShow(2, true);
    return view.__btnAscension.visible;
  })).toEqual([false, true]);
});

test('the way to the hints shines while there are some', () => {
  const { __btnAscension } = shown(MobileSwitchView)!;
  expect([true, false].map((hasHints) => {
    Common.evtMgr.dispatch(ModuleEvent.showmainupbtn, hasHints);
    // The light is a direct child of the button and is destroyed when it goes out, so looking
    // through the children is enough.
    return __btnAscension.children.some((part) => part instanceof MovieAnimation);
  })).toEqual([true, false]);
});

test('the way to the chat opens with its function, and counts what nobody has read', () => {
  const { __btnChat } = shown(MobileMainView)!;
  Logics.chatLogic.getTtipsCount = () => 3;
  Common.evtMgr.dispatch(ModuleEvent.chatTipsCountChange, 3);
  // Three lines wait unread, but the chat's function is not open yet, so no bubble may show.
  // Opening it brings the button and the bubble without another count.
  const seen = [Boolean(shown(UnreadBubble))];
  openFunctions([GameFunNumber.CHATGATHER]);
  Common.evtMgr.dispatch(ModuleEvent.distribute_open, GameFunNumber.CHATGATHER);
  seen.push(__btnChat.visible, Boolean(shown(UnreadBubble)));
  expect(seen).toEqual([false, true, true]);
});

test('of a talk the last words are seen whole, and before them what else has room', () => {
  const strip = shown(MobileMainView)!;
  const { __htmlLabel: chat } = strip;
  const seen = ['Một', 'Hai', 'Ba', 'Bốn', 'nói '.repeat(14).trim(), 'dài '.repeat(200)].map((words) => {
    strip.onPattern(0, 0, words);
    // Checked after every line: whatever is dropped or cut, the text must not grow higher than its
    // field.
    expect(chat.contextHeight).toBeLessThanOrEqual(chat.height);
    // Line breaks become spaces, and the long run of one word is folded to a single one, so the
    // test does not depend on the letter at which the text is cut.
    return chat.text.replace(/\s+/g, ' ').replace(/(dài )+d?…/, 'dài…');
  });
  // The fourth line pushes out the first, the long fifth leaves room for one before it, and the
  // sixth is too long even alone and ends in dots.
  expect(seen).toEqual(['Một', 'Một Hai', 'Một Hai Ba', 'Hai Ba Bốn', `Bốn ${'nói '.repeat(14).trim()}`, 'dài…']);
});

test('what somebody has just said stays in sight, whatever a fight brings meanwhile', () => {
  const strip = shown(MobileMainView)!;
  strip.onPattern(Channel.team, 7, 'Cứu!');
  const seen = [1, 2, 3, 4].map((exp) => {
    strip.onPattern(Channel.system, 0, `${exp} EXP`);
    // Time alone takes nothing away: the text read right after it still has the spoken line. The
    // next message finds that line too old to be kept and drops it.
    if (exp === 3) pass(20_000);
    return strip.__htmlLabel.text.replace(/\s+/g, ' ');
  });
  expect(seen).toEqual(['Cứu! 1 EXP', 'Cứu! 1 EXP 2 EXP', 'Cứu! 2 EXP 3 EXP', '2 EXP 3 EXP 4 EXP']);
});

test('while the chat is open, neither its last lines nor half of its button stand beside it', () => {
  const strip = shown(MobileMainView)!;
  const { __htmlLabel: words, __imgChatBg: ground, __btnChat: button } = strip;
  openFunctions([GameFunNumber.CHATGATHER]);
  Common.evtMgr.dispatch(ModuleEvent.distribute_open, GameFunNumber.CHATGATHER);
  const areSeen = (): boolean[] => [words, ground, button].map(({ visible }) => visible);
  strip.onPattern(Channel.team, 7, 'Cứu!');
  const before = areSeen();
  words.event(Events.click);
  // A line that arrives while the chat is open must not bring the strip's own words back.
  strip.onPattern(Channel.team, 7, 'Mau lên!');
  const during = areSeen();
  strip.closeChat();
  expect([before, during, areSeen()]).toEqual([[true, true, true], [false, false, false], [true, true, true]]);
});

test('a step back closes the drawer or the chat, and only the next one would leave the game', () => {
  const heard: Record<string, () => void> = {};
  const history = { state: 0, pushState(state: number) { this.state = state; }, go: vi.fn() };
  vi.stubGlobal('history', history);
  vi.stubGlobal('addEventListener', (name: string, run: () => void) => { heard[name] = run; });
  new DialogManager().init();
  vi.unstubAllGlobals();
  heard.pointerup();
  const back = (): boolean => {
    history.state -= 1;
    heard.popstate();
    // True if something is still open or the game would be left. After the last step nothing is
    // open, so there it can only mean that go was called.
    return Logics.mainScreenLogic.isCollectionOpen || history.go.mock.calls.length > 0;
  };
  Logics.mainScreenLogic.onMobileSwitch();
  const seen = [Logics.mainScreenLogic.isCollectionOpen, back()];
  shown(MobileMainView)!.__htmlLabel.event(Events.click);
  seen.push(Logics.mainScreenLogic.isCollectionOpen, back(), back());
  expect(seen).toEqual([true, false, true, false, true]);
});

test('a phone that is turned keeps everything at its edges', () => {
  const corner = (): { x: number; y: number } => shown(MobileSwitchView)!.localToGlobal({ x: 372, y: 88 });
  // The view keeps 25 from the right edge and 296 from the foot: 1558 - 25 = 1533 and 720 - 296 =
  // 424. Turned, the same distances give 1440 - 25 = 1415 and 846 - 296 = 550.
  expect(corner()).toEqual({ x: 1533, y: 424 });
  stage.size(1440, 846);
  expect(corner()).toEqual({ x: 1415, y: 550 });
});

test('who has a mount gets on and off it by a button of the strip', () => {
  const { __btnRide: button } = shown(MobileMainView)!;
  expect(button.visible).toBe(false);
  Logics.rideLogic.onRiding(131);
  pass(100);
  expect(button.visible).toBe(true);
  // The spy only listens and lets events through; it is taken off before the mount is left, so the
  // rest runs on the plain dispatcher.
  const asked = vi.spyOn(Common.evtMgr, 'dispatch');
  button.event(Events.click);
  expect(asked).toHaveBeenCalledWith(ModuleEvent.OnRideAction, MOUNT);
  asked.mockRestore();
  Logics.rideLogic.onRiding(0);
  pass(100);
  expect(button.visible).toBe(false);
});
