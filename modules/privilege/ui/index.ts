import { HubDialogBase } from '#game/ui/HubDialogBase';
import { privilegeHub } from '../PrivilegeModule';

export { GmprivilegeView } from './GmprivilegeView';
export { GMsuccessDialog } from './GMsuccessDialog';
export { PrivilegeRemindDialog } from './PrivilegeRemindDialog';
export { PrivilegeTipsView } from './PrivilegeTipsView';

export class PrivilegeDialog extends HubDialogBase { override readonly hub = privilegeHub; }
