/**
 * Holds the bounty boss texts, whose %1 and %2 are filled in by `StringUtils.format`; `stage` and
 * `closedStage` differ only in colour, and `risks` is indexed by the result of `riskOf`.
 */
export const RewardBossMainStringTable = {
  progress: '%1/%2',
  stage: "<font color='#30ff35'>Đánh Bại 2 BOSS Treo Thưởng</font><br><font color='#30ff35'>hoặc Chuyển Sinh đạt %1 Chuyển</font>",
  closedStage: "<font color='#ff3d3d'>Đánh Bại 2 BOSS Treo Thưởng</font><br><font color='#ff3d3d'>hoặc Chuyển Sinh đạt %1 Chuyển</font>",
  notYet: 'Chưa đạt điều kiện!',
  chapter: 'Chương %1',
  allThree: 'Đánh bại mọi BOSS của chương',
  risk: 'Cấp %1 · %2',
  risks: ['An toàn', 'Khó', 'Nguy hiểm'],
  killedBy: 'Người diệt đầu: %1',
  nobody: 'Chưa ai đánh bại',
} as const;
