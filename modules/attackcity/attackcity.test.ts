/*
 * Plays the stages against a running sandbox server, with the real module on the client side. The
 * tests share one player and run in order: the first wins stage 1, the second needs that win to
 * see stage 1 refused, and the third starts from what has grown since. Time passes by skipping the
 * clock of the sandbox world, and results are awaited, because they come over the connection.
 */
import { afterAll, beforeAll, expect, vi } from 'vitest';
import { Events } from '#engine/Events';
import { stage } from '#engine/Stage';
import { Common } from '#game/Common';
import { Game } from '#game/Game';
import * as gains from '#game/items/floatGain';
import { Logics } from '#game/Logics';
import { rows } from '#sandbox/tables/conditionalunlocking.attackcity';
import { test } from '#tests/play/inOrder';
import { startPlay, type TestPlay } from '#tests/play/startPlay';
import { AttackCityStringTable as T } from './AttackCityStringTable';
import * as feature from './index';
import { AttackCityView } from './ui';

const { module } = feature;
const STONE = 980_000_715;
const HOUR_MS = 3_600_000;
let play: TestPlay;
/**
 * Dialogs asked for since a test last emptied the list, as name and data.
 */
const opened: [string, unknown][] = [];
const stones = () => Logics.itemLogic.checkItemCountInPackage(STONE);

beforeAll(async () => {
  play = await startPlay();
  play.cheat('level 20');
  await play.until(() => Game.player.level === 20);
  // The map logic is told to permit every departure, so that entering a stage depends on the stage
  // alone.
  Object.assign(Logics.mapLogic, { isCanFly: () => true, flyRefusal() {}, timeOverSuccussMap: () => true });
  // Dialogs are noted down instead of opened; the tests read their texts and data from `opened`.
  Common.dlgMgr.openByName = ((_feature: string, name: string, data: unknown) => void opened.push([name, data])) as never;
  play.open(feature);
  // `most` is 0 or unset until the first progress has come, so this waits for the server's answer.
  await play.until(() => module.most);
});
afterAll(() => play.stop());

/**
 * Enters, wins and leaves a stage. Each step waits for the one before: the cheat needs the player
 * inside the copy, and the exit must not come before the client knows of the win.
 */
async function win(stage: number): Promise<void> {
  module.stages.enter(stage);
  await play.until(() => play.there.room?.copy);
  play.cheat('win');
  await play.until(() => module.stages.cleared === stage);
  Game.commander.duplicate.toExit();
  await play.until(() => !play.there.room?.copy);
}

test('the first win brings gear; what grows afterwards is told as it does, and claimed once', async () => {
  const before = stones();
  await win(1);
  await play.until(() => stones() === before + 5);
  expect([module.stages.next, module.getAllPrize(1)]).toEqual([2, []]);
  play.host.world.skip(2.5 * HOUR_MS);
  // One unit grows in an hour here: 2.5 hours give 2 whole units and leave half an hour over.
  await play.until(() => module.unitsAt(1) === 2);
  const told = vi.spyOn(play.there, 'tip').mockClear();
  const floated = vi.spyOn(gains, 'floatGain').mockReturnValue();
  module.proxy.toGetSingleAward(1);
  module.proxy.toGetSingleAward(1);
  // Of the two claims one is paid and the other refused with a tip, so the stones rise by 2 and
  // not by 4.
  await play.until(() => told.mock.calls.length === 1 && module.unitsAt(1) === 0);
  expect(stones()).toBe(before + 7);
  expect(floated.mock.calls).toEqual([[STONE, 2]]);
  // The half hour was not lost.
  play.host.world.skip(0.6 * HOUR_MS);
  // The 0.5 hours left over and these 0.6 make 1.1, enough for one more unit.
  await play.until(() => module.unitsAt(1) === 1);
});

test('who is too weak or too low is asked, and nothing calls him there; stages come one after the other', async () => {
  opened.length = 0;
  const row = module.stages.row(2)!;
  const own = { ...row };
  const { debuffparam1, levelAdvice } = module.stages.row(module.stages.count)!;
  // Three variants of stage 2: the last stage's power advice, the last stage's level advice, and
  // no advice at all.
  const calls = [{ debuffparam1 }, { levelAdvice }, { debuffparam1: 0, levelAdvice: 0 }].map((advice) => {
    // `own` comes before `advice`, so the change of the previous round is undone first.
    Object.assign(row, own, advice);
    if (row.debuffparam1) module.challenge(2);
    module.dots.count();
    return module.dots.has('next');
  });
  // The row belongs to the shared table; later tests need its own values back.
  Object.assign(row, own);
  // A stage that advises nothing calls everybody.
  expect([calls, play.there.room?.copy]).toEqual([[false, false, true], 0]);
  expect(opened.map(([, box]) => (box as { text: string }).text)).toEqual([T.remindstr, 'Nên đạt cấp 268, vẫn muốn khiêu chiến?']);
  const told = vi.spyOn(play.there, 'tip').mockClear();
  // Stage 1 is already won and stage 3 lies beyond the next one, so both are refused with a tip.
  for (const stage of [1, 3]) module.stages.enter(stage);
  await play.until(() => told.mock.calls.length === 2);
  expect(play.there.room?.copy).toBe(0);
});

test('a whole chapter is claimed at once', async () => {
  play.cheat('chapter 3');
  play.host.world.skip(HOUR_MS + 1000);
  await play.until(() => module.unitsAt(3) === 1);
  // The 6 is the sum of the 1, 2 and 3 stones that the award dialog lists below.
  expect(module.getAllPrize(1)).toEqual([{ item: STONE, num: 6 }]);
  opened.length = 0;
  const view = stage.addChild(new AttackCityView());
  // He has come further meanwhile, and looks at the first chapter.
  const chapter = vi.spyOn(module, 'chapter', 'get').mockReturnValue(2);
  // The view still shows chapter 1, and that one must be claimed, although the module now names 2.
  view.__btnAll.event(Events.click);
  chapter.mockRestore();
  await play.until(() => opened.length);
  expect(opened[0]).toEqual(['CommonAwardDialog', [`${STONE}-1`, `${STONE}-2`, `${STONE}-3`]]);
  view.destroy();
});

test('each stage asks for more than the one before: nobody is held up by one while the next would be easy', () => {
  // Level and combat power.
  for (const kind of [1, 9]) {
    const asked = Object.values(rows).filter(({ type }) => type === kind).map(({ param1 = 0 }) => param1);
    // Equal neighbours pass; a later stage that asks for less does not.
    expect(asked).toEqual([...asked].sort((a, b) => a - b));
  }
});
