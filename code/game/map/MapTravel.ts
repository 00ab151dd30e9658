import { npcs } from '#game/actors/actorTables';
import { MoveActor } from '#game/actors/MoveActor';
import { Common } from '#game/Common';
import { StringTable } from '#game/data/StringTable';
import { FightTarget } from '#game/fight/FightTarget';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { ModuleEvent } from '#game/ModuleEvent';
import { AwaitedAnswer } from '#game/net/AwaitedAnswer';
import { apart } from '#game/net/once';
import { can } from '#game/shop/costs';
import { resolver, screenAtNode, screenOfVisit } from '#game/story/npcScreens';
import { StringUtils } from '#game/utils/StringUtils';
import { doorRefusal, entryRefusal } from './entryRefusal';
import type { JumpFinder } from './JumpFinder';
import type { MapAsset } from './MapAsset';
import { MapFinder } from './MapFinder';
import { MapIdConst } from './MapIdConst';
import { MapKinds } from './MapKinds';
import { MapNode } from './MapNode';
import { mapTable } from './mapTables';
import { PathUtils } from './PathUtils';
import { Point2DUtils } from './Point2DUtils';
import { isBound, mayLeave } from './stay';
import { TransferKind } from './TransferKind';

/** The skill that blinks to a node of a boss map, and the privilege that gives it. */
const BLINK = 5730;
const BLINK_PRIVILEGE = 1031;

/** Whoever comes for an NPC stops so many nodes before it. */
const NPC_DISTANCE = 4;
/** Blocked ground is left for free ground so many nodes around it. */
const NEAREST = 6;
/** From here on one talks to an NPC without flying to it. */
const TALK_DISTANCE = 10;
/** Two clicks closer together break an auto-run. */
const DOUBLE_CLICK_MS = 1000;
/** An unanswered jump is given up after this time. */
const JUMP_MS = 3000;

/** What keeps a role from flying, in the order in which it is told: its statuses and the refusal. */
const flyRefusals: readonly (readonly [statuses: readonly number[], text: number])[] = [
  [[291, 273], 0],
  [[248, 211], 14],
  [[208, 10019], 1],
  [[1], 2],
  [[28], 5],
  [[110], 6],
  [[30], 7],
  [[201], 8],
  [[153], 10],
  [[31], 12],
  [[3], 10],
  [[4], 13],
];
const WHILE_JUMPING = 11;

/** What a run is for. */
export interface RunAim {
  /** The role may mount for it; so it does unless this says no. */
  mounts?: boolean;
  /** Whom the player talks to there. */
  npc?: number;
  /** Whom the role fights there: one of `FightTarget`, or a monster type. */
  fights?: number;
  /** The role stops a few nodes before. */
  stopsShort?: boolean;
}

/** How the own role gets about: map clicks, runs to any place of any map, flights. */
export abstract class MapTravel extends MapKinds {
  changeMaping = false;
  /** When the role last left for another place, by the clock of frames. */
  leftAtMs = Infinity;
  private _jumping = false;
  private readonly jumpAnswer = new AwaitedAnswer(() => {
    if (Logics.walkLogic.player?.jumping) return;
    this._jumping = false;
    // A role that travels by itself asks again.
    this._continueAutoRun();
  }, JUMP_MS);

  /** The role runs somewhere by itself. */
  isAutoRuning = false;
  private _autoRunTargetMapID = -1;
  private _autoRunTargetNode: MapNode | null = null;
  private _autoToNpc = 0;
  private _autoFightingTarget: number | undefined;
  /** The maps still ahead, the current one first. */
  private _crossMaps: number[] = [];
  private _lastMapClickTime = 0;
  private readonly _offsetDistance = 3;
  /** What the flight under way is for. */
  protected purpose: (() => void) | undefined;

  readonly _mapFinder = new MapFinder();

  abstract readonly mapAsset: MapAsset;
  abstract readonly jumpFinder: JumpFinder;
  abstract get realMapId(): number;
  abstract get lineID(): number;
  abstract _checkBestMapLine(mapID: number, nodeX: number, nodeY: number): void;

  /** The own role is in a jump, or waits for the server to let it jump. */
  get jumping(): boolean { return this._jumping; }
  set jumping(value: boolean) {
    this._jumping = value;
    this.jumpAnswer.came();
  }

  // ---- the grid ----

  /** Nobody can stand on the node. */
  isBlocked(column: number, row: number): boolean {
    return !this.mapAsset.maskData?.isWalkable(column, row);
  }

  /** Somebody stands on the node, other than the one given. */
  isOverLapping(column: number, row: number, except?: unknown): boolean {
    for (const actor of Logics.storyLogic.getAllActor().values()) {
      if (actor !== except && actor instanceof MoveActor && actor.nodeX === column && actor.nodeY === row && !actor.moving) return true;
    }
    return false;
  }

  /** Both nodes can be walked on, yet a jump lies between them. */
  isDifferenceMask(startX: number, startY: number, endX: number, endY: number): boolean {
    const masks = this.mapAsset.maskData;
    if (!masks) return false;
    const start = this.jumpFinder.regionOf(masks, startX, startY);
    const end = this.jumpFinder.regionOf(masks, endX, endY);
    return start !== 0 && end !== 0 && start !== end;
  }

  // ---- auto-run ----

  /** Runs the own role to a node of any map. */
  autoRunToMpos(mapID: number | undefined, nodeX: number, nodeY: number, aim: RunAim = {}): void {
    const { mounts = true, npc = 0, fights, stopsShort = false } = aim;
    let target = typeof mapID === 'number' && !Number.isNaN(mapID) ? mapID : this.mapId;
    if (this.lineID > 1 && target === this.realMapId) target = this.mapId;
    if (!this._mapFinder.isBuild) this._mapFinder.build();
    const here = this.mapAsset.mapId;
    const way = this._mapFinder.getMinPath(here, target);
    if (target !== here && !way.length && !mayLeave(() => this.autoRunToMpos(mapID, nodeX, nodeY, aim))) return;
    MapNode.release(this._autoRunTargetNode);
    const node = stopsShort ? this.calcOffsetPos(nodeX, nodeY) : MapNode.fromNode(nodeX, nodeY);
    this._autoRunTargetNode = node;
    this._autoRunTargetMapID = target;
    this.isAutoRuning = true;
    this._autoToNpc = npc;
    this._autoFightingTarget = fights;

    let stopsFight: boolean;
    const { autoFightLogic } = Logics;
    if (target === here && !this.isDaHuangBossMap(target)) {
      if (this.isFightBossMap() && this.blink(nodeX, nodeY)) return;
      const role = Logics.walkLogic.player;
      if (role && role.nodeX === node.column && role.nodeY === node.row) {
        this.playerMoveEnd();
        return;
      }
      this._crossMaps = [];
      this._runToTarget(stopsShort ? node.column : nodeX, stopsShort ? node.row : nodeY, mounts);
      stopsFight = !this.isNeedAotuFightMap();
    } else {
      this._crossMaps = way;
      stopsFight = this._runToMap(mounts);
      // From many maps one only flies.
      if (!stopsFight) Logics.messageLogic.showSystemTips(StringTable.noWayThere);
    }
    if (stopsFight && autoFightLogic.autoFighting) autoFightLogic.stop();
    autoFightLogic.setImgState();
    Logics.messageLogic.showUserSystemTips(StringTable.findingWay);
  }

  /** The node a little short of another, on the line to it from the own role. */
  calcOffsetPos(nodeX: number, nodeY: number): MapNode {
    const role = Logics.walkLogic.player;
    if (!role) return MapNode.fromNode(nodeX, nodeY);
    const distance = Math.max(0, Point2DUtils.getDistance(role.nodeX, role.nodeY, nodeX, nodeY) - this._offsetDistance);
    const { x, y } = Point2DUtils.getNodePointByDistance(role.nodeX, role.nodeY, nodeX, nodeY, distance);
    return MapNode.fromNode(Math.floor(x), Math.floor(y));
  }

  /** Walks the next part of the way over maps: to the transport, or on the last map to the target. */
  _runToMap(isCheckMount: boolean): boolean {
    const crossed = this._crossMaps.shift();
    const row = crossed === undefined ? undefined : mapTable.row(crossed);
    const next = this._crossMaps[0] ?? this._autoRunTargetMapID;
    const node = this._autoRunTargetNode;
    const transport = row?.transport?.find(({ to }) => to === next);
    if (!row || !node || (crossed !== this._autoRunTargetMapID && !transport)) {
      Logics.taskLogic.stopAutoTask();
      this.stopAutoRun();
      return false;
    }
    if (crossed === this._autoRunTargetMapID) this._runToTarget(node.column, node.row, isCheckMount);
    else this._runPlayerTo(transport!.x, transport!.y, isCheckMount);
    return true;
  }

  /** Goes on with an auto-run from where the role is now: after a change of map, expected or not, or when it was held up. */
  _continueAutoRun(): void {
    if (!this.isAutoRuning) return;
    const here = this.mapAsset.mapId;
    if (this._crossMaps[0] !== here) this._crossMaps = this._mapFinder.getMinPath(here, this._autoRunTargetMapID);
    this._runToMap(true);
  }

  /** Runs for an NPC of a task end before it, where one can talk. Whoever was brought there has arrived. */
  private _runToTarget(nodeX: number, nodeY: number, isCheckMount: boolean): void {
    const npcId = Logics.taskLogic.getAutoTask?.currentStepNPCID ?? -1;
    const direction = Math.round((npcs.row(npcId)?.dir ?? 0) / 45);
    const { x, y } = npcId === -1 ? { x: nodeX, y: nodeY } : PathUtils.getNearFollowPoint(this.mapAsset.maskData, nodeX, nodeY, direction, NPC_DISTANCE);
    const role = Logics.walkLogic.player;
    if (role && role.nodeX === x && role.nodeY === y) this.playerMoveEnd();
    else this._runPlayerTo(x, y, isCheckMount);
  }

  /** What stands on blocked ground is reached as nearly as possible; a run to where nobody can get ends. */
  private _runPlayerTo(nodeX: number, nodeY: number, isCheckMount: boolean): void {
    const free = PathUtils.nearestFree(this.mapAsset.maskData, nodeX, nodeY, NEAREST);
    if (!free) {
      this.stopAutoRun();
      return;
    }
    const node = MapNode.fromNode(free.x, free.y);
    const { mapX, mapY } = node;
    MapNode.release(node);
    apart(() => Logics.walkLogic.runPlayerTo(mapX, mapY, isCheckMount));
  }

  /** Ends an auto-run. A fight asked for on arrival is only forgotten by `cancelAutoRun`. */
  stopAutoRun(): void {
    const { autoFightLogic } = Logics;
    Logics.effectLogic.autoRun(false);
    const wasRunning = this.isAutoRuning;
    if (wasRunning) {
      this.isAutoRuning = false;
      this._autoToNpc = 0;
      this._crossMaps = [];
      MapNode.release(this._autoRunTargetNode);
      this._autoRunTargetNode = null;
      this._autoRunTargetMapID = -1;
    }
    if (autoFightLogic.autoFighting) autoFightLogic.setImgState();
  }

  cancelAutoRun(): void {
    this.stopAutoRun();
    this._autoFightingTarget = undefined;
  }

  /** Plans the way anew after the role has mounted or dismounted. */
  changeSpeed(checkMount: boolean): boolean {
    const role = Logics.walkLogic.player;
    if (!role?.moving && !this.jumping) {
      this.stopAutoRun();
      return false;
    }
    if (this.isMoxiuMap()) return false;
    const node = this._autoRunTargetNode;
    if (this.isAutoRuning && node) {
      this.autoRunToMpos(this._autoRunTargetMapID, node.column, node.row, { mounts: checkMount, npc: this._autoToNpc, fights: this._autoFightingTarget });
    } else {
      const { aim, hasJumpAhead } = Logics.walkLogic;
      // Who gets off to jump, and wants nothing beyond, has arrived.
      if (this.jumping && !hasJumpAhead) return false;
      this.autoRunToMpos(this.mapId, aim.column, aim.row, { mounts: checkMount, fights: FightTarget.anybody });
    }
    return true;
  }

  /** A way was found: the open small map shows it. The nodes are only lent. */
  onPathFound(path: readonly MapNode[]): void {
    this.smallMap?.onPathFound(path);
  }

  /** The small map while there is one; it enters itself here. */
  smallMap: SmallMap | null = null;

  // ---- clicks and arrival ----

  /** The player clicked the ground at a map position. */
  onMapClick(mapX: number, mapY: number, point: { x: number; y: number; z: number }): void {
    Common.evtMgr.dispatch(ModuleEvent.chessboard_autotask, false);
    const { autoFightLogic, effectLogic, messageLogic, taskLogic, walkLogic } = Logics;
    if (this.changeMaping) return;
    if (taskLogic.isShowTimerbar) taskLogic.removeTimerBar();
    const node = MapNode.fromMapXY(mapX, mapY);
    const isSame = walkLogic.player?.moving && node.column === walkLogic.lastFindX && node.row === walkLogic.lastFindY;
    MapNode.release(node);
    if (isSame) return;

    autoFightLogic.onMapClick(mapX, mapY, point.x, point.z);
    const now = Common.timMgr.serverTime;
    if (this.isAutoRuning) {
      const breaks = this._lastMapClickTime > 0 && now - this._lastMapClickTime < DOUBLE_CLICK_MS;
      if (breaks) {
        Common.evtMgr.dispatch(ModuleEvent.autorunbreak);
        taskLogic.stopAutoTask();
        this.cancelAutoRun();
        walkLogic.runPlayerTo(mapX, mapY, true);
      }
      messageLogic.showUserSystemTips(breaks ? StringTable.wayStopped : StringTable.pressAgainToStop);
    } else if (autoFightLogic.autoFighting) taskLogic.getAutoTask.pause();
    else {
      taskLogic.stopAutoTask();
      this.cancelAutoRun();
      walkLogic.runPlayerTo(mapX, mapY, true);
    }
    effectLogic.show3DEffectInMapSame('c_shubiaodianji', point);
    this._lastMapClickTime = now;
  }

  /** The own role has come to where it was sent. */
  playerMoveEnd(): void {
    this.smallMap?.playerMoveEnd();
    const role = Logics.walkLogic.player;
    // By where the role stands: the server's word of its last step is still on its way.
    if (this.isMainCity() && role?.nodeX === resolver.column && role.nodeY === resolver.row) resolver.visit();

    const node = this._autoRunTargetNode;
    if (!this.isAutoRuning || this._autoRunTargetMapID !== this.mapAsset.mapId || !role) return;
    if (node && this.isDifferenceMask(role.nodeX, role.nodeY, node.column, node.row)) return;
    const npcId = this._autoToNpc;
    if (npcId !== 0) Logics.taskLogic.talkToNPC(npcId);
    this.stopAutoRun();
    Common.evtMgr.dispatch(ModuleEvent.map_autorun_end);
    const target = this._autoFightingTarget;
    if (target === undefined) return;
    this._autoFightingTarget = undefined;
    Logics.autoFightLogic.meet(target);
  }

  // ---- transports, jumps, flights ----

  /** Leaves for another map by the transport at a node. */
  tryTransport(x: number, y: number): void {
    // The lands of the guilds are one event: its feature asks for the way between them.
    if (this.isFactionVieMap()) return void Common.evtMgr.dispatch(ModuleEvent.totransfermap, x, y);
    const target = this.mapAsset.maskData?.getTransportTarget(x, y) ?? 0;
    // On foot, for no task, the player goes where he likes.
    if (!this.isAutoRuning && !Logics.taskLogic.getAutoTask.isProcessing) Logics.driverLogic.take('hand');
    Game.commander.msgAction.requestTrans(TransferKind.transport, target, x, y);
  }

  /** Asks for the jump at a node; the server's answer lets the role leap. */
  tryJump(x: number, y: number): void {
    if (this.jumping) return;
    this.jumping = true;
    this.jumpAnswer.ask();
    Game.commander.msgAction.requestTrans(TransferKind.jump, this.mapId, x, y);
  }

  /** Flies next to an NPC, or talks to it when it is near. */
  flyToNpc(npcid: number): void {
    const row = npcs.row(npcid);
    if (!row) return;
    const column = Math.floor(row.trackpos / 1000);
    const line = row.trackpos % 1000;
    const role = Logics.walkLogic.player;
    if (role && row.mapid === this.mapId && Point2DUtils.getDistance(role.nodeX, role.nodeY, column, line) <= TALK_DISTANCE) {
      const open = screenOfVisit(npcid);
      if (open) open();
      else Logics.npcLogic.talkToNpcWithTask(npcid);
      return;
    }
    this.flyTo(row.mapid, column, line, () => {
      if (row.mapid === MapIdConst.MAINCITY_MAPID) screenAtNode(Game.player.posX, Game.player.posY)?.();
    });
  }

  /** Flies to a node for something: `then` runs once the player is there, and never after a refusal. */
  flyTo(mapID: number, nodeX: number, nodeY: number, then: () => void): void {
    // What keeps him out he reads before he gives anything up.
    if (mapID !== this.mapId && (!can(entryRefusal(mapID, Game.player.level), 'tell') || !mayLeave(() => this.flyTo(mapID, nodeX, nodeY, then)))) return;
    this.purpose = () => { if (this.mapId === mapID) then(); };
    if (!this.requestTransfer(mapID, nodeX, nodeY)) this.purpose = undefined;
  }

  /**
   * Asks the server to bring the role to a node. True when something was asked: the role is not there yet, and
   * "msgTransferSuccessedChangeMap" tells how it ended. A blink within boss maps answers false. `isForTask`: a task under way
   * leads there; else the player has taken over, and where something would be lost by it he is asked first.
   */
  requestTransfer(mapID: number, nodeX: number, nodeY: number, isNeedChangeToOneLine = false, needAutoChangeLine = false, isForTask = false): boolean {
    if (mapID !== this.mapId && mapID !== this.realMapId) {
      // A task whose map asks for more than its own row does is the server's to refuse.
      if (!can(isForTask ? doorRefusal(mapID) : entryRefusal(mapID, Game.player.level), 'tell')) return false;
      const again = (): void => void this.requestTransfer(mapID, nodeX, nodeY, isNeedChangeToOneLine, needAutoChangeLine);
      if (isForTask ? isBound() : !mayLeave(again)) return false;
    }
    const fromBossMap = this.isFightBossMap();
    if (mapID === MapIdConst.MAINCITY_MAPID) {
      if (!this.isCanFly() && !fromBossMap) {
        Logics.messageLogic.showSystemTips(StringTable.CANNOT_FLY_COMMON);
        return false;
      }
    } else if (!this.isCanFly(true)) return false;
    if (needAutoChangeLine) {
      this._checkBestMapLine(mapID, nodeX, nodeY);
      return true;
    }
    if (!isForTask) Logics.driverLogic.take('hand');
    this.stopAutoRun();
    Logics.walkLogic.player?.stopMoving(false);
    const target = !isNeedChangeToOneLine && this.lineID > 1 && mapID === this.mapId ? this.realMapId : mapID;
    if (fromBossMap && this.isFightBossMap(mapID) && this.blink(nodeX, nodeY)) return false;
    Game.commander.msgAction.requestTrans(TransferKind.fly, target, nodeX, nodeY);
    return true;
  }

  /** The same where a task leads, or what the role was at by itself. `choosesLine`: of a map with several lines to the emptiest. */
  transferForTask(mapID: number, nodeX: number, nodeY: number, choosesLine = false): boolean {
    return this.requestTransfer(mapID, nodeX, nodeY, false, choosesLine, true);
  }

  /** Blinks to a node, where the role has that privilege and the skill is ready. */
  private blink(nodeX: number, nodeY: number): boolean {
    const { commonLogic, driverLogic, magicLogic, messageLogic } = Logics;
    if (!commonLogic.valdPrivilege?.includes(BLINK_PRIVILEGE)) return false;
    if (!magicLogic.isInCD(BLINK)) {
      Game.commander.fightboss.toshunyi(nodeX, nodeY);
      magicLogic.startCoolDown(BLINK);
      return true;
    }
    if (driverLogic.driver !== 'assistant')
      messageLogic.showSystemTips(StringUtils.format(StringTable.SHUNYI_COOLDOWN, Math.round(magicLogic.getCD(BLINK) / 1000)));
    return false;
  }

  /** Whether the role may fly now. Only with `isNeedNotify` the refusal is told. */
  isCanFly(isNeedNotify = false, nActionString: string = StringTable.FLY_ACTION_STRINGS, _targetMap?: number): boolean {
    const refusal = this.flyRefusal(nActionString);
    if (refusal !== undefined && isNeedNotify) Logics.messageLogic.showSystemTips(refusal);
    return refusal === undefined;
  }

  /** Why the role may not fly now. */
  flyRefusal(action: string = StringTable.FLY_ACTION_STRINGS): string | undefined {
    const { statusLogic, walkLogic } = Logics;
    const id = Game.player.id;
    const text = walkLogic.player?.jumping
      ? WHILE_JUMPING
      : flyRefusals.find(([statuses]) => statuses.some((status) => statusLogic.hasStatus(id, status)))?.[1];
    return text === undefined ? undefined : StringTable.CANNOT_FLY_ERROR_STRINGS[text] + action;
  }
}

/** What the open small map is told. */
export interface SmallMap {
  onPathFound(path: readonly MapNode[]): void;
  playerMoveEnd(): void;
  playerMoving(info: { position: unknown }): void;
  onMapChanged(): void;
}
