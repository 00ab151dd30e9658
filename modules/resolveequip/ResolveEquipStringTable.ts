import { GameFunNumber as F } from '#game/data/GameFunNumber';
import { RESOLVEEQUIPINDEX as Family } from '#game/items/AutoResolve';

/** A family of gear in the settings: up to which level it may be melted by itself. */
export interface FamilyEntry {
  id: number;
  name: string;
  /** Stands behind each level. */
  str: string;
  minLev: number;
  maxLev: number;
  /** It is listed once this function is open. */
  gamefun?: number;
}

const looks = { str: ' bậc', minLev: 1, maxLev: 10, gamefun: F.WAIGUAN };

/** Texts of the resolver. */
export const ResolveEquipStringTable = {
  ask: 'Luyện hóa %1? Vật phẩm này rất hiếm.',
  askGold: 'Đây là trang bị vàng. Bạn chắc chắn muốn luyện hóa?',
  about: 'Trang bị được chọn sẽ hóa thành nguyên liệu. Đồ tốt hơn, hoặc bạn tự nhận, không được chọn sẵn.',
  none: 'Không có vật phẩm nào để luyện hóa',
  /** The first stands for body gear. */
  RESOLVE_SET: [
    { id: Family.NORMALEQUIP, name: 'Trang Bị', str: '', minLev: 1, maxLev: 50 },
    { id: Family.REALMEQUIP, name: 'Cảnh Giới', str: '', minLev: 1, maxLev: 5, gamefun: F.REALMEQUIP },
    { id: Family.RIDEEQUIP, name: 'Chiến Kỵ', ...looks },
    { id: Family.GODARMEQUIP, name: 'Thần Binh', ...looks },
    { id: Family.FASHIONEQUIP, name: 'Chiến Giáp', ...looks },
    { id: Family.WINGEQUIP, name: 'Thần Dực', ...looks },
    { id: Family.GODWEAPONEQUIP, name: 'Thần Khí', str: ' bậc', minLev: 2, maxLev: 18, gamefun: F.GODWEAPONEQUIP },
    { id: Family.YUANSHENEQUIP, name: 'Nguyên Thần', str: ' cấp', minLev: 1, maxLev: 200, gamefun: F.YUANSHENEQUIP },
    { id: Family.OVERLORDEQUIP, name: 'Bá Vương', str: '', minLev: 1, maxLev: 21, gamefun: F.OVERLORDEQUIP },
    { id: Family.OVERLORDSPECIALEQUIP, name: 'Bá Vương Hiếm', str: '', minLev: 1, maxLev: 21, gamefun: F.OVERLORDEQUIP },
    { id: Family.MINIKERUNEQUIP, name: 'Tiểu Dị Thú', str: ' bậc', minLev: 1, maxLev: 20, gamefun: F.MINIKERUN },
  ] as readonly FamilyEntry[],
  /** Realm gear by its colour, from the first on. */
  realmEquipString: ['Lục', 'Lam', 'Tím', 'Cam', 'Mạ Vàng'],
} as const;
