export { PlayerLevelView } from './PlayerLevelView';
export { ProfileAttrDialog } from './ProfileAttrDialog';
export { ProfileDialog } from './ProfileDialog';
export { ProfileIconRender } from './ProfileIconRender';
export { ProfilePropertyView } from './ProfilePropertyView';
export { ProfileTextRender } from './ProfileTextRender';
