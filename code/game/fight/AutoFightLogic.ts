import { frames } from '#engine/frames';
import { monstertype } from '#game/actors/actorTables';
import { NpcMonster } from '#game/actors/NpcMonster';
import { PlayerBase } from '#game/actors/PlayerBase';
import { PlayerRole } from '#game/actors/PlayerRole';
import { Common } from '#game/Common';
import { StringTable } from '#game/data/StringTable';
import { Game } from '#game/Game';
import { LogicBase } from '#game/LogicBase';
import { Logics } from '#game/Logics';
import { MapIdConst } from '#game/map/MapIdConst';
import { MapNode } from '#game/map/MapNode';
import { mapTable, type MonsterInMapRow, monstersInMap } from '#game/map/mapTables';
import { ModuleEvent } from '#game/ModuleEvent';
import { Point2DUtils } from '#game/map/Point2DUtils';
import { isBossSort } from '#game/story/MonsterSort';
import { isStorySeen, LONG_AWAY_MS } from '#game/task/presence';
import { fightRing } from './fightRing';
import { FightTarget } from './FightTarget';
import { HookRange } from './HookLogic';
import { nearestCamp } from './nearestCamp';

const KEY_A = 65;
const KEY_X = 88;
const KEY_Z = 90;

const STEP_MS = 100;
const LEAST_LEVEL = 35;
/** Maps whose strategy is not to hold a place. */
const HookType = { steps: 1, dungeon: 2 } as const;
/** Further than so many nodes from his place the role walks back, once nobody is left to fight. */
const STRAYED = 4;
/** The role looks round for a moment before he walks back. */
const LOOK_ROUND_MS = 800;
/** Where no more monsters come, the role goes on to the next place after this time, or is at ease. */
const WAITED_MS = 5000;
/** Where a boss is awaited the role walks about now and then, in a ring so much narrower than his range; not away from spoils for which his pack has no room yet. */
const STROLL_MS = 10_000;
const RANGE_OFFSET = 13;
const STROLL_TRIES = 20;
/** The paid assistant looks for another boss after this time. */
const GIVE_UP_MS = 90_000;
/** The guild masters' privilege from which the ring is not drawn. */
const NO_RING = 2;
/** After so many steps beside an enemy without hurting it, that one is left out for a while. */
const FUTILE_STEPS = 40;
const LEFT_OUT_MS = 20_000;
const PICK_MS = 10_000;
/** Who goes for something looks at least so often: a longer time was spent on something else. */
const LOOK_MS = 1000;

/** The own role fights by himself: whom, with what, and where he waits for more. Here "he" is always the role; others are enemies, bosses, players. */
export class AutoFightLogic extends LogicBase {
  /** Stopped by hand the player does not strike back either, until he strikes, sets out for a fight or is switched on again. */
  strikesBack = true;

  private isAllowed = true;
  private target: number = FightTarget.selected;
  /** Whom the player fought by himself until it ended. */
  private fought: number = FightTarget.anybody;
  /** Nobody asked for it: he only strikes back. */
  private isWarding = false;
  private loop = -1;
  private delayedStart = -1;
  /** Where the line was lost, whom the player fought there by himself and around which place. Back on that map he goes on; then it is forgotten. */
  private lost: { map: number; fights: boolean; target: number; x: number; y: number } | undefined;
  private map = 0;
  /** The map of bosses that he has left for a dungeon while he fought by himself: back there he goes on. */
  private leftMap = 0;
  /** Where the player fights, in nodes; column 0 for nowhere yet. */
  private readonly place = { x: 0, y: 0, get range(): number { return Logics.hookLogic.hookRange; } };
  /** A click on the map waits to be followed. */
  private isClicked = false;
  /** When the player last had something to do. */
  private busyAtMs = 0;
  private foughtAtMs = 0;
  /** Since when he is after his target, until he has found the first one. */
  private targetSinceMs: number | undefined;
  /** When he last stopped fighting, by the clock of frames. */
  endedAtMs = -Infinity;

  /** How many things lie on the ground, how long he has gone for so many, and when he last did. */
  private lying = 0;
  private soughtMs = 0;
  private soughtAtMs = 0;
  private isDuel = false;
  private aimId = 0;
  private aimLife = 0;
  private futileSteps = 0;
  /** Enemies who cannot be reached or hurt, and until when each is left out. */
  private readonly leftOut = new Map<number, number>();

  override loginOk(): void {
    if (this._isLoginOk) return;
    const { hotKeyMgr } = Common;
    hotKeyMgr.register(KEY_Z, this, this.onKeyboardZ);
    hotKeyMgr.register(KEY_A, this, this.onKeyboardA);
    hotKeyMgr.register(KEY_X, this, this._onKeyboardX);
  }

  override onServerClose(): void {
    const { errorLogic, mapLogic } = Logics;
    // Attempts to come back that fail tell it again.
    if (!errorLogic.isReConnect) this.lost = { map: mapLogic.realMapId, fights: this.autoFighting, target: this.target, x: this.place.x, y: this.place.y };
  }

  override onMapChanged(): void {
    const { mapLogic, walkLogic } = Logics;
    const isBack = this.lost?.map === mapLogic.realMapId;
    if (!isBack) this.lost = undefined;
    const isReturn = mapLogic.mapId === this.leftMap;
    if (isReturn || !mapLogic.isDuplicate()) this.leftMap = 0;
    else if (this.autoFighting && mapLogic.isFightBossMap(this.map)) this.leftMap = this.map;
    this.map = mapLogic.mapId;
    this.stop();
    // Those live elsewhere.
    if (!isBack) this.fought = FightTarget.anybody;
    Common.timMgr.clearTask(this.delayedStart);
    if (mapLogic.isDuplicate()) {
      if (!isBack) {
        walkLogic.player?.stopMoving();
        mapLogic.cancelAutoRun();
      }
    } else if (Game.player.level < LEAST_LEVEL) return;
    const seconds = mapTable.row(mapLogic.mapId)?.autofighttime || Number(isReturn);
    if (seconds > 0 && (!isBack || this.strikesBack)) this.delayedStart = Common.timMgr.setTimeout(this, this.autoStart, 1000 * seconds);
  }

  // ---- on and off ----

  /** The player's switch: while it is off, nothing starts. */
  get autoFight(): boolean { return this.isAllowed; }
  set autoFight(isOn: boolean) {
    this.isAllowed = isOn;
    if (!isOn) this.stop();
  }

  get autoFighting(): boolean { return this.loop !== -1; }
  get autoFighttarget(): number { return this.target; }
  /** The loss of the line has broken a fight off, on this map. */
  get isBrokenOff(): boolean { return this.lost?.fights === true; }
  /** Searches look round this place instead of the role. */
  get autoFightPosition(): { x: number; y: number; range: number } | null { return this.place.x ? this.place : null; }

  /** Fights the selected one (-1), a monster type, or anybody. */
  star(target: number = FightTarget.anybody): void {
    this.isWarding = false;
    if (this.autoFighting && target === this.target) return;
    const { battleLogic, commonLogic, effectLogic, errorLogic, mapLogic, statusLogic, storyLogic } = Logics;
    if (!this.autoFight || statusLogic.hasCannotAutoFightStatus(Game.player.id)) return;
    const hadTarget = battleLogic.targetEnemy !== null;
    this.target = target;
    this.targetSinceMs = performance.now();
    this.isDuel = false;
    this.strikesBack = true;
    if (target !== FightTarget.selected) battleLogic.setTargetEnemy(null);
    if (mapLogic.isWildBossMap() && commonLogic.gmlev < NO_RING) this.showFightRange();
    if (this.autoFighting) return;
    if (!errorLogic.isReConnect) this.lost = undefined;
    if (hadTarget && storyLogic.player?.moving) storyLogic.player.stopMoving();
    this.busyAtMs = this.foughtAtMs = performance.now();
    this.loop = Common.timMgr.setInterval(this, this.step, STEP_MS);
    this.step();
    this.setImgState();
    effectLogic.autoRun(false);
    Common.evtMgr.dispatch(ModuleEvent.auto_fight_star);
  }

  stop(): void {
    if (this.autoFighting) this.fought = this.target;
    this.target = FightTarget.selected;
    if (this.autoFighting) {
      Common.timMgr.clearTask(this.loop);
      this.loop = -1;
      this.endedAtMs = frames.time;
      this.isClicked = false;
      this.place.x = this.place.y = 0;
      this.leftOut.clear();
      Logics.effectLogic.autoFight(false);
      Common.evtMgr.dispatch(ModuleEvent.auto_fight_end);
    }
    if (Logics.battleLogic.targetEnemy) Logics.battleLogic.setTargetEnemy(null);
    fightRing.hide();
  }

  /** He has come to the enemy that he was to fight. A player who fights by hand finds that one chosen. */
  meet(target: number = FightTarget.anybody): void {
    const { fightersLogic, hookLogic } = Logics;
    if (this.autoFight) this.star(target);
    else if (target !== FightTarget.selected) this.choose(fightersLogic.getTargetFighterInRange(hookLogic.hookRange, target));
  }

  /** Alive again where he fell he fights on against the same ones, unless the player has stopped him: then he only sees against whom. */
  fightOn(): void {
    const { fightersLogic, hookLogic } = Logics;
    if (this.strikesBack) this.meet(Math.max(this.fought, FightTarget.anybody));
    else this.choose(fightersLogic.getFighterInRange(hookLogic.hookRange));
  }

  /**
   * An enemy has hit him: he fights, or the player sees who it was. While he gathers he only wards it off, or more and more would
   * come. If he has nobody to fight at the moment he turns to it. A boss is meant alone: beside it stand other players who came for it.
   */
  strikeBack(attacker: number): void {
    const { battleLogic, driverLogic, storyLogic, taskLogic } = Logics;
    if (driverLogic.isHeld('fight')) return;
    const by = storyLogic.getActorById(attacker);
    if (this.autoFighting || !this.autoFight || !this.strikesBack) return this.choose(by);
    const enemy = taskLogic.getAutoTask.isGathering ? by : undefined;
    if (enemy instanceof PlayerBase) {
      battleLogic.setTargetEnemy(enemy);
      this.star(FightTarget.selected);
      return;
    }
    this.star(by instanceof NpcMonster && isBossSort(monstertype.row(by.typeId)?.sort ?? 0) ? by.typeId : FightTarget.anybody);
    this.isWarding = true;
  }

  /** He wards somebody off to gather on: a blow that reached others would bring them, too. */
  get sparesOthers(): boolean {
    return this.autoFighting && this.target === FightTarget.selected && Logics.taskLogic.getAutoTask.isGathering;
  }

  /** Shows somebody as the one to fight, unless the player has chosen another. */
  private choose(actor: unknown): void {
    const { battleLogic, fightersLogic } = Logics;
    if (!battleLogic.targetEnemy && actor instanceof PlayerBase && fightersLogic.checkFighter(actor)) battleLogic.setTargetEnemy(actor);
  }

  /** The player's own buttons and key: once off, he is left in peace. */
  switchByHand(): void {
    if (this.autoFighting) {
      this.stop();
      this.strikesBack = false;
    } else if (this.autoFight) {
      Logics.autoTaskLogic.fightByHand();
      this.star();
    } else Logics.messageLogic.showSystemTips('Tự đánh đang tắt, hãy bật lại trong Cài Đặt');
  }

  /** Begins to fight where the map wants it or the line is back: as before it was lost, else anybody. */
  autoStart(): void {
    if (this.autoFighting) return;
    const { target, x, y } = this.lost ?? { target: 0, x: 0, y: 0 };
    this.star(Math.max(target, FightTarget.anybody));
    if (this.autoFighting && x) this.settle(x, y);
  }

  /** So long he still leaves a boss alone to whom the story has led him: behind a window the player would miss the fight. Who is struck strikes back. */
  get unseenMs(): number {
    const { battleLogic, driverLogic, mapLogic } = Logics;
    if (!this.autoFighting || this.targetSinceMs === undefined || battleLogic.targetEnemy || driverLogic.driver !== 'story' || mapLogic.isDuplicate()) return 0;
    const isBoss = Boolean(monstertype.row(this.target)?.showtube);
    return isBoss && !isStorySeen() ? Math.max(0, this.targetSinceMs + LONG_AWAY_MS - performance.now()) : 0;
  }

  /** The sign on the screen of what the role does by himself. */
  setImgState(): void {
    const { driverLogic, effectLogic, mapLogic } = Logics;
    const isHelped = driverLogic.driver === 'assistant';
    effectLogic.autoHelp(isHelped);
    effectLogic.autoRun(!isHelped && mapLogic.isAutoRuning);
    effectLogic.autoFight(!isHelped && !mapLogic.isAutoRuning && this.autoFighting);
  }

  /** Draws the ground that the player keeps to. */
  showFightRange(): void {
    const { hookLogic, storyLogic } = Logics;
    const radius = hookLogic.hookRange - RANGE_OFFSET;
    if (storyLogic.player && radius > 0) fightRing.show(storyLogic.player.position, radius);
  }

  // ---- keys ----

  onKeyboardZ(): void { this.switchByHand(); }

  /** Picks up what lies around, the nearest first. */
  _onKeyboardX(): void { Logics.dropitemlogic.takeByHand(); }

  /** The paid assistant. */
  onKeyboardA(): void {
    const { commonLogic, driverLogic, mapLogic, messageLogic } = Logics;
    if (commonLogic.isExpireHelper) return messageLogic.showSystemTips(StringTable.HELPER_TIPS);
    if (mapLogic.isInshanhai()) return messageLogic.showSystemTips(StringTable.SHANHAI_HELPER_TIPS);
    if (driverLogic.driver === 'assistant') driverLogic.leave('assistant');
    else driverLogic.take('assistant');
  }

  // ---- step by step ----

  /** The player clicked the ground: he goes there and fights on around it. */
  onMapClick(mapX: number, mapY: number, _x: number, _y: number): void {
    if (!this.autoFighting || Logics.mapLogic.isAutoRuning) return;
    this.isClicked = true;
    Logics.walkLogic.runPlayerTo(mapX, mapY);
  }

  private step(): void {
    const { driverLogic, magicLogic, mapLogic, statusLogic, storyLogic, walkLogic } = Logics;
    const role = storyLogic.player;
    if (!Game.enterMapOk || !role) return;
    if (driverLogic.isHeld('fight') || walkLogic.needStopAutoFight || statusLogic.hasCannotPlayMagicStatus(role.id) || this.unseenMs) return this.isBusy();
    if (this.isClicked) {
      // A walk asked for in the middle of a blow begins after it.
      if (!magicLogic.canMove()) return;
      this.isClicked = false;
      this.place.x = this.place.y = 0;
      return this.isBusy();
    }
    if (role.moving) return this.isBusy();
    const { hooktype } = mapTable.row(mapLogic.mapId) ?? {};
    if (this.findMapItemToPick()) this.isBusy();
    else if (hooktype === HookType.steps) this.fightThroughSteps(role);
    else if (hooktype === HookType.dungeon) this.fightInDungeon(role);
    else this.autoFightInFixedPosition(role);
  }

  private isBusy(): void { this.busyAtMs = performance.now(); }
  private get idleMs(): number { return performance.now() - this.busyAtMs; }

  /** Open maps: the player stays with the camp where he began, and waits there for the next monsters. */
  private autoFightInFixedPosition(role: PlayerRole): void {
    if (!this.place.x) this.settle(role.nodeX, role.nodeY);
    if (this.findIFighterAndMagicToAttack(role)) return;
    if (this.opensChest()) return this.isBusy();
    if (Logics.mapLogic.isWildBossMap()) return this._startHookInRange(role);
    if (this.idleMs > WAITED_MS) this.seekCamp();
    if (this.idleMs > LOOK_ROUND_MS) this.runToAutoFightPosition(role);
  }

  /** Where no monsters live none will come: the player goes where they do. Who only struck back has done so. */
  private seekCamp(): void {
    const { x, y } = this.place;
    const isNear = (camp: MonsterInMapRow): boolean => Math.hypot(camp.x - x, camp.y - y) <= HookRange.near;
    const camp = nearestCamp(x, y, this.target);
    if (!camp || isNear(camp)) return;
    if (this.isWarding) this.stop();
    // For a boss the player waits, however long that takes.
    else if (!monstersInMap.row(Logics.mapLogic.mapId)?.some(isNear)) this.settle(camp.x, camp.y);
  }

  /** Where bosses are awaited. */
  private _startHookInRange(role: PlayerRole): void {
    if (Logics.driverLogic.driver === 'assistant' && performance.now() - this.foughtAtMs > GIVE_UP_MS) {
      this.stop();
      role.stopMoving();
      Common.evtMgr.dispatch(ModuleEvent.askwildbossinfo);
    } else if (this.idleMs > STROLL_MS && !Logics.dropitemlogic.lacksRoom) this.stroll();
  }

  /** To some free node near his place; where none turns up he stays. */
  private stroll(): void {
    const { hookLogic, mapLogic, walkLogic } = Logics;
    this.isBusy();
    for (let i = 0; i < STROLL_TRIES; i++) {
      const { x, y } = Point2DUtils.getPointInDistance(this.place.x, this.place.y, Math.max(0, hookLogic.hookRange - RANGE_OFFSET));
      const node = MapNode.fromNode(Math.round(x), Math.round(y));
      const { column, row, mapX, mapY } = node;
      MapNode.release(node);
      if (mapLogic.isBlocked(column, row) || mapLogic.isOverLapping(column, row)) continue;
      walkLogic.runPlayerTo(mapX, mapY);
      return;
    }
  }

  /** Dungeons of several camps: as soon as one is empty the player goes on to the next, of which the dungeon tells. */
  private fightThroughSteps(role: PlayerRole): void {
    const { place } = this;
    if (place.x && this.findIFighterAndMagicToAttack(role)) return;
    const { commonduplicateLogic } = Logics;
    const { x, y } = commonduplicateLogic.getNextCommonStepDuplicateFightPosition();
    const isNew = x > 0 && (x !== place.x || y !== place.y);
    if (place.x && (commonduplicateLogic.isOver || (!isNew && this.idleMs < WAITED_MS))) return;
    this.settle(x || role.nodeX, y || role.nodeY);
    this.runToAutoFightPosition(role);
  }

  /** Other dungeons: whoever is near. Bosses that change their shape stay his target. */
  private fightInDungeon(role: PlayerRole): void {
    const { mapLogic, storyLogic } = Logics;
    const changes =
      mapLogic.mapId === MapIdConst.ABILITIESBOSS ||
      mapLogic.isImmortalTreeFightMap() ||
      mapLogic.isXianZhanBossMap() ||
      mapLogic.isTianJieCanyonMap() ||
      mapLogic.isShoushiBoss();
    if (changes && this.target > 0) {
      for (const { typeId } of storyLogic.getAllMonsterInMap().values()) if (shapeOf(typeId) === shapeOf(this.target)) this.target = typeId;
    }
    if (!this.findIFighterAndMagicToAttack(role) && this.idleMs > WAITED_MS) this.runToAutoFightPosition(role);
  }

  private settle(x: number, y: number): void {
    this.place.x = x;
    this.place.y = y;
  }

  private runToAutoFightPosition({ nodeX, nodeY }: PlayerRole): void {
    const { x, y } = this.place;
    const { mapLogic, walkLogic } = Logics;
    if (!x || mapLogic.mapId === MapIdConst.FIRST_MAP || Math.max(Math.abs(nodeX - x), Math.abs(nodeY - y)) <= STRAYED) return;
    // Beside it: of several who fight here, not all stand on one node.
    const aside = Math.random() < 0.5 ? 1 : -1;
    const isFree = !mapLogic.isBlocked(x + aside, y + aside);
    const node = MapNode.fromNode(isFree ? x + aside : x, isFree ? y + aside : y);
    walkLogic.runPlayerTo(node.mapX, node.mapY);
    MapNode.release(node);
    this.isBusy();
  }

  // ---- whom, and with what ----

  /** Strikes whoever is next with the best that is ready. False when nobody is there. */
  private findIFighterAndMagicToAttack(role: PlayerRole): boolean {
    const { battleLogic, hookLogic } = Logics;
    const fighter = this.findFighter(role);
    if (!fighter) return false;
    this.isBusy();
    this.foughtAtMs = this.busyAtMs;
    // He may only ward off somebody who stands beside his boss.
    if (fighter instanceof NpcMonster && fighter.typeId === this.target) this.targetSinceMs = undefined;
    const info = hookLogic.findMagicInfo();
    if (info) battleLogic.playSkill(info.oskill!.id, true);
    return true;
  }

  /** The one the player fights already, else the nearest. */
  private findFighter(role: PlayerRole): PlayerBase | null {
    const { battleLogic, fightersLogic, hookLogic } = Logics;
    const now = battleLogic.targetEnemy;
    if (fightersLogic.checkFighter(now) && this.isWorthIt(now!)) {
      this.isDuel = now instanceof PlayerRole;
      return now;
    }
    if (this.target === FightTarget.selected) {
      // A duel ends with the other, and so does a gatherer's fight; else the player goes on among monsters.
      this.target = FightTarget.anybody;
      if (this.isDuel || Logics.taskLogic.getAutoTask.isGathering) {
        this.stop();
        return null;
      }
    }
    const { x, y } = this.place;
    const next = fightersLogic.findNext(x || role.nodeX, y || role.nodeY, hookLogic.hookRange, this.target, this.leftOut);
    if (next !== now) battleLogic.setTargetEnemy(next);
    return next;
  }

  /** Whom the player has struck at for a while in vain he leaves out, and turns to others. */
  private isWorthIt({ id, life }: PlayerBase): boolean {
    if (id !== this.aimId || life !== this.aimLife) {
      this.aimId = id;
      this.aimLife = life;
      this.futileSteps = 0;
    }
    this.futileSteps += 1;
    if (this.futileSteps < FUTILE_STEPS) return true;
    this.leftOut.set(id, performance.now() + LEFT_OUT_MS);
    this.aimId = 0;
    return false;
  }

  /** Goes for something of the player's own that lies near, or only tells that there is something. */
  findMapItemToPick(isAskedOnly = false): boolean {
    const { dropitemlogic, hookLogic } = Logics;
    const { autoPickUpMask, pickInFullScreen } = hookLogic.hookSet;
    const { takeable } = dropitemlogic;
    // As soon as a full pack has room again he goes for what lies there.
    if (takeable !== this.lying) this.soughtMs = 0;
    this.lying = takeable;
    // What the player is not given he leaves there.
    if (!autoPickUpMask || !takeable || this.soughtMs >= PICK_MS) return false;
    const isSought = isAskedOnly ? dropitemlogic.isAllMapItemPick() : dropitemlogic.pickUpAllMapItem(pickInFullScreen ? 0 : hookLogic.pickRange, true);
    if (isSought) {
      const now = performance.now();
      // While the player keeps him waiting he gives nothing up.
      this.soughtMs += Math.min(now - this.soughtAtMs, LOOK_MS);
      this.soughtAtMs = now;
    }
    return isSought;
  }

  /** What a boss has left him in a chest would be gone before the boss is back. What was in it is shown to him: not over a window that he looks at. */
  private opensChest(): boolean {
    return Logics.hookLogic.hookSet.autoPickUpMask > 0 && !Common.dlgMgr.isPageSeen && Logics.fightBossLogic.opensBox();
  }
}

/** What bosses have in common through all their shapes. */
const shapeOf = (typeId: number): number => Math.floor(typeId / 100);
