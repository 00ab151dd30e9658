import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { can, costs, type Refusal, shortOf } from '#game/shop/costs';
import { equipLines } from './equipLines';
import { askedFor, type Gear, growthRefusal, type GrowthStep, gainsOf } from './growthSteps';

const none = { param1: 0, param2: 0 };

/** The player's own gear. */
export const ownGear: Gear = {
  growth: (position) => Logics.partLogic.getEquipPart(position) ?? none,
  worn: (position) => Logics.itemLogic.itemEquip.get(position)?.typeData,
};

/** What the places have grown gives the worn pieces, by some steps. */
export const ownGains = (positions: Iterable<number>, steps: readonly GrowthStep[]): ReturnType<typeof gainsOf> => gainsOf(ownGear, positions, ({ rows }, key) => rows.row(key), steps);

/**
 * A step of a line as its module uses it:
 *
 *     readonly star = new SlotStep(growthSteps.iceSnowStar);
 *     override readonly dots = new Dots(GameFunNumber.ICESNOWEQUIP, { star: () => this.star.waiting() }, IceSnowEName.dots);
 *     raise(position: number): void { this.star.raise(position); }
 */
export class SlotStep<Row extends object = object> {
  constructor(readonly step: GrowthStep<Row>) {}

  get positions(): number[] {
    const { first, last } = equipLines[this.step.line];
    return Array.from({ length: last - first + 1 }, (_, i) => first + i);
  }

  level(position: number): number {
    return ownGear.growth(position)[this.step.level];
  }

  /** The row of a place, so many levels above its present one; nothing beyond the top. */
  row(position: number, above = 0): Row | undefined {
    return this.step.rows.row(this.step.key(position, this.level(position) + above));
  }

  /** Why a place cannot be raised now. */
  refusal(position: number): Refusal | undefined {
    const next = this.row(position, 1);
    return growthRefusal(this.step, next, position, ownGear) ?? shortOf(costs(next));
  }

  can(position: number, tell = false): boolean {
    return can(this.refusal(position), tell);
  }

  /** The places that can be raised now: what red dots count. */
  waiting(): number[] {
    return this.positions.filter((position) => this.can(position));
  }

  /** Asks for the next level, unless something speaks against it; with `tell` the player learns what. */
  raise(position: number, tell = true): boolean {
    if (!this.can(position, tell)) return false;
    Game.commander.item.sendMsgEquip11Params(this.step.act, ...askedFor(this.step, position));
    return true;
  }
}
