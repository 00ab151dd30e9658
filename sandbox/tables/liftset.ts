/*
 * Joins two maps into the rows that tell a player what he can improve and what he gains by it,
 * once, when the module loads. The map of hints decides which rows exist. The map of gains is
 * sparser and names only those functions whose reward differs from the usual gain in strength.
 * Both are keyed by function number, so a new function needs a hint, and a gain only if the usual
 * words don't fit.
 */
import { GameFunNumber as Fun } from '#game/data/GameFunNumber';
import type { Rows } from './Tables';

/** What the player is told that he can improve, by the function that does it. */
const hints: Readonly<Record<number, string>> = {
  [Fun.SKILL_BASE]: 'Nâng kỹ năng',
  [Fun.FORGE_BLESS]: 'Cường hóa trang bị',
  [Fun.FORGE_GEM]: 'Khảm bảo thạch',
  [Fun.EQUIP_SYNTHESIS]: 'Hợp thành',
  [Fun.PROFILE_BASE]: 'Nâng trang bị',
  [Fun.PROFILE_LEVEL]: 'Thăng cấp nhân vật',
  [Fun.WAIGUAN]: 'Nâng ngoại hình',
  [Fun.HUAN_HUA]: 'Nâng huyễn hóa',
  [Fun.NEWHUAXING]: 'Nâng hóa hình',
  [Fun.EXPLICIT_RIDE]: 'Nâng thú cưỡi',
  [Fun.SKIN_BASE]: 'Nâng Linh Trang',
  [Fun.FLYSWORD]: 'Nâng Phi Kiếm',
  [Fun.LUOSAN]: 'Nâng La Tán',
  [Fun.DIVINITYONE]: 'Nâng Thần Trang',
  [Fun.VALDOREQUIP]: 'Nâng đồ Valdor',
  [Fun.ICESNOWEQUIP]: 'Nâng đồ Băng Tuyết',
  [Fun.FIREEQUIP]: 'Nâng đồ Liệt Hỏa',
  [Fun.THUNDEREQUIP]: 'Nâng đồ Lôi Đình',
  [Fun.LEGENDPILL]: 'Dùng Linh Đan',
  [Fun.PROFILE_TITLE]: 'Nâng danh hiệu',
  [Fun.RESOLVE_EQUIP]: 'Luyện hóa đồ thừa',
  [Fun.FABAO_VALDOR]: 'Nâng Pháp Bảo',
  [Fun.MOXIU]: 'Đột phá cảnh giới',
  [Fun.GOD_ANIMAL]: 'Bồi dưỡng Thần Thú',
  [Fun.KERUN]: 'Bồi dưỡng Dị Thú',
  [Fun.REINCARNATION]: 'Chuyển sinh',
  [Fun.PUTI]: 'Thức tỉnh Bồ Đề',
  [Fun.FORESHOW]: 'Quà tính năng',
  [Fun.SEVENDAYGIFT1]: 'Nhận quà mục tiêu',
  [Fun.SEVENDAYGIFT2]: 'Nhận quà bảy ngày',
  [Fun.PROMOTETARGETGROWTH]: 'Nhận quà mục tiêu Đua Tài',
  [Fun.PROMOTETARGETRECHARGE]: 'Nhận quà nạp Đua Tài',
  15001: 'Dùng Kinh Nghiệm Đan',
  15002: 'Phân bổ tiềm năng',
};

/** What he has of it; of most it is strength. */
const gains: typeof hints = {
  [Fun.SKILL_BASE]: 'Đòn đánh mạnh hơn',
  [Fun.EQUIP_SYNTHESIS]: 'Vật phẩm bậc cao hơn',
  [Fun.RESOLVE_EQUIP]: 'Lấy lại nguyên liệu',
  [Fun.FORESHOW]: 'Có quà chờ nhận',
  [Fun.SEVENDAYGIFT1]: 'Có quà chờ nhận',
  [Fun.SEVENDAYGIFT2]: 'Có quà chờ nhận',
  [Fun.PROMOTETARGETGROWTH]: 'Có quà chờ nhận',
  [Fun.PROMOTETARGETRECHARGE]: 'Có quà chờ nhận',
  15001: 'Thêm EXP',
};

/**
 * Object.entries turns the keys into strings, so Number(id) restores them for the field and for
 * the lookup. A gain without a hint makes no row. Thus 15001 has 'Thêm EXP', while 15002, absent
 * from gains, falls back to 'Tăng Lực chiến'.
 */
export const rows: Rows<{ id: number; name: string; gives: string }> = Object.fromEntries(Object.entries(hints).map(([id, name]) => [id, { id: Number(id), name, gives: gains[Number(id)] ?? 'Tăng Lực chiến' }]));
