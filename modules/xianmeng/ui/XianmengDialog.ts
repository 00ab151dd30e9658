import { HubDialogBase } from '#game/ui/HubDialogBase';
import { xianMengModule } from '../XianMengModule';

export class XianmengDialog extends HubDialogBase {
  override readonly hub = xianMengModule.hub;
}
