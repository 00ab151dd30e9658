import { HubDialogBase } from '#game/ui/HubDialogBase';
import { composeModule } from '../ComposeModule';

/** Opened with an item type it shows how that is made. */
export class ComposeDialog extends HubDialogBase {
  override readonly hub = composeModule.hub;

  protected override get asked(): unknown {
    return composeModule.openingFor(Number(this.data)) ?? this.data;
  }
}
