export { KerunChildRender } from './KerunChildRender';
export { KerunDialog } from './KerunDialog';
export { KerunGroupRender } from './KerunGroupRender';
export { KerunView } from './KerunView';
