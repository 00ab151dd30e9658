export { XianMengBoxDialog, XianMengTypeBoxDialog } from './boxScreens';
export { XianMengAddDialog, XianmengChangeNameDialog, XianmengCreateDialog, XianMengSetDialog } from './guildDialogs';
export { RedPackResultDialog, RedPackTipsDialog, XianMengRedPackDialog } from './redPackScreens';
export { XianmengSginAwardDialog, XianmengSignDialog } from './signScreens';
export { XianmengDialog } from './XianmengDialog';
export { XianmengInfoPanel } from './XianmengInfoPanel';
export { XianmengJoinPanel } from './XianmengJoinPanel';
export { XianmengMemberPanel } from './XianmengMemberPanel';
export { XianmengResultView } from './XianmengResultView';
