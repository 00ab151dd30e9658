/*
 * Checks that a press on a row's button closes the daily window only if `go` returns true.
 */
import { expect, test, vi } from 'vitest';
import { Common } from '#game/Common';
import { Game } from '#game/Game';
import { testScreens } from '#game/ui/testScreens';
import { huoYueModule } from '../HuoYueModule';
import { HuoYueRender } from './HuoYueView';

test('the window of the day closes for who is on his way, and stays where the way was refused', () => {
  testScreens();
  // Some object must be found as the window, or the cell would have nothing to close.
  Common.dlgMgr.getDialogByName = (() => ({})) as never;
  const close = vi.spyOn(Common.dlgMgr, 'close').mockReturnValue(undefined as never);
  const cell = Game.uiSprite.addChild(new HuoYueRender());
  // One cell is pressed twice and the calls add up: 0 after the refusal, 1 after the success.
  const closed = [false, true].map((goes) => {
    vi.spyOn(huoYueModule, 'go').mockReturnValue(goes);
    cell.__btnGo.event('click');
    return close.mock.calls.length;
  });
  expect(closed).toEqual([0, 1]);
});
