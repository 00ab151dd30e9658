import { Common } from '#game/Common';
import { ModuleEvent } from '#game/ModuleEvent';
import { BaseAttribute } from './BaseAttribute';

/** A total of totals, each under the function that it belongs to. */
export class AttributeAggregate extends BaseAttribute {
  /** The first total of each function. */
  readonly members: Record<number, BaseAttribute> = {};
  private readonly all = new Map<string, BaseAttribute>();

  /** Puts a total in, in place of the one that was there. A function may own several, told apart by `part`. */
  attributeChange(funID: number, total: BaseAttribute, part = 0): void {
    this.all.set(`${funID}.${part}`, total);
    if (part === 0) this.members[funID] = total;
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
