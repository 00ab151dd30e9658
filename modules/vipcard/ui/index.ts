export { ActiveRemindView } from './ActiveRemindView';
export { HaolibuyDialog } from './HaolibuyDialog';
export { TiyanSkillView } from './TiyanSkillView';
export { TiyanView } from './TiyanView';
export { VipCardDialog } from './VipCardDialog';
export { VipcardView } from './VipcardView';
export { VipdabaoDialog } from './VipdabaoDialog';
export { VipyueCardView } from './VipyueCardView';
