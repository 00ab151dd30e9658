import { chestDialog } from '#game/ui/chestDialog';
import { StringUtils } from '#game/utils/StringUtils';
import { XianMengCorralAwardDialogUI } from '#layouts/xianmengcorral/XianMengCorralAwardDialogUI';
import { XmCorralEName, xmCorralModule } from '../XmCorralModule';
import { XmCorralStringTable } from '../XmCorralStringTable';

export { XianMengCorralDialog } from './XianMengCorralDialog';
export { XmCorralListDialog } from './XmCorralListDialog';

const { STRING } = XmCorralStringTable;
const [REACHED, SHORT] = ['#01FF00', '#FF0000'];

export class XianMengCorralAwardDialog extends chestDialog(XianMengCorralAwardDialogUI, {
  all: () => xmCorralModule.chests,
  changed: XmCorralEName.refresh,
  title: ({ id }) => `${id}${STRING[5]}`,
  desc: ({ have, need }) => `<font color='${have >= need ? REACHED : SHORT}'>${StringUtils.format(STRING[6], have, need)}</font>`,
}) {}
