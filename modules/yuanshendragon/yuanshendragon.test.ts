import { expect, test, vi } from 'vitest';
import { BaseFightBossLogic } from '#game/boss/BaseFightBossLogic';
import { testGame } from '#game/data/testGame';
import { Logics } from '#game/Logics';
import { YuanShenBossStringTable as T } from '#game/boss/YuanShenBossStringTable';
import { yuanShenDragonModule as module } from './YuanShenDragonModule';

const HERE = 500;

test.each([
  { name: 'who lives', map: 501, isAlive: true, refusal: undefined },
  { name: 'nobody who has fallen', map: 501, isAlive: false, refusal: T.asleep },
  { name: 'the one before whom he stands', map: HERE, isAlive: false, refusal: undefined },
])('the way to a dragon leads to $name', ({ map, isAlive, refusal }) => {
  testGame();
  Object.assign(Logics.mapLogic, { _mapId: HERE });
  vi.spyOn(BaseFightBossLogic.prototype, 'refusal').mockReturnValue(undefined);
  vi.spyOn(module, 'isAlive').mockReturnValue(isAlive);
  expect(module.refusal({ id: 1, refreshmap: map } as never)).toBe(refusal);
});
