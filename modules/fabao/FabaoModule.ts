import { assign } from '#engine/assign';
import { numbersFrom } from '#engine/counts';
import type { AccompaniedRole } from '#game/actors/AccompaniedRole';
import { treasures } from '#game/actors/actorTables';
import { Common } from '#game/Common';
import { BaseAttribute } from '#game/data/BaseAttribute';
import { type Gain, gainsOf } from '#game/data/gains';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { PropertyEnum as P } from '#game/data/PropertyEnum';
import { Game } from '#game/Game';
import { GearTotal } from '#game/items/GearTotal';
import { Item } from '#game/items/Item';
import { ItemConst } from '#game/items/ItemConst';
import { itemTypes } from '#game/items/itemTables';
import { betterFor } from '#game/items/offerBetterGear';
import { ownGear } from '#game/items/SlotStep';
import { SPECIALITEM as S } from '#game/items/SPECIALITEM';
import { spiritBeastShare } from '#game/items/spiritBeasts';
import { Logics } from '#game/Logics';
import { ActivationTips } from '#game/looks/ActivationTips';
import { Collected } from '#game/looks/Collected';
import { CompanionPellets } from '#game/looks/companionPellets';
import type { LineThing } from '#game/looks/LookLine';
import type { Figure } from '#game/looks/Showcase';
import type { NewFigure } from '#game/looks/ui/NewFigureDialog';
import { DialogUtils } from '#game/module/DialogUtils';
import { Dots } from '#game/module/Dots';
import { hub } from '#game/module/hub';
import { ModuleBase } from '#game/module/ModuleBase';
import { openShared } from '#game/module/screens';
import { ModuleEvent } from '#game/ModuleEvent';
import { once } from '#game/net/once';
import type { ValueOf } from '#game/net/record';
import { RemindKind } from '#game/remind/RemindData';
import { can, costs, heldAmount, type Refusal, shortOf } from '#game/shop/costs';
import { StringUtils } from '#game/utils/StringUtils';
import type { StatusChangedInfo } from '#game/WorldEvent';
import { FabaoEName } from './FabaoEName';
import { FabaoProxy } from './FabaoProxy';
import { type countedRecord, type heirloomsRecord, type levelRecord, type treasuresRecord } from '#game/net/FabaoRecords';
import { FabaoStringTable as TEXTS } from '#game/looks/FabaoStringTable';
import { CLIPCOUNT, fragmentOf, fragmentRefusal, heirlooms, heirloomsWith, isLit, isWhole, OF_DAYS } from './heirlooms';
import {
  damageBonus,
  lessonAt,
  levelRow,
  levelsRefusal,
  levelsWith,
  MAIN,
  modelOf,
  pelletCap,
  pelletRefusal,
  type Raised,
  SKILL_PLACES,
  skillRowAt,
  skillTypeAt,
  starForm,
  stepOf,
  type TreasureRow,
  wakeRefusal,
  weaponSetGives,
} from '#game/looks/treasures';
import { keepTheirTreasures } from '#game/looks/theirTreasures';

const { FABAO_VALDOR, FABAO_FENGSHEN, FABAO_CHUANSHI } = GameFunNumber;
const PELLET = ItemConst.FABAOPELLET;
/** What raises the main treasure by some levels. */
const pills = [[S.FABAOUPPELLETSTART, S.FABAOUPPELLETEND], [S.FABAOUPPELLETSTART2, S.FABAOUPPELLETEND2]] as const;
const WHOLE = 10_000;
const SKILLS = numbersFrom(1, SKILL_PLACES);

/** What statuses do to a role and its treasure. */
const STATUS = { small: 695, large: 696, linked: 697, alone: [237, 240] } as const;
const LINK = 'u_fabao_link';
/** Speech bubbles over its icon, for those who are still learning. */
const BUBBLE = { level: 4, skill: 5, upTo: 150 } as const;

/** What the divine weapons' set gives treasures. */
class WeaponShare extends BaseAttribute {
  override calcAttribute(): void {
    for (const [type, value] of weaponSetGives(ownGear)) this.addValue(type, value);
  }
}

/** All that treasures give; their gear counts as every line does. */
class TreasureTotal extends BaseAttribute {
  constructor(private readonly terms: () => readonly BaseAttribute[]) {
    super(true, { joins: 'role', id: FABAO_VALDOR });
  }

  override calcAttribute(): void {
    for (const term of this.terms()) this.addTotal(term);
  }
}

/** Magic treasures: the main one with its steps and skills, further ones with stars and levels, and heirlooms of six fragments. */
export class FabaoModule extends ModuleBase {
  protected override readonly icon = FABAO_VALDOR;
  readonly proxy = new FabaoProxy(this);
  /** Further treasures, by their stars. */
  readonly stars: Collected<TreasureRow, Raised> = new Collected(starForm, { raise: (type) => this.proxy.toUpStar(type) });
  /** Levels of all that are owned. */
  readonly levels: Collected<TreasureRow, Raised> = new Collected(
    levelsWith({ pellets: () => Logics.commonLogic.fabaoPelletNum, bonus: () => this.magicWeaponHurtPre, stars: (type) => this.starsOf(type) }),
    // Who has no levels there yet is not led to what they cost.
    { raise: (type) => this.proxy.toUpLevel(type), bar: (type) => levelsRefusal(type, Logics.commonLogic.realmlevel, this.starsOf(type)) });
  readonly heirlooms = new Collected(heirloomsWith(() => this.damageShare()), { raise: () => {} });
  readonly fabaoEquipAttr = new GearTotal('isFabaoEquip', undefined, 1);
  readonly fabaoPelletAttr = new CompanionPellets(() => Logics.commonLogic.fabaoPelletNum);
  private readonly weaponShare = new WeaponShare();
  readonly allAttribute = new TreasureTotal(() => [this.weaponShare, this.fabaoPelletAttr, this.levels.total, this.stars.total, this.heirlooms.total]);

  /** Skills of the main treasure that can be raised now, by the level that comes next, and treasures whose next level can be paid. */
  private readonly lessons = new Dots(FABAO_VALDOR, {
    skill: () => SKILLS.filter((place) => can(this.skillRefusal(place))).map((place) => this.nextSkill(place)),
    level: () => treasures.rows().flatMap(({ id }) => (this.stepBubbleByType(id) ? [id] : [])),
  }, FabaoEName.lessons);
  /** The level of a skill that the player is reminded of, 0 for none. */
  private reminded = 0;

  /** What ends the light round each role that is linked with its treasure. */
  private readonly links = new Map<number, () => void>();

  /** To what further treasures' skills were raised, by 100 x treasure + place. */
  readonly woken: Record<number, number | undefined> = {};
  /** What whole heirlooms have counted. */
  readonly speDataInfo: Record<number, { times: number; count: number } | undefined> = {};
  /** The treasure that floats beside the player. */
  huanHuaType = 0;

  readonly hub = hub(FABAO_VALDOR, [
    { fun: FABAO_VALDOR, name: 'Pháp Bảo', page: 'fabao.FabaoView1', dot: () => this.waitsInMain() },
    { fun: FABAO_FENGSHEN, name: 'Phong Thần', page: 'fabao.FabaoView2', dot: () => this.stars.listed().some(({ id }) => this.tabBubbleByType(id)) },
    { fun: FABAO_CHUANSHI, name: 'Truyền Thế', page: 'fabao.FabaoView3', dot: () => heirlooms.rows().some(({ id }) => this.checkChuanShiTypeBubble(id)) },
  ]);

  private readonly activation = new ActivationTips(this.stars, { press: (type) => DialogUtils.show(FABAO_FENGSHEN, type) });

  protected override registerUI(): void {
    this.hub.register('fabao.FabaoDialog');
  }

  protected override registerEvent(): void {
    this.listen(ModuleEvent.otherPlayerInfoDemonSoul, keepTheirTreasures);
    this.listen(ModuleEvent.commonbubblestatuschange, this.hint);
    // Before that there was nothing to tell.
    this.listen(ModuleEvent.distribute_open, (fun) => { if (fun === FABAO_VALDOR) this.query(); });
    this.listen(ModuleEvent.fabaospecialelixirchange, () => this.heirlooms.totals[OF_DAYS]?.dataChanged());
    this.listen(ModuleEvent.player_attribute_level_change, this.hint);
    this.listen(FabaoEName.lessons, this.remind);
    this.listen(FabaoEName.lessons, this.hint);
    this.askAfterUse([PELLET], () => this.proxy.toQueryInfo());
    this.activation.start();
    this.lessons.start();
  }

  override loginOk(): void {
    for (const collected of [this.stars, this.levels, this.heirlooms]) collected.renew();
    this.query();
  }

  private query(): void {
    this.proxy.toQueryInfo();
    this.proxy.toQueryChuanShiInfo();
  }

  override onStatusChanged({ roleID, changedIDs }: StatusChangedInfo): void {
    const has = (status: number): boolean => Logics.statusLogic.hasStatus(roleID, status);
    if (![STATUS.small, STATUS.large, STATUS.linked, ...STATUS.alone].some((status) => changedIDs.includes(status))) return;
    const role = (roleID === Game.player.id ? Logics.storyLogic.player : Logics.storyLogic.getActorById(roleID)) as AccompaniedRole | undefined;
    if (!role || !('demonVisible' in role)) return;
    if (changedIDs.includes(STATUS.small)) role.scale = has(STATUS.small) ? 0.5 : 1.1;
    if (changedIDs.includes(STATUS.large)) role.demonScale = has(STATUS.large) ? 3 : 2;
    role.demonVisible = !STATUS.alone.some(has);
    if (!changedIDs.includes(STATUS.linked)) return;
    this.links.get(roleID)?.();
    if (!has(STATUS.linked)) return;
    const end = role.effectPlay.playUntil(LINK, 'root');
    this.links.set(roleID, role.untilGone(() => {
      end();
      this.links.delete(roleID);
    }));
  }

  // ---- what the server tells; of a treasure that no table has nothing is kept

  onQueryInfo(told: ValueOf<typeof treasuresRecord>['treasures']): void {
    let shown = 0;
    for (const { type, process, level, star, skills, pellets, isShown } of told) {
      // One with neither stars nor levels is still to be won.
      if (!treasures.row(type) || (type > MAIN && !star && !level && !process)) continue;
      this.levels.put(type, { star: level, process });
      if (type > MAIN) {
        if (star) this.stars.put(type, { star, process: 0 });
      } else {
        Logics.commonLogic.fabaoSkillLev = Object.fromEntries(skills.map((one, i) => [skillTypeAt(i + 1), one]));
        Logics.commonLogic.fabaoPelletNum = pellets;
      }
      if (isShown) shown = type;
    }
    // Everybody has the first one.
    if (!this.levels.own(MAIN)) this.levels.put(MAIN, { star: 0, process: 0 });
    this.publish();
    if (shown || this.huanHuaType) this.show(shown || this.huanHuaType);
    else this.proxy.toHuanHua(MAIN);
    this.offerPills();
  }

  /** A pill is for one step of the main treasure. */
  private offerPills(): void {
    for (const [first, last] of pills) Logics.itemLogic.offerPills(first, last);
  }

  onActive(type: number): void {
    if (type > MAIN && treasures.row(type) && !this.stars.own(type)) this.onUpStar(type, 1);
  }

  onUpLevel({ type, level, process, multiplier }: ValueOf<typeof levelRecord>): void {
    if (!treasures.row(type)) return;
    const known = this.levels.own(type);
    // Told twice, it has risen once.
    if (known?.star === level && known.process === process) return;
    const before = known?.star ?? 0;
    this.levels.put(type, { star: level, process });
    this.publish();
    this.tellPill(type, level, before);
    // What goes on by itself goes on with this answer, but not beyond a step.
    if (type !== MAIN || stepOf(MAIN, level) === stepOf(MAIN, before)) return void Common.evtMgr.dispatch(FabaoEName.updateMouseTips, type, multiplier);
    this.offerPills();
    if (this.huanHuaType === MAIN) this.show(MAIN);
    // Nothing goes on by itself beyond a step: its window begins anew, behind the new figure.
    const window = Common.dlgMgr.getDialogByName('fabao', 'FabaoDialog');
    if (window?.isPopup) {
      window.close();
      DialogUtils.show(FABAO_VALDOR);
    }
    const named = (at: number) => ({ name: StringUtils.format(TEXTS.step, stepOf(MAIN, at)), figure: this.figureOf(MAIN, at) });
    openShared('NewFigureDialog', {
      title: TEXTS.newStep,
      ...named(level),
      before: named(before),
      text: gained(gainsOf(levelRow(MAIN, level)), gainsOf(levelRow(MAIN, before))),
      seconds: 10,
    } satisfies NewFigure);
  }

  /** A pill has raised it: by how much the player reads. */
  private tellPill(type: number, star: number, oldStar: number): void {
    const { commonLogic } = Logics;
    const pill = commonLogic.usePelletItemTypeId;
    if (type !== MAIN || !pills.some(([first, last]) => pill >= first && pill <= last)) return;
    commonLogic.usePelletItemTypeId = 0;
    // One that came too late was refused: it is not what has raised it now.
    if (star !== oldStar && stepOf(MAIN, oldStar) <= (itemTypes.row(pill)?.topequip ?? -1))
      openShared('CommonPelletUpDialog', { funID: FABAO_VALDOR, type, star, oldStar });
  }

  onUpStar(type: number, star: number): void {
    if (type === MAIN || !treasures.row(type)) return;
    this.stars.put(type, { star, process: 0 });
    if (!this.levels.own(type)) this.levels.put(type, { star: 0, process: 0 });
    this.publish();
  }

  onUpSkill(type: number, place: number, level: number): void {
    if (type !== MAIN) {
      const own = this.stars.own(type);
      this.woken[100 * type + place] = level;
      // So that its page is drawn again.
      if (own) this.stars.put(type, own);
      return;
    }
    const { commonLogic } = Logics;
    commonLogic.fabaoSkillLev = { ...commonLogic.fabaoSkillLev, [skillTypeAt(place)]: level };
    this.publish();
  }

  onHuanHua(type: number): void {
    if (this.levels.own(type)) this.show(type);
  }

  onEatPellet(eaten: number): void {
    Logics.commonLogic.fabaoPelletNum = eaten;
  }

  onHeirlooms(told: ValueOf<typeof heirloomsRecord>['heirlooms']): void {
    for (const { type, lit } of told) this.light(type, lit);
    this.publishLit();
    this.askCounted();
  }

  onLit(type: number, lit: number): void {
    this.light(type, lit);
    this.publishLit();
    if (!isWhole(this.heirlooms.own(type))) return;
    this.proxy.toQueryChuanShiUpdate(type);
    const { form } = this.heirlooms;
    openShared('NewFigureDialog', {
      title: TEXTS.wholeTitle,
      name: Logics.itemLogic.colorString(heirlooms.row(type)?.name ?? '', form.colour!(heirlooms.row(type)!) ?? 0),
      figure: { code: 11, id: 1 + type },
      text: gained(form.brings!(type, lit)),
      seconds: 5,
    } satisfies NewFigure);
  }

  private light(type: number, lit: number): void {
    if (heirlooms.row(type)) this.heirlooms.put(type, { star: lit });
  }

  /** Who has lit nothing yet is told of it, too: every fragment is of use to him. */
  private publishLit(): void {
    Logics.commonLogic.fabaoCsTypeInfoArr = Object.fromEntries(
      heirlooms.rows().map(({ id }) => [id, { getClipIsActive: (index: number) => isLit(this.heirlooms.owned[id], index + 1) }]),
    );
  }

  onCounted({ type, times, count }: ValueOf<typeof countedRecord>): void {
    const own = heirlooms.row(type) && this.heirlooms.own(type);
    this.speDataInfo[type] = { times, count };
    if (type === 1) Logics.commonLogic.jinYuDingYinDing = count;
    if (type === 4) Logics.commonLogic.jinLingYinYuanBao = count;
    // Pages and totals that show it hear of it so.
    if (own) this.heirlooms.put(type, own);
  }

  private show(type: number): void {
    this.huanHuaType = type;
    Logics.skinLogic.wear('look', 'treasure', { model: modelOf(type, this.levels.own(type)?.star ?? 0), skin: type });
    this.stars.putWorn(type);
  }

  private publish(): void {
    const { commonLogic } = Logics;
    commonLogic.fabaoInfo = Object.fromEntries(treasures.rows().map(({ id }) => {
      const level = this.levels.owned[id]?.star ?? 0;
      return [id, { level, star: this.stars.owned[id]?.star ?? 0, step: stepOf(id, level) }];
    }));
    commonLogic.fabaoNormalSkillBuyNum = this.skillLevelArr.filter((level) => level > 0).length;
    const { allAttribute, fabaoEquipAttr } = this;
    commonLogic.fabaoAllAttr = { get fightPower() { return allAttribute.fightPower + fabaoEquipAttr.fightPower; } };
  }

  /** Asks what whole heirlooms have counted until now. */
  askCounted(): void {
    for (const { id } of heirlooms.rows()) if (isWhole(this.heirlooms.own(id))) this.proxy.toQueryChuanShiUpdate(id);
  }

  override midNight(): void {
    this.askCounted();
  }

  // ---- questions

  /** Its realm may have opened the levels of a treasure before its first star. */
  private starsOf(type: number): Raised | undefined {
    return this.stars.own(type) ?? (this.levels.own(type) && { star: 0, process: 0 });
  }

  /** The levels of the main treasure's skills, by their places. */
  get skillLevelArr(): number[] {
    return SKILLS.map((place) => Logics.commonLogic.getFabaoSkillLev(skillTypeAt(place)));
  }

  private highestBonus = 0;
  /** By how much skills raise the damage of treasures, in hundredths of a percent. While the game runs it never falls. */
  get magicWeaponHurtPre(): number {
    this.highestBonus = Math.max(this.highestBonus, damageBonus(this.skillLevelArr, (type) => this.stars.own(type), (type) => this.levels.own(type)));
    return this.highestBonus;
  }

  /** What raises the damage that the second heirloom gives. */
  private damageShare(): { times: number; share: number } {
    const { specialElixirInfo: elixirs } = Logics.itemLogic;
    const eaten = (elixirs[S.SPECIALELIXIR3]?.amount ?? 0) + (elixirs[S.SPECIALELIXIR4]?.amount ?? 0);
    return {
      times: this.speDataInfo[OF_DAYS]?.times ?? 0,
      share: this.magicWeaponHurtPre / WHOLE + 0.05 * eaten + spiritBeastShare(ownGear, P.ROLE_PROPERTY_MAGICWEAPONHRUT),
    };
  }

  skillRefusal(place: number): Refusal | undefined {
    const lesson = lessonAt(place, this.skillLevelArr, this.levels.own(MAIN)?.star ?? 0, Logics.commonLogic.realmlevel);
    return typeof lesson === 'string' ? lesson : shortOf([lesson]);
  }

  eatRefusal(): Refusal | undefined {
    return pelletRefusal(Logics.commonLogic.fabaoPelletNum, ownGear) ?? (heldAmount(PELLET) ? undefined : TEXTS.noPellet);
  }

  /** Whether a whole level can be paid now. */
  stepBubbleByType(type: number): boolean {
    if (!this.levels.canRaise(type)) return false;
    const next = this.levels.next(type);
    const left = (this.levels.form.points?.(next!) ?? 0) - (this.levels.own(type)?.process ?? 0);
    return shortOf(costs(next), Math.max(1, left)) === undefined;
  }

  tabBubbleByType(type: number): boolean {
    return this.stars.canRaise(type) || this.stepBubbleByType(type);
  }

  private nextSkill(place: number): number { return skillRowAt(place, this.skillLevelArr[place - 1] + 1)?.id ?? 0; }

  /** What the main treasure is worth, with all that strengthens it. */
  get mainPower(): number {
    return [this.levels.totals[MAIN], this.fabaoEquipAttr, this.fabaoPelletAttr, this.weaponShare].reduce((sum, total) => sum + (total?.fightPower ?? 0), 0);
  }

  private waitsInMain(): boolean {
    return (
      this.stepBubbleByType(MAIN) || this.lessons.has('skill') || can(this.eatRefusal()) || this.fabaoEquipAttr.positions.some((place) => betterFor(place))
    );
  }

  clipRefusal(type: number, fragment: number): Refusal | undefined {
    return fragmentRefusal(type, fragment, (one) => this.heirlooms.own(one)) ?? shortOf(costs(fragmentOf(type, fragment)));
  }

  checkChuanShiTypeBubble(type: number): boolean {
    return numbersFrom(1, CLIPCOUNT).some((fragment) => can(this.clipRefusal(type, fragment)));
  }

  /** A treasure as it floats beside the player, at a level. */
  figureOf(type: number, level = this.levels.own(type)?.star ?? 0): Figure {
    return { code: 11, id: modelOf(type, level) };
  }

  // ---- presses

  /** One try at a treasure's next level. Only with `tell` the player learns why not. */
  tryLevel(type: number, tell: boolean): boolean {
    if (!can(this.levels.raiseRefusal(type), tell)) return false;
    this.proxy.toUpLevel(type);
    return true;
  }

  raiseSkill(place: number, treasure = MAIN): void {
    const refusal = treasure === MAIN ? this.skillRefusal(place) : wakeRefusal(treasure, place, this.stars.own(treasure));
    if (can(refusal, 'tell')) once(() => this.proxy.toUpLevelSkill(treasure, place));
  }

  lightFragment(type: number, fragment: number): void {
    if (can(this.clipRefusal(type, fragment), 'tell')) once(() => this.proxy.toChuanShiActive(type, fragment));
  }

  pelletToEat(): LineThing {
    return {
      // Its tip tells here how many were eaten.
      item: assign(Item.fromTypeId(PELLET), { param1: FABAO_VALDOR }), note: `${Logics.commonLogic.fabaoPelletNum}/${pelletCap(ownGear)}`,
      waits: can(this.eatRefusal()), press: () => { if (can(this.eatRefusal(), 'tell')) once(() => this.proxy.toEatPellet()); },
    };
  }

  /** A card in the corner tells of a skill that can be raised, and leads there. It goes with its reason. */
  private remind(): void {
    const { notifyLogic } = Logics;
    const next = SKILLS.map((place) => this.nextSkill(place)).find((id) => this.lessons.has('skill', id)) ?? 0;
    if (next === this.reminded) return;
    if (this.reminded) notifyLogic.removeRemind(this.reminded);
    this.reminded = next;
    if (next)
      notifyLogic.showRemind({
        remindType: RemindKind.skill,
        mainID: next,
        priority: 2,
        isDue: () => this.reminded === next,
        callback: () => void DialogUtils.show(FABAO_VALDOR, FABAO_VALDOR),
      });
  }

  /** Who is still learning sees over the icon that something can be raised. */
  private hint(): void {
    const { commonLogic, distributeLogic } = Logics;
    const isLearning = Game.player.level < BUBBLE.upTo && distributeLogic.isFunctionOpen(FABAO_VALDOR);
    const [level, skill] = [this.lessons.has('level'), this.lessons.has('skill')];
    commonLogic.setCommonBubbleChange(BUBBLE.level, isLearning && level);
    commonLogic.setCommonBubbleChange(BUBBLE.skill, isLearning && !level && skill);
  }
}

/** What something gives, or gives more than before, in words. */
function gained(now: readonly Gain[], before: readonly Gain[] = []): string {
  const sum = (gains: readonly Gain[], wanted: number): number => gains.reduce((all, [type, value]) => (type === wanted ? all + value : all), 0);
  return (
    [
      ['Công', P.PROPERTY_ATK],
      ['Thủ', P.PROPERTY_PHYDEF],
      ['HP', P.PROPERTY_LIFE],
    ] as const
  )
    .map(([name, type]) => `${name} <font color='#6bff1b'>+${sum(now, type) - sum(before, type)}</font>`)
    .join(' · ');
}

export const fabaoModule = new FabaoModule();
