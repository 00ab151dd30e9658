/*
 * Exports the feature's screens under the names by which dialogs are asked for, such as
 * `VipSuccessDialog`, and adds the window built on `privilegeHub`.
 */
import { HubDialogBase } from '#game/ui/HubDialogBase';
import { privilegeHub } from '../PrivilegeModule';

export { GmprivilegeView, VipprivilegeView } from './GmprivilegeView';
export { GMsuccessDialog } from './GMsuccessDialog';
export { PrivilegeRemindDialog } from './PrivilegeRemindDialog';
export { PrivilegeTipsView } from './PrivilegeTipsView';
export { VipSuccessDialog } from './VipSuccessDialog';

export class PrivilegeDialog extends HubDialogBase { override readonly hub = privilegeHub; }
