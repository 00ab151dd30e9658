import { expect, test, vi } from 'vitest';
import { testGame } from '#game/data/testGame';
import { Logics } from '#game/Logics';
import { huntStore } from './HuntStore';
import { XunBaoStringTable } from './XunBaoStringTable';

test('of an empty store the player hears that it is empty, however full his pack is', () => {
  testGame();
  vi.spyOn(Logics.itemLogic, 'checkPackageCount').mockReturnValue(false);
  const tips = vi.spyOn(Logics.messageLogic, 'showMouseTips').mockReturnValue();
  huntStore(14).takeAll();
  huntStore(14).recycle();
  expect(tips.mock.calls).toEqual([[XunBaoStringTable.LABELS[2]], [XunBaoStringTable.LABELS[2]]]);
});
