import { assign } from '#engine/assign';
import { StringTable } from '#game/data/StringTable';
import { type AwakeningData, awakeningWith } from '#game/items/Awakening';
import { Item } from '#game/items/Item';
import { ProfileConst } from '#game/player/ProfileConst';
import { activationPower, realmPower } from '#game/ui/tips/item/parts/awakened';
import { percent } from '#game/utils/StringsCommonUtils';

/** The piece as it will be: its tip tells what a row gives. */
export function awakened({ item, info }: AwakeningData): Item {
  return assign(Item.fromTypeId(item.itemTypeId), { position: item.position, param0: info });
}

export const awakeningPower = (data: AwakeningData): number => {
  const piece = awakened(data);
  return (piece.isRealmEquip() ? realmPower(piece) : activationPower(piece)) ?? 0;
};

/** What a row gives: the value, then the share of the piece's own. */
export function awakeningGains({ item, info }: AwakeningData): [value: string, share: string] {
  const gain = awakeningWith(info.needitem ?? 0)?.gainOf(info);
  if (!gain) return ['', ''];
  return [
    ProfileConst.gainText([gain.type, gain.value]),
    gain.share ? `Thuộc tính ${info.equippositionname ?? StringTable.EQUIP_POSITION_NAME[item.equipposition]} +${percent(gain.share)}` : '',
  ];
}
