export { PrivilegeRemindDialog } from './PrivilegeRemindDialog';
