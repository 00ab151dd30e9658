/*
 * Gathers the corral's windows and builds the one for a single chest out of chestDialog, which
 * gets the chests, the event that redraws it and its texts from here.
 */
import { chestDialog, countColor } from '#game/ui/chestDialog';
import { StringUtils } from '#game/utils/StringUtils';
import { XianMengCorralAwardDialogUI } from '#layouts/xianmengcorral/XianMengCorralAwardDialogUI';
import { XmCorralEName, xmCorralModule } from '../XmCorralModule';
import { XmCorralStringTable } from '../XmCorralStringTable';

export { XianMengCorralDialog } from './XianMengCorralDialog';
export { XmCorralListDialog } from './XmCorralListDialog';

export class XianMengCorralAwardDialog extends chestDialog(XianMengCorralAwardDialogUI, {
  all: () => xmCorralModule.chests,
  changed: XmCorralEName.refresh,
  // The id with which the window was opened is the chest's level.
  title: ({ id }) => `${id}${XmCorralStringTable.boxLevel}`,
  desc: (chest) => `<font color='${countColor(chest)}'>${StringUtils.format(XmCorralStringTable.boxNeeds, chest.have, chest.need)}</font>`,
}) {}
