import type { WebParam } from '#core/WebParam';
import type { WordFilter } from '#core/WordFilter';
import type { WorkerMain } from '#core/WorkerMain';
import { registry } from '#engine/registry';
import type { Sprite } from '#engine/Sprite';
import type { Player } from '#game/player/Player';
import type { AssetLoad } from './cache/AssetLoad';
import type { Tables } from './main/AssetJson';
import type { GuiTheme } from './main/GuiTheme';
import type * as Layers from './main/layers';
import type * as Page from './main/page';
import type * as Payment from './main/payment';
import type { Commander } from './net/Commander';
import type { TcpClient } from './net/TcpClient';

/** What the whole client shares. Filled at start; read it inside methods only. */
interface GameMembers {
  debug: boolean;
  debugWeb: boolean;
  webParam: WebParam;
  /** The role has just been created and logs in for the first time. */
  firstLogin: boolean;
  /** The server has answered an enter-map request. */
  enterMapOk: boolean;
  loginOK: boolean;
  /** An award or tip window is shown. */
  isTipsShow: boolean;
  /** Actor resources come as packages; textures are compressed. */
  useEdat: boolean;
  useCompressTexture: boolean;
  /** The screen's layers, from the bottom to the top. */
  mapSprite: Sprite;
  redSprite: Sprite;
  nameSprite: Sprite;
  blow3DSprite: Sprite;
  uiSprite: Sprite;
  dlgSprite: Sprite;
  loadSprite: Sprite;
  screen3DSprite: Sprite;
  guideSprite: Sprite;
  tipsSprite: Sprite;
  uiTopSprite: Sprite;
  /** Size of the full-page layers, in stage pixels. */
  viewWidth: number;
  viewHeight: number;
  /** The screen's size in interface units. */
  scaleWidth: number;
  scaleHeight: number;
  /** Scale of the dialog layer on phones. */
  mobileDlgScale: number;
  // One member a line.
  /** Developers see the boxes that take the pointer. */
  showPickBoxes?: boolean;
  /** A line for developers. */
  trace: typeof Page.trace;
  jsons: Tables;
  guiTheme: GuiTheme;
  wordFilter: WordFilter;
  worker: WorkerMain;
  gameFont: { font: string };
  /** The start of the main script. */
  loadinit(): void;
  creatContainer: typeof Layers.creatContainer;
  onResize: typeof Layers.onResize;
  setScaleOnMobile: typeof Layers.setScaleOnMobile;
  gotoURL: typeof Page.gotoURL;
  forceReload: typeof Page.forceReload;
  feedbackApp: typeof Page.feedbackApp;
  showService: typeof Page.showService;
  gotoPay: typeof Payment.gotoPay;
  buyDirect: typeof Payment.buyDirect;
  apkBuyDirect: typeof Payment.apkBuyDirect;
  showPopupEvent: typeof Payment.showPopupEvent;
  showVipMemberBanner: typeof Payment.showVipMemberBanner;
  logRoleCreate: typeof Payment.logRoleCreate;
  logRoleLogin: typeof Payment.logRoleLogin;
  assetLoad: AssetLoad;
  player: Player;
  /** Knows who reads each command, and sends the requests. */
  commander: Commander;
  /** The connection to the game server; none before the first launch. */
  server: TcpClient;
}

export const Game = registry({
  debug: false,
  debugWeb: false,
  firstLogin: false,
  enterMapOk: false,
  loginOK: false,
  isTipsShow: false,
  useEdat: false,
  useCompressTexture: false,
  viewWidth: 1920,
  viewHeight: 1080,
  scaleWidth: 1920,
  scaleHeight: 1080,
  mobileDlgScale: 1,
} as GameMembers);
