import { BaseAttribute } from '#game/data/BaseAttribute';
import { Logics } from '#game/Logics';
import { type EquipLine, equipLines, type EquipLineName, mainAttribute } from './equipLines';
import { setGainsOf, stepsOf } from './growthSteps';
import { ownGains, ownGear } from './SlotStep';

interface Extras {
  /** Raises what the pieces alone give. */
  percent?(total: BaseAttribute): void;
  /** What the line has besides: levels of its own, pills, skills. */
  more?(total: BaseAttribute): void;
}

/**
 * What a line of gear gives, all of it or some of its places: the worn pieces, their sets, what the places have grown, and what
 * the line has besides.
 */
export class GearTotal extends BaseAttribute {
  readonly positions: readonly number[];

  /** Totals of one line are told apart by `part`. */
  constructor(private readonly name: EquipLineName, private readonly places: { first: number; last: number } = equipLines[name], part = 0, private readonly extras: Extras = {}) {
    super(true, { joins: 'role', id: (equipLines[name] as EquipLine).fn!, part });
    this.positions = Array.from({ length: places.last - places.first + 1 }, (_, i) => places.first + i);
  }

  override calcAttribute(): void {
    const { isMainOnly, sets, sum }: EquipLine = equipLines[this.name];
    const { first, last } = this.places;
    for (const position of this.positions) {
      const piece = Logics.itemLogic.itemEquip.get(position);
      if (piece && isMainOnly) this.addValue(mainAttribute(position), piece.getPropertyBase());
      else if (piece) this.addTotal(piece);
    }
    this.extras.percent?.(this);
    for (const [type, value] of setGainsOf(ownGear, sets?.filter((set) => set.first >= first && set.last <= last))) this.addValue(type, value);
    // Some steps are part of what a piece gives by itself.
    this.addPropertyByObject(ownGains(this.positions, stepsOf(this.name).filter(([step]) => !(sum as readonly string[]).includes(step)).map(([, step]) => step)));
    this.extras.more?.(this);
  }
}
