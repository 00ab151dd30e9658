/*
 * Checks two things about the dragons: to whom the player may be taken, and whether the hall's
 * line about a dragon fits its label. The shared module is used as it is, with its answers about
 * life and return time replaced.
 */
import { expect, test, vi } from 'vitest';
import { BaseFightBossLogic } from '#game/boss/BaseFightBossLogic';
import { BossRender } from '#game/boss/ui/BossHallBase';
import { testGame } from '#game/data/testGame';
import { Logics } from '#game/Logics';
import { YuanShenBossStringTable as T } from '#game/boss/YuanShenBossStringTable';
import { yuanShenDragonModule as module } from './YuanShenDragonModule';
import { YuanShenDragonView } from './ui';

const HERE = 500;

test.each([
  { name: 'who lives', map: 501, isAlive: true, refusal: undefined },
  { name: 'nobody who has fallen', map: 501, isAlive: false, refusal: T.asleep },
  { name: 'the one before whom he stands', map: HERE, isAlive: false, refusal: undefined },
])('the way to a dragon leads to $name', ({ map, isAlive, refusal }) => {
  testGame();
  Object.assign(Logics.mapLogic, { _mapId: HERE });
  // With the base refusing nothing, whatever comes back is decided by the dragon module's own
  // rule.
  vi.spyOn(BaseFightBossLogic.prototype, 'refusal').mockReturnValue(undefined);
  vi.spyOn(module, 'isAlive').mockReturnValue(isAlive);
  expect(module.refusal({ id: 1, refreshmap: map } as never)).toBe(refusal);
});

test.each([true, false])('what the hall tells of a dragon can be read whole. It lives: %j', (isAlive) => {
  testGame();
  vi.spyOn(module, 'isAlive').mockReturnValue(isAlive);
  vi.spyOn(module, 'awayFor').mockReturnValue('00:22:39');
  // The method is borrowed from the prototype and given a bare object with the family, which
  // spares building a whole hall.
  const { text } = YuanShenDragonView.prototype['fateOf'].call({ family: module } as never, { id: 1 } as never);
  const line = Object.assign(new BossRender().__labTime, { text });
  expect(line.contextWidth).toBeLessThanOrEqual(line.width);
});
