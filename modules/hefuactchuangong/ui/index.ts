export { HeFuActChuanGongListDialog, HeFuActChuanGongListRender } from './HeFuActChuanGongListDialog';
export { HeFuActChuanGongView } from './HeFuActChuanGongView';
export { HeFuChuanGongActMyDialog, HeFuChuanGongProcessView, HeFuChuanGongRemindView } from './transferScreens';
