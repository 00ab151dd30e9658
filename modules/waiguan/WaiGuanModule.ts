/*
 * Keeps the player's grade of each kind and decides what may be raised, eaten, learned or bought.
 * Presses are checked against a refusal and then sent through `proxy`; the records change only
 * when an answer reaches one of the `on…` methods. These write to `grades` and publish a summary
 * to `commonLogic`, while the page reads through `line`. Kinds count from 1, but `kinds` and
 * `gear` are arrays from 0, hence the many `kind - 1`.
 */
import { assign } from '#engine/assign';
import { gateOf } from '#game/activity/gates';
import { Common } from '#game/Common';
import type { BaseAttribute } from '#game/data/BaseAttribute';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { PropertyEnum } from '#game/data/PropertyEnum';
import type { EquipLineName } from '#game/items/equipLines';
import { GearTotal } from '#game/items/GearTotal';
import { Item } from '#game/items/Item';
import { ItemResource } from '#game/items/ItemResource';
import { itemTypes } from '#game/items/itemTables';
import { betterFor } from '#game/items/offerBetterGear';
import { ownGear } from '#game/items/SlotStep';
import { Logics } from '#game/Logics';
import { Collected } from '#game/looks/Collected';
import type { LineSkill, LineThing, LookLine } from '#game/looks/LookLine';
import { NONE_HELD } from '#game/looks/Pellets';
import type { Figure } from '#game/looks/Showcase';
import { DialogUtils } from '#game/module/DialogUtils';
import { hub, type HubOpening } from '#game/module/hub';
import { ModuleBase } from '#game/module/ModuleBase';
import { openShared } from '#game/module/screens';
import { ModuleEvent } from '#game/ModuleEvent';
import { once } from '#game/net/once';
import type { ValueOf } from '#game/net/record';
import { can, costs, heldAmount, type Refusal, shortOf } from '#game/shop/costs';
import type { Goods } from '#game/shop/UnrushInfo';
import type { Shop } from '#game/ui/shop/GoodsView';
import { percent } from '#game/utils/StringsCommonUtils';
import { bookPrice, bookQuestion, fullBookPrice } from './books';
import {
  type Grade,
  gradeAt,
  type GradeStep,
  gradesWith,
  type Kind,
  kinds,
  liftOf,
  lookOf,
  ordinaryKinds,
  pelletRefusal,
  godPelletCap,
  pillsOf,
  placesOf,
  skillPrice,
  STARS_OF_A_STEP,
  stepOf,
} from '#game/looks/grades';
import { gradeFigure } from '#game/looks/gradeFigure';
import { WaiGuanEName } from './WaiGuanEName';
import { gradeRecord, type triedRecord, WaiGuanProxy } from './WaiGuanProxy';

const { SHENGJIESKILL, WAIGUAN } = GameFunNumber;
/** As rows of offers name it. */
const SILVER_CARD = '1';

/** Wings have nobody to carry them: they hang lower than on a back. */
const [WINGS, LOWER] = [3, 0.75];

/** Grades of mount, weapon, wings and clothes, and of what is worn in the divine land. */
export class WaiGuanModule extends ModuleBase {
  protected override readonly icon = WAIGUAN;
  readonly proxy = new WaiGuanProxy(this);
  /**
   * The functions given here read `proxy` and the skill list only when called, so later changes
   * are seen.
   */
  readonly grades: Collected<Kind, Grade> = new Collected(
    gradesWith((kind) => liftOf(kind, ownGear, Logics.commonLogic.hxskill[kind - 1])),
    { raise: (kind) => this.proxy.toUpLevel(kind) },
    { joins: 'role', id: WAIGUAN },
  );

  /** What the gear of each kind gives, plain and gold. */
  readonly gear = ordinaryKinds.map(({ gear, gold, id }) => ({
    equip: gearTotal('isWaiGuanUpStepEquip', gear, id),
    godEquip: gearTotal('isWaiGuanUpLevelEquip', gold, 10 + id),
  }));

  /** What its page shows besides the places of gear. */
  readonly line: LookLine = {
    name: 'Ngoại Hình', stars: { growing: 'Tăng Sao', lights: STARS_OF_A_STEP }, collected: this.grades,
    list: { groups: () => [{ name: 'Ngoại Hình', ids: ordinaryKinds.map(({ id }) => id) }] },
    // A kind without a record is shown as at star 0.
    figureOf: (kind) => this.figureOf(kind, this.grades.own(kind)?.star ?? 0),
    aboutOf: (kind) => this.aboutOf(kind),
    skillsOf: (kind) => this.skillsOf(kind),
    gear: (kind) => this.pelletsOf(kind),
    waits: (kind) => this.waits(kind),
  };
  /**
   * Has to stand above `hub`, which takes it as data while the module is being built.
   */
  private readonly shop: Shop = {
    coin: ItemResource.SPECIAL_EMONEY,
    name: 'Sách KN',
    note: 'Có Thẻ Bạc mỗi cuốn chỉ 300 KNB.',
    // Built anew on each call, so that a book bought or learned since then shows its refusal.
    goods: () => ordinaryKinds.map((kind) => this.bookOf(kind)),
  };
  readonly hub = hub(WAIGUAN, [
    { fun: WAIGUAN, name: 'Ngoại Hình', page: 'waiguan.WaiGuanUpView', dot: () => ordinaryKinds.some(({ id }) => this.waits(id)) },
    { fun: SHENGJIESKILL, name: 'Sách KN', page: 'common.GoodsView', data: this.shop, dot: () => false },
  ]);

  /**
   * Fills the shared tables from the kinds before the base class starts up. In each pair of
   * pellets the plain one is first and the other, limited by `godPelletCap`, second.
   */
  override initModule(): void {
    const { commonLogic } = Logics;
    commonLogic.waiguanComPellet = ordinaryKinds.map(({ pellets }) => pellets[0]);
    commonLogic.waiguanGodPellet = ordinaryKinds.map(({ pellets }) => pellets[1]);
    // Keyed by place from 0, not by the kind's id: the second ordinary kind is found under 1.
    commonLogic.waiGuanEquipPosInfo = Object.fromEntries(ordinaryKinds.map(({ gold: [startPos, endPos] }, i) => [i, { startPos, endPos }]));
    commonLogic.waiguanEquipInfo = this.gear;
    super.initModule();
  }

  protected override registerUI(): void {
    this.hub.register('waiguan.WaiGuanDialog');
    for (const { id, fun, shop } of ordinaryKinds) {
      // The numbers of the single shops all lead to the one page of books.
      DialogUtils.registerFunc(shop, this, () => DialogUtils.show(SHENGJIESKILL));
      // Opens the common page with this kind chosen, its id travelling as the page's data.
      DialogUtils.registerFunc(fun, this, () => DialogUtils.show(WAIGUAN, { page: WAIGUAN, data: id } satisfies HubOpening));
    }
  }

  protected override registerEvent(): void {
    this.listen(ModuleEvent.waiguanUpLevel, (kind) => this.grades.raise(kind));
  }

  /**
   * The totals of gear are worked out from what is worn now, and then the grades are asked for;
   * their answer fills `grades`.
   */
  override loginOk(): void {
    for (const { equip, godEquip } of this.gear) for (const total of [equip, godEquip]) total.dataChanged();
    this.proxy.toQueryInfo();
  }

  // ---- what the server tells; of other kinds nothing is kept

  onQueryInfo(grades: readonly Grade[]): void {
    // Nothing from an earlier answer may remain, as this one tells the whole state.
    this.grades.clear();
    // An ordinary one that is not told has not begun yet.
    for (const { id } of ordinaryKinds) this.grades.put(id, gradeRecord.make({ type: id }));
    // What is told replaces the blank records from above, and a type without a row in `kinds` is
    // dropped. A kind that is not ordinary and not told stays without a record, so it is published
    // as not active.
    for (const grade of grades) if (kinds[grade.type - 1]) this.grades.put(grade.type, grade);
    this.publish();
    for (const kind of ordinaryKinds) Logics.itemLogic.offerPills(...pillsOf(kind));
  }

  /**
   * Takes in the result of a try or a pill: stores it, tells of the pill, and announces the
   * points. A new look is shown last.
   */
  onUpLevel({ type, star, process, result }: ValueOf<typeof triedRecord>): void {
    // Must be read before `put` replaces the record, since everything below compares old with new.
    const before = this.grades.own(type);
    if (!kinds[type - 1]) return;
    this.put(type, { star, process });
    this.tellPill(type, star, before?.star ?? 0);
    // An ordinary grade has no look before its first star.
    const old = before && (before.star || !kinds[type - 1].gear) ? lookOf(type, before.star) : 0;
    // Here 0 stands for no look. A kind without gear has one from star 0 on, an ordinary kind only
    // from its first star.
    const look = star || !kinds[type - 1].gear ? lookOf(type, star) : 0;
    const isNewStep = stepOf(star) !== stepOf(before?.star ?? 0);
    // A pill is for one step.
    if (isNewStep) Logics.itemLogic.offerPills(...pillsOf(kinds[type - 1]));
    // Sent even when only points were gained: a try worth 3 points at an unchanged star gives 3,
    // false, false. A kind that had no record counts as having a new star.
    Common.evtMgr.dispatch(WaiGuanEName.upLevel, type, result, star !== before?.star, isNewStep);
    // Most of the work ends here: the looks are asked for again and the dialog opens only if the
    // look itself changed.
    if (look === old) return;
    Common.evtMgr.dispatch(ModuleEvent.toquery_hxupdainfo);
    Common.dlgMgr.openByName('hxui', 'HXIsUralDialog', { look, before: old });
  }

  /** A pill has raised a grade by some stars: by how many the player reads. */
  private tellPill(type: number, star: number, oldStar: number): void {
    const { commonLogic } = Logics;
    const pill = commonLogic.usePelletItemTypeId;
    const [first, last] = pillsOf(kinds[type - 1]);
    // The pill's id must lie within this kind's range, both ends included. One of another kind
    // stays remembered for the answer that belongs to it.
    if (!pill || pill < first || pill > last) return;
    // Forgotten before the test below, so that a pill is told of once at most. With a `topequip`
    // of 3, a grade that stood at step 4 opens no window; a pill without a row counts as 0.
    commonLogic.usePelletItemTypeId = 0;
    // One that was refused is not what has raised it now.
    if (star !== oldStar && stepOf(oldStar) <= Number(itemTypes.row(pill)?.topequip ?? 0))
      openShared('CommonPelletUpDialog', { funID: WAIGUAN, type, star, oldStar });
  }

  onSkill(kind: number): void {
    this.put(kind, { skill: 1 });
  }

  onPellet(kind: number, pellet: number, count: number): void {
    // The pellet's number counts from 1 here and names the field directly, so 2 sets `pellet2`. In
    // `eatRefusal` the same two are 0 and 1.
    this.put(kind, { [`pellet${pellet}`]: count });
  }

  /**
   * Lays the changed fields over the old record, so an answer that tells only a part leaves the
   * rest as it was. Without an old record a blank one is made, and from then on the kind counts as
   * owned.
   */
  private put(kind: number, changed: Partial<Grade>): void {
    if (!kinds[kind - 1]) return;
    this.grades.put(kind, { ...(this.grades.own(kind) ?? gradeRecord.make({ type: kind })), ...changed });
    this.publish();
  }

  private publish(): void {
    const { grades } = this;
    // The whole list is built again in the order of `kinds`, so that readers find a kind at its id
    // less 1.
    Logics.commonLogic.waiGuanUpInfo = kinds.map(({ id }) => {
      const own = grades.own(id);
      return {
        isActivite: own !== undefined,
        star: own?.star ?? 0,
        pelletArr: [own?.pellet1 ?? 0, own?.pellet2 ?? 0],
        // A getter, because the totals may change after publishing and the power is wanted as it
        // is when read.
        get fightPower() {
          return grades.totals[id]?.fightPower ?? 0;
        },
      };
    });
  }

  // ---- questions

  /** What a kind gives: its grade and its gear. */
  totalsOf(kind: number): BaseAttribute[] {
    // A kind without a record has no total and one without gear has no entry; the filter takes out
    // such gaps.
    return [this.grades.totals[kind], ...Object.values(this.gear[kind - 1] ?? {})].filter(Boolean);
  }

  waits(kind: number): boolean {
    return (
      this.hasStar(kind) ||
      can(this.skillRefusal(kind)) ||
      [0, 1].some((pellet) => can(this.eatRefusal(kind, pellet))) ||
      placesOf(kinds[kind - 1]).some((place) => betterFor(place))
    );
  }

  /** Whether the materials probably last for the whole star: a try brings 2.75 points on average. */
  hasStar(kind: number): boolean {
    const next = this.grades.next(kind) as GradeStep | undefined;
    const [price] = costs(next);
    // Without a further star, a number of points to reach or a price there is nothing to save up
    // for.
    if (!next?.maxprocess || !price) return false;
    const held = heldAmount(price.item);
    // With 60 points missing at 2 pieces a try, 60 * 2 / 3 * 1.1 asks for 44 pieces. The first
    // condition matters near the end: with 1 point missing the estimate rounds down to 0, yet one
    // try still costs 2.
    return held >= price.num && held >= Math.floor((((next.maxprocess - (this.grades.own(kind)?.process ?? 0)) * price.num) / 3) * 1.1);
  }

  eatRefusal(kind: number, pellet: number): Refusal | undefined {
    const own = this.grades.own(kind);
    // The record and the pack are looked at first; the limits on eating are only asked when a
    // pellet is there.
    if (!own || !heldAmount(kinds[kind - 1].pellets![pellet])) return NONE_HELD;
    return pelletRefusal(kind, pellet, own, ownGear);
  }

  skillRefusal(kind: number): Refusal | undefined {
    const price = skillPrice(kinds[kind - 1]);
    // A kind without a price for a skill gets the same refusal as a learned one, so neither is
    // marked as waiting. Otherwise the result is undefined once the price can be paid.
    return this.grades.own(kind)?.skill || !price ? 'Đã học kỹ năng này' : shortOf([price]);
  }

  figureOf(kind: number, star: number): Figure {
    return { ...gradeFigure(kind, star), flies: kind === WINGS ? LOWER : 0 };
  }

  // ---- presses

  /** One try at a kind's next star. Only with `tell` the player learns why not. */
  tryStar(kind: number, tell: boolean): boolean {
    // True means that the try was sent, not that it brought a star; that is known when `onUpLevel`
    // runs.
    if (!can(this.grades.raiseRefusal(kind), tell)) return false;
    this.proxy.toUpLevel(kind);
    return true;
  }

  /** The two pellets that a kind eats. */
  pelletsOf(kind: number): LineThing[] {
    const own = this.grades.own(kind);
    return kinds[kind - 1].pellets!.map((item, pellet) => ({
      // Its tip tells here how many were eaten.
      item: assign(Item.fromTypeId(item), { param1: WAIGUAN }),
      note: pellet ? `${own?.pellet2 ?? 0}/${godPelletCap(kind, ownGear)}` : String(own?.pellet1 ?? 0),
      waits: can(this.eatRefusal(kind, pellet)),
      // Checked again at the press, since the pack may have changed after the list was made. The
      // check also makes sure that there is a pellet to find.
      press: () => { if (can(this.eatRefusal(kind, pellet), 'tell')) Logics.itemLogic.useItem(Logics.itemLogic.getItemByType(item)!); },
    }));
  }

  /** The book of a kind's skill, which nobody needs twice. */
  private bookOf({ book, id }: Kind): Goods {
    // Having learned the skill is the first ground for refusal, and a book still in the pack the
    // second.
    const isLearned = Boolean(this.grades.own(id)?.skill);
    return {
      itemTypeId: book!,
      num: 1,
      most: 1,
      cells: 1,
      price: bookPrice,
      gate: { ...gateOf({ giftcondition: SILVER_CARD }, fullBookPrice)!, question: bookQuestion },
      refusal: isLearned ? 'Đã học' : heldAmount(book!) ? 'Đã có trong ba lô' : undefined,
      send: () => this.proxy.toBuyBook(id),
    };
  }

  private aboutOf(kind: number): string {
    const own = this.grades.own(kind);
    // A star without a row gives an empty object, and then the line about the next step is left
    // out.
    const { neednext } = gradeAt(kind, own?.star ?? 0) ?? {};
    // The attributes of the kinds follow one another, so kind 3 reads the one two places after
    // `ROLE_PROPERTY_WAIGUAN1`. Grade and gear are added up.
    const lift = this.totalsOf(kind).reduce((sum, total) => sum + total.getAttribute(PropertyEnum.ROLE_PROPERTY_WAIGUAN1 + kind - 1), 0);
    // Either line may be missing, and without both the text is empty.
    return [...(lift ? [`Tăng thuộc tính: ${percent(lift)}`] : []), ...(neednext ? [`Đến bậc kế còn cần khoảng ${neednext} Tinh Thạch`] : [])].join('<br/>');
  }

  private skillsOf(kind: number): LineSkill[] {
    const { skill } = kinds[kind - 1];
    const price = skillPrice(kinds[kind - 1]);
    const isActive = Boolean(this.grades.own(kind)?.skill);
    return [
      {
        id: skill!,
        isActive,
        waits: can(this.skillRefusal(kind)),
        note: isActive ? '' : 'Học',
        needDesc: isActive || !price ? '' : [`${price.item}*${price.num}`],
        ...(!isActive && {
          // Exists only while the skill is not learned, so a learned one offers nothing to press.
          learn: () => {
            if (can(this.skillRefusal(kind), 'tell')) once(() => this.proxy.toUpLevelSkill(kind));
          },
        }),
      },
    ];
  }
}

/**
 * `part` is the kind's id for plain gear and 10 more for gold: kind 2 has parts 2 and 12, which
 * keeps the two totals apart.
 */
function gearTotal(line: EquipLineName, [first, last]: readonly [number, number], part: number): GearTotal {
  return new GearTotal(line, { first, last }, part);
}

export const waiGuanModule = new WaiGuanModule();
