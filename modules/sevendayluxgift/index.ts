export { module } from './SevenDayLuxGiftModule';
