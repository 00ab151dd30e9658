export { FindResourceBuyDialog } from './FindResourceBuyDialog';
export { FindResourceExpView } from './FindResourceExpView';
export { FindResourceView, LaborFindResourceDialog } from './FindResourceView';
