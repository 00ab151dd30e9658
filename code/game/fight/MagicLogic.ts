import { PlayerBase } from '#game/actors/PlayerBase';
import { PlayerRole } from '#game/actors/PlayerRole';
import { Common } from '#game/Common';
import { VLPRIVILEGE } from '#game/data/CommonLogic';
import { BLINK } from './skills';
import { StringTable } from '#game/data/StringTable';
import { Game } from '#game/Game';
import { LogicBase } from '#game/LogicBase';
import { Logics } from '#game/Logics';
import { MapIdConst } from '#game/map/MapIdConst';
import { MagicAction } from '#game/net/MagicAction';
import { MagicEffect } from '#game/net/MagicEffect';
import { DamageBit, MagicAct } from '#game/net/MagicRecords';
import { StatusType } from '#game/status/StatusType';
import { EnermyList, type EnermyInfo } from './EnermyList';
import { EnermyTargetView } from './EnermyTargetView';
import { MagicCD } from './MagicCD';
import { casterOf } from './playback/MagicBase';
import type { SkillRow } from './skills';
import { SkillUtils } from './SkillUtils';

const FRAME_MS = 33;
const SHARED_PAUSE_MS = 300;
const FIGHT_BACK_MS = 100;
const BASIC = 101;
const MAGIC_WEAPON = 5000;
const BOSS_BLINK = 5730;
/** Skills during which the role walks on. */
const walking: readonly number[] = [107, 108];
/** Set on skills that do not wait for the shared pause. */
const UNPAUSED = 8;
/** `sortflag` of those that start it. */
const PAUSING = 100;
const ALL_SINNERS = 2;

/** Every skill passes here: those that the server tells of go to who plays them, the player's own go out. */
export class MagicLogic extends LogicBase {
  readonly SIMULATOR_FIGHT_TIME = 5000;
  /** Callers that could hold back a cast ask this; nothing does. */
  readonly ignoreSkill = false;

  /** Whom the own role aimed at last: his companions strike the same. */
  demonSoulTarget: PlayerBase | null = null;
  kerunTarget: PlayerBase | null = null;
  bloodKRTarget: PlayerBase | null = null;
  private letGo: (() => void) | undefined;

  private readonly _magicCD = new MagicCD();
  private readonly enermies = new EnermyList();
  private _enermyView: EnermyTargetView | null = null;

  // ---- skills that are played ----

  /** Takes over an effect and gives it to who plays it. `force`: an own cast locks others out from now on. */
  onSplitMagicEffect(effect: MagicEffect, force = false): void {
    Logics.dpsLogic.onMagicDamange(effect);
    const { roleId, type, targetId } = effect;
    // A called spirit may be out of sight: its blows belong to who called it.
    const actor = casterOf(type, roleId) ?? (SkillUtils.isYuanShenCallSkill(type) ? Logics.storyLogic.getActorById(roleId) : null);
    const row = SkillUtils.getSkillByType(type);
    if (!(actor instanceof PlayerBase) || !actor.fighter) {
      MagicEffect.release(effect);
      return;
    }
    const isOwn = this.isMe(roleId) === 1;
    const begins = effect.isClientCreate || (effect.isFirstDamage && !(isOwn && actor.fighter.findMagicEffect(type)?.isClientCreate));
    if (row && isOwn && type !== BLINK) this.lockCaster(effect, row, force || begins);
    if (begins && SkillUtils.isPlayerSkill(type) && row && !row.usetype) actor.useMagicId = type;
    this.checkTarget(effect);
    if (this.isMe(targetId) === 1 && !isOwn) this.fightBack(roleId);
    if (isOwn && targetId && this.isMe(targetId) !== 1) {
      const target = Logics.storyLogic.getActorById(targetId);
      this.aimAt(target instanceof PlayerBase ? target : null);
    }
    actor.fighter.playMagic(effect);
  }

  /** The figure of who has left is given to somebody else, whom the role has not struck. */
  private aimAt(target: PlayerBase | null): void {
    if (target === this.demonSoulTarget) return;
    this.letGo?.();
    this.demonSoulTarget = this.kerunTarget = this.bloodKRTarget = target;
    this.letGo = target?.untilGone(() => { this.demonSoulTarget = this.kerunTarget = this.bloodKRTarget = null; });
  }

  /** While a cast runs its frames, no other begins. */
  private lockCaster({ roleId, isFirstDamage }: MagicEffect, { switchframe, skilltime }: SkillRow, begins: boolean): void {
    const { statusSimulatorLogic } = Logics;
    if (switchframe && begins) statusSimulatorLogic.addStatus(roleId, StatusType.casting, FRAME_MS * switchframe, 1);
    if (skilltime && isFirstDamage) statusSimulatorLogic.addStatus(roleId, StatusType.skillTime, skilltime, 1);
  }

  /** Who is hit shows his life, and so does who hits the player. */
  checkTarget(effect: MagicEffect): void {
    const { storyLogic, statusSimulatorLogic } = Logics;
    const caster = storyLogic.getActorById(effect.roleId);
    if (!(caster instanceof PlayerBase)) return;
    const own = storyLogic.player;
    for (let i = Math.min(effect.effectNum, effect.effects.length) - 1; i >= 0; i--) {
      const { roleId, type } = effect.effects[i];
      const victim = storyLogic.getActorById(roleId);
      if (caster === own) {
        if (victim instanceof PlayerBase && victim !== own) victim.checkShowRed(true);
      } else if (victim && victim === own) {
        if (!(type & DamageBit.quiet)) statusSimulatorLogic.addStatus(roleId, StatusType.inFight, this.SIMULATOR_FIGHT_TIME, 1);
        caster.checkShowRed(true);
        this.dismount();
        if (caster instanceof PlayerRole) this.enermyList = caster.id;
      }
    }
    // The mount itself, and companions, strike while the role rides on.
    if (caster === own && effect.effectNum && SkillUtils.isPlayerSkill(effect.type)) this.dismount();
  }

  /** Nobody fights other players from the saddle. */
  private dismount(): void {
    const { mapLogic, rideLogic, statusLogic } = Logics;
    const { id } = Game.player;
    if (statusLogic.isPVPAttackStatus(id) && statusLogic.isOnMonutStatus(id) && !mapLogic.isDivinityMap()) rideLogic.downMount();
  }

  private fightBack(attacker: number): void {
    const { autoFightLogic, mapLogic, storyLogic } = Logics;
    // Whoever walks away is let go.
    if (!mapLogic.isAutoRuning && !storyLogic.player?.moving)
      Common.timMgr.setTimeout(autoFightLogic, autoFightLogic.strikeBack, FIGHT_BACK_MS, attacker);
  }

  isMe(roleId: number): number { return roleId === Game.player.id ? 1 : -1; }

  /** Whether the client shows the own cast before the server has answered. */
  needPreShowAction(roleId: number, type: number): boolean {
    return this.isMe(roleId) === 1 && SkillUtils.isPlayerSkill(type) && !SkillUtils.isMoveSkill(type);
  }

  // ---- who attacks the player ----

  set enermyList(roleId: number) {
    // Blows come by the dozen: a map that forbids it need not say so at each.
    if (Logics.driverLogic.driver === 'assistant') Logics.profileLogic.changePkMode(ALL_SINNERS, false);
    if (!this.enermies.note(roleId) || this.hideMapId()) return;
    if (!this._enermyView) {
      this._enermyView = new EnermyTargetView();
      Logics.mainScreenLogic.addViewClean(this._enermyView);
    }
    this._enermyView.setEnermyView();
  }

  getEnermyList(): readonly EnermyInfo[] { return this.enermies.entries; }

  removeEnermy(roleId: number): void {
    if (this.enermies.remove(roleId)) this._enermyView?.updateinfo();
  }

  removeAllEnermy(): void {
    this.enermies.entries.length = 0;
    this._enermyView?.updateinfo();
  }

  /** A map whose duels show no attackers. */
  hideMapId(): boolean {
    const { mapLogic } = Logics;
    return mapLogic.mapId === MapIdConst.MLZD_MAPID || mapLogic.mapId === MapIdConst.CROSSSERVER3V3 || mapLogic.isDuelMap();
  }

  // ---- casting ----

  /** Casts a skill for a role at somebody, or at a cell. Refusals are silent; who asks has looked at the cooldown. */
  useMagic(casterId: number, skillId: number, target: PlayerBase | null | undefined, column: number, row: number): void {
    const { magicTypeLogic, mapLogic, skillLogic, statusLogic, storyLogic } = Logics;
    const role = storyLogic.player;
    if (!this.isFollowPetSkill(skillId) && (statusLogic.hasCannotPlayMagicStatus(casterId) || mapLogic.jumping)) return;
    if ((Common.minisize && role?.moving) || mapLogic.mapId === MapIdConst.REALMDUJIEMAP) return;
    const type = SkillUtils.getSkillType(skillId);
    skillLogic.switchNextPhaseSkill(skillId);
    if (this.isMe(casterId) === 1 && (SkillUtils.isPlayerSkill(type) || SkillUtils.isDuplicateMakeOverSkill(type)) && !this.prepare(casterId, type)) return;
    const request = MagicAction.request();
    request.action = MagicAct.use;
    request.roleId = casterId;
    request.type = type;
    request.targetId = target?.id ?? 0;
    request.param1 = column;
    request.param2 = row;
    magicTypeLogic.useMagicDirectly(request, skillId);
    this._startCoolDownPublic(type);
    this.startCoolDown(type);
  }

  /** The own role stands on its feet and still before it strikes. */
  private prepare(id: number, type: number): boolean {
    const { mapLogic, rideLogic, statusLogic, storyLogic } = Logics;
    if (type === BLINK && statusLogic.hasStatus(id, StatusType.noBlink)) return false;
    const role = storyLogic.player;
    if (statusLogic.hasStatus(id, StatusType.mounted)) {
      rideLogic.downMount();
      if (!mapLogic.isDivinityMap()) role?.changeMount(0, 0);
    }
    if (!leavesSkill(id, type)) return false;
    role?.stopMoving();
    mapLogic.stopAutoRun();
    return true;
  }

  isFollowPetSkill(skillId: number): boolean { return SkillUtils.getSkillType(skillId) === MAGIC_WEAPON; }

  /** May the role walk while it casts. */
  canMove(): boolean {
    const role = Logics.storyLogic.player;
    if (!role) return false;
    const { statusLogic } = Logics;
    return !(statusLogic.hasStatus(role.id, StatusType.casting) || statusLogic.hasStatus(role.id, StatusType.heldInCast)) || walking.includes(role.useMagicId);
  }

  // ---- cooldowns ----

  _startCoolDownPublic(type: number): void {
    if (SkillUtils.getSkillByType(type)?.sortflag !== PAUSING) return;
    this._magicCD.put(0, SHARED_PAUSE_MS);
  }

  /** A type begins to cool down: for a time given, or for as long as its learned level says. */
  startCoolDown(type: number, givenMs = 0): void {
    const { commonLogic, skillLogic } = Logics;
    const isShort = type === BOSS_BLINK && commonLogic.valdPrivilege.includes(VLPRIVILEGE.VALDORPRIVILEGEEFFECT_Privilege1033);
    const row = SkillUtils.getSkillByType(type, isShort ? 3 : (skillLogic.skillsLearned[type]?.level ?? 1));
    if (!row) return;
    this._magicCD.put(type, (type === MAGIC_WEAPON && commonLogic.fabaoAttackCD) || givenMs || row.cooldownsecs || 0, row.cooldownsecs);
  }

  isInCD(type: number, isShared = true): boolean {
    const pauses = isShared && !((SkillUtils.getSkillByType(type)?.magicflag ?? 0) & UNPAUSED);
    return this._magicCD.inCD(type, pauses);
  }

  getCD(type: number): number { return this._magicCD.get(type); }
  /** What is left of a cooldown, from 1 to 0. */
  getCDShare(type: number): number { return this._magicCD.share(type); }

  checkUseSkillCondition(skillId: number, tell = false): boolean {
    if (!this.isInCD(SkillUtils.getSkillType(skillId))) return true;
    if (tell) Logics.messageLogic.showMouseTips(StringTable.skillCoolsDown, Game.viewWidth / 2 + 40, Game.viewHeight - 100);
    return false;
  }
}

/** Whether what the role carries leaves him a skill: at times that is only the basic attack. */
export function leavesSkill(id: number, type: number): boolean {
  const has = (status: number): boolean => Logics.statusLogic.hasStatus(id, status);
  return type === BASIC || !(has(StatusType.basicOnly) || has(StatusType.basicOnlyToo) || (type === BLINK && has(StatusType.noBlink)));
}
