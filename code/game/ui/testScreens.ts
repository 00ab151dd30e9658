import { Picture } from '#engine/Picture';
import { popupManager } from '#engine/PopupManager';
import { Common } from '#game/Common';
import { testGame } from '#game/data/testGame';
import { GameWorld } from '#game/actors/GameWorld';
import { AssetLoad } from '#game/cache/AssetLoad';
import { Game } from '#game/Game';
import { GuiTheme } from '#game/main/GuiTheme';
import { creatContainer } from '#game/main/layers';
import { gameInit, startGame } from '#game/main/start';
import { startManagers } from '#game/managerList';

/** For tests of what has no screens of its own: layers and managers for all that shows itself on the way. Windows are only noted. */
export function addScreens(): void {
  creatContainer();
  GameWorld.open();
  const { dlgMgr: _, ...managers } = startManagers;
  for (const [name, Manager] of Object.entries(managers)) Object.assign(Common, { [name]: new Manager() });
  Object.assign(Game, { guiTheme: new GuiTheme(), assetLoad: new AssetLoad() });
  // No picture ever comes here: who waited for one would never be forgotten.
  Object.assign(Picture.prototype, { on() { return this; } });
}

/** For tests: the game with its layers, its managers and a role, so that screens can open. */
export function testScreens(tables: Record<string, Record<number, object>> = {}): void {
  for (const dialog of popupManager.dialogs) popupManager.close(dialog, undefined, true);
  startGame({});
  gameInit();
  const { dlgMgr } = Common;
  testGame(tables);
  Common.dlgMgr = dlgMgr;
  Object.assign(Common.moduleMgr, { featuresOf: () => [], featuresToOpen: () => [], pagesFor: () => [] });
}
