import { EnumActor } from '#core/EnumActor';
import { assign } from '#engine/assign';
import { makeovertype } from '#game/actors/actorTables';
import { Common } from '#game/Common';
import { Followed } from '#game/data/Followed';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { Game } from '#game/Game';
import { ItemEvents } from '#game/items/ItemEvents';
import { LogicBase } from '#game/LogicBase';
import { Logics } from '#game/Logics';
import { coreOf, spiritStatuses } from '#game/looks/spirits';
import { ModuleEvent } from '#game/ModuleEvent';
import { ClientControlActionEnum } from '#game/net/clientTexts';
import type { MagicAction } from '#game/net/MagicAction';
import type { MagicInfo } from '#game/net/MagicInfo';
import { MagicAct } from '#game/net/MagicRecords';
import { Question } from '#game/net/Question';
import { tellUnusable } from '#game/net/unusable';
import { PlayerAttrib } from '#game/player/PlayerAttrib';
import { StatusType } from '#game/status/StatusType';
import { RenderData } from '#game/ui/RenderData';
import { SkillIconRender } from '#game/ui/SkillIconRender';
import type { StatusChangedInfo } from '#game/WorldEvent';
import { canLearn, canRaise, canStep, type UpgradeStep } from './learnRules';
import type { NewSkillTipsView } from './NewSkillTipsView';
import { SkillAttribute } from './SkillAttribute';
import { SkillKeys } from './SkillKeys';
import { BLINK, type SkillRow, skills } from './skills';
import { SkillUtils } from './SkillUtils';

const BASIC_SLOT = 7;
/** Forms of the basic attack: one key serves them all. */
const basics: readonly number[] = [101, 102, 103];
const REBIRTH = 's_niepanchongsheng';
const MOST_LENT = 7;
/** Flying icons know the space bar's slot by its key. */
const SPACE_SLOT = 4;
const SPACE_SPOT = -17;

/** The skills that the player has learned, and the keys they are cast with. */
export class SkillLogic extends LogicBase {
  /** The skill that each key slot begins with. */
  readonly PROF_MAIGC: readonly number[] = [0, 0, 0, 0, 0, 0, 0, 101, 104, 106, 107, 109, 0, BLINK];
  static readonly MAGICTYPE_PUGONG: readonly number[] = [101, 102];
  /** Skill books by item type. */
  static readonly SKILL_ITEMTYPEID: Readonly<Record<number, number>> = {
    950001500: 103,
    950001501: 104,
    950001502: 106,
    950001503: 109,
    960000702: 102,
    960000704: 104,
    960000706: 106,
  };

  /** By type. Equipment lines put their own in here too. */
  readonly skillsLearned: Record<number, MagicInfo> = {};
  /** Types of the professions' skills, in the order of the skill page. */
  skillsProf: number[] = [];
  /** Lent by another figure inside a dungeon. */
  readonly duplicateMakeOverSkill: Record<number, MagicInfo> = {};
  duplicateSkillCount = 0;
  readonly skillAttribute = new SkillAttribute(this.skillsLearned);
  /** Some skill can be learned or raised now. */
  isCan = false;
  xinFaWarning = false;

  private readonly followed = new Followed<'keys'>();
  private readonly keys = new SkillKeys(() => this.followed.changed('keys'));
  private readonly _makeOverSkillId: number[] = [];
  private _init = false;
  private readonly magicSet = new Question(() => Game.commander.magic.queryMagicSet());
  private isCheckAsked = false;

  constructor() {
    super();
    const { evtMgr } = Common;
    evtMgr.listen(ModuleEvent.magic_action, this, this.onMagicAction);
    evtMgr.listen(ModuleEvent.magic_info, this, this.onMagicInfo);
    evtMgr.listen(ModuleEvent.magic_drop, this, this.onMagicDrop);
    evtMgr.listen(ItemEvents.ITEM_COUNT_CHANGE, this, this.askCheck);
    evtMgr.listen(ModuleEvent.player_attribute_level_change, this, this.askCheck);
    evtMgr.listen(ModuleEvent.playerprofessionupdate, this, this.askCheck);
    evtMgr.listen(ModuleEvent.distribute_open, this, this.askCheck);
    evtMgr.listen(ModuleEvent.realmchange, this, this._initSkillData);
  }

  override loginOk(): void {
    Logics.sysClientControlLogic.load(ClientControlActionEnum.TYPE_SKILLHOTKEY);
    this.magicSet.ask();
    if (this._isLoginOk) return;
    Common.evtMgr.listen(`player_attribute_change${PlayerAttrib.ATTRIB_EMONEY}`, this, this.askCheck);
    this._initSkillData();
    Common.cacheMgr?.addMeshCacheIgnore(REBIRTH, EnumActor.TYPE_EFFECT);
  }

  // ---- keys ----

  getHotkeySkillsId(): readonly number[] { return this.keys.skills; }
  /** What the keys cast now, by slot: with another figure what a dungeon lends with it, if it lends anything. Followed. */
  get keySkills(): readonly number[] {
    this.followed.read('keys');
    const isLent = this.duplicateSkillCount > 0 && Logics.statusLogic.hasStatus(Game.player.id, StatusType.madeOver);
    return isLent ? this.getMakeOverSkillId() : this.getHotkeySkillsId();
  }
  getMakeOverSkillId(): readonly number[] { return this._makeOverSkillId; }
  /** The figure may have come before its skills. */
  setMakeOverSkillId(skillId: number, slot: number): void {
    this._makeOverSkillId[slot] = skillId;
    this.followed.changed('keys');
  }
  saveHotkeySkillToServer(skillId: number, slot: number): void { this.keys.put(skillId, slot); }
  /** The key that the player's skill of a type lies on, or -1. */
  slotOf(type: number): number { return this.keys.slotOf(type); }
  /** A skill goes to another key; what lies there takes its place. */
  moveSkill(type: number, slot: number): void { this.keys.swap(this.keys.slotOf(type), slot); }
  /** What the server has kept. */
  updateHotkeySkill(text: string): void {
    this.keys.load(text);
    // The skills may have been told before.
    if (this.magicSet.isAnswered) this.giveKeys();
  }

  phaseOf(type: number): number { return this.keys.phaseOf(type); }

  switchNextPhaseSkill(castId: number, nextId?: number): void { this.keys.turnPhase(castId, nextId); }

  /** The slot that a skill begins in: that of the lowest skill with which it shares a key. */
  checkSkillIndex(info: MagicInfo): number {
    if (basics.includes(info.type)) return BASIC_SLOT;
    return Math.max(0, this.PROF_MAIGC.indexOf(Math.min(...this.sharingKey(info))));
  }

  /** The most advanced of the learned skills that share a key with this one. */
  getSkillInfo(info: MagicInfo): MagicInfo {
    return this.skillsLearned[Math.max(...this.sharingKey(info))] ?? info;
  }

  private sharingKey({ type, oskill }: MagicInfo): number[] {
    const tag = oskill?.tag;
    const others = tag ? Object.values(this.skillsLearned).filter(({ oskill: row }) => row?.tag === tag && row.phase === 1) : [];
    return [type, ...others.map((other) => other.type)];
  }

  /** The key that a skill shares with lesser ones, and that one of them holds. */
  private sharedSlot(info: MagicInfo): number | undefined {
    const sharing = basics.includes(info.type) ? basics : this.sharingKey(info);
    return sharing.map((type) => this.keys.slotOf(type)).find((slot) => slot >= 0);
  }

  /** While the role is a primordial spirit, the spirit's skills take the keys. */
  setMakeOverSkill(roleId: number, statusType: number): void {
    if (!Logics.statusLogic.hasStatus(roleId, statusType)) return;
    const position = coreOf(statusType);
    const worn = Logics.itemLogic.itemEquip.container[position];
    const row = worn && makeovertype.row(10 * position + worn.rank);
    if (!row) return;
    const lent: number[] = [];
    for (let i = 1; i <= MOST_LENT; i++) {
      const id = row[`magic${i}` as 'magic1'];
      if (!id) break;
      lent.push(id);
    }
    this.keys.lend(lent, BASIC_SLOT);
  }

  override onStatusChanged({ roleID, changedIDs }: StatusChangedInfo): void {
    if (roleID !== Game.player?.id || !changedIDs.some((type) => spiritStatuses.includes(type))) return;
    // The next spirit may have come before the last one goes.
    const spirit = Logics.changeBodyLogic.hasyuanshenBuff();
    if (spirit > 0) this.setMakeOverSkill(roleID, spirit);
    else if (this.keys.hasLent) this.keys.restore();
    // A spirit learns nothing.
    this.askCheck();
  }

  // ---- what the server says ----

  private onMagicAction({ action, roleId }: MagicAction): void {
    if (action === MagicAct.query && roleId === Game.player.id) this._onQueryMagicSet();
  }

  /** All skills are known: those without a key get one, and the keys that the player has arranged stay. */
  private _onQueryMagicSet(): void {
    this.magicSet.answered();
    this.giveKeys();
    // Who comes back as a spirit had its status before the gear was known that its skills hang on.
    const spirit = Logics.changeBodyLogic.hasyuanshenBuff();
    if (spirit > 0) this.setMakeOverSkill(Game.player.id, spirit);
    this.askCheck();
  }

  private giveKeys(): void {
    const { SKILL_LIST, SPECIALSKILLS } = Logics.hookLogic;
    const first = [...(SKILL_LIST[1] ?? []), BLINK].map((type) => (this.skillsLearned[SPECIALSKILLS[type]] ? SPECIALSKILLS[type] : type));
    const others = Object.values(this.skillsLearned).filter(ownsKey).map(({ type }) => type);
    for (const type of new Set([...first, ...others])) {
      const info = this.skillsLearned[type];
      if (!info) continue;
      const id = SkillUtils.buildSkillId(type, info.level);
      // A key may still hold the level from before, or a lesser skill of the same group.
      const held = this.sharedSlot(info);
      if (held === undefined) this.keys.put(id, this.keys.freeSlot(this.checkSkillIndex(info)));
      else if (this.keys.slotOf(type) === held) this.keys.put(id, held);
    }
  }

  private onMagicInfo(info: MagicInfo): void {
    const { type, level, oskill } = info;
    if (SkillUtils.isPetSkill(type) || SkillUtils.isWingSkill(type)) return;
    if (!oskill) return tellUnusable(`skill ${type} of level ${level} has no row in the table magiceffecttype`);
    if (SkillUtils.isDuplicateMakeOverSkill(type)) {
      if (this.duplicateMakeOverSkill[type]) return;
      this.duplicateMakeOverSkill[type] = info;
      this.duplicateSkillCount += 1;
      let slot = BASIC_SLOT;
      while (this._makeOverSkillId[slot]) slot += 1;
      this.setMakeOverSkillId(oskill.id, slot);
      return;
    }
    const isNew = !this.skillsLearned[type];
    this.skillsLearned[type] = info;
    Logics.magicLogic.startCoolDown(type, info.cooldownsecs + 1);
    if (SkillUtils.isPlayerSkill(type) && !oskill.usetype) this.putOnKey(info, oskill, isNew);
    info.dataChanged();
    this.skillAttribute.dataChanged();
    if (this._init) this.askCheck();
    Common.evtMgr.dispatch(ModuleEvent.SkillListAdd, info);
  }

  private putOnKey(info: MagicInfo, row: SkillRow, isNew: boolean): void {
    if (!isNew) {
      const slot = this.keys.slotOf(info.type);
      if (slot >= 0) this.keys.put(row.id, slot);
      return;
    }
    this._preloadSkillEffect(info.type);
    if (!this.magicSet.isAnswered || !ownsKey(info)) return;
    // Not every server tells the skills before it says that all are told. What lies on the player's keys he has had for long.
    const isKnown = !this.keys.isTold || this.keys.slotOf(info.type) >= 0;
    // A better form of a skill takes its key.
    const slot = this.sharedSlot(info) ?? this.keys.freeSlot(this.checkSkillIndex(info));
    if (slot < 0) return;
    if (!isKnown) Common.moduleMgr.getScreen('common', 'NewSkillTipsView', (view) => (view as typeof NewSkillTipsView | null)?.show(info, slot));
    this.keys.put(row.id, slot);
  }

  private onMagicDrop(drop: { param4: number }): void {
    const type = drop.param4;
    const lent = this.duplicateMakeOverSkill[type];
    if (lent) {
      delete this.duplicateMakeOverSkill[type];
      this.duplicateSkillCount -= 1;
      // The next dungeon lends others.
      this.setMakeOverSkillId(0, this._makeOverSkillId.indexOf(lent.oskill!.id));
      return;
    }
    if (!this.skillsLearned[type]) return;
    delete this.skillsLearned[type];
    const slot = this.keys.slotOf(type);
    if (slot >= 0) this.keys.put(0, slot);
    if (this.magicSet.isAnswered) this.giveKeys();
    this.skillAttribute.dataChanged();
    Common.evtMgr.dispatch(ModuleEvent.SkillListDrop, drop);
  }

  // ---- learning ----

  /** The skills of the profession that the player has now, in the order of the skill page. */
  get ownTypes(): number[] {
    const { currprof } = Logics.playerLogic;
    return this.skillsProf.filter((type) => SkillUtils.getSkillByType(type)?.profession === currprof);
  }

  checkCanLearned(type: number, notify = false): boolean { return canLearn(type, notify); }
  checkCanUpLevByType(type: number, notify = false): boolean { return canRaise(type, notify); }
  indexUpSkill(step: UpgradeStep, _row?: unknown, notify = false): boolean { return canStep(step, notify); }

  private _initSkillData(): void {
    const places = new Map<number, number>();
    for (const { type = 0, profession, opentype = 0 } of skills.rows()) {
      if (SkillUtils.isPlayerSkill(type) && profession && !places.has(type)) places.set(type, opentype);
    }
    this.skillsProf = [...places.keys()].sort((a, b) => places.get(a)! - places.get(b)!);
    this.askCheck();
  }

  /** One look for all the items and skills that come together. */
  private askCheck(): void {
    if (this.isCheckAsked) return;
    this.isCheckAsked = true;
    Common.timMgr.setTimeout(this, this._checkNotifyData, 100);
  }

  /** Marks the skill page's icon, which comes long after the login, when something can be learned. */
  private _checkNotifyData(): void {
    this.isCheckAsked = false;
    if (!Logics.distributeLogic.isFunctionOpen(GameFunNumber.SKILL_BASE)) return;
    this._init = true;
    this.isCan = this.ownTypes.some((type) => canLearn(type, false) || canRaise(type, false));
    Common.evtMgr.dispatch(ModuleEvent.skillsChecked);
    Logics.dotLogic.mark(GameFunNumber.SKILL_BASE, this.isCan || this.xinFaWarning);
  }

  // ---- new skills ----

  /** Lets the icon of a new skill fly to its key. */
  showLearnedProfessionSkillPanel(slot: number, type: number): void {
    const row = SkillUtils.getSkillByType(type);
    if (!row) return;
    const cell = new SkillIconRender();
    cell.dataSource = assign(new RenderData(), { id: row.id, data: { type, skill: row, isActive: true } });
    const half = 32;
    Common.centerScreenIconManager.creatNewCenterIcon3D(
      600,
      cell,
      {
        flyType: 1,
        type: 'skill_bind',
        key: slot === SPACE_SLOT ? SPACE_SPOT : slot,
        scale: 0.6,
        force: { x: Game.scaleWidth / 2 - half, y: Game.scaleHeight / 2 - half },
      },
      true,
    );
  }

  /** The first cast must not wait for its effects. */
  private _preloadSkillEffect(type: number): void {
    const { effect, patheffect, pointeffect, hurteffect } = SkillUtils.getSkillByType(type) ?? {};
    for (const name of [effect, patheffect, pointeffect, hurteffect]) {
      if (name && name !== '0') for (const part of name.split('-')) Common.cacheMgr?.getMesh(part, EnumActor.TYPE_EFFECT, null, 4);
    }
  }
}

/** Cast by the player, and no later phase of a chain. */
function ownsKey({ type, oskill }: MagicInfo): boolean {
  return SkillUtils.isPlayerSkill(type) && !!oskill && !oskill.usetype && (oskill.phase === 1 || basics.includes(type));
}
