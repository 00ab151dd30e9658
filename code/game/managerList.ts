import { ActorManager } from './actors/ActorManager';
import { CacheManager } from './cache/CacheManager';
import { CenterScreenIconManager } from './managers/CenterScreenIconManager';
import { DialogManager } from './managers/DialogManager';
import { DragDropManager } from './managers/DragDropManager';
import { HotkeyManager } from './managers/HotkeyManager';
import { HotspotManager } from './managers/HotspotManager';
import { LayerManager } from './managers/LayerManager';
import { LayoutManager } from './managers/LayoutManager';
import { SoundManager } from './managers/SoundManager';
import { TipsManager } from './managers/TipsManager';
import { ViewManager } from './managers/ViewManager';
import { AStar } from './map/AStar';
import { MapPointer } from './map/MapPointer';
import { CrossServerActionManager } from './net/CrossServerActionManager';

// Members of `Common` that are made without arguments, one a line, in the order of creation.

/** Made when the main script starts. */
export const startManagers = {
  cacheMgr: CacheManager,
  hotKeyMgr: HotkeyManager,
  dlgMgr: DialogManager,
  soundMgr: SoundManager,
  layoutMgr: LayoutManager,
  layerMgr: LayerManager,
  dragDropManager: DragDropManager,
  tipsManager: TipsManager,
  hotSpotManager: HotspotManager,
  centerScreenIconManager: CenterScreenIconManager,
  viewManager: ViewManager,
  crossServerActionMgr: CrossServerActionManager,
};

/** Made when the game scene opens. */
export const sceneManagers = {
  astar: AStar,
  mapPointer: MapPointer,
  actorManager: ActorManager,
};
