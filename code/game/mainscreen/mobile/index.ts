export { MobileMapInfoView } from '#game/map/ui/MobileMapInfoView';
export { MobileScreen } from './MobileScreen';
export { MobileToolView } from './MobileToolView';
