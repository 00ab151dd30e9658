import { Common } from '#game/Common';
import { ModuleEvent } from '#game/ModuleEvent';
import { CommandHandler } from '../CommandHandler';
import { Commands } from '../Commands';
import { comboDays, comboDaysList, comboFlags } from '../FeatureRecords';
import { privilegeInfo } from '../privilegeInfo';
import type { ValueOf } from '../record';
import type { XByteArray } from '../XByteArray';

export type ComboFlag = ValueOf<typeof comboFlags>['entries'][number];
export type ComboDays = ValueOf<typeof comboDays>;

/** Combinations of god equipment and the privileges they open. */
export class GodEquipActivationAction extends CommandHandler {
  readonly INTERESTING = [Commands.MSG_VALDTEQUAN];

  execute(command: number, body: XByteArray): void {
    if (command !== Commands.MSG_VALDTEQUAN) return;
    const { evtMgr } = Common;
    switch (body.readUint8()) {
      case 1: {
        const { entries } = comboFlags.read(body);
        evtMgr.dispatch(ModuleEvent.queryGodEquipActivation, byType(entries));
        evtMgr.dispatch(ModuleEvent.godEquipActivationInfo, privilegeInfo.fromBytes(entries.length, entries));
        break;
      }
      case 2: {
        const comboType = body.readInt32();
        const flag = body.readInt32();
        const slot = body.readInt32();
        evtMgr.dispatch(ModuleEvent.updateGodEquipActivation, { comboType, flag });
        evtMgr.dispatch(ModuleEvent.valdtequaninfo, comboType, flag, slot);
        break;
      }
      case 3: {
        const a = body.readInt32();
        const b = body.readInt32();
        evtMgr.dispatch(ModuleEvent.valdYbnum, a, body.readInt32(), b);
        break;
      }
      case 4: evtMgr.dispatch(ModuleEvent.queryGodEquipAttr, byType(comboDaysList.read(body))); break;
      case 5: evtMgr.dispatch(ModuleEvent.updateTypeGodEquipAttr, comboDays.read(body)); break;
      case 6: evtMgr.dispatch(ModuleEvent.TAOZHUANGYUANBAO, body.readInt32()); break;
    }
  }

  toQuery(): void {
    this.request(1);
  }

  toActivtion(a: number, b: number, c: number): void {
    this.request(2, a, b, c);
  }

  toqueryYb(type: number, kind: number): void {
    this.request(3, type, kind);
  }

  toQueryAttr(): void {
    this.request(4);
    this.request(6);
  }

  private request(act: number, ...values: number[]): void {
    this.send(Commands.MSG_VALDTEQUAN, (packet) => {
      packet.writeByte(act);
      for (const value of values) packet.writeInt32(value);
    });
  }
}

function byType<T extends { comboType: number }>(entries: readonly T[]): Record<number, T> {
  return Object.fromEntries(entries.map((entry) => [entry.comboType, entry]));
}
