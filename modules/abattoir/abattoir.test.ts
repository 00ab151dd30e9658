/*
 * Plays the feature against a test server, first by fighting up to the day's cap and then by
 * sweeping. Both tests share one play and one module, so what the first leaves behind, the third
 * card included, still holds in the second.
 */
import { afterAll, beforeAll, expect, test, vi } from 'vitest';
import { Common } from '#game/Common';
import { openFunctions } from '#game/data/testGame';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { Logics } from '#game/Logics';
import { startPlay, type TestPlay } from '#tests/play/startPlay';
import * as feature from './index';

const { module } = feature;
const { ABATTOIR, CAMPWARFARE } = GameFunNumber;
let play: TestPlay;

beforeAll(async () => {
  play = await startPlay();
  // With no camp warfare feature `onlySweeps` is false, so `enterMap` enters the field.
  Object.assign(Common.moduleMgr, { featuresOf: () => [] });
  Object.assign(Logics.mapLogic, { isCanFly: () => true, flyRefusal() {}, cancelAutoRun() {} });
  play.open(feature);
  await play.until(() => module.cap === 100_000);
});
afterAll(() => play.stop());

test('deeds on the field count up to the cap, which the third card doubles at once', async () => {
  play.cheat(`phase ${ABATTOIR} 2 30`);
  await play.until(() => module.isActivityTime());
  module.enterMap();
  await play.until(() => play.there.room?.copy);
  const room = play.there.room!;
  const slay = (): void => {
    for (const monster of room.monsters) if (monster.isAlive) monster.hurt(monster.life, play.there);
  };
  slay();
  // At least 100 for each kill, as standing there may add more.
  await play.until(() => module.daykillnum > 0 && module.dayarmnum >= 100 * module.daykillnum);
  // The limit of 30 rounds ends the loop even if the cap is never reached.
  for (let i = 0; i < 30 && module.dayarmnum < module.cap; i++) {
    play.host.world.skip(13_000);
    slay();
    await play.answered();
  }
  // At the cap `dayarmnum < cap` fails, so the dot is off.
  expect([module.dayarmnum, module.dots.count() && module.abawaring]).toEqual([100_000, false]);
  play.cheat('card 3 30');
  await play.until(() => module.cap === 200_000);
  slay();
  play.host.world.skip(13_000);
  slay();
  await play.until(() => module.dayarmnum > 100_000);
});

test('once camp warfare is there, the field is swept once a day, and calls nobody who has done so', async () => {
  const told = vi.spyOn(Logics.messageLogic, 'showSystemTips');
  openFunctions([CAMPWARFARE]);
  Object.assign(play.host.world.rows('distribute'), { [CAMPWARFARE]: { opentype: 1, openparam: 0 } });
  // Both this and the opened function are needed to make `onlySweeps` true.
  Object.assign(Common.moduleMgr, { featuresOf: () => ['campwarfare'] });
  const bar = (): unknown => Logics.actHallLogic.barFor(ABATTOIR);
  expect(bar()).toBeUndefined();
  module.enterMap();
  await play.until(() => module.isSweep);
  expect(bar()).toBe('Hôm nay đã càn quét');
  // The sweep brings the whole cap, which is 200,000 only because of the card from the first test.
  expect([module.dayarmnum, Logics.commonLogic.abattoirSweepTimes]).toEqual([200_000, 1]);
  // `sweepRefusal` now stops the request and its text is shown instead.
  module.enterMap();
  expect(told.mock.lastCall).toEqual(['Hôm nay đã càn quét']);
});
