/*
 * Tests the trainings in a started play, and their page on the stage. The tests share one player
 * and build on each other: the first opens the realm and makes training 1 perfect, the second goes
 * on with training 2. The last one replaces the collection's answers by mocks and looks at the
 * buttons alone.
 */
import { afterAll, beforeAll, expect, test, vi } from 'vitest';
import { stage } from '#engine/Stage';
import { pass } from '#engine/testTime';
import { countsBy, startPlay, type TestPlay } from '#tests/play/startPlay';
import { module, proxy, realmXiulianModule } from './index';
import { type RealmxiulianRender, RealmXiuLianView } from './ui';

countsBy('realmxiulian');

const { trainings } = realmXiulianModule;
let play: TestPlay;

beforeAll(async () => {
  play = await startPlay();
  play.cheat('level 60');
  play.cheat('training 400');
  play.open({ module, proxy });
  // The trainings arrive as answers after the start, and the tests read `own` without checking for
  // undefined.
  await play.until(() => trainings.own(6));
});
afterAll(() => play.stop());

test('a training opens with its realm, takes several tries a stage, and ends perfect', async () => {
  expect([trainings.raiseRefusal(1), trainings.ready()]).toEqual(['Mở khi đạt Cảnh Giới Luyện Khí tầng 1', []]);
  play.cheat('realmlevel 1');
  await play.until(() => trainings.ready().length === 2);
  // Taken after the realm level was raised, so that the difference at the end holds the training's
  // gain alone.
  const { atk } = play.there.strength;
  while (trainings.next(1)) {
    const { star, process } = trainings.own(1)!;
    trainings.raise(1);
    // A try may change only the points and not the stage, so either change ends the wait; then
    // `next` is asked again.
    await play.until(() => trainings.own(1)!.star !== star || trainings.own(1)!.process !== process);
  }
  expect([trainings.own(1)!.star, trainings.total.atk, play.there.strength.atk - atk]).toEqual([10, 6600, 6600]);
});

test('one press trains until the next stage is reached, another one ends that', async () => {
  play.cheat('training 100');
  const page = stage.addChild(new RealmXiuLianView());
  const press = (): void => void (page.__list.getCell(1) as RealmxiulianRender).__btn4.event('click');
  const tries = vi.spyOn(proxy, 'raise');
  press();
  await play.until(() => trainings.own(2)!.star === 1);
  const { length } = tries.mock.calls;
  await play.answered();
  // Once the stage is reached a further round of answers must add no try.
  expect([length > 1, tries.mock.calls.length]).toEqual([true, length]);
  press();
  // The first press sends one try at once, the second ends the run before an answer can bring
  // another: hence `length + 1`.
  press();
  await play.answered();
  await play.answered();
  expect(tries).toHaveBeenCalledTimes(length + 1);
  page.destroy();
});

test('where nothing can be paid for, the first that is not perfect yet shows what to gather for', () => {
  vi.spyOn(trainings, 'canRaise').mockReturnValue(false);
  // Training 1 looks perfect and the others do not, so the second cell is the first worth
  // gathering for and alone gets bronze.
  vi.spyOn(trainings, 'next').mockImplementation((id) => (id === 1 ? undefined : {}));
  const page = stage.addChild(new RealmXiuLianView());
  pass(100);
  const looks = [0, 1, 2].map((i) => (page.__list.getCell(i) as RealmxiulianRender).__btn4.skin.match(/btn_ggaj_([a-z]+)/)?.[1]);
  expect(looks).toEqual(['dark', 'bronze', 'dark']);
  page.destroy();
  vi.restoreAllMocks();
});
