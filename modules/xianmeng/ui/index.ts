export { XianMengAddDialog, XianmengChangeNameDialog, XianmengCreateDialog, XianMengSetDialog } from './guildDialogs';
export { XianmengDialog } from './XianmengDialog';
export { XianmengInfoPanel } from './XianmengInfoPanel';
export { XianmengJoinPanel } from './XianmengJoinPanel';
export { XianmengMemberPanel } from './XianmengMemberPanel';
export { XianmengResultView } from './XianmengResultView';
