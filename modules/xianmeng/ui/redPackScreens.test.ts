/*
 * Opens the result dialog of a red packet where the player's own name stands second, and expects
 * that entry first while the two others keep their order.
 */
import { expect, test } from 'vitest';
import { Common } from '#game/Common';
import { Game } from '#game/Game';
import { testScreens } from '#game/ui/testScreens';
import { RedPackResultDialog } from './redPackScreens';

test('who has opened a red packet reads first what he has found himself', () => {
  testScreens();
  const [lan, mai, an] = ['Lan', 'Mai', 'An'].map((name, i) => ({ name, amount: i + 1 }));
  Game.player.playerName = mai.name;
  const result = Common.dlgMgr.open(RedPackResultDialog, { idRed: 1, ucNum: 0, memberlist: [lan, mai, an] });
  expect(result.__list.array).toEqual([mai, lan, an]);
  Common.dlgMgr.closeAll();
});
