import { equipLines } from '#game/items/equipLines';
import { between } from '#game/items/places';
import type { GrowingLine } from '../gearLines';
import { bodySet } from '../bodySets';

const line_ = equipLines.isJinShenSpecialEquip;

/** Each body has four pieces of its own, which fall in every rank; all else that it wears is ordinary gear. */
export const line: GrowingLine = {
  fun: 'JINSHENEQUIP', level: 1, facts: { name: 'Thanh Long Kim Thân', opentype: 3, openparam: 1, error: 'Cần 1 Chuyển mới mở Thanh Long Kim Thân' },
  subs: Object.fromEntries([2, 3, 4].map((rebirth) => {
    const name = line_.pages.titles[rebirth - 1];
    return [`JINSHENEQUIP${rebirth - 1}`, { name, opentype: 3, openparam: rebirth, error: `Cần ${rebirth} Chuyển mới mở ${name}` }];
  })),
  places: between(line_).filter((position) => !line_.takes(position)),
  words: 'Tâm Cốt Huyết Hồn', whose: line_.pages.names, ranks: 'Phàm, Linh, Bảo, Tiên, Thánh, Thần', about: 'Mặc cho một người đứng im, nên chẳng bao giờ sờn.',
  materials: [], family: 6, more: (place, rank) => ({ equipsetid1: bodySet(Math.floor(place / line_.pages.size), rank) }),
};
