import { Common } from './Common';
import { Game } from './Game';
import { Logics } from './Logics';
import { startGame } from './main/start';
import { features } from './module/features';
import { uiNamespace } from './ui/uiNamespace';
import { Xgame } from './Xgame';

// The main script. The launcher loads it and then tells it, by notification, how to go on.

startGame(features);
Logics.mainLogic.openScene = Xgame.open;

// Consoles, tests and scripts find the game under this name.
Object.assign(globalThis, { G: { Common, Game, Logics, ui: uiNamespace } });
