import { Common } from '#game/Common';
import { testGame } from '#game/data/testGame';
import { gameInit, startGame } from '#game/main/start';

/** For tests: the game with its layers, its managers and a role, so that screens can open. */
export function testScreens(tables: Record<string, Record<number, object>> = {}): void {
  startGame({});
  gameInit();
  const { dlgMgr } = Common;
  testGame(tables);
  Common.dlgMgr = dlgMgr;
  Object.assign(Common.moduleMgr, { featuresOf: () => [], pagesFor: () => [] });
}
