import { Events } from '#engine/Events';
import { popupManager } from '#engine/PopupManager';
import { Sprite } from '#engine/Sprite';
import { stage } from '#engine/Stage';
import { Common } from '#game/Common';
import { Game } from '#game/Game';
import { ModuleEvent } from '#game/ModuleEvent';

interface Layer {
  name:
    | 'mapSprite'
    | 'redSprite'
    | 'nameSprite'
    | 'blow3DSprite'
    | 'uiSprite'
    | 'dlgSprite'
    | 'loadSprite'
    | 'screen3DSprite'
    | 'guideSprite'
    | 'tipsSprite'
    | 'uiTopSprite';
  /** Off takes the children too; through: only they can be hit. */
  mouse?: 'off' | 'through';
  /** Holds interface units. */
  scaled?: boolean;
  /** Has the size of the view. */
  sized?: boolean;
}

/** From the bottom to the top. */
const layers: readonly Layer[] = [
  { name: 'mapSprite', sized: true },
  { name: 'redSprite', sized: true },
  { name: 'nameSprite', sized: true },
  { name: 'blow3DSprite', sized: true, mouse: 'off' },
  { name: 'uiSprite', sized: true, scaled: true, mouse: 'through' },
  { name: 'dlgSprite', sized: true, scaled: true, mouse: 'through' },
  { name: 'loadSprite', sized: true, scaled: true, mouse: 'off' },
  { name: 'screen3DSprite', sized: true, mouse: 'off' },
  // Masks of the guide lie here and must take the pointer, the layer itself never.
  { name: 'guideSprite', scaled: true, mouse: 'through' },
  { name: 'tipsSprite', sized: true, scaled: true, mouse: 'through' },
  { name: 'uiTopSprite', scaled: true },
];

/** Builds the screen's layers. */
export function creatContainer(): void {
  for (const { name, mouse } of layers) {
    const layer = new Sprite();
    layer.name = name;
    if (mouse === 'off') layer.mouseEnabled = false;
    else if (mouse === 'through') layer.mouseThrough = true;
    Game[name] = layer;
    stage.addChild(layer);
  }
  popupManager.layer = Game.dlgSprite;
  onResize();
  stage.on(Events.resize, null, onResize);
}

/** The page has a new size. A phone's stage is scaled as a whole, but its proportions change when it is turned or the browser's bars go. */
export function onResize(): void {
  if (stage.onMobile) {
    Common.GLOBAL_UI_SCALE = 1;
    Common.GLOBAL_CAMERA_SCALE = 1;
    Common.GLOBAL_MOBILE_SCALE = stage.pageScale;
    Game.scaleWidth = Game.viewWidth = stage.width;
    Game.scaleHeight = Game.viewHeight = stage.height;
  } else {
    Common.GLOBAL_UI_SCALE = interfaceScale(stage.width, stage.height);
    Common.GLOBAL_CAMERA_SCALE = Math.min(1.5, Math.max(1, Common.GLOBAL_UI_SCALE));
    Game.viewWidth = Math.max(1024, stage.width);
    Game.viewHeight = Math.max(768, stage.height);
    Game.scaleWidth = Math.floor(stage.width / Common.GLOBAL_UI_SCALE);
    Game.scaleHeight = Math.floor(stage.height / Common.GLOBAL_UI_SCALE);
  }
  stage.interfaceScale = Common.GLOBAL_UI_SCALE;
  for (const { name, scaled, sized } of layers) {
    if (scaled) Game[name].scale = Common.GLOBAL_UI_SCALE;
    if (sized) Game[name].size(Game.viewWidth, Game.viewHeight);
  }
  if (stage.onMobile) {
    const { mobileDlgScale, dlgSprite } = Game;
    dlgSprite.scale = mobileDlgScale;
    dlgSprite.pos((stage.width * (1 - mobileDlgScale)) / 2, (stage.height * (1 - mobileDlgScale)) / 2);
  }
  // Called by hand, because the bus runs the newest listeners first: views and dialogs stand before others look at them.
  Common.layoutMgr?.resize();
  Common.dlgMgr?.resize(Game.scaleWidth, Game.scaleHeight);
  Common.evtMgr.dispatch(ModuleEvent.gameResizeChange);
}

/** On a small screen the interface leaves more of the world free. Its texts are still 12 pixels high. */
const SMALL = { scale: 0.86, width: 1500, height: 850 };

/** Screen pixels per interface unit on a desktop page: 1 up to the design's 1920 x 1080, a step less on small screens, and still less where the page is tiny. */
function interfaceScale(width: number, height: number): number {
  if (width < 1024 || height < 768) return Math.min(SMALL.scale, width / 1024, height / 768);
  if (width < SMALL.width || height < SMALL.height) return SMALL.scale;
  return Math.max(1, Math.min(width / 1920, height / 1080));
}

/**
 * The phone's form of "centred": the view ends at the dialogs' scale, whatever layer holds it, and in the middle of the
 * screen. Before it has a parent too.
 */
export function setScaleOnMobile(view: Sprite): void {
  view.on(Events.shown, null, placeOnMobile, [view]);
  if (view.onStage) placeOnMobile(view);
}

function placeOnMobile(view: Sprite): void {
  let held = 1;
  for (let node = view.parent; node && node !== stage; node = node.parent) held *= node.scaleX;
  view.scale = Game.mobileDlgScale / (held || 1);
  Common.layoutMgr.arrangeOnce(view);
}
