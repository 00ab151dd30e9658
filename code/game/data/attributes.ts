/*
 * Lists the attributes of a role once, each with its number, table column, texts and worth in
 * combat power, and derives from that list a lookup between columns and numbers. Other modules
 * build their own views from the same rows as they load: `StringTable` takes the texts and
 * `FightPowerConst` the weights. A new row therefore reaches all of them, provided its number is
 * already in `PropertyEnum`. The lookup is filled by a loop at the end of the module, so it is
 * complete once the import has finished.
 */
import { PropertyEnum as P } from './PropertyEnum';

/**
 * One row of the list. Type and column must each be unique, because the maps built from the rows
 * are keyed by them: with a duplicate the later row would replace the earlier one without an
 * error.
 */
interface AttributeKind {
  /**
   * The number from `PropertyEnum` under which texts and weights are found. A type without a row
   * can still have a weight: `FightPowerConst.getFactor` then tries its last two digits, if these
   * are not below `ROLE_PROPERTY_BATI`.
   */
  type: number;
  /** The column of the configuration tables that holds it. */
  column: string;
  /**
   * Where an attribute exists both as an amount and as a percentage, ' %' at the end tells the two
   * apart, as in 'Công' and 'Công %'. Keep the space before the sign, since `attributeName`
   * removes only that exact ending.
   */
  name: string;
  /**
   * Shown to players as it stands, with no places to fill, so it must not depend on the value.
   */
  des: string;
  /** Combat power of 10,000 points. */
  weight: number;
}

/**
 * Column, name and description are three strings in a row, so the compiler does not notice when
 * two of them are swapped. The weight is divided by 10,000 when power is worked out: 10 points of
 * 'atk' at 50,000 are worth 50, 10 points of 'life' at 5,000 are worth 5, and a single point at
 * `RATE` is worth 20.
 */
const kind = (type: number, column: string, name: string, des: string, weight: number): AttributeKind => ({ type, column, name, des, weight });

/** A percentage is worth power only where the role applies it to its base values, so it has no weight of its own. */
const NONE = 0;
/** One hundredth of a percent of a fighting rate. */
const RATE = 200_000;

/** Every attribute there is. A new one is one more row. */
export const attributes: readonly AttributeKind[] = [
  kind(P.PROPERTY_ATK, 'atk', 'Công', 'Tăng sát thương gây ra', 50_000),
  kind(P.PROPERTY_PHYDEF, 'def', 'Thủ', 'Giảm sát thương phải chịu', 50_000),
  kind(P.PROPERTY_LIFE, 'life', 'HP', 'Tăng giới hạn HP', 5_000),
  kind(P.PROPERTY_ATK_PER, 'atkper', 'Công %', 'Tăng tỷ lệ Công của nhân vật', NONE),
  kind(P.PROPERTY_PHYDEF_PER, 'defper', 'Thủ %', 'Tăng tỷ lệ Thủ của nhân vật', NONE),
  kind(P.PROPERTY_LIFE_PER, 'lifeper', 'HP %', 'Tăng tỷ lệ HP của nhân vật', NONE),
  kind(P.TEMP_ATK_PER, 'tempatkper', 'Công trang bị %', 'Tăng Công cơ bản của trang bị đang mặc', NONE),
  kind(P.TEMP_PHYDEF_PER, 'tempdefper', 'Thủ trang bị %', 'Tăng Thủ cơ bản của trang bị đang mặc', NONE),
  kind(P.TEMP_LIFE_PER, 'templifeper', 'HP trang bị %', 'Tăng HP cơ bản của trang bị đang mặc', NONE),
  kind(P.ROLE_PROPERTY_BATI, 'bati', 'Bá Thể', 'Kháng hiệu ứng khống chế của đối thủ có Bá Thể thấp hơn', 100_000),
  kind(P.ROLE_PROPERTY_WAIGUAN1, 'waiguan1', 'Tăng thuộc tính Chiến Kỵ', 'Tăng thuộc tính của ngoại hình Chiến Kỵ', NONE),
  kind(P.ROLE_PROPERTY_WAIGUAN2, 'waiguan2', 'Tăng thuộc tính Thần Binh', 'Tăng thuộc tính của ngoại hình Thần Binh', NONE),
  kind(P.ROLE_PROPERTY_WAIGUAN3, 'waiguan3', 'Tăng thuộc tính Thần Dực', 'Tăng thuộc tính của ngoại hình Thần Dực', NONE),
  kind(P.ROLE_PROPERTY_WAIGUAN4, 'waiguan4', 'Tăng thuộc tính Chiến Giáp', 'Tăng thuộc tính của ngoại hình Chiến Giáp', NONE),
  kind(P.ROLE_PROPERTY_CRIT, 'crit', 'Bạo Kích', 'Tăng tỷ lệ đánh ra đòn bạo kích', RATE),
  kind(P.ROLE_PROPERTY_TOUGH, 'tough', 'Kháng Bạo', 'Giảm tỷ lệ bị bạo kích', RATE),
  kind(P.ROLE_PROPERTY_FROZEN, 'frozen', 'Đóng Băng', 'Tỷ lệ đóng băng mục tiêu', RATE),
  kind(P.ROLE_PROPERTY_FROZENRES, 'frozenres', 'Kháng Băng', 'Giảm tỷ lệ bị đóng băng', RATE),
  kind(P.ROLE_PROPERTY_BLOODSUCKING, 'bloodsucking', 'Hút Máu', 'Hồi HP theo sát thương gây ra', RATE),
  kind(P.ROLE_PROPERTY_REBLOODSUCKING, 'rebloodsucking', 'Kháng Hút Máu', 'Giảm lượng HP bị đối thủ hút', RATE),
  kind(P.ROLE_PROPERTY_ADDDMG, 'adddmg', 'Tăng Sát Thương', 'Tăng tỷ lệ sát thương gây ra', RATE),
  kind(P.ROLE_PROPERTY_REDUCEDMG, 'reducedmg', 'Giảm Sát Thương', 'Giảm tỷ lệ sát thương phải chịu', RATE),
  kind(P.ROLE_PROPERTY_CRITADDDMG, 'critadddmg', 'Sát Thương Bạo Kích', 'Tăng sát thương của đòn bạo kích', RATE),
  kind(P.ROLE_PROPERTY_CRITREDDMG, 'critreddmg', 'Giảm Sát Thương Bạo Kích', 'Giảm sát thương bạo kích phải chịu', RATE),
  kind(P.ROLE_PROPERTY_HEAVYBLOW, 'heavyblow', 'Trọng Kích', 'Tỷ lệ đánh ra đòn trọng kích', RATE),
  kind(P.ROLE_PROPERTY_SACRED, 'sacred', 'Thần Thánh', 'Phần sát thương bỏ qua Thủ, cộng thêm vào mỗi đòn', RATE),
  kind(P.ROLE_PROPERTY_ARMORBREAK, 'armorbreak', 'Phá Giáp', 'Tỷ lệ bỏ qua một phần Thủ của mục tiêu', RATE),
  kind(P.ROLE_PROPERTY_IGNORE, 'ignore', 'Vô Thị', 'Tỷ lệ đánh ra đòn bỏ qua toàn bộ Thủ', RATE),
  kind(P.ROLE_PROPERTY_IGNORERES, 'ignoreres', 'Kháng Vô Thị', 'Giảm tỷ lệ bị Vô Thị', RATE),
  kind(P.ROLE_PROPERTY_REVERSEINJURY, 'reverseinjury', 'Phản Đòn', 'Trả lại một phần sát thương phải chịu', RATE),
  kind(P.ROLE_PROPERTY_MAGICWEAPONHRUT, 'magicweaponhurt', 'Sát Thương Pháp Bảo', 'Tăng sát thương của Pháp Bảo', 50_000),
  kind(P.ROLE_PROPERTY_MAGICWEAPONCRIT, 'magicweaponcrit', 'Bạo Kích Pháp Bảo', 'Tỷ lệ bạo kích của Pháp Bảo', RATE),
  kind(P.ROLE_PROPERTY_RAREADMG, 'rareadmg', 'Sát Thương Dị Thú', 'Tăng sát thương của Dị Thú', 50_000),
  kind(P.ROLE_PROPERTY_RAREACRIT, 'rareacrit', 'Bạo Kích Dị Thú', 'Tỷ lệ bạo kích của Dị Thú', RATE),
  kind(P.ROLE_PROPERTY_SLICING, 'slicing', 'Cắt Máu', 'Gây thêm sát thương theo HP của mục tiêu', RATE),
  kind(P.ROLE_PROPERTY_BOSSDMG, 'bossdmg', 'Sát Thương BOSS', 'Tăng sát thương gây lên BOSS', RATE),
  kind(P.ROLE_PROPERTY_PARRY, 'parry', 'Đỡ Đòn', 'Tỷ lệ đỡ được đòn đánh', RATE),
  kind(P.ROLE_PROPERTY_PARALYSIS, 'paralysis', 'Tê Liệt', 'Tỷ lệ làm mục tiêu tê liệt', RATE),
  kind(P.ROLE_PROPERTY_BURN, 'burn', 'Thiêu Đốt', 'Tỷ lệ thiêu đốt mục tiêu', RATE),
  kind(P.ROLE_PROPERTY_BREAK, 'break', 'Phá Kích', 'Tỷ lệ phá thế đỡ của mục tiêu', RATE),
  kind(P.ROLE_PROPERTY_ADDPVPDMG, 'addpvpdmg', 'Tăng Sát Thương PVP', 'Tăng sát thương gây lên người chơi', RATE),
  kind(P.ROLE_PROPERTY_REDUCEPVPDMG, 'reducepvpdmg', 'Giảm Sát Thương PVP', 'Giảm sát thương chịu từ người chơi', RATE),
  kind(P.ROLE_PROPERTY_PVEPERCENTDMG, 'pvepercentdmg', 'Sát Thương PVE', 'Tăng sát thương gây lên quái', RATE),
  kind(P.FLYSWORD_CRIT, 'flyswordcrit', 'Phi Kiếm Bạo Kích', 'Tỷ lệ phi kiếm đánh ra đòn bạo kích', RATE),
  kind(P.FLYSWORD_TOUGH, 'flyswordtough', 'Phi Kiếm Kháng Bạo', 'Giảm tỷ lệ bị phi kiếm bạo kích', RATE),
  kind(P.FLYSWORD_CRITDMG, 'flyswordcritdmg', 'Phi Kiếm Bạo Thương', 'Tăng sát thương bạo kích của phi kiếm', RATE),
  kind(P.FLYSWORD_CRITREDDMG, 'flyswordcritreddmg', 'Phi Kiếm Hộ Thân', 'Giảm sát thương bạo kích của phi kiếm phải chịu', RATE),
  kind(P.FLYSWORD_DUELCRIT, 'flyswordcritduel', 'Đấu Kiếm Bạo Kích', 'Tỷ lệ bạo kích khi hai phi kiếm giao đấu', RATE),
  kind(P.FLYSWORD_DUELTOUGH, 'flyswordtoughduel', 'Đấu Kiếm Kháng Bạo', 'Giảm tỷ lệ bị bạo kích khi giao đấu', RATE),
  kind(P.FLYSWORD_DUELDMG, 'flyswordduel', 'Đấu Kiếm Sát Thương', 'Tăng sát thương khi hai phi kiếm giao đấu', RATE),
];

/** Attribute columns of a table row to their types, and back: `EProperty.atk`, `EProperty[11]`. */
export const EProperty = {} as Record<string, number> & Record<number, string>;
// Both directions share one object. They cannot collide as long as no column is named like a
// number.
for (const { type, column } of attributes) {
  // For table readers that go over a row's columns: a column that is no attribute gives undefined
  // here and can be passed over.
  (EProperty as Record<string, number>)[column] = type;
  // The number becomes a text key like any other, so `Object.keys(EProperty)` lists the types as
  // well as the columns, with the types first. To go over attributes, use `attributes` instead.
  (EProperty as Record<number, string>)[type] = column;
}
