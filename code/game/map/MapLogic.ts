import { Vector3 } from 'three';
import { LoadTask } from '#core/LoadTask';
import { assign } from '#engine/assign';
import { frames } from '#engine/frames';
import { UNIT } from '#engine/world/units';
import { EnumAction } from '#game/actors/EnumAction';
import type { PlayerRole } from '#game/actors/PlayerRole';
import { Common } from '#game/Common';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { forceReload } from '#game/main/page';
import { askPlayer, toggleShared } from '#game/module/screens';
import { ModuleEvent } from '#game/ModuleEvent';
import { WorldEvent, type PlayerMovingInfo } from '#game/WorldEvent';
import { DistantView } from './DistantView';
import { MapSceneEffect } from './effects/MapSceneEffect';
import { MapTransportEffect } from './effects/MapTransportEffect';
import { JumpFinder } from './JumpFinder';
import { fetchFirst, smallMapPath } from './loadMap';
import { MapAsset } from './MapAsset';
import { MapIdConst } from './MapIdConst';
import { campAt, featuresOn } from './mapKindTable';
import { MapMasks } from './MapMasks';
import { MapScene } from './MapScene';
import { mapTable } from './mapTables';
import { MapTravel } from './MapTravel';
import { nodePoint } from './nodePoint';
import { TransferResult } from './TransferKind';
import { ChangeSceneView } from './ui/ChangeSceneView';

/** The map with a far background. */
const DISTANT_MAP = 2001;

/** A line with fewer players is good enough. */
const GOOD_LINE = 15;
const MOST_LINES = 5;

// Leaving: the role flies up and the map changes a little later. Arriving: it comes down again.
const HIGH = 1000;
const FLY_UP_MS = 500;
const CHANGE_MS = 800;
const ARRIVE_MS = 500;
const DROP_FROM = 9;
const DROP_MS = 260;

/** A map that does not load is tried again by itself after these times, then the player is asked. */
const RETRY_MS = [1000, 4000];
const SCRIPTS_MS = 5000;
/** Music comes after so long though the player still waits for the ground. */
const MUSIC_WAIT_MS = 25_000;

const M_KEY = 77;

interface LineChoice {
  mapID: number;
  nodeX: number;
  nodeY: number;
  autoTaskId: number;
}

/** The map that the own role stands on: entering it, changing it, and how the role gets about. */
export class MapLogic extends MapTravel {
  private _mapId = 0;
  private _pMapId = -1;
  private _lastMapId = 0;
  private _resId = 0;
  private _nodeX = 0;
  private _nodeY = 0;
  private _userId = 0;
  private _transferType = -1;
  private _transferSuccess = -1;
  private _needShowEffAfter = false;
  private _autoChangeMapLineInfo: LineChoice = { mapID: 0, nodeX: 0, nodeY: 0, autoTaskId: 0 };

  readonly mapAsset = new MapAsset();
  readonly jumpFinder = new JumpFinder();
  readonly _mapScene = new MapScene(this);
  private isLookingAway = false;
  private transports: MapTransportEffect | null = null;
  private sceneEffects: MapSceneEffect | null = null;
  private _player: PlayerRole | null = null;
  private _changeSceneView: ChangeSceneView | null = null;
  private _disView: DistantView | null = null;
  private failures = 0;
  /** The load has failed, and what follows from it is under way: the screens before it tell of it as well. */
  private hasFailed = false;
  /** The grid that has arrived for the map being entered. */
  private arrived: { rid: number; masks: MapMasks } | null = null;

  constructor() {
    super();
    Common.evtMgr.listen(ModuleEvent.msgTransferSuccessed, this, this._onTransferSuccess);
  }

  /** The current map's row in the `map` table: on a line the map that it is a line of. */
  get mapId(): number { return this._pMapId > 0 ? this._pMapId : this._mapId; }
  /** The id as the server gave it. */
  get realMapId(): number { return this._mapId; }
  get lastMapId(): number { return this._lastMapId; }

  /** 1 on a map's own id; further lines of map M have the ids M x 10000 + line. */
  get lineID(): number {
    return this._pMapId > 0 && Math.floor(this._mapId / 10_000) === this._pMapId ? this._mapId % 10_000 : 1;
  }

  /** What the map says about marks over heads, one bit each. */
  get frontflag(): number { return mapTable.row(this.mapId)?.frontflag ?? 0; }

  // ---- entering ----

  /** The server lets the role enter a map: the first of the run, or another. */
  onPreEnterMap(userId: number, mapId: number, resId: number, nodeX: number, nodeY: number, direction: number, pMapId: number): void {
    if (this._player) {
      // On later maps the sixth value tells which map is left.
      this.onPreChangeMap(mapId, resId, nodeX, nodeY, direction, pMapId);
      return;
    }
    Logics.storyLogic.removeAllActors();
    // The connection may have been lost before the first map was entered.
    Logics.errorLogic.onReconnect();
    this._userId = userId;
    this._lastMapId = pMapId;
    this._resId = resId;
    this._nodeX = nodeX;
    this._nodeY = nodeY;
    this._mapId = mapId;
    this._pMapId = pMapId;
    this.pause();
    Common.trackMgr.trackPV('/maplogic/enterMap');
    this._player = Logics.storyLogic.creatOwn();
    const id = this.mapId;
    this.fetchPanels();
    this.fetchAhead();
    this.load();
    Logics.execute(WorldEvent.preEnterMap, userId, id, resId, nodeX, nodeY, direction, pMapId);
  }

  onPreChangeMap(mapId: number, resId: number, nodeX: number, nodeY: number, lastMapID: number, pMapId: number): void {
    if (pMapId === MapIdConst.TRASTION_MAP) return;
    this._player?.leavePlace();
    // By what is loaded: the line may have been lost on the way to the map that is named now.
    const { maskData, mapId: loaded, rid } = this.mapAsset;
    const next = pMapId > 0 ? pMapId : mapId;
    const isSameMap = maskData !== null && next === loaded;
    const isSameGround = maskData !== null && rid === resId;
    // The cover belongs to a map that is being loaded.
    if (!isSameMap && !isSameGround) this._checkShowChangeScene(next, lastMapID, resId);
    Common.mapCamera.shakeStop();
    this.pause();
    Logics.storyLogic.removeAllActors();
    this._lastMapId = lastMapID;
    this._resId = resId;
    this._nodeX = nodeX;
    this._nodeY = nodeY;
    Logics.errorLogic.onReconnect();

    const effectAt = isSameMap && this.isWildBossMap();
    this._mapId = mapId;
    this._pMapId = pMapId;
    if (isSameMap) {
      if (effectAt) {
        this._playTranslateEffect();
        Common.timMgr.setTimeout(this, this.enterSame, CHANGE_MS, mapId);
      } else this._onEnterMapComplete(true);
      return;
    }

    const id = this.mapId;
    Logics.execute(WorldEvent.preChangeMap, id, resId, nodeX, nodeY, lastMapID, pMapId);
    this.fetchPanels();
    if (isSameGround) {
      this.mapAsset.mapId = id;
      // On the same ground stand other gates.
      this._createTransports();
      this._onEnterMapComplete(true);
    } else {
      // The next map travels while the role still flies.
      this.fetchAhead();
      if (this._player) this.flyUp(this._player);
      Common.timMgr.setTimeout(this, this._changmapAfter, CHANGE_MS, id, resId);
    }
    this.afterChange();
  }

  /** The ground around the role travels beside the walk grid. */
  private fetchAhead(): void {
    const { width = 0, height = 0 } = mapTable.row(this.mapId) ?? {};
    fetchFirst(this._resId);
    this._mapScene.fetchAhead(this._resId, this._nodeX, this._nodeY, width, height);
  }

  /** What stands on the screen there comes with the map, not after it. */
  private fetchPanels(): void {
    for (const name of featuresOn(this.mapId)) Common.moduleMgr.loadScreens(name, () => {});
  }

  private enterSame(mapId: number): void {
    if (mapId === this._mapId && this.changeMaping) this._onEnterMapComplete(true);
  }

  private flyUp(role: PlayerRole): void {
    const { x, y, z } = role.position;
    Logics.effectLogic.show3DEffectInMap('c_chuansongzhen_up', { x, y, z });
    role.forceMove(x, HIGH, z, FLY_UP_MS);
    this._needShowEffAfter = true;
    if (!Logics.commonLogic.isvlfly) Common.evtMgr.dispatch(ModuleEvent.chessboard_autotask, false);
    Logics.commonLogic.isvlfly = false;
  }

  private afterChange(): void {
    const role = this._player;
    if (!role?.isPlaySkill4()) return;
    role.removeAllMagicEffect();
    role.useMagicId = 0;
    role.switchTo(EnumAction.ACTION_STAND);
  }

  private pause(): void {
    if (Game.server) Game.server.paused = true;
    this.changeMaping = true;
    this.leftAtMs = frames.time;
  }

  /** Loads the map that `_resId` names, behind the screen that suits it. */
  private load(): void {
    this.arrived = null;
    this.hasFailed = false;
    Logics.progressLogic.loadMap(this.mapId, this._resId, this, this._loadMapSingleComplete, this._loadMapComplete);
  }

  _changmapAfter(mapId: number, resId: number): void {
    if (this.changeMaping && mapId === this.mapId && resId === this._resId) this.load();
  }

  _loadMapSingleComplete(task: LoadTask): void {
    if (!(task.content instanceof ArrayBuffer)) return;
    try {
      this.arrived = { rid: this._resId, masks: MapMasks.fromBytes(task.content) };
    } catch (error) {
      console.error(`the walk grid of map ${this._resId} cannot be read:`, error);
      // Else the next try gets the same bytes again.
      LoadTask.clearRes(task.url);
    }
  }

  _loadMapComplete(): void {
    const { arrived } = this;
    this.arrived = null;
    // Overtaken by another change of map.
    if (!this.changeMaping || (arrived && arrived.rid !== this._resId)) return;
    if (!arrived) {
      this.onLoadFailed();
      return;
    }
    const { width, height } = mapTable.row(this.mapId) ?? {};
    const { masks } = arrived;
    // Else it is as large as its grid.
    if (width && height) assign(masks, { pixelWidth: width, pixelHeight: height });
    this.mapAsset.take(this.mapId, this._resId, masks);
    this._onEnterMapComplete();
  }

  /** The server's messages wait until the map is there, so the player decides how to go on. */
  onLoadFailed(): void {
    if (!this.changeMaping || this.hasFailed) return;
    this.hasFailed = true;
    const wait = RETRY_MS[this.failures++];
    if (wait !== undefined) {
      Logics.messageLogic.showSystemTips('Tải bản đồ bị gián đoạn, đang thử lại...');
      Common.timMgr.setTimeout(this, this._changmapAfter, wait, this.mapId, this._resId);
      return;
    }
    this.failures = 0;
    const map = this._mapId;
    const decided = (again: boolean | null) => {
      // A new line may have brought it meanwhile.
      if (!this.changeMaping || map !== this._mapId) return;
      if (again === false) forceReload();
      else this.load();
    };
    const buttons = { okLabel: 'Thử lại', cancelLabel: 'Tải lại trang', mustChoose: true };
    askPlayer('Không tải được bản đồ. Hãy kiểm tra kết nối mạng rồi thử lại.', decided, buttons);
  }

  _onEnterMapComplete(isSameMap = false): void {
    this.changeMaping = false;
    this.failures = 0;
    const { mapAsset, _nodeX, _nodeY } = this;
    this.countNodes();
    this.jumpFinder.build(mapAsset.mapId, mapAsset.maskData);
    Common.astar.mapMasks = mapAsset.maskData;
    if (!isSameMap) {
      const { maskData } = mapAsset;
      this._mapScene.changeMap(maskData!.pixelWidth, maskData!.pixelHeight);
    }
    Logics.walkLogic.locateOnChangeMap(this._player?.id ?? this._userId, _nodeX, _nodeY, 45);
    const role = this._player;
    if (role) {
      role.nodeX = _nodeX;
      role.nodeY = _nodeY;
      role.flashTo(nodePoint(_nodeX, _nodeY));
      if (this._needShowEffAfter) role.localPositionY = HIGH;
      Common.timMgr.setTimeout(this, this._showAfterEff, ARRIVE_MS);
    }
    if (!isSameMap) {
      this._createTransports();
      this._loadMapEffec();
      Logics.progressLogic.afterFirstSteps(() => this._mapScene.layOut());
      // On a slow line music would take the place of ground and figures.
      this.whenSeen(() => Common.soundMgr.playBackMusic(), MUSIC_WAIT_MS);
    }
    this.smallMap?.onMapChanged();
    // Whoever hears that he is here may send him on, for something else.
    const { purpose } = this;
    this.purpose = undefined;
    Logics.execute(WorldEvent.onMapChanged, this._mapId, this._pMapId);
    this._doTransferSuccess();
    purpose?.();
    frames.once(1, this, this._delayStartServer, this._mapId);
    this.showDistantView();
  }

  /**
   * Runs `then` when the player can see where he is: the ground under him and his own figure have come. What does not come
   * keeps him out only so long.
   */
  whenSeen(then: () => void, mostMs: number): void {
    const { timMgr } = Common;
    const until = performance.now() + mostMs;
    const look = timMgr.setInterval(this, () => {
      const role = this._player;
      const isSeen = !role || this.changeMaping || (role.hasFigure && this._mapScene.hasGround(role.position) && !Common.world?.isAwaited);
      if (!isSeen && performance.now() < until) return;
      timMgr.clearTask(look);
      then();
    }, 16);
  }

  /** Places on the map follow from its own grid. */
  private countNodes(): void {
    const { maskData } = this.mapAsset;
    if (!maskData) return;
    maskData.count();
    const { x, y, width, height } = maskData.frame;
    assign(Common.mapCamera.grid, { x: x / UNIT, y: y / UNIT, nodeWidth: (width || 1) / UNIT, nodeHeight: (height || 1) / UNIT });
  }

  /**
   * What waited while the map was entered is applied now, to features as well: how their fight or event stands is told them once. A
   * script that does not come keeps nobody waiting for long.
   */
  _delayStartServer(mapId: number, until = performance.now() + SCRIPTS_MS): void {
    if (this.changeMaping || mapId !== this._mapId) return;
    if (performance.now() < until && Common.moduleMgr.isLoading(featuresOn(this.mapId))) return frames.once(1, this, this._delayStartServer, mapId, until);
    if (Game.server) Game.server.paused = false;
    Logics.walkLogic.delayCheckActorOut();
    if (!this._needShowEffAfter) this._continueAutoRun();
  }

  /** A role that left by air comes down again. */
  _showAfterEff(): void {
    const role = this._player;
    if (!role || !this._needShowEffAfter || this.changeMaping) return;
    this._needShowEffAfter = false;
    const { x, z } = role.position;
    Logics.effectLogic.show3DEffectInMap('c_chuansongzhen_down', { x, y: 0, z });
    role.localPositionY = DROP_FROM;
    role.forceHeight(0, DROP_MS);
    Common.timMgr.setTimeout(this, this._continueAutoRun, DROP_MS);
  }

  _playTranslateEffect(): void {
    if (this._player) Logics.effectLogic.show3DEffectInMap('c_shunyi', this._player.position);
  }

  private _createTransports(): void {
    const { mapAsset, _player: role } = this;
    if (!role) return;
    this.transports ??= new MapTransportEffect(role);
    this.transports.resetPlayer(role);
    this.transports.changeMap(mapAsset);
  }

  /** Lights, mist and the like that belong to the map. */
  private _loadMapEffec(): void {
    if (!this._player) return;
    this.sceneEffects ??= new MapSceneEffect(this._player);
    this.sceneEffects.changeMap(this.mapAsset);
  }

  private showDistantView(): void {
    if (this.mapId === DISTANT_MAP) {
      this._disView ??= new DistantView();
      this._disView.show();
    } else if (this._disView) {
      this._disView.destroy();
      this._disView = null;
    }
  }

  // ---- the cover ----

  /** Something lies before the map until it can be seen. */
  get isCovered(): boolean { return this._changeSceneView !== null || Logics.progressLogic._progressview?.onStage === true; }

  private _checkShowChangeScene(next: number, lastMapID: number, ground: number): void {
    if (this.isDuplicate(lastMapID) || mapTable.row(next)?.transitionui !== 1) return;
    this._changeSceneViewFinishHandler();
    const view = new ChangeSceneView(mapTable.row(next)?.name ?? '', smallMapPath(ground));
    this._changeSceneView = view;
    view.finshHander = () => this._changeSceneViewFinishHandler();
    Game.loadSprite.addChild(view);
  }

  private _changeSceneViewFinishHandler(): void {
    const view = this._changeSceneView;
    this._changeSceneView = null;
    view?.destroy();
  }

  // ---- how a transfer ended ----

  private _onTransferSuccess(type: number, result: number): void {
    this._transferType = type;
    this._transferSuccess = result;
    // No map is entered after a refusal, so nothing else would tell of it.
    if (result !== TransferResult.done) {
      this.purpose = undefined;
      // The way on which the player was sent led through there.
      this.stopAutoRun();
      this._doTransferSuccess();
    }
  }

  private _doTransferSuccess(): void {
    const { _transferType: type, _transferSuccess: result } = this;
    this._transferType = this._transferSuccess = -1;
    if (result === -1) Common.evtMgr.dispatch(ModuleEvent.msgTransferSuccessedChangeMap);
    else Common.evtMgr.dispatch(ModuleEvent.msgTransferSuccessedChangeMap, type, result);
    this.resumeTask(result);
  }

  /** The task for which the role flew to a line goes on there, unless the player has gone elsewhere himself meanwhile. */
  private resumeTask(result: number): void {
    const choice = this._autoChangeMapLineInfo;
    // Still asking how full the lines are.
    if (choice.autoTaskId <= 0 || choice.mapID) return;
    const { autoTaskId } = choice;
    choice.autoTaskId = 0;
    if (result === TransferResult.done && Logics.driverLogic.driver === 'story') Logics.taskLogic.autoTask(autoTaskId);
  }

  // ---- lines ----

  /** Asks how full the lines of a map are; the answer picks one and flies there. */
  _checkBestMapLine(mapID: number, nodeX: number, nodeY: number): void {
    const autoTaskId = Logics.taskLogic.getAutoTask?.execTaskID ?? 0;
    this._autoChangeMapLineInfo = { mapID, nodeX, nodeY, autoTaskId };
    Game.commander.msgAction.queryMapLinePlayerCount(mapID);
  }

  targetMapLineSelete(mapid: number, ...counts: number[]): void {
    const choice = this._autoChangeMapLineInfo;
    if (!mapid || mapid !== choice.mapID) return;
    const line = bestLine(counts, mapTable.row(mapid)?.linemap || 1);
    const asked = this.requestTransfer(line === 1 ? mapid : mapid * 10_000 + line, choice.nodeX, choice.nodeY, line === 1, false, choice.autoTaskId > 0);
    choice.mapID = choice.nodeX = choice.nodeY = 0;
    if (!asked) choice.autoTaskId = 0;
  }

  // ---- following the role ----

  /** Shows another place than the role's, wherever that goes; without one, the role's again. */
  lookAt(point?: { x: number; y: number; z: number }): void {
    this.isLookingAway = point !== undefined;
    this._mapScene.onPlayerMoving(point ?? focus);
  }

  /** Small maps are looked at as a whole, wherever the role stands. */
  get looksAtMiddle(): boolean { return mapTable.row(this.mapId)?.center === 1; }

  override playerMoving(info: PlayerMovingInfo): void {
    const position = info.position as { x: number; y: number; z: number };
    const row = mapTable.row(this.mapId);
    if (row && this.looksAtMiddle) Common.mapCamera.unprojectXZFromMap(row.width / 2 / UNIT, row.height / 2 / UNIT, focus);
    else focus.set(position.x + (row?.center === 2 ? 6 : 0), position.y, position.z);
    if (!this.isLookingAway) this._mapScene.onPlayerMoving(focus);
    this.transports?.playerMoving();
    this.sceneEffects?.playerMoving();
    this.smallMap?.playerMoving(info);
  }

  /** Whose own ground a node is, where camps fight; 0 for nobody's. */
  campAt(column: number, row: number): number {
    return campAt(this.mapId, this.mapAsset.maskData?.getMask(column, row));
  }

  override loginOk(): void {
    if (!this._isLoginOk) Common.hotKeyMgr.register(M_KEY, this, this._openMapDialog);
  }

  _openMapDialog(): void {
    toggleShared('MapTopDialog');
  }
}

/** The first line with room, or else the one with the fewest players. */
export function bestLine(counts: readonly number[], lines: number): number {
  let best = 1;
  for (let line = 1; line <= Math.min(lines, MOST_LINES, counts.length); line++) {
    if (counts[line - 1] < counts[best - 1]) best = line;
    if (counts[line - 1] < GOOD_LINE) return best;
  }
  return best;
}

const focus = new Vector3();
