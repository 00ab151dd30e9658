import { equipParts } from '#game/net/ItemRecords';
import type { XByteArray } from '#game/net/XByteArray';
import type { GemInfo } from './Item';
import { ItemPosition } from './ItemPosition';

/**
 * The growth of one place to wear something. It belongs to the place, so a piece put there later takes it over; what
 * the numbers mean is the line's matter.
 */
export class EquipPartInfo {
  ucPlay = 0;
  param1 = 0;
  param2 = 0;
  param3 = 0;
  gems: Record<number, GemInfo> = {};
  /** Revelation gear: enchant progress by slot, and which slots are perfect. */
  shenqipro: Record<number, number> = {};
  shenqiproisMax: Record<number, number> = {};

  constructor(readonly part: number) {}

  /** What the server says of the place. Each line of revelation gear (`ucPlay`) fills three slots of its own. */
  take(ucPlay: number, param1: number, param2: number, param3: number): void {
    this.ucPlay = ucPlay;
    this.param1 = param1;
    this.param2 = param2;
    this.param3 = param3;
    if (this.part < ItemPosition.ITEMPOSITION_GODREVELATIONEOUIPB || this.part > ItemPosition.ITEMPOSITION_GODREVELATIONEOUIPE) return;
    for (const [k, param] of [param1, param2, param3].entries()) {
      const slot = 3 * (ucPlay - 1) + k + 1;
      this.shenqipro[slot] = Math.floor(param / 10);
      this.shenqiproisMax[slot] = param % 10;
    }
  }

  /** The own role's places. Several entries of one place gather in one record, which the list then holds for each. */
  static fromBytes(body: XByteArray): EquipPartInfo[] {
    const known = new Map<number, EquipPartInfo>();
    return equipParts.fields.parts.read(body).map(({ ucPlay, part, param1, param2, param3 }) => {
      const info = known.get(part) ?? new EquipPartInfo(part);
      known.set(part, info);
      info.take(ucPlay, param1, param2, param3);
      return info;
    });
  }
}
