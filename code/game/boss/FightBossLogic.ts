import { listOf } from '#engine/counts';
import { type BossRow, configboss, godcontinent, monstertype } from '#game/actors/actorTables';
import { Common } from '#game/Common';
import { conditionRows } from '#game/data/conditions';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { SystemConst } from '#game/data/SystemConst';
import { goAfter } from '#game/fight/goAfter';
import { Game } from '#game/Game';
import { LogicBase } from '#game/LogicBase';
import { ItemStringTable } from '#game/items/ItemStringTable';
import { itemTypes } from '#game/items/itemTables';
import { rewardsOf } from '#game/items/rewards';
import { Logics } from '#game/Logics';
import { isBound } from '#game/map/stay';
import { closeUntouched } from '#game/module/openUnasked';
import { openShared, SingleView } from '#game/module/screens';
import { ModuleEvent } from '#game/ModuleEvent';
import { FightBossNotify } from '#game/net/FightBossNotify';
import { REALM_MASTER } from '#game/story/MonsterSort';
import { doBeside } from '#game/task/isPlayerNear';
import { DAY_MS, TimeUtils } from '#game/utils/TimeUtils';
import { StringUtils } from '#game/utils/StringUtils';
import type { BaseFightBossLogic } from './BaseFightBossLogic';
import { BOSS_BOX } from './bossBox';
import { bossReturn, bossType, fieldRow } from './bossReturn';
import { FightStringTable as T } from './FightStringTable';
import { ALIVE, AWAY } from './ui/fate';

const Unlocking = 11;
/** Powers a boss's strength falls by a day, for so many days at most. */
const DECLINE = 0.95;
const MOST_DECLINES = 30;
/** Up to so many times the own power a boss is within reach. */
const WITHIN_REACH = 1.5;
/** The flag of monsters that attack first. */
const ATTACKS = 2;
const PIECES = 6;
/** Gear of so many levels below the player's own is none for him any more. */
const OUTGROWN = 40;
const ALL_PIECES = 8;
/** One stands so near to a chest, in nodes, to open it. */
const BOX_REACH = 2;
/** The role that leaves by itself goes for a chest no longer: perhaps it is not given to him. */
const BOX_MS = 5000;
/** Who only looks on is shown for so long what was in it. */
const PRIZE_MS = 8000;

/** 0 the player beats the boss, 1 he may, 2 it is far too strong. */
type Reach = 0 | 1 | 2;
const reachColours = [5, 3, 6] as const;

/** What a boss's tip tells of its strength. */
export interface Strength {
  /** 0: nothing. */
  power: number;
  color: string;
  /** Its name has that colour too. */
  colorsName?: true;
}

/** The rules of all boss families: who may go where, and how strong a boss is today. */
export class FightBossLogic extends LogicBase {
  /** The day on which bosses count the server as opened, YYMMDD; 0 until it is told. */
  openedOn = 0;
  /** The tasks of collecting gear from bosses, by their index: six counters, and masks of what was claimed and swept. */
  readonly maskCollectArr: Record<number, number[]> = {};
  readonly awardMaskArr: Record<number, number> = {};
  readonly sweepMaskArr: Record<number, number> = {};
  /** The families that are there, by their function. */
  readonly families = new Map<number, BaseFightBossLogic>();
  /** The player has not yet been to bosses whose first visit counts. */
  isFirstEnterMap = true;
  /** The chest for which the role went last by itself, and since when. */
  private box = { id: 0, sinceMs: -Infinity };
  /** Counts the last minute before maps shared between servers close for the night. */
  private readonly closing = new SingleView('common', 'ComKuaFuLeaveTopView', (view) => Logics.mainScreenLogic.addViewClean(view));

  override loginOk(): void {
    Game.commander.fightboss.toQueryOpenServerDay();
    Game.commander.fightboss.getXiuXianTime();
    if (this._isLoginOk) return;
    Common.evtMgr.listen(ModuleEvent.fightbossOpenServerDay, this, (day) => (this.openedOn = day));
    Common.evtMgr.listen(FightBossNotify.BOSSPRIZE, this, ({ text }) => this.showPrize(text.split('|').filter(Boolean)));
    Common.evtMgr.listen(ModuleEvent.swordarmorboss_systemClient, this, (text) => (this.isFirstEnterMap = text !== '1'));
  }

  override onMapChanged(): void {
    if (Logics.mapLogic.closesAtNight()) this.closing.show();
    else this.closing.close();
    this.askAround();
  }

  /** Most families ask for their own bosses; of others around the player it is asked here when they return. */
  askAround(): void {
    const { mapId } = Logics.mapLogic;
    const others = configboss.rows().filter(({ id, refreshmap }) => refreshmap === mapId && !this.familyOf(id)?.areReturnsTold);
    for (const sort of new Set(others.map(({ id }) => monstertype.row(bossType(id))?.sort ?? 0))) Game.commander.fightboss.getMonsterInfo(sort, mapId);
  }

  /** The family that a boss belongs to, by its row, if that is there. */
  familyOf(id: number): BaseFightBossLogic | undefined { return [...this.families.values()].find((family) => family.getBossInfo(id)); }

  /** Whether a family's bosses leave something for the player: gear that he has not long outgrown, or things that those of the field do not have. */
  serves(fun: number): boolean {
    const [family, field] = [fun, GameFunNumber.WILDBOSS].map((one) => this.families.get(one));
    if (!family) return true;
    const leftBy = (from: BaseFightBossLogic, rows: readonly BossRow[]): number[] =>
      rows.flatMap((row) => rewardsOf(from.dropsOf(row)).map(({ item }) => item));
    const common = new Set(field && leftBy(field, field.rows));
    return leftBy(family, family.openLayers.flatMap((layer) => family.layers.get(layer)!)).some((type) => {
      const { equipposition, reqlevel = 0 } = itemTypes.row(type) ?? {};
      return equipposition ? reqlevel + OUTGROWN >= Game.player.level : !common.has(type);
    });
  }

  rowOf(id: number): BossRow | undefined { return configboss.row(id) ?? godcontinent.row(id); }

  // ---- conditions

  /** How far the player is with what a layer asks for. */
  getConditionValue(type: number, param = 0): number {
    const { commonLogic } = Logics;
    switch (type) {
      case 2: return gradeOf(PIECES);
      case 10: return commonLogic.realmlevel;
      case 17: return Game.player.level;
      case 18: case 19: case 20: return gradeOf(ALL_PIECES);
      case 22: return wornRanks().filter((rank) => rank >= param).length;
      case 23: return Game.player.fightPower;
      case 25: return commonLogic.getDemonSoulInfoFight();
      default: return 0;
    }
  }

  getConditionString(type: number, param = 0): string {
    const text = T.ConditionString[type];
    return text ? StringUtils.format(text, param) : T.CommonTip;
  }

  /** Why a boss's layer is closed to the player. */
  refusal(row: BossRow | undefined): string | undefined {
    if (!row) return T.LAYER_CLOSED;
    const { conditiontype: type = 0, conditionparam: param = 0, unlockid, unlockid1, unlockid2 } = row;
    const unlock = this.unlockRefusal([this.conditionOf(row), unlockid, unlockid1, unlockid2]);
    if (unlock) return unlock;
    if (!type || type === Unlocking || this.getConditionValue(type, param) >= param) return undefined;
    return StringUtils.format(T.CONDITION, T.EQUIP_TYPE[type] ?? '', param);
  }

  /** What a row asks for first, if that is one of the game's conditions. */
  conditionOf({ conditiontype, conditionparam }: BossRow): number | undefined { return conditiontype === Unlocking ? conditionparam : undefined; }

  /** The first of some conditions that the player does not meet, in words, and how far he is. */
  unlockRefusal(conditions: readonly (number | undefined)[]): string | undefined {
    const { commonLogic } = Logics;
    const missing = conditions.find((id) => id && !commonLogic.isCompeletVL(id));
    if (!missing) return undefined;
    const row = conditionRows.row(missing);
    const [have, need] = [commonLogic.getVLCompeleteNum(missing), commonLogic.getVLFinishNum(row)].map((value) => StringUtils.formatScore(value));
    return StringUtils.format(T.UNLOCK, row?.desc.trim() ?? '', have, need);
  }

  checkConditionAchieve(row: BossRow | undefined, tell = false): boolean {
    const refusal = this.refusal(row);
    if (refusal && tell) Logics.messageLogic.showSystemTips(refusal);
    return refusal === undefined;
  }

  /** What a boss advises; who does not meet it may go all the same. */
  checkConditionSoft({ conditiontype2: type = 0, conditionparam2: param = 0 }: BossRow): boolean {
    if (!type) return true;
    if (type === 12) return this.getConditionValue(22, param) >= ALL_PIECES;
    if (type === 15) return param < 10;
    // These are counted ten lower here.
    const isLower = (type >= 8 && type <= 11) || type === 13;
    return this.getConditionValue(isLower ? type + 10 : type, param) >= param;
  }

  // ---- strength

  /** How strong a boss is today: bosses grow weaker with the server's age. 0 asks for nothing. */
  getBossFightbPower(type: number): number {
    const { fightpower = 0, declineday = 0 } = monstertype.row(type) ?? {};
    if (!fightpower || !declineday) return fightpower;
    const days = this.rowOf(type)?.ispersonal === 1 ? Common.timMgr.openServerDay : this.daysOpen();
    return days > declineday ? Math.floor(fightpower * DECLINE ** Math.min(MOST_DECLINES, days - declineday)) : fightpower;
  }

  /** What a boss's family says of it, where that has numbers of its own. */
  powerOf(row: BossRow): number { return this.familyOf(row.id)?.powerOf(row) ?? this.getBossFightbPower(bossType(row.id)); }

  /** As most tips tell it: nothing once the boss has grown weaker than its row says, else whether the player reaches it. */
  strengthOf(row: BossRow, power = this.powerOf(row)): Strength {
    const isWeaker = power < (monstertype.row(bossType(row.id))?.fightpower ?? 0);
    return { power: isWeaker ? 0 : power, color: this.canFightTaskViewBoss(power) ? ALIVE : AWAY };
  }

  reach(power: number): Reach {
    const own = Game.player.fightPower;
    return power <= own ? 0 : power <= WITHIN_REACH * own ? 1 : 2;
  }

  getColorByFightPower(power: number): string { return SystemConst.SYSTEM_COLOR_TEXT[reachColours[this.reach(power)]]; }
  canFightTaskViewBoss(power: number): boolean { return this.reach(power) === 0; }

  strikesFirst(type: number): boolean { return ((monstertype.row(type)?.flag ?? 0) & ATTACKS) > 0; }

  /** Whether a boss attacks first, is the master of a realm's layer or a lord of the story. */
  temperOf(type: number): string {
    const { isLord, sort } = monstertype.row(type) ?? {};
    if (isLord) return T.lordStrikes;
    if (sort === REALM_MASTER) return T.notRefreshed;
    return this.strikesFirst(type) ? T.attacksOnSight : T.strikesBack;
  }

  /** Lives, or should have come back by now: a boss by its row. */
  isAlive(rowId: number): boolean { return bossReturn(rowId) <= Common.timMgr.serverTime; }

  private daysOpen(): number {
    if (!this.openedOn) return 0;
    return Math.ceil((Common.timMgr.serverTime - TimeUtils.millSecondByTimeString(this.openedOn, 'YYMMDD')) / DAY_MS);
  }

  // ---- presses

  /** Flies to a boss by its row. */
  toFight(rowId: number): void {
    goAfter(bossType(rowId), { map: this.rowOf(rowId)?.refreshmap, fly: () => Game.commander.fightboss.toFight(rowId) });
  }

  /** The same where the story, the day's kills or the assistant lead him. True when the flight was asked for. */
  leadTo(rowId: number): boolean { return !isBound() && Game.commander.fightboss.toFight(rowId, Logics.driverLogic.isAtWork); }

  /** To monsters who live in the fields, by their type. Whoever sees one already needs no flight. */
  leadToCamp(type: number, map: number): boolean {
    const row = fieldRow(type, map);
    if (map !== Logics.mapLogic.mapId) return this.leadTo(row);
    if (Logics.storyLogic.hasMonsterByType(type)) return false;
    this.wildBoss_SameLayerFly(row);
    return true;
  }

  /** To a boss by the rules of its family, which knows the way in and tells why it cannot be fought. */
  goTo(rowId: number): void {
    const family = this.familyOf(rowId);
    if (family) family.enterMap(rowId);
    else this.toFight(rowId);
  }

  wildBoss_SameLayerFly(rowId: number): void { Game.commander.fightboss.wildBoss_SameLayerFly(rowId); }
  /** `forced`: time or tries have ended. */
  toLeave(forced = false): void { Game.commander.fightboss.toLeave(forced); }

  /** The first visit to the temple or to the rare bosses is noted on the server. */
  rememberVisit(): void {
    if (!this.isFirstEnterMap) return;
    this.isFirstEnterMap = false;
    Game.commander.utilCommon.saveSwordArmorBossFirstFight('1');
  }

  // ---- chests

  isBox(typeId: number): boolean { return typeId === BOSS_BOX; }

  /** Walks to a chest and opens it. */
  toGatherBox(id: number): void {
    const { storyLogic } = Logics;
    const box = storyLogic.getAllMapItem().get(id);
    if (!box || !storyLogic.player) return this.gatherBox(id);
    if (!box.isSelfItem) return Logics.messageLogic.showMouseTips(ItemStringTable.belongsToOther);
    doBeside(box, BOX_REACH, () => this.gatherBox(id));
  }

  /** Before he leaves by himself: whether he goes for a chest of his own that lies there. */
  opensBox(): boolean {
    const box = [...Logics.storyLogic.getAllMapItem().values()].find(({ typeId, isSelfItem }) => isSelfItem && this.isBox(typeId));
    if (!box) return false;
    if (box.id !== this.box.id) {
      this.box = { id: box.id, sinceMs: performance.now() };
      this.toGatherBox(box.id);
    }
    return performance.now() - this.box.sinceMs < BOX_MS;
  }

  private showPrize(items: readonly string[]): void {
    openShared('CommonAwardDialog', items);
    if (performance.now() - this.box.sinceMs >= BOX_MS) return;
    Common.moduleMgr.getScreen('common', 'CommonAwardDialog', () => closeUntouched(Common.dlgMgr.getDialogByName('common', 'CommonAwardDialog'), PRIZE_MS));
  }

  gatherBox(id: number): void { Game.commander.fightboss.openBox(id); }

  // ---- the tasks of collecting gear

  onQueryState(index: number, collect: number, award: number, sweep: number): void {
    // Two digits for each counter, the first lowest.
    this.maskCollectArr[index] = listOf(6, (i) => Math.floor(collect / 100 ** i) % 100);
    this.awardMaskArr[index] = award;
    this.sweepMaskArr[index] = sweep;
    Common.evtMgr.dispatch(ModuleEvent.updateInterLectEquipAchiTask);
  }
}

/** The ranks of what the player wears on his body, highest first. */
function wornRanks(): number[] {
  return Logics.itemLogic.itemEquip.all.filter((item) => item.isUserEquip()).map(({ rank }) => rank).sort((a, b) => b - a);
}

/** The grade that so many pieces reach. */
const gradeOf = (pieces: number): number => wornRanks()[pieces - 1] ?? 0;
