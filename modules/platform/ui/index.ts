import { ActHubDialogUI } from '#layouts/common/ActHubDialogUI';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { module } from '../PlatFormModule';

export { PlatFormPanel2 } from './PlatFormPanel2';

/** Rights of the channel. Which function leads here, its table says. */
export class PlatFormDialog extends ActHubDialogUI {
  override readonly hub = { fun: module.funs[0] ?? GameFunNumber.PLATFORMRIGHT };
}

/** Its further rights. */
export class PlatFormDialog1 extends ActHubDialogUI {
  override readonly hub = { fun: module.funs[1] ?? GameFunNumber.PLATFORMRIGHT1 };
}
