/*
 * Plays the title against a sandbox server, from the first star to the fall, the chapters of tasks
 * and the effect over the player's head. One session is started for all tests and they build on
 * each other: the eleven stars raised early are what the fall takes away, and later chapters are
 * reached by telling the module so directly. Cheats change the server's side, so a test waits with
 * `play.until` before it looks at the client. Pure rules such as `degreeOf` and `canTake` are also
 * checked with made-up values.
 */
import { afterAll, beforeAll, expect, vi } from 'vitest';
import { Events } from '#engine/Events';
import { Common } from '#game/Common';
import { workOut } from '#game/data/Followed';
import { GameFunNumber as F } from '#game/data/GameFunNumber';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { DialogUtils } from '#game/module/DialogUtils';
import type { HubOpening } from '#game/module/hub';
import { leadTo } from '#game/task/realmTasks';
import { featureLines } from '#game/task/trackerLines';
import { WorldEvent } from '#game/WorldEvent';
import { materialOf } from '#sandbox/gearLines';
import { longDate } from '#sandbox/server/roleOf';
import { test } from '#tests/play/inOrder';
import { startPlay, type TestPlay } from '#tests/play/startPlay';
import { canTake, canTakePrize, type Progress, rowsOf, type TitleTask } from './chapters';
import { proxy } from './index';
import { degreeOf } from './titles';
import { TouXianEName } from './TouXianEName';
import { module } from './TouXianModule';
import { TouXianDialog, TouXianTaskView } from './ui';

const stone = materialOf('isTouXianEquip', 1);
let play: TestPlay;
beforeAll(async () => {
  play = await startPlay();
  play.cheat('level 45');
  play.open({ module, proxy });
});
afterAll(() => play.stop());

// A full ten still belongs to the degree below, so 10 gives 0 and 20 gives 1. Only the top star
// closes its own degree: 300 of 300 gives 30.
test.each([[0, 0], [1, 0], [10, 0], [11, 1], [20, 1], [21, 2], [300, 30]])('star %i is of degree %i', (star, degree) => {
  expect(degreeOf(star, 300)).toBe(degree);
});

test('the eleventh star begins the next degree, and everybody sees it', async () => {
  const begun = vi.fn();
  Common.evtMgr.listen(TouXianEName.defaultIndex, null, begun);
  // The first request is sent before any stones are given and has to end in a tip from the server.
  // Waiting for that tip keeps the refusal apart from the raises that follow.
  const refused = vi.spyOn(play.there, 'tip');
  proxy.toUpStar();
  await play.until(() => refused.mock.calls.length);
  play.cheat(`give ${stone} 999`);
  await play.until(() => module.title.canRaise(1));
  // Each raise waits for its star to arrive, so that the next one starts from the new star and
  // none is lost.
  for (let star = 1; star <= 11; star++) {
    module.title.raise(1);
    await play.until(() => module.star === star);
  }
  // The event came once in eleven raises: star 10 is still degree 0, and star 11 turns it to 1.
  expect([begun.mock.calls.length, module.degree, play.there.looks.touxianStar, module.title.total.atk]).toEqual([1, 1, 11, 2200]);
});

test('a fallen title is gone and gives nothing, also after a new login, until its time is over or the server says so', async () => {
  // Taken while the title still stands; the later difference of 2200 is exactly what the eleven
  // stars gave.
  const { atk } = play.there.strength;
  play.cheat('headtitlefall 60');
  await play.until(() => module.fallStarEndTime > 0);
  expect([play.there.looks.touxianStar, module.title.total.atk, atk - play.there.strength.atk, play.there.passive('guards')]).toEqual([0, 0, 2200, 0]);
  await play.reconnect();
  module.execute(WorldEvent.loginOk, []);
  // A title without stars would give 0 as well. The star is therefore awaited together with the
  // end of the fall, so that the 0 below comes from the fall alone.
  await play.until(() => module.fallStarEndTime > 0 && module.star === 11);
  expect(module.title.total.atk).toBe(0);
  play.cheat('headtitlefall 0');
  await play.until(() => module.fallStarEndTime === 0);
  expect([play.there.looks.touxianStar, module.title.total.atk, play.there.passive('guards')]).toEqual([11, 2200, 2]);
  // A second of its own, of which no server tells the end.
  module.onFall(longDate(Common.timMgr.serverTime + 1000));
  expect(module.title.total.atk).toBe(0);
  await play.until(() => module.title.total.atk === 2200);
});

test('tasks are claimed one by one, the prize after all of them and with five free cells', async () => {
  const told = vi.spyOn(Logics.messageLogic, 'showSystemTips').mockReturnValue();
  // A method that is already spied on keeps its old calls. Clearing them lets the count of
  // refusals further down start at zero.
  const refused = vi.spyOn(play.there, 'tip').mockClear();
  const { prize, tasks } = rowsOf(1);
  expect([canTake(tasks[0], module.progress), canTake(tasks[3], module.progress)]).toEqual([true, false]);
  expect(featureLines().map(({ name }) => name)).toContain('Phẩm Hàm · Chương 1');
  // Its window opens where something waits, or on the tab that a link names by its place.
  const dialog = new TouXianDialog();
  // With null nothing is named, so the waiting tasks decide and page 1 opens. The number 0 and the
  // text '1' both pass through `Number` and name their tabs, even though 0 is falsy. `Reflect.get`
  // is used because `asked` is protected.
  expect([null, 0, '1'].map((data) => (Reflect.get(Object.assign(dialog, { data }), 'asked') as HubOpening).page)).toEqual(
    [1, 0, 1].map((place) => module.hub.pages[place]),
  );
  module.take(tasks[0]);
  await play.until(() => !canTake(tasks[0], module.progress));
  // Three tasks or more are still unclaimed, so the module itself answers with a text and the
  // server is not needed.
  module.takePrize(1);
  expect(told.mock.calls.flat()).toEqual(['Hãy nhận thưởng mọi nhiệm vụ của chương này trước']);
  // A client that does not ask itself.
  proxy.toGetAward(1, prize!.id % 100);
  // The place 1 was claimed above. Together with the early prize this makes the two refusals that
  // are awaited next.
  proxy.toGetAward(1, 1);
  await play.until(() => refused.mock.calls.length === 2);
  play.cheat('gear touxian 10 1');
  play.cheat('gear overlord 9 1');
  const line = () => featureLines().find(({ name }) => name === 'Phẩm Hàm · Chương 1')?.content;
  for (const task of tasks.slice(1)) {
    // The condition of the fourth task is met only here, in the middle of the loop, so that the
    // tracker's line changes while somebody follows it.
    if (task === tasks[3]) {
      // The tracker hears of what is done elsewhere.
      const tracker = { dataChanged: vi.fn() };
      expect(workOut(tracker, line)).not.toBe('Có thưởng chờ nhận');
      play.cheat('realmlevel 2');
      await play.until(() => tracker.dataChanged.mock.calls.length);
      expect(line()).toBe('Có thưởng chờ nhận');
    }
    await play.until(() => canTake(task, module.progress));
    module.take(task);
    await play.until(() => !canTake(task, module.progress));
  }
  expect(canTakePrize(1, module.progress)).toBe(true);
  module.takePrize(1);
  // Taking the prize moves the player on to chapter 2; the prize of chapter 1 now counts as taken
  // and cannot be had again.
  await play.until(() => module.curlayer === 2);
  expect(canTakePrize(1, module.progress)).toBe(false);
});

test('the way to a higher degree leads from the tasks to the stars, in the window that is open', () => {
  // Returning null keeps a real window from opening; only the arguments of the call matter here.
  const opened = vi.spyOn(DialogUtils, 'openDialogBySystmeId').mockReturnValue(null);
  leadTo(rowsOf(1).tasks[2].conditiontype!, F.TOUXIANTASK);
  expect(opened.mock.calls).toEqual([[F.TOUXIAN, 0, false]]);
  opened.mockRestore();
});

test('a task whose condition does not exist is never done; one of a chapter that counts as open is', () => {
  const who: Progress = { current: 2, open: 1, mask: () => 0, isMet: module.progress.isMet };
  const task = (id: number): TitleTask => ({ id, conditiontype: 999_999, param: undefined, item: undefined, img: undefined });
  // Row 101 lies in chapter 1. With `open` 1 its unknown condition decides and fails; with `open`
  // 2 it counts as done. Row 301 counts as done too, but chapter 3 is beyond the current 2.
  expect([canTake(task(101), who), canTake(task(101), { ...who, open: 2 }), canTake(task(301), { ...who, open: 9 })]).toEqual([false, true, false]);
});

test('who looks back at the first chapters is called forward again; a later chapter stays closed', () => {
  module.onOpenChapter(9);
  module.onChapters(8, []);
  const view = Game.uiSprite.addChild(new TouXianTaskView());
  const shown = (): unknown[] => [view.__list.array.length, view.__imgChapter.skin, view.__upwarning.visible, view.__downwarning.visible];
  // Chapter 8 is current, so the view starts on page 2 with chapters 8 and 9. Going back picks
  // chapter 1, going forward picks 8 again, and pressing the second row asks for 9, which is
  // refused and changes nothing.
  const seen = [shown()];
  for (const press of [() => view.__upbtn.event(Events.click), () => view.__downbtn.event(Events.click), () => view.__list.press(1)]) {
    press();
    seen.push(shown());
  }
  view.destroy();
  const [first, eighth] = [1, 8].map((chapter) => `touxiantask/img_tx_task${chapter}.png`);
  expect(seen).toEqual([[2, eighth, true, false], [7, first, false, true], [2, eighth, true, false], [2, eighth, true, false]]);
});

test('at midnight the day of a task begins anew, and what counts for good stays', () => {
  const { taskProInfo } = Logics.commonLogic;
  Logics.commonLogic.taskProInfo = { 5: { comnum: 7, todaynum: 3 } };
  module.midNight();
  expect(Logics.commonLogic.taskProInfo).toEqual({ 5: { comnum: 7, todaynum: 0 } });
  // The real counters go back in, as `Logics` is shared with the tests that follow.
  Logics.commonLogic.taskProInfo = taskProInfo;
});

test('what shines over his head follows his star, and is gone while the title has fallen', () => {
  const { player } = Logics.storyLogic;
  const [shines, falls] = [vi.fn(), vi.fn()];
  Object.assign(Logics.storyLogic, { player: { changeTitleEffect: shines, letFall: falls } });
  module.onStar(12);
  // An end in the future lets the title fall, and an end of 0 brings it back: hence the pair true,
  // false.
  for (const end of [longDate(Common.timMgr.serverTime + 60_000), 0]) module.onFall(end);
  // The real player returns before the check, so that a failed check does not leave the spies in
  // his place.
  Object.assign(Logics.storyLogic, { player });
  expect([shines.mock.lastCall, falls.mock.calls]).toEqual([[12], [[F.TOUXIAN, true], [F.TOUXIAN, false]]]);
});
