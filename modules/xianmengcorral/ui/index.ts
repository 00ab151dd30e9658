import { heldColor } from '#game/shop/costs';
import { chestDialog } from '#game/ui/chestDialog';
import { StringUtils } from '#game/utils/StringUtils';
import { XianMengCorralAwardDialogUI } from '#layouts/xianmengcorral/XianMengCorralAwardDialogUI';
import { XmCorralEName, xmCorralModule } from '../XmCorralModule';
import { XmCorralStringTable } from '../XmCorralStringTable';

export { XianMengCorralDialog } from './XianMengCorralDialog';
export { XmCorralListDialog } from './XmCorralListDialog';

const { STRING } = XmCorralStringTable;

export class XianMengCorralAwardDialog extends chestDialog(XianMengCorralAwardDialogUI, {
  all: () => xmCorralModule.chests,
  changed: XmCorralEName.refresh,
  title: ({ id }) => `${id}${STRING[5]}`,
  desc: ({ have, need }) => `<font color='${heldColor(have, need)}'>${StringUtils.format(STRING[6], have, need)}</font>`,
}) {}
