export { EcoTipsView } from './EcoTipsView';
export { HideRemindView } from './HideRemindView';
export { HookSetPanel } from './HookSetPanel';
export { SysHideView } from './SysHideView';
export { SysSoundView } from './SysSoundView';
export { SystemSetDialog, SystemSetDialog as SystemSetDialog2 } from './SystemSetDialog';
export { SystemSetPanel } from './SystemSetPanel';
export { SystemSetRender } from './SystemSetRender';
