import { LoadUI, lockedResources } from '#core/LoadUI';
import { page } from '#core/page';
import { assign } from '#engine/assign';
import { EngineViewBase } from '#engine/EngineViewBase';
import { stage } from '#engine/Stage';
import { GameWorld } from '#game/actors/GameWorld';
import { AssetLoad } from '#game/cache/AssetLoad';
import { Common } from '#game/Common';
import { Game } from '#game/Game';
import { logicList } from '#game/logicList';
import { Logics } from '#game/Logics';
import { sceneManagers, startManagers } from '#game/managerList';
import { DialogUtils } from '#game/module/DialogUtils';
import type { FeatureSource } from '#game/module/features';
import { ModuleManager } from '#game/module/ModuleManager';
import { Commander, type AnyHandler } from '#game/net/Commander';
import { MessageBoxDialog } from '#game/ui/ask/MessageBoxDialog';
import { AssetJson, type Tables } from './AssetJson';
import { joinCore } from './core';
import { GuiTheme } from './GuiTheme';
import { raiseWorldEvents } from './worldEvents';
import { creatContainer, onResize, setScaleOnMobile } from './layers';
import { feedbackApp, forceReload, gotoURL, showService, trace } from './page';
import { apkBuyDirect, buyDirect, gotoPay, logRoleCreate, logRoleLogin, showPopupEvent, showVipMemberBanner } from './payment';

/** The game starts in this order: each stage stands on what those before it have made. */
const stages = ['init', 'loadinit', 'loadint', 'gameInit'] as const;
let due = 0;

/** Out of its turn a stage is refused; the first one begins a start anew. */
function inTurn<Given extends unknown[]>(stage: (typeof stages)[number], run: (...given: Given) => void): (...given: Given) => void {
  const turn = stages.indexOf(stage);
  return (...given) => {
    if (turn && turn !== due) throw new Error(`the start of the game: "${stage}" was called when "${stages[due] ?? 'nothing more'}" was due`);
    due = turn + 1;
    run(...given);
  };
}

/** Fills `Common`, `Game` and `Logics`, once, when the main script has loaded. */
export function startGame(features: Readonly<Record<string, FeatureSource>>): void {
  assign(Common, { init: () => init(features), loadint, gameInit });
  assign(Game, {
    loadinit, creatContainer, onResize, setScaleOnMobile, trace, gotoURL, forceReload, feedbackApp, showService,
    gotoPay, buyDirect, apkBuyDirect, showPopupEvent, showVipMemberBanner, logRoleCreate, logRoleLogin,
  });
  Common.init();
  Game.loadinit();
}

const init = inTurn('init', (features: Readonly<Record<string, FeatureSource>>): void => {
  Common.moduleMgr = new ModuleManager();
  Common.moduleMgr.setSources(features);
  // It also asks when the line is gone and no further script comes.
  Common.moduleMgr.regClass('common', 'MessageBoxDialog', MessageBoxDialog);
  Common.moduleMgr.onProxy = joinCommander;
  joinCore();
});

/** A feature's handler goes before the built-in ones, also when it comes before the first connection. */
function joinCommander(proxy: object): void {
  Game.commander ??= new Commander();
  Game.commander.initCommands();
  Game.commander.registCommand(proxy as AnyHandler);
}

const loadinit = inTurn('loadinit', () => {
  trace('loading init...');
  Common.trackMgr.trackEvent(100024, '加载初始化中....', 'loading init...');
  const { debug = false, debugWeb = false } = page;
  assign(Game, {
    debug, debugWeb, gameFont: { font: 'UTM Cafeta' },
    guiTheme: new GuiTheme(), assetLoad: new AssetLoad(), jsons: new AssetJson() as Tables,
  });
  EngineViewBase.loadListClass ??= LoadUI;
  lockedResources.isLocked = (url) => url in Common.lockAtlas;
  creatContainer();
  Common.loadint();
  Logics.loadint(logicList);
  raiseWorldEvents();
});

const loadint = inTurn('loadint', () => {
  create(startManagers);
  Common.dialogFunction = DialogUtils.getDialogFunId;
  Common.dlgMgr.init();
  Common.tipsManager.init();
});

/** What the world needs; runs when the game scene opens. */
export const gameInit = inTurn('gameInit', () => {
  GameWorld.open();
  create(sceneManagers);
  if (stage.onMobile) Common.SCALE_FACTOR = 10;
});

function create(list: Readonly<Record<string, new () => object>>): void {
  for (const name of Object.keys(list)) (Common as unknown as Record<string, object>)[name] = new list[name]();
}
