import { GameFunNumber } from '#game/data/GameFunNumber';
import { hub } from '#game/module/hub';
import { HubDialogBase } from '#game/ui/HubDialogBase';

/** The target of the day once the first week is over. */
export class TimeLimitTargetDialog extends HubDialogBase {
  override _isNeedMidNightClose = true;
  override readonly hub = hub(GameFunNumber.TIMELIMITTARGET, [{ name: 'Mục Tiêu Ngày', page: 'sevendaygift.SevenDayGiftTargetView' }]);
}
