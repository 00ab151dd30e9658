import { Common } from '#game/Common';
import { ModuleEvent } from '#game/ModuleEvent';
import { BaseAttribute } from './BaseAttribute';

/** A total of totals, each under the function that it belongs to. */
export class AttributeAggregate extends BaseAttribute {
  /** All that each function gives. */
  readonly members: Record<number, Together> = {};
  private readonly all = new Map<string, BaseAttribute>();

  /** Puts a total in, in place of the one that was there. A function may own several, told apart by `part`. */
  attributeChange(funID: number, total: BaseAttribute, part = 0): void {
    this.all.set(`${funID}.${part}`, total);
    const together = (this.members[funID] ??= new Together());
    together.parts.set(part, total);
    together.dataChanged();
    this.dataChanged(funID);
    Common.evtMgr.dispatch(ModuleEvent.ATTRIBUTEMAP, this.members, funID);
  }

  override calcAttribute(): void {
    for (const member of this.all.values()) this.addMember(member);
  }

  protected addMember(member: BaseAttribute): void {
    this.addTotal(member);
  }
}

/** The totals of one function, by their parts. */
class Together extends BaseAttribute {
  readonly parts = new Map<number, BaseAttribute>();

  override calcAttribute(): void {
    for (const total of this.parts.values()) this.addTotal(total);
  }
}
