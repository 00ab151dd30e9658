export { CehuaPreDialog } from './CehuaPreDialog';
export { DpsView } from './DpsView';
