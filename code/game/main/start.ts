import { CoreEvent } from '#core/CoreEvent';
import { LoadUI, lockedResources } from '#core/LoadUI';
import { page } from '#core/page';
import { assign } from '#engine/assign';
import { EngineViewBase } from '#engine/EngineViewBase';
import { Events } from '#engine/Events';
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
import { WorldEvent } from '#game/WorldEvent';
import { AssetJson, type Tables } from './AssetJson';
import { joinCore } from './core';
import { GuiTheme } from './GuiTheme';
import { creatContainer, onResize, setScaleOnMobile } from './layers';
import { feedbackApp, forceReload, gotoURL, showService, trace } from './page';
import { apkBuyDirect, buyDirect, gotoPay, logRoleCreate, logRoleLogin, showPopupEvent, showVipMemberBanner } from './payment';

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

function init(features: Readonly<Record<string, FeatureSource>>): void {
  Common.moduleMgr = new ModuleManager();
  Common.moduleMgr.setSources(features);
  // It also asks when the line is gone and no further script comes.
  Common.moduleMgr.regClass('common', 'MessageBoxDialog', MessageBoxDialog);
  Common.moduleMgr.onProxy = joinCommander;
  joinCore();
}

/** A feature's handler goes before the built-in ones, also when it comes before the first connection. */
function joinCommander(proxy: object): void {
  Game.commander ??= new Commander();
  Game.commander.initCommands();
  Game.commander.registCommand(proxy as AnyHandler);
}

function loadinit(): void {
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
}

function loadint(): void {
  create(startManagers);
  Common.dialogFunction = DialogUtils.getDialogFunId;
  Common.dlgMgr.init();
  Common.tipsManager.init();
}

/** What the world needs; runs when the game scene opens. */
export function gameInit(): void {
  GameWorld.open();
  create(sceneManagers);
  if (stage.onMobile) Common.SCALE_FACTOR = 10;
}

function create(list: Readonly<Record<string, new () => object>>): void {
  for (const name of Object.keys(list)) (Common as unknown as Record<string, object>)[name] = new list[name]();
}

/** New hours and days and the page's visibility are world events too. */
function raiseWorldEvents(): void {
  Common.timMgr.beforeTick = (tick) => Logics.execute(tick === 'day' ? WorldEvent.midNight : WorldEvent.timeHoursChange);
  stage.on(Events.visibility, null, () => {
    Common.evtMgr.dispatch(CoreEvent.client_minisize, Common.minisize);
    Logics.execute(WorldEvent.onClientMinisize, Common.minisize);
  });
}
