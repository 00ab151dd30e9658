/*
 * Gathers the feature's views, dialogs and rows for export and adds the ranking dialog, which only
 * sets a few options and takes its hub from the module.
 */
import { HubDialogBase } from '#game/ui/HubDialogBase';
import { tongTianTaiModule } from '../TongTianTaiModule';

export { TongTianTaiFailView } from './TongTianTaiFailView';
export { TongTianTaiRender, TongTianTaiView } from './TongTianTaiView';
export { TongTianTaiTeamComDialog, TongTianTaiTeamComRender, TongTianTaiTeamDialog, TongTianTaiTeamRemindDialog, TongTianTaiTeamRender } from './team';

/** Who has climbed highest. */
export class TongTianTaiRankDialog extends HubDialogBase {
  override _need3D = true;
  override _closeOther = false;
  override readonly hub = tongTianTaiModule.ranking;
}
