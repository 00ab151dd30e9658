import { afterAll, beforeAll, expect, test } from 'vitest';
import { countsBy, startPlay, type TestPlay } from '#tests/play/startPlay';
import { module, proxy, realmXiulianModule } from './index';

countsBy('realmxiulian');

const { trainings } = realmXiulianModule;
let play: TestPlay;

beforeAll(async () => {
  play = await startPlay();
  play.cheat('level 60');
  play.cheat('training 400');
  play.open({ module, proxy });
  await play.until(() => trainings.own(6));
});
afterAll(() => play.stop());

test('a training opens with its realm, takes several tries a stage, and ends perfect', async () => {
  expect([trainings.raiseRefusal(1), trainings.ready()]).toEqual(['Mở khi đạt Cảnh Giới Luyện Khí tầng 1', []]);
  play.cheat('realmlevel 1');
  await play.until(() => trainings.ready().length === 2);
  const { atk } = play.there.strength;
  while (trainings.next(1)) {
    const { star, process } = trainings.own(1)!;
    trainings.raise(1);
    await play.until(() => trainings.own(1)!.star !== star || trainings.own(1)!.process !== process);
  }
  expect([trainings.own(1)!.star, trainings.total.atk, play.there.strength.atk - atk]).toEqual([10, 6600, 6600]);
});
