/*
 * Sets up the activity's window and hands on its panels and prize cell.
 */
import { actHub } from '#game/activity/actHub';
import { ActHubDialogUI } from '#layouts/common/ActHubDialogUI';

/** The window of the tree-planting days. */
export class TreePlantDayDialog extends ActHubDialogUI {
  /**
   * 78 is `TreeContent.draws`, whose panel is `TreePlantDayAwardView`.
   */
  override readonly hub = actHub('TREEPLANTDAY', { panels: { 76: [298, 116], 77: [304, 180], 78: [310, 250] } });
}
export { TreePlantDayAwardRender1, TreePlantDayAwardView } from './TreePlantDayAwardView';
export { TreePlantDayHyView } from './TreePlantDayHyView';
