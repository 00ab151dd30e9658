import { Common } from './Common';
import { GameFunNumber } from './data/GameFunNumber';
import { Game } from './Game';
import { Logics } from './Logics';
import { startGame } from './main/start';
import { DialogUtils } from './module/DialogUtils';
import { features } from './module/features';
import { ModuleNameConst, UiNameConst } from './module/names';
import { TextLinkUtils } from './module/TextLinkUtils';
import { ModuleEvent } from './ModuleEvent';
import { uiNamespace } from './ui/uiNamespace';
import { StringUtils } from './utils/StringUtils';
import { TimeUtils } from './utils/TimeUtils';
import { Xgame } from './Xgame';

// The main script. The launcher loads it and then tells it, by notification, how to go on.

startGame(features);
Logics.mainLogic.openScene = () => Xgame.open();

// Consoles, tests and scripts find the game under this name.
Object.assign(globalThis, {
  G: { Common, Game, Logics, DialogUtils, TextLinkUtils, GameFunNumber, ModuleEvent, ModuleNameConst, UiNameConst, StringUtils, TimeUtils, ui: uiNamespace },
});
