/*
 * Tests the field boss module together with its hall, on small made-up tables. The first test
 * follows a recommendation from the player's level through the module to the entry marked in the
 * list. The second checks when toFight asks first. Both change shared singletons, and the stage is
 * cleared at the end.
 */
import { afterAll, expect, test, vi } from 'vitest';
import { stage } from '#engine/Stage';
import { Common } from '#game/Common';
import { BaseFightBossLogic } from '#game/boss/BaseFightBossLogic';
import type { BossEntry } from '#game/boss/ui/BossHallBase';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { Showcase } from '#game/looks/Showcase';
import { ModuleEvent } from '#game/ModuleEvent';
import { testScreens } from '#game/ui/testScreens';
import { wildBossModule as module } from './WildBossModule';
import { WildBossView } from './ui';

afterAll(() => { stage.removeChildren(true); });

/** Two of the first layer share a place, and a player of level 100 may fight the second as well. */
const rows = [
  { id: 731_001, number: 101, conditionparam: 1 }, { id: 831_001, number: 101, conditionparam: 100 }, { id: 931_002, number: 102, conditionparam: 200 },
].map((row) => ({ ...row, refreshmap: row.id % 100_000, conditiontype: 17 }));

test('the hall\'s arrow leads to the place of the recommended boss, and follows him while the player grows', () => {
  testScreens({
    configboss: Object.fromEntries([{ id: 631_003, refreshmap: 31_003 }, ...rows].map((row) => [row.id, row])), conditionalunlocking: {},
    monstertype: Object.fromEntries([6, 7, 8, 9].map((id) => [id, { id, name: 'a', level: 1, rid: 1, sort: 3 }])), map: {},
  });
  vi.spyOn(Showcase.prototype, 'show').mockReturnValue();
  vi.spyOn(Logics.autoTaskLogic, 'isFinishedTask').mockReturnValue(true);
  Object.assign(Game.commander, { fightboss: { toQueryMonsterMapShow() {}, getMonsterInfoByType() {} } });
  // Ten stars is the least at which the hall advises anybody. Stars and level are set before the
  // module starts, because it recommends while registering its events.
  Logics.commonLogic.reincarnationLevel = 10;
  Game.player.level = 100;
  module.initModule();
  const hall = new WildBossView();
  Game.uiSprite.addChild(hall);
  const advised = (): number[] => (hall.__listBoss.array as unknown as BossEntry[]).filter(({ isAdvised }) => isAdvised).map(({ row }) => row.id);
  // At level 100 the best is 831001. It shares number 101 with 731001, and the hall keeps just the
  // first of a number, so that one carries the mark. 631003 has no number and stands in no layer.
  expect([module.recommendBossinfo?.id, [...module.layers.keys()], advised()]).toEqual([831_001, [1], [731_001]]);
  // Runs delayed callbacks at once, so that the new recommendation is there when dispatch returns.
  vi.spyOn(Common.timMgr, 'setTimeout').mockImplementation((caller, check: () => void) => {
    check.call(caller);
    return -1;
  });
  Game.player.level = 200;
  Common.evtMgr.dispatch(ModuleEvent.player_attribute_level_change, 200, 100);
  expect(advised()).toEqual([931_002]);
});

test('who is reborn twice more often than a boss asks for is asked before he flies there', () => {
  // The module flies through super.toFight, so the spy has to sit on the base prototype.
  const flies = vi.spyOn(BaseFightBossLogic.prototype, 'toFight').mockReturnValue();
  // A refused boss would skip the question, and the second count would be 1.
  vi.spyOn(module, 'refusal').mockReturnValue(undefined);
  const flown = [10, 20].map((stars) => {
    Logics.commonLogic.reincarnationLevel = stars;
    flies.mockClear();
    module.toFight(831_001);
    return flies.mock.calls.length;
  });
  // Ten stars make tier 1, and 1 - 1 is not above the boss's 0, so he flies. Twenty make tier 2,
  // and 1 is above 0, so the question holds the flight back.
  expect(flown).toEqual([1, 0]);
});
