export { EquipFirstDropDialog } from './EquipFirstDropDialog';
export { HeavenGiftEquipRender } from './HeavenGiftEquipRender';
export { HeavenGiftEquipView } from './HeavenGiftEquipView';
