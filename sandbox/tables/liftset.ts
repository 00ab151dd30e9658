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
  [Fun.SKIN_BASE]: 'Nâng linh trang',
  [Fun.FLYSWORD]: 'Nâng phi kiếm',
  [Fun.LUOSAN]: 'Nâng la tán',
  [Fun.DIVINITYONE]: 'Nâng thần trang',
  [Fun.VALDOREQUIP]: 'Nâng đồ Valdor',
  [Fun.ICESNOWEQUIP]: 'Nâng đồ Băng Tuyết',
  [Fun.FIREEQUIP]: 'Nâng đồ Liệt Hỏa',
  [Fun.THUNDEREQUIP]: 'Nâng đồ Lôi Đình',
  [Fun.LEGENDPILL]: 'Dùng linh đan',
  [Fun.PROFILE_TITLE]: 'Nâng danh hiệu',
  [Fun.RESOLVE_EQUIP]: 'Luyện hóa đồ thừa',
  [Fun.FABAO_VALDOR]: 'Nâng pháp bảo',
  [Fun.MOXIU]: 'Đột phá cảnh giới',
  [Fun.GOD_ANIMAL]: 'Bồi dưỡng thần thú',
  [Fun.KERUN]: 'Bồi dưỡng dị thú',
  [Fun.REINCARNATION]: 'Chuyển sinh',
  [Fun.PUTI]: 'Thức tỉnh bồ đề',
  [Fun.FORESHOW]: 'Quà tính năng',
  [Fun.SEVENDAYGIFT1]: 'Nhận quà mục tiêu',
  [Fun.SEVENDAYGIFT2]: 'Nhận quà bảy ngày',
  [Fun.PROMOTETARGETGROWTH]: 'Nhận quà mục tiêu Đua Tài',
  [Fun.PROMOTETARGETRECHARGE]: 'Nhận quà nạp Đua Tài',
  15001: 'Dùng Kinh Nghiệm Đan',
  15002: 'Phân bổ tiềm năng',
};

export const rows: Rows<{ id: number; name: string }> = Object.fromEntries(Object.entries(hints).map(([id, name]) => [id, { id: Number(id), name }]));
