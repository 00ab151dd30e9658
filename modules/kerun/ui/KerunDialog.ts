/*
 * A hub window that also accepts a bare beast number. A number known to rareBeasts becomes an
 * opening of the KERUN page for that beast, and other data passes through unchanged. The text
 * '102' works like 102, since it is converted first.
 */
import { GameFunNumber } from '#game/data/GameFunNumber';
import type { HubOpening } from '#game/module/hub';
import { HubDialogBase } from '#game/ui/HubDialogBase';
import { rareBeasts } from '#game/looks/rareBeasts';
import { kerunModule } from '../KerunModule';

/** Links open it with the number of a beast. */
export class KerunDialog extends HubDialogBase {
  override _need3D = true;
  override _closeOther = false;
  override _staying = true;
  override readonly hub = kerunModule.hub;

  protected override get asked(): unknown {
    const beast = Number(this.data);
    return rareBeasts.row(beast) ? { page: GameFunNumber.KERUN, data: beast } satisfies HubOpening : this.data;
  }
}
