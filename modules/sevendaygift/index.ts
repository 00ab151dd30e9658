export { module } from './SevenDayGiftModule';
