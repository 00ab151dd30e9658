import { beforeEach, expect, test } from 'vitest';
import { testGame } from '#game/data/testGame';
import { linesOf } from './ui/DpsView';
import { DamageSource, DpsData } from '#game/fight/DpsLogic';

beforeEach(() => void testGame({ magiceffecttype: { 104001: { id: 104001, name: 'Lôi' } } }));

test('the meter tells the strongest source first, with its share of all', () => {
  const data = new DpsData(DamageSource.player);
  for (const damage of [300, 100]) data.append(DamageSource.skill, 104, damage);
  data.append(DamageSource.kerun, 0, 600);
  data.append(DamageSource.skill, 0, 500);
  expect(linesOf(data)).toBe('玩家: 4次  1500(100%)\n·Kerun: 1次  600(40%)\n·其他: 1次  500(33.33%)\n·Lôi: 2次  400(26.66%)\n');
});
