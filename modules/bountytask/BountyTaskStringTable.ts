/**
 * Holds the Vietnamese texts of the bounty screens and prompts. The marks %1, %2 and so on are
 * filled by position, so a reworded text must keep their meaning: `kills` takes name, colour,
 * kills made and kills needed, and `today` takes the done count before the left one.
 */
export const BountyTaskStringTable = {
  title: 'Treo Thưởng',
  kills: "Hạ %1 <font color='%2'>%3/%4</font>",
  /** How good his spoils are among those of his family. */
  grade: 'BOSS bậc %1: ',
  today: 'Hôm nay đã xong: %1 · còn %2',
  giveUp: 'Bỏ nhiệm vụ này? Lượt hôm nay vẫn bị trừ.',
  all: 'Dùng %1 Lệnh Đổi Việc để hoàn thành ngay %2 nhiệm vụ?',
  allPaid: "Tốn <font color='%1'>%2 KNB</font> và %3 Lệnh Đổi Việc để hoàn thành ngay %4 nhiệm vụ?",
  allKnb: "Tốn <font color='%1'>%2 KNB</font> để hoàn thành ngay %3 nhiệm vụ?",
  noneLeft: 'Hôm nay đã hết nhiệm vụ treo thưởng',
  gone: 'BOSS này không còn ở đó. Hãy bỏ hoặc đổi nhiệm vụ',
  busy: 'Đang có một nhiệm vụ, hãy làm xong trước',
  refreshPaid: 'Tốn 100 KNB để đổi nhiệm vụ mới?',
  refreshBusy: 'Nhiệm vụ đang làm sẽ mất. Vẫn đổi nhiệm vụ mới?',
  btnLabels: ['Nhận việc', 'Đến ngay', 'Nhận thưởng'],
  vipCardNames: ['Thẻ Vàng: thêm 5 nhiệm vụ', 'Thẻ Chí Tôn: hoàn thành ngay'],
} as const;
