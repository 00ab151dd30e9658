/*
 * Gathers the feature's screens: the panel and its row are passed on, and three dialogs differ
 * only in the function whose hub they show.
 */
import { actHub } from '#game/activity/actHub';
import { ActHubDialogUI } from '#layouts/common/ActHubDialogUI';

export { FaBaoDuplicateRender, FaBaoDuplicatePanel } from './FaBaoDuplicatePanel';

export class FaBaoDuplicateDialog extends ActHubDialogUI {
  override readonly hub = actHub('FABAO_DUPLICATE');
}
export class KerunDuplicateDialog extends ActHubDialogUI {
  override readonly hub = actHub('KERUN_DUPLICATE');
}
export class ZodiacDuplicateDialog extends ActHubDialogUI {
  override readonly hub = actHub('ZODIAC_DUPLICATE');
}
