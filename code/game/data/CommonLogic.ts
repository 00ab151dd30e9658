import { carnivalItem } from '#game/activity/carnival';
import { mainTreasureModels, mainTreasureRow, skinModel, titleStar } from '#game/actors/actorTables';
import { bossRowId } from '#game/boss/bossReturn';
import { nextHelperBoss } from '#game/boss/helperBosses';
import { Common } from '#game/Common';
import { type DeathInfo, maxLife, showRevival } from '#game/fight/life';
import { Game } from '#game/Game';
import { equipLines, lineAt } from '#game/items/equipLines';
import { pieces } from '#game/items/firstDrops';
import { isAtTop } from '#game/items/gates';
import { ownGear } from '#game/items/gearOf';
import { pagesOf, placeRefusal } from '#game/items/places';
import { weakestWorn } from '#game/items/weakestWorn';
import { Logics } from '#game/Logics';
import { beastGroupAccess } from '#game/looks/beastGroups';
import { beastSkillsOfType, shardsInAll, shardsLeft } from '#game/looks/beastShards';
import { treasureStars } from '#game/looks/treasures';
import { isSeasonsLand, showSeason } from '#game/map/seasons';
import { SingleView } from '#game/module/screens';
import { ModuleEvent } from '#game/ModuleEvent';
import { MathUtils } from '#game/utils/MathUtils';
import { StringUtils } from '#game/utils/StringUtils';
import { CommonConditions } from './CommonConditions';
import { StringTable } from './StringTable';
import { maybeNum, num, table } from './table';

const mountSkills = table('godridingskill', { id: num, addlev: maybeNum, needlev: maybeNum });

/** Privileges that the client itself acts on, while they stand in `valdPrivilege`. */
export const VLPRIVILEGE = {
  /** In boss maps one moves at once to where one points. */
  VALDORPRIVILEGEEFFECT_Privilege1031: 1031,
  /** That move cools down as at its third level. */
  VALDORPRIVILEGEEFFECT_Privilege1033: 1033,
  VALDORPRIVILEGEEFFECT_Privilege1122: 1122,
} as const;

/** What several features ask about values that others have left here. */
export class CommonLogic extends CommonConditions {
  /** The place among the helper's boss families that is being worked on. */
  curBossIndex = 0;

  /** It stands among the icons: the panel of a collection lies above it. */
  private readonly bubble = new SingleView('common', 'CommonBubbleView', (view) => Logics.mainScreenLogic.addViewClean(view));

  /** Of counters the server tells unasked only what changes while the line stands. */
  override loginOk(): void {
    Game.commander.msgAction.queryAllCommonData();
  }

  // ---- Life and death

  get playerMaxLife(): number { return maxLife(this); }

  onlianxuDeathTime(time: number): void {
    this.lianxuDeath = time;
  }

  fuhuo(info: DeathInfo): void { showRevival(this, info, this._isLoginOk); }

  /** The server counts free revivals and tells their number unasked. */
  toQueryVipLessFreeTime(): void {}

  // ---- Bosses

  /** What the paid helper attacks next: a boss and its family, or nothing. */
  getHelperBossID(): { id: number; index: number } | undefined {
    const { target, place } = nextHelperBoss(this, this.curBossIndex);
    this.curBossIndex = place;
    return target;
  }

  /** Who owns a boss's spoils now; an empty name says nobody. */
  _onOwnerInfo(mapId: number, monsterType: number, playerId: number, playerName: string): void {
    this.ownerInfo = { ...this.ownerInfo, [bossRowId(monsterType, mapId)]: { mapId, monsterType, playerId, playerName } };
    if (playerName) this.bossaffiliation = StringUtils.format(StringTable.STONEBOSS_STRING, playerName);
    Logics.storyLogic.onMonsterUpdateOwner();
  }

  isShowBountyTaskTag(bossId: number): boolean {
    return this.bountyTaskBosses.includes(bossId);
  }

  /** The boss rewards' activity runs. */
  isInActivity(): boolean {
    const now = Common.timMgr.serverTime;
    return now >= this.bossRewardTime.start && now < this.bossRewardTime.end;
  }

  /** The flying level that bosses of the divinity maps compare with. */
  divinityDownLevel(): number {
    return this.divinityFlyLevel;
  }

  // ---- The four seasons

  isFourSeasonIsLandMap(): boolean { return isSeasonsLand(); }
  _sceneEffectChange(): void { showSeason(this); }

  // ---- Rare beasts

  /** Whether a group of beasts is open to the player, as one of `KERUN_CLICKTYPE`. */
  kerunGroupCheckCanClick(group: number): number {
    return beastGroupAccess(group, (beast) => this.kerunInfo[beast]?.isActive ?? false, this.kerunPower);
  }

  /** Shards that a beast still needs; below 0 when the pack holds more. */
  getRestSuipian(beastId: number): number { return shardsLeft(this, beastId); }
  checkDebrisTotalNum(beastId: number): number { return shardsInAll(this, beastId); }
  checkKerunSkillTypeNum(skillType: number): number { return beastSkillsOfType(this, skillType); }

  // ---- Treasures, titles, looks

  /** Fragments that a treasure needs to its last star. */
  getFabaoClipCount(kind: number): number {
    const treasure = this.fabaoInfo[kind];
    if (!treasure) return 0;
    let missing = 0;
    for (let star = treasure.star + 1; ; star++) {
      const row = treasureStars.row(1000 * kind + star);
      if (!row) break;
      missing += row.itemnum ?? 0;
    }
    return Math.max(missing - Logics.itemLogic.checkItemCountInPackage(treasureStars.row(1000 * kind + 1)?.itemtype ?? 0), 0);
  }

  getFaBaoStepByType(kind: number): number {
    return this.fabaoInfo[kind]?.step ?? 0;
  }

  /** The row of the main treasure's model at a step. */
  getFabaoModelIndex(step: number): number {
    return mainTreasureRow(step);
  }

  /** Steps, less one, at which that model changes. */
  get fabaoModelStep(): readonly number[] {
    return mainTreasureModels.ids().map((step) => step - 1);
  }

  getFabaoSkillLev(type: number): number {
    return this.fabaoSkillLev[type] ?? 0;
  }

  isTitleMaxStar(title: number): boolean {
    const owned = this.tittleMap[title];
    return owned !== undefined && !titleStar(title, owned.star + 1);
  }

  waiguanStepCom(kind: number): number {
    return Math.floor((this.waiGuanUpInfo[kind - 1]?.star ?? 0) / 10);
  }

  /** The look that the player shows: 2 weapon, 3 wing, 4 clothes; 0 for none. */
  playerUnrealIdByType(part: number): number {
    for (const [id, look] of Object.entries(this.waiGuanHxInfo)) {
      if (look.isVision && Math.floor(Number(id) / 100) === part) return Number(id);
    }
    return 0;
  }

  playerUnreal3dRidByType(part: number): number {
    return skinModel(this.playerUnrealIdByType(part));
  }

  /** The level of all god mounts together, with what their skills add. */
  getHolyLightLev(): number {
    let level = 0;
    for (const [kind, { step }] of Object.entries(this.godrideInfo)) {
      level += step;
      for (let skill = 1; ; skill++) {
        const row = mountSkills.row(10 * Number(kind) + skill);
        if (!row) break;
        if (row.addlev && step >= (row.needlev ?? 0)) level += row.addlev;
      }
    }
    return level;
  }

  getAllMoshenFightPower(): number {
    const own = Object.values(this.moshenInfo).reduce((sum, { attStep, attStar }) => sum + (attStep?.fightPower ?? 0) + (attStar?.fightPower ?? 0), 0);
    return own + (this.moshenQiYueAttr?.moshenskill.fightPower ?? 0);
  }

  /** What all treasures are worth. */
  getDemonSoulInfoFight(): number {
    return this.fabaoAllAttr?.fightPower ?? 0;
  }

  getDemonSoulSkill(group: number, index: number): boolean {
    return Math.floor((this.demonSoulSkills[group] ?? 0) / 2 ** index) % 2 === 1;
  }

  // ---- Equipment

  /** All seven pieces of an investiture hero are worn and at their top. */
  checkFengShenSuitMaxLev(suit: number): boolean {
    const places = pagesOf(equipLines.isFengShenEquip)[suit];
    return places !== undefined && isAtTop(ownGear, places);
  }

  /** A hero can be dressed when the one before is at his top. */
  checkFengShenEquipPosCanUse(position: number): boolean {
    return !placeRefusal(position, ownGear);
  }

  /** Wearing a piece there opens the page of its line. */
  checkEquipNeedLink(position: number): boolean {
    return lineAt(position)?.fn !== undefined;
  }

  /** The worn piece, the weakest first, that awards ("id*count") of its place could still raise; -1 when there is none. */
  getNumcount(awards: readonly string[]): number { return weakestWorn(awards); }

  /** Blood-vein pieces of a page: ordinary ones for a query below 100, else by 100 x rareness + quality. */
  getXueMaiNumByPinAndMain(page: number, query: number): number {
    const rare = Math.floor(query / 100);
    return Object.values(this.EquipXueMai).filter((piece) => {
      const own = piece.oConfig.raretype ?? 0;
      if (piece.page !== page) return false;
      return query < 100 ? own === 0 : piece.pinzhi >= query % 100 && (own >= rare || own === 0);
    }).length;
  }

  /** Claimed pieces of an equipment collection. */
  getProgressNum(collection: number): number {
    const place = pieces.ids().indexOf(collection);
    return place < 0 ? 0 : MathUtils.getCountinBinaryInt(this.hasGetSingleMask[place] ?? 0);
  }

  // ---- The rest

  /** A player's name without the server that others see before it. No name itself contains these marks. */
  deleteServerPrefix(name: string): string {
    return name.slice(Math.max(name.lastIndexOf('.'), name.lastIndexOf(']')) + 1);
  }

  toOpenRechargeDialog(): void {
    Logics.daBaoBiLogic.toOpenRechargeDialog();
  }

  redPacketBuffIsActive(): boolean {
    return this.ybRedPacketEndTime > Common.timMgr.serverTime;
  }

  /** What stands for a carnival item in the present turn. */
  hxkh_getItem(typeId: number): number {
    return carnivalItem(typeId, this.hxkh_turn);
  }

  /** The one hint bubble of the main screen; the lowest type wins. */
  setCommonBubbleChange(type: number, show = true): void {
    if (show) {
      // Also when the player has tapped it away: he knows then, until it is taken back.
      if (this.hintBubble && type >= this.hintBubble) return;
      this.hintBubble = type;
      if (!this.bubble.shown) this.bubble.show();
    } else if (type === this.hintBubble) {
      this.hintBubble = 0;
      this.bubble.close();
      Common.evtMgr.dispatch(ModuleEvent.commonbubblestatuschange);
    }
  }
}
