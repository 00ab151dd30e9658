/*
 * Runs the reel dialog on fake timers and reads its middle row, button and text. Results go
 * straight into `onSpun` and `take` is stubbed, so no server is needed.
 */
import { afterAll, expect, test, vi } from 'vitest';
import { pass } from '#engine/testTime';
import { Game } from '#game/Game';
import * as screens from '#game/module/screens';
import { testScreens } from '#game/ui/testScreens';
import { krzzzActModule as machine } from '../KrzzzActModule';
import { pieceOf } from '../machine';
import { KrzzzActDialog } from './index';

afterAll(() => void vi.useRealTimers());

test('the reels stop one after the other: three alike are won, and without luck the last one differs', () => {
  vi.useFakeTimers();
  testScreens({ itemtype: {}, kerunmachinerank: { 1: { id: 1, rank: 4 } } });
  const told = vi.spyOn(screens, 'openShared').mockReturnValue();
  vi.spyOn(machine.proxy, 'take').mockReturnValue();
  const page = Game.uiSprite.addChild(new KrzzzActDialog());
  const middle = (): unknown[] => [page.__item2, page.__item5, page.__item8].map(({ dataSource }) => dataSource.id);
  const spin = (won: number, ms: number): unknown[] => {
    machine.onSpun(won);
    pass(ms, 50);
    return [middle(), page.__btn.disabled, page.__txtState.text];
  };
  const prize = pieceOf(3, 2);
  // At 1600 ms the reels due at 900 and 1500 stand still; the third turns until 2200, so its piece
  // may be any.
  expect(spin(prize, 1600)).toEqual([[prize, prize, expect.any(Number)], true, '']);
  expect(told).not.toHaveBeenCalled();
  // That makes 3100 ms in all, past 2200 + 500, when the dialog frees the button and the prize is
  // told.
  pass(1500, 50);
  expect([middle(), page.__btn.disabled, page.__txtState.text, told.mock.calls]).toEqual([
    [prize, prize, prize],
    false,
    'Ba ô giống nhau là trúng',
    [['CommonAwardDialog', [`${prize}-1`]]],
  ]);
  // Who does not want to watch sees it at once.
  vi.spyOn(machine, 'isSkipAnim', 'get').mockReturnValue(true);
  // No time has to pass here. The last reel shows place 4 where the others show place 1.
  expect(spin(0, 0)).toEqual([[pieceOf(1, 1), pieceOf(1, 1), pieceOf(1, 4)], false, 'Chưa trúng. Quay tiếp nhé!']);
  // Still the one call from the win: a spin without luck opens no award.
  expect(told).toHaveBeenCalledTimes(1);
  page.destroy();
  vi.restoreAllMocks();
});
