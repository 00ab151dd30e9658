import { MapItem } from '#game/actors/MapItem';
import { MoveActor } from '#game/actors/MoveActor';
import { NpcMonster } from '#game/actors/NpcMonster';
import { NPCNormal } from '#game/actors/NPCNormal';
import { PlayerBase } from '#game/actors/PlayerBase';
import type { PlayerRole } from '#game/actors/PlayerRole';
import { SimulatorMonster } from '#game/actors/SimulatorMonster';
import { Common } from '#game/Common';
import { StringTable } from '#game/data/StringTable';
import { Game } from '#game/Game';
import { LogicBase } from '#game/LogicBase';
import { Logics } from '#game/Logics';
import { ModuleEvent } from '#game/ModuleEvent';
import { actorOfNpc } from '#game/net/lineNpcs';
import { MsgInfoBase } from '#game/net/MsgInfoBase';
import { ActorKind } from '#game/net/WorldRecords';
import { StatusType } from '#game/status/StatusType';
import { greet } from '#game/story/townTalk';
import { hasTubes } from '#game/target/targetRows';
import { StringUtils } from '#game/utils/StringUtils';
import type { StatusChangedInfo } from '#game/WorldEvent';
import { MapIdConst } from './MapIdConst';
import { MapNode } from './MapNode';
import { mapTable, npcInMap, type NpcInMapRow } from './mapTables';
import { PathUtils } from './PathUtils';

/** With so many actors in view, steps made while standing are told to fewer onlookers, and then to none. */
const BUSY = 80;
const CROWDED = 180;

/** Who is in view is looked at again so long after a step. */
const CHECK_MS = 300;
/** All steps have been answered by then. */
const ANSWERED_MS = 1000;
/** Shorter ways, in nodes, are not worth mounting for: all that one can click is nearer. */
const LEAST_RIDE = 40;
/** How long an NPC's leaving action is shown. */
const LEAVING_MS = 2000;

/** Mounting, as the ride logic counts its actions. */
const MOUNT = 8;

/** Moves the own role, tells the server of its steps, and moves the others as the server says. */
export class WalkLogic extends LogicBase {
  private _player: PlayerRole | null = null;
  private _lastFindX = 0;
  private _lastFindY = 0;
  /** Where a walk that needs a jump first really leads; 0, 0 when it needs none. */
  private _jumpFindX = 0;
  private _jumpFindY = 0;
  private _lastSentX = 0;
  private _lastSentY = 0;
  /** A walk asked for while casting; it begins when the cast has ended. */
  private cached: { mapX: number; mapY: number; isCheckMount: boolean } | null = null;
  private _checkingId = -1;
  private _delayCheck = -1;
  private placeTask = -1;
  private readonly node = new MapNode();

  constructor() {
    super();
    // People come and go with the story, also while the player stands and listens.
    Common.evtMgr.listen(ModuleEvent.situations_end, this, () => this.delayCheckActorOut());
  }

  /** The own role; the actors in view hand it over. */
  get player(): PlayerRole | null { return this._player; }
  set player(role: PlayerRole | null) {
    this._player = role;
    if (role) role.moveStopHandler = () => this.onPlayerStop();
  }

  /** The node that the last walk leads to. */
  get lastFindX(): number { return this._lastFindX; }
  get lastFindY(): number { return this._lastFindY; }

  /** Where the walk under way really leads: over the jump that it needs first. */
  get aim(): { column: number; row: number } {
    return this.hasJumpAhead ? { column: this._jumpFindX, row: this._jumpFindY } : { column: this._lastFindX, row: this._lastFindY };
  }

  /** The own role may not start a walk now. */
  get ignoreWalking(): boolean {
    const role = this._player;
    if (!role) return true;
    const { mapLogic, magicLogic, statusLogic } = Logics;
    return role.jumping || mapLogic.jumping || mapLogic.changeMaping || !magicLogic.canMove() || statusLogic.hasCannotMoveStatus(role.id);
  }

  /** While the role is on a way it was sent, or in a jump, auto-fight waits. */
  get needStopAutoFight(): boolean {
    const role = this._player;
    const { mapLogic } = Logics;
    return !!role && (role.jumping || mapLogic.jumping || (role.moving && mapLogic.isAutoRuning));
  }

  // ---- the own role walks ----

  /** Walks the own role to a map position, over a jump where it has to. Blocked ground is refused without a word. */
  runPlayerTo(mapX: number, mapY: number, isCheckMount = true, isCruise = false, checkIgnoreWalking = true, isAuto = true): void {
    const role = this._player;
    const { mapLogic } = Logics;
    if (!role || (mapX === 0 && mapY === 0) || mapLogic.isMoxiuMap() || mapLogic.mapId === MapIdConst.REALMDUJIEMAP) return;
    if (checkIgnoreWalking && this.ignoreWalking) {
      if (!Logics.magicLogic.canMove()) this.cached = { mapX, mapY, isCheckMount };
      return;
    }
    const { column: startX, row: startY } = nodeAt(role.mapX, role.mapY);
    let { column: endX, row: endY } = nodeAt(mapX, mapY);
    if (mapLogic.isBlocked(startX, startY) || mapLogic.isBlocked(endX, endY)) return;
    // Whoever has come through a gate may stand on the one that leads back.
    if (startX === endX && startY === endY && mapLogic.mapAsset.maskData!.getTransportTarget(endX, endY)) {
      this._lastFindX = endX;
      this._lastFindY = endY;
      this.doCheckChangeMap(endX, endY);
      return;
    }

    this._jumpFindX = 0;
    this._jumpFindY = 0;
    if (mapLogic.isDifferenceMask(startX, startY, endX, endY)) {
      const jump = mapLogic.jumpFinder.findJump(startX, startY, endX, endY);
      const isHere = jump.column === startX && jump.row === startY;
      // Where no jump helps, the end itself is the answer, and the role has arrived there.
      if (jump.column !== endX || jump.row !== endY) {
        this._jumpFindX = endX;
        this._jumpFindY = endY;
      }
      endX = jump.column;
      endY = jump.row;
      MapNode.release(jump);
      if (isHere) {
        this._lastFindX = endX;
        this._lastFindY = endY;
        this.doCheckChangeMap(startX, startY);
        return;
      }
    }
    const owner = mapLogic.campAt(endX, endY);
    const isOfOthers = owner > 0 && Logics.commonLogic.myCamp > 0 && owner !== Logics.commonLogic.myCamp;
    const path = isOfOthers ? null : Common.astar.findPath(startX, startY, endX, endY, 0, isAuto);
    if (!path || path.length < 2) {
      MapNode.releaseVector(path);
      this._jumpFindX = 0;
      this._jumpFindY = 0;
      mapLogic.stopAutoRun();
      return;
    }
    if (role.moving && !isCruise) this.runBackToServer();
    this._lastFindX = endX;
    this._lastFindY = endY;
    PathUtils.compact(path, mapLogic.mapAsset.maskData!);
    this.checkMount(isCheckMount, startX, startY, endX, endY);
    if (this.hasJumpAhead) role.ignoreClearTrigger = role.isTriggerAt(this._jumpFindX, this._jumpFindY);
    mapLogic.onPathFound(path);
    role.runWithPath(path);
    MapNode.releaseVector(path);
  }

  /** The own role passed a node of its way: the server is told. */
  onOverNode(column: number, row: number, direction: number, isLast: boolean): void {
    if (Logics.mapLogic.jumping) return;
    this.onSetLastSentXY(column, row);
    Game.commander.world.movePlayer(this._player!.id, column, row, direction, this.updateMode(isLast));
    this.delayCheckActorOut();
  }

  onSetLastSentXY(column: number, row: number): void {
    this._lastSentX = column;
    this._lastSentY = row;
  }

  /** How widely the server is to tell of a step: 2 to all, 1 to some, 0 to nobody. */
  private updateMode(isLast: boolean): number {
    if (isLast) return 2;
    if (this._player!.moving) return 1;
    const { actorCount } = Logics.storyLogic;
    return actorCount > CROWDED ? 0 : actorCount > BUSY ? 1 : 2;
  }

  /** Before the role turns off its way, the server learns where it is by now. */
  private runBackToServer(): void {
    const { nodeX, nodeY, direction } = this._player!;
    if (nodeX !== this._lastSentX || nodeY !== this._lastSentY) this.onOverNode(nodeX, nodeY, direction, false);
  }

  /** A dash and a step that met on the line may leave the role elsewhere than the server has it: the server learns where the role stands. */
  private checkPlaceLater(): void {
    const { timMgr } = Common;
    timMgr.clearTask(this.placeTask);
    this.placeTask = timMgr.setTimeout(this, () => {
      const role = this._player;
      if (!role || role.moving || Logics.mapLogic.jumping || Logics.mapLogic.changeMaping) return;
      const { posX, posY } = Game.player;
      if (role.nodeX !== posX || role.nodeY !== posY) this.onOverNode(role.nodeX, role.nodeY, role.direction, true);
    }, ANSWERED_MS);
  }

  /** Calls the mount for a longer way. Tells whether it comes. */
  private checkMount(isCheckMount: boolean, startX: number, startY: number, endX: number, endY: number): boolean {
    const role = this._player!;
    if (!isCheckMount || Math.hypot(endX - startX, endY - startY) < LEAST_RIDE || Logics.statusLogic.hasStatus(role.id, StatusType.mounted)) return false;
    // A player who only walks is not told why he does not ride.
    return Logics.rideLogic.hasMount && Logics.rideLogic.sendRidingAction(MOUNT, false);
  }

  /** The own role is about to be placed anew: what it was walking to lies on another map, or is not wanted any more. */
  onLeavePlace(): void {
    this.cached = null;
    this._lastFindX = this._lastFindY = this._jumpFindX = this._jumpFindY = 0;
    Logics.mapLogic.jumping = false;
  }

  get hasJumpAhead(): boolean { return this._jumpFindX > 0 || this._jumpFindY > 0; }

  /** The own role has stopped, at the end of its way or before. */
  private onPlayerStop(): void {
    const { nodeX, nodeY } = this._player!;
    Common.evtMgr.dispatch(ModuleEvent.player_move_end);
    // Who stops before, perhaps to fight, finds his way anew if he goes on.
    if (!this.isTargetPosition(nodeX, nodeY)) return Logics.mapLogic.smallMap?.onPathFound([]);
    this.doCheckChangeMap(nodeX, nodeY);
    if (!this.hasJumpAhead && !Logics.mapLogic.jumping) Logics.mapLogic.playerMoveEnd();
  }

  isTargetPosition(x: number, y: number): boolean { return x === this._lastFindX && y === this._lastFindY; }

  /** Takes the transport or the jump at the node that the own role was sent to. */
  doCheckChangeMap(x: number, y: number): void {
    const { mapLogic } = Logics;
    const masks = mapLogic.mapAsset.maskData;
    if (!masks || !this.isTargetPosition(x, y) || this.ignoreWalking) return;
    const target = masks.getTransportTarget(x, y);
    if (target) {
      const level = mapTable.row(target)?.level ?? 0;
      if (Game.player.level < level) {
        Logics.messageLogic.showSystemTips(StringUtils.format(StringTable.mapNeedsLevel, level));
        mapLogic.stopAutoRun();
      } else mapLogic.tryTransport(x, y);
    } else if (masks.isJump(x, y)) {
      if (Logics.statusLogic.hasStatus(this._player!.id, StatusType.mounted)) Logics.rideLogic.downMount();
      mapLogic.tryJump(x, y);
    }
  }

  // ---- what the server says ----

  onActorWalking(actorId: number, column: number, row: number, _direction: number): void {
    const actor = Logics.storyLogic.getActorById(actorId);
    if (!actor) return;
    if (actor === this._player) {
      // The server took a step from before the last change of map for one after it: it learns where the role is.
      if (!this._lastSentX && !this._lastSentY && (column !== actor.nodeX || row !== actor.nodeY)) this.runBackToServer();
      else this.keepPosition(column, row);
      if (!this._player!.moving) this.checkPlaceLater();
      this.delayCheckActorOut();
      Common.evtMgr.dispatch(ModuleEvent.player_walking);
      return;
    }
    if (!(actor instanceof MoveActor) || Logics.statusLogic.hasStatus(actorId, StatusType.dead) || (actor instanceof PlayerBase && !actor.aliving)) return;
    if (actor instanceof NpcMonster) actor.walks = true;
    if (actor.nodeX !== column || actor.nodeY !== row) {
      const { mapX, mapY } = this.node.set(column, row);
      actor.nodeX = column;
      actor.nodeY = row;
      actor.runTo(mapX, mapY);
    }
    this.isNeedOverLapping(actor, column, row);
  }

  /** Puts an actor on a node at once. */
  locateOnChangeMap(id: number, column: number, row: number, _direction: number): void {
    const actor = Logics.storyLogic.getActorById(id);
    if (this._player && id === this._player.id) {
      this.onSetLastSentXY(0, 0);
      this.place(this._player, column, row);
      this.keepPosition(column, row);
      this.checkActorOut();
    } else if (actor instanceof MoveActor) this.place(actor, column, row);
  }

  /** The server has put an actor back; the own role sets out again for where it was going. */
  onKickback(id: number, column: number, row: number, _direction: number): void {
    const role = this._player;
    if (!role) return;
    if (id !== role.id) {
      const actor = Logics.storyLogic.getActorById(id);
      if (actor instanceof MoveActor) this.place(actor, column, row);
      return;
    }
    // Also the answer to a jump that was refused. What the player wants still holds.
    const { cached, aim } = this;
    role.ignoreClearTrigger = true;
    // The server may still take steps that were on their way.
    this.onSetLastSentXY(0, 0);
    this.place(role, column, row);
    role.ignoreClearTrigger = false;
    this.cached = cached;
    this.keepPosition(column, row);
    if (aim.column || aim.row) {
      const { mapX, mapY } = this.node.set(aim.column, aim.row);
      this.runPlayerTo(mapX, mapY);
    } else Logics.mapLogic._continueAutoRun();
    this.checkActorOut();
  }

  /** An actor jumps from the take-off node (startX, startY) to a node. */
  onJumpTo(id: number, column: number, row: number, startX: number, startY: number): void {
    const actor = Logics.storyLogic.getActorById(id);
    const isOwn = actor === this._player;
    const jump = Logics.mapLogic.mapAsset.maskData?.getJump(startX, startY);
    if (!(actor instanceof MoveActor) || (actor.nodeX === column && actor.nodeY === row) || !jump) {
      if (isOwn) Logics.mapLogic.jumping = false;
      return;
    }
    if (isOwn) {
      actor.stopMoving(false);
      Logics.mapLogic.jumping = true;
    }
    actor.jumpTo(jump);
    actor.nodeX = column;
    actor.nodeY = row;
    if (isOwn) this.keepPosition(column, row);
  }

  /** The own role has left the ground, or landed. Landed, it goes on to where it was sent. */
  onJumpHandler(started: boolean): void {
    if (started) {
      Common.evtMgr.dispatch(ModuleEvent.player_jump_star);
      return;
    }
    const { mapLogic } = Logics;
    mapLogic.jumping = false;
    if (this.hasJumpAhead) {
      const { nodeX, nodeY } = this._player!;
      const { column, row, mapX, mapY } = this.node.set(this._jumpFindX, this._jumpFindY);
      if (column === nodeX && row === nodeY) {
        this._jumpFindX = this._jumpFindY = 0;
        mapLogic.playerMoveEnd();
      } else this.runPlayerTo(mapX, mapY);
    }
    this.delayCheckActorOut();
    Common.evtMgr.dispatch(ModuleEvent.player_jump_end);
  }

  override onStatusChanged({ roleID, changedIDs }: StatusChangedInfo): void {
    const role = this._player;
    if (!role || roleID !== role.id) return;
    const { statusLogic } = Logics;
    for (let i = changedIDs.length - 1; i >= 0; i--) {
      if (!statusLogic.isCannotMoveStatus(changedIDs[i]) || !statusLogic.hasStatus(roleID, changedIDs[i])) continue;
      role.stopMoving();
      this.restJumpStatus();
      return;
    }
    const hasEnded = (type: number): boolean => changedIDs.includes(type) && !statusLogic.hasStatus(roleID, type);
    if (hasEnded(StatusType.casting)) this._doCacheRun();
    if (hasEnded(StatusType.heldInCast)) this.clearCacheData();
    // What held the role on its way is over. Else it would stand there, on its way for all who wait for it.
    const wasHeld = hasEnded(StatusType.casting) || hasEnded(StatusType.heldInCast) || changedIDs.some((type) => statusLogic.isCannotMoveStatus(type));
    if (wasHeld && !role.moving && !this.ignoreWalking) Logics.mapLogic._continueAutoRun();
  }

  private restJumpStatus(): void {
    // In the air already, it lands and goes on from there.
    if (this._player!.jumping) return;
    Logics.mapLogic.jumping = false;
    this._jumpFindX = 0;
    this._jumpFindY = 0;
  }

  private _doCacheRun(): void {
    const { cached } = this;
    this.cached = null;
    if (cached) this.runPlayerTo(cached.mapX, cached.mapY, cached.isCheckMount);
  }

  private clearCacheData(): void {
    this.cached = null;
  }

  /** The own role's node, as the server has it. */
  keepPosition(column: number, row: number): void {
    Game.player.posX = column;
    Game.player.posY = row;
    Common.evtMgr.dispatch(ModuleEvent.player_placed);
  }

  private place(actor: MoveActor, column: number, row: number): void {
    const { mapX, mapY } = this.node.set(column, row);
    actor.nodeX = column;
    actor.nodeY = row;
    actor.flashTo(Common.mapCamera.unprojectXZFromMap(mapX, mapY));
  }

  // ---- who is in view ----

  /** Looks soon at who has left the view and who has come into it; many steps share one look. */
  delayCheckActorOut(): void {
    const { timMgr } = Common;
    if (this._delayCheck === -1) this._delayCheck = timMgr.setTimeout(this, this.checkActorOut, CHECK_MS, true);
    if (this._checkingId === -1) this._checkingId = timMgr.setTimeout(this, this.doCheckStaticNPCs, CHECK_MS);
  }

  /** Lets go of everyone outside the view; in cities NPCs stay, and everywhere what only the client has laid on the ground. */
  checkActorOut(isTimer = false): void {
    if (isTimer) this._delayCheck = -1;
    const { mapLogic, storyLogic } = Logics;
    if (mapLogic.changeMaping) return;
    const keepsNpcs = mapLogic.isCity();
    for (const [id, actor] of storyLogic.getAllActor()) {
      if (actor === this._player || !(actor instanceof MoveActor)) continue;
      // Nobody would tell of that loot again.
      if (actor instanceof MapItem && actor.isSimulate) continue;
      const isNpc = actor instanceof NPCNormal || storyLogic.isStatue(actor);
      if (Common.mapCamera.inViewportPoint(actor.position, VIEW_MARGIN)) {
        if (!isNpc && !(actor instanceof SimulatorMonster) && !actor.moving) this.chechActorDistance(actor);
      } else if (!storyLogic.keepsAll && (!isNpc || !keepsNpcs)) storyLogic.loseSight(id);
    }
    storyLogic.lookAround();
  }

  /** The people whom the map's own list puts there: they come into view, and come and go with the story. */
  doCheckStaticNPCs(): void {
    this._checkingId = -1;
    const { mapLogic, storyLogic, situationsLogic } = Logics;
    const rows = npcInMap.row(mapLogic.mapId);
    if (Game.server?.paused || !rows) return;
    greet();
    const isOver = (situation: number | undefined) => !!situation && situationsLogic.checkSituationIsComplete(situation);
    for (let i = rows.length - 1; i >= 0; i--) {
      const row = rows[i];
      const id = actorOfNpc(row.id, mapLogic.lineID);
      if (row.showbysituation && !isOver(row.showbysituation)) continue;
      const actor = storyLogic.getActorById(id);
      if (isOver(row.hidebysituation)) {
        if (actor instanceof NPCNormal) this.leave(actor, row);
        continue;
      }
      if (actor || !Common.mapCamera.inViewportNode(row.posx, row.posy)) continue;
      const record = MsgInfoBase.instance.init(id, row.isprops === 1 ? ActorKind.npcProp : ActorKind.npc, row.id);
      const waits = row.showx && row.showy && row.stopbysituation && !isOver(row.stopbysituation);
      record.nodeX = waits ? row.showx! : row.posx;
      record.nodeY = waits ? row.showy! : row.posy;
      record.name = row.name;
      storyLogic.onActorIn(record);
    }
  }

  /** An NPC whose part of the story is over walks away, or leaves in its own manner, and is gone. */
  private leave(actor: NPCNormal, { hidex, hidey, hideaction }: NpcInMapRow): void {
    if (actor.isHideMove || actor.isPlayHideAction) return;
    const { id } = actor;
    const gone = () => {
      if (Logics.storyLogic.getActorById(id) === actor) Logics.storyLogic.onActorOut(id);
    };
    if (hidex && hidey) {
      actor.isHideMove = true;
      actor.moveStopHandler = gone;
      const { mapX, mapY } = this.node.set(hidex, hidey);
      actor.runTo(mapX, mapY);
    } else if (hideaction) {
      actor.isPlayHideAction = true;
      actor.playAction(hideaction);
      Common.timMgr.setTimeout(actor, gone, LEAVING_MS);
    } else gone();
  }

  /** Whoever comes to stand where another stands already steps aside. */
  isNeedOverLapping(actor: MoveActor, column: number, row: number): void {
    if (!actor.moving && Logics.mapLogic.isOverLapping(column, row, actor)) this.chechActorDistance(actor);
  }

  chechActorDistance(actor: MoveActor): void {
    const { mapLogic } = Logics;
    if (actor === this._player || actor.moving || actor.jumping || !(actor instanceof PlayerBase) || !actor.aliving) return;
    const { nodeX, nodeY } = actor;
    const role = this._player;
    const isFought = actor === Logics.battleLogic.targetEnemy;
    if (isFought && actor instanceof NpcMonster && actor.walks && role && !role.moving && hides(actor, role)) return this.showBoth(actor, role);
    if (!mapLogic.isOverLapping(nodeX, nodeY, actor)) return;
    // Each looks in another direction first, so that a heap spreads to all sides.
    for (let i = 0; i < 16; i++) {
      const { x, y } = PathUtils.getFaceTowardPoint(nodeX, nodeY, (actor.id + i) % 8, i < 8 ? 1 : 2);
      if (mapLogic.isBlocked(x, y) || mapLogic.isOverLapping(x, y, actor)) continue;
      const { mapX, mapY } = this.node.set(x, y);
      actor.runTo(mapX, mapY);
      return;
    }
  }

  /** The monster that the own role fights hides him: it goes where he sees both. */
  private showBoth(monster: NpcMonster, role: PlayerRole): void {
    const { mapLogic } = Logics;
    const { nodeX, nodeY } = monster;
    const away = ({ x, y }: { x: number; y: number }): number => Math.hypot(x - nodeX, y - nodeY);
    const place = SEEN.flatMap((places) => places.map(([across, down]) => ({ x: role.nodeX + across, y: role.nodeY + down })).sort((a, b) => away(a) - away(b)))
      .find(({ x, y }) => PathUtils.isStraight(mapLogic.mapAsset.maskData!, nodeX, nodeY, x, y) && !mapLogic.isOverLapping(x, y, monster));
    if (!place) return;
    const { mapX, mapY } = this.node.set(place.x, place.y);
    monster.runTo(mapX, mapY);
  }
}

/** Nearer than so many nodes a monster hides the own role. */
const APART = 2;
/** A boss is so large that he does it up to here, where he stands before him. */
const BEFORE = 3;
/** Where both are seen, and every blow reaches: behind him, or where that is not free, beside. */
const SEEN = [[[2, -2], [-2, -2], [0, -3]], [[3, 0], [-3, 0]]] as const;

/** Figures just outside still reach into the picture: this far, in map units. */
const VIEW_MARGIN = 2;

function nodeAt(mapX: number, mapY: number): { column: number; row: number } {
  const node = MapNode.fromMapXY(mapX, mapY);
  const { column, row } = node;
  MapNode.release(node);
  return { column, row };
}

function hides(monster: NpcMonster, role: PlayerRole): boolean {
  const [across, down] = [Math.abs(monster.nodeX - role.nodeX), monster.nodeY - role.nodeY];
  return Math.hypot(across, down) < APART || (down > 0 && Math.max(across, down) <= BEFORE && hasTubes(monster));
}
