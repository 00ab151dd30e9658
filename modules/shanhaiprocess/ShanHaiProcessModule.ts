import { assign } from '#engine/assign';
import { Common } from '#game/Common';
import { BaseAttribute } from '#game/data/BaseAttribute';
import { conditionRows } from '#game/data/conditions';
import { GameFunNumber as F } from '#game/data/GameFunNumber';
import { PropertyEnum } from '#game/data/PropertyEnum';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { Dots } from '#game/module/Dots';
import { ModuleBase } from '#game/module/ModuleBase';
import { ModuleEvent } from '#game/ModuleEvent';
import { once } from '#game/net/once';
import type { ValueOf } from '#game/net/record';
import { isNoticeable } from '#game/player/PlayerLogic';
import { can, type Refusal } from '#game/shop/costs';
import {
  bitFor,
  GROUPS,
  groupOf,
  isTaken,
  type Masks,
  type Month,
  monthAt,
  noMasks,
  placeIn,
  type SeasonTask,
  stars,
  tasks,
  titleOf,
} from '#game/activity/mountainSeaSeason';
import { ShanHaiProcessEName } from './ShanHaiProcessEName';
import { ShanHaiProcessProxy } from './ShanHaiProcessProxy';
import type { processState } from '#game/net/ShanHaiProcessRecords';
import { ShanHaiProcessStringTable as T } from './ShanHaiProcessStringTable';

/** What the stars of the season bring. It counts in the mountain-sea alone, and is in no other total. */
class ShanHaiProcessAttr extends BaseAttribute {
  star = 0;

  override calcAttribute(): void {
    const { atk = 0, def = 0, life = 0 } = stars.row(this.star) ?? {};
    this.addValue(PropertyEnum.PROPERTY_ATK, atk);
    this.addValue(PropertyEnum.PROPERTY_PHYDEF, def);
    this.addValue(PropertyEnum.PROPERTY_LIFE, life);
  }
}

const SHOWN_AFTER_MS = 100;
/** The type of conditions that ask for fights against a kind of bosses. */
const OF_BOSSES = 45;

/** The mountain-sea season: a month in which tasks bring points, and points stars. */
export class ShanHaiProcessModule extends ModuleBase {
  readonly proxy = new ShanHaiProcessProxy(this);
  readonly shanhaiProAttr = new ShanHaiProcessAttr();
  masks: Masks = noMasks();
  /** As it was when the change of its power was last looked at. */
  private before = [0, 0, 0, 0];

  override readonly dots = new Dots(F.SHANHAIPROCESS, {
    star: () => can(this.starRefusal()),
    // Points are good for nothing at the last star.
    tasks: () => (stars.row(this.star + 1) ? this.tasks().filter((task) => this.checkCanGain(task) && !this.checkHasGain(task)).map(({ id }) => id) : []),
  }, ShanHaiProcessEName.updateBubble);

  get star(): number { return this.shanhaiProAttr.star; }
  get processValue(): number { return Logics.commonLogic.shanhaiprovalue; }

  get month(): Month { return monthAt(Common.timMgr.serverTime, Common.timMgr.serverTimeZone); }

  protected override registerEvent(): void {
    this.shanhaiProAttr.on('AttribDirty', this, this.onPower);
    this.listen(ModuleEvent.bosskillnum, (kind, fights) => { Logics.commonLogic.bossFightNum = { ...Logics.commonLogic.bossFightNum, [kind]: fights }; });
    this.askAfterKills(this.askFights);
  }

  override loginOk(): void { this.askFights(); }

  /** How often the player has fought the bosses that the tasks ask for. */
  private askFights(): void {
    const conditions = this.tasks().map(({ condition }) => conditionRows.row(condition)!);
    for (const kind of new Set(conditions.flatMap(({ type, param1 }) => (type === OF_BOSSES && param1 ? [param1] : []))))
      Game.commander.fightboss.queryBossKillNumTotal(kind);
  }

  protected override newDay(): void {
    this.dots.dataChanged();
    this.proxy.toQueryInfo();
  }

  override onMapChanged(): void {
    this.showTitle();
  }

  /** All whose condition is known; of one group, or all of them in order. */
  tasks(group?: number): SeasonTask[] {
    return tasks
      .rows()
      .filter(
        ({ id, condition }) =>
          (group === undefined ? (GROUPS as readonly number[]).includes(groupOf(id)) : groupOf(id) === group) && conditionRows.row(condition) !== undefined,
      );
  }

  checkHasGain({ id }: SeasonTask): boolean {
    return isTaken(this.masks, groupOf(id), placeIn(id));
  }

  isItsDay({ needday = 0 }: SeasonTask): boolean {
    return needday <= this.month.day;
  }

  /** Whether its condition is met and its day has come, be it taken or not. */
  checkCanGain(task: SeasonTask): boolean {
    return this.isItsDay(task) && Logics.commonLogic.isCompeletVL(task.condition);
  }

  starRefusal(): Refusal | undefined {
    const next = stars.row(this.star + 1);
    return next && this.processValue >= next.needpoint ? undefined : T.tooFew;
  }

  raise(): void {
    if (can(this.starRefusal(), 'tell')) once(() => this.proxy.toUplev());
  }

  // ---- what the server tells

  onState({ star, points, basePower, ...masks }: ValueOf<typeof processState>): void {
    this.masks = masks;
    Logics.commonLogic.shanhaiProBaseFightPower = basePower;
    // Also when it is 0: the season may have ended while the line was down.
    this.setStar(star);
    this.before = this.values;
    this.setPoints(points);
  }

  onRaised(star: number, points: number): void {
    if (star !== this.star) {
      this.setStar(star);
      Common.timMgr.setTimeout(this, this.showGain, SHOWN_AFTER_MS);
    }
    this.setPoints(points);
  }

  onAward(group: number, index: number, mask: number, points: number): void {
    const place = bitFor(group, index);
    if (place) this.masks = { ...this.masks, [place.mask]: mask };
    this.setPoints(points);
  }

  private setPoints(points: number): void {
    Logics.commonLogic.shanhaiprovalue = points;
    this.dots.dataChanged();
    Common.evtMgr.dispatch(ShanHaiProcessEName.updateBubble);
  }

  private setStar(star: number): void {
    const { shanhaiProAttr } = this;
    const isNew = star !== this.star || Logics.commonLogic.shanhaiProAttr !== shanhaiProAttr;
    if (!isNew) return;
    shanhaiProAttr.star = star;
    assign(Logics.commonLogic, {
      shanhaiProAttr,
      shanhaiProPre: stars.row(star)?.fppercent ?? 0,
      shanhaiProLevel: star,
      shanhaiTitleLevel: titleOf(star),
    });
    shanhaiProAttr.dataChanged();
    this.showTitle();
  }

  private onPower(): void {
    Common.evtMgr.dispatch(ModuleEvent.player_property_change, F.SHANHAIPROCESS);
  }

  /** In the mountain-sea the season's title stands on the player's name, elsewhere the realm. */
  private showTitle(): void {
    const plate = Logics.storyLogic.player?.actor2dName;
    if (!plate) return;
    if (Logics.mapLogic.isInshanhai()) plate.setShanHaiTitle(Logics.commonLogic.shanhaiTitleLevel);
    // Also without a realm: the title goes with it.
    else plate.realm = Logics.commonLogic.realmlevel;
  }

  private get values(): number[] {
    const { atk, def, life, fightPower } = this.shanhaiProAttr;
    return [atk, def, life, fightPower];
  }

  private showGain(): void {
    if (!Logics.mapLogic.isInshanhai()) return;
    const { before, values } = this;
    this.before = values;
    if (isNoticeable(before[3], values[3])) Logics.messageLogic.showCombatPower(values[3], before[3], values.slice(0, 3).map((value, i) => value - before[i]));
  }
}

export const module = new ShanHaiProcessModule();
