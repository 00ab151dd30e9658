import { BaseAttribute } from '#game/data/BaseAttribute';
import { Followed } from '#game/data/Followed';
import { GameFunNumber as F } from '#game/data/GameFunNumber';
import { Dots } from '#game/module/Dots';
import { ModuleBase } from '#game/module/ModuleBase';
import { ModuleEvent } from '#game/ModuleEvent';
import { once } from '#game/net/once';
import type { ValueOf } from '#game/net/record';
import { can } from '#game/shop/costs';
import { flyGains, type flyState, MOST_TIMES } from './points';
import { RealmFlyProxy } from './RealmFlyProxy';
import { RealmflyStringTable } from './RealmflyStringTable';

const none = [0, 0, 0, 0, 0];
const sum = (points: readonly number[]): number => points.reduce((all, one) => all + one, 0);

class RealmflyAttribute extends BaseAttribute {
  constructor() {
    super(true, { joins: 'role', id: F.REALMFLY });
  }

  override calcAttribute(): void {
    for (const [type, value] of flyGains(realmFlyModule.getBaseAttr(), realmFlyModule.Distribution)) this.addValue(type, value);
  }
}

/** Ascension points, which the player spreads over five attributes, numbered from 1: first as a plan, then for good or until he takes them back. */
export class RealmFlyModule extends ModuleBase {
  readonly proxy = new RealmFlyProxy(this);
  readonly attribute = new RealmflyAttribute();
  override readonly dots = new Dots(F.REALMFLY, { points: () => this.unspent > 0 });
  /** Spent, and planned besides. */
  Distribution: readonly number[] = none;
  WillDistribution: readonly number[] = none;
  distributionPoint = 0;
  private base = 0;
  private readonly points = new Followed<'points'>();

  protected override registerEvent(): void {
    // Realms bring points.
    this.listen(ModuleEvent.realmchange, () => this.proxy.toQueryInfo());
  }

  override loginOk(): void {
    this.proxy.toQueryInfo();
  }

  onState({ base, free, spent }: ValueOf<typeof flyState>): void {
    this.base = base;
    this.distributionPoint = free;
    this.Distribution = spent;
    this.WillDistribution = none;
    this.attribute.dataChanged();
    this.points.changed('points');
  }

  getBaseAttr(): number {
    this.points.read('points');
    return this.base;
  }

  /** Free points, also those that are only planned. */
  private get unspent(): number {
    this.points.read('points');
    return this.distributionPoint;
  }

  /** What the plan leaves to spend. */
  getCanDis(): number {
    return this.unspent - sum(this.WillDistribution);
  }

  getAttrNumBytype(type: number): number {
    return this.getBaseAttr() + this.Distribution[type - 1];
  }

  /** An attribute as the plan makes it. */
  planned(type: number): number {
    return this.getAttrNumBytype(type) + this.WillDistribution[type - 1];
  }

  /** Where its slider ends: further than the rules let it come only when it stands there already. */
  getTotalPointbytype(type: number): number {
    return Math.max(MOST_TIMES * this.getBaseAttr(), this.getAttrNumBytype(type));
  }

  /** Plans an attribute's value: never less than was spent on it, nor more than the free points allow. */
  plan(type: number, value: number): void {
    const had = this.WillDistribution[type - 1];
    const least = this.getAttrNumBytype(type);
    const most = Math.min(this.getTotalPointbytype(type), least + had + this.getCanDis());
    const will = Math.max(0, Math.min(value, most) - least);
    if (will === had) return;
    this.WillDistribution = this.WillDistribution.with(type - 1, will);
    this.points.changed('points');
  }

  /** What was planned and not sent is forgotten. */
  dropPlan(): void {
    this.WillDistribution = none;
    this.points.changed('points');
  }

  toDistribute(): void {
    if (can(this.getCanDis() < 0 ? RealmflyStringTable.tooFewPoints : undefined, 'tell')) once(() => this.proxy.toDistribution(this.WillDistribution));
  }

  toReset(): void {
    once(() => this.proxy.toReset());
    // It has no answer of its own.
    this.proxy.toQueryInfo();
  }
}

export const realmFlyModule: RealmFlyModule = new RealmFlyModule();
