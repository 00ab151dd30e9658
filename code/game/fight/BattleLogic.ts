import { stage } from '#engine/Stage';
import { monstertype } from '#game/actors/actorTables';
import { EnumAction } from '#game/actors/EnumAction';
import { PlayerBase } from '#game/actors/PlayerBase';
import { PlayerRole } from '#game/actors/PlayerRole';
import { Common } from '#game/Common';
import { StringTable } from '#game/data/StringTable';
import { Game } from '#game/Game';
import { LogicBase } from '#game/LogicBase';
import { Logics } from '#game/Logics';
import { MapIdConst } from '#game/map/MapIdConst';
import { pkModeOn } from '#game/map/mapKindTable';
import { MapNode } from '#game/map/MapNode';
import { mapTable } from '#game/map/mapTables';
import { Point2DUtils } from '#game/map/Point2DUtils';
import { ModuleEvent } from '#game/ModuleEvent';
import { StatusType } from '#game/status/StatusType';
import { StringUtils } from '#game/utils/StringUtils';
import type { StatusChangedInfo } from '#game/WorldEvent';
import { isFoe } from './attackRules';
import { FightTarget } from './FightTarget';
import { killRecords } from './killRecord';
import { KillStreak } from './KillStreak';
import { RebornStringTable } from './RebornStringTable';
import { report } from '#game/main/report';
import type { SkillRow } from './skills';
import { SkillUtils } from './SkillUtils';

const KEY_BACK_QUOTE = 192;
const KEY_ESCAPE = 27;
const CYCLE_RANGE = 25;
const CHASE_MS = 300;
/** On the mountain-sea gods' map everything reaches this much further. */
const GODS_REACH = 20;
/** Phones aim where the role looks, so many pixels ahead. */
const AHEAD = 300;
/** Where sides fight, friends may become foes without a word: another guild leads now, somebody has left the team. */
const SIDES_MS = 300;
/** The key slot of the attack. */
const ATTACK_SLOT = 7;
/** Skills during which the role goes after its target. */
const chasing: readonly number[] = [107, 108];

interface Node {
  column: number;
  row: number;
}

/** Whom the player fights, and how a pressed skill becomes a cast: at once, or as soon as he has walked up. */
export class BattleLogic extends LogicBase {
  private _targetEnemy: PlayerBase | null = null;
  /** Those whom the cycle key has chosen so far. */
  private readonly cycled: number[] = [];
  private readonly streak = new KillStreak();
  private chaseTask = -1;
  private sides = -1;

  override loginOk(): void {
    if (this._isLoginOk) return;
    Common.hotKeyMgr.register(KEY_BACK_QUOTE, this, this.autoSelectTarget);
    Common.hotKeyMgr.register(KEY_ESCAPE, this, this.onKeyDownEsc);
    Common.evtMgr.listen(ModuleEvent.actor_kill, this, this.onActorKill);
  }

  override onMapChanged(): void {
    Common.timMgr.clearTask(this.sides);
    const { mapLogic } = Logics;
    if (pkModeOn(mapLogic.mapId) || mapLogic.isDuelMap()) this.sides = Common.timMgr.setInterval(this, this.tellSides, SIDES_MS);
  }

  private tellSides(): void {
    for (const role of Logics.storyLogic.getAllActor().values()) if (role instanceof PlayerRole && role.actor2dName) role.actor2dName.isFoe = isFoe(role);
  }

  // ---- the target ----

  get targetEnemy(): PlayerBase | null { return this._targetEnemy; }

  setTargetEnemy(fighter: PlayerBase | null | undefined): void {
    const next = fighter ?? null;
    if (next !== this._targetEnemy) {
      this._targetEnemy?.selected(0);
      this._targetEnemy = next;
      this.ring();
      // It may stand where it hides him.
      if (next) Logics.walkLogic.delayCheckActorOut();
    }
    Logics.targetLogic.showTarget(next);
  }

  /** Lets go of the target; with an id only if it is that one. */
  clearTargetEnemy(id = -1): void {
    const target = this._targetEnemy;
    if (!target || (id !== -1 && id !== target.id)) return;
    this._targetEnemy = null;
    target.selected(0);
    Logics.targetLogic.closeTarget(target.id);
  }

  /** Each press takes the next one, nearest first. */
  autoSelectTarget(): void {
    const next = Logics.fightersLogic.getFighterInRange(CYCLE_RANGE, this.cycled);
    if (!next) return;
    // All have had their turn: a new round begins.
    if (this.cycled.includes(next.id)) this.cycled.length = 0;
    this.setTargetEnemy(next);
    this.cycled.push(next.id);
  }

  onKeyDownEsc(): void {
    this.clearTargetEnemy();
  }

  /** Fights the target as long as it lives. By hand that is a blow with what lies on the largest button, and the player goes on. */
  fightTarget(): void {
    const { autoFightLogic, skillLogic } = Logics;
    if (autoFightLogic.autoFight) autoFightLogic.star(FightTarget.selected);
    else this.playSkill(skillLogic.keySkills[ATTACK_SLOT]);
  }

  /** 1 peace, 2 sinners, 3 not the own guild, 4 camps, 5 everybody. */
  onPkMode(mode: number): void {
    Game.player.pkMode = mode;
    this.ring();
    Common.evtMgr.dispatch(ModuleEvent.pkModeChange, mode);
  }

  // ---- casting ----

  /** A skill key, a button or auto-fight asks for a skill. */
  playSkill(skillId: number, autoFight = false): void {
    const { magicLogic, messageLogic, statusLogic, storyLogic } = Logics;
    const row = SkillUtils.getSkillById(skillId);
    if (!row || !storyLogic.player) return;
    if (!autoFight) Logics.autoFightLogic.strikesBack = true;
    const isSpecial = SkillUtils.isSpecialSkill(skillId);
    const isBlink = SkillUtils.isShunyiSkill(SkillUtils.getSkillType(skillId));
    if (!isSpecial && !isBlink && statusLogic.hasStatus(Game.player.id, StatusType.casting)) return;
    if (!isSpecial && !magicLogic.checkUseSkillCondition(skillId)) return;
    if (Game.player.nAnger < (row.manacost ?? 0)) return messageLogic.showMouseTips(StringTable.notEnoughRage);
    if (row.needtarget || autoFight) this.needTargetPlaySkill(row, autoFight);
    else this.noTargetPlaySkill(row);
  }

  /** At the target, at somebody in the pointer's direction, or there where it points. */
  private noTargetPlaySkill(row: SkillRow): void {
    const { fightersLogic } = Logics;
    if (SkillUtils.isShunyiSkill(row.type ?? 0)) return this.attackTarget(null, row, this.getMouseDirectionNode(row), false);
    if (fightersLogic.checkFighter(this._targetEnemy)) return this.attackTarget(this._targetEnemy, row, null, false);
    const found = fightersLogic.getFighterInDistance(this.reachOf(row));
    if (found) this.setTargetEnemy(found);
    this.attackTarget(found, row, found ? null : this.getMouseDirectionNode(row), false);
  }

  private needTargetPlaySkill(row: SkillRow, autoFight: boolean): void {
    const { autoFightLogic, fightersLogic, hookLogic, messageLogic } = Logics;
    if (!fightersLogic.checkFighter(this._targetEnemy)) {
      const wanted = autoFightLogic.autoFighting ? autoFightLogic.autoFighttarget : 0;
      const found = wanted
        ? fightersLogic.getTargetFighterInRange(hookLogic.hookRange, wanted)
        : fightersLogic.getFighterInRange(hookLogic.hookRange);
      if (!found) {
        if (!autoFight) messageLogic.showMouseTips(StringTable.noTarget);
        return;
      }
      this.setTargetEnemy(found);
    }
    this.attackTarget(this._targetEnemy, row, null, autoFight);
  }

  /** Casts, or walks up and casts then. */
  private attackTarget(fighter: PlayerBase | null, row: SkillRow, at: Node | null, autoFight: boolean): void {
    const { autoTaskLogic, magicLogic, storyLogic, taskLogic, walkLogic } = Logics;
    // Whom the role strikes on the way that the story leads him is no choice of the player's.
    if (fighter && !autoFight && !taskLogic.getAutoTask.isProcessing) autoTaskLogic.fightByHand();
    const role = storyLogic.player!;
    const { column, row: line } = at ?? { column: fighter!.nodeX, row: fighter!.nodeY };
    const reach = shorter(this.reachOf(row));
    if (Math.hypot(column - role.nodeX, line - role.nodeY) <= reach) {
      magicLogic.useMagic(role.id, row.id, fighter, column, line);
      return;
    }
    const isOnItsWay = role.moving && walkLogic.lastFindX === column && walkLogic.lastFindY === line;
    if (!isOnItsWay) {
      const node = MapNode.fromNode(column, line);
      walkLogic.runPlayerTo(node.mapX, node.mapY);
      MapNode.release(node);
    }
    // After the walk has begun: a new way forgets what waited for the one before.
    role.rangeTrigger(this, this.playSkill, reach, column, line, row.id, autoFight);
  }

  private reachOf({ distance = 0 }: SkillRow): number {
    return distance + (Logics.mapLogic.isInShanHaiGodMap() ? GODS_REACH : 0);
  }

  /** The node under the pointer, or as far in its direction as the skill reaches. */
  private getMouseDirectionNode(row: SkillRow): Node {
    const role = Logics.storyLogic.player!;
    const aim = MapNode.from3dPoint(this.pointed(role));
    const { column, row: line } = aim;
    MapNode.release(aim);
    const reach = shorter(this.reachOf(row));
    if (Math.hypot(column - role.nodeX, line - role.nodeY) <= reach) return { column, row: line };
    const { x, y } = Point2DUtils.getNodePointByDistance(role.nodeX, role.nodeY, column, line, reach);
    // Towards the role: a node beyond its reach would make it walk.
    return { column: role.nodeX + Math.trunc(x - role.nodeX), row: role.nodeY + Math.trunc(y - role.nodeY) };
  }

  private pointed(role: PlayerBase): { x: number; z: number } {
    const { mapCamera } = Common;
    if (!stage.onMobile) return mapCamera.unprojectXZFromScreen(stage.mouseX, stage.mouseY);
    const from = mapCamera.projectToScreen(role.position);
    const { x, y } = Point2DUtils.getAnglePoint(from.x, from.y, 90 - role.rotationY, AHEAD);
    return mapCamera.unprojectXZFromScreen(x, y);
  }

  // ---- while a cast runs ----

  override onStatusChanged({ roleID, changedIDs }: StatusChangedInfo): void {
    const role = Logics.storyLogic.player;
    if (changedIDs.includes(StatusType.pk)) this.markSinner(Logics.storyLogic.getActorById(roleID));
    if (!role || roleID !== role.id) return;
    const { magicLogic, statusLogic } = Logics;
    if (changedIDs.includes(StatusType.casting)) {
      if (statusLogic.hasStatus(roleID, StatusType.casting)) {
        if (this.chaseTask === -1) this.chaseTask = Common.timMgr.setInterval(this, this.chase, CHASE_MS);
      } else {
        Common.timMgr.clearTask(this.chaseTask);
        this.chaseTask = -1;
        role.useMagicId = 0;
        if (role.moving) role.switchTo(EnumAction.ACTION_RUN);
      }
    }
    if (changedIDs.includes(StatusType.fighting) && !statusLogic.hasStatus(roleID, StatusType.fighting)) magicLogic.removeAllEnermy();
  }

  /** A player who has attacked somebody innocent bears it in the colour of his name, and others may attack him. */
  private markSinner(actor: unknown): void {
    if (actor instanceof PlayerRole) actor.actor2dName?.updatePk();
    if (actor === this._targetEnemy) this.ring();
  }

  /** Red under whom one may attack. */
  private ring(): void {
    const target = this._targetEnemy;
    target?.selected(Logics.fightersLogic.checkFighter(target) ? 1 : 2);
  }

  /** Some skills carry the role along with its target: as near as they strike, not onto it. */
  private chase(): void {
    const role = Logics.storyLogic.player;
    const target = this._targetEnemy;
    if (!role || !target || !chasing.includes(role.useMagicId)) return;
    const { distance = 0, radius = distance } = SkillUtils.getSkillByType(role.useMagicId) ?? {};
    const near = shorter(Math.min(distance, radius));
    const { nodeX, nodeY } = target;
    if (Math.hypot(nodeX - role.nodeX, nodeY - role.nodeY) <= near) return;
    Logics.walkLogic.runPlayerTo(target.mapX, target.mapY);
    role.rangeTrigger(role, role.stopMoving, near, nodeX, nodeY);
  }

  // ---- death ----

  /** Somebody in view has killed somebody, who falls when the blow lands. */
  private onActorKill(killerId: number, killedId: number): void {
    const { storyLogic } = Logics;
    const killer = storyLogic.getActorById(killerId);
    const killed = storyLogic.getActorById(killedId);
    if (killed instanceof PlayerBase && killer instanceof PlayerBase) {
      const fall = (): void => killed.die(killer);
      if (killed.fighter) killed.fighter.whenHit(fall);
      else fall();
      const row = monstertype.row(killed.typeId);
      if (row) for (const kill of killRecords(row)) report(kill, row.id, row.name);
    }
    this.clearTargetEnemy(killedId);
    if (killerId === Game.player.id) this.streak.add();
    Common.evtMgr.dispatch(ModuleEvent.MONSTERKILLED);
  }

  /** The own role was killed: "name|...|...|1", where a last field of 0 shows nothing. Nobody's hand has no name. */
  onKilled(text: string): void {
    if (!text) return;
    const { autoFightLogic, mapLogic, messageLogic, statusLogic, storyLogic, taskLogic } = Logics;
    autoFightLogic.stop();
    this.clearTargetEnemy();
    if (statusLogic.hasStatus(Game.player.id, StatusType.quietDeath)) return;
    const [killerName, , , flag = '1'] = text.split('|');
    if (flag !== '1') return Logics.deathLogic.leaveAlone();
    taskLogic.stopAutoTask();
    if (mapLogic.mapId === MapIdConst.CROSSSERVER3V3 && !storyLogic.player?.actor2dName?.crossServer3v3Life) return;
    if (killerName) messageLogic.showUserSystemTips(StringUtils.format(RebornStringTable.KILLED_STRING, killerName));
    const row = mapTable.row(mapLogic.mapId);
    if (row) Logics.deathLogic.take({ killerName, iskillbyperson: true, punishtime: row.punishtime, autoreborntime: row.autorevive });
  }
}

/** A role that aims at the last node of its reach would stop short of it. */
const shorter = (reach: number): number => (reach > 0 ? reach - 1 : reach);
