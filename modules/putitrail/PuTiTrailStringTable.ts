/**
 * The Vietnamese texts of the trial's page; StringUtils.format fills %1 and %2, and TIP carries
 * its own line breaks.
 */
export const PuTiTrailStringTable = {
  left: 'Hôm nay còn %1/%2 lượt',
  noTries: 'Hôm nay đã hết lượt thí luyện',
  nobody: 'Chưa có ai',
  score: 'Sát thương %1',
  best: 'Kỷ lục hôm nay của bạn: %1',
  note: 'Quà: nửa đêm',
  ended: 'Bạn đã đánh %1',
  TIP: 'Dưới cội Bồ Đề có một cái bóng không ngã.<br/>Mỗi lượt ba phút, đánh được bao nhiêu là điểm bấy nhiêu, tính lượt cao nhất trong ngày.<br/>Nửa đêm xếp hạng, 20 người đầu có quà.',
} as const;
