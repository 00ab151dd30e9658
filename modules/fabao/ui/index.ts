export { FabaoDialog } from './FabaoDialog';
export { FabaoView1 } from './FabaoView1';
export { FabaoView2 } from './FabaoView2';
export { FabaoView3 } from './FabaoView3';
