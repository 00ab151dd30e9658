import { HubDialogBase } from '#game/ui/HubDialogBase';
import { shengJieModule } from '../ShengJieChallengeModule';

export class ShengJieChallengeDialog extends HubDialogBase {
  override readonly hub = shengJieModule.hub;
}
