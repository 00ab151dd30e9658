import { ItemConst } from '#game/items/ItemConst';
import { OPENS_AT, type ringBases, ringNames } from '#modules/dragonring/rings';
import { growthItems } from './itemtype.pills';
import type { RowFor, Rows } from './Tables';

/** The parts of the divine ring. */
export const rows: Rows<RowFor<typeof ringBases>> = Object.fromEntries(ringNames.map((_, i) => [i + 1, {
  id: i + 1, needitem: growthItems.ring, item: ItemConst.DRAGONRING_START + i, desc: i ? `${ringNames[i - 1]} đạt ${OPENS_AT} Sao để mở` : 'Mở cùng Nhẫn Thần',
}]));
