/*
 * Texts of the tower, with the help built once at load from pairs of heading and rule. Its numbers
 * are plain words: the rule on layers must be kept in step with TWO in ShenjieTowerModule.
 */
import { rulesText } from '#game/utils/rulesText';

export const ShenjTowerStringTable = {
  layer: 'Tầng %1',
  stamina: 'Thể Lực: %1',
  price: 'Thể Lực %1',
  flying: 'Cấp Bay trên %1',
  tired: 'Không đủ Thể Lực',
  exit: 'Thể Lực đã cạn, sắp rời Tháp Thần Giới.',
  help: rulesText([
    ['Tầng', 'Được đánh ở tầng cao nhất đã mở và tầng ngay dưới đó.'],
    ['Thể Lực', 'Mỗi ngày 100 điểm. Hạ BOSS mới tốn, tầng càng cao càng tốn. Sương Thần trên các Đại Lục Thần hồi lại 20 điểm.'],
    ['Cấp Bay', 'Bằng số Đại Lục Thần đã tới.'],
  ]),
} as const;
