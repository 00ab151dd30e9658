export { ResolveEquipDialog } from './ResolveEquipDialog';
export { ResolveSetDialog } from './ResolveSetDialog';
export { ResolveSetRender } from './ResolveSetRender';
