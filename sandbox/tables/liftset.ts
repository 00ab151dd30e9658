import { GameFunNumber as Fun } from '#game/data/GameFunNumber';
import type { Rows } from './Tables';

/** What the player is told that he can improve, by the function that does it. */
const hints: Readonly<Record<number, string>> = {
  [Fun.SKILL_BASE]: 'Nâng kỹ năng',
  [Fun.FORGE_BASE]: 'Cường hóa trang bị',
  [Fun.FORGE_GEM]: 'Khảm bảo thạch',
  [Fun.EQUIP_SYNTHESIS]: 'Hợp thành',
  [Fun.PROFILE_BASE]: 'Nâng trang bị',
  [Fun.PROFILE_LEVEL]: 'Thăng cấp nhân vật',
  [Fun.WAIGUAN]: 'Nâng ngoại hình',
  [Fun.HUAN_HUA]: 'Hóa hình mới',
  [Fun.FABAO]: 'Nâng pháp bảo',
  [Fun.MOXIU]: 'Đột phá cảnh giới',
  [Fun.GOD_ANIMAL]: 'Bồi dưỡng thần thú',
  [Fun.KERUN]: 'Bồi dưỡng dị thú',
  [Fun.REINCARNATION]: 'Chuyển sinh',
  [Fun.PUTI]: 'Thức tỉnh bồ đề',
  [Fun.FORESHOW]: 'Quà tính năng',
  15001: 'Dùng EXP Đan',
  15002: 'Phân bổ tiềm năng',
};

export const rows: Rows<{ id: number; name: string }> = Object.fromEntries(Object.entries(hints).map(([id, name]) => [id, { id: Number(id), name }]));
