/*
 * Asks for the state of god equipment combinations, activates them, and turns the answers into
 * events. Lists are keyed by `comboType` before they go out, while single changes are sent as they
 * come, so listeners can patch what the list gave them. Requests carry their values as 32-bit
 * integers, the same width the numeric answers are read with.
 */
import { Common } from '#game/Common';
import { ModuleEvent } from '#game/ModuleEvent';
import { Commands } from '#game/net/Commands';
import { type Answers, byAct, FeatureHandler, gives, tells } from '#game/net/FeatureHandler';
import { comboDays, comboDaysList, comboFlags } from '#game/net/FeatureRecords';
import { privilegeInfo } from '#game/net/privilegeInfo';
import { int32, times, type ValueOf } from '#game/net/record';

/**
 * The type of one element of the `entries` list, taken from the record so that the two stay in
 * step.
 */
export type ComboFlag = ValueOf<typeof comboFlags>['entries'][number];
export type ComboDays = ValueOf<typeof comboDays>;

/** Combinations of god equipment and the privileges they open. */
export class GodEquipActivationAction extends FeatureHandler {
  protected readonly answers: Answers = {
    [Commands.MSG_VALDTEQUAN]: byAct({
      1: gives(comboFlags, ({ entries }) => {
        // The same entries feed two events: one gets them keyed by type, the other in the form
        // `privilegeInfo` builds.
        Common.evtMgr.dispatch(ModuleEvent.queryGodEquipActivation, byType(entries));
        Common.evtMgr.dispatch(ModuleEvent.godEquipActivationInfo, privilegeInfo.fromBytes(entries.length, entries));
      }),
      2: gives(times(3, int32), ([comboType, flag, slot]) => {
        // This event leaves out the slot; the one after it carries all three numbers.
        Common.evtMgr.dispatch(ModuleEvent.updateGodEquipActivation, { comboType, flag });
        Common.evtMgr.dispatch(ModuleEvent.valdtequaninfo, comboType, flag, slot);
      }),
      3: gives(times(3, int32), ([a, b, c]) => Common.evtMgr.dispatch(ModuleEvent.valdYbnum, a, c, b)),
      4: gives(comboDaysList, (days) => Common.evtMgr.dispatch(ModuleEvent.queryGodEquipAttr, byType(days))),
      5: tells(comboDays, ModuleEvent.updateTypeGodEquipAttr),
      6: tells(int32, ModuleEvent.TAOZHUANGYUANBAO),
    }),
  };

  toQuery(): void {
    this.askCombo(1);
  }

  toActivtion(a: number, b: number, c: number): void {
    this.askCombo(2, a, b, c);
  }

  /**
   * The answer to act 3 passes its second and third numbers on in exchanged order: 1, 2, 3 reaches
   * listeners as 1, 3, 2.
   */
  toqueryYb(type: number, kind: number): void {
    this.askCombo(3, type, kind);
  }

  /**
   * Sends two requests, as the days of the combinations and the number under act 6 are answered
   * separately.
   */
  toQueryAttr(): void {
    this.askCombo(4);
    this.askCombo(6);
  }

  /**
   * Writes the act as a byte and each value as an int32, so values beyond 32 bits do not fit.
   */
  private askCombo(act: number, ...values: number[]): void {
    this.send(Commands.MSG_VALDTEQUAN, (packet) => {
      packet.writeByte(act);
      for (const value of values) packet.writeInt32(value);
    });
  }
}

/**
 * Types 2 and 5 become an object with the keys 2 and 5. If a type occurs twice the later entry
 * wins, and an empty list gives an empty object.
 */
function byType<T extends { comboType: number }>(entries: readonly T[]): Record<number, T> {
  return Object.fromEntries(entries.map((entry) => [entry.comboType, entry]));
}
