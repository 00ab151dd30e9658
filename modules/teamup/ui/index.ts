export { TeamUpDialog } from './TeamUpDialog';
export { TeamUpEnterView } from './TeamUpEnterView';
export { TeamUpInviteConformDialog } from './TeamUpInviteConformDialog';
export { TeamUpInviteConformRender } from './TeamUpInviteConformRender';
export { TeamUpInviteSendDialog } from './TeamUpInviteSendDialog';
export { TeamUpInviteSendRender } from './TeamUpInviteSendRender';
export { TeamUpInviteView } from './TeamUpInviteView';
export { TeamUpRender } from './TeamUpRender';
