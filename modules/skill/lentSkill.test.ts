import { afterAll, beforeAll, expect, test, vi } from 'vitest';
import { assign } from '#engine/assign';
import { pass } from '#engine/testTime';
import { Common } from '#game/Common';
import { LENDING, LENT_MS } from '#game/fight/lentSkill';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { testScreens } from '#game/ui/testScreens';
import { MainSpeSkillView } from './ui/MainSpeSkillView';

const [SKILL, COOLS_MS] = [2_700_001, 12_000];

beforeAll(() => void vi.useFakeTimers());
afterAll(() => void vi.useRealTimers());

test('a lent skill leaves the player seven seconds each time before it casts itself', () => {
  testScreens({ magiceffecttype: { [SKILL]: { id: SKILL, type: 2700, name: 'Nộ', level: 1, distance: 10 } } });
  const [beganMs, casts] = [performance.now(), [] as number[]];
  // Shared by the functions below: `useMagic` moves it 12 seconds ahead, and the cooldown is
  // worked out from it.
  let readyAtMs = 0;
  const isCooling = (): boolean => performance.now() < readyAtMs;
  vi.spyOn(Logics.mapLogic, 'frontflag', 'get').mockReturnValue(LENDING);
  // Player and foe stand one node apart, well within the skill's distance of 10, so range does not
  // hold back a cast.
  Object.assign(Logics.storyLogic, { player: { id: 93, nodeX: 5, nodeY: 5 } });
  Object.assign(Logics.battleLogic, { _targetEnemy: { nodeX: 6, nodeY: 5 } });
  Object.assign(Logics.magicLogic, {
    isInCD: isCooling, getCD: () => Math.max(0, readyAtMs - performance.now()), getCDShare: () => 1,
    useMagic() {
      casts.push(Math.round((performance.now() - beganMs) / 1000));
      readyAtMs = performance.now() + COOLS_MS;
    },
  });
  Game.uiSprite.addChild(assign(new MainSpeSkillView(), { skillId: SKILL }));
  pass(50_000, 100);
  // The gaps between casts: 7 seconds at first, then 12 of cooldown and 7 of waiting make 19. The
  // casts fall at 7, 26 and 45; a fourth would lie beyond the 50 seconds played.
  expect(casts.map((at, i) => at - (casts[i - 1] ?? 0))).toEqual([7, 19, 19]);
});

// Minutes are rounded down but not below 1: 150 seconds give 2, and 30 give 1. Once the time is
// over the label is hidden.
test.each([
  { secondsLeft: 150, told: 'Còn 2 phút' },
  { secondsLeft: 30, told: 'Còn 1 phút' },
  { secondsLeft: -30, told: '' },
])('a skill that is lent for $secondsLeft more seconds tells $told', ({ secondsLeft, told }) => {
  testScreens({ magiceffecttype: { [SKILL]: { id: SKILL, type: 2700, name: 'Nộ', level: 1, distance: 10 } } });
  vi.spyOn(Logics.mapLogic, 'frontflag', 'get').mockReturnValue(LENDING);
  // Chosen backwards, so that the creation time plus `LENT_MS` lies exactly `secondsLeft` ahead of
  // now.
  vi.spyOn(Game.player, 'createTimeStamp', 'get').mockReturnValue(Common.timMgr.serverTime + secondsLeft * 1000 - LENT_MS);
  const view = Game.uiSprite.addChild(assign(new MainSpeSkillView(), { skillId: SKILL }));
  pass(100);
  expect(view.__labelTime.visible ? view.__labelTime.text : '').toBe(told);
  view.destroy();
});
