/*
 * Keeps what the player's mounts have reached and offers it as two pages of one hub, by steps and
 * by stars. Presses go through the collections to the proxy; the server's answers come back
 * through the `on...` methods, which fill the collections and have the sums for suits published
 * afterwards. Which mount is ridden is not kept here but in `Logics.rideLogic`, shared with the
 * windows of looks. Saddles are raised by `forging` and `grading`, which the step page only shows.
 */
import { OTHERSYSTEMTYPE } from '#game/activity/activityKinds';
import { Common } from '#game/Common';
import { Followed } from '#game/data/Followed';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { equipLines } from '#game/items/equipLines';
import { GearTotal } from '#game/items/GearTotal';
import { Item } from '#game/items/Item';
import { wornSet } from '#game/items/itemSums';
import { firstPieceOf } from '#game/items/places';
import { suits } from '#game/items/suits';
import { Logics } from '#game/Logics';
import { Collected, Sum } from '#game/looks/Collected';
import type { CollectionForm, Owned } from '#game/looks/collection';
import type { LineSkill, LineThing, LookLine } from '#game/looks/LookLine';
import { Pellets } from '#game/looks/Pellets';
import { inSaddle } from '#game/looks/Showcase';
import { starSkills } from '#game/looks/starSkills';
import { hub } from '#game/module/hub';
import { ModuleBase } from '#game/module/ModuleBase';
import { ModuleEvent } from '#game/ModuleEvent';
import { StringUtils } from '#game/utils/StringUtils';
import { MountCharge } from './MountCharge';
import { COMMON_SKILL, mountLevels, mountPellets, type MountRow, mountSkills, mountStars, mountSteps } from './mounts';
import { RideProxy } from './RideProxy';
import { forging, grading } from './saddles';

const { EXPLICIT_RIDE } = GameFunNumber;
/** The row of `equiplinkmask` that tells where mount gear is found. */
const SADDLE_WAYS = 15;
const TEXTS = { step: 'Bậc %1/%2', inStep: 'Bậc %1', shown: 'Đang hiện' };

const headOf = (id: number): string => `ride/img_zq_tx_${id}.png`;

/** How far a mount is, below its name. */
function noteOf(collected: Collected<MountRow, Owned>, id: number, text: string): string {
  const own = collected.own(id);
  return own ? StringUtils.format(text, own.star) + (collected.next(id) ? '' : ' · Max') : '';
}

/** Mounts: their steps and stars, the pellets that they eat, and which one is ridden. */
export class RideModule extends ModuleBase {
  protected override readonly icon = EXPLICIT_RIDE;
  readonly proxy = new RideProxy(this);
  readonly steps = this.collect(mountSteps, 0, (mount) => this.proxy.toUpStep(mount));
  readonly stars = this.collect(mountStars, 1, (mount) => this.proxy.toUpStar(mount));
  readonly pellets = new Pellets(mountPellets, { joins: 'role', id: EXPLICIT_RIDE, part: 2 });

  readonly saddles = new GearTotal('isRidingEquip', undefined, 3);

  readonly charge = new MountCharge();
  /** By mount, the place of the skill that shows. */
  private readonly shownSkill: Record<number, number> = {};
  /**
   * Connects `onSkill`, which reports a change, with `skillsOf`, whose readers are then worked out
   * again.
   */
  private readonly followed = new Followed<'shown'>();

  /**
   * Takes `steps` and `pellets` as values, so it must stand below them: fields are filled from top
   * to bottom. What is behind an arrow is looked up at each use.
   */
  private readonly stepPage: LookLine = {
    name: 'Thú Cưỡi', scene: 'stable', stars: { growing: 'Tăng Bậc' }, collected: this.steps, pellets: this.pellets,
    gear: () => forging.positions.map((position) => this.saddleAt(position)),
    figureOf: (id) => ({ code: 2, id }), ridden: { of: inSaddle },
    aboutOf: (id) => (this.steps.own(id) ? StringUtils.format(TEXTS.step, this.steps.own(id)!.star, this.steps.top(id)) : ''),
    list: { noteOf: (id) => noteOf(this.steps, id, TEXTS.inStep), headOf },
    // The same skill for each mount; it is active as soon as steps or a set of gear give it a
    // level.
    skillsOf: () => [{ id: COMMON_SKILL, isActive: this.commonLevel > 0, level: this.commonLevel }],
  };
  private readonly starPage: LookLine = {
    name: 'Thú Cưỡi',
    scene: 'stable',
    stars: { beginWithTwo: true },
    collected: this.stars,
    figureOf: (id) => ({ code: 2, id }),
    ridden: { of: inSaddle },
    list: { noteOf: (id) => noteOf(this.stars, id, '%1★'), headOf },
    skillsOf: (id) => this.skillsOf(id),
  };

  readonly hub = hub(EXPLICIT_RIDE, [
    {
      name: 'Tăng Bậc',
      page: 'common.LineView',
      data: this.stepPage,
      // Everything that can be raised from this page lights its dot, gear included; the page of
      // stars answers for stars alone.
      dot: () => this.pellets.ready || this.steps.ready().length > 0 || forging.waiting().length > 0 || grading.waiting().length > 0,
    },
    { name: 'Tăng Sao', page: 'common.LineView', data: this.starPage, dot: () => this.stars.ready().length > 0 },
  ]);

  override initModule(): void {
    super.initModule();
    // The gear's grades are asked for by this module's proxy, which `grading` gets here; it must
    // be set before a grade is raised.
    grading.ask = (position) => this.proxy.toPartColorUp(position);
  }

  protected override registerUI(): void {
    this.hub.register('ride.RideDialog');
    Logics.rideLogic.addStable({ name: 'Thú Cưỡi', hasMount: () => Object.keys(this.steps.owned).length > 0 });
  }

  override loginOk(): void {
    this.saddles.dataChanged();
    for (const collected of [this.steps, this.stars]) collected.renew();
    this.proxy.queryUpStarInfo();
  }

  /** The level of the skill that all mounts have together: their steps raise it, and a whole set of gear. */
  get commonLevel(): number {
    const { first, last } = equipLines.isRidingEquip;
    const bySet = suits.row(wornSet(first, last))?.num2_3 ?? 0;
    return bySet + this.steps.listed().reduce((sum, { id }) => {
      const own = this.steps.own(id);
      return sum + ((own && mountLevels.row(100 * id + own.star)?.addlev) ?? 0);
    }, 0);
  }

  // ---- what the server tells; of mounts that no table has nothing is kept

  /** Many mounts come in several lists. */
  onMounts(worn: number, mounts: readonly { id: number; step: number; star: number; skill: number }[]): void {
    // One that was chosen among the looks or swords is told there.
    if (worn) Logics.rideLogic.onRiding(worn);
    // Asked for here, too, since an empty list calls none of the methods below that would publish.
    this.soon(this.publish);
    for (const { id, step, star, skill } of mounts) {
      this.onUpStep(id, step);
      this.onUpStar(id, star);
      this.onSkill(id, skill);
    }
  }

  /**
   * The answer names only the mount, so its beginning is worked out here: step 0, and the star
   * that its form begins with, which for a legend is 2. Both collections get it, since a mount is
   * owned on both pages at once.
   */
  onActive(id: number): void {
    this.onUpStep(id, 0);
    const row = mountStars.rows.row(id);
    this.onUpStar(id, (row && mountStars.from?.(row)) ?? 0);
  }

  onUpStep(id: number, star: number): void {
    // A number that the table does not have is passed over, so the mounts behind it in the list
    // are still read.
    if (mountSteps.rows.row(id)) this.steps.put(id, { star });
    this.soon(this.publish);
  }

  onUpStar(id: number, star: number): void {
    // Stored before the best star is looked for below, so that this one counts, too.
    if (mountStars.rows.row(id)) this.stars.put(id, { star });
    this.soon(this.publish);
    // Events ask how far the best one is.
    Logics.funnyActLogic.systemInfoDeal(OTHERSYSTEMTYPE.RIDELEVEL, Math.max(0, ...Object.values(this.stars.owned).map((own) => own.star)));
  }

  onSkill(mount: number, place: number): void {
    this.shownSkill[mount] = place;
    this.followed.changed('shown');
  }

  onPartColorUp(position: number, grade: number): void {
    // Places that have no grades are ignored.
    if (grading.positions.includes(position)) Logics.partLogic.setSlot(position, { param2: grade });
  }

  onRiding(mount: number): void {
    Logics.rideLogic.onRiding(mount);
    // With 0 no mount is chosen any more, and there is nothing to get on.
    if (mount) Logics.rideLogic.upMount();
    // The records of looks tell which mount is ridden, too.
    Common.evtMgr.dispatch(ModuleEvent.toquery_hxupdainfo);
  }

  // ----

  /** Suits count all that a mount gives: by its step, and by its star. */
  private publish(): void {
    // A mount may have a total in one collection and not yet in the other; the missing one is
    // skipped. With 100 attack by its step and 50 by its star, suits count 150. The whole record
    // is replaced each time, so nothing old stays in it.
    const { stars, steps } = this;
    const give = (id: number) => new Sum((total) => { for (const one of [steps.totals[id], stars.totals[id]]) if (one) total.addTotal(one); });
    Logics.commonLogic.rideSkins = Object.fromEntries(Object.keys(stars.owned).map((id) => [id, give(Number(id))]));
  }

  /**
   * `part` keeps the two collections and the pellets apart under one function number: 0, 1 and 2.
   * The callbacks may name `collected` before it is assigned, since they run only later.
   */
  private collect(form: CollectionForm<MountRow, Owned>, part: number, grow: (mount: number) => void): Collected<MountRow, Owned> {
    const collected: Collected<MountRow, Owned> = new Collected(form, {
      // The first raise on either page gets the mount; only an owned one grows in the way of that
      // page.
      raise: (mount) => (collected.own(mount) ? grow(mount) : this.proxy.toActive(mount)),
      wear: (mount) => this.proxy.toRide(mount),
      worn: () => Logics.rideLogic.unrealType,
    }, { joins: 'role', id: EXPLICIT_RIDE, part });
    return collected;
  }

  /** A piece leads to its growth, an empty place to where such pieces are found. */
  private saddleAt(position: number): LineThing {
    // An empty place shows the first piece made for it as a sample, without a level.
    const item = Logics.itemLogic.itemEquip.get(position);
    const level = forging.level(position);
    return {
      item: item ?? Item.fromTypeId(firstPieceOf(position)),
      isSample: !item,
      note: item && level ? `+${level}` : '',
      waits: forging.can(position) || grading.can(position),
      press: () => (item ? Common.dlgMgr.openByName('ride', 'EquipOptDialog', position) : Common.dlgMgr.openByName('ride', 'EquipRelatedDialog', SADDLE_WAYS)),
    };
  }

  private skillsOf(mount: number): LineSkill[] {
    // Tells whoever works out the page that it depends on the shown skill; without this it would
    // not change after `onSkill`.
    this.followed.read('shown');
    // Places count from 1 and `i` from 0, so the first skill is asked for as 1. A skill that is
    // not yet active cannot be chosen and stays as it is.
    return starSkills(mountSkills(mount), this.stars.own(mount)?.star).map((skill, i) => (!skill.isActive ? skill : {
      ...skill, note: this.shownSkill[mount] === i + 1 ? TEXTS.shown : '', show: () => this.proxy.toActiveExplicitSkills(mount, i + 1),
    }));
  }
}

export const rideModule = new RideModule();
