import type { EventManager } from '#core/EventManager';
import type { LoadManager } from '#core/LoadManager';
import type { TimerManager } from '#core/TimerManager';
import type { TrackingManager } from '#core/TrackingManager';
import { registry } from '#engine/registry';
import type { Scene3D } from '#engine/world/Scene3D';
import type { UIScene3D } from '#engine/world/UIScene3D';
import type { ActorManager } from './actors/ActorManager';
import type { GameWorld } from './actors/GameWorld';
import type { CacheManager } from './cache/CacheManager';
import type { CenterScreenIconManager } from './managers/CenterScreenIconManager';
import type { DialogManager } from './managers/DialogManager';
import type { DragDropManager } from './managers/DragDropManager';
import type { HotkeyManager } from './managers/HotkeyManager';
import type { HotspotManager } from './managers/HotspotManager';
import type { LayerManager } from './managers/LayerManager';
import type { LayoutManager } from './managers/LayoutManager';
import type { SoundManager } from './managers/SoundManager';
import type { TipsManager } from './managers/TipsManager';
import type { ViewManager } from './managers/ViewManager';
import type { AStar } from './map/AStar';
import type { GameCamera } from './map/GameCamera';
import type { ModuleManager } from './module/ModuleManager';
import type { CrossServerActionManager } from './net/CrossServerActionManager';
import { PROTO_VER } from './net/protocol';

/** The managers and the client's scale factors. Filled at start; read it inside methods only. */
interface CommonMembers {
  /** The player's role id; 0 until the role record has arrived. */
  playerID: number;
  /** Addresses of atlases that stay in memory for the whole run. */
  lockAtlas: Record<string, 1>;
  SCALE_FACTOR: number;
  UI_SCALE_FACTOR: number;
  MODEL_FACTOR: number;
  castShadow: boolean;
  GLOBAL_UI_SCALE: number;
  GLOBAL_CAMERA_SCALE: number;
  MOBULE_GLOBAL_TIPS_SCALE: number;
  GLOBAL_MOBILE_SCALE: number;
  PROTO_VER: number;
  /** The page is hidden. */
  readonly minisize: boolean;
  /** Stages of the start, each in its turn: what all managers need; the managers; when the game scene opens, what the world needs. */
  init(): void;
  loadint(): void;
  gameInit(): void;
  // Managers, one a line.
  astar: AStar;
  soundMgr: SoundManager;
  world: GameWorld;
  scene3D: Scene3D;
  mapCamera: GameCamera;
  /** 3D layers over the interface, over the dialogs, and below the interface. */
  screen3D: UIScene3D;
  screendlg3D: UIScene3D;
  blowScreen3D: UIScene3D;
  cacheMgr: CacheManager;
  actorManager: ActorManager;
  moduleMgr: ModuleManager;
  ldrMgr: LoadManager;
  evtMgr: EventManager;
  timMgr: TimerManager;
  trackMgr: TrackingManager;
  crossServerActionMgr: CrossServerActionManager;
  dlgMgr: DialogManager;
  layoutMgr: LayoutManager;
  layerMgr: LayerManager;
  tipsManager: TipsManager;
  hotSpotManager: HotspotManager;
  viewManager: ViewManager;
  /** The function that a dialog belongs to. */
  dialogFunction: (dialog: object) => number | undefined;
  hotKeyMgr: HotkeyManager;
  dragDropManager: DragDropManager;
  centerScreenIconManager: CenterScreenIconManager;
}

export const Common = registry({
  playerID: 0,
  lockAtlas: {},
  SCALE_FACTOR: 14,
  UI_SCALE_FACTOR: 7.25,
  MODEL_FACTOR: 0.8,
  castShadow: true,
  GLOBAL_UI_SCALE: 1,
  GLOBAL_CAMERA_SCALE: 1,
  MOBULE_GLOBAL_TIPS_SCALE: 0.8,
  GLOBAL_MOBILE_SCALE: 1,
  PROTO_VER,
  get minisize(): boolean {
    return globalThis.document?.visibilityState === 'hidden';
  },
} as CommonMembers);
