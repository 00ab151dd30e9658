export { EmailGetAllDialog } from './EmailGetAllDialog';
export { SocialDialog } from './SocialDialog';
