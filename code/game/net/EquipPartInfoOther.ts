import { EquipPartInfo } from '#game/items/EquipPartInfo';
import { Logics } from '#game/Logics';
import { otherEquipParts } from './OtherRecords';
import type { XByteArray } from './XByteArray';

/** The growth of another player's places; the profile logic keeps a record for each. */
export class EquipPartInfoOther extends EquipPartInfo {
  /** Reads the list behind the player's id. */
  static override fromBytes(body: XByteArray, playerId = 0): EquipPartInfoOther[] {
    const { info } = Logics.profileLogic.getotherPlayerequipPart(playerId);
    const { ucPlay, parts } = otherEquipParts.read(body);
    return parts.map(({ part, param1, param2, param3 }) => {
      const one = info[part] ?? new EquipPartInfoOther(part);
      one.take(ucPlay, param1, param2, param3);
      info[part] = one;
      return one;
    });
  }
}
