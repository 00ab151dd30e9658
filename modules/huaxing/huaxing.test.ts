import { afterAll, beforeAll, expect, test } from 'vitest';
import { startPlay, type TestPlay } from '#sandbox/testPlay';
import * as huaxing from './index';
import { UMBRELLA, umbrellaSteps } from './umbrella';

const { umbrella } = huaxing.module;
let play: TestPlay;

beforeAll(async () => {
  play = await startPlay();
  play.cheat('level 60');
});
afterAll(() => play.stop());

test('the first step has its price before the server has told of any, and is taken for it', async () => {
  play.open(huaxing);
  expect(umbrella.next(UMBRELLA)).toBe(umbrellaSteps.row(1));
  const { itemtype, itemnum } = umbrellaSteps.row(1)!;
  play.cheat(`give ${itemtype} ${itemnum}`);
  await play.until(() => umbrella.canRaise(UMBRELLA));
  umbrella.raise(UMBRELLA);
  await play.until(() => umbrella.own(UMBRELLA)?.star === 1);
});
