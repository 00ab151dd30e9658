/*
 * Tests the message views through the logics that speak to the player, with fake timers that the
 * tests move on themselves. Before each test the login event is run and `tell` is bound to the
 * proxy, so that a text can also come in by its channel number. The helpers read what is on a
 * layer, and a view counts as gone once it has left it.
 */
import { afterAll, beforeEach, expect, test, vi } from 'vitest';
import { arrangeSoon, standAs } from '#game/mainscreen/screenPlan';
import { covers } from '#game/mainscreen/screenSpace';
import { Sprite } from '#engine/Sprite';
import { stage } from '#engine/Stage';
import { passAll } from '#engine/testTime';
import { Common } from '#game/Common';
import { KillStreak } from '#game/fight/KillStreak';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { ModuleEvent } from '#game/ModuleEvent';
import { TaskInfo } from '#game/net/TaskInfo';
import { TaskState, TaskType } from '#game/task/taskTables';
import { DialogBase } from '#game/ui/DialogBase';
import { testScreens } from '#game/ui/testScreens';
import { WorldEvent } from '#game/WorldEvent';
import type { HuntCountView } from './HuntCountView';
import { MarqueeText } from './MarqueeText';
import type { MessageProxy } from './MessageProxy';
import { MutipleKillView } from './MutipleKillView';
import { PopupSprite } from './PopupSprite';
import { PowerUpdateView } from './PowerUpdateView';
import { SystemTipsField } from './SystemTipsField';
import { UserInfoField } from './UserInfoField';

vi.useFakeTimers({ now: Date.UTC(2026, 2, 1) });
afterAll(() => void vi.useRealTimers());

/** The views of one kind that the player sees, and their words. */
function shown<T extends { new (...args: never[]): object }>(kind: T, layer = Game.tipsSprite): InstanceType<T>[] {
  return layer.children.filter((child) => child instanceof kind) as unknown as InstanceType<T>[];
}
const tip = (): string | undefined => shown(SystemTipsField)[0]?.textTips.innerHTML;
const line = (): string | undefined => shown(UserInfoField)[0]?.__textTips.innerHTML.replace(/<.*?>/g, '');
const news = (): string | undefined => shown(MarqueeText)[0]?.__textTips.innerHTML.replace(/<.*?>/g, '');

let tell: (channel: number, text: string) => void;

beforeEach(() => {
  testScreens();
  Logics.execute(WorldEvent.initLogin);
  const { proxy } = Logics.messageLogic as unknown as { proxy: MessageProxy };
  tell = (channel, text) => proxy.onMessage(channel, text);
});

test('a new tip takes the place of the last, without the server\'s marker, and stays its full time', async () => {
  Logics.messageLogic.showSystemTips('Một');
  // A short tip rises for 100 ms and stays 1500, so at 1650 it is 50 ms into its fade. The second,
  // told then, must still stand after 1500 and be gone after 2200, as 100 + 1500 + 500 is 2100.
  await passAll(1650);
  // The first has begun to fade.
  Logics.messageLogic.showSystemTips('Hai<korvanefcm>');
  await passAll(1500);
  expect(tip()).toBe('Hai');
  await passAll(700);
  expect(tip()).toBeUndefined();
  // Whoever speaks is read to the end.
  Logics.messageLogic.showSystemTips('Rùa Ngủ Nướng: "Kiếm để trong túi thì chém được ai? Đeo vào rồi hãy gọi ta dậy."');
  // Standing at 4500 ms and gone at 6500 means, less 600 for rise and fade, a stay between 4 and
  // 5.5 seconds in the field's half-second steps.
  await passAll(4500);
  expect(tip()).toContain('gọi ta dậy');
  await passAll(2000);
  expect(tip()).toBeUndefined();
});

test('a tip at the foot of a fight with a boss leaves the large skill free, and makes way for the window that ends it', async () => {
  const boss = vi.spyOn(Logics.targetLogic, 'boss', 'get').mockReturnValue({} as never);
  const skill = Game.uiSprite.addChild(new Sprite()).size(128, 150);
  standAs(skill, 'skill');
  Logics.messageLogic.showSystemTips('Vòng đỏ lan dần trên đất báo trước đòn nặng: bước ra ngoài là tránh được!');
  await passAll(300);
  const [{ bg, container }] = shown(SystemTipsField);
  const { x } = bg.localToGlobal({ x: 0, y: 0 });
  // Both rectangles get the same row of height 1, so only their left and right edges are compared.
  expect(covers({ x: skill.x, y: 0, width: skill.width, height: 1 }, { x, y: 0, width: bg.width, height: 1 })).toBe(false);
  skill.destroy();
  const places = [container.y];
  // An open window ends the tip's place at the foot. The tip looks again every 100 ms and glides
  // in 100 more, so 300 ms are enough.
  const window = Common.dlgMgr.open(DialogBase);
  await passAll(300);
  places.push(shown(SystemTipsField)[0].container.y);
  expect(places.map((y) => y > Game.scaleHeight / 2)).toEqual([true, false]);
  window.close();
  boss.mockRestore();
  await passAll(6000);
});

test('a long tip leaves a menu free that stands beside the middle; news run where they always do', async () => {
  class Menu extends DialogBase {
    override isPopupCenter = false;
    override _isneedEffect = false;
  }
  const menu = Common.dlgMgr.open(Menu);
  // The menu begins 200 right of the middle. A tip with a half width of 250 would need 262 with
  // its gap, so `aside` shifts it by 200 - 262 = -62 and it ends 12 short of the menu.
  menu.size(230, Game.scaleHeight - 400).pos(Game.scaleWidth / 2 + 200, 0);
  Logics.messageLogic.showBroadcastText('Rùa Ngủ Nướng ngủ yên rồi!');
  Logics.messageLogic.showSystemTips('Vòng đỏ lan dần trên đất báo trước đòn nặng: bước ra ngoài là tránh được!');
  await passAll(300);
  const [{ bg }] = shown(SystemTipsField);
  expect(bg.localToGlobal({ x: bg.width, y: 0 }).x).toBeLessThan(menu.localToGlobal({ x: 0, y: 0 }).x);
  expect(shown(MarqueeText)[0].y).toBeLessThan(Game.scaleHeight / 2);
  menu.close();
  await passAll(30_000);
});

test('what is told while a question is open leaves it its title', async () => {
  const question = Common.dlgMgr.open(DialogBase);
  // Centred, it leaves 200 above and below, which is the bound for the tip's foot further down.
  question.height = Game.scaleHeight - 400;
  Logics.messageLogic.showSystemTips('Rùa Ngủ Nướng: "Đeo kiếm vào rồi hãy gọi ta dậy."');
  Logics.messageLogic.showBroadcastText('BOSS đã thức giấc');
  await passAll(300);
  const [{ bg, container }] = shown(SystemTipsField);
  expect([container.y + bg.y + bg.height < 200, shown(MarqueeText)[0].y > Game.scaleHeight / 2]).toEqual([true, true]);
  question.close();
  // Its buttons would stand behind the news.
  const window = Common.dlgMgr.open(DialogBase);
  // Now just 10 are left above, too few for a tip; it is held at the screen's upper edge, where
  // `container.y + bg.y` is 0.
  window.height = Game.scaleHeight - 20;
  arrangeSoon();
  await passAll(300);
  // What stands there is read and pressed: the tip moves up to its title.
  expect([shown(MarqueeText)[0].visible, container.y + bg.y]).toEqual([false, 0]);
  // They are still there when it asks him something.
  class Asked extends DialogBase { override _closeOther = false; }
  const asked = Common.dlgMgr.open(Asked);
  asked.height = question.height;
  arrangeSoon();
  await passAll(300);
  expect(shown(MarqueeText)[0].visible).toBe(false);
  asked.close();
  window.close();
  await passAll(60_000);
});

test('a tip leaves a line of the story free, whichever came first', async () => {
  const line = new Sprite().size(580, 110);
  standAs(line, 'aside');
  const isFree = async (): Promise<boolean> => {
    await passAll(300);
    const [{ bg, container }] = shown(SystemTipsField);
    return container.y + bg.y + bg.height <= line.y;
  };
  Logics.messageLogic.showSystemTips('Rùa Ngủ Nướng: "Đeo kiếm vào rồi hãy gọi ta dậy."');
  // Not yet on the stage the line has `y` 0, so the tip cannot end above it and the answer is
  // false.
  const before = await isFree();
  Game.uiSprite.addChild(line);
  const seen = [await isFree()];
  Logics.messageLogic.showSystemTips('Ba lô không đủ chỗ');
  expect([before, ...seen, await isFree()]).toEqual([false, true, true]);
  line.destroy();
  await passAll(6000);
});

test('a tip leaves news free that run below the icons, whichever came first', async () => {
  // The icons fill the upper 170 across the whole width, so the place above the news is taken and
  // the tip has to go below them.
  const icons = vi.spyOn(Logics.mainScreenLogic, 'iconAreas', 'get').mockReturnValue([{ x: 0, y: 0, width: Game.scaleWidth, height: 170 }]);
  Logics.messageLogic.showSystemTips('Rùa Ngủ Nướng: "Đeo kiếm vào rồi hãy gọi ta dậy."');
  Logics.messageLogic.showBroadcastText('BOSS đã thức giấc');
  await passAll(300);
  const [{ bg, container }] = shown(SystemTipsField);
  expect(container.y + bg.y).toBeGreaterThan(shown(MarqueeText)[0].y + shown(MarqueeText)[0].height);
  icons.mockRestore();
  await passAll(30_000);
});

test('a finger lies over what is told at it: it stays until it can be read, once', async () => {
  stage.onMobile = true;
  // Each repeat gives the equal text back to the pool before a new one starts, so a single entry
  // must remain. Its alpha of 0.99 is what `start` sets: the fade has not begun.
  for (let press = 0; press < 3; press++) Logics.messageLogic.showMouseTips('Ba lô không đủ chỗ, cần ít nhất 3 ô trống');
  await passAll(2000);
  expect(shown(PopupSprite).map(({ alpha }) => alpha)).toEqual([0.99]);
  await passAll(2000);
  expect(shown(PopupSprite)).toEqual([]);
  stage.onMobile = false;
});

test('lines under the upper edge stand five seconds each', async () => {
  for (const text of ['Một', 'Hai', 'Ba']) tell(2010, text);
  const seen = [line()];
  // Looks at 4900, 5100, 10000 and 15000 ms: the text changes on each full five seconds, and the
  // field leaves when the third has had its time.
  for (const ms of [4900, 200, 4900, 5000]) {
    await passAll(ms);
    seen.push(line());
  }
  expect(seen).toEqual(['Một', 'Một', 'Hai', 'Ba', undefined]);
});

test('news run at once, and no text twice while it runs or waits', async () => {
  for (const text of ['Một', 'Hai', 'Hai', '']) tell(2009, text);
  expect(news()).toBe('Hai');
  const place = (): number => shown(MarqueeText)[0].__textTips.x;
  const first = place();
  await passAll(1000);
  const later = place();
  // Told once more it goes on, and does not begin anew.
  tell(2009, 'Hai');
  // No time passes between the last two readings, so an equal place proves that the text was not
  // started over; a smaller `x` means it runs to the left.
  expect([later < first, place()]).toEqual([true, later]);
  await passAll(12_000);
  expect(news()).toBeUndefined();
});

// Each row gives a channel and whether tip, edge line and news show up, in the order that the
// check reads them. `onMessage` has no branch for 2012, so nothing may appear.
test.each([
  [2008, [true, false, false]],
  [2010, [false, true, false]],
  ...[2009, 2011, 2017, 2018].map((channel) => [channel, [false, false, true]] as const),
  [2012, [false, false, false]],
] as const)('what comes by channel %i stands as a tip, under the upper edge, among the news: %j', async (channel, places) => {
  tell(channel, 'Máy chủ sẽ bảo trì');
  await passAll(100);
  expect([tip(), line(), news()].map((text) => text !== undefined)).toEqual(places);
});

test('floating texts stand above their place, keep within the screen and leave by themselves', async () => {
  for (const [x, y] of [
    [0, 300],
    [Game.scaleWidth, 300],
    [500, Game.scaleHeight + 100],
    [500, 300],
  ])
    Logics.messageLogic.showMouseTips('Không đủ nguyên liệu', x, y);
  const [left, right, low, free] = shown(PopupSprite);
  // A text stands 20 above its point, so for `y` 300 its foot is at 280. This is read before time
  // passes, as newer texts push the older ones up within 100 ms.
  expect([free.x + free.contextWidth / 2, free.y + free.contextHeight]).toEqual([500, 280]);
  expect([left.x, right.x + right.contextWidth, low.y + low.contextHeight]).toEqual([0, Game.scaleWidth, Game.scaleHeight]);
  await passAll(1000);
  expect(shown(PopupSprite)).toHaveLength(0);
});

test('how far a hunt is stands for a moment where there is room, the next count in its place, and never over a window', async () => {
  Object.assign(Game.jsons, {
    task: {
      1: {
        id: 1,
        type: TaskType.kill,
        name: '',
        sort: 1,
        times: 1,
        minlev: 1,
        maxlev: 9,
        startnpc: 1,
        finishnpc: 1,
        desc: '',
        objective: 'Dẹp sói',
        amount1: 9,
      },
    },
  });
  const told: Sprite[] = [];
  Logics.mainScreenLogic.addViewClean = (view) => void told.push(Game.uiSprite.addChild(view));
  const kill = async (count: number): Promise<string[]> => {
    Logics.messageLogic.taskProgress(1, count, new TaskInfo({ id: 1, state: TaskState.accepted, progress1: count }));
    await passAll(300);
    return told.filter((view) => !view.destroyed).map((view) => (view as HuntCountView).text);
  };
  expect([await kill(2), await kill(3)]).toEqual([[expect.stringContaining('2')], [expect.stringContaining('3')]]);
  // One blow kills two.
  const before = told.length;
  // Not awaited, so the counts 4 and 5 arrive with no time between them. One new view for both is
  // expected, showing the later count.
  void kill(4);
  expect([await kill(5), told.length - before]).toEqual([[expect.stringContaining('5')], 1]);
  Common.evtMgr.dispatch(ModuleEvent.opendlg, null as never);
  expect(told.filter((view) => !view.destroyed)).toEqual([]);
});

test('of two changes of the combat power at once the first is shown', async () => {
  // -0.2 rounds to zero and is left out of the line, and the first share becomes 2340. The second
  // call comes while the first view still has most of its 2500 ms to stand.
  Logics.messageLogic.showCombatPower(200, 100, [2340.4000000003725, -0.2, 3]);
  await passAll(100);
  Logics.messageLogic.showCombatPower(300, 200, [1, 2, 3]);
  await passAll(1000);
  const [notice, ...others] = shown(PowerUpdateView, Game.guideSprite);
  expect([notice.power, notice.__parts.innerHTML.replace(/<[^>]*>|&nbsp;/g, ''), others]).toEqual([200, 'Công +2340HP +3', []]);
});

test('the third of those who fall soon after one another is told, and a pause begins anew', async () => {
  const streak = new KillStreak();
  const told = (): number[] => shown(MutipleKillView, Game.uiSprite).map(({ count }) => count);
  // Kills come at 0, 5, 12 and 17 seconds: a pause of 5 carries the streak on, that of 7 starts it
  // anew, so it stands at 1, 2, 1, 2 and nothing is shown. The next at 22 makes the third.
  for (const pause of [0, 5000, 7000, 5000]) {
    await passAll(pause);
    streak.add();
    expect(told()).toEqual([]);
  }
  await passAll(5000);
  streak.add();
  expect(told()).toEqual([3]);
  // The view is gone after its 2000 ms of stay and fade, but the streak still holds: two more make
  // 4 and then 5, and the view for 5 replaces the one for 4.
  await passAll(3000);
  expect(told()).toEqual([]);
  streak.add();
  streak.add();
  expect(told()).toEqual([5]);
  // A window has opened.
  Common.evtMgr.dispatch(ModuleEvent.opendlg, null as never);
  expect(told()).toEqual([]);
});
