export const RewardBossMainStringTable = {
  progress: '%1/%2',
  stage: 'Đánh Bại 2 BOSS Treo Thưởng hoặc Chuyển Sinh đạt %1 Chuyển',
  notYet: 'Chưa đạt điều kiện!',
  chapter: 'Chương %1',
  allThree: 'Đánh bại mọi BOSS của chương',
  risk: 'Cấp %1 · %2',
  risks: ['An toàn', 'Khó', 'Nguy hiểm'],
  killedBy: 'Người diệt đầu: %1',
  nobody: 'Chưa ai đánh bại',
} as const;
