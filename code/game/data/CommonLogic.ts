import type { Sprite } from '#engine/Sprite';
import { mainTreasureModels, mainTreasureRow, skinModel, titleStar } from '#game/actors/actorTables';
import { Common } from '#game/Common';
import { Game } from '#game/Game';
import { equipLines, lineAt } from '#game/items/equipLines';
import { isFilled } from '#game/items/gates';
import { ownGear } from '#game/items/gearOf';
import { Item } from '#game/items/Item';
import { itemTypes } from '#game/items/itemTables';
import { pagesOf, placeRefusal } from '#game/items/places';
import { rewardsOf } from '#game/items/rewards';
import { Logics } from '#game/Logics';
import { beastGroupAccess } from '#game/looks/beastGroups';
import { MapIdConst } from '#game/map/MapIdConst';
import { SingleView } from '#game/module/screens';
import { ModuleEvent } from '#game/ModuleEvent';
import { StatusType } from '#game/status/StatusType';
import { MathUtils } from '#game/utils/MathUtils';
import { StringUtils } from '#game/utils/StringUtils';
import { WorldEvent } from '#game/WorldEvent';
import { bossRowId } from './bossReturn';
import { CommonConditions } from './CommonConditions';
import { StringTable } from './StringTable';
import { maybeNum, maybeText, num, table } from './table';

const beastSkills = table('rareanimalsskill', { id: num, needitem1: maybeNum, neednum1: maybeNum, skill: maybeNum });
const treasureStars = table('magicweaponstar', { id: num, itemnum: maybeNum, itemtype: maybeNum });
/** How the gear of a place is raised: 1 by synthesis, else from the worn piece; and the function that does it. */
export const chestInfo = table('treasurechestiteminformation', { id: num, type: maybeNum, link: maybeText });
const mountSkills = table('godridingskill', { id: num, addlev: maybeNum, needlev: maybeNum });
const collections = table('equipcollectnum', { id: num });
/** Turns of the carnival of looks: ten looks and titles each, and its day with which each ends. */
export const carnivalTurns = table('skinevents', {
  id: num, endday: maybeNum, model3: maybeText, model4: maybeText, item1: maybeNum, item2: maybeNum, item3: maybeNum, item4: maybeNum, item5: maybeNum, item6: maybeNum, item7: maybeNum, item8: maybeNum, item9: maybeNum, item10: maybeNum,
});

/** The carnival's turn on one of its days; 0 after the last. */
export const carnivalTurn = (day: number): number => carnivalTurns.rows().find(({ endday = 0 }) => day <= endday)?.id ?? 0;

/** What stands in a turn for an item of the first one; other items stand for themselves. */
export function carnivalItem(typeId: number, turn: number): number {
  const column = Object.entries(carnivalTurns.row(1) ?? {}).find(([name, item]) => name.startsWith('item') && item === typeId)?.[0];
  return (column && Number((carnivalTurns.row(turn) as Record<string, unknown> | undefined)?.[column])) || typeId;
}

/** Privileges that the client itself acts on, while they stand in `valdPrivilege`. */
export const VLPRIVILEGE = {
  /** In boss maps one moves at once to where one points. */
  VALDORPRIVILEGEEFFECT_Privilege1031: 1031,
  /** That move cools down as at its third level. */
  VALDORPRIVILEGEEFFECT_Privilege1033: 1033,
  VALDORPRIVILEGEEFFECT_Privilege1122: 1122,
} as const;

const BEAST_SKILLS = 5;
/** Boss families from this place on always come first for the helper. */
const HELPER_FIRST = 8;
/** The look that each holy land's season shows. */
const seasonOfHolyLand = [0, 1, 2, 4, 3];

export interface DeathInfo {
  /** Seconds until the role comes back by itself. */
  autoreborntime?: number;
  punishtime: number;
  isHpjy?: boolean;
  hpjyDropItem?: number;
}

interface Bubble extends Sprite {
  setType(type: number): void;
}

/** What several features ask about values that others have left here. */
export class CommonLogic extends CommonConditions {
  override interesting = WorldEvent.loginOk;

  /** The place among the helper's boss families that is being worked on. */
  curBossIndex = 0;

  private readonly bubble = new SingleView<Bubble>('common', 'CommonBubbleView', (view) => {
    view.setType(this.bubbleType);
    // Among the icons: the panel of a collection lies above it.
    Logics.mainScreenLogic.addViewClean(view);
  });
  private bubbleType = 0;

  /** Of counters the server tells unasked only what changes while the line stands. */
  override loginOk(): void {
    Game.commander.msgAction.queryAllCommonData();
  }

  // ---- Life and death

  /** The role's maximum life where it stands, with all that raises it. */
  get playerMaxLife(): number {
    const { player } = Game;
    const base = Logics.mapLogic.isInshanhai() ? player.getShanHaiLife() : player.life;
    const raised = Math.floor(MathUtils.raised(base, this.xinFaLifePre / 10_000));
    const status = Logics.statusLogic.getStatus(player.id, StatusType.moreLife);
    // While features are still on their way, what they add is missing here: he has as much as the server says.
    return Math.max(player.serverlife, status ? Math.floor(MathUtils.raised(raised, status.param / 10_000)) : raised);
  }

  onlianxuDeathTime(time: number): void {
    this.lianxuDeath = time;
  }

  /** The role has died: shows how it comes back. */
  fuhuo(info: DeathInfo): void {
    if (!Logics.statusLogic.hasStatus(Game.player.id, StatusType.dead)) return;
    const { mapId } = Logics.mapLogic;
    if (mapId >= MapIdConst.HEPINGJINGYING_ONE && mapId <= MapIdConst.HEPINGJINGYING_THREE) {
      const shown: DeathInfo = { autoreborntime: 5, punishtime: 5, isHpjy: true, hpjyDropItem: Math.max(this.hpjyDropItem, 0) };
      Common.evtMgr.dispatch(ModuleEvent.showRebornView, shown);
    } else if (this._isLoginOk) Common.evtMgr.dispatch(ModuleEvent.showReborn, info);
  }

  /** The server counts free revivals and tells their number unasked. */
  toQueryVipLessFreeTime(): void {}

  // ---- Bosses

  /** What the paid helper attacks next: a boss and its family, or nothing. */
  getHelperBossID(): { id: number; index: number } | undefined {
    const places = this.helperBossMap;
    for (let place = HELPER_FIRST; (places[place] ?? -1) !== -1 && this.helperBossArr[places[place]]; place++) {
      const target = this.helperTarget(places[place]);
      if (target) return target;
    }
    const current = this.helperTarget(places[this.curBossIndex] ?? -1);
    if (current) return current;
    for (let place = 0; (places[place] ?? -1) !== -1; place++) {
      this.curBossIndex = place;
      const target = this.helperTarget(places[place]);
      if (target) return target;
    }
    this.curBossIndex = 0;
    return undefined;
  }

  private helperTarget(family: number): { id: number; index: number } | undefined {
    const bosses = family === -1 ? undefined : this.helperBossArr[family];
    if (!bosses?.length || !(Logics.hookLogic.hookSet.helper[family] > 0)) return undefined;
    return { id: bosses[0], index: family };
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

  isFourSeasonIsLandMap(): boolean {
    const { mapLogic } = Logics;
    return mapLogic.isFourseasonComBossMap() || mapLogic.isFourseasonSpeBossMap() || mapLogic.isFourseasonBloodBossMap();
  }

  /** Shows the season over its islands. */
  _sceneEffectChange(): void {
    if (!this.fourSeasonIndex.length) return;
    const season = this.fourSeasonIndex.lastIndexOf(true) + 1;
    const effect = this.fourseasonEffectId[season];
    if (!effect) return;
    const { effectLogic, mapLogic } = Logics;
    if (mapLogic.isFourseasonComBossMap() && this.holyLandOpenIndex) {
      const land = seasonOfHolyLand[this.holyLandOpenIndex];
      effectLogic.fourseasonEffect(true, this.fourseasonEffectId[land], land);
    } else effectLogic.fourseasonEffect(mapLogic.isFourseasonSpeBossMap() || mapLogic.isFourseasonBloodBossMap(), effect, season);
  }

  // ---- Rare beasts

  /** Whether a group of beasts is open to the player, as one of `KERUN_CLICKTYPE`. */
  kerunGroupCheckCanClick(group: number): number {
    return beastGroupAccess(group, (beast) => this.kerunInfo[beast]?.isActive ?? false, this.kerunPower);
  }

  /** Shards that a beast still needs; below 0 when the pack holds more. */
  getRestSuipian(beastId: number): number {
    const beast = this.kerunInfo[beastId];
    if (!beast) return 0;
    const open = beast.isActive ? 0 : beast.oConfig.debrisnum;
    return open + this.shards(beastId, beast.skilllev + 1, BEAST_SKILLS) - this.inPack(beast.oConfig.debris);
  }

  /** Shards in the pack and those already spent on the beast. */
  checkDebrisTotalNum(beastId: number): number {
    const beast = this.kerunInfo[beastId];
    if (!beast) return 0;
    return this.inPack(beast.oConfig.debris) + (beast.isActive ? beast.oConfig.debrisnum : 0) + this.shards(beastId, 1, beast.skilllev);
  }

  checkKerunSkillTypeNum(skillType: number): number {
    let count = 0;
    for (const { id, skilllev } of Object.values(this.kerunInfo)) {
      for (let skill = 1; skill <= skilllev; skill++) {
        const row = beastSkills.row(10 * id + skill);
        if (!row) break;
        if (Math.floor((row.skill ?? 0) / 1000) === skillType) count += 1;
      }
    }
    return count;
  }

  /** Skills may ask for something else. */
  private shards(beastId: number, from: number, to: number): number {
    const shard = this.kerunInfo[beastId]?.oConfig.debris;
    let sum = 0;
    for (let skill = from; skill <= to; skill++) {
      const row = beastSkills.row(10 * beastId + skill);
      if (!row) break;
      if (!row.needitem1 || row.needitem1 === shard) sum += row.neednum1 ?? 0;
    }
    return sum;
  }

  private inPack(typeId: number): number {
    return Logics.itemLogic.checkItemCountInPackage(typeId);
  }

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
    return Math.max(missing - this.inPack(treasureStars.row(1000 * kind + 1)?.itemtype ?? 0), 0);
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
    return places !== undefined && isFilled(ownGear, places, true);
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
  getNumcount(awards: readonly string[]): number {
    const { itemLogic, synthsisLogic } = Logics;
    const pairs: { worn: Item; award: Item }[] = [];
    for (const { item: typeId } of rewardsOf(awards)) {
      const position = itemTypes.row(typeId)?.equipposition;
      if (!position) continue;
      const worn = itemLogic.itemEquip.get(position);
      const award = Item.fromTypeId(typeId);
      if (!worn || itemLogic.checkIsBatter(award)) return -1;
      pairs.push({ worn, award });
    }
    pairs.sort((a, b) => a.worn.calcBaseFromProperty() - b.worn.calcBaseFromProperty());
    for (const { worn, award } of pairs) {
      const row = chestInfo.row(worn.equipposition);
      if (!row) continue;
      const needed = row.type === 1 ? synthsisLogic.getCountBypos(award, row.id) : synthsisLogic.getCountByposInuplevTable(row.id);
      if (needed !== 0) return worn.itemTypeId;
    }
    return -1;
  }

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
    const place = collections.ids().indexOf(collection);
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
      if (this.bubbleType && type >= this.bubbleType) return;
      this.bubbleType = type;
      const { shown } = this.bubble;
      if (shown) shown.setType(type);
      else this.bubble.show();
    } else if (type === this.bubbleType) {
      this.bubbleType = 0;
      this.bubble.close();
      Common.evtMgr.dispatch(ModuleEvent.commonbubblestatuschange);
    }
  }
}
