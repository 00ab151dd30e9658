import { beforeEach, expect, test, vi } from 'vitest';
import { Common } from '#game/Common';
import { testGame } from '#game/data/testGame';
import { Logics } from '#game/Logics';
import { fitting } from './ui/TipsAwardItemsGroup';

const NECKLACE = 37_200_000 + 100_000_003;
const DAY_MS = 86_400_000;

beforeEach(() => {
  testGame({
    monstertype: { 7: { id: 7, name: 'a', level: 1, rid: 1, sort: 101, fightpower: 1000, declineday: 10 }, 8: { id: 8, name: 'b', level: 1, rid: 1, sort: 101, fightpower: 1000, declineday: 10 } },
    configboss: { 7: { id: 7 }, 8: { id: 8, ispersonal: 1 } },
    conditionalunlocking: {},
    itemtype: { [NECKLACE]: { id: NECKLACE, name: 'c', equipposition: 372 }, 5000: { id: 5000, name: 'd', equipposition: 0 } },
  });
});

test.each([
  { day: 10, power: 1000 },
  { day: 11, power: 950 },
  { day: 12, power: 902 },
  { day: 90, power: 214 },
])('on day $day a boss of power 1000 has $power', ({ day, power }) => {
  const { fightBossLogic } = Logics;
  expect(fightBossLogic.getBossFightbPower(7)).toBe(1000);
  fightBossLogic.openServerDay = 260_301;
  const opened = Date.UTC(2026, 2, 1) - 7 * 3_600_000;
  vi.spyOn(Common.timMgr, 'serverTime', 'get').mockReturnValue(opened + (day - 0.5) * DAY_MS);
  expect(fightBossLogic.getBossFightbPower(7)).toBe(power);
  vi.restoreAllMocks();
});

test.each([[0, 10], [6, 10], [16, 20], [17, 30], [29, 50]])('with %i rebirths special gear falls in rank %i', (rebirths, rank) => {
  expect(fitting({ item: NECKLACE, num: 1 }, rebirths).item).toBe(137_200_000 + rank);
  expect(fitting({ item: 5000, num: 2 }, rebirths)).toEqual({ item: 5000, num: 2 });
});

test('a boss within reach at a risk is told apart by his colour', () => {
  const { fightBossLogic } = Logics;
  vi.spyOn(fightBossLogic, 'getConditionValue').mockReturnValue(5);
  expect([0, 1].map((power) => fightBossLogic.getColorByFightPower(power))).toEqual(['#6bff1b', '#ff3d3d']);
  const row = { id: 1, conditiontype: 17, conditionparam: 5 } as never;
  expect([fightBossLogic.checkConditionAchieve(row), fightBossLogic.checkConditionAchieve({ id: 1, conditiontype: 17, conditionparam: 6 } as never)]).toEqual([true, false]);
});
