export { HuoYueAwardDialog, HuoYueView } from './HuoYueView';
