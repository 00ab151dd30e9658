export { FunOpenDialog } from './FunOpenDialog';
export { FunOpenRender } from './FunOpenRender';
export { NewFunOpenView } from './NewFunOpenView';
