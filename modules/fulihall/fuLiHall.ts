import { GameFunNumber as F } from '#game/data/GameFunNumber';
import { hub } from '#game/module/hub';

/** The welfare hall: gifts for being there. */
export const fuLiHall = hub(F.FULIHALL, [
  { fun: F.DAILYSIGN, name: 'Điểm Danh', page: 'dailysign.DailySignView' },
  { fun: F.JUBAODING, name: 'Tụ Bảo Đỉnh', page: 'jubaoding.JuBaoDingView' },
  { fun: F.ACTIVECODE, name: 'Đổi Giftcode', page: 'activecode.ActiveCodeView' },
]);
