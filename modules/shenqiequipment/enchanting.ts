import type { Growth } from '#game/items/growthSteps';
import { ItemConst } from '#game/items/ItemConst';
import { enchants, type ItemTypeRow } from '#game/items/itemTables';
import type { Cost } from '#game/shop/costs';
import { StringUtils } from '#game/utils/StringUtils';
import { ShenQiEquipmentStringTable as T } from './ShenQiEquipmentStringTable';

const SLOTS = ItemConst.SHENQI_FULING_MAXNUM;

/** The slot that a place works at: the first that is not perfect, 0 when all are. */
export function openSlot({ shenqiproisMax = {} }: Growth): number {
  for (let slot = 1; slot <= SLOTS; slot++) if (!shenqiproisMax[slot]) return slot;
  return 0;
}

/** What the next try costs: a full slot is made perfect. */
export function enchantPrice(position: number, growth: Growth): Cost[] {
  const slot = openSlot(growth);
  const row = enchants.row(100 * position + slot);
  if (!slot || !row) return [];
  const isFull = (growth.shenqipro?.[slot] ?? 0) >= (row.maxprogess ?? 0);
  const [item = 0, num = 0] = isFull ? [row.perfectneeditem, row.perfectneednum] : [row.needitem, row.needitemnum];
  return item && num ? [{ item, num }] : [];
}

/** Why a place cannot be enchanted, whatever it costs. */
export function enchantRefusal(position: number, growth: Growth, worn: ItemTypeRow | undefined): string | undefined {
  if (!worn) return T.notWorn;
  const row = enchants.row(100 * position + openSlot(growth));
  if (!row) return 'Phụ Linh đã hoàn mỹ';
  const { needrank = 0 } = row;
  return (worn.rank ?? 0) < needrank ? StringUtils.format(T.placeOpensAt, needrank) : undefined;
}
